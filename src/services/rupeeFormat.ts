import { type AmountText, bareAmount } from './numberFormat';
import { groupIndian, round } from './numbers';

/** The two parts of an amount rounded to paise; nothing for a text that is no amount, such as a placeholder. */
function parts(amount: string | number) {
  const value = Number(bareAmount(amount));
  if (!Number.isFinite(value)) return undefined;
  const rounded = round(value);
  const [whole = '', paise = ''] = Math.abs(rounded).toFixed(2).split('.');
  return { negative: rounded < 0, whole: groupIndian(whole), decimals: paise === '00' ? '' : `.${paise}` };
}

/** An amount as it is shown: rounded to paise, which vanish when they are zero. */
function formatRupee(amount: AmountText): string {
  if (amount === undefined || amount === null || amount === '') return '';
  const shown = parts(amount);
  return shown ? (shown.negative ? '-' : '') + shown.whole + shown.decimals : String(amount);
}

/** The same with the rupee sign: "₹ 1,234", "- ₹ 1,234". */
function formatRupee02(amount: AmountText, withDecimals = false): string {
  if (amount === undefined || amount === null || amount === '') return '';
  const shown = parts(amount);
  if (!shown) return String(amount);
  return `${shown.negative ? '- ' : ''}₹ ${shown.whole}${withDecimals ? shown.decimals : ''}`;
}

/** The gain of a holding, in rupees and in percent of what was invested. */
function returnCalculator(invested: number, current: number): [gain: number, percent: number] {
  const gain = current - invested;
  return [gain, invested === 0 ? 0 : round((gain * 100) / invested)];
}

export const RupeeFormatUtils = { formatRupee, formatRupee02, returnCalculator };
