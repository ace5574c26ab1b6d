import { useEffect } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { logError } from '@/services/errors';
import { remoteConfig } from '@/services/remoteConfig';
import { rememberVerifiedPhone } from '@/services/verifiedPhone';
import { Loader } from '@/ui/kit';
import { firstScreens } from './routes';
import { loadScreen } from './screens';
import { phoneToRemember, startRoute } from './startDecision';
import { useAppLock } from './useAppLock';
import { useStartFacts } from './useStartFacts';

/** The start-up gate: every start of the app begins here. It navigates on once. */
export function Authenticate() {
  const navigation = useNavigation();
  const isUnlocked = useAppLock();
  const startFacts = useStartFacts();

  useEffect(() => {
    if (!isUnlocked || !startFacts) return undefined;
    let isGone = false;
    const facts = { ...startFacts, isOtpFlowDisabled: remoteConfig().disableOTPFlow === true };
    const phone = phoneToRemember(facts);
    const route = startRoute(facts);
    const steps = [
      phone && rememberVerifiedPhone(phone).catch((error) => logError(error, { message: 'verified phone' })),
      // If this fails, the screen shows it when it is opened.
      loadScreen(firstScreens[route]).catch(console.debug),
    ];
    Promise.all(steps).then(() => {
      if (!isGone) navigation.navigate(route);
    });
    return () => {
      isGone = true;
    };
  }, [isUnlocked, startFacts, navigation]);

  return <Loader />;
}
