// Written by `npm run codegen`.
export type Maybe<T> = T | null;
export type InputMaybe<T> = Maybe<T>;
export type Exact<T extends { [key: string]: unknown }> = { [K in keyof T]: T[K] };
export type MakeOptional<T, K extends keyof T> = Omit<T, K> & { [SubKey in K]?: Maybe<T[SubKey]> };
export type MakeMaybe<T, K extends keyof T> = Omit<T, K> & { [SubKey in K]: Maybe<T[SubKey]> };
export type MakeEmpty<T extends { [key: string]: unknown }, K extends keyof T> = { [_ in K]?: never };
export type Incremental<T> = T | { [P in keyof T]?: P extends ' $fragmentName' | '__typename' ? T[P] : never };
/** All built-in and custom scalars, mapped to their actual values */
export type Scalars = {
  ID: { input: string; output: string; }
  String: { input: string; output: string; }
  Boolean: { input: boolean; output: boolean; }
  Int: { input: number; output: number; }
  Float: { input: number; output: number; }
  /** A free-form record. */
  JSON: { input: unknown; output: unknown; }
  /** A file of a multipart request. */
  Upload: { input: unknown; output: unknown; }
  /** Milliseconds since 1970, as a number or a text, or a date and time in the ISO format. */
  DateValue: { input: number | string; output: number | string; }
};

export type UserPersonalDetailsInput = {
  fullName?: InputMaybe<Scalars['String']['input']>;
  phone?: InputMaybe<Scalars['String']['input']>;
  address?: InputMaybe<Scalars['String']['input']>;
  dateOfBirth?: InputMaybe<Scalars['String']['input']>;
  occupationCode?: InputMaybe<Scalars['String']['input']>;
  pan?: InputMaybe<Scalars['String']['input']>;
  adhar?: InputMaybe<Scalars['String']['input']>;
  voterCardNumber?: InputMaybe<Scalars['String']['input']>;
  drivingLicenseNumber?: InputMaybe<Scalars['String']['input']>;
  passportNumber?: InputMaybe<Scalars['String']['input']>;
  email?: InputMaybe<Scalars['String']['input']>;
  kycStatus?: InputMaybe<Scalars['String']['input']>;
  kycMode?: InputMaybe<Scalars['String']['input']>;
  kycIpv?: InputMaybe<Scalars['String']['input']>;
  nationality?: InputMaybe<Scalars['String']['input']>;
  pincode?: InputMaybe<Scalars['String']['input']>;
  state?: InputMaybe<Scalars['String']['input']>;
  city?: InputMaybe<Scalars['String']['input']>;
  district?: InputMaybe<Scalars['String']['input']>;
  country?: InputMaybe<Scalars['String']['input']>;
  fathersName?: InputMaybe<Scalars['String']['input']>;
  gender?: InputMaybe<Gender>;
  maritalStatus?: InputMaybe<MaritalStatus>;
  nomineeAdded?: InputMaybe<Scalars['Boolean']['input']>;
  nomineeName?: InputMaybe<Scalars['String']['input']>;
  nomineeRelation?: InputMaybe<Scalars['String']['input']>;
  nomineeDateOfBirth?: InputMaybe<Scalars['String']['input']>;
  nomineePercentageShare?: InputMaybe<Scalars['String']['input']>;
  nomineeIdType?: InputMaybe<Scalars['String']['input']>;
  nomineeIdValue?: InputMaybe<Scalars['String']['input']>;
  nomineeEmail?: InputMaybe<Scalars['String']['input']>;
  nomineePhone?: InputMaybe<Scalars['String']['input']>;
  nomineeAddress?: InputMaybe<Scalars['String']['input']>;
  nomineeCity?: InputMaybe<Scalars['String']['input']>;
  nomineePinCode?: InputMaybe<Scalars['String']['input']>;
  nominee2Name?: InputMaybe<Scalars['String']['input']>;
  nominee2Relation?: InputMaybe<Scalars['String']['input']>;
  nominee2DateOfBirth?: InputMaybe<Scalars['String']['input']>;
  nominee2PercentageShare?: InputMaybe<Scalars['String']['input']>;
  nominee2IdType?: InputMaybe<Scalars['String']['input']>;
  nominee2IdValue?: InputMaybe<Scalars['String']['input']>;
  nominee2Email?: InputMaybe<Scalars['String']['input']>;
  nominee2Phone?: InputMaybe<Scalars['String']['input']>;
  nominee2Address?: InputMaybe<Scalars['String']['input']>;
  nominee2City?: InputMaybe<Scalars['String']['input']>;
  nominee2PinCode?: InputMaybe<Scalars['String']['input']>;
  nominee3Name?: InputMaybe<Scalars['String']['input']>;
  nominee3Relation?: InputMaybe<Scalars['String']['input']>;
  nominee3DateOfBirth?: InputMaybe<Scalars['String']['input']>;
  nominee3PercentageShare?: InputMaybe<Scalars['String']['input']>;
  nominee3IdType?: InputMaybe<Scalars['String']['input']>;
  nominee3IdValue?: InputMaybe<Scalars['String']['input']>;
  nominee3Email?: InputMaybe<Scalars['String']['input']>;
  nominee3Phone?: InputMaybe<Scalars['String']['input']>;
  nominee3Address?: InputMaybe<Scalars['String']['input']>;
  nominee3City?: InputMaybe<Scalars['String']['input']>;
  nominee3PinCode?: InputMaybe<Scalars['String']['input']>;
  fathersOrSpouseFirstName?: InputMaybe<Scalars['String']['input']>;
  fathersOrSpouseMiddleName?: InputMaybe<Scalars['String']['input']>;
  fathersOrSpouseLastName?: InputMaybe<Scalars['String']['input']>;
  mothersFirstName?: InputMaybe<Scalars['String']['input']>;
  mothersMiddleName?: InputMaybe<Scalars['String']['input']>;
  mothersLastName?: InputMaybe<Scalars['String']['input']>;
  prefix?: InputMaybe<Scalars['String']['input']>;
  firstName?: InputMaybe<Scalars['String']['input']>;
  middleName?: InputMaybe<Scalars['String']['input']>;
  lastName?: InputMaybe<Scalars['String']['input']>;
  ckycStatus?: InputMaybe<Scalars['String']['input']>;
  nomineeOpted?: InputMaybe<Scalars['Boolean']['input']>;
  nomineeIncludedInSOA?: InputMaybe<Scalars['Boolean']['input']>;
  userSignatureStatus?: InputMaybe<Scalars['String']['input']>;
};

