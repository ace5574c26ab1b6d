import type { Page } from '@playwright/test';
import { expect, type Journey, test } from './journey';

/** Whose redemptions need a code; it goes to this number. */
const KABIR = '9820011008';
const FUND = 648;
const HOLDING = 'DASHBOARD_INVESTMENT_DETAILS_V3';

/** 500 units held for over a year and 400 younger ones, worth 20 each; only the younger ones cost an exit load of 1 %. */
async function openFolio(page: Page, journey: Journey, person: string) {
  await journey.fund(FUND, { values: { 600: 20, 0: 20 } });
  const { holdings } = await journey.arrange(person, {
    afresh: true,
    bank: 'verified',
    holdings: [
      { fund: FUND, units: 500, daysAgo: 500 },
      { fund: FUND, units: 400, daysAgo: 100 },
    ],
  });
  await journey.start(person);
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await expect(amountField(page)).toBeVisible();
}

const amountField = (page: Page) => page.getByLabel('Amount to redeem');

test('part of a folio is sold with a code', async ({ page, journey }) => {
  await openFolio(page, journey, 'kabir');
  await amountField(page).fill('15000');
  await expect(page.getByText('750.000 units (approx.)')).toBeVisible();
  // 250 of the younger units: 5,000 at 1 %.
  await expect(page.getByText('₹ 50.00')).toBeVisible();
  await page.getByRole('button', { name: 'More details' }).click();
  await expect(page.getByText('₹ 14,950.00')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  const code = await journey.codeFor(KABIR);
  const codeField = page.getByTestId('otp-base-input');
  await codeField.fill(code === '000000' ? '000001' : '000000');
  await expect(page.getByText('Wrong OTP, please enter a valid OTP')).toBeVisible();
  await codeField.fill(code);
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  await expect(page.getByText('₹ 15,000.00 (approx.) to be credited in your bank account')).toBeVisible();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Ongoing orders')).toBeVisible();
});
