import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface Props {
  title: string;
  value: string;
  /** Without it the row can't be pressed. */
  onPress?: () => void;
  /** Behind a verified value. */
  icon?: string;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: DIMENS.margin },
  title: { flex: 4 },
  value: { flex: 3, flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  text: { flexShrink: 1 },
});

/** A row with one of the user's details. */
export function PersonalInfoItem({ title, value, onPress, icon }: Props) {
  const row = (
    <View style={styles.row}>
      <TextView color={Color.Text3} style={styles.title} type={TextType.Body2}>
        {title}
      </TextView>
      <View style={styles.value}>
        <TextView style={styles.text} type={TextType.H3}>
          {value}
        </TextView>
        {icon ? <Icon name={icon} size={15} type="success" /> : null}
      </View>
    </View>
  );
  return onPress ? <Touchable onPress={() => onPress()}>{row}</Touchable> : row;
}
