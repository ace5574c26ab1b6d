import type { Domain } from '../domain';
import { type FeedPictures, picturesAt } from './feeds/pictures';

type Fields = Record<string, unknown>;

/** A block with all fields of the schema. Fields that are not given are null. */
export const block = (type: string, given: Fields): Fields => ({
  title: null,
  subTitle: null,
  thumbnail: null,
  description: null,
  bullets: null,
  points: null,
  image: null,
  categories: null,
  fund: null,
  table: null,
  packs: null,
  compare: null,
  type,
  ...given,
});
const card = (type: string, given: Fields): Fields => ({
  title: null,
  subTitle: null,
  headerImage: null,
  learnMoreEnabled: null,
  productId: null,
  packId: null,
  components: null,
  nextScreen: null,
  type,
  ...given,
});
export const line = (
  title: string | null,
  description: string | null = null,
  nestedBullets: string[] | null = null,
) => ({
  title,
  description,
  nestedBullets,
});
const side = (title: string, description: string) => ({ title, subTitle: null, description });
const leadsTo = (title: string, screen: string) => ({
  learnMoreEnabled: 'true',
  nextScreen: { title, screen, tabIndex: null },
});
const noLink = { learnMoreEnabled: null, learnMoreTarget: null, nextScreen: null };
const packTab = (title: string, packId: number) => ({
  title,
  pack: { title, description: null, packId, ...noLink },
});

const CURATION = 'Vontra_ExpertCurate';
const WAYS = 'Vontra_WaysToInvest';
/** Pages that cards of the feeds open. */
export const MUTUAL_FUND = { title: 'What is a mutual fund?', screen: 'Vontra_MutualFund' };
export const WAYS_TO_INVEST = { title: 'Two ways to invest', screen: WAYS };
export const DIRECT_FUNDS = { title: 'Direct funds', screen: 'Vontra_DirectFunds' };

/** Each way to save tax: its title, a description, what it earns, and how long the money is locked. */
const SAVINGS: Record<string, readonly [title: string, what: string, brings: string, locked: string]> = {
  Vontra_ELSS: ['Tax-saving funds', 'A fund that buys shares.', 'It moves with the market', 'Three years'],
  Vontra_LIC: ['Life insurance', 'A policy that pays your family.', 'A sum that is agreed at the start', 'Until death'],
  Vontra_FD: [
    'Tax-saving deposit',
    'Money that a bank keeps for you.',
    'A fixed interest, which is taxed',
    'Five years',
  ],
  Vontra_PPF: [
    'Public Provident Fund',
    'An account with the state.',
    'An interest set each quarter, free of tax',
    '15 years',
  ],
  Vontra_NSC: [
    'National Savings Certificate',
    'A paper from the post office.',
    'A fixed interest, which is taxed',
    'Five years',
  ],
  Vontra_SukanyaSamriddhi: [
    'Sukanya Samriddhi',
    'An account for a daughter.',
    'An interest free of tax',
    'Until she is 21',
  ],
  Vontra_ULIP: ['ULIP', 'Insurance and a fund in one.', 'It moves with the market, after costs', 'Five years'],
  Vontra_NPS: ['National Pension System', 'Savings for a pension.', 'It moves with the market', 'Until you are 60'],
};

const savingsPage = (screen: string): Fields[] | undefined => {
  const about = SAVINGS[screen];
  if (!about) return undefined;
  const [title, what, brings, locked] = about;
  const data = [[brings], [locked]];
  const table = { tableHead: ['', title], tableTitle: ['What it brings', 'Locked for'], data };
  return [
    card('linearLayout', {
      title,
      components: [block('text', { description: what }), block('table', { table })],
      ...(screen === 'Vontra_ELSS' && leadsTo('Two ways to invest', WAYS)),
    }),
  ];
};

