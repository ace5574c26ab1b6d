import { names } from '@/names/names';

/** What starting to file a return led to. */
export const EfilingInitiationResult = names(
  'Started',
  'EfilingDisabled',
  'PaymentRequired',
  'EfilingExpired',
  'ValidationErrorPresent',
  'FilingViaDastrelFailed',
);

/** Where a filed return stands. */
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
