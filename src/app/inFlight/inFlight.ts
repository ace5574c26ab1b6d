import { IN_FLIGHT_TASKS } from '@/names/storageKeys';
import { parseStored } from '@/platform/store/parseStored';
import { toast } from '@/platform/toast';
import { storedValue } from '@/services/storedValue';

/**
 * Tasks whose outcome the app may miss, such as a payment in another app: Android may end this app meanwhile. They are
 * stored with all that is needed to tell the user the outcome at the next start. Stored as they are, so don't rename
 * the fields.
 */
export interface InFlightTasks {
  payment: {
    /** Names the order to the user, by fund and sum. */
    name: string;
    /** What is bought and for how much. A second try for the same purchase is recognised by them. */
    items: { productId?: number | null; amount?: number | null; itemType?: string | null }[];
    /** Ids of orders that are not this one: those that existed before, and later tries for the same purchase. */
    earlier: readonly string[];
    /** Id of this order, if there were earlier tries for the same purchase. */
    own?: readonly string[];
    /** Whether the user was told that the outcome isn't known yet. */
    isTold?: boolean;
    /** Whether another try for the same purchase is paid, so that this one would be a second purchase. */
    isRepeated?: boolean;
  };
  /** An order that a mandate pays, or a sale, from before it is sent until its outcome is known. */
  order: {
    name: string;
    /** Names the fund or folio: a press about the same waits for the outcome. */
    key: string;
    /** Ids of the orders that existed before. */
    earlier: readonly string[];
    bought?: { items: InFlightTasks['payment']['items']; firstDay: string };
    sold?: { productId: string; folioNumber: string; worth: number; rupees?: number; isAtOnce?: boolean };
    isTold?: boolean;
  };
  /** An order, or an instalment of a SIP, that the user pays on a web page. */
  link: {
    name: string;
    of: 'order' | 'sip';
    id: string;
    /** The fund of a SIP: the SIPs of a pack share one id. */
    productId?: string;
    /** Date of the last instalment that was paid before, if known. */
    lastPaid?: number | string | null;
    isTold?: boolean;
  };
  /**
   * A request that is sent once a mandate is set up. The text says that it was not sent. `purchase` is what the toast is
   * about, so that it disappears once the same is bought.
   */
  mandate: { notAsked: string; purchase?: string };
  /** A payment for the plan of a tax return. */
  plan: { index: number; finYear: number };
  /** A tax return that is being submitted, which takes a while. */
  filing: { ay: number; entity: number; isTold?: boolean };
  /** A filed return whose verification code is being checked. */
  eVerification: { ay: number; entity: number; isTold?: boolean };
}

type Kind = keyof InFlightTasks;
export type InFlightTask<K extends Kind = Kind> = { [Each in K]: { kind: Each; about: InFlightTasks[Each] } }[K] & {
  id: string;
  /** The run of the app that waits for the outcome. Empty if none does, as after the user has left the task. */
  run: string;
  at: number;
};

/** Older tasks are ignored: the user has found out their outcome by themselves. */
const LASTS_MS = 24 * 3_600_000;

const newId = () => Math.random().toString(36).slice(2);
const RUN = newId();
/** The run of a task whose outcome is known, until the user is back in the app to read it. */
const KNOWN = newId();

const stored = storedValue(IN_FLIGHT_TASKS);
const parse = (text: string | null) => parseStored<InFlightTask[]>(text, []);
const change = (next: (all: InFlightTask[]) => InFlightTask[]) =>
  stored.change((text) => JSON.stringify(next(parse(text)))).catch(console.debug);

const isRecent = ({ at }: InFlightTask) => Date.now() - at < LASTS_MS;
/** Values that differ between two tasks for the same thing. */
const NOTES = ['isTold', 'lastPaid', 'before'];
const subjectOf = ({ kind, about }: InFlightTask) =>
  JSON.stringify([kind, about], (name, value) => (NOTES.includes(name) ? undefined : value));

const updateTask = ({ id }: Pick<InFlightTask, 'id'>, next: (task: InFlightTask) => object) =>
  change((all) => all.map((task) => (task.id === id ? ({ ...task, ...next(task) } as InFlightTask) : task)));

export const inFlight = {
  /** Call it when the task starts. An earlier task for the same thing is replaced. */
  begin<K extends Kind>(kind: K, about: InFlightTasks[K]): InFlightTask<K> {
    const task = { id: newId(), run: RUN, at: Date.now(), kind, about } as InFlightTask;
    const isOther = (one: InFlightTask) => subjectOf(one) !== subjectOf(task);
    void change((all) => [...all.filter((one) => isRecent(one) && isOther(one)), task]);
    return task as InFlightTask<K>;
  },

  all: async (): Promise<InFlightTask[]> => parse(await stored.read()),

  /** Adds the tasks of an ended session, after the same user has signed in again. */
  restore: (left: InFlightTask[]) => change((all) => [...all, ...left.map((task) => ({ ...task, run: '' }))]),

  /** Tasks whose outcome isn't known yet. */
  open: async (): Promise<InFlightTask[]> =>
    parse(await stored.read()).filter((task) => task.run !== KNOWN && isRecent(task)),

  /** Tasks that nothing in the running app waits for: the app was ended, or the user has left the task. */
  interrupted: async (): Promise<InFlightTask[]> => (await inFlight.open()).filter(({ run }) => run !== RUN),

  /** Whether the user is paying for something, or the app is finding out how that ended. */
  isPaying: async (): Promise<boolean> =>
    (await inFlight.open()).some(({ kind, run }) => kind === 'payment' && run === RUN),

  /**
   * Call it when the app shows the outcome. If the user is in another app, the task stays stored until they are back:
   * Android may end this app before they have read it.
   */
  forget(...known: Pick<InFlightTask, 'id'>[]): void {
    // Until then, no other part of this run tells it.
    for (const task of known) void updateTask(task, () => ({ run: KNOWN }));
    toast.whenBack(() => inFlight.drop(...known));
  },

  /** Call it when what the user would be told at the next start is no longer true. */
  drop(...outdated: Pick<InFlightTask, 'id'>[]): void {
    void change((all) => all.filter((task) => !outdated.some(({ id }) => id === task.id)));
  },

  /** Call it when the user leaves a task before its outcome is known. They are told the outcome later. */
  followUpLater: <K extends Kind>(task: InFlightTask<K>, news: Partial<InFlightTasks[K]>): void =>
    void updateTask(task, ({ about }) => ({ run: '', about: { ...about, ...news } })),

  update: <K extends Kind>(task: InFlightTask<K>, news: Partial<InFlightTasks[K]>) =>
    updateTask(task, ({ about }) => ({ about: { ...about, ...news } })),
};
