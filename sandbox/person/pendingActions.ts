import type { PendingActions } from '@/names/schemaEnums';
import { bookOf } from '../investing/books';
import type { Person } from '../people';
import type { World } from '../world';
import { type BankCheck, primaryAccount } from './bankAccounts';
import { asksForDocuments, kycOf } from './kyc';
import { mandateCovering } from './mandates';
import { profileOf } from './profile';

const OF_THE_BANK: Record<BankCheck, PendingActions | null> = {
  notDone: 'PENNY_DROP_NOT_DONE',
  failed: 'PENNY_DROP_PENDING',
  pending: 'PENNY_DROP_PENDING',
  underApproval: 'OPS_APPROVAL_PENDING_FOR_BANK_DETAILS',
  verified: null,
};

/** What the person still has to do or to wait for. It is calculated for each request, never stored. */
export function pendingActions(person: Person, world: World): PendingActions[] {
  const { personal } = profileOf(person, world);
  const moreKyc = [personal.pincode, personal.city, personal.state, personal.gender, personal.maritalStatus].some(
    (known) => !known,
  );
  const isUnpaid = bookOf(person, world).sips.some(
    ({ status, amount }) => status === 'ACTIVE' && !mandateCovering(amount, person, world),
  );
  return [
    asksForDocuments(kycOf(person, world)) ? ('KYC' as const) : null,
    moreKyc ? ('KYC_ADDITIONAL_INFO_PENDING' as const) : null,
    isUnpaid ? ('MANDATE_DIRECT' as const) : null,
    OF_THE_BANK[primaryAccount(person, world)?.check ?? 'notDone'],
  ].filter((action) => action !== null);
}

/** True after the first paid order. */
export function hasInvested(person: Person, world: World): boolean {
  return bookOf(person, world).hasInvested();
}
