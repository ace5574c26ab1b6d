import { byAscending } from '@/services/sorting';
import { momentOf, slashDay } from '../days';
import { type Context, type Domain, signedIn } from '../domain';
import { pdfOf } from '../filing/pdf';
import { offerState } from '../funds/figures';
import { marketOf } from '../funds/market';
import { quoteAt } from '../funds/quotes';
import { round } from '../funds/values';
import { isPaid, isRedemption } from '../investing/book';
import { bookOf } from '../investing/books';
import { distributionOf } from '../investing/distribution';
import { figuresOf } from '../investing/figures';
import { gatewayOf } from '../investing/gateway';
import { holdingRecord, sumOf } from '../investing/holdingRecords';
import { formerHoldingsOf, type Holding, holdingsOf } from '../investing/holdings';
import { freeFrom, freeLots, unitsIn } from '../investing/ledger';
import { mergerBehind } from '../investing/mergers';
import { countOrders } from '../investing/orderHistory';
import { dividendsOn } from '../investing/payments';
import { registrarRecord, type Transaction, transactionsOf } from '../investing/transactions';
import { worthOverTime } from '../investing/worthOverTime';
import { primaryAccount } from '../person/bankAccounts';
import { importedLedgerOf } from '../person/imports';
import { isKycApproved, kycOf } from '../person/kyc';

interface Folio {
  folioNumber?: string | null;
  productId?: string | null;
}

/** The data that all queries about a portfolio need. `own` holdings were bought in the app. */
function portfolioOf(context: Context) {
  const person = signedIn(context);
  const { world } = context;
  const market = marketOf(world);
  const book = bookOf(person, world);
  const own = holdingsOf(book.ledger, market);
  const imported = holdingsOf(importedLedgerOf(person, world), market);
  return { person, world, market, book, own, imported, holdings: [...own, ...imported] };
}

type Portfolio = ReturnType<typeof portfolioOf>;

/** Holdings that may have paid dividends, also sold ones, since the dividends stay received. */
const payersIn = ({ market, book, holdings }: Portfolio) => [...holdings, ...formerHoldingsOf(book.ledger, market)];

/** Number of logos that fit on the dashboard. */
const SHOWN_LOGOS = 4;

function orderSummary({ all, ongoing }: ReturnType<typeof countOrders>): string {
  if (ongoing > 0) return `${ongoing} ${ongoing === 1 ? 'order' : 'orders'} in progress`;
  return all > 0 ? 'No order in progress' : 'No orders yet';
}

function landingPage(portfolio: Portfolio) {
  const { person, world, market, book, own, imported, holdings } = portfolio;
  const running = book.sips.filter(({ status }) => status === 'ACTIVE');
  const notCancelled = book.sips.filter(({ status }) => status !== 'CANCELLED');
  const orders = countOrders(book, world.clock.now(), gatewayOf(world), kycOf(person, world));
  const [all, vontra] = [distributionOf(market, holdings), distributionOf(market, own)];
  return {
    investmentTransactionsV2Response: {
      ...figuresOf(market, holdings),
      includeImports: imported.length > 0,
      dividendAmount: sumOf(payersIn(portfolio).flatMap((payer) => dividendsOn(portfolio.market, payer))),
      navLastUpdatedAt: momentOf(market.valuedOn()).toISOString(),
    },
    fundImageUrls: [...new Set(holdings.map(({ fund }) => fund.house.logo))].slice(0, SHOWN_LOGOS),
    // Matches the number of cards in the list of investments.
    totalFundsCount: holdings.length,
    // Only funds that were bought in the app, as the dashboard says below the chart.
    portfolioPerformanceResponse: worthOverTime(book.ledger, market),
    sipInfo: {
      activeSipsCount: running.length,
      sipsCount: notCancelled.length,
      activeSipsAmount: running.reduce((sum, { amount }) => sum + amount, 0),
      sipsAmount: notCancelled.reduce((sum, { amount }) => sum + amount, 0),
    },
    orderInfo: {
      status: orderSummary(orders),
      shouldShowNotification: orders.ongoing > 0,
    },
    randomQuote: quoteAt(world.clock.now()),
    portfolioAnalysis: {
      sectorDistribution: { all: all.sectorDistribution, vontra: vontra.sectorDistribution },
      categoryDistribution: { all: all.categoryDistribution, vontra: vontra.categoryDistribution },
      marketCapAllocation: { all: all.marketCapAllocation, vontra: vontra.marketCapAllocation },
    },
  };
}

