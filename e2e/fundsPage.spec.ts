import type { Locator } from '@playwright/test';
import { addSystemBars } from '../scripts/systemBars';
import { getDateAndAbbreviatedMonthStr, getFormattedNfoDate, processDate } from '../src/services/dates';
import { expect, test } from './journey';
import { arrangeScreens, INVESTOR } from './screens';

const FUND = { fundId: 433 };

test('from explore to a fund, its chart and the invest screen', { tag: '@main' }, async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello')).toBeVisible();
  await journey.open('EXPLORE_ROUTE');
  await page.getByText('Invest in corporate or govt. bonds').click();
  await page.getByText('Kotak Bond Ladder Fund').click();
  await expect(page.getByRole('img', { name: 'NAV history' })).toBeVisible();
  await expect(page.getByText('3 year', { exact: true })).toBeVisible();
  // Another section further down has the same periods.
  await page.getByRole('radio', { name: '5Y' }).first().click();
  await expect(page.getByText('5 year', { exact: true })).toBeVisible();

  // A press on the curve shows a single day.
  await page.getByRole('img', { name: 'NAV history' }).hover({ position: { x: 60, y: 100 } });
  await page.mouse.down();
  await expect(page.getByText(/^NAV, .* 20\d\d$/)).toBeVisible();
  // The page does not scroll while the press moves sideways.
  const place = await page.getByText('CAGR', { exact: true }).boundingBox();
  await page.mouse.move(180, 400, { steps: 4 });
  await page.mouse.wheel(0, 200);
  await page.mouse.move(200, 400, { steps: 4 });
  expect(await page.getByText('CAGR', { exact: true }).boundingBox()).toEqual(place);
  await page.mouse.up();
  await expect(page.getByText(/^NAV, .* 20\d\d$/)).toBeHidden();

  await page.getByRole('switch', { name: 'Compare with category avg.' }).click();
  const rateOf = async (name: string) =>
    (await page.getByText(name, { exact: true }).first().locator('..').innerText()).replace(name, '');
  await expect(page.getByText('This fund').first()).toBeVisible();
  expect(await rateOf('Category')).not.toBe(await rateOf('This fund'));

  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await expect(page.getByText('Investment Details')).toBeVisible();
  const { CART, SHOW_CATEGORY_CHART } = await journey.stored();
  expect(JSON.parse(CART!)).toMatchObject({ productId: 1039, type: 'LUMPSUM_MF', investmentAmount: 5000 });
  expect(SHOW_CATEGORY_CHART).toBe('true');
});

test('a guest is asked to sign in for every way to invest, and nothing is stored', async ({ page, journey }) => {
  // No fund has a button of the fund before it, so that no press hits the page that is closing.
  const presses = [
    { fundId: 433, buttons: [/^Monthly SIP/, /^Lumpsum/, /^Watchlist/, /^Share/, /^Compare$/] },
    { fundId: 509, buttons: [/^Invest Now/] },
    { fundId: 1101, buttons: [/^Lumpsum/] },
    { fundId: 1047, buttons: [/^Invest Now/] },
  ];
  await journey.start();
  for (const { fundId, buttons } of presses) {
    await journey.open('NEW_FUND_ROUTE', { fundId });
    for (const name of buttons) {
      await page.getByRole('button', { name }).click();
      await page.getByText('No, thanks').click();
      await expect(page.getByText('No, thanks')).toBeHidden();
    }
  }
  // The list of a fund's dividends has the same buttons.
  await journey.open('NEW_FUND_ROUTE', { fundId: 1111 });
  await expect(page.getByText('Direct IDCW Payout')).toBeVisible();
  await journey.open('DIVIDEND_DETAILS_SCREEN', { fundId: 1111, isin: '' });
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await page.getByText('No, thanks').click();
  expect((await journey.stored()).CART).toBeUndefined();
  const pressed = (await journey.received('funnel')).map(({ fields }) => fields.label);
  expect(pressed).not.toContain('Menu Item Clicked');
});

