import { IMPORTS_UNCLEAR } from '@/names/storageKeys';
import { storedValue } from '@/services/storedValue';

/** A request without a response, and the ids of the imports that were listed before it. */
interface Unclear {
  askedAt: number;
  before: string[];
}

type Notes = Record<string, Unclear | undefined>;

/** After a day, a request for the same import is meant as a new one. */
const LASTS_MS = 24 * 3_600_000;

/** Stored, because the phone may end the app before the response. */
const stored = storedValue(IMPORTS_UNCLEAR);
const parse = (text: string | null): Notes => JSON.parse(text ?? '{}');
const change = (next: (notes: Notes) => Notes) => stored.change((text) => JSON.stringify(next(parse(text))));

const newSince = (listed: readonly string[], { before }: Unclear) => listed.filter((id) => !before.includes(id));

/**
 * Import requests whose outcome is unknown, by what they ask for. They are checked before the same statement or address
 * is sent again, so that it isn't imported twice.
 */
export const sentImports = {
  note: (what: string, listed: string[]) =>
    change((notes) => ({ ...notes, [what]: { askedAt: Date.now(), before: listed } })),

  /** Whether a new import is listed since this request. */
  async hasArrived(what: string, listed: readonly string[]): Promise<boolean> {
    const unclear = parse(await stored.read())[what];
    return Boolean(unclear && Date.now() - unclear.askedAt < LASTS_MS && newSince(listed, unclear).length > 0);
  },

  /**
   * Call it when the outcome of a request is known. The import that it has created, if `listed` contains it, is then
   * not taken for that of another request.
   */
  settle: (what: string, listed: readonly string[]) =>
    change(({ [what]: settled, ...others }) => {
      const own = settled ? newSince(listed, settled) : [];
      for (const other of Object.values(others)) other?.before.push(...own);
      return others;
    }),
};
