import { Color, type ColorToken } from '@/names/colors';
import { NumberFormatUtils } from '@/services/numberFormat';
import { HomeScreenUtils } from '../../feed/homeScreenUtils';
import type { FeedCard, FeedRow } from '../../feed/types';

const infoOf = (card: FeedCard) => card.data?.portfolioInfo;
const worth = (card: FeedCard) => infoOf(card)?.currentValue?.amount ?? 0;
const invested = (card: FeedCard) => infoOf(card)?.investedValue?.amount ?? 0;

/** Shared by all portfolio cards until the app ends, so that the value counts up only once. */
const inMemoryCache: { shouldAnimate: boolean; currentValue: number | undefined } = {
  shouldAnimate: true,
  currentValue: undefined,
};

const profitOf = (card: FeedCard) => {
  if (!(worth(card) > 0 && invested(card) > 0)) return '';
  return worth(card) > invested(card) ? 'Positive' : 'Negative';
};

export const card22Utils = {
  constants: {
    numberRoller: { startDelay: 0, duration: 2000 },
    returnsPercent: { startDelay: 1000, duration: 1000 },
  },
  inMemoryCache,

  /** "₹ 12,34,567.5" */
  getAmount: (amount: number) => `₹ ${NumberFormatUtils.convertAmountToIndianFormat(amount)}`,

  /** "+12.5%" or "-3.2%"; empty if the value has not changed. */
  getReturnsInPercentage(card: FeedCard): string {
    const percent = infoOf(card)?.investedValue?.changePercent;
    if (!percent || worth(card) === invested(card)) return '';
    return `${worth(card) > invested(card) ? '+' : ''}${percent}%`;
  },

  getReturnsColor(card: FeedCard): ColorToken {
    const colors = infoOf(card)?.investedValue?.changePercentColorEnum;
    const token = worth(card) > invested(card) ? colors?.positive || Color.Text13 : colors?.negative || Color.Text12;
    return token as ColorToken;
  },

  getLastUpdatedDate(card: FeedCard): string {
    const date = infoOf(card)?.date;
    return date ? `as on ${date}` : '';
  },

  getTrackingInfo: (card: FeedCard, row: FeedRow) => ({
    ...HomeScreenUtils.analytics.card.getTrackingInfoExtraData(card, row),
    profit: profitOf(card),
  }),
};
