import { Color } from '@/names/colors';
import { EVENT_FOCUS_CHANGED } from '@/names/events';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { TextEntry, type TextEntryProps } from './TextEntry';
import { useDebouncedReport } from './useDebouncedReport';
import { usePropState } from './usePropState';

export interface DebounceInputProps extends TextEntryProps {
  /** Called with the text once the user has stopped typing, and once with the initial text. */
  onChangeText?: (text: string) => void;
  debounceInMS?: number;
  trackingData?: TrackingData;
}

/** Kept, although no screen uses it today. */
export function DebounceInput({
  value = '',
  onChangeText,
  debounceInMS = 500,
  trackingData,
  style,
  ...rest
}: DebounceInputProps) {
  const theme = useTheme();
  const [text, setText] = usePropState(value);
  useDebouncedReport(text, debounceInMS, onChangeText);
  return (
    <TextEntry
      {...rest}
      onChangeText={setText}
      onFocus={() => recordEvent({ eventName: EVENT_FOCUS_CHANGED, extraInfo: trackingData?.extraInfo })}
      selectionColor={theme[Color.Primary]}
      style={[TEXT_STYLE.BODY, { color: theme[Color.Text1], outlineStyle: 'solid', outlineWidth: 0 }, style]}
      value={text}
    />
  );
}
