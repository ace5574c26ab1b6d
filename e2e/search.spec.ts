import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { readLines } from './lines';

const SEARCH = 'SearchInvestmentProducts';
const hint = 'Search for funds, AMCs etc.';
const type = (page: Page, text: string) => page.getByPlaceholder(hint).fill(text);

test('a fund is found while its name is typed, opened, and remembered', { tag: '@main' }, async ({ page, journey }) => {
  await journey.start('asha');
  await page.getByRole('button', { name: 'Search' }).click();
  await expect(page.getByText('Top Trending')).toBeVisible();
  await expect(page.getByText('Recent Searches')).toBeHidden();
  const field = page.getByPlaceholder(hint);
  // The search for the first word begins while the user is about to type the second one.
  await field.pressSequentially('kotak ');
  await expect(page.getByText('Kotak Bond Ladder Fund')).toBeVisible();
  await field.pressSequentially('flexi');
  await expect(page.getByText('Kotak Bond Ladder Fund')).toBeHidden();
  await page.getByText('Kotak Flexicap Fund').click();
  await expect(page.getByRole('button', { name: /^Monthly SIP/ })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  // The results are still there when the user goes back.
  await expect(page.getByText('Kotak Flexicap Fund')).toBeVisible();
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(page.getByText('Recent Searches')).toBeVisible();
  await page.getByRole('button', { name: 'Kotak Flexicap Fund' }).first().click();
  await expect(page.getByRole('button', { name: /^Monthly SIP/ })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(page.getByText('Recent Searches')).toBeHidden();
  await expect(page.getByText('Top Trending')).toBeVisible();
});

test('a found fund opens at once, and another one that is now sold in its place replaces it', async ({
  page,
  journey,
  sandbox,
}) => {
  const { data } = await sandbox.graphql('{ fund: investmentProducts(fundId: "433") { isinCode } }');
  await journey.start('asha');
  await journey.open('SEARCH_ROUTE', { preloadSearchText: 'kotak flexi' });
  let answer = () => {};
  const held = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/graphql', async (route) => {
    const asked = route.request().postDataJSON();
    if (asked?.operationName !== 'GetInvestmentProductFromIsinCode') return route.fallback();
    await held;
    asked.variables.isinCode = data.fund.isinCode;
    await route.continue({ postData: JSON.stringify(asked) });
  });
  const found = page.getByRole('heading', { name: 'Kotak Flexicap Fund' });
  await page.getByText('Kotak Flexicap Fund').click();
  await expect(found).toBeVisible();
  answer();
  await expect(page.getByRole('heading', { name: 'Mirae Asset Large Cap Fund' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByPlaceholder(hint)).toBeVisible();
});

test('a cleared list of recent funds stays empty, though the app ends right afterwards', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await expect(page.getByRole('button', { name: /^Monthly SIP/ })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  const search = page.getByRole('button', { name: 'Search' });
  await search.click();
  await expect(page.getByText('Recent Searches')).toBeVisible();
  await journey.inBackground({ minutes: 1 });
  await page.reload();
  await search.click();
  await page.getByText('Clear', { exact: true }).click();
  await expect(page.getByText('Recent Searches')).toBeHidden();
  await page.goBack();
  await expect(search).toBeVisible();
  await page.reload();
  await search.click();
  await expect(page.getByText('Top Trending')).toBeVisible();
  await expect(page.getByText('Recent Searches')).toBeHidden();
});

test('the newest text counts, and a search that failed can be repeated', async ({ page, journey }) => {
  const lines = await readLines(page);
  await journey.open('SEARCH_ROUTE');
  await journey.start('asha');
  await journey.next(SEARCH, { kind: 'delay', milliseconds: 2500 });
  const late = page.waitForResponse((response) => (response.request().postData() ?? '').includes('"axis"'));
  const asked = page.waitForRequest((request) => (request.postData() ?? '').includes('"axis"'));
  await type(page, 'axis');
  await asked;
  await type(page, 'kotak');
  await expect(page.getByText(/^Kotak/).first()).toBeVisible();
  const before = lines.length;
  await (await late).finished();

  await journey.next(SEARCH, { kind: 'refuse', message: 'Not now' });
  await type(page, 'hdfc');
  await expect(page.getByText('Error loading data. Please retry')).toBeVisible();
  await expect(page.getByText(/^Kotak/)).toHaveCount(0);
  await page.getByRole('button', { name: 'RETRY' }).click();
  await expect(page.getByText(/^HDFC/).first()).toBeVisible();

  await type(page, 'no such fund');
  await expect(page.getByText('No search results')).toBeVisible();
  await expect(page.getByText('Remove filters to expand results')).toBeHidden();
  expect(lines.slice(before).filter((line) => line.startsWith('Axis'))).toEqual([]);
});

test('filters narrow a search, each can be removed, and further pages load', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.open('SEARCH_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Filter', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Search', exact: true })).toBeHidden();
  await page.getByText('Equity', { exact: true }).click();
  await page.getByRole('radio', { name: '5.0' }).click();
  await page.getByRole('radio', { name: '>= ₹ 2000' }).click();
  for (const name of ['High returns', 'AXIS', 'DSP']) await page.getByRole('checkbox', { name }).click();
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  for (const name of ['High returns', 'AXIS', 'DSP'])
    await page.getByRole('button', { name: `Remove ${name}` }).click();
  // None of these funds asks for that much a month.
  const minimum = page.getByRole('button', { name: 'Remove >= ₹ 2000' });
  await expect(minimum).toBeVisible();
  await expect(page.getByText('No search results')).toBeVisible();
  await minimum.click();
  await expect(page.getByRole('button', { name: 'Remove Equity' })).toBeVisible();
  await expect(page.getByText('Debt', { exact: true })).toHaveCount(0);
  await page.getByRole('button', { name: 'Remove 5.0' }).click();
  await expect(page.getByRole('button', { name: 'Remove 5.0' })).toBeHidden();

  // After a failure the same page is requested again, and none is skipped.
  await expect(page.getByText('Equity', { exact: true }).nth(2)).toBeVisible();
  const pages: number[] = [];
  page.on('request', (request) => {
    const asked = request.postDataJSON?.()?.variables?.request;
    if (asked) pages.push(asked.page);
  });
  await journey.next(SEARCH, { kind: 'refuse', message: 'Not now' });
  await page.mouse.move(180, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByRole('button', { name: 'RETRY' })).toBeVisible({ timeout: 500 });
  }).toPass();
  await page.getByRole('button', { name: 'RETRY' }).click();
  await expect.poll(() => pages.slice(0, 2)).toEqual([1, 1]);
  await expect(page.getByRole('button', { name: 'RETRY' })).toBeHidden();

  // Removing the last choice below "More filters" shows all funds again.
  await page.getByText('More filters...').click();
  for (let press = 0; press < 2; press += 1) await page.getByRole('radio', { name: '5.0' }).click();
  await page.getByText('Equity', { exact: true }).click();
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await expect(page.getByText('Top Trending')).toBeVisible();
});

