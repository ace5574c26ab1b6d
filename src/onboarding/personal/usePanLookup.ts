import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { policyIfFresh } from '@/api/answerTimes';
import { GetKycForPanDocument } from '@/api/documents/kyc.generated';
import { useLookup } from '@/app/forms/useLookup';
import { Color } from '@/names/colors';
import { KYCStatus } from '@/names/constants';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';

const FAILED = 'Failed to verify the entered PAN. Make sure you have an active internet connection';

/** What the KYC agency knows about a PAN. It is asked only if `isWanted`. */
export function usePanLookup(pan: string, isWanted: boolean) {
  const client = useApolloClient();
  const theme = useTheme();
  const lookup = useLookup(pan, isWanted, async (asked) => {
    const query = GetKycForPanDocument;
    const variables = { pan: asked };
    const { data } = await client.query({ query, variables, fetchPolicy: policyIfFresh(query, variables) });
    return data?.kycFromNDML ?? undefined;
  });

  useEffect(() => {
    if (lookup.is !== 'failed') return undefined;
    const shown = toast.show({
      text: FAILED,
      position: 'bottom',
      duration: 3000,
      backgroundColor: theme[Color.ConrastBG],
      buttonText: 'Try again',
      onClose: (reason) => reason === 'user' && lookup.retry(),
    });
    return () => toast.dismiss(shown);
  }, [lookup.is]);

  const holder = lookup.is === 'found' && lookup.found.kycStatus === KYCStatus.VERIFIED ? lookup.found : undefined;
  return {
    is: lookup.is,
    /** The holder's name, if the agency has verified it. */
    holderName: holder?.panHolderName || undefined,
    /** Only after a lookup that has failed. */
    retry: lookup.is === 'failed' ? lookup.retry : undefined,
  };
}
