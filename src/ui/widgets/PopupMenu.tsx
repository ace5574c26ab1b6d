import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { useAnchor } from '@/ui/kit/anchored';
import { Icon } from '@/ui/kit/Icon';
import { TapAwayLayer } from '@/ui/kit/TapAwayLayer';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

export interface MenuOption {
  label: string;
  icon?: string;
  disabled?: boolean;
  /** The action cannot be undone, so the option is red. */
  isDangerous?: boolean;
  onPress: () => void;
}

const look = ({ disabled, isDangerous }: MenuOption) => {
  if (disabled) return { color: Color.Text4, icon: 'inactive' } as const;
  return isDangerous
    ? ({ color: Color.Error, icon: 'error' } as const)
    : ({ color: Color.Text1, icon: 'normal' } as const);
};

interface Props {
  options: readonly MenuOption[];
  /** What the trigger opens, for screen readers. */
  accessibilityLabel: string;
  onOpen?: () => void;
  /** The edge with which the menu is aligned: "right" for an icon at the end of a row, "left" for a text. */
  hangsFrom?: 'left' | 'right';
  /** The trigger. */
  children: ReactNode;
}

const styles = StyleSheet.create({
  trigger: {
    width: DIMENS.actionableHeight,
    height: DIMENS.actionableHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { minHeight: 32, justifyContent: 'center' },
  list: { position: 'absolute', borderRadius: DIMENS.radius8, borderWidth: DIMENS.borderWidth, overflow: 'hidden' },
  option: {
    minHeight: DIMENS.actionableHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    paddingHorizontal: DIMENS.padding,
  },
});

const heightOf = ({ length }: readonly MenuOption[]) => length * DIMENS.actionableHeight + 2 * DIMENS.borderWidth;

/** A menu that opens below an icon or a text. Any tap closes it. */
export function PopupMenu({ options, accessibilityLabel, onOpen, hangsFrom = 'right', children }: Props) {
  const theme = useTheme();
  const window = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const { anchor, place, open, close } = useAnchor();
  return (
    <>
      <Touchable
        accessibilityLabel={accessibilityLabel}
        aria-expanded={place !== null}
        onPress={() => {
          onOpen?.();
          open();
        }}
        ref={anchor}
        style={hangsFrom === 'right' ? styles.trigger : styles.text}
      >
        {children}
      </Touchable>
      {place ? (
        <TapAwayLayer onClose={close}>
          <View
            accessibilityRole="menu"
            style={[
              styles.list,
              { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] },
              // Near the bottom of the window the menu moves up to stay visible.
              {
                top: Math.min(place.y + place.height, window.height - bottom - heightOf(options) - DIMENS.mediumMargin),
              },
              hangsFrom === 'left'
                ? { left: Math.max(DIMENS.mediumMargin, place.x) }
                : { right: Math.max(DIMENS.mediumMargin, window.width - place.x - place.width) },
            ]}
          >
            {options.map((option) => (
              <Touchable
                accessibilityRole="menuitem"
                disabled={option.disabled}
                key={option.label}
                onPress={() => {
                  close();
                  option.onPress();
                }}
                style={styles.option}
              >
                <Icon name={option.icon} size={20} type={look(option).icon} />
                <TextView color={look(option).color} type={TextType.Body}>
                  {option.label}
                </TextView>
              </Touchable>
            ))}
          </View>
        </TapAwayLayer>
      ) : null}
    </>
  );
}
