import type { Page } from '@playwright/test';
import { expect, type Journey } from './journey';

export const proceed = (page: Page) => page.getByRole('button', { name: 'Proceed to payment' }).click();

/** Enters the code that is asked for between the invest screen and the choice of how to pay. */
export async function proveCode(page: Page, journey: Journey, phone: string) {
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(phone));
  await expect(page.getByText('Please enter the OTP')).toBeHidden();
}

/** Goes to the page of the bank. */
export async function chooseBank(page: Page) {
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  await proceed(page);
  await page.getByRole('button', { name: 'I understand' }).click();
}

/** The page of the bank or the UPI app. */
export const checkout = (page: Page) => page.frameLocator('iframe[title="Secure payment"]');

export const pay = (page: Page) => checkout(page).getByRole('button', { name: 'Pay' }).click();

/** Closes the checkout of a UPI app, where the request may still be waiting. */
export async function leaveUpiApp(page: Page) {
  await page.getByText('PhonePe').click();
  await proceed(page);
  await page.getByRole('button', { name: 'I understand' }).click();
  await checkout(page).getByRole('button', { name: 'Close' }).click();
}
