import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { GetMappedUserDocument } from '@/api/documents/account.generated';
import {
  AUTH_KEY,
  IS_MOBILE_VERIFIED,
  MOBILE_VERIFICATION_SKIP_COUNT,
  SKIP_FOR_NOW_CLICKED,
} from '@/names/storageKeys';
import { network } from '@/platform/network';
import { retrieveData } from '@/services/storage';
import { notePhoneOnceKnown, setPhoneLookup, syncVerifiedPhone } from '@/services/verifiedPhone';
import { withTimeout } from '@/services/withTimeout';
import type { StartFacts } from './startDecision';

/** By then the first screen is rendered. */
const AFTER_START = 1000;
/** The user sees a loader meanwhile. A failed request counts as no number; a late response is handled in the app. */
const LONGEST_WAIT_MS = 10_000;

type KnownFacts = Omit<StartFacts, 'isOtpFlowDisabled'>;

const stored = (key: string) => retrieveData(key).catch(() => null);

/** Collects the facts by which the start-up gate decides. What can't be read counts as absent. */
export function useStartFacts(): KnownFacts | undefined {
  const client = useApolloClient();
  const [facts, setFacts] = useState<KnownFacts>();
  useEffect(() => {
    const askPhone = async () => {
      // The user has not asked for this, so they must not see a toast about the connection.
      if (network.current() === 'offline') return undefined;
      const { data } = await client.query({ query: GetMappedUserDocument, fetchPolicy: 'network-only' });
      const user = data?.getMappedUser;
      return user ? user.phoneNo || null : undefined;
    };
    setPhoneLookup(askPhone);
    const gather = async () => {
      const [token, isPhoneVerified, hasSkippedSignIn, phonePromptSkips] = await Promise.all([
        stored(AUTH_KEY),
        stored(IS_MOBILE_VERIFIED),
        stored(SKIP_FOR_NOW_CLICKED),
        stored(MOBILE_VERIFICATION_SKIP_COUNT),
      ]);
      // The gate waits for the server only for a signed-in user without a verified phone. No other case depends on it.
      const isDecisive = !!token && !isPhoneVerified;
      if (!isDecisive) setTimeout(() => syncVerifiedPhone().catch(console.debug), AFTER_START);
      const answer = isDecisive ? askPhone().catch(() => null) : Promise.resolve(null);
      const mappedPhone = await withTimeout(answer, LONGEST_WAIT_MS).catch(() => 'late' as const);
      const isPhoneLate = mappedPhone === 'late';
      if (isPhoneLate) notePhoneOnceKnown(answer);
      setFacts({
        token,
        isPhoneVerified,
        hasSkippedSignIn,
        phonePromptSkips,
        isPhoneLate,
        mappedPhone: isPhoneLate ? null : mappedPhone,
      });
    };
    gather();
  }, [client]);
  return facts;
}
