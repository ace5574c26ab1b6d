import { IN_FLIGHT_TASKS } from '@/names/storageKeys';
import { storedValue } from '@/services/storedValue';

/** What the user leaves the app for, as to pay in another one, with all that is needed to tell them how it ended. */
export interface InFlightTasks {
  payment: {
    /** Fund and sum, as the user knows the order. */
    name: string;
    /** Tells the same purchase from another one. */
    bought: string;
    items: { productId?: number | null; amount?: number | null; itemType?: string | null }[];
    /** The ids of the orders that stood before, and of later tries for the same. */
    earlier: readonly string[];
    /** The id of its own order, where there were earlier tries for the same. */
    own?: readonly string[];
    /** Whether the user has read that it is not known yet. */
    isTold?: boolean;
    /** Whether they were kept from paying a second time. */
    hasWarned?: boolean;
    /** Whether another try for the same is paid: this one would be a second purchase. */
    isRepeated?: boolean;
  };
  /** An order or the instalment of a SIP that is paid on a web page. */
  link: {
    name: string;
    of: 'order' | 'sip';
    id: string;
    /** The fund of a SIP, which tells it from others of its pack. */
    productId?: string;
    /** Day of the last instalment that was paid before, where that is known. */
    lastPaid?: string | null;
    isTold?: boolean;
  };
  /** Something that is asked for once a mandate stands; the text says that it was not. */
  mandate: { notAsked: string };
  /** The return whose plan is paid for. */
  plan: { index: number; finYear: number };
  /** The return that is being handed in, which takes a while. */
  filing: { ay: number; entity: number; isTold?: boolean };
  /** The filed return whose code is being checked. */
  eVerification: { ay: number; entity: number; isTold?: boolean };
}

type Kind = keyof InFlightTasks;
export type InFlightTask<K extends Kind = Kind> = { [Each in K]: { kind: Each; about: InFlightTasks[Each] } }[K] & {
  id: string;
  /** The run of the app that follows it; none once its user has left it in doubt. */
  run: string;
  at: number;
};

/** By then the user has looked for themselves. */
const LASTS_MS = 24 * 3_600_000;

const own = () => Math.random().toString(36).slice(2);
const RUN = own();

/** It outlives the app: phones with little memory end it while its user is in another one. */
const stored = storedValue(IN_FLIGHT_TASKS);
const parse = (text: string | null): InFlightTask[] => JSON.parse(text ?? '[]');
const change = (next: (all: InFlightTask[]) => InFlightTask[]) =>
  stored.change((text) => JSON.stringify(next(parse(text)))).catch(console.debug);

const isRecent = ({ at }: InFlightTask) => Date.now() - at < LASTS_MS;
const subjectOf = ({ kind, about }: InFlightTask) =>
  JSON.stringify([kind, { ...about, isTold: undefined, lastPaid: undefined }]);

const updateTask = ({ id }: Pick<InFlightTask, 'id'>, next: (task: InFlightTask) => object) =>
  change((all) => all.map((task) => (task.id === id ? ({ ...task, ...next(task) } as InFlightTask) : task)));

export const inFlight = {
  /**
   * As the other app opens, which never waits for the store. Whoever turns to the same once more is told of this time
   * alone.
   */
  begin<K extends Kind>(kind: K, about: InFlightTasks[K]): InFlightTask<K> {
    const task = { id: own(), run: RUN, at: Date.now(), kind, about } as InFlightTask;
    const isOther = (one: InFlightTask) => subjectOf(one) !== subjectOf(task);
    void change((all) => [...all.filter((one) => isRecent(one) && isOther(one)), task]);
    return task as InFlightTask<K>;
  },

  all: async (): Promise<InFlightTask[]> => parse(await stored.read()),

  /** Those of a session that the server has ended, once their user has signed in again. */
  restore: (left: InFlightTask[]) => change((all) => [...all, ...left.map((task) => ({ ...task, run: '' }))]),

  /** Those that were cut off with the app that had begun them, or left in doubt. */
  async interrupted(): Promise<InFlightTask[]> {
    return parse(await stored.read()).filter((task) => task.run !== RUN && isRecent(task));
  },

  /** Once the user knows how they ended. */
  forget(...known: Pick<InFlightTask, 'id'>[]): void {
    void change((all) => all.filter((task) => !known.some(({ id }) => id === task.id)));
  },

  /** The user has read that nobody knows yet: they are told once it is known. */
  followUpLater: <K extends Kind>(task: InFlightTask<K>, news: Partial<InFlightTasks[K]>): void =>
    void updateTask(task, ({ about }) => ({ run: '', about: { ...about, ...news } })),

  update: <K extends Kind>(task: InFlightTask<K>, news: Partial<InFlightTasks[K]>) =>
    updateTask(task, ({ about }) => ({ about: { ...about, ...news } })),
};
