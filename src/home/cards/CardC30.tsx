import { View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { CardProps } from '../feed/types';

/** A heading and a paragraph. */
export function CardC30({ cardData: { title, description } }: CardProps) {
  return (
    <View style={{ paddingHorizontal: DIMENS.padding28 }}>
      <TextView type={TextType.Headline5}>{title?.text}</TextView>
      <TextView type={TextType.Body}>{description?.text}</TextView>
    </View>
  );
}
