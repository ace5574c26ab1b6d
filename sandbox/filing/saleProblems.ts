import { valueAt } from '@/services/valueAt';
import { displayedTerm, type Sale, termOf } from './capitalGains';
import { isOfYear, parseSlashDay, spanOf } from './dates';
import { rupees } from './money';
import type { TaxReturn } from './records';
import { reinvestmentProblems } from './reinvestment';

const TEXTS: Record<string, string> = {
  descriptionOfAsset: 'Enter what you sold',
  totalSalePrice: 'Enter the sale price',
  purchasePrice: 'Enter what you paid for it',
  isinCode: 'Enter the ISIN',
  numberOfUnits: 'Enter the number of units',
  salePricePerUnit: 'Enter the price of a unit',
  propertyValueAsPerStamp: 'Enter the value for the stamp duty',
  pincode: 'Enter the PIN code',
  fullAddressInformation: 'Enter the address',
  cityOrTownOrDistrictField: 'Enter the town or city',
  stateInIndia: 'Choose the state',
  country: 'Choose the country',
};

const PRICES = ['descriptionOfAsset', 'totalSalePrice', 'purchasePrice'];
const OF_OLD_SHARES = ['isinCode', 'numberOfUnits', 'salePricePerUnit', 'purchasePrice'];
const ADDRESS = ['pincode', 'fullAddressInformation', 'cityOrTownOrDistrictField', 'stateInIndia', 'country'];

function neededBy(sale: Sale): string[] {
  if (sale.kind === 'landProperty') {
    return [...PRICES, 'propertyValueAsPerStamp', ...ADDRESS.map((field) => `propertyAddress.${field}`)];
  }
  const isOld = sale.kind === 'share' && displayedTerm(sale.record) === 'LONG_TERM_WITH_GRAND_FATHERED_VALUE';
  return isOld ? OF_OLD_SHARES : PRICES;
}

export const PAN = /^[A-Z]{5}\d{4}[A-Z]$/;

/** For the PAN of a buyer or tenant, who may have none. */
export const panProblem = (pan?: string | null) => (!pan || PAN.test(pan) ? null : 'Enter a valid PAN');

const buyersOf = (sale: Sale) => (sale.kind === 'landProperty' && sale.record.propertyBuyers) || [];

/** The shares of all buyers of a property can't exceed 100%. */
function buyersProblems(sale: Sale): Record<string, string> {
  const buyers = buyersOf(sale);
  // Rounded, since 28.6 + 35.7 + 35.7 is 100.00000000000001.
  const whole = Math.round(buyers.reduce((sum, buyer) => sum + rupees(buyer?.percentage), 0) * 1e6) / 1e6;
  if (whole <= 100) return {};
  const message = `The shares of all buyers come to ${whole} %, which is more than the whole`;
  return Object.fromEntries(buyers.map((_, index) => [`propertyBuyers.${index}.percentage`, message]));
}

/** The form of the sale shows this error itself, below the dates. */
function datesProblem({ record }: Sale): string | null {
  const [bought, sold] = [record.dateOfPurchase, record.dateOfSale].map(parseSlashDay);
  return bought && sold && sold < bought ? 'The sale is before the purchase' : null;
}

/** Error messages for a sale by field. It must have been sold in the year of the return. */
export function saleProblems(sale: Sale, { financialYear }: TaxReturn): Record<string, string | null> {
  const missing = neededBy(sale).map((path) => {
    return [path, valueAt(sale.record, path) == null ? (TEXTS[path.slice(path.lastIndexOf('.') + 1)] ?? null) : null];
  });
  return {
    ...Object.fromEntries(missing),
    ...(termOf(sale) === 'LONG_TERM' ? reinvestmentProblems(sale.record) : null),
    ...buyersProblems(sale),
    ...Object.fromEntries(buyersOf(sale).map((buyer, at) => [`propertyBuyers.${at}.pAN`, panProblem(buyer?.pAN)])),
    dates: datesProblem(sale),
    dateOfSale: isOfYear(sale.record.dateOfSale, financialYear)
      ? null
      : `This return is for sales from ${spanOf(financialYear)}`,
  };
}
