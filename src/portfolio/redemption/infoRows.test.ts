import { expect, test } from 'vitest';
import { exitLoadText, getInvestmentInfoList } from './infoRows';

test.each([
  [null, '--', undefined],
  [0, '0.00 %', 'up'],
  [-3.2, '-3.20 %', 'down'],
])('a yearly return of %s reads "%s"', (xirr, value, icon) => {
  const rows = getInvestmentInfoList({ transactionalDetails: { xirr } as never, timelines: null }, 'amount', {
    exitLoad: 0,
    credit: 0,
  });
  expect(rows.find(({ identifier }) => identifier === 'xirr')).toMatchObject({ value, ...(icon && { icon }) });
  expect(rows.at(-1)?.icon).toBe(icon);
});

test('the money arrives later than the day whose value counts', () => {
  const timelines = { applicableNavDate: '17 Dec 2026', expectedCompletionDate: '22 Dec 2026', isMarketHoliday: false };
  const figures = { exitLoad: 0, credit: 0 };
  const rows = getInvestmentInfoList({ transactionalDetails: null, timelines }, 'amount', figures);
  expect(Object.fromEntries(rows.map(({ title, value }) => [title, value]))).toMatchObject({
    'Applicable NAV date': '17 Dec 2026',
    'Expected completion': '22 Dec 2026',
  });
});

test('charges that are not published yet do not read like none', () => {
  expect([undefined, 0, 1250].map(exitLoadText)).toEqual(['-', '₹ 0.00', '₹ 1250.00']);
});
