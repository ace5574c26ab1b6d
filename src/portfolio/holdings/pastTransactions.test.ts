import { expect, test } from 'vitest';
import { getCard, getDataForVirtualInvestment } from './pastTransactions';

const sip = { type: 'SIP_MF', amount: 5000, status: 'COMPLETE', nav: 45.678, units: 109.4567, currentValue: 5400.5 };

test('the card of a purchase shows its current value', () => {
  const card = getCard({ ...sip, navDate: '2024-01-05T06:00:00Z' });
  expect(card).toMatchObject({
    investmentType: 'SIP Investment',
    navDateString: '5 Jan 2024',
    amountString: '₹ 5000',
    units: '109.46',
    nav: '₹ 45.68',
    currentValueString: '₹ 5400.5',
    currentValueColor: 'Text13',
    status: { text: 'Complete' },
    lockinPeriodString: '',
  });
  expect(getCard({ ...sip, currentValue: 4000 }).currentValueColor).toBe('Text29');
});

test.each([
  ['PRIME_SIP_MF', 'SIP Investment', '₹ 5400.5'],
  ['REDEEM_MF', 'Redemption', '₹ --'],
  ['SIP_REVERSAL_MF', '-', '₹ 5400.5'],
])('%s reads "%s", now worth %s', (type, text, value) => {
  expect(getCard({ ...sip, type })).toMatchObject({ investmentType: text, currentValueString: value });
});

test('shows a lock-in period until it ends', () => {
  const until = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
  expect(getCard({ ...sip, lockinPeriod: 3, maturityDate: until(2) }).lockinPeriodString).toMatch(/^Lock-in until \d/);
  expect(getCard({ ...sip, lockinPeriod: 3, maturityDate: until(-2) }).lockinPeriodString).toBe('');
});

test('a failed practice transaction is not shown as complete', () => {
  const allTransactions = ['COMPLETE', 'FAILED'].map((status) => ({ transactionType: 'SIP', amount: 500, status }));
  const answer = { allVirtualInvestments: [{ productId: 648, folioNumber: '7', allTransactions }] };
  const read = (folioNumber: string) =>
    getDataForVirtualInvestment(answer as never, { productId: '648', folioNumber }).map(({ status }) => status?.text);
  expect(read('7')).toEqual(['COMPLETE', 'Failed']);
  expect(read('8')).toEqual([]);
});
