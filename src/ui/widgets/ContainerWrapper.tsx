import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';

interface ContainerWrapperProps {
  style?: StyleProp<ViewStyle>;
  ref?: Ref<ScrollView>;
  children?: ReactNode;
}

/** The scrolling content of a page, with the usual space at its sides. */
export const ContainerWrapper = ({ style, ref, children }: ContainerWrapperProps) => (
  <ScrollView
    contentContainerStyle={[{ paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.largeMargin }, style]}
    ref={ref}
    style={{ flex: 1 }}
  >
    {children}
  </ScrollView>
);
