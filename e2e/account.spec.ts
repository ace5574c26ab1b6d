import type { Page } from '@playwright/test';
import { SANDBOX_PASSWORD } from '../sandbox/people';
import { watchRequests } from '../scripts/quiet';
import { expect, test } from './journey';

async function changePassword(page: Page, from: string, to: string) {
  await page.getByText('Change password').tap();
  await expect(page.getByLabel('Old password', { exact: true })).toHaveValue('');
  await page.getByLabel('Old password', { exact: true }).fill(from);
  await page.getByRole('button', { name: 'NEXT' }).tap();
  // Without this tap, the next one would count as the second half of a double tap.
  await page.getByLabel('Enter new password', { exact: true }).tap();
  await expect(page.getByLabel('Enter new password', { exact: true })).toHaveValue('');
  await page.getByLabel('Enter new password', { exact: true }).fill(to);
  await page.getByRole('button', { name: 'CONTINUE' }).tap();
}

test('a new password needs the old one, and ends the session', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await expect(page.getByText('Asha Menon')).toBeVisible();
  await page.getByText('Settings').tap();

  await changePassword(page, 'not-my-password', 'a-new-password');
  await expect(page.getByText('Wrong old password')).toBeVisible();
  await journey.next('changePassword', { kind: 'lose' });
  await changePassword(page, SANDBOX_PASSWORD, ' a new password');
  await expect(page.getByText('Password has been changed successfully')).toBeVisible();
  await expect(page.getByText('Logged out successfully')).toBeVisible();
  await expect.poll(async () => (await journey.stored()).TOKEN).toBeUndefined();
  // A blank counts, too.
  const signIn = 'loginAndGetVerifiedContacts(email: "asha@example.in", password: " a new password") { userId }';
  expect(await sandbox.graphql(`mutation { ${signIn} }`)).toMatchObject({ data: { loginAndGetVerifiedContacts: {} } });
});

