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
  /** A day as people write it: DD/MM/YYYY. */
  Date: { input: string; output: string; }
  /** Any record; here, messages by key. */
  JSON: { input: unknown; output: unknown; }
  /** A file of a multipart request. */
  Upload: { input: unknown; output: unknown; }
};

/**
 * The contract of the filing endpoint. Forms read it by dotted path, so every field stands where its path says.
 * Amounts are decimal texts in rupees; counts, indexes and years are numbers; a year names the one in which it begins.
 * An update keeps the fields that it doesn't name, clears those that are null, and replaces a list as a whole. In a list
 * of records, the index that equals the count appends.
 */
export type Query = {
  user: User;
  configuration: Configuration;
};

export type Mutation = {
  /** The user declares that the return is true and complete. */
  logDeclaration: Declaration;
  /** Without an id it adds an entry, like the two below. */
  updateShare: Share;
  updateLandProperty: LandProperty;
  updateAnyOtherAsset: AnyOtherAsset;
  deleteAllAssets: CapitalGainSection;
  deleteAllShares: CapitalGainSection;
  deleteAllMutualFunds: CapitalGainSection;
  /** Takes the statement of a broker or registrar; `excelType` is its code. */
  uploadFile: UploadedStatement;
  updateMissingFundInfo: MissingFundResult;
  updateDeduction80C: Deduction80C;
  updateOtherDeductions: DeductionSection;
  updateIndividualDeductions: IndividualDeductions;
  updateDeduction80D: Deduction80D;
  updateDeduction80G: Deduction80G;
  /** Answers with the donation that was deleted. */
  deleteDeduction80G: Deduction80G;
  updateHouseProperty: HouseProperty;
  deleteHouseProperty: HousePropertySection;
  updateOtherIncome: OtherIncome;
  updatePersonalInfo: PermanentInfo;
  updateAddress: Address;
  updateBankAccount: BankAccount;
  deleteBankAccount: BankAccountSection;
  updateSalary: Salary;
  deleteSalary: SalarySection;
  updateRegime: RegimeDetails;
  updateSelfTaxPayment: TaxPayment;
  deleteSelfTaxPayment: SelfTaxPaymentSection;
  updateTdsNonSalary: TdsNonSalary;
  deleteTdsNonSalaryOrImmovableProperty: TdsNonSalarySection;
};


export type MutationLogDeclarationArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationUpdateShareArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  share: ShareInput;
};


export type MutationUpdateLandPropertyArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  landProperty: LandPropertyInput;
};


export type MutationUpdateAnyOtherAssetArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  anyOtherAsset: AnyOtherAssetInput;
};


export type MutationDeleteAllAssetsArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationDeleteAllSharesArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationDeleteAllMutualFundsArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationUploadFileArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  file: Scalars['Upload']['input'];
  excelType?: InputMaybe<Scalars['String']['input']>;
  password?: InputMaybe<Scalars['String']['input']>;
};


export type MutationUpdateMissingFundInfoArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  taskId?: InputMaybe<Scalars['ID']['input']>;
  jsonKey?: InputMaybe<Scalars['String']['input']>;
  reportFileType?: InputMaybe<Scalars['String']['input']>;
  funds: Array<MissingFundInput>;
};


export type MutationUpdateDeduction80CArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  deduction80C: Deduction80CInput;
};


export type MutationUpdateOtherDeductionsArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  deductions: OtherDeductionsInput;
};


export type MutationUpdateIndividualDeductionsArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  deductions: IndividualDeductionsInput;
};


export type MutationUpdateDeduction80DArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  deduction80D: Deduction80DInput;
};


export type MutationUpdateDeduction80GArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
  donation: Deduction80GInput;
};


export type MutationDeleteDeduction80GArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationUpdateHousePropertyArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
  houseProperty: HousePropertyInput;
};


export type MutationDeleteHousePropertyArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationUpdateOtherIncomeArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  otherIncome: OtherIncomeInput;
};


export type MutationUpdatePersonalInfoArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  personalInfo: PersonalInfoInput;
};


export type MutationUpdateAddressArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  address: AddressInput;
};


export type MutationUpdateBankAccountArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
  bankAccount: BankAccountInput;
};


export type MutationDeleteBankAccountArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationUpdateSalaryArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
  salary: SalaryInput;
};


export type MutationDeleteSalaryArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationUpdateRegimeArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  regimeType: RegimeType;
};


export type MutationUpdateSelfTaxPaymentArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
  taxPayment: TaxPaymentInput;
};


export type MutationDeleteSelfTaxPaymentArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
};


export type MutationUpdateTdsNonSalaryArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
  tds: TdsNonSalaryInput;
};


export type MutationDeleteTdsNonSalaryOrImmovablePropertyArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
  index?: InputMaybe<Scalars['Int']['input']>;
};

export type Configuration = {
  isEfilingEnabled: Scalars['Boolean']['output'];
  isEriPrefillDisabled: Scalars['Boolean']['output'];
  /** A note that the forms show above their buttons. */
  vontraProductMessageToUsers?: Maybe<Scalars['String']['output']>;
  /** The same for the canvases that link a PAN. */
  vontraAddClientBanner?: Maybe<Scalars['String']['output']>;
};

export type User = {
  userName: Scalars['String']['output'];
  /** The return of one year; the current one by default. */
  baseEntity: BaseEntity;
  allEntities: AllEntities;
};


export type UserBaseEntityArgs = {
  entityIndex?: InputMaybe<Scalars['Int']['input']>;
  financialYear?: InputMaybe<Scalars['Int']['input']>;
};

export type AllEntities = {
  entities: Array<Entity>;
};

export type Entity = {
  index: Scalars['Int']['output'];
  versionMap: Array<ReturnVersion>;
};

export type ReturnVersion = {
  assessmentYear: Scalars['Int']['output'];
  hasFiled: Scalars['Boolean']['output'];
  filingDate?: Maybe<Scalars['Date']['output']>;
};

export type BaseEntity = {
  permanentInfo: PermanentInfo;
  address: Address;
  bankAccountSection: BankAccountSection;
  baseTaxRecord: BaseTaxRecord;
  summary: Summary;
  regimeDetails: RegimeDetails;
  /** With the messages for the fields of one sale, where its id is given. */
  validation: Validation;
  myAccountState: AccountState;
  filingInfo: FilingInfo;
  dastrelClientDetails: ClientDetails;
  paywallSection: PaywallSection;
  /** Where the user signs in to a broker who hands over the year's sales. */
  capitalGainApiComponents: BrokerLogin;
  /** How far an uploaded statement is. */
  capitalGainExcelParsingStatus?: Maybe<StatementStatus>;
  /** The funds of a statement that it doesn't identify. */
  capitalGainMissingFundInfos: Array<MissingFund>;
};


export type BaseEntityValidationArgs = {
  id?: InputMaybe<Scalars['ID']['input']>;
};


export type BaseEntityCapitalGainApiComponentsArgs = {
  company?: InputMaybe<Scalars['String']['input']>;
};


export type BaseEntityCapitalGainExcelParsingStatusArgs = {
  taskId?: InputMaybe<Scalars['ID']['input']>;
  ignoreMissingPan?: InputMaybe<Scalars['Boolean']['input']>;
};


export type BaseEntityCapitalGainMissingFundInfosArgs = {
  taskId?: InputMaybe<Scalars['ID']['input']>;
  jsonKey?: InputMaybe<Scalars['String']['input']>;
  reportFileType?: InputMaybe<Scalars['String']['input']>;
};

export type BaseTaxRecord = {
  salarySection: SalarySection;
  housePropertySection: HousePropertySection;
  otherIncome: OtherIncome;
  capitalGainSection: CapitalGainSection;
  deductionSection: DeductionSection;
  individualDeductions: IndividualDeductions;
  individualHUFDeductions: IndividualHufDeductions;
  selfTaxPaymentSection: SelfTaxPaymentSection;
  tdsNonSalarySection: TdsNonSalarySection;
};

export type AssetType =
  | 'Shares'
  | 'LandOrBuildingOrBoth'
  /** Any other asset. */
  | 'NotInitialized';

export type TermType =
  | 'LONG_TERM'
  | 'SHORT_TERM';

