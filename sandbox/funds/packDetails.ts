import {
  type PackFund,
  type PackInfo,
  updateDefaultAmount,
} from '@/invest/packs/PacksFlowInvestmentDetailsScreenUtils';
import type { Market } from './market';
import { bucketOf, type Pack } from './packs';
import { productOf } from './records';
import { similarTo } from './similar';
import type { Fund } from './table';

const SIP_DAYS = [5, 10, 20];

/** A fund in a pack. Its amounts are set later, from those of the pack. */
function packFund(market: Market, fund: Fund, defaultShares: number, takesLumpsum = true): PackFund {
  const { category, fundMetaData } = productOf(market, fund);
  const part = (enabled: boolean, minAmount: number, multipleAmount: number) => ({
    enabled,
    minAmount,
    multipleAmount,
    defaultShares,
    defaultAmount: null,
    adjustedAmount: null,
  });
  const { return5yr, return3yr } = fundMetaData.returns;
  return {
    productId: String(fund.id),
    name: fund.name,
    imageUrl: fund.house.logo,
    lumpSum: part(fund.takesLumpsum && takesLumpsum, fund.minLumpsum, fund.lumpsumStep),
    sip: part(fund.takesSip, fund.minSip, fund.sipStep),
    returnsLabel: return5yr === null ? '3 yr return' : '5 yr return',
    returnsValue: (return5yr ?? return3yr)?.toString() ?? null,
    category,
  };
}

/** A pack as `PackDetailsResponse`. Its default amounts are divided between its funds. */
export function packDetailsOf(market: Market, pack: Pack) {
  const { sections, products } = bucketOf(market, pack);
  const held = pack.weights.flatMap(([id, percent]) => {
    const fund = market.fund(id);
    return fund ? [{ fund, percent }] : [];
  });
  const amounts = (enabled: boolean, least: number, multipleAmount: number) => ({
    enabled,
    minAmount: least,
    multipleAmount,
    // Twice the minimum can be divided exactly between the funds.
    defaultAmount: 2 * least,
  });
  const { packMinSipAmount, packMinLumpsumAmount, packSipMultipleAmount, packLumpsumMultipleAmount } = sections;
  const risk = sections.planSummary.planData.highlight.value;
  const debtFund = held.find(({ fund }) => fund.kind.type === 'Debt')?.fund;
  const packInfo = {
    id: pack.id,
    packName: pack.title,
    story: pack.story,
    forAgeGroup: '25-45 years',
    returns: sections.rating.returns === null ? null : Math.round(sections.rating.returns),
    risk,
    sip: amounts(true, packMinSipAmount, packSipMultipleAmount),
    lumpSum: amounts(pack.takesLumpsum, packMinLumpsumAmount ?? packMinSipAmount, packLumpsumMultipleAmount),
    composition: {
      default: { risk },
      riskRules: [
        { Debt: 60, risk: debtFund?.kind.risk ?? 'Moderate' },
        { Equity: 80, risk: 'Very High' },
      ],
    },
    allowedSipDates: SIP_DAYS.filter((day) => products.every(({ allowedSipDates }) => allowedSipDates.includes(day))),
  } satisfies PackInfo;
  const split = (funds: readonly PackFund[], isSipSelected: boolean) =>
    updateDefaultAmount({
      packInfo,
      funds,
      isSipSelected,
      investingAmount: packInfo[isSipSelected ? 'sip' : 'lumpSum'].defaultAmount,
    }).funds;
  return {
    packInfo,
    insights: sections.highlights.map(({ text }) => {
      const [title, value = null] = text.split('. ');
      return { title, value };
    }),
    funds: split(
      split(
        held.map(({ fund, percent }) => packFund(market, fund, percent, pack.takesLumpsum)),
        true,
      ),
      false,
    ),
    investorProfile: { userInfos: [], usersInvested: 1200 + Number(pack.id) * 17 },
  };
}

/** Similar funds that are not in the pack yet. */
export function replacementsFor(market: Market, productId: number, others: readonly number[]): PackFund[] {
  const fund = market.fund(productId);
  const taken = new Set([productId, ...others]);
  return fund
    ? similarTo(market, fund, 12)
        .filter(({ id }) => !taken.has(id))
        .slice(0, 5)
        .map((other) => packFund(market, other, 0))
    : [];
}
