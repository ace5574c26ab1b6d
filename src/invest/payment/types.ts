import type { PaymentMethods, PaymentOrigin } from '@/names/enums';
import type { InvestmentType } from '@/names/schemaEnums';
import type { Cart } from '../cart';
import type { DowntimeDetailsQuery, UserBankAccountsForPaymentV2Query } from '../documents.generated';

export type PaymentBankAccount = NonNullable<UserBankAccountsForPaymentV2Query['userBankAccountsForPaymentv2']>[number];

export type DowntimeDetails = NonNullable<DowntimeDetailsQuery['downtimeDetails']>;
export type Downtime = DowntimeDetails['netbanking'][number];

interface Confirmations {
  UPI_APP: { appId: string; appName: string; bankId: number | undefined };
  UPI_COLLECT: { upiId: string; saveUpiId: boolean; verified: true; bankId: number | undefined };
  NETBANKING: { bankId: number | undefined; bankCode: string | null | undefined };
  PAY_LATER_WITH_MANDATE: {
    bankId: number | undefined;
    /** Year-month-day, as `sipDate`. */
    firstInstalmentDate: string;
    sipDate: string;
    /** Day of the month; none for what is paid once. */
    sipDay: number | undefined;
    mandateAvailable: boolean;
    mandateExternalId: string | undefined;
  };
}

/** What a section of the payment page hands over when the user confirms: how, and from which account. */
export type PaymentParams = {
  [Method in PaymentMethods]: { method: Method; confirmationParams: Confirmations[Method] };
}[PaymentMethods];

/** How the user paid last, as it is stored. */
export interface LatestPayment {
  method: PaymentMethods;
  methodParams: { bankDetailId?: number; upiAppId?: string; upiAppName?: string; upiId?: string };
}

/** An id to pay by, and whether to remember it. */
export interface TypedUpi {
  upiId: string;
  isSaved: boolean;
}

/** What the page shares with its sections and sheets. */
export interface PaymentDetails {
  selectedPaymentMethod: PaymentMethods;
  lastSuccessFullPayment: LatestPayment | undefined;
  upiSuggestions: string[];
  /** What the user has entered below "UPI ID", also while another way to pay is on view. */
  typedUpi: TypedUpi | undefined;
  /** The package that the user has chosen below "UPI Apps". */
  chosenUpiApp: string | undefined;
  selectedBankAccount: PaymentBankAccount | undefined;
  /** By the user, not by the page. */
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

/** What is paid for on the page. */
export interface Purchase {
  cart: Cart;
  origin: PaymentOrigin;
  /** Of the code that was right on this visit. */
  token: { current: string | undefined };
}
