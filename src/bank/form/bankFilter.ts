import type { BankBranch } from '@/services/search';
import { bankWords } from './accountRecord';

/** The codes of the banks whose name contains the typed text. */
export const filterBanks = (codes: readonly string[], query: string): string[] =>
  codes.filter((code) => code.replaceAll('_', ' ').toLowerCase().includes(query.toLowerCase()));

/** Keeps only the branches of this bank: the search index also finds banks with a similar name. */
export function branchesOf(bank: string, hits: readonly BankBranch[]): BankBranch[] {
  const name = bankWords(bank).toLowerCase();
  return hits.filter(({ BANK }) => BANK.trim().toLowerCase() === name);
}