export type ShareType =
  | 'LISTED_SECURITIES'
  | 'NON_LISTED_SECURITIES'
  | 'LISTED_DEBENTURES'
  | 'NON_LISTED_DEBENTURES'
  | 'INDIAN_LISTED_SHARES'
  | 'INDIAN_NON_LISTED_SHARES'
  | 'FOREIGN_LISTED_SHARES'
  | 'FOREIGN_NON_LISTED_SHARES'
  | 'EQUITY_ORIENTED_MUTUAL_FUND'
  | 'NON_EQUITY_ORIENTED_MUTUAL_FUND';

export type CapitalGainSection = {
  count: Scalars['Int']['output'];
  all: Array<CapitalGain>;
  /** Whether any sale lacks it. */
  lacksStt: Scalars['Boolean']['output'];
  /** Of all sales together. */
  costOfLackingStt: Scalars['String']['output'];
  share?: Maybe<Share>;
  landProperty?: Maybe<LandProperty>;
  anyOtherAsset?: Maybe<AnyOtherAsset>;
};


export type CapitalGainSectionShareArgs = {
  id?: InputMaybe<Scalars['ID']['input']>;
};


export type CapitalGainSectionLandPropertyArgs = {
  id?: InputMaybe<Scalars['ID']['input']>;
};


export type CapitalGainSectionAnyOtherAssetArgs = {
  id?: InputMaybe<Scalars['ID']['input']>;
};

export type CapitalGain = {
  id: Scalars['ID']['output'];
  typeOfAsset: AssetType;
  descriptionOfAsset?: Maybe<Scalars['String']['output']>;
  termType?: Maybe<TermType>;
  dateOfSale?: Maybe<Scalars['Date']['output']>;
  /** Negative for a loss. */
  capitalGain: Scalars['String']['output'];
  /** Sold at an exchange, and no securities transaction tax (STT) is noted. */
  lacksStt: Scalars['Boolean']['output'];
  /** How much less tax there would be, were it noted. */
  costOfLackingStt: Scalars['String']['output'];
  /** Details are missing or wrong. */
  hasErrors: Scalars['Boolean']['output'];
};

export type Share = {
  id: Scalars['ID']['output'];
  shareType?: Maybe<ShareType>;
  dateOfSale?: Maybe<Scalars['Date']['output']>;
  dateOfPurchase?: Maybe<Scalars['Date']['output']>;
  descriptionOfAsset?: Maybe<Scalars['String']['output']>;
  isinCode?: Maybe<Scalars['String']['output']>;
  totalSalePrice?: Maybe<Scalars['String']['output']>;
  /** Value of unlisted shares on the day of the sale; counts when it is above the price. */
  grandFatheredValue?: Maybe<Scalars['String']['output']>;
  numberOfUnits?: Maybe<Scalars['String']['output']>;
  salePricePerUnit?: Maybe<Scalars['String']['output']>;
  /** Value of a unit on 31 January 2018. */
  grandFatheredValuePerUnit?: Maybe<Scalars['String']['output']>;
  transferExpenses?: Maybe<Scalars['String']['output']>;
  purchasePrice?: Maybe<Scalars['String']['output']>;
  isSttPaid?: Maybe<Scalars['Boolean']['output']>;
  exemptionUs54F?: Maybe<NewAsset>;
  termType?: Maybe<TermType>;
  /** The term, and for long ones which value may replace what was paid or received. */
  termTypeForDisplay?: Maybe<Scalars['String']['output']>;
  capitalGain: Scalars['String']['output'];
};

export type ShareInput = {
  id?: InputMaybe<Scalars['ID']['input']>;
  shareType?: InputMaybe<ShareType>;
  dateOfSale?: InputMaybe<Scalars['Date']['input']>;
  dateOfPurchase?: InputMaybe<Scalars['Date']['input']>;
  descriptionOfAsset?: InputMaybe<Scalars['String']['input']>;
  isinCode?: InputMaybe<Scalars['String']['input']>;
  totalSalePrice?: InputMaybe<Scalars['String']['input']>;
  grandFatheredValue?: InputMaybe<Scalars['String']['input']>;
  numberOfUnits?: InputMaybe<Scalars['String']['input']>;
  salePricePerUnit?: InputMaybe<Scalars['String']['input']>;
  grandFatheredValuePerUnit?: InputMaybe<Scalars['String']['input']>;
  transferExpenses?: InputMaybe<Scalars['String']['input']>;
  purchasePrice?: InputMaybe<Scalars['String']['input']>;
  isSttPaid?: InputMaybe<Scalars['Boolean']['input']>;
  exemptionUs54F?: InputMaybe<NewAssetInput>;
};

export type LandProperty = {
  id: Scalars['ID']['output'];
  dateOfSale?: Maybe<Scalars['Date']['output']>;
  dateOfPurchase?: Maybe<Scalars['Date']['output']>;
  descriptionOfAsset?: Maybe<Scalars['String']['output']>;
  totalSalePrice?: Maybe<Scalars['String']['output']>;
  propertyValueAsPerStamp?: Maybe<Scalars['String']['output']>;
  transferExpenses?: Maybe<Scalars['String']['output']>;
  purchasePrice?: Maybe<Scalars['String']['output']>;
  propertyAddress?: Maybe<PlaceAddress>;
  expendituresOnAsset: Array<AmountFor>;
  propertyBuyers: Array<PropertyBuyer>;
  exemptionUs54?: Maybe<NewAsset>;
  exemptionUs54EC?: Maybe<NewAsset>;
  exemptionUs54F?: Maybe<NewAsset>;
  termType?: Maybe<TermType>;
  capitalGain: Scalars['String']['output'];
};

export type LandPropertyInput = {
  id?: InputMaybe<Scalars['ID']['input']>;
  dateOfSale?: InputMaybe<Scalars['Date']['input']>;
  dateOfPurchase?: InputMaybe<Scalars['Date']['input']>;
  descriptionOfAsset?: InputMaybe<Scalars['String']['input']>;
  totalSalePrice?: InputMaybe<Scalars['String']['input']>;
  propertyValueAsPerStamp?: InputMaybe<Scalars['String']['input']>;
  transferExpenses?: InputMaybe<Scalars['String']['input']>;
  purchasePrice?: InputMaybe<Scalars['String']['input']>;
  propertyAddress?: InputMaybe<PlaceAddressInput>;
  expendituresOnAsset?: InputMaybe<Array<AmountForInput>>;
  propertyBuyers?: InputMaybe<Array<PropertyBuyerInput>>;
  exemptionUs54?: InputMaybe<NewAssetInput>;
  exemptionUs54EC?: InputMaybe<NewAssetInput>;
  exemptionUs54F?: InputMaybe<NewAssetInput>;
};

export type AnyOtherAsset = {
  id: Scalars['ID']['output'];
  dateOfSale?: Maybe<Scalars['Date']['output']>;
  dateOfPurchase?: Maybe<Scalars['Date']['output']>;
  descriptionOfAsset?: Maybe<Scalars['String']['output']>;
  totalSalePrice?: Maybe<Scalars['String']['output']>;
  transferExpenses?: Maybe<Scalars['String']['output']>;
  purchasePrice?: Maybe<Scalars['String']['output']>;
  expendituresOnAsset: Array<AmountFor>;
  exemptionUs54F?: Maybe<NewAsset>;
  termType?: Maybe<TermType>;
  capitalGain: Scalars['String']['output'];
};

export type AnyOtherAssetInput = {
  id?: InputMaybe<Scalars['ID']['input']>;
  dateOfSale?: InputMaybe<Scalars['Date']['input']>;
  dateOfPurchase?: InputMaybe<Scalars['Date']['input']>;
  descriptionOfAsset?: InputMaybe<Scalars['String']['input']>;
  totalSalePrice?: InputMaybe<Scalars['String']['input']>;
  transferExpenses?: InputMaybe<Scalars['String']['input']>;
  purchasePrice?: InputMaybe<Scalars['String']['input']>;
  expendituresOnAsset?: InputMaybe<Array<AmountForInput>>;
  exemptionUs54F?: InputMaybe<NewAssetInput>;
};

export type PropertyBuyer = {
  nameOfBuyer?: Maybe<Scalars['String']['output']>;
  pAN?: Maybe<Scalars['String']['output']>;
  aadhaar?: Maybe<Scalars['String']['output']>;
  percentage?: Maybe<Scalars['String']['output']>;
  amount?: Maybe<Scalars['String']['output']>;
};

