import type { SandboxProcess } from '../sandbox/process';
import { startWithFund } from './cart';
import { expect, test } from './journey';

const SCREEN = 'FUND_INVESTMENT_DETAILS_SCREEN';
/** Takes both kinds of investment from 1,000 in steps of 500. */
const STEPPED = 1001;
const SIP_ONLY = 509;

const amount = 'Investment amount';

async function startWithoutNominee(sandbox: SandboxProcess, fund: number) {
  await sandbox.ask('be', { person: 'meera' });
  await sandbox.ask('details', { person: 'meera', nomineeAddress: null });
  await startWithFund(sandbox, fund, { type: 'LUMPSUM_MF' });
}

test('amounts are checked for each kind of investment, and each kind keeps its input', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, STEPPED, { type: 'SIP_MF' });
  await journey.open(SCREEN);
  await journey.start('asha');
  const proceed = page.getByRole('button', { name: 'Proceed to payment' });
  await expect(proceed).toBeEnabled();
  // Typing replaces the amount that the page opens with, also after a tap on it.
  await page.getByLabel(amount).tap();
  await page.keyboard.type('2000');
  await expect(page.getByLabel(amount)).toHaveValue('2,000');

  for (const [typed, problem] of [
    ['900', 'Minimum investment amount is ₹ 1,000'],
    ['1200', 'Amount should be in multiples of ₹ 500'],
    ['500500', 'Maximum investment amount is ₹ 5,00,000'],
  ] as const) {
    await page.getByLabel(amount).fill(typed);
    await expect(page.getByText(problem)).toBeVisible();
    await expect(proceed).toBeDisabled();
  }
  await page.getByLabel(amount).fill('5000');
  await page.getByRole('radio', { name: 'Lumpsum' }).click();
  await expect(page.getByLabel(amount)).toHaveValue('1,000');
  await expect(page.getByText('Choose monthly investment date')).toBeHidden();
  await page.getByRole('button', { name: '+ 500', exact: true }).click();
  await page.getByRole('radio', { name: 'Monthly SIP' }).click();
  await expect(page.getByLabel(amount)).toHaveValue('5,000');
  await page.getByRole('radio', { name: 'Lumpsum' }).click();
  await expect(page.getByLabel(amount)).toHaveValue('1,500');
  // Returning to the field selects all of it, and typing replaces it.
  await page.getByLabel(amount).fill('2000');
  await expect(page.getByLabel(amount)).toHaveValue('2,000');
});

test('the kind that is chosen on a fund page counts, also when the invest screen is still open', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, STEPPED, { type: 'LUMPSUM_MF' });
  await journey.open(SCREEN);
  await journey.start('asha');
  await expect(page.getByRole('radio', { name: 'Lumpsum' })).toBeChecked();
  await journey.open('NEW_FUND_ROUTE', { fundId: STEPPED });
  await page.getByRole('button', { name: /^Monthly SIP/ }).click();
  await expect(page.getByRole('radio', { name: 'Monthly SIP' })).toBeChecked();
});

test('a first payment needs the terms, and the server stores that they were accepted', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('be', { person: 'asha' });
  await startWithFund(sandbox, SIP_ONLY, { type: 'SIP_MF' });
  // With an empty USER_CONSENT, the main screen does not load the consent that was given on another device.
  await sandbox.ask('store', { values: { USER_CONSENT: '', USER_CONSENT_MF: '' } });
  await journey.open(SCREEN);
  await journey.start();
  await page.getByRole('radio', { name: 'Lumpsum' }).click();
  await expect(page.getByText('Only SIP is available for this fund')).toBeVisible();

  const terms = page.getByRole('checkbox', { name: 'I agree to the Terms' });
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await expect(terms).not.toBeChecked();
  await journey.sees('InvestmentDetails');
  await page.getByRole('link', { name: 'Terms and Conditions' }).click();
  await expect(terms).toBeHidden();
  await page.goBack();
  await terms.click();
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await journey.sees('PaymentScreen');
  await expect.poll(async () => (await journey.stored()).USER_CONSENT_MF).toBe('true');
});

