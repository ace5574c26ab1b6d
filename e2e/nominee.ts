import type { Page } from '@playwright/test';

export const ISHAAN = { name: 'Ishaan Vaidya', pan: 'BQTPV7306D', born: '25121990', relation: 'Son' };
export const LEELA = { name: 'Leela Vaidya', pan: 'CQTPV7306E', born: '08031964', relation: 'Mother' };

export async function fillInNominee(page: Page, { name, pan, born, relation }: typeof ISHAAN): Promise<void> {
  await page.getByLabel('Full name of the nominee').fill(name);
  await page.getByLabel("Nominee's PAN Number").fill(pan);
  await page.getByLabel("Nominee's Email address").fill('nominee@loft.example');
  await page.getByLabel("Nominee's Mobile number").fill('9823014410');
  await page.getByLabel("Nominee's PIN code").fill('411045');
  await page.getByLabel("Nominee's full address").fill('Flat 12, Baner Road');
  await page.getByLabel("Nominee's City").fill('Pune');
  await page.getByLabel('Nominee date of birth').pressSequentially(born);
  await page.getByRole('button', { name: relation }).tap();
}
