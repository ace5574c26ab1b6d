import type { Page } from '@playwright/test';
import type { Book } from '../sandbox/investing/book';
import type { FundChoice } from '../src/invest/cart';
import { startWithFund } from './cart';
import { furtherAccounts } from './flows/bank';
import { delay, expect, isAbout, type Journey, stopClock, test } from './journey';
import { readLines } from './lines';
import { PACK } from './pack';
import { checkout, chooseBank, leaveUpiApp, pay, proceed, proveCode } from './paying';

/** Has invested before, and has accounts at two banks. */
const PERSON = 'kabir';
const PHONE = '9820011008';
const FUND = 1001;
const PLACE_ORDER = 'updateCartAndPlaceOrderForPackV2';

const back = (page: Page) => page.goBack();

/** The orders that were placed since the journey began: their amounts, and whether they are paid. */
async function ordered({ sandbox }: Journey) {
  const { orders } = await sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  return orders.map(({ items, paidAt }) => [items.map(({ amount }) => amount), Boolean(paidAt)]);
}

/** Opens the invest screen with an amount of 1,000, by default one-time, for a person without any investment. */
async function begin(page: Page, journey: Journey, type: FundChoice['type'] = 'LUMPSUM_MF') {
  await journey.arrange(PERSON, { afresh: true });
  await startWithFund(journey.sandbox, FUND, { type });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await page.clock.install();
  await journey.start(PERSON);
  await proceed(page);
}

/** The server has the order, but holds its answer back. */
async function ordersSlowly(page: Page, journey: Journey) {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await journey.next(PLACE_ORDER, { kind: 'hold' });
  await chooseBank(page);
  await journey.sandbox.ask('held', { operation: PLACE_ORDER });
}

test('a pack that is bought while a fund is being paid is ordered at its own price, and both orders are kept', async ({
  page,
  journey,
  sandbox,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await journey.next('processPayment', { kind: 'hold' });
  await chooseBank(page);
  await pay(page);
  await sandbox.ask('held', { operation: 'processPayment' });

  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
  await page.getByRole('button', { name: 'Invest Now' }).click();
  await expect(page.getByText('₹ 4,960', { exact: true })).toBeVisible();
  await sandbox.ask('release');
  await expect(page.getByText('Your order is placed. You find it in your orders.')).toBeVisible();
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await ordered(journey)).toEqual([
    [[1000], true],
    [[3300, 1660], true],
  ]);
});

test('a user who goes back while an order is being placed and confirms it again pays for that one', async ({
  page,
  journey,
  sandbox,
}) => {
  await ordersSlowly(page, journey);
  await page.clock.runFor(6000);
  await expect(page.getByText(/You can leave this page: we will tell you how it went/)).toBeVisible();
  await back(page);
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await expect(page.getByText('Checking whether your order has reached us...')).toBeVisible();
  await sandbox.ask('release');
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(page.getByText(/not paid yet/)).toBeHidden();
  expect(await ordered(journey)).toEqual([[[1000], true]]);
});

test('a user who changes the amount while an order is being placed only pays for the new one', async ({
  page,
  journey,
  sandbox,
}) => {
  await ordersSlowly(page, journey);
  await back(page);
  await page.getByLabel('Investment amount').fill('2000');
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await sandbox.ask('release');
  expect(await ordered(journey)).toEqual([
    [[1000], false],
    [[2000], true],
  ]);
});

test('a user who goes back right before the checkout opens does not meet it on the form', async ({
  page,
  journey,
  sandbox,
}) => {
  await ordersSlowly(page, journey);
  await stopClock(page);
  const answer = page.waitForResponse((response) => response.request().postData()?.includes(PLACE_ORDER) ?? false);
  await sandbox.ask('release');
  await (await answer).finished();
  await page.clock.runFor(400);
  await back(page);
  await page.clock.runFor(2000);
  await expect(page.getByRole('button', { name: 'Proceed to payment' })).toBeVisible();
  await expect(page.getByTitle('Secure payment')).toBeHidden();
});

test('no other order can be begun before the success page of one that is paid later has opened', async ({
  page,
  journey,
}) => {
  const operation = 'updateCartAndScheduleOrder';
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await page.getByRole('radio', { name: 'Pay later' }).click();
  await delay(page, 'getPendingActions');
  const release = await journey.hold(operation);
  await page.getByRole('button', { name: 'Confirm Order' }).click();
  await journey.sandbox.ask('held', { operation });
  await stopClock(page);
  const answer = page.waitForResponse((response) => isAbout(response.request(), operation));
  await release();
  await (await answer).finished();
  await page.clock.runFor(400);
  await expect(page.getByText('Creating your order...')).toBeVisible({ timeout: 1000 });
  await page.clock.runFor(1000);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
});

