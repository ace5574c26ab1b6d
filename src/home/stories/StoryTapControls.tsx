import { useRef } from 'react';
import { type StyleProp, useWindowDimensions, type ViewStyle } from 'react-native';
import { PressArea } from '@/ui/kit/PressArea';

export interface StoryTapControlsProps {
  onPreviousClicked: () => void;
  onNextClicked: () => void;
  onPause: () => void;
  onResume: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The left third leads back, the rest on, and a finger that stays holds the page. It lets swipes through. */
export function StoryTapControls(props: StoryTapControlsProps) {
  const { onPreviousClicked, onNextClicked, onPause, onResume, style } = props;
  const { width } = useWindowDimensions();
  const isHeld = useRef(false);
  return (
    <PressArea
      accessibilityHint="Hold to pause"
      accessibilityLabel="Next page"
      accessibilityRole="button"
      delayLongPress={250}
      isStill
      onLongPress={() => {
        isHeld.current = true;
        onPause();
      }}
      onPress={({ nativeEvent }) => (nativeEvent.pageX < width / 3 ? onPreviousClicked() : onNextClicked())}
      onPressOut={() => {
        if (isHeld.current) onResume();
        isHeld.current = false;
      }}
      // Who skips several pages taps quickly, and each page has its own controls.
      series="story pages"
      style={style}
    />
  );
}
