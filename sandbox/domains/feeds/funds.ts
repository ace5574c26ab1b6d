import type { CardData, FeedCard } from '@/home/feed/types';
import type { ColorToken } from '@/names/colors';
import { getDateAndAbbreviatedMonthStr } from '@/services/dates';
import { midnight } from '../../days';
import { COLLECTIONS, TRENDS } from '../../funds/collections';
import { offerState } from '../../funds/figures';
import { KINDS, type SubCategory } from '../../funds/kinds';
import type { Market } from '../../funds/market';
import { PACKS, packSummary } from '../../funds/packs';
import type { Fund } from '../../funds/table';
import type { IconName } from './pictures';
import { cta, type FeedContext, text } from './record';

const LONGEST_NAME = 30;
/** A fund's name for cards: without its plan. A long one has only the first word of the fund house. */
function shortName({ name, house }: Fund): string {
  const short = name.replace(/ (?:Direct|Regular|Growth|Plan|-)\b.*$/, '');
  const brand = house.name.replace(' Mutual Fund', '');
  return short.length > LONGEST_NAME ? short.replace(brand, brand.replace(/ .*/, '')) : short;
}

/** Writes "Large Cap" as "large cap", but leaves "ELSS". */
const inSentence = (subCategory: SubCategory) =>
  subCategory === subCategory.toUpperCase() ? subCategory : subCategory.toLowerCase();

const fundType = (subCategory: SubCategory): CardData['fundType'] => ({
  title: subCategory,
  detail: `All ${inSentence(subCategory)} funds`,
  category: KINDS[subCategory].type,
  subCategories: [subCategory],
});

const SHOWN = 3;

/** The funds of a kind with the highest returns over three years. */
function best(market: Market, subCategory: SubCategory): Fund[] {
  const brought = (fund: Fund) => market.returns(fund).year3 ?? Number.NEGATIVE_INFINITY;
  return market
    .peers(subCategory)
    .sort((a, b) => brought(b) - brought(a))
    .slice(0, SHOWN);
}

export const bestFundsCard = ({ card, pictures, market }: FeedContext, subCategory: SubCategory): FeedCard =>
  card('C17', `best-${subCategory}`, {
    name: `${subCategory} funds`,
    title: text(subCategory),
    subTitle: text('3-year returns', 'Text3'),
    cta: cta('MF_CATEGORY_LISTING_SCREEN', `See all ${inSentence(subCategory)} funds`),
    data: {
      fundType: fundType(subCategory),
      topPerformingFunds: best(market, subCategory).map((fund) => ({
        id: String(fund.id),
        backgroundColorEnum: 'BG',
        borderColorEnum: 'Border9',
        thumbnailV2: pictures.housePair(fund.house.name),
        title: text(shortName(fund)),
        subTitle: text(String(market.returns(fund).year3 ?? '')),
      })),
    },
  });

const CHOICES: readonly (readonly [SubCategory, IconName, string])[] = [
  ['Large Cap', 'graph', 'The 100 biggest companies'],
  ['Flexi Cap', 'chart-pie-slice', 'Companies of every size'],
  ['ELSS', 'lock', 'Saves tax under 80C'],
  ['Liquid', 'bank', 'For money you need soon'],
  ['International', 'map', 'Invest beyond India'],
];

/** A chip for each kind of funds. */
export const kindChips = ({ card, pictures }: FeedContext): FeedCard[] =>
  CHOICES.map(([subCategory, icon, what]) =>
    card('C32', `kind-${subCategory}`, {
      backgroundColorEnum: 'BG3',
      title: text(subCategory),
      subTitle: text(what, 'Text3'),
      thumbnailV2: pictures.icon(icon, 24),
      data: { fundType: fundType(subCategory) },
    }),
  );

/** Tiles for two kinds of funds, with their purpose. */
export const kindTiles = ({ card, pictures }: FeedContext): FeedCard[] =>
  [CHOICES[0], CHOICES[3]].flatMap((choice, index) => {
    if (!choice) return [];
    const [subCategory, icon, what] = choice;
    return card('C26', `tile-${subCategory}`, {
      backgroundColorEnum: 'BG3',
      title: text(subCategory),
      subTitle: text(what, 'Text3'),
      thumbnailV2: pictures.sealPair(icon, index === 0 ? 3 : 6, 32),
      data: { fundType: fundType(subCategory) },
    });
  });

