import type { Locator, Page } from '@playwright/test';
import { changeAnswers, delay, expect, type Journey, test } from './journey';
import { readLines } from './lines';
import { drag } from './touch';

const INVESTMENTS = 'PORTFOLIO_DASHBOARD_MY_INVESTMENTS';
const HOLDING = 'DASHBOARD_INVESTMENT_DETAILS_V3';
const TRACKING = 'ORDER_TRACKING_ROUTE';

const FUND = 648;

const openDashboard = (page: Page) => page.getByRole('tab', { name: 'Dashboard' }).click();
/** On the top screen; the screens below have their own. */
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).last().click();

test('the dashboard, the list and the holding show the same amount', { tag: '@main' }, async ({ page, journey }) => {
  // 1,000 units, bought at 100 and worth 112.3456 each. Stamp duty of 0.005 % came on top of the price.
  await journey.fund(FUND, { values: { 400: 100, 0: 112.3456 } });
  await journey.arrange('arjun', { afresh: true, holdings: [{ fund: FUND, units: 1000, daysAgo: 400 }] });
  await journey.start('arjun');
  await openDashboard(page);
  await expect(page.getByText('₹ 1,12,346', { exact: true })).toBeVisible();
  await expect(page.getByText('Invested: ₹ 1,00,005')).toBeVisible();
  await expect(page.getByText('+ ₹ 12,341 (+ 12.34%)')).toBeVisible();
  // A press on the curve shows the value of that day.
  await page.getByRole('img', { name: 'Portfolio value' }).hover({ position: { x: 5, y: 50 } });
  await page.mouse.down();
  const earlier = page.getByText(/^₹\s[\d,]+\.\d+$/);
  await expect(earlier).toBeVisible();
  await expect(earlier).not.toHaveText('₹ 1,12,345.6');
  await page.mouse.up();

  await page.getByRole('button', { name: 'My Investments (1)' }).click();
  await expect(page.getByText('+ ₹ 12,341 (+ 12%)')).toBeVisible();
  await expect(page.getByText('Invested', { exact: true }).locator('..')).toHaveText('Invested₹ 1,00,005');
  await page.getByText('Absolute returns', { exact: true }).click();
  await expect(page.getByText('₹ 1,12,345.6', { exact: true })).toBeVisible();
  await expect(page.getByText('1/1')).toBeVisible();
  await expect(page.getByText('Invested: ₹ 1,00,005')).toBeVisible();
  await page.getByText('View More', { exact: true }).click();
  await page.getByRole('button', { name: 'View Details, Tax Implications' }).click();
  await expect(page.getByText('LTCG Tax @10%').locator('..')).toHaveText('LTCG Tax @10%₹ 0');
  await page.getByRole('button', { name: 'What is LTCG tax?' }).click();
  // The next tap closes the explanation.
  await page.getByText(/in Equity or Hybrid-equity mutual funds after 12 months/).click();
  await page.getByRole('button', { name: 'Ok, I Understand' }).click();
  const yearly = page.getByText('XIRR').locator('..');
  await expect(yearly).toHaveText(/^XIRR\d/);
  await journey.inBackground({ minutes: 5 }, () => journey.fund(FUND, { values: { 0: 90 } }));
  await expect(yearly).toHaveText(/^XIRR-\d/);
});

test('the list of dividends stays visible while it is refetched', async ({ page, journey }) => {
  await journey.start('arjun');
  // A push may name a fund that has paid nothing.
  await journey.open('DIVIDEND_INVESTMENTS_SCREEN', { productId: 1 });
  const list = page.getByText('Overall Dividend');
  await expect(list).toBeVisible();
  await journey.next('GetFundDividendTranscation', { kind: 'hold' });
  await journey.inBackground({ seconds: 5 });
  await journey.sandbox.ask('held', { operation: 'GetFundDividendTranscation' });
  await expect(list).toBeVisible({ timeout: 1 });
});

