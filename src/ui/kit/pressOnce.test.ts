import type { GestureResponderEvent } from 'react-native';
import { expect, it } from 'vitest';
import { pressOnce } from './pressOnce';

interface Press {
  on: string;
  label?: string;
  series?: string;
  /** Since the press before. */
  after?: number;
  x?: number;
}

let timestamp = 0;

it.each<[string, Press[], string[]]>([
  ['a double tap whose first half brings up something else', [{ on: 'Pay' }, { on: 'Agree' }], ['Pay']],
  ['a finger that goes on tapping', [{ on: 'Pay' }, { on: 'Agree' }, { on: 'Agree' }], ['Pay']],
  ['one thing, twice', [{ on: 'More' }, { on: 'More' }], ['More', 'More']],
  [
    'one piece with a new label',
    [
      { on: 'button', label: 'Add' },
      { on: 'button', label: 'Remove' },
    ],
    ['button'],
  ],
  ['two things side by side', [{ on: 'Yes' }, { on: 'No', x: 60 }], ['Yes', 'No']],
  ['an answer to what came up', [{ on: 'Pay' }, { on: 'Agree', after: 300 }], ['Pay', 'Agree']],
  [
    'pages that are skipped',
    [
      { on: 'page 1', series: 'story' },
      { on: 'page 2', series: 'story' },
    ],
    ['page 1', 'page 2'],
  ],
  ['what opens such pages', [{ on: 'card' }, { on: 'page 1', series: 'story' }], ['card']],
])('%s', (_what, presses, counted) => {
  // Whatever the case before has pressed is long past.
  timestamp += 10_000;
  const acted: string[] = [];
  for (const { on, label, series, after = 150, x = 0 } of presses) {
    timestamp += after;
    const event = {
      currentTarget: on,
      nativeEvent: { pageX: x, pageY: 0, timestamp },
    } as unknown as GestureResponderEvent;
    pressOnce(event, () => acted.push(on), { label, series });
  }
  expect(acted).toEqual(counted);
});
