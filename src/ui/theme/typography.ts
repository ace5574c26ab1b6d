import { TextType } from '@/names/textTypes';
import { isAndroid } from '@/services/platformChecks';

/** Font faces by family and weight; an empty text means that the family has no such face. */
export const FONTS = {
  primary: {
    w300: { normal: 'Nunito-Light', italic: 'Nunito-LightItalic' },
    w400: { normal: 'Nunito-Regular', italic: 'Nunito-Italic' },
    wNormal: { normal: 'Nunito-Regular', italic: 'Nunito-Italic' },
    w500: { normal: '', italic: '' },
    w600: { normal: 'Nunito-SemiBold', italic: '' },
    w700: { normal: 'Nunito-Bold', italic: '' },
    w800: { normal: 'Nunito-ExtraBold', italic: '' },
    w900: { normal: 'Nunito-Black', italic: '' },
  },
  inter: {
    w300: { normal: '', italic: '' },
    w400: { normal: 'Inter-Regular', italic: '' },
    wNormal: { normal: 'Inter-Regular', italic: '' },
    w500: { normal: 'Inter-Medium', italic: '' },
    w600: { normal: '', italic: '' },
    w700: { normal: 'Inter-Bold', italic: '' },
    w800: { normal: 'Inter-ExtraBold', italic: '' },
    w900: { normal: '', italic: '' },
  },
} as const;

type Weight = 'normal' | '400' | '500' | '600' | '700';

export interface TextStyleEntry {
  fontFamily: string;
  fontSize: number;
  fontWeight: Weight;
  lineHeight?: number;
  letterSpacing?: number;
}

/** On Android the font file already has its weight: with a `fontWeight`, Android would make the text bolder still. */
function style(
  fontFamily: string,
  fontSize: number,
  weight: Weight,
  lineHeight?: number,
  letterSpacing?: number,
): TextStyleEntry {
  const fontWeight = isAndroid() ? 'normal' : weight;
  return {
    fontFamily,
    fontSize,
    fontWeight,
    ...(lineHeight === undefined ? null : { lineHeight }),
    ...(letterSpacing === undefined ? null : { letterSpacing }),
  };
}

export const TEXT_STYLE: Record<TextType, TextStyleEntry> = {
  HEADLINE0: style('Nunito-Regular', 36, 'normal', 48),
  HEADLINE1: style('Nunito-SemiBold', 30, '600', 40),
  HEADLINE2: style('Nunito-Bold', 24, '700', 32),
  HEADLINE3: style('Nunito-Bold', 20, '700', 28),
  HEADLINE4: style('Nunito-Bold', 16, '700', 24),
  HEADLINE5: style('Nunito-Bold', 40, '700', 44),
  BODY: style('Nunito-Regular', 14, 'normal', 24, -0.15),
  SUBTITLE1: style('Nunito-SemiBold', 16, '600', 24),
  SUBTITLE2: style('Nunito-SemiBold', 14, '600', 24),
  SUBTITLE3: style('Nunito-Regular', 14, '400', 24),
  SUBTITLE4: style('Nunito-SemiBold', 20, '600', 28),
  SUBTITLE5: style('Nunito-Regular', 16, '500', 26),
  TAG: style('Nunito-SemiBold', 12, '600', 20),
  TAG2: style('Nunito-Bold', 12, '700', 20),
  TAG3: style('Nunito-Regular', 12, '400', 20),
  TAG4: style('Nunito-SemiBold', 10, '600', 14),
  TAG5: style('Nunito-Regular', 12, '600', 16),
  ACTION: style('Nunito-Bold', 14, '700', 24),
  H1: style('Nunito-Bold', 18, '700', 24),
  H2: style('Nunito-Bold', 16, 'normal'),
  H3: style('Nunito-Bold', 14, 'normal'),
  TITLE1: style('Nunito-Bold', 64, 'normal'),
  TITLE2: style('Nunito-Bold', 32, '700'),
  TITLE3: style('Nunito-Bold', 24, 'normal'),
  TITLE4: style('Nunito-Bold', 24, 'normal'),
  TITLE5: style('Nunito-Bold', 20, 'normal'),
  BODY1: style('Nunito-Regular', 16, '400', 26),
  BODY2: style('Nunito-Regular', 14, 'normal', 22),
  BODY3: style('Nunito-Regular', 12, '400', 18),
  BODY4: style('Nunito-Regular', 12, '400', 20),
  BODY5: style('Nunito-SemiBold', 12, 'normal', 24),
  INPUT: style('Nunito-SemiBold', 16, 'normal'),
  ACTION1: style('Nunito-Bold', 16, 'normal'),
  ACTION2: style('Nunito-Bold', 14, 'normal'),
  ACTION3: style('Nunito-Bold', 12, 'normal'),
  LABEL: style('Nunito-SemiBold', 12, 'normal'),
  LABEL2: style('Nunito-SemiBold', 10, 'normal', 16),
  LABEL3: style('Nunito-SemiBold', 12, 'normal', 16),
  LABEL4: style('Nunito-Regular', 10, '400', 24),
  LABEL5: style('Nunito-Bold', 10, '700', 20),
  SUPERSMALL: style('Nunito-Bold', 10, '700', 16),
};

/** Placeholders are sized by it; 0 for a style without a line height. */
export const getLineHeight = (type: TextType): number => TEXT_STYLE[type].lineHeight ?? 0;

export { TextType };
