import type { StyleProp, ViewStyle } from 'react-native';
import { EVENT_SELECTOR_CLICKED } from '@/names/events';
import type { InvestmentType } from '@/names/schemaEnums';
import { PillRow } from '@/ui/widgets/PillRow';

export interface InvestmentOption {
  label: string;
  investmentType: InvestmentType;
  enabled: boolean;
}

interface Props {
  investmentOptions: readonly InvestmentOption[];
  /** Also called for an option that is not enabled, so that the caller can say why. */
  onInvestmentTypeSelected: (type: InvestmentType) => void;
  selectedInvestementType: InvestmentType;
  isVirtualInvestment?: 0 | 1;
  style?: StyleProp<ViewStyle>;
}

/** The choice between a SIP and a one-time investment. */
export function InvestmentOptions({
  investmentOptions,
  onInvestmentTypeSelected,
  selectedInvestementType,
  isVirtualInvestment,
  style,
}: Props) {
  const pills = investmentOptions.map(({ label, investmentType, enabled }) => ({
    label,
    isSelected: investmentType === selectedInvestementType,
    isPale: !enabled,
    trackingData: { eventName: EVENT_SELECTOR_CLICKED, extraInfo: { label, isVirtualInvestment } },
  }));
  return (
    <PillRow
      onPress={(index) => {
        const option = investmentOptions[index];
        if (option) onInvestmentTypeSelected(option.investmentType);
      }}
      pills={pills}
      style={style}
    />
  );
}
