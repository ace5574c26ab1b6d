import { beforeEach, expect, it } from 'vitest';
import { askAs, testSandbox } from '../testSandbox';
import type { Arranged, Arrangement, FundWish } from './arranging';

const sandbox = testSandbox();
const arrange = (person: string, wishes: Arrangement) => sandbox.ask<Arranged>('arrange', { person, ...wishes });
const setFund = (id: number, wishes: FundWish) => sandbox.ask('fund', { id, ...wishes });

const FIGURES = 'currentAmount investedAmount returnValue returnPercentage';
const PORTFOLIO = `{
  getDashboardLandingPage {
    investmentTransactionsV2Response { ${FIGURES} includeImports returnMap { RETURN_ONE_DAY } }
    portfolioPerformanceResponse { max { y } }
    sipInfo { activeSipsCount activeSipsAmount sipsCount }
    orderInfo { status }
  }
  investmentTransactions { currentValue investedAmount }
  investmentTransactionsV2 { investmentTransactions {
    ${FIGURES} currentUnits redeemableUnits lockedUnits includeImports sipsCount sipSwitchInProgress partialOnboarded
    portfolio { folioNumber } product { id name mergedFund formerName mergerInfo { fundName switchInDate } }
  } }
  sipOrdersV2 { sips {
    productId sipStatus sipAmount isUpcomingSip paymentLinkAvailable paymentLink upcomingSipPaid switchStatus nextDueDate
  } }
  orderHistory { totalAmount orderItems { externalId productId amount simplifiedOrderItemStatus } }
  externalFundsHistory { importStatus }
  getAllBankAccountsForUser { banks { verified } }
  kycStatusv2 { kycStatus }
}`;

/** Starts on a Wednesday, so that funds have different values on the day before and the day after. */
beforeEach(async () => {
  const { now } = await sandbox.read<{ now: string }>('now');
  await sandbox.ask('advance', { days: (10 - new Date(now).getDay()) % 7 });
});

const sum = (list: Record<string, number>[], field: string) =>
  list.reduce((total, one) => total + (one[field] ?? 0), 0);

it('adds a holding whose figures agree on every screen, today and tomorrow', async () => {
  await setFund(648, { values: { 400: 100, 0: 112.3456 } });
  await arrange('nina', { afresh: true, holdings: [{ fund: 648, units: 1000, folio: '12/34', daysAgo: 400 }] });
  const ask = await askAs(sandbox, 'nina');
  const { getDashboardLandingPage: dashboard, ...rest } = await ask(PORTFOLIO);
  // 1,000 units at 100 rupees, and 0.005% stamp duty on what is paid.
  expect(dashboard.investmentTransactionsV2Response).toMatchObject({
    investedAmount: 100_005.01,
    currentAmount: 112_345.6,
    returnValue: 12_340.59,
    returnPercentage: 12.34,
  });
  expect(rest.investmentTransactions).toEqual({ currentValue: 112_345.6, investedAmount: 100_005.01 });
  expect(rest.investmentTransactionsV2.investmentTransactions).toMatchObject([
    { currentAmount: 112_345.6, currentUnits: 1000, redeemableUnits: 1000, portfolio: { folioNumber: '12/34' } },
  ]);
  expect(dashboard.portfolioPerformanceResponse.max.at(-1).y).toBe(112_345.6);
  const transactions =
    '{ getInvestmentDetailsV2(folioNumber: "12/34", productId: "648") { transactions { units nav currentValue } } }';
  expect((await ask(transactions)).getInvestmentDetailsV2.transactions).toEqual([
    { units: 1000, nav: 100, currentValue: 112_345.6 },
  ]);

  await sandbox.ask('advance', { days: 1 });
  await setFund(648, { values: { 1: 112.3456, 0: 113.4691 } });
  const tomorrow = (await ask(PORTFOLIO)).getDashboardLandingPage.investmentTransactionsV2Response;
  expect(tomorrow).toMatchObject({ currentAmount: 113_469.1, returnMap: { RETURN_ONE_DAY: 1123.5 } });
});