export type PropertyBuyerInput = {
  nameOfBuyer?: InputMaybe<Scalars['String']['input']>;
  pAN?: InputMaybe<Scalars['String']['input']>;
  aadhaar?: InputMaybe<Scalars['String']['input']>;
  percentage?: InputMaybe<Scalars['String']['input']>;
  amount?: InputMaybe<Scalars['String']['input']>;
};

/** What the proceeds went into, which frees the gain from tax. */
export type NewAsset = {
  dateOfAcquisitionOfAsset?: Maybe<Scalars['Date']['output']>;
  costOfNewAsset?: Maybe<Scalars['String']['output']>;
  amountDepositedInCgaScheme?: Maybe<Scalars['String']['output']>;
};

export type NewAssetInput = {
  dateOfAcquisitionOfAsset?: InputMaybe<Scalars['Date']['input']>;
  costOfNewAsset?: InputMaybe<Scalars['String']['input']>;
  amountDepositedInCgaScheme?: InputMaybe<Scalars['String']['input']>;
};

export type BrokerLogin = {
  loginLink: Scalars['String']['output'];
  /** Last path segment of the page that ends the sign-in well. */
  successActionLink: Scalars['String']['output'];
  failureActionLink: Scalars['String']['output'];
};

export type UploadedStatement = {
  name: Scalars['String']['output'];
  mimeType?: Maybe<Scalars['String']['output']>;
  taskId?: Maybe<Scalars['ID']['output']>;
  /** Field of the return under which to ask how far the task is. */
  statusQuery?: Maybe<Scalars['String']['output']>;
  error?: Maybe<Scalars['String']['output']>;
};

export type StatementStatus = {
  taskId: Scalars['ID']['output'];
  /** TASK_IN_PROGRESS, TASK_SUCCESS or TASK_FAILED */
  taskStatus: Scalars['String']['output'];
  /** The result of reading the statement. It decides what the user has to do next. */
  status?: Maybe<Scalars['String']['output']>;
  error?: Maybe<Scalars['String']['output']>;
  failedRowsCount: Scalars['Int']['output'];
  failedRowsErrors?: Maybe<Array<Scalars['String']['output']>>;
  missingFundInfos: Array<MissingFund>;
  jsonKey?: Maybe<Scalars['String']['output']>;
  fileType?: Maybe<Scalars['String']['output']>;
};

export type MissingFundState =
  | 'ISIN_REQUIRED'
  | 'FUND_TYPE_REQUIRED'
  | 'BOTH_REQUIRED';

export type MissingFund = {
  fundName?: Maybe<Scalars['String']['output']>;
  fundState?: Maybe<MissingFundState>;
  isin?: Maybe<Scalars['String']['output']>;
  shareType?: Maybe<ShareType>;
  utilityFundName?: Maybe<Scalars['String']['output']>;
};

export type MissingFundInput = {
  fundName?: InputMaybe<Scalars['String']['input']>;
  fundState?: InputMaybe<MissingFundState>;
  isin?: InputMaybe<Scalars['String']['input']>;
  shareType?: InputMaybe<ShareType>;
  utilityFundName?: InputMaybe<Scalars['String']['input']>;
};

export type MissingFundResult = {
  status: Scalars['String']['output'];
};

export type DeductionSection = {
  deduction80C: Deduction80C;
  sec80CCC?: Maybe<Scalars['String']['output']>;
  /** Sections 80CCD(1) and 80CCD(1B) together. */
  sec80CCD1?: Maybe<Scalars['String']['output']>;
  sec80CCD2?: Maybe<Scalars['String']['output']>;
  deduction80D: Deduction80D;
  countDeduction80G: Scalars['Int']['output'];
  allDeduction80G: Array<Deduction80G>;
  deduction80G?: Maybe<Deduction80G>;
};


export type DeductionSectionDeduction80GArgs = {
  index?: InputMaybe<Scalars['Int']['input']>;
};

export type Deduction80C = {
  sec80CDeductions?: Maybe<Scalars['String']['output']>;
};

export type Deduction80CInput = {
  sec80CDeductions?: InputMaybe<Scalars['String']['input']>;
};

export type OtherDeductionsInput = {
  sec80CCC?: InputMaybe<Scalars['String']['input']>;
  sec80CCD1?: InputMaybe<Scalars['String']['input']>;
  sec80CCD2?: InputMaybe<Scalars['String']['input']>;
};

export type IndividualDeductions = {
  sec80E?: Maybe<Scalars['String']['output']>;
  sec80EE?: Maybe<Scalars['String']['output']>;
  sec80EEA?: Maybe<Scalars['String']['output']>;
  sec80EEB?: Maybe<Scalars['String']['output']>;
};

export type IndividualDeductionsInput = {
  sec80E?: InputMaybe<Scalars['String']['input']>;
  sec80EE?: InputMaybe<Scalars['String']['input']>;
  sec80EEA?: InputMaybe<Scalars['String']['input']>;
  sec80EEB?: InputMaybe<Scalars['String']['input']>;
};

export type IndividualHufDeductions = {
  /** Interest of savings accounts, up to 10,000; follows from the other income. */
  sec80TTA: Scalars['String']['output'];
};

export type ParentAgeGroup =
  | 'NOT_INITIALIZED'
  /** Below 60 years */
  | 'BELOW_60'
  /** 60 years or above */
  | 'SENIOR_CITIZEN';

export type Deduction80D = {
  medicalInsurancePremiumIndividual?: Maybe<Scalars['String']['output']>;
  healthCheckupIndividual?: Maybe<Scalars['String']['output']>;
  parentAgeGroup?: Maybe<ParentAgeGroup>;
  medicalInsurancePremiumParent?: Maybe<Scalars['String']['output']>;
  healthCheckupParent?: Maybe<Scalars['String']['output']>;
  medicalExpenditureParent?: Maybe<Scalars['String']['output']>;
};

export type Deduction80DInput = {
  medicalInsurancePremiumIndividual?: InputMaybe<Scalars['String']['input']>;
  healthCheckupIndividual?: InputMaybe<Scalars['String']['input']>;
  parentAgeGroup?: InputMaybe<ParentAgeGroup>;
  medicalInsurancePremiumParent?: InputMaybe<Scalars['String']['input']>;
  healthCheckupParent?: InputMaybe<Scalars['String']['input']>;
  medicalExpenditureParent?: InputMaybe<Scalars['String']['input']>;
};

export type DonationLimit =
  | 'NOT_INITIALIZED'
  /** No limit */
  | 'NO_LIMIT'
  /** 10% of income */
  | 'WITH_LIMIT';

export type Deduction80G = {
  index: Scalars['Int']['output'];
  doneeName?: Maybe<Scalars['String']['output']>;
  doneePAN?: Maybe<Scalars['String']['output']>;
  userInputCashDonation?: Maybe<Scalars['String']['output']>;
  userInputNonCashDonation?: Maybe<Scalars['String']['output']>;
  limitOnDeduction?: Maybe<DonationLimit>;
  /** 50.00 or 100.0 */
  percentageOfNetQualifyingAmount?: Maybe<Scalars['String']['output']>;
  address?: Maybe<HouseAddress>;
};

export type Deduction80GInput = {
  doneeName?: InputMaybe<Scalars['String']['input']>;
  doneePAN?: InputMaybe<Scalars['String']['input']>;
  userInputCashDonation?: InputMaybe<Scalars['String']['input']>;
  userInputNonCashDonation?: InputMaybe<Scalars['String']['input']>;
  limitOnDeduction?: InputMaybe<DonationLimit>;
  percentageOfNetQualifyingAmount?: InputMaybe<Scalars['String']['input']>;
  address?: InputMaybe<HouseAddressInput>;
};

export type AccountState =
  /** Nothing was entered yet. */
  | 'BRAND_NEW_USER'
  | 'RESUME_FILING'
  | 'FILING_DONE'
  | 'FILING_FAILED';

export type FilingInfo = {
  hasFiled: Scalars['Boolean']['output'];
  filingDate?: Maybe<Scalars['Date']['output']>;
  acknowledgmentNumber?: Maybe<Scalars['String']['output']>;
  hasEverified: Scalars['Boolean']['output'];
  /** Filed from the app, through the intermediary. */
  hasFiledViaEri: Scalars['Boolean']['output'];
};

/** What the intermediary knows of the user. */
export type ClientDetails = {
  isClientValid: Scalars['Boolean']['output'];
  prefilledFieldsCount: Scalars['Int']['output'];
};