test('a guest who accepts is led to sign in, and returns to the fund later', async ({ page, journey }) => {
  await journey.open('NEW_FUND_ROUTE', FUND);
  await journey.start();
  await page.getByRole('button', { name: /^Monthly SIP/ }).click();
  await page.getByRole('checkbox', { name: 'I agree' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await expect(page.getByRole('button', { name: /^Monthly SIP/ })).toBeHidden();
  expect(await journey.stored()).toMatchObject({
    FUND_PAGE_DEEPLINK: expect.stringMatching(/\/fund\/433$/),
    USER_CONSENT: 'true',
  });
});

test('the page shows before its curves, which can be reloaded', async ({ page, journey }) => {
  await journey.next('GetFundPerformance', { kind: 'refuse', message: 'Not now' });
  await journey.open('NEW_FUND_ROUTE', FUND);
  await journey.start('asha');
  await expect(page.getByText('Mirae Asset Large Cap Fund')).toBeVisible();
  await expect(page.getByText('NAV, ')).toBeVisible();
  await page.getByRole('button', { name: 'RETRY' }).click();
  await expect(page.getByRole('img', { name: 'NAV history' })).toBeVisible();
});

test('loading the curves does not move what is below the chart', async ({ page, journey }) => {
  await journey.next('GetFundPerformance', { kind: 'delay', milliseconds: 4000 });
  await journey.open('NEW_FUND_ROUTE', FUND);
  await journey.start('asha');
  const below = page.getByText('Fund size');
  await expect(page.getByText('NAV, ')).toBeVisible();
  await expect(page.getByRole('img', { name: 'NAV history' })).toBeHidden();
  // The fonts have loaded, so that they change no more heights.
  await page.evaluate(() => document.fonts.ready);
  const before = await below.boundingBox();
  await expect(page.getByRole('img', { name: 'NAV history' })).toBeVisible();
  expect(await below.boundingBox()).toEqual(before);
});

test('the page of a fund shows the data of its list row at once, and keeps them', async ({ page, journey }) => {
  const answer = await journey.hold('GetFundDetailAndExistingInvesetmentInfov2');
  const fundType = { title: 'Equity', category: 'Equity', subCategories: [] };
  await journey.open('MF_CATEGORY_LISTING_SCREEN', { fundType });
  await journey.start('asha');
  const row = page.getByRole('button', { name: /3 Year Return/ }).first();
  // The row says "23.6%", the page "23.60%".
  const [, rate] = /([\d.]+)%/.exec((await row.textContent()) ?? '') ?? [];
  await row.click();
  const name = page.getByRole('heading', { name: /Fund$/ });
  const known = [
    name,
    page.getByText(`${Number(rate).toFixed(2)}%`, { exact: true }),
    page.getByText('3 year', { exact: true }),
  ];
  const places = () => Promise.all(known.map((part) => part.boundingBox()));
  for (const part of known) await expect(part).toBeVisible();
  await expect(page.getByText('NAV, ')).toBeHidden();
  await page.evaluate(() => document.fonts.ready);
  const before = await places();
  await answer();
  await expect(page.getByText('NAV, ')).toBeVisible();
  expect(await places()).toEqual(before);
});

test('payout and reinvest are two funds on one page', async ({ page, journey, sandbox }) => {
  const { data } = await sandbox.graphql('{ payout: investmentProducts(fundId: "1111") { isinCode } }');
  const payout = { fundId: 1111, fundIsInCode: data.payout.isinCode, planType: 'DIVIDEND_PAYOUT' };
  await journey.open('NEW_FUND_ROUTE', payout);
  await journey.start('asha');
  await expect(page.getByText('Direct IDCW Payout')).toBeVisible();
  const curve = page.getByRole('img', { name: 'NAV history' });
  await expect(curve).toBeVisible();
  const sendCurves = await journey.hold('GetFundPerformance');
  await page.getByRole('radio', { name: 'Reinvest' }).click();
  await expect(page.getByText('Direct IDCW Reinvestment')).toBeVisible();
  await expect(page.getByText('NAV, ')).toBeVisible();
  await expect(curve).toBeHidden();
  await sendCurves();
  await expect(curve).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Reinvest', checked: true })).toBeVisible();
});

test('a user who returns from buying a fund sees the smaller amount that it now accepts, and adds to their SIP', async ({
  page,
  journey,
}) => {
  await journey.arrange('arjun', { afresh: true });
  await journey.start('arjun');
  await journey.open('NEW_FUND_ROUTE', { fundId: 1011 });
  const lumpsum = page.getByRole('button', { name: /^Lumpsum/ });
  await expect(lumpsum).toContainText('Min. ₹ 5,000');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Give us feedback')).toBeVisible();
  const sips = [{ fund: 1011, amount: 2000, sipDate: 5 }];
  await journey.arrange('arjun', { holdings: [{ fund: 1011, amount: 50_000 }], sips });
  await page.goBack();
  await expect(lumpsum).toContainText('Min. ₹ 1,000');
  await page.getByRole('button', { name: /^Monthly SIP/ }).click();
  await expect(page.getByText('Investment Details')).toBeVisible();
  const cart = { type: 'SIP_MF', hasUserInvestedOnFund: true, existingSip: 2000 };
  expect(JSON.parse((await journey.stored()).CART!)).toMatchObject(cart);
});

test('the watchlist button shows what the server has stored, and comparing a fund adds it', async ({
  page,
  journey,
}) => {
  await journey.open('NEW_FUND_ROUTE', FUND);
  await journey.start('asha');
  const bookmark = page.getByRole('button', { name: 'Watchlist' });
  await journey.next('addToWishlist', { kind: 'refuse', message: 'Not now' });
  await bookmark.click();
  await expect(page.getByText('The watchlist could not be changed')).toBeVisible();
  await expect(bookmark).toHaveAttribute('aria-pressed', 'false');
  await page.getByRole('button', { name: 'Compare', exact: true }).click();
  await expect(bookmark).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: '1 Compare' }).click();
  await expect(page.getByText('Add more funds to compare')).toBeVisible();
  await page.getByText('Clear funds').click();
  await expect(page.getByRole('button', { name: '1 Compare' })).toBeHidden();
  await bookmark.click();
  await expect(page.getByText('Fund removed from watchlist')).toBeVisible();
});

