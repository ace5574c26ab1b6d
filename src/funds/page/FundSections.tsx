import { type ComponentType as Component, type RefObject, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import type { ComponentType } from '@/names/schemaEnums';
import { lookup } from '@/services/lookup';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Chart } from './Chart';
import { FundContext, useFund } from './FundContext';
import { FundInfo } from './FundInfo';
import { FundQuote } from './FundQuote';
import { HeaderBar } from './HeaderBar';
import { NfoDetailsCard } from './NfoDetailsCard';
import { CollapsibleList } from './sections/CollapsibleList';
import { Documents } from './sections/Documents';
import { MiniInsight } from './sections/MiniInsight';
import { SimilarFunds } from './sections/SimilarFunds';

export interface SectionProps {
  /** What a share takes a picture of. */
  chart: RefObject<View | null>;
  /** A control is being dragged: the page must not scroll. */
  onDrag: (isDragging: boolean) => void;
}

const styles = StyleSheet.create({
  sections: { paddingBottom: DIMENS.largeMargin, gap: DIMENS.margin },
  framed: { marginHorizontal: DIMENS.margin },
});

function ChartSection({ chart, onDrag }: SectionProps) {
  const theme = useTheme();
  return (
    <View collapsable={false} ref={chart} style={{ backgroundColor: theme[Color.BG] }}>
      <Chart onDrag={onDrag} />
    </View>
  );
}

/** What opens and closes, for a real purchase only, and the fund's papers. */
function MoreOnFund() {
  const { folioType } = useContext(FundContext);
  const { collapsibleInfo } = useFund();
  if (!collapsibleInfo) return null;
  return (
    <View>
      {folioType === 'real' ? <CollapsibleList /> : null}
      <Documents />
    </View>
  );
}

/** What the server may name. A kind that is not here draws nothing. */
const SECTIONS: Partial<Record<ComponentType, Component<SectionProps>>> = {
  CHART: ChartSection,
  HEADER: HeaderBar,
  INFO: () => (useFund().info ? <FundInfo style={styles.framed} /> : null),
  QUOTE: FundQuote,
  NFO_DETAIL: () => <NfoDetailsCard style={styles.framed} />,
  MINI_INSIGHTS: MiniInsight,
  COLLAPSIBLE: MoreOnFund,
  SIMILAR_FUNDS: SimilarFunds,
};

/** The parts of a fund's page, in the server's order. */
export function FundSections(props: SectionProps) {
  const { renderInfo } = useFund();
  return (
    <View style={styles.sections}>
      {renderInfo?.componentOrder?.map((kind, position) => {
        const Section = lookup(SECTIONS, kind, undefined);
        // biome-ignore lint/suspicious/noArrayIndexKey: a kind may stand twice, and the order is the server's
        return Section ? <Section {...props} key={position} /> : null;
      })}
    </View>
  );
}
