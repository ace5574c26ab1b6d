import { View } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';
import { FAQList } from '@/ui/widgets/FAQList';
import type { CardProps } from '../feed/types';

/** Frequently asked questions. A tap on a question shows its answer. */
export const CardC24 = ({ cardData: { faqList } }: CardProps) =>
  faqList ? (
    <View style={{ paddingHorizontal: DIMENS.padding }}>
      <FAQList faqs={faqList} />
    </View>
  ) : null;
