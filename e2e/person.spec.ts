import type { Page } from '@playwright/test';
import { startWithFund } from './cart';
import { expect, type Journey, test } from './journey';

/** Sold from 1000 on. */
const FUND = 1001;
/** Of somebody whom the KYC agency knows. */
const KNOWN_PAN = 'CKLPN7310D';

const pan = (page: Page) => page.getByLabel('PAN Number');

async function investFirstTime(page: Page, journey: Journey): Promise<void> {
  await journey.sandbox.ask('kycAgency', { person: 'vikram', isAsked: false });
  await startWithFund(journey.sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('vikram');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByLabel('Investment amount').fill('5000');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await page.getByRole('button', { name: 'Add Nominee Details' }).click();
  await page.getByText('Proceed without nominee').click();
  await expect(page.getByText('Personal Details')).toBeVisible();
}

test('a first purchase asks who the investor is, then for the bank account, and comes back to its payment', async ({
  page,
  journey,
  sandbox,
}) => {
  await investFirstTime(page, journey);
  await expect(page.getByText('₹5000(ONE-TIME)')).toBeVisible();
  await pan(page).fill(KNOWN_PAN);
  await expect(page.getByText('Verified')).toBeVisible();
  await expect(page.getByLabel('Name as per PAN')).toHaveValue('Vikram Nair');
  await expect(page.getByLabel('Name as per PAN')).not.toBeEditable();
  await page.getByLabel('Date of Birth').pressSequentially('02111994');
  await page.getByLabel('PIN Code').fill('411045');
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await page.getByRole('radio', { name: 'Divorced' }).click();
  await page.getByRole('button', { name: 'NEXT' }).click();

  await page.getByLabel('Bank account number', { exact: true }).fill('50100123456789');
  await page.getByLabel('Confirm account number').fill('50100123456789');
  await page.getByLabel('IFSC Code').fill('hdfc0000001');
  await page.getByRole('button', { name: /^(Done|NEXT)$/ }).click();
  await expect(page.getByText('Bank verified')).toBeVisible({ timeout: 15_000 });
  await expect(page.getByText('Net Banking')).toBeVisible({ timeout: 15_000 });
  await expect(page.getByText(/5,000/).first()).toBeVisible();

  const saved = await sandbox.ask('details', { person: 'vikram' });
  expect(saved).toMatchObject({
    pan: KNOWN_PAN,
    fullName: 'Vikram Nair',
    dateOfBirth: '1994-11-02',
    maritalStatus: 'UNMARRIED',
    pincode: '411045',
    state: 'MH',
  });
});
