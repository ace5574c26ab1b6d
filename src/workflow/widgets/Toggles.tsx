import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_CHECKBOX_CLICKED, EVENT_SWITCH_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { Icon, Otp, Switch, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useDrawing, useExtraInfo, useStored, useStyle, type WidgetProps } from './Draw';

export function Tick({ component }: WidgetProps<'CheckBox'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const isTicked = useStored(component.node) === true;
  return (
    <Touchable
      accessibilityLabel={component.name}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isTicked }}
      disabled={component.disabled}
      hitSlop={DIMENS.paddingMedium}
      onPress={() => void drawing.enter(component, !isTicked)}
      style={style}
      trackingData={{ eventName: EVENT_CHECKBOX_CLICKED, extraInfo: { value: !isTicked, ...extraInfo } }}
    >
      <Icon name={isTicked ? 'checkbox-filled' : 'checkbox-blank'} type={isTicked ? 'active' : 'normal'} />
    </Touchable>
  );
}

export function Flip({ component }: WidgetProps<'SimpleSwitch'>) {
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

export function Code({ component }: WidgetProps<'Otp'>) {
  const drawing = useDrawing();
  const style = useStyle(component.style);
  const held = useStored(component.node);
  const code = typeof held === 'string' ? held : '';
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
