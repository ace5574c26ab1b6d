import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { drag } from './touch';

const returns = (page: Page) => page.getByText(/^-?\d+(\.\d+)?%$/);

/** From top to bottom: a list reuses its rows, so that their order in the page is random. */
const shown = (page: Page) =>
  returns(page).evaluateAll((texts) =>
    texts
      .map((text) => ({ top: text.getBoundingClientRect().top, value: Number.parseFloat(text.textContent ?? '') }))
      .sort((one, other) => one.top - other.top)
      .map(({ value }) => value),
  );

async function choose(page: Page, ...choices: string[]) {
  await page.getByRole('button', { name: /^Filter/ }).click();
  for (const choice of choices) await page.getByText(choice, { exact: true }).click();
  await page.getByRole('button', { name: 'Search', exact: true }).click();
}

test('a collection keeps its filters and its sort order from tag to tag', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.open('COLLECTIONS_SCREEN');
  await journey.start('asha');
  await page.getByText('New fund offers').click();
  await expect(page.getByText('Live NFOs! Invest soon')).toBeVisible();
  await page.goBack();
  await page.getByText('High growth').click();
  await expect(page.getByRole('button', { name: 'High growth', pressed: true })).toBeVisible();
  await choose(page, 'Equity', '₹ 500 - ₹ 2000');
  await expect(page.getByRole('button', { name: 'Filter 2' })).toBeVisible();

  await page.getByRole('button', { name: 'Sort by' }).click();
  await page.getByRole('radio', { name: '5 Year Return' }).click();
  await expect(page.getByText('5 Year Return', { exact: true }).nth(2)).toBeVisible();
  const found = await shown(page);
  expect(found.length).toBeGreaterThan(2);
  expect(found).toEqual([...found].sort((one, other) => other - one));

  // This list offers no filters, but those that were set can be removed.
  await page.getByRole('button', { name: 'First steps' }).click();
  await expect(page.getByText(/^Broad funds that are easy/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Filter 2' })).toBeVisible();

  await page.getByRole('button', { name: 'Save tax' }).click();
  await expect(page.getByText('No search results')).toBeVisible();
  await expect(page.getByText('Remove filters to expand results')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Filter 2' })).toBeVisible();
  await expect(page.getByRole('button', { name: '5 Year Return' })).toBeVisible();
  await page.getByRole('button', { name: 'Filter 2' }).click();
  await page.getByText('Reset', { exact: true }).click();
  await expect(returns(page).first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Filter 2' })).toBeHidden();

  await page.getByRole('button', { name: 'Share' }).click();
  await expect.poll(() => journey.received('share')).toHaveLength(1);
  const [shared] = await journey.received('share');
  expect(shared!.fields.data).toMatchObject({
    title: 'Save tax',
    message: expect.stringMatching(/^Hey, Check out this Save tax collection .*\/collectionDetails\?id=save-tax$/),
  });
});

test('funds of one tag never show under another, whatever else changes while they load', async ({ page, journey }) => {
  await journey.open('TOP_PERFORMING_FUNDS_SCREEN');
  await journey.start('asha');
  await expect(returns(page).first()).toBeVisible();
  await journey.next('getTopPerformingFundsByCategory', { kind: 'delay', milliseconds: 5000, times: 2 });
  await page.getByRole('button', { name: 'Debt' }).click();
  await page.getByRole('button', { name: 'Sort by' }).click();
  await page.getByRole('radio', { name: '5 Year Return' }).click();
  await expect(page.getByRole('button', { name: '5 Year Return' })).toBeVisible();
  await expect(returns(page)).toHaveCount(0);
  await expect(page.getByText('SBI Sovereign Bond Fund')).toBeVisible();
  await expect(page.getByText('5 Year Return', { exact: true }).nth(2)).toBeVisible();
});

test('a list begins at its top after its order or its filters have changed', async ({ page, journey }) => {
  await journey.onOtherDevice('asha', 'addToWishlist(productIds: [648, 433, 1002, 1013, 725, 380]) { success }');
  await journey.open('MF_CATEGORY_LISTING_SCREEN', { fundType: { title: 'Equity Funds', category: 'Equity' } });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Large Cap', exact: true }).click();
  await expect(page.getByText('Kotak Rising Companies Fund')).toBeHidden();
  await page.mouse.move(180, 500);
  await page.mouse.wheel(0, 30);
  // This list also has the funds that are in view, but further down.
  await page.getByRole('button', { name: 'All Equity' }).click();
  await expect(page.getByText('Kotak Rising Companies Fund')).toBeInViewport();
  await page.getByRole('button', { name: '3 Year Return', exact: true }).click();
  await page.getByRole('radio', { name: 'Minimum Investment Amount' }).click();
  await expect(page.getByText('HDFC Fifty Index Fund')).toBeInViewport();
  await expect(page.getByRole('button', { name: 'All Equity' })).toBeInViewport();

  await journey.open('WATCHLIST_ROUTE');
  await expect(page.getByText('Watchlist (6)')).toBeVisible();
  const addBest = () => journey.onOtherDevice('asha', 'addToWishlist(productIds: [1008]) { success }');
  await journey.inBackground({ minutes: 1 }, addBest);
  await expect(page.getByText('Kotak Rising Companies Fund')).toBeInViewport();
  await page.getByRole('button', { name: 'Sort' }).click();
  await page.getByRole('radio', { name: 'Minimum investment amount - Low to High' }).click();
  await expect(page.getByText('Axis Long Term Equity Fund')).toBeInViewport();

  const fundType = { title: 'Equity', category: 'Equity', subCategory: [], image: '', detail: 'For years' };
  await journey.open('FUNDLIST_ROUTE', { fundType });
  const heading = page.getByText('For years');
  await expect(heading).toBeInViewport();
  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByText('ICICI Prudential', { exact: false }).last().click();
  await page.getByRole('button', { name: /^Apply/ }).click();
  await expect(page.getByText('Kotak Small Champions Fund')).toBeHidden();
  await page.getByRole('button', { name: 'Filter 1' }).click();
  await page.getByText('Reset', { exact: true }).click();
  await page.getByRole('button', { name: /^Apply/ }).click();
  await expect(page.getByText('Kotak Small Champions Fund')).toBeInViewport();
  await expect(heading).toBeInViewport();

  await journey.open('PORTFOLIO_DASHBOARD_MY_INVESTMENTS');
  await page.getByText('SBI Bluechip Fund').last().scrollIntoViewIfNeeded();
  await page.getByRole('button', { name: 'Sort' }).last().click();
  await page.getByRole('radio', { name: 'High to Low' }).click();
  await expect(page.getByText('Top brand').first()).toBeInViewport({ ratio: 1 });
});

test('a fund slides open to the watchlist, and adding it can be undone', async ({ page, journey }) => {
  await journey.open('TOP_PERFORMING_FUNDS_SCREEN');
  await journey.start('asha');
  const card = page.getByText('Min. SIP').nth(1);
  await expect(card).toBeVisible();
  await drag(card, { x: -160 });
  const add = page.getByRole('button', { name: /^Add / });
  await journey.next('addToWishlist', { kind: 'refuse', message: 'Not now' });
  await add.nth(1).click();
  await expect(page.getByText('The watchlist could not be changed. Not now')).toBeVisible();
  await drag(card, { x: -160 });
  await add.nth(1).click();
  await expect(page.getByText('Fund added to watchlist.')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Remove / })).toHaveCount(1);
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(page.getByText('Fund removed from watchlist')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Remove / })).toHaveCount(0);
  // The failure was not followed by a message of success.
  const messages = (await journey.received('funnel')).map(({ fields }) => String(fields.metadata));
  expect(messages.filter((message) => message.includes('Fund added to watchlist.'))).toHaveLength(1);
});