it('includes locked, imported and merged holdings in the totals of the dashboard', async () => {
  await setFund(1018, { mergedInto: 531, mergedDaysAgo: 30 });
  const { holdings } = await arrange('asha', {
    afresh: true,
    holdings: [
      { fund: 380, amount: 50_000, daysAgo: 200 },
      { fund: 648, amount: 20_000, imported: true },
      { fund: 1018, amount: 30_000 },
      { fund: 1102, amount: 10_000 },
    ],
    mandate: 0,
    bank: 'failed',
    kyc: 'APPROVED_BY_KRA',
  });
  const ask = await askAs(sandbox, 'asha');
  const answer = await ask(PORTFOLIO);
  const list = answer.investmentTransactionsV2.investmentTransactions;
  const totals = answer.getDashboardLandingPage.investmentTransactionsV2Response;
  expect(totals.investedAmount).toBe(110_000);
  expect(totals.currentAmount).toBeCloseTo(sum(list, 'currentAmount'), 1);
  const of = (id: number) => list.find(({ product }: { product: { id: number } }) => product.id === id);
  expect(of(380)).toMatchObject({ redeemableUnits: 0, lockedUnits: of(380).currentUnits });
  expect(of(648)).toMatchObject({ includeImports: true, portfolio: { folioNumber: holdings[1]!.folioNumber } });
  expect(of(531).product).toMatchObject({
    mergedFund: true,
    formerName: 'DSP Patient Capital Fund',
    mergerInfo: { fundName: 'ICICI Prudential Value Discovery Fund' },
  });
  expect(answer.externalFundsHistory).toEqual([{ importStatus: 'IMPORTED' }]);
  expect(answer.getAllBankAccountsForUser.banks).toEqual([{ verified: false }]);
  const moved =
    '{ getInvestmentDetailsV2(folioNumber: "%", productId: "531") { mergedFund transactions { amount currentValue } } }';
  expect((await ask(moved.replace('%', holdings[2]!.folioNumber))).getInvestmentDetailsV2).toEqual({
    mergedFund: true,
    transactions: [{ amount: 30_000, currentValue: expect.closeTo(of(531).currentAmount, 0) }],
  });
});

it('keeps received dividends unchanged when their fund is merged', async () => {
  await arrange('arjun', { afresh: true, holdings: [{ fund: 1111, amount: 100_000, daysAgo: 730 }] });
  const ask = await askAs(sandbox, 'arjun');
  const received = async () => {
    const { fundDividendTransactions, investmentTransactionsV2 } = await ask(`{
      fundDividendTransactions { dividendAmount transactions { dividendAmount availableUnits } }
      investmentTransactionsV2 { investmentTransactions { investedAmount } }
    }`);
    return [fundDividendTransactions, investmentTransactionsV2.investmentTransactions];
  };
  const before = await received();
  expect(before[0][0].transactions.length).toBeGreaterThan(5);
  // The new fund reinvests its dividends, and has also paid some in these years.
  await setFund(1111, { mergedInto: 1112, mergedDaysAgo: 0 });
  expect(await received()).toEqual(before);
});

