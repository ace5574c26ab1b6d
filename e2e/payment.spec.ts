import type { Page } from '@playwright/test';
import { startWithFund } from './cart';
import { expect, type Journey, leaveOut, test } from './journey';
import { checkout, proceed } from './paying';

const FUND = 1001;
const PHONE = '9820011007';
const NO = { kind: 'refuse', message: 'No.' } as const;
const UNCONFIRMED = /We could not confirm your payment yet/;

const typeCode = (page: Page, code: string) => page.getByTestId('otp-base-input').fill(code);

/** The payment states of the user's orders for the fund, as the history shows them. */
async function ordered(journey: Journey): Promise<string[]> {
  const query = '{ orderHistory { paymentStatus orderItems { productId } } }';
  const { data } = await journey.sandbox.graphql(query, {}, (await journey.stored()).auth_key);
  const orders = data.orderHistory as { paymentStatus: string; orderItems: { productId: number }[] }[];
  return orders
    .filter(({ orderItems }) => orderItems.some(({ productId }) => Number(productId) === FUND))
    .map(({ paymentStatus }) => paymentStatus);
}

/** Opens the invest screen with an amount of 1,000. */
async function reachInvest(journey: Journey, kind: 'SIP_MF' | 'LUMPSUM_MF' = 'LUMPSUM_MF') {
  await startWithFund(journey.sandbox, FUND, { type: kind });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('asha');
}

async function reachPayment(page: Page, journey: Journey) {
  await proceed(page);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await typeCode(page, await journey.codeFor(PHONE));
  await expect(page.getByText('Please enter the OTP')).toBeHidden();
}

async function payByBank(page: Page) {
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  await proceed(page);
  await page.getByRole('button', { name: 'I understand' }).click();
}

for (const [mode, kind, choose] of [
  ['a UPI app', 'SIP_MF', (page: Page) => page.getByText('PhonePe').click()],
  [
    'a UPI ID',
    'LUMPSUM_MF',
    async (page: Page) => {
      await page.getByRole('radio', { name: 'UPI ID' }).click();
      const id = page.getByLabel('Enter UPI ID');
      await id.fill('asha@ok');
      await page.getByText('okaxis', { exact: true }).click();
      await expect(id).toHaveValue('asha@okaxis');
      await page.getByLabel('Save UPI ID').click();
    },
  ],
  ['netbanking', 'SIP_MF', (page: Page) => page.getByRole('radio', { name: 'Net Banking' }).click()],
] as const) {
  test(`an investment is paid by ${mode} and placed once`, { tag: '@main' }, async ({ page, journey }) => {
    // The app suggests the ends of earlier UPI IDs.
    await journey.sandbox.ask('store', { values: { UPI_IDS: '["menon@okaxis"]' } });
    await reachInvest(journey, kind);
    await reachPayment(page, journey);
    await choose(page);
    await proceed(page);
    await page.getByRole('button', { name: 'I understand' }).click();
    await checkout(page).getByRole('button', { name: 'Pay' }).click();
    await expect(page.getByText('Order placed successfully')).toBeVisible();
    expect(await ordered(journey)).toEqual(['PAID']);
    // The user does not want it to be kept.
    expect(JSON.stringify(await journey.stored())).not.toContain('asha@okaxis');
  });
}

test('a UPI ID that is changed while it is being checked is not charged', async ({ page, journey }) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  const id = page.getByRole('textbox').first();
  await id.fill('asha@okaxis');
  await journey.next('validateVpa', { kind: 'delay', milliseconds: 1500 });
  await proceed(page);
  await expect(page.getByText('Verifying UPI ID')).toBeVisible();
  await id.fill('asha.k@okaxis');
  await expect(page.getByText('Verifying UPI ID')).toBeHidden();
  await expect(page.getByRole('button', { name: 'I understand' })).toBeHidden();
  await proceed(page);
  await expect(page.getByRole('button', { name: 'I understand' })).toBeVisible();
});

test('a payment page that failed to load the bank accounts loads them by itself', async ({ page, journey }) => {
  await page.clock.install();
  await reachInvest(journey);
  await journey.next('userBankAccountsForPaymentV2', { kind: 'fail', status: 503, times: 5 });
  await proceed(page);
  await journey.advanceUntil(page.getByText('We could not reach Vontra'));
  await journey.advanceUntil(page.getByRole('radio', { name: 'Net Banking' }));
});

test('a payment page that the server refuses to load can be reloaded', async ({ page, journey }) => {
  await reachInvest(journey);
  await page.getByLabel('Investment amount').fill('100000');
  await journey.next('userBankAccountsForPaymentV2', { kind: 'refuse', message: 'Internal server error' });
  await proceed(page);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('radio', { name: 'Net Banking' })).toBeVisible();
  // Banks do not pay so much by UPI.
  await expect(page.getByRole('radio', { name: 'UPI ID' })).toBeHidden();
});

