import { expect, test } from './journey';

test('the back button leads home, warns, then leaves the app', async ({ page, journey }) => {
  await journey.start('asha');
  await page.getByRole('tab', { name: 'Mutual Funds' }).click();
  await expect(page.getByRole('button', { name: 'Explore funds' })).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Hello')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Press again to exit the app')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('links and tapped pushes open their place once', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await sandbox.ask('link', { url: 'https://links.example/budget-2024' });
  await expect(page.getByText('BUDGET_ROUTE')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Hello')).toBeVisible();
  await sandbox.ask('push', { message: { data: { path: '/dashboard' } }, tapped: true });
  await expect(page.getByRole('tab', { name: 'Dashboard', selected: true })).toBeVisible();
});

test('a refused unlock shows nothing of the app', async ({ page, journey, sandbox }) => {
  await sandbox.ask('be', { person: 'asha' });
  await sandbox.ask('store', { values: { isAppLockEnabled: 'true' } });
  await sandbox.ask('device', { appLock: { secure: true, unlocks: false } });
  await journey.start();
  await expect(page).toHaveURL('about:blank');
});
