/** The canvases (pages) of the tax return. The server uses the values as names, so they never change. */
export const Canvases = {
  entryScreen: 'FilingEntryScreen',
  personalInfoDashboard: 'PersonalInfoDashboard',
  incomeDashboard: 'IncomeSourceDashboard',
  salaryFields: 'SalaryFieldsForm',
  employerDetails: 'EmployerDetailsForm',
  tdsSalary: 'TdsSalaryForm',
  selfAssessmentTax: 'SelfAssessmentTaxForm',
  permanent: 'PermanentForm',
  address: 'AddressForm',
  addRegisterClient: 'RegistrationForm',
  eVerifyClient: 'EVerificationForm',
  houseProperty: 'HousePropertyForm',
  capitalGains: 'CapitalGainsForm',
  housePropertyAddress: 'HousePropertyAddressForm',
  otherIncome: 'OtherIncomeForm',
  deductionsDashboard: 'DeductionsDashboard',
  deductions80cce: 'Deductions80cceForm',
  deductions80d: 'Deductions80dForm',
  deductions80g: 'Deductions80gForm',
  doneeAddress80g: 'DoneeAddress80gForm',
  deductionsOther: 'DeductionsOtherForm',
  taxesPaidDashboard: 'TaxesPaidDashboard',
  bankInfo: 'BankInfoDashboard',
  bankAccount: 'BankAccountForm',
  taxSummary: 'TaxSummary',
  efilingErrors: 'EfilingErrors',
  ifscSearch: 'ifscSearch',
  employerSearch: 'employerSearch',
  itPortalLogin: 'itPortalLogin',
  importXmlResults: 'importXmlResults',
  tdsNonSalary: 'TdsNonSalaryForm',
  itrEverify: 'itrEverify',
  itrRefund: 'itrRefund',
  itrRefundFAQ: 'itrRefundFAQ',
  itrStatus: 'itrStatus',
  itrStatusFAQ: 'itrStatusFAQ',
  unifiedDashboard: 'UnifiedDashboardFiling',
  itrHistory: 'itrHistory',
  prefillData: 'PrefillData',
  prefillDataVerify: 'prefillDataVerify',
  dummyJsx: 'dummyJsx',
  paytaxHeader: 'paytaxHeader',
  taxRegimeCompare: 'taxRegimeCompare',
  addClientVerifyOTP: 'AddClientVerifyOTP',
  registerClientVerifyOTP: 'RegisterClientVerifyOTP',
  clientEVerifyOTP: 'ClientEVerifyOTP',
  lifeCycleReturnsList: 'LifeCycleReturnsList',
  lifeCycleReturnsTracker: 'LifeCycleReturnsTracker',
  cgEntry: 'CapitaGainsMainEntry',
  cgShares: 'CapitalGainSharesForm',
  cgLand: 'CapitalGainLandPropertyForm',
  cgGeneric: 'CapitalGainGenericForm',
  cgNewInput: 'CapitalGainNewEntryForm',
  isinSearch: 'ISINSearchForm',
  capitalGainEntryScreen: 'CapitalGainEntryScreen',
  capitalGainsDocumentUpload: 'CapitalGainsDocumentUpload',
  cgDocAdditionalDetails: 'CGDocAdditionalDetails',
  postPayment: 'PostPaymentFilingScreen',
} as const;
export type CanvasName = (typeof Canvases)[keyof typeof Canvases];

type CanvasKey = keyof typeof Canvases;

const WITHOUT_LINK = new Set<CanvasKey>([
  'itPortalLogin',
  'importXmlResults',
  'itrEverify',
  'itrRefund',
  'itrRefundFAQ',
  'itrStatus',
  'itrStatusFAQ',
  'dummyJsx',
  'paytaxHeader',
  'cgDocAdditionalDetails',
]);

const OWN_SLUGS: Partial<Record<CanvasKey, string>> = {
  deductionsOther: 'otherdeductions',
  ifscSearch: 'ifsc',
  lifeCycleReturnsList: 'lifecyclelist',
  lifeCycleReturnsTracker: 'lifecycletrack',
};

/** Finds the canvas that a link into the tax return opens, by the last part of the link's path. */
export const workflowMapForDeepLinks: ReadonlyMap<string, CanvasName> = new Map(
  (Object.keys(Canvases) as CanvasKey[])
    .filter((key) => !WITHOUT_LINK.has(key))
    .map((key) => [OWN_SLUGS[key] ?? key.toLowerCase(), Canvases[key]]),
);
