import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  text: { flexShrink: 1 },
});

export const SafetyLine = () => (
  <View style={styles.line}>
    <Icon name="checkmark-shield-02" size={20} type="success" />
    <TextView color={Color.Text2} style={styles.text} type={TextType.Tag}>
      All your financial data is 100% secure with us.
    </TextView>
  </View>
);
