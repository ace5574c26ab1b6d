import { InvestmentType, SimplifiedSipSwitchStatus } from '@/names/schemaEnums';
import { Standing } from '@/names/standing';
import type { SipSwitchDetailsQuery, UpdateCartAndSwitchSipMutationVariables } from './documents.generated';
import type { SipRouteParams } from './sipRules';

export type SwitchDetails = NonNullable<SipSwitchDetailsQuery['sipSwitchDetails']>;

/** The SIP in the form that the server expects. */
export const getSwitchedSip = ({ sipExternalId, productId, folioNumber }: SipRouteParams) => ({
  sipExternalId: sipExternalId ?? '',
  productId: String(productId ?? ''),
  folioNumber: folioNumber ?? '',
});

/** Sends the amount of the regular SIP. The server raises it if the direct plan has a higher minimum. */
export function getInitiateSwitchVariables(
  { toProductId, sipAmount, sipDate }: SwitchDetails,
  sip: SipRouteParams,
  mandateExternalId: string | null | undefined,
  token: string | null | undefined,
): UpdateCartAndSwitchSipMutationVariables {
  return {
    sourceType: 'single-fund',
    sourceValue: String(toProductId),
    items: [{ productId: Number(toProductId), amount: sipAmount, itemType: InvestmentType.SIP_MF }],
    sipDate: sipDate?.toString(),
    sipSwitchInfo: { mandateExternalId, ...getSwitchedSip(sip) },
    token,
  };
}

/** An unknown status is shown as in progress. */
export function standingOfSwitch(status: SimplifiedSipSwitchStatus | null | undefined) {
  if (status === SimplifiedSipSwitchStatus.SUCCESS) return Standing.done;
  return status === SimplifiedSipSwitchStatus.FAIL ? Standing.failed : Standing.underWay;
}

/** The label of the button below the status. */
export const getCtaLabelByFinalStatus = (status: SimplifiedSipSwitchStatus | null | undefined): string => {
  if (status === SimplifiedSipSwitchStatus.SUCCESS) return 'Check Direct Fund SIP';
  return status === SimplifiedSipSwitchStatus.FAIL ? 'Try Again Switch' : 'Go Back';
};
