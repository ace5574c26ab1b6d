import { expect, test } from './journey';

const PAYS_DIVIDENDS = 1111;

test('the calculator shows the earnings for any amount, rate and time', async ({ page, journey }) => {
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await journey.start('asha');
  const rate = page.getByLabel('Expected return rate').and(page.locator('input'));
  await rate.fill('12');
  for (const text of ['₹ 3.00 L', '₹ 1.12 L', '₹ 4.12 L']) await expect(page.getByText(text).first()).toBeVisible();
  await rate.fill('120');
  await rate.blur();
  await expect(page.getByText('12.00%')).toBeVisible();

  await page.getByRole('button', { name: /^Kind of investment/ }).click();
  await page.getByRole('menuitem', { name: 'Lumpsum' }).click();
  for (const text of ['₹ 5.00 K', '₹ 3.81 K', '₹ 8.81 K']) await expect(page.getByText(text).first()).toBeVisible();

  // Another period replaces the typed rate by the fund's own.
  await page.getByRole('radio', { name: '1Y', exact: true }).last().click();
  await expect(page.getByText('12.00%')).toBeHidden();
  const amount = page.getByRole('slider', { name: 'Investment' });
  await amount.press('End');
  await expect(page.getByText('₹ 1.00 L')).toBeVisible();
});

test('a fund that has lost money shows a loss, and one without a rating does not show 0', async ({ page, journey }) => {
  await journey.open('NEW_FUND_ROUTE', { fundId: 1028 });
  await journey.start('asha');
  const rate = page.getByLabel('Expected return rate').and(page.locator('input'));
  await expect(rate).toHaveValue(/^-7\./);
  await expect(page.getByText('Loss', { exact: true })).toBeVisible();
  await expect(page.getByText('Profit', { exact: true })).toBeHidden();
  // The return of a savings account does not depend on the fund.
  await expect(page.getByText('₹ 56.23 K')).toBeVisible();
  await rate.fill('12');
  await expect(page.getByText('Profit', { exact: true })).toBeVisible();

  await journey.open('NEW_FUND_ROUTE', { fundId: 1005 });
  const unrated = page.getByRole('button', { name: /^Aditya Birla Sun Life Vanguard Equity Fund/ });
  await expect(unrated).toContainText(/Rating-$/);
});

test('dividends show as a curve and as a list that leads to all of them', async ({ page, journey }) => {
  await journey.open('NEW_FUND_ROUTE', { fundId: PAYS_DIVIDENDS });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Dividend history', exact: true }).click();
  await expect(page.getByLabel('Dividends for each unit')).toBeVisible();
  await page.getByRole('button', { name: 'Dividend List' }).click();
  await expect(page.getByText('Dividend Date')).toBeVisible();

  // The choice is kept when the section is closed.
  await page.getByRole('button', { name: 'Dividend history', exact: true }).click();
  await page.getByRole('button', { name: 'Dividend history', exact: true }).click();
  await page.getByRole('button', { name: 'View All' }).click();
  await expect(page.getByRole('button', { name: 'View All' })).toBeHidden();
});

test('a measure has an explanation, and a comparable fund opens above', async ({ page, journey }) => {
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Fund insights' }).click();
  await page.getByRole('button', { name: 'Know more' }).first().click();
  await expect(page.getByText('This. fund')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('button', { name: 'Compare with top funds' }).click();
  await page.getByRole('radio', { name: 'Returns' }).click();
  await expect(page.getByText('1 months return')).toBeVisible();
  // The best funds change from day to day.
  const second = page.getByRole('button', { name: 'Invest', exact: true }).nth(1);
  const name = await second.locator('xpath=..').innerText();
  await second.click();
  await expect(page.getByRole('heading', { name: name.replace(/\s*Invest$/, ''), exact: true })).toBeVisible();
  await page.goBack();
  await expect(page.getByText('1 months return')).toBeVisible();
});
