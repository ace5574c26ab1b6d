import { describe, expect, it } from 'vitest';
import { fundTypes } from '@/names/fundTypes';
import { ALGOLIA_FUND_INDEX, ALGOLIA_INDEX_5YEARS_RETURNS_DESC } from '@/services/searchIndexes';
import { facetFiltersOf, filterCount, listedReturn, NO_FILTER } from './fundList';

const typeOf = (title: string) => fundTypes.find((type) => type.title === title)!;

describe('the list of one fund type', () => {
  it('filters by type, or by sub-category if the index has no such type', () => {
    const houses = { ...NO_FILTER, fundHouses: ['AXIS MUTUAL FUND', 'Navi Mutual Fund'] };
    expect(facetFiltersOf(typeOf('Equity'), houses)).toEqual([
      ['enabled:true'],
      ['purchaseMode:DIRECT'],
      ['fundType:Equity'],
      [],
      ['issuingAuthority:AXIS MUTUAL FUND', 'issuingAuthority:Navi Mutual Fund'],
      [],
    ]);
    expect(filterCount(houses)).toBe(1);
    const liquid = facetFiltersOf(typeOf('Liquid'), { fundHouses: [], exitLoad: { yes: true, no: true } });
    expect(liquid.slice(2, 4)).toEqual([['fundType:'], ['categoryFilter.categoryFilterValue:Liquid']]);
    expect(liquid.at(-1)).toEqual(['fundMetaData.exitLoad.percentage:-0', 'fundMetaData.exitLoad.percentage:0']);
  });

  it('shows the returns that it is sorted by, otherwise those over the longest period', () => {
    const fund = { returns: { return1yr: 4, return3yr: 11.2, return5yr: 14.5 } } as Parameters<typeof listedReturn>[1];
    expect(listedReturn(ALGOLIA_FUND_INDEX, fund)).toEqual({ returnLabel: '3yr Return', returnValue: 11.2 });
    for (const key of [ALGOLIA_INDEX_5YEARS_RETURNS_DESC, '']) {
      expect(listedReturn(key, fund)).toEqual({ returnLabel: '5 yr return', returnValue: '14.5' });
    }
    // Some records have no figures.
    expect(listedReturn('', undefined)).toEqual({ returnLabel: '5 yr return', returnValue: 'N/A' });
  });
});
