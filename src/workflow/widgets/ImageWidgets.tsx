import { Image } from 'expo-image';
import { View } from 'react-native';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { settings } from '@/services/settings';
import { Icon, Spinner, Touchable } from '@/ui/kit';
import { useImageRetry } from '@/ui/kit/useImageRetry';
import type { IconComponent } from '../types';
import { isTappable, useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';

const sizes = { s: 16, m: 24, l: 32, xl: 48 };

const sizeOf = ({ size = 'm' }: IconComponent) => (typeof size === 'number' ? size : sizes[size]);

/** Enlarges the touch area of a small icon. */
const largerTouchArea = { top: 12, bottom: 12, left: 12, right: 12 };

export function IconWidget({ component }: WidgetProps<'Icon'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const { iconName, iconType, attributes, trackingData } = component;
  const icon = <Icon name={iconName} size={sizeOf(component)} type={iconType ?? attributes?.type} />;
  if (!isTappable(component)) return <View style={style}>{icon}</View>;
  return (
    <Touchable
      accessibilityLabel={component.name ?? iconName}
      hitSlop={largerTouchArea}
      onPress={() => void drawing.press(component)}
      style={style}
      trackingData={trackingData && { eventName: EVENT_ICON_CLICKED, extraInfo }}
    >
      {icon}
    </Touchable>
  );
}

/** Canvases give an address, or only the name of a picture on the asset host, such as "ItrHome". */
const addressOf = (source: string) =>
  /^[a-z]+:/.test(source) ? source : `${settings.ASSET_HOST}/tallix/images/${source}.png`;

export function ImageWidget({ component }: WidgetProps<'Image'>) {
  const { width = '100%', height = 160, ...style } = useStyle(component.style);
  const source = component.source ? addressOf(component.source) : undefined;
  const [tries, noteFailure] = useImageRetry(source);
  if (!source) return null;
  return (
    <View style={[{ width, height }, style]}>
      <Image
        accessibilityLabel=""
        contentFit="contain"
        key={tries}
        onError={noteFailure}
        source={source}
        style={{ flex: 1 }}
      />
    </View>
  );
}

export function LoaderWidget({ component }: WidgetProps<'Loader'>) {
  const style = useStyle(component.style);
  return <Spinner size={component.size === 'xl' ? 'large' : 'small'} style={style} />;
}
