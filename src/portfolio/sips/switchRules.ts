import { InvestmentType, SimplifiedSipSwitchStatus } from '@/names/schemaEnums';
import { Standing } from '@/names/standing';
import type { SipSwitchDetailsQuery, UpdateCartAndSwitchSipMutationVariables } from './documents.generated';
import type { SipRouteParams } from './sipRules';

export type SwitchDetails = NonNullable<SipSwitchDetailsQuery['sipSwitchDetails']>;

export const MIN_MANDATE_AMOUNT = 10_000;
export const MAX_MANDATE_AMOUNT = 100_000;

/** Room for a larger SIP later: twice its amount, within what a mandate may allow. */
export const getCustomMandateAmount = (sipAmount: number): number =>
  Math.min(MAX_MANDATE_AMOUNT, Math.max(MIN_MANDATE_AMOUNT, 2 * sipAmount));

/** The least that a mandate for this SIP must allow; a larger SIP is paid by its link. */
export const getLeastMandateAmount = (sipAmount: number): number =>
  Math.min(MAX_MANDATE_AMOUNT, Math.max(MIN_MANDATE_AMOUNT, sipAmount));

/** How the server takes the SIP that a switch is about. */
export const getSwitchedSip = ({ sipExternalId, productId, folioNumber }: SipRouteParams) => ({
  sipExternalId: sipExternalId ?? '',
  productId: String(productId ?? ''),
  folioNumber: folioNumber ?? '',
});

/** The amount stays the regular SIP's: the server raises it where the direct plan takes no less. */
export function getInitiateSwitchVariables(
  { toProductId, sipAmount, sipDate }: SwitchDetails,
  sip: SipRouteParams,
  mandateExternalId: string | null | undefined,
  token: string | null | undefined,
): UpdateCartAndSwitchSipMutationVariables {
  return {
    sourceType: 'single-fund',
    sourceValue: String(toProductId),
    items: [{ productId: toProductId, amount: sipAmount, itemType: InvestmentType.SIP_MF }],
    sipDate: String(sipDate),
    sipSwitchInfo: { mandateExternalId, ...getSwitchedSip(sip) },
    token,
  };
}

/** A state that nobody knows is drawn as one under way. */
export function standingOfSwitch(status: SimplifiedSipSwitchStatus | null | undefined) {
  if (status === SimplifiedSipSwitchStatus.SUCCESS) return Standing.done;
  return status === SimplifiedSipSwitchStatus.FAIL ? Standing.failed : Standing.underWay;
}

/** What leads on from a switch that stands so. */
export const getCtaLabelByFinalStatus = (status: SimplifiedSipSwitchStatus | null | undefined): string => {
  if (status === SimplifiedSipSwitchStatus.SUCCESS) return 'Check Direct Fund SIP';
  return status === SimplifiedSipSwitchStatus.FAIL ? 'Try Again Switch' : 'Go Back';
};
