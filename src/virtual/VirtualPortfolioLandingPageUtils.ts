import type { GetVirtualFolioLandingPageQuery } from '@/api/documents/virtual.generated';
import { names } from '@/names/names';

export type LandingPage = NonNullable<GetVirtualFolioLandingPageQuery['virtualPortfolioLandingPage']>;
type Quote = GetVirtualFolioLandingPageQuery['getRandomQuotes'];

/** The data that the summary card shows and records in analytics. */
export type FolioInfo = Omit<LandingPage, 'realFundsUpsellBanner' | 'topFunds' | 'showRealFundsBanner'>;

export const VirtualPortfolioLandingPageViewType = names(
  'INTRO_CARD',
  'SEARCH_BAR',
  'FOLIO_INFO_CARD',
  'REAL_FUNDS_BANNER',
  'FUNDS_FOR_YOU',
  'RANDOM_QUOTE',
);
const ViewType = VirtualPortfolioLandingPageViewType;

/** One section of the dashboard. */
export type LandingPageItem = { id: string } & (
  | { viewType: 'INTRO_CARD'; data: { name?: string | null; availableMoney?: number | null } }
  | { viewType: 'SEARCH_BAR' }
  | { viewType: 'FOLIO_INFO_CARD'; data: FolioInfo }
  | { viewType: 'REAL_FUNDS_BANNER'; data: LandingPage['realFundsUpsellBanner'] }
  | { viewType: 'FUNDS_FOR_YOU'; data: { title: string; fundData: LandingPage['topFunds'] } }
  | { viewType: 'RANDOM_QUOTE'; data: Quote }
);

const SEARCH_BAR: LandingPageItem = { id: 'SEARCH_BAR_2', viewType: ViewType.SEARCH_BAR };

const fundsForYou = (title: string, fundData: LandingPage['topFunds']): LandingPageItem => ({
  id: 'FUNDS_FOR_YOU_1',
  viewType: ViewType.FUNDS_FOR_YOU,
  data: { title, fundData },
});

const randomQuote = (data: Quote): LandingPageItem => ({
  id: 'RANDOM_QUOTE_2',
  viewType: ViewType.RANDOM_QUOTE,
  data,
});

export function getFlatListDataForNewUser(answer: GetVirtualFolioLandingPageQuery): LandingPageItem[] {
  const page = answer.virtualPortfolioLandingPage;
  const name = answer.userDetails?.entity?.userPersonalDetails?.fullName;
  return [
    { id: 'INTRO_CARD_1', viewType: ViewType.INTRO_CARD, data: { name, availableMoney: page?.availableMoney } },
    SEARCH_BAR,
    fundsForYou('Top Performing Funds', page?.topFunds ?? null),
    randomQuote(answer.getRandomQuotes),
  ];
}

export function getFlatListDataForInvestedUser(page: LandingPage, quote: Quote): LandingPageItem[] {
  const { realFundsUpsellBanner, topFunds, showRealFundsBanner, ...info } = page;
  const items: LandingPageItem[] = [
    SEARCH_BAR,
    { id: 'FOLIO_INFO_CARD_1', viewType: ViewType.FOLIO_INFO_CARD, data: info },
  ];
  if (showRealFundsBanner) {
    items.push({ id: 'REAL_FUNDS_BANNER_1', viewType: ViewType.REAL_FUNDS_BANNER, data: realFundsUpsellBanner });
  }
  return [...items, fundsForYou('Funds for you', topFunds), randomQuote(quote)];
}

/** The sections of the dashboard in their order. They differ once the user has invested practice money. */
export function getFlatListData(answer: GetVirtualFolioLandingPageQuery): LandingPageItem[] {
  const page = answer.virtualPortfolioLandingPage;
  return page?.userInvested
    ? getFlatListDataForInvestedUser(page, answer.getRandomQuotes)
    : getFlatListDataForNewUser(answer);
}
