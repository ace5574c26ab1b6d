import { ERRANDS } from '@/names/storageKeys';
import { remembered } from '@/services/remembered';
import { whileSessionLasts } from '@/services/sessionSpan';

/** What the user leaves the app for, as to pay in another one, with all that is needed to tell them how it ended. */
export interface Errands {
  payment: {
    /** Fund and sum, as the user knows the order. */
    name: string;
    /** Tells the same purchase from another one. */
    bought: string;
    items: { productId?: number | null; amount?: number | null }[];
    /** The ids of the orders that stood before. */
    earlier: readonly string[];
    /** Whether the user has read that it is not known yet. */
    isTold?: boolean;
    /** Whether they were kept from paying a second time. */
    hasWarned?: boolean;
  };
  /** An order or the instalment of a SIP that is paid on a web page. */
  link: { name: string; of: 'order' | 'sip'; id: string; isTold?: boolean };
  /** Something that is asked for once a mandate stands; the text says that it was not. */
  mandate: { notAsked: string };
  /** The return whose plan is paid for. */
  plan: { index: number; finYear: number };
  /** The return that is being handed in, which takes a while. */
  filing: { ay: number; entity: number; isTold?: boolean };
}

type Kind = keyof Errands;
export type Errand<K extends Kind = Kind> = { [Each in K]: { kind: Each; about: Errands[Each] } }[K] & {
  id: string;
  /** The run of the app that has begun it. */
  run: string;
  at: number;
};

/** By then the user has looked for themselves. */
const LASTS_MS = 24 * 3_600_000;

const own = () => Math.random().toString(36).slice(2);
const RUN = own();

/** It outlives the app: phones with little memory end it while its user is in another one. */
const stored = remembered(ERRANDS);
const parse = (text: string | null): Errand[] => JSON.parse(text ?? '[]');
const change = (next: (all: Errand[]) => Errand[]) =>
  stored.change((text) => JSON.stringify(next(parse(text)))).catch(console.debug);

export const errands = {
  /** Before the other app opens. Gives what forgets it, for when the user has been told how it ended. */
  async begin<K extends Kind>(kind: K, about: Errands[K]): Promise<() => void> {
    const errand = { id: own(), run: RUN, at: Date.now(), kind, about } as Errand;
    await whileSessionLasts(change((all) => [...all, errand]));
    return () => errands.forget(errand);
  },

  /** Those that were cut off with the app that had begun them. */
  async cutOff(): Promise<Errand[]> {
    const all = parse(await stored.read());
    return all.filter(({ run, at }) => run !== RUN && Date.now() - at < LASTS_MS);
  },

  forget: ({ id }: Pick<Errand, 'id'>): void => void change((all) => all.filter((errand) => errand.id !== id)),

  note: <K extends Kind>({ id }: Errand<K>, news: Partial<Errands[K]>) =>
    change((all) =>
      all.map((errand) => (errand.id === id ? ({ ...errand, about: { ...errand.about, ...news } } as Errand) : errand)),
    ),
};
