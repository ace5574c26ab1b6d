import type { NdmlUpdateError } from '@/names/schemaEnums';

export const FETCH_FAILED = 'Something went wrong. Please try again or go back and edit the data.';

export const PAN_MESSAGES = {
  PAN_ALREADY_REGISTERED_WITH_ANOTHER_EMAIL: 'PAN provided is already registered with other email.',
  INVALID_NATIONALITY_STATUS: 'Currently we serve only resident Indians.',
  INVALID_PAN: "PAN provided doesn't seem valid. Kindly check once.",
  INVALID_DOB: 'The Date Of Birth you entered doesn’t match with your PAN records.',
  PAN_FETCH_LIMIT_EXHAUSTED:
    'You have reached the maximum number of PAN entry attempts. Please contact us for more assistance.',
} as const satisfies Partial<Record<NdmlUpdateError, string>>;

/** The message for an error code of the KYC agency. */
export const getErrorMessageByCode = (code: string | null | undefined): string =>
  PAN_MESSAGES[code as keyof typeof PAN_MESSAGES] ?? FETCH_FAILED;
