import { expect, test } from './journey';

test('a visitor agrees to the terms before signing in', async ({ page, journey, sandbox }) => {
  await sandbox.ask('store', { values: { SKIP_FOR_NOW_CLICKED: 'true' } });
  await journey.start();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await expect(page.getByRole('checkbox', { name: 'I agree' })).not.toBeChecked();
  await page.getByRole('checkbox', { name: 'I agree' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await expect(page.getByText('Sign in or sign up')).toBeVisible();
});

test.describe('changed terms', () => {
  test.beforeEach(async ({ journey, sandbox }) => {
    await sandbox.ask('be', { person: 'asha' });
    await sandbox.ask('oldUser', { person: 'asha' });
    await sandbox.ask('store', { values: { USER_CONSENT: '' } });
    await journey.start();
  });

  test('stay until the server has taken the agreement', async ({ page, journey }) => {
    const accept = page.getByRole('button', { name: 'Accept & Continue' });
    await journey.next('addOrUpdateConsents', { kind: 'refuse', message: 'Not now' });
    await accept.click();
    await accept.click();
    await expect(accept).toBeHidden();
    await page.reload();
    await expect(page.getByText('Hello Asha')).toBeVisible();
    await expect(accept).toBeHidden();
  });

  test('sign out whoever declines them', async ({ page }) => {
    await page.getByText('No, Thanks', { exact: true }).click();
    await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
    await page.reload();
    await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
  });
});