test('a guest sees the lists without a watchlist', async ({ page, journey }) => {
  await journey.open('TOP_PERFORMING_FUNDS_SCREEN');
  await journey.start();
  await expect(page.getByText('Min. SIP').first()).toBeVisible();
  await expect(page.getByRole('button', { name: /^Add / })).toHaveCount(0);
});

test('a category loads page by page, can be filtered, and can be reloaded after a failure', async ({
  page,
  journey,
}) => {
  await journey.next('getFundsForCategory', { kind: 'refuse', message: 'Not now' });
  const fundType = { title: 'Equity funds', detail: 'Companies', category: 'Equity', subCategories: [] };
  await journey.open('MF_CATEGORY_LISTING_SCREEN', { fundType });
  await journey.start('asha');
  await page.getByRole('button', { name: 'RETRY' }).click();
  await expect(page.getByRole('button', { name: 'All Equity', pressed: true })).toBeVisible();
  const pages: number[] = [];
  page.on('request', (request) => {
    const asked = request.postData()?.includes('getFundsForCategory') && request.postDataJSON().variables?.data;
    if (asked) pages.push(asked.page);
  });
  await page.mouse.move(180, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 2000);
    expect(pages).toContain(2);
  }).toPass();
  expect(pages).toEqual([1, 2]);

  // A filter that failed does not show the funds from before.
  await journey.next('getFundsForCategory', { kind: 'refuse', message: 'Not now' });
  await choose(page, 'Equity', 'Dividend', '4.0', '₹ 500 - ₹ 2000');
  await page.getByRole('button', { name: 'RETRY' }).click();
  await expect(page.getByRole('button', { name: 'RETRY' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'Filter 4' })).toBeVisible();
  await page.getByRole('button', { name: 'Filter 4' }).click();
  await expect(page.getByRole('radio', { name: '4.0', checked: true })).toBeVisible();
  await page.getByText('Reset', { exact: true }).click();
  await expect(page.getByRole('button', { name: 'Filter 4' })).toBeHidden();
  await expect(returns(page).first()).toBeVisible();

  await journey.sandbox.ask('link', { url: '/categoryFunds?title=Debt%20funds&subCategories=%5B%5D&category=Debt' });
  await expect(page.getByRole('button', { name: 'All Debt', pressed: true })).toBeVisible();
});

