/** The options of a checkout, named as in the payment service. */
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

/** An app on this phone that can pay by UPI. On iOS there is only a name: the payment service's key of the app. */
export interface GatewayUpiApp {
  packageName?: string;
  appName: string;
  iconBase64?: string;
}

/** The payment service. */
export interface Gateway {
  /**
   * Opens the checkout over the app. Rejects with a `CheckoutError` if the user leaves it or the payment fails, and
   * with an `UnknownCheckoutOutcome` if it closes without a result.
   */
  open(options: GatewayCheckoutOptions): Promise<CheckoutResult>;
  /** Calls back once, or never. */
  getAppsWhichSupportUPI(callback: (answer: { data?: GatewayUpiApp[] }) => void): void;
}
