import type { LiteClient, SearchParamsObject } from 'algoliasearch/lite';
import { ALGOLIA_EMPLOYER_INDEX, ALGOLIA_IFSC_INDEX, ITR_ISIN_INDEX } from './searchIndexes';
import { settings } from './settings';

/** The service's own hosts unless the settings name another. */
function hosts() {
  if (!settings.ALGOLIA_HOST) return {};
  const [protocol, url] = settings.ALGOLIA_HOST.split('://') as ['http' | 'https', string];
  return { hosts: [{ protocol, url, accept: 'readWrite' as const }] };
}

let client: Promise<LiteClient> | undefined;

/** The service's client is loaded with the first search. */
function searchClient(): Promise<LiteClient> {
  client ??= import('algoliasearch/lite').then(
    ({ liteClient }) => liteClient(settings.ALGOLIA_APP_ID, settings.ALGOLIA_API_KEY, hosts()),
    (error) => {
      client = undefined;
      throw error;
    },
  );
  return client;
}

/** A hosted index; `search` answers with the matching records under `hits`. */
export function searchIndex<T extends object>(indexName: string) {
  return {
    async search(query: string, parameters: SearchParamsObject = {}) {
      const { results } = await (await searchClient()).searchForHits<T>({
        requests: [{ ...parameters, indexName, query }],
      });
      return results[0]!;
    },
    /** Records by their own ids, in the order asked; an unknown id leaves its place empty. */
    async getObjects(ids: readonly string[]) {
      const requests = ids.map((objectID) => ({ indexName, objectID }));
      const answer = await (await searchClient()).customPost({ path: '1/indexes/*/objects', body: { requests } });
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
  tans: string[];
  address: string;
  pincode: string;
}

export const algoliaIFSCIndex = searchIndex<BankBranch>(ALGOLIA_IFSC_INDEX);
export const algoliaEmployerIndex = searchIndex<Employer>(ALGOLIA_EMPLOYER_INDEX);
/** Securities, by the number that capital-gains statements name them with. */
export const algoliaItrIsinIndex = searchIndex<Record<string, unknown>>(ITR_ISIN_INDEX);
