import { IMPORTS_UNCLEAR } from '@/names/storageKeys';
import { storedValue } from '@/services/storedValue';

/** Ids of the imports that were listed before a request went out of which nobody knows whether it has arrived. */
interface Unclear {
  askedAt: number;
  before: string[];
}

type Notes = Record<string, Unclear | undefined>;

/** Whoever imports the same a day later means it anew. */
const LASTS_MS = 24 * 3_600_000;

/** It outlives the app, which may end in the middle. */
const stored = storedValue(IMPORTS_UNCLEAR);
const parse = (text: string | null): Notes => JSON.parse(text ?? '{}');
const change = (next: (notes: Notes) => Notes) => stored.change((text) => JSON.stringify(next(parse(text))));

const newSince = (listed: readonly string[], { before }: Unclear) => listed.filter((id) => !before.includes(id));

/**
 * Requests for an import whose answer is still out, each by what it asks for: the same statement or address may not go
 * out twice, and another one is another request.
 */
export const sentImports = {
  note: (what: string, listed: string[]) =>
    change((notes) => ({ ...notes, [what]: { askedAt: Date.now(), before: listed } })),

  /** Whether an import has come up since this very request. */
  async hasArrived(what: string, listed: readonly string[]): Promise<boolean> {
    const unclear = parse(await stored.read())[what];
    return Boolean(unclear && Date.now() - unclear.askedAt < LASTS_MS && newSince(listed, unclear).length > 0);
  },

  /** Its outcome is known. What it has brought, as far as it is `listed` now, speaks for no other request. */
  settle: (what: string, listed: readonly string[]) =>
    change(({ [what]: settled, ...others }) => {
      const own = settled ? newSince(listed, settled) : [];
      for (const other of Object.values(others)) other?.before.push(...own);
      return others;
    }),
};
