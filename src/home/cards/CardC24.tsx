import { FAQList } from '@/ui/widgets/FAQList';
import type { CardProps } from '../feed/types';

/** Questions that open to their answers. */
export const CardC24 = ({ cardData: { faqList } }: CardProps) => (faqList ? <FAQList faqs={faqList} /> : null);
