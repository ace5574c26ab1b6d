import type { FolioRows } from '@/app/navigation/types';
import { routes as dashboard } from './dashboard/routes';
import { routes as holdings } from './holdings/routes';
import { routes as orders } from './orders/routes';
import { routes as redemption } from './redemption/routes';
import { routes as sips } from './sips/routes';

export const routes = { ...dashboard, ...holdings, ...orders, ...redemption, ...sips } satisfies FolioRows<'real'>;
