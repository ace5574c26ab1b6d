import { expect, test } from 'vitest';
import {
  getCtasInfo,
  getNamedSips,
  getSipLabel,
  getSips,
  getSipsOfFund,
  getStatusLine,
  getUpcomingSips,
  type ListedSip,
} from './sipRules';

const labels = (sip: object) => getCtasInfo(sip).map(({ label }) => label);

test.each([
  ['a direct one', { status: 'ACTIVE', purchaseMode: 'DIRECT' }, ['Invest more', 'Pause SIP']],
  ['a paused one', { status: 'PAUSED', purchaseMode: 'REGULAR' }, ['Resume SIP', 'Invest more']],
  [
    'a regular one',
    { status: 'ACTIVE', purchaseMode: 'REGULAR', regularSipSwitchEnabled: true },
    ['Invest More', 'Pause SIP'],
  ],
  ['a cancelled one', { status: 'CANCELLED', purchaseMode: 'REGULAR' }, []],
  ['a cancelled SIP+', { status: 'CANCELLED', primeSip: true }, ['Start New SIP', 'Invest Lumpsum']],
  [
    'a SIP+, whatever its switch',
    { status: 'ACTIVE', primeSip: true, simplifiedSipSwitchStatus: 'PROCESSING' },
    ['Invest More', 'Pause SIP'],
  ],
  [
    'one that was switched',
    { status: 'PAUSED', purchaseMode: 'REGULAR', simplifiedSipSwitchStatus: 'SUCCESS' },
    ['Check switch status', 'Invest more'],
  ],
])('what can be done with %s', (_, sip, expected) => expect(labels(sip)).toEqual(expected));

const sip = (productName: string, more: object = {}) =>
  ({
    productName,
    sipExternalId: productName,
    productId: '7',
    folioNumber: '1',
    sipStatus: 'ACTIVE',
    ...more,
  }) as ListedSip;
const namesOf = (sips: readonly ListedSip[]) => sips.map(({ productName }) => productName);

test('lists and counts SIPs by their state', () => {
  const sips = [sip('axis'), sip('Zeta'), sip('Beta', { sipStatus: 'PAUSED' })];
  expect(namesOf(getSips(sips, 'ALL'))).toEqual(['Beta', 'Zeta', 'axis']);
  expect(getSipLabel(sips, 'ALL')).toBe('All SIPs (Active SIPs: 2)');
  expect(getSipLabel(sips, 'PAUSED')).toBe('Paused SIPs (1)');
  expect(getSipLabel([], 'ALL')).toBe('All SIPs');
  // The product id is a string in a link and a number in a holding.
  const named = [{ sipExternalId: 'Zeta', productId: 7, folioNumber: '1' }];
  expect(namesOf(getNamedSips(sips, named))).toEqual(['Zeta']);
});

test('lists the SIPs that were passed for a holding, and any that were started since', () => {
  const sips = [
    sip('Named', { sipStatus: 'CANCELLED' }),
    sip('Begun since'),
    sip('Ended before', { sipStatus: 'CANCELLED' }),
    sip('Other folio', { folioNumber: '2' }),
    sip('Without units', { folioNumber: null }),
  ];
  const named = ['Named', 'Without units'].map((sipExternalId) => ({ sipExternalId, productId: 7, folioNumber: '1' }));
  expect(namesOf(getSipsOfFund(sips, named))).toEqual(['Begun since', 'Named', 'Without units']);
});

test('the SIPs of a merged fund are listed with those of the fund that took it over', () => {
  const sips = [sip('Moved', { productId: '8' }), sip('Of the other fund', { productId: '8' }), sip('Elsewhere')];
  const named = [{ sipExternalId: 'Moved', productId: 7, folioNumber: '1' }];
  expect(namesOf(getNamedSips(sips, named))).toEqual(['Moved']);
  expect(namesOf(getSipsOfFund(sips, named))).toEqual(['Elsewhere', 'Moved', 'Of the other fund']);
});

test('instalments that can be paid come first, each group by its day', () => {
  const due = (name: string, nextDueDate: string, paymentLinkAvailable: boolean) =>
    sip(name, { nextDueDate, paymentLinkAvailable, isUpcomingSip: true });
  const sips = [due('A', '03-05-2024', false), due('B', '10-05-2024', true), due('C', '01-05-2024', true), sip('D')];
  expect(namesOf(getUpcomingSips(sips))).toEqual(['C', 'B', 'A']);
});

test('shows the date that matters in each state', () => {
  expect(getStatusLine(sip('A', { nextDueDate: '05-03-2024' }))).toBe('Next Due: 05 Mar 2024');
  const paidEarly = { nextDueDate: '05-03-2024', isUpcomingSip: true, upcomingSipPaid: true };
  expect(getStatusLine(sip('A', paidEarly))).toBeUndefined();
  expect(getStatusLine(sip('A', { sipStatus: 'PAUSED', pausedDate: '2024-03-05T10:00' }))).toBe(
    'Paused Since: 5 Mar 2024',
  );
  expect(getStatusLine(sip('A'))).toBeUndefined();
});
