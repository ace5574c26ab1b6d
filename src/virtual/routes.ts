import type { RouteRow } from '@/app/navigation/types';
import { routes as holdings } from './holdings/routes';

export const routes: RouteRow[] = [...holdings];