test('the UPI apps to choose from are those that are on the phone at that time', async ({ page, journey }) => {
  await journey.sandbox.ask('device', { upiApps: [] });
  const last = { method: 'UPI_APP', methodParams: { upiAppId: 'com.phonepe.app' } };
  await journey.sandbox.ask('store', { values: { LATEST_PAYMENT_INFO: JSON.stringify(last) } });
  await reachInvest(journey);
  await reachPayment(page, journey);
  await expect(page.getByRole('radio', { name: 'UPI ID' })).toBeVisible();
  await expect(page.getByRole('radio', { name: 'UPI Apps' })).toBeHidden();

  await journey.device({ upiApps: [{ packageName: 'com.phonepe.app', appName: 'PhonePe' }] });
  await journey.inBackground({ minutes: 2 });
  await page.getByRole('radio', { name: 'UPI Apps' }).click();
  await page.getByRole('radio', { name: 'PhonePe' }).click();
  // It is still selected after a look at another way to pay.
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  await page.getByRole('radio', { name: 'UPI Apps' }).click();
  await expect(page.getByRole('radio', { name: 'PhonePe' })).toBeChecked();

  await journey.device({ upiApps: [{ packageName: 'com.google.android.apps.nbu.paisa.user', appName: 'GPay' }] });
  await journey.inBackground({ minutes: 2 });
  await expect(page.getByRole('radio', { name: 'PhonePe' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'Proceed to payment' })).toBeDisabled();
  await page.getByRole('radio', { name: 'GPay' }).click();
  await proceed(page);
  await page.getByRole('button', { name: 'I understand' }).click();
  await checkout(page).getByRole('button', { name: 'Pay' }).click();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await ordered(journey)).toEqual(['PAID']);
});

test('a payment app with problems and a bank without netbanking say so as long as they are selected', async ({
  page,
  journey,
}) => {
  await leaveOut(page, ['netbankingSupported']);
  await reachInvest(journey);
  await reachPayment(page, journey);
  const warning = page.getByText('SBI Pay is experiencing issues. Please try other apps');
  await page.getByRole('radio', { name: 'SBI Pay' }).click();
  await expect(warning).toBeVisible();
  await page.getByRole('radio', { name: 'MobiKwik' }).click();
  const trouble = page.getByText('MobiKwik is experiencing issues. Please try other apps');
  await expect(trouble).toBeVisible();
  await expect(warning).toBeHidden();
  await page.getByRole('radio', { name: 'PhonePe' }).click();
  // It closes before it would time out.
  await expect(trouble).toBeHidden({ timeout: 1000 });
  const pay = page.getByRole('button', { name: 'Proceed to payment' });
  await expect(pay).toBeEnabled();
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  await expect(page.getByText(/^The selected bank does not support Netbanking/)).toBeVisible();
  await expect(pay).toBeHidden();
});

test('a payment fails twice, each time with its own way on, and then succeeds once', async ({ page, journey }) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await payByBank(page);
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('button', { name: 'CLOSE' })).toBeVisible();
  await journey.sees('InvestmentDetails');
  expect(await ordered(journey)).toEqual([]);
  await page.getByRole('button', { name: 'CLOSE' }).click();

  await reachPayment(page, journey);
  await payByBank(page);
  await checkout(page).getByRole('button', { name: 'Fail' }).click();
  await journey.sees('PaymentErrorScreen');
  await expect(page.getByRole('button')).toHaveCount(2);
  await page.goBack();

  await reachPayment(page, journey);
  await payByBank(page);
  await checkout(page).getByRole('button', { name: 'Pay' }).click();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await ordered(journey)).toEqual(['PAID']);
  // The user can't go back to a purchase that is paid.
  await page.goBack();
  await journey.sees('MainScreen');
});

test('a user who has opened another page before a payment fails is told there', async ({ page, journey }) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await payByBank(page);
  const release = await journey.hold('getConfigForRazorpayError');
  await checkout(page).getByRole('button', { name: 'Fail' }).click();
  await expect(checkout(page).getByRole('button', { name: 'Fail' })).toBeHidden();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Give us feedback')).toBeVisible();
  await release();
  await expect(page.getByText(/₹\s1,000: You paid from another account/)).toBeVisible();
});