test('terms that are accepted offline reach the server once there is a connection', async ({
  page,
  journey,
  sandbox,
}) => {
  const termsOf = async () => {
    const query = '{ userConsent { consentType version } }';
    const { data } = await sandbox.ask<{ data: { userConsent: object[] } }>('graphql', { person: 'asha', query });
    return data.userConsent;
  };
  const changed = { consentType: 'Terms_And_Conditions', version: '2.0' };
  // She has accepted the version before it.
  expect(await termsOf()).toContainEqual({ ...changed, version: '1.0' });
  await sandbox.ask('newConsent', changed);
  await sandbox.ask('be', { person: 'asha' });
  await startWithFund(sandbox, STEPPED, { type: 'LUMPSUM_MF' });
  await sandbox.ask('store', { values: { USER_CONSENT: '', USER_CONSENT_MF: '' } });
  await journey.open(SCREEN);
  await journey.start();
  await page.getByRole('checkbox', { name: 'I agree to the Terms' }).click();
  await journey.device({ online: false });
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await journey.sees('PaymentScreen');
  expect(await termsOf()).not.toContainEqual(changed);
  await journey.device({ online: true });
  await expect.poll(termsOf).toContainEqual(changed);
  await expect.poll(async () => (await journey.stored()).USER_CONSENT_MF).toBe('true');
});

test('a purchase first asks for missing details of the nominee, and then for the terms', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithoutNominee(sandbox, STEPPED);
  await sandbox.ask('store', { values: { USER_CONSENT: '', USER_CONSENT_MF: '' } });
  await journey.open(SCREEN);
  await journey.start();
  const terms = page.getByText('Before proceeding, please read and agree to');
  const colour = () => terms.evaluate((text) => getComputedStyle(text).color);
  const add = page.getByRole('button', { name: 'Add Nominee Details' });
  await expect(add).toBeVisible();
  const calm = await colour();
  await add.click();
  await journey.sees('NomineeDetails');
  const release = await journey.hold('getAllBankAccounts');
  await page.getByRole('button', { name: 'Proceed without nominee' }).click();
  await release();
  // The terms only turn red after a press without accepting them.
  await expect(page.getByRole('button', { name: 'Proceed to payment' })).toBeEnabled();
  await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))));
  expect(await colour()).toBe(calm);
  const silent = await terms.elementHandle();
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await expect.poll(colour).not.toBe(calm);
  // Screen readers say it, too.
  await expect(terms).toHaveAttribute('aria-live', 'polite');
  expect(await silent?.evaluate((text) => text.isConnected)).toBe(false);
});

test('a user who types an amount after adding a nominee has to continue by pressing the button', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithoutNominee(sandbox, STEPPED);
  await page.clock.install();
  await journey.open(SCREEN);
  await journey.start();
  await page.getByRole('button', { name: 'Add Nominee Details' }).click();
  const release = await journey.hold('getAllBankAccounts');
  await page.getByRole('button', { name: 'Proceed without nominee' }).click();
  const amount = page.getByLabel('Investment amount');
  await amount.fill('20000');
  await release();
  const proceed = page.getByRole('button', { name: 'Proceed to payment' });
  await expect(proceed).toBeEnabled();
  await page.clock.runFor(2000);
  await expect(amount).toBeVisible();
  await proceed.click();
  await expect(page.getByText('Choose payment mode')).toBeVisible();
  await expect(page.getByText('₹ 20,000')).toBeVisible();
});

