import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, Input, TextView } from '@/ui/kit';
import type { InputProps } from '@/ui/kit/Input';
import { PressGuard } from '@/ui/kit/PressGuard';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';

export interface SuggestionInputProps extends InputProps {
  suggestions: string[];
  deleteVisible?: boolean;
  onSuggestionPress?: (text: string) => void;
  onDeleteSuggestion?: (text: string) => void;
}

const MOST_SHOWN = 4;
/** In browsers the field loses focus before a tap on the list has ended, so the list closes after this delay. */
const TAP_LASTS = 200;

const styles = StyleSheet.create({
  // As wide as the field, and high enough for an error and the row below it: parts of them would show around the list.
  cover: { position: 'absolute', top: 76, left: 0, right: 0, minHeight: 60, alignItems: 'center' },
  list: {
    width: '98%',
    borderRadius: DIMENS.radius8,
    borderWidth: DIMENS.borderWidth,
    elevation: 6,
    boxShadow: '0px 2px 4px rgba(0, 0, 0, 0.1)',
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, minHeight: DIMENS.actionableHeight, justifyContent: 'center', paddingLeft: DIMENS.padding },
  delete: {
    width: DIMENS.actionableHeight,
    height: DIMENS.actionableHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

/** An input with a list of suggestions, which opens below it while it has focus. */
export function SuggestionInput({
  suggestions,
  deleteVisible = true,
  onSuggestionPress,
  onDeleteSuggestion,
  onChangeText,
  onFocus,
  onBlur,
  ...input
}: SuggestionInputProps) {
  const theme = useTheme();
  const [isOpen, setOpen] = useState(false);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(closing.current), []);

  const open = () => {
    clearTimeout(closing.current);
    setOpen(true);
  };
  return (
    <View style={{ zIndex: 1 }}>
      <Input
        {...input}
        onBlur={(event) => {
          closing.current = setTimeout(() => setOpen(false), TAP_LASTS);
          onBlur?.(event);
        }}
        onChangeText={(text) => {
          open();
          onChangeText?.(text);
        }}
        onFocus={(event) => {
          open();
          onFocus?.(event);
        }}
      />
      {isOpen && suggestions.length > 0 ? (
        <View style={[styles.cover, { backgroundColor: theme[Color.BG] }]}>
          <View style={[styles.list, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] }]}>
            {suggestions.slice(0, MOST_SHOWN).map((suggestion, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the next suggestion reuses the row of a deleted one, so `PressGuard` sees the change
              <View key={place} style={styles.row}>
                <TouchableV2
                  onPress={() => {
                    setOpen(false);
                    (onSuggestionPress ?? onChangeText)?.(suggestion);
                  }}
                  style={styles.text}
                >
                  <TextView numberOfLines={1} type={TextType.H3}>
                    {suggestion}
                  </TextView>
                </TouchableV2>
                {deleteVisible ? (
                  <PressGuard does={suggestion}>
                    <TouchableV2
                      accessibilityLabel={`Forget ${suggestion}`}
                      onPress={() => {
                        open();
                        onDeleteSuggestion?.(suggestion);
                      }}
                      style={styles.delete}
                    >
                      <Icon name="delete" size={18} />
                    </TouchableV2>
                  </PressGuard>
                ) : null}
              </View>
            ))}
          </View>
        </View>
      ) : null}
    </View>
  );
}
