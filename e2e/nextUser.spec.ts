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
