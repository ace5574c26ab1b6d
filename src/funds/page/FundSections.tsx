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
  /** The view of which a picture is taken when the user shares the fund. */
  chart: RefObject<View | null>;
  /** Called with true while the user drags a control: the page must not scroll then. */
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

/** The collapsible sections, which are left out for practice money, and the fund's documents. */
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
  /** The data without which the section is left out. */
  needs?: 'info' | 'collapsibleInfo';
  /** Whether the section has its own placeholder, which it replaces itself when the fund has loaded. */
  hasPlaceholder?: boolean;
}

/** The sections by the server's names. Unknown names are ignored. */
const SECTIONS: Partial<Record<ComponentType, Section>> = {
  HEADER: { Body: HeaderBar, hasPlaceholder: true },
  CHART: { Body: ChartSection, hasPlaceholder: true },
  INFO: { Body: () => <FundInfo style={styles.framed} />, needs: 'info' },
  QUOTE: { Body: FundQuote },
  NFO_DETAIL: { Body: () => <NfoDetailsCard style={styles.framed} /> },
  MINI_INSIGHTS: { Body: MiniInsight },
  COLLAPSIBLE: { Body: MoreOnFund, needs: 'collapsibleInfo' },
  SIMILAR_FUNDS: { Body: SimilarFunds },
};

/** The sections that are drawn as placeholders while the fund is loading. Nearly every page begins with them. */
const LOADING_SECTIONS: Section[] = [SECTIONS.HEADER, SECTIONS.CHART].filter((section) => section !== undefined);
const LOADING_OFFER_SECTIONS: Section[] = [...LOADING_SECTIONS.slice(0, 1), { Body: NfoDetailsWaiting }];

function sectionsOf(fund: FundFieldsv2Fragment): Section[] {
  const named = fund.renderInfo?.componentOrder?.map((kind) => lookup(SECTIONS, kind, undefined)) ?? [];
  return named.filter((section) => section !== undefined).filter(({ needs }) => !needs || fund[needs]);
}

/** Header and chart fill the screen. */
const INITIAL_SECTIONS = 2;

/** The sections of a fund's page, in the server's order. */
export function FundSections({ isOffer, ...props }: SectionProps & { isOffer: boolean }) {
  const { fund } = useContext(FundContext);
  const sections = fund ? sectionsOf(fund) : isOffer ? LOADING_OFFER_SECTIONS : LOADING_SECTIONS;
  const drawn = useProgressiveRender(sections.length, fund ? INITIAL_SECTIONS : 1);
  return (
    <View style={styles.sections}>
      {sections.slice(0, drawn).map(({ Body, hasPlaceholder }, position) =>
        hasPlaceholder ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the server may name a section twice
          <Body key={position} {...props} />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: as above
          <WithFund key={position}>
            <Body {...props} />
          </WithFund>
        ),
      )}
    </View>
  );
}
