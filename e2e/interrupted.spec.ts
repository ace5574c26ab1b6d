import type { Page, Request } from '@playwright/test';
import type { Book } from '../sandbox/investing/book';
import type { FundChoice } from '../src/invest/cart';
import { startWithFund } from './cart';
import { enter, open as openCanvas, press } from './filing/filing';
import { delay, expect, type Journey, test } from './journey';
import { PACK } from './pack';
import { checkout, chooseBank, leaveUpiApp, pay, proceed, proveCode } from './paying';
import { giveLogin, signIn } from './signIn';

// Phones with little memory end the app while the user is in another one, for example to pay.

const PERSON = 'kabir';
const PHONE = '9820011008';

/** The app has stored by then what it is waiting for, which takes it some milliseconds. */
async function endApp(page: Page, journey: Journey) {
  await expect.poll(async () => (await journey.stored()).ERRANDS ?? '').toContain('"kind"');
  await page.reload();
}

async function placed({ sandbox }: Journey) {
  return (await sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON })).orders;
}

async function buys(page: Page, journey: Journey, type: FundChoice['type'] = 'LUMPSUM_MF') {
  await startWithFund(journey.sandbox, 1001, { type });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start(PERSON);
  await proceed(page);
  await proveCode(page, journey, PHONE);
}

async function payAsSessionEnds(page: Page, journey: Journey) {
  await journey.arrange(PERSON, { afresh: true });
  await buys(page, journey);
  await chooseBank(page);
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  await journey.sandbox.ask('dropSession', { person: PERSON });
  await pay(page);
}

async function orderAgain(page: Page, journey: Journey) {
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
}

/** The user then orders the same again, and is told of the payment, which the server does not know yet. */
async function payAsAppEnds(page: Page, journey: Journey) {
  await journey.arrange(PERSON, { afresh: true });
  await buys(page, journey);
  await chooseBank(page);
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  const [order] = await placed(journey);
  const data = { amount: 100_000 };
  await page.request.post(`${journey.sandbox.origin}/gateway/orders/${order!.gatewayId}/pay`, { data });

  await page.reload();
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: We have not heard of your payment yet/)).toBeVisible();

  await journey.sandbox.ask('link', { url: '/payment' });
  await orderAgain(page, journey);
  await expect(page.getByText(/You were paying for the same when you were interrupted/)).toBeVisible();
  expect(await placed(journey)).toHaveLength(1);
}

test('a user who was paying when the app ended is told the state of the payment, and does not pay twice by mistake', async ({
  page,
  journey,
}) => {
  await payAsAppEnds(page, journey);
  await journey.advance({ minutes: 10 });
  await page.reload();
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/)).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

test('a user is told that an interrupted payment has arrived although the answer to a second order was lost', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await payAsAppEnds(page, journey);
  await journey.next('updateCartAndPlaceOrderForPackV2', { kind: 'lose' });
  await chooseBank(page);
  await page.getByRole('button', { name: 'OK, understood' }).click();
  await journey.sandbox.ask('link', { url: '/payment' });
  await proceed(page);
  await proveCode(page, journey, PHONE);
  // Whoever has read of the payment before they open this page wants to buy once more.
  await journey.advance({ minutes: 10 });
  await chooseBank(page);
  await expect(page.getByText(/You have already bought the same/)).toBeVisible();
});

test('a user who was paying when the server ended the session is told the outcome after signing in', async ({
  page,
  journey,
}) => {
  await payAsSessionEnds(page, journey);
  await signIn(page, PERSON);
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/)).toBeVisible();
  expect(await placed(journey)).toMatchObject([{ paidAt: expect.anything() }]);
});

test('a user who was paying when the server ended the session is told the outcome, even after another user has signed in', async ({
  page,
  journey,
}) => {
  await payAsSessionEnds(page, journey);
  await signIn(page, 'asha');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Logout').click();
  await signIn(page, PERSON);
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/)).toBeVisible();
  expect(await placed(journey)).toMatchObject([{ paidAt: expect.anything() }]);
});

