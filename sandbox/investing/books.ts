import { marketOf } from '../funds/market';
import type { Person } from '../people';
import { isKycApproved } from '../person/kyc';
import { mandateAbove } from '../person/mandates';
import { perPerson, type World } from '../world';
import { Book } from './book';
import { writeHistory } from './history';

const books = perPerson((person, world) => {
  const market = marketOf(world);
  const book = new Book(market, {
    id: person.userId,
    kycApproved: () => isKycApproved(person, world),
    mandatePays: (amount) => mandateAbove(amount, person, world) !== undefined,
  });
  writeHistory(book, person, market);
  return book;
});

/** A person's investments as they stand now. */
export function bookOf(person: Person, world: World): Book {
  const book = books(person, world);
  book.settle();
  return book;
}
