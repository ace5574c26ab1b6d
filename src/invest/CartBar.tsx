import { PaymentOrigin, ProductType } from '@/names/enums';
import type { TrackingData } from '@/names/tracking';
import { isSIP } from '@/services/fundUtils';
import { ButtonBottomBar } from '@/ui/kit';
import type { Cart } from './cart';
import { getTotalAmount } from './payment/orderRules';

interface Props {
  cart: Cart;
  /** The product's name by default. */
  subTitle?: string;
  disabled?: boolean;
  onPress: () => void;
  trackingData?: TrackingData;
}

/** The bottom bar of the forms between a purchase and its payment. It shows what is being bought. */
export function CartBar({ cart, subTitle = cart.name, ...button }: Props) {
  const origin = cart.productType === ProductType.PACK ? PaymentOrigin.PACK_PAGE : PaymentOrigin.FUND_PAGE;
  const total = getTotalAmount(cart, origin);
  const kind = isSIP(cart.type) ? 'SIP' : 'ONE-TIME';
  // A purchase starts with the fund's minimum. Without one, the user may not have entered an amount yet.
  const title = total ? `₹${total}(${kind})` : kind;
  return <ButtonBottomBar {...button} subTitle={subTitle} title={title} trackCtaStatus />;
}