test('a user who looks around before signing in again is still told the outcome of the payment', async ({
  page,
  journey,
}) => {
  await payAsSessionEnds(page, journey);
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByRole('checkbox', { name: 'I agree' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await giveLogin(page, `${PERSON}@example.in`);
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/)).toBeVisible();
});

test('an outcome of a payment that the user has read is not shown again at the next start', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true });
  await buys(page, journey);
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

test('an order that waited for its mandate when the app ended has to be placed again', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await proceed(page);
  await proveCode(page, journey, '9820011003');
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  // A user who goes back leaves no task in flight.
  await expect(page.getByLabel('Auto-pay amount')).toBeVisible();
  await page.goBack();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  await page.getByRole('button', { name: 'Confirm', exact: true }).tap();
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  await page.reload();
  const message = page.getByText(/^Axis Leaders Fund, ₹\s1,000: This order was not placed/);
  await expect(message).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
  await sandbox.ask('link', { url: '/payment' });
  await proceed(page);
  await proveCode(page, journey, '9820011003');
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(message).toBeHidden({ timeout: 1000 });
});

test('a mandate that the bank approved after the session had ended exists once its owner has signed in', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await proceed(page);
  await proveCode(page, journey, '9820011003');
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  await page.getByRole('button', { name: 'Confirm', exact: true }).tap();
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  await sandbox.ask('dropSession', { person: 'meera' });
  await pay(page);
  await signIn(page, 'meera');
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: This order was not placed/)).toBeVisible();
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await expect(page.getByText('Bank mandates')).toBeVisible();
});

test('values that were stored in another form prevent neither a purchase nor the tax return', async ({
  page,
  journey,
  sandbox,
}) => {
  const values = { ERRANDS: '{}', ENDED_ERRANDS: 'null', UNREPORTED_PAYMENTS: '{"pay', FILING_REFUSAL: '{"reason' };
  await sandbox.ask('store', { values });
  await buys(page, journey);
  await chooseBank(page);
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  await page.reload();
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: We have not heard of your payment yet/)).toBeVisible();
  await openCanvas(journey);
  await expect(page.getByText('Salary details')).toBeVisible();
});

const paysLater = (type: FundChoice['type']) => async (page: Page, journey: Journey) => {
  await buys(page, journey, type);
  await page.getByRole('radio', { name: 'Pay later' }).click();
  await page.getByRole('button', { name: 'Confirm Order' }).click();
};
async function sells(page: Page, journey: Journey) {
  const [held] = await placed(journey);
  await journey.start(PERSON);
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', { productId: 1001, folioNumber: held!.items[0]!.folio });
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByLabel('Amount to redeem').fill('1000');
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(PHONE));
}

for (const [what, operation, orders, message] of [
  [
    'an order that is paid later',
    'updateCartAndScheduleOrder',
    paysLater('LUMPSUM_MF'),
    /^Axis Leaders Fund, ₹\s1,000: Your order is placed/,
  ],
  [
    'a SIP that is paid later',
    'updateCartAndScheduleOrder',
    paysLater('SIP_MF'),
    /^Axis Leaders Fund SIP, ₹\s1,000: Your order is placed/,
  ],
  ['a sale', 'updateCartAndRedeemWithOtp', sells, /^Axis Leaders Fund, ₹\s1,000: Your redemption order is placed/],
] as const) {
  test(`a user who was waiting for ${what} when the app ended is told that it is placed`, async ({ page, journey }) => {
    const holdings = [{ fund: 1001, amount: 40_000 }];
    await journey.arrange(PERSON, { afresh: true, bank: 'verified', mandate: 90_000, holdings });
    await journey.next(operation, { kind: 'hold' });
    await orders(page, journey);
    await journey.sandbox.ask('held', { operation });
    await endApp(page, journey);
    await expect(page.getByText(message)).toBeVisible();
    await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
  });
}