test('Home, the dashboard and the analysis show current values when the user returns to the app', async ({
  page,
  journey,
}) => {
  await journey.fund(FUND, { values: { 600: 20, 0: 20 } });
  await journey.arrange('arjun', { afresh: true, holdings: [{ fund: FUND, units: 1000, daysAgo: 500 }] });
  await journey.start('arjun');
  for (const tab of ['Home', 'Dashboard']) {
    await page.getByRole('tab', { name: tab }).click();
    const day = page.getByText(/as on \d/);
    const before = await day.innerText();
    await journey.inBackground({ days: 4 });
    await expect(day).not.toHaveText(before);
  }
  await journey.open('PORTFOLIO_DASHBOARD_ANALYSIS');
  const analysis = page.getByTestId(/^screen PORTFOLIO_DASHBOARD_ANALYSIS/);
  await expect(analysis.getByText('100%')).toBeVisible();
  // A debt fund was imported on another device.
  await journey.arrange('arjun', { holdings: [{ fund: 68, amount: 20_000, daysAgo: 5, imported: true }] });
  await journey.inBackground({ hours: 1 });
  await expect(analysis.getByText('Government securities')).toBeVisible();
  await expect(analysis.getByText('All Investments').first()).toBeVisible();
});

test('the chosen period and analysis are kept when newer values load', async ({ page, journey }) => {
  await journey.arrange('arjun', { afresh: true, holdings: [{ fund: FUND, amount: 40_000, daysAgo: 500 }] });
  await journey.start('arjun');
  await openDashboard(page);
  const period = page.getByRole('radio', { name: '3M' });
  await period.click();
  const sizes = page.getByText('Market Cap Allocation (Equity)');
  await drag(page.getByText('Category Distribution'), { x: -250 });
  await expect(sizes).toBeInViewport({ ratio: 1 });
  const day = page.getByText(/as on \d/);
  const before = await day.innerText();
  // Bought on another device, which also changes the analysis.
  await journey.arrange('arjun', { holdings: [{ fund: 68, amount: 20_000, daysAgo: 5 }] });
  await journey.inBackground({ days: 4 });
  await expect(day).not.toHaveText(before);
  await expect(period).toBeChecked();
  await expect(sizes).toBeInViewport({ ratio: 1 });
});

test('the visible holding is the one that is sold, even after the bank details were corrected', async ({
  page,
  journey,
}) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'failed',
    holdings: [
      { fund: FUND, amount: 50_000 },
      { fund: 431, amount: 40_000 },
      { fund: FUND, amount: 30_000, folio: '990/1' },
    ],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  const place = page.getByLabel(/^Page \d of 3$/);
  const first = Number((await place.getAttribute('aria-label'))?.split(' ')[1]);
  for (let turn = first; turn < 3; turn += 1) {
    // The holdings next to the visible one are rendered, too.
    await page
      .getByRole('button', { name: 'Next fund' })
      .nth(turn - 1)
      .click();
  }
  await expect(place).toHaveText('3/3');

  await page.getByRole('button', { name: 'Redeem' }).click();
  await journey.sees('BankDetailsVerificationScreen');
  await journey.arrange('arjun', { bank: 'verified' });
  await page.goBack();
  await expect(place).toHaveText('3/3');
});

const scheduleSip = (journey: Journey) =>
  journey.arrange('arjun', {
    afresh: true,
    mandate: 10_000,
    orders: [{ fund: FUND, amount: 5000, status: 'UPCOMING_ORDER', type: 'SIP_MF_ORDER_ITEM', inDays: 10, sipDate: 5 }],
  });

test('a scheduled SIP is cancelled, and nothing is debited', { tag: '@main' }, async ({ page, journey, sandbox }) => {
  await scheduleSip(journey);
  await journey.start('arjun');
  await openDashboard(page);
  await page.getByRole('button', { name: 'My Orders' }).click();
  await expect(page.getByText('Ongoing orders')).toBeVisible();
  await page.getByText('Order Scheduled').click();
  const ask = async () => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('menuitem', { name: 'Cancel Order' }).click();
    await expect(page.getByText('SIP Amount')).toBeVisible();
  };
  await ask();
  await page.getByRole('button', { name: 'No, Go Back' }).click();
  await expect(page.getByText('SIP Amount')).toBeHidden();
  await ask();

  // The answer is lost, but the page of the order shows that it is cancelled.
  await journey.next('cancelScheduledOrder', { kind: 'lose' });
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByText('Cancelled', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Menu' })).toBeHidden();

  await back(page);
  await expect(page.getByText('Other orders')).toBeVisible();
  await expect(page.getByText('Ongoing orders')).toBeHidden();
  await journey.advance({ days: 11 });
  const { orders } = await sandbox.ask<{ orders: { paidAt: string | null }[] }>('book', { person: 'arjun' });
  expect(orders.map(({ paidAt }) => paidAt)).toEqual([null]);
});