test('an order whose answer was lost is not repeated, and can be paid from the orders', async ({ page, journey }) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await journey.next('updateCartAndPlaceOrderForPackV2', { kind: 'lose' });
  await payByBank(page);
  await expect(page.getByText(/We have received your order, but it is not paid yet/)).toBeVisible();
  expect(await ordered(journey)).toEqual(['PENDING']);
  await page.getByRole('button', { name: 'OK, understood' }).click();
  await page.getByText('Payment Pending').click();
  await page.getByRole('button', { name: 'Pay now' }).click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: 'Pay ₹ 1,000' }).click();
  await expect(site.getByText('This order is paid.')).toBeVisible();
  expect(await ordered(journey)).toEqual(['PAID']);
});

for (const [what, goWrong, message] of [
  ['is refused', (journey) => journey.next('processPayment', { ...NO, times: 5 }), UNCONFIRMED],
  ['is refused once', (journey) => journey.next('processPayment', NO), 'Order placed successfully'],
  // After the end of a session nothing of it is shown. The order shows after signing in.
  ['finds the session ended', ({ sandbox }) => sandbox.ask('dropSession', { person: 'asha' }), 'Get started'],
  ['gets lost', (journey) => journey.next('processPayment', { kind: 'lose', times: 5 }), 'Order placed successfully'],
] as [string, (journey: Journey) => Promise<unknown>, string | RegExp][]) {
  test(`a payment whose confirmation ${what} is never shown as failed`, async ({ page, journey }) => {
    await reachInvest(journey);
    await reachPayment(page, journey);
    await payByBank(page);
    await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
    await goWrong(journey);
    await checkout(page).getByRole('button', { name: 'Pay' }).click();
    await expect(page.getByText(message)).toBeVisible({ timeout: 15_000 });
    await expect(page.getByText(/failed/i)).toBeHidden();
  });
}

test('a double tap places one order, and the back button leaves the checkout', async ({ page, journey }) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  await page.getByRole('button', { name: 'Proceed to payment' }).dblclick();
  await page.getByRole('button', { name: 'I understand' }).dblclick();
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  expect(await ordered(journey)).toEqual(['PENDING']);
  await page.goBack();
  await expect(page.getByText(/You left the payment/)).toBeVisible();
  await journey.sees('InvestmentDetails');
  expect(await ordered(journey)).toEqual([]);
});

test('closing a checkout that was paid on another phone confirms the order', async ({ page, journey, sandbox }) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await payByBank(page);
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  const src = await page.locator('iframe[title="Secure payment"]').getAttribute('src');
  const { order_id, amount } = JSON.parse(decodeURIComponent(src!.split('#')[1]!));
  await page.request.post(`${sandbox.origin}/gateway/orders/${order_id}/pay`, { data: { amount } });
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await ordered(journey)).toEqual(['PAID']);
});

test('a checkout can be left without a connection, and the app does not guess its outcome', async ({
  page,
  journey,
}) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await payByBank(page);
  await checkout(page).getByRole('button', { name: 'Pay' }).waitFor();
  await page.route(
    ({ pathname }) => !pathname.startsWith('/__control/'),
    (route) => route.abort(),
  );
  await page.goBack();
  await expect(page.getByText(UNCONFIRMED)).toBeVisible();
  await expect(page.getByText('Investment Details')).toBeVisible();
});

