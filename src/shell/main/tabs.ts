import { RouteNames } from '@/names/routes';
import type { TabOption } from '../BottomNav';

/** Indexes into the list below. */
export const TABS = { home: 0, taxCenter: 1, mutualFunds: 2, dashboard: 3 } as const;

const TAB_OPTIONS: readonly TabOption[] = [
  {
    label: 'Home',
    iconName: 'home-outline',
    selectedIconName: 'home-filled',
    routeName: RouteNames.HOME_ROUTE,
  },
  {
    label: 'Tax Center',
    iconName: 'document-calculator-outline',
    selectedIconName: 'document-calculator-filled',
    routeName: RouteNames.TAX_CENTER_ROUTE,
  },
  {
    label: 'Mutual Funds',
    iconName: 'piggy-outline',
    selectedIconName: 'piggy-filled',
    routeName: RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE,
  },
  {
    label: 'Dashboard',
    iconName: 'dashboard-outline',
    selectedIconName: 'dashboard',
    routeName: RouteNames.DASHBOARD_ROUTE,
  },
];

/** A visitor may open Home only. */
export const tabOptions = (isVisitor: boolean): readonly TabOption[] =>
  isVisitor ? TAB_OPTIONS.map((option, index) => (index === 0 ? option : { ...option, routeName: '' })) : TAB_OPTIONS;