test('an order says whether it is cancelled, and shortly before its debit, why it can not be', async ({
  page,
  journey,
}) => {
  await scheduleSip(journey);
  const lines = await readLines(page);
  await page.clock.install();
  await journey.start('arjun');
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await page.getByText('Order Scheduled').click();
  const failsToCancel = async (message: RegExp) => {
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('menuitem', { name: 'Cancel Order' }).click();
    await journey.next('cancelScheduledOrder', { kind: 'fail', status: 0, times: 2 });
    await page.getByRole('button', { name: 'Yes, Cancel' }).click();
    await journey.advanceUntil(() => lines.some((line) => message.test(line)));
  };
  await failsToCancel(/^Order could not be cancelled/);
  await journey.next('GetOrderTrackingDetails', { kind: 'fail', status: 503, times: 99 });
  await failsToCancel(/^We could not find out whether the order is cancelled/);
  const why = page.getByText(/^An order can be cancelled until three days before its debit/);
  await expect(why).toBeHidden();
  await journey.inBackground({ days: 8 });
  await expect(why).toBeVisible();
  await expect(page.getByRole('button', { name: 'Menu' })).toBeHidden();
});

for (const isAside of [true, false]) {
  test(`an order that is placed while the question is ${isAside ? 'in the background' : 'visible'} shows its state`, async ({
    page,
    journey,
    sandbox,
  }) => {
    await journey.arrange('arjun', {
      afresh: true,
      mandate: 10_000,
      orders: [
        { fund: FUND, amount: 5000, status: 'UPCOMING_ORDER', type: 'SIP_MF_ORDER_ITEM', inDays: 10, sipDate: 5 },
      ],
    });
    await journey.start('arjun');
    await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
    await page.getByText('Order Scheduled').click();
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('menuitem', { name: 'Cancel Order' }).click();
    const yes = page.getByRole('button', { name: 'Yes, Cancel' });
    await expect(yes).toBeVisible();
    if (isAside) {
      await journey.inBackground({ days: 11 });
      await expect(yes).toBeHidden();
    } else {
      // The phone's own clock is wrong, so that only the server knows.
      await sandbox.ask('advance', { days: 11 });
      await yes.click();
      await expect(page.getByText('Only an order that waits for its debit can be cancelled.')).toBeVisible();
    }
    await expect(page.getByText('Payment received')).toBeVisible();
  });
}

test('a user who leaves while an order is being cancelled is told, and the list shows it without a refetch', async ({
  page,
  journey,
  sandbox,
}) => {
  await scheduleSip(journey);
  await journey.start('arjun');
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await page.getByText('Order Scheduled').click();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('menuitem', { name: 'Cancel Order' }).click();
  await journey.next('cancelScheduledOrder', { kind: 'hold' });
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByText('Cancelling Order...')).toBeVisible();
  await sandbox.ask('held', { operation: 'cancelScheduledOrder' });
  await journey.next('reads', { kind: 'fail', status: 503, times: 100 });
  await page.goBack();
  await expect(page.getByText('Ongoing orders')).toBeVisible();
  await sandbox.ask('release');
  // The same fund may have been bought at once since, so the message names the schedule.
  const named = /^Kotak Flexicap Fund, ₹\s5,000, scheduled for \d+ \w+ \d+: Your order is cancelled$/;
  await expect(page.getByText(named)).toBeVisible();
  await expect(page.getByText('Other orders')).toBeVisible();
  await expect(page.getByText('Ongoing orders')).toBeHidden();
});

