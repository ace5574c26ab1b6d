import { retryOnce } from '@/api/retryOnce';
import { findOverwritten, noteLostWrite, restoreIfOverwritten, type Write } from '@/app/sending/lostWrites';
import { valueAt } from '@/services/valueAt';
import { returnChanged } from './changes';
import type { Drawing } from './drawing';
import type { ListRecord } from './listRecords';
import { ID, type IsWanted, placeAmong, withIndex } from './requests';
import { pendingWorkEnded } from './saveBlockers';
import { enqueueSave } from './saves';
import type { Values } from './schema';
import { isSameValue, storedFrom } from './serverState';
import { DataDictionary, onClear } from './stores';
import { Unreachable } from './transport';
import type { Key } from './types';

/** What a save sends: some children of the record at `root`. */
export interface SaveContent {
  root: Key;
  content: Values;
  /** Set if it is a record of a list. */
  record?: ListRecord;
}

/** The checks that `restoreIfOverwritten` has still to make. */
const checks = new Set<Promise<void>>();
onClear(() => checks.clear());

const recordKey = ({ root, content, record }: SaveContent) => `${root} ${record?.index ?? content[ID]}`;

/** A save as `restoreIfOverwritten` needs it. It can be read and sent again after its page was closed. */
export function writeOf(
  { page, list }: Drawing,
  { root, content, record }: SaveContent,
  store: (content: Values) => Promise<unknown>,
): Write {
  const values = { ...content };
  const id = record ? undefined : content[ID];
  const name = id ? { [ID]: id } : {};
  return {
    record: recordKey({ root, content, record }),
    values,
    async findStored(children) {
      if (record && list) await placeAmong(record, list, page);
      const request = page.host.schema.query(
        children.map((child) => `${root}.${child}`),
        withIndex({ ...DataDictionary.global.entries(), ...name }, record),
      );
      const answer = request && (await retryOnce(() => page.host.send(request)));
      return children.filter((child) => isSameValue(storedFrom(values[child]), valueAt(answer, `${root}.${child}`)));
    },
    async resend(children) {
      const sent = { ...name, ...Object.fromEntries(children.map((child) => [child, values[child]])) };
      await retryOnce(() => store(sent));
      returnChanged.notifyChanged();
    },
  };
}

/**
 * What the server has in a field of the record. If it has carried out a lost save late, that is no change of another
 * device, and will be undone. So it gives what this device has saved there last.
 */
export const withoutLateSave = (save: SaveContent, child: string, stored: unknown): unknown =>
  storedFrom(findOverwritten(recordKey(save), child, (sent) => isSameValue(stored, storedFrom(sent))) ?? stored);

/** Saves, once more if the answer gets lost, and again if the server carries out an earlier, lost save later. */
export async function saveReliably(write: Write, ask: () => Promise<unknown>, isWanted?: IsWanted): Promise<unknown> {
  const attempt = () => {
    const sentAt = Date.now();
    return ask().catch((error) => {
      if (error instanceof Unreachable) noteLostWrite(write, sentAt);
      throw error;
    });
  };
  const answer = await retryOnce(attempt, isWanted);
  const check = restoreIfOverwritten(write, enqueueSave).catch(console.debug);
  checks.add(check);
  void check.then(() => checks.delete(check));
  return answer;
}

/** Before the return is filed: waits until all data is imported, and no lost save can overwrite a newer value. */
export async function everythingStored(): Promise<void> {
  await pendingWorkEnded();
  await Promise.all(checks);
}
