import type { Page } from '@playwright/test';
import type { Fault } from '../sandbox/faults';
import type { SentMessage } from '../sandbox/world';
import { delay, expect, test } from './journey';
import { agreeAndBegin, giveEmail, giveLogin, signIn } from './signIn';

const app = (page: Page) => page.getByRole('tab', { name: 'Dashboard' });
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function givePhone(page: Page, phone: string) {
  await page.getByLabel('Mobile number').fill(phone);
  await press(page, 'Continue');
  await expect(page.getByLabel('One-time code')).toBeVisible();
}

const enterCode = (page: Page, code: string) => page.getByLabel('One-time code').fill(code);
const other = (code: string) => (code === '111111' ? '222222' : '111111');

/** Picks an account in the browser build's stand-in for the account chooser. */
async function choose(page: Page, service: 'Google' | 'Apple', email: string) {
  await press(page, `Continue with ${service}`);
  await page.getByPlaceholder('Another address').fill(email);
  await press(page, 'Use this address');
}

test('a new user signs up by email, proves the phone and stays signed in', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start();
  await agreeAndBegin(page);
  await page.getByLabel('Email ID').fill('priya@mail');
  await page.getByLabel('Email ID').blur();
  await expect(page.getByText('Please enter a valid email ID')).toBeVisible();
  await giveEmail(page, ' priya@mail.example ');
  await page.getByLabel('New password').fill('monsoon-2026');
  // The height that the keyboard leaves on a small phone.
  await page.setViewportSize({ width: 360, height: 330 });
  await expect(page.getByRole('button', { name: 'Sign up' })).toBeInViewport({ ratio: 1 });
  await journey.next('register', { kind: 'refuse', message: 'Please try again in a minute.' });
  await press(page, 'Sign up');
  await expect(page.getByText('Please try again in a minute.')).toBeVisible();
  // The account is created, but the answer is lost.
  await journey.next('register', { kind: 'lose' });
  await press(page, 'Sign up');
  await expect(page.getByRole('button', { name: 'Continue' })).toBeInViewport({ ratio: 1 });
  await expect(page.getByLabel('Mobile number')).toBeInViewport({ ratio: 1 });
  await givePhone(page, '09000000001');
  const code = await journey.codeFor('9000000001');
  await enterCode(page, code);
  await expect(app(page)).toBeVisible();
  await page.reload();
  await expect(app(page)).toBeVisible();

  const reported = JSON.stringify([...(await journey.received('funnel')), ...(await journey.received('engagement'))]);
  expect(reported).toContain('OTPVerifications');
  expect(reported).not.toContain(code);
  expect(reported).not.toContain('monsoon-2026');
});

test('users can sign in and verify a number on a phone without free storage', async ({ page, journey }) => {
  await journey.start();
  await agreeAndBegin(page);
  await page.evaluate(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('There is no room left', 'QuotaExceededError');
    };
  });
  await giveLogin(page, 'nina@example.in');
  await givePhone(page, '9820011001');
  await enterCode(page, await journey.codeFor('9820011001'));
  await expect(app(page)).toBeVisible();
});

test('a Google account creates a new account, and a dismissed chooser does nothing', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start();
  await agreeAndBegin(page);
  await press(page, 'Continue with Google');
  await press(page, 'Cancel');
  await choose(page, 'Google', 'priya@mail.example');
  await press(page, 'Skip now');
  await expect(page.getByText('Hello Priya')).toBeVisible();
});

test('an Apple user can sign in again, although Apple shares the address only once', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('device', { os: 'ios', remoteConfig: { app_settings: '{"enableGmailOniOS":true}' } });
  await journey.start();
  await agreeAndBegin(page);
  await choose(page, 'Apple', 'priya@mail.example');
  await press(page, 'Skip now');
  await expect(app(page)).toBeVisible();
  await sandbox.ask('dropSession', { person: 'priya@mail.example' });
  await page.reload();
  await agreeAndBegin(page);
  await choose(page, 'Apple', 'priya@mail.example');
  await press(page, 'Skip now');
  await expect(app(page)).toBeVisible();
});

