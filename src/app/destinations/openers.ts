import type { IMPORT_FUND_MODES } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { AbTestingUtils } from '@/services/abTesting';
import { type FundReturns, type KindOfFund, kindOfFund } from '@/services/fundUtils';
import { remoteConfig } from '@/services/remoteConfig';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import type { FolioType, Navigation, RouteParams } from '../navigation/types';
import { currentFolioMode } from './folioMode';

/** What a row or card already shows of a fund. The fund's page shows it at once, while the rest is loading. */
export interface FundPreview {
  name?: string | null;
  logo?: string | null;
  /** From `kindOfFund`. */
  kind?: readonly string[];
  /** Empty if the fund has none, undefined if that is not known. */
  labels?: readonly SocialApprovalLabel[] | null;
  /** Percent per year. */
  return3Y?: string | number | null;
}

/** The fields that products of the server and hits of the search have in common. */
interface ListedFund extends KindOfFund {
  fundName?: string | null;
  imageUrl?: string | null;
  socialApprovalLabels?: readonly SocialApprovalLabel[] | null;
  fundMetaData?: { returns?: FundReturns | null } | null;
}

export const fundPreview = (fund: ListedFund): FundPreview => ({
  name: fund.fundName,
  logo: fund.imageUrl,
  kind: fund.subCategory ? kindOfFund(fund) : undefined,
  labels: fund.socialApprovalLabels,
  return3Y: fund.fundMetaData?.returns?.return3yr,
});

/** Parameters of both fund pages. */
export interface FundPageParams {
  fundId: string | number;
  fundIsInCode?: string;
  planType?: string;
  fundName?: string;
  known?: FundPreview;
  type?: 'NORMAL_FUND' | 'NFO';
  folioType?: FolioType;
  isVirtualInvestment?: 0 | 1;
}

/**
 * Opens a fund's page on top of the stack, even above another fund's page, so that "back" leads through all of them.
 * From the practice portfolio it opens for practice money.
 */
export function navigateToFundPage(
  navigation: Pick<Navigation, 'push'>,
  fundId: string | number,
  fund: string | FundPreview = {},
  type: FundPageParams['type'] = 'NORMAL_FUND',
  fundIsInCode?: string | null,
  planType?: string | null,
) {
  const route = remoteConfig().showNewFundPage === false ? RouteNames.FUND_ROUTE : RouteNames.NEW_FUND_ROUTE;
  const folioType = currentFolioMode();
  const isVirtualInvestment = folioType === 'virtual' ? 1 : 0;
  const known = typeof fund === 'string' ? { name: fund } : fund;
  const plan = { fundIsInCode: fundIsInCode ?? undefined, planType: planType ?? undefined };
  const about = { fundId, ...plan, fundName: known.name ?? undefined, known };
  const params: FundPageParams = { ...about, type, folioType, isVirtualInvestment };
  navigation.push(route, params);
}

type ImportMode = typeof IMPORT_FUND_MODES.FORWARD_EMAIL | typeof IMPORT_FUND_MODES.UPLOAD | 'AUTO';

const IMPORT_SWITCHES = {
  FORWARD_EMAIL: { name: 'forward', whenOff: "Coming soon: Import funds by just 'one email forward'" },
  UPLOAD: { name: 'upload', whenOff: 'Coming soon: Import funds by uploading CAS statement' },
  AUTO: { name: 'auto', whenOff: 'Coming soon: Import funds by Auto Tracking' },
} as const satisfies Record<ImportMode, object>;

export function navigateToImportFundsInputScreen(
  navigation: Pick<Navigation, 'navigate' | 'replace'>,
  mode: string,
  replace = true,
) {
  if (!Object.hasOwn(IMPORT_SWITCHES, mode)) return;
  const { name, whenOff } = IMPORT_SWITCHES[mode as ImportMode];
  const switches = remoteConfig().importFunds;
  if (switches && !switches[name]) return toast.show({ text: whenOff, position: 'bottom', duration: 4000 });
  navigation[replace ? 'replace' : 'navigate'](RouteNames.IMPORT_FUNDS_INPUTS_SCREEN, { mode });
}

/**
 * During the start-up this switches to the verification's own stack; later it opens the screen on top. Kept, although
 * nothing calls it today.
 */
export async function navigateToPhoneVerification(navigation: Pick<Navigation, 'navigate'>) {
  navigation.navigate(RouteNames.MOBILE_VERIFICATION_ROUTE);
}

export async function navigateToPersonalDetailsScreen(navigation: Pick<Navigation, 'navigate'>) {
  const isSecondVersion = await AbTestingUtils.getAbValueForKey(AbTestingUtils.constants.VONTRA_NDML_KYC);
  navigation.navigate(isSecondVersion ? RouteNames.PERSONAL_DETAILS_ROUTE_V2 : RouteNames.PERSONAL_DETAILS_ROUTE);
}

export async function navigateToKycDocScreen(navigation: Pick<Navigation, 'navigate'>, isSecondVersion: boolean) {
  navigation.navigate(isSecondVersion ? RouteNames.KYC_DOCUMENTS_ROUTE_V2 : RouteNames.KYC_DOCUMENTS_ROUTE);
}

export async function navigateToCreateMandate(navigation: Pick<Navigation, 'navigate'>, params: RouteParams = {}) {
  const isSecondVersion = await AbTestingUtils.getAbValueForKey(AbTestingUtils.constants.VONTRA_MANDATE_V2);
  navigation.navigate(isSecondVersion ? RouteNames.MANDATE_V2_SCREEN : RouteNames.CREATE_MANDATE, { ...params });
}
