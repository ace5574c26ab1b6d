import { useEffect } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { logError } from '@/services/errors';
import { remoteConfig } from '@/services/remoteConfig';
import { rememberVerifiedPhone } from '@/services/verifiedPhone';
import { Loader } from '@/ui/kit';
import { phoneToRemember, startRoute } from './startDecision';
import { useAppLock } from './useAppLock';
import { useStartFacts } from './useStartFacts';

/** The start-up gate: every start of the app begins here and leads on once. */
export function Authenticate() {
  const navigation = useNavigation();
  const isUnlocked = useAppLock();
  const known = useStartFacts();

  useEffect(() => {
    if (!isUnlocked || !known) return;
    const facts = { ...known, isOtpFlowDisabled: remoteConfig().disableOTPFlow === true };
    const leave = () => navigation.navigate(startRoute(facts));
    const phone = phoneToRemember(facts);
    if (!phone) return leave();
    rememberVerifiedPhone(phone)
      .catch((error) => logError(error, { message: 'verified phone' }))
      .finally(leave);
  }, [isUnlocked, known, navigation]);

  return <Loader />;
}
