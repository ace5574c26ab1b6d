import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { AppUpdateInfoParams } from './AppUpdateInfo';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.APP_UPDATE_INFO]: AppUpdateInfoParams;
    [RouteNames.NOTIFICATIONS_ROUTE]: NoParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.APP_UPDATE_INFO, screen: () => import('./AppUpdateInfo') },
  { name: RouteNames.NOTIFICATIONS_ROUTE, screen: () => import('./Notifications'), title: 'Notifications' },
];