async function leaveUpiCheckout(page: Page, journey: Journey, type?: FundChoice['type']) {
  await begin(page, journey, type);
  await proveCode(page, journey, PHONE);
  await leaveUpiApp(page);
}

/** The user pays the first order in the UPI app after all, and the gateway reports it. */
async function payInUpiApp(page: Page, journey: Journey) {
  const { orders } = await journey.sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  const data = { amount: 100_000 };
  await page.request.post(`${journey.sandbox.origin}/gateway/orders/${orders[0]!.gatewayId}/pay`, { data });
  await journey.advance({ minutes: 10 });
  await page.clock.runFor(5000);
}

test('the message about a UPI checkout that was left only says what is known, and closes with a placed order', async ({
  page,
  journey,
}) => {
  await leaveUpiCheckout(page, journey);
  // The message stays for a while, maybe next to the next purchase, so it names its order.
  const message = page.getByText(/^Axis Leaders Fund, ₹\s1,000: We have not heard of a payment/);
  await expect(message).toBeVisible();
  await expect(page.getByText(/Nothing was debited/)).toBeHidden();
  await journey.open('NEW_FUND_ROUTE', { fundId: FUND });
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(message).toBeHidden({ timeout: 1000 });
});

test('the message about an unconfirmed payment closes once the server knows of it', async ({ page, journey }) => {
  await leaveUpiCheckout(page, journey);
  const message = page.getByText(/We have not heard of a payment/);
  await expect(message).toBeVisible();
  await payInUpiApp(page, journey);
  expect(await ordered(journey)).toEqual([[[1000], true]]);
  await expect(page.getByText(/Your order is placed/)).toBeVisible();
  await expect(message).toBeHidden();
});

test('a SIP that is paid in the UPI app is confirmed, also after a single order for the same fund', async ({
  page,
  journey,
}) => {
  await leaveUpiCheckout(page, journey, 'SIP_MF');
  await page.getByText('Lumpsum', { exact: true }).click();
  await page.getByLabel('Investment amount').fill('2000');
  await orderAgain(page, journey, 'Pay later');
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await payInUpiApp(page, journey);
  await expect(page.getByText(/^Axis Leaders Fund SIP, ₹\s1,000: Your order is placed/)).toBeVisible();
});

test('a payment that the bank refuses after its checkout was left is reported, and shows among the orders', async ({
  page,
  journey,
}) => {
  await leaveUpiCheckout(page, journey);
  const message = page.getByText(/We have not heard of a payment/);
  await expect(message).toBeVisible();
  const { orders } = await journey.sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  await page.request.post(`${journey.sandbox.origin}/gateway/orders/${orders[0]!.gatewayId}/refuse`);
  await page.clock.runFor(5000);
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: The payment did not go through/)).toBeVisible();
  await expect(message).toBeHidden();
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await page.getByText('Payment Issue').click();
  await expect(page.getByText('Payment failed')).toBeVisible();
});

test('a user with two open UPI payments for the same does not read that nothing was bought before both have failed', async ({
  page,
  journey,
}) => {
  await leaveUpiCheckout(page, journey);
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await leaveUpiApp(page);
  await expect(page.getByText(/We have not heard of a payment/)).toBeVisible();
  const { orders } = await journey.sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  const failed = page.getByText(/^Axis Leaders Fund, ₹\s1,000: The payment did not go through/);
  await page.request.post(`${journey.sandbox.origin}/gateway/orders/${orders[0]!.gatewayId}/refuse`);
  let isAsked = false;
  page.on('response', (response) => {
    isAsked ||= isAbout(response.request(), 'getOrderHistory');
  });
  await journey.advanceUntil(() => isAsked);
  await expect.poll(async () => JSON.parse((await journey.stored()).ERRANDS!)).toHaveLength(1);
  await expect(failed).toBeHidden({ timeout: 1000 });
  await page.request.post(`${journey.sandbox.origin}/gateway/orders/${orders[1]!.gatewayId}/refuse`);
  await journey.advanceUntil(failed);
});