/** A holding in the format of the older query. */
function olderHolding(portfolio: Portfolio, holding: Holding) {
  const isImported = portfolio.imported.includes(holding);
  const record = holdingRecord(portfolio.market, portfolio.book, holding, isImported);
  const { fund, lots } = holding;
  const { name, imageUrl, category, fundType, exitLoad, minRedeemableAmount, minRedeemableUnit } = record.product;
  return {
    ...record,
    firstInvestmentDate: slashDay(lots[0]?.day ?? portfolio.market.today()),
    isImported,
    product: {
      id: String(fund.id),
      productType: 'MUTUAL_FUND',
      referProduct: {
        fundName: name,
        fundType,
        purchaseMode: fund.mode,
        imageUrl,
        currentNav: record.currentNav,
        category,
        exitLoad: exitLoad.percentage,
        daysForFreeExit: record.daysForFreeExit,
        minRedeemableAmount,
        minRedeemableUnit,
        categoryFilter: [{ categoryFilterKey: 'subCategory', categoryFilterValue: fund.subCategory }],
        partialOnboarded: record.partialOnboarded,
      },
    },
  };
}

function olderSummary(portfolio: Portfolio) {
  const { market, book, holdings } = portfolio;
  const { currentAmount, investedAmount, returnPercentage, returnValue } = figuresOf(market, holdings);
  const redeemed = book.ledger.sales.reduce((sum, { worth }) => sum + worth, 0);
  return {
    currentValue: currentAmount,
    investedAmount,
    redeemedValue: round(redeemed),
    returnPercentage,
    returnValue,
    investmentTransactions: holdings.map((holding) => olderHolding(portfolio, holding)),
  };
}

/** Paid purchases whose units are not allotted yet. */
function underProcessing({ market, book }: Portfolio) {
  return book.orders.filter(isPaid).flatMap(({ paidAt, items }) =>
    items
      .filter((item) => !item.done && !isRedemption(item))
      .map((item) => {
        const fund = market.fund(item.fundId);
        return {
          productId: item.fundId,
          productName: fund?.name ?? null,
          productImageUrl: fund?.house.logo ?? null,
          amount: item.amount,
          orderItemType: item.type,
          orderItemStatus: 'PROCESSING',
          created_at: paidAt?.toISOString() ?? null,
        };
      }),
  );
}

/** Dividends, with one entry for each fund, even if it is in several folios. */
function dividendsByFund(portfolio: Portfolio) {
  const payers = payersIn(portfolio);
  const funds = new Set(payers.map(({ fund }) => fund));
  return [...funds].flatMap((fund) => {
    const folios = payers.filter((payer) => payer.fund === fund);
    const paid = folios.flatMap((payer) => dividendsOn(portfolio.market, payer)).sort((a, b) => b.day - a.day);
    if (paid.length === 0) return [];
    return {
      productId: fund.id,
      fundName: fund.name,
      fundLogo: fund.house.logo,
      planType: fund.plan,
      dividendAmount: sumOf(paid),
      transactions: paid.map(({ day, perUnit, units, amount }) => ({
        dividendAmount: amount,
        amount,
        transactionDate: momentOf(day).toISOString(),
        dividendPerUnit: perUnit,
        availableUnits: units,
        maturityDate: momentOf(day).getTime(),
      })),
    };
  });
}

const inFolio =
  ({ folioNumber, productId }: Folio) =>
  ({ fund, folio }: Pick<Transaction, 'fund' | 'folio'>): boolean =>
    folio === folioNumber && String(fund.id) === productId;