test('an amount that is typed while the page loads is paid, though a nominee has to be added first', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithoutNominee(sandbox, 648);
  await journey.open(SCREEN);
  const release = await journey.hold('GetFundInvestmentPageData');
  await journey.start();
  await expect(page.getByLabel(amount)).toHaveAttribute('placeholder', '5,000');
  // On the way to 50,000 the user types the amount that was there before.
  await page.getByLabel(amount).fill('5000');
  await release();
  await page.keyboard.type('0');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await page.getByRole('button', { name: 'Add Nominee Details' }).click();
  await page.getByRole('button', { name: 'Proceed without nominee' }).click();
  await expect(page.getByText('Choose payment mode')).toBeVisible();
  await expect(page.getByText('₹ 50,000')).toBeVisible();
});

test('a check that fails to load disables the button, says so and can be repeated', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, STEPPED, { type: 'SIP_MF' });
  await journey.open(SCREEN);
  await journey.next('getAllBankAccounts', { kind: 'refuse', message: 'Not now' });
  await journey.start('asha');
  await expect(page.getByText('We could not check your account')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Proceed to payment' })).toBeDisabled();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: 'Proceed to payment' })).toBeEnabled();
});

test('practice money buys without terms or further steps, once for each press, until the wallet is empty', async ({
  page,
  journey,
  sandbox,
}) => {
  const choose = async () => {
    await startWithFund(sandbox, STEPPED, { type: 'LUMPSUM_MF', folioType: 'virtual' });
    await page.goto('about:blank');
    await journey.open(SCREEN);
    await journey.start('vikram');
    await page.getByLabel(amount).fill('50000');
  };
  await journey.next('PlaceVirtualfFolioOrder', { kind: 'lose' });
  for (let order = 0; order < 2; order++) {
    await choose();
    await page.getByRole('button', { name: 'Create Virtual Order' }).click();
    await expect(page.getByText('Order placed successfully')).toBeVisible();
  }
  await choose();
  await expect(page.getByText('Maximum available virtual amount is ₹ 0')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Create Virtual Order' })).toBeDisabled();
});

test('practice money that was spent on another device is subtracted once an order is refused', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, STEPPED, { type: 'LUMPSUM_MF', folioType: 'virtual' });
  await journey.open(SCREEN);
  await journey.start('vikram');
  await page.getByLabel(amount).fill('50000');
  const order = 'orderType: LUMPSUM_ORDER, productId: 648, amount: 70000';
  await journey.onOtherDevice('vikram', `placeVirtualPortfolioOrder(input: { ${order} }) { success }`);
  await page.getByRole('button', { name: 'Create Virtual Order' }).click();
  await expect(page.getByText('Maximum available virtual amount is ₹ 30,000')).toBeVisible();
  await expect(page.getByLabel(amount)).toHaveAttribute('placeholder', '50,000');
});

