import type { Domain } from '../domain';
import { registeredBranch } from '../search/places';

/** The public register of bank branches. */
export const domain: Domain = {
  name: 'branches',
  routes: {
    'GET /ifsc/:code': (_request, _context, { code = '' }) =>
      registeredBranch(code) ?? new Response('"Not Found"', { status: 404 }),
  },
};
