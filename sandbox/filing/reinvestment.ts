import { addMonths } from '../days';
import { parseSlashDay } from './dates';
import type { Stored } from './merging';
import { rupees } from './money';
import type { NewAssetInput } from './schema.generated';

type NewAsset = Stored<NewAssetInput> | null;

/** A sale whose gain is freed from tax by what the money went into; shares and gold know the second house only. */
export interface Reinvested {
  dateOfSale: string | null;
  exemptionUs54?: NewAsset;
  exemptionUs54F?: NewAsset;
  exemptionUs54EC?: NewAsset;
}

type Section = Exclude<keyof Reinvested, 'dateOfSale'>;

/** From and until how many months after the sale. The forms don't tell a house that was bought from one that was built. */
const HOUSE = {
  from: -12,
  until: 36,
  late: 'Only a house bought from a year before the sale to two years after it, or built within three years, frees the gain',
};
const BONDS = { from: 0, until: 6, late: 'Only bonds bought within six months after the sale free the gain' };
const TIMES = { exemptionUs54: HOUSE, exemptionUs54F: HOUSE, exemptionUs54EC: BONDS } as const;

/** Bonds that free gains in a year, however many assets were sold. */
export const LARGEST_INVESTMENT_IN_BONDS = 5_000_000;

function isInTime(record: Reinvested, section: Section): boolean {
  const acquired = parseSlashDay(record[section]?.dateOfAcquisitionOfAsset);
  const sold = parseSlashDay(record.dateOfSale);
  if (acquired === null || sold === null) return true;
  const { from, until } = TIMES[section];
  return acquired >= addMonths(sold, from) && acquired <= addMonths(sold, until);
}

/** What counts of an investment; a deposit for a house that is yet to come has no day of its own. */
export function reinvested(record: Reinvested, section: Section): number {
  const asset = record[section];
  const cost = isInTime(record, section) ? rupees(asset?.costOfNewAsset) : 0;
  return cost + rupees(asset?.amountDepositedInCgaScheme);
}

/** Why an investment frees nothing, by the date that has to change. */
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
