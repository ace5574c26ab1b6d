import { routes as accounts } from './accounts/routes';
import { routes as check } from './check/routes';
import { routes as correction } from './correction/routes';
import { routes as form } from './form/routes';
import { routes as mandates } from './mandates/routes';

export const routes = { ...accounts, ...check, ...correction, ...form, ...mandates };
