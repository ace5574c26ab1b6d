import type { Cart } from '../cart';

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

/** The limits for an amount. A limit of 0 means that there is none; a running SIP counts towards the maximum. */
export const limitsOf = (isSip: boolean, cart: Limits) =>
  isSip
    ? { least: cart.minSipAmount, most: cart.maxSipAmount, step: cart.sipMultipleAmount, running: cart.existingSip }
    : { least: cart.minAmount, most: cart.maxAmount, step: cart.lumpsumMultipleAmount, running: 0 };
