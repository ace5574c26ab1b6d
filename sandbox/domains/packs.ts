import type { Domain } from '../domain';
import { marketOf } from '../funds/market';
import { packDetailsOf, replacementsFor } from '../funds/packDetails';
import { bucketOf, PACKS } from '../funds/packs';

const packOf = (id: string | null | undefined) => PACKS.find((known) => known.id === id);

export const domain: Domain = {
  name: 'packs',
  resolvers: {
    Query: {
      bucket(_: unknown, { id }: { id: string }, { world }) {
        const pack = packOf(id);
        return { response: pack ? bucketOf(marketOf(world), pack) : null };
      },
      getPackDetailsForApp(_: unknown, { id }: { id?: string | null }, { world }) {
        const pack = packOf(id);
        return pack ? packDetailsOf(marketOf(world), pack) : null;
      },
      getSimilarFunds(
        _: unknown,
        { productIds, otherProductIds }: { productIds?: string[] | null; otherProductIds?: string[] | null },
        { world },
      ) {
        const [asked] = productIds ?? [];
        return { funds: replacementsFor(marketOf(world), Number(asked), (otherProductIds ?? []).map(Number)) };
      },
    },
  },
};
