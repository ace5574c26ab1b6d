import type { GestureResponderEvent } from 'react-native';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toast } from '@/platform/toast';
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

function press(act: () => void, { on, label, series, after = 150, x = 0 }: Press): void {
  timestamp += after;
  const event = { currentTarget: on, nativeEvent: { pageX: x, pageY: 0, timestamp } };
  pressOnce(event as unknown as GestureResponderEvent, act, { label, series });
  vi.advanceTimersByTime(1);
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  toast.dismissAll();
  vi.useRealTimers();
});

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
  // Long enough that no press is a double tap with one of the case before.
  timestamp += 10_000;
  const acted: string[] = [];
  for (const each of presses) press(() => acted.push(each.on), each);
  expect(acted).toEqual(counted);
});

it('dismisses the toast of a press with the next press of the same button, and no other toast', () => {
  const tell = (text: string) => () => toast.show({ text });
  const shown = () => toast.current()?.text;
  const next = { on: 'Proceed', after: 10_000 };
  press(tell('Choose a bank'), next);
  press(() => undefined, { on: 'a bank', after: 10_000 });
  expect(shown()).toBe('Choose a bank');
  press(tell('Choose an amount'), next);
  expect(shown()).toBe('Choose an amount');
  tell('SIP paused')();
  press(() => undefined, next);
  expect(shown()).toBe('SIP paused');
  press(() => undefined, next);
  expect(shown()).toBe('SIP paused');
});

it('shows the toast of a press at once, though the toast of another press has only just come', () => {
  const copy = (what: string) => press(() => toast.show({ text: `${what} copied` }), { on: what, after: 500 });
  copy('IFSC');
  press(() => undefined, { on: 'a tab', after: 500 });
  copy('Number');
  expect(toast.current()?.text).toBe('Number copied');
});

it('takes the two halves of a double tap for one press', () => {
  press(() => toast.show({ text: 'Downloading' }), { on: 'Download', after: 10_000 });
  press(() => undefined, { on: 'Download' });
  expect(toast.current()?.text).toBe('Downloading');
});
