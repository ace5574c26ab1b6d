import { names } from '@/names/names';

/** Result of starting to file a return. */
export const EfilingInitiationResult = names(
  'Started',
  'EfilingDisabled',
  'PaymentRequired',
  'EfilingExpired',
  'ValidationErrorPresent',
  'FilingViaDastrelFailed',
);

/** Status of a filed return. */
export const EfilingITRvStatus = {
  ...names(
    'FiledAndAcknowledgementNumber',
    'TokenUnderProcess',
    'NoResultOrException',
    'ErrorMessageReturned',
    'OriginalReturnAttemptedAgain',
    'UserRegistrationFailed',
    'PanInVerificationInvalid',
    'HackOriginalIsFiledButWeDontKnowIfOurAttemptSucceeded',
    'StatusUnclearTimeLimitExpired',
    'ITSiteDownOrMaintainenceMode',
    'TaskUnderProcessing',
    'EntityDoesnotExist',
    'NoEfilingTokenFound',
    'FilingFailedBecauseOfNetworkIssues',
    'DateOfBirthIncorrect',
    'IncorrectPan',
    'NetworkError',
  ),
  NameMisMatch: 'NameMismatch',
} as const;

export const TrackStatus = names('NOT_INITIATED', 'SUCCESS', 'FAILED', 'IN_PROGRESS');
export const ItrTrackStep = names('EFILE', 'EVERIFY', 'RETURNS', 'REFUND');

/** States of the screen for uploading a capital gains statement. The server's answer sets the next one. */
export const CapitalGainUploadScreenState = names(
  'INCORRECT_FILE',
  'PARSE_SUCCESSFUL',
  'PROMPT_ISIN_CAMS',
  'INCORRECT_FILE_EXCEPTION',
  'MULTIPLE_PANS',
  'DOCUMENT_SERVICE_FAILURE',
  'DOCUMENT_SERVICE_NO_RESPONSE',
  'PARSE_FAILURE',
  'PAN_MISMATCH_OR_INVALID_PERIOD',
  'MISSING_PAN',
  'PROMPT_FUND_TYPE_AND_ISIN_EXCEL',
  'PROMPT_SHARE_TYPE_KARVY',
  'UNSUPPORTED_DOCUMENT_TYPE_TALLIX',
  'UNKNOWN_DOCUMENT_TYPE_DOCUMENT_SERVICE',
  'DOCUMENT_SERVICE_IN_PROGRESS',
  'MISSING_FUNDS_VALIDATION_FAILED',
  'NEW_UPLOAD',
  'FILE_PREVIEW',
  'API_INPROGRESS',
  'API_ERROR',
);

/** How gains can be imported from a broker. */
export const SupportedPlatformActions = names('UPLOAD', 'IMPORT', 'UPLOAD_AND_IMPORT');

export const CapitalAssetType = names('MUTUAL_FUNDS', 'EQUITY_SHARES', 'STOCK_RSUS', 'LAND_PROPERTY', 'OTHER_ASSETS');

/** Kinds of securities with their labels. */
export const ShareDisplay = {
  LISTED_SECURITIES: 'Listed Securities',
  NON_LISTED_SECURITIES: 'Non Listed Securities',
  LISTED_DEBENTURES: 'Listed Debentures',
  NON_LISTED_DEBENTURES: 'Non Listed Debentures',
  EQUITY_ORIENTED_MUTUAL_FUND: 'Equity Oriented Mutual Fund',
  NON_EQUITY_ORIENTED_MUTUAL_FUND: 'Non Equity Oriented Mutual Fund',
  INDIAN_LISTED_SHARES: 'Indian Listed Shares',
  INDIAN_NON_LISTED_SHARES: 'Indian Non Listed Shares',
  FOREIGN_LISTED_SHARES: 'Foriegn Listed Shares',
  FOREIGN_NON_LISTED_SHARES: 'Foriegn Non Listed Shares',
} as const;
export type ShareType = keyof typeof ShareDisplay;

export const ShareTypeMap = {
  EQUITY_SHARES: ['LISTED_SECURITIES', 'NON_LISTED_SECURITIES', 'LISTED_DEBENTURES', 'NON_LISTED_DEBENTURES'],
  MUTUAL_FUNDS: ['EQUITY_ORIENTED_MUTUAL_FUND', 'NON_EQUITY_ORIENTED_MUTUAL_FUND'],
  STOCK_RSUS: [
    'INDIAN_LISTED_SHARES',
    'INDIAN_NON_LISTED_SHARES',
    'FOREIGN_LISTED_SHARES',
    'FOREIGN_NON_LISTED_SHARES',
  ],
} as const satisfies Partial<Record<keyof typeof CapitalAssetType, ShareType[]>>;

/** Terms for whose gains the user also enters a market value. */
export const TermType = names('LONG_TERM_WITH_GRAND_FATHERED_VALUE', 'LONG_TERM_WITH_FAIR_MARKET_VALUE');

/** Groups of assets in the list of gains. */
export const AssetTypeDisplay = {
  Shares: 'Shares/MF',
  LandOrBuildingOrBoth: 'Land/Property',
  NotInitialized: 'Other',
} as const;
