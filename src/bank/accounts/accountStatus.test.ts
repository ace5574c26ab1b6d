import { expect, it } from 'vitest';
import type { PendingActions } from '@/names/schemaEnums';
import { accountStatus } from './accountStatus';

const CHECK: PendingActions = 'PENNY_DROP_PENDING';
const REVIEW: PendingActions = 'OPS_APPROVAL_PENDING_FOR_BANK_DETAILS';

it.each<[string, boolean, boolean, boolean, PendingActions[] | null, object]>([
  ['primary, not checked', true, false, false, [CHECK], { tag: 'Not Verified', canBeChecked: true }],
  ['primary, papers under review', true, false, false, [CHECK, REVIEW], { tag: 'Processing', canBeChecked: true }],
  [
    'primary and verified, a check is still open',
    true,
    true,
    false,
    [CHECK],
    { tag: undefined, canBeChecked: true, canPayByMandate: true, isChangeable: false },
  ],
  ['primary, nothing known', true, false, false, null, { tag: undefined, canBeChecked: false }],
  [
    'further one of an investor',
    false,
    false,
    true,
    [CHECK],
    { tag: undefined, canBeChecked: false, canPayByMandate: false, isChangeable: false },
  ],
  ['further one before a first investment', false, true, false, [], { canPayByMandate: true, isChangeable: true }],
])('%s', (_, primary, verified, hasUserInvested, pendingActions, expected) => {
  const owner = { hasUserInvested, pendingActions, choosesPayer: true };
  expect(accountStatus({ primary, verified }, owner)).toMatchObject(expected);
});

it('offers no mandate for a further account where the primary one would pay', () => {
  const status = (primary: boolean) => accountStatus({ primary, verified: true }, { choosesPayer: false });
  expect([status(true).canPayByMandate, status(false).canPayByMandate]).toEqual([true, false]);
});
