import type { Domain } from '../domain';

export const domain: Domain = {
  name: 'taxRecord',
  resolvers: {
    /** No screen asks for it, so that nobody has one. */
    Query: { getTaxRecord: () => null },
  },
};