/** The same two kinds as smaller tiles, which align with the headings. */
export const kindDoors = ({ card, pictures }: FeedContext): FeedCard[] =>
  [CHOICES[0], CHOICES[3]].flatMap((choice) => {
    if (!choice) return [];
    const [subCategory, icon] = choice;
    return card('C14', `door-${subCategory}`, {
      backgroundColorEnum: 'BG9',
      title: text(subCategory),
      thumbnailV2: pictures.icon(icon, 24),
      cta: cta('MF_CATEGORY_LISTING_SCREEN'),
      data: { fundType: fundType(subCategory) },
    });
  });

const STATES: Record<string, [words: string, color: ColorToken, ground: ColorToken]> = {
  LIVE: ['Open', 'Text13', 'SuccessBG'],
  UPCOMING: ['Soon', 'WarningText1', 'TagBG'],
};

function offersNow(market: Market) {
  return market.funds.flatMap((fund) => {
    const look = STATES[offerState(fund, market.today()) ?? ''];
    return look && fund.offer && fund.mode === 'DIRECT' ? [{ fund, offer: fund.offer, look }] : [];
  });
}

/** New fund offers. Without any, the card shows only its banner. */
export const offersCard = ({ card, pictures, market }: FeedContext, isWanted = true): FeedCard =>
  card('C31', isWanted ? 'offers' : 'no-offers', {
    name: 'New fund offers',
    image: pictures.washPair(332, 132, { drawing: 'no-orders', words: ['Be there when a', 'fund begins'] }),
    data: {
      nfoList: (isWanted ? offersNow(market) : []).map(({ fund, offer, look: [words, colorEnum, ground] }) => ({
        id: String(fund.id),
        backgroundColorEnum: 'BG27',
        thumbnailV2: pictures.housePair(fund.house.name),
        title: text(shortName(fund)),
        subTitle: text(
          `Until ${getDateAndAbbreviatedMonthStr(midnight(offer.close))}, from ₹ ${fund.minLumpsum.toLocaleString('en-IN')}`,
          'Text3',
        ),
        tag: { text: words, colorEnum, backgroundColorEnum: ground },
      })),
    },
  });

/** All packs, with their returns and the fund houses in them. */
export const packsCard = ({ card, pictures, market }: FeedContext): FeedCard =>
  card('C19', 'packs', {
    name: 'Packs',
    backgroundColorEnum: 'BG3',
    borderColorEnum: 'Border8',
    title: text(''),
    subTitle: text('', 'Text3'),
    description: text(''),
    tag: text('', 'Text4'),
    cta: cta('PACK', 'View all packs'),
    data: {
      packs: PACKS.map((pack) => packSummary(market, pack, SHOWN))
        .filter(({ returnsPercent }) => returnsPercent !== null)
        .slice(0, 5)
        .map(({ houses, ...about }) => ({ ...about, fundImages: houses.map((house) => pictures.house(house, 30)) })),
    },
  });

const COLLECTION_ICONS: readonly IconName[] = ['calender', 'lock', 'bank', 'graph', 'plus-circle', 'star'];

/** Collections in columns of two. */
export const collectionsCard = ({ card, pictures }: FeedContext): FeedCard => {
  const shown = COLLECTIONS.map(({ id, title, subTitle, target, ...rest }, index) => ({
    id,
    title,
    subTitle,
    suitableFor: rest.suitableFor,
    risk: rest.risk,
    duration: rest.duration,
    details: rest.description,
    isNfoCollection: target === 'NFO_LIST',
    targetScreen: target,
    thumbnail: {
      url: pictures.seal(COLLECTION_ICONS[index % COLLECTION_ICONS.length] ?? 'star', index % 7, 70, 0),
      width: 70,
      height: 70,
    },
  }));
  const columns = shown.flatMap((_, index) => (index % 2 === 0 ? [shown.slice(index, index + 2)] : []));
  return card('C28', 'collections', { name: 'Collections', data: { collections: columns } });
};

export function trendsCard({ card }: FeedContext): FeedCard {
  const trends = TRENDS.map(({ id, title }) => ({ id, title }));
  const half = Math.ceil(trends.length / 2);
  return card('C27', 'trends', {
    name: 'Trending now',
    data: { trending: [trends.slice(0, half), trends.slice(half)] },
  });
}
