import type { Journey } from '../journey';
import { drag } from '../touch';
import { type AnyFlow, flow, type Server } from './flow';

interface Fund {
  id: number;
  name: string;
}

const mirae: Fund = { id: 433, name: 'Mirae Asset Large Cap Fund' };
const kotak: Fund = { id: 648, name: 'Kotak Flexicap Fund' };
const dsp = 504;

const watched = (id: number) => `fund ${id} on the watchlist`;
const takenOff = (id: number) => `fund ${id} taken off the watchlist`;

async function watchedIds({ ask }: Server): Promise<number[]> {
  const { wishlist } = await ask('{ wishlist { wishListItems { productId } } }');
  return (wishlist.wishListItems ?? []).map(({ productId }: { productId: number }) => productId);
}

async function hasWatched(journey: Journey) {
  const query = `mutation { addToWishlist(productIds: [${mirae.id}, ${kotak.id}, ${dsp}]) { success } }`;
  await journey.sandbox.ask('graphql', { person: 'asha', query });
  return journey.arrange('asha', {});
}

export const funds: AnyFlow[] = [
  flow<Fund>({
    name: 'fund watched',
    shares: 'watchlist',
    person: 'asha',
    things: () => [mirae, kotak],
    async prepare(user, { id, name }) {
      await user.open('NEW_FUND_ROUTE', { fundId: id });
      await user.sees(name);
    },
    press: 'Watchlist',
    sends: ['addToWishlist'],
    serverState: async (server) => (await watchedIds(server)).map(watched),
    effect: ({ id }) => watched(id),
    done: 'Fund added to watchlist.',
    listed: { at: ['WATCHLIST_ROUTE'], done: ({ name }) => name },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'nothing is typed',
      'dead: again': 'the fund is on the list by then, and the same button takes it off',
    },
  }),
  flow<Fund>({
    name: 'fund taken off the watchlist',
    shares: 'watchlist',
    person: 'asha',
    has: hasWatched,
    things: () => [mirae, kotak],
    async prepare(user, { name }) {
      await user.open('WATCHLIST_ROUTE');
      await user.sees(name);
      await drag(user.page.getByText(name).last(), { x: -160 });
    },
    press: (user, { name }) => user.press(`Remove ${name}`),
    sends: ['deleteFromWishlist'],
    async serverState(server) {
      const left = await watchedIds(server);
      return [mirae, kotak].flatMap(({ id }) => (left.includes(id) ? [] : takenOff(id)));
    },
    effect: ({ id }) => takenOff(id),
    done: /^Watchlist \([12]\)$|Fund removed from watchlist/,
    offers: ({ name }) => name,
    listed: { at: ['WATCHLIST_ROUTE'], undone: ({ name }) => name },
    never: { 'held: cancel': 'there is no question', 'held: change': 'nothing is typed' },
  }),
];
