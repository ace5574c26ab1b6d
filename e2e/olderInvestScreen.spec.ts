import { startWithFund } from './cart';
import { expect, test } from './journey';

/** Takes both kinds of investment from 1,000 in steps of 500. */
const FUND = 1001;

test('the older invest screen checks the amount before the payment', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('INVESTMENT_DETAILS_ROUTE', { allowedSipDates: [[5, 10, 20], [10]] });
  await journey.start('asha');
  await page.getByRole('radio', { name: 'Monthly (SIP)' }).click();
  await expect(page.getByText('10th of every month')).toBeVisible();
  await page.getByLabel('Investment amount').fill('1200');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByText('Amount should be in multiples of 500')).toBeVisible();
  await page.getByLabel('Investment amount').fill('1500');
  await expect(page.getByText('Amount should be in multiples of 500')).toBeHidden();
  await page.getByLabel('Investment amount').fill('500');
  await page.getByRole('button', { name: '+2000' }).click();
  await page.getByLabel('Investment amount').press('Enter');
  await journey.sees('PaymentScreen');
  const { CART } = await journey.stored();
  expect(JSON.parse(CART!)).toMatchObject({ type: 'SIP_MF', amount: 2500, sipDate: 10 });
});

test('the older checkout places one order, however often the user record changes', async ({
  page,
  journey,
  sandbox,
}) => {
  const orders = async () => (await sandbox.ask<{ orders: object[] }>('book', { person: 'meera' })).orders.length;
  await startWithFund(sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('CHECKOUT_ROUTE', { productId: FUND, amount: '2000', itemType: 'LUMPSUM_MF' });
  await journey.start('meera');
  await expect.poll(orders).toBe(1);
  await sandbox.ask('details', { person: 'meera', city: 'Nagpur' });
  // The checkout refetches the user record.
  const answer = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('GetUserDetailsAndPendingActions')),
  );
  await journey.open('INVESTMENT_DETAILS_ROUTE');
  expect(await (await answer).text()).toContain('Nagpur');
  await journey.sees('InvestmentDetails');
  await page.goBack();
  await journey.sees('Checkout');
  expect(await orders()).toBe(1);
});
