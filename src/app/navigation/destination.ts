import type { RouteName } from '@/names/routes';
import type { Destination, ParamArgs } from './types';

/** Holds the parameters of a screen that is opened later to what its route declares. */
export const destination = <R extends RouteName>(name: R, ...[params]: ParamArgs<R>): Destination => [name, params];
