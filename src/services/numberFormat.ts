import { groupIndian, round } from './numbers';

export type AmountText = string | number | null | undefined;

const LAKH = 1_00_000;
export const CRORE = 1_00_00_000;

/** An amount without the commas, rupee signs and blanks that an earlier formatting put in. */
export function bareAmount(amount: string | number): string {
  return String(amount).replace(/[,₹\s]/g, '');
}

/** Groups an amount while it is typed: decimals are cut after two, a trailing point stays. To show one: `rupees`. */
function formatRupee(amount: string | number): string;
function formatRupee<T extends AmountText>(amount: T): T | string;
function formatRupee(amount: AmountText) {
  if (amount === undefined || amount === null || amount === '') return amount;
  const [whole = '', ...rest] = bareAmount(amount).split('.');
  if (!/^[+-]?\d/.test(whole)) return String(amount);
  const decimals = rest.length === 1 ? `.${rest[0]!.slice(0, 2)}` : '';
  return groupIndian(whole) + decimals;
}

const withTwoDecimals = (amount: number) => formatRupee(amount.toFixed(2));

/** Keeps the decimals that the number has; for amounts of zero or more. */
function convertAmountToIndianFormat(amount: number): string {
  const decimals = String(amount).split('.')[1];
  return groupIndian(String(Math.floor(amount))) + (decimals ? `.${decimals}` : '');
}

const unit = (name: string, count: number, singular: boolean) => ` ${name}${count > 1 && !singular ? 's' : ''}`;

function crores(amount: number, digits: number) {
  const count = round(amount / CRORE, digits);
  return { count, text: count < LAKH ? withTwoDecimals(count) : convertNumberToWord(count, digits, true) };
}

/** "1.50 Lakhs", "2,500.00 Crores"; smaller amounts as plain numbers. */
function convertNumberToWord(amount: number, decimals = 2, singular = false): string {
  const digits = decimals || 2;
  if (amount >= 100 * LAKH) {
    const { count, text } = crores(amount, digits);
    return text + unit('Crore', count, singular);
  }
  if (amount >= LAKH) {
    const count = round(amount / LAKH, digits);
    return withTwoDecimals(count) + unit('Lakh', count, singular);
  }
  return String(round(amount, digits));
}

/** As `convertNumberToWord`, for columns whose heading already says crores. */
function convertNumberToWord02(amount: number, decimals = 2, singular = false): string {
  return amount >= 100 * LAKH ? crores(amount, decimals || 2).text : convertNumberToWord(amount, decimals, singular);
}

/** "12.34 K", "1.23 L", "2,500.00 Cr". */
function convertNumberToWord3(amount: number): string {
  if (amount >= 100 * LAKH) return `${withTwoDecimals(amount / CRORE)} Cr`;
  if (amount >= LAKH) return `${(amount / LAKH).toFixed(2)} L`;
  if (amount >= 1000) return `${(amount / 1000).toFixed(2)} K`;
  return formatRupee(amount);
}

function convertToCrore(amount: number): number {
  return Math.round(amount / CRORE);
}

/** Rounds as people do on paper: 1.005 becomes 1.01, although its stored value lies below the half. */
function roundNumber(value: number, decimals: number): number {
  const scale = 10 ** decimals;
  return Math.round((value + Number.EPSILON) * scale) / scale;
}

function addNumericSuffix(value: number): string {
  const teen = Math.floor((value % 100) / 10) === 1;
  return value + ((!teen && ['th', 'st', 'nd', 'rd'][value % 10]) || 'th');
}

/** Hides a run of digits but for its last ones. */
function mask02(text: string, visible: number, character = '*'): string {
  return text.replace(new RegExp(`\\d(?=\\d{${visible}})`, 'g'), () => character);
}

/** An account number with its last four digits; a fixed placeholder while there is none. */
function mask(text: string | null | undefined): string {
  return text ? mask02(text, 4) : '********789';
}

function titleCaseString<T extends string | null | undefined>(text: T): T | string {
  return text ? text.charAt(0).toUpperCase() + text.slice(1).toLowerCase() : text;
}

/** Lowers all but the first letter of each word: NEW DELHI becomes New Delhi. */
function toPascalCase(text: string | null | undefined, separator = ' '): string {
  return (text ?? '')
    .split(separator)
    .map((word) => word.charAt(0) + word.slice(1).toLowerCase())
    .join(' ');
}

export const NumberFormatUtils = {
  formatRupee,
  convertAmountToIndianFormat,
  convertNumberToWord,
  convertNumberToWord02,
  convertNumberToWord3,
  convertToCrore,
  roundNumber,
  addNumericSuffix,
  mask,
  mask02,
  titleCaseString,
  toPascalCase,
};
