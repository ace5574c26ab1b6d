import { StyleSheet, View } from 'react-native';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { GradientV2 } from '@/ui/widgets/GradientV2';

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.margin,
    padding: DIMENS.padding,
    borderRadius: DIMENS.radius12,
  },
  texts: { flex: 1 },
});

/** Offers a mandate to users whose SIPs are not paid by one. */
export function MandateCard() {
  const theme = useTheme();
  const navigation = useNavigation();
  return (
    <Touchable
      onPress={() => void navigateToCreateMandate(navigation, { useCase: UseCase.DIRECT })}
      trackingData={{ eventName: EVENT_CARD_CLICKED, extraInfo: { label: 'Setup Bank Mandate' } }}
    >
      <GradientV2
        colors={[theme[Color.BG2], theme[Color.BG27]]}
        otherProps={{ useAngle: true, angle: 100 }}
        style={styles.card}
      >
        <Icon name="bank1" size={32} type="active" />
        <View style={styles.texts}>
          <TextView type={TextType.Action}>{'Setup Bank Mandate '}</TextView>
          <TextView color={Color.Text2} type={TextType.Tag}>
            Pay for monthly SIPs automatically.
          </TextView>
        </View>
        <Icon name="chevron-right" type="active" />
      </GradientV2>
    </Touchable>
  );
}