test('a toast does not cover the buttons that float over the page', async ({ page, journey }) => {
  await journey.open('NEW_FUND_ROUTE', FUND);
  await journey.start('asha');
  await page.getByRole('button', { name: 'Compare', exact: true }).click();
  await page.getByRole('button', { name: 'Watchlist', pressed: true }).click();
  await expect(page.getByRole('alert')).toHaveText('Fund removed from watchlist');
  const cart = await page.getByRole('button', { name: '1 Compare' }).boundingBox();
  const foot = async () => {
    const toast = await page.getByRole('alert').boundingBox();
    return toast && toast.y + toast.height;
  };
  await expect.poll(foot).toBe((cart?.y ?? 0) - 8);
});

const isBelow = async (lower: Locator, upper: Locator) => {
  const [under, over] = [await lower.boundingBox(), await upper.boundingBox()];
  return Boolean(under && over && under.y >= over.y + over.height);
};

test('a toast above a sheet does not cover the title of the page', async ({ page, journey, sandbox }) => {
  await addSystemBars(page);
  const params = await arrangeScreens(journey);
  await journey.start(INVESTOR);
  await journey.open('PAYMENTS_ROUTE', params.PAYMENTS_ROUTE);
  await sandbox.ask('refuseInvestmentOtp', { person: INVESTOR });
  await page.getByRole('button', { name: 'Next' }).click();
  const toast = page.getByRole('alert').filter({ hasText: 'The code could not be sent' });
  await expect.poll(() => isBelow(toast, page.getByText('Choose payment mode'))).toBe(true);
});

test('a toast does not cover the button of the page that the user goes on to', async ({ page, journey }) => {
  await journey.start('kabir');
  await journey.open('REPORTS_SCREEN');
  await page.route('**/get-provisional-statement-v3/**', (route) => route.fulfill({ status: 503 }));
  await page.getByText('ELSS (80C)').click();
  await page.getByRole('button', { name: 'Download' }).click();
  const toast = page.getByRole('alert').filter({ hasText: "Couldn't download" });
  await expect(toast).toBeVisible();
  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'LUMPSUM_MF' });
  await expect.poll(() => isBelow(page.getByRole('button', { name: 'NEXT' }), toast)).toBe(true);
});

test('a shared fund comes with its name, a picture of the chart and a link, which opens it in a tab of its own', async ({
  page,
  journey,
}) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await journey.open('NEW_FUND_ROUTE', FUND);
  await journey.start('asha');
  await expect(page.getByRole('img', { name: 'NAV history' })).toBeVisible();
  await page.getByRole('button', { name: 'Share' }).click();
  // This browser has no share sheet.
  await expect(page.getByRole('alert')).toHaveText('Copied');
  const link = /http\S+\/fund\/433$/.exec(await page.evaluate(() => navigator.clipboard.readText()))?.[0];
  await expect.poll(() => journey.received('share')).toHaveLength(1);
  const [shared] = await journey.received('share');
  expect(shared!.fields.data).toMatchObject({
    subject: 'Mirae Asset Large Cap Fund',
    message: expect.stringMatching(/^Hey, Checkout the Mirae .* CAGR for last 5 years\. .*\/fund\/433$/),
    url: expect.stringMatching(/^data:image\/png;base64,/),
  });
  await page.goBack();
  const tab = await page.context().newPage();
  await tab.goto(link ?? '');
  await expect(tab.getByRole('heading', { name: 'Mirae Asset Large Cap Fund' })).toBeVisible();
  await expect(page.getByText('Hello Asha')).toBeVisible();
});