test('the FAQ can be searched, and the support can be reached by mail', { tag: '@main' }, async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  await page.getByPlaceholder('Search for FAQs').fill('kyc');
  await page
    .getByText(/KYC.*\?/)
    .first()
    .tap();
  await page.getByPlaceholder('Search for FAQs').fill('');
  await expect(page.getByRole('tab', { name: 'Mutual Funds' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('button', { name: 'Contact Us' }).tap();
  await page.getByText('Email for tax filing').tap();
  await expect.poll(async () => JSON.stringify(await journey.received('opener'))).toContain('mailto:support@');
});

test('a failed search of the FAQ does not show the results of an earlier one', async ({ page, journey }) => {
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

test('parts of the account that failed to load are listed once they load, while the page stays open', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  for (const operation of ['GetUserDetails', 'GetUserDetailsAndPendingActions']) {
    await journey.next(operation, { kind: 'fail', status: 500, times: 99 });
  }
  await journey.start('kabir');
  await expect(page.getByText('Find a fund')).toBeVisible();
  await journey.open('ACCOUNT_DETAILS_ROUTE');
  await journey.advanceUntil(page.getByText('Nominee details'));
  await expect(page.getByText('KYC details')).toBeHidden();
  await sandbox.ask('mend');
  await page.clock.runFor(30_000);
  await expect(page.getByText('KYC details')).toBeVisible();
});

test('until the user record has loaded, nothing can be changed and no password mail is sent', { tag: '@main' }, async ({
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

test('the app asks for a rating once, then with a small prompt, and the rating is kept', async ({ page, journey }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600 };
  await journey.sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.start('asha');
  await expect(page.getByText('Find a fund')).toBeVisible();
  // After sharing the app with friends, the user is asked for a rating on the way back.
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

test('the app is shared once for a double tap, and says that it is up to date', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Share this app with your friends').dblclick();
  const shared = async () => (await journey.received('share')).length;
  await expect.poll(shared).toBe(1);
  // If the double tap had shared the app twice, the second share would have arrived by the next one.
  await page.clock.install({ time: Date.now() + 2000 });
  await page.getByText('Share this app with your friends').click();
  await expect.poll(shared).toBe(2);
  await page.getByText('App update').click();
  await expect(page.getByText('App is at the latest update available')).toBeVisible();
});

test('a user who has rated the app on their own is not asked for a rating', async ({ page, journey, sandbox }) => {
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
  // The rating prompt that waited for Home is dropped.
  await expect.poll(async () => (await journey.stored()).RATING_SHEET_OPEN).toBe('false');
  await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).not.toContain('lazyPoint');
  await expect(page.getByText('How is your experience with VONTRA app?')).toBeHidden();
});

test('a user who leaves while feedback is being sent is told that it has arrived', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await page.getByRole('radio', { name: '3 stars' }).click();
  const release = await journey.hold('updateAppRating');
  await page.getByRole('button', { name: 'Submit feedback' }).click();
  await journey.sandbox.ask('held', { operation: 'updateAppRating' });
  await page.goBack();
  await journey.sees('MainScreen');
  await release();
  await expect(page.getByText('Thank you! Your feedback has reached us.')).toBeVisible();
});

test('the newest rating counts, though the server stores an older one late', async ({ page, journey, sandbox }) => {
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
  // The newer rating is also sent twice.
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

test('a rating that was given on another device while the phone slept is kept', async ({ page, journey, sandbox }) => {
  const onOtherDevice = (query: string) => sandbox.ask('graphql', { person: 'meera', query });
  const quiet = watchRequests(page);
  await page.clock.install();
  await journey.start('meera');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await journey.next('updateAppRating', { kind: 'fail', status: 503, times: 2 });
  for (const stars of ['2 stars', '4 stars']) {
    await page.getByRole('radio', { name: stars }).click();
    await page.getByRole('button', { name: 'Submit feedback' }).click();
    await quiet();
  }
  await expect(page.getByText('Thank you for the feedback!')).toBeVisible();
  await journey.inBackground({ hours: 8 }, () => onOtherDevice('mutation { updateAppRating(rating: 5) { success } }'));
  await page.clock.runFor(60_000);
  await quiet();
  expect(await onOtherDevice('{ appRating { rating } }')).toMatchObject({ data: { appRating: { rating: 5 } } });
});

test('closing the rating prompt again and again keeps the rating that was given', async ({
  page,
  journey,
  sandbox,
}) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600 };
  await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  // Closing the prompt once more counts as a refusal.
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

test('the rating prompt waits below a page that a link opens', async ({ page, journey, sandbox }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600, isPlayStoreRatingEnabled: true };
  await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Share this app with your friends').tap();
  await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).toContain('lazyPoint');
  await page.goBack();
  const stars = page.getByRole('radio', { name: '4 stars' });
  await stars.tap();
  const release = await journey.hold('updateAppRating');
  await page.getByRole('button', { name: 'Sure, I’m in' }).tap();
  await sandbox.ask('link', { url: '/nominee' });
  await expect(page.getByText('Nominee Details').last()).toBeVisible();
  await expect(stars).toBeHidden();
  await page.goBack();
  await expect(stars).toBeChecked();
  await release();
  await expect(stars).toBeHidden();
  await expect.poll(() => journey.received('store')).toHaveLength(1);
});

test('refusing the rating prompt does not undo a rating that was given since', async ({ page, journey, sandbox }) => {
  await page.clock.install();
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600, relaunchSeconds: 0, isPlayStoreRatingEnabled: true };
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
  // Only the happiest users are sent to the store.
  expect(await journey.received('store')).toEqual([]);
});

test('the app lock is offered as soon as the phone has a lock, and stays off while it can not be stored', async ({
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
  // Only who can unlock the phone can switch it.
  await journey.device({ appLock: { secure: true, unlocks: false } });
  await lock.click();
  await journey.device({ appLock: { secure: true, unlocks: true } });
  await lock.click();
  await expect(lock).toBeChecked();
  await expect.poll(async () => (await journey.stored()).isAppLockEnabled).toBe('true');
});
