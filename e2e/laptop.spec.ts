import { expect, test } from './journey';

test.use({ viewport: { width: 1280, height: 800 } });

test('a laptop shows a phone, the people to sign in as, and a code while the app asks for it', {
  tag: '@main',
}, async ({ page, journey }) => {
  await page.goto(`${journey.sandbox.origin}/__control/`);
  const app = page.frameLocator('iframe[title="The app"]');
  await page.getByRole('button', { name: 'Nina Fernandes' }).click();
  await app.getByLabel('Mobile number').fill('9820011001');
  await app.getByRole('button', { name: 'Continue', exact: true }).click();
  const code = /^\d{6}/.exec(await page.getByText('is your Vontra code').innerText())?.[0];
  await app.getByLabel('One-time code').fill(code ?? '');
  await expect(app.getByRole('tab', { name: 'Dashboard' })).toBeVisible();
});

test('the app on the phone goes with the sandbox to its next day, and stays there when it is reloaded', async ({
  page,
  journey,
}) => {
  await page.goto(`${journey.sandbox.origin}/__control/`);
  const app = page.frameLocator('iframe[title="The app"]');
  const day = () => app.locator('body').evaluate(() => new Date().toDateString());
  await expect(app.getByRole('button', { name: 'Get started' })).toBeVisible();
  const tomorrow = await page.evaluate(() => new Date(Date.now() + 24 * 3600_000).toDateString());
  await page.getByRole('button', { name: 'One day later' }).click();
  await expect.poll(day).toBe(tomorrow);
  await page.reload();
  await expect.poll(day).toBe(tomorrow);
});
