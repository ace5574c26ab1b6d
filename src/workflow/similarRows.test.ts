import { expect, it } from 'vitest';
import { noteDifferences } from './similarRows';
import type { Row } from './types';

/** "Pune 12" stands for a house in Pune with the number 12; "-" for what nobody has entered. */
const wordsThatTell = (houses: string[]) => {
  const rows: Row[] = houses.map((_, index) => ({ iterationNode: 'all', index, path: `all.${index}` }));
  const read = (key: string, { index }: Row) => {
    const value = houses[index]?.split(' ')[['town', 'door'].indexOf(key)];
    return value === '-' ? null : value;
  };
  noteDifferences(rows, ['town', 'door'], read);
  return rows.map(({ telling = [] }) => telling.join(' '));
};

it.each([
  ['the only one', ['Pune 12'], ['']],
  ['two in two towns', ['Pune 12', 'Kochi 14'], ['town', 'town']],
  ['two in one town', ['Pune 12', 'Pune 14'], ['door', 'door']],
  ['a third one in another town', ['Pune 12', 'Pune 14', 'Kochi 12'], ['town door', 'town door', 'town']],
  ['one without a town', ['- 12', 'Pune 12'], ['', 'town']],
  ['two that agree in all', ['Pune 12', 'Pune 12'], ['', '']],
])('says no more than is needed to know %s', (_what, houses, said) => {
  expect(wordsThatTell(houses)).toEqual(said);
});
