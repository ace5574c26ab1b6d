import { useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { captureIfPossible } from '@/platform/capture';
import { share } from '@/platform/share';
import { recordPress } from '@/services/analytics';
import { getShareMessageForPortfolio } from '@/services/shareMessages';
import { Bar } from '@/ui/charts/Bars';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { GradientV2 } from '@/ui/widgets/GradientV2';
import { Selector03 } from '@/ui/widgets/Selector03';
import { DistributionRing } from './DistributionRing';
import { EntriesSheet } from './EntriesSheet';
import {
  type AnalysisPage,
  type DistributionEntry,
  getDataBasedOnUiList,
  getSectorsShown,
  type PageType,
} from './portfolioAnalysis';

interface Kind {
  title: string;
  subtitle: string;
  /** The card's name in analytics. */
  category: string;
  /** The average distribution of other investors. */
  averages: readonly string[];
}

const KINDS: Record<PageType, Kind> = {
  CATEGORY: {
    title: 'Category Distribution',
    subtitle: 'Here is how your portfolio is distributed towards the categories',
    category: 'Category Distribution',
    averages: ['Equity - 60%   |   Debt - 20%   |   Hybrid - 20%'],
  },
  MARKET_CAP: {
    title: 'Market Cap Allocation (Equity)',
    subtitle: 'Your portfolio distribution towards major market capitalisations.',
    category: 'Market Cap Allocation',
    averages: ['Large Cap - 40%   |   Multi Cap - 20%', 'Mid Cap - 20%   |   Small Cap - 20%'],
  },
  SECTORAL: {
    title: 'Sectoral Distribution',
    subtitle: 'These are the major economic sectors you have invested in.',
    category: 'Sectoral Distribution',
    averages: [],
  },
};

/** On narrower phones, the longest title only fits in a smaller font. */
const ROOMY = 390;

const VIEWS = ['All Investments', 'Vontra App'] as const;

const styles = StyleSheet.create({
  card: { flexGrow: 1, borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8, overflow: 'hidden' },
  body: { flexGrow: 1, padding: DIMENS.padding, justifyContent: 'space-between', gap: DIMENS.margin },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: DIMENS.mediumMargin },
  title: { flex: 1 },
  subtitle: { minHeight: 48 },
  sectors: { flexGrow: 1, gap: DIMENS.largeMargin },
  more: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', minHeight: 30 },
  switch: { flexDirection: 'row', justifyContent: 'center' },
  averages: { padding: DIMENS.paddingMedium, alignItems: 'center' },
});

function Averages({ of }: { of: readonly string[] }) {
  const theme = useTheme();
  return (
    <View style={[styles.averages, { backgroundColor: theme[Color.BG27] }]}>
      {['Investors on Vontra App have an average split of:', ...of].map((line) => (
        <TextView color={Color.Text3} key={line} type={TextType.Body3}>
          {line}
        </TextView>
      ))}
    </View>
  );
}

function Sectors({ entries, onMore }: { entries: readonly DistributionEntry[]; onMore: () => void }) {
  const { width } = useWindowDimensions();
  const shown = getSectorsShown(entries.length, width);
  return (
    <View style={styles.sectors}>
      {entries.slice(0, shown).map(({ category, weightage }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the server may name two entries alike
        <Bar figureType={TextType.Tag3} key={place} name={category} type={TextType.Tag3} value={weightage} />
      ))}
      {shown < entries.length ? (
        <Touchable hitSlop={9} onPress={onMore} style={styles.more}>
          <TextView color={Color.CtaText2} type={TextType.Action}>
            View More Sectors
          </TextView>
          <Icon name="chevron-right" type="active" />
        </Touchable>
      ) : null}
    </View>
  );
}

interface DistributionCardProps {
  page: AnalysisPage;
  /** Offers the distribution of only what was bought in this app. */
  hasImportedFunds: boolean;
}

/** One distribution of the portfolio: by category, by the size of the companies or by sector. */
export function DistributionCard({ page: { type, data }, hasImportedFunds }: DistributionCardProps) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const card = useRef<View>(null);
  const [view, setView] = useState(0);
  const [isSheetOpen, setSheetOpen] = useState(false);
  const { title, subtitle, category, averages } = KINDS[type];
  const isSectoral = type === 'SECTORAL';
  const entries = view === 0 || !hasImportedFunds ? data.all : data.vontra;
  const parts = useMemo(() => getDataBasedOnUiList(entries), [entries]);

  const extraInfo = { header: 'Portfolio Analysis', category };
  const openAll = () => {
    recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'View More Sectors', ...extraInfo } });
    setSheetOpen(true);
  };
  const shareCard = async () => {
    await share.open({
      url: await captureIfPossible(card),
      message: getShareMessageForPortfolio(),
      title: '',
      subject: '',
    });
  };
  const ground = isSectoral ? [theme[Color.BG3], theme[Color.BG3]] : [theme[Color.BG27], theme[Color.BG3]];
  const isFine = type === 'MARKET_CAP' && parts.some(({ value }) => value < 5);
  return (
    <>
      <View collapsable={false} ref={card} style={[styles.card, { borderColor: theme[Color.Border1] }]}>
        <GradientV2 colors={ground} otherProps={{ useAngle: true, angle: 165 }} style={styles.body}>
          <View>
            <View style={styles.head}>
              <TextView
                numberOfLines={1}
                style={styles.title}
                type={width < ROOMY ? TextType.Headline4 : TextType.Headline3}
              >
                {title}
              </TextView>
              <Touchable
                accessibilityLabel="Share"
                hitSlop={12}
                onPress={() => void shareCard().catch(console.debug)}
                trackingData={
                  isSectoral
                    ? undefined
                    : { eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Share', ...extraInfo } }
                }
              >
                <Icon name="share" />
              </Touchable>
            </View>
            <TextView color={Color.Text3} numberOfLines={2} style={styles.subtitle} type={TextType.Body}>
              {subtitle}
            </TextView>
          </View>
          {isSectoral ? (
            <Sectors entries={entries} onMore={openAll} />
          ) : (
            <DistributionRing
              gap={isFine ? 2 : 6}
              leastLabelled={type === 'MARKET_CAP' ? 2 : 0}
              onRest={openAll}
              parts={parts}
            />
          )}
          {hasImportedFunds ? (
            <View style={styles.switch}>
              <Selector03 extraInfo={extraInfo} items={VIEWS} onSelect={setView} selecteIndex={view} />
            </View>
          ) : null}
        </GradientV2>
        {averages.length ? <Averages of={averages} /> : null}
      </View>
      <EntriesSheet entries={entries} onClose={() => setSheetOpen(false)} open={isSheetOpen} title={title} />
    </>
  );
}
