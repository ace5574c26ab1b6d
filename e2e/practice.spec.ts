import { startWithFund } from './cart';
import { expect, type Journey, test } from './journey';
import { chooseBank, pay, proceed, proveCode } from './paying';
import { drag } from './touch';

const FUND = 'Nippon India Small Cap Fund';

test('a beginner goes from the slides to a first practice order, and never gets near real money', {
  tag: '@main',
}, async ({ page, journey }) => {
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE');
  await journey.start('nina');
  for (const [place, text] of ['a practice place', 'We have filled your virtual wallet'].entries()) {
    await expect(page.getByLabel(`Page ${place + 1} of 3`)).toBeVisible();
    await expect(page.getByRole('button', { name: 'Explore Now' })).toBeHidden();
    await drag(page.getByText(text), { x: -250 });
  }
  await page.getByRole('button', { name: 'Explore Now' }).click();
  await expect(page.getByText('₹ 1,00,000 (Virtual Balance)')).toBeVisible();
  await expect(page.getByText('You have ₹ 1,00,000 in your virtual wallet')).toBeVisible();

  await page.getByRole('button', { name: 'Start Now' }).click();
  await page.getByRole('button', { name: FUND }).click();
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await page.getByLabel('Investment amount').fill('5000');
  await journey.next('PlaceVirtualfFolioOrder', { kind: 'lose' });
  // The list of orders loads before the order is placed, and fails afterwards.
  await journey.next('GetAllVirtualOrders', { kind: 'delay', milliseconds: 0 });
  await journey.next('GetAllVirtualOrders', { kind: 'refuse', message: 'Not now', times: 2 });
  await page.getByRole('button', { name: 'Create Virtual Order' }).click();
  await expect(page.getByText('We do not know yet whether your order was placed')).toBeVisible();
  // Another amount is another order, and is not mistaken for the one that was sent.
  await page.getByLabel('Investment amount').fill('9000');
  await page.getByRole('button', { name: 'Create Virtual Order' }).click();
  await expect(page.getByText(/What you asked for before has been done after all/)).toBeVisible();
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE', { redirectRoute: 'ORDERS', refreshData: true });

  await expect(page.getByRole('heading', { name: 'My Transactions' })).toBeVisible();
  for (const text of [FUND, '₹ 5,000', 'Lumpsum', 'Order Complete']) await expect(page.getByText(text)).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('₹ 95,000 (Virtual Balance)')).toBeVisible();
  await expect(page.getByText('Invested: ₹ 5,000')).toBeVisible();

  const screens = (await journey.received('funnel')).map(({ fields }) => fields.action);
  expect(screens).not.toContain('ScreenView_PaymentScreen');
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await expect(page.getByText('Your orders will show up here')).toBeVisible();
});

test('each practice order leads to the transactions, and funds that failed to load can be reloaded', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('store', { values: { VIRTUAL_PORTFOLIO_INTRO_VIEWED: 'true' } });
  const holdings = [{ fund: 648, amount: 20_000 }];
  const { practice } = await journey.arrange('nina', { practice: { afresh: true, holdings } });
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE');
  await journey.start('nina');
  await expect(page.getByText('₹ 80,000 (Virtual Balance)')).toBeVisible();
  for (const amount of [500, 700]) {
    await journey.open('VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE', practice?.holdings[0]);
    await page.getByLabel('Amount to redeem').fill(String(amount));
    await page.getByRole('button', { name: 'Redeem', exact: true }).click();
    await expect(page.getByText(`₹ ${amount}`, { exact: true })).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page.getByText('My Investments (1)')).toBeVisible();
  }

  await journey.next('GetFundsForVirtualFolio', { kind: 'refuse', message: 'Not now' });
  await page.getByRole('button', { name: 'Invest More' }).click();
  await page.getByRole('button', { name: 'Virtual Funds' }).click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('3 Year Return').first()).toBeVisible();
  await page.getByRole('button', { name: 'Sort by' }).click();
  await page.getByRole('radio', { name: '5 Year Return' }).click();
  await expect(page.getByText('3 Year Return')).toHaveCount(0);
  await expect(page.getByRole('button', { name: FUND }).getByText('5 Year Return')).toBeVisible();
});

