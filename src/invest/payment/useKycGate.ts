import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { type GetUserDetailsQuery, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { GetKycForPanDocument } from '@/api/documents/kyc.generated';
import { useOnReturn } from '@/api/onReturn';
import { KYCStatus } from '@/names/constants';
import { STATUS_VALID_MS } from '@/platform/toast/types';

/** With these statuses an order is accepted. Its units are allotted once the KYC is complete. */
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

const panOf = (answer: GetUserDetailsQuery | undefined) =>
  answer && (answer.userDetails?.entity?.userPersonalDetails?.pan ?? '');

/** Asks the KYC registry whether the user may invest. */
export function useKycGate() {
  const client = useApolloClient();
  const { data, error, refetch } = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const cachedPan = panOf(data);
  const status = useRef<Promise<string | undefined>>(undefined);
  /** The number of running look-ups. */
  const openLookups = useRef(0);
  const [isAnswered, setAnswered] = useState(false);
  const [isChecking, setChecking] = useState(false);
  const [refusedTexts, setRefusedTexts] = useState<string[]>([]);
  const [refusedAt, setRefusedAt] = useState<number>();

  const lookUp = () => {
    const ask = async () => {
      const pan = cachedPan ?? panOf((await refetch()).data) ?? '';
      const answer = await client.query({
        query: GetKycForPanDocument,
        variables: { pan },
        fetchPolicy: 'no-cache',
      });
      return answer.data?.kycFromNDML?.kycStatus ?? undefined;
    };
    openLookups.current += 1;
    status.current = ask()
      .catch(() => undefined)
      .finally(() => {
        openLookups.current -= 1;
      });
    return status.current;
  };
  useEffect(() => {
    if (cachedPan !== undefined) lookUp().then(() => setAnswered(true));
  }, [cachedPan]);

  // The registry may have changed its answer, and the call that the refusal promises may have taken place.
  useOnReturn(() => {
    if (refusedAt && Date.now() - refusedAt > STATUS_VALID_MS) setRefusedAt(undefined);
    return cachedPan !== undefined && lookUp();
  });

  return {
    /** The first look-up is still running. */
    isLoading: !isAnswered && !error,
    /** A confirmed payment waits for a look-up. */
    isChecking,
    /** Looks up the status again if the last look-up failed. */
    async isInvestmentAllowed(): Promise<boolean> {
      if (openLookups.current > 0) setChecking(true);
      let answer = await status.current;
      if (!answer) {
        setChecking(true);
        answer = await lookUp();
      }
      setChecking(false);
      if (answer && ALLOWED.includes(answer)) return true;
      setRefusedTexts(answer ? refusal(answer) : [UNKNOWN]);
      setRefusedAt(Date.now());
      return false;
    },
    sheet: { open: refusedAt !== undefined, texts: refusedTexts, onClose: () => setRefusedAt(undefined) },
  };
}
