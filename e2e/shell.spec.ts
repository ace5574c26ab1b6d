import { expect, test } from './journey';
import { agreeAndBegin, giveLogin } from './signIn';

test('the back button leads home, warns, then leaves the app', { tag: '@main' }, async ({ page, journey }) => {
  await journey.start('asha');
  await journey.sees('MainScreen');
  await page.getByRole('tab', { name: 'Mutual Funds' }).click();
  await expect(page.getByText('Search for funds, AMCs etc.')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Hello')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Press again to exit the app')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('the back button closes an open sheet and nothing below it', async ({ page, journey, sandbox }) => {
  await sandbox.ask('store', { values: { SKIP_FOR_NOW_CLICKED: 'true' } });
  await journey.start();
  const question = page.getByRole('button', { name: 'Accept and Continue' });
  for (const back of [() => page.goBack(), () => page.keyboard.press('Escape')]) {
    await page.getByRole('tab', { name: 'Dashboard' }).click();
    await expect(question).toBeVisible();
    await back();
    await expect(question).toBeHidden();
    await expect(page.getByText('Press again to exit the app')).toBeHidden();
  }
  await expect(page.getByRole('tab', { name: 'Home', selected: true })).toBeVisible();
});

test('the app does not ask for a phone number while the server is slow to return it', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('be', { person: 'asha' });
  await sandbox.ask('store', { values: { is_mobile_verified: '' } });
  await journey.next('getMappedUser', { kind: 'hold', times: 3 });
  await page.clock.install();
  await journey.start();
  await sandbox.ask('held', { operation: 'getMappedUser' });
  await page.clock.runFor(11_000);
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await page.clock.runFor(5000);
  const reminder = page.getByText('Mobile verification pending!');
  await expect(reminder).toBeHidden();
  await sandbox.ask('release');
  await expect.poll(async () => (await journey.stored()).is_mobile_verified).toBe('true');
  await expect(reminder).toBeHidden();
});

test('links and tapped notifications open their screen once', { tag: '@main' }, async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await sandbox.ask('link', { url: 'https://links.example/budget-2024' });
  await journey.sees('BudgetScreen');
  await page.goBack();
  await expect(page.getByText('Hello')).toBeVisible();
  await sandbox.ask('push', { message: { data: { path: '/dashboard' } }, tapped: true });
  await expect(page.getByRole('tab', { name: 'Dashboard', selected: true })).toBeVisible();
  for (const [url, list] of [
    ['/sips', /^screen PORTFOLIO_DASHBOARD_MY_SIPS/],
    ['/orders', /^screen PORTFOLIO_DASHBOARD_MY_ORDERS/],
  ] as const) {
    await sandbox.ask('link', { url });
    await expect(page.getByTestId(list)).toBeVisible();
    await page.goBack();
    await expect(page.getByTestId(list)).toBeHidden();
  }
  await sandbox.ask('link', { url: '/no-such-place' });
  await expect.poll(async () => JSON.stringify(await journey.received('errors'))).toContain('/no-such-place');
  await expect(page.getByRole('tab', { name: 'Dashboard', selected: true })).toBeVisible();
});

test('a link to a page that is gone says so', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await sandbox.ask('link', { url: '/card/Vontra_Gone' });
  await expect(page.getByText('This page is not there any more.')).toBeVisible();
  await sandbox.ask('link', { url: '/switchStatus?productId=1&folioNumber=2&sipExternalId=gone' });
  await expect(page.getByText('This SIP can’t be switched to a direct plan.')).toBeVisible();
});

test('of two notifications that are tapped at the same moment, the first one opens below the second', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('asha');
  await expect(page.getByText('Hello')).toBeVisible();
  await Promise.all(
    ['/budget-2024', '/feedback'].map((path) => sandbox.ask('push', { message: { data: { path } }, tapped: true })),
  );
  await journey.sees('GiveFeedbackScreen');
  await page.goBack();
  await journey.sees('BudgetScreen');
});