test('the dashboard shows how many orders are left after a late cancellation, or nothing', async ({
  page,
  journey,
}) => {
  const scheduled = { status: 'UPCOMING_ORDER', type: 'SIP_MF_ORDER_ITEM', inDays: 10, sipDate: 5 } as const;
  const orders = [5000, 4000, 3000].map((amount) => ({ ...scheduled, fund: FUND, amount }));
  await journey.arrange('arjun', { afresh: true, mandate: 25_000, orders });
  await journey.start('arjun');
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  const cancel = async (amount: string) => {
    const arrive = await delay(page, 'mutation cancelScheduledOrder');
    await page.getByText('My Orders').click();
    await page.getByText(amount).click();
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('menuitem', { name: 'Cancel Order' }).click();
    await page.getByRole('button', { name: 'Yes, Cancel' }).click();
    await expect(page.getByText('Cancelling Order...')).toBeVisible();
    await page.goBack();
    await expect(page.getByText('Ongoing orders')).toBeVisible();
    await page.goBack();
    return arrive;
  };
  const arrives = await cancel('₹ 5,000');
  await expect(page.getByText('3 orders in progress')).toBeVisible();
  arrives();
  await expect(page.getByText(/Your order is cancelled$/)).toBeVisible();
  await expect(page.getByText('2 orders in progress')).toBeVisible();

  const arrivesUnread = await cancel('₹ 4,000');
  await expect(page.getByText('2 orders in progress')).toBeVisible();
  await journey.next('GetDashboardLandingPage', { kind: 'fail', status: 500, times: 9 });
  arrivesUnread();
  await expect(page.getByText('2 orders in progress')).toBeHidden();
  await expect(page.getByText('My Orders')).toBeVisible();
});

test('a redemption shows its proceeds once they are known', async ({ page, journey }) => {
  await journey.fund(FUND, { values: { 60: 100, 14: 100, 13: 100, 12: 100, 11: 100, 10: 100, 0: 100 } });
  const { orders } = await journey.arrange('arjun', {
    afresh: true,
    holdings: [{ fund: FUND, amount: 50_000, daysAgo: 60 }],
    orders: [
      { fund: FUND, amount: 10_000, status: 'ORDER_COMPLETE', type: 'REDEEM_MF_ORDER_ITEM' },
      { fund: FUND, amount: 10_000, status: 'PROCESSING', type: 'REDEEM_MF_ORDER_ITEM' },
    ],
  });
  await journey.start('arjun');
  await journey.open(TRACKING, orders[1]);
  await expect(page.getByText('₹ 10,000*')).toBeVisible();
  await expect(page.getByText('Actual amount depends on the NAV as of the date of exercise by AMC')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await journey.open(TRACKING, orders[0]);
  await expect(page.getByText('₹ 9,900')).toBeVisible();
  await page.getByRole('button', { name: 'Charges' }).click();
  await expect(page.getByText('Exit load').locator('..')).toHaveText('Exit load₹ 100');
});

test('the chosen view of the returns is kept after a restart, and the order of the list is not', async ({
  page,
  journey,
}) => {
  await journey.start('kabir');
  await journey.open(INVESTMENTS);
  await page.getByRole('button', { name: 'Absolute Returns', exact: true }).click();
  await expect(page.getByText('Annual(XIRR)').first()).toBeVisible();
  const first = page.getByRole('button', { name: 'Annual(XIRR)' }).first();
  const name = await first.textContent();
  await page.getByRole('button', { name: 'Sort' }).click();
  await page.getByRole('radio', { name: 'Low to High' }).click();
  await expect(first).not.toHaveText(name ?? '');

  await expect.poll(async () => Object.values(await journey.stored())).toContain('XIRR');
  await journey.start();
  await journey.open(INVESTMENTS);
  await expect(first).toHaveText(name ?? '');
});

test('a sheet that closes with a choice shows that choice while it closes', async ({ page, journey }) => {
  await journey.start('kabir');
  await journey.open(INVESTMENTS);
  await page.getByRole('button', { name: 'Sort' }).click();
  const states = await page.getByRole('radio', { name: 'Low to High' }).evaluate(async (radio: HTMLElement) => {
    const seen: (string | null)[] = [];
    radio.click();
    while (radio.isConnected) {
      await new Promise(requestAnimationFrame);
      seen.push(radio.getAttribute('aria-checked'));
    }
    return seen;
  });
  expect(states).toContain('true');
});

test('a portfolio that failed to load is not shown as empty', async ({ page, journey }) => {
  await journey.next('getOrderHistory', { kind: 'refuse', message: 'Not now' });
  await journey.start('kabir');
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Completed orders')).toBeVisible();
  await expect(page.getByText('Your orders will show up here')).toBeHidden();
  await journey.next('GetInvestmentTransactionsV2', { kind: 'refuse', message: 'Not now' });
  await journey.open(INVESTMENTS);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Absolute returns').first()).toBeVisible();
});

test('an instalment that the bank did not pay is paid from its order', async ({ page, journey }) => {
  const { orders } = await journey.arrange('arjun', {
    afresh: true,
    orders: [{ fund: FUND, amount: 8000, status: 'PAYMENT_ISSUE', type: 'SIP_MF_ORDER_ITEM', daysAgo: 1 }],
  });
  await journey.start('arjun');
  await journey.open(TRACKING, orders[0]);
  await page.getByRole('button', { name: 'Pay now' }).click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: 'Pay ₹ 8,000' }).click();
  await expect(site.getByText('This order is paid.')).toBeVisible();
  await back(page);
  await expect(page.getByText('Payment received')).toBeVisible();
});

