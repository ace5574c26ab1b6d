import type { StyleProp, ViewStyle } from 'react-native';
import { SvgXml } from 'react-native-svg';

export interface IllustrationProps {
  /** One of `SvgImages`. */
  xml: string;
  /** The size given in the document by default. */
  width?: number | `${number}%`;
  height?: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
}

const naturalSize = (xml: string, side: 'width' | 'height') =>
  Number(new RegExp(` ${side}="([\\d.]+)"`).exec(xml)?.[1]);

/** Draws an SVG document. Screen readers skip it, since the text beside it says the same. */
export function Illustration({
  xml,
  width = naturalSize(xml, 'width'),
  height = naturalSize(xml, 'height'),
  style,
}: IllustrationProps) {
  return <SvgXml aria-hidden height={height} style={style} width={width} xml={xml} />;
}
