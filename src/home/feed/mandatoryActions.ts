import { MANDATORY_ACTION } from '@/names/storageKeys';
import { removeItem, retrieveData, storeData } from '@/services/storage';
import { onSignOut } from '@/services/storedValue';

/** How often the one card that is being counted was seen. */
interface ViewCount {
  /** The card's action. */
  key: string;
  count: number;
  /** 0 to 11; a new month starts at none. */
  month: number;
  /** Records of older versions have none. */
  year?: number;
}

let viewed: ViewCount | undefined;
/** The card that was counted since the app was opened: it stays, even if that was its last time. */
let onView: string | undefined;
onSignOut(() => {
  viewed = undefined;
  onView = undefined;
});

const today = () => ({ month: new Date().getMonth(), year: new Date().getFullYear() });

const isOfToday = ({ month, year = today().year }: ViewCount) => month === today().month && year === today().year;

/** A damaged record counts as none: the next view writes it anew. */
function parse(text: string | null): ViewCount | null {
  try {
    return JSON.parse(text || 'null');
  } catch {
    return null;
  }
}

async function stored(): Promise<ViewCount | undefined> {
  const record = parse(await retrieveData(MANDATORY_ACTION));
  if (!record?.key) return undefined;
  return isOfToday(record) ? record : { ...record, count: 0, ...today() };
}

function keep(next: ViewCount) {
  viewed = next;
  storeData(MANDATORY_ACTION, JSON.stringify(next)).catch(() => undefined);
}

/** A card that asks for a missing step shows only a few times each month. */
export const MandatoryActionsUtils = {
  async loadActionViewedCountToInMemory(): Promise<void> {
    onView = undefined;
    const record = await stored();
    // A view that was counted meanwhile is newer than what was stored.
    if (record && !viewed) keep(record);
  },

  async updateActionViewedCountByKey(key: string): Promise<void> {
    onView = key;
    const record = viewed ?? (await stored());
    keep(record?.key === key ? { ...record, count: record.count + 1 } : { key, count: 1, ...today() });
  },

  canShowMandatoryAction: (key: string, maxTimesToShow: number): boolean =>
    key === onView || viewed?.key !== key || maxTimesToShow > viewed.count,

  resetOnLogOut(): void {
    viewed = undefined;
    onView = undefined;
    removeItem(MANDATORY_ACTION).catch(() => undefined);
  },
};
