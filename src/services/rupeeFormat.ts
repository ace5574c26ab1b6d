import { type AmountText, bareAmount } from './numberFormat';
import { groupIndian, round } from './numbers';

/** 2: always two. "paise": two, or none where they are zero. { upTo: 2 }: no zeros at the end. */
export type Decimals = number | 'paise' | { upTo: number };

export interface FigureForm {
  decimals?: Decimals;
  /** 12,48,360 instead of 1248360. */
  grouped?: boolean;
}

export interface RupeeForm extends FigureForm {
  /** "₹500" instead of "₹ 500". */
  tight?: boolean;
}

/** Shown in place of an unknown figure. */
export const NO_FIGURE = '--';

/** The number in an amount; undefined for a text that is no amount, such as a placeholder. */
export function readFigure(amount: AmountText): number | undefined {
  if (amount === undefined || amount === null || amount === '') return undefined;
  const value = Number(bareAmount(amount));
  return Number.isFinite(value) ? value : undefined;
}

/** The digits of a number without its sign. */
export function figureText(value: number, { decimals = 'paise', grouped = true }: FigureForm = {}): string {
  const most = typeof decimals === 'object' ? decimals.upTo : decimals === 'paise' ? 2 : decimals;
  const [whole = '', rest = ''] = Math.abs(value).toFixed(most).split('.');
  const kept = typeof decimals === 'object' ? rest.replace(/0+$/, '') : decimals === 'paise' && !+rest ? '' : rest;
  return (grouped ? groupIndian(whole) : whole) + (kept && `.${kept}`);
}

/** 1, 0 or -1 for the number as it is shown: a loss that is rounded to "0.00" counts as 0. */
export function signOf(value: number, form?: FigureForm): -1 | 0 | 1 {
  if (!/[1-9]/.test(figureText(value, form))) return 0;
  return value > 0 ? 1 : -1;
}

/** "₹ 12,48,360", "- ₹ 500"; "--" if it is no amount. For sentences: an amount on its own is rendered by `Amount`. */
export function rupees(amount: AmountText, { tight = false, ...form }: RupeeForm = {}): string {
  const value = readFigure(amount);
  if (value === undefined) return NO_FIGURE;
  return `${signOf(value, form) < 0 ? '- ' : ''}₹${tight ? '' : ' '}${figureText(value, form)}`;
}

/** Figures without the rupee sign, for fields and units; what is no amount stays as it is. */
function formatRupee(amount: AmountText): string {
  if (amount === undefined || amount === null || amount === '') return '';
  const value = readFigure(amount);
  return value === undefined ? String(amount) : (signOf(value) < 0 ? '-' : '') + figureText(value);
}

/** As `rupees`, but what is no amount stays as it is, and paise are cut off, not rounded, unless asked for. */
function formatRupee02(amount: AmountText, withDecimals = false): string {
  if (amount === undefined || amount === null || amount === '') return '';
  const value = readFigure(amount);
  if (value === undefined) return String(amount);
  return withDecimals ? rupees(value) : rupees(Math.trunc(round(value)));
}

/** The gain of a holding, in rupees and in percent of what was invested. */
function returnCalculator(invested: number, current: number): [gain: number, percent: number] {
  const gain = current - invested;
  return [gain, invested === 0 ? 0 : round((gain * 100) / invested)];
}

export const RupeeFormatUtils = { formatRupee, formatRupee02, returnCalculator };
