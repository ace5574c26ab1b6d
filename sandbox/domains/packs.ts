import type { Domain } from '../domain';
import { marketOf } from '../funds/market';
import { bucketOf, PACKS } from '../funds/packs';

export const domain: Domain = {
  name: 'packs',
  resolvers: {
    Query: {
      bucket(_: unknown, { id }: { id: string }, { world }) {
        const pack = PACKS.find((known) => known.id === id);
        return { response: pack ? bucketOf(marketOf(world), pack) : null };
      },
    },
  },
};