test('a user without any account to pay from sees one message at a time', async ({ page, journey }) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  await proceed(page);
  await expect(page.getByRole('button', { name: 'I understand' })).toBeVisible();
  await journey.arrange('asha', { bank: 'underApproval' });
  await page.getByRole('button', { name: 'I understand' }).click();
  await expect(page.getByText('Please pay from a verified bank account of your own.')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await page.getByRole('button', { name: 'OK, understood' }).click();
  await expect(page.getByRole('button', { name: 'Validate Bank' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(1);
});

test('a new fund offer that closes while its payment page is open is refused before anything is typed', async ({
  page,
  journey,
}) => {
  await startWithFund(journey.sandbox, 1121, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('asha');
  await proceed(page);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await journey.inBackground({ days: 6 });
  await expect(page.getByText('This fund is currently not available with us for investments')).toBeVisible();
  await expect(page.getByText('Please enter the OTP')).toBeHidden();
});

test('a payment page does not wait for data that it can do without', async ({ page, journey }) => {
  await reachInvest(journey);
  const release = await journey.hold('downtimeDetails');
  await proceed(page);
  await page.getByRole('button', { name: 'Next' }).click();
  await typeCode(page, await journey.codeFor(PHONE));
  const notice = page.getByText(/is experiencing issues/);
  await page.getByText('SBI Pay').click();
  await expect(notice).toBeHidden();
  // It shows data that arrive late.
  await release();
  await expect(notice).toBeVisible();
});

test('the KYC registry decides at the time of the payment whether a user may invest', async ({
  page,
  journey,
  sandbox,
}) => {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  const says = (registry: string) => sandbox.ask('kyc', { person: 'asha', registry });
  const refusal = page.getByText(/^We have received REJECTED status from the govt/);
  await journey.inBackground({ days: 2 }, () => says('REJECTED'));
  await proceed(page);
  await expect(refusal).toBeVisible();
  await journey.next('GetKYCForPan', { ...NO, times: 2 });
  await journey.inBackground({ days: 2 }, () => says('VERIFIED'));
  await expect(refusal).toBeHidden();
  await proceed(page);
  await expect(page.getByText(/^We could not check your KYC status right now/)).toBeVisible();
  await page.getByRole('button', { name: 'OK, understood' }).click();
  await proceed(page);
  await expect(page.getByRole('button', { name: 'I understand' })).toBeVisible();
});

/** Call the returned function to release the answer of the KYC registry. */
async function payWhileKycIsAsked(page: Page, journey: Journey) {
  await reachInvest(journey);
  await reachPayment(page, journey);
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  const release = await journey.hold('GetKYCForPan');
  await journey.inBackground({ minutes: 5 });
  await proceed(page);
  return release;
}

test('a user who pays while the KYC registry is being asked again sees that the order is in progress', async ({
  page,
  journey,
}) => {
  const release = await payWhileKycIsAsked(page, journey);
  await expect(page.getByText('Creating your order...')).toBeVisible();
  await release();
  await expect(page.getByRole('button', { name: 'I understand' })).toBeVisible();
  await expect(page.getByText('Creating your order...')).toBeHidden();
});

test('a user who leaves while the KYC registry is being asked is told that nothing was ordered', async ({
  page,
  journey,
}) => {
  const release = await payWhileKycIsAsked(page, journey);
  await expect(page.getByText(/You can leave this page: we will tell you how it went/)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Choose payment mode')).toBeHidden();
  await release();
  await expect(page.getByText(/This order was not placed, since you left/)).toBeVisible();
  expect(await ordered(journey)).toEqual([]);
});

test('a wrong code and one that was not sent are reported, and the user can try again', async ({
  page,
  journey,
  sandbox,
}) => {
  await reachInvest(journey);
  await page.clock.install();
  await proceed(page);
  await sandbox.ask('refuseInvestmentOtp', { person: 'asha' });
  await page.getByRole('button', { name: 'Next' }).click();
  const message = page.getByText('The code could not be sent. Please try again.');
  await expect(message).toBeVisible();
  // Without this sheet there would be no way on, so the back button does not close it.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  expect(await message.count()).toBe(0);
  const right = await journey.codeFor(PHONE);
  await typeCode(page, right === '111111' ? '222222' : '111111');
  const notice = page.getByText('Wrong OTP, please enter a valid OTP');
  await expect(notice).toBeVisible();
  await expect(page.getByTestId('otp-base-input')).toHaveValue('');
  await page.clock.runFor(3000);
  await expect(notice).toBeHidden();

  await sandbox.ask('refuseInvestmentOtp', { person: 'asha' });
  await page.clock.runFor(31_000);
  await typeCode(page, '12');
  await page.getByText('Resend OTP').click();
  await expect(page.getByTestId('otp-base-input')).toHaveValue('');
  await expect(page.getByText('Could not send OTP')).toBeVisible();
  await expect(page.getByText('Resend OTP')).toBeVisible();
  await typeCode(page, right);
  await expect(page.getByText('Please enter the OTP')).toBeHidden();
});

test('a code can be entered even if the answer to its request was lost', async ({ page, journey }) => {
  await reachInvest(journey);
  await proceed(page);
  await journey.next('sendInvestmentOtp', { kind: 'lose' });
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('We could not find out whether an OTP was sent.')).toBeVisible();
  await expect(page.getByText('Resend OTP')).toBeVisible();
  const code = await journey.codeFor(PHONE);
  // The server has accepted the code, and refuses it from now on, though it is the right one.
  await journey.next('verifyInvestmentOtp', { kind: 'lose' });
  for (const _try of [1, 2]) {
    await typeCode(page, code);
    await expect(page.getByTestId('otp-base-input')).toHaveValue('');
    await expect(page.getByText('We could not check this OTP. Please ask for a new one')).toBeVisible();
  }
  await page.getByText('Resend OTP').click();
  await expect.poll(() => journey.codeFor(PHONE)).not.toBe(code);
  await typeCode(page, await journey.codeFor(PHONE));
  await expect(page.getByText('Please enter the OTP')).toBeHidden();
});

test('a build for testers lets a payment fail on purpose', async ({ page, journey, sandbox }) => {
  await sandbox.ask('device', { bundleId: 'in.vontra.app.staging' });
  await reachInvest(journey);
  await reachPayment(page, journey);
  await payByBank(page);
  await page.getByText('payment_declined').click();
  await journey.sees('PaymentErrorScreen');
});
