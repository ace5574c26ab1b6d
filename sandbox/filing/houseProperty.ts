import type { Stored } from './merging';
import { atLeastZero, rupees } from './money';
import type { HouseProperty, HousePropertyInput, RegimeType } from './schema.generated';

export type HouseRecord = Stored<HousePropertyInput>;

/** Interest that a house of one's own may deduct in a year, and loss that houses may take from other income. */
const LARGEST_HOUSE_LOSS = 200_000;
const SHARE_FOR_REPAIRS = 0.3;
const YEARS_OF_EARLIER_INTEREST = 5;

export function houseView(house: HouseRecord, index: number): HouseProperty {
  return { ...house, index, tenantCount: house.tenant.length, coOwnerCount: 0 };
}

/** Income from one house; negative where the interest is higher than the rent. */
export function houseIncome(house: HouseRecord, regime: RegimeType): number {
  const earlier = rupees(house.totalInterestPaidDuringPreConstruction) / YEARS_OF_EARLIER_INTEREST;
  const interest = rupees(house.interestPaidForFinancialYear) + earlier;
  const isLet = house.houseOccupanyType === 'RENTED' || house.houseOccupanyType === 'DEEMED_LET_OUT';
  if (!isLet) return regime === 'OLD_REGIME' ? -Math.min(Math.round(interest), LARGEST_HOUSE_LOSS) : 0;
  const netRent = atLeastZero(rupees(house.annualRent) - rupees(house.municipalTaxPaidAmount));
  return Math.round(netRent * (1 - SHARE_FOR_REPAIRS) - interest);
}

/** What all houses bring to the income of the year. The new regime lets no loss touch other income. */
export function housesIncome(houses: readonly HouseRecord[], regime: RegimeType): number {
  const total = houses.reduce((income, house) => income + houseIncome(house, regime), 0);
  return Math.max(total, regime === 'OLD_REGIME' ? -LARGEST_HOUSE_LOSS : 0);
}