test('a user is told of a sale that was placed while they were in another app, though this one ended there', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true, bank: 'verified', holdings: [{ fund: 1001, amount: 40_000 }] });
  await page.clock.install();
  const release = await journey.hold('updateCartAndRedeemWithOtp');
  await sells(page, journey);
  await journey.inBackground({ minutes: 1 }, async () => {
    await release();
    await expect(page.getByText('Redemption order placed')).toBeVisible();
    await page.reload();
  });
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your redemption order is placed/)).toBeVisible();
});

test('a sale that the server makes after the app has ended and started again is not called refused', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true, bank: 'verified', holdings: [{ fund: 1001, amount: 40_000 }] });
  await page.clock.install();
  await journey.next('updateCartAndRedeemWithOtp', { kind: 'late', seconds: 20 });
  await sells(page, journey);
  await expect(page.getByText('Checking your order')).toBeVisible();
  await page.reload();
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: /)).toBeVisible();
  await journey.advanceUntil(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your redemption order is placed/));
});

test('a user who leaves while the app starts is told of an interrupted sale when they are back', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true, bank: 'verified', holdings: [{ fund: 1001, amount: 40_000 }] });
  await page.clock.install();
  const operation = 'updateCartAndRedeemWithOtp';
  await journey.next(operation, { kind: 'hold' });
  await sells(page, journey);
  await journey.sandbox.ask('held', { operation });
  const start = await delay(page, '/Main-');
  await endApp(page, journey);
  const message = page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your redemption order is placed/);
  await journey.inBackground({ minutes: 1 }, async () => {
    start();
    await journey.advanceUntil(message);
    await page.clock.runFor(10_000);
  });
  await expect(message).toBeVisible();
});

test('a user who was in another app when their mandate was set up is told that the order is placed, and nothing else', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await startWithFund(journey.sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await proceed(page);
  await proveCode(page, journey, '9820011003');
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  await page.getByRole('button', { name: 'Confirm', exact: true }).tap();
  const release = await journey.hold('processMandate');
  await pay(page);
  await journey.inBackground({ minutes: 1 }, async () => {
    await release();
    await expect(page.getByText('Order placed successfully')).toBeVisible();
    expect((await journey.stored()).ERRANDS).not.toContain('This order was not placed');
    await page.reload();
  });
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/)).toBeVisible();
});

test('a payment that was found while the user was in another app does not count as a second one after a restart', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true });
  await page.clock.install();
  await buys(page, journey);
  await leaveUpiApp(page);
  await expect(page.getByText(/We have not heard of a payment/)).toBeVisible();
  const [order] = await placed(journey);
  const message = page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/);
  await journey.inBackground({ minutes: 10 }, async () => {
    const data = { amount: 100_000 };
    await page.request.post(`${journey.sandbox.origin}/gateway/orders/${order!.gatewayId}/pay`, { data });
    await journey.advance({ minutes: 10 });
    await journey.advanceUntil(message);
    await page.reload();
  });
  await expect(message).toBeVisible();
});

/** Pays for the filing plan, and stays on the page that confirms it. */
async function paysPlan(page: Page, journey: Journey): Promise<void> {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  await page.getByRole('button', { name: /^Pay ₹/ }).click();
  await page.getByRole('button', { name: 'Got it!' }).click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: /^Pay ₹/ }).click();
  await expect(site.getByText('Your plan is paid.')).toBeVisible();
}

test('a user who was paying for their plan when the app ended is told that it is paid', async ({ page, journey }) => {
  await paysPlan(page, journey);
  await page.reload();
  await expect(page.getByText('Your plan is paid. You can file your return now.')).toBeVisible();
});

