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
  const title = `₹${getTotalAmount(cart, origin)}(${isSIP(cart.type) ? 'SIP' : 'ONE-TIME'})`;
  return <ButtonBottomBar {...button} subTitle={subTitle} title={title} trackCtaStatus />;
}
