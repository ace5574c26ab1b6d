import { type ComponentType, type ReactNode, useState } from 'react';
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
import { FundManagerAndAmcInfo } from './FundManagerAndAmcInfo';
import { HoldingsAndSectors } from './HoldingsAndSectors';

type Sections = NonNullable<FundFieldsv2Fragment['collapsibleInfo']>;
type SectionName = Exclude<keyof Sections, '__typename'>;

const styles = StyleSheet.create({ section: { paddingHorizontal: DIMENS.margin, paddingBottom: DIMENS.margin } });

function Questions() {
  const { faqs } = useFund().collapsibleInfo ?? {};
  return faqs ? <FAQList faqs={{ faqs: faqs.faqs }} /> : null;
}

/** The record that a kind shows, and what draws it. A kind that is not here leaves no trace on the page. */
const SECTIONS: Partial<Record<CollapsibleType, { record: SectionName; Body: ComponentType }>> = {
  FAQ: { record: 'faqs', Body: Questions },
  FUND_MANAGER: { record: 'fundManagerAndAMC', Body: FundManagerAndAmcInfo },
  CHARGE_MF: { record: 'chargesMF', Body: ChargesMF },
  HOLDING_SECTOR: { record: 'holdingsSector', Body: HoldingsAndSectors },
};

function CollapsibleItem({
  title,
  type,
  isOpen,
  children,
}: {
  title: string;
  type: string;
  isOpen: boolean;
  children: ReactNode;
}) {
  const fund = useFund();
  const [open, setOpen] = useState(isOpen);
  const toggle = (next: boolean) => {
    const category = getProductCategory(fund);
    const extraInfo = { category, fundName: fund.name, productId: fund.id, nfoStatus: fund.nfoDetails?.nfoState };
    recordEvent({ eventName: EVENT_DROP_DOWN, extraInfo: { label: type, value: next, ...extraInfo } });
    setOpen(next);
  };
  return (
    <Accordion inset={DIMENS.margin} line={2} onToggle={toggle} open={open} title={title}>
      {children}
    </Accordion>
  );
}

/** The sections of a fund's page that open and close, in the server's order. */
export function CollapsibleList() {
  const theme = useTheme();
  const { renderInfo, collapsibleInfo } = useFund();
  return (
    <View style={{ borderTopWidth: 2, borderTopColor: theme[Color.Border1] }}>
      {renderInfo?.collapsibleOrder?.map((entry, position) => {
        const section = lookup(SECTIONS, entry?.type, undefined);
        const record = section && collapsibleInfo?.[section.record];
        if (!record) return null;
        return (
          <CollapsibleItem
            isOpen={!!entry?.isOpen}
            // biome-ignore lint/suspicious/noArrayIndexKey: a kind may stand twice, and the order is the server's
            key={position}
            title={record.title ?? ''}
            type={record.__typename ?? section.record}
          >
            <View style={styles.section}>
              <section.Body />
            </View>
          </CollapsibleItem>
        );
      })}
    </View>
  );
}
