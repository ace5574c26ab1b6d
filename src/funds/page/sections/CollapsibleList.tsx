import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { Color } from '@/names/colors';
import { EVENT_DROP_DOWN } from '@/names/events';
import type { CollapsibleType } from '@/names/schemaEnums';
import { recordEvent } from '@/services/analytics';
import { getProductCategory } from '@/services/fundUtils';
import { lookup } from '@/services/lookup';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Accordion } from '@/ui/widgets/Accordion';
import { FAQList } from '@/ui/widgets/FAQList';
import { useFund } from '../FundContext';
import { ChargesMF } from './ChargesMF';
import { CompareSBFD } from './CompareSBFD';
import { CompareTopFunds } from './CompareTopFunds';
import { DividendHistory } from './DividendHistory';
import { type DividendMode, DividendViews } from './DividendViews';
import { FundManagerAndAmcInfo } from './FundManagerAndAmcInfo';
import { HoldingsAndSectors } from './HoldingsAndSectors';
import { Insight } from './Insight';

type Sections = NonNullable<FundFieldsv2Fragment['collapsibleInfo']>;
type SectionName = Exclude<keyof Sections, '__typename'>;

const styles = StyleSheet.create({ section: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.margin } });

function Questions() {
  const { faqs } = useFund().collapsibleInfo ?? {};
  return faqs ? <FAQList faqs={{ faqs: faqs.faqs }} /> : null;
}

interface Section {
  /** The data that it shows. Without this data the section is left out. */
  record: SectionName;
  Body: ComponentType<{ mode: DividendMode }>;
}

/** The sections by the server's names. Unknown names are ignored. */
const SECTIONS: Partial<Record<CollapsibleType, Section>> = {
  FAQ: { record: 'faqs', Body: Questions },
  FUND_MANAGER: { record: 'fundManagerAndAMC', Body: FundManagerAndAmcInfo },
  CHARGE_MF: { record: 'chargesMF', Body: ChargesMF },
  HOLDING_SECTOR: { record: 'holdingsSector', Body: HoldingsAndSectors },
  COMPARE_SBFD: { record: 'compareSBFD', Body: CompareSBFD },
  COMPARE_TOP_FUNDS: { record: 'compareTopFunds', Body: CompareTopFunds },
  INSIGHTS: { record: 'insights', Body: Insight },
  DIVIDEND_DETAILS: { record: 'dividendDetails', Body: DividendHistory },
};

interface CollapsibleItemProps {
  section: Section;
  data: NonNullable<Sections[SectionName]>;
  isOpen: boolean;
}

function CollapsibleItem({ section, data, isOpen }: CollapsibleItemProps) {
  const fund = useFund();
  const [mode, setMode] = useState<DividendMode>('graph');
  const toggle = (value: boolean) => {
    const about = { category: getProductCategory(fund), fundName: fund.name, productId: fund.id };
    const extraInfo = { label: data.__typename, value, ...about, nfoStatus: fund.nfoDetails?.nfoState };
    recordEvent({ eventName: EVENT_DROP_DOWN, extraInfo });
  };
  const hasViews = section.record === 'dividendDetails';
  return (
    <Accordion
      headViews={hasViews ? <DividendViews mode={mode} onSelect={setMode} /> : undefined}
      inset={DIMENS.margin}
      line={2}
      onToggle={toggle}
      open={isOpen}
      title={data.title ?? ''}
    >
      <View style={styles.section}>
        <section.Body mode={mode} />
      </View>
    </Accordion>
  );
}

/** The collapsible sections of a fund's page, in the server's order. */
export function CollapsibleList() {
  const theme = useTheme();
  const { renderInfo, collapsibleInfo } = useFund();
  return (
    <View style={{ borderTopWidth: 2, borderTopColor: theme[Color.Border1] }}>
      {renderInfo?.collapsibleOrder?.map((entry, position) => {
        const section = lookup(SECTIONS, entry?.type, undefined);
        const data = section && collapsibleInfo?.[section.record];
        // biome-ignore lint/suspicious/noArrayIndexKey: the server may name a section twice
        return data ? <CollapsibleItem data={data} isOpen={!!entry?.isOpen} key={position} section={section} /> : null;
      })}
    </View>
  );
}
