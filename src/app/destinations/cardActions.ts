import { Canvases, workflowMapForDeepLinks } from '@/names/canvases';
import type { CtaTarget } from '@/names/ctaTargets';
import { type FundType, fundTypes } from '@/names/fundTypes';
import { RouteNames as R, type RouteName } from '@/names/routes';
import { IS_QUESTIONARE_DONE, TAX_RETURN_DEEPLINK, USER_CONSENT } from '@/names/storageKeys';
import { opener } from '@/platform/opener';
import { openAfterSignIn } from '@/services/afterSignIn';
import { BLOB_DOWNLOAD_URLS, commonConstants } from '@/services/assets';
import { logError } from '@/services/errors';
import { LocalDeepLinksEvent } from '@/services/localDeepLinks';
import { mailtoLink } from '@/services/mailtoLink';
import { retrieveData, storeData } from '@/services/storage';
import { getSupportEmailBody } from '@/services/supportMail';
import type { Navigation, RouteParams } from '../navigation/types';
import { signInRoute } from '../session/signInRoute';
import { ClickHandlers } from './clickHandlers';
import { navigateToCreateMandate, navigateToFundPage, navigateToPersonalDetailsScreen } from './openers';

type Text = string | null;
type Id = string | number | null;

/** Where a card leads, as the server or the card's component says. */
export interface NextScreen {
  title?: Text;
  /** Depends on the action: a server screen, a tab of the dashboard, the title of a web page or an e-mail address. */
  screen?: Text;
  packId?: Id;
  packName?: Text;
  description?: Text;
  fundId?: Id;
  fundName?: Text;
  tabIndex?: number | null;
  url?: Text;
}

/** The fields of a card or story that actions read. */
export interface ActionData {
  deeplink?: Text;
  storyId?: Id;
  storyTitle?: Text;
  storyIndex?: number | null;
  fundType?: {
    title?: Text;
    detail?: Text;
    category?: Text;
    subCategories?: readonly Text[] | null;
  } | null;
  collectionId?: Id;
  collectionTarget?: Text;
  trending?: readonly (readonly ({ id?: Id; title?: Text } | null)[] | null)[] | null;
  collections?: readonly (readonly ({ id?: Id } | null)[] | null)[] | null;
}

export interface ActionExtra {
  selectedCategory?: unknown;
}

type Handle = Pick<Navigation, 'navigate' | 'push'>;

interface Pressed {
  navigation: Handle;
  action: string;
  params: NextScreen;
  data: ActionData;
  extra: ActionExtra;
}

type Effect = (pressed: Pressed) => unknown;

const opens =
  (route: RouteName, params?: (pressed: Pressed) => RouteParams): Effect =>
  (pressed) =>
    pressed.navigation.navigate(route, params?.(pressed));

const opensCanvas = (initialRoute?: string): Effect => opens(R.FILING_ROUTE, () => ({ initialRoute }));

/** The type of fund that begins with this sub-category. No list means equity, an empty list tax saving. */
export function getFundType(subCategories?: readonly Text[] | null): FundType {
  const equity = fundTypes[1] as FundType;
  if (!subCategories) return equity;
  return fundTypes.find(({ subCategory }) => subCategory[0] === (subCategories[0] ?? undefined)) ?? equity;
}

async function openMail(to: Text | undefined, subject?: Text) {
  const body = await getSupportEmailBody();
  await opener.openLink(mailtoLink({ to: to ?? '', body, subject: subject ?? undefined }));
}

/** If the user has answered the questions before, the funds that were recommended then are shown. */
async function openQuestions({ navigation }: Pressed) {
  const answered = await retrieveData(IS_QUESTIONARE_DONE);
  if (answered) navigation.navigate(R.MF_CATEGORY_LISTING_SCREEN, { fundType: JSON.parse(answered) });
  else navigation.navigate(R.QUESTIONARE_SCREEN_ROUTE);
}

function signInForTaxReturn({ navigation }: Pressed) {
  void openAfterSignIn(TAX_RETURN_DEEPLINK, 'true');
  storeData(USER_CONSENT, 'true').catch(console.warn);
  navigation.navigate(signInRoute());
}

