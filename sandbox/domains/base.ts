import type { Domain } from '../domain';

export const domain: Domain = {
  name: 'base',
  resolvers: { Query: { alive: () => true }, Mutation: { nothing: () => null } },
};
