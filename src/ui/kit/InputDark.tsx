import { type StyleProp, type TextStyle, View } from 'react-native';
import { Color } from '@/names/colors';
import type { TrackingData } from '@/names/tracking';
import { useTheme } from '@/ui/theme/ThemeContext';
import { COLORS } from '@/ui/theme/themeConfig';
import { FONTS } from '@/ui/theme/typography';
import { FieldFrame, FieldSide, type SideContent, useFieldFocus } from './FieldFrame';
import { TextEntry, type TextEntryProps } from './TextEntry';

export interface InputDarkProps extends Omit<TextEntryProps, 'style' | 'ref'> {
  label?: string;
  description?: string;
  error?: string | null;
  leftView?: SideContent;
  rightView?: SideContent;
  onLeftPress?: () => void;
  onRightPress?: () => void;
  /** Screen-reader label of the right view. */
  rightLabel?: string;
  trackingDataRightView?: TrackingData;
  minHeight?: number;
  style?: StyleProp<TextStyle>;
  trackingData?: TrackingData;
}

/** The text field of the dark sign-in screens: large white text without a box. */
export function InputDark({
  label = '',
  description,
  error,
  placeholder,
  leftView,
  rightView,
  onLeftPress,
  onRightPress,
  rightLabel,
  trackingDataRightView,
  minHeight = 44,
  style,
  trackingData,
  onFocus,
  onBlur,
  ...rest
}: InputDarkProps) {
  const theme = useTheme();
  const field = useFieldFocus(label, trackingData, onFocus, onBlur);
  return (
    <FieldFrame
      description={description}
      error={error}
      label={label}
      labelColor={field.focused ? Color.Primary : Color.Text2}
    >
      <View style={{ height: minHeight, paddingLeft: 4, borderRadius: 4 }}>
        {leftView ? (
          <FieldSide at="left" onPress={onLeftPress}>
            {leftView}
          </FieldSide>
        ) : null}
        <TextEntry
          accessibilityLabel={label || undefined}
          {...rest}
          onBlur={field.onBlur}
          onFocus={field.onFocus}
          placeholder={label ? undefined : placeholder}
          placeholderTextColor={COLORS.gray1}
          selectionColor={theme[Color.Primary]}
          style={[
            { height: minHeight, fontSize: 30, fontFamily: FONTS.primary.w400.normal },
            { outlineStyle: 'solid', outlineWidth: 0 },
            style,
            { color: theme[Color.White1] },
            leftView ? { paddingLeft: 40 } : null,
            rightView ? { paddingRight: 40 } : null,
          ]}
        />
        {rightView ? (
          <FieldSide at="right" label={rightLabel} onPress={onRightPress} trackingData={trackingDataRightView}>
            {rightView}
          </FieldSide>
        ) : null}
      </View>
    </FieldFrame>
  );
}
