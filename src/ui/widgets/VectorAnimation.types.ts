import type { StyleProp, ViewStyle } from 'react-native';

export interface VectorAnimationProps {
  /** The parsed Lottie document. */
  source: object;
  loop?: boolean;
  /** Called when an animation that does not loop has ended. */
  onFinish?: () => void;
  style?: StyleProp<ViewStyle>;
}
