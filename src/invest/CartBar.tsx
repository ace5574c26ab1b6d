import { PaymentOrigin, ProductType } from '@/names/enums';
import type { TrackingData } from '@/names/tracking';
import { isSIP } from '@/services/fundUtils';
import { ButtonBottomBar } from '@/ui/kit';
import type { Cart } from './cart';
import { getTotalAmount } from './payment/orderRules';

interface Props {
  cart: Cart;
  /** The product's name, unless told otherwise. */
  subTitle?: string;
  disabled?: boolean;
  onPress: () => void;
  trackingData?: TrackingData;
}

/** Keeps in sight what is being bought, while a form asks for something on the way to its payment. */
export function CartBar({ cart, subTitle = cart.name, ...button }: Props) {
  const origin = cart.productType === ProductType.PACK ? PaymentOrigin.PACK_PAGE : PaymentOrigin.FUND_PAGE;
  const title = `₹${getTotalAmount(cart, origin)}(${isSIP(cart.type) ? 'SIP' : 'ONE-TIME'})`;
  return <ButtonBottomBar {...button} subTitle={subTitle} title={title} trackCtaStatus />;
}
