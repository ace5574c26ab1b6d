import { expect, test } from './journey';

/** Complete but for a first investment. */
const PHONE = '9820011003';

test('a first investment, from a list of funds to the order in the history', async ({ page, journey, sandbox }) => {
  await journey.start('meera');
  await expect(page.getByText('Hello')).toBeVisible();
  await journey.open('EXPLORE_ROUTE');
  await page.getByText('Invest in corporate or govt. bonds').click();
  await page.getByText('Kotak Bond Ladder Fund').click();
  await page.getByRole('button', { name: /^Monthly SIP/ }).click();

  await page.getByRole('button', { name: '+ 1500' }).click();
  await page.getByRole('radio', { name: '10' }).click();
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(PHONE));
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await page.getByRole('button', { name: 'I understand' }).click();
  await page.frameLocator('iframe[title="Secure payment"]').getByRole('button', { name: 'Pay' }).click();

  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(page.getByText('Complete your KYC')).toBeVisible();
  await expect(page.getByText('Set up a mandate')).toBeVisible();
  const { orders, sips } = await sandbox.ask<{ orders: object[]; sips: object[] }>('book', { person: 'meera' });
  expect(orders).toHaveLength(1);
  expect(sips).toEqual([expect.objectContaining({ fundId: 1039, amount: 2000, sipDate: 10 })]);
});