const EFFECTS: Record<CtaTarget, Effect> = {
  TAX_SAVING_PLANS_ROUTE: opens(R.TAX_SAVING_PLANS_ROUTE, ({ params }) => ({ tab: params.tabIndex })),
  STORIES: opens(R.STORY_ROUTE, ({ data: { storyId, storyTitle, storyIndex } }) => ({
    storyId,
    storyTitle,
    storyIndex,
  })),
  DEEPLINK: ({ data }) => LocalDeepLinksEvent.notifyChanged({ deepLink: data.deeplink ?? '' }),
  INVEST: opens(R.MUTUAL_FUNDS_CATEGORY_ROUTE),
  PACK: opens(R.PACK_ROUTE, ({ params: { packId, packName, description } }) => ({ packId, packName, description })),
  FUND: ({ navigation, params }) => navigateToFundPage(navigation, params.fundId ?? '', params.fundName ?? undefined),
  NEXT_SCREEN: ({ navigation, params }) =>
    navigation.push(R.EXPANDED_CARD_ROUTE_02, { title: params.title, screenName: params.screen }),
  TAX_FILING: opensCanvas(Canvases.entryScreen),
  TAX_FILING_REPORT: opensCanvas(Canvases.entryScreen),
  BUDGET_SCREEN: opens(R.BUDGET_ROUTE),
  DASHBOARD_SCREEN: opens(R.MAIN_ROUTE, ({ params }) => ({ path: params.screen })),
  MANDATE_PENDING: ({ navigation }) => navigateToCreateMandate(navigation, { useCase: 'DIRECT' }),
  PROFILE_DETAILS_PENDING: ({ navigation }) => navigateToPersonalDetailsScreen(navigation),
  IMPORT_FUNDS: opens(R.IMPORT_FUNDS_LANDING_SCREEN),
  KYC_PENDING: opens(R.KYC_DETAILS_ROUTE_V2),
  BANK_PENDING: opens(R.BANK_DETAILS_ROUTE),
  NOMINEE_PENDING: opens(R.NOMINEE_DETAILS_ROUTE),
  CONTACT_SUPPORT: () => openMail(commonConstants.email.invest),
  QUALITY_CONTROL: ({ params }) => openMail(params.screen, params.title),
  FUNDLIST: opens(R.FUNDLIST_ROUTE, ({ data }) => ({ fundType: getFundType(data.fundType?.subCategories) })),
  TAXCENTER: opens(R.TAX_CENTER_ROUTE, () => ({ title: 'Tax Center' })),
  TAXTIPS: opens(R.TAX_TIPS_ROUTE, () => ({ title: 'Tax Tips' })),
  WEBURL: opens(R.WEB_SCREEN, ({ params: { screen, url } }) => ({
    title: screen ?? undefined,
    uri: url,
    handleBlobDownload: BLOB_DOWNLOAD_URLS.includes(url ?? ''),
  })),
  TAX_FILING_EVERIFY: opensCanvas(Canvases.eVerifyClient),
  TAX_FILING_REFUND: opensCanvas(Canvases.itrRefund),
  TAX_FILING_STATUS: opensCanvas(Canvases.itrStatus),
  COLLECTIONS: opens(R.COLLECTIONS_SCREEN),
  FUND_COLLECTIONS: ({ navigation, data }) =>
    ClickHandlers.collections.onCollectionClicked(navigation, data.collectionId, data.collectionTarget),
  TOP_PERFORMING_FUNDS: opens(R.TOP_PERFORMING_FUNDS_SCREEN, ({ extra }) => ({
    selectedCategory: extra.selectedCategory,
  })),
  REGULAR_SIPS: opens(R.REGULAR_SIPS),
  STORY_CARDS: opens(R.STORY_CARDS_SCREEN),
  NFO_LIST: opens(R.NFO_LISTING_SCREEN),
  MF_CATEGORY_LISTING_SCREEN: opens(R.MF_CATEGORY_LISTING_SCREEN, ({ data: { fundType } }) => ({
    fundType: { ...fundType },
    title: fundType?.title,
  })),
  TRENDING_FUNDS_LISTING_SCREEN({ navigation, data }) {
    const first = data.trending?.[0]?.[0];
    if (!first) return;
    navigation.navigate(R.TRENDING_FUNDS_LISTING_SCREEN, { selectedId: first.id, title: first.title });
  },
  COLLECTION_DETAILS({ navigation, data }) {
    const first = data.collections?.[0]?.[0];
    if (first) navigation.navigate(R.COLLECTIONS_FUNDS_LISTING_SCREEN, { selectedId: first.id });
  },
  ITR_MARKET_PLACE: opens(R.ITR_MARKET_PLACE_ROUTE, ({ params }) => ({ title: params.screen })),
  ITR_MARKET_PLACE_PLANS: opens(R.ITR_MARKET_PLACE_PLANS_ROUTE, ({ params }) => ({
    title: params.screen,
    index: params.tabIndex,
  })),
  ITRWEBURL: opens(R.ITR_WEB_VIEW, ({ params }) => ({ title: params.screen, uri: params.url })),
  LOGIN_SIGNUP_FROM_QUESTIONARE: signInForTaxReturn,
  ITR_TRACKER: opensCanvas(Canvases.lifeCycleReturnsList),
  BANK_VERIFICATION_PENDING: opens(R.ACCOUNT_DETAILS_ROUTE),
  KYC_ADDITIONAL_INFO: opens(R.KYC_ADDITIONAL_DETAILS_ROUTE),
  VIRTUAL_PORTFOLIO: opens(R.VIRTUAL_PORTFOLIO_LANDING_ROUTE),
};

/** Actions known by the beginning of their names. */
const FAMILIES: readonly (readonly [start: string, effect: Effect])[] = [
  [
    'TAX_FILING_',
    opens(R.FILING_ROUTE, ({ action }) => ({
      initialRoute: workflowMapForDeepLinks.get((action.split('_')[2] ?? '').toLowerCase()),
    })),
  ],
  ['QUESTIONARE_ROUTE', openQuestions],
];

function effectOf(action: string): Effect | undefined {
  if (Object.hasOwn(EFFECTS, action)) return EFFECTS[action as CtaTarget];
  return FAMILIES.find(([start]) => action.startsWith(start))?.[1];
}

/**
 * Carries out the action of a card: opens a screen, a page of the tax return, a mail or a link. It never rejects; if
 * something can't be opened, nothing happens.
 */
export async function onCardClicked(
  navigation: Handle,
  action: string | null | undefined,
  params?: NextScreen | null,
  data?: ActionData | null,
  extra?: ActionExtra,
): Promise<void> {
  if (!action) return;
  const effect = effectOf(action);
  if (!effect) return logError(new Error(`No card action is named "${action}".`));
  try {
    await effect({ navigation, action, params: params ?? {}, data: data ?? {}, extra: extra ?? {} });
  } catch (error) {
    console.debug(error);
  }
}
