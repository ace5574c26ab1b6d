import { expect, it, vi } from 'vitest';
import { readFilingInfo } from './filingInfo';

const entity = vi.hoisted(() => ({ sent: {} }));
vi.mock('@/workflow/sender', () => ({ senderTo: () => async () => ({ user: { baseEntity: entity.sent } }) }));

const UNFILED = { hasFiled: false, hasEverified: false, prefilledFieldsCount: 0, isPaid: false, isToPay: false };

it.each([
  ['no records', { filingInfo: null, dastrelClientDetails: null, paywallSection: null }, UNFILED],
  ['a plan without its payment', { paywallSection: { isPaywallEnabled: true, isPaymentPending: null } }, UNFILED],
  [
    'a filed return without its number',
    { filingInfo: { hasFiled: true } },
    { hasFiled: true, acknowledgmentNumber: '--' },
  ],
])('reads %s', async (_, sent, read) => {
  entity.sent = sent;
  expect(await readFilingInfo({ sid: 's', ay: 2023, entity: 0 })).toMatchObject(read);
});
