import { useLayoutEffect } from 'react';
import { Keyboard, type StyleProp, StyleSheet, type TextInputProps, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { isiOS } from '@/services/platformChecks';
import { Icon } from '@/ui/kit/Icon';
import { TextEntry } from '@/ui/kit/TextEntry';
import { Touchable } from '@/ui/kit/Touchable';
import { type SearchTextProps, useSearchText } from '@/ui/kit/useSearchText';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { TouchableV2 } from './TouchableV2';

export interface SearchBar02Props
  extends SearchTextProps,
    Omit<TextInputProps, 'style' | 'value' | 'placeholder' | 'onChangeText' | 'onFocus'> {
  hint?: string;
  /** The leading icon. */
  icon?: string;
  onBackPressed?: () => void;
  /** When it becomes false, the field is emptied and the keyboard closes. */
  showBackButton?: boolean;
  onFocus?: () => void;
  shouldShowFilterIcon?: boolean;
  onFilterIconPressed?: () => void;
  border?: number;
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({
  box: { flex: 1, flexDirection: 'row', alignItems: 'center', height: 40, paddingHorizontal: 12, borderRadius: 4 },
  icon: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
});

export function SearchBar02({
  hint,
  query,
  onQueryChange,
  onTyping,
  enableDebounce,
  icon = 'back',
  onBackPressed,
  showBackButton,
  onFocus,
  shouldShowFilterIcon = false,
  onFilterIconPressed,
  border = 1,
  style,
  ...rest
}: SearchBar02Props) {
  const theme = useTheme();
  const { text, setText, field, clear } = useSearchText({ query, onQueryChange, onTyping, enableDebounce });
  useLayoutEffect(() => {
    if (showBackButton !== false) return;
    Keyboard.dismiss();
    setText('');
  }, [showBackButton]);

  return (
    <View style={{ flexDirection: 'row', alignItems: 'center' }}>
      <View
        style={[
          style,
          styles.box,
          { backgroundColor: theme[Color.InputBg], borderColor: theme[Color.Primary], borderWidth: border },
        ]}
      >
        <Touchable
          accessibilityLabel={icon === 'back' ? 'Back' : icon}
          hitSlop={12}
          onPress={() => {
            Keyboard.dismiss();
            setText('');
            onBackPressed?.();
          }}
          style={[styles.icon, { marginRight: 12 }]}
          trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: icon } }}
        >
          <Icon name={icon} size={22} type="normal" />
        </Touchable>
        <TextEntry
          ref={field}
          accessibilityLabel={hint}
          {...rest}
          holds="text"
          onChangeText={setText}
          onFocus={() => onFocus?.()}
          placeholder={hint}
          placeholderTextColor={theme[Color.Text4]}
          selectionColor={theme[Color.Primary]}
          style={[
            TEXT_STYLE.BODY,
            { flex: 1, height: 38, color: theme[Color.Text1], outlineStyle: 'solid', outlineWidth: 0 },
            isiOS() && { paddingBottom: 6 },
          ]}
          value={text}
        />
        {text ? (
          <Touchable accessibilityLabel="Clear" hitSlop={12} onPress={clear} style={styles.icon}>
            <Icon name="clear" size={18} type="normal" />
          </Touchable>
        ) : null}
      </View>
      {shouldShowFilterIcon ? (
        <TouchableV2
          accessibilityLabel="Filter"
          onPress={() => onFilterIconPressed?.()}
          trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Advanced Search' } }}
        >
          <View style={{ padding: DIMENS.mediumPadding }}>
            <Icon name="filter" type="active" />
          </View>
        </TouchableV2>
      ) : null}
    </View>
  );
}