export type PaywallSection = {
  isPaywallEnabled: Scalars['Boolean']['output'];
  isPaymentPending: Scalars['Boolean']['output'];
  isOrderPending: Scalars['Boolean']['output'];
  isJsonDownloadEnabled: Scalars['Boolean']['output'];
  marketplacePlan: FilingPlan;
};

export type FilingPlan = {
  pricing: PlanPricing;
};

export type PlanPricing = {
  totalAmount: Scalars['String']['output'];
};

export type Declaration = {
  status: Scalars['String']['output'];
};

export type HouseOccupancy =
  /** Self Occupied */
  | 'SELF_OCCUPIED'
  /** Rented */
  | 'RENTED'
  /** Deemed Let Out */
  | 'DEEMED_LET_OUT';

export type HousePropertySection = {
  count: Scalars['Int']['output'];
  all: Array<HouseProperty>;
  houseProperty?: Maybe<HouseProperty>;
};


export type HousePropertySectionHousePropertyArgs = {
  index?: InputMaybe<Scalars['Int']['input']>;
};

export type HouseProperty = {
  index: Scalars['Int']['output'];
  houseOccupanyType?: Maybe<HouseOccupancy>;
  annualRent?: Maybe<Scalars['String']['output']>;
  municipalTaxPaidAmount?: Maybe<Scalars['String']['output']>;
  interestPaidForFinancialYear?: Maybe<Scalars['String']['output']>;
  /** The financial year before the house was completed. */
  financialYearOfCompletion?: Maybe<Scalars['Int']['output']>;
  /** Deducted in five equal parts from the year of completion on. */
  totalInterestPaidDuringPreConstruction?: Maybe<Scalars['String']['output']>;
  tenantCount: Scalars['Int']['output'];
  tenant: Array<Tenant>;
  coOwnerCount: Scalars['Int']['output'];
  address?: Maybe<HouseAddress>;
};

export type HousePropertyInput = {
  houseOccupanyType?: InputMaybe<HouseOccupancy>;
  annualRent?: InputMaybe<Scalars['String']['input']>;
  municipalTaxPaidAmount?: InputMaybe<Scalars['String']['input']>;
  interestPaidForFinancialYear?: InputMaybe<Scalars['String']['input']>;
  financialYearOfCompletion?: InputMaybe<Scalars['Int']['input']>;
  totalInterestPaidDuringPreConstruction?: InputMaybe<Scalars['String']['input']>;
  tenant?: InputMaybe<Array<TenantInput>>;
  address?: InputMaybe<HouseAddressInput>;
};

export type Tenant = {
  name?: Maybe<Scalars['String']['output']>;
  pan?: Maybe<Scalars['String']['output']>;
};

export type TenantInput = {
  name?: InputMaybe<Scalars['String']['input']>;
  pan?: InputMaybe<Scalars['String']['input']>;
};

/** Address of a house, or of the receiver of a donation. */
export type HouseAddress = {
  flatDoorBlockNumber?: Maybe<Scalars['String']['output']>;
  areaLocality?: Maybe<Scalars['String']['output']>;
  pinCode?: Maybe<Scalars['String']['output']>;
  townCityDistrict?: Maybe<Scalars['String']['output']>;
  stateInIndia?: Maybe<State>;
  country?: Maybe<Country>;
};

export type HouseAddressInput = {
  flatDoorBlockNumber?: InputMaybe<Scalars['String']['input']>;
  areaLocality?: InputMaybe<Scalars['String']['input']>;
  pinCode?: InputMaybe<Scalars['String']['input']>;
  townCityDistrict?: InputMaybe<Scalars['String']['input']>;
  stateInIndia?: InputMaybe<State>;
  country?: InputMaybe<Country>;
};

export type ProvidentFundInterest =
  | 'NOT_INITIALIZED'
  /** Section 10(11), first proviso */
  | 'SECTION_10_11_FIRST_PROVISO'
  /** Section 10(11), second proviso */
  | 'SECTION_10_11_SECOND_PROVISO'
  /** Section 10(12), first proviso */
  | 'SECTION_10_12_FIRST_PROVISO'
  /** Section 10(12), second proviso */
  | 'SECTION_10_12_SECOND_PROVISO';

export type OtherIncome = {
  isEmpty: Scalars['Boolean']['output'];
  totalInterestFromSavingsBank: Scalars['String']['output'];
  interestIncomeFromSavingBankDetails: Array<Receipt>;
  totalInterestFromDeposits: Scalars['String']['output'];
  interestIncomeFromDepositsDetails: Array<Receipt>;
  interestFromTaxRefund?: Maybe<Scalars['String']['output']>;
  totalInterestFromOthers: Scalars['String']['output'];
  interestFromOthers: Scalars['String']['output'];
  interestFromOthersDetails: Array<Receipt>;
  interestIncomeFromPf?: Maybe<ProvidentFundIncome>;
  totalExemptIncomePPF: Scalars['String']['output'];
  exemptInterestPPFDetails: Array<Receipt>;
  totalOtherExemptIncome: Scalars['String']['output'];
  otherExemptIncomeDetails: Array<Receipt>;
  totalDividendDomesticCompany: Scalars['String']['output'];
  dividendDomesticCompanyDetails: Array<Dividend>;
  totalDividendMutualFund: Scalars['String']['output'];
  dividendMutualFundDetails: Array<Dividend>;
};

export type OtherIncomeInput = {
  interestIncomeFromSavingBankDetails?: InputMaybe<Array<ReceiptInput>>;
  interestIncomeFromDepositsDetails?: InputMaybe<Array<ReceiptInput>>;
  interestFromTaxRefund?: InputMaybe<Scalars['String']['input']>;
  interestFromOthersDetails?: InputMaybe<Array<ReceiptInput>>;
  interestIncomeFromPf?: InputMaybe<ProvidentFundIncomeInput>;
  exemptInterestPPFDetails?: InputMaybe<Array<ReceiptInput>>;
  otherExemptIncomeDetails?: InputMaybe<Array<ReceiptInput>>;
  dividendDomesticCompanyDetails?: InputMaybe<Array<DividendInput>>;
  dividendMutualFundDetails?: InputMaybe<Array<DividendInput>>;
};

export type ProvidentFundIncome = {
  type?: Maybe<ProvidentFundInterest>;
  interest?: Maybe<Scalars['String']['output']>;
};

export type ProvidentFundIncomeInput = {
  type?: InputMaybe<ProvidentFundInterest>;
  interest?: InputMaybe<Scalars['String']['input']>;
};

export type Receipt = {
  narration?: Maybe<Scalars['String']['output']>;
  amount?: Maybe<Scalars['String']['output']>;
};

export type ReceiptInput = {
  narration?: InputMaybe<Scalars['String']['input']>;
  amount?: InputMaybe<Scalars['String']['input']>;
};

export type Dividend = {
  narration?: Maybe<Scalars['String']['output']>;
  date?: Maybe<Scalars['Date']['output']>;
  amount?: Maybe<Scalars['String']['output']>;
};

export type DividendInput = {
  narration?: InputMaybe<Scalars['String']['input']>;
  date?: InputMaybe<Scalars['Date']['input']>;
  amount?: InputMaybe<Scalars['String']['input']>;
};

export type Gender =
  | 'MALE'
  | 'FEMALE';

export type PermanentInfo = {
  isEmpty: Scalars['Boolean']['output'];
  fullName?: Maybe<Scalars['String']['output']>;
  firstName?: Maybe<Scalars['String']['output']>;
  middleName?: Maybe<Scalars['String']['output']>;
  lastName?: Maybe<Scalars['String']['output']>;
  gender?: Maybe<Gender>;
  dateOfBirth?: Maybe<Scalars['Date']['output']>;
  pan?: Maybe<Scalars['String']['output']>;
  fatherName?: Maybe<Scalars['String']['output']>;
  aadhaarCardNumber?: Maybe<Scalars['String']['output']>;
  enrollmentNumber?: Maybe<Scalars['String']['output']>;
};

export type PersonalInfoInput = {
  firstName?: InputMaybe<Scalars['String']['input']>;
  middleName?: InputMaybe<Scalars['String']['input']>;
  lastName?: InputMaybe<Scalars['String']['input']>;
  gender?: InputMaybe<Gender>;
  dateOfBirth?: InputMaybe<Scalars['Date']['input']>;
  pan?: InputMaybe<Scalars['String']['input']>;
  fatherName?: InputMaybe<Scalars['String']['input']>;
  aadhaarCardNumber?: InputMaybe<Scalars['String']['input']>;
  enrollmentNumber?: InputMaybe<Scalars['String']['input']>;
};