test('the link that a list shares leads back to it', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  const fundType = { title: 'Funds & more', detail: 'Up to 100%', category: 'Equity', subCategories: ['Large Cap'] };
  const lists = [
    ['TRENDING_FUNDS_LISTING_SCREEN', { selectedId: '2' }, 'Small caps'],
    ['TOP_PERFORMING_FUNDS_SCREEN', { selectedCategory: 'Debt' }, 'Debt'],
    ['MF_CATEGORY_LISTING_SCREEN', { fundType }, 'Large Cap'],
  ] as const;
  for (const [index, [route, params, tag]] of lists.entries()) {
    const selected = page.getByRole('button', { name: tag, pressed: true });
    await journey.open(route, params);
    await expect(selected).toBeVisible();
    await page.getByRole('button', { name: 'Share' }).click();
    await expect.poll(() => journey.received('share')).toHaveLength(index + 1);
    const { message } = (await journey.received('share'))[index]!.fields.data as { message: string };
    const { pathname, search } = new URL(message.split(' ').at(-1)!);
    await page.goBack();
    await expect(selected).toBeHidden();
    await sandbox.ask('link', { url: pathname + search });
    await expect(selected).toBeVisible();
  }
  await expect(page.getByText('Funds & more').first()).toBeVisible();
});

test('four answers lead to a type of funds, and later the same card opens it directly', async ({ page, journey }) => {
  await journey.start('asha');
  await page.getByRole('tab', { name: 'Mutual Funds' }).click();
  const card = page.getByRole('button', { name: 'Which funds suit you?' });
  await card.click();
  await page.getByRole('button', { name: 'Get started' }).click();
  for (const answer of ['Champion', 'High income with some risk', '3+ years', 'Do nothing'])
    await page.getByRole('radio', { name: answer }).click();
  await expect(page.getByText('Generating Fund Recommendations')).toBeVisible();
  await expect(page.getByText('Equity Funds').first()).toBeVisible();
  expect(JSON.parse((await journey.stored()).IS_QUESTIONARE_DONE!)).toMatchObject({ category: 'Equity' });
  // Going back from the list skips the questions.
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('Do nothing')).toBeHidden();
  await card.click();
  await expect(page.getByRole('button', { name: 'All Equity', pressed: true })).toBeVisible();
});