test('the open page of an upcoming offer accepts investments from its first day on', async ({
  page,
  journey,
  sandbox,
}) => {
  const { data } = await sandbox.graphql(
    '{ offer: fundDetailv2(fundId: "1122") { nfoDetails { openDate closeDate } } }',
  );
  const { openDate, closeDate } = data.offer.nfoDetails;
  const weekday = (date: string) => processDate(date).toLocaleDateString('en', { weekday: 'long' });
  const invest = page.getByRole('button', { name: 'Invest Now' });
  await journey.start('asha');
  await journey.open('NEW_FUND_ROUTE', { fundId: 1122 });
  await expect(page.getByText('UPCOMING NFO')).toBeVisible();
  await expect(page.getByText(`Investment starts on ${getDateAndAbbreviatedMonthStr(openDate)}`)).toBeVisible();
  await expect(invest).toBeHidden();
  await journey.inBackground({ days: 10 });
  await expect(page.getByText('LIVE NFO')).toBeVisible();
  const lastDay = page.getByText('Last date to invest').locator('..');
  await expect(lastDay).toContainText(`${getFormattedNfoDate(closeDate)}${weekday(closeDate)}`);
  await expect(invest).toBeVisible();
});

test('the curve of a fund that was open for a month ends with newer values', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  const curve = page.getByRole('img', { name: 'NAV history' });
  await expect(curve).toBeVisible();
  const end = async () => {
    const { width } = (await curve.boundingBox())!;
    await curve.hover({ position: { x: width - 1, y: 100 } });
    await page.mouse.down();
    // The highest and the lowest value show while the curve is pressed.
    await expect(page.getByText(/^₹[\d.]+$/)).toHaveCount(2);
    const day = (await page.getByText(/^NAV, /).innerText()).match(/\d+ \w+/)?.[0];
    await page.mouse.up();
    return day;
  };
  const before = await end();
  await journey.inBackground({ days: 30 });
  await expect.poll(end).not.toBe(before);
});

test('a list of dividends that was open for months begins with the newest one', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('NEW_FUND_ROUTE', { fundId: 1111 });
  await page.getByRole('button', { name: 'Dividend history' }).click();
  await page.getByRole('button', { name: 'Dividend List' }).click();
  await page.getByRole('button', { name: 'View All' }).click();
  const days = page.getByTestId(/^screen DIVIDEND_DETAILS_SCREEN-/).getByText(/^\d+ \w{3} \d{4}$/);
  const newest = async () => Math.max(...(await days.allInnerTexts()).map((day) => new Date(day).getTime()));
  await expect(days.first()).toBeVisible();
  const before = await newest();
  await journey.inBackground({ days: 200 });
  await expect.poll(newest).toBeGreaterThan(before);
});

test('a fund that could not be loaded is not said to be gone', async ({ page, journey }) => {
  const gone = page.getByText('We could not find this fund');
  await journey.start('asha');
  for (const [route, query] of [
    ['NEW_FUND_ROUTE', 'GetFundDetailAndExistingInvesetmentInfov2'],
    ['FUND_ROUTE', 'GetFundDetailForTheUser'],
  ] as const) {
    await journey.open(route, { fundId: 999_999 });
    await expect(gone).toBeVisible();
    await journey.next(query, { kind: 'refuse', message: 'Not now', times: 9 });
    await journey.open(route, { fundId: 433 });
    await expect(page.getByRole('button', { name: /^(RETRY|Try again)$/ })).toBeVisible();
    await expect(gone).toBeHidden();
  }
});

test('a fund that is no longer sold is refused at the first press', async ({ page, journey }) => {
  const { orders } = await journey.arrange('arjun', {
    afresh: true,
    orders: [{ fund: 648, amount: 5000, status: 'ORDER_COMPLETE' }],
  });
  await journey.fund(648, { mergedInto: 521, mergedDaysAgo: 10 });
  await journey.start('arjun');
  for (const [route, params, name] of [
    ['NEW_FUND_ROUTE', { fundId: 648 }, /^Lumpsum/],
    ['ORDER_TRACKING_ROUTE', orders[0], 'Repeat Order'],
  ] as const) {
    await journey.open(route, params);
    await page.getByRole('button', { name }).click();
    const message = page.getByText('This fund is currently not available with us for investments');
    await expect(message).toBeVisible();
    await expect(page.getByText('Investment Details')).toBeHidden();
    await expect(message).toBeHidden();
  }
});
