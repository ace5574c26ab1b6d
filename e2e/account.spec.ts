import type { Page } from '@playwright/test';
import { SANDBOX_PASSWORD } from '../sandbox/people';
import { watchRequests } from '../scripts/quiet';
import { expect, test } from './journey';

async function changePassword(page: Page, from: string, to: string) {
  await page.getByText('Change password').tap();
  await page.getByLabel('Old password', { exact: true }).fill(from);
  await page.getByRole('button', { name: 'NEXT' }).tap();
  // Without a tap in between, the next one would be the second half of a double tap.
  await page.getByLabel('Enter new password', { exact: true }).tap();
  await page.getByLabel('Enter new password', { exact: true }).fill(to);
  await page.getByRole('button', { name: 'CONTINUE' }).tap();
}

test('a new password needs the old one, and ends the session', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await expect(page.getByText('Asha Menon')).toBeVisible();
  await page.getByText('Settings').tap();

  await changePassword(page, 'not-my-password', 'a-new-password');
  await expect(page.getByText('Wrong old password')).toBeVisible();
  await page.getByText('Change password').tap();
  await expect(page.getByLabel('Old password', { exact: true })).toHaveValue('not-my-password');
  await page.goBack();
  await journey.next('changePassword', { kind: 'lose' });
  await changePassword(page, SANDBOX_PASSWORD, 'a-new-password');
  await expect(page.getByText('Password has been changed successfully')).toBeVisible();
  await expect(page.getByText('Logged out successfully')).toBeVisible();
  await expect.poll(async () => (await journey.stored()).TOKEN).toBeUndefined();
});

test('a question is found by its words, and the support by mail', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  await page.getByPlaceholder('Search for FAQs').fill('kyc');
  await page
    .getByText(/KYC.*\?/)
    .first()
    .tap();
  await page.getByRole('button', { name: 'Contact Us' }).tap();
  await expect(page.getByText('Email for tax filing')).toBeVisible();
});

test('a question that could not be searched for is not answered by what an earlier one found', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.start('farah');
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  const search = page.getByPlaceholder('Search for FAQs');
  const earlier = page.getByText('When does my refund arrive?');
  await search.fill('refund');
  await expect(earlier).toBeVisible();
  await page.route('**/search/**', (route) => route.fulfill({ status: 500 }));
  await search.fill('exit load');
  await expect(page.getByText('Error loading data. Please retry')).toBeVisible();
  await expect(earlier).toBeHidden();
  await page.unroute('**/search/**');
  await page.clock.runFor(30_000);
  await expect(page.getByText('What is an exit load?')).toBeVisible();
  await expect(search).toHaveValue('exit load');
});

test('parts of the account that could not be read are listed once they can, for whoever stays', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  await journey.start('kabir');
  await expect(page.getByText('Find a fund')).toBeVisible();
  await journey.next('GetUserDetails', { kind: 'fail', status: 500, times: 50 });
  await journey.open('ACCOUNT_DETAILS_ROUTE');
  await journey.advanceUntil(page.getByText('Nominee details'));
  await expect(page.getByText('KYC details')).toBeHidden();
  await sandbox.ask('mend');
  await page.clock.runFor(30_000);
  await expect(page.getByText('KYC details')).toBeVisible();
});

test('while the user is not known nothing is offered to be changed, and no password mail goes to nobody', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  for (const operation of ['GetUserDetails', 'GetUserDetailsAndPendingActions']) {
    await journey.next(operation, { kind: 'fail', status: 503, times: 99 });
  }
  await journey.start('kabir');
  await expect(page.getByText('Find a fund')).toBeVisible();
  await journey.open('SETTINGS_ROUTE');
  await page.getByText('Change password').tap();
  await page.getByText('Forgot password?').tap();
  await expect(page.getByText(/^We could not reach Vontra/)).toBeVisible();
  await page.getByLabel('Old password', { exact: true }).fill(SANDBOX_PASSWORD);
  await page.getByRole('button', { name: 'NEXT' }).tap();
  const next = page.getByLabel('Enter new password', { exact: true });
  await next.fill('a-new-password');
  await page.getByRole('button', { name: 'CONTINUE' }).tap();
  await expect(next).toHaveValue('a-new-password');
  await page.goBack();

  await journey.open('CREATE_MANDATE');
  await expect(page.getByText(/^I want to make payments/)).toBeVisible();
  await journey.open('PERSONAL_INFO_ROUTE');
  await journey.advanceUntil(page.getByText('Try again'));
  await expect(page.getByText('Edit Details')).toBeHidden();
  await sandbox.ask('mend');
  await page.clock.runFor(30_000);
  await expect(page.getByText('ABVPM3358T')).toBeVisible();
});