test('going back from a placed practice order shows it in the portfolio, and does not offer a second one', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('store', { values: { VIRTUAL_PORTFOLIO_INTRO_VIEWED: 'true' } });
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE');
  await journey.start('nina');
  await page.getByRole('button', { name: FUND }).click();
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await journey.next('PlaceVirtualfFolioOrder', { kind: 'refuse', message: 'Not now' });
  await page.getByRole('button', { name: 'Create Virtual Order' }).click();
  await expect(page.getByText('Not now')).toBeVisible();
  await page.getByRole('button', { name: 'Create Virtual Order' }).click();
  await expect(page.getByRole('button', { name: 'NEXT' })).toBeVisible();
  await expect(page.getByText('Not now')).toBeHidden({ timeout: 500 });
  await page.goBack();
  await expect(page.getByText('₹ 95,000 (Virtual Balance)')).toBeVisible();

  // A sale continues by itself, and also if the user is faster.
  await page.getByText('My Investments (1)').click();
  // The page below offers the same fund, and is visible until it is covered.
  await page.getByRole('button', { name: new RegExp(`^${FUND}.*Current value`) }).click();
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByText('Redeem all').click();
  await page.getByRole('button', { name: 'Redeem all' }).click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Redemption', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('My Investments (0)')).toBeVisible();
});

test('the open list of practice transactions shows what a SIP has bought since', async ({ page, journey }) => {
  await journey.arrange('nina', { practice: { afresh: true, sips: [{ fund: 648, amount: 1000, daysAgo: 40 }] } });
  await journey.open('VIRTUAL_PORTFOLIO_ORDERS_ROUTE');
  await journey.start('nina');
  const orders = page.getByText('Order Complete');
  await expect(orders).not.toHaveCount(0);
  const before = await orders.count();
  await journey.inBackground({ days: 35 });
  await expect.poll(() => orders.count()).toBeGreaterThan(before);
});

test('an empty practice portfolio, similar funds and a search all lead to practice orders', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('store', { values: { VIRTUAL_PORTFOLIO_INTRO_VIEWED: 'true' } });
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE');
  await journey.start('nina');
  await expect(page.getByText('Top Performing Funds')).toBeVisible();
  await journey.open('PORTFOLIO_DASHBOARD_MY_INVESTMENTS', { folioType: 'virtual', isVirtualInvestment: 1 });
  await page.getByRole('button', { name: 'Invest now' }).click();
  await expect(page.getByText('Invest in Virtual Portfolio')).toBeVisible();
  await page.getByRole('button', { name: FUND }).click();
  const practises = async () => {
    await page.getByRole('button', { name: /^Lumpsum/ }).click();
    await expect(page.getByRole('button', { name: 'Create Virtual Order' })).toBeVisible();
    await page.goBack();
  };
  await practises();

  // The first fund is among the similar ones of the next.
  const funds = page.locator('[data-testid^="screen NEW_FUND_ROUTE"]');
  const similar = page.getByText('More Similar Funds').locator('..');
  await similar.getByRole('button', { name: 'Kotak Small Champions Fund' }).click();
  await expect(funds).toHaveCount(2);
  await practises();

  await journey.open('SEARCH_ROUTE');
  await page.getByRole('textbox').fill('small cap');
  await page.getByRole('button', { name: FUND }).first().click();
  await practises();
});

test('the older fund page and a comparison also lead to practice orders for a user who practises', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('device', { remoteConfig: { app_settings: '{"showNewFundPage":false}' } });
  await sandbox.ask('store', { values: { VIRTUAL_PORTFOLIO_INTRO_VIEWED: 'true' } });
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE');
  await journey.start('nina');
  await page.getByRole('button', { name: FUND }).click();
  const practises = async () => {
    await expect(page.getByText('Fund details')).toBeVisible();
    await page.getByRole('button', { name: 'Invest Now' }).last().click();
    await expect(page.getByRole('button', { name: 'Create Virtual SIP' })).toBeVisible();
    await page.goBack();
    await expect(page.getByText('Fund details')).toBeVisible();
  };
  await practises();

  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('menuitem', { name: 'Add to Compare' }).click();
  await journey.open('FUND_COMPARE_ROUTE', { compareMode: 'cartCompare' });
  await page.getByRole('button', { name: `Invest in ${FUND}` }).click();
  await practises();
});

test('a practice order that is slow, left and confirmed again is placed once', async ({ page, journey, sandbox }) => {
  await journey.arrange('asha', { practice: { afresh: true } });
  await startWithFund(sandbox, 648, { type: 'LUMPSUM_MF', folioType: 'virtual' });
  await page.clock.install();
  await journey.start('asha');
  const order = async () => {
    await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
    await page.getByRole('button', { name: 'Create Virtual Order' }).click();
  };
  await expect(page.getByText('Hello')).toBeVisible();
  // The gateway times out long before the server is done.
  await journey.next('PlaceVirtualfFolioOrder', { kind: 'late', seconds: 20 });
  await order();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('Hello')).toBeVisible();
  await order();
  await journey.advanceUntil(page.getByText('Order placed successfully'));
  const { orders } = await sandbox.ask<{ orders: object[] }>('practiceBook', { person: 'asha' });
  expect(orders).toHaveLength(1);
});