/** A bank account, as the user has entered it or as the list of accounts has returned it. */
export type UserBankDetailsInput = {
  id?: InputMaybe<Scalars['Int']['input']>;
  accountNo?: InputMaybe<Scalars['String']['input']>;
  ifscCode?: InputMaybe<Scalars['String']['input']>;
  cityOfBank?: InputMaybe<Scalars['String']['input']>;
  nameOfBank?: InputMaybe<Scalars['String']['input']>;
  bankCode?: InputMaybe<Scalars['String']['input']>;
  bank?: InputMaybe<Scalars['String']['input']>;
  accountType?: InputMaybe<Scalars['String']['input']>;
  branchName?: InputMaybe<Scalars['String']['input']>;
  bankLogoUrl?: InputMaybe<Scalars['String']['input']>;
  primary?: InputMaybe<Scalars['Boolean']['input']>;
  verified?: InputMaybe<Scalars['Boolean']['input']>;
};

export type UserFatcaDetailsInput = {
  placeOfBirth?: InputMaybe<Scalars['String']['input']>;
  countryOfBirth?: InputMaybe<Scalars['String']['input']>;
  annualIncomeCategory?: InputMaybe<Scalars['String']['input']>;
  isTaxPayerOutsideIndia?: InputMaybe<Scalars['Boolean']['input']>;
  pepStatus?: InputMaybe<Scalars['String']['input']>;
  sourceOfWealth?: InputMaybe<Scalars['String']['input']>;
  taxResidenceCountry?: InputMaybe<Scalars['String']['input']>;
  taxPayerId?: InputMaybe<Scalars['String']['input']>;
};

/** Contains only the fields that change. */
export type UserDetailsInput = {
  userPersonalDetails?: InputMaybe<UserPersonalDetailsInput>;
  userBankDetails?: InputMaybe<UserBankDetailsInput>;
  userFatcaDetails?: InputMaybe<UserFatcaDetailsInput>;
};

