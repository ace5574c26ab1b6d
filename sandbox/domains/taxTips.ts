import { GROUNDS } from '../../src/ui/illustrations/houseLogo';
import type { Domain } from '../domain';
import { type FeedPictures, type IconName, picturesAt } from './feeds/pictures';
import { block, line } from './infoScreens';

type Block = ReturnType<typeof block>;

interface Tip {
  title: string;
  text: string;
  icon: IconName;
  /** Index in the table of background colours. */
  ground: number;
  height?: number;
  explanation: (pictures: FeedPictures) => Block[];
}

const text = (description: string, title: string | null = null) => block('text', { title, description });
const step = (title: string, detail?: string) => ({
  title,
  description: null,
  bullets: detail ? [line(null, detail)] : null,
});

/** Tabs with their rows. */
const TIPS: readonly (readonly [tab: string, rows: readonly (readonly Tip[])[]])[] = [
  [
    'Salary',
    [
      [
        {
          title: 'Rent without HRA?',
          text: 'Claim up to ₹ 60,000 a year under section 80GG, even when your payslip shows no HRA.',
          icon: 'home',
          ground: 3,
          explanation: (pictures) => [
            text('Section 80GG is for people who pay rent and get no house rent allowance.'),
            block('tip', {
              thumbnail: pictures.seal('bulb', 0, 20, 10),
              description: 'You need form 10BA before you file.',
            }),
            block('bullets', {
              title: 'You get the least of',
              bullets: [
                line(null, '₹ 5,000 a month'),
                line(null, 'a quarter of your income'),
                line(null, 'the rent above a tenth of your income'),
              ],
            }),
            block('points', {
              title: 'How to claim it',
              points: [
                step('Keep the receipts', 'and the rent agreement'),
                step('Fill in form 10BA', 'on the income-tax portal'),
                step('Enter the rent', 'under Other deductions'),
              ],
            }),
          ],
        },
      ],
      [
        {
          title: 'Pension, twice',
          text: '₹ 50,000 more under 80CCD(1B).',
          icon: 'umbrella',
          ground: 0,
          height: 220,
          explanation: (pictures) => [
            block('textWithThumbnail', {
              thumbnail: pictures.seal('umbrella', 0, 56),
              title: 'On top of 80C',
              description: 'What you pay into the National Pension System counts beside the ₹ 1,50,000 of section 80C.',
            }),
            block('points-normal', {
              points: [step('Open a Tier I account.'), step('Pay in before 31 March.'), step('Keep the statement.')],
            }),
          ],
        },
        {
          title: 'Meals and fuel',
          text: 'Ask for allowances, not cash.',
          icon: 'wallet',
          ground: 4,
          height: 220,
          explanation: () => [
            text('Some allowances are free of tax in the old regime if you show what you spent.'),
            block('bullets', {
              title: 'Ask your employer for',
              bullets: [
                line('Meal coupons', 'Up to ₹ 50 a meal.', ['For two meals on each working day']),
                line('Phone and internet', 'As much as the bill says.'),
              ],
            }),
          ],
        },
      ],
      [
        {
          title: 'Changed jobs?',
          text: 'Tell the new employer what you earned before, or the tax falls due in July.',
          icon: 'briefcase',
          ground: 1,
          height: 200,
          explanation: (pictures) => [
            block('textWithImage', {
              image: { height: null, url: pictures.drawing('documents-received', 160) },
              title: 'Form 12B',
              description: 'It tells the new employer your income and the tax that was already taken.',
            }),
            text('Without it both employers leave the same part of your income untaxed.'),
          ],
        },
      ],
    ],
  ],
  [
    'Investments',
    [
      [
        {
          title: 'Fill up section 80C',
          text: 'Tax-saving funds count, and are locked for three years only.',
          icon: 'trending-up',
          ground: 0,
          explanation: (pictures) => [
            block('image', {
              image: { height: null, url: pictures.deep(328, 132, { drawing: 'no-holdings', ground: 0 }) },
            }),
            text('Up to ₹ 1,50,000 a year lowers your income in the old regime.'),
          ],
        },
      ],
    ],
  ],
  [
    'Home loan',
    [
      [
        {
          title: 'Interest counts',
          text: 'Up to ₹ 2,00,000 a year.',
          icon: 'home',
          ground: 6,
          explanation: () => [text('For a home you live in, the interest lowers your income under section 24.')],
        },
        {
          title: 'So does the principal',
          text: 'It is part of 80C.',
          icon: 'bank',
          ground: 2,
          explanation: () => [text('What you pay back counts towards the ₹ 1,50,000 of section 80C.')],
        },
      ],
    ],
  ],
  [
    'Health insurance',
    [
      [
        {
          title: 'Insure your parents',
          text: 'Their premium counts beside your own: up to ₹ 50,000 when they are 60 or older.',
          icon: 'heart',
          ground: 1,
          explanation: () => [
            text('Section 80D has one limit for your family and another one for your parents.'),
            block('tip', { description: 'Pay by card or transfer: cash does not count.' }),
          ],
        },
      ],
    ],
  ],
  [
    'Donations',
    [
      [
        {
          title: 'Give, and pay less tax',
          text: 'Donations to many charities lower your income under section 80G.',
          icon: 'heart',
          ground: 4,
          explanation: () => [
            text('Half of what you give counts, or all of it, depending on who gets it. This holds in the old regime.'),
            block('tip', { description: 'More than ₹ 2,000 in cash to one charity does not count at all.' }),
          ],
        },
      ],
    ],
  ],
];

function cardOf(tip: Tip, isCompact: boolean, pictures: FeedPictures) {
  const { title, text: description, icon, ground, height, explanation } = tip;
  const white = (words: string) => ({ text: words, color: '#FFFFFF' });
  return {
    id: title,
    title: white(title),
    description: white(description),
    image: {
      url: pictures.deep(isCompact ? 159 : 328, height ?? 250, { icon, ground }),
      placeHolderColor: GROUNDS[ground],
    },
    height: height ?? null,
    detailedExplanation: { components: explanation(pictures) },
  };
}

export const domain: Domain = {
  name: 'taxTips',
  resolvers: {
    Query: {
      taxTips: (_: unknown, _args: unknown, { origin }) =>
        TIPS.map(([title, rows]) => ({
          title,
          rows: rows.map((row) => ({ cards: row.map((tip) => cardOf(tip, row.length > 1, picturesAt(origin))) })),
        })),
    },
  },
};
