import type { RouteRow } from '@/app/navigation/types';
import { routes as accounts } from './accounts/routes';
import { routes as mandates } from './mandates/routes';

export const routes: RouteRow[] = [...accounts, ...mandates];
