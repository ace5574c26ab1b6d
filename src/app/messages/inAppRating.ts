import { makeVar } from '@apollo/client';
import { names } from '@/names/names';
import { IN_APP_TRIGGER_META } from '@/names/storageKeys';
import { settings } from '@/services/settings';
import { retrieveData, storeData } from '@/services/storage';
import { onSignOut } from '@/services/storedValue';

/** What last asked for a rating. */
export interface RatingTrigger {
  category: string;
  page: string;
  triggerPoint: string;
  /** Lets the sheet offer to share the app after a high rating. */
  showShare?: boolean;
  /** Puts the prompt off until the screen of this number comes into view. */
  lazyPoint?: number;
}

/** Asks for the rating prompt; the sheet decides whether it is time. */
export const setRatingBottomSheetOpen = makeVar(false);
/** Set by the sheet once it has handled a request. */
export const setRealSheetOpen = makeVar(false);
/** Lets the next request pass without that decision: the user has just filed a return. */
export const setRatingITR = makeVar(false);

/** Our own video on filing a return: whoever has seen it to the end may be asked. */
const INCLUDED_VIDEO_IDS = ['VontraItr01'];

let trigger: RatingTrigger | undefined;

onSignOut(() => {
  trigger = undefined;
  for (const request of [setRatingBottomSheetOpen, setRealSheetOpen, setRatingITR]) request(false);
});

const RATED_PAGES = [
  '/paytax/HraCalculator',
  '/paytax/taxcalculatorembed?product=vontra',
  '/paytax/residential-status-calculator-embed',
  '/save/rent',
].map((path) => settings.WEB_SITE + path);

function hold(next: RatingTrigger) {
  trigger = next;
  storeData(IN_APP_TRIGGER_META, JSON.stringify(next)).catch(() => undefined);
}

/** The one way by which a screen asks for a rating of the app. */
export const InAppRatingUtils = {
  constants: {
    CATEGORIES: names('MUTUAL_FUNDS', 'ITR', 'SHARE_OPTIONS'),
    /** From so many orders on, a placed order asks for a rating. */
    ORDER_TRIGGER_COUNT: 1,
    INCLUDED_VIDEO_IDS,
  },

  async initAppRatingMeta(): Promise<void> {
    try {
      const stored = await retrieveData(IN_APP_TRIGGER_META);
      // Read late, it must not replace what has asked meanwhile.
      if (stored) trigger ??= JSON.parse(stored) as RatingTrigger;
    } catch {
      // What is held stays.
    }
  },

  updateAppRatingMeta: hold,

  /** Silent: only notes the trigger, for a prompt that comes later. */
  showRatingBottomSheet(next?: RatingTrigger, silent = false): void {
    if (next) hold(next);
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
    hold(rest);
  },

  shouldShowForUrl: (address: string): boolean => RATED_PAGES.includes(address),
  shouldShowForVideo: (videoId: string): boolean => INCLUDED_VIDEO_IDS.includes(videoId),
  shouldShowShare: (): boolean => trigger?.showShare === true,
};
