import { leaveFlow } from '@/app/navigation/flow';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { ResultPage } from '@/ui/widgets/ResultPage';

/** Shown after a lost response if the server can't be asked whether the order exists. */
export function CheckingOrder({ onBack }: { onBack: () => void }) {
  const navigation = useNavigation();
  const openOrders = () => leaveFlow(navigation, [], RouteNames.MAIN_ROUTE, { path: 'Orders', refreshData: true });
  return (
    <ResultPage
      is="waiting"
      text="We could not reach Vontra to find out whether your order was placed. Please see your orders before you redeem again."
      title="We are still checking your order"
      ways={[
        { label: 'See my orders', onPress: openOrders },
        { label: 'Go back', onPress: onBack },
      ]}
    />
  );
}
