import type { PlanType } from '@/names/schemaEnums';
import { isoDay, momentOf, parseIsoDay } from '../days';
import { type Context, type Domain, refusal, signedIn } from '../domain';
import { dividendsOf } from '../funds/dividends';
import { SOCIAL_LABELS } from '../funds/labels';
import { marketOf } from '../funds/market';
import { pageOf } from '../funds/page';
import { productOf } from '../funds/records';
import type { Fund } from '../funds/table';
import { secondInstalment } from '../investing/sipDates';
import type { Person } from '../people';
import { fundIndex, indexNamed } from '../search/indexes';
import { type SearchRequest, search } from '../search/searchIndex';
import { perPerson, type World } from '../world';

/** Product ids in the order in which the user added them, or null until the list is first changed. */
const watchlistOf = perPerson<{ ids: number[] | null }>(() => ({ ids: null }));

export const watchedFunds = (person: Person, world: World): readonly number[] => watchlistOf(person, world).ids ?? [];

export function fundNamed(world: World, id: string | number): Fund | null {
  return marketOf(world).fund(Number(id)) ?? null;
}

function productNamed(world: World, id: string | number) {
  const fund = fundNamed(world, id);
  return fund && productOf(marketOf(world), fund);
}

/** Finds the fund by its id, or by its ISIN if the id is unknown. */
function pageNamed({ world, origin }: Context, fundId: string, isin?: string | null) {
  const market = marketOf(world);
  const fund = fundNamed(world, fundId) ?? (isin && market.byIsin(isin));
  if (fund && isin && fund.isin !== isin) throw new Error(`Fund ${fundId} does not have the ISIN ${isin}.`);
  return fund ? pageOf(market, fund, origin) : null;
}

interface SearchProducts extends SearchRequest {
  searchQuery?: string | null;
  sortBy?: string | null;
}

function searchProducts(world: World, request: SearchProducts) {
  const index = fundIndex(marketOf(world), request.sortBy ?? '');
  const { hits, page, nbPages } = search(index, { ...request, query: request.searchQuery ?? '' });
  return {
    currentPage: page,
    totalPages: nbPages,
    products: hits.map((hit) => productNamed(world, hit.productId as number)),
  };
}

/** The second instalment. The first is paid on the start date. */
function nextInstalment({ day, sipStartDate }: { day: string; sipStartDate: string }) {
  const start = parseIsoDay(sipStartDate);
  const sipDate = Number(day);
  if (start === null || !(sipDate >= 1 && sipDate <= 31)) throw refusal('Choose a day of the month from 1 to 31.');
  return { day: sipDate, nextDate: String(momentOf(secondInstalment(sipDate, start)).getTime()) };
}

interface IndexRequest extends SearchRequest {
  indexName: string;
  objectID?: string;
}

async function requestsOf(request: Request): Promise<IndexRequest[]> {
  return ((await request.json()) as { requests: IndexRequest[] }).requests;
}

function openIndex(world: World, name: string) {
  const index = indexNamed(marketOf(world), name);
  if (!index) throw new Error(`There is no index "${name}".`);
  return index;
}

export const domain: Domain = {
  name: 'funds',
  resolvers: {
    Query: {
      investmentProducts: (_: unknown, { fundId }: { fundId: string }, { world }) => productNamed(world, fundId),
      investmentProductFromIsinCode(
        _: unknown,
        { isinCode, planType }: { isinCode: string; planType?: PlanType | null },
        { world },
      ) {
        const market = marketOf(world);
        const fund = market.byIsin(isinCode);
        return fund && (!planType || fund.plan === planType) ? [productOf(market, fund)] : [];
      },
      fundDetailv2: (_: unknown, { fundId, fundIsInCode }: { fundId: string; fundIsInCode?: string }, context) =>
        pageNamed(context, fundId, fundIsInCode),
      fundDetail: (_: unknown, { fundId }: { fundId: string }, context) => pageNamed(context, fundId),
      dividendList(
        _: unknown,
        { isin, startDate, endDate }: { isin: string; startDate?: string; endDate?: string },
        { world },
      ) {
        const market = marketOf(world);
        const fund = market.byIsin(isin);
        const from = (startDate && parseIsoDay(startDate)) || 0;
        const until = (endDate && parseIsoDay(endDate)) || market.today();
        const paid = fund ? dividendsOf(market, fund).filter(({ day }) => day >= from && day <= until) : [];
        return { dividends: paid.reverse().map(({ day, amount }) => ({ dividendValue: amount, date: isoDay(day) })) };
      },
      nextSipDate: (_: unknown, args: { day: string; sipStartDate: string }) => nextInstalment(args),
      searchInvestmentProducts: (_: unknown, { request }: { request?: SearchProducts | null }, { world }) =>
        searchProducts(world, request ?? {}),
      socialLabels: () => SOCIAL_LABELS,
      wishlist(_: unknown, _args: unknown, context) {
        const { ids } = watchlistOf(signedIn(context), context.world);
        const items = ids?.map((id) => ({ productId: id, isin: fundNamed(context.world, id)?.isin ?? null }));
        return { wishListItems: items ?? null };
      },
    },
    Mutation: {
      addToWishlist(_: unknown, { productIds }: { productIds?: (number | null)[] | null }, context) {
        const watchlist = watchlistOf(signedIn(context), context.world);
        const known = (productIds ?? []).filter((id) => id !== null && fundNamed(context.world, id) !== null);
        watchlist.ids = [...new Set([...(watchlist.ids ?? []), ...(known as number[])])];
        return { success: true, message: null };
      },
      deleteFromWishlist(_: unknown, { productId }: { productId?: number | null }, context) {
        const watchlist = watchlistOf(signedIn(context), context.world);
        watchlist.ids = watchlist.ids?.filter((id) => id !== productId) ?? null;
        return { success: true, message: null };
      },
    },
  },
  // The part of the hosted search's protocol that its client uses.
  routes: {
    async 'POST /search/1/indexes/*/queries'(request, { world }) {
      const requests = await requestsOf(request);
      return {
        results: requests.map((request) => ({
          index: request.indexName,
          ...search(openIndex(world, request.indexName), request),
        })),
      };
    },
    async 'POST /search/1/indexes/*/objects'(request, { world }) {
      const requests = await requestsOf(request);
      return {
        results: requests.map(
          ({ indexName, objectID }) =>
            openIndex(world, indexName).records.find((record) => record.objectID === objectID) ?? null,
        ),
      };
    },
  },
};
