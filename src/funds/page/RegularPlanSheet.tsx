import { StyleSheet, View } from 'react-native';
import { currentFolioMode } from '@/app/destinations/folioMode';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { type RouteName, RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

interface RegularPlanSheetProps {
  open: boolean;
  onClose: () => void;
  /** The direct plan of the same fund. */
  alternateProductId: number | null | undefined;
  /** The route of the fund page that shows the direct plan. */
  route?: RouteName;
}

const styles = StyleSheet.create({
  text: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.largePadding, gap: DIMENS.marginMedium },
  button: { padding: DIMENS.mediumMargin, paddingTop: DIMENS.margin },
});

/** Offers the direct plan of a fund, since regular plans are no longer sold. */
export function RegularPlanSheet({ open, onClose, alternateProductId, route }: RegularPlanSheetProps) {
  const navigation = useNavigation();
  const proceed = () => {
    onClose();
    navigation.replace(route ?? RouteNames.NEW_FUND_ROUTE, {
      fundId: alternateProductId,
      // Passed on, since only the page that is replaced may know it.
      folioType: currentFolioMode(),
    });
  };
  return (
    <BottomSheet onClose={onClose} open={open}>
      <View style={styles.text}>
        <TextView type={TextType.Headline3}>Switch to Direct Plan of the same fund for higher returns</TextView>
        <TextView color={Color.Text2} type={TextType.Body}>
          Regular plans are no longer available
        </TextView>
        <Divider />
        <TextView color={Color.Text2} type={TextType.Body}>
          We are now offering Direct Mutual funds on Vontra. You will get more benefits due to reduced Expense ratio.
          Your existing investments are safe.
        </TextView>
      </View>
      <View style={styles.button}>
        {alternateProductId ? <Button label="Proceed to Direct Plan" onPress={proceed} /> : null}
      </View>
    </BottomSheet>
  );
}
