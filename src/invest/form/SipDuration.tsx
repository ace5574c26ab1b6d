import type { StyleProp, ViewStyle } from 'react-native';
import { PillRow } from '@/ui/widgets/PillRow';

interface Props {
  options: readonly string[];
  selected: number;
  onSelected: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** How often a SIP+ is paid. */
export function SipDuration({ options, selected, onSelected, style }: Props) {
  const pills = options.map((label, index) => ({ label, isSelected: index === selected }));
  return <PillRow onPress={onSelected} pills={pills} style={style} />;
}