test('a link to an expert pick opens its funds above the list of all picks', async ({ page, journey }) => {
  await journey.open('SOCIAL_LABELS_ROUTE', { id: '2' });
  await journey.start('asha');
  await expect(page.getByText('SBI Bluechip Fund', { exact: true })).toBeVisible();
  await expect(page.getByText(/Regular/)).toBeHidden();
  await journey.sandbox.ask('link', { url: '/social-label?id=3' });
  await expect(page.getByText('Ahead of its category over three and over five years.')).toHaveCount(1);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('Expert Picks')).toBeVisible();
  await expect(page.getByText('Morningstar Rating')).toHaveCount(0);
});

test('new fund offers are sorted by their state, and open their page', { tag: '@main' }, async ({ page, journey }) => {
  await journey.open('NFO_LISTING_SCREEN');
  await journey.start('asha');
  await expect(page.getByText('Live NFOs! Invest soon')).toBeVisible();
  await page.getByRole('tab', { name: 'Recently closed' }).click();
  await expect(page.getByText('Closed on')).toBeVisible();
  await page.getByText('Axis Everyday Brands Fund').click();
  await expect(page.getByText('Allotment date')).toBeVisible();
});

test('a user who returns from a fund finds the list at the same place', async ({ page, journey }) => {
  const fundType = { title: 'Equity funds', detail: 'Companies', category: 'Equity', subCategories: [] };
  await journey.start('asha');
  for (const [route, params] of [
    ['MF_CATEGORY_LISTING_SCREEN', { fundType }],
    ['FUNDLIST_ROUTE', { fundType: { ...fundType, subCategory: [] } }],
  ] as const) {
    await journey.open(route, params);
    const names = page.getByText(/ Fund$/);
    await expect(names.first()).toBeVisible();
    await page.mouse.move(180, 500);
    // A list that is just being drawn ignores the wheel.
    await expect(async () => {
      await page.mouse.wheel(0, 1500);
      await expect(page.getByText('Companies', { exact: true })).not.toBeInViewport({ timeout: 1000 });
    }).toPass();
    const inSight = () =>
      names.evaluateAll(
        (texts) => texts.find((text) => Math.abs(text.getBoundingClientRect().top - 400) < 150)?.textContent ?? '',
      );
    await expect.poll(inSight).not.toBe('');
    const fund = page.getByText(await inSight(), { exact: true });
    const before = await fund.boundingBox();
    await fund.click();
    await expect(page.getByRole('button', { name: 'Watchlist' })).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).click();
    await expect.poll(() => fund.boundingBox()).toEqual(before);
  }
});

test('a list that was open overnight shows the current returns', async ({ page, journey }) => {
  await journey.start('asha');
  for (const route of ['TOP_PERFORMING_FUNDS_SCREEN', 'WATCHLIST_ROUTE']) {
    await journey.open(route);
    const returns = page.getByTestId(new RegExp(`^screen ${route}`)).getByText(/^\d+(\.\d+)?%$/);
    await expect(returns.first()).toBeVisible();
    const before = await returns.allInnerTexts();
    await journey.inBackground({ days: 3 });
    await expect.poll(() => returns.allInnerTexts()).not.toEqual(before);
  }
});

test('a type of funds on the home screen opens its list', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await page.getByRole('button', { name: 'Large Cap' }).first().click();
  await expect(page.getByRole('button', { name: 'Large Cap', pressed: true })).toBeVisible();
  const best = page.getByText('Kotak Rising Companies Fund');
  await expect(best).toBeHidden();
  await page.getByRole('button', { name: 'All Equity' }).click();
  await expect(page.getByRole('button', { name: 'All Equity', pressed: true })).toBeVisible();
  const { data } = await sandbox.graphql('{ best: investmentProducts(fundId: "1008") { minAmount } }');
  const row = best.locator('xpath=ancestor::*[contains(., "Min. SIP")][1]');
  await expect(row).toContainText(`Min. Lumpsum₹ ${data.best.minAmount.toLocaleString('en-IN')}`);
  await page.getByRole('button', { name: 'Mid Cap', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Mid Cap', exact: true, pressed: true })).toBeVisible();
});
