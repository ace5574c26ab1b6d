import type { Locator } from '@playwright/test';
import { expect, test } from './journey';

const PAYS_DIVIDENDS = 1111;

test('the calculator shows the earnings for any amount, rate and time', async ({ page, journey }) => {
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await journey.start('asha');
  const rate = page.getByLabel('Expected return rate').and(page.locator('input'));
  await rate.fill('12');
  await expect(page.getByRole('slider', { name: 'Expected return rate' })).toHaveAttribute('aria-valuenow', '12');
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
  await expect(unrated).toContainText(/Exp\. Ratio0\.\d\d%.*Rating-$/);
});

test('dividends show as a curve and as a list that leads to all of them', async ({ page, journey }) => {
  const sips = [{ fund: PAYS_DIVIDENDS, amount: 2000, sipDate: 5 }];
  await journey.arrange('arjun', { afresh: true, holdings: [{ fund: PAYS_DIVIDENDS, amount: 50_000 }], sips });
  await journey.open('NEW_FUND_ROUTE', { fundId: PAYS_DIVIDENDS });
  await journey.start('arjun');
  await page.getByRole('button', { name: 'Dividend history', exact: true }).click();
  await expect(page.getByLabel('Dividends for each unit')).toBeVisible();
  await page.getByRole('button', { name: 'Dividend List' }).click();
  await expect(page.getByText('Dividend Date')).toBeVisible();
  const days = page.getByText(/^\d+ \w{3} \d{4}$/);
  const newest = await days.first().innerText();
  const age = await page.evaluate((day) => (Date.now() - Date.parse(day)) / 86_400_000, newest);
  expect(age).toBeLessThan(100);

  const calculator = page.getByText(/^would have been your dividend/).locator('xpath=../../..');
  let earned = 0;
  for (const [name, span] of Object.entries({ '1Y': '1 year', '3Y': '3 years', '5Y': '5 years', '10Y': '10 years' })) {
    await calculator.getByRole('radio', { name, exact: true }).click();
    await expect(calculator).toContainText(`invested ${span} ago`);
    const sum = Number(/₹\s([\d.]+)/.exec(await calculator.innerText())?.[1]);
    expect(sum, span).toBeGreaterThan(earned);
    earned = sum;
  }

  // The choice is kept when the section is closed.
  await page.getByRole('button', { name: 'Dividend history', exact: true }).click();
  await page.getByRole('button', { name: 'Dividend history', exact: true }).click();
  await page.getByRole('button', { name: 'View All' }).click();
  await expect(page.getByRole('button', { name: 'View All' })).toBeHidden();
  await expect(days.first()).toHaveText(newest);

  await page.getByRole('button', { name: /^Monthly SIP/ }).click();
  await expect(page.getByText('Investment Details')).toBeVisible();
  expect(JSON.parse((await journey.stored()).CART!)).toMatchObject({ hasUserInvestedOnFund: true, existingSip: 2000 });
});

/** The first percentage of a row: in a comparison, that of the page's own fund. */
const rateOf = async (caption: Locator) =>
  Number(/-?[\d.]+(?=%)/.exec(await caption.locator('xpath=ancestor::*[contains(., "%")][1]').innerText())?.[0]);

test('a measure has an explanation, and a comparable fund opens above', async ({ page, journey }) => {
  const exact = (text: string) => page.getByText(text, { exact: true });
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Fund insights' }).click();
  // The less a fund swings, the better.
  const swings = exact('How strongly the fund swings.').locator('..');
  const [own, category] = ((await swings.innerText()).match(/^[\d.]+$/gm) ?? []).map(Number);
  await expect(swings).toContainText(`${own! <= category! ? 'Better' : 'Worse'} than category avg.`);
  await page.getByRole('button', { name: 'Know more' }).first().click();
  await expect(page.getByText('This. fund')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('button', { name: 'Holdings and sectors' }).click();
  await page.getByRole('radio', { name: 'Sectors' }).click();
  await expect(exact('Financial Services')).toBeVisible();

  await page.getByRole('button', { name: 'Compare with top funds' }).click();
  expect(await rateOf(exact('Exit Load'))).toBe(await rateOf(exact('Exit load')));
  await page.getByRole('radio', { name: 'Returns' }).click();
  await expect(page.getByText('1 months return')).toBeVisible();
  for (const years of [1, 3, 5]) {
    await page
      .getByRole('radio', { name: `${years}Y` })
      .first()
      .click();
    await expect.poll(() => rateOf(exact('CAGR'))).toBe(await rateOf(exact(`${years} year return`)));
  }
  // The best funds change from day to day.
  const second = page.getByRole('button', { name: 'Invest', exact: true }).nth(1);
  const name = await second.locator('xpath=..').innerText();
  await second.click();
  await expect(page.getByRole('heading', { name: name.replace(/\s*Invest$/, ''), exact: true })).toBeVisible();
  await page.goBack();
  await expect(page.getByText('1 months return')).toBeVisible();
});
