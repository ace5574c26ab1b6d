import { expect, test } from './journey';
import { agreeAndBegin } from './signIn';

const OFFLINE = 'Unstable internet connection? Try again in sometime.';

test('a query that fails four times still succeeds, and each failure is recorded', async ({ page, journey }) => {
  await journey.next('GetUserDetailsAndPendingActions', { kind: 'fail', status: 503, times: 4 });
  await journey.start('asha');
  const failures = async () => {
    const events = await journey.received('funnel');
    return events.filter(({ fields }) => JSON.stringify(fields).includes('GetUserDetailsAndPendingActions')).length;
  };
  await expect.poll(failures, { timeout: 20_000 }).toBe(4);
  await expect(page.getByText('Hello Asha')).toBeVisible();
});

test('without a connection the app says so, once, sends nothing, and keeps the input', { tag: '@main' }, async ({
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

test('a screen whose code failed to load says so, and loads after a press or once there is a connection', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await page.route('**/ExploreFunds-*.js', (route) => route.abort());
  await journey.open('EXPLORE_ROUTE');
  await expect(page.getByText('This page could not be loaded')).toBeVisible();
  await page.unroute('**/ExploreFunds-*.js');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('Invest in companies')).toBeVisible();

  await page.route('**/SocialLabels*.js', (route) => route.abort());
  await journey.open('SOCIAL_LABELS_ROUTE');
  await expect(page.getByText('This page could not be loaded')).toBeVisible();
  await journey.device({ online: false });
  await page.unroute('**/SocialLabels*.js');
  await journey.device({ online: true });
  await expect(page.getByText('This page could not be loaded')).toBeHidden();
});

test('a page that failed to load offline says so itself, keeps its button enabled, and loads once there is a connection', async ({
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
  // The page loads by itself once there is a connection.
  await journey.device({ online: true });
  await expect(page.getByText(/^My Investments/)).toBeVisible();
});

test('in half of the screen, the way on from a failure is in view', async ({ page, journey }) => {
  await page.setViewportSize({ width: 360, height: 320 });
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  const failed = [
    ['DIVIDEND_DETAILS_SCREEN', { fundId: 1111, isin: '' }, 'Go back'],
    ['PAYMENTS_ERROR_ROUTE', { errorFormat: 'ERROR_PAGE_CTA_1', message: 'No answer', ctas: [] }, 'Go Back'],
  ] as const;
  for (const [route, params, way] of failed) {
    await journey.open(route, params);
    await expect(page.getByText(way, { exact: true })).toBeInViewport({ ratio: 1 });
  }
});

test('data that failed to load offline load once there is a connection, even if the page shows no error', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.start('arjun');
  await expect(page.getByText('Hello Arjun')).toBeVisible();
  const wasRead = (
    await page
      .getByText(/^as on /)
      .first()
      .innerText()
  ).trim();
  await journey.device({ online: false });
  // Long enough for newer values, even over a weekend.
  await journey.inBackground({ days: 3 });
  await journey.open('KYC_ADDITIONAL_DETAILS_ROUTE');
  await expect(page.getByRole('button', { name: 'Submit' })).toBeVisible();
  await journey.device({ online: true });
  await expect(page.getByText('Marital Status')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Submit' })).toBeHidden();
  await page.goBack();
  await expect(page.getByText('Marital Status')).toBeHidden();

  await expect(page.getByText(wasRead)).toBeHidden();
  await journey.device({ online: false });
  const before = (
    await page
      .getByText(/^as on /)
      .first()
      .innerText()
  ).trim();
  await journey.inBackground({ days: 3 });
  await journey.device({ online: true });
  await expect(page.getByText(before)).toBeHidden();
});

test('a code that could not be looked up offline is looked up once there is a connection', async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  await journey.open('PERSONAL_DETAILS_ROUTE');
  await expect(page.getByText('Karnataka')).toBeVisible();
  await page.route('**/search/**', (route) => route.abort());
  await journey.device({ online: false });
  await page.getByLabel('PIN Code').fill('400001');
  await page.getByLabel('PIN Code').blur();
  await expect(page.getByText('We could not check this code. Please try again.')).toBeVisible();
  await page.unroute('**/search/**');
  await journey.device({ online: true });
  await expect(page.getByText('Maharashtra')).toBeVisible();
});

test('a code that the server could not look up is looked up again while the page is open, without a visible sign', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.start('meera');
  await journey.open('PERSONAL_DETAILS_ROUTE');
  await expect(page.getByText('Karnataka')).toBeVisible();
  await page.route('**/search/**', (route) => route.fulfill({ status: 503 }));
  await page.getByLabel('PIN Code').fill('400001');
  await page.getByLabel('PIN Code').blur();
  const failed = page.getByText('We could not check this code. Please try again.');
  await journey.advanceUntil(failed);
  await page.unroute('**/search/**');
  await page.clock.runFor(30_000);
  await expect(page.getByText('Maharashtra')).toBeVisible();
  await expect(failed).toBeHidden();
});

test('a page does not move while it is reloaded and that fails', async ({ page, journey }) => {
  await page.clock.install();
  await journey.start('asha');
  await journey.next('GetFundDetailAndExistingInvesetmentInfov2', { kind: 'fail', status: 503, times: 99 });
  await journey.open('NEW_FUND_ROUTE', { fundId: 648 });
  const retry = page.getByRole('button', { name: 'RETRY' });
  await journey.advanceUntil(retry);
  for (let second = 0; second < 38; second++) {
    await page.clock.runFor(1000);
    expect(await retry.isVisible(), `after ${second} seconds`).toBe(true);
  }
  await journey.sandbox.ask('mend');
  await journey.advanceUntil(page.getByText('CAGR', { exact: true }));
});