it.each([
  ['PAYMENT_PENDING', {}],
  ['PROCESSING', {}],
  ['ORDER_COMPLETE', {}],
  ['PAYMENT_ISSUE', { daysAgo: 3 }],
  ['DELAY_FROM_AMC', { daysAgo: 7 }],
  ['ORDER_UNSUCCESSFUL', { daysAgo: 7 }],
  ['UPCOMING_ORDER', { inDays: 10, type: 'SIP_MF_ORDER_ITEM', sipDate: 5 }],
  ['CANCELLED', { inDays: 10 }],
  ['PROCESSING', { type: 'REDEEM_MF_ORDER_ITEM', units: 20 }],
  ['ORDER_COMPLETE', { type: 'REDEEM_MF_ORDER_ITEM', units: 20 }],
] as const)('brings an order to %s: %o', async (status, more) => {
  const type = 'type' in more ? more.type : undefined;
  const amount = type === 'REDEEM_MF_ORDER_ITEM' ? undefined : 5000;
  const { orders } = await arrange('arjun', {
    afresh: true,
    holdings: [{ fund: 648, units: 100 }],
    orders: [{ fund: 648, status, amount, ...more }],
  });
  const ask = await askAs(sandbox, 'arjun');
  const answer = await ask(PORTFOLIO);
  const id = orders[0]!.externalId;
  const order = answer.orderHistory.find(
    ({ orderItems }: { orderItems: { externalId: string }[] }) => orderItems[0]!.externalId === id,
  );
  expect(order.orderItems[0].simplifiedOrderItemStatus).toBe(status);
  const tracking = await ask(
    `{ orderTrackingDetails(externalId: "${id}") { simplifiedOrderItemStatus history { subHeader } } }`,
  );
  expect(tracking.orderTrackingDetails.simplifiedOrderItemStatus).toBe(status);
  // The folio has 100 units. Orders change them only when they are complete.
  const [{ currentUnits, redeemableUnits }] = answer.investmentTransactionsV2.investmentTransactions;
  const isDone = status === 'ORDER_COMPLETE';
  if (type === 'REDEEM_MF_ORDER_ITEM') expect([currentUnits, redeemableUnits]).toEqual([isDone ? 80 : 100, 80]);
  else expect(currentUnits > 100).toBe(isDone);
});

it('explains what a refused order returns, and what paying for an unpaid SIP does', async () => {
  const refused = { fund: 648, status: 'ORDER_UNSUCCESSFUL', daysAgo: 7 } as const;
  const { orders } = await arrange('arjun', {
    afresh: true,
    holdings: [{ fund: 648, units: 100 }],
    orders: [
      { ...refused, amount: 5000 },
      { ...refused, type: 'REDEEM_MF_ORDER_ITEM', units: 20 },
      { ...refused, status: 'PAYMENT_ISSUE', type: 'SIP_MF_ORDER_ITEM', sipDate: 5, amount: 5000 },
    ],
  });
  const ask = await askAs(sandbox, 'arjun');
  const messageOf = async ({ externalId }: { externalId: string }) =>
    (
      await ask(`{ orderTrackingDetails(externalId: "${externalId}") { history { message } } }`)
    ).orderTrackingDetails.history.at(-1).message;
  expect(await Promise.all(orders.map(messageOf))).toEqual([
    expect.stringMatching(/gets the money back/),
    expect.stringMatching(/Your units stay yours/),
    expect.stringMatching(/Paying now begins a SIP/),
  ]);
});

it('fills the practice portfolio without changing the real one', async () => {
  await arrange('nina', {
    practice: {
      afresh: true,
      holdings: [{ fund: 648, amount: 20_000 }],
      sips: [{ fund: 1022, amount: 5000, dueInDays: 10, daysAgo: 100 }],
    },
  });
  const ask = await askAs(sandbox, 'nina');
  const { virtualPortfolioInfo, allVirtualSips, getDashboardLandingPage } = await ask(`{
    virtualPortfolioInfo { amount }
    allVirtualSips { productId instalments purchaseAmount }
    getDashboardLandingPage { totalFundsCount }
  }`);
  const [sip] = allVirtualSips;
  expect(sip).toMatchObject({ productId: 1022, purchaseAmount: 5000 * sip.instalments });
  expect(virtualPortfolioInfo.amount).toBeCloseTo(100_000 - 20_000 - sip.purchaseAmount, 0);
  expect(getDashboardLandingPage.totalFundsCount).toBe(0);
});

it('asks the user for refused documents and for a larger mandate', async () => {
  const { orders } = await arrange('farah', {
    afresh: true,
    kyc: 'DOCUMENT_UPLOADED',
    orders: [{ fund: 648, amount: 5000, status: 'KYC_PROCESSING' }],
  });
  const ask = await askAs(sandbox, 'farah');
  const statusOf = async () => {
    const query = `{ orderTrackingDetails(externalId: "${orders[0]!.externalId}") { simplifiedOrderItemStatus } }`;
    return (await ask(query)).orderTrackingDetails.simplifiedOrderItemStatus;
  };
  expect(await statusOf()).toBe('KYC_PROCESSING');
  await arrange('farah', { kyc: 'DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM' });
  expect(await statusOf()).toBe('KYC_PENDING');

  const sips = [{ fund: 648, amount: 8000 }];
  const asksForMandate = async (mandate: number) => {
    await arrange('asha', { afresh: true, sips, mandate });
    return (await (await askAs(sandbox, 'asha'))('{ pendingActions }')).pendingActions.includes('MANDATE_DIRECT');
  };
  expect([await asksForMandate(6000), await asksForMandate(9000)]).toEqual([true, false]);
});

