import type { Stored } from './merging';
import { atLeastZero, rupees, sum } from './money';
import type { HouseProperty, HousePropertyInput, RegimeType } from './schema.generated';

export type HouseRecord = Stored<HousePropertyInput>;

/** Limit for the interest on self-occupied houses, and for losses from houses that reduce other income. */
const LARGEST_HOUSE_LOSS = 200_000;
const SHARE_FOR_REPAIRS = 0.3;
const YEARS_OF_EARLIER_INTEREST = 5;

const isLet = ({ houseOccupanyType }: HouseRecord): boolean =>
  houseOccupanyType === 'RENTED' || houseOccupanyType === 'DEEMED_LET_OUT';

export function houseView(house: HouseRecord, index: number): HouseProperty {
  return { ...house, index, tenantCount: house.tenant.length, coOwnerCount: 0 };
}

/** Interest from before the completion is deducted in five equal parts, from the year of completion on. */
function earlierInterest(house: HouseRecord, financialYear: number): number {
  const yearBefore = house.financialYearOfCompletion;
  const years = yearBefore === null ? 1 : financialYear - yearBefore;
  const isDue = years >= 1 && years <= YEARS_OF_EARLIER_INTEREST;
  return isDue ? rupees(house.totalInterestPaidDuringPreConstruction) / YEARS_OF_EARLIER_INTEREST : 0;
}

/** Income from one house. It is negative if the interest is higher than the rent. */
export function houseIncome(house: HouseRecord, regime: RegimeType, financialYear: number): number {
  const interest = rupees(house.interestPaidForFinancialYear) + earlierInterest(house, financialYear);
  if (!isLet(house)) return regime === 'OLD_REGIME' ? -Math.min(Math.round(interest), LARGEST_HOUSE_LOSS) : 0;
  const netRent = atLeastZero(rupees(house.annualRent) - rupees(house.municipalTaxPaidAmount));
  return Math.round(netRent * (1 - SHARE_FOR_REPAIRS) - interest);
}

/** Income from all houses. In the new regime, a loss does not reduce other income. */
export function housesIncome(houses: readonly HouseRecord[], regime: RegimeType, financialYear: number): number {
  const incomeOf = (some: readonly HouseRecord[]) =>
    sum(some.map((house) => houseIncome(house, regime, financialYear)));
  // All self-occupied houses share one limit.
  const ownHouses = Math.max(incomeOf(houses.filter((house) => !isLet(house))), -LARGEST_HOUSE_LOSS);
  const total = ownHouses + incomeOf(houses.filter(isLet));
  return Math.max(total, regime === 'OLD_REGIME' ? -LARGEST_HOUSE_LOSS : 0);
}
