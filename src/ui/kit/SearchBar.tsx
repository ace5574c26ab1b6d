import { useRef } from 'react';
import { type StyleProp, TextInput, type TextInputProps, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_FOCUS_CHANGED } from '@/names/events';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { Icon } from './Icon';
import { Touchable } from './Touchable';
import { tracked } from './tracked';
import { useDebouncedReport } from './useDebouncedReport';
import { useFollowed } from './useFollowed';

export interface SearchBarProps extends Omit<TextInputProps, 'style' | 'value' | 'placeholder' | 'onChangeText'> {
  hint?: string;
  query?: string;
  /** Told the text once typing has paused, the first text included. */
  onQueryChange?: (query: string) => void;
  enableDebounce?: boolean;
  /** Of the bar. */
  style?: StyleProp<ViewStyle>;
  trackingData?: TrackingData;
}

export const SEARCH_PAUSE = 500;

export function SearchBar({
  hint,
  query = '',
  onQueryChange,
  enableDebounce = true,
  style,
  trackingData,
  ...rest
}: SearchBarProps) {
  const theme = useTheme();
  const [text, setText] = useFollowed(query);
  useDebouncedReport(text, enableDebounce ? SEARCH_PAUSE : 0, onQueryChange);
  const field = useRef<TextInput>(null);
  const clear = () => {
    setText('');
    field.current?.focus();
  };
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          height: 40,
          borderRadius: DIMENS.borderRadius,
          paddingHorizontal: 10,
        },
        style,
        { backgroundColor: theme[Color.InputBg] },
      ]}
    >
      <TextInput
        ref={field}
        accessibilityLabel={hint || 'Search'}
        allowFontScaling={false}
        {...rest}
        onChangeText={setText}
        onFocus={() => recordEvent(tracked(EVENT_FOCUS_CHANGED, { label: hint || 'Search' }, trackingData))}
        placeholder={hint}
        placeholderTextColor={theme[Color.Text4]}
        selectionColor={theme[Color.Primary]}
        style={[
          TEXT_STYLE.BODY,
          { flex: 1, height: 40, color: theme[Color.Text1], outlineStyle: 'solid', outlineWidth: 0 },
        ]}
        value={text}
      />
      {text ? (
        <Touchable accessibilityLabel="Clear" hitSlop={12} onPress={clear}>
          <Icon name="clear" size={18} type="normal" />
        </Touchable>
      ) : (
        <Icon name="search" size={18} type="normal" />
      )}
    </View>
  );
}
