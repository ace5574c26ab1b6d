import { describe, expect, it } from 'vitest';
import { availablePeriods, cutCurve, growthOf, shownNav, shownPeriod } from './performance';

const NOW = new Date(2026, 4, 31, 12);
const day = (x: string, y: number) => ({ x, y });
const curves = {
  year: [day('2025-06-02', 20), day('2026-02-02', 22), day('2026-05-29', 24)],
  all: [day('2020-01-01', 10), day('2023-06-01', 15), day('2026-05-29', 24)],
};

describe('the chart of a fund', () => {
  it('cuts each period from the curve that is fine or long enough', () => {
    const values = (period: Parameters<typeof cutCurve>[1]) => cutCurve(curves, period, NOW).map(({ value }) => value);
    expect(values('1M')).toEqual([24]);
    expect(values('1Y')).toEqual([20, 22, 24]);
    expect(values('3Y')).toEqual([15, 24]);
    expect(values('MAX')).toEqual([10, 15, 24]);
  });

  it('opens on the preferred period that has a return and a line', () => {
    const returns = { return1Y: 9, return3Y: 0, return5Y: 12, returnALL: 11 };
    const available = availablePeriods(returns, curves, NOW);
    expect([...available]).toEqual(['1Y', '5Y', 'MAX']);
    expect(shownPeriod(available)).toBe('1Y');
    expect(shownPeriod(available, 'MAX')).toBe('MAX');
    expect(shownPeriod(available, '3Y')).toBe('1Y');
    expect(availablePeriods(returns, null, NOW).size).toBe(0);
    expect(shownPeriod(availablePeriods(null, curves, NOW))).toBeUndefined();
  });

  it('shows the touched day, else the latest value, else the last of the line', () => {
    const points = cutCurve(curves, '1Y', NOW);
    const latest = { dayEndDate: '1780000000000', dayEndNav: 24.5, navChangePercent: -0.4 };
    expect(shownNav(points, latest, 1)).toMatchObject({ value: 22, change: 10 });
    expect(shownNav(points, latest, 0).change).toBe(0);
    expect(shownNav(points, latest)).toEqual({ time: 1780000000000, value: 24.5, change: -0.4 });
    expect(shownNav(points, null).value).toBe(24);
    expect(shownNav([], null)).toEqual({ change: 0 });
  });

  it('compares growth', () => {
    const points = cutCurve(curves, '1Y', NOW);
    expect(growthOf(points).map(({ y }) => y)).toEqual([0, 10, 20]);
  });
});