test('a user who was filing their return when the app ended is told its number', async ({ page, journey, sandbox }) => {
  await sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', isClientOfIntermediary: true });
  await openCanvas(journey, 'TaxSummary');
  await journey.start('asha');
  await press(page, 'Proceed to file');
  const operation = '/tallix/paytax/y2023/0/GetEfilingJson';
  await journey.next(operation, { kind: 'hold' });
  await press(page, 'Proceed to e-filing');
  await sandbox.ask('held', { operation });
  const { filings } = await enter(journey, 'asha');
  await endApp(page, journey);
  await expect(page.getByText(`Acknowledgement number: ${filings[0]?.acknowledgment}`)).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

/** Asks for the code of an e-verification, and returns it. */
async function beginEVerification(page: Page, journey: Journey): Promise<string> {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'filed' });
  await page.clock.install();
  await openCanvas(journey, 'EVerificationForm');
  await journey.start('nina');
  await press(page, 'Proceed to e-verify');
  await page.getByLabel('One-time code').waitFor();
  return journey.codeFor('9820011001');
}

for (const isRight of [true, false]) {
  const typed = isRight ? 'the code' : 'a wrong code';
  test(`a user who was e-verifying their return with ${typed} when the app ended is told the outcome, once`, async ({
    page,
    journey,
    sandbox,
  }) => {
    const code = await beginEVerification(page, journey);
    const wrong = code === '111111' ? '222222' : '111111';
    await page.getByLabel('One-time code').fill(isRight ? code : wrong);
    const operation = '/tallix/paytax/y2023/0/ValidateEvc';
    await journey.next(operation, { kind: 'hold' });
    await press(page, 'Submit OTP');
    await sandbox.ask('held', { operation });
    await endApp(page, journey);
    if (!isRight) {
      await expect(page.getByText(/^We do not know yet whether your tax return is e-verified/)).toBeVisible();
      await journey.inBackground({ minutes: 15 });
    }
    const end = isRight ? 'Success! You have eVerified your IT Return.' : 'Your tax return was not e-verified.';
    await expect(page.getByText(end)).toBeVisible();
    await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
  });
}

