import type { UseCase } from '@/names/schemaEnums';
import { type Person, reached } from '../people';
import { perPerson, type World } from '../world';
import { type BankAccount, bankAccountsOf, isSameAccount, primaryAccount } from './bankAccounts';

/** Permission to debit a bank account. */
export interface Mandate {
  readonly externalId: string;
  /** The account that the bank has approved. Later changes of the person's account don't change the mandate. */
  readonly account: Readonly<BankAccount>;
  /** The largest single debit in rupees. */
  readonly amount: number;
  readonly useCase: UseCase;
  status: 'APPROVED' | 'INITIATED' | 'DEACTIVATED' | 'REJECTED';
  /** When the person requested its cancellation. */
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

/** Whether the mandate's account is still one of the person's accounts. */
export const debitsOwnAccount = (mandate: Mandate, ...of: Parameters<typeof bankAccountsOf>): boolean =>
  bankAccountsOf(...of).some((account) => isSameAccount(account, mandate.account));

/**
 * An approved mandate that covers a debit of this amount. One for a replaced account is used only if there is no other.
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

/** The same for future debits, without mandates that are being cancelled. */
export const lastingMandateCovering: typeof mandateCovering = (amount, person, world, fits = () => true) =>
  mandateCovering(amount, person, world, (mandate) => !mandate.cancelledAt && fits(mandate));

/** Filter for mandates that debit this account. */
export const debits =
  (account: BankAccount | undefined) =>
  (mandate: Mandate): boolean =>
    mandate.account.accountNo === account?.accountNo && mandate.account.ifscCode === account.ifscCode;