it('asks on the home screen for documents that the KYC agency has refused', async () => {
  const ask = await askAs(sandbox, 'farah');
  const isAsked = async () =>
    JSON.stringify(await ask('{ homeScreenV2 { data { homeCards { rows { cards { id } } } } } }')).includes(
      'KYC_PENDING',
    );
  expect(await isAsked()).toBe(false);
  await sandbox.ask('kyc', { person: 'farah', registry: 'REJECTED' });
  expect(await isAsked()).toBe(true);
});

it('counts a purchase once, although an imported statement also lists it', async () => {
  const bought = { fund: 648, amount: 20_000, daysAgo: 300 };
  const { holdings } = await arrange('asha', { afresh: true, holdings: [bought] });
  const folio = holdings[0]!.folioNumber;
  await arrange('asha', {
    holdings: [
      { ...bought, folio, imported: true },
      { fund: 433, amount: 5000, folio, imported: true },
    ],
  });
  const { investmentTransactionsV2 } = await (await askAs(sandbox, 'asha'))(PORTFOLIO);
  expect(investmentTransactionsV2.investmentTransactions).toHaveLength(2);
});

it('rejects impossible states instead of creating other ones', async () => {
  const order = { fund: 648, amount: 5000, status: 'PROCESSING', daysAgo: 30 } as const;
  await expect(arrange('arjun', { orders: [order] })).rejects.toThrow('would be ORDER_COMPLETE by now');
  await expect(arrange('arjun', { holdings: [{ fund: 1031, amount: 5000, daysAgo: 900 }] })).rejects.toThrow(
    'did not exist',
  );
  const misspelt = { holdings: [{ fund: 648, amount: 1000, dayAgo: 3 }] };
  await expect(arrange('arjun', misspelt as unknown as Arrangement)).rejects.toThrow('has no "dayAgo"');
});

it('creates SIPs in every state, and accepts an early payment for one without a mandate', async () => {
  await arrange('farah', {
    afresh: true,
    kyc: 'APPROVED_BY_KRA',
    mandate: 0,
    sips: [
      { fund: 431, amount: 5000, dueInDays: 5 },
      { fund: 1022, amount: 2000, status: 'PAUSED', stoppedDaysAgo: 40 },
      { fund: 1008, amount: 1000, status: 'CANCELLED' },
      { fund: 1101, amount: 3000, switchStatus: 'PROCESSING', dueInDays: 12 },
      { fund: 1102, amount: 4000, switchStatus: 'SUCCESS' },
    ],
  });
  const ask = await askAs(sandbox, 'farah');
  const before = await ask(PORTFOLIO);
  const states = before.sipOrdersV2.sips.map((sip: Record<string, string>) => [
    sip.productId,
    sip.sipStatus,
    sip.switchStatus,
  ]);
  expect(states).toEqual([
    ['431', 'ACTIVE', 'NOT_INITIATED'],
    ['1022', 'PAUSED', 'NOT_INITIATED'],
    ['1008', 'CANCELLED', 'NOT_INITIATED'],
    ['1101', 'ACTIVE', 'PROCESSING'],
    ['1102', 'PAUSED', 'SUCCESS'],
    ['725', 'ACTIVE', 'NOT_INITIATED'],
  ]);
  expect(before.getDashboardLandingPage.sipInfo).toEqual({
    activeSipsCount: 3,
    activeSipsAmount: 12_000,
    sipsCount: 5,
  });
  const [due] = before.sipOrdersV2.sips;
  expect(due).toMatchObject({ isUpcomingSip: true, paymentLinkAvailable: true, upcomingSipPaid: false });

  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'farah' });
  for (const _twice of [1, 2]) await fetch(due.paymentLink, { method: 'POST', headers: { cookie: `sid=${sid}` } });
  const paid = await ask(PORTFOLIO);
  expect(paid.sipOrdersV2.sips[0]).toMatchObject({
    upcomingSipPaid: true,
    paymentLinkAvailable: false,
    nextDueDate: due.nextDueDate,
  });
  expect(paid.orderHistory.length).toBe(before.orderHistory.length + 1);

  // After the switch, exactly one direct SIP has replaced the regular one.
  await sandbox.ask('advance', { days: 13 });
  const moved = (await ask(PORTFOLIO)).sipOrdersV2.sips.filter(({ productId }: { productId: string }) =>
    ['1101', '6'].includes(productId),
  );
  expect(moved.map((sip: Record<string, string>) => [sip.productId, sip.sipStatus, sip.switchStatus])).toEqual([
    ['1101', 'PAUSED', 'SUCCESS'],
    ['6', 'ACTIVE', 'NOT_INITIATED'],
  ]);
});

