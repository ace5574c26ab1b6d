import type { FeedCard } from '@/home/feed/types';
import type { CtaTarget } from '@/names/ctaTargets';
import { QUESTION_SECTIONS } from '../../search/questions';
import { DIRECT_FUNDS, MUTUAL_FUND, WAYS_TO_INVEST } from '../infoScreens';
import type { DrawingName, IconName } from './pictures';
import { type Action, cta, type FeedContext, fixed, text } from './record';

/** Cards that are the same for all users. */

const TILES: readonly (readonly [IconName, string, CtaTarget, FeedCard['nextScreen']?])[] = [
  ['calculator', 'Tax calculator', 'WEBURL', { screen: 'Tax Calculator' }],
  ['lock', 'Save tax', 'TAX_SAVING_PLANS_ROUTE', { tabIndex: 0 }],
];

export const taxTiles = ({ card, pictures, origin }: FeedContext): FeedCard[] =>
  TILES.map(([icon, title, target, nextScreen]) =>
    card('C14', `tile-${target}`, {
      backgroundColorEnum: 'BG9',
      title: text(title),
      thumbnailV2: pictures.icon(icon, 24),
      cta: cta(target),
      nextScreen: { ...nextScreen, url: target === 'WEBURL' ? `${origin}/pages/tax-calculator` : null },
    }),
  );

interface Poster {
  id: string;
  ground: number;
  drawing: DrawingName;
  words: string[];
  note?: string;
  target: Action;
}

const POSTERS: readonly Poster[] = [
  {
    id: 'import',
    ground: 0,
    drawing: 'documents-received',
    words: ['Bring your old', 'funds here'],
    note: 'No paper, no fee',
    target: 'IMPORT_FUNDS',
  },
  {
    id: 'practice',
    ground: 3,
    drawing: 'no-holdings',
    words: ['Practise first,', 'without money'],
    note: 'With the prices of today',
    target: 'VIRTUAL_PORTFOLIO',
  },
  {
    id: 'experts',
    ground: 4,
    drawing: 'mandate-set-up',
    words: ['Let an expert', 'file your return'],
    note: 'From start to refund',
    target: 'ITR_MARKET_PLACE',
  },
];

export const posters = ({ card, pictures }: FeedContext): FeedCard[] =>
  POSTERS.map(({ id, ground, drawing, words, note, target }) =>
    card('C16', `poster-${id}`, {
      name: words.join(' '),
      image: pictures.deepPair(332, 148, { drawing, ground, shape: ground, words, note }),
      cta: cta(target),
    }),
  );

const IDEAS: readonly (Omit<Poster, 'note'> & { tag: string; nextScreen?: FeedCard['nextScreen'] })[] = [
  {
    id: 'guide',
    tag: 'In three minutes',
    ground: 1,
    drawing: 'no-holdings',
    words: ['What is a', 'mutual fund?'],
    target: 'NEXT_SCREEN',
    nextScreen: MUTUAL_FUND,
  },
  {
    id: 'sip',
    tag: 'Every month',
    ground: 4,
    drawing: 'no-sips',
    words: ['A SIP that', 'pays itself'],
    target: 'NEXT_SCREEN',
    nextScreen: WAYS_TO_INVEST,
  },
  {
    id: 'questions',
    tag: 'Four questions',
    ground: 3,
    drawing: 'whats-a-mutual-fund',
    words: ['Which funds', 'suit you?'],
    target: 'QUESTIONARE_ROUTE',
  },
  {
    id: 'offers',
    tag: 'New on the market',
    ground: 0,
    drawing: 'no-orders',
    words: ['Funds at their', 'first price'],
    target: 'NFO_LIST',
  },
];

export const ideas = ({ card, pictures }: FeedContext): FeedCard[] =>
  IDEAS.map(({ id, tag, ground, drawing, words, target, nextScreen }) =>
    card('C15', `idea-${id}`, {
      nextScreen,
      name: words.join(' '),
      radius: 16,
      maxWidthPercentage: 0.8,
      image: pictures.deepPair(272, 152, { drawing, ground, shape: ground, words, top: 52 }),
      tag: text(tag, 'White1'),
      cta: cta(target),
    }),
  );

export const videoCard = ({ card, pictures }: FeedContext): FeedCard =>
  card('C20', 'form16', {
    backgroundColorEnum: 'BG3',
    videoId: 'VontraItr01',
    title: text('Your Form 16, line by line'),
    subTitle: text('For salaried people', 'Text3'),
    thumbnailV2: pictures.icon('document', 28),
  });

export const mottoCard = ({ card }: FeedContext): FeedCard =>
  card('C21', 'motto', {
    backgroundColorEnum: 'BG11',
    subTitle: text('With Vontra', 'Text3'),
    title: text('Your money, written down plainly'),
    description: text('Direct funds only. No commission, no hidden fee.', 'Text3'),
    cta: cta('NEXT_SCREEN'),
    nextScreen: DIRECT_FUNDS,
  });

export const questionsCard = ({ card }: FeedContext): FeedCard =>
  card('C24', 'questions', {
    name: 'Questions',
    // One of each topic.
    faqList: { faqs: QUESTION_SECTIONS['Income tax filing']?.flatMap(({ questions }) => questions.slice(0, 1)) },
  });

export const riskNote = ({ card }: FeedContext): FeedCard =>
  card('C29', 'risk', {
    name: 'Risk note',
    description: text(
      'Mutual fund investments are subject to market risks. Read all scheme related documents carefully before you invest. Past returns do not tell what a fund will earn.',
    ),
  });

export const bandCard = ({ card }: FeedContext, id: string): FeedCard =>
  card('C18', `band-${id}`, { name: 'Band', height: 8, backgroundColorEnum: 'BG11' });

