import type { Domain } from '../domain';
import { marketOf } from '../funds/market';
import { packDetailsOf, replacementsFor } from '../funds/packDetails';
import { bucketOf, PACKS, packSummary } from '../funds/packs';
import { picturesAt } from './feeds/pictures';

const packOf = (id: string | null | undefined) => PACKS.find((known) => known.id === id);

/** Names whose first letter is shown as a picture. */
const INVESTORS = ['Meera', 'Arjun', 'Kavya'];

export const domain: Domain = {
  name: 'packs',
  resolvers: {
    Query: {
      bucket(_: unknown, { id }: { id: string }, { world }) {
        const pack = packOf(id);
        return { response: pack ? bucketOf(marketOf(world), pack) : null };
      },
      getPackDetailsForApp(_: unknown, { id }: { id?: string | null }, { world, origin }) {
        const pack = packOf(id);
        if (!pack) return null;
        const details = packDetailsOf(marketOf(world), pack);
        const pictures = picturesAt(origin);
        const userInfos = INVESTORS.map((name) => ({ name, imageUrl: pictures.house(name, 32) }));
        const { lumpSum } = details.packInfo;
        return {
          ...details,
          packInfo: { ...details.packInfo, lumpSum: lumpSum.enabled ? lumpSum : null },
          insights: details.insights.map((fact) => ({ ...fact, imgUrl: pictures.seal('check-circle', 0, 24, 8) })),
          investorProfile: { ...details.investorProfile, userInfos },
        };
      },
      getVontraPacks(
        _: unknown,
        { hitsPerPage, maxFundImages }: { hitsPerPage: number; maxFundImages: number },
        { world, origin },
      ) {
        const market = marketOf(world);
        return {
          packs: PACKS.slice(0, hitsPerPage).map((pack) => {
            const { returnsPercent, houses, ...about } = packSummary(market, pack, maxFundImages);
            return {
              ...about,
              returnsPercent: returnsPercent === null ? null : String(returnsPercent),
              fundImages: houses.map((house) => picturesAt(origin).house(house, 24)),
              action: null,
            };
          }),
        };
      },
      getSimilarFunds(
        _: unknown,
        { productIds, otherProductIds }: { productIds?: string[] | null; otherProductIds?: string[] | null },
        { world },
      ) {
        const [productId] = productIds ?? [];
        return { funds: replacementsFor(marketOf(world), Number(productId), (otherProductIds ?? []).map(Number)) };
      },
    },
  },
};