test('a user who e-verified while nothing came through is told the outcome once something does', async ({
  page,
  journey,
}) => {
  await page.getByLabel('One-time code').fill(await beginEVerification(page, journey));
  await journey.next('/tallix/paytax/y2023/0/ValidateEvc', { kind: 'lose' });
  // The phone reports a connection all the time.
  await page.route('**/filing/graphql', (route) => route.abort());
  await press(page, 'Submit OTP');
  await journey.advanceUntil(page.getByText(/^We do not know yet whether this has worked/));
  await press(page, 'Go Back');
  const asked = page.waitForEvent('requestfailed', (request) => !!request.postData()?.includes('paywallSection'));
  await press(page, 'Okay');
  await journey.sees('MainScreen');
  await asked;
  await page.unroute('**/filing/graphql');
  await journey.advanceUntil(page.getByText('Success! You have eVerified your IT Return.'));
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

test('a user who was importing from the tax office when the app ended is told that it worked', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('taxReturn', { person: 'nina', stage: 'begun', isClientOfIntermediary: true });
  await openCanvas(journey, 'prefillDataVerify');
  await journey.start('nina');
  await page.getByLabel('One-time code').waitFor();
  await page.getByLabel('One-time code').fill(await journey.codeFor('9820011001'));
  const operation = '/tallix/paytax/y2023/0/PrefillFromItPortal';
  await journey.next(operation, { kind: 'late', seconds: 30 });
  const sent = page.waitForRequest((request) => request.url().includes(operation));
  await press(page, 'Submit OTP');
  await sent;
  await endApp(page, journey);
  await expect(page.getByText(/^Prefill data may not be in your tax return yet/)).toBeVisible();
  await journey.inBackground({ minutes: 1 });
  await expect(page.getByText(/^Prefill data: Your data is imported and prefilled/)).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

test('a user who was paying by a link when the app ended is told that the money has arrived', async ({
  page,
  journey,
}) => {
  const { sips } = await journey.arrange(PERSON, {
    afresh: true,
    mandate: 0,
    sips: [{ fund: 1001, amount: 5000, dueInDays: 5, daysAgo: 200 }],
  });
  const site = page.frameLocator('iframe[title="Web page"]');
  const received = page.getByText(/^Axis Leaders Fund SIP, ₹\s5,000: Your payment has been received./);
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  const openSip = () => journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', { sipExternalId, productId, folioNumber });
  await journey.start(PERSON);
  for (const open of [() => journey.open('PORTFOLIO_DASHBOARD_MY_SIPS'), openSip]) {
    await open();
    await page.getByText('Pay Now').click();
    await expect(site.getByRole('button', { name: 'Pay ₹ 5,000' })).toBeVisible();
    await page.reload();
    await expect(
      page.getByText(/^Axis Leaders Fund SIP, ₹\s5,000: We have not heard of your payment yet/),
    ).toBeVisible();
  }

  await openSip();
  await page.getByText('Pay Now').click();
  await site.getByRole('button', { name: 'Pay ₹ 5,000' }).click();
  await expect(site.getByText('Nothing is left to pay')).toBeVisible();
  await page.reload();
  await expect(received).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

test('an instalment that was paid by its link the day before it is due counts as paid afterwards', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, {
    afresh: true,
    mandate: 0,
    sips: [{ fund: 1001, amount: 5000, dueInDays: 1, daysAgo: 200 }],
  });
  await journey.start(PERSON);
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIPS');
  await page.getByText('Pay Now').click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: 'Pay ₹ 5,000' }).click();
  await expect(site.getByText('Nothing is left to pay')).toBeVisible();
  await journey.advance({ hours: 23 });
  await page.reload();
  await expect(page.getByText(/^Axis Leaders Fund SIP, ₹\s5,000: Your payment has been received./)).toBeVisible();
});

test('an order whose checkout was left can be paid by its link', async ({ page, journey }) => {
  await journey.arrange(PERSON, { afresh: true });
  await buys(page, journey);
  await chooseBank(page);
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  const message = page.getByText(/You left the payment\. Nothing was debited/);
  await expect(message).toBeVisible();
  const [order] = await placed(journey);
  await journey.open('ORDER_TRACKING_ROUTE', { productId: 1001, externalId: order!.items[0]!.id });
  await page.getByRole('button', { name: 'Pay now' }).click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: 'Pay ₹ 1,000' }).waitFor();
  await expect(message).toBeHidden({ timeout: 1000 });
  await site.getByRole('button', { name: 'Pay ₹ 1,000' }).click();
  await expect(site.getByText('This order is paid.')).toBeVisible();
  await page.reload();
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your payment has been received\.$/)).toBeVisible();
});

test('a pack can not be paid by its link while its payment is being confirmed', async ({ page, journey }) => {
  await journey.arrange(PERSON, { afresh: true });
  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
  await journey.start(PERSON);
  await page.getByRole('button', { name: 'Invest Now' }).click();
  await proveCode(page, journey, PHONE);
  const release = await delay(page, 'processPayment');
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  await page.goBack();
  const [item] = (await placed(journey))[0]!.items;
  await journey.open('ORDER_TRACKING_ROUTE', { productId: item!.fundId, externalId: item!.id });
  await page.getByRole('button', { name: 'Pay now' }).click();
  await expect(page.getByText(/^We are still confirming your payment for the same/)).toBeVisible();
  await expect(page.getByTitle('Web page')).toBeHidden();
  release();
  await expect(page.getByText(/Your order is placed/)).toBeVisible();
});

