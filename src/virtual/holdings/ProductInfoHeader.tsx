import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { SipFund } from '@/portfolio/sips/SipFund';
import { recordEvent } from '@/services/analytics';

interface Props {
  productId: number;
  productName?: string | null;
  productImageUrl?: string | null;
  productTags?: readonly string[] | null;
}

/** The fund of a practice holding. A tap opens the fund's page. */
export function ProductInfoHeader({ productId, productName, productImageUrl, productTags }: Props) {
  const navigation = useNavigation();
  const tags = productTags ?? [];
  const open = () => {
    recordEvent({ eventName: EVENT_CARD_CLICKED, extraInfo: { productId, productName, tags } });
    navigateToFundPage(navigation, String(productId), { name: productName, logo: productImageUrl });
  };
  return <SipFund onPress={open} productImageUrl={productImageUrl} productName={productName} tags={tags} />;
}