test('a rating is asked for once, then by a nudge, and holds', async ({ page, journey }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600 };
  await journey.sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.start('asha');
  await expect(page.getByText('Find a fund')).toBeVisible();
  // Whoever has told friends about the app is asked on the way back.
  const tellFriends = async () => {
    await journey.open('PROFILE_ROUTE');
    await page.getByText('Share this app with your friends').tap();
    await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).toContain('lazyPoint');
    await page.goBack();
    await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).not.toContain('lazyPoint');
  };
  const nudge = page.getByText('How was your experience with VONTRA app?');
  const question = page.getByText('How is your experience with VONTRA app?');

  await tellFriends();
  await expect(question).toBeVisible();
  await page.goBack();
  await expect(question).toBeHidden();
  await expect.poll(async () => (await journey.stored()).CONSECUTIVE_NUDGE_CLOSES).toBe('1');
  await tellFriends();
  await expect(question.or(nudge)).toBeHidden();

  await journey.advance({ minutes: 2 });
  await tellFriends();
  await expect(nudge).toBeVisible();
  await page.getByRole('radio', { name: '3 stars' }).tap();
  await page.getByRole('button', { name: 'Payment', exact: true }).tap();
  await journey.next('updateAppRating', { kind: 'fail', status: 503, times: 2 });
  await page.getByRole('button', { name: 'Submit feedback' }).tap();
  await expect(page.getByText(/^We do not know yet whether your feedback has reached us/)).toBeVisible();
  await page.getByRole('button', { name: 'Submit feedback' }).tap();
  await expect(page.getByText('Thank you for the feedback!')).toBeVisible();
  await expect(page.getByText(/^We do not know yet whether your feedback has reached us/)).toBeHidden({
    timeout: 1000,
  });
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText('Thank you for the feedback!')).toBeHidden();
  expect((await journey.stored()).CONSECUTIVE_NUDGE_CLOSES).toBe('1');

  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByRole('radio', { name: '3 stars', checked: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Payment', exact: true, pressed: true })).toBeVisible();
});

test('a double tap shares the app once', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Share this app with your friends').dblclick();
  const shared = async () => (await journey.received('share')).length;
  await expect.poll(shared).toBe(1);
  // The second half would have arrived by the next one.
  await page.clock.install({ time: Date.now() + 2000 });
  await page.getByText('Share this app with your friends').click();
  await expect.poll(shared).toBe(2);
});

test('whoever has rated the app by themselves is not asked to', async ({ page, journey, sandbox }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600, isPlayStoreRatingEnabled: false };
  await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.start('vikram');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Share this app with your friends').tap();
  await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).toContain('lazyPoint');
  await page.getByText('Give us feedback').tap();
  await page.getByRole('radio', { name: '5 stars' }).tap();
  await page.getByRole('button', { name: 'Rate us on Play Store' }).tap();
  await page.getByRole('button', { name: 'Done' }).tap();
  await page.goBack();
  // The request that has waited for Home is refused.
  await expect.poll(async () => (await journey.stored()).RATING_SHEET_OPEN).toBe('false');
  await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).not.toContain('lazyPoint');
  await expect(page.getByText('How is your experience with VONTRA app?')).toBeHidden();
});

test('whoever leaves while their feedback is sent is told that it has arrived', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await page.getByRole('radio', { name: '3 stars' }).click();
  const letGo = await journey.hold('updateAppRating');
  await page.getByRole('button', { name: 'Submit feedback' }).click();
  await journey.sandbox.ask('held', { operation: 'updateAppRating' });
  await page.goBack();
  await journey.sees('MainScreen');
  await letGo();
  await expect(page.getByText('Thank you! Your feedback has reached us.')).toBeVisible();
});

test('the newest rating stands, though the server stores an older one late', async ({ page, journey, sandbox }) => {
  await page.clock.install();
  await journey.start('meera');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  const rate = async (stars: string) => {
    await page.getByRole('radio', { name: stars }).click();
    await page.getByRole('button', { name: 'Submit feedback' }).click();
  };
  const stored = async () => (await sandbox.ask<{ data: object }>('graphql', { person: 'meera', query })).data;
  const query = '{ appRating { rating } }';
  await journey.next('updateAppRating', { kind: 'late', seconds: 30, times: 2 });
  // The newer one goes out twice as well.
  await journey.next('updateAppRating', { kind: 'lose' });
  await rate('2 stars');
  await expect(page.getByText(/^We do not know yet whether your feedback has reached us/)).toBeVisible();
  await rate('4 stars');
  await expect(page.getByText('Thank you for the feedback!')).toBeVisible();
  await sandbox.ask('advance', { seconds: 40 });
  expect(await stored()).toMatchObject({ appRating: { rating: 2 } });
  await page.clock.runFor(60_000);
  await expect.poll(stored).toMatchObject({ appRating: { rating: 4 } });
});

