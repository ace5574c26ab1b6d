import { usePlaceVirtualfFolioOrderMutation } from '@/api/documents/virtual.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { VirtualOrderType } from '@/names/schemaEnums';
import { recordEvent } from '@/services/analytics';
import { isSIP } from '@/services/fundUtils';
import { useTheme } from '@/ui/theme/ThemeContext';
import { UIutils } from '@/ui/widgets/UIutils';
import { VirtualFolioCacheHelpers } from '@/virtual/VirtualFolioCacheHelpers';
import { type Purchase, pressDetails } from './purchase';

const NOT_PLACED = 'Order could not be placed. Please try again later.';

/** Buys with practice money: no terms, no steps, no payment. */
export function usePracticeOrder(purchase: Purchase) {
  const navigation = useNavigation();
  const theme = useTheme();
  const [send, { loading }] = usePlaceVirtualfFolioOrderMutation();

  const place = async () => {
    const label = isSIP(purchase.choice.type) ? 'Create Virtual SIP' : 'Create Virtual Order';
    recordEvent({
      eventName: EVENT_BUTTON_CLICKED,
      extraInfo: { label, ...pressDetails(purchase), isVirtualInvestment: 1 },
    });
    const input = {
      productId: purchase.terms.productId,
      orderType: isSIP(purchase.choice.type) ? VirtualOrderType.SIP_ORDER : VirtualOrderType.LUMPSUM_ORDER,
      amount: purchase.amount(),
      sipDate: purchase.sipDate(),
    };
    const answer = await send({ variables: { input } })
      .then(({ data }) => data?.placeVirtualPortfolioOrder)
      .catch(() => undefined);
    if (!answer?.success) return UIutils.showToast(answer?.message || NOT_PLACED, theme[Color.ConrastBG]);
    VirtualFolioCacheHelpers.SipCache.clearCacheTimeStamp();
    navigation.navigate(RouteNames.ORDER_PLACED_ROUTE, { isVirtualInvestment: 1 });
  };
  return { place, isPlacing: loading };
}
