import { StyleSheet, View } from 'react-native';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { Card, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  card: { marginHorizontal: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  icon: {
    width: DIMENS.iconWidth,
    height: DIMENS.iconHeight,
    borderRadius: DIMENS.radius8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1 },
});

/** Offers a mandate to users who pay their SIPs by hand. */
export function SetupMandateCard() {
  const theme = useTheme();
  const navigation = useNavigation();
  return (
    <Card
      onPress={() => void navigateToCreateMandate(navigation, { useCase: UseCase.DIRECT })}
      padding={DIMENS.paddingMedium}
      style={styles.card}
      trackingData={{ extraInfo: { label: 'Bank Mandate' } }}
    >
      <View style={styles.row}>
        <View style={[styles.icon, { backgroundColor: theme[Color.BG27] }]}>
          <Icon name="createMandate" type="active" />
        </View>
        <View style={styles.texts}>
          <TextView type={TextType.Body}>Pay for monthly SIPs automatically</TextView>
          <TextView color={Color.Primary} type={TextType.Action}>
            Setup bank mandate
          </TextView>
        </View>
      </View>
    </Card>
  );
}
