import type { RouteRow } from '@/app/navigation/types';

export const routes: RouteRow[] = [];