export type Address = {
  isEmpty: Scalars['Boolean']['output'];
  flatDoorBlockNumber?: Maybe<Scalars['String']['output']>;
  roadStreetPostOffice?: Maybe<Scalars['String']['output']>;
  areaLocality?: Maybe<Scalars['String']['output']>;
  pinCode?: Maybe<Scalars['String']['output']>;
  townCityDistrict?: Maybe<Scalars['String']['output']>;
  stateInIndia?: Maybe<State>;
  country?: Maybe<Country>;
  mobile?: Maybe<Scalars['String']['output']>;
  email?: Maybe<Scalars['String']['output']>;
};

export type AddressInput = {
  flatDoorBlockNumber?: InputMaybe<Scalars['String']['input']>;
  roadStreetPostOffice?: InputMaybe<Scalars['String']['input']>;
  areaLocality?: InputMaybe<Scalars['String']['input']>;
  pinCode?: InputMaybe<Scalars['String']['input']>;
  townCityDistrict?: InputMaybe<Scalars['String']['input']>;
  stateInIndia?: InputMaybe<State>;
  country?: InputMaybe<Country>;
  mobile?: InputMaybe<Scalars['String']['input']>;
  email?: InputMaybe<Scalars['String']['input']>;
};

export type BankAccountType =
  /** Savings */
  | 'SAVINGS'
  /** Current */
  | 'CURRENT'
  /** Cash credit */
  | 'CASH_CREDIT'
  /** Overdraft */
  | 'OVERDRAFT'
  /** Non-resident */
  | 'NON_RESIDENT';

export type BankAccountSection = {
  count: Scalars['Int']['output'];
  all: Array<BankAccount>;
  bankAccount?: Maybe<BankAccount>;
};


export type BankAccountSectionBankAccountArgs = {
  index?: InputMaybe<Scalars['Int']['input']>;
};

/** The first account receives the refund. */
export type BankAccount = {
  index: Scalars['Int']['output'];
  accountType?: Maybe<BankAccountType>;
  accountNumber?: Maybe<Scalars['String']['output']>;
  iFSCCode?: Maybe<Scalars['String']['output']>;
  nameOfBank?: Maybe<Scalars['String']['output']>;
};

export type BankAccountInput = {
  accountType?: InputMaybe<BankAccountType>;
  accountNumber?: InputMaybe<Scalars['String']['input']>;
  iFSCCode?: InputMaybe<Scalars['String']['input']>;
  nameOfBank?: InputMaybe<Scalars['String']['input']>;
};

/** States and union territories; the names are those of the PIN code list without blanks. */
export type State =
  /** Andaman and Nicobar Islands */
  | 'AndamanAndNicobarIslands'
  /** Andhra Pradesh */
  | 'AndhraPradesh'
  /** Arunachal Pradesh */
  | 'ArunachalPradesh'
  /** Assam */
  | 'Assam'
  /** Bihar */
  | 'Bihar'
  /** Chandigarh */
  | 'Chandigarh'
  /** Chhattisgarh */
  | 'Chhattisgarh'
  /** Dadra and Nagar Haveli and Daman and Diu */
  | 'DadraAndNagarHaveliAndDamanAndDiu'
  /** Delhi */
  | 'Delhi'
  /** Goa */
  | 'Goa'
  /** Gujarat */
  | 'Gujarat'
  /** Haryana */
  | 'Haryana'
  /** Himachal Pradesh */
  | 'HimachalPradesh'
  /** Jammu and Kashmir */
  | 'JammuAndKashmir'
  /** Jharkhand */
  | 'Jharkhand'
  /** Karnataka */
  | 'Karnataka'
  /** Kerala */
  | 'Kerala'
  /** Ladakh */
  | 'Ladakh'
  /** Lakshadweep */
  | 'Lakshadweep'
  /** Madhya Pradesh */
  | 'MadhyaPradesh'
  /** Maharashtra */
  | 'Maharashtra'
  /** Manipur */
  | 'Manipur'
  /** Meghalaya */
  | 'Meghalaya'
  /** Mizoram */
  | 'Mizoram'
  /** Nagaland */
  | 'Nagaland'
  /** Odisha */
  | 'Odisha'
  /** Puducherry */
  | 'Puducherry'
  /** Punjab */
  | 'Punjab'
  /** Rajasthan */
  | 'Rajasthan'
  /** Sikkim */
  | 'Sikkim'
  /** Tamil Nadu */
  | 'TamilNadu'
  /** Telangana */
  | 'Telangana'
  /** Tripura */
  | 'Tripura'
  /** Uttar Pradesh */
  | 'UttarPradesh'
  /** Uttarakhand */
  | 'Uttarakhand'
  /** West Bengal */
  | 'WestBengal'
  /** Outside India */
  | 'OutsideIndia';

