import { expect, test } from './journey';
import { chooseBank, pay, proceed, proveCode } from './paying';

/** Only lacks a first investment. */
const PHONE = '9820011003';

test('a first investment, from a list of funds to the order in the history', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('meera');
  await expect(page.getByText('Hello')).toBeVisible();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByRole('button', { name: 'Invest now' }).click();
  await expect(page.getByTestId(/^screen TOP_PERFORMING_FUNDS_SCREEN/)).toBeVisible();
  await journey.open('EXPLORE_ROUTE');
  await page.getByText('Invest in corporate or govt. bonds').click();
  await page.getByText('Kotak Bond Ladder Fund').click();
  await page.getByRole('button', { name: /^Monthly SIP/ }).click();

  await page.getByRole('button', { name: '+ 1500' }).click();
  await page.getByRole('radio', { name: '10' }).click();
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await pay(page);

  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(page.getByText('Complete your KYC')).toBeVisible();
  await expect(page.getByText('Set up a mandate')).toBeVisible();
  const { orders, sips } = await sandbox.ask<{ orders: object[]; sips: object[] }>('book', { person: 'meera' });
  expect(orders).toHaveLength(1);
  expect(sips).toEqual([expect.objectContaining({ fundId: 1039, amount: 2000, sipDate: 10 })]);
});
