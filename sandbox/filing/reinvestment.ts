import { addMonths } from '../days';
import { parseSlashDay } from './dates';
import type { Stored } from './merging';
import { rupees } from './money';
import type { NewAssetInput } from './schema.generated';

type NewAsset = Stored<NewAssetInput> | null;

/** A sale with the assets that the money was reinvested in. For shares and gold, only `exemptionUs54F` exists. */
export interface Reinvested {
  dateOfSale: string | null;
  exemptionUs54?: NewAsset;
  exemptionUs54F?: NewAsset;
  exemptionUs54EC?: NewAsset;
}

type Section = Exclude<keyof Reinvested, 'dateOfSale'>;

/** Months after the sale in which the new asset counts. The forms don't say whether a house was bought or built. */
const HOUSE = {
  from: -12,
  until: 36,
  late: 'Only a house bought from a year before the sale to two years after it, or built within three years, frees the gain',
};
const BONDS = { from: 0, until: 6, late: 'Only bonds bought within six months after the sale free the gain' };
const TIMES = { exemptionUs54: HOUSE, exemptionUs54F: HOUSE, exemptionUs54EC: BONDS } as const;

/** Limit for tax-free bonds in a year, for all sales together. */
export const LARGEST_INVESTMENT_IN_BONDS = 5_000_000;

function isInTime(record: Reinvested, section: Section): boolean {
  const acquired = parseSlashDay(record[section]?.dateOfAcquisitionOfAsset);
  const sold = parseSlashDay(record.dateOfSale);
  if (acquired === null || sold === null) return true;
  const { from, until } = TIMES[section];
  return acquired >= addMonths(sold, from) && acquired <= addMonths(sold, until);
}

/** The amount that counts as reinvested. A deposit for a house that is not bought yet needs no date. */
export function reinvested(record: Reinvested, section: Section): number {
  const asset = record[section];
  const cost = isInTime(record, section) ? rupees(asset?.costOfNewAsset) : 0;
  return cost + rupees(asset?.amountDepositedInCgaScheme);
}

/** Error messages for investments that don't count, by the key of the date to correct. */
export function reinvestmentProblems(record: Reinvested): Record<string, string | null> {
  const problemWith = (section: Section): string | null => {
    const asset = record[section];
    if (!rupees(asset?.costOfNewAsset)) return null;
    if (parseSlashDay(asset?.dateOfAcquisitionOfAsset) === null) return 'Enter the date of the purchase';
    return isInTime(record, section) ? null : TIMES[section].late;
  };
  const sections = Object.keys(TIMES) as Section[];
  return Object.fromEntries(sections.map((section) => [`${section}.dateOfAcquisitionOfAsset`, problemWith(section)]));
}
