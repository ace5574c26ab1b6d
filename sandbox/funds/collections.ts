import type { CollectionTargets } from '@/names/constants';
import type { IconName } from '../domains/feeds/pictures';
import type { Filters } from '../search/filters';

/** A group of funds, defined by the same filters that users can set. */
export interface FundSet {
  readonly id: string;
  readonly title: string;
  readonly description: string;
  readonly facets: Filters;
  readonly numbers?: Filters;
}

export interface Collection extends FundSet {
  readonly subTitle: string;
  readonly suitableFor: string;
  readonly risk: string;
  readonly duration: string;
  readonly icon: IconName;
  readonly target: CollectionTargets;
  readonly canBeFiltered: boolean;
}

const collection = (
  id: string,
  title: string,
  subTitle: string,
  description: string,
  [suitableFor, risk, duration]: [string, string, string],
  icon: IconName,
  facets: Filters,
  more: Partial<Collection> = {},
): Collection => ({
  id,
  title,
  subTitle,
  description,
  suitableFor,
  risk,
  duration,
  icon,
  facets,
  target: 'COLLECTION_FUND_LIST',
  canBeFiltered: true,
  ...more,
});

export const COLLECTIONS: readonly Collection[] = [
  collection(
    'first-steps',
    'First steps',
    'Open from ₹ 100 a month',
    'Broad funds that are easy to understand and that take small amounts.',
    ['New investors', 'Very high risk', '5+ years'],
    'piggy-outline',
    ['fundType:Equity'],
    { numbers: ['minSipAmount<=100'], canBeFiltered: false },
  ),
  collection(
    'save-tax',
    'Save tax',
    'Up to ₹ 1,50,000 a year',
    'What you put into these funds counts under section 80C. It stays invested for three years.',
    ['Taxpayers', 'Very high risk', '3+ years'],
    'lock-simple',
    ['fundType:ELSS'],
  ),
  collection(
    'better-than-savings',
    'Better than savings',
    'For money you may need soon',
    'Their value moves little, and you can sell them on any working day.',
    ['Everybody', 'Low to moderate risk', '1 day to 1 year'],
    'wallet',
    ['categoryFilter.categoryFilterValue:Liquid'],
  ),
  collection(
    'growth',
    'High growth',
    'Over 15% a year for five years',
    'Funds that grew fast, and that can fall as fast.',
    ['Patient investors', 'Very high risk', '7+ years'],
    'trending-up',
    ['fundType:Equity'],
    { numbers: ['fundMetaData.returns.return5yr>=15'] },
  ),
  collection(
    'new-offers',
    'New fund offers',
    'Buy at the first price',
    'Funds that are just being launched.',
    ['Experienced investors', 'Very high risk', '5+ years'],
    'NEW_INVESTOR',
    ['nfo:true'],
    { target: 'NFO_LIST' },
  ),
  collection(
    'expert-picks',
    'Expert picks',
    'Chosen by our analysts',
    'Funds with a label of our analysts.',
    ['Everybody', 'Low to very high risk', '3+ years'],
    'star',
    ['fundMetaData.morningStarRating:5'],
    { target: 'SOCIAL_LABEL' },
  ),
];

export const TRENDS: readonly FundSet[] = [
  {
    id: '1',
    title: 'Most bought',
    description: 'What other investors bought last month.',
    facets: [['socialApprovalLabels.id:1', 'socialApprovalLabels.id:5']],
  },
  {
    id: '2',
    title: 'Small caps',
    description: 'Young companies with room to grow.',
    facets: ['subCategory:Small Cap'],
  },
  { id: '3', title: 'Around the world', description: 'Invest beyond India.', facets: ['subCategory:International'] },
  {
    id: '4',
    title: 'Calm and steady',
    description: 'For those who sleep badly when markets fall.',
    facets: [['subCategory:Balanced Advantage', 'subCategory:Corporate Bond', 'subCategory:Conservative Hybrid']],
  },
];
