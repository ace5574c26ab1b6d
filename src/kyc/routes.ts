import type { RouteRow } from '@/app/navigation/types';
import { routes as documents } from './documents/routes';

export const routes: RouteRow[] = [...documents];