const PAGES: Record<string, (pictures: FeedPictures) => Fields[]> = {
  [MUTUAL_FUND.screen]: (pictures) => [
    card('linearLayout', {
      title: 'Many people, one fund',
      components: [
        block('image', {
          image: { height: null, url: pictures.deep(328, 156, { drawing: 'whats-a-mutual-fund', ground: 1 }) },
        }),
        block('text', {
          description:
            'A mutual fund collects the money of many people and buys shares, bonds or both with it. A manager decides what to buy, and you own a part of everything.',
        }),
        block('bullets', {
          title: 'Three words to know',
          bullets: [
            line('Unit', 'The part of the fund that you own. ₹ 5,000 buys 100 units at ₹ 50 each.'),
            line('NAV', 'What one unit is worth. It is set anew on every trading day.'),
            line('Folio', 'The number under which the fund house keeps your units.'),
          ],
        }),
      ],
    }),
    card('linearLayout', {
      title: 'What can a fund hold?',
      components: [
        block('table', {
          table: {
            tableHead: ['', 'Shares', 'Bonds'],
            tableTitle: ['Its value', 'Good for'],
            data: [
              ['Moves a lot', 'Moves little'],
              ['Five years and more', 'Some months to three years'],
            ],
          },
        }),
        block('text', {
          title: 'Can I lose money?',
          description:
            'Yes. The value falls when prices fall. Over many years it has mostly grown, but nobody promises it.',
        }),
        block('tip', {
          description: 'You can sell most funds on any trading day. Tax-saving funds are locked for three years.',
        }),
      ],
      ...leadsTo('Two ways to invest', WAYS),
    }),
  ],
  [DIRECT_FUNDS.screen]: () => [
    card('linearLayout', {
      title: 'The same fund, without a commission',
      components: [
        block('textComparator', {
          compare: {
            textL: side('Direct', 'You pay the fund house for its work'),
            textR: side('Regular', 'You pay for a seller as well, every year'),
          },
        }),
        block('text', {
          title: 'What it brings you',
          description:
            'Both hold the same shares and bonds. The direct one keeps what a seller would get, and so it grows faster.',
        }),
      ],
      ...leadsTo(MUTUAL_FUND.title, MUTUAL_FUND.screen),
    }),
  ],
  /** This page has every type of card and block that shows text. */
  [WAYS]: (pictures) => [
    card('card', {
      title: 'Two ways to invest',
      headerImage: pictures.deep(328, 156, { drawing: 'no-sips', ground: 0 }),
      components: [
        block('textWithThumbnail', {
          thumbnail: pictures.seal('calender', 3, 56),
          title: 'A SIP',
          description: 'The same amount on the same day of every month.',
        }),
        block('textWithThumbnail', {
          thumbnail: pictures.seal('lock', 1, 56),
          title: 'A lumpsum',
          description: 'One amount at once, for example a bonus.',
        }),
      ],
      ...leadsTo('Plan Curation', CURATION),
    }),
    card('linearLayout', {
      title: 'Which one suits you?',
      subTitle: 'Most people do both',
      components: [
        block('textComparator', {
          compare: {
            textL: side('SIP', 'You have a salary and want a habit'),
            textR: side('Lumpsum', 'You have money that lies idle'),
          },
        }),
        block('text', {
          title: 'Why the day matters little',
          subTitle: 'Prices move every day',
          description: 'Over five years one day of the month brings about as much as another.',
        }),
        block('table', {
          table: {
            tableHead: ['', 'SIP', 'Lumpsum'],
            tableTitle: ['Good for', 'If prices fall'],
            data: [
              ['Part of each salary', 'A bonus or a gift'],
              ['You buy more units', 'You wait'],
            ],
          },
        }),
        block('textWithImage', {
          image: { height: null, url: pictures.drawing('no-holdings', 160) },
          title: 'Write it down',
          description: 'Note what the money is for. It helps when prices fall.',
        }),
        block('tip', { description: 'Begin the SIP the day after your salary arrives.' }),
        block('bullets', {
          title: 'Before the first SIP',
          bullets: [
            line('An amount you will not miss', 'A tenth of your salary is a good start.'),
            line('A bank account with auto-pay', null, ['Most banks confirm it within a day']),
          ],
        }),
        block('points', {
          points: [
            { title: 'Choose a fund', description: null, bullets: [line(null, 'Look at five years, not at one')] },
            { title: 'Choose the day', description: null, bullets: [line(null, 'Right after your salary')] },
          ],
        }),
        block('points-normal', { points: [{ title: 'Then let it run', description: null, bullets: null }] }),
        block('image', {
          image: { height: null, url: pictures.deep(328, 132, { drawing: 'no-holdings', ground: 2 }) },
        }),
      ],
      ...leadsTo('Plan Curation', CURATION),
    }),
  ],
  [CURATION]: (pictures) => [
    card('linearLayout', {
      title: 'How our experts choose',
      components: [
        block('packs', { packs: [packTab('Steady', 51), packTab('Calm', 95)] }),
        block('topFund', {
          fund: {
            title: 'Why it is here',
            description: 'Large companies, and the same managers for years.',
            productId: 433,
            highlights: ['Holds the largest companies', 'Can be sold on any trading day'],
            tags: [
              { icon: pictures.seal('lock', 0, 32), text: 'Steady' },
              { icon: pictures.seal('calender', 1, 32), text: 'Long term' },
            ],
            ...noLink,
          },
        }),
        block('funds', {
          categories: [
            { key: 'Large Cap', fundType: { category: 'Equity', subCategories: ['Large Cap'] } },
            { key: 'Liquid', fundType: { category: 'Debt', subCategories: ['Liquid'] } },
          ],
        }),
      ],
    }),
    card('pack', { title: 'To begin with', packId: 74 }),
    card('fund', { title: 'To add later', productId: 648 }),
  ],
};

export const domain: Domain = {
  name: 'infoScreens',
  resolvers: {
    Query: {
      expandedCardScreen(_: unknown, { screenName }: { screenName: string }, { origin }) {
        const cards = PAGES[screenName]?.(picturesAt(origin)) ?? savingsPage(screenName);
        return cards ? { name: screenName, data: { cards } } : null;
      },
    },
  },
};
