import { InvestmentType } from '@/names/schemaEnums';
import { isSIP } from '@/services/fundUtils';
import { rupees } from '@/services/rupeeFormat';
import type { Cart } from '../cart';
import { type Limits, limitsOf } from '../form/limits';

/** What the user has entered. A SIP and a one-time investment share the amount. */
export type Entry = Pick<Cart, 'type' | 'amount'>;

const amountIn = (sum: number) => rupees(sum, { tight: true });

/** Starts with the requested kind if the fund allows it, otherwise with the other one. */
export function startEntry(
  cart: Pick<Cart, 'type' | 'sipEnabled' | 'lumpSumEnabled' | 'investmentAmount' | 'minAmount'>,
): Entry {
  const { type, investmentAmount: amount } = cart;
  if (type === InvestmentType.SIP_MF && !cart.sipEnabled) {
    return { type: InvestmentType.LUMPSUM_MF, amount: cart.minAmount };
  }
  if (type === InvestmentType.LUMPSUM_MF && !cart.lumpSumEnabled) return { type: InvestmentType.SIP_MF, amount };
  return { type, amount };
}

/** Keeps the amount, but raises it to the minimum of the new kind. */
export const changeKind = ({ amount }: Entry, type: InvestmentType, cart: Limits): Entry => ({
  type,
  amount: Math.max(amount, limitsOf(isSIP(type), cart).least),
});

/** Why an amount is refused; empty when it is fine. */
export function problemWith({ type, amount }: Entry, cart: Limits): { problem: string; isTooMuch: boolean } {
  const { least, most, step, running } = limitsOf(isSIP(type), cart);
  const isTooMuch = most > 0 && amount > most - running;
  if (amount < least || amount === 0)
    return { problem: 'Amount cannot be less than minimum investment amount.', isTooMuch: false };
  if (isTooMuch) return { problem: 'Amount cannot be greater than maximum investment amount.', isTooMuch };
  if (step > 0 && amount % step !== 0) return { problem: `Amount should be in multiples of ${step}`, isTooMuch };
  return { problem: '', isTooMuch };
}

/** The limits that are shown below the amount. */
export function limitLines(type: InvestmentType, cart: Limits, withMaximum: boolean): string[] {
  const { least, most, running } = limitsOf(isSIP(type), cart);
  const lines = least > 0 ? [`Min investment ${amountIn(least)}`] : [];
  if (withMaximum && most > 0) {
    lines.push(`Max investment ${amountIn(most)}`);
    if (running > 0) lines.push(`Current active SIP ${amountIn(running)}`);
  }
  return lines;
}
