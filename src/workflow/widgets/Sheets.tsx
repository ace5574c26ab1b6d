import { useEffect, useRef } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { EVENT_POPUP_STATE_CHANGED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { BottomSheet, TextView } from '@/ui/kit';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { DIMENS } from '@/ui/theme/dimens';
import { changeComponent, findComponent } from '../components';
import type { Component } from '../types';
import { Draw, DrawAll, useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';
import { Scrolls } from './LongList';

const part = { gap: DIMENS.paddingMedium };
const edges = { padding: DIMENS.padding, gap: DIMENS.margin };

/** The greatest height of a sheet, as a part of the window's height. */
const tallest = 0.9;

/** After this time the user can close a sheet that waits for a request. */
const LONG_MS = 5000;

/** While a button of the sheet sends a request, the others are disabled, since "Cancel" could not undo it. */
const whileSent = (footer: Component[]): Component[] =>
  findComponent(footer, (part) => part.componentType === 'Button' && part.isBusy === true)
    ? changeComponent(
        footer,
        (part) => part.componentType === 'Button' && !part.isBusy,
        (part) => ({ ...part, disabled: true }) as Component,
      )
    : footer;

export function Sheet({ component }: WidgetProps<'BottomSheet'>) {
  const drawing = useDrawing();
  const window = useWindowDimensions();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const { isHidden = false, isWait = false, heading, content, footer, trackingData } = component;
  const isLong = useIsSlow(isWait && !isHidden, LONG_MS);
  return (
    <BottomSheet
      closeOnDragDown={component.closeOnDragDown ?? true}
      closeOnPressBack={isLong || component.closeOnPressBack}
      closeOnPressMask={isLong || component.closeOnMaskTouch}
      customStyles={{ container: { maxHeight: window.height * tallest } }}
      hasList
      onClose={(reason) => {
        if (reason !== 'user') return;
        drawing.setHidden(component, true);
        if (component.leave) void drawing.run(component, component.leave);
      }}
      open={!isHidden}
      trackingData={trackingData && { extraInfo }}
    >
      <View style={[edges, { flexShrink: 1 }, style]}>
        {heading?.length ? <View style={part}>{DrawAll({ components: heading })}</View> : null}
        <ScrollView contentContainerStyle={part} keyboardShouldPersistTaps="handled" style={{ flexGrow: 0 }}>
          <Scrolls value={null}>{DrawAll({ components: content })}</Scrolls>
        </ScrollView>
        {footer?.length ? (
          <View style={part}>{DrawAll({ components: isWait ? whileSent(footer) : footer })}</View>
        ) : null}
      </View>
    </BottomSheet>
  );
}

export function Alert({ component }: WidgetProps<'ConfirmAlert'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const { isHidden = false, title, confirmDescription, yesButton, noButton, trackingData } = component;
  // While the request is running, the user can't cancel it. If it takes long, they can close the alert.
  const isSent = yesButton.isBusy === true;
  const isLong = useIsSlow(isSent, LONG_MS);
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
      <View accessibilityRole="alert" style={edges}>
        <TextView type={TextType.Headline3}>{title}</TextView>
        <Draw component={confirmDescription} />
        <View style={part}>
          <Draw component={yesButton} />
          <Draw component={isSent ? { ...noButton, disabled: true } : noButton} />
        </View>
      </View>
    </BottomSheet>
  );
}
