import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { GetKycForPanDocument } from '@/api/documents/kyc.generated';
import { KYCStatus } from '@/names/constants';

/** With these an order may go ahead; its units wait where the KYC is not done yet. */
const ALLOWED: readonly string[] = [
  KYCStatus.VERIFIED,
  KYCStatus.NOT_AVAILABLE,
  KYCStatus.NOT_VERIFIED,
  KYCStatus.UNDER_PROCESS,
  KYCStatus.KRA_DOWN,
  KYCStatus.THIRD_PARTY_FAILURE,
  KYCStatus.UNABLE_TO_CHECK,
];

const UNKNOWN = 'We could not check your KYC status right now. Please try again after sometime.';

const refusal = (status: string) => [
  `We have received ${status} status from the govt. This means that you are not eligible to invest as of now.`,
  "Don't worry, our support team will reach out to you in 24 working hours.",
];

/** Whether the investor may invest, as the registry says of the PAN. */
export function useKycGate() {
  const client = useApolloClient();
  const { data, loading } = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const pan = data?.userDetails && (data.userDetails.entity.userPersonalDetails.pan ?? '');
  const status = useRef<Promise<string | undefined>>(undefined);
  const [isLooking, setLooking] = useState(true);
  const [refusedTexts, setRefusedTexts] = useState<string[]>([]);
  const [isRefused, setRefused] = useState(false);

  const lookUp = () => {
    const answer = client
      .query({ query: GetKycForPanDocument, variables: { pan: pan ?? '' }, fetchPolicy: 'no-cache' })
      .then((result) => result.data?.kycFromNDML?.kycStatus ?? undefined)
      .catch(() => undefined);
    status.current = answer;
    return answer;
  };
  useEffect(() => {
    if (typeof pan === 'string') lookUp().then(() => setLooking(false));
  }, [pan]);
  /** Without the user's record there is no PAN to ask for; the press of a button asks again. */
  const hasNoPan = !loading && typeof pan !== 'string';

  return {
    /** The first look-up is still under way. */
    isLooking: isLooking && !hasNoPan,
    /** Asks again where the last look-up gave nothing. */
    async isInvestmentAllowed(): Promise<boolean> {
      const known = (await status.current) ?? (await lookUp());
      if (known && ALLOWED.includes(known)) return true;
      setRefusedTexts(known ? refusal(known) : [UNKNOWN]);
      setRefused(true);
      return false;
    },
    sheet: { open: isRefused, texts: refusedTexts, onClose: () => setRefused(false) },
  };
}
