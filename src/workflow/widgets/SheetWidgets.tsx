import { useEffect, useRef } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { EVENT_POPUP_STATE_CHANGED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { BottomSheet, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { DIMENS } from '@/ui/theme/dimens';
import { changeComponent, findComponent } from '../components';
import type { Component } from '../types';
import { Draw, DrawAll, useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';
import { Scrolls } from './LongList';

const sectionStyle = { gap: DIMENS.paddingMedium };
const contentStyle = { padding: DIMENS.padding, gap: DIMENS.margin };

/** The greatest height of a sheet, as a part of the window's height. */
const MAX_HEIGHT = 0.9;

/** After this time the user can close a sheet that waits for a request. */
const SLOW_MS = 5000;

/** While a button of the sheet sends a request, the others are disabled, since "Cancel" could not undo it. */
const withOthersDisabled = (footer: Component[]): Component[] =>
  findComponent(footer, (part) => part.componentType === 'Button' && part.isBusy === true)
    ? changeComponent(
        footer,
        (part) => part.componentType === 'Button' && !part.isBusy,
        (part) => ({ ...part, disabled: true }) as Component,
      )
    : footer;

export function BottomSheetWidget({ component }: WidgetProps<'BottomSheet'>) {
  const drawing = useDrawing();
  const window = useWindowDimensions();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const { isHidden = false, isWait = false, heading, content, footer, trackingData } = component;
  const isLong = useIsSlow(isWait && !isHidden, SLOW_MS);
  return (
    <BottomSheet
      closeOnDragDown={component.closeOnDragDown ?? true}
      closeOnPressBack={isLong || component.closeOnPressBack}
      closeOnPressMask={isLong || component.closeOnMaskTouch}
      customStyles={{ container: { maxHeight: window.height * MAX_HEIGHT } }}
      hasList
      onClose={(reason) => {
        if (reason !== 'user') return;
        drawing.setHidden(component, true);
        if (component.leave) void drawing.run(component, component.leave);
      }}
      open={!isHidden}
      trackingData={trackingData && { extraInfo }}
    >
      <View style={[contentStyle, { flexShrink: 1 }, style]}>
        {heading?.length ? <View style={sectionStyle}>{DrawAll({ components: heading })}</View> : null}
        <ScrollView contentContainerStyle={sectionStyle} style={{ flexGrow: 0 }}>
          <Scrolls value={null}>{DrawAll({ components: content })}</Scrolls>
        </ScrollView>
        {footer?.length ? (
          <View style={sectionStyle}>{DrawAll({ components: isWait ? withOthersDisabled(footer) : footer })}</View>
        ) : null}
      </View>
    </BottomSheet>
  );
}

export function ConfirmAlertWidget({ component }: WidgetProps<'ConfirmAlert'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const { isHidden = false, title, confirmDescription, yesButton, noButton, trackingData } = component;
  // While the request is running, the user can't cancel it. If it takes long, they can close the alert.
  const isSent = yesButton.isBusy === true;
  const isLong = useIsSlow(isSent, SLOW_MS);
  const isFirst = useRef(true);
  useEffect(() => {
    if (trackingData && (!isHidden || !isFirst.current)) {
      recordEvent({ eventName: EVENT_POPUP_STATE_CHANGED, extraInfo: { state: isHidden ? 0 : 1, ...extraInfo } });
    }
    isFirst.current = false;
  }, [isHidden]);
  return (
    <BottomSheet
      closeOnPressBack={!isSent || isLong}
      closeOnPressMask={!isSent || isLong}
      onClose={(reason) => {
        if (reason === 'user') drawing.setHidden(component, true);
      }}
      open={!isHidden}
    >
      <View accessibilityRole="alert" style={contentStyle}>
        <TextView type={TextType.Headline3}>{title}</TextView>
        <Draw component={confirmDescription} />
        <View style={sectionStyle}>
          <Draw component={yesButton} />
          <Draw component={isSent ? { ...noButton, disabled: true } : noButton} />
        </View>
      </View>
    </BottomSheet>
  );
}
