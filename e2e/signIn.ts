import type { Page } from '@playwright/test';
import { expect, type Journey } from './journey';

const start = (page: Page) => page.getByRole('button', { name: 'Get started' });

/** The server ends the session, and the app hears of it. */
export async function endSession(page: Page, journey: Journey, person: string) {
  await journey.sandbox.ask('dropSession', { person });
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await expect(start(page)).toBeVisible();
}

/** Somebody signs in on a phone that has just lost its session. */
export async function signIn(page: Page, person: string) {
  await start(page).click();
  await page.getByRole('checkbox', { name: 'I agree' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await page.getByLabel('Email ID').fill(`${person}@example.in`);
  await page.keyboard.press('Enter');
  await page.getByLabel('Password', { exact: true }).fill('sandbox-pass');
  await page.keyboard.press('Enter');
  await expect(page.getByText(new RegExp(`^Hello ${person}`, 'i'))).toBeVisible();
}