test('a practice SIP that never began is not mistaken for an instalment of another one', async ({
  page,
  journey,
  sandbox,
}) => {
  const sips = [{ fund: 648, amount: 2500, daysAgo: 100, dueInDays: 2 }];
  await journey.arrange('nina', { practice: { afresh: true, sips } });
  await startWithFund(sandbox, 648, { type: 'SIP_MF', folioType: 'virtual' });
  await page.clock.install();
  await journey.start('nina');
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await page.getByLabel('Investment amount').fill('2500');
  await journey.next('PlaceVirtualfFolioOrder', { kind: 'fail', status: 0 });
  await page.getByRole('button', { name: 'Create Virtual SIP' }).click();
  await expect(page.getByText('Checking your order')).toBeVisible();
  await journey.inBackground({ days: 4 });
  await journey.advanceUntil(page.getByText('Order could not be placed. Please try again later.'));
  const book = await sandbox.ask<{ sips: object[] }>('practiceBook', { person: 'nina' });
  expect(book.sips).toHaveLength(1);
});

/** One holding in each portfolio. The real one is in a regular plan, whose page leads to the direct plan. */
async function ownsBoth(journey: Journey) {
  await journey.sandbox.ask('store', { values: { VIRTUAL_PORTFOLIO_INTRO_VIEWED: 'true', USER_CONSENT_MF: 'true' } });
  const { holdings } = await journey.arrange('kabir', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: 1101, amount: 50_000 }],
    practice: { afresh: true, holdings: [{ fund: 648, amount: 20_000 }] },
  });
  const { productId, folioNumber } = holdings[0]!;
  const placed = async (book: 'book' | 'practiceBook') => {
    const { orders } = await journey.sandbox.ask<{ orders: { items: object[] }[] }>(book, { person: 'kabir' });
    return orders.flatMap(({ items }) => items);
  };
  return { link: `/portfolioDetails?productId=${productId}&folioNumber=${folioNumber}`, placed };
}

test('investing more in a real holding uses real money, even if a link opened it above the practice portfolio', async ({
  page,
  journey,
  sandbox,
}) => {
  const { link, placed } = await ownsBoth(journey);
  const practised = await placed('practiceBook');
  const before = await placed('book');
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE');
  await journey.start('kabir');
  await expect(page.getByText('₹ 80,000 (Virtual Balance)')).toBeVisible();
  await sandbox.ask('link', { url: '/fund/1102' });
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await page.getByRole('button', { name: 'Proceed to Direct Plan' }).click();
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await expect(page.getByRole('button', { name: 'Proceed to payment' })).toBeVisible();
  await sandbox.ask('link', { url: link });
  await expect(page.getByRole('heading', { name: 'Fund Details' })).toBeVisible();
  await page.getByRole('button', { name: 'Invest More' }).click();
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await page.getByRole('button', { name: 'Proceed to Direct Plan' }).click();
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await page.getByLabel('Investment amount').fill('7000');
  await proceed(page);
  await proveCode(page, journey, '9820011008');
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await placed('book')).toEqual([...before, expect.objectContaining({ fundId: 6, amount: 7000 })]);
  expect(await placed('practiceBook')).toEqual(practised);
});

test('investing more in a practice holding uses practice money, even above a real one', async ({
  page,
  journey,
  sandbox,
}) => {
  const { link, placed } = await ownsBoth(journey);
  const before = await placed('book');
  await journey.start('kabir');
  await sandbox.ask('link', { url: link });
  await expect(page.getByRole('heading', { name: 'Fund Details' })).toBeVisible();
  await sandbox.ask('link', { url: '/virtualFolio' });
  await page.getByText('My Investments (1)').click();
  await page.getByText('Kotak Flexicap Fund').click();
  await page.getByRole('button', { name: 'Invest More' }).click();
  await expect(page.getByText(/^Investment NAV/)).toBeVisible();
  await expect(page.getByText(/your bank account/)).toBeHidden();
  await page.getByRole('button', { name: 'Create Virtual SIP' }).click();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await placed('practiceBook')).toHaveLength(2);
  expect(await placed('book')).toEqual(before);
});

test('practice orders that failed to refetch load by themselves, even without a new order', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.arrange('nina', { practice: { afresh: true, holdings: [{ fund: 648, amount: 20_000 }] } });
  await journey.open('VIRTUAL_PORTFOLIO_ORDERS_ROUTE');
  await journey.start('nina');
  const order = page.getByText('₹ 20,000');
  await expect(order).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(order).toBeHidden();
  await journey.next('GetAllVirtualOrders', { kind: 'fail', status: 503, times: 5 });
  await journey.open('VIRTUAL_PORTFOLIO_ORDERS_ROUTE');
  await journey.advanceUntil(page.getByRole('button', { name: 'Try again' }));
  await journey.advanceUntil(order);
});