for (const [lost, minutes] of [
  ['connection', 1],
  ['server', 1],
  // The app has stopped asking by then.
  ['server', 5],
] as const) {
  test(`a payment that ends without a ${lost} for ${minutes} min is confirmed after that, and once`, async ({
    page,
    journey,
  }) => {
    let isDown = false;
    await journey.arrange(PERSON, { afresh: true });
    await page.clock.install();
    await buys(page, journey);
    await page.route('**/graphql', (route) => (isDown ? route.abort() : route.fallback()));
    await chooseBank(page);
    await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
    if (lost === 'connection') await journey.device({ online: false });
    else isDown = true;
    await pay(page);
    const message = page.getByText(/^Axis Leaders Fund, ₹\s1,000: We could not confirm your payment yet/);
    await journey.advanceUntil(message);
    await page.getByRole('button', { name: 'CLOSE' }).click();
    await expect(message).toBeHidden();
    await page.clock.runFor((minutes - 1) * 60_000);
    if (lost === 'connection') await journey.device({ online: true });
    isDown = false;
    await journey.advanceUntil(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/));
    await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
    expect((await placed(journey)).map(({ paidAt }) => Boolean(paidAt))).toEqual([true]);
  });
}

test('a user who has left a payment without a connection does not wait for one to read about it', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true });
  await page.clock.install();
  await buys(page, journey);
  await chooseBank(page);
  const release = await delay(page, 'processPayment');
  await pay(page);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  await page.goBack();
  await page.context().setOffline(true);
  release();
  const now = () => page.evaluate(() => Date.now());
  const leftAt = await now();
  await journey.advanceUntil(page.getByText(/We could not confirm your payment yet/));
  expect((await now()) - leftAt).toBeLessThan(45_000);
  await page.context().setOffline(false);
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/)).toBeVisible();
});

test('a user who pays again because the first payment could not be confirmed is told that it is paid', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true });
  await page.clock.install();
  await buys(page, journey);
  await chooseBank(page);
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  await journey.next('processPayment', { kind: 'fail', status: 502, times: 99 });
  await journey.next('getOrderHistory', { kind: 'refuse', message: 'Not now', times: 99 });
  await pay(page);
  await journey.advanceUntil(page.getByText(/We could not confirm your payment yet/));
  await journey.sandbox.ask('mend');
  await orderAgain(page, journey);
  await journey.advanceUntil(page.getByText(/You have already bought the same/));
  expect((await placed(journey)).map(({ paidAt }) => Boolean(paidAt))).toEqual([true]);
});

test('a checkout that was left is not shown as paid because the second try is, only once it is paid as well', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true });
  await page.clock.install();
  await buys(page, journey);
  await leaveUpiApp(page);
  await expect(page.getByText(/We have not heard of a payment/)).toBeVisible();
  await orderAgain(page, journey);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toContain('"isRepeated":true');
  const twice = page.getByText(/^Axis Leaders Fund, ₹\s1,000: An earlier payment for the same has come through/);
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await page.clock.runFor(5000);
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000/)).toBeHidden();
  // Buying it once more needs no confirmation, since the user knows what they have bought.
  await journey.sandbox.ask('link', { url: '/payment' });
  await orderAgain(page, journey);
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText(/You left the payment/)).toBeVisible();

  // The first request still waits in the UPI app.
  const [first] = await placed(journey);
  const data = { amount: 100_000 };
  await page.request.post(`${journey.sandbox.origin}/gateway/orders/${first!.gatewayId}/pay`, { data });
  await journey.advance({ minutes: 10 });
  await page.reload();
  await expect(twice).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

