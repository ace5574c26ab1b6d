import type { Cart } from './cart';

export type Limits = Pick<
  Cart,
  | 'minAmount'
  | 'minSipAmount'
  | 'maxAmount'
  | 'maxSipAmount'
  | 'sipMultipleAmount'
  | 'lumpsumMultipleAmount'
  | 'existingSip'
>;

/** What a fund asks of an amount. A limit of 0 is none; a running SIP counts towards the most. */
export const limitsOf = (isSip: boolean, cart: Limits) =>
  isSip
    ? { least: cart.minSipAmount, most: cart.maxSipAmount, step: cart.sipMultipleAmount, running: cart.existingSip }
    : { least: cart.minAmount, most: cart.maxAmount, step: cart.lumpsumMultipleAmount, running: 0 };
