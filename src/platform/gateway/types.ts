/** One checkout, in the payment service's own words. */
export interface GatewayCheckoutOptions {
  currency: 'INR';
  /** Whole paise. */
  amount: number;
  contact: string;
  email: string;
  description: string;
  order_id: string;
  key_id: string;
  method: 'upi' | 'netbanking' | 'emandate';
  /** The service's code of the bank that pays. */
  bank?: string;
  /** Pays in this app, which the flow "intent" opens. */
  upi_app_package_name?: string;
  '_[flow]'?: 'intent';
  /** Collects from this UPI id. */
  vpa?: string;
  recurring?: string | number | boolean;
  customer_id?: string;
}

/** What proves a payment to the server. */
export interface CheckoutResult {
  razorpay_payment_id: string;
  razorpay_order_id: string;
  razorpay_signature: string;
}

/** An app of this phone that pays by UPI. On iOS there is only a name, the service's key of the app. */
export interface GatewayUpiApp {
  packageName?: string;
  appName: string;
  iconBase64?: string;
}

/** The payment service. */
export interface Gateway {
  /**
   * Opens the checkout over the app. Left or refused, it rejects with a `CheckoutError`; closed without a word, with
   * an `UnheardCheckout`.
   */
  open(options: GatewayCheckoutOptions): Promise<CheckoutResult>;
  /** Answers once, or never. */
  getAppsWhichSupportUPI(callback: (answer: { data?: GatewayUpiApp[] }) => void): void;
}
