import { type StyleProp, type TextInputProps, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_FOCUS_CHANGED } from '@/names/events';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { Icon } from './Icon';
import { TextEntry } from './TextEntry';
import { Touchable } from './Touchable';
import { tracked } from './tracked';
import { type SearchTextProps, useSearchText } from './useSearchText';

export interface SearchBarProps
  extends SearchTextProps,
    Omit<TextInputProps, 'style' | 'value' | 'placeholder' | 'onChangeText'> {
  hint?: string;
  /** Style of the bar, not of the text. */
  style?: StyleProp<ViewStyle>;
  trackingData?: TrackingData;
}

export function SearchBar({
  hint,
  query,
  onQueryChange,
  onTyping,
  enableDebounce,
  style,
  trackingData,
  ...rest
}: SearchBarProps) {
  const theme = useTheme();
  const { text, setText, field, clear } = useSearchText({ query, onQueryChange, onTyping, enableDebounce });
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
      <TextEntry
        ref={field}
        accessibilityLabel={hint || 'Search'}
        {...rest}
        holds="text"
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
