import { afterEach, expect, it, vi } from 'vitest';
import { Color } from '@/names/colors';
import { HomeScreenUtils } from './homeScreenUtils';
import type { FeedCard, FeedSection } from './types';

const capped = vi.hoisted(() => new Set<string>());
vi.mock('./mandatoryActions', () => ({
  MandatoryActionsUtils: { canShowMandatoryAction: (key: string) => !capped.has(key) },
}));
afterEach(() => capped.clear());

const section = (...types: string[]): FeedSection => ({
  rows: [{ cards: [] }, null, { cards: types.map((type) => ({ type, cta: { target: 'KYC_PENDING' } })) }],
});

it('draws a section if at least one of its cards can be drawn', () => {
  const { shouldRenderCard } = HomeScreenUtils;
  expect(shouldRenderCard(section('C13'))).toBe(true);
  capped.add('KYC_PENDING');
  expect(shouldRenderCard(section('C13'))).toBe(false);
  expect(shouldRenderCard(section('C13', 'C5'))).toBe(true);
  expect(shouldRenderCard(section('C99', 'toString'))).toBe(false);
  expect(shouldRenderCard(undefined)).toBe(false);
  expect(shouldRenderCard({})).toBe(false);
});

it('lists the header, the tax return banner for signed-out users, and every section', () => {
  const ids = (...of: Parameters<typeof HomeScreenUtils.getFlatListData>) =>
    HomeScreenUtils.getFlatListData(...of).map(({ id }) => id);
  expect(ids(null, true)).toEqual(['HEADER']);
  expect(ids([section('C99'), section('C5')], false)).toEqual([
    ...['HEADER', 'TAX_FILE_CARD', 'HOME_CARD_0', 'HOME_CARD_1'],
  ]);
});

it.each<
  [
    place: { scrollable: boolean; share?: number; cards?: number[]; cardIndex?: number },
    box: { width: number; marginLeft: number },
  ]
>([
  [{ scrollable: false }, { width: 332, marginLeft: 14 }],
  [
    { scrollable: true, share: 0.6, cards: [1, 2], cardIndex: 0 },
    { width: 202, marginLeft: 14 },
  ],
  [
    { scrollable: true, share: 0, cards: [1, 2], cardIndex: 1 },
    { width: 274, marginLeft: 0 },
  ],
  [
    { scrollable: true, cards: [] },
    { width: 274, marginLeft: 4 },
  ],
])('gives a card its width: %j', ({ share, ...place }, box) => {
  const cardData = { maxWidthPercentage: share };
  const found = HomeScreenUtils.card.getCardWidthAndMarginInfo({ cardData, windowWidth: 360, ...place });
  expect(found).toEqual({ ...box, width: expect.closeTo(box.width) });
});

it('colours a text by its token, and never makes it invisible', () => {
  const theme = { [Color.Text5]: 'usual', [Color.Primary]: 'blue' } as Record<keyof typeof Color, string>;
  const info = (cardData: FeedCard, placeholder: string) =>
    HomeScreenUtils.card.getTextInfo({ cardData, theme, placeholder });
  expect(info({ title: { text: 'Hi', colorEnum: 'Primary', opacity: 0 } }, 'title')).toEqual({
    ...{ text: 'Hi', color: 'blue', opacity: 1 },
  });
  expect(info({}, 'data.title')).toEqual({ text: '', color: 'usual', opacity: 1 });
});

it('reports a tap on a card, but not on its button, with the header of the card if its row has none', () => {
  const card = { name: 'Pack', cta: { text: 'Open' }, analytics: { header: 'Home', category: 'A' } };
  const rest = { category: 'A', personaType: '', abValue: '' };
  const { analytics } = HomeScreenUtils;
  expect(analytics.card.getTrackingInfoExtraData(card, {})).toEqual({ label: 'Pack', header: 'Home', ...rest });
  expect(analytics.cta.getTrackingInfoExtraData(card, {})).toEqual({ label: 'Open', header: '', ...rest });
});