export type BankDetailRectificationInput = {
  mode?: InputMaybe<BankDetailsRectifyMode>;
  /** A cancelled cheque or a passbook, as picture or PDF. */
  bankValidationProof?: InputMaybe<Scalars['Upload']['input']>;
  userNameAsPerBankAccount?: InputMaybe<Scalars['String']['input']>;
  accountNumber?: InputMaybe<Scalars['String']['input']>;
  ifscCode?: InputMaybe<Scalars['String']['input']>;
  bankName?: InputMaybe<Scalars['String']['input']>;
  branchName?: InputMaybe<Scalars['String']['input']>;
  cityOfBank?: InputMaybe<Scalars['String']['input']>;
};

export type ConsentRequests = {
  consentType?: InputMaybe<Scalars['String']['input']>;
  consentVersion?: InputMaybe<Scalars['String']['input']>;
};

export type BankDetailsRectifyMode =
  | 'MANUAL'
  | 'DOCUMENT_UPLOAD';

export type CollapsibleType =
  | 'FAQ'
  | 'COMPARE_SBFD'
  | 'HOLDING_SECTOR'
  | 'CHARGE_MF'
  | 'FUND_MANAGER'
  | 'INSIGHTS'
  | 'COMPARE_TOP_FUNDS'
  | 'DIVIDEND_DETAILS';

export type ComparisonType =
  | 'CAPTURE'
  | 'SHARPE'
  | 'BETA'
  | 'ALPHA'
  | 'CREDIT_RATING'
  | 'YIELD_MATURITY'
  | 'MODIEFIED_DURATION';

export type ComponentType =
  | 'HEADER'
  | 'CHART'
  | 'INFO'
  | 'MINI_INSIGHTS'
  | 'COLLAPSIBLE'
  | 'SIMILAR_FUNDS'
  | 'QUOTE'
  | 'NFO_DETAIL';

export type CurrentKycStatus =
  | 'NOT_AVAILABLE'
  | 'DOCUMENT_UPLOAD_PENDING'
  | 'DOCUMENT_UPLOADED'
  | 'VERIFIED_BY_SUPPORT_TEAM'
  | 'DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM'
  | 'UNDER_PROCESS_ON_KRA'
  | 'APPROVED_BY_KRA'
  | 'ACTION_REQUIRED_ON_KRA'
  | 'ALREADY_VERIFIED';

export type DividendFrequency =
  | 'NONE'
  | 'DAILY'
  | 'WEEKLY'
  | 'SEMI_MONTHLY'
  | 'MONTHLY'
  | 'QUARTERLY'
  | 'SEMI_ANNUALLY'
  | 'ANNUALLY';

export type DowntimeSeverity =
  | 'HIGH'
  | 'MEDIUM'
  | 'LOW';

export type ErrorFomat =
  | 'ERROR_PAGE_CTA_1'
  | 'ERROR_PAGE_CTA_2'
  | 'ERROR_BANNER';

export type Gender =
  | 'Male'
  | 'Female'
  | 'Other';

export type InvestmentType =
  | 'LUMPSUM_MF'
  | 'SIP_MF'
  | 'REDEEM_MF'
  | 'INSTANTREDEEM_MF'
  | 'LUMPSUM_REVERSAL_MF'
  | 'SIP_REVERSAL_MF'
  | 'PRIME_SIP_MF'
  | 'SWITCH_IN';

export type KycTrackerStep =
  | 'UPLOAD_DOCS'
  | 'OPS_VERFIFICATION'
  | 'KRA_VERIFICATION'
  | 'KYC_APPROVAL';

export type MaritalStatus =
  | 'MARRIED'
  | 'UNMARRIED'
  | 'DIVORCED';

export type MfTransactionsStatus =
  | 'PROCESSING'
  | 'COMPLETE'
  | 'FAILED'
  | 'REVERSAL';

export type NdmlUpdateError =
  | 'KYC_STATUS_NOT_VALID_FOR_OPERATION'
  | 'UNEXPECTED_RESPONSE_RECEIVED_FROM_NDML'
  | 'INVALID_NATIONALITY_STATUS'
  | 'INVALID_PAN'
  | 'PAN_FETCH_LIMIT_EXHAUSTED'
  | 'INVALID_DOB'
  | 'PAN_ALREADY_REGISTERED_WITH_ANOTHER_EMAIL'
  | 'CLIENT_TECHNICAL_ERROR';

