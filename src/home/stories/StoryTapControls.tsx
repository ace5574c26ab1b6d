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

/** A tap on the left third turns back, elsewhere it turns on. Holding pauses the page. Swipes reach the pager. */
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
      // Each page has its own controls. With a common series, quick taps on several pages in a row all count.
      series="story pages"
      style={style}
    />
  );
}
