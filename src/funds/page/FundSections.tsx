import { type ComponentType as Component, type RefObject, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { Color } from '@/names/colors';
import type { ComponentType } from '@/names/schemaEnums';
import { lookup } from '@/services/lookup';
import { useProgressiveRender } from '@/ui/kit/useProgressiveRender';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Chart, ChartWaiting } from './Chart';
import { FundContext, WithFund } from './FundContext';
import { FundInfo } from './FundInfo';
import { FundQuote } from './FundQuote';
import { HeaderBar } from './HeaderBar';
import { NfoDetailsCard, NfoDetailsWaiting } from './NfoDetailsCard';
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
  const { fund } = useContext(FundContext);
  return (
    <View collapsable={false} ref={chart} style={{ backgroundColor: theme[Color.BG] }}>
      {fund ? <Chart onDrag={onDrag} /> : <ChartWaiting />}
    </View>
  );
}

/** What opens and closes, for a real purchase only, and the fund's papers. */
function MoreOnFund() {
  const { folioType } = useContext(FundContext);
  return (
    <View>
      {folioType === 'real' ? <CollapsibleList /> : null}
      <Documents />
    </View>
  );
}

interface Section {
  Body: Component<SectionProps>;
  /** Without it the fund has no such section. */
  needs?: 'info' | 'collapsibleInfo';
  /** Stands there before the fund has come, and changes in its place. */
  isFirst?: boolean;
}

/** What the server may name. A kind that is not here draws nothing. */
const SECTIONS: Partial<Record<ComponentType, Section>> = {
  HEADER: { Body: HeaderBar, isFirst: true },
  CHART: { Body: ChartSection, isFirst: true },
  INFO: { Body: () => <FundInfo style={styles.framed} />, needs: 'info' },
  QUOTE: { Body: FundQuote },
  NFO_DETAIL: { Body: () => <NfoDetailsCard style={styles.framed} /> },
  MINI_INSIGHTS: { Body: MiniInsight },
  COLLAPSIBLE: { Body: MoreOnFund, needs: 'collapsibleInfo' },
  SIMILAR_FUNDS: { Body: SimilarFunds },
};

/** The usual beginning of a page, drawn as shapes until the server says what there is. */
const AWAITED: Section[] = [SECTIONS.HEADER, SECTIONS.CHART].filter((section) => section !== undefined);
const AWAITED_OFFER: Section[] = [...AWAITED.slice(0, 1), { Body: NfoDetailsWaiting }];

function sectionsOf(fund: FundFieldsv2Fragment): Section[] {
  const named = fund.renderInfo?.componentOrder?.map((kind) => lookup(SECTIONS, kind, undefined)) ?? [];
  return named.filter((section) => section !== undefined).filter(({ needs }) => !needs || fund[needs]);
}

/** Head and chart fill a window. */
const IN_VIEW = 2;

/** The parts of a fund's page, in the server's order. */
export function FundSections({ isOffer, ...props }: SectionProps & { isOffer: boolean }) {
  const { fund } = useContext(FundContext);
  const sections = fund ? sectionsOf(fund) : isOffer ? AWAITED_OFFER : AWAITED;
  const drawn = useProgressiveRender(sections.length, fund ? IN_VIEW : 1);
  return (
    <View style={styles.sections}>
      {sections.slice(0, drawn).map(({ Body, isFirst }, position) =>
        isFirst ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a kind may stand twice, and the order is the server's
          <Body key={position} {...props} />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same
          <WithFund key={position}>
            <Body {...props} />
          </WithFund>
        ),
      )}
    </View>
  );
}
