import type { Page } from '@playwright/test';
import { openGallery } from '../scripts/gallery/open';
import { expect, test } from './journey';

test('a web page reports every address before it opens it, and stays where one is refused', async ({ page }) => {
  const loaded: string[] = [];
  page.on('request', (request) => loaded.push(new URL(request.url()).pathname));
  await openGallery(page, 'webPage');
  const shown = page.frameLocator('iframe[title="Web page"]');
  await shown.getByRole('link', { name: 'Plan' }).click();
  await shown.getByRole('link', { name: 'Next' }).click();
  const told = page.getByTestId('told');
  await expect(told).toHaveText('/web-page/plan /web-page/next');
  await expect.poll(() => page.frames()[1]?.url()).toContain('/web-page/next');
  await shown.getByRole('button', { name: 'Move on' }).click();
  await expect(told).toHaveText('/web-page/plan /web-page/next /web-page/moved');
  expect(loaded).toContain('/web-page/next');
  expect(loaded).not.toContain('/web-page/plan');
});

test('a rent receipt made on the web page is saved by the app', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('asha');
  await sandbox.ask('link', { url: '/rent' });
  const receipts = page.frameLocator('iframe[title="Web page"]');
  await expect(receipts.getByText('Account of Asha Menon')).toBeAttached();
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    receipts.getByRole('link', { name: 'Download receipt' }).click(),
  ]);
  expect(download.suggestedFilename()).toBe('rent-receipt.pdf');
  await expect(page.getByText('Successefully downloaded the file')).toBeVisible();
  await expect(page.getByRole('button', { name: 'View' })).toBeVisible();

  // The session cookie is removed when the page closes.
  expect(await page.context().cookies()).toHaveLength(1);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect.poll(() => page.context().cookies()).toEqual([]);

  // The message about the file makes room for the tab bar, which is visible again.
  const tabs = await page.getByRole('tablist').last().boundingBox();
  const foot = async () => {
    const toast = await page.getByRole('alert').boundingBox();
    return toast && toast.y + toast.height;
  };
  await expect.poll(foot).toBeLessThan(tabs?.y ?? 0);
});

test('a saved receipt does not open above a page that the user has opened since', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  await journey.start('meera');
  await sandbox.ask('link', { url: '/rent' });
  await page.frameLocator('iframe[title="Web page"]').getByRole('link', { name: 'Download receipt' }).click();
  const saved = page.getByText('Successefully downloaded the file');
  await expect(saved).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('Hello Meera')).toBeVisible();
  const windows: Page[] = [];
  page.context().on('page', (opened) => windows.push(opened));
  await page.clock.runFor(16_000);
  await expect(saved).toBeHidden();
  // If the app had opened a window, it would be listed before this one.
  const [next] = await Promise.all([page.context().waitForEvent('page'), page.evaluate(() => void window.open(''))]);
  expect(windows).toEqual([next]);
});

test('an address that is not a web page is not opened', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('WEB_SCREEN', { uri: 'javascript:alert(1)', title: 'Learn More' });
  await expect(page.getByText('We encountered an unexpected problem')).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect(page.getByText('Hello')).toBeVisible();
});

test('the tax calculator groups its figures, and its plan link opens the pack', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await sandbox.ask('link', { url: '/calculator' });
  const site = page.frameLocator('iframe[title="Web page"]');
  const income = site.getByLabel('Income of the year');
  await income.fill('Rs. 1500000');
  await expect(site.getByText('₹ 1,95,000')).toBeVisible();
  await income.press('Tab');
  await expect(income).toHaveValue('15,00,000');
  await site.getByRole('link', { name: 'Save tax with a plan' }).click();
  await journey.sees('PackScreen');
});

test('a visitor who looks around can begin to sign in from a web page', async ({ page, journey, sandbox }) => {
  await journey.start();
  for (const [route, params] of [
    ['WEB_SCREEN', { uri: `${sandbox.origin}/pages/tax-calculator` }],
    ['ITR_WEB_VIEW', { uri: `${sandbox.origin}/pages/tax-calculator` }],
    ['BUDGET_ROUTE', {}],
  ] as const) {
    await page.getByRole('button', { name: 'Skip' }).click();
    await page.getByRole('tab', { name: 'Home' }).waitFor();
    await journey.open(route, params);
    await page.getByRole('button', { name: 'Login' }).click();
    await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
  }
});

test('a web page that fails to load says so, and loads once there is a connection', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('meera');
  await expect(page.getByText('Hello Meera')).toBeVisible();
  const address = '**/HraCalculator*';
  await page.route(address, (route) => route.abort());
  await journey.device({ online: false });
  await sandbox.ask('link', { url: '/hra' });
  await expect(page.getByText(/^Unstable internet connection/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await page.unroute(address);
  await journey.device({ online: true });
  const site = page.frameLocator('iframe[title="Web page"]');
  await expect(site.getByLabel('Rent paid')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();

  // From a page that it leads to, the back button returns to it.
  await site.locator('body').evaluate(() => location.assign('/pages/save/rent'));
  await expect(site.getByText('Account of Meera Joshi')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(site.getByLabel('Rent paid')).toBeVisible();
});
