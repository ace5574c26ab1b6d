import { clientRecord } from './clientRecord';
import * as documents from './documents/localState.generated';

export const FUNDS_TO_COMPARE = 'FundsToCompare';
export const FUND_TO_COMPARE = 'FundToCompare';
export const WATCHLIST_FUNDS_TO_COMPARE = 'WatchlistFundsToCompare';
export const RECENT_FUNDS = 'RecentFunds';
export const RECENT_FUND = 'RecentFund';
export const IMAGE_FILE = 'ImageFile';
export const ADDRESS_PROOF = 'AddressProof';
export const PERSONAL_DETAIL = 'PersonalDetail';
export const FINANCIAL_DETAIL = 'FinancialDetail';
export const PAYMENT_DETAILS_80D = 'PaymentDetails80D';

// Records that screens share through the cache. They are stored on the device, and erased at sign-out.

export const comparedFunds = clientRecord(documents.GetFundsToCompareDocument, FUNDS_TO_COMPARE, FUND_TO_COMPARE);
export const watchlistCompareFunds = clientRecord(
  documents.GetWatchListCompareFundsDocument,
  WATCHLIST_FUNDS_TO_COMPARE,
  FUND_TO_COMPARE,
);
export const recentFunds = clientRecord(documents.GetRecentFundsDocument, RECENT_FUNDS, RECENT_FUND);
export const panCard = clientRecord(documents.GetPanCardDocument, IMAGE_FILE);
export const addressProofs = clientRecord(documents.GetAddressProofDocument, ADDRESS_PROOF, IMAGE_FILE);
export const deepLinkUrl = clientRecord(documents.GetDeepLinkUrlDocument);
export const personalDetails = clientRecord(documents.GetPersonalDetailsDocument, PERSONAL_DETAIL);
export const financialDetails = clientRecord(documents.GetFinancialDetailsDocument, FINANCIAL_DETAIL);
export const paymentDetails80D = clientRecord(documents.GetPaymentDetails80DDocument, PAYMENT_DETAILS_80D);
// Kept, although no screen uses them today.
export const displayPic = clientRecord(documents.GetDisplayPicDocument);
export const email = clientRecord(documents.GetEmailDocument);
export const userExternalId = clientRecord(documents.GetUserExternalIdDocument);
