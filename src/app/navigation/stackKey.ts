import { createContext } from 'react';
import { type RouteName, RouteNames } from '@/names/routes';

/** Name of the root route whose stack contains the screen. */
export const StackKeyContext = createContext<RouteName>(RouteNames.APP_ROUTE);
