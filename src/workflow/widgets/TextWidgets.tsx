import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import type { ColorRole, TextComponent, TextStyle } from '../types';
import { isTappable, useDrawing, useStyle, type WidgetProps } from './Draw';

const types: Record<TextStyle, TextType> = {
  title: TextType.Headline4,
  subtitle: TextType.Subtitle2,
  lightSubtitle: TextType.Subtitle3,
  heading: TextType.H1,
  tag: TextType.Tag,
  caption: TextType.Tag3,
  medium: TextType.Body,
  action: TextType.Action,
  megaS: TextType.Headline3,
  megaM: TextType.Headline2,
};

const colors: Record<ColorRole, ColorToken> = {
  normal: Color.Text1,
  primary: Color.Primary,
  cta: Color.CtaText2,
  error: Color.Error,
  success: Color.Success,
  warning: Color.WarningText1,
  contrast: Color.ContrastText,
  muted: Color.Text3,
};

const mutedTypes: TextStyle[] = ['lightSubtitle', 'caption', 'tag'];

/** Inside a text, the colour alone is not enough to recognise a link. */
const LINK_IN_LINE = { textDecorationLine: 'underline' } as const;

interface WordsProps extends WidgetProps<'Text'> {
  isPiece?: boolean;
}

/** A text, or pieces of text in one line, each with its own style and tap. */
export function TextWidget({ component, isPiece = false }: WordsProps) {
  const drawing = useDrawing();
  const style = useStyle(component.style);
  const { textType = 'medium', color, attributes, subTexts } = component;
  const press = isTappable(component) ? () => void drawing.press(component) : undefined;
  return (
    <TextView
      accessibilityRole={press && 'link'}
      color={colors[color ?? (mutedTypes.includes(textType) ? 'muted' : 'normal')]}
      ellipsizeMode="tail"
      numberOfLines={attributes?.numberOfLines}
      onPress={press}
      style={isPiece && press ? [LINK_IN_LINE, style] : style}
      type={types[textType]}
    >
      {subTexts?.length
        ? subTexts.map((piece: TextComponent) => <TextWidget isPiece key={piece.id} component={piece} />)
        : component.value}
    </TextView>
  );
}

const boxHeight = 160;

export function ScrollableTextWidget({ component }: WidgetProps<'ScrollableText'>) {
  const { style, ...text } = component;
  const boxStyle = useStyle(style);
  return (
    <ScrollView nestedScrollEnabled style={[{ height: boxHeight }, boxStyle]}>
      <TextWidget component={text} />
    </ScrollView>
  );
}
