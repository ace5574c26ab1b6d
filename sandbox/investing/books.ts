import { marketOf } from '../funds/market';
import type { Person } from '../people';
import { kycApprovedSince } from '../person/kyc';
import { debits, mandateCovering, mandatesOf } from '../person/mandates';
import { perPerson, type World } from '../world';
import { Book } from './book';
import { gatewayOf } from './gateway';
import { writeHistory } from './history';

function emptyBook(person: Person, world: World): Book {
  return new Book(marketOf(world), {
    id: person.userId,
    kycApprovedSince: () => kycApprovedSince(person, world),
    payingMandate: (amount, mandateId) => {
      const chosen = mandatesOf(person, world).find(({ externalId }) => externalId === mandateId);
      return mandateCovering(amount, person, world, chosen && debits(chosen.account))?.externalId;
    },
  });
}

const books = perPerson((person, world) => {
  const book = emptyBook(person, world);
  writeHistory(book, person, marketOf(world));
  return { book };
});

/** A person's investments, with everything carried out that is due. */
export function bookOf(person: Person, world: World): Book {
  const { book } = books(person, world);
  for (const order of book.inCheckout()) {
    const gateway = gatewayOf(world);
    const paidAt = gateway.reported(order.gatewayId ?? '');
    if (paidAt) book.pay(order, paidAt);
    else if (gateway.order(order.gatewayId ?? '').isRefused) order.refused = 'payment';
  }
  book.settle();
  return book;
}

/** Removes all investments of a person. */
export function forgetInvestments(person: Person, world: World): void {
  books(person, world).book = emptyBook(person, world);
}
