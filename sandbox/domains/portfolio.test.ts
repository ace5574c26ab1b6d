import { expect, it } from 'vitest';
import { askAs, testSandbox } from '../testSandbox';

const sandbox = testSandbox();
const as = (person: string) => askAs(sandbox, person);

const HOLDINGS = `{
  getDashboardLandingPage {
    investmentTransactionsV2Response { currentAmount investedAmount includeImports }
    portfolioPerformanceResponse { max { y } }
  }
  investmentTransactionsV2 { investmentTransactions { currentAmount investedAmount includeImports redeemableUnits } }
}`;

const sum = (list: Record<string, number>[], field: string) =>
  list.reduce((total, one) => total + (one[field] ?? 0), 0);

it('adds imported funds to the totals once their statement is read, but does not sell them', async () => {
  const ask = await as('arjun');
  const before = await ask(HOLDINGS);
  await ask('mutation { forwardCas(email: "arjun@example.in", pan: "AFGPR2093B") { success } }');
  const second = await ask('mutation { forwardCas(email: "arjun@example.in", pan: "AFGPR2093B") { success } }');
  expect(second.forwardCas.success).toBe(false);
  expect(await ask(HOLDINGS)).toEqual(before);

  await sandbox.ask('advance', { minutes: 61 });
  const after = await ask(HOLDINGS);
  const totals = after.getDashboardLandingPage.investmentTransactionsV2Response;
  const list = after.investmentTransactionsV2.investmentTransactions;
  // The statement lists 60,000 and 25,000 rupees.
  expect(totals.investedAmount).toBe(
    before.getDashboardLandingPage.investmentTransactionsV2Response.investedAmount + 85_000,
  );
  expect(totals.includeImports).toBe(true);
  expect(totals.currentAmount).toBeCloseTo(sum(list, 'currentAmount'), 1);
  // The chart covers only funds that were bought in the app.
  const own = list.filter((one: { includeImports: boolean }) => !one.includeImports);
  const chart = after.getDashboardLandingPage.portfolioPerformanceResponse.max;
  expect(chart.at(-1).y).toBeCloseTo(sum(own, 'currentAmount'), 1);
  expect(
    sum(
      list.filter((one: { includeImports: boolean }) => one.includeImports),
      'redeemableUnits',
    ),
  ).toBe(0);
});

it('does not debit a paused SIP, and continues when it is resumed', async () => {
  const ask = await as('asha');
  const read = async () => (await ask('{ sipOrdersV2 { sips { sipExternalId sipStatus lastPaidDate } } }')).sipOrdersV2;
  const [{ sipExternalId: id, lastPaidDate }] = (await read()).sips;
  const change = (action: string) =>
    ask(`mutation { pauseOrResumeSip(externalId: "${id}", productId: "431", action: "${action}") { id } }`);
  await change('pause');
  await sandbox.ask('advance', { days: 40 });
  expect((await read()).sips[0]).toMatchObject({ sipStatus: 'PAUSED', lastPaidDate });
  await change('resume');
  await sandbox.ask('advance', { days: 40 });
  const resumed = (await read()).sips[0];
  expect(resumed.sipStatus).toBe('ACTIVE');
  expect(resumed.lastPaidDate > lastPaidDate).toBe(true);
  await change('cancel');
  await expect(change('resume')).rejects.toThrow('cancelled');
});

it('pays for practice orders from the wallet at once, rejects larger ones, and locks no units', async () => {
  const ask = await as('vikram');
  // Fund 395 is a tax saver, whose units would be locked in the real portfolio.
  const order = (input: string) =>
    ask(`mutation { placeVirtualPortfolioOrder(input: { productId: 395, ${input} }) { success message } }`);
  const wallet = async () => (await ask('{ virtualPortfolioInfo { amount } }')).virtualPortfolioInfo.amount;
  expect((await order('orderType: LUMPSUM_ORDER, amount: 100001')).placeVirtualPortfolioOrder).toEqual({
    success: false,
    message: 'There is not enough money in your practice wallet.',
  });
  await order('orderType: LUMPSUM_ORDER, amount: 40000');
  expect(await wallet()).toBe(60_000);
  const { allVirtualInvestments } = await ask('{ allVirtualInvestments { folioNumber currentUnits investedAmount } }');
  expect(allVirtualInvestments).toMatchObject([{ investedAmount: 40_000 }]);
  const { folioNumber } = allVirtualInvestments[0];
  // Units are rounded, but the amount is paid exactly.
  await order(`orderType: REDEMPTION_ORDER, folioNumber: "${folioNumber}", amount: 6000`);
  expect(await wallet()).toBe(66_000);
  await order(`orderType: REDEMPTION_ORDER, folioNumber: "${folioNumber}", redeemAll: true`);
  // Sold on the day of the purchase, only the stamp duty is lost (0.005%, 2 rupees). There is no exit load.
  expect(await wallet()).toBeCloseTo(99_998, 0);
});