test('a user whose two UPI payments for the same fail while they are in another app reads that nothing was bought', async ({
  page,
  journey,
}) => {
  await leaveUpiCheckout(page, journey);
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await leaveUpiApp(page);
  await expect(page.getByText(/We have not heard of a payment/)).toBeVisible();
  const { orders } = await journey.sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  await journey.inBackground({ minutes: 1 }, async () => {
    for (const { gatewayId } of orders) {
      await page.request.post(`${journey.sandbox.origin}/gateway/orders/${gatewayId}/refuse`);
    }
    const asked = page.waitForResponse((response) => isAbout(response.request(), 'getOrderHistory'));
    await page.clock.runFor(5000);
    await (await asked).finished();
    await page.clock.runFor(500);
  });
  await journey.advanceUntil(page.getByText(/^Axis Leaders Fund, ₹\s1,000: The payment did not go through/));
});

for (const [answer, message] of [
  ['refuse', /Your order is placed/],
  ['pay', /so you have bought it twice/],
] as const) {
  test(`a user who pays again while the first payment ends reads nothing of it before the second one: "${answer}"`, async ({
    page,
    journey,
  }) => {
    const lines = await readLines(page);
    await leaveUpiCheckout(page, journey);
    await orderAgain(page, journey);
    const release = await journey.hold('processPayment');
    await pay(page);
    await journey.sandbox.ask('held', { operation: 'processPayment' });
    const { orders } = await journey.sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
    const data = { amount: 100_000 };
    await page.request.post(`${journey.sandbox.origin}/gateway/orders/${orders[0]!.gatewayId}/${answer}`, { data });
    await journey.advance({ minutes: 10 });
    await page.clock.runFor(6000);
    // On Home, the app looks for outcomes at once.
    await back(page);
    await journey.sees('InvestmentDetails');
    await back(page);
    await expect(page.getByText('Hello Kabir')).toBeVisible();
    await release();
    await journey.advanceUntil(page.getByText(message));
    expect(lines.join()).not.toContain('did not go through');
  });
}

test('a user who comes back to Home during a payment reads there how an older one has ended', async ({
  page,
  journey,
}) => {
  await leaveUpiCheckout(page, journey);
  // From then on, the app only asks when the user comes back to Home.
  await journey.advance({ minutes: 45 });
  await page.getByLabel('Investment amount').fill('2000');
  await orderAgain(page, journey);
  const release = await journey.hold('processPayment');
  await pay(page);
  await journey.sandbox.ask('held', { operation: 'processPayment' });
  await payInUpiApp(page, journey);
  await back(page);
  await journey.sees('InvestmentDetails');
  await back(page);
  await expect(page.getByText('Hello Kabir')).toBeVisible();
  await page.clock.runFor(1000);
  await release();
  await journey.advanceUntil(page.getByText(/^Axis Leaders Fund, ₹\s1,000: Your order is placed/));
});

test('a user need not wait for an order that does not arrive, and is told when it does', async ({ page, journey }) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await journey.next(PLACE_ORDER, { kind: 'late', seconds: 20 });
  await chooseBank(page);
  await expect(page.getByText('Checking whether your order has reached us...')).toBeVisible();
  await page.clock.runFor(4000);
  await expect(page.getByText(/^We could not take you to the payment\. No money has left your account/)).toBeVisible();
  await page.getByRole('button', { name: 'OK, understood' }).click();
  await journey.sees('InvestmentDetails');
  const late = page.getByText(/We have received your order, but it is not paid yet/);
  await journey.advanceUntil(late);
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(late).toBeHidden();
  expect(await ordered(journey)).toEqual([
    [[1000], false],
    [[1000], true],
  ]);
});

test('a payment that the server learns of late is confirmed', async ({ page, journey }) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await journey.next('processPayment', { kind: 'late', seconds: 30, times: 20 });
  await pay(page);
  await journey.advanceUntil(page.getByText('Order placed successfully'));
  expect(await ordered(journey)).toEqual([[[1000], true]]);
});

test('a payment is confirmed soon after the line is back', async ({ page, journey }) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  // As often as the app tries before it asks for the order.
  await journey.next('processPayment', { kind: 'fail', status: 0, times: 10 });
  await pay(page);
  const message = page.getByText(/Order placed successfully|We could not confirm/);
  await journey.advanceUntil(message);
  await expect(message).toHaveText('Order placed successfully');
});

/**
 * The bank approves the payment, but the server's answer to that is held back. Ends when the app says that the outcome
 * is unknown. Call the returned function to release the answer.
 */
async function payUnheard(page: Page, journey: Journey, type?: FundChoice['type']) {
  await begin(page, journey, type);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  let isSilent = true;
  await page.route('**', (route) =>
    isSilent && route.request().postData()?.includes('processPayment') ? undefined : route.fallback(),
  );
  await pay(page);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  await page.clock.runFor(61_000);
  const message = page.getByText(/We could not confirm your payment yet. You will find the order under your orders/);
  await expect(message).toBeVisible();
  const answer = () => {
    isSilent = false;
  };
  return { doubt: message, answer };
}

