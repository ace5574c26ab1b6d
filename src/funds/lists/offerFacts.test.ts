import { expect, test } from 'vitest';
import { Color } from '@/names/colors';
import { offerFacts } from './offerFacts';

const now = new Date(2026, 5, 10, 15, 30);

test.each([
  ['LIVE', { closeDate: '10/06/2026' }, ['₹ 500', '10 Jun'], Color.WarningText1],
  ['LIVE', { closeDate: '17/06/2026' }, ['₹ 500', '17 Jun'], Color.WarningText1],
  ['LIVE', { closeDate: '18/06/2026' }, ['₹ 500', '18 Jun'], Color.Text13],
  ['LIVE', { closeDate: '09/06/2026' }, ['₹ 500', '9 Jun'], Color.Text13],
  ['LIVE', {}, ['₹ 500', '-'], undefined],
  ['UPCOMING', { openDate: '01/07/2026' }, ['₹ 500', '1 Jul'], Color.Text13],
  ['CLOSED', { openDate: '02/05/2026', closeDate: '16/05/2026' }, ['2 May', '16 May'], undefined],
])('%s %j', (state, dates, values, color) => {
  const facts = offerFacts(state, dates, '₹ 500', now);
  expect(facts.map(({ value }) => value)).toEqual(values);
  expect(facts[1]?.color).toBe(color);
});
