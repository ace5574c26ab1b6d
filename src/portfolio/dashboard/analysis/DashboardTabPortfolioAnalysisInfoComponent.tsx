import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Pager } from '@/ui/widgets/Pager';
import { PagerDots } from '@/ui/widgets/PagerDots';
import { DistributionCard } from './DistributionCard';
import { getAnalysisPages, getPageHeight, type PageType, type PortfolioAnalysis } from './portfolioAnalysis';

interface DashboardTabPortfolioAnalysisInfoProps {
  portfolioAnalysis: PortfolioAnalysis;
  hasImportedFunds: boolean;
  onViewAllPress: () => void;
}

const styles = StyleSheet.create({
  strip: { height: 8 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: DIMENS.padding,
  },
  page: { flex: 1, paddingHorizontal: DIMENS.margin },
  dots: { alignSelf: 'center', marginTop: DIMENS.marginMedium },
});

/** The distributions of the portfolio, one on each page. It starts with the categories. */
export function DashboardTabPortfolioAnalysisInfoComponent({
  portfolioAnalysis,
  hasImportedFunds,
  onViewAllPress,
}: DashboardTabPortfolioAnalysisInfoProps) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const pages = useMemo(() => getAnalysisPages(portfolioAnalysis), [portfolioAnalysis]);
  const [chosen, setChosen] = useState<PageType>('CATEGORY');
  const placeOf = (wanted: PageType) => pages.findIndex(({ type }) => type === wanted);
  // The selected page is kept when newer data arrive, unless they have no such page.
  const shown = [placeOf(chosen), placeOf('CATEGORY'), 0].find((place) => place >= 0) ?? 0;
  return (
    <View>
      <View style={[styles.strip, { backgroundColor: theme[Color.BG48] }]} />
      <View style={styles.head}>
        <TextView type={TextType.Headline4}>Portfolio Analysis</TextView>
        <Touchable
          hitSlop={12}
          onPress={onViewAllPress}
          trackingData={{
            eventName: EVENT_TEXT_CLICKED,
            extraInfo: { label: 'View All', header: 'Portfolio Analysis' },
          }}
        >
          <TextView color={Color.CtaText2} type={TextType.Action}>
            View All
          </TextView>
        </Touchable>
      </View>
      <Pager
        animated={false}
        onPage={(page) => pages[page] && setChosen(pages[page].type)}
        page={shown}
        style={{ height: getPageHeight(width) }}
      >
        {pages.map((page) => (
          <View key={page.type} style={styles.page}>
            <DistributionCard hasImportedFunds={hasImportedFunds} page={page} />
          </View>
        ))}
      </Pager>
      <PagerDots count={pages.length} page={shown} style={styles.dots} />
    </View>
  );
}
