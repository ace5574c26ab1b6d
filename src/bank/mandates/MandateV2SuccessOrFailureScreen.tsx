import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { withOrderScreens } from '@/invest/withOrderScreens';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { ResultPage } from '@/ui/widgets/ResultPage';
import { resultPicture } from './resultPicture';

export interface MandateV2SuccessOrFailureParams {
  isSuccess?: boolean;
  /** Whole rupees. */
  amount?: number;
  bankName?: string | null;
  /** Masked, except for its last digits. */
  accountNumber?: string;
  /** Its last digits, if the user has another account at the same bank. */
  endsIn?: string;
  details?: readonly object[];
}

const STEPS = [RouteNames.MANDATE_V2_SCREEN, RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN];

const RATING_AFTER_MS = 500;
const RATING = {
  category: InAppRatingUtils.constants.CATEGORIES.MUTUAL_FUNDS,
  page: 'Successful Mandate completion',
  triggerPoint: 'Once Mandate set up is successful',
};

/** The result page of setting up auto-pay. */
export default function MandateV2SuccessOrFailureScreen() {
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const params = useParams<'MANDATE_V2_SUCCESS_OR_FAILURE'>();
  const { isSuccess = false, amount = 0, bankName = '', accountNumber = '', endsIn } = params;
  useEffect(() => {
    if (!isSuccess) return undefined;
    const timer = setTimeout(() => InAppRatingUtils.showRatingBottomSheet(RATING), RATING_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);

  const steps = () => withOrderScreens(navigation, STEPS);
  const openOrders = () => leaveFlow(navigation, steps(), RouteNames.MAIN_ROUTE, { path: 'Orders' });
  const pictureWidth = width - 2 * DIMENS.padding;
  const trackingData = { extraInfo: { details: [{ bankName, accountNumber }] } };
  return (
    <ResultPage
      // The user can try again later, so a failure is not final.
      is={isSuccess ? 'done' : 'waiting'}
      picture={<AssetImage height={(pictureWidth * 740) / 1378} path={resultPicture(isSuccess)} width={pictureWidth} />}
      promise={isSuccess ? undefined : 'Please try after 15 mins'}
      text={
        isSuccess
          ? `You have setup a mandate of ${rupees(amount, { tight: true })} for your ${bankName || 'bank'} account${endsIn ? ` ending in ${endsIn}` : ''}`
          : undefined
      }
      title={isSuccess ? 'Mandate successful' : 'Mandate failed'}
      titleType={TextType.Headline2}
      ways={[
        isSuccess
          ? { label: 'View Dashboard', onPress: openOrders, trackingData }
          : { label: 'Done', onPress: () => leaveFlow(navigation, steps(), RouteNames.PROFILE_ROUTE), trackingData },
      ]}
    />
  );
}