test('a hidden Apple address is refused before anything is sent', async ({ page, journey, sandbox }) => {
  await sandbox.ask('device', { os: 'ios', remoteConfig: { app_settings: '{"enableGmailOniOS":true}' } });
  await journey.start();
  await agreeAndBegin(page);
  await choose(page, 'Apple', 'x7@privaterelay.appleid.com');
  await expect(page.getByText('Apple did not share your email')).toBeVisible();
  await expect(page.getByText('Sign in or sign up')).toBeVisible();
});

test('a mistyped email, a wrong password and an unreachable server leave the input as it is', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.start();
  await agreeAndBegin(page);
  await giveEmail(page, 'vikram@example');
  await expect(page.getByText('Please enter a valid email ID')).toBeVisible();
  await giveLogin(page, 'vikram@example.in', 'not this one');
  await expect(page.getByText('This password does not match the email.')).toBeVisible();
  // The password is right this time, so nobody should be led to reset it.
  const message = 'Too many people are signing in. Please try again in a minute.';
  await journey.next('loginAndGetVerifiedContacts', { kind: 'refuse', message });
  await page.getByLabel('Password', { exact: true }).fill('sandbox-pass');
  await press(page, 'Sign in');
  await expect(page.getByText(message)).toBeVisible();
  // It may be about the password, so it stays.
  await page.clock.runFor(10_000);
  await expect(page.getByText(message)).toBeVisible();
  await journey.next('loginAndGetVerifiedContacts', { kind: 'fail', status: 503 });
  await press(page, 'Sign in');
  await expect(page.getByText('We could not reach Vontra')).toBeVisible();
  await press(page, 'Sign in');
  await expect(app(page)).toBeVisible();
});

