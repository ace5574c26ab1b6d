import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { tracked } from '@/ui/kit/tracked';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { COLORS } from '@/ui/theme/themeConfig';

export interface Selector02Props {
  /** Unique texts, one for each pill. */
  items: readonly string[];
  /** -1 selects none. */
  selecteIndex?: number;
  onSelect?: (index: number) => void;
  /** Called when the selected pill is tapped again. */
  onDeselect?: () => void;
  minWidthOfItem?: number;
  height?: number;
  /** The filled variant. */
  solid?: boolean;
  leftIcon?: string;
  leftIconSelected?: string;
  /** Of the selected pill's icon. */
  selectedIconColor?: ColorToken;
  extraInfo?: Record<string, unknown>;
  selectedColor?: ColorToken;
  boldFont?: boolean;
  /** Has no effect: pills never stretch. */
  block?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Separate pills, at most one of them selected. */
export function Selector02({
  items,
  selecteIndex = -1,
  onSelect,
  onDeselect,
  minWidthOfItem = 80,
  height = 40,
  solid = false,
  leftIcon,
  leftIconSelected,
  selectedIconColor,
  extraInfo,
  selectedColor = Color.BG,
  boldFont = true,
  style,
}: Selector02Props) {
  const theme = useTheme();
  const pill: ViewStyle = {
    height,
    minWidth: minWidthOfItem,
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'baseline',
    paddingHorizontal: DIMENS.smallPadding,
    marginHorizontal: DIMENS.mediumMargin,
    borderRadius: DIMENS.radius20,
    borderColor: COLORS.grey300,
    ...(solid ? { borderWidth: 2, backgroundColor: COLORS.gray6 } : { borderWidth: 1 }),
  };
  return (
    <View accessibilityRole="radiogroup" style={[{ flexDirection: 'row', height: 40 }, style]}>
      {items.map((item, index) => {
        const isSelected = index === selecteIndex;
        const icon = isSelected ? leftIconSelected : leftIcon;
        return (
          <View
            key={item}
            style={[pill, isSelected && { borderColor: theme[Color.Primary], backgroundColor: theme[selectedColor] }]}
          >
            <Touchable
              accessibilityRole="radio"
              aria-checked={isSelected}
              onPress={() => (isSelected ? onDeselect?.() : onSelect?.(index))}
              style={{
                flexDirection: 'row',
                alignItems: 'center',
                justifyContent: 'center',
                height: '100%',
                alignSelf: 'stretch',
                paddingHorizontal: DIMENS.mediumPadding,
              }}
              trackingData={tracked(EVENT_SELECTOR_CLICKED, { label: item }, { extraInfo })}
            >
              {icon ? (
                <View style={{ marginRight: DIMENS.smallMargin }}>
                  <Icon color={isSelected ? selectedIconColor : undefined} name={icon} size={16} type="normal" />
                </View>
              ) : null}
              <TextView
                color={isSelected ? Color.CtaText2 : Color.Text3}
                style={{ textAlign: 'center' }}
                type={isSelected && boldFont ? TextType.Action : TextType.Body}
              >
                {item}
              </TextView>
            </Touchable>
          </View>
        );
      })}
    </View>
  );
}
