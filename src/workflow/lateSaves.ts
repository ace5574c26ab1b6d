import { LATE_WRITE_MS } from '@/app/sending/lostRequests';
import { pause } from '@/services/sessionSpan';
import { lateChange } from './lateChanges';
import type { ListRecord } from './listRecords';
import { everythingStored } from './saveBlockers';
import { enqueueSave } from './saves';
import type { Values } from './schema';
import { isSameValue } from './serverState';
import { onClear } from './stores';
import { valueAt } from './tree';
import type { Key } from './types';

/** A save of some children of a record. */
export interface Storing {
  root: Key;
  /** Of a list. */
  record?: ListRecord;
  /** Of a record that has a name of its own. */
  id?: unknown;
  content: Values;
  /** What the return says of these children by now. */
  read: (children: string[]) => Promise<unknown>;
  store: (content: Values) => Promise<unknown>;
}

type Heard = Storing & { isTaken: boolean };

/** All saves since the first that got no answer: a gateway gives up on what the server may still carry out. */
let heard: Heard[] = [];
let lostUntil = 0;
let watch: Promise<void> | undefined;
onClear(() => {
  heard = [];
  watch = undefined;
});

const isSameRecord = (one: Storing, other: Storing): boolean =>
  one.root === other.root && one.id === other.id && one.record?.index === other.record?.index;

/** By its children, what the last save of a record has brought, and what lost ones before it may put back. */
function rivalsOf(saves: Heard[]): Map<string, { last: unknown; lost: unknown[] }> {
  const rivals = new Map<string, { last: unknown; lost: unknown[] }>();
  for (const { content, isTaken } of saves) {
    for (const [name, value] of Object.entries(content)) {
      const lost = rivals.get(name)?.lost ?? [];
      rivals.set(name, { last: value, lost: isTaken ? lost : [...lost, value] });
    }
  }
  for (const [name, { last, lost }] of rivals) {
    const others = lost.filter((value) => !isSameValue(last, value));
    if (others.length) rivals.set(name, { last, lost: others });
    else rivals.delete(name);
  }
  return rivals;
}

/** The saves by their records, as far as these are still there. */
function byRecord(saves: Heard[]): Heard[][] {
  const groups: Heard[][] = [];
  for (const save of saves) {
    if (save.record?.index === null) continue;
    const group = groups.find(([first]) => first && isSameRecord(first, save));
    if (group) group.push(save);
    else groups.push([save]);
  }
  return groups;
}

async function restore(saves: Heard[]): Promise<void> {
  const rivals = rivalsOf(saves);
  const newest = saves.at(-1);
  if (!rivals.size || !newest) return;
  const answer = await newest.read([...rivals.keys()]);
  const putBack = [...rivals].filter(([name, { last, lost }]) => {
    const now = valueAt(answer, `${newest.root}.${name}`);
    return !isSameValue(last, now) && lost.some((value) => isSameValue(value, now));
  });
  if (!putBack.length) return;
  await newest.store(Object.fromEntries(putBack.map(([name, { last }]) => [name, last])));
  lateChange.notifyChanged('page');
}

async function outlast(): Promise<void> {
  while (Date.now() < lostUntil) await pause(lostUntil - Date.now());
  const isOver = await enqueueSave(async () => {
    if (Date.now() < lostUntil) return false;
    const saves = heard;
    heard = [];
    watch = undefined;
    for (const group of byRecord(saves)) await restore(group).catch(console.debug);
    return true;
  });
  if (!isOver) await outlast();
}

/** Of two saves the later one stands, also over one that the server carries out when its gateway has long given up. */
export function noteSave(save: Storing, isTaken: boolean): void {
  if (isTaken && !heard.length) return;
  heard.push({ ...save, isTaken });
  if (isTaken) return;
  lostUntil = Date.now() + LATE_WRITE_MS;
  watch ??= outlast();
}

/**
 * For whoever hands in what stands: once nothing is being brought in or waits for that, and no lost save can
 * put an older value back any more.
 */
export async function whenNothingComesLate(): Promise<void> {
  await everythingStored();
  if (byRecord(heard).some((saves) => rivalsOf(saves).size)) await watch;
}
