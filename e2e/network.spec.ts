import { expect, test } from './journey';
import { agreeAndBegin } from './signIn';

const OFFLINE = 'Unstable internet connection? Try again in sometime.';

test('a read that fails four times still arrives, and each failure is recorded', async ({ page, journey }) => {
  await journey.next('GetUserDetailsAndPendingActions', { kind: 'fail', status: 503, times: 4 });
  await journey.start('asha');
  const failures = async () => {
    const events = await journey.received('funnel');
    return events.filter(({ fields }) => JSON.stringify(fields).includes('GetUserDetailsAndPendingActions')).length;
  };
  await expect.poll(failures, { timeout: 20_000 }).toBe(4);
  await expect(page.getByText('Hello Asha')).toBeVisible();
});

test('without a network a message says so, once, nothing is sent, and the typed text stays', async ({
  page,
  journey,
}) => {
  await journey.start();
  await agreeAndBegin(page);
  await page.getByLabel('Email ID').fill('asha@example.in');
  await expect(page.getByText(OFFLINE)).toHaveCount(0);

  const sent: string[] = [];
  page.on('request', (request) => request.url().endsWith('/graphql') && sent.push(request.url()));
  await page.context().setOffline(true);
  await page.waitForFunction(() => !navigator.onLine);
  await page.keyboard.press('Enter');
  await expect(page.getByText(OFFLINE)).toHaveCount(1);
  await expect(page.getByRole('alert')).toHaveCount(1);
  expect(sent).toEqual([]);

  await page.context().setOffline(false);
  await page.waitForFunction(() => navigator.onLine);
  await page.getByRole('button', { name: 'Continue', exact: true }).click();
  await expect(page.getByLabel('Password', { exact: true })).toBeVisible();
});

test('a screen whose code does not arrive says so, and loads once there is a network', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await page.route('**/ExploreFunds-*.js', (route) => route.abort());
  await journey.open('EXPLORE_ROUTE');
  await expect(page.getByText('This page could not be loaded')).toBeVisible();
  await page.unroute('**/ExploreFunds-*.js');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('Invest in companies')).toBeVisible();
});

test('a page that could not load says itself that there is no network, its button stays free, and it comes with the network', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await journey.device({ online: false });
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  for (let press = 0; press < 2; press += 1) {
    await expect(page.getByText(OFFLINE)).toHaveCount(1);
    await expect(page.getByRole('alert')).toHaveCount(0);
    await page.getByRole('button', { name: 'Try again' }).click();
  }
  // It comes by itself with the connection.
  await journey.device({ online: true });
  await expect(page.getByText(/^My Investments/)).toBeVisible();
});