test.describe('a phone code', () => {
  const phone = '9000000002';
  test.beforeEach(async ({ journey, sandbox }) => {
    const remoteConfig = { app_settings: '{"otpChannels":{"whatsapp":true}}' };
    await sandbox.ask('device', { remoteConfig, phoneHint: `+91 ${phone}` });
    await journey.start('nina');
  });

  test('that is wrong five times must be asked for again', async ({ page, journey, sandbox }) => {
    await givePhone(page, phone);
    const code = await journey.codeFor(phone);
    // This is too early, and sends nothing.
    await page.getByRole('button', { name: /^Resend OTP in/ }).click({ force: true });
    for (let tries = 0; tries < 5; tries++) {
      await enterCode(page, other(code));
      await expect(page.getByText('Incorrect OTP')).toBeVisible();
      await expect(page.getByLabel('One-time code')).toHaveValue('');
    }
    await enterCode(page, code);
    await expect(page.getByText('Too many wrong codes. Ask for a new one.')).toBeVisible();
    await expect(page.getByText(/^Resend OTP in/)).toBeHidden();
    await enterCode(page, '12');
    await press(page, 'Resend OTP');
    await expect(page.getByLabel('One-time code')).toHaveValue('');
    await expect.poll(() => journey.codeFor(phone)).not.toBe(code);
    const ways = (await sandbox.read<SentMessage[]>('sent')).map(({ by }) => by);
    expect(ways.sort()).toEqual(['sms', 'sms', 'whatsapp']);
    await enterCode(page, await journey.codeFor(phone));
    await expect(app(page)).toBeVisible();
  });

  test('that has expired must be asked for again', async ({ page, journey, sandbox }) => {
    await givePhone(page, phone);
    const code = await journey.codeFor(phone);
    await journey.advance({ minutes: 11 });
    await sandbox.ask('sms', { text: `${code} is your Vontra code.` });
    await expect(page.getByText('This code has expired. Ask for a new one.')).toBeVisible();
    await press(page, 'Resend OTP');
    await expect.poll(() => journey.codeFor(phone)).not.toBe(code);
    await sandbox.ask('sms', { text: `${await journey.codeFor(phone)} is your Vontra code.` });
    await expect(app(page)).toBeVisible();
  });

  test('is checked again after the server was unreachable', async ({ page, journey }) => {
    await expect(page.getByLabel('Mobile number')).toHaveValue(phone);
    await givePhone(page, phone);
    const code = await journey.codeFor(phone);
    await page.route('**/graphql', (route) => route.abort());
    await enterCode(page, code);
    await expect(page.getByText('We could not reach Vontra.')).toBeVisible({ timeout: 60_000 });
    await page.unroute('**/graphql');
    await press(page, 'Try again');
    await expect(app(page)).toBeVisible();
  });

  test('that could not be checked is looked up once the server can be reached', async ({ page, journey }) => {
    await page.clock.install();
    await givePhone(page, phone);
    const code = await journey.codeFor(phone);
    await page.route('**/graphql', (route) => route.abort());
    await enterCode(page, code);
    await expect(page.getByText('Checking …')).toBeVisible();
    await page.goBack();
    await page.clock.runFor(60_000);
    await page.unroute('**/graphql');
    await journey.advanceUntil(page.getByText(/ is (verified|not verified yet)\.$/));
  });

  test('that was correct counts, although the answers to it and to moving the number are lost', async ({
    page,
    journey,
  }) => {
    const numberOfVikram = '9820011002';
    await givePhone(page, numberOfVikram);
    await journey.next('verifyOtpV2', { kind: 'lose' });
    await journey.next('mapUser', { kind: 'lose' });
    await enterCode(page, await journey.codeFor(numberOfVikram));
    await expect(app(page)).toBeVisible();
  });

  test('is not shown as sent if the server has not sent it', async ({ page }) => {
    await page.route('**/graphql', async (route) => {
      if (!route.request().postData()?.includes('addContactAndSendOtp')) return route.fallback();
      return route.fulfill({ json: { data: { addContactAndSendOtp: { success: false, __typename: 'Outcome' } } } });
    });
    await givePhone(page, phone);
    await expect(page.getByText('We could not send the code. Please ask for it again.')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Resend OTP', exact: true })).toBeEnabled();
  });

  test('that the server refuses to send shows the reason', async ({ page, journey }) => {
    const message = 'This number gets no messages. Please give another one.';
    await journey.next('addContactAndSendOtp', { kind: 'refuse', message });
    await givePhone(page, phone);
    await expect(page.getByText(`We could not send the code. ${message}`)).toBeVisible();
    await expect(page.getByRole('button', { name: 'Resend OTP', exact: true })).toBeEnabled();
  });

  test('is read from the message, and does not take the number of an investor', async ({ page, journey, sandbox }) => {
    const numberOfAsha = '9820011007';
    await givePhone(page, numberOfAsha);
    const code = await journey.codeFor(numberOfAsha);
    await sandbox.ask('sms', { text: `${numberOfAsha}: ${code} is your Vontra code.` });
    await expect(page.getByText('This number already exists with another account.')).toBeVisible();
    await press(page, 'Use another number');
    await expect(page.getByLabel('Mobile number')).toHaveValue(numberOfAsha);
  });

  test('can be requested again after half a minute, even if the phone sets its clock back', async ({ page }) => {
    await page.clock.install();
    await givePhone(page, phone);
    await page.clock.setSystemTime(Date.now() - 3_600_000);
    await page.clock.runFor(60_000);
    await expect(page.getByRole('button', { name: 'Resend OTP', exact: true })).toBeEnabled();
  });

  test('counts if another device has already used it for the same number', async ({ page, journey }) => {
    await givePhone(page, phone);
    const code = await journey.codeFor(phone);
    const number = `countryCode: "+91", phoneNumber: "${phone}"`;
    await journey.onOtherDevice('nina', `verifyOtpV2(${number}, token: "${code}") { __typename }`);
    await enterCode(page, code);
    await expect(page.getByText(`+91 ${phone} is verified.`)).toBeVisible();
  });

  test('is read after a late message for another number of the same phone', async ({ page, journey, sandbox }) => {
    await givePhone(page, '9876500022');
    const late = await journey.codeFor('9876500022');
    await page.goBack();
    await givePhone(page, phone);
    const own = await journey.codeFor(phone);
    const verified = await journey.hold('verifyOtpV2');
    await sandbox.ask('sms', { text: `${late} is your Vontra code.` });
    await expect(page.getByText('Checking …')).toBeVisible();
    await sandbox.ask('sms', { text: `${own} is your Vontra code.` });
    await verified();
    await expect(app(page)).toBeVisible();
  });
});

test('a reset link sets a new password once and leads to signing in', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start();
  await agreeAndBegin(page);
  await giveEmail(page, 'vikram@example.in');
  await journey.next('forgetPassword', { kind: 'refuse', message: 'Not now' });
  await press(page, 'Forgot Password');
  await expect(page.getByText('The link was not sent')).toBeVisible();
  await expect(page.getByText('Operation failed. Not now')).toBeVisible();
  await journey.next('forgetPassword', { kind: 'lose', times: 2 });
  await press(page, 'Resend');
  await expect(page.getByText('Look into your mails')).toBeVisible();
  await press(page, 'Resend');
  await expect(page.getByText('Password reset link has been sent successfully')).toBeVisible();
  const url = await journey.linkFor('vikram@example.in');

  const reset = async (password: string) => {
    await sandbox.ask('link', { url });
    // The page of the first link may still be closing below.
    await page.getByLabel('New password').last().fill(password);
    await press(page, 'Reset password');
  };
  // The password is set, but the answer is lost.
  await journey.next('resetPassword', { kind: 'lose' });
  await reset('a new password');
  await expect(page.getByText('Sign in or sign up')).toBeVisible();
  await reset('another password');
  await expect(page.getByText('This link has expired or was used before.')).toBeVisible();
  await press(page, 'Send a new link');
  await expect(page.getByRole('heading', { name: 'Password reset link sent' }).last()).toBeVisible();
  await expect.poll(() => journey.linkFor('vikram@example.in')).not.toBe(url);
  await press(page, 'Back to sign in');
  await giveLogin(page, 'vikram@example.in', 'a new password');
  await expect(app(page)).toBeVisible();
});

