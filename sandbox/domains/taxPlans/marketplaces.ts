import { type DrawingName, type FeedPictures, type IconName, picturesAt } from '../feeds/pictures';

interface Plan {
  name: string;
  note: string;
  drawing: DrawingName;
  ground: '#E3FFF4' | '#DFE4FF';
  price: number;
  listPrice: number;
  covered: readonly string[];
  notCovered?: readonly string[];
  /** What the expert does. */
  service: readonly string[];
}

interface Category {
  title: string;
  tab: string;
  description: string;
  icon: IconName;
  plans: readonly Plan[];
}

interface Marketplace {
  id: number;
  title: string;
  subtitle: string;
  tag?: string;
  drawing?: DrawingName;
  categories: readonly Category[];
}

const FILING = ['Checks it against Form 26AS', 'Files it and e-verifies it'];
const ON_A_CALL = 'An expert files with you on a 30-minute call';

const live = (name: string, price: number, listPrice: number, covered: string[], notCovered?: string[]): Plan => ({
  name,
  note: ON_A_CALL,
  drawing: 'documents-received',
  ground: '#E3FFF4',
  price,
  listPrice,
  covered,
  notCovered,
  service: ['Prepares your return with you on a call', ...FILING],
});

const assisted = (
  name: string,
  price: number,
  covered: string[],
  service = ['Prepares your return from your papers', ...FILING],
  note = 'Send your papers, an expert does the rest',
): Plan => ({
  name,
  note,
  drawing: 'return-filed',
  ground: '#DFE4FF',
  price,
  listPrice: price,
  covered,
  service,
});

const MARKETPLACES: readonly Marketplace[] = [
  {
    id: 1,
    title: 'Live filing',
    subtitle: 'File together with an expert on a call',
    tag: 'NEW',
    drawing: 'documents-received',
    categories: [
      {
        title: 'Salary or rental income',
        tab: 'Salary & Rent',
        description: 'One or more employers, house rent',
        icon: 'briefcase',
        plans: [
          live(
            'Salary and one house',
            1499,
            1999,
            ['Salary from up to two employers', 'Rent from one house', 'Interest and dividends'],
            ['Shares, funds or property sold', 'Income from abroad'],
          ),
        ],
      },
      {
        title: 'Capital gains',
        tab: 'Capital Gains',
        description: 'Shares, funds or property sold',
        icon: 'graph',
        plans: [
          live('Shares and funds sold', 2499, 2999, ['Salary', 'Shares and funds sold', 'Losses carried forward']),
        ],
      },
      {
        title: 'NRI',
        tab: 'NRI',
        description: 'Income in India while you live abroad',
        icon: 'map',
        plans: [live('Living abroad', 3999, 3999, ['Rent and interest in India', 'Tax treaties'])],
      },
      {
        title: 'Presumptive income',
        tab: 'Presumptive',
        description: 'Freelancers and small businesses',
        icon: 'calculator',
        plans: [live('Freelancers', 2999, 3499, ['Income under section 44ADA', 'Advance tax'])],
      },
    ],
  },
  {
    id: 2,
    title: 'Assisted filing',
    subtitle: 'An expert prepares your return for you',
    categories: [
      {
        title: 'Salary',
        tab: 'Salary',
        description: 'Everything from your Form-16',
        icon: 'document',
        plans: [
          assisted('Salary, prepared for you', 999, ['Salary from one employer', 'Interest and dividends']),
          assisted('Salary, rent and notices', 2499, ['Salary and rent', 'Answers to tax notices for one year']),
        ],
      },
      {
        title: 'Tax notices',
        tab: 'Notices',
        description: 'An answer to the tax office',
        icon: 'envelop',
        plans: [
          assisted(
            'Notice answered',
            1499,
            ['One notice, read and answered'],
            ['Explains the notice to you', 'Writes the answer and sends it'],
          ),
        ],
      },
    ],
  },
  {
    id: 3,
    title: 'Tax saving',
    subtitle: 'A plan for the year ahead',
    categories: [
      {
        title: 'Tax planning call',
        tab: 'Planning',
        description: '30 minutes with an expert',
        icon: 'bulb',
        plans: [
          assisted(
            'Tax planning call',
            499,
            ['Your regime for the year', 'What still counts under 80C and 80D'],
            ['Calls you', 'Sends you the plan'],
            'An expert talks with you for 30 minutes',
          ),
        ],
      },
    ],
  },
];

/** The plans of each marketplace have numbers from 1 on. */
const numbered = MARKETPLACES.flatMap((marketplace) =>
  marketplace.categories
    .flatMap(({ plans }) => plans)
    .map((plan, place) => ({ plan, id: place + 1, externalId: `plan-${marketplace.id}-${place + 1}` })),
);
const numberOf = new Map(numbered.map(({ plan, ...number }) => [plan, number]));

/** Finds a plan by the id that is used for its price and purchase. */
export const planNamed = (externalId: string) => numbered.find((entry) => entry.externalId === externalId)?.plan;

function planOf(plan: Plan, pictures: FeedPictures) {
  const { id, externalId } = numberOf.get(plan) as { id: number; externalId: string };
  return {
    id,
    name: plan.name,
    note: plan.note,
    image: { url: pictures.drawing(plan.drawing, 112), width: 112, height: 84, backgroundColor: plan.ground },
    coverages: [
      { heading: 'What it covers', inclusions: plan.covered, exclusions: plan.notCovered ?? null },
      { heading: 'What the expert does', inclusions: plan.service, exclusions: null },
    ],
    purchageOption: { pageTitle: plan.name, purchaseUrl: `/${externalId}/p` },
  };
}

export function marketplacesAt(origin: string) {
  const pictures = picturesAt(origin);
  return MARKETPLACES.map(({ id, title, subtitle, tag, drawing, categories }) => ({
    marketPlaceId: id,
    summaryPath: null,
    header: {
      title,
      subtitle,
      tag: tag ?? null,
      image: drawing
        ? {
            url: pictures.deep(328, 144, {
              drawing,
              words: ['Your return,', 'prepared by a', 'tax expert'],
              ground: 3,
            }),
            width: 328,
            height: 144,
            backgroundColor: null,
          }
        : null,
    },
    itrMarketPlans: categories.map((category, place) => ({
      title: category.title,
      description: category.description,
      discount: null,
      image: pictures.seal(category.icon, place, 40, 20),
    })),
    planTabs: categories.map(({ tab, plans }, place) => ({
      planTabId: place + 1,
      title: tab,
      plans: plans.map((plan) => planOf(plan, pictures)),
    })),
  }));
}