test('a completed order is placed again, a regular plan gives way to the direct one', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  const { orders } = await journey.arrange('arjun', {
    afresh: true,
    orders: [
      { fund: 1009, amount: 5000, status: 'ORDER_COMPLETE', type: 'SIP_MF_ORDER_ITEM' },
      { fund: 1101, amount: 5000, status: 'ORDER_COMPLETE' },
    ],
  });
  await journey.start('arjun');
  await journey.open(TRACKING, orders[1]);
  await expect(page.getByText('Regular', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Repeat Order' }).click();
  await expect(page.getByText('Regular plans are no longer available')).toBeVisible();
  await page.getByRole('button', { name: 'Proceed to Direct Plan' }).click();
  await journey.sees('FundPage');
  await journey.open(TRACKING, orders[0]);
  await page.getByRole('button', { name: 'Repeat Order' }).click();
  await expect(page.getByRole('button', { name: 'Proceed to payment' })).toBeVisible();
  // A monthly SIP does not become a SIP+, though this fund offers it.
  await expect(page.getByRole('radio', { name: 'Monthly SIP' })).toBeChecked();
});

test('dividends are added up, and each kind can be shown alone', { tag: '@main' }, async ({ page, journey }) => {
  const PAYOUT = 1111;
  const REINVEST = 1112;
  await journey.arrange('arjun', {
    afresh: true,
    holdings: [PAYOUT, REINVEST].map((fund) => ({ fund, amount: 50_000, daysAgo: 700 })),
  });
  await journey.start('arjun');
  await openDashboard(page);
  const history = page.getByText('Dividend History');
  const sum = (await history.textContent())?.split('-')[1]?.trim();
  await history.click();
  await expect(page.getByText('Overall Dividend').locator('..')).toHaveText(`Overall Dividend${sum}`);
  await expect(page.getByText(`(${sum})`)).toBeVisible();
  await page.getByText('All Dividends').click();
  await page.getByRole('radio', { name: 'Re-invested' }).click();
  const funds = page.getByRole('button', { name: /IDCW/ });
  await expect(funds).toHaveCount(1);
  await expect(page.getByText(`(${sum})`)).toBeHidden();
  const total = page.getByText('Overall Dividend').locator('..');
  const before = await total.innerText();
  await journey.arrange('arjun', { holdings: [{ fund: PAYOUT, amount: 90_000, daysAgo: 700 }] });
  await journey.inBackground({ minutes: 2 });
  await expect(total).not.toHaveText(before);
  await expect(funds).toHaveCount(1);
  await funds.click();
  await expect(page.getByText('Amount Re-invested')).toBeVisible();
  const [, ofUnit, paid] = await page.getByText(/^₹/).allInnerTexts();
  expect(paid).not.toBe(ofUnit);
});

test('a link from a mail leads to a SIP, which is paused and resumed', async ({ page, journey }) => {
  const { sips } = await journey.arrange('arjun', { afresh: true, sips: [{ fund: FUND, amount: 5000, dueInDays: 9 }] });
  const { externalId, productId } = sips[0]!;
  await journey.start('arjun');
  await journey.open('DASHBOARD_SIP_DETAILS_ROUTE', { externalId, productId });
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Pause your SIP in this fund').click();
  await page.getByRole('button', { name: 'PAUSE SIP' }).click();
  await expect(page.getByText('SIP has been Paused')).toBeVisible();
  await page.getByRole('button', { name: 'RESUME' }).click();
  await expect(page.getByText('SIP has been Resumed')).toBeVisible();
  await expect(page.getByText('Resume this month’s SIP')).toBeHidden();

  // The mail still names the fund in which the SIP began.
  await journey.fund(FUND, { mergedInto: 521, mergedDaysAgo: 1 });
  await page.goBack();
  await journey.open('DASHBOARD_SIP_DETAILS_ROUTE', { externalId, productId });
  await expect(page.getByText('SBI Flexicap Fund')).toBeVisible();
});

test('a mail neither pauses nor resumes a SIP that has moved to the direct plan, or is cancelled', async ({
  page,
  journey,
}) => {
  const { sips } = await journey.arrange('arjun', {
    afresh: true,
    mandate: 25_000,
    sips: [
      { fund: 1101, amount: 7500, switchStatus: 'SUCCESS' },
      { fund: FUND, amount: 5000, status: 'CANCELLED' },
      { fund: 1102, amount: 6000, switchStatus: 'PROCESSING', dueInDays: 10 },
    ],
  });
  const open = ({ externalId, productId } = sips[0]!) =>
    journey.open('DASHBOARD_SIP_DETAILS_ROUTE', { externalId, productId });
  await journey.start('arjun');
  await open(sips[2]);
  await expect(page.getByText('This SIP moves to the direct plan')).toBeVisible();
  await open();
  await expect(page.getByText('This SIP has moved to the direct plan')).toBeVisible();
  await expect(page.getByRole('button', { name: 'RESUME' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'Menu' })).toBeHidden();
  await page.getByRole('button', { name: 'CHECK STATUS' }).click();
  await expect(page.getByText('Direct SIP created')).toBeVisible();
  await open(sips[1]);
  await expect(page.getByText('This SIP is cancelled')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Menu' })).toBeHidden();
});

test('a SIP that was resumed on its own page can not be resumed again on the one that a mail opens', async ({
  page,
  journey,
}) => {
  const wish = { fund: FUND, amount: 5000, sipDate: 5, status: 'PAUSED', stoppedDaysAgo: 20 } as const;
  const { sips } = await journey.arrange('arjun', { afresh: true, sips: [wish] });
  const { externalId, productId, folioNumber } = sips[0]!;
  await journey.start('arjun');
  await journey.open('DASHBOARD_SIP_DETAILS_ROUTE', { externalId, productId });
  await expect(page.getByRole('button', { name: 'RESUME' })).toBeVisible();
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', { sipExternalId: externalId, productId, folioNumber });
  await page.getByRole('button', { name: 'Resume SIP' }).click();
  await expect(page.getByText('SIP Resumed successfully')).toBeVisible();
  await expect(page.getByText('In Progress')).toBeHidden();
  await page.goBack();
  await expect(page.getByText('Go To Dashboard')).toBeVisible();
  await expect(page.getByRole('button', { name: 'RESUME' })).toBeHidden();
});

test('the question whether to pause a SIP closes once the page knows that it is paused, and does not resume it', async ({
  page,
  journey,
}) => {
  const { sips } = await journey.arrange('arjun', { afresh: true, sips: [{ fund: FUND, amount: 5000, dueInDays: 9 }] });
  const { externalId, productId, orderItemId } = sips[0]!;
  const open = () => journey.open('DASHBOARD_SIP_DETAILS_ROUTE', { externalId, productId });
  await journey.start('arjun');
  await open();
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  await page.goBack();
  await journey.onOtherDevice(
    'arjun',
    `pauseOrResumeSip(externalId: "${externalId}", productId: "${orderItemId}", action: "pause") { id }`,
  );
  const release = await journey.hold('GetSipOrderDetails');
  await open();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Pause your SIP in this fund').click();
  await expect(page.getByRole('button', { name: 'PAUSE SIP' })).toBeVisible();
  await release();
  await expect(page.getByRole('button', { name: 'PAUSE SIP' })).toBeHidden();
  await expect(page.getByText('Resume this month’s SIP')).toBeVisible();
  expect(await journey.sandbox.ask('book', { person: 'arjun' })).toMatchObject({ sips: [{ status: 'PAUSED' }] });
});

test('locked-in units can not be sold, and a statement says until when', async ({ page, journey }) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    holdings: [{ fund: 380, amount: 50_000, daysAgo: 200, folio: '380/7' }],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await expect(page.getByText('Total Units').locator('..')).toHaveText(/[1-9]/);
  await expect(page.getByRole('button', { name: 'Invest More' })).toBeEnabled();
  for (let times = 0; times < 2; times++) {
    await page.getByRole('button', { name: 'Redeem' }).click();
    await expect(page.getByText('All units of this folio are locked in')).toBeVisible();
    const download = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Download details' }).click();
    expect((await download).suggestedFilename()).toMatch(/^Lock-in report .*\.pdf$/);
    await expect(page.getByText(/^Successfully downloaded your report/)).toBeVisible();
  }
});

test('units whose lock-in ends while their page is open are no longer shown as locked in', async ({
  page,
  journey,
}) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    holdings: [{ fund: 380, amount: 50_000, daysAgo: 1090 }],
  });
  // As over a weekend, nothing else changes.
  const standsStill = () => journey.fund(380, { values: { 0: 30 } });
  await standsStill();
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
  await journey.start('arjun');
  await page.getByRole('button', { name: 'Redeem' }).click();
  const refusal = page.getByText('All units of this folio are locked in');
  await expect(refusal).toBeVisible();
  await journey.open('DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS', holdings[0]);
  await expect(page.getByText(/^Lock-in until/)).toBeVisible();
  await journey.inBackground({ days: 9 }, standsStill);
  await expect(refusal).toBeHidden({ timeout: 1000 });
  await expect(page.getByText(/^Lock-in until/)).toBeHidden();
  await expect(page.getByText('Lumpsum Investment')).toBeVisible();
});

