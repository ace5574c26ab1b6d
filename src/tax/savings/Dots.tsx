import { StyleSheet, View } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';
import { MarkedLine } from '@/ui/widgets/MarkedLine';

const styles = StyleSheet.create({ lines: { marginTop: DIMENS.smallMargin, gap: DIMENS.smallMargin } });

/** A bulleted list. */
export const Dots = ({ lines }: { lines: readonly string[] }) => (
  <View role="list" style={styles.lines}>
    {lines.map((line) => (
      <MarkedLine key={line} text={line} />
    ))}
  </View>
);
