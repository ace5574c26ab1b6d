import { RouteNames as R } from '@/names/routes';
import type { RouteRow } from './types';

/** The row of each screen by its name. `shell/routes` fills this, since the features can't be imported here. */
export const routeRows = new Map<string, RouteRow>();

/** The stacks that may show a screen. The first one is opened for it if the screen can't open where the user is. */
export const stacksOf = ({ stacks = [R.APP_ROUTE] }: RouteRow) => stacks;
