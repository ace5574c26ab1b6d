import type { SocialLabelIcon } from '@/names/schemaEnums';
import { aheadOfCategory } from './figures';
import type { Market } from './market';
import type { Fund } from './table';

export interface SocialLabel {
  readonly id: number;
  readonly labelName: string;
  readonly labelType: string;
  /** Labels with smaller numbers come first. */
  readonly priority: number;
  readonly enabled: boolean;
  readonly labelDescription: string;
  readonly icon: SocialLabelIcon;
}

const label = (id: number, icon: SocialLabelIcon, labelName: string, labelDescription: string): SocialLabel => ({
  id,
  labelName,
  labelType: 'EXPERT_PICK',
  priority: id,
  enabled: true,
  labelDescription,
  icon,
});

export const SOCIAL_LABELS: readonly SocialLabel[] = [
  label(1, 'INVESTORS_CHOICE', "Investor's choice", 'Bought most often by our investors in the last three months.'),
  label(2, 'TOP_BRAND', 'Top brand', 'Managed by one of the three largest fund houses.'),
  label(3, 'HIGH_RETURNS', 'High returns', 'Ahead of its category over three and over five years.'),
  label(4, 'NEW_INVESTOR', 'First fund', 'Easy to understand, and open from small amounts.'),
  label(5, 'POPULAR_PICKS', 'Popular pick', 'On the watchlists of many investors.'),
  label(6, 'TAX_INVOICE', 'Tax saver', 'Counts towards the deduction of ₹ 1,50,000 under section 80C.'),
  label(7, 'LOW_RISK', 'Small swings', 'Its value has moved little in the last three years.'),
];

/** The fund's labels. It has the one for high returns only while it is ahead. */
export function labelsOf(market: Market, fund: Fund): SocialLabel[] {
  const isAhead = (['year3', 'year5'] as const).every((period) => (aheadOfCategory(market, fund, period) ?? 0) > 0);
  return SOCIAL_LABELS.filter(({ id, icon }) => fund.labels.includes(id) && (icon !== 'HIGH_RETURNS' || isAhead));
}
