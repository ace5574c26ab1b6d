import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_FOCUS_CHANGED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { recordEvent } from '@/services/analytics';
import { inputStyles } from './inputStyles';
import { TextView } from './TextView';
import { Touchable } from './Touchable';
import { tracked } from './tracked';

interface FieldFrameProps {
  label?: string;
  labelColor: ColorToken;
  description?: string;
  descriptionColor?: ColorToken;
  /** At the right end of the label's row. */
  expandButton?: ReactNode;
  error?: string | null;
  note?: string | null;
  children: ReactNode;
}

/** The parts around a text field: label and description above, error or note below. */
export function FieldFrame({
  label,
  labelColor,
  description,
  descriptionColor = labelColor,
  expandButton,
  error,
  note,
  children,
}: FieldFrameProps) {
  return (
    <View>
      {label || expandButton ? (
        <View style={{ flexDirection: 'row', marginEnd: 10 }}>
          {label ? (
            <TextView color={labelColor} style={{ flex: 1, marginBottom: description ? 0 : 6 }} type={TextType.Label}>
              {label}
            </TextView>
          ) : null}
          {expandButton}
        </View>
      ) : null}
      {description ? (
        <TextView color={descriptionColor} style={{ marginBottom: 6 }} type={TextType.Body3}>
          {description}
        </TextView>
      ) : null}
      {children}
      {error ? (
        <TextView
          accessibilityLiveRegion="polite"
          color={Color.Error}
          style={inputStyles.inputErrorText}
          type={TextType.Body3}
        >
          {error}
        </TextView>
      ) : note ? (
        <TextView color={Color.Text4} style={inputStyles.inputErrorText} type={TextType.Tag}>
          {note}
        </TextView>
      ) : null}
    </View>
  );
}

/** A view at one end of a field, or a function that draws it while it is pressed or not. */
export type SideContent = ReactNode | ((state: { pressed: boolean }) => ReactNode);

interface FieldSideProps {
  at: 'left' | 'right';
  width?: number;
  label?: string;
  onPress?: () => void;
  trackingData?: TrackingData;
  children: SideContent;
}

export function FieldSide({ at, width = 40, label, onPress, trackingData, children }: FieldSideProps) {
  const place = [inputStyles.sideView, { width }, at === 'left' ? { left: 0 } : { right: 0 }];
  if (!onPress && !trackingData && typeof children !== 'function') return <View style={place}>{children}</View>;
  return (
    <Touchable accessibilityLabel={label} onPress={onPress} style={place} trackingData={trackingData}>
      {children}
    </Touchable>
  );
}

/** Whether the field has focus. Each change is recorded before the caller's handler runs. */
export function useFieldFocus<E>(
  label: string,
  trackingData: TrackingData | undefined,
  onFocus: ((event: E) => void) | undefined,
  onBlur: ((event: E) => void) | undefined,
) {
  const [focused, setFocused] = useState(false);
  const change = (status: 0 | 1, callback: ((event: E) => void) | undefined) => (event: E) => {
    recordEvent(tracked(EVENT_FOCUS_CHANGED, { label, status }, trackingData));
    setFocused(status === 1);
    callback?.(event);
  };
  return { focused, onFocus: change(1, onFocus), onBlur: change(0, onBlur) };
}