test('a signed-in user who has forgotten the password returns to the settings', async ({ page, journey }) => {
  await journey.start('kabir');
  await journey.open('SETTINGS_ROUTE');
  await page.getByText('Change password').click();
  await page.getByText('Forgot password?').click();
  await expect(page.getByRole('heading', { name: 'Password reset link sent' })).toBeVisible();
  await expect(page.getByText('Back to sign in')).toBeHidden();
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await expect(page.getByText('Change password')).toBeVisible();
});

test('a user who requests a reset link can leave before it is sent', async ({ page, journey, sandbox }) => {
  await journey.start();
  await agreeAndBegin(page);
  await giveEmail(page, 'vikram@example.in');
  await journey.next('forgetPassword', { kind: 'hold' });
  await press(page, 'Forgot Password');
  await sandbox.ask('held', { operation: 'forgetPassword' });
  await expect(page.getByText('Sending the link …')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Enter your password')).toBeVisible();
  await sandbox.ask('release');
  await expect(page.getByText('Password reset link has been sent successfully')).toBeVisible();
});

test('the message about a reset link that was requested by mistake names its address', async ({ page, journey }) => {
  await journey.start();
  await agreeAndBegin(page);
  await giveEmail(page, 'vikram@example.in');
  const release = await delay(page, 'forgetPassword');
  await press(page, 'Forgot Password');
  await expect(page.getByText('Sending the link …')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await giveEmail(page, 'asha@example.in');
  await press(page, 'Forgot Password');
  await expect(page.getByText('Password reset link has been sent successfully', { exact: true })).toBeVisible();
  await journey.next('forgetPassword', { kind: 'refuse', message: 'No more mails today' });
  release();
  await expect(page.getByText('vikram@example.in: The link was not sent. No more mails today')).toBeVisible();
});

test('a user who notices a typo in the address can go back while the account is being created', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start();
  await agreeAndBegin(page);
  await giveEmail(page, 'prya@mail.example');
  await page.getByLabel('New password').fill('monsoon-2026');
  const release = await journey.hold('register');
  await press(page, 'Sign up');
  await sandbox.ask('held', { operation: 'register' });
  await expect(page.getByText('Opening your account …')).toBeVisible();
  await press(page, 'Back');
  await page.getByLabel('Email ID').fill('priya@mail.');
  await release();
  await expect(page.getByText(/^Your account for prya@mail.example is open/)).toBeVisible();
  await expect(page.getByLabel('Email ID')).toHaveValue('priya@mail.');

  // Going back cancels the whole sign-in, though the server has accepted it.
  await giveEmail(page, 'nina@example.in');
  await page.getByLabel('Password', { exact: true }).fill('sandbox-pass');
  const letIn = await journey.hold('getMappedUser');
  await press(page, 'Sign in');
  await sandbox.ask('held', { operation: 'getMappedUser' });
  await page.goBack();
  await letIn();
  await giveEmail(page, 'vikram@example.in');
  await expect(page.getByText('Enter your password')).toBeVisible();
  expect((await journey.stored()).auth_key).toBeUndefined();

  // It waits for a user who looks at another page.
  await page.getByLabel('Password', { exact: true }).fill('sandbox-pass');
  const signIn = await journey.hold('loginAndGetVerifiedContacts');
  await press(page, 'Sign in');
  await sandbox.ask('held', { operation: 'loginAndGetVerifiedContacts' });
  await sandbox.ask('link', { url: `${sandbox.origin}/links/forgotPassword?data=old` });
  await expect(page.getByRole('button', { name: 'Go to sign in' })).toBeVisible();
  await signIn();
  await expect(page.getByText('Go back to go on as vikram@example.in.')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Hello Vikram')).toBeVisible();
});

test('a refused sign-up shows its own reason, also after one without an answer; the same password signs in', async ({
  page,
  journey,
}) => {
  await journey.start();
  await agreeAndBegin(page);
  await giveEmail(page, 'priya@mail.example');
  await page.getByLabel('New password').fill('monsoon-2026');
  const losesConnection = async (fault: Fault) => {
    await journey.next('register', { ...fault, times: 2 });
    await journey.next('loginAndGetVerifiedContacts', { kind: 'fail', status: 502, times: 3 });
    await press(page, 'Sign up');
    await expect(page.getByText(/^We could not reach Vontra/)).toBeVisible();
  };
  await losesConnection({ kind: 'fail', status: 502 });
  await journey.next('register', { kind: 'refuse', message: 'Please try again in a minute.' });
  await press(page, 'Sign up');
  await expect(page.getByText('Please try again in a minute.')).toBeVisible();
  // The account is created, but the app can't find out.
  await losesConnection({ kind: 'lose' });
  await press(page, 'Sign up');
  await expect(page.getByText('Verify your mobile number')).toBeVisible();
});

test('a user who leaves the second try is told that the first one created the account', async ({ page, journey }) => {
  await journey.start();
  await agreeAndBegin(page);
  await giveEmail(page, 'priya@mail.example');
  const password = page.getByLabel('New password');
  await password.fill('monsoon-2026');
  // The account is created, but the app can't find out.
  await journey.next('register', { kind: 'lose', times: 2 });
  await journey.next('loginAndGetVerifiedContacts', { kind: 'fail', status: 502, times: 3 });
  await press(page, 'Sign up');
  await expect(page.getByText(/^We could not reach Vontra/)).toBeVisible();
  await password.fill('winter-2026');
  await press(page, 'Sign up');
  await expect(page.getByText(/^Your account is open, with the password that you chose first/)).toBeVisible();
  await password.fill('spring-2027');
  const release = await journey.hold('register');
  await press(page, 'Sign up');
  await journey.sandbox.ask('held', { operation: 'register' });
  await press(page, 'Back');
  await release();
  await expect(page.getByText(/is open, with the password that you chose first/)).toBeVisible();
});

test('resetting the password while signed in signs the user out', async ({ page, journey, sandbox }) => {
  await journey.start('vikram');
  await expect(app(page)).toBeVisible();
  await sandbox.graphql('mutation { forgetPassword(email: "vikram@example.in") { success } }');
  const url = await journey.linkFor('vikram@example.in');
  await sandbox.ask('link', { url });
  await press(page, 'Back');
  await expect(page.getByText('Hello Vikram')).toBeVisible();
  await sandbox.ask('push', { message: { data: { path: url } }, tapped: true });
  await page.getByLabel('New password').fill('a new password');
  await journey.next('resetPassword', { kind: 'refuse', message: 'This was your last one.' });
  await press(page, 'Reset password');
  await expect(page.getByText('Operation failed. This was your last one.')).toBeVisible();
  // The reset ends every session, including the one in which the app asks for the outcome.
  await journey.next('resetPassword', { kind: 'lose' });
  await press(page, 'Reset password');
  await expect(page.getByText('Your new password is set. One moment …')).toBeVisible();
  await expect(page.getByText('Sign in or sign up')).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
  const reported = JSON.stringify([...(await journey.received('funnel')), ...(await journey.received('engagement'))]);
  expect(reported).toContain('Notification Clicked');
  expect(reported.includes(new URL(url).search)).toBe(false);
});

test("resetting a password on another user's phone does not interrupt that user", async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('kabir');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  const form = page.getByLabel('Share a few words of feedback');
  await form.fill('Half a word');
  await sandbox.graphql('mutation { forgetPassword(email: "asha@example.in") { success } }');
  await sandbox.ask('link', { url: await journey.linkFor('asha@example.in') });
  await page.getByLabel('New password').fill('a new password');
  await press(page, 'Reset password');
  await expect(page.getByText('The new password of asha@example.in is set.')).toBeVisible();
  await expect(form).toHaveValue('Half a word');
  await press(page, 'Back');
  await expect(page.getByText('Hello Kabir')).toBeVisible();
});

test('going back from a reset link before its screen has loaded returns to the app', async ({
  page,
  journey,
  sandbox,
}) => {
  // The code of the screen never arrives.
  await page.route('**/ResetPassword*.js', () => {});
  await journey.start('vikram');
  await expect(app(page)).toBeVisible();
  await sandbox.graphql('mutation { forgetPassword(email: "vikram@example.in") { success } }');
  await sandbox.ask('link', { url: await journey.linkFor('vikram@example.in') });
  await press(page, 'Back');
  await expect(page.getByText('Hello Vikram')).toBeVisible();
});

test('a reset link opens above a form, which keeps its input', async ({ page, journey, sandbox }) => {
  const form = page.getByLabel('Share a few words of feedback');
  await journey.start('vikram');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await form.fill('Half a word');
  await sandbox.ask('link', { url: `${sandbox.origin}/links/forgotPassword?data=old` });
  await press(page, 'Go to sign in');
  await expect(page.getByText('Sign in or sign up')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('This link is not valid any more')).toBeVisible();
  await press(page, 'Back');
  await expect(form).toHaveValue('Half a word');
});

test('a link that needs an account waits until the visitor has signed in, and opens once', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start();
  await agreeAndBegin(page);
  await sandbox.ask('link', { url: '/feedback' });
  await giveLogin(page, 'vikram@example.in');
  await expect(page.getByRole('heading', { name: 'Give us feedback' })).toBeVisible();
  await page.goBack();
  await expect(app(page)).toBeVisible();
  await page.reload();
  await expect(app(page)).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Give us feedback' })).toBeHidden();
});

