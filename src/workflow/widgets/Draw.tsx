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

/** The widget that draws each kind of component. Headers, tabs and menu options come with what holds them. */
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

/** These stay in place while hidden, to open and close with a movement. */
const movable: Component['componentType'][] = ['BottomSheet', 'ConfirmAlert'];

/** Draws one component. An unchanged one is left alone, whatever else is painted anew. */
export const Draw = memo(function Draw({ component }: { component: Component }) {
  const { componentType, isHidden } = component;
  const Widget = useCanvas().palette[componentType] as ComponentType<{ component: Component }> | undefined;
  return Widget && (!isHidden || movable.includes(componentType)) ? <Widget component={component} /> : null;
});

export function DrawAll({ components = [] }: { components?: Component[] | undefined }) {
  return components.map((component) => <Draw key={component.id} component={component} />);
}

/** The value at a place of the canvas store. A change elsewhere redraws nothing. */
export function useStored(node: Key): unknown {
  const { store } = useDrawing();
  return useSyncExternalStore(
    (changed) => store.subscribe(node, changed),
    () => store.get(node),
  );
}

/** Colours of a canvas are tokens, so that they follow the theme. */
export function useStyle(style: Style | undefined): ViewStyle & NativeTextStyle {
  const theme = useTheme();
  if (!style) return {};
  const values = Object.entries(style).map(([name, value]) => {
    return [name, typeof value === 'string' && value in Color ? theme[value as ColorToken] : value];
  });
  return Object.fromEntries(values);
}

/** Tracking fields that name a stored key carry its value. */
export function useExtraInfo({ trackingData, row }: { trackingData?: TrackingData } & Pick<Component, 'row'>) {
  const { store } = useDrawing();
  const fields = Object.entries(trackingData?.extraInfo ?? {});
  return Object.fromEntries(fields.map(([name, value]) => [name, resolve(store, value, row)]));
}

/** With the space between components, the distance that fields keep from each other. */
export const fieldSpace = { marginVertical: (DIMENS.fieldMargin - DIMENS.margin) / 2 };

export const isTappable = ({ actions }: Component): boolean =>
  Boolean(actions?.some(({ triggerOn = Event.Click }) => triggerOn === Event.Click));