it('pays instalments from the practice wallet on their day until the fund is sold, but not reinvested dividends', async () => {
  const sips = [{ fund: 648, amount: 5000, dueInDays: 3, daysAgo: 25 }];
  await sandbox.ask('arrange', {
    person: 'vikram',
    practice: { holdings: [{ fund: 1112, amount: 20_000, daysAgo: 400 }], sips },
  });
  const ask = await as('vikram');
  const wallet = async () => (await ask('{ virtualPortfolioInfo { amount } }')).virtualPortfolioInfo.amount;
  expect(await wallet()).toBe(75_000);
  await sandbox.ask('advance', { days: 3 });
  expect(await wallet()).toBe(70_000);
  await ask(
    'mutation { placeVirtualPortfolioOrder(input: { productId: 648, orderType: REDEMPTION_ORDER, redeemAll: true }) { success } }',
  );
  expect((await ask('{ allVirtualSips { productId } }')).allVirtualSips).toEqual([]);
});

it('keeps received dividends after units were sold', async () => {
  const folio = 'DV1';
  await sandbox.ask('arrange', {
    person: 'arjun',
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: 1111, folio, amount: 50_000, daysAgo: 500 }],
  });
  const ask = await as('arjun');
  const received = async () => {
    const { fundDividendTransactions: funds, getDashboardLandingPage: page } = await ask(`{
      fundDividendTransactions { dividendAmount transactions { amount } }
      getDashboardLandingPage { investmentTransactionsV2Response { dividendAmount } }
    }`);
    expect(page.investmentTransactionsV2Response.dividendAmount).toBe(funds[0].dividendAmount);
    return funds[0].transactions.map(({ amount }: { amount: number }) => amount);
  };
  const before = await received();
  expect(before.length).toBeGreaterThan(2);
  const sell = (what: string) =>
    ask(`mutation { updateCartAndRedeem(productId: 1111, folio: "${folio}", ${what}) { orderStatus } }`);
  await sell('amount: "20000"');
  await sandbox.ask('advance', { days: 6 });
  expect((await received()).slice(-before.length)).toEqual(before);
  await sell('redeemAll: true');
  await sandbox.ask('advance', { days: 6 });
  expect((await received()).slice(-before.length)).toEqual(before);
});

it('counts the orders in progress that the app lists as ongoing', async () => {
  await sandbox.ask('arrange', { person: 'arjun', afresh: true });
  const ask = await as('arjun');
  const landingPage = async () =>
    (await ask('{ getDashboardLandingPage { orderInfo { status } } }')).getDashboardLandingPage;
  expect(await landingPage()).toEqual({ orderInfo: { status: 'No orders yet' } });
  const statuses = ['PAYMENT_ISSUE', 'CANCELLED', 'PAYMENT_PENDING', 'UPCOMING_ORDER', 'PROCESSING'];
  const orders = statuses.map((status) => ({ fund: 648, amount: 5000, status }));
  // Failed payments count for a week.
  const older = { ...orders[0], daysAgo: 8 };
  await sandbox.ask('arrange', { person: 'arjun', orders: [...orders, older] });
  expect(await landingPage()).toEqual({ orderInfo: { status: '4 orders in progress' } });
});

