import { useEffect } from 'react';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { leaveFlow } from '@/app/navigation/flow';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { useNavigation } from '@/app/navigation/useNavigation';
import { withOrderScreens } from '@/invest/withOrderScreens';
import { RouteNames } from '@/names/routes';
import { Loader } from '@/ui/kit';
import { ResultPage } from '@/ui/widgets/ResultPage';
import { useGetMinMandateAmtQuery } from './documents.generated';

const RATING_DELAY_MS = 500;
const TRIGGER = {
  category: InAppRatingUtils.constants.CATEGORIES.MUTUAL_FUNDS,
  page: 'Successful KYC completion',
  triggerPoint: 'Once KYC isf completed',
};

/** Shown after the documents were sent. A user with monthly payments still needs a mandate. */
export default function KycDone() {
  const navigation = useNavigation();
  const { data, loading } = useGetMinMandateAmtQuery({ fetchPolicy: 'network-only' });
  useEffect(() => {
    const timer = setTimeout(() => InAppRatingUtils.showRatingBottomSheet(TRIGGER), RATING_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  if (loading) return <Loader />;

  const needsMandate = (data?.minMandateAmt ?? 0) > 0;
  const leave = () => {
    if (!needsMandate) return leaveFlow(navigation, withOrderScreens(navigation), RouteNames.MAIN_ROUTE);
    // The screens from before the KYC are still open below.
    navigation.pop();
    navigateToCreateMandate(rootNavigation);
  };
  return (
    <ResultPage
      drawing="documents-received"
      is="done"
      promise="KYC will be completed within 1-2 business days after document verification"
      title="KYC Submitted"
      ways={[{ label: needsMandate ? 'CREATE MANDATE' : 'HOME', onPress: leave }]}
    />
  );
}
