import { MANDATORY_ACTION } from '@/names/storageKeys';
import { whenSessionEnds } from '@/services/sessionSpan';
import { removeItem, retrieveData, storeData } from '@/services/storage';

/** How often a card was seen this month. Only one card is counted at a time. */
interface ViewCount {
  /** The card's action. */
  key: string;
  count: number;
  /** 0 to 11. The count starts again in a new month. */
  month: number;
  /** Missing in a record that an older app version has stored. */
  year?: number;
}

let viewed: ViewCount | undefined;
/** The card that was counted since the app started. It stays on the screen until the next start, even at its limit. */
let shownKey: string | undefined;
whenSessionEnds(() => {
  viewed = undefined;
  shownKey = undefined;
});

const thisMonth = () => ({ month: new Date().getMonth(), year: new Date().getFullYear() });

const isThisMonth = ({ month, year = thisMonth().year }: ViewCount) =>
  month === thisMonth().month && year === thisMonth().year;

/** A damaged record is ignored. The next view replaces it. */
function parse(text: string | null): ViewCount | null {
  try {
    return JSON.parse(text || 'null');
  } catch {
    return null;
  }
}

async function readStored(): Promise<ViewCount | undefined> {
  const record = parse(await retrieveData(MANDATORY_ACTION));
  if (!record?.key) return undefined;
  return isThisMonth(record) ? record : { ...record, count: 0, ...thisMonth() };
}

function save(next: ViewCount) {
  viewed = next;
  storeData(MANDATORY_ACTION, JSON.stringify(next)).catch(() => undefined);
}

/** Limits how often in a month a card that asks for a missing step is shown. */
export const MandatoryActionsUtils = {
  async loadActionViewedCountToInMemory(): Promise<void> {
    shownKey = undefined;
    const record = await readStored();
    // A view that was counted during the read is newer than the stored record.
    if (record && !viewed) save(record);
  },

  async updateActionViewedCountByKey(key: string): Promise<void> {
    shownKey = key;
    const record = viewed ?? (await readStored());
    save(record?.key === key ? { ...record, count: record.count + 1 } : { key, count: 1, ...thisMonth() });
  },

  canShowMandatoryAction: (key: string, maxTimesToShow: number): boolean =>
    key === shownKey || viewed?.key !== key || maxTimesToShow > viewed.count,

  /** Kept, although nothing calls it: a sign-out erases the whole store, and `whenSessionEnds` the copy. */
  resetOnLogOut(): void {
    viewed = undefined;
    shownKey = undefined;
    removeItem(MANDATORY_ACTION).catch(() => undefined);
  },
};
