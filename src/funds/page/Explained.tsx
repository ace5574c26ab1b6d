import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { getProductCategory } from '@/services/fundUtils';
import { TextView } from '@/ui/kit';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Tooltip } from '@/ui/widgets/Tooltip';
import { useFund } from './FundContext';

interface ExplainedProps {
  text: string;
  /** The lines of the tooltip. Without them, the text cannot be tapped. */
  tooltip: readonly string[] | null | undefined;
  /** The colour of a line between them. */
  separator?: ColorToken;
}

const styles = StyleSheet.create({
  // The underline takes no space, so that texts with and without it are aligned.
  anchor: { borderBottomWidth: 1, borderStyle: 'dotted', marginBottom: -1 },
  separator: { height: 2, marginVertical: 16 },
});

/** The analytics event of a tooltip on a fund's page. */
export function useTooltipTracking() {
  const fund = useFund();
  return (label: string | null | undefined, more?: Record<string, unknown>) => ({
    eventName: EVENT_TEXT_CLICKED,
    extraInfo: {
      label,
      type: 'ToolTip',
      category: getProductCategory(fund),
      nfoStatus: fund.nfoDetails?.nfoState,
      ...more,
    },
  });
}

/** The text of `Explained`, without a tooltip. */
export const Word = ({ text }: Pick<ExplainedProps, 'text'>) => (
  <TextView color={Color.Text3} type={TextType.Tag}>
    {text}
  </TextView>
);

/** A short text. If it has a tooltip, it is underlined with dots, and a tap opens the tooltip. */
export function Explained({ text, tooltip, separator }: ExplainedProps) {
  const theme = useTheme();
  const tracking = useTooltipTracking();
  const word = <Word text={text} />;
  if (!tooltip) return word;
  return (
    <Tooltip
      content={tooltip.map((sentence, position) => (
        <View key={sentence}>
          {separator && position > 0 ? (
            <View style={[styles.separator, { backgroundColor: theme[separator] }]} />
          ) : null}
          <TextView color={Color.ContrastText} type={TextType.Tag}>
            {sentence}
          </TextView>
        </View>
      ))}
      trackingData={tracking(text)}
    >
      <View style={[styles.anchor, { borderColor: theme[Color.Text4] }]}>{word}</View>
    </Tooltip>
  );
}
