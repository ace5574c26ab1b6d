/** Names of the canvases of a tax return, as the filing workflow and its peers write them. */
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

type CanvasKey = keyof typeof Canvases;

/** Links call a canvas by its key in small letters, and these four by a word of their own. */
const OWN_WORDS: Record<string, CanvasKey> = {
  otherdeductions: 'deductionsOther',
  ifsc: 'ifscSearch',
  lifecyclelist: 'lifeCycleReturnsList',
  lifecycletrack: 'lifeCycleReturnsTracker',
};

/** Canvases that no link opens. */
const UNLINKED: readonly CanvasKey[] = [
  ...Object.values(OWN_WORDS),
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
];

const byKey = (Object.keys(Canvases) as CanvasKey[])
  .filter((key) => !UNLINKED.includes(key))
  .map((key): [string, CanvasKey] => [key.toLowerCase(), key]);

/** The canvas that a word of a link opens. */
export const workflowMapForDeepLinks: ReadonlyMap<string, string> = new Map(
  [...byKey, ...Object.entries(OWN_WORDS)].map(([word, key]) => [word, Canvases[key]]),
);
