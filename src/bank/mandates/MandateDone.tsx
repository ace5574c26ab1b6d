import { navigateToCreateMandate } from '@/app/destinations/openers';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { withOrderScreens } from '@/invest/withOrderScreens';
import { RouteNames } from '@/names/routes';
import { ResultPage } from '@/ui/widgets/ResultPage';

export interface MandateDoneParams {
  success?: boolean;
}

/** The result page of the older version of the set-up. */
export default function MandateDone() {
  const navigation = useNavigation();
  const { success = false } = useParams<'MANDATE_DONE_ROUTE'>();
  return success ? (
    <ResultPage
      drawing="mandate-set-up"
      is="done"
      promise="We will get back to you soon with an update"
      title="Mandate request submitted"
      ways={[
        { label: 'HOME', onPress: () => leaveFlow(navigation, withOrderScreens(navigation), RouteNames.MAIN_ROUTE) },
      ]}
    />
  ) : (
    <ResultPage
      is="failed"
      text="Server issue. Please try again."
      title="Oops! Mandate request failed."
      ways={[{ label: 'RETRY', onPress: () => void navigateToCreateMandate(navigation) }]}
    />
  );
}
