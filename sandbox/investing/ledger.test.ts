import { describe, expect, it } from 'vitest';
import { day } from '../days';
import { fundTable } from '../funds/table';
import { costOf, freeLots, Ledger, unitsFor, unitsIn } from './ledger';

const TODAY = day(2026, 6, 15);
const funds = fundTable(TODAY);
const fundCalled = (name: string) => funds.find((fund) => fund.name === name)!;
/** 1% exit load within 365 days. */
const loaded = fundCalled('HDFC Mid Cap Ventures Fund');
/** Locked in for three years, one of which had a 29 February. */
const taxSaver = fundCalled('DSP Tax Saver Fund');

const lot = (fundId: number, on: number, price: number) => ({ fundId, folio: 'F1', day: on, price, source: 'order' });

describe('units', () => {
  it.each([
    // 5,000 less 0.005% duty (0.25) is 4,999.75; at 20 a unit that is 249.9875, cut to 249.987.
    [5000, 20, 249.987],
    // 10,000 less 0.50 is 9,999.50; at 100 that is 99.995 exactly.
    [10_000, 100, 99.995],
    // 500 less 0.025 is 499.975; at 1,863.2 that is 0.26834, cut to 0.268.
    [500, 1863.2, 0.268],
  ])('for ₹ %d at ₹ %d', (amount, price, units) => {
    expect(unitsFor(amount, price)).toBe(units);
  });
});

describe('a ledger', () => {
  it('sells the oldest units first and charges exit load on the young ones only', () => {
    const ledger = new Ledger();
    ledger.buy(lot(loaded.id, TODAY - 30, 125), 10_000); // 9,999.50 / 125 = 79.996 units
    ledger.buy(lot(loaded.id, TODAY - 400, 100), 10_000); // 9,999.50 / 100 = 99.995 units
    ledger.sell(loaded, { folio: 'F1', day: TODAY, price: 150, source: 'sale' }, 120);

    // 99.995 units are older than a year; the other 20.005 x 150 = 3,000.75, of which 1% is 30.0075.
    expect(ledger.sales[0]?.exitLoad).toBe(30.01);
    expect(ledger.sales[0]?.parts.map(({ units }) => units)).toEqual([99.995, 20.005]);
    // 79.996 - 20.005 = 59.991 units stay, and 59.991 / 79.996 of their 10,000 rupees.
    expect(unitsIn(ledger.lots())).toBe(59.991);
    expect(costOf(ledger.lots())).toBe(7499.25);
  });

  it.each([
    [364, true, 15], // 10 units x 150 = 1,500, 1% of it
    [365, true, 0],
    [364, false, 0],
  ])('charges exit load only within its period (%d days), and for real money (%s)', (age, isReal, exitLoad) => {
    const ledger = new Ledger(isReal);
    ledger.buy(lot(loaded.id, TODAY - age, 100), 1100);
    ledger.sell(loaded, { folio: 'F1', day: TODAY, price: 150, source: 'sale' }, 10);
    expect(ledger.sales[0]?.exitLoad).toBe(exitLoad);
  });

  it('does not sell locked units or those of other folios', () => {
    const ledger = new Ledger();
    ledger.buy(lot(taxSaver.id, TODAY - 1096, 50), 500); // 499.975 / 50 = 9.999 units, free today
    ledger.buy(lot(taxSaver.id, TODAY - 1095, 50), 500);
    ledger.buy({ ...lot(taxSaver.id, TODAY - 2000, 50), folio: 'F2' }, 500);
    expect(unitsIn(freeLots(ledger.lots(taxSaver.id, 'F1'), taxSaver, TODAY))).toBe(9.999);
    const sale = { folio: 'F1', day: TODAY, price: 60, source: 'sale' };
    expect(() => ledger.sell(taxSaver, sale, 10)).toThrow('Only 9.999 units can be sold.');
    ledger.sell(taxSaver, sale, 9.999);
    expect(ledger.lots().map(({ day, folio }) => [TODAY - day, folio])).toEqual([
      [1095, 'F1'],
      [2000, 'F2'],
    ]);
  });
});