export const meaningCard = ({ card }: FeedContext): FeedCard =>
  card('C30', 'meaning', {
    title: text('Good to know'),
    description: text('A fund buys shares or bonds for many people at once. You own a part of everything it holds.'),
  });

export const bannerCard = ({ card, pictures }: FeedContext): FeedCard =>
  card('C1', 'banner', {
    height: 380,
    backgroundImageURL: pictures.deep(328, 380, { drawing: 'no-sips', ground: 0, shape: 0, place: 'top' }),
    subTitle: fixed('Start small'),
    title: fixed('₹ 500 a month is enough'),
    description: fixed('A fixed amount, on a day you choose.'),
    footer: { gradientStartColor: '#145427', gradientStopColor: '#145427', opacity: 1 },
    cta: { text: 'See how', color: '#145427', backgroundColor: '#FFFFFF' },
  });

export const guideCards = ({ card, pictures }: FeedContext): FeedCard[] =>
  (['What is a fund?', 'Why every month?'] as const).map((title, index) =>
    card('C4', `guide-${index}`, {
      name: index === 0 ? 'For your first year' : 'Before your first SIP',
      height: 240,
      backgroundImageURL: pictures.deep(328, 240, {
        drawing: 'no-holdings',
        ground: 4,
        shape: 4,
        place: 'right',
        covered: 54,
      }),
      subTitle: fixed('Before you begin'),
      title: fixed(title),
      description: fixed('In three minutes'),
      footer: { gradientStartColor: '#B25023', gradientStopColor: '#B25023', opacity: 1 },
      cta: { text: 'Read on', color: '#B25023', backgroundColor: '#FFFFFF' },
    }),
  );

export const taxRowCard = ({ card, pictures }: FeedContext): FeedCard =>
  card('C2', 'know-your-tax', {
    backgroundImageURL: pictures.deep(328, 140, { drawing: 'return-filed', ground: 3, shape: 3 }),
    thumbnail: pictures.seal('calculator', 3),
    title: text('Know your tax'),
    description: text('Tips that lower it'),
    cta: cta('TAXTIPS'),
  });

export const saveTaxCard = ({ card, pictures }: FeedContext): FeedCard =>
  card('C3', 'save-tax', {
    backgroundImageURL: pictures.deep(328, 164, { drawing: 'documents-received', ground: 1, shape: 1, place: 'right' }),
    subTitle: fixed('Section 80C'),
    tag: text('New'),
    title: fixed('Save up to ₹ 46,800'),
    description: text('Funds that count for 80C'),
    cta: cta('FUNDLIST', 'See funds'),
    data: { fundType: { title: 'ELSS', category: 'ELSS', subCategories: [] } },
  });

export const packCard = ({ card, pictures }: FeedContext): FeedCard =>
  card('C9', 'one-pack', {
    backgroundImageURL: pictures.deep(328, 176, { drawing: 'no-sips', ground: 6, shape: 5, place: 'right' }),
    image: { width: 328, height: 176 },
    subTitle: fixed('Pack of 3 funds'),
    tag: text('5 years'),
    title: fixed('Steady growth'),
    description: fixed('From ₹ 2,000 a month'),
    cta: cta('PACK', 'View pack'),
    nextScreen: { packId: '51', packName: 'Steady Growth Pack' },
  });

export const rowCard = ({ card, pictures }: FeedContext, type: 'C5' | 'C11' | 'C5v2' | 'C25'): FeedCard =>
  card(type, 'row', {
    thumbnail: type === 'C5' || type === 'C11' ? pictures.seal('bank', 2) : pictures.twoHouses('Kotak', 'L&T'),
    title: text('Funds held elsewhere', type === 'C5' || type === 'C11' ? 'Text1' : 'Text2'),
    subTitle: text('See them here as well', 'Text3'),
    cta: cta('IMPORT_FUNDS'),
  });

const BEGINNERS: readonly (readonly [string, DrawingName, number])[] = [
  ['Index funds', 'no-holdings', 6],
  ['First Salary Pack', 'no-sips', 1],
];

export const pictureTiles = ({ card, pictures }: FeedContext, type: 'C6' | 'C10'): FeedCard[] =>
  BEGINNERS.map(([title, drawing, ground]) =>
    card(type, `tile-${title}`, {
      backgroundImageURL: pictures.deep(260, 130, { drawing, ground, shape: ground }),
      subTitle: text('For beginners', 'Text3'),
      title: text(title),
      description: text('From ₹ 100 a month', 'Success'),
      cta: cta('FUNDLIST'),
    }),
  );

const WAYS: readonly (readonly string[])[] = [
  ['₹ 46,800', 'Ten minutes', 'Salaried people', '80C', 'Tax-saving funds'],
  ['₹ 23,400', 'A phone call', 'Families', '80D', 'Health insurance'],
];

export const taxSavingTiles = ({ card }: FeedContext): FeedCard[] =>
  // The page has a tab for each section, in this order.
  WAYS.map(([maximumSaving, effort, idealFor, savingUnderSection, name], tabIndex) =>
    card('C7', `way-${savingUnderSection}`, {
      name,
      description: text(`${name}, before 31 March`),
      cta: cta('TAX_SAVING_PLANS_ROUTE'),
      nextScreen: { tabIndex },
      data: { maximumSaving, effort, idealFor, savingUnderSection },
    }),
  );

export const categoryCards = ({ card }: FeedContext): FeedCard[] =>
  (['Large Cap', 'Mid Cap'] as const).map((subCategory) =>
    card('C8', `category-${subCategory}`, {
      title: text(`${subCategory} funds`),
      subTitle: text('By what they brought in five years'),
      data: { fundType: { title: subCategory, category: 'Equity', subCategories: [subCategory] } },
    }),
  );
