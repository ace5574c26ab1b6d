import { expect, test } from './journey';

test('a rent receipt made on the web page is saved by the app', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await sandbox.ask('link', { url: '/rent' });
  const receipts = page.frameLocator('iframe');
  await expect(receipts.getByText('Signed in as Asha Menon')).toBeAttached();
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    receipts.getByRole('link', { name: 'Download receipt' }).click(),
  ]);
  expect(download.suggestedFilename()).toBe('rent-receipt.pdf');
  await expect(page.getByText('Successefully downloaded the file')).toBeVisible();
  await expect(page.getByRole('button', { name: 'View' })).toBeVisible();
});

test('an address that is no web page is not opened', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('WEB_SCREEN', { uri: 'javascript:alert(1)', title: 'Learn More' });
  await expect(page.getByText('We encountered an unexpected problem')).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect(page.getByText('Hello')).toBeVisible();
});

test('the plan link of the tax calculator opens the pack in the app', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await sandbox.ask('link', { url: '/calculator' });
  await page.frameLocator('iframe').getByRole('link', { name: 'Save tax with a plan' }).click();
  await journey.sees('PackScreen');
});
