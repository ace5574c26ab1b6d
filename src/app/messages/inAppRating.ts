import { makeVar } from '@apollo/client';
import { names } from '@/names/names';
import { IN_APP_TRIGGER_META } from '@/names/storageKeys';
import { settings } from '@/services/settings';
import { retrieveData, storeData } from '@/services/storage';

/** What has triggered the request for a rating. */
export interface RatingTrigger {
  category: string;
  page: string;
  triggerPoint: string;
  /** Whether the sheet offers to share the app after a high rating. */
  showShare?: boolean;
  /** Delays the prompt until the tab of this index is visible. */
  lazyPoint?: number;
}

/** Requests the rating prompt. The sheet decides whether to show it. */
export const setRatingBottomSheetOpen = makeVar(false);
/** Whether the sheet has handled a request since the user signed in. */
export const setRealSheetOpen = makeVar(false);
/** Shows the prompt for the next request in any case, since the user has just filed a return. */
export const setRatingITR = makeVar(false);

/** Videos after which the user may be asked for a rating. */
const INCLUDED_VIDEO_IDS = ['VontraItr01'];

let trigger: RatingTrigger | undefined;

const RATED_PAGES = [
  '/paytax/HraCalculator',
  '/paytax/taxcalculatorembed?product=vontra',
  '/paytax/residential-status-calculator-embed',
  '/save/rent',
].map((path) => settings.WEB_SITE + path);

function setTrigger(next: RatingTrigger) {
  trigger = next;
  storeData(IN_APP_TRIGGER_META, JSON.stringify(next)).catch(() => undefined);
}

/** Screens request a rating of the app through this object. */
export const InAppRatingUtils = {
  constants: {
    CATEGORIES: names('MUTUAL_FUNDS', 'ITR', 'SHARE_OPTIONS'),
    /** An order triggers the request if the user has placed at least so many. */
    ORDER_TRIGGER_COUNT: 1,
    INCLUDED_VIDEO_IDS,
  },

  async initAppRatingMeta(): Promise<void> {
    try {
      const stored = await retrieveData(IN_APP_TRIGGER_META);
      // A trigger that was set while this was being read is newer.
      if (stored) trigger ??= JSON.parse(stored) as RatingTrigger;
    } catch {
      // The current trigger is kept.
    }
  },

  updateAppRatingMeta: setTrigger,

  /** Part of signing out. What a visitor has triggered lasts when they sign in. */
  reset(): void {
    trigger = undefined;
    for (const request of [setRatingBottomSheetOpen, setRealSheetOpen, setRatingITR]) request(false);
  },

  /** `silent` only stores the trigger, for a prompt that is shown later. */
  showRatingBottomSheet(next?: RatingTrigger, silent = false): void {
    if (next) setTrigger(next);
    if (!silent) setRatingBottomSheetOpen(true);
  },

  showRatingITR(): void {
    setRatingBottomSheetOpen(true);
    setRatingITR(true);
  },

  getAppRatingMetaDataStr: (): string =>
    trigger ? [trigger.category, trigger.page, trigger.triggerPoint].join('--') : '',

  getPendingLazyPoint: (): number | undefined => trigger?.lazyPoint,

  removeLazyPoint(): void {
    if (!trigger) return;
    const { lazyPoint: _lazyPoint, ...rest } = trigger;
    setTrigger(rest);
  },

  shouldShowForUrl: (address: string): boolean => RATED_PAGES.includes(address),
  shouldShowForVideo: (videoId: string): boolean => INCLUDED_VIDEO_IDS.includes(videoId),
  shouldShowShare: (): boolean => trigger?.showShare === true,
};
