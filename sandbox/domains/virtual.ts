import { momentOf } from '../days';
import { type Context, type Domain, signedIn } from '../domain';
import { categoryOf } from '../funds/kinds';
import { marketOf } from '../funds/market';
import { productOf } from '../funds/records';
import type { Fund } from '../funds/table';
import type { Sip } from '../investing/book';
import { bookOf } from '../investing/books';
import { averagePrice, figuresOf } from '../investing/figures';
import { type Holding, holdingOfSip, holdingsOf } from '../investing/holdings';
import { unitsIn } from '../investing/ledger';
import {
  type PracticeOrder,
  placePracticeOrder,
  practiceBookOf,
  practiceTypeOf,
  walletOf,
} from '../investing/practice';
import { transactionsOf } from '../investing/transactions';

function practiceOf(context: Context) {
  const person = signedIn(context);
  const { world, origin } = context;
  const market = marketOf(world);
  const book = practiceBookOf(person, world);
  return { person, world, origin, market, book, holdings: holdingsOf(book.ledger, market) };
}

type Practice = ReturnType<typeof practiceOf>;

const tagsOf = (fund: Fund): string[] => [...new Set([categoryOf(fund), fund.subCategory])];

/** Suggestions for beginners: the funds on sale with the highest returns over three years. */
function topFunds({ market }: Practice) {
  return market.funds
    .filter((fund) => fund.onSale && fund.mode === 'DIRECT' && fund.plan === 'GROWTH' && market.returns(fund).year3)
    .sort((a, b) => (market.returns(b).year3 ?? 0) - (market.returns(a).year3 ?? 0))
    .slice(0, 5)
    .map((fund) => productOf(market, fund));
}

function landingPage(practice: Practice) {
  const { person, world, market, book, holdings } = practice;
  const figures = figuresOf(market, holdings);
  return {
    availableMoney: walletOf(book),
    userInvested: book.hasInvested(),
    currentValue: figures.currentAmount,
    investedValue: figures.investedAmount,
    returnPercentage: figures.returnPercentage,
    returnValue: figures.returnValue,
    return1dayValue: figures.returnMap.RETURN_ONE_DAY,
    return1dayPercentage: figures.percentReturnMap.RETURN_ONE_DAY,
    return1monthValue: figures.returnMap.RETURN_ONE_MONTH,
    return1monthPercentage: figures.percentReturnMap.RETURN_ONE_MONTH,
    xirr: figures.xirr,
    navLastUpdatedAt: momentOf(market.valuedOn()).toISOString(),
    showRealFundsBanner: !bookOf(person, world).hasInvested(),
    investmentsSummary: {
      investmentUrls: [...new Set(holdings.map(({ fund }) => fund.house.logo))],
      investmentsCount: holdings.length,
    },
    realFundsUpsellBanner: { url: '/images/real_funds_banner.png', width: 332, height: 340 },
    topFunds: topFunds(practice),
  };
}

const runningSips = (sips: readonly Sip[], { fund, folio }: Holding) =>
  sips.filter((sip) => sip.fundId === fund.id && sip.folio === folio && sip.status === 'ACTIVE');

function investment({ market, book }: Practice, holding: Holding) {
  const { fund, folio, lots } = holding;
  const sips = runningSips(book.sips, holding);
  const past = transactionsOf(book, market).filter((one) => one.fund === fund && one.folio === folio);
  return {
    ...figuresOf(market, [holding]),
    productName: fund.name,
    productImageUrl: fund.house.logo,
    productTags: tagsOf(fund),
    sipMetaData: { count: sips.length, sipId: sips.length === 1 ? sips[0]?.id : null },
    productId: fund.id,
    folioNumber: folio,
    avgBuyingNav: averagePrice(lots),
    currentNav: market.valueOn(fund, market.today()),
    currentUnits: unitsIn(lots),
    allTransactions: past.map(({ type, transactionDate, nav, units, currentValue, status, navDate, amount }) => ({
      transactionDate,
      transactionType: type === 'REDEEM_MF' ? 'REDEMPTION' : type === 'SIP_MF' ? 'SIP' : 'LUMPSUM',
      nav,
      units,
      currentAmount: currentValue,
      status,
      navDate,
      amount,
    })),
  };
}

function sipRecord({ origin, market, book }: Practice, sip: Sip) {
  const fund = market.fund(sip.fundId) as Fund;
  const instalments = book.instalmentsOf(sip);
  const holding = holdingOfSip(book, sip, fund);
  const { lots } = holding;
  const figures = figuresOf(market, [holding]);
  return {
    ...figures,
    productId: fund.id,
    productName: fund.name,
    // Unlike all other pictures of the portfolio, this one has a complete address.
    productImageUrl: `${origin}/assets/Ravonne${fund.house.logo}`,
    isinCode: fund.isin,
    sipId: sip.id,
    sipAmount: sip.amount,
    startDate: momentOf(sip.begun).toISOString(),
    lastPaid: instalments.at(-1)?.order.paidAt?.toISOString() ?? null,
    instalments: instalments.length,
    nextInstalmentDate: momentOf(sip.next).toISOString(),
    folioNumber: sip.folio,
    currentUnits: unitsIn(lots),
    purchaseUnits: unitsIn(lots),
    purchaseAmount: figures.investedAmount,
    avgBuyingNav: averagePrice(lots),
    currentNavDate: momentOf(market.valuedOn()).toISOString(),
    currentNav: market.valueOn(fund, market.today()),
    productTags: tagsOf(fund),
  };
}

export const domain: Domain = {
  name: 'virtual',
  controls: {
    /** The person's practice orders, SIPs, units and sales. */
    practiceBook(world, { person }) {
      const { orders, sips, ledger } = practiceBookOf(world.person(String(person)), world);
      return { orders, sips, lots: ledger.lots(), sales: ledger.sales };
    },
  },
  resolvers: {
    Query: {
      virtualPortfolioLandingPage: (_: unknown, _args: unknown, context) => landingPage(practiceOf(context)),
      virtualPortfolioInfo: (_: unknown, _args: unknown, context) => ({
        amount: walletOf(practiceOf(context).book),
        virtualFolioEnabled: true,
      }),
      allVirtualOrders(_: unknown, _args: unknown, context) {
        const { market, book } = practiceOf(context);
        const orders = [...book.orders].sort((a, b) => b.placedAt.getTime() - a.placedAt.getTime());
        return orders.flatMap((order) =>
          order.items
            .filter(({ done }) => done)
            .map((item) => ({
              orderId: item.id,
              amount: item.amount,
              orderType: practiceTypeOf(item),
              productId: item.fundId,
              productName: market.fund(item.fundId)?.name ?? null,
              productImagedUrl: market.fund(item.fundId)?.house.logo ?? null,
              orderDate: order.placedAt.toISOString(),
              orderStatus: 'ORDER_COMPLETE',
            })),
        );
      },
      allVirtualInvestments(_: unknown, _args: unknown, context) {
        const practice = practiceOf(context);
        return practice.holdings.map((holding) => investment(practice, holding));
      },
      allVirtualSips(_: unknown, _args: unknown, context) {
        const practice = practiceOf(context);
        return practice.book.sips.filter(({ status }) => status === 'ACTIVE').map((sip) => sipRecord(practice, sip));
      },
    },
    Mutation: {
      placeVirtualPortfolioOrder(_: unknown, { input }: { input?: PracticeOrder | null }, context) {
        const problem = placePracticeOrder(signedIn(context), context.world, input ?? {});
        return { success: problem === null, message: problem };
      },
    },
  },
};
