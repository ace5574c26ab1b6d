import type { SipOrdersFieldsV2Fragment, SipOrderV2DetailsFieldsFragment } from '@/api/documents/sipOrders.generated';
import { SimplifiedSipSwitchStatus, SipStatus, UseCase } from '@/names/schemaEnums';
import { DateHelpersUtils, getFormattedDate, getFormattedSipDate } from '@/services/dates';
import { order } from '@/services/sorting';
import type { Status } from '@/ui/widgets/StatusTag';

/** A SIP in a list, and on its own page. */
export type ListedSip = NonNullable<SipOrdersFieldsV2Fragment['sips']>[number];
export type SipDetails = SipOrderV2DetailsFieldsFragment;

/** Identifies a SIP. Every screen about a SIP has these parameters. */
export interface SipRouteParams {
  sipExternalId?: string | null;
  /** A string if it comes from a link. */
  productId?: string | number | null;
  folioNumber?: string | null;
}

/** A unique key. All SIPs of a pack share one id, so the id of the fund is added. */
export const sipKey = ({ sipExternalId, productId }: SipRouteParams): string => `${sipExternalId} ${productId}`;

/**
 * Whether a listed SIP is the target. Outside of packs the fund is ignored, since it may have been merged into another
 * one.
 */
export const isSameSip = (target: SipRouteParams, listed: ListedSip): boolean =>
  listed.partOfPack ? sipKey(listed) === sipKey(target) : listed.sipExternalId === target.sipExternalId;

/** What the list knows of a SIP. It is shown on the SIP's page until the rest is loaded. */
export const fromList = (sip: ListedSip): SipDetails => ({
  ...sip,
  __typename: undefined,
  status: sip.sipStatus,
  lastPaid: sip.lastPaidDate,
  nextSipInstalmentDate: sip.nextDueDate,
  pausedSince: sip.pausedDate,
  primeSip: sip.isPrimeSip,
  simplifiedSipSwitchStatus: sip.switchStatus,
});

/** Whether the SIP is being switched to the direct plan, or already was. */
export const isSwitching = (status: SimplifiedSipSwitchStatus | null | undefined): boolean =>
  status === SimplifiedSipSwitchStatus.PROCESSING || status === SimplifiedSipSwitchStatus.SUCCESS;

/** The text about such a switch. */
export const switchNote = (status: SimplifiedSipSwitchStatus | null | undefined): string =>
  status === SimplifiedSipSwitchStatus.SUCCESS ? 'Switched to Direct' : 'Switch in Progress';

/**
 * Whether a regular SIP is listed among those that can be switched. An active one stays in the list while it is being
 * switched.
 */
export const isSwitchable = ({ sipStatus, switchStatus }: ListedSip): boolean =>
  sipStatus === SipStatus.ACTIVE || (sipStatus === SipStatus.PAUSED && !isSwitching(switchStatus));

export type SipActionKey =
  'invest-more' | 'pause-sip' | 'resume-sip' | 'start-new-sip' | 'invest-lumpsum' | 'check-switch-status';

export interface SipCta {
  label: string;
  action: SipActionKey;
}

const cta = (label: string, action: SipActionKey): SipCta => ({ label, action });
const INVEST_MORE = cta('Invest more', 'invest-more');
const RESUME = cta('Resume SIP', 'resume-sip');
const PAUSE = cta('Pause SIP', 'pause-sip');

type CtaFacts = Pick<
  SipDetails,
  'status' | 'primeSip' | 'purchaseMode' | 'simplifiedSipSwitchStatus' | 'regularSipSwitchEnabled'
>;

/** The two actions for a SIP, the main one first; empty if there are none. */
export function getCtasInfo(sip: CtaFacts): [] | [SipCta, SipCta] {
  const { status, primeSip, purchaseMode, simplifiedSipSwitchStatus, regularSipSwitchEnabled } = sip;
  if (primeSip && status === SipStatus.ACTIVE) return [cta('Invest More', 'invest-more'), PAUSE];
  if (primeSip && status === SipStatus.CANCELLED) {
    return [cta('Start New SIP', 'start-new-sip'), cta('Invest Lumpsum', 'invest-lumpsum')];
  }
  const hasSwitch = isSwitching(simplifiedSipSwitchStatus) || simplifiedSipSwitchStatus === 'FAIL';
  if (!primeSip && hasSwitch) return [cta('Check switch status', 'check-switch-status'), INVEST_MORE];
  if (status === SipStatus.PAUSED) return [RESUME, INVEST_MORE];
  if (status !== SipStatus.ACTIVE) return [];
  const isSwitchable = purchaseMode !== UseCase.DIRECT && regularSipSwitchEnabled;
  return [isSwitchable ? cta('Invest More', 'invest-more') : INVEST_MORE, PAUSE];
}

