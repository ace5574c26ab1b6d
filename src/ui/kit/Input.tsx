import { type ReactNode, type Ref, useEffect } from 'react';
import { type StyleProp, type TextInput, type TextStyle, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_VALIDATION_ERROR } from '@/names/events';
import { EventType, type TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { isiOS } from '@/services/platformChecks';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FieldFrame, FieldSide, type SideContent, useFieldFocus } from './FieldFrame';
import { inputStyles, restingField } from './inputStyles';
import { TextEntry, type TextEntryProps } from './TextEntry';

export interface InputProps extends Omit<TextEntryProps, 'style' | 'ref'> {
  label?: string;
  description?: string;
  error?: string | null;
  /** Shown while there is no error. */
  note?: string | null;
  /** Focused border and label turn red while there is an error. */
  highlightOnError?: boolean;
  /** Shows the placeholder although there is a label. */
  showPlaceholder?: boolean;
  leftView?: SideContent;
  rightView?: SideContent;
  onLeftPress?: () => void;
  onRightPress?: () => void;
  /** Screen-reader label of the right view, such as "Show the password". */
  rightLabel?: string;
  rightViewWidth?: number;
  expandButton?: ReactNode;
  /** The height of the field, whatever the text. */
  minHeight?: number;
  color?: ColorToken;
  labelColor?: ColorToken;
  style?: StyleProp<TextStyle>;
  trackingData?: TrackingData;
  inputRef?: Ref<TextInput>;
}

function useRecordedError(error: string | null | undefined, label: string) {
  useEffect(() => {
    if (error) recordEvent({ eventName: EVENT_VALIDATION_ERROR, extraInfo: { error, label } }, EventType.View);
  }, [error]);
}

export function Input({
  label = '',
  description,
  error,
  note,
  highlightOnError = false,
  placeholder,
  showPlaceholder = false,
  leftView,
  rightView,
  onLeftPress,
  onRightPress,
  rightLabel,
  rightViewWidth = 40,
  expandButton,
  minHeight = 44,
  editable = true,
  color,
  labelColor,
  style,
  trackingData,
  inputRef,
  onFocus,
  onBlur,
  ...rest
}: InputProps) {
  const theme = useTheme();
  const field = useFieldFocus(label, trackingData, onFocus, onBlur);
  useRecordedError(error, label);
  const accent = highlightOnError && error ? Color.Error : Color.Primary;
  const highlight = field.focused ? accent : Color.Text2;
  const box = field.focused ? { borderWidth: 1, borderColor: theme[accent] } : restingField(theme, editable);
  return (
    <FieldFrame
      description={description}
      descriptionColor={highlight}
      error={error}
      expandButton={expandButton}
      label={label}
      labelColor={labelColor ?? highlight}
      note={note}
    >
      <View style={[inputStyles.inputContainer, { height: minHeight }, box]}>
        {leftView ? (
          <FieldSide at="left" onPress={onLeftPress}>
            {leftView}
          </FieldSide>
        ) : null}
        <TextEntry
          accessibilityLabel={label || undefined}
          cursorColor={theme[Color.Primary]}
          placeholderTextColor={theme[Color.Text4]}
          selectionColor={theme[Color.Primary]}
          {...rest}
          editable={editable}
          onBlur={field.onBlur}
          onFocus={field.onFocus}
          placeholder={showPlaceholder || !label ? placeholder : undefined}
          ref={inputRef}
          style={[
            inputStyles.input,
            { height: minHeight - 2, outlineStyle: 'solid', outlineWidth: 0 },
            rest.multiline && { textAlignVertical: 'top', paddingVertical: DIMENS.smallFieldPadding },
            style,
            { color: theme[field.focused ? Color.Text1 : Color.Text3] },
            rightView ? { paddingRight: rightViewWidth } : null,
            leftView ? { paddingLeft: 40 } : null,
            color ? { color: theme[color] } : null,
            isiOS() ? { lineHeight: 20 } : null,
          ]}
        />
        {rightView ? (
          <FieldSide at="right" label={rightLabel} onPress={onRightPress} width={rightViewWidth}>
            {rightView}
          </FieldSide>
        ) : null}
      </View>
    </FieldFrame>
  );
}