test('a link still opens after the user had to choose a new password first', async ({ page, journey, sandbox }) => {
  await journey.start();
  await sandbox.ask('link', { url: '/nominee' });
  await expect(page.getByText('Your link opens once you have signed in.')).toBeVisible();
  await agreeAndBegin(page);
  await giveEmail(page, 'meera@example.in');
  await press(page, 'Forgot Password');
  await sandbox.ask('link', { url: await journey.linkFor('meera@example.in') });
  await page.getByLabel('New password').fill('a new password');
  await press(page, 'Reset password');
  await expect(page.getByText('Sign in or sign up')).toBeVisible();
  await giveLogin(page, 'meera@example.in', 'a new password');
  await expect(page.getByText('Current share: 100%')).toBeVisible();
  await page.goBack();
  await expect(app(page)).toBeVisible();
});

test('a visitor who is looking around can also open a reset link', async ({ page, journey, sandbox }) => {
  await journey.start();
  await press(page, 'Skip');
  await expect(app(page)).toBeVisible();
  await sandbox.graphql('mutation { forgetPassword(email: "vikram@example.in") { success } }');
  await sandbox.ask('link', { url: await journey.linkFor('vikram@example.in') });
  await expect(page.getByText('vikram@example.in')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
});

test('no data of the previous user reach the next one', { tag: '@main' }, async ({ page, journey, sandbox }) => {
  const sessions: string[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/graphql')) sessions.push(request.headers()['x-cookie'] ?? '');
  });
  // Declining the changed terms signs Asha out while her record is still loading.
  await sandbox.ask('be', { person: 'asha' });
  await sandbox.ask('oldUser', { person: 'asha' });
  await sandbox.ask('store', { values: { USER_CONSENT: '' } });
  await journey.next('GetUserDetailsAndPendingActions', { kind: 'delay', milliseconds: 6000 });
  const asked = page.waitForRequest((request) => !!request.postData()?.includes('PendingActions'));
  await journey.start();
  await page.getByText('No, Thanks', { exact: true }).click();
  const former = sessions.find(Boolean);
  await signIn(page, 'vikram');
  const before = sessions.length;
  await (await asked).response();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('Hello Vikram')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Hello Vikram')).toBeVisible();
  const later = new Set(sessions.slice(before));
  expect(later.size).toBe(1);
  expect(later).not.toContain(former);
});