it('gives no due date for a SIP that waits for the KYC', async () => {
  const sips = [{ fund: 431, amount: 5000, dueInDays: 5 }];
  await arrange('farah', { afresh: true, kyc: 'DOCUMENT_UPLOAD_PENDING', mandate: 10_000, sips });
  const [sip] = (await (await askAs(sandbox, 'farah'))(PORTFOLIO)).sipOrdersV2.sips;
  expect(sip).toMatchObject({ sipStatus: 'ACTIVE', isUpcomingSip: false, nextDueDate: null });
});

it('debits the next instalment of a SIP that was paid early and then moved to another day', async () => {
  const { sips } = await arrange('farah', {
    afresh: true,
    kyc: 'APPROVED_BY_KRA',
    mandate: 0,
    sips: [{ fund: 431, amount: 5000, dueInDays: 5 }],
  });
  const ask = await askAs(sandbox, 'farah');
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'farah' });
  const [{ paymentLink }] = (await ask(PORTFOLIO)).sipOrdersV2.sips;
  await fetch(paymentLink, { method: 'POST', headers: { cookie: `sid=${sid}` } });
  // What is paid can't be cancelled any more.
  const [{ orderItems }] = (await ask(PORTFOLIO)).orderHistory;
  const order = await ask(`{ orderTrackingDetails(externalId: "${orderItems[0].externalId}") { scheduledOrder } }`);
  expect(order.orderTrackingDetails.scheduledOrder).toBe(false);
  await ask('mutation($input: EditSipInput) { editSipDetails(input: $input) { success } }', {
    input: { sipExternalId: sips[0]!.externalId, amount: 5000, dayOfMonth: 10 },
  });
  const [moved] = (await ask(PORTFOLIO)).sipOrdersV2.sips;
  expect(moved.upcomingSipPaid).toBe(false);
});

it('debits an instalment in progress with the amount from before the SIP was changed', async () => {
  const { sips } = await arrange('farah', {
    afresh: true,
    kyc: 'APPROVED_BY_KRA',
    mandate: 50_000,
    sips: [{ fund: 431, amount: 5000, dueInDays: 1 }],
  });
  const ask = await askAs(sandbox, 'farah');
  const amounts = async () =>
    (await ask(PORTFOLIO)).orderHistory.flatMap(({ orderItems }: { orderItems: { amount: number }[] }) =>
      orderItems.map(({ amount }) => amount),
    );
  const before = (await amounts()).length;
  const dayOfMonth = new Date(Date.now() + 86_400_000).getUTCDate() % 28 || 28;
  await ask('mutation($input: EditSipInput) { editSipDetails(input: $input) { success } }', {
    input: { sipExternalId: sips[0]!.externalId, amount: 8000, dayOfMonth },
  });
  await sandbox.ask('advance', { days: 3 });
  expect((await amounts()).sort()).toEqual(Array(before + 1).fill(5000));
});