test('a visitor is told what happens with a link that needs an account', async ({ page, journey, sandbox }) => {
  const message = page.getByText('Your link opens once you have signed in.');
  await journey.start();
  await page.getByRole('button', { name: 'Get started' }).waitFor();
  await sandbox.ask('link', { url: '/pack/1' });
  await expect(message).toBeVisible();
  await agreeAndBegin(page);
  await giveLogin(page, 'asha@example.in');
  await expect(page.getByText('Pack Details')).toBeVisible();
  await expect(message).toBeHidden({ timeout: 500 });
});

test('a link waits for the visitor, though the app ends while they sign in', async ({ page, journey, sandbox }) => {
  await journey.start();
  await page.getByRole('button', { name: 'Get started' }).waitFor();
  await sandbox.ask('link', { url: '/pack/1' });
  await expect(page.getByText('Your link opens once you have signed in.')).toBeVisible();
  await page.reload();
  await agreeAndBegin(page);
  await giveLogin(page, 'asha@example.in');
  await expect(page.getByText('Pack Details')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Hello Asha')).toBeVisible();
});

test('a visitor without an account can open a fund by its link at once', async ({ page, journey, sandbox }) => {
  await journey.start();
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  const { data } = await sandbox.graphql('{ fund: investmentProducts(fundId: "433") { isinCode } }');
  await journey.inBackground({ minutes: 1 }, () => sandbox.ask('link', { url: `/fund?id=${data.fund.isinCode}` }));
  await expect(page.getByRole('heading', { name: 'Mirae Asset Large Cap Fund' })).toBeVisible();
  await expect(page.getByText('Your link opens once you have signed in.')).toBeHidden();
});

for (const when of ['at once', 'at the next start']) {
  test(`a link that waits for a visitor who is looking around opens once, when they sign in ${when}`, async ({
    page,
    journey,
    sandbox,
  }) => {
    await journey.start();
    await page.getByRole('button', { name: 'Skip' }).click();
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    await journey.inBackground({ minutes: 1 }, () => sandbox.ask('link', { url: '/budget-2024' }));
    await expect(page.getByText('Your link opens once you have signed in.')).toBeVisible();
    if (when === 'at once') {
      await page.getByRole('tab', { name: 'Dashboard' }).click();
      await page.getByRole('checkbox', { name: 'I agree' }).click();
      await page.getByRole('button', { name: 'Accept and Continue' }).click();
    } else {
      await page.reload();
      await agreeAndBegin(page);
    }
    await giveLogin(page, 'asha@example.in');
    await journey.sees('BudgetScreen');
    await page.goBack();
    await expect(page.getByText('Hello Asha')).toBeVisible();
    const seen = (await journey.received('funnel')).map(({ fields }) => fields.action);
    expect(seen.filter((action) => action === 'ScreenView_BudgetScreen')).toHaveLength(1);
  });
}

type Step = 'looks around' | 'ends the app' | 'turns back from signing in' | 'sees it';
/** What a visitor taps, and what they do until they sign in. */
const TAPPED: { by: 'link' | 'push'; to: 'FundPage' | 'PackScreen' | 'BudgetScreen'; before?: Step; steps: Step[] }[] =
  [
    { by: 'link', to: 'FundPage', before: 'looks around', steps: ['sees it'] },
    { by: 'push', to: 'BudgetScreen', before: 'looks around', steps: [] },
    { by: 'link', to: 'BudgetScreen', before: 'looks around', steps: ['turns back from signing in'] },
    { by: 'link', to: 'FundPage', steps: ['looks around', 'sees it'] },
    { by: 'push', to: 'PackScreen', steps: ['ends the app'] },
    { by: 'push', to: 'BudgetScreen', steps: ['sees it'] },
  ];
for (const { by, to, before, steps } of TAPPED) {
  const name = `a ${by} to ${to} that starts the app${before ? ` of a visitor who ${before}` : ''} opens once`;
  test([name, ...steps].join(', '), async ({ page, journey, sandbox }) => {
    const message = page.getByText('Your link opens once you have signed in.');
    const home = page.getByRole('tab', { name: 'Home' });
    const { data } = await sandbox.graphql('{ fund: investmentProducts(fundId: "433") { isinCode } }');
    const path = { FundPage: `/fund?id=${data.fund.isinCode}`, PackScreen: '/pack/1', BudgetScreen: '/budget-2024' }[
      to
    ];
    const views = async () =>
      (await journey.received('funnel')).filter(({ fields }) => fields.action === `ScreenView_${to}`).length;
    const begin = async () => {
      if (!(await home.isVisible())) return agreeAndBegin(page);
      await page.getByRole('tab', { name: 'Dashboard' }).click();
      await page.getByRole('checkbox', { name: 'I agree' }).check();
      await page.getByRole('button', { name: 'Accept and Continue' }).click();
    };
    if (before) await sandbox.ask('store', { values: { SKIP_FOR_NOW_CLICKED: 'true' } });
    await sandbox.ask(by, by === 'link' ? { url: path } : { message: { data: { path } }, tapped: true });
    await journey.start();
    const opensAtOnce = steps[0] === 'sees it';
    if (!opensAtOnce) await expect(message).toBeVisible();
    for (const step of steps) {
      if (step === 'looks around') await page.getByRole('button', { name: 'Skip' }).click();
      if (step === 'ends the app') await page.reload();
      if (step === 'turns back from signing in') {
        await begin();
        await expect(page.getByLabel('Email ID')).toBeVisible();
        await page.goBack();
        await expect(home).toBeVisible();
      }
      if (step === 'sees it') {
        await expect.poll(views).toBe(1);
        if (opensAtOnce) await expect(message).toBeHidden();
        await page.goBack();
      }
    }
    await expect(home.or(page.getByRole('button', { name: 'Get started' }))).toBeVisible();
    await begin();
    await giveLogin(page, 'asha@example.in');
    if (!steps.includes('sees it')) {
      await expect.poll(views).toBe(1);
      await page.goBack();
    }
    await expect(page.getByText('Hello Asha')).toBeVisible();
    // By then, every link that was waiting has opened.
    await sandbox.ask('push', { message: { data: { path: '/dashboard' } }, tapped: true });
    await expect(page.getByRole('tab', { name: 'Dashboard', selected: true })).toBeVisible();
    expect(await views()).toBe(1);
  });
}

test('a link that arrives while a visitor signs in opens once they have', async ({ page, journey, sandbox }) => {
  await sandbox.ask('store', { values: { SKIP_FOR_NOW_CLICKED: 'true' } });
  await journey.start();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByRole('checkbox', { name: 'I agree' }).check();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await page.getByLabel('Email ID').fill('asha@exam');
  await sandbox.ask('link', { url: '/budget-2024' });
  await expect(page.getByText('Your link opens once you have signed in.')).toBeVisible();
  await expect(page.getByLabel('Email ID')).toHaveValue('asha@exam');
  await giveLogin(page, 'asha@example.in');
  await expect(page.getByRole('heading', { name: /Budget/ }).first()).toBeVisible();
  const seen = (await journey.received('funnel')).map(({ fields }) => fields.action);
  expect(seen.filter((action) => action === 'ScreenView_BudgetScreen')).toHaveLength(1);
});

for (const [when, days] of [
  ['at once', 0],
  ['a week later', 7],
] as const) {
  test(`a link opens after sign-in, and is dropped after a week: signed in ${when}`, async ({
    page,
    journey,
    sandbox,
  }) => {
    await journey.start();
    await page.getByRole('button', { name: 'Get started' }).waitFor();
    await sandbox.ask('link', { url: 'https://links.example/budget-2024' });
    await page.getByRole('button', { name: 'Login' }).click();
    await page.getByRole('button', { name: 'Get started' }).waitFor();
    await journey.advance({ days });
    await agreeAndBegin(page);
    await giveLogin(page, 'asha@example.in');
    if (!days) return journey.sees('BudgetScreen');
    await expect.poll(async () => (await journey.stored()).BUDGET_PAGE_DEEPLINK).toBe('');
    await expect(page.getByText('Hello Asha')).toBeVisible();
    await sandbox.ask('push', { message: { data: { path: '/dashboard' } }, tapped: true });
    await expect(page.getByRole('tab', { name: 'Dashboard', selected: true })).toBeVisible();
    const seen = (await journey.received('funnel')).map(({ fields }) => fields.action);
    expect(seen.filter((action) => action === 'ScreenView_BudgetScreen')).toHaveLength(1);
  });
}

test('a refused unlock shows nothing of the app', async ({ page, journey, sandbox }) => {
  await sandbox.ask('be', { person: 'asha' });
  await sandbox.ask('store', { values: { isAppLockEnabled: 'true' } });
  await sandbox.ask('device', { appLock: { secure: true, unlocks: false } });
  await journey.start();
  await expect(page).toHaveURL('about:blank');
});

test('an update is offered, fails, is tried again and restarts the app', async ({ page, journey, sandbox }) => {
  const newest = { appVersion: { android: { version: 1_000_000, priority: 'medium' } } };
  const storeUpdate = { version: '9.0.0', mandatory: false };
  await sandbox.ask('device', { storeUpdate, remoteConfig: { app_update: JSON.stringify(newest) } });
  await journey.start('asha');
  await expect(page.getByText('New app update available')).toBeVisible();
  await journey.device({ storeUpdate: null });
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Download failed due to some technical issue')).toBeVisible();
  await journey.device({ storeUpdate });
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('Update downloaded')).toBeVisible();
  await page.getByRole('button', { name: 'Restart app' }).click();
  await expect(page.getByText('Hello')).toBeVisible();
});