test('a purchase survives a restart of the app', async ({ page, journey, sandbox }) => {
  await sandbox.ask('store', { values: { USER_CONSENT_MF: 'true' } });
  await journey.open('NEW_FUND_ROUTE', { fundId: STEPPED });
  await journey.start('asha');
  await page.getByRole('button', { name: /^Monthly SIP/ }).click();
  await page.getByLabel(amount).fill('7500');
  await page.getByRole('radio', { name: '10' }).click();
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await journey.sees('PaymentScreen');
  const { CART } = await journey.stored();
  expect(JSON.parse(CART!)).toMatchObject({ productId: STEPPED, type: 'SIP_MF', amount: 7500, sipDate: 10 });

  await page.reload();
  await sandbox.ask('link', { url: '/payment' });
  await expect(page.getByText('Investment Details')).toBeVisible();
  await expect(page.getByText('Axis Leaders Fund')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Proceed to payment' })).toBeEnabled();
});

test('an open purchase follows the changed terms of its fund', async ({ page, journey, sandbox }) => {
  await startWithFund(sandbox, STEPPED, { type: 'SIP_MF' });
  await journey.open(SCREEN);
  await journey.start('asha');
  const proceed = page.getByRole('button', { name: 'Proceed to payment' });
  await page.getByLabel(amount).fill('7500');
  await expect(proceed).toBeEnabled();

  await journey.fund(STEPPED, { onSale: false });
  await journey.inBackground({ days: 1 });
  await expect(page.getByText('This fund is currently not available with us for investments')).toBeVisible();
  await expect(proceed).toBeDisabled();
  await journey.fund(STEPPED, { onSale: true });
  await journey.inBackground({ days: 1 });
  await expect(proceed).toBeEnabled();
  await expect(page.getByLabel(amount)).toHaveValue('7,500');

  // A visible day is never changed without telling the user.
  await page.getByText('10', { exact: true }).click();
  await journey.fund(STEPPED, { sipDates: [5, 20] });
  await journey.inBackground({ days: 1 });
  await expect(page.getByText(/^Please choose another date/)).toBeVisible();
  await expect(proceed).toBeDisabled();
  await page.getByText('20', { exact: true }).click();
  await expect(proceed).toBeEnabled();
});

test('a placed order is confirmed, and leads to the steps that the investor still has to take', async ({
  page,
  journey,
}) => {
  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'LUMPSUM_MF' });
  await journey.next('getPendingActions', { kind: 'refuse', message: 'Not now' });
  // The main screen below requests the same data and would share them with this one.
  await journey.next('GetUserDetailsAndPendingActions', { kind: 'refuse', message: 'Not now', times: 5 });
  const refused = page.waitForResponse((response) =>
    /\bgetPendingActions\b/i.test(response.request().postData() ?? ''),
  );
  await journey.start('rohan');
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await (await refused).finished();
  await expect(page.getByText('Next Steps')).toBeHidden();

  await journey.arrange('rohan', { sips: [{ fund: STEPPED, amount: 5000 }] });
  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'LUMPSUM_MF' });
  // The page below is updated, too.
  await expect(page.getByText('Complete your KYC').last()).toBeVisible();
  // The SIP needs one, but not this order.
  await expect(page.getByText('Set up a mandate')).toBeHidden();
  await page.getByRole('button', { name: 'NEXT' }).click();
  await journey.sees('KycHome');
  await journey.sandbox.ask('kyc', { person: 'rohan', status: 'APPROVED_BY_KRA' });
  await page.goBack();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(page.getByText('Complete your KYC')).toBeHidden();
});

test('a form that was open overnight begins its SIP on the day on which it is paid', async ({ page, journey }) => {
  await startWithFund(journey.sandbox, STEPPED, { type: 'SIP_MF' });
  await journey.open(SCREEN);
  await journey.start('asha');
  const first = page.getByText('1st SIP date').locator('..');
  const today = async () => {
    const { now } = await journey.sandbox.ask<{ now: string }>('advance', {});
    return new Date(now).getDate();
  };
  await expect(first).toContainText(new RegExp(`date0?${await today()} `));
  await journey.inBackground({ days: 1 });
  await expect(first).toContainText(new RegExp(`date0?${await today()} `));
});

test('the form is unchanged after a switch to another app, and a press waits for the current bank accounts', async ({
  page,
  journey,
}) => {
  await startWithFund(journey.sandbox, STEPPED, { type: 'LUMPSUM_MF' });
  await journey.open(SCREEN);
  await journey.start('asha');
  const field = page.getByLabel(amount);
  await field.fill('2000');
  const answers = await journey.hold('getAllBankAccounts');
  await journey.inBackground({ minutes: 2 });
  await journey.sandbox.ask('held', { operation: 'getAllBankAccounts' });
  await expect(field).toBeFocused({ timeout: 1 });
  const pay = page.getByRole('button', { name: 'Proceed to payment' });
  await pay.click();
  await expect(pay).toBeDisabled();
  await expect(pay.getByLabel('Loading')).toBeVisible();
  await answers();
  await expect(page.getByText('Choose payment mode')).toBeVisible();
  await expect(page.getByText('₹ 2,000')).toBeVisible();
});
