/*
 * Holds the texts and pictures of the investment plans page as plain data. Each entry carries a
 * `type` that tells the page how to draw it, and the order of the array is the order on screen.
 * Small helpers turn file names into full addresses, and two constants are used in several places,
 * so one edit to them shows up in each.
 */
import { SAVE_ASSET_BASE_URL } from '@/services/assets';

interface Rule {
  /**
   * A full address; `rule` builds it from a file name.
   */
  thumbnail: string;
  title: string;
  description: string;
}

interface TopPlan {
  title: string;
  description: string;
  packId: number;
  highlights: string[];
  /**
   * `icon` is a full address too. `text` may contain a line break, as in 'Moderate\nRisk', to set
   * it on two lines.
   */
  tags: { icon: string; text: string }[];
}

/**
 * `type` tells the variants apart, so a `switch` on it gives access to the fields of that variant.
 * The optional fields of 'rules' each add a part to the card: a picture on top, or a link at the
 * bottom.
 */
export type Entry =
  | { type: 'rules'; title: string; headerImageUrl?: string; investmentRules: Rule[]; learnMore?: boolean }
  | { type: 'pack'; title: string; packId: number }
  | { type: 'ipcard02'; title: string; headerImageUrl: string; subTitle: string; description: string }
  | {
      type: 'topplans';
      title: string;
      description: string;
      conservative: TopPlan;
      moderate: TopPlan;
      aggressive: TopPlan;
    };

/**
 * Expects a bare file name without a leading slash: 'sip.svg' becomes the base address followed by
 * '/images/plans/sip.svg'.
 */
const image = (name: string) => `${SAVE_ASSET_BASE_URL}/images/plans/${name}`;

/**
 * Pass the file name alone; the result of `image` would get the prefix twice.
 */
const rule = (thumbnail: string, title: string, description: string): Rule => ({
  thumbnail: image(thumbnail),
  title,
  description,
});

/**
 * Stands in `entries` twice, as the same object, so a change applies to both places.
 */
const WEALTH_PLAN: Entry = { type: 'pack', title: 'Check our best wealth-generating plan', packId: 74 };

/**
 * Fills all three risk levels of the last entry. A level that should differ needs an object of its
 * own, since an edit here shows under each. The pack id is written out again and does not follow
 * the one in `WEALTH_PLAN`.
 */
const topPlan: TopPlan = {
  title: 'How did our experts curate this?',
  description: 'They set how much goes into equity and debt first, and then chose funds that kept their promise.',
  packId: 74,
  highlights: [
    'Best choice for wealth goals',
    'Expert selected funds with proven track records',
    '70-30 mix of equity & debt for better diversification',
  ],
  tags: [
    { icon: image('moderate.svg'), text: 'Moderate\nRisk' },
    { icon: image('protection.svg'), text: 'Downside\nProtection' },
    { icon: image('consistent.svg'), text: 'Consistent\nReturns' },
  ],
};

/** The content of the page, from top to bottom. */
export const entries: readonly Entry[] = [
  {
    type: 'rules',
    title: 'Build wealth',
    headerImageUrl: image('build-wealth.png'),
    investmentRules: [
      rule(
        'salary.svg',
        'High salary doesn’t make you rich',
        'What you keep does. Money that lies still loses value every year.',
      ),
      rule(
        'dependency.svg',
        'Reduce your dependency on just a salary',
        'Let what you have saved earn as well, so that one income is not all you have.',
      ),
    ],
  },
  WEALTH_PLAN,
  {
    type: 'rules',
    title: 'How to create wealth?',
    investmentRules: [
      rule('where.svg', 'Where should I invest?', 'In things that grow faster than prices: over years, companies do.'),
      rule(
        'where-not.svg',
        'Where should I not invest?',
        'In what you do not understand, and in whatever promises a lot in a short time.',
      ),
      rule(
        'funds.svg',
        'Why mutual funds?',
        'Many companies at once, chosen by people whose work it is, from a few hundred rupees.',
      ),
    ],
  },
  {
    type: 'ipcard02',
    title: 'Take action now',
    headerImageUrl: image('start-early.png'),
    subTitle: 'Start early to get 3x richer',
    description: 'Ten more years do more for your money than twice the amount.',
  },
  WEALTH_PLAN,
  {
    type: 'rules',
    title: 'Principles to follow',
    investmentRules: [
      rule('long-term.svg', 'Invest long term (Min. 5 years)', 'Markets fall now and then. Time is what evens it out.'),
      rule('sip.svg', 'Invest with SIP', 'A fixed amount every month buys more when prices are low.'),
      rule('risk.svg', 'Invest based on risk profile', 'Take only as much risk as lets you sleep when markets fall.'),
    ],
    learnMore: true,
  },
  {
    type: 'topplans',
    title: 'Top plans for you',
    description: 'Plans curated by our experts to grow wealth',
    conservative: topPlan,
    moderate: topPlan,
    aggressive: topPlan,
  },
];
