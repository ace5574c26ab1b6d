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

/** By then the first screen stands. */
const AFTER_START = 1000;
/** Until then there is nothing but a loader. A failed answer counts as no number, a late one is awaited in the app. */
const LONGEST_WAIT_MS = 10_000;

type Gathered = Omit<StartFacts, 'isOtpFlowDisabled'>;

const stored = (key: string) => retrieveData(key).catch(() => null);

/** Gathers at once what the gate decides by; what cannot be read counts as absent. */
export function useStartFacts(): Gathered | undefined {
  const client = useApolloClient();
  const [facts, setFacts] = useState<Gathered>();
  useEffect(() => {
    const askPhone = async () => {
      // Nobody has asked for this, so nobody is to be told that there is no connection.
      if (network.current() === 'offline') return undefined;
      const { data } = await client.query({ query: GetMappedUserDocument, fetchPolicy: 'network-only' });
      const known = data?.getMappedUser;
      return known ? known.phoneNo || null : undefined;
    };
    setPhoneLookup(askPhone);
    const gather = async () => {
      const [token, isPhoneVerified, hasSkippedSignIn, phonePromptSkips] = await Promise.all([
        stored(AUTH_KEY),
        stored(IS_MOBILE_VERIFIED),
        stored(SKIP_FOR_NOW_CLICKED),
        stored(MOBILE_VERIFICATION_SKIP_COUNT),
      ]);
      // The server's answer decides only for a signed-in user whose phone is not verified; nobody else waits for it.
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