export type Country =
  /** India */
  | 'INDIA'
  /** Afghanistan */
  | 'AFGHANISTAN'
  /** Åland Islands */
  | 'ALAND_ISLANDS'
  /** Albania */
  | 'ALBANIA'
  /** Algeria */
  | 'ALGERIA'
  /** American Samoa */
  | 'AMERICAN_SAMOA'
  /** Andorra */
  | 'ANDORRA'
  /** Angola */
  | 'ANGOLA'
  /** Anguilla */
  | 'ANGUILLA'
  /** Antigua & Barbuda */
  | 'ANTIGUA_AND_BARBUDA'
  /** Argentina */
  | 'ARGENTINA'
  /** Armenia */
  | 'ARMENIA'
  /** Aruba */
  | 'ARUBA'
  /** Australia */
  | 'AUSTRALIA'
  /** Austria */
  | 'AUSTRIA'
  /** Azerbaijan */
  | 'AZERBAIJAN'
  /** Bahamas */
  | 'BAHAMAS'
  /** Bahrain */
  | 'BAHRAIN'
  /** Bangladesh */
  | 'BANGLADESH'
  /** Barbados */
  | 'BARBADOS'
  /** Belarus */
  | 'BELARUS'
  /** Belgium */
  | 'BELGIUM'
  /** Belize */
  | 'BELIZE'
  /** Benin */
  | 'BENIN'
  /** Bermuda */
  | 'BERMUDA'
  /** Bhutan */
  | 'BHUTAN'
  /** Bolivia */
  | 'BOLIVIA'
  /** Bosnia & Herzegovina */
  | 'BOSNIA_AND_HERZEGOVINA'
  /** Botswana */
  | 'BOTSWANA'
  /** Brazil */
  | 'BRAZIL'
  /** British Virgin Islands */
  | 'BRITISH_VIRGIN_ISLANDS'
  /** Brunei */
  | 'BRUNEI'
  /** Bulgaria */
  | 'BULGARIA'
  /** Burkina Faso */
  | 'BURKINA_FASO'
  /** Burundi */
  | 'BURUNDI'
  /** Cambodia */
  | 'CAMBODIA'
  /** Cameroon */
  | 'CAMEROON'
  /** Canada */
  | 'CANADA'
  /** Cape Verde */
  | 'CAPE_VERDE'
  /** Caribbean Netherlands */
  | 'CARIBBEAN_NETHERLANDS'
  /** Cayman Islands */
  | 'CAYMAN_ISLANDS'
  /** Central African Republic */
  | 'CENTRAL_AFRICAN_REPUBLIC'
  /** Chad */
  | 'CHAD'
  /** Chile */
  | 'CHILE'
  /** China */
  | 'CHINA'
  /** Christmas Island */
  | 'CHRISTMAS_ISLAND'
  /** Cocos (Keeling) Islands */
  | 'COCOS_KEELING_ISLANDS'
  /** Colombia */
  | 'COLOMBIA'
  /** Comoros */
  | 'COMOROS'
  /** Congo - Brazzaville */
  | 'CONGO_BRAZZAVILLE'
  /** Congo - Kinshasa */
  | 'CONGO_KINSHASA'
  /** Cook Islands */
  | 'COOK_ISLANDS'
  /** Costa Rica */
  | 'COSTA_RICA'
  /** Côte d’Ivoire */
  | 'COTE_DIVOIRE'
  /** Croatia */
  | 'CROATIA'
  /** Cuba */
  | 'CUBA'
  /** Curaçao */
  | 'CURACAO'
  /** Cyprus */
  | 'CYPRUS'
  /** Czechia */
  | 'CZECHIA'
  /** Denmark */
  | 'DENMARK'
  /** Djibouti */
  | 'DJIBOUTI'
  /** Dominica */
  | 'DOMINICA'
  /** Dominican Republic */
  | 'DOMINICAN_REPUBLIC'
  /** Ecuador */
  | 'ECUADOR'
  /** Egypt */
  | 'EGYPT'
  /** El Salvador */
  | 'EL_SALVADOR'
  /** Equatorial Guinea */
  | 'EQUATORIAL_GUINEA'
  /** Eritrea */
  | 'ERITREA'
  /** Estonia */
  | 'ESTONIA'
  /** Eswatini */
  | 'ESWATINI'
  /** Ethiopia */
  | 'ETHIOPIA'
  /** Falkland Islands */
  | 'FALKLAND_ISLANDS'
  /** Faroe Islands */
  | 'FAROE_ISLANDS'
  /** Fiji */
  | 'FIJI'
  /** Finland */
  | 'FINLAND'
  /** France */
  | 'FRANCE'
  /** French Guiana */
  | 'FRENCH_GUIANA'
  /** French Polynesia */
  | 'FRENCH_POLYNESIA'
  /** Gabon */
  | 'GABON'
  /** Gambia */
  | 'GAMBIA'
  /** Georgia */
  | 'GEORGIA'
  /** Germany */
  | 'GERMANY'
  /** Ghana */
  | 'GHANA'
  /** Gibraltar */
  | 'GIBRALTAR'
  /** Greece */
  | 'GREECE'
  /** Greenland */
  | 'GREENLAND'
  /** Grenada */
  | 'GRENADA'
  /** Guadeloupe */
  | 'GUADELOUPE'
  /** Guam */
  | 'GUAM'
  /** Guatemala */
  | 'GUATEMALA'
  /** Guernsey */
  | 'GUERNSEY'
  /** Guinea */
  | 'GUINEA'
  /** Guinea-Bissau */
  | 'GUINEA_BISSAU'
  /** Guyana */
  | 'GUYANA'
  /** Haiti */
  | 'HAITI'
  /** Honduras */
  | 'HONDURAS'
  /** Hong Kong SAR China */
  | 'HONG_KONG_SAR_CHINA'
  /** Hungary */
  | 'HUNGARY'
  /** Iceland */
  | 'ICELAND'
  /** Indonesia */
  | 'INDONESIA'
  /** Iran */
  | 'IRAN'
  /** Iraq */
  | 'IRAQ'
  /** Ireland */
  | 'IRELAND'
  /** Isle of Man */
  | 'ISLE_OF_MAN'
  /** Israel */
  | 'ISRAEL'
  /** Italy */
  | 'ITALY'
  /** Jamaica */
  | 'JAMAICA'
  /** Japan */
  | 'JAPAN'
  /** Jersey */
  | 'JERSEY'
  /** Jordan */
  | 'JORDAN'
  /** Kazakhstan */
  | 'KAZAKHSTAN'
  /** Kenya */
  | 'KENYA'
  /** Kiribati */
  | 'KIRIBATI'
  /** Kuwait */
  | 'KUWAIT'
  /** Kyrgyzstan */
  | 'KYRGYZSTAN'
  /** Laos */
  | 'LAOS'
  /** Latvia */
  | 'LATVIA'
  /** Lebanon */
  | 'LEBANON'
  /** Lesotho */
  | 'LESOTHO'
  /** Liberia */
  | 'LIBERIA'
  /** Libya */
  | 'LIBYA'
  /** Liechtenstein */
  | 'LIECHTENSTEIN'
  /** Lithuania */
  | 'LITHUANIA'
  /** Luxembourg */
  | 'LUXEMBOURG'
  /** Macao SAR China */
  | 'MACAO_SAR_CHINA'
  /** Madagascar */
  | 'MADAGASCAR'
  /** Malawi */
  | 'MALAWI'
  /** Malaysia */
  | 'MALAYSIA'
  /** Maldives */
  | 'MALDIVES'
  /** Mali */
  | 'MALI'
  /** Malta */
  | 'MALTA'
  /** Marshall Islands */
  | 'MARSHALL_ISLANDS'
  /** Martinique */
  | 'MARTINIQUE'
  /** Mauritania */
  | 'MAURITANIA'
  /** Mauritius */
  | 'MAURITIUS'
  /** Mayotte */
  | 'MAYOTTE'
  /** Mexico */
  | 'MEXICO'
  /** Micronesia */
  | 'MICRONESIA'
  /** Moldova */
  | 'MOLDOVA'
  /** Monaco */
  | 'MONACO'
  /** Mongolia */
  | 'MONGOLIA'
  /** Montenegro */
  | 'MONTENEGRO'
  /** Montserrat */
  | 'MONTSERRAT'
  /** Morocco */
  | 'MOROCCO'
  /** Mozambique */
  | 'MOZAMBIQUE'
  /** Myanmar (Burma) */
  | 'MYANMAR_BURMA'
  /** Namibia */
  | 'NAMIBIA'
  /** Nauru */
  | 'NAURU'
  /** Nepal */
  | 'NEPAL'
  /** Netherlands */
  | 'NETHERLANDS'
  /** New Caledonia */
  | 'NEW_CALEDONIA'
  /** New Zealand */
  | 'NEW_ZEALAND'
  /** Nicaragua */
  | 'NICARAGUA'
  /** Niger */
  | 'NIGER'
  /** Nigeria */
  | 'NIGERIA'
  /** Niue */
  | 'NIUE'
  /** Norfolk Island */
  | 'NORFOLK_ISLAND'
  /** North Korea */
  | 'NORTH_KOREA'
  /** North Macedonia */
  | 'NORTH_MACEDONIA'
  /** Northern Mariana Islands */
  | 'NORTHERN_MARIANA_ISLANDS'
  /** Norway */
  | 'NORWAY'
  /** Oman */
  | 'OMAN'
  /** Pakistan */
  | 'PAKISTAN'
  /** Palau */
  | 'PALAU'
  /** Palestinian Territories */
  | 'PALESTINIAN_TERRITORIES'
  /** Panama */
  | 'PANAMA'
  /** Papua New Guinea */
  | 'PAPUA_NEW_GUINEA'
  /** Paraguay */
  | 'PARAGUAY'
  /** Peru */
  | 'PERU'
  /** Philippines */
  | 'PHILIPPINES'
  /** Poland */
  | 'POLAND'
  /** Portugal */
  | 'PORTUGAL'
  /** Puerto Rico */
  | 'PUERTO_RICO'
  /** Qatar */
  | 'QATAR'
  /** Réunion */
  | 'REUNION'
  /** Romania */
  | 'ROMANIA'
  /** Russia */
  | 'RUSSIA'
  /** Rwanda */
  | 'RWANDA'
  /** Samoa */
  | 'SAMOA'
  /** San Marino */
  | 'SAN_MARINO'
  /** São Tomé & Príncipe */
  | 'SAO_TOME_AND_PRINCIPE'
  /** Saudi Arabia */
  | 'SAUDI_ARABIA'
  /** Senegal */
  | 'SENEGAL'
  /** Serbia */
  | 'SERBIA'
  /** Seychelles */
  | 'SEYCHELLES'
  /** Sierra Leone */
  | 'SIERRA_LEONE'
  /** Singapore */
  | 'SINGAPORE'
  /** Sint Maarten */
  | 'SINT_MAARTEN'
  /** Slovakia */
  | 'SLOVAKIA'
  /** Slovenia */
  | 'SLOVENIA'
  /** Solomon Islands */
  | 'SOLOMON_ISLANDS'
  /** Somalia */
  | 'SOMALIA'
  /** South Africa */
  | 'SOUTH_AFRICA'
  /** South Korea */
  | 'SOUTH_KOREA'
  /** South Sudan */
  | 'SOUTH_SUDAN'
  /** Spain */
  | 'SPAIN'
  /** Sri Lanka */
  | 'SRI_LANKA'
  /** St. Barthélemy */
  | 'ST_BARTHELEMY'
  /** St. Kitts & Nevis */
  | 'ST_KITTS_AND_NEVIS'
  /** St. Lucia */
  | 'ST_LUCIA'
  /** St. Martin */
  | 'ST_MARTIN'
  /** St. Pierre & Miquelon */
  | 'ST_PIERRE_AND_MIQUELON'
  /** St. Vincent & Grenadines */
  | 'ST_VINCENT_AND_GRENADINES'
  /** Sudan */
  | 'SUDAN'
  /** Suriname */
  | 'SURINAME'
  /** Svalbard & Jan Mayen */
  | 'SVALBARD_AND_JAN_MAYEN'
  /** Sweden */
  | 'SWEDEN'
  /** Switzerland */
  | 'SWITZERLAND'
  /** Syria */
  | 'SYRIA'
  /** Taiwan */
  | 'TAIWAN'
  /** Tajikistan */
  | 'TAJIKISTAN'
  /** Tanzania */
  | 'TANZANIA'
  /** Thailand */
  | 'THAILAND'
  /** Timor-Leste */
  | 'TIMOR_LESTE'
  /** Togo */
  | 'TOGO'
  /** Tokelau */
  | 'TOKELAU'
  /** Tonga */
  | 'TONGA'
  /** Trinidad & Tobago */
  | 'TRINIDAD_AND_TOBAGO'
  /** Tunisia */
  | 'TUNISIA'
  /** Türkiye */
  | 'TURKIYE'
  /** Turkmenistan */
  | 'TURKMENISTAN'
  /** Turks & Caicos Islands */
  | 'TURKS_AND_CAICOS_ISLANDS'
  /** Tuvalu */
  | 'TUVALU'
  /** U.S. Virgin Islands */
  | 'US_VIRGIN_ISLANDS'
  /** Uganda */
  | 'UGANDA'
  /** Ukraine */
  | 'UKRAINE'
  /** United Arab Emirates */
  | 'UNITED_ARAB_EMIRATES'
  /** United Kingdom */
  | 'UNITED_KINGDOM'
  /** United States */
  | 'UNITED_STATES'
  /** Uruguay */
  | 'URUGUAY'
  /** Uzbekistan */
  | 'UZBEKISTAN'
  /** Vanuatu */
  | 'VANUATU'
  /** Vatican City */
  | 'VATICAN_CITY'
  /** Venezuela */
  | 'VENEZUELA'
  /** Vietnam */
  | 'VIETNAM'
  /** Western Sahara */
  | 'WESTERN_SAHARA'
  /** Yemen */
  | 'YEMEN'
  /** Zambia */
  | 'ZAMBIA'
  /** Zimbabwe */
  | 'ZIMBABWE';

