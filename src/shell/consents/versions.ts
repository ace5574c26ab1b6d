import { ConsentType } from '@/names/enums';

export interface ConsentVersion {
  consentType: string;
  consentVersion: string;
}

/** The investor agrees to these two on the invest screen, not by opening the app. */
const ASKED_WHEN_INVESTING: readonly string[] = [ConsentType.TermsAndConditions, ConsentType.PrivacyPolicy];

/** The versions that the app reports by itself when texts have changed. */
export const reportedVersions = (inForce: readonly ConsentVersion[]): ConsentVersion[] =>
  inForce
    .filter(({ consentType }) => !ASKED_WHEN_INVESTING.includes(consentType))
    .map(({ consentType, consentVersion }) => ({ consentType, consentVersion }));

/**
 * The value to store for the terms of investing: the accepted version; null if a newer one is in force, so that the
 * invest screen asks again; undefined if either version is missing. Versions are compared as decimal numbers.
 */
export function investingTerms(
  inForce: readonly ConsentVersion[],
  accepted: readonly { consentType: string; version: string }[],
): string | null | undefined {
  const isTerms = ({ consentType }: { consentType: string }) => consentType === ConsentType.TermsAndConditions;
  const current = inForce.find(isTerms);
  const agreed = accepted.find(isTerms);
  if (!current || !agreed) return undefined;
  return Number(agreed.version) < Number(current.consentVersion) ? null : String(Number(agreed.version));
}
