import type { ReactNode, Ref } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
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
    keyboardShouldPersistTaps="handled"
    ref={ref}
    style={{ flex: 1 }}
  >
    {children}
  </ScrollView>
);
