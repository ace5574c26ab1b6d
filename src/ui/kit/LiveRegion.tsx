import { View, type ViewProps } from 'react-native';

/** Screen readers say what appears in it. In a plain view they wouldn't: React Native leaves those out on Android. */
export const LiveRegion = (props: ViewProps) => (
  <View accessibilityLiveRegion="polite" collapsable={false} {...props} />
);