it('has no chart for periods longer than the history', async () => {
  await sandbox.ask('arrange', { person: 'arjun', afresh: true, holdings: [{ fund: 433, amount: 5000, daysAgo: 65 }] });
  const ask = await as('arjun');
  const periods = ['oneMonth', 'threeMonth', 'sixMonth', 'oneYear', 'threeYear', 'fiveYear', 'max'];
  const query = `{ getDashboardLandingPage { portfolioPerformanceResponse { ${periods.join(' { y } ')} { y } } } }`;
  const chart = (await ask(query)).getDashboardLandingPage.portfolioPerformanceResponse;
  expect(periods.filter((period) => chart[period].length > 0)).toEqual(['oneMonth', 'max']);
});

it('gives the same date for the money of a sale before the sale and in its order', async () => {
  const folio = 'SALE';
  const holdings = [{ fund: 433, folio, amount: 50_000, daysAgo: 500 }];
  await sandbox.ask('arrange', { person: 'arjun', afresh: true, bank: 'verified', holdings });
  const ask = await as('arjun');
  const { getRedemptionDetails: details } = await ask(
    `{ getRedemptionDetails(productId: "433", folioNumber: "${folio}") { timelines { expectedCompletionDate } } }`,
  );
  const { updateCartAndRedeem: sale } = await ask(
    `mutation { updateCartAndRedeem(productId: 433, folio: "${folio}", amount: "20000") { id } }`,
  );
  const latest = async () =>
    (
      await ask(`{ orderTrackingDetails(externalId: "${sale.id}") { history { message } } }`)
    ).orderTrackingDetails.history.at(-1).message;
  const date = details.timelines.expectedCompletionDate;
  expect(await latest()).toBe(`The money reaches your bank by ${date}.`);
  await sandbox.ask('advance', { days: 8 });
  expect(await latest()).toBe('The money is in your bank.');
});

it('dates the value of a holding by a trading day', async () => {
  const folio = 'DATED';
  const holdings = [{ fund: 433, folio, amount: 50_000, daysAgo: 500 }];
  await sandbox.ask('arrange', { person: 'arjun', afresh: true, holdings });
  const ask = await as('arjun');
  const details = `getRedemptionDetails(productId: "433", folioNumber: "${folio}") { transactionalDetails { currentNavDate } }`;
  const dashboard = 'getDashboardLandingPage { investmentTransactionsV2Response { navLastUpdatedAt } }';
  for (let day = 0; day < 7; day += 1) {
    const answer = await ask(`{ ${details} ${dashboard} }`);
    const { currentNavDate } = answer.getRedemptionDetails.transactionalDetails;
    expect(new Date(currentNavDate).getDay() % 6, `${currentNavDate} is no weekend`).not.toBe(0);
    expect(answer.getDashboardLandingPage.investmentTransactionsV2Response.navLastUpdatedAt).toBe(currentNavDate);
    await sandbox.ask('advance', { days: 1 });
  }
});

it('taxes only units that can be sold, and every equity fund by the rules for shares', async () => {
  const holdings = [
    { fund: 380, amount: 20_000, daysAgo: 1200 },
    { fund: 380, amount: 20_000, daysAgo: 200 },
    { fund: 1028, amount: 20_000, daysAgo: 200 },
  ];
  await sandbox.ask('arrange', { person: 'arjun', afresh: true, holdings });
  const { investmentTransactionsV2: answer } = await (await as('arjun'))(
    '{ investmentTransactionsV2 { investmentTransactions { product { stcgTax { category taxableGain } } } } }',
  );
  expect(answer.investmentTransactions).toEqual([
    { product: { stcgTax: { category: 'Equity', taxableGain: expect.any(Number) } } },
    { product: { stcgTax: { category: 'Equity', taxableGain: 0 } } },
  ]);
});

it('takes no more money for a new fund between its allotment and its reopening', async () => {
  const ask = await as('arjun');
  await ask(HOLDINGS);
  await sandbox.ask('advance', { days: 4 });
  await sandbox.ask('arrange', { person: 'arjun', holdings: [{ fund: 1123, folio: 'NEW', amount: 5000, daysAgo: 0 }] });
  const query =
    '{ getInvestmentDetails(folioNumber: "NEW", productId: "1123") { investmentStatus { investMoreVisible } } }';
  const isOpen = async () => (await ask(query)).getInvestmentDetails.investmentStatus.investMoreVisible;
  expect(await isOpen()).toBe(false);
  await sandbox.ask('advance', { days: 8 });
  expect(await isOpen()).toBe(true);
});
