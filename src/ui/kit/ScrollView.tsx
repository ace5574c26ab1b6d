import type { Ref } from 'react';
// biome-ignore lint/style/noRestrictedImports: all other code uses this one
import { ScrollView as ReactNativeScrollView, type ScrollViewProps } from 'react-native';

export type ScrollView = ReactNativeScrollView;

type Props = ScrollViewProps & { ref?: Ref<ScrollView> };

/** While the keyboard is open, a tap presses what it meets. React Native's own would only close the keyboard. */
export const ScrollView = (props: Props) => <ReactNativeScrollView keyboardShouldPersistTaps="handled" {...props} />;