test('a user who switches to paying later does not pay twice by mistake for an order in a UPI app', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true, bank: 'verified', mandate: 90_000 });
  await page.clock.install();
  await buys(page, journey);
  for (let count = 0; count < 2; count += 1) {
    await leaveUpiApp(page);
    await expect(page.getByText(/We have not heard of a payment/)).toBeVisible();
    await proceed(page);
    await proveCode(page, journey, PHONE);
  }
  const [first, second] = await placed(journey);
  const pays = async (order: typeof first) => {
    const data = { amount: 100_000 };
    await page.request.post(`${journey.sandbox.origin}/gateway/orders/${order!.gatewayId}/pay`, { data });
    await journey.advance({ minutes: 10 });
  };
  await pays(first);
  await page.getByRole('radio', { name: 'Pay later' }).click();
  await page.getByRole('button', { name: 'Confirm Order' }).click();
  await expect(page.getByText(/You have already bought the same/)).toBeVisible();
  expect(await placed(journey)).toHaveLength(2);

  await page.getByRole('button', { name: 'Choose date' }).click();
  await page.getByRole('button', { name: 'Confirm Order' }).click();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await pays(second);
  await page.reload();
  await expect(page.getByText(/An earlier payment for the same has come through/)).toBeVisible();
});

test('a payment that the user has given up in the UPI app is not asked about for longer than half an hour', async ({
  page,
  journey,
}) => {
  await journey.arrange(PERSON, { afresh: true });
  await page.clock.install();
  await buys(page, journey);
  await leaveUpiApp(page);
  await expect(page.getByText(/We have not heard of a payment/)).toBeVisible();
  let asked = 0;
  page.on('request', (request) => {
    if (request.postData()?.includes('orderHistory')) asked += 1;
  });
  await page.clock.runFor(60_000);
  await expect.poll(() => asked).toBeGreaterThan(0);
  await page.clock.runFor(32 * 60_000);
  asked = 0;
  await page.clock.runFor(10 * 60_000);
  expect(asked).toBe(0);
});

test('two orders that wait in a UPI app are each confirmed by name', async ({ page, journey }) => {
  await journey.arrange(PERSON, { afresh: true });
  await page.clock.install();
  await buys(page, journey);
  for (const count of [1, 2]) {
    if (count === 2) {
      await proceed(page);
      await proveCode(page, journey, PHONE);
    }
    await leaveUpiApp(page);
    await expect(page.getByText(/We have not heard of a payment/)).toBeVisible();
  }
  const [first, second] = await placed(journey);
  const pays = async (order: typeof first) => {
    const data = { amount: 100_000 };
    await page.request.post(`${journey.sandbox.origin}/gateway/orders/${order!.gatewayId}/pay`, { data });
    // Only the bank tells the server.
    await journey.inBackground({ minutes: 10 });
  };
  const message = (text: string) => page.getByText(new RegExp(`^Axis Leaders Fund, ₹\\s1,000: ${text}`));
  await pays(second);
  await expect(message('Your order is placed')).toBeVisible();
  await pays(first);
  await page.reload();
  await expect(message('An earlier payment for the same has come through')).toBeVisible();
});

test('a user who leaves the payment page without a connection is told later that their plan is paid', async ({
  page,
  journey,
}) => {
  await paysPlan(page, journey);
  await journey.device({ online: false });
  await page.route('**/*', (route) => (route.request().method() === 'POST' ? route.abort() : route.fallback()));
  await page.goBack();
  // The app could not ask, and will do so later.
  await expect.poll(async () => (await journey.stored()).ERRANDS).toContain('"run":""');
  await page.unroute('**/*');
  await journey.device({ online: true });
  await expect(page.getByText('Your plan is paid. You can file your return now.')).toBeVisible();
});

test('a user who starts the app offline is told later that their plan is paid', async ({ page, journey }) => {
  await paysPlan(page, journey);
  const isAboutPlan = (request: Request) => !!request.postData()?.includes('paywallSection');
  await page.route('**/*', (route) => (isAboutPlan(route.request()) ? route.abort() : route.fallback()));
  await journey.device({ online: false });
  const lost = page.waitForEvent('requestfailed', isAboutPlan);
  await page.reload();
  await journey.sees('MainScreen');
  await lost;
  await page.unroute('**/*');
  await journey.device({ online: true });
  await expect(page.getByText('Your plan is paid. You can file your return now.')).toBeVisible();
});
