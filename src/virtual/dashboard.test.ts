import { expect, it } from 'vitest';
import { Color } from '@/names/colors';
import { overallReturns, returnPages } from './returnTexts';
import { getFlatListData } from './VirtualPortfolioLandingPageUtils';

it.each([
  ['a beginner', null, ['INTRO_CARD', 'SEARCH_BAR', 'FUNDS_FOR_YOU', 'RANDOM_QUOTE']],
  [
    'an investor',
    { userInvested: true, showRealFundsBanner: false },
    ['SEARCH_BAR', 'FOLIO_INFO_CARD', 'FUNDS_FOR_YOU', 'RANDOM_QUOTE'],
  ],
  [
    'an investor without real funds',
    { userInvested: true, showRealFundsBanner: true },
    ['SEARCH_BAR', 'FOLIO_INFO_CARD', 'REAL_FUNDS_BANNER', 'FUNDS_FOR_YOU', 'RANDOM_QUOTE'],
  ],
])('shows %s the sections in their order', (_, virtualPortfolioLandingPage, expected) => {
  expect(getFlatListData({ virtualPortfolioLandingPage }).map(({ viewType }) => viewType)).toEqual(expected);
});

it.each([
  [{ returnValue: 2912.4, returnPercentage: 5.07 }, '+ ₹ 2,912.40', '(+ 5.07%)', Color.Text13],
  [{ returnValue: 0, returnPercentage: 0 }, '₹ 0', '(0%)', Color.Text12],
  [{ returnValue: -50, returnPercentage: -1.2 }, '- ₹ 50', '(-1.2%)', Color.Text12],
  [{}, '--', '', Color.InactiveIcon],
])('colours the overall returns as a gain only above 0: %o', (page, amount, percentage, color) => {
  expect(overallReturns(page)).toEqual({ amount, percentage, color });
});

it('colours the other returns as a loss only below 0', () => {
  const page = { xirr: 9.84, return1dayValue: 0, return1dayPercentage: 0, return1monthValue: -20.5 };
  expect(returnPages(page)).toEqual([
    { label: 'XIRR (Annual Returns)', amount: '+ 9.84%', percentage: '', color: Color.Text13 },
    { label: '1 Day Returns', amount: '+ ₹ 0', percentage: '(+ 0%)', color: Color.Text13 },
    { label: '1 Month Returns', amount: '- ₹ 20.50', percentage: '', color: Color.Text12 },
  ]);
});
