const amounts = (minAmount: number, defaultAmount: number) => ({
  enabled: true,
  minAmount,
  defaultAmount,
  multipleAmount: 100,
});
const fund = (productId: string, name: string, multipleAmount: number, defaultShares: number, parts: number) => {
  const terms = { enabled: true, minAmount: 500, multipleAmount, defaultShares, defaultAmount: 0 };
  return {
    productId,
    name,
    imageUrl: null,
    returnsLabel: '5 yr return',
    returnsValue: '12',
    category: 'Equity',
    lumpSum: { ...terms, adjustedAmount: parts },
    sip: { ...terms, adjustedAmount: 0 },
  };
};
/**
 * A pack as its page passes it on. Of 5,000, the funds get 3,300 and 1,660, since each amount is rounded to the fund's
 * own step.
 */
export const PACK = {
  packInfo: {
    id: '51',
    packName: 'Steady Growth Pack',
    story: '',
    forAgeGroup: '',
    returns: 12,
    risk: 'High',
    lumpSum: amounts(1000, 5000),
    sip: amounts(1000, 1000),
    allowedSipDates: [5, 10, 20],
    composition: { default: { risk: 'High' }, riskRules: [] },
  },
  funds: [fund('433', 'Mirae Asset Large Cap Fund', 100, 60, 3300), fund('648', 'Kotak Flexicap Fund', 1, 40, 1660)],
};
