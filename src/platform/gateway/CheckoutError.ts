/** A checkout that ended without a payment. For a failure of the payment service the description is JSON text. */
export class CheckoutError extends Error {
  constructor(readonly description?: string) {
    super('The checkout ended without a payment');
    this.name = 'CheckoutError';
  }
}

/** A checkout that closed without reporting an outcome: the user may have paid, and only the server knows. */
export class UnknownCheckoutOutcome extends CheckoutError {}
