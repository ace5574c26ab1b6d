import { useEffect } from 'react';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { leaveFlow } from '@/app/navigation/flow';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { useNavigation } from '@/app/navigation/useNavigation';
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

/** All documents are on their way. Whoever pays monthly still needs a mandate. */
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
    if (!needsMandate) return leaveFlow(navigation, [], RouteNames.MAIN_ROUTE);
    // Whatever the user was at before the documents still lies below.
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
