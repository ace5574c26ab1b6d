import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });

/** A change in percent, with an arrow for whoever cannot tell green from red. */
export function Change({ value, isGain, type = TextType.Tag2 }: { value: number; isGain: boolean; type?: TextType }) {
  const color = isGain ? Color.Success : Color.Error;
  return (
    <View style={styles.row}>
      <Icon color={color} name={isGain ? 'up' : 'down'} size={type === TextType.Headline3 ? 12 : 8} />
      <TextView color={color} type={type}>{`${value.toFixed(2)}%`}</TextView>
    </View>
  );
}