test('an unconfirmed payment makes the user wait for a minute, and is reported once it is confirmed', async ({
  page,
  journey,
}) => {
  const { doubt, answer } = await payUnheard(page, journey);
  answer();
  await journey.advanceUntil(page.getByText(/₹\s1,000: Your order is placed/));
  await expect(doubt).toBeHidden();
  expect(await ordered(journey)).toEqual([[[1000], true]]);
});

test('a user who pays again while the first payment is unconfirmed does not pay twice', async ({ page, journey }) => {
  const { answer } = await payUnheard(page, journey);
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  answer();
  await journey.advanceUntil(page.getByText('Order placed successfully'));
  expect(await ordered(journey)).toEqual([[[1000], true]]);
});

for (const [mode, lastPress, operation] of [
  ['Net Banking', 'I understand', 'processPayment'],
  ['Pay later', 'Confirm Order', 'updateCartAndScheduleOrder'],
] as const) {
  test(`a user who orders again by "${mode}" just after the first order is confirmed is told of that one`, async ({
    page,
    journey,
  }) => {
    const choose = async () => {
      await proveCode(page, journey, PHONE);
      await page.getByRole('radio', { name: mode }).click();
      if (mode === 'Net Banking') await proceed(page);
    };
    const press = () => page.getByRole('button', { name: lastPress }).click();
    await begin(page, journey);
    await choose();
    const release = await journey.hold(operation);
    await press();
    if (mode === 'Net Banking') await pay(page);
    await journey.sandbox.ask('held', { operation });
    await back(page);
    await proceed(page);
    await choose();
    await release();
    await expect(page.getByText(/Your order is placed/)).toBeVisible();
    await press();
    await expect(page.getByText(/You have already bought the same/)).toBeVisible();
    expect(await ordered(journey)).toHaveLength(1);
    // A second press buys it again.
    await chooseBank(page);
    await pay(page);
    await expect(page.getByText('Order placed successfully')).toBeVisible();
    expect(await ordered(journey)).toHaveLength(2);
  });
}

async function orderAgain(page: Page, journey: Journey, mode?: 'Pay later') {
  await proceed(page);
  await proveCode(page, journey, PHONE);
  if (!mode) return chooseBank(page);
  await page.getByRole('radio', { name: mode }).click();
  await page.getByRole('button', { name: 'Confirm Order' }).click();
}

for (const [kind, mode, message] of [
  ['LUMPSUM_MF', undefined, 'Order placed successfully'],
  ['SIP_MF', undefined, 'Order placed successfully'],
  ['LUMPSUM_MF', 'Pay later', /You have already bought the same/],
] as const) {
  const way = mode ?? 'Net Banking';
  test(`a user who goes back twice while a payment is being confirmed does not pay twice: ${kind} by "${way}"`, async ({
    page,
    journey,
  }) => {
    await begin(page, journey, kind);
    await proveCode(page, journey, PHONE);
    const release = await journey.hold('processPayment');
    await chooseBank(page);
    await pay(page);
    await journey.sandbox.ask('held', { operation: 'processPayment' });
    for (const next of [undefined, mode]) {
      await back(page);
      await orderAgain(page, journey, next);
      await expect(page.getByText('Processing your payment')).toBeVisible();
    }
    await release();
    await expect(page.getByText(message)).toBeVisible();
    // The pages that the user has left say the same, in a toast that would cover this message or its button.
    await expect(page.getByText(/Your order is placed/)).toBeHidden({ timeout: 1000 });
    expect(await ordered(journey)).toEqual([[[1000], true]]);
  });
}

test('a user who orders again while the app asks how a UPI payment has ended is told before they pay', async ({
  page,
  journey,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await page.getByText('PhonePe').click();
  await proceed(page);
  await page.getByRole('button', { name: 'I understand' }).click();
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  const release = await delay(page, 'getOrderHistory');
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('Processing your payment')).toBeVisible();
  await back(page);
  await orderAgain(page, journey);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  release();
  const message = page.getByText(/look there and into your bank account before you pay again/);
  await expect(message).toBeVisible();
  const { orders } = await journey.sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  expect(orders).toHaveLength(1);
  await page.request.post(`${journey.sandbox.origin}/gateway/orders/${orders[0]!.gatewayId}/refuse`);
  await page.clock.runFor(5000);
  await expect(page.getByText(/^Axis Leaders Fund, ₹\s1,000: The payment did not go through/)).toBeVisible();
  await expect(message).toBeHidden();
});

