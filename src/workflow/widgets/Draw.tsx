import { type ComponentType, createContext, memo, useContext, useSyncExternalStore } from 'react';
import type { TextStyle as NativeTextStyle, ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { Drawing } from '../drawing';
import { Event } from '../names';
import { resolve } from '../stores';
import type { Component, ComponentOf, Key, Style, TrackingData } from '../types';

export interface WidgetProps<T extends Component['componentType']> {
  component: ComponentOf<T>;
}

/** The widget for each type of component. Tabs have none, since their header draws them. */
export type ColorPalette = { [T in Component['componentType']]?: ComponentType<WidgetProps<T>> };

interface Canvas {
  drawing: Drawing;
  palette: ColorPalette;
}

const CanvasContext = createContext<Canvas | null>(null);
export const CanvasProvider = CanvasContext.Provider;

function useCanvas(): Canvas {
  const canvas = useContext(CanvasContext);
  if (!canvas) throw new Error('A widget stands outside of a canvas');
  return canvas;
}

export const useDrawing = (): Drawing => useCanvas().drawing;

/** These stay mounted while they are hidden, so that they can be animated when they open and close. */
const staysMounted: Component['componentType'][] = ['BottomSheet', 'ConfirmAlert'];

/** Draws one component. It renders again only if its component has changed. */
export const Draw = memo(function Draw({ component }: { component: Component }) {
  const { componentType, isHidden } = component;
  const Widget = useCanvas().palette[componentType] as ComponentType<{ component: Component }> | undefined;
  return Widget && (!isHidden || staysMounted.includes(componentType)) ? <Widget component={component} /> : null;
});

export function DrawAll({ components = [] }: { components?: Component[] | undefined }) {
  return components.map((component) => <Draw key={component.id} component={component} />);
}

/** The value of a key in the canvas store. The widget renders again when it changes. */
export function useStored(node: Key): unknown {
  const { store } = useDrawing();
  return useSyncExternalStore(
    (changed) => store.subscribe(node, changed),
    () => store.get(node),
  );
}

/** The style of a component. Canvases name the colours of the theme, which are replaced by their values here. */
export function useStyle(style: Style | undefined): ViewStyle & NativeTextStyle {
  const theme = useTheme();
  if (!style) return {};
  const values = Object.entries(style).map(([name, value]) => {
    return [name, typeof value === 'string' && value in Color ? theme[value as ColorToken] : value];
  });
  return Object.fromEntries(values);
}

/** The fields that a component adds to its analytics events. Keys of a store are replaced by their values. */
export function useExtraInfo({ trackingData, row }: { trackingData?: TrackingData } & Pick<Component, 'row'>) {
  const { store } = useDrawing();
  const fields = Object.entries(trackingData?.extraInfo ?? {});
  return Object.fromEntries(fields.map(([name, value]) => [name, resolve(store, value, row)]));
}

/** Together with the gap between components, this gives the distance between fields. */
export const fieldSpace = { marginVertical: (DIMENS.fieldMargin - DIMENS.margin) / 2 };

/** Whether a tap on the component runs actions. */
export const isTappable = ({ actions }: Component): boolean =>
  Boolean(actions?.some(({ triggerOn = Event.Click }) => triggerOn === Event.Click));
