import { type GraphQLEnumType, isEnumType } from 'graphql';
import { expect, it } from 'vitest';
import { banks } from '@/names/lists';
import { Clock } from '../clock';
import { filingSchema } from '../filing/merging';
import { Market } from '../funds/market';
import { indexNamed } from './indexes';
import { BANK_BRANCHES, PIN_CODES, registeredBranch } from './places';
import { type SearchIndex, type SearchRequest, search } from './searchIndex';

const market = new Market(new Clock());
const hitsOf = (name: string, request: SearchRequest) =>
  search(indexNamed(market, name) as SearchIndex, request).hits as Record<string, unknown>[];

it('finds employers by their name only', () => {
  const byName = { restrictSearchableAttributes: ['company'] };
  expect(hitsOf('EmployerTAN', { query: 'lotus', ...byName })).toMatchObject([
    { company: 'Lotus Mills', tans: ['AHML02648J'] },
  ]);
  expect(hitsOf('EmployerTAN', { query: 'AHML02648J', ...byName })).toEqual([]);
});

it('finds a bank branch by its code, and by bank and place', () => {
  const attributes = { restrictSearchableAttributes: ['BANK', 'BRANCH', 'ADDRESS', 'IFSC'] };
  expect(hitsOf('IFSC_NEW', { query: 'HDFC0000001', ...attributes })).toMatchObject([{ BANK: 'HDFC BANK' }]);
  expect(hitsOf('IFSC_NEW', { query: 'icici powai', ...attributes })).toMatchObject([{ BRANCH: 'POWAI' }]);
});

it('has branches of every bank that the app lists, and the register has more of them', () => {
  const known = new Set(BANK_BRANCHES.map(({ BANK }) => BANK));
  expect(banks.filter((bank) => !known.has(bank.replaceAll('_', ' ')))).toEqual([]);
  const found = ['hdfc0000123', 'BARB0KORAMA', 'NONE0000001', 'HDFC000012'].map((code) => registeredBranch(code)?.BANK);
  expect(found).toEqual(['HDFC BANK', 'BANK OF BARODA', undefined, undefined]);
});

it('finds funds by name or ISIN, up to the requested number', () => {
  const hits = hitsOf('itr_isin_list', { query: 'fund', hitsPerPage: 20 });
  expect(hits).toHaveLength(20);
  expect(hitsOf('itr_isin_list', { query: String(hits[3]?.isin) })).toEqual([hits[3]]);
});

it('finds listed shares, too, by their common names', () => {
  const found = (query: string) => hitsOf('itr_isin_list', { query }).map(({ fund_name }) => fund_name);
  expect([found('Infosys'), found('tcs')]).toEqual([['Infosys'], ['Tata Consultancy Services']]);
  for (const name of ['Tata', 'Reliance']) expect(found(name).length).toBeGreaterThan(1);
});

it('has PIN codes only for states that the forms list', () => {
  const states = filingSchema.getType('State') as GraphQLEnumType;
  expect(isEnumType(states)).toBe(true);
  const names = PIN_CODES.map(({ statename }) => String(statename)).filter((name) => !name.includes('&'));
  expect(names.filter((name) => !states.getValue(name.replaceAll(' ', '')))).toEqual([]);
});
