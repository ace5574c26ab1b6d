import type { RouteName } from '@/names/routes';
import type { Destination, ParamArgs } from './types';

/** A screen to open later. The type check compares its parameters with those that the route declares. */
export const destination = <R extends RouteName>(name: R, ...[params]: ParamArgs<R>): Destination => [name, params];
