import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { forgetAfterSignIn } from '@/services/afterSignIn';
import { FunnelMetrics } from '@/services/funnelMetrics';

/** Everybody else comes from within the app, and goes Home. */
const OPENERS = [RouteNames.ONBOARDING_CAROUSEL_ROUTE, RouteNames.PASSWORD_RESET_ROUTE];

/** Whoever turns back before signing in is no longer heading for what made them come. */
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
