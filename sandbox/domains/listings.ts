import { settings } from '@/services/settings';
import type { Domain } from '../domain';
import { COLLECTIONS, type Collection, type FundSet, TRENDS } from '../funds/collections';
import { offerDetails, offerState } from '../funds/figures';
import { KINDS } from '../funds/kinds';
import { labelsOf } from '../funds/labels';
import { type Market, marketOf } from '../funds/market';
import { minimumsOf, starsOf } from '../funds/records';
import type { Fund } from '../funds/table';
import type { Filters } from '../search/filters';
import { fundIndex } from '../search/indexes';
import { search } from '../search/searchIndex';
import { picturesAt } from './feeds/pictures';

interface Request {
  sortBy?: string | null;
  facetFilters?: Filters | null;
  numericFilters?: Filters | null;
  page?: number | null;
  hitsPerPage?: number | null;
}

const PERIODS = [
  ['year3', '3 Year Return'],
  ['year1', '1 Year Return'],
] as const;

/** The return by which the list is sorted, or that of a shorter period if the fund is younger. */
function headline(market: Market, fund: Fund, sortBy: string) {
  const returns = market.returns(fund);
  const byFiveYears = sortBy === settings.ALGOLIA_FUND_INDEX_5YRS_RETURN_DESC_KEY;
  const periods = byFiveYears ? ([['year5', '5 Year Return'], ...PERIODS] as const) : PERIODS;
  const [period, label] = periods.find(([name]) => returns[name] !== null) ?? periods[0];
  return { returnLabel: label, returnValue: returns[period] === null ? null : String(returns[period]) };
}

function listed(market: Market, fund: Fund, sortBy: string) {
  const offer = offerDetails(fund, market.today());
  return {
    productId: fund.id,
    fundName: fund.name,
    imageUrl: fund.house.logo,
    morningStarRating: starsOf(fund),
    ...minimumsOf(fund),
    ...headline(market, fund, sortBy),
    nfo: offer !== null,
    nfoMetadata: offer,
    socialApprovalLabels: labelsOf(market, fund),
  };
}

const ON_OFFER: Filters = ['enabled:true', 'purchaseMode:DIRECT'];
const NO_OFFERS: Filters = ['nfo:false'];

function list(market: Market, base: { facets: Filters; numbers?: Filters }, request: Request, hitsPerPage: number) {
  const sortBy = request.sortBy ?? '';
  const { hits, nbPages } = search(fundIndex(market, sortBy), {
    facetFilters: [...ON_OFFER, ...base.facets, ...(request.facetFilters ?? [])],
    numericFilters: [...(base.numbers ?? []), ...(request.numericFilters ?? [])],
    page: request.page ?? 0,
    hitsPerPage: request.hitsPerPage ?? hitsPerPage,
  });
  const funds = hits.flatMap((hit) => market.fund(hit.productId as number) ?? []);
  return { funds: funds.map((fund) => listed(market, fund, sortBy)), availablePages: nbPages };
}

const tagsOf = (sets: readonly FundSet[]) => [sets.map(({ id, title }) => ({ id, title }))];

/** More than five tags are split into two rows. */
function subCategoryTags(category: string) {
  const names = Object.entries(KINDS).flatMap(([name, { type }]) =>
    type.toLowerCase() === category.toLowerCase() ? [name] : [],
  );
  const tags = names.map((title, index) => ({ id: String(index + 1), title }));
  const half = tags.length > 5 ? Math.ceil(tags.length / 2) : tags.length;
  return [tags.slice(0, half), tags.slice(half)].filter((strip) => strip.length > 0);
}

const CATEGORIES = ['Equity', 'ELSS', 'Hybrid', 'Debt'];

function cardOf(collection: Collection, origin: string) {
  const ground = COLLECTIONS.indexOf(collection);
  const pictures = picturesAt(origin);
  return {
    id: collection.id,
    title: collection.title,
    subTitle: collection.subTitle,
    details: collection.description,
    suitableFor: collection.suitableFor,
    image: {
      url: pictures.deep(320, 160, { ground, shape: ground }),
      width: 320,
      height: 160,
    },
    thumbnail: { url: pictures.seal(collection.icon, ground, 96), width: 96, height: 96 },
    risk: collection.risk,
    duration: collection.duration,
    isNfoCollection: collection.target === 'NFO_LIST',
    targetScreen: collection.target === 'COLLECTION_FUND_LIST' ? null : collection.target,
  };
}

type Arguments<T> = { data?: (Request & T) | null };

export const domain: Domain = {
  name: 'listings',
  resolvers: {
    Query: {
      getCollections: (_: unknown, _args: unknown, { origin }) => ({
        collections: COLLECTIONS.map((collection) => cardOf(collection, origin)),
      }),
      getCollectionsFundsById(_: unknown, { data }: Arguments<{ id?: string | null }>, { world, origin }) {
        const collection = COLLECTIONS.find(({ id }) => id === data?.id);
        if (!collection) return null;
        const { funds } = list(marketOf(world), collection, data ?? {}, 50);
        return {
          ...cardOf(collection, origin),
          collectionsTag: tagsOf(COLLECTIONS.filter(({ target }) => target === 'COLLECTION_FUND_LIST')),
          funds,
          shouldShowFiltersAndSortBy: collection.canBeFiltered,
        };
      },
      getTrendingFundsById(_: unknown, { data }: Arguments<{ id?: string | null }>, { world }) {
        const trend = TRENDS.find(({ id }) => id === data?.id);
        if (!trend) return null;
        const { funds } = list(marketOf(world), trend, data ?? {}, 50);
        const { id, title, description } = trend;
        return { id, title, description, trendingTags: tagsOf(TRENDS), funds, shouldShowFiltersAndSortBy: true };
      },
      getTopPerformingFundsByCategory(_: unknown, { data }: Arguments<{ category?: string | null }>, { world }) {
        const facets = [`fundType:${data?.category || CATEGORIES[0]}`, ...NO_OFFERS];
        return {
          ...list(marketOf(world), { facets }, data ?? {}, 10),
          tags: [CATEGORIES.map((title) => ({ id: title, title }))],
          shouldShowFiltersAndSortBy: true,
        };
      },
      getNfos(_: unknown, _args: unknown, { world }) {
        const market = marketOf(world);
        const today = market.today();
        const offers = (state: string) =>
          market.funds
            .filter((fund) => offerState(fund, today) === state)
            .map((fund) => ({
              productId: fund.id,
              imageUrl: fund.house.logo,
              fundName: fund.name,
              minInvestment: fund.minLumpsum,
              nfoMetadata: offerDetails(fund, today),
            }));
        return { liveNfos: offers('LIVE'), upcomingNfos: offers('UPCOMING'), closedNfos: offers('CLOSED') };
      },
    },
    Mutation: {
      getFundsForCategory(
        _: unknown,
        { data }: Arguments<{ category?: string | null; subCategories?: string[] | null }>,
        { world },
      ) {
        const category = data?.category ?? '';
        const subCategories = (data?.subCategories ?? []).map((name) => `subCategory:${name}`);
        const facets = [`fundType:${category}`, subCategories, ...NO_OFFERS];
        return {
          ...list(marketOf(world), { facets }, data ?? {}, 20),
          tags: subCategoryTags(category),
          shouldShowFiltersAndSortBy: true,
        };
      },
    },
  },
};
