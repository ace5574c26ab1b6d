import { expect, test } from 'vitest';
import { getAnalysisPages, getDataBasedOnUiList, getLegendLines, getSectorsShown } from './portfolioAnalysis';

const entries = (...weightages: number[]) =>
  weightages.map((weightage, index) => ({ category: `Sector ${index}`, weightage }));

test.each([
  [
    [40, 30, 20, 10],
    [40, 30, 20, 10],
  ],
  [
    [30, 25, 20, 15, 10],
    [30, 25, 20, 25],
  ],
  [
    [30, 25, 20, 15, 10, 0],
    [30, 25, 20, 15, 10],
  ],
  [
    [30, 20, 15, 10, 10, 8, 7],
    [30, 20, 15, 10, 10, 15],
  ],
  [[], []],
])('a ring of %j has the parts %j', (weightages, parts) => {
  const drawn = getDataBasedOnUiList(entries(...weightages));
  expect(drawn.map(({ value }) => value)).toEqual(parts);
  const isBundled =
    weightages.reduce((sum, value) => sum + value, 0) > 0 && parts.length < weightages.filter(Boolean).length;
  expect(drawn.at(-1)?.isRest ?? false).toBe(isBundled);
});

test('a legend has one line for up to three parts and then two', () => {
  const shape = (count: number) => getLegendLines(entries(...Array(count).fill(1))).map(({ length }) => length);
  expect([0, 2, 3, 4, 5, 6].map(shape)).toEqual([[], [2], [3], [2, 2], [3, 2], [3, 3]]);
});

test('six sectors fit on a narrow phone, of seven the last one makes room for the link', () => {
  expect([6, 7, 11].map((count) => getSectorsShown(count, 360))).toEqual([6, 6, 6]);
});

test('a split has a page when it covers any holding, bought here or not', () => {
  const none = { all: [], vontra: entries(100) };
  const some = { all: entries(100), vontra: [] };
  const pages = getAnalysisPages({ sectorDistribution: none, categoryDistribution: some, marketCapAllocation: some });
  expect(pages.map(({ type }) => type)).toEqual(['CATEGORY', 'MARKET_CAP']);
});
