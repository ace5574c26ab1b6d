import type { RouteRow } from '@/app/navigation/types';
import { routes as dashboard } from './dashboard/routes';
import { routes as holdings } from './holdings/routes';
import { routes as orders } from './orders/routes';
import { routes as redemption } from './redemption/routes';
import { routes as sips } from './sips/routes';

export const routes: RouteRow[] = [...dashboard, ...holdings, ...orders, ...redemption, ...sips];
