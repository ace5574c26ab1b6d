import { MANDATORY_ACTION } from '@/names/storageKeys';
import { onForget } from '@/services/remembered';
import { removeItem, retrieveData, storeData } from '@/services/storage';

/** How often the one card that is being counted was seen. */
interface ViewCount {
  /** The card's action. */
  key: string;
  count: number;
  /** 0 to 11; a new month starts at none. */
  month: number;
}

let viewed: ViewCount | undefined;
onForget(() => {
  viewed = undefined;
});

const thisMonth = () => new Date().getMonth();

async function stored(): Promise<ViewCount | undefined> {
  const record = JSON.parse((await retrieveData(MANDATORY_ACTION)) || 'null') as ViewCount | null;
  return record?.key ? record : undefined;
}

function keep(next: ViewCount) {
  viewed = next;
  storeData(MANDATORY_ACTION, JSON.stringify(next)).catch(() => undefined);
}

/** A card that asks for a missing step shows only a few times each month. */
export const MandatoryActionsUtils = {
  async loadActionViewedCountToInMemory(): Promise<void> {
    const record = await stored();
    // A view that was counted meanwhile is newer than what was stored.
    if (!record || viewed) return;
    if (record.month === thisMonth()) viewed = record;
    else keep({ ...record, month: thisMonth(), count: 0 });
  },

  async updateActionViewedCountByKey(key: string): Promise<void> {
    const record = viewed ?? (await stored());
    keep(record?.key === key ? { ...record, count: record.count + 1 } : { key, count: 1, month: thisMonth() });
  },

  canShowMandatoryAction: (key: string, maxTimesToShow: number): boolean =>
    viewed?.key !== key || maxTimesToShow > viewed.count,

  resetOnLogOut(): void {
    viewed = undefined;
    removeItem(MANDATORY_ACTION).catch(() => undefined);
  },
};
