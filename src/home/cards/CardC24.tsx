import { View } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';
import { FAQList } from '@/ui/widgets/FAQList';
import type { CardProps } from '../feed/types';

/** Questions that open to their answers. */
export const CardC24 = ({ cardData: { faqList } }: CardProps) =>
  faqList ? (
    <View style={{ paddingHorizontal: DIMENS.padding }}>
      <FAQList faqs={faqList} />
    </View>
  ) : null;