test('a rating that was given elsewhere while the phone slept stands', async ({ page, journey, sandbox }) => {
  const elsewhere = (query: string) => sandbox.ask('graphql', { person: 'meera', query });
  const quiet = watchRequests(page);
  await page.clock.install();
  await journey.start('meera');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await journey.next('updateAppRating', { kind: 'lose', times: 2 });
  for (const stars of ['2 stars', '4 stars']) {
    await page.getByRole('radio', { name: stars }).click();
    await page.getByRole('button', { name: 'Submit feedback' }).click();
    await quiet();
  }
  await expect(page.getByText('Thank you for the feedback!')).toBeVisible();
  await journey.inBackground({ hours: 8 }, () => elsewhere('mutation { updateAppRating(rating: 5) { success } }'));
  await page.clock.runFor(60_000);
  await quiet();
  expect(await elsewhere('{ appRating { rating } }')).toMatchObject({ data: { appRating: { rating: 5 } } });
});

test('whoever is tired of being asked for a rating keeps the one that was given', async ({
  page,
  journey,
  sandbox,
}) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600 };
  await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  // One more counts as a refusal.
  await sandbox.ask('store', { values: { CONSECUTIVE_NUDGE_CLOSES: '4' } });
  const ask = (query: string) => sandbox.ask('graphql', { person: 'meera', query });
  await ask('mutation { updateAppRating(rating: 3, feedback: "Slow") { success } }');
  await journey.start('meera');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Share this app with your friends').tap();
  await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).toContain('lazyPoint');
  await page.goBack();
  await expect(page.getByText('How was your experience with VONTRA app?')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).last().tap();
  await expect.poll(async () => (await journey.stored()).DEEP_SLEEP_START_TIME).toBeTruthy();
  expect(await ask('{ appRating { rating feedback } }')).toEqual({
    data: { appRating: { rating: 3, feedback: 'Slow' } },
  });
});

test('the question for a rating waits below a page that a link opens', async ({ page, journey, sandbox }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600, isPlayStoreRatingEnabled: true };
  await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Share this app with your friends').tap();
  await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).toContain('lazyPoint');
  await page.goBack();
  const stars = page.getByRole('radio', { name: '4 stars' });
  await stars.tap();
  const letGo = await journey.hold('updateAppRating');
  await page.getByRole('button', { name: 'Sure, I’m in' }).tap();
  await sandbox.ask('link', { url: '/nominee' });
  await expect(page.getByText('Nominee Details').last()).toBeVisible();
  await expect(stars).toBeHidden();
  await page.goBack();
  await expect(stars).toBeChecked();
  await letGo();
  await expect(stars).toBeHidden();
  await expect.poll(() => journey.received('store')).toHaveLength(1);
});

test('a prompt that was refused takes no rating back that was given since', async ({ page, journey, sandbox }) => {
  await page.clock.install();
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600, relaunchSeconds: 0 };
  await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await sandbox.ask('store', { values: { PAUSE_START_TIME: '1', CONSECUTIVE_NUDGE_CLOSES: '4' } });
  await journey.start('kabir');
  const nudge = page.getByText('How was your experience with VONTRA app?');
  await expect(nudge).toBeVisible();
  await journey.next('updateAppRating', { kind: 'late', seconds: 30 });
  await journey.next('updateAppRating', { kind: 'lose' });
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(nudge).toBeHidden();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await page.getByRole('radio', { name: '4 stars' }).click();
  await page.getByRole('button', { name: 'Submit feedback' }).click();
  await expect(page.getByText('Thank you for the feedback!')).toBeVisible();
  await sandbox.ask('advance', { seconds: 40 });
  await page.clock.runFor(60_000);
  const query = '{ appRating { rating } }';
  const stored = () => sandbox.ask('graphql', { person: 'kabir', query });
  await expect.poll(stored).toMatchObject({ data: { appRating: { rating: 4 } } });
});

test("the app's lock is offered as soon as the phone has one, and stays off while there is no room to keep it", async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('device', { appLock: { secure: false, unlocks: true } });
  await journey.start('asha');
  await journey.open('SETTINGS_ROUTE');
  await expect(page.getByText('Change password')).toBeVisible();
  const lock = page.getByRole('switch', { name: 'App Lock' });
  await expect(lock).toHaveCount(0);
  await journey.device({ appLock: { secure: true, unlocks: true } });
  await journey.inBackground({ minutes: 1 });
  await page.evaluate(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('There is no room left', 'QuotaExceededError');
    };
    Object.assign(window, { makeRoom: () => Object.assign(IDBObjectStore.prototype, { put }) });
  });
  await lock.click();
  await expect(page.getByText(/^App Lock is still off: .* free some storage/)).toBeVisible();
  await expect(lock).not.toBeChecked();
  await page.evaluate('makeRoom()');
  await lock.click();
  await expect(lock).toBeChecked();
  await expect.poll(async () => (await journey.stored()).isAppLockEnabled).toBe('true');
});
