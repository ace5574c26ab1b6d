import { expect, it } from 'vitest';
import { noteDifferences } from './similarRows';
import type { Row } from './types';

/** "Pune 12" is a house in Pune with the number 12. "-" is an empty field. */
const notedFields = (houses: string[]) => {
  const rows: Row[] = houses.map((_, index) => ({ iterationNode: 'all', index, path: `all.${index}` }));
  const read = (key: string, { index }: Row) => {
    const value = houses[index]?.split(' ')[['town', 'door'].indexOf(key)];
    return value === '-' ? null : value;
  };
  noteDifferences(rows, ['town', 'door'], read);
  return rows.map(({ telling = [] }) => telling.join(' '));
};

it.each([
  ['a single house', ['Pune 12'], ['']],
  ['two houses in different towns', ['Pune 12', 'Kochi 14'], ['town', 'town']],
  ['two houses in one town', ['Pune 12', 'Pune 14'], ['door', 'door']],
  ['a third house in another town', ['Pune 12', 'Pune 14', 'Kochi 12'], ['town door', 'town door', 'town']],
  ['a house without a town', ['- 12', 'Pune 12'], ['', 'town']],
  ['two equal houses', ['Pune 12', 'Pune 12'], ['', '']],
])('notes only the fields that are needed to distinguish %s', (_what, houses, noted) => {
  expect(notedFields(houses)).toEqual(noted);
});