export type EmployerCategory =
  | 'NOT_INITIALIZED'
  /** Central Government */
  | 'CENTRAL_GOVERNMENT'
  /** State Government */
  | 'STATE_GOVERNMENT'
  /** Public Sector Unit */
  | 'PUBLIC_SECTOR_UNIT'
  /** Private company */
  | 'PRIVATE'
  /** Pensioner */
  | 'PENSIONER'
  /** Others */
  | 'OTHERS';

/** Whether a total is the sum of its breakup or typed by itself. */
export type BreakupMode =
  | 'NOT_INITIALIZED'
  | 'BREAKUP_SPECIFIED'
  | 'ONLY_CHARGEABLE';

export type SalarySection = {
  count: Scalars['Int']['output'];
  all: Array<Salary>;
  /** Null where there is no record yet. */
  salary?: Maybe<Salary>;
};


export type SalarySectionSalaryArgs = {
  index?: InputMaybe<Scalars['Int']['input']>;
};

/** One employer of the year. */
export type Salary = {
  index: Scalars['Int']['output'];
  nameOfEmployer?: Maybe<Scalars['String']['output']>;
  employerCategory?: Maybe<EmployerCategory>;
  tanOfEmployer?: Maybe<Scalars['String']['output']>;
  employerAddress?: Maybe<PlaceAddress>;
  tdsSalary?: Maybe<Scalars['String']['output']>;
  uiModeForSalaryUS17i?: Maybe<BreakupMode>;
  salaryAsPerSec17?: Maybe<Scalars['String']['output']>;
  basicSalary?: Maybe<Scalars['String']['output']>;
  hraAllowance?: Maybe<Scalars['String']['output']>;
  ltaAllowance?: Maybe<Scalars['String']['output']>;
  otherAllowances: Array<AmountFor>;
  uiModeForPerquisites?: Maybe<BreakupMode>;
  valueOfPerqs?: Maybe<Scalars['String']['output']>;
  valueOfPerqsBreakup: Array<AmountFor>;
  uiModeForProfits?: Maybe<BreakupMode>;
  profitsInLieuOfSal?: Maybe<Scalars['String']['output']>;
  profitsInLieuUs17Breakup: Array<AmountFor>;
  uiModeFor89A?: Maybe<BreakupMode>;
  retirementBenefit89A?: Maybe<Scalars['String']['output']>;
  retirementBenefit89ANotifiedBreakup: Array<AmountFrom>;
  retirementBenefit89AOther?: Maybe<Scalars['String']['output']>;
  uiModeForExemptions?: Maybe<BreakupMode>;
  totalExemptAllowancesUnder10?: Maybe<Scalars['String']['output']>;
  lTAExemptionUnder10?: Maybe<Scalars['String']['output']>;
  hRAExemptionUnder10?: Maybe<Scalars['String']['output']>;
  otherExemptionsUs10: Array<AmountFor>;
  reliefClaimUs89A?: Maybe<Scalars['String']['output']>;
  deductionsUnder161A?: Maybe<Scalars['String']['output']>;
  professionalTax?: Maybe<Scalars['String']['output']>;
  /** Salary, perquisites, profits in lieu and foreign retirement benefits. */
  grossSalaryTotal: Scalars['String']['output'];
  incomeChargeableUnderHeadSalary: Scalars['String']['output'];
};

export type SalaryInput = {
  nameOfEmployer?: InputMaybe<Scalars['String']['input']>;
  employerCategory?: InputMaybe<EmployerCategory>;
  tanOfEmployer?: InputMaybe<Scalars['String']['input']>;
  employerAddress?: InputMaybe<PlaceAddressInput>;
  tdsSalary?: InputMaybe<Scalars['String']['input']>;
  uiModeForSalaryUS17i?: InputMaybe<BreakupMode>;
  salaryAsPerSec17?: InputMaybe<Scalars['String']['input']>;
  basicSalary?: InputMaybe<Scalars['String']['input']>;
  hraAllowance?: InputMaybe<Scalars['String']['input']>;
  ltaAllowance?: InputMaybe<Scalars['String']['input']>;
  otherAllowances?: InputMaybe<Array<AmountForInput>>;
  uiModeForPerquisites?: InputMaybe<BreakupMode>;
  valueOfPerqs?: InputMaybe<Scalars['String']['input']>;
  valueOfPerqsBreakup?: InputMaybe<Array<AmountForInput>>;
  uiModeForProfits?: InputMaybe<BreakupMode>;
  profitsInLieuOfSal?: InputMaybe<Scalars['String']['input']>;
  profitsInLieuUs17Breakup?: InputMaybe<Array<AmountForInput>>;
  uiModeFor89A?: InputMaybe<BreakupMode>;
  retirementBenefit89A?: InputMaybe<Scalars['String']['input']>;
  retirementBenefit89ANotifiedBreakup?: InputMaybe<Array<AmountFromInput>>;
  retirementBenefit89AOther?: InputMaybe<Scalars['String']['input']>;
  uiModeForExemptions?: InputMaybe<BreakupMode>;
  totalExemptAllowancesUnder10?: InputMaybe<Scalars['String']['input']>;
  lTAExemptionUnder10?: InputMaybe<Scalars['String']['input']>;
  hRAExemptionUnder10?: InputMaybe<Scalars['String']['input']>;
  otherExemptionsUs10?: InputMaybe<Array<AmountForInput>>;
  reliefClaimUs89A?: InputMaybe<Scalars['String']['input']>;
  deductionsUnder161A?: InputMaybe<Scalars['String']['input']>;
  professionalTax?: InputMaybe<Scalars['String']['input']>;
};

export type AmountFor = {
  description?: Maybe<Scalars['String']['output']>;
  amount?: Maybe<Scalars['String']['output']>;
};

export type AmountForInput = {
  description?: InputMaybe<Scalars['String']['input']>;
  amount?: InputMaybe<Scalars['String']['input']>;
};

export type AmountFrom = {
  /** US, UK or CA. */
  country?: Maybe<Scalars['String']['output']>;
  amount?: Maybe<Scalars['String']['output']>;
};

export type AmountFromInput = {
  country?: InputMaybe<Scalars['String']['input']>;
  amount?: InputMaybe<Scalars['String']['input']>;
};

