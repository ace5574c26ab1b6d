import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Pager } from '@/ui/widgets/Pager';
import { InkCard } from './InkCard';

const PAGE_HEIGHT = 52;

const styles = StyleSheet.create({
  card: { padding: DIMENS.padding, paddingBottom: DIMENS.paddingMedium },
  top: { flexDirection: 'row', gap: DIMENS.margin },
  left: { flex: 1 },
  value: { marginTop: DIMENS.tinyMargin },
  invested: { marginTop: DIMENS.smallMargin },
  right: { alignItems: 'center', gap: DIMENS.smallMargin },
  returns: { alignItems: 'center', borderRadius: DIMENS.radius8, padding: DIMENS.mediumPadding },
  line: { height: 1, marginVertical: DIMENS.marginMedium },
  pager: { flexDirection: 'row', alignItems: 'center' },
  pages: { flex: 1, height: PAGE_HEIGHT },
  page: { alignItems: 'center', justifyContent: 'center', height: PAGE_HEIGHT },
  arrow: {
    width: DIMENS.actionableHeight,
    height: DIMENS.actionableHeight,
    marginHorizontal: -DIMENS.marginMedium,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

export interface FigurePage {
  /** The title above the figure, and the page's name in analytics. */
  key: string;
  figure: ReactNode;
}

interface FigurePagesProps {
  pages: readonly FigurePage[];
  /** The portfolio's data for the analytics event of an arrow. */
  details: object;
}

function FigurePages({ pages, details }: FigurePagesProps) {
  const [chosen, setPage] = useState(0);
  const page = Math.min(chosen, pages.length - 1);
  const arrow = (label: 'Left' | 'Right') => {
    const next = (page + (label === 'Left' ? pages.length - 1 : 1)) % pages.length;
    const extraInfo = {
      label,
      header: pages[page]?.key,
      investmentDetails: details,
      viewLabel: pages[next]?.key,
    };
    return (
      <Touchable
        accessibilityLabel={label === 'Left' ? 'Previous figure' : 'Next figure'}
        onPress={() => setPage(next)}
        style={styles.arrow}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo }}
      >
        <Icon color={Color.Text1} name={label === 'Left' ? 'chevron-left' : 'chevron-right'} />
      </Touchable>
    );
  };
  return (
    <View style={styles.pager}>
      {arrow('Left')}
      <Pager onPage={setPage} page={page} style={styles.pages}>
        {pages.map(({ key, figure }) => (
          <View key={key} style={styles.page}>
            <TextView color={Color.Text2} type={TextType.Tag}>
              {key.trim()}
            </TextView>
            {figure}
          </View>
        ))}
      </Pager>
      {arrow('Right')}
    </View>
  );
}

interface ContentProps extends FigurePagesProps {
  value: ReactNode;
  /** The formatted date of the values. */
  day: string;
  /** Formatted. */
  invested: string;
  returns: ReactNode;
  /** Background of the returns. */
  tint?: string;
}

function Content({ value, day, invested, returns, tint, ...figures }: ContentProps) {
  const theme = useTheme();
  return (
    <>
      <View style={styles.top}>
        <View style={styles.left}>
          <TextView color={Color.Text2} type={TextType.Tag}>
            Current Value
          </TextView>
          <View style={styles.value}>{value}</View>
          <TextView color={Color.Text3} type={TextType.Tag}>{`as on ${day}`}</TextView>
          <TextView style={styles.invested} type={TextType.Subtitle2}>
            {`Invested: ${invested}`}
          </TextView>
        </View>
        <View style={styles.right}>
          <TextView color={Color.Text2} type={TextType.Tag}>
            Overall Returns
          </TextView>
          <View style={[styles.returns, { backgroundColor: tint ?? theme[Color.BG18] }]}>{returns}</View>
        </View>
      </View>
      <View style={[styles.line, { backgroundColor: theme[Color.Border1] }]} />
      <FigurePages {...figures} />
    </>
  );
}

/** The value of a portfolio, the invested amount and the returns, with pages of further figures. */
export const ValueCard = ({ style, ...content }: ContentProps & { style?: StyleProp<ViewStyle> }) => (
  <InkCard style={[styles.card, style]}>
    <Content {...content} />
  </InkCard>
);