test('a user who leaves while a second payment is being confirmed does not pay a third time', async ({
  page,
  journey,
  sandbox,
}) => {
  await leaveUpiCheckout(page, journey);
  await expect(page.getByText(/We have not heard of a payment/)).toBeVisible();
  const { orders } = await sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  const data = { amount: 100_000 };
  await page.request.post(`${sandbox.origin}/gateway/orders/${orders[0]!.gatewayId}/pay`, { data });
  await journey.advance({ minutes: 8 });
  await page.route('**', (route) =>
    route.request().postData()?.includes('processPayment') ? undefined : route.fallback(),
  );
  await orderAgain(page, journey);
  await pay(page);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  // By now the bank has told the server of the first payment, but not of the second one.
  await journey.advance({ minutes: 4 });
  await back(page);
  await journey.sees('InvestmentDetails');
  await back(page);
  await journey.open('NEW_FUND_ROUTE', { fundId: FUND });
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await orderAgain(page, journey);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  expect(await ordered(journey)).toHaveLength(2);
});

test('a checkout does not open over the page to which the user has gone back', async ({ page, journey }) => {
  await leaveUpiCheckout(page, journey);
  await proceed(page);
  await proveCode(page, journey, PHONE);
  const answer = await journey.hold(PLACE_ORDER);
  // Playwright misses the response if `delay` begins before it has noticed the request.
  const order = page.waitForRequest((request) => request.postData()?.includes(PLACE_ORDER) ?? false);
  await chooseBank(page);
  await order;
  // The app asks for the orders, to tell the new one from the one that may still be paid.
  const release = await delay(page, 'getOrderHistory');
  await stopClock(page);
  await answer();
  await page.clock.runFor(600);
  await back(page);
  release();
  await journey.advanceUntil(page.getByText(/We have received your order, but it is not paid yet/));
  await expect(page.locator('iframe[title="Secure payment"]')).toBeHidden();
});

async function proceedOnOtherDay(page: Page, journey: Journey) {
  await page.getByRole('radio', { name: '20' }).click();
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
}

test('a user who changes the day of a SIP while its payment is unconfirmed is told of that one', async ({
  page,
  journey,
}) => {
  const { answer } = await payUnheard(page, journey, 'SIP_MF');
  await proceedOnOtherDay(page, journey);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  answer();
  await journey.advanceUntil(page.getByText(/You have already bought the same/));
  expect(await ordered(journey)).toEqual([[[1000], true]]);
  // A second press buys it again.
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await ordered(journey)).toHaveLength(2);
});

test('a user who changes the day of a SIP while it is being paid can read that this is not what was placed', async ({
  page,
  journey,
}) => {
  await begin(page, journey, 'SIP_MF');
  await proveCode(page, journey, PHONE);
  const release = await journey.hold('processPayment');
  await chooseBank(page);
  await pay(page);
  await journey.sandbox.ask('held', { operation: 'processPayment' });
  await back(page);
  await proceedOnOtherDay(page, journey);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  await release();
  const message = page.getByText(/You have already bought the same/);
  await expect(message).toBeVisible();
  // The page that has paid must not replace this message with its own.
  await page.clock.runFor(1000);
  await expect(page.getByText(/Your order is placed/)).toBeHidden();
  await expect(message).toBeVisible();
});

test('a user who wants to pay later while a payment for the same is unconfirmed is told of that one', async ({
  page,
  journey,
}) => {
  const { answer } = await payUnheard(page, journey);
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await page.getByRole('radio', { name: 'Pay later' }).click();
  await page.getByRole('button', { name: 'Confirm Order' }).click();
  await expect(page.getByText('Processing your payment')).toBeVisible();
  answer();
  await journey.advanceUntil(page.getByText(/You have already bought the same/));
  expect(await ordered(journey)).toEqual([[[1000], true]]);
});

test('a user who has paid a SIP on another day is told if the one before is paid as well', async ({
  page,
  journey,
}) => {
  await leaveUpiCheckout(page, journey, 'SIP_MF');
  const { orders } = await journey.sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  await proceedOnOtherDay(page, journey);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  const data = { amount: 100_000 };
  await page.request.post(`${journey.sandbox.origin}/gateway/orders/${orders[0]!.gatewayId}/pay`, { data });
  await journey.advance({ minutes: 10 });
  await page.reload();
  await expect(page.getByText(/₹\s1,000: An earlier payment for the same has come through/)).toBeVisible();
});

