import { expect, it } from 'vitest';
import { day } from '../days';
import type { Market } from '../funds/market';
import { type Fund, fundTable } from '../funds/table';
import { figuresOf } from './figures';
import { holdingIn } from './holdings';
import { Ledger, unitsIn } from './ledger';

const [START, LATER, TODAY] = [day(2024, 6, 12), day(2025, 6, 12), day(2026, 6, 12)];
const entry = { folio: 'F1', price: 100 };

/** The yearly return if a unit is always worth ₹ 100 and pays a dividend of ₹ 20 each June. */
function yearlyReturn(plan: Fund['plan'], change: (ledger: Ledger, fund: Fund) => void): number | null {
  const yearly = { launch: START, payout: 20, dividends: 'ANNUALLY' } as const;
  const fund: Fund = { ...fundTable(TODAY)[0]!, plan, ...yearly, lockIn: 0 };
  const market = { today: () => TODAY, valueOn: () => 100, mergers: [] } as unknown as Market;
  const ledger = new Ledger();
  ledger.buy({ ...entry, fundId: fund.id, day: START, source: 'order' }, 10_000);
  change(ledger, fund);
  return figuresOf(market, [holdingIn(ledger, fund, 'F1')]).xirr;
}

it('calculates the yearly return from the payments between investor and fund only', () => {
  // 10,000 stay 10,000 and pay 2,000 a year
  expect(yearlyReturn('DIVIDEND_PAYOUT', () => {})).toBeCloseTo(20, 1);
  // 10,000 × 1.2 × 1.2 are 14,400; the 2,000 and 2,400 were never paid to the investor
  const reinvested = yearlyReturn('DIVIDEND_REINVEST', (ledger, fund) => {
    const lot = { ...entry, fundId: fund.id, source: 'dividend' };
    ledger.buy({ ...lot, day: LATER }, 2000);
    ledger.buy({ ...lot, day: TODAY }, 2400);
  });
  expect(reinvested).toBeCloseTo(20, 1);
  // Half was sold after a year at 120 for 6,000, and 5,000 are left. 10,000 r² = 6,000 r + 5,000: r = 1.0681
  const sold = yearlyReturn('GROWTH', (ledger, fund) =>
    ledger.sell(fund, { folio: 'F1', day: LATER, price: 120, source: 'sale' }, 50),
  );
  expect(sold).toBeCloseTo(6.81, 1);
  // Everything was sold at a loss after a year, and what was bought then is still worth its price.
  const anew = yearlyReturn('GROWTH', (ledger, fund) => {
    ledger.sell(fund, { folio: 'F1', day: LATER, price: 50, source: 'sale' }, unitsIn(ledger.lots()));
    ledger.buy({ ...entry, fundId: fund.id, day: LATER, source: 'next order' }, 500);
  });
  expect(anew).toBeCloseTo(0, 1);
});
