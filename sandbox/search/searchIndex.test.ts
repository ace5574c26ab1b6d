import { describe, expect, it } from 'vitest';
import { readFilters } from './filters';
import { type SearchIndex, search } from './searchIndex';

const fund = {
  enabled: true,
  fundType: 'Equity',
  purchaseMode: 'DIRECT',
  minSipAmount: 500,
  socialApprovalLabels: [{ id: 3 }, { id: 5 }],
  categoryFilter: [{ categoryFilterKey: 'subCategory', categoryFilterValue: 'Mid Cap' }],
  fundMetaData: { exitLoad: { percentage: 1 }, returns: { return5yr: 14.2, return10yr: null } },
};

describe('filters', () => {
  it.each([
    ['all groups hold', [['enabled:true'], ['purchaseMode:DIRECT']], [], true],
    ['one group does not hold', [['enabled:true'], ['purchaseMode:REGULAR']], [], false],
    ['one text of a group holds', [['fundType:ELSS', 'fundType:Equity']], [], true],
    ['a text alone is a group', ['fundType:Equity', 'fundType:ELSS'], [], false],
    ['an empty group sets no condition', [[], ['enabled:true']], [[]], true],
    ['a facet without value sets no condition', [['fundType:']], [], true],
    ['capitals make no difference', [['fundType:EQUITY']], [], true],
    ['a path runs through lists', [['categoryFilter.categoryFilterValue:Mid Cap']], [], true],
    ['any entry of a list may match', [['socialApprovalLabels.id:5']], [], true],
    ['a minus sign excludes', [['fundMetaData.exitLoad.percentage:-0']], [], true],
    ['a minus sign excludes every entry of a list', [['socialApprovalLabels.id:-5']], [], false],
    ['an unknown attribute matches nothing', [['constructor.name:Object']], [], false],
    ['bounds count as inside', [], [['minSipAmount>=500'], ['minSipAmount<=500']], true],
    ['a number outside', [], [['fundMetaData.returns.return5yr>=15']], false],
    ['a missing number is never inside', [], [['fundMetaData.returns.return10yr<=99']], false],
  ])('%s', (_case, facets, numbers, expected) => {
    expect(readFilters(facets, numbers)(fund)).toBe(expected);
  });

  it.each([
    [[['enabled']], []],
    [[], [['minSipAmount=>5']]],
    [[], [['minSipAmount>=process.exit()']]],
  ])('refuses what it cannot read: %j %j', (facets, numbers) => {
    expect(() => readFilters(facets, numbers)).toThrow('write an attribute');
  });
});

describe('a search', () => {
  const names = [
    'Axis Mid Cap Fund',
    'Axis Bluechip Fund',
    'Kotak Mid Cap Fund',
    'Axis Liquid Fund',
    'Kotak Gilt Fund',
  ];
  const index: SearchIndex = {
    records: names.map((name, id) => ({ objectID: String(id), name, house: name.split(' ')[0], id })),
    searched: ['name'],
    distinctBy: 'house',
  };
  const found = (request: Parameters<typeof search>[1]) => search(index, request).hits.map(({ id }) => id);

  it.each([
    ['an empty text finds everything, in the order of the index', { query: '' }, [0, 1, 2, 3, 4]],
    ['every word must begin a word', { query: 'mid ax' }, [0]],
    ['a mistyped word finds the one that was meant', { query: 'kotal gilt' }, [4]],
    ['pages are counted from 0', { hitsPerPage: 2, page: 1 }, [2, 3]],
    ['a page behind the last is empty', { hitsPerPage: 2, page: 3 }, []],
    ['distinct keeps the first few of a house', { distinct: 2 }, [0, 1, 2, 4]],
    ['other attributes can be searched instead', { query: 'mid', restrictSearchableAttributes: ['house'] }, []],
  ])('%s', (_case, request, ids) => {
    expect(found(request)).toEqual(ids);
  });
});