test('a user who has left an order that is paid later is told that it was placed, also in the open list', async ({
  page,
  journey,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await page.getByRole('radio', { name: 'Pay later' }).click();
  await journey.next('updateCartAndScheduleOrder', { kind: 'late', seconds: 20 });
  await page.getByRole('button', { name: 'Confirm Order' }).click();
  await expect(page.getByText('Checking whether your order has reached us...')).toBeVisible();
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await expect(page.getByText('Your orders will show up here')).toBeVisible();
  await journey.advanceUntil(page.getByText('Your order is placed. You find it in your orders.'));
  await expect(page.getByText('₹ 1,000', { exact: true })).toBeVisible();
  expect(await ordered(journey)).toEqual([[[1000], false]]);
});

/**
 * An order that is paid later arrives late, and the orders can't be read until `mend`, so that its outcome is unknown.
 */
async function ordersInDoubt(page: Page, journey: Journey) {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await journey.next('updateCartAndScheduleOrder', { kind: 'late', seconds: 20 });
  await page.getByRole('radio', { name: 'Pay later' }).click();
  await page.getByRole('button', { name: 'Confirm Order' }).click();
  await expect(page.getByText('Checking whether your order has reached us...')).toBeVisible();
  await journey.next('getOrderHistory', { kind: 'refuse', message: 'Not now', times: 99 });
}

test('an order with an unknown outcome is confirmed by itself once the orders can be read', async ({
  page,
  journey,
}) => {
  await ordersInDoubt(page, journey);
  const message = page.getByText(/^We do not know yet whether your order has reached us/);
  await journey.advanceUntil(message);
  await journey.sandbox.ask('mend');
  await journey.advanceUntil(page.getByText('Order placed successfully'));
  await expect(message).toBeHidden();
  expect(await ordered(journey)).toEqual([[[1000], false]]);
});

test('a user who has left an order with an unknown outcome is told once the orders can be read', async ({
  page,
  journey,
}) => {
  await ordersInDoubt(page, journey);
  await back(page);
  const message = page.getByText(/₹\s?1,000: We do not know yet whether your order has reached us/);
  await journey.advanceUntil(message);
  await journey.sandbox.ask('mend');
  await journey.advanceUntil(page.getByText(/₹\s?1,000: Your order is placed/));
  await expect(message).toBeHidden();
  await expect(page.getByText('Investment Details')).toBeVisible();
});

test('a list of orders that a notification has opened above the checkout is updated if the payment fails, and says why', async ({
  page,
  journey,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await journey.advanceUntil(page.locator('iframe[title="Secure payment"]'));
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await expect(page.getByText('Payment Pending')).toBeVisible();
  await checkout(page).getByRole('button', { name: 'Fail' }).click();
  await expect(page.getByText(/You paid from another account than the one verified here/)).toBeVisible();
  await expect(page.getByText('Your orders will show up here')).toBeVisible();
});

test('a user who chooses another account while a UPI ID is being checked has to confirm that one', async ({
  page,
  journey,
  sandbox,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  // Copied from a chat.
  await page.getByRole('textbox').first().fill('My UPI ID is kabir@okaxis.');
  await expect(page.getByRole('textbox').first()).toHaveValue('kabir@okaxis');
  await journey.next('validateVpa', { kind: 'hold' });
  await proceed(page);
  await sandbox.ask('held', { operation: 'validateVpa' });
  await page.getByRole('button', { name: /^Pay from HDFC/ }).click();
  await page.getByRole('menuitem', { name: /^SBI|State/ }).click();
  await sandbox.ask('release');
  await expect(page.getByText('Verifying UPI ID')).toBeHidden();
  await expect(page.getByRole('button', { name: 'I understand' })).toBeHidden();
  await proceed(page);
  await expect(page.getByRole('dialog').getByText(/^SBIN/)).toBeVisible();
});

test('the app does not say "nothing was debited" after a checkout while the orders can not be read', async ({
  page,
  journey,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  const close = checkout(page).getByRole('button', { name: 'Close' });
  await expect(close).toBeVisible();
  await journey.next('getOrderHistory', { kind: 'refuse', message: 'Not now' });
  await close.click();
  await expect(page.getByText(/We could not confirm your payment yet/)).toBeVisible();
  await expect(page.getByText(/Nothing was debited/)).toBeHidden();
});

test('a payment that the server knows of is not called failed, whatever the checkout says', async ({
  page,
  journey,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  const close = checkout(page).getByRole('button', { name: 'Close' });
  await expect(close).toBeVisible();
  await payInUpiApp(page, journey);
  await page.route('**/gateway/orders/*/fail', (route) =>
    route.fulfill({ json: { error: { reason: 'payment_cancelled' } } }),
  );
  await close.click();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
});

test('without a connection, users are not told that they have no bank account', async ({ page, journey }) => {
  await begin(page, journey);
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await journey.sees('InvestmentDetails');
  await page.context().setOffline(true);
  await page.waitForFunction(() => !navigator.onLine);
  await proceed(page);
  await expect(page.getByText(/We could not reach Vontra/)).toBeVisible();
  await expect(page.getByText(/bank accounts found/)).toBeHidden();
});

test('going back from a placed order returns to the form that a link had covered', async ({ page, journey }) => {
  await journey.arrange(PERSON, { afresh: true, bank: 'verified' });
  await journey.start(PERSON);
  await journey.open('GIVE_FEEDBACK_ROUTE');
  const form = page.getByLabel('Share a few words of feedback');
  await form.fill('Half a sentence');
  await journey.open('NEW_FUND_ROUTE', { fundId: FUND });
  await page.getByText('Lumpsum', { exact: true }).click();
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await back(page);
  await journey.sees('FundPage');
  await back(page);
  await expect(form).toHaveValue('Half a sentence');
});

test('after the mandate for an order, the page of the order does not come back', async ({ page, journey }) => {
  await journey.start(PERSON);
  await journey.open('GIVE_FEEDBACK_ROUTE');
  const form = page.getByLabel('Share a few words of feedback');
  await form.fill('Half a sentence');
  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'SIP_MF' });
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await journey.open('MANDATE_DONE_ROUTE', { success: true });
  await page.getByRole('button', { name: 'HOME' }).click();
  await expect(page.getByText('Order placed successfully')).toBeHidden();
  await expect(form).toHaveValue('Half a sentence');
});

test('a user who presses back while the order is being confirmed is told of it, even if the success page was faster', async ({
  page,
  journey,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  const pressed = page.waitForFunction(
    (title) => document.body.textContent?.includes(title) && dispatchEvent(new PopStateEvent('popstate')),
    'Order placed successfully',
  );
  await pay(page);
  await pressed;
  await expect(page.getByText('Your order is placed. You find it in your orders.')).toBeVisible();
});

test('a UPI ID that was saved on one payment page is kept when the page below it saves another', async ({
  page,
  journey,
}) => {
  const payBy = async (upiId: string) => {
    await page.getByRole('radio', { name: 'UPI ID' }).click();
    await page.getByLabel('Enter UPI ID').fill(upiId);
    await proceed(page);
    await page.getByRole('button', { name: 'I understand' }).click();
    await pay(page);
    await expect(page.getByText('Order placed successfully')).toBeVisible();
  };
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
  await page.getByRole('button', { name: 'Invest Now' }).click();
  await proveCode(page, journey, PHONE);
  await payBy('kabir@okaxis');
  await back(page);
  await payBy('kabir@ybl');
  await expect.poll(async () => (await journey.stored()).UPI_IDS).toBe('["kabir@okaxis","kabir@ybl"]');
});

test('an order that was paid on another phone while this one slept can not be paid again', async ({
  page,
  journey,
  sandbox,
}) => {
  await ordersSlowly(page, journey);
  const { orders } = await sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  await journey.inBackground({ hours: 8 }, async () => {
    const paying = `${sandbox.origin}/gateway/orders/${orders[0]?.gatewayId}/pay`;
    const paid = await (await page.request.post(paying, { data: { amount: 100_000 } })).json();
    const { razorpay_payment_id: payment, razorpay_order_id: order, razorpay_signature: signature } = paid;
    const report = `paymentId: "${payment}", orderId: "${order}", signature: "${signature}", useCase: DIRECT`;
    await journey.onOtherDevice(PERSON, `processPayment(${report}) { success }`);
  });
  await sandbox.ask('release');
  await page.clock.runFor(5000);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await ordered(journey)).toEqual([[[1000], true]]);
  // Who has read that may buy it once more without a question.
  await journey.open('NEW_FUND_ROUTE', { fundId: FUND });
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await orderAgain(page, journey);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
});

test('an instalment of the same amount for the same fund is not mistaken for the payment of a purchase', async ({
  page,
  journey,
}) => {
  const sips = [{ fund: FUND, amount: 1000, dueInDays: 1 }];
  await journey.arrange(PERSON, { afresh: true, bank: 'verified', mandate: 50_000, sips });
  await startWithFund(journey.sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start(PERSON);
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  const close = checkout(page).getByRole('button', { name: 'Close' });
  await close.waitFor();
  await journey.inBackground({ days: 1 });
  await close.click();
  await expect(page.getByText(/You left the payment. Nothing was debited/)).toBeVisible();
  expect((await ordered(journey)).slice(-2)).toEqual([
    [[1000], false],
    [[1000], true],
  ]);
});

test('a user who has bought the same on another page does not meet a second checkout when going back', async ({
  page,
  journey,
}) => {
  const checkout = page.locator('iframe[title="Secure payment"]');
  const buy = async () => {
    await journey.open('NEW_FUND_ROUTE', { fundId: FUND });
    await page.getByRole('button', { name: /^Lumpsum/ }).click();
    await proceed(page);
    await proveCode(page, journey, PHONE);
  };
  await journey.arrange(PERSON, { afresh: true, bank: 'verified' });
  await journey.start(PERSON);
  await buy();
  const release = await journey.hold(PLACE_ORDER);
  await chooseBank(page);
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await expect(page.getByText('Payment Pending')).toBeVisible();
  await release();
  await expect(page.getByText(/not paid yet/)).toBeVisible();
  await buy();
  await page.getByText('PhonePe').click();
  await proceed(page);
  await page.getByRole('button', { name: 'I understand' }).click();
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await back(page);
  await journey.sees('FundPage');
  await back(page);
  await expect(page.getByText('Payment Pending')).toBeVisible();
  await back(page);
  await expect(page.getByText(/You have already bought the same/)).toBeVisible();
  await expect(checkout).toBeHidden();
  expect(await ordered(journey)).toEqual([
    [[1000], false],
    [[1000], true],
  ]);
});

test('a user who goes back to an unpaid order while a payment for the same is being confirmed does not pay twice', async ({
  page,
  journey,
  sandbox,
}) => {
  await ordersSlowly(page, journey);
  await journey.open('NEW_FUND_ROUTE', { fundId: FUND });
  await sandbox.ask('release');
  await page.getByRole('button', { name: /^Lumpsum/ }).click();
  await proceed(page);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  const confirm = await delay(page, 'processPayment');
  await pay(page);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  await back(page);
  await journey.sees('InvestmentDetails');
  await back(page);
  await journey.sees('FundPage');
  await back(page);
  await expect(page.getByText('Processing your payment')).toBeVisible();
  confirm();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  expect(await ordered(journey)).toEqual([
    [[1000], false],
    [[1000], true],
  ]);
});

test('an order that was left and then paid by its link is not charged again without a confirmation', async ({
  page,
  journey,
}) => {
  await begin(page, journey);
  await proveCode(page, journey, PHONE);
  await chooseBank(page);
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('Investment Details')).toBeVisible();
  await proceed(page);
  await proveCode(page, journey, PHONE);
  const { orders } = await journey.sandbox.ask<Pick<Book, 'orders'>>('book', { person: PERSON });
  await journey.open('ORDER_TRACKING_ROUTE', { productId: FUND, externalId: orders[0]!.items[0]!.id });
  await page.getByRole('button', { name: 'Pay now' }).click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: 'Pay ₹ 1,000' }).click();
  await expect(site.getByText('This order is paid.')).toBeVisible();
  await back(page);
  await expect(page.getByText('Payment received')).toBeVisible();
  await back(page);
  await chooseBank(page);
  await expect(page.getByText(/You have already bought the same/)).toBeVisible();
  expect(await ordered(journey)).toEqual([[[1000], true]]);
  // A second press buys it again.
  await chooseBank(page);
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(page.getByText(/please proceed again/)).toBeHidden({ timeout: 500 });
  expect(await ordered(journey)).toHaveLength(2);
});

test('the list of accounts waits below a page that a link opens, and drops an account that is deleted there', async ({
  page,
  journey,
}) => {
  await furtherAccounts(journey);
  await startWithFund(journey.sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await proceed(page);
  await proveCode(page, journey, '9820011003');
  await page.getByRole('button', { name: /^Pay from HDFC/ }).click();
  const other = page.getByRole('menuitem', { name: /^ICIC/ });
  await expect(other).toBeVisible();
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await expect(page.getByText('Bank And Mandate Details')).toBeVisible();
  await expect(other).toBeHidden();
  await back(page);
  await other.click();
  await expect(page.getByRole('button', { name: /^Pay from ICIC/ })).toBeVisible();

  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Menu of ICICI Bank' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Bank account deleted')).toBeVisible();
  await back(page);
  await expect(page.getByRole('button', { name: /^Pay from HDFC/ })).toBeVisible();
});
