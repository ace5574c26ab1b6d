import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SWITCH_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { OneTapVerificationModule, onNativeEvent } from '@/platform/nativeModules';
import { recordPress } from '@/services/analytics';
import { CheckBox, Switch, TextView } from '@/ui/kit';
import { Otp } from '@/ui/kit/Otp';
import { DIMENS } from '@/ui/theme/dimens';
import type { OtpComponent } from '../types';
import { useDrawing, useExtraInfo, useStored, useStyle, type WidgetProps } from './Draw';

export function CheckBoxWidget({ component }: WidgetProps<'CheckBox'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  return (
    <CheckBox
      accessibilityLabel={component.label ?? component.name}
      label={component.label}
      onValueChange={(value) => void drawing.enter(component, value)}
      style={style}
      trackingData={{ extraInfo }}
      value={useStored(component.node) === true}
    />
  );
}

export function SimpleSwitchWidget({ component }: WidgetProps<'SimpleSwitch'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const isOn = useStored(component.node) === true;
  const text = isOn ? component.activeText : component.inactiveText;
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin }, style]}>
      {text ? (
        <TextView color={Color.Text2} type={TextType.Action}>
          {text}
        </TextView>
      ) : null}
      <Switch
        accessibilityLabel={text ?? String(extraInfo.label ?? component.name ?? '')}
        disabled={component.disabled}
        onValueChange={(value) => {
          const fields = { state: value ? 1 : 0, ...extraInfo };
          recordPress({ eventName: EVENT_SWITCH_CLICKED, extraInfo: fields });
          void drawing.enter(component, value);
        }}
        value={isOn}
      />
    </View>
  );
}

/** Reads the code from the text message that contains it: the first group of characters with the right length. */
function useCodeFromMessage({ autofill = false, maxLength, keyPadType }: OtpComponent, take: (code: string) => void) {
  const latest = useRef(take);
  latest.current = take;
  useEffect(() => {
    const reader = autofill ? OneTapVerificationModule : undefined;
    if (!reader) return;
    const signs = keyPadType === 'Alphabetic' ? '[A-Z\\d]' : '\\d';
    const pattern = new RegExp(`(?<!${signs})${signs}{${maxLength}}(?!${signs})`);
    const forget = onNativeEvent('ONE_TAP_SMS_RETRIEVED', ({ sms }) => {
      const code = pattern.exec(sms)?.[0];
      if (code) latest.current(code);
    });
    // Without the reader the user types the code.
    reader.startNativeSmsListener().catch(() => {});
    return () => {
      forget();
      reader.stopNativeSmsListener().catch(() => {});
    };
  }, [autofill, maxLength, keyPadType]);
}

export function OtpWidget({ component }: WidgetProps<'Otp'>) {
  const drawing = useDrawing();
  const style = useStyle(component.style);
  const held = useStored(component.node);
  const code = typeof held === 'string' ? held : '';
  useCodeFromMessage(component, (read) => void drawing.enter(component, read));
  return (
    <View style={[{ gap: DIMENS.paddingMedium }, style]}>
      {component.title ? <TextView type={TextType.Label}>{component.title}</TextView> : null}
      <Otp
        inputType={component.keyPadType === 'Alphabetic' ? 1 : 0}
        onChange={(next) => {
          if (next !== code) void drawing.enter(component, next);
        }}
        otp={code}
        otpLength={component.maxLength}
      />
    </View>
  );
}