test('a user who has left the page of a refused reset is told which account it was for', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start();
  await sandbox.graphql(`mutation { forgetPassword(email: "vikram@example.in") { success } }`);
  await sandbox.ask('link', { url: await journey.linkFor('vikram@example.in') });
  await page.getByLabel('New password').fill('a new password');
  await sandbox.ask('advance', { days: 30 });
  const release = await journey.hold('resetPassword');
  await press(page, 'Reset password');
  await sandbox.ask('held', { operation: 'resetPassword' });
  await press(page, 'Back');
  await release();
  await expect(page.getByText(/^The last try to reset the password of vikram@example.in did not work/)).toBeVisible();
});

test('two accounts are reset side by side, each with its own password', async ({ page, journey, sandbox }) => {
  await journey.start();
  const reset = async (person: string, password: string) => {
    await sandbox.graphql(`mutation { forgetPassword(email: "${person}@example.in") { success } }`);
    await sandbox.ask('link', { url: await journey.linkFor(`${person}@example.in`) });
    await expect(page.getByText(`${person}@example.in`)).toBeVisible();
    // The page of the first link may still be closing below.
    await page.getByLabel('New password').last().fill(password);
    await press(page, 'Reset password');
  };
  const release = await journey.hold('resetPassword');
  await reset('vikram', 'a new password');
  await sandbox.ask('held', { operation: 'resetPassword' });
  await reset('meera', 'another password');
  await release();
  await expect(page.getByText('Sign in or sign up')).toBeVisible();
  await giveLogin(page, 'meera@example.in', 'another password');
  await expect(app(page)).toBeVisible();
});