test('a purchase and its reversal are listed once each, also when a newer purchase arrives', async ({
  page,
  journey,
}) => {
  const bought = (amount: number, daysAgo: number) => ({ fund: FUND, folio: '77/2', amount, daysAgo });
  const { holdings } = await journey.arrange('arjun', { afresh: true, holdings: [bought(5000, 60), bought(6000, 40)] });
  // Both belong to the same order.
  await changeAnswers(page, (name, value) =>
    name === 'transactions' && Array.isArray(value)
      ? value.flatMap((one) => (one.amount === 6000 ? [{ ...one, status: 'REVERSAL' }, one] : one))
      : value,
  );
  await journey.start('arjun');
  await journey.open('DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS', holdings[0]);
  const both = page.getByText('₹ 6000', { exact: true });
  await expect(both).toHaveCount(2);
  await journey.inBackground({ minutes: 5 }, () => journey.arrange('arjun', { holdings: [bought(8000, 3)] }));
  await expect(page.getByText('₹ 8000', { exact: true })).toBeVisible();
  await expect(both).toHaveCount(2);
});

test('a late statement is announced with its folio if the user is looking at another one of the fund', async ({
  page,
  journey,
}) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    holdings: [
      { fund: 380, amount: 40_000, folio: '380/7' },
      { fund: 380, amount: 20_000, folio: '77/2' },
    ],
  });
  // The page next to the one in view has the same button as soon as it is rendered.
  const lockIns = page.getByRole('button', { name: /^View Details, Lock-in/ });
  const ask = async (lockIn: Locator) => {
    await lockIn.click();
    await expect(page.getByText('Locked in amount')).toBeVisible();
    await page.getByText('Download lock-in details').click();
    // While a sheet slides out, the back button may still be for the page below.
    await expect(page.getByText('Locked in amount')).toBeHidden();
  };
  const statement = '/tallix/save/api/generator/get-locked-units-statement/0';
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  const release = await journey.hold(statement);
  await ask(lockIns.first());
  await expect(page.getByText('Downloading details')).toBeVisible();
  await journey.open(HOLDING, holdings[1]);
  // The first screen has this folio, too, next to the one that it shows. `getByTestId` would skip that screen once it is
  // covered.
  const second = page.locator(`[data-testid^="screen ${HOLDING}-"]`).nth(1);
  await expect(second.getByText('Folio 77/2')).toBeVisible();
  await release();
  await expect(page.getByText(/^Axis Long Term Equity Fund, folio 380\/7: Successfully downloaded/)).toBeVisible();

  // The same screen also shows the other holding.
  const releaseNext = await journey.hold(statement);
  await ask(lockIns.last());
  await expect(page.getByText('Downloading details')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Downloading details')).toBeHidden();
  await page.getByRole('button', { name: 'Previous fund' }).last().click();
  await releaseNext();
  await expect(page.getByText(/^Axis Long Term Equity Fund, folio 77\/2: Successfully downloaded/)).toBeVisible();
});