/** Whether units of a folio can be redeemed, and if not, why. */
function investmentStatusOf(portfolio: Portfolio, folio: Folio) {
  const { person, world, market, book, imported, holdings } = portfolio;
  const holding = holdings.find(inFolio(folio));
  const record = holding && holdingRecord(market, book, holding, imported.includes(holding));
  const isApproved = isKycApproved(person, world);
  const reason = !record
    ? 'There are no units in this folio.'
    : holding && imported.includes(holding)
      ? 'You bought this fund elsewhere, and can only redeem it there.'
      : !isApproved
        ? 'Your KYC must be approved before you can redeem.'
        : record.redeemableUnits === 0
          ? 'All units of this folio are locked in or already being redeemed.'
          : null;
  return {
    redeemable: reason === null,
    statusMessage: reason,
    documentAvaliable: (record?.lockedUnits ?? 0) > 0,
    // After its allotment, a new fund is closed until it reopens.
    investMoreVisible: Boolean(holding?.fund.onSale && !offerState(holding.fund, market.today())),
  };
}

/** The fund house's statement of all purchases in a folio that are still locked. */
function lockedUnitsStatement(request: Request, context: Context): Response {
  if (!context.person) return new Response('Please sign in first.', { status: 401 });
  const { searchParams } = new URL(request.url);
  const wanted = { folioNumber: searchParams.get('folioNumber'), productId: searchParams.get('productId') };
  const { market, own } = portfolioOf(context);
  const holding = own.find(inFolio(wanted));
  if (!holding) return new Response('There is no such folio.', { status: 404 });
  const { fund, folio, lots } = holding;
  const free = new Set(freeLots(lots, fund, market.today()));
  const locked = lots.filter((lot) => !free.has(lot));
  const lines = locked.map((lot) => {
    const units = unitsIn([lot]).toFixed(3).padStart(12);
    return `${slashDay(lot.day)}  ${units}  until ${slashDay(freeFrom(fund, lot.day))}`;
  });
  const total = `Units locked in: ${unitsIn(locked).toFixed(3)}`;
  const pdf = pdfOf([fund.name, `Folio ${folio}`, '', 'Bought             Units', ...lines, '', total]);
  return new Response(pdf, { headers: { 'content-type': 'application/pdf' } });
}

export const domain: Domain = {
  name: 'portfolio',
  routes: { 'GET /tallix/save/api/generator/get-locked-units-statement/0': lockedUnitsStatement },
  resolvers: {
    Query: {
      getDashboardLandingPage: (_: unknown, _args: unknown, context) => landingPage(portfolioOf(context)),
      investmentTransactions: (_: unknown, _args: unknown, context) => olderSummary(portfolioOf(context)),
      fundsUnderProcessing: (_: unknown, _args: unknown, context) => underProcessing(portfolioOf(context)),
      investmentTransactionsV2(_: unknown, _args: unknown, context) {
        const { market, book, own, imported } = portfolioOf(context);
        const records = [
          ...own.map((holding) => holdingRecord(market, book, holding)),
          ...imported.map((holding) => holdingRecord(market, book, holding, true)),
        ];
        // The app's list begins with this order, and its pages of details always have it.
        return { investmentTransactions: byAscending(records, 'product.name', 'string', true) };
      },
      getInvestmentDetails(_: unknown, folio: Folio, context) {
        const portfolio = portfolioOf(context);
        const check = primaryAccount(portfolio.person, portfolio.world)?.check;
        return {
          fundTransactions: transactionsOf(portfolio.book, portfolio.market)
            .filter(inFolio(folio))
            .map(registrarRecord),
          investmentStatus: investmentStatusOf(portfolio, folio),
          // An unchecked account counts as valid. It is checked when the first redemption is paid out to it.
          userBankStatus: check === 'failed' || check === 'underApproval' ? 'invalid' : 'valid',
          folioNumber: folio.folioNumber ?? null,
          productId: folio.productId ?? null,
        };
      },
      getInvestmentDetailsV2(_: unknown, folio: Folio, context) {
        const { market, book, holdings } = portfolioOf(context);
        const transactions = transactionsOf(book, market).filter(inFolio(folio));
        const { mergedFund, mergerInfo } = mergerBehind(market, holdings.find(inFolio(folio))?.lots ?? []);
        return {
          transactions: transactions.map(({ fund: _fund, folio: _folio, ...transaction }) => transaction),
          mergedFund,
          mergerInfo,
        };
      },
      getFundTransactions(_: unknown, folio: Folio, context) {
        const { market, book } = portfolioOf(context);
        return transactionsOf(book, market).filter(inFolio(folio)).map(registrarRecord);
      },
      fundDividendTransactions: (_: unknown, _args: unknown, context) => dividendsByFund(portfolioOf(context)),
    },
  },
};
