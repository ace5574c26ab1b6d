import { startWithFund } from './cart';
import { expect, test } from './journey';
import { checkout } from './paying';
import { endSession, giveLogin, signIn } from './signIn';

test('another person signs in on a phone without signing the first one out', async ({ page, journey, sandbox }) => {
  const rent = { title: 'Rent Receipt Generator', uri: `${sandbox.origin}/pages/save/rent` };
  const webPage = page.frameLocator('iframe[title="Web page"]');
  await journey.open('WEB_SCREEN', rent);
  await journey.start('asha');
  await expect(webPage.getByText('Account of Asha Menon')).toBeVisible();
  // The app ends while the page is open.
  await page.reload();
  await expect(page.getByText('Hello Asha')).toBeVisible();

  await sandbox.ask('link', { url: `${sandbox.origin}/links/forgotPassword?data=old` });
  await page.getByRole('button', { name: 'Go to sign in' }).click();
  await giveLogin(page, 'nina@example.in');
  // Asha's number is verified, Nina's is not.
  await expect(page.getByLabel('Mobile number')).toBeVisible();
  expect(await page.context().cookies()).toEqual([]);
  expect(JSON.stringify(await journey.received('notifications'))).toContain('cleared');
  expect(JSON.stringify(await journey.received('google'))).toContain('signedOut');
});

test('notifications for a user who has signed out offline do not reach the next user', async ({ page, journey }) => {
  const forgotten = async () => (await journey.received('push')).length;
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await expect(page.getByText('Logout')).toBeVisible();
  await journey.device({ online: false });
  await page.getByText('Logout').click();
  await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
  expect(await forgotten()).toBe(0);
  // The phone may end the app before it has a connection again.
  await page.reload();
  await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
  expect(await forgotten()).toBe(0);
  await journey.device({ online: true });
  await expect.poll(forgotten).toBe(1);
  const registration = page.waitForRequest((request) => !!request.postData()?.includes('updateFcmToken'));
  await signIn(page, 'vikram');
  expect(await forgotten()).toBe(1);
  // From now on the server can notify him.
  await registration;
});

test('going back in the browser after signing out does not restore the session', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Logout').click();
  const start = page.getByRole('button', { name: 'Get started' });
  await expect(start).toBeVisible();
  await page.goto('about:blank');
  await page.goBack();
  await expect(start).toBeVisible();
});

test('signing out in one window of the browser, and signing in afterwards, applies to all of them', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  const second = await page.context().newPage();
  await second.goto(journey.sandbox.origin);
  await expect(second.getByText('Hello Asha')).toBeVisible();
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Logout').click();
  await expect(second.getByRole('button', { name: 'Get started' })).toBeVisible();
  await signIn(page, 'vikram');
  await expect(second.getByText('Hello Vikram')).toBeVisible();
  // Reloading does not bring the first user back.
  for (const window of [second, page]) {
    await window.reload();
    await expect(window.getByText('Hello Vikram')).toBeVisible();
  }
});

test('a payment that ends after its session leaves no data of the payer', async ({ page, journey, sandbox }) => {
  await startWithFund(sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('asha');
  const press = (name: string) => page.getByRole('button', { name }).click();
  await press('Proceed to payment');
  await press('Next');
  await page.getByTestId('otp-base-input').fill(await journey.codeFor('9820011007'));
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  await page.getByRole('textbox').first().fill('asha@okaxis');
  await press('Proceed to payment');
  await press('I understand');
  const pay = checkout(page).getByRole('button', { name: 'Pay' });
  await expect(pay).toBeVisible();
  await endSession(page, journey, 'asha');
  await pay.click();
  await expect(pay).toBeHidden();
  await signIn(page, 'vikram');
  await expect(page.getByRole('alert')).toBeHidden();
  expect(JSON.stringify(await journey.stored())).not.toContain('okaxis');
});

test('a mandate that the bank approves too late is not sent for the next user', async ({ page, journey }) => {
  const sent: string[] = [];
  page.on('request', (request) => {
    if (request.postData()?.includes('processMandate')) sent.push(request.url());
  });
  const sips = [{ fund: 648, amount: 12_000 }];
  await journey.arrange('arjun', { afresh: true, sips, mandate: 0, bank: 'verified' });
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await journey.start('arjun');
  await expect(page.getByLabel('Auto-pay amount')).toHaveValue('₹ 40,000');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await journey.next('processMandate', { kind: 'delay', milliseconds: 15_000 });
  const asked = page.waitForRequest((request) => !!request.postData()?.includes('processMandate'));
  await checkout(page).getByRole('button', { name: 'Pay' }).click();
  const late = await asked;
  await endSession(page, journey, 'arjun');
  await signIn(page, 'vikram');
  await late.response();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('Hello Vikram')).toBeVisible();
  expect(sent).toHaveLength(1);
});

test('a password change whose answer is lost too late is not followed up for the next user', async ({
  page,
  journey,
}) => {
  await journey.open('SETTINGS_ROUTE');
  await journey.start('asha');
  const sent: string[] = [];
  let letGo = () => {};
  const release = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  await page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes('changePassword')) return route.fallback();
    sent.push(route.request().url());
    await release;
    await route.abort();
  });
  await page.getByText('Change password').click();
  await page.getByLabel('Old password', { exact: true }).fill('sandbox-pass');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await page.getByLabel('Enter new password', { exact: true }).click();
  await page.getByLabel('Enter new password', { exact: true }).fill('a-new-password');
  await page.getByRole('button', { name: 'CONTINUE' }).click();
  await expect.poll(() => sent.length).toBe(1);
  await endSession(page, journey, 'asha');
  await signIn(page, 'vikram');
  const lost = page.waitForEvent('requestfailed', (request) => !!request.postData()?.includes('changePassword'));
  letGo();
  await lost;
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('Hello Vikram')).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
  expect(sent).toHaveLength(1);
});

test('a document that arrives too late is neither saved for the next user nor offered to them', async ({
  page,
  journey,
}) => {
  await journey.arrange('arjun', { afresh: true, holdings: [{ fund: 380, amount: 50_000, daysAgo: 20 }] });
  await journey.start('arjun');
  await journey.open('REPORTS_SCREEN');
  await page.getByText('ELSS (80C)').tap();
  await expect(page.getByRole('radio').first()).toBeChecked();
  const saved: string[] = [];
  page.on('download', (download) => saved.push(download.suggestedFilename()));
  const isProof = (url: string) => url.includes('get-provisional-statement');
  const asked = page.waitForRequest((request) => isProof(request.url()));
  await page.route(
    ({ pathname }) => isProof(pathname),
    async (route) => {
      const answer = await route.fetch();
      await release;
      await route.fulfill({ response: answer });
    },
  );
  let letGo = () => {};
  const release = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  await page.getByRole('button', { name: 'Download', exact: true }).click();
  const late = await asked;
  await endSession(page, journey, 'arjun');
  await signIn(page, 'vikram');
  letGo();
  await (await late.response())?.finished();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('Hello Vikram')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Open', exact: true })).toBeHidden();
  expect(saved).toEqual([]);
});
