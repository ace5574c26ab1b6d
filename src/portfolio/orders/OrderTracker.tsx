import { getStatusIcon, getStatusIconColor } from '@/services/orderStatus';
import { StepsDown } from '@/ui/widgets/StepsDown';
import type { TrackedOrder } from './orderTracking';

type History = NonNullable<TrackedOrder['history']>;
export type OrderAction = NonNullable<History[number]['action']>;

interface OrderTrackerProps {
  history: History;
  onActionClicked: (action: OrderAction) => void;
}

/** The history of an order, with the actions that it needs from the user. */
export const OrderTracker = ({ history, onActionClicked }: OrderTrackerProps) => (
  <StepsDown
    steps={history.map(({ state, subHeader, message, action }) => ({
      icon: getStatusIcon(state),
      color: getStatusIconColor(state)[0],
      title: subHeader ?? '',
      text: message,
      action: action
        ? { label: action.label ?? '', onPress: () => onActionClicked(action), isOutlined: action.priority !== 1 }
        : undefined,
    }))}
  />
);
