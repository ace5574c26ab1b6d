import type { UseCase } from '@/names/schemaEnums';
import { type Person, reached } from '../people';
import { perPerson, type World } from '../world';
import { type BankAccount, primaryAccount } from './bankAccounts';

/** Allows debits from a bank account. */
export interface Mandate {
  readonly externalId: string;
  /** As it was when its bank agreed: whoever pays out to another one later has not moved the mandate. */
  readonly account: Readonly<BankAccount>;
  /** The most that may be debited at once, in rupees. */
  readonly amount: number;
  readonly useCase: UseCase;
  status: 'APPROVED' | 'INITIATED' | 'DEACTIVATED' | 'REJECTED';
  /** When the person asked to end it. */
  cancelledAt: string | null;
}

export const mandatesOf = perPerson<Mandate[]>((person, world) => {
  const account = primaryAccount(person, world);
  if (!account || !reached(person, 'sipInvestor')) return [];
  const externalId = `mandate-${person.userId}-1`;
  return [
    { externalId, account: { ...account }, amount: 25_000, useCase: 'DIRECT', status: 'APPROVED', cancelledAt: null },
  ];
});

/** An approved mandate that allows a debit of this amount, if there is one. */
export function mandateCovering(
  amount: number,
  person: Person,
  world: World,
  fits: (mandate: Mandate) => boolean = () => true,
): Mandate | undefined {
  return mandatesOf(person, world).find(
    (mandate) => mandate.status === 'APPROVED' && mandate.amount >= amount && fits(mandate),
  );
}

/** The same for what is yet to be promised: one that is being cancelled pays only what is due until it ends. */
export const lastingMandateCovering: typeof mandateCovering = (amount, person, world, fits = () => true) =>
  mandateCovering(amount, person, world, (mandate) => !mandate.cancelledAt && fits(mandate));

/** For somebody who picks the account that is to pay. */
export const debits =
  (account: BankAccount | undefined) =>
  (mandate: Mandate): boolean =>
    mandate.account.accountNo === account?.accountNo && mandate.account.ifscCode === account.ifscCode;
