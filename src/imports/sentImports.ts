import { IMPORTS_UNCLEAR } from '@/names/storageKeys';
import { parseStored } from '@/platform/store/parseStored';
import { storedValue } from '@/services/storedValue';

/** A request without a response, and the ids of the imports that were listed before it. */
interface SentRequest {
  askedAt: number;
  before: string[];
}

type SentRequests = Record<string, SentRequest | undefined>;

/** After a day, a request for the same import is meant as a new one. */
const MAX_AGE_MS = 24 * 3_600_000;

/** Stored, because the phone may end the app before the response. */
const stored = storedValue(IMPORTS_UNCLEAR);
const parse = (text: string | null) => parseStored<SentRequests>(text, {});
const change = (next: (requests: SentRequests) => SentRequests) =>
  stored.change((text) => JSON.stringify(next(parse(text))));

const newSince = (listed: readonly string[], { before }: SentRequest) => listed.filter((id) => !before.includes(id));

/**
 * Import requests whose outcome is unknown, by what they ask for. They are checked before the same statement or address
 * is sent again, so that it isn't imported twice.
 */
export const sentImports = {
  note: (key: string, listed: string[]) =>
    change((requests) => ({ ...requests, [key]: { askedAt: Date.now(), before: listed } })),

  /** Whether a new import is listed since this request. */
  async hasStarted(key: string, listed: readonly string[]): Promise<boolean> {
    const request = parse(await stored.read())[key];
    return Boolean(request && Date.now() - request.askedAt < MAX_AGE_MS && newSince(listed, request).length > 0);
  },

  /**
   * Call it when the outcome of a request is known. The import that it has created, if `listed` contains it, is then
   * not taken for that of another request.
   */
  settle: (key: string, listed: readonly string[]) =>
    change(({ [key]: settled, ...others }) => {
      const created = settled ? newSince(listed, settled) : [];
      for (const other of Object.values(others)) other?.before.push(...created);
      return others;
    }),
};
