import type { PaymentMethods, PaymentOrigin } from '@/names/enums';
import type { InvestmentType } from '@/names/schemaEnums';
import type { Cart } from '../cart';
import type { DowntimeDetailsQuery, UserBankAccountsForPaymentV2Query } from '../documents.generated';
import type { PaymentErrorConfig } from './paymentErrors';

export type PaymentBankAccount = NonNullable<UserBankAccountsForPaymentV2Query['userBankAccountsForPaymentv2']>[number];

export type DowntimeDetails = NonNullable<DowntimeDetailsQuery['downtimeDetails']>;
export type Downtime = DowntimeDetails['netbanking'][number];

interface Confirmations {
  UPI_APP: { appId: string; appName: string; bankId: number | undefined };
  UPI_COLLECT: { upiId: string; saveUpiId: boolean; verified: true; bankId: number | undefined };
  NETBANKING: { bankId: number | undefined; bankCode: string | null | undefined };
  PAY_LATER_WITH_MANDATE: {
    bankId: number | undefined;
    /** In the form YYYY-MM-DD, like `sipDate`. */
    firstInstalmentDate: string;
    sipDate: string;
    /** Day of the month; undefined for a one-time order. */
    sipDay: number | undefined;
    mandateAvailable: boolean;
    mandateExternalId: string | undefined;
  };
}

/** What a section of the payment page passes on when the user confirms: the method and the account. */
export type PaymentParams = {
  [Method in PaymentMethods]: { method: Method; confirmationParams: Confirmations[Method] };
}[PaymentMethods];

/** A mandate pays the order on a later day. */
export type PayLater = Extract<PaymentParams, { method: 'PAY_LATER_WITH_MANDATE' }>;
export type PayNow = Exclude<PaymentParams, PayLater>;

/** How a payment has ended, as far as the app could find out. */
export type Ending =
  | { is: 'paid' }
  | { is: 'notPaid'; error: PaymentErrorConfig & { addBankAllowed: boolean } }
  /** The money may have left the account. The app goes on asking, and tells the user later. */
  | { is: 'inDoubt'; text: string };

/** The last payment method, as it is stored. */
export interface LatestPayment {
  method: PaymentMethods;
  methodParams: { bankDetailId?: number; upiAppId?: string; upiAppName?: string; upiId?: string };
}

/** A UPI ID that the user typed, and whether to remember it. */
export interface TypedUpi {
  upiId: string;
  isSaved: boolean;
}

/** What the page shares with its sections and sheets. */
export interface PaymentDetails {
  selectedPaymentMethod: PaymentMethods | undefined;
  lastSuccessFullPayment: LatestPayment | undefined;
  upiSuggestions: string[];
  /** What the user entered in the "UPI ID" section. It is kept while another method is selected. */
  typedUpi: TypedUpi | undefined;
  /** The package name of the app that was selected in the "UPI Apps" section. */
  chosenUpiApp: string | undefined;
  selectedBankAccount: PaymentBankAccount | undefined;
  /** True if the user selected the account, false if the page did. */
  isAccountChosen: boolean;
  bankList: PaymentBankAccount[];
  downtime: DowntimeDetails | undefined;
  cartDetails: {
    productId: number;
    productName: string;
    orderAmount: number;
    investmentType: InvestmentType;
    allowedSipDates: number[][];
    selectedSipDate: number;
  };
}

/** What is ordered and paid for on the page. */
export interface OrderToPlace {
  cart: Cart;
  origin: PaymentOrigin;
  /**
   * The token of the one-time code that the user entered on this visit. It is kept in memory while a mandate is set up.
   */
  token: { current: string | undefined };
}