export const MESSAGES_BY_OPERATION = {
  pause: { success: 'SIP Pause successful ', fail: "SIP couldn't be paused. Please try again later" },
  resume: { success: 'SIP Resumed successfully', fail: "SIP couldn't be resumed. Please try again later" },
} as const;
/** For a lost response, if the server can't be asked about the result. */
export const SIP_UNKNOWN =
  'We could not find out whether your SIP has changed. Please look at it again before you repeat this.';
export type SipOperation = keyof typeof MESSAGES_BY_OPERATION;

/** The tag for each status. */
export const SIP_STATUS_TAGS: Partial<Record<string, { label: string; is: Status }>> = {
  ACTIVE: { label: 'Active', is: 'done' },
  PAUSED: { label: 'Paused', is: 'wait' },
  CANCELLED: { label: 'Cancelled', is: 'failed' },
};

export type SipFilter = 'ALL' | SipStatus;
export const SIP_FILTERS: readonly SipFilter[] = ['ALL', 'ACTIVE', 'PAUSED', 'CANCELLED'];
export const SIP_FILTER_LABELS: Record<SipFilter, string> = {
  ALL: 'All SIPs',
  ACTIVE: 'Active SIPs',
  PAUSED: 'Paused SIPs',
  CANCELLED: 'Cancelled SIPs',
};

/** By name, upper case before lower case. */
const byName = (one: ListedSip, other: ListedSip) => order(one.productName ?? '', other.productName ?? '');

export const getSips = (sips: readonly ListedSip[], filter: SipFilter): ListedSip[] =>
  sips.filter(({ sipStatus }) => filter === 'ALL' || sipStatus === filter).sort(byName);

/** The heading of the list, with the number of its SIPs. */
export function getSipLabel(sips: readonly ListedSip[], filter: SipFilter): string {
  const label = SIP_FILTER_LABELS[filter];
  const count = getSips(sips, filter === 'ALL' ? 'ACTIVE' : filter).length;
  if (count === 0) return label;
  return filter === 'ALL' ? `${label} (Active SIPs: ${count})` : `${label} (${count})`;
}

const dueTime = ({ nextDueDate }: ListedSip) => DateHelpersUtils.getTimeStampFromDate(nextDueDate) ?? 0;

/** The instalments that the server marks as upcoming: those that can be paid here first, each group by date. */
export const getUpcomingSips = (sips: readonly ListedSip[]): ListedSip[] =>
  sips
    .filter(({ isUpcomingSip }) => isUpcomingSip)
    .sort(
      (one, other) =>
        Number(other.paymentLinkAvailable ?? false) - Number(one.paymentLinkAvailable ?? false) ||
        dueTime(one) - dueTime(other),
    );

export const isPayable = (sip: ListedSip): boolean =>
  Boolean(sip.paymentLinkAvailable && sip.paymentLink) && !sip.upcomingSipPaid;

/**
 * The SIPs of one fund that another screen has passed. If the fund was merged since, the SIPs are found by their folio.
 */
export const getNamedSips = (sips: readonly ListedSip[], named: readonly SipRouteParams[]): ListedSip[] =>
  named
    .flatMap(({ sipExternalId, productId, folioNumber }) => {
      // A SIP that has bought nothing yet may be listed without its folio.
      const found = sips.filter(
        (sip) => sip.sipExternalId === sipExternalId && (sip.folioNumber ?? folioNumber) === folioNumber,
      );
      const ofFund = found.filter((sip) => sip.productId === String(productId));
      return ofFund.length > 0 ? ofFund : found;
    })
    .sort(byName);

/**
 * Also includes the other SIPs of the same holdings that are not cancelled, since the user may have started one
 * meanwhile.
 */
export function getSipsOfFund(sips: readonly ListedSip[], named: readonly SipRouteParams[]): ListedSip[] {
  const found = getNamedSips(sips, named);
  const isBeside = ({ productId, folioNumber, sipStatus }: ListedSip) =>
    sipStatus !== SipStatus.CANCELLED &&
    [...named, ...found].some((one) => String(one.productId) === productId && one.folioNumber === folioNumber);
  return sips.filter((sip) => found.includes(sip) || isBeside(sip)).sort(byName);
}

/** The date that matters for this status: "Next Due: 05 Mar 2027". */
export function getStatusLine(sip: ListedSip): string | undefined {
  const { sipStatus, pausedDate, cancelledDate, nextDueDate } = sip;
  if (sipStatus === SipStatus.PAUSED && pausedDate) return `Paused Since: ${getFormattedDate(pausedDate)}`;
  if (sipStatus === SipStatus.CANCELLED && cancelledDate) return `Cancelled Since: ${getFormattedDate(cancelledDate)}`;
  // Until its day, the server still names an instalment that was paid early.
  const isPaid = sip.isUpcomingSip && sip.upcomingSipPaid;
  if (sipStatus === SipStatus.ACTIVE && nextDueDate && !isPaid) return `Next Due: ${getFormattedSipDate(nextDueDate)}`;
  return undefined;
}