test('a holding leads straight to its own dividends, and back', async ({ page, journey }) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    holdings: [{ fund: 1111, amount: 50_000, daysAgo: 700 }],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByText('Dividend Earned').click();
  await expect(page.getByText('Amount Credited')).toBeVisible();
  const days = page.getByText(/^\d+ \w+ \d{4}$/);
  const paid = await days.count();
  await journey.inBackground({ days: 100 });
  await expect(days).toHaveCount(paid + 1);
  await back(page);
  await expect(page.getByText('Dividend Earned')).toBeVisible();
});

test('the open page of a fund that is merged leads to the fund that has the units', async ({ page, journey }) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    holdings: [
      { fund: 433, amount: 20_000 },
      { fund: 648, amount: 50_000 },
    ],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[1]);
  await expect(page.getByText('Kotak Flexicap Fund')).toBeVisible();
  await journey.fund(648, { mergedInto: 521, mergedDaysAgo: 1 });
  await journey.inBackground({ days: 1 });
  const told = 'Kotak Flexicap Fund was merged into SBI Flexicap Fund. Your units are there.';
  await expect(page.getByText(told)).toBeVisible();
  await page.getByRole('button', { name: 'See the new fund' }).click();
  await expect(page.getByText('SBI Flexicap Fund')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Redeem' })).toBeVisible();
  await page.getByTestId('learn-more-cta').last().click();
  const yesterday = new Date(Date.now() - 24 * 3_600_000);
  const day = yesterday.toLocaleDateString('en-GB', { day: '2-digit', month: 'long', year: 'numeric' });
  await expect(page.getByText(`SBI Flexicap Fund with effect from ${day}.`)).toBeVisible();
});

