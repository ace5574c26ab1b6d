import type { RouteRow } from '@/app/navigation/types';
import { routes as dashboard } from './dashboard/routes';

export const routes: RouteRow[] = [...dashboard];
