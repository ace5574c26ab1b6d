import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';

/** The scrolling content of a page, with the usual space at its sides. */
export const ContainerWrapper = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <ScrollView
    contentContainerStyle={[{ paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.largeMargin }, style]}
    keyboardShouldPersistTaps="handled"
    style={{ flex: 1 }}
  >
    {children}
  </ScrollView>
);
