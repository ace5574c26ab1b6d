import type { Domain } from '../domain';

export const domain: Domain = {
  name: 'taxRecord',
  resolvers: {
    /** No screen uses the tax record, so the sandbox has none. */
    Query: { getTaxRecord: () => null },
  },
};
