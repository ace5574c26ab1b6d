import type { UseCase } from '@/names/schemaEnums';
import { type Person, reached } from '../people';
import { perPerson, type World } from '../world';
import { type BankAccount, bankAccountsOf, isSameAccount, primaryAccount } from './bankAccounts';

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

/** False once another account has taken the place of the one that it debits. */
export const debitsOwnAccount = (mandate: Mandate, ...of: Parameters<typeof bankAccountsOf>): boolean =>
  bankAccountsOf(...of).some((account) => isSameAccount(account, mandate.account));

/**
 * An approved mandate that allows a debit of this amount, if there is one. That of an account that was replaced since
 * pays only where no other does.
 */
export function mandateCovering(
  amount: number,
  person: Person,
  world: World,
  fits: (mandate: Mandate) => boolean = () => true,
): Mandate | undefined {
  const fitting = mandatesOf(person, world).filter(
    (mandate) => mandate.status === 'APPROVED' && mandate.amount >= amount && fits(mandate),
  );
  return fitting.find((mandate) => debitsOwnAccount(mandate, person, world)) ?? fitting[0];
}

/** The same for what is yet to be promised: one that is being cancelled pays only what is due until it ends. */
export const lastingMandateCovering: typeof mandateCovering = (amount, person, world, fits = () => true) =>
  mandateCovering(amount, person, world, (mandate) => !mandate.cancelledAt && fits(mandate));

/** For somebody who picks the account that is to pay. */
export const debits =
  (account: BankAccount | undefined) =>
  (mandate: Mandate): boolean =>
    mandate.account.accountNo === account?.accountNo && mandate.account.ifscCode === account.ifscCode;
