import { expect, it } from 'vitest';
import type { FundFieldsv2Fragment } from '@/funds/documents.generated';
import { isBetter, plotOf } from './insights';

it.each([
  ['BETA', '0.85', '0.85', true],
  ['CAPTURE', '90', '80', false],
  ['ALPHA', '2.1', '0.9', true],
  ['SHARPE', '0.5', '0.9', false],
  ['ALPHA', 'n/a', '0.9', false],
  ['CREDIT_RATING', 'D', 'A', true],
] as const)('%s: %s against %s', (type, fund, catgory, better) => {
  expect(isBetter({ type, fund, catgory })).toBe(better);
});

const fund = (risks: [number, number | null], gains: [number, number], young = false) =>
  ({
    collapsibleInfo: { insights: { finalizedStdDev: risks[0], finalizedStdDevCatgory: risks[1] } },
    returns: young ? { return5Y: 0, return3Y: gains[0] } : { return5Y: gains[0] },
    returnsCategory: { return5Y: gains[1] },
  }) as FundFieldsv2Fragment;

it('places risk and return between the edges of the plot', () => {
  const { fund: spot } = plotOf(fund([3, 4], [12, 10]))!;
  expect([spot.risk * 180, spot.gain * 180].map(Math.round)).toEqual([96, 54]);
  // A great loss moves the lower edge, and the upper one with it.
  expect(plotOf(fund([3, 4], [-25, 5], true))!.fund.gain).toBeCloseTo(60 / 70);
  expect(plotOf(fund([3, null], [12, 10]))).toBeUndefined();
});
