/*
 * Plays the adding of a fund to the watchlist from the fund's own page. The id opens the page and
 * identifies the fund at the server, while the name is what the user reads there and in the list.
 */
import { type AnyRoad, road } from './road';

interface Fund {
  id: number;
  name: string;
}

const watched = (id: number) => `fund ${id} on the watchlist`;

export const funds: AnyRoad[] = [
  road<Fund>({
    name: 'fund watched',
    person: 'asha',
    things: () => [
      { id: 433, name: 'Mirae Asset Large Cap Fund' },
      { id: 648, name: 'Kotak Flexicap Fund' },
    ],
    async way(user, { id, name }) {
      await user.open('NEW_FUND_ROUTE', { fundId: id });
      await user.sees(name);
    },
    press: 'Watchlist',
    sends: ['addToWishlist'],
    async holds({ ask }) {
      const { wishlist } = await ask('{ wishlist { wishListItems { productId } } }');
      // A missing list counts as empty, so a person who watches nothing yet begins with no lines.
      return (wishlist.wishListItems ?? []).map(({ productId }: { productId: number }) => watched(productId));
    },
    effect: ({ id }) => watched(id),
    done: 'Fund added to watchlist.',
    listed: { at: ['WATCHLIST_ROUTE'], done: ({ name }) => name },
    never: { 'held: cancel': 'there is no question', 'held: change': 'nothing is typed' },
  }),
];
