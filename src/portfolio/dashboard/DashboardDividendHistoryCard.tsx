import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { rupees } from '@/services/rupeeFormat';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

interface DividendHistoryCardProps {
  totalDivididendAmount: number;
  onCardPress?: () => void;
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    marginHorizontal: DIMENS.margin,
    paddingHorizontal: DIMENS.padding,
    paddingVertical: DIMENS.mediumPadding,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  texts: { flex: 1 },
});

/** The sum of all dividends, with a link to their list. */
export function DashboardDividendHistoryCard({ totalDivididendAmount, onCardPress }: DividendHistoryCardProps) {
  const theme = useTheme();
  return (
    <Touchable
      onPress={() => {
        const extraInfo = { label: 'Dividend History', dividendAmount: totalDivididendAmount };
        recordEvent({ eventName: EVENT_CARD_CLICKED, extraInfo });
        onCardPress?.();
      }}
      style={[styles.card, { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] }]}
    >
      <Icon name="dividend" type="active" />
      <View style={styles.texts}>
        <TextView type={TextType.Action}>{`Dividend History - ${rupees(totalDivididendAmount)}`}</TextView>
        <TextView color={Color.Text3} type={TextType.Tag3}>
          {'Dividend earned & re-invested'}
        </TextView>
      </View>
      <Icon name="chevron-right" type="inactive" />
    </Touchable>
  );
}
