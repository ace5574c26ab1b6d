import { names } from '@/names/names';
import { AB_TESTING_RESPONSE } from '@/names/storageKeys';
import { createEventBus } from './eventBus';
import { whenSessionEnds } from './sessionSpan';
import { removeItem, retrieveData, storeData } from './storage';

type Flags = Record<string, unknown>;

const REFRESH_AFTER = 600_000;

let flags: Flags = {};
let fetchedAt: number | undefined;

whenSessionEnds(() => {
  flags = {};
  fetchedAt = undefined;
});

/** The flags that were last stored; undefined if there are none or they can't be parsed. */
async function storedFlags(): Promise<Flags | undefined> {
  try {
    const stored: unknown = JSON.parse((await retrieveData(AB_TESTING_RESPONSE)) ?? 'null');
    return stored && typeof stored === 'object' ? (stored as Flags) : undefined;
  } catch (error) {
    console.warn('The stored A/B flags cannot be read', error);
    return undefined;
  }
}

/** Raised when the server has sent new flags. */
export const AbFlagsEvent = createEventBus<void>();

export const AbTestingUtils = {
  /** The server's names of the flags. */
  constants: {
    ...names(
      'VONTRA_MANDATE_V2',
      'VONTRA_IMPORT_FUND',
      'VONTRA_NEW_INVESTMENT_DETAILS_PAGE',
      'VONTRA_PORTFOLIO_DASHBOARD_PHASE_2_FUND_DETAIL_PAGE',
      'VONTRA_GMAIL_AUTO_IMPORT',
      'VONTRA_PAYLATER',
      'VONTRA_PORTFOLIO_DASHBOARD_PHASE_4_LANDING_PAGE',
      'VONTRA_REGULAR_SIP_SWITCH',
      'VONTRA_NDML_KYC',
      'VONTRA_REDEMPTION_2FA',
    ),
    VONTRA_SOCIAL_MEDIA_SHARE_AB: 'VONTRA_SOCIAL_SHARE_AB',
  } as const,

  /** True at most every ten minutes. A caller that gets true is expected to fetch the flags. */
  shouldFetchAbValues(): boolean {
    const now = Date.now();
    if (fetchedAt !== undefined && now - fetchedAt <= REFRESH_AFTER) return false;
    fetchedAt = now;
    return true;
  },

  /**
   * Returns `byDefault` only while no flags were ever received. A flag that the server left out gives undefined, and
   * the caller decides what that means.
   */
  async getAbValueForKey(flag: string, byDefault: unknown = false): Promise<unknown> {
    if (flags[flag] !== undefined) return flags[flag];
    const stored = await storedFlags();
    if (!stored) return byDefault;
    Object.assign(flags, stored);
    return flags[flag];
  },

  /** Like `getAbValueForKey`, but synchronous; undefined until the flags have been read. */
  knownValue: (flag: string): unknown => flags[flag],

  /** Stores the flags that the server sent. Null or undefined deletes the known flags. */
  updateAbResponse(values: Flags | null | undefined): void {
    if (!values) {
      flags = {};
      removeItem(AB_TESTING_RESPONSE).catch(console.warn);
      return;
    }
    fetchedAt = Date.now();
    Object.assign(flags, values);
    storeData(AB_TESTING_RESPONSE, JSON.stringify(values)).catch(console.warn);
    AbFlagsEvent.notifyChanged();
  },
};