test('transactions that were open while their fund was merged lead back to the page that says so', async ({
  page,
  journey,
}) => {
  const { holdings } = await journey.arrange('arjun', { afresh: true, holdings: [{ fund: 648, amount: 50_000 }] });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByText('My Transactions').click();
  await expect(page.getByText('Lumpsum Investment')).toBeVisible();
  await journey.fund(648, { mergedInto: 521, mergedDaysAgo: 1 });
  await journey.inBackground({ days: 1 });
  await expect(page.getByText('No transactions here')).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect(page.getByText(/was merged into SBI Flexicap Fund/)).toBeVisible();
});

test('a link to a folio that was sold, or belongs to another user, does not open another one instead', async ({
  page,
  journey,
  sandbox,
}) => {
  const fund = { fund: 648, amount: 50_000 };
  const own = await journey.arrange('arjun', { afresh: true, bank: 'verified', holdings: [fund] });
  const { holdings } = await journey.arrange('asha', {
    afresh: true,
    holdings: [fund, { fund: 1001, amount: 50_000 }],
  });
  const linkTo = (place: { productId: number; folioNumber: string }) =>
    sandbox.ask('link', { url: `/portfolioDetails?productId=${place.productId}&folioNumber=${place.folioNumber}` });
  await journey.start('arjun');
  await linkTo(holdings[1]!);
  // "No longer" would imply a sale that never happened.
  await expect(page.getByText('You do not hold this fund')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Redeem' })).toBeHidden();
  await page.getByRole('button', { name: 'See my other funds' }).click();
  await expect(page.getByText(`Folio ${own.holdings[0]?.folioNumber}`)).toBeVisible();
  // The user still has the fund in another folio.
  await linkTo(holdings[0]!);
  await expect(page.getByText('You hold nothing in this folio')).toBeVisible();
});

test('an open explanation stays while another part of the holding fails to load', async ({ page, journey }) => {
  const { holdings } = await journey.arrange('asha', { afresh: true, holdings: [{ fund: FUND, amount: 50_000 }] });
  await page.clock.install();
  await journey.start('asha');
  await journey.next('GetRandomQuote', { kind: 'fail', status: 503, times: 99 });
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
  await page.getByRole('button', { name: /^View Details, Exit load/i }).click();
  const explained = page.getByText('Fee charged by the fund house for redeeming before a specific time');
  await expect(explained).toBeVisible();
  for (let second = 0; second < 45; second++) await page.clock.runFor(1000);
  await expect(explained).toBeVisible();
});