export type NdmlUpdateSimplifiedStatus =
  | 'VALID_AND_KYC_VERIFIED_DETAILS_UDPATED'
  | 'VALID_USER_NO_KYC_DETAILS_UPDATED'
  | 'INVALID_USER_DETAILS_NOT_UDAPTED'
  | 'TECHNICAL_ERROR';

export type NdmlUpdateStatus =
  | 'DETAIL_NOT_FETCHED'
  | 'FETCH_SUCCEED'
  | 'ALREADY_FETCHED'
  | 'DETAILS_NOT_UPDATED'
  | 'PERSONAL_DETAILS_UPDATED'
  | 'CLIENT_ERROR';

export type NfoState =
  | 'UPCOMING'
  | 'LIVE'
  | 'CLOSED';

export type OrderType =
  | 'LUMPSUM_MF_ORDER_ITEM'
  | 'SIP_MF_ORDER_ITEM'
  | 'REDEEM_MF_ORDER_ITEM'
  | 'INSTANTREDEEM_MF_ORDER_ITEM'
  | 'PRIME_SIP_MF_ORDER_ITEM';

export type PaymentMode =
  | 'UPI'
  | 'NET_BANKING';

export type PaymentProvider =
  | 'MANDATE'
  | 'PAYMENT_LINK'
  | 'DIRECT_MANDATE';

export type PendingActions =
  | 'KYC'
  | 'MANDATE'
  | 'SIP_IS_AVAILABLE_TO_BE_LINKED'
  | 'PENNY_DROP_PENDING'
  | 'MANDATE_DIRECT'
  | 'OPS_APPROVAL_PENDING_FOR_BANK_DETAILS'
  | 'PENNY_DROP_NOT_DONE'
  | 'KYC_ADDITIONAL_INFO_PENDING'
  | 'KYC_MODIFICATION';

export type PlanType =
  | 'GROWTH'
  | 'DIVIDEND_REINVEST'
  | 'DIVIDEND_PAYOUT';

export type QuoteType =
  | 'FACT'
  | 'MESSAGE';

export type RedemptionOtpRequestType =
  | 'NEW_OTP'
  | 'RESEND_OTP'
  | 'VERIFY_OTP';

export type RedemptionType =
  | 'INSTA_REDEEM'
  | 'NORMAL_REDEEM';

export type SimplifiedKycTrackStatus =
  | 'NOT_INITIATED'
  | 'PROCESSING'
  | 'SUCCESS'
  | 'FAIL';

export type SimplifiedSipSwitchStatus =
  | 'NOT_INITIATED'
  | 'SUCCESS'
  | 'PROCESSING'
  | 'FAIL';

export type SipStatus =
  | 'ACTIVE'
  | 'PAUSED'
  | 'CANCELLED';

export type SocialLabelIcon =
  | 'DEFAULT'
  | 'CALENDAR'
  | 'EQUITY'
  | 'FIRE'
  | 'HIGH_RETURNS'
  | 'HOUR_GLASS_HIGH'
  | 'INVESTORS_CHOICE'
  | 'LOW_RISK'
  | 'MONTHLY_PERFORMER'
  | 'MOST_CONSISTENT'
  | 'NEW_INVESTOR'
  | 'POPULAR_PICKS'
  | 'PRO_INVESTOR'
  | 'TAX_INVOICE'
  | 'TODAYS_PICK'
  | 'TOP_BRAND';

export type SupportedItemTypes =
  | 'LUMPSUM_MF'
  | 'SIP_MF';

export type UseCase =
  | 'DIRECT'
  | 'REGULAR'
  | 'TPV';

export type VirtualOrderStatus =
  | 'ORDER_COMPLETE';

export type VirtualOrderType =
  | 'SIP_ORDER'
  | 'LUMPSUM_ORDER'
  | 'REDEMPTION_ORDER';

export type VirtualTransactionType =
  | 'SIP'
  | 'LUMPSUM'
  | 'REDEMPTION';