test('a required update waits until no screen is open', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('BANK_DETAILS_ROUTE', { addBankType: 'secondary' });
  await page.getByLabel('Bank account number', { exact: true }).fill('30112233');
  await journey.device({ codeUpdate: { label: 'U7', mandatory: true } });
  await page.evaluate(() => Object.assign(window, { isFormer: true }));
  const isFormer = () => page.evaluate(() => 'isFormer' in window);
  await journey.inBackground({ minutes: 1 });
  await journey.inBackground({ minutes: 1 });
  await page.getByLabel('Confirm account number').fill('30112233');
  await expect(page.getByLabel('Bank account number', { exact: true })).toHaveValue('30112233');
  expect(await isFormer()).toBe(true);
  await page.goBack();
  await expect(page.getByText('Hello Meera')).toBeVisible();
  await journey.inBackground({ minutes: 1 });
  await expect.poll(() => isFormer().catch(() => true)).toBe(false);
});

test('an update with news can be postponed or installed, and a required one only installed', async ({
  page,
  journey,
  sandbox,
}) => {
  const news = { version: 1_000_000, title: 'Faster payments', info: ['Pay by any UPI app'] };
  const offer = (priority: string) => {
    const remoteConfig = { app_update: JSON.stringify({ appVersion: { android: { ...news, priority } } }) };
    return sandbox.ask('device', { storeUpdate: { version: '9.0.0', mandatory: false }, remoteConfig });
  };
  await offer('medium');
  await journey.start('asha');
  await expect(page.getByText('Pay by any UPI app')).toBeVisible();
  await page.getByRole('button', { name: 'Not now' }).click();
  await expect(page.getByText('Hello')).toBeVisible();
  await page.reload();
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Update downloaded')).toBeVisible();

  await offer('high');
  await page.reload();
  await expect(page.getByText('Pay by any UPI app')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Not now' })).toBeHidden();
  await page.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('Pay by any UPI app')).toBeVisible();
});

test('screens open on top of each other, and the back button closes one at a time', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello')).toBeVisible();
  await journey.open('WATCHLIST_ROUTE');
  await journey.sees('WatchlistScreen');
  await journey.open('SETTINGS_ROUTE');
  await journey.sees('Settings');
  await page.goBack();
  await journey.sees('WatchlistScreen');
  await page.goBack();
  await expect(page.getByText('Hello')).toBeVisible();
});

test('a screen that fails shows its message and is reported once', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('WEB_SCREEN', { uri: 'https://vontra.example', title: 5 });
  await expect(page.getByText('startsWith is not a function')).toBeVisible();
  const reports = async () =>
    (await journey.received('errors')).filter(({ fields }) => JSON.stringify(fields).includes('ErrorBoundary'));
  await expect.poll(async () => (await reports()).length).toBe(1);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('Hello')).toBeVisible();
});

test("with the app lock on, the owner unlocks the app with the phone's own lock", async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('be', { person: 'asha' });
  await sandbox.ask('store', { values: { isAppLockEnabled: 'true' } });
  await sandbox.ask('device', { appLock: { secure: true, unlocks: true } });
  await journey.start();
  await expect(page.getByText('Hello')).toBeVisible();
});
