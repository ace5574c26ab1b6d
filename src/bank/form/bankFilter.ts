import type { BankBranch } from '@/services/search';
import { bankWords } from './accountRecord';

/** The codes whose words hold what was typed. */
export const filterBanks = (codes: readonly string[], query: string): string[] =>
  codes.filter((code) => code.replaceAll('_', ' ').toLowerCase().includes(query.toLowerCase()));

/** The index also answers with banks of a like name. */
export function branchesOf(bank: string, hits: readonly BankBranch[]): BankBranch[] {
  const name = bankWords(bank).toLowerCase();
  return hits.filter(({ BANK }) => BANK.trim().toLowerCase() === name);
}