export type SearchInvestmentProductsRequest = {
  searchQuery?: InputMaybe<Scalars['String']['input']>;
  /** Counted from 0. */
  page?: InputMaybe<Scalars['Int']['input']>;
  hitsPerPage?: InputMaybe<Scalars['Int']['input']>;
  /** All groups must match. A group matches if one of its texts does. */
  facetFilters?: InputMaybe<Array<Array<Scalars['String']['input']>>>;
  numericFilters?: InputMaybe<Array<Array<Scalars['String']['input']>>>;
  /** Name of a search index; empty for the server's default order. */
  sortBy?: InputMaybe<Scalars['String']['input']>;
  appVersionCode?: InputMaybe<Scalars['String']['input']>;
};

export type ExternalFundsInput = {
  /** The password of the statement's PDF. */
  password?: InputMaybe<Scalars['String']['input']>;
  file?: InputMaybe<Scalars['Upload']['input']>;
};

/** Contains only the fields of the chosen proof of address. */
export type KycDocsInput = {
  panCard?: InputMaybe<Scalars['Upload']['input']>;
  address?: InputMaybe<Scalars['String']['input']>;
  selfieWithAddressProof?: InputMaybe<Scalars['Upload']['input']>;
  photograph?: InputMaybe<Scalars['Upload']['input']>;
  signature?: InputMaybe<Scalars['Upload']['input']>;
  voterCardNumber?: InputMaybe<Scalars['String']['input']>;
  voterCardFront?: InputMaybe<Scalars['Upload']['input']>;
  voterCardBack?: InputMaybe<Scalars['Upload']['input']>;
  passportNumber?: InputMaybe<Scalars['String']['input']>;
  passportFront?: InputMaybe<Scalars['Upload']['input']>;
  passportBack?: InputMaybe<Scalars['Upload']['input']>;
  drivingLicenseNumber?: InputMaybe<Scalars['String']['input']>;
  drivingLicenseFront?: InputMaybe<Scalars['Upload']['input']>;
  drivingLicenseBack?: InputMaybe<Scalars['Upload']['input']>;
  aadhaarNumber?: InputMaybe<Scalars['String']['input']>;
  aadhaarCardFront?: InputMaybe<Scalars['Upload']['input']>;
  aadhaarCardBack?: InputMaybe<Scalars['Upload']['input']>;
  /** Day-month-year. */
  proofDocumentExipryDate?: InputMaybe<Scalars['String']['input']>;
};

export type NdmlUserDetailUpdateInput = {
  panNumber?: InputMaybe<Scalars['String']['input']>;
  /** Day-month-year. */
  dateOfBirth?: InputMaybe<Scalars['String']['input']>;
};

export type FundsForCategoryRequest = {
  category?: InputMaybe<Scalars['String']['input']>;
  /** Empty for the whole category. */
  subCategories?: InputMaybe<Array<Scalars['String']['input']>>;
  hitsPerPage?: InputMaybe<Scalars['Int']['input']>;
  /** Counted from 0. */
  page?: InputMaybe<Scalars['Int']['input']>;
  /** Name of a search index; empty for the server's default order. */
  sortBy?: InputMaybe<Scalars['String']['input']>;
  facetFilters?: InputMaybe<Array<Array<Scalars['String']['input']>>>;
  numericFilters?: InputMaybe<Array<Array<Scalars['String']['input']>>>;
};

export type TopPerformingFundsByCategoryRequest = {
  category?: InputMaybe<Scalars['String']['input']>;
  sortBy?: InputMaybe<Scalars['String']['input']>;
  facetFilters?: InputMaybe<Array<Array<Scalars['String']['input']>>>;
  numericFilters?: InputMaybe<Array<Array<Scalars['String']['input']>>>;
};

/** The id is that of a trend or of a collection. */
export type TrendingFundsByIdRequest = {
  id?: InputMaybe<Scalars['String']['input']>;
  sortBy?: InputMaybe<Scalars['String']['input']>;
  facetFilters?: InputMaybe<Array<Array<Scalars['String']['input']>>>;
  numericFilters?: InputMaybe<Array<Array<Scalars['String']['input']>>>;
};

