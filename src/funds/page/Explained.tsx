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
  /** One line each; without them the text is just a text. */
  tooltip: readonly string[] | null | undefined;
  /** Between the lines. */
  separator?: ColorToken;
}

const styles = StyleSheet.create({
  // The line takes no room: words with and without it stand level.
  anchor: { borderBottomWidth: 1, borderStyle: 'dotted', marginBottom: -1 },
  separator: { height: 2, marginVertical: 16 },
});

/** What every tooltip of the page records. */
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

/** A word as it stands with or without an explanation. */
export const Word = ({ text }: Pick<ExplainedProps, 'text'>) => (
  <TextView color={Color.Text3} type={TextType.Tag}>
    {text}
  </TextView>
);

/** A short word, underlined with dots when a tap explains it. */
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
