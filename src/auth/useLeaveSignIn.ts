import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { forgetAfterSignIn } from '@/services/afterSignIn';
import { FunnelMetrics } from '@/services/funnelMetrics';

/** Screens to which the user goes back. From any other screen they go to Home. */
const OPENERS = [RouteNames.ONBOARDING_CAROUSEL_ROUTE, RouteNames.PASSWORD_RESET_ROUTE];

/** Leaves the sign-in screens without signing in. What would have opened after sign-in is deleted. */
export function useLeaveSignIn(): () => void {
  const navigation = useNavigation();
  const leave = () => {
    void forgetAfterSignIn();
    FunnelMetrics.setLoggedOutFlowEmail('');
    if (OPENERS.some((name) => name === navigation.below())) navigation.pop();
    else navigation.navigate(RouteNames.MAIN_ROUTE);
  };
  useBackButton(() => {
    leave();
    return true;
  });
  return leave;
}
