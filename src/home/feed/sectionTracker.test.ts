import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CardVisibilityEvent, HomeScreenSectionViewEvent } from './events';
import { createSectionTracker } from './sectionTracker';
import type { FeedSection } from './types';

vi.mock('./mandatoryActions', () => ({ MandatoryActionsUtils: { canShowMandatoryAction: () => true } }));

const seen: string[] = [];
const visible: string[] = [];
let stop: (() => void)[] = [];
beforeEach(() => {
  seen.length = 0;
  visible.length = 0;
  stop = [
    HomeScreenSectionViewEvent.onChanged(({ card, rowIndex, cardIndex }) =>
      seen.push(`${card.id} ${rowIndex}.${cardIndex}`),
    ),
    CardVisibilityEvent.onChanged(({ id, isVisible }) => visible.push(`${id}${isVisible ? '+' : '-'}`)),
  ];
});
afterEach(() => {
  for (const end of stop) end();
});

/** Each row as the types of its cards; the first card of a row may be narrow. */
const section = (...rows: string[]): FeedSection => ({
  rows: rows.map((types) => ({
    cards: types.split(' ').map((type) => {
      const [name, share] = type.split(':');
      return { id: name, type: name, maxWidthPercentage: share ? Number(share) : null };
    }),
  })),
});

const WINDOW = 600;
const box = (top: number, height = 100) => ({ top, height });

it.each<[what: string, rows: string[], reported: string[]]>([
  ['every card of a row that does not scroll', ['C5 C14', 'C2'], ['C5 0.0', 'C14 0.1', 'C2 1.0']],
  ['the first card of a row that scrolls', ['C6 C5 C5'], ['C6 0.0']],
  ['two when the first is narrow', ['C6:0.6 C5 C2'], ['C6 0.0', 'C5 0.1']],
  ['a narrow card without a second one', ['C6:0.6'], ['C6 0.0']],
  ['nothing of rows that report themselves', ['C16 C5', 'C19', 'C27 C5', 'C28', 'C31'], []],
  ['the first card, though the second reports itself', ['C6 C19'], ['C6 0.0']],
])('reports %s', (_what, rows, reported) => {
  const tracker = createSectionTracker();
  tracker.sectionLaidOut(2, section(...rows), box(0), WINDOW);
  tracker.viewableChanged([2], []);
  tracker.viewableChanged([2], []);
  expect(seen).toEqual(reported);
});

it('counts a section as in view while its middle is', () => {
  const tracker = createSectionTracker();
  tracker.headerLaidOut(50);
  tracker.sectionLaidOut(1, section('C5'), box(50), WINDOW);
  tracker.sectionLaidOut(2, section('C2'), box(600), WINDOW);
  tracker.focusChanged(true, WINDOW);
  expect(visible).toEqual(['C5+', 'C2-']);
  tracker.scrollEnded(150);
  tracker.focusChanged(true, WINDOW);
  expect(visible.slice(2)).toEqual(['C5-', 'C2+']);
  tracker.focusChanged(false, WINDOW);
  expect(visible.slice(4)).toEqual(['C5-', 'C2-']);
  expect(seen).toEqual(['C5 0.0', 'C2 0.0']);
});

it('counts a section that begins on the first screen as soon as it is laid out, with countsAtLayout', () => {
  const tracker = createSectionTracker({ countsAtLayout: true, selfReporting: ['C27', 'C28'] });
  tracker.sectionLaidOut(0, section('C31'), box(599), WINDOW);
  tracker.sectionLaidOut(1, section('C5'), box(600), WINDOW);
  tracker.sectionLaidOut(2, section('C99'), box(0), WINDOW);
  expect(seen).toEqual(['C31 0.0']);
  tracker.scrollEnded(10, WINDOW);
  expect(seen).toEqual(['C31 0.0']);
  tracker.scrollEnded(60, WINDOW);
  expect(seen).toEqual(['C31 0.0', 'C5 0.0']);
});

it('can tell cards that they are in view without reporting them', () => {
  const tracker = createSectionTracker({ reportsViews: false });
  tracker.sectionLaidOut(0, section('C5'), box(0), WINDOW);
  tracker.focusChanged(true, WINDOW);
  expect([seen, visible]).toEqual([[], ['C5+']]);
});
