import { expect, it, vi } from 'vitest';
import type { FeedCard } from '../../feed/types';
import { card22Utils } from './card22Utils';

vi.mock('../../feed/mandatoryActions', () => ({ MandatoryActionsUtils: {} }));

const card = (worth?: number, invested?: number, changePercent?: number): FeedCard => ({
  data: {
    portfolioInfo: {
      currentValue: { amount: worth },
      investedValue: { amount: invested, changePercent, changePercentColorEnum: { positive: 'Green2' } },
    },
  },
});

it.each([
  ['a gain', card(1125, 1000, 12.5), '+12.5%', 'Green2', 'Positive'],
  ['a loss', card(968, 1000, -3.2), '-3.2%', 'Text12', 'Negative'],
  ['no change', card(1000, 1000, 1), '', 'Text12', 'Negative'],
  ['a gain without a percentage', card(1125, 1000), '', 'Green2', 'Positive'],
  ['units that cost nothing', card(500, 0, 100), '+100%', 'Green2', ''],
  ['an empty portfolio', card(), '', 'Text12', ''],
])('describes %s', (_what, cardData, text, color, profit) => {
  expect(card22Utils.getReturnsInPercentage(cardData)).toBe(text);
  expect(card22Utils.getReturnsColor(cardData)).toBe(color);
  expect(card22Utils.getTrackingInfo(cardData, {})).toMatchObject({ profit });
});
