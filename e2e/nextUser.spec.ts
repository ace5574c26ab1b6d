import { startWithFund } from './cart';
import { expect, test } from './journey';

test('a phone changes hands without signing out', async ({ page, journey, sandbox }) => {
  const rent = { title: 'Rent Receipt Generator', uri: `${sandbox.origin}/pages/save/rent` };
  const webPage = page.frameLocator('iframe[title="Web page"]');
  await journey.open('WEB_SCREEN', rent);
  await journey.start('asha');
  await expect(webPage.getByText('Signed in as Asha Menon')).toBeVisible();
  // The app ends under the open page.
  await page.reload();
  await expect(page.getByText('Hello Asha')).toBeVisible();

  await sandbox.ask('link', { url: `${sandbox.origin}/links/forgotPassword?data=old` });
  await page.getByRole('button', { name: 'Go to sign in' }).click();
  await page.getByLabel('Email ID').fill('nina@example.in');
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', { exact: true }).fill('sandbox-pass');
  await page.keyboard.press('Enter');
  // Asha's number is proved, Nina's is not.
  await expect(page.getByLabel('Mobile number')).toBeVisible();
  expect(await page.context().cookies()).toEqual([]);
  expect(JSON.stringify(await journey.received('notifications'))).toContain('cleared');
});

test('a payment that outlives its session leaves nothing of the payer', async ({ page, journey, sandbox }) => {
  await startWithFund(sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('asha');
  const press = (name: string) => page.getByRole('button', { name }).click();
  await press('Proceed to payment');
  await press('Next');
  await page.getByTestId('otp-base-input').fill(await journey.codeFor('9820011007'));
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  await page.getByRole('textbox').first().fill('asha@okaxis');
  await press('Proceed to payment');
  await press('I understand');
  const pay = page.frameLocator('iframe[title="Secure payment"]').getByRole('button', { name: 'Pay' });
  await expect(pay).toBeVisible();
  await sandbox.ask('dropSession', { person: 'asha' });
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await expect(page.getByRole('button', { name: 'Get started' })).toBeAttached();
  await pay.click();
  await expect(page.getByText(/We could not confirm your payment yet/)).toBeVisible();
  expect(await journey.stored()).toEqual({});
});
