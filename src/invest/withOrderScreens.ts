import { countFlowScreens } from '@/app/navigation/flow';
import type { Navigation } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';
import { PURCHASE_FORMS } from './beforePayment/purchaseFlow';

/**
 * What the last of the steps after an order, such as a mandate, closes: its flow and the screens of the order. Without
 * the order's page, a purchase form below is unfinished, and stays.
 */
export const withOrderScreens = (navigation: Pick<Navigation, 'below'>, steps: readonly RouteName[] = []) =>
  navigation.below(countFlowScreens(navigation, steps)) === RouteNames.ORDER_PLACED_ROUTE
    ? [...steps, RouteNames.ORDER_PLACED_ROUTE, ...PURCHASE_FORMS]
    : steps;
