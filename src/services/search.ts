import type { LiteClient, SearchParamsObject } from 'algoliasearch/lite';
import { isFresh } from './freshness';
import { ALGOLIA_EMPLOYER_INDEX, ALGOLIA_IFSC_INDEX, ITR_ISIN_INDEX } from './searchIndexes';
import { settings } from './settings';
import { withTimeout } from './withTimeout';

/**
 * The client's default timeouts, such as one second for a response, are too short for mobile networks. After each
 * timeout it tries the next host.
 */
const CLIENT_OPTIONS = { timeouts: { connect: 15_000, read: 15_000, write: 15_000 } };
const SEARCH_TIMEOUT_MS = 45_000;

/** The service's own hosts unless the settings name another. */
function hosts() {
  if (!settings.ALGOLIA_HOST) return {};
  const [protocol, url] = settings.ALGOLIA_HOST.split('://') as ['http' | 'https', string];
  return { hosts: [{ protocol, url, accept: 'readWrite' as const }] };
}

let client: Promise<LiteClient> | undefined;
/** The client caches its responses for as long as the app runs. This is when that cache was last emptied. */
let cachedSince = 0;

/** The service's client is loaded with the first search. */
function searchClient(): Promise<LiteClient> {
  client ??= import('algoliasearch/lite').then(
    ({ liteClient }) =>
      liteClient(settings.ALGOLIA_APP_ID, settings.ALGOLIA_API_KEY, { ...hosts(), ...CLIENT_OPTIONS }),
    (error) => {
      client = undefined;
      throw error;
    },
  );
  return client;
}

async function freshClient(): Promise<LiteClient> {
  const found = await searchClient();
  if (isFresh(cachedSince)) return found;
  cachedSince = Date.now();
  await found.clearCache();
  return found;
}

/** A hosted index; `search` answers with the matching records under `hits`. */
export function searchIndex<T extends object>(indexName: string) {
  return {
    async search(query: string, parameters: SearchParamsObject = {}) {
      const requests = [{ ...parameters, indexName, query }];
      const { results } = await withTimeout((await freshClient()).searchForHits<T>({ requests }), SEARCH_TIMEOUT_MS);
      return results[0]!;
    },
    /** Records by their own ids, in the order asked; an unknown id leaves its place empty. */
    async getObjects(ids: readonly string[]) {
      const requests = ids.map((objectID) => ({ indexName, objectID }));
      const asked = (await freshClient()).customPost({ path: '1/indexes/*/objects', body: { requests } });
      const answer = await withTimeout(asked, SEARCH_TIMEOUT_MS);
      return (answer as { results: (T | null)[] }).results;
    },
  };
}

export interface BankBranch {
  BANK: string;
  BRANCH: string;
  IFSC: string;
  ADDRESS: string;
  DISTRICT: string;
  STATE: string;
  CITY: string;
}

export interface Employer {
  company: string;
  tans?: string[] | null;
  address: string;
  pincode: string;
}

export const algoliaIFSCIndex = searchIndex<BankBranch>(ALGOLIA_IFSC_INDEX);
export const algoliaEmployerIndex = searchIndex<Employer>(ALGOLIA_EMPLOYER_INDEX);
/** Securities, by the number that capital-gains statements name them with. */
export const algoliaItrIsinIndex = searchIndex<Record<string, unknown>>(ITR_ISIN_INDEX);