export type CreateMandateRequest = {
  /** Rupees, as decimal text. */
  maxAmount?: InputMaybe<Scalars['String']['input']>;
  frequencyType?: InputMaybe<Scalars['String']['input']>;
  mandateMethod?: InputMaybe<Scalars['String']['input']>;
  useCase?: InputMaybe<UseCase>;
  bankId?: InputMaybe<Scalars['String']['input']>;
};

export type CartItem = {
  productId?: InputMaybe<Scalars['Int']['input']>;
  amount?: InputMaybe<Scalars['Float']['input']>;
  itemType?: InputMaybe<InvestmentType>;
};

export type OrderScheduleInfo = {
  paymentProvider?: InputMaybe<PaymentProvider>;
  orderType?: InputMaybe<OrderType>;
  /** Year-month-day. */
  firstInstallmentDate?: InputMaybe<Scalars['String']['input']>;
  /** Year-month-day. */
  sipDate?: InputMaybe<Scalars['String']['input']>;
  mandateId?: InputMaybe<Scalars['String']['input']>;
};

export type InvestmentOtpInput = {
  productIds?: InputMaybe<Array<InputMaybe<Scalars['Int']['input']>>>;
  requestType?: InputMaybe<RedemptionOtpRequestType>;
  otp?: InputMaybe<Scalars['String']['input']>;
};

export type RazorpayErrorData = {
  reasonCode?: InputMaybe<Scalars['String']['input']>;
  bankName?: InputMaybe<Scalars['String']['input']>;
  userEmail?: InputMaybe<Scalars['String']['input']>;
  orderId?: InputMaybe<Scalars['String']['input']>;
  paymentMethod?: InputMaybe<Scalars['String']['input']>;
  accountNumber?: InputMaybe<Scalars['String']['input']>;
};

export type RedemptionOtpInput = {
  folioNumber?: InputMaybe<Scalars['String']['input']>;
  productId?: InputMaybe<Scalars['String']['input']>;
  requestType?: InputMaybe<RedemptionOtpRequestType>;
  otp?: InputMaybe<Scalars['String']['input']>;
  redemptionType?: InputMaybe<RedemptionType>;
};

export type SipSwitchInput = {
  mandateExternalId?: InputMaybe<Scalars['String']['input']>;
  sipExternalId?: InputMaybe<Scalars['String']['input']>;
  productId?: InputMaybe<Scalars['String']['input']>;
  folioNumber?: InputMaybe<Scalars['String']['input']>;
};

export type EditSipInput = {
  amount?: InputMaybe<Scalars['Float']['input']>;
  dayOfMonth?: InputMaybe<Scalars['Int']['input']>;
  itemId?: InputMaybe<Scalars['String']['input']>;
  sipExternalId?: InputMaybe<Scalars['String']['input']>;
  productId?: InputMaybe<Scalars['String']['input']>;
};

/** The return that a plan is for. */
export type ItrEntity = {
  index: Scalars['Int']['input'];
  finYear: Scalars['Int']['input'];
};

export type CouponData = {
  /** Empty for none. */
  coupon: Scalars['String']['input'];
  /** The server then picks the coupon. */
  defaultCouponApplied: Scalars['Boolean']['input'];
};

export type CouponParams = {
  Tans: Array<Scalars['String']['input']>;
  PayrollPartners: Array<Scalars['String']['input']>;
  AgeGroups: Array<Scalars['String']['input']>;
  CustomerCohorts: Array<Scalars['String']['input']>;
};

export type ItrPricingRequest = {
  /** Paths of the plans' purchase pages, without the leading slash. */
  products: Array<Scalars['String']['input']>;
  couponParams: CouponParams;
  defaultCouponApplied: Scalars['Boolean']['input'];
};

/** A purchase has `amount` and `sipDate`; a redemption `folioNumber`, `redeemAll` and either `amount` or `units`. */
export type VirtualPortfolioOrder = {
  orderType?: InputMaybe<VirtualOrderType>;
  productId?: InputMaybe<Scalars['Int']['input']>;
  amount?: InputMaybe<Scalars['Float']['input']>;
  /** Day of the month. */
  sipDate?: InputMaybe<Scalars['Int']['input']>;
  folioNumber?: InputMaybe<Scalars['String']['input']>;
  redeemAll?: InputMaybe<Scalars['Boolean']['input']>;
  units?: InputMaybe<Scalars['Float']['input']>;
};