test('a search that is opened with a text searches once', async ({ page, journey }) => {
  const texts: string[] = [];
  page.on('request', (request) => {
    const asked = request.postData()?.includes(SEARCH) && request.postDataJSON().variables?.request;
    if (asked) texts.push(asked.searchQuery);
  });
  await journey.open('SEARCH_ROUTE', { preloadSearchText: 'axis', autoFocus: true });
  await journey.start('asha');
  await expect(page.getByText(/^Axis/).first()).toBeVisible();
  await expect(page.getByPlaceholder(hint)).toBeFocused();
  // What is typed at once counts, and the text that the field began with is not searched again.
  await type(page, 'dsp');
  await expect(page.getByText(/^DSP/).first()).toBeVisible();
  expect(texts).toEqual(['axis', 'dsp']);
});

test('the back button closes the filters first, and no answer closes them', async ({ page, journey }) => {
  await journey.open('SEARCH_ROUTE');
  await journey.start('asha');
  const title = page.getByText('Advanced Search');
  await page.getByRole('button', { name: 'Filter', exact: true }).click();
  await page.getByText('Equity', { exact: true }).click();
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await type(page, 'kotak flexi');
  await expect(page.getByText(/ Fund$/)).toHaveCount(1);

  // Opening the filters clears the field, which starts another search.
  const answered = page.waitForResponse((answer) => (answer.request().postData() ?? '').includes('"searchQuery":""'));
  await page.getByRole('button', { name: 'Filter', exact: true }).click();
  await page.getByRole('radio', { name: '4.0' }).click();
  await answered;
  await expect(page.getByRole('radio', { name: '4.0', checked: true })).toBeVisible();
  await page.goBack();
  await expect(title).toBeHidden();
  await expect(page.getByRole('button', { name: 'Remove Equity' })).toBeVisible();
  await page.goBack();
  await expect(page.getByPlaceholder(hint)).toBeHidden();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});