/** Where an employer sits or a sold property lies. */
export type PlaceAddress = {
  pincode?: Maybe<Scalars['String']['output']>;
  fullAddressInformation?: Maybe<Scalars['String']['output']>;
  cityOrTownOrDistrictField?: Maybe<Scalars['String']['output']>;
  stateInIndia?: Maybe<State>;
  country?: Maybe<Country>;
};

export type PlaceAddressInput = {
  pincode?: InputMaybe<Scalars['String']['input']>;
  fullAddressInformation?: InputMaybe<Scalars['String']['input']>;
  cityOrTownOrDistrictField?: InputMaybe<Scalars['String']['input']>;
  stateInIndia?: InputMaybe<State>;
  country?: InputMaybe<Country>;
};

/** The return in figures, in the regime that it uses. */
export type Summary = {
  /** ITR1 and ITR2 can be filed from the app. */
  whichItr: Scalars['String']['output'];
  /** The return needs details that only the web site asks for. */
  redirectToWeb: Scalars['Boolean']['output'];
  isGlobalValidationSuccess: Scalars['Boolean']['output'];
  grossTotalIncome: Scalars['String']['output'];
  taxableIncomeFromSalary: Scalars['String']['output'];
  taxableIncomeFromHouseProperty: Scalars['String']['output'];
  taxableIncomeFromOtherSources: Scalars['String']['output'];
  capGainTotal: Scalars['String']['output'];
  /** Gains by the rate that they are taxed at; a loss is negative. */
  longTermTen: Scalars['String']['output'];
  longTermTwenty: Scalars['String']['output'];
  shortTermSlab: Scalars['String']['output'];
  shortTermSpecial: Scalars['String']['output'];
  totalDeductions: Scalars['String']['output'];
  taxPayable: Scalars['String']['output'];
  interestFees: Scalars['String']['output'];
  taxPaid: Scalars['String']['output'];
  /** Either this or the refund is 0. */
  taxDue: Scalars['String']['output'];
  refund: Scalars['String']['output'];
  taxPaymentLink: Scalars['String']['output'];
};

export type RegimeType =
  | 'OLD_REGIME'
  | 'NEW_REGIME';

export type RegimeDetails = {
  isRegimeSelectionApplicable: Scalars['Boolean']['output'];
  hasUserForcedTaxRegime: Scalars['Boolean']['output'];
  /** What the cheaper regime saves. */
  taxSaved: Scalars['String']['output'];
  selectedRegimeType: RegimeType;
  selectedRegimeDescription: Scalars['String']['output'];
  selectedRegimeSummary: RegimeSummary;
  otherRegimeType: RegimeType;
  otherRegimeDescription: Scalars['String']['output'];
  otherRegimeSummary: RegimeSummary;
  recommendedRegimeType: RegimeType;
  recommendedRegimeDescription: Scalars['String']['output'];
};

/** The computation in one regime, line by line. A line that plays no part is null. */
export type RegimeSummary = {
  totalGrossSalary?: Maybe<Scalars['String']['output']>;
  standardDeduction?: Maybe<Scalars['String']['output']>;
  taxOnEmployment?: Maybe<Scalars['String']['output']>;
  totalExemptionSection10?: Maybe<Scalars['String']['output']>;
  netGrossSalary?: Maybe<Scalars['String']['output']>;
  netHousePropertyIncome?: Maybe<Scalars['String']['output']>;
  netBusinessProfessionIncome?: Maybe<Scalars['String']['output']>;
  netOtherIncome?: Maybe<Scalars['String']['output']>;
  capGainTotal?: Maybe<Scalars['String']['output']>;
  longTermTen?: Maybe<Scalars['String']['output']>;
  longTermTwenty?: Maybe<Scalars['String']['output']>;
  shortTermSlab?: Maybe<Scalars['String']['output']>;
  shortTermSpecial?: Maybe<Scalars['String']['output']>;
  totalDiDomestic?: Maybe<Scalars['String']['output']>;
  totalDiMutual?: Maybe<Scalars['String']['output']>;
  /** Losses brought forward from earlier years. */
  bfSetOff?: Maybe<Scalars['String']['output']>;
  grossTotal?: Maybe<Scalars['String']['output']>;
  totalDeduction?: Maybe<Scalars['String']['output']>;
  totalTaxable?: Maybe<Scalars['String']['output']>;
  normalRateTax?: Maybe<Scalars['String']['output']>;
  taxAt10Perc?: Maybe<Scalars['String']['output']>;
  taxAt15Perc?: Maybe<Scalars['String']['output']>;
  taxAt20Perc?: Maybe<Scalars['String']['output']>;
  healthEducationCess?: Maybe<Scalars['String']['output']>;
  taxPayable?: Maybe<Scalars['String']['output']>;
  interest?: Maybe<Scalars['String']['output']>;
  interest234B?: Maybe<Scalars['String']['output']>;
  interest234C?: Maybe<Scalars['String']['output']>;
  taxPaid?: Maybe<Scalars['String']['output']>;
  totalTdsPaid?: Maybe<Scalars['String']['output']>;
  /** Paid before the year was over. */
  totalAdvanceTaxPaid?: Maybe<Scalars['String']['output']>;
  /** Paid later, with the return. */
  totalSelfAssessmentTaxPaid?: Maybe<Scalars['String']['output']>;
  taxDue?: Maybe<Scalars['String']['output']>;
  refund?: Maybe<Scalars['String']['output']>;
  exempt?: Maybe<Scalars['String']['output']>;
};

export type Validation = {
  /** Messages by the key that a form names for its field, and by section. */
  validationResult: Scalars['JSON']['output'];
  sectionValidity: Array<SectionValidity>;
};

export type SectionValidity = {
  /** Path of the section. */
  item: Scalars['String']['output'];
  isValid: Scalars['Boolean']['output'];
};

export type SelfTaxPaymentSection = {
  count: Scalars['Int']['output'];
  all: Array<TaxPayment>;
  taxPayment?: Maybe<TaxPayment>;
};


export type SelfTaxPaymentSectionTaxPaymentArgs = {
  index?: InputMaybe<Scalars['Int']['input']>;
};

/** A challan. Until the end of the financial year it is advance tax, later self-assessment tax. */
export type TaxPayment = {
  index: Scalars['Int']['output'];
  amount?: Maybe<Scalars['String']['output']>;
  date?: Maybe<Scalars['Date']['output']>;
  bsrCode?: Maybe<Scalars['String']['output']>;
  challanNo?: Maybe<Scalars['String']['output']>;
};

export type TaxPaymentInput = {
  amount?: InputMaybe<Scalars['String']['input']>;
  date?: InputMaybe<Scalars['Date']['input']>;
  bsrCode?: InputMaybe<Scalars['String']['input']>;
  challanNo?: InputMaybe<Scalars['String']['input']>;
};

export type IncomeType =
  | 'SALARY'
  | 'OTHER_SOURCES'
  | 'HOUSE_PROPERTY'
  | 'CAPITAL_GAIN'
  | 'BUSINESS_AND_PROFESSION'
  | 'EXEMPT_INCOME'
  | 'NOT_APPLICABLE_US_194_N';

export type TdsNonSalarySection = {
  count: Scalars['Int']['output'];
  all: Array<TdsNonSalary>;
  tds?: Maybe<TdsNonSalary>;
};


export type TdsNonSalarySectionTdsArgs = {
  index?: InputMaybe<Scalars['Int']['input']>;
};

export type TdsNonSalary = {
  index: Scalars['Int']['output'];
  tanOfDeductor?: Maybe<Scalars['String']['output']>;
  nameOfThePersonWhoDeductedTax?: Maybe<Scalars['String']['output']>;
  amountDeducted?: Maybe<Scalars['String']['output']>;
  taxAmountCreditedToCurrentYear?: Maybe<Scalars['String']['output']>;
  amountPaid?: Maybe<Scalars['String']['output']>;
  typeOfIncome?: Maybe<IncomeType>;
  deductedYear?: Maybe<Scalars['Int']['output']>;
};

export type TdsNonSalaryInput = {
  tanOfDeductor?: InputMaybe<Scalars['String']['input']>;
  nameOfThePersonWhoDeductedTax?: InputMaybe<Scalars['String']['input']>;
  amountDeducted?: InputMaybe<Scalars['String']['input']>;
  taxAmountCreditedToCurrentYear?: InputMaybe<Scalars['String']['input']>;
  amountPaid?: InputMaybe<Scalars['String']['input']>;
  typeOfIncome?: InputMaybe<IncomeType>;
  deductedYear?: InputMaybe<Scalars['Int']['input']>;
};
