import type { Page } from '@playwright/test';
import { expect, type Journey } from './journey';

const start = (page: Page) => page.getByRole('button', { name: 'Get started' });

/** The server ends the session, and the app notices. */
export async function endSession(page: Page, journey: Journey, person: string) {
  await journey.sandbox.ask('dropSession', { person });
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await expect(start(page)).toBeVisible();
}

/** Goes from the first page of a phone without a session to the field for the email. */
export async function agreeAndBegin(page: Page) {
  await start(page).click();
  await page.getByRole('checkbox', { name: 'I agree' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
}

export async function giveEmail(page: Page, email: string) {
  await page.getByLabel('Email ID').fill(email);
  await page.keyboard.press('Enter');
}

/** All ready-made people have this password. */
export async function giveLogin(page: Page, email: string, password = 'sandbox-pass') {
  await giveEmail(page, email);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.keyboard.press('Enter');
}

/** Signs a person in on a phone that has just lost its session. */
export async function signIn(page: Page, person: string) {
  await agreeAndBegin(page);
  await giveLogin(page, `${person}@example.in`);
  await expect(page.getByText(new RegExp(`^Hello ${person}`, 'i'))).toBeVisible();
}
