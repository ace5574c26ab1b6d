import { states } from '@/names/lists';
import { httpFetch } from '@/platform/http';
import { algoliaIFSCIndex, type BankBranch, searchIndex } from './search';
import { ALGOLIA_PIN_CODE_INDEX, BANK_ATTRIBUTES } from './searchIndexes';
import { settings } from './settings';

// Each look-up resolves with undefined for a code that does not exist, and rejects if that can't be found out.

export interface PinCode {
  Districtname: string;
  statename: string;
}

const pinCodes = searchIndex<PinCode>(ALGOLIA_PIN_CODE_INDEX);

export const isPinCode = (text: string): boolean => /^\d{6}$/.test(text);
export const isIfsc = (text: string): boolean => text.length === 11;

/** Without typo tolerance, since a mistyped digit must not find another town. */
export async function findPinCode(pin: string): Promise<PinCode | undefined> {
  return (await pinCodes.search(pin, { typoTolerance: false })).hits[0];
}

export type Branch = Pick<BankBranch, 'BANK' | 'BRANCH' | 'IFSC' | 'CITY'>;

async function indexedBranch(ifsc: string): Promise<Branch | undefined> {
  const { hits } = await algoliaIFSCIndex.search(ifsc, {
    restrictSearchableAttributes: ['IFSC'],
    attributesToHighlight: [],
    attributesToRetrieve: [...BANK_ATTRIBUTES],
  });
  return hits.find((hit) => hit.IFSC === ifsc);
}

/** A public register, which has branches that the search index lacks. */
async function registeredBranch(ifsc: string): Promise<Branch | undefined> {
  const answer = await httpFetch(`${settings.IFSC_LOOKUP}/${encodeURIComponent(ifsc)}`);
  if (answer.status >= 500 || answer.status === 429) throw new Error(`The register of branches said ${answer.status}`);
  if (answer.status !== 200) return undefined;
  const { BANK, BRANCH, IFSC, CITY } = (await answer.json()) as Branch;
  return IFSC === ifsc ? { BANK, BRANCH, IFSC, CITY } : undefined;
}

/** What the index or the register has for an IFSC, typed in upper or lower case. */
async function recordOf(typed: string): Promise<Branch | undefined> {
  const ifsc = typed.toUpperCase();
  return (await indexedBranch(ifsc).catch(() => undefined)) ?? registeredBranch(ifsc);
}

export async function findBranch(ifsc: string): Promise<Branch | undefined> {
  const branch = await recordOf(ifsc);
  return branch?.BANK && branch.BRANCH && branch.CITY ? branch : undefined;
}

/** The name of the bank, also if the record of the branch lacks its place. */
export const findBank = async (ifsc: string): Promise<string | undefined> => (await recordOf(ifsc))?.BANK;

/** Spellings that the list of states lacks, as `plainName` returns them. */
const OTHER_NAMES: Readonly<Record<string, string>> = {
  chhattisgarh: 'CG',
  odisha: 'OR',
  puducherry: 'PY',
  telengana: 'TS',
  uttaranchal: 'UA',
  newdelhi: 'DL',
  dadranagarhavelidamandiu: 'DN',
};

/** The letters of a name only, so that "and" and "&" compare as equal. */
export const plainName = (name: string) => name.toLowerCase().replace(/\band\b|[^a-z]/g, '');

/** The code by which the server knows a state; "Others" for a name that the list lacks. */
export function stateCodeOf(name: string): string {
  const wanted = plainName(name);
  return states.find(({ label }) => plainName(label) === wanted)?.value ?? OTHER_NAMES[wanted] ?? 'XX';
}
