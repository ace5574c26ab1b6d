/** A checkout that ended without a payment. The service's own failures describe themselves as JSON text. */
export class CheckoutError extends Error {
  constructor(readonly description?: string) {
    super('The checkout ended without a payment');
    this.name = 'CheckoutError';
  }
}

/** A checkout of which nobody told the end: it may have been paid, and only the server can know. */
export class UnknownCheckoutOutcome extends CheckoutError {}
