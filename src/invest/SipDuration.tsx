import type { StyleProp, ViewStyle } from 'react-native';
import { Pills } from './Pills';

interface Props {
  options: readonly string[];
  selected: number;
  onSelected: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** How often a SIP+ is paid. */
export function SipDuration({ options, selected, onSelected, style }: Props) {
  const pills = options.map((label, index) => ({ label, isSelected: index === selected }));
  return <Pills onPress={onSelected} pills={pills} style={style} />;
}
