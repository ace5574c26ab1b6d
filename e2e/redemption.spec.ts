import type { Page } from '@playwright/test';
import { isRedemption, type Order } from '../sandbox/investing/book';
import type { SandboxProcess } from '../sandbox/process';
import { expect, type Journey, leaveOut, test } from './journey';

/** Needs a code for redemptions, which is sent to this number. */
const KABIR = '9820011008';
const FUND = 648;
const HOLDING = 'DASHBOARD_INVESTMENT_DETAILS_V3';

/** 500 units held for over a year and 400 younger ones, worth 20 each. Only the younger ones cost an exit load: 1 %. */
async function openFolio(page: Page, journey: Journey, person: string) {
  await journey.fund(FUND, { values: { 600: 20, 0: 20 } });
  const { holdings } = await journey.arrange(person, {
    afresh: true,
    bank: 'verified',
    holdings: [
      { fund: FUND, units: 500, daysAgo: 500 },
      { fund: FUND, units: 400, daysAgo: 100 },
    ],
  });
  await journey.start(person);
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await expect(amountField(page)).toBeVisible();
  return holdings[0];
}

/** The rupees of each sale that the server knows. */
async function soldBy(person: string, sandbox: SandboxProcess): Promise<number[]> {
  const { orders } = await sandbox.ask<{ orders: Order[] }>('book', { person });
  return orders.flatMap(({ items }) => items.filter(isRedemption).map(({ amount }) => amount));
}

/** The server makes the sale, something else happens, and then the answer is lost. */
async function losesAnswer(page: Page, sale: string, meanwhile: () => Promise<unknown>) {
  await page.route('**/*', async (route) => {
    if (!route.request().postData()?.includes(`mutation ${sale}(`)) return route.fallback();
    await route.fetch();
    await meanwhile();
    await route.abort();
  });
}

const amountField = (page: Page) => page.getByLabel('Amount to redeem');

test('part of a folio is sold with a code', { tag: '@main' }, async ({ page, journey, sandbox }) => {
  const folio = await openFolio(page, journey, 'kabir');
  await page.getByRole('radio', { name: 'Units' }).click();
  // One more than there are, though far less than their worth in rupees.
  await page.getByLabel('Units to redeem').fill('901');
  await expect(page.getByRole('button', { name: 'Redeem', exact: true }).last()).toBeDisabled();
  await page.getByRole('radio', { name: 'Amount' }).click();
  await amountField(page).fill('15000');
  await expect(page.getByText('750.000 units (approx.)')).toBeVisible();
  // 250 of the younger units are worth 5,000, and cost 1 %.
  await expect(page.getByText('₹ 50.00')).toBeVisible();
  await page.getByRole('button', { name: 'About Exit load' }).click();
  await expect(page.getByText('1 %', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'More details' }).click();
  await expect(page.getByText('₹ 14,950.00')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'About Applicable NAV date' }).click();
  const isWeekend = [0, 6].includes(new Date().getDay());
  await expect(
    page.getByText(isWeekend ? 'Today is market holiday.' : 'If redeemed today before the 2:30 pm cut-off time'),
  ).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'About Expected completion' }).click();
  await expect(page.getByText(/^Expected completion date:\s\d/)).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  const redeem = page.getByRole('button', { name: 'Redeem', exact: true }).last();
  const release = await journey.hold('sendRedemptionOtp');
  await redeem.click();
  await expect(page.getByText(/^Please wait while we connect with the fund house/)).toBeVisible();
  await page.goBack();
  await release();
  await sandbox.ask('refuseInvestmentOtp', { person: 'kabir' });
  await redeem.click();
  await expect(page.getByText('The code could not be sent. Please try again.')).toBeVisible();
  await page.getByRole('button', { name: 'OK, understood' }).click();
  await redeem.click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  const code = await journey.codeFor(KABIR);
  const codeField = page.getByTestId('otp-base-input');
  await codeField.fill('12');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByRole('heading', { name: 'Give us feedback' })).toBeVisible();
  await page.goBack();
  await expect(codeField).toHaveValue('12');
  await codeField.fill(code === '000000' ? '000001' : '000000');
  await expect(page.getByText('Wrong OTP, please enter a valid OTP')).toBeVisible();
  // The code is correct, but the answer is lost: the code is used up, and was not wrong.
  await journey.next('verifyRedemptionOtp', { kind: 'lose' });
  await codeField.fill(code);
  await expect(page.getByText('We could not check this OTP. Please ask for a new one')).toBeVisible();
  await page.getByTestId('resend-otp-cta').click();
  await expect.poll(() => journey.codeFor(KABIR)).not.toBe(code);
  await expect(page.getByText(/^Resending OTP in/)).toBeVisible();
  await codeField.fill(await journey.codeFor(KABIR));
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  await expect(page.getByText('₹ 14,950.00 (approx.) to be credited in your bank account')).toBeVisible();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Ongoing orders')).toBeVisible();
  // Units of a pending sale can not be sold again.
  await journey.open(HOLDING, folio);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await expect(page.getByText('₹ 3,000', { exact: true })).toBeVisible();
  await page.getByRole('radio', { name: 'Units' }).click();
  await page.getByRole('button', { name: 'About Redeemable Units' }).click();
  await expect(page.getByText('Ongoing redemption (approx. units)').locator('../..')).toContainText('750');
});

test('a code and a bank check come before the order, which is placed once although its answer is lost', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.fund(FUND, { values: { 600: 20, 0: 20 } });
  const { holdings } = await journey.arrange('kabir', {
    afresh: true,
    bank: 'notDone',
    holdings: [{ fund: FUND, units: 20, daysAgo: 500 }],
  });
  await journey.start('kabir');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await journey.next('updateCartAndRedeemWithOtp', { kind: 'lose' });
  // So small a folio can only be sold as a whole.
  await page.getByRole('button', { name: 'Redeem all' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(KABIR));
  await expect(page.getByText('₹ 400.00 (approx.) to be credited')).toBeVisible({ timeout: 30_000 });
  const { orders } = await sandbox.ask<{ orders: unknown[] }>('book', { person: 'kabir' });
  expect(orders).toHaveLength(2);
  expect(Object.keys(await journey.stored())).not.toContain('REDEMPTION_OTP_TOKEN');
});

/** Enters a sale for a person whose bank account was never checked. */
async function entersUncheckedSale(page: Page, journey: Journey): Promise<void> {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'notDone',
    holdings: [{ fund: FUND, amount: 40_000 }],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await amountField(page).fill('15000');
}

test('a user who leaves while the bank account is being checked has sold nothing, and can sell afterwards', async ({
  page,
  journey,
  sandbox,
}) => {
  await entersUncheckedSale(page, journey);
  const redeem = page.getByRole('button', { name: 'Redeem', exact: true }).last();
  const answer = await journey.hold('initiatePennyDrop');
  await redeem.click();
  await expect(page.getByText('Verifying bank account')).toBeVisible();
  await page.goBack();
  await expect(amountField(page)).toHaveValue(/^15000/);
  await answer();
  expect(await soldBy('arjun', sandbox)).toEqual([]);
  await redeem.click();
  await expect(page.getByText('Redemption order placed')).toBeVisible({ timeout: 30_000 });
  expect(await soldBy('arjun', sandbox)).toEqual([15_000]);
});

test('a sale whose bank account is verified after the app has given up its check has to be confirmed again', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  await entersUncheckedSale(page, journey);
  await page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes('query checkPennyDropStatus')) return route.fallback();
    const checkPennyDropStatus = { bankAccountStatus: 'TECHNICAL_ERROR', __typename: 'PennyDropStatus' };
    return route.fulfill({ json: { data: { checkPennyDropStatus } } });
  });
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await journey.advanceUntil(page.getByText(/We are pausing the order/));
  await page.unroute('**/graphql');
  await sandbox.ask('bankCheck', { person: 'arjun', check: 'verified' });
  // The app continues only with sales that the user confirms again.
  for (let check = 0; check < 3; check += 1) await page.clock.runFor(6000);
  await journey.inBackground({ days: 2 });
  await expect(amountField(page)).toHaveValue(/^15000/);
  expect(await soldBy('arjun', sandbox)).toEqual([]);
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  expect(await soldBy('arjun', sandbox)).toEqual([15_000]);
});

test('a list of orders that can not be refetched after a sale is not shown without it', async ({ page, journey }) => {
  await openFolio(page, journey, 'arjun');
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await expect(page.getByText('Completed orders').or(page.getByText('Old orders')).first()).toBeVisible();
  await page.goBack();
  await amountField(page).fill('15000');
  const answer = await journey.hold('updateCartAndRedeem');
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await journey.sandbox.ask('held', { operation: 'updateCartAndRedeem' });
  await journey.next('getOrderHistory', { kind: 'refuse', message: 'Not now', times: 50 });
  await answer();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await expect(page.getByText('Old orders')).toBeHidden();
});

test('all of a folio is sold once, although the answer is lost', async ({ page, journey, sandbox }) => {
  // 61.7284 units at 19.9999 have more decimals than the field accepts, and the folio is below the minimum.
  await journey.fund(FUND, { values: { 600: 20, 0: 6.6789 } });
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: FUND, units: 61.7284, daysAgo: 500 }],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await expect(page.getByText('the fund house only allows ‘Redeem all’')).toBeVisible();
  await journey.next('updateCartAndRedeem', { kind: 'lose' });
  await page.getByRole('button', { name: 'Redeem all' }).click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Done' })).toBeVisible();
  const { orders } = await sandbox.ask<{ orders: unknown[] }>('book', { person: 'arjun' });
  expect(orders).toHaveLength(2);
});

test('the form shows the later NAV date if it is still open after the cut-off time', async ({ page, journey }) => {
  await page.clock.install();
  await openFolio(page, journey, 'arjun');
  const navDate = () => page.getByText('Applicable NAV date').locator('../..').innerText();
  const before = await navDate();
  // Not just some hours: on a weekend the date would stay the same.
  await journey.sandbox.ask('advance', { days: 3 });
  await page.clock.runFor(30_000);
  await expect.poll(navDate).not.toBe(before);
});

test('a user who reads about a sale days later sees from when its term counts', async ({ page, journey }) => {
  await openFolio(page, journey, 'arjun');
  await page.getByText('Redeem all').click();
  await page.getByRole('button', { name: 'Redeem all' }).click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  await journey.inBackground({ days: 8 });
  await expect(page.getByText(/to be credited .* within 5 business days of \d+ \w+ \d{4}$/)).toBeVisible();
});

test('selling everything still does so after the folio has gained, and a part is checked against the new value', async ({
  page,
  journey,
}) => {
  await openFolio(page, journey, 'arjun');
  const changePrice = async (price: number) => {
    await journey.open('GIVE_FEEDBACK_ROUTE');
    await expect(page.getByText('Give us feedback')).toBeVisible();
    await journey.fund(FUND, { values: { 600: 20, 0: price } });
    await page.goBack();
  };
  const all = page.getByRole('checkbox', { name: 'Redeem all' });
  await all.click();
  await expect(amountField(page)).toHaveValue('18000.00');
  await changePrice(21);
  await expect(amountField(page)).toHaveValue('18900.00');
  await expect(all).toBeChecked();

  // On a phone the field keeps its focus when the box is ticked.
  await all.click();
  await amountField(page).click();
  await all.dispatchEvent('click');
  await page.keyboard.type('18000');
  await expect(amountField(page)).toHaveValue('18000');
  await expect(all).not.toBeChecked();
  await changePrice(19);
  await expect(page.getByText('Maximum available amount to redeem is ₹ 17100')).toBeVisible();
});

test('a user who sells all of a folio is told if a part was sold on another device, and sells the rest', async ({
  page,
  journey,
  sandbox,
}) => {
  const folio = await openFolio(page, journey, 'arjun');
  const all = page.getByRole('button', { name: 'Redeem all' });
  await page.getByRole('checkbox', { name: 'Redeem all' }).click();
  const sale = `productId: ${FUND}, itemType: REDEEM_MF, amount: "10000", folio: "${folio!.folioNumber}"`;
  await journey.onOtherDevice('arjun', `updateCartAndRedeem(${sale}) { id }`);
  await all.click();
  await expect(page.getByText(/^What you hold of this fund has changed meanwhile/)).toBeVisible();
  await expect(amountField(page)).toHaveAttribute('placeholder', '8000.00');
  expect(await soldBy('arjun', sandbox)).toEqual([10_000]);
  await all.click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  expect(await soldBy('arjun', sandbox)).toEqual([10_000, 8000]);
});

test('a sale whose answer was lost is found, though another device has also sold from the folio', async ({
  page,
  journey,
  sandbox,
}) => {
  const folio = await openFolio(page, journey, 'arjun');
  await amountField(page).fill('5000');
  const other = `productId: ${FUND}, itemType: REDEEM_MF, amount: "3000", folio: "${folio!.folioNumber}"`;
  await losesAnswer(page, 'updateCartAndRedeem', () =>
    journey.onOtherDevice('arjun', `updateCartAndRedeem(${other}) { id }`),
  );
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  expect(await soldBy('arjun', sandbox)).toEqual([5000, 3000]);
});

test('a fund with instant redemption is sold with a code of its own', { tag: '@main' }, async ({ page, journey }) => {
  const { holdings } = await journey.arrange('kabir', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: 68, amount: 40_000 }],
  });
  await journey.start('kabir');
  await journey.open(HOLDING, holdings[0]);
  const redeem = page.getByRole('button', { name: 'Redeem', exact: true });
  await redeem.click();
  // The other button of the question leads to an ordinary sale.
  await redeem.last().click();
  await expect(page.getByRole('radio', { name: 'Units' })).toBeVisible();
  await page.goBack();
  await redeem.click();
  await page.getByRole('button', { name: 'Insta Redeem' }).click();
  // Typing replaces the suggested "1", also if it begins with the same digit.
  await amountField(page).tap();
  await page.keyboard.type('15000', { delay: 50 });
  await expect(amountField(page)).toHaveValue('15000');
  await amountField(page).fill('45000');
  await expect(
    page.getByText(/Please enter an amount less than|Amount unavailable|more than the current/),
  ).toBeVisible();
  await amountField(page).fill('1500');
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(KABIR));
  await expect(page.getByText('Redemption request submitted')).toBeVisible();
  await page.getByRole('button', { name: 'DONE' }).click();
  await expect(page.getByRole('button', { name: /₹ 1,500.*Redemption/ })).toBeVisible();
});

test('instant sales of the same day reduce the limit in the form, and the server refuses more after one on another device', async ({
  page,
  journey,
}) => {
  const sold = (amount: number) => ({
    orders: [{ fund: 68, amount, type: 'INSTANTREDEEM_MF_ORDER_ITEM' as const, status: 'PROCESSING' as const }],
  });
  const { holdings } = await journey.arrange('kabir', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: 68, amount: 100_000 }],
    ...sold(20_000),
  });
  await journey.start('kabir');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Give us feedback')).toBeVisible();
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByRole('button', { name: 'Insta Redeem' }).click();
  await amountField(page).fill('40000');
  await expect(page.getByText('less than or equal to ₹30000.00')).toBeVisible();
  await amountField(page).fill('30000');
  await journey.arrange('kabir', sold(10_000));
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(KABIR));
  await expect(page.getByText('You can redeem up to ₹ 20,000 at once.')).toBeVisible();
  // The sale closes the screens that show the holding, and no others.
  await page.goBack();
  await expect(page.getByText('Give us feedback')).toBeVisible();
});

test('the question about an instant sale closes when the amount has become too high', async ({ page, journey }) => {
  await journey.fund(68, { values: { 600: 100, 0: 100 } });
  const { holdings } = await journey.arrange('kabir', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: 68, units: 500 }],
  });
  await journey.start('kabir');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByRole('button', { name: 'Insta Redeem' }).click();
  await amountField(page).fill('45000');
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await expect(page.getByText('Are you sure?')).toBeVisible();
  await journey.inBackground({ minutes: 5 }, () => journey.fund(68, { values: { 0: 90 } }));
  await expect(page.getByText('less than or equal to ₹40500.00')).toBeVisible();
  await expect(page.getByText('Are you sure?')).toBeHidden();
});

test('a sale with an unknown outcome is looked up before another amount is sent', async ({
  page,
  journey,
  sandbox,
}) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: 68, amount: 40_000 }],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByRole('button', { name: 'Insta Redeem' }).click();
  const redeem = async (amount: string) => {
    await amountField(page).fill(amount);
    await page.getByRole('button', { name: 'CONFIRM' }).click();
    await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  };
  await expect(page.getByText('Enter Amount to Redeem')).toBeVisible();
  await amountField(page).fill('2500');
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await page.getByRole('button', { name: 'STAY INVESTED' }).click();
  await page.context().setOffline(true);
  await page.waitForFunction(() => !navigator.onLine);
  await redeem('2600');
  await expect(page.getByText(/internet/)).toBeVisible();
  await expect(amountField(page)).toHaveValue('2600');
  await page.context().setOffline(false);
  await page.waitForFunction(() => navigator.onLine);
  await losesAnswer(page, 'updateCartAndInstaRedeem', () =>
    journey.next('getOrderHistory', { kind: 'refuse', message: 'Not now', times: 2 }),
  );
  await redeem('1500');
  await expect(page.getByText('We are still checking your order')).toBeVisible({ timeout: 30_000 });
  await page.getByRole('button', { name: 'Go back' }).click();
  await redeem('3000');
  await expect(page.getByText('What you asked for before has been done after all')).toBeVisible();
  expect(await soldBy('arjun', sandbox)).toEqual([1500]);
});

test('a sale that the server refuses leads back to the typed amount', async ({ page, journey, sandbox }) => {
  await openFolio(page, journey, 'arjun');
  await amountField(page).fill('1550');
  const sell = () => waysToSell['a sale'](page);
  for (const goBack of [() => page.getByRole('button', { name: 'Go back' }).click(), () => page.goBack()]) {
    await journey.next('updateCartAndRedeem', { kind: 'refuse', message: 'Not now.' });
    await sell();
    await expect(page.getByText('Not now.')).toBeVisible();
    await goBack();
    await expect(amountField(page)).toHaveAttribute('placeholder', /^1550/);
  }
  await sell();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  expect(await soldBy('arjun', sandbox)).toEqual([1550]);
});

const waysToSell = {
  'a sale': (page: Page) => page.getByRole('button', { name: 'Redeem', exact: true }).last().click(),
  'an instant sale': async (page: Page) => {
    await page.getByRole('button', { name: 'CONFIRM' }).click();
    await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  },
};
for (const [what, sell] of Object.entries(waysToSell)) {
  test(`${what} is not made if its sheet is closed while the code is being checked, whatever is typed afterwards`, async ({
    page,
    journey,
    sandbox,
  }) => {
    const isAtOnce = what !== 'a sale';
    const { holdings } = await journey.arrange('kabir', {
      afresh: true,
      bank: 'verified',
      holdings: [{ fund: isAtOnce ? 68 : FUND, amount: 40_000 }],
    });
    // Another sheet may still be closing.
    const closeSheet = () => page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
    await journey.open(HOLDING, holdings[0]);
    await journey.start('kabir');
    await page.getByRole('button', { name: 'Redeem', exact: true }).click();
    if (isAtOnce) await page.getByRole('button', { name: 'Insta Redeem' }).click();
    await amountField(page).fill('1550');
    await sell(page);
    await expect(page.getByText('Please enter the OTP')).toBeVisible();
    await journey.next('verifyRedemptionOtp', { kind: 'hold' });
    await page.getByTestId('otp-base-input').fill(await journey.codeFor(KABIR));
    await sandbox.ask('held', { operation: 'verifyRedemptionOtp' });
    await closeSheet();
    await expect(page.getByText('Please enter the OTP')).toBeHidden();
    // The text changes when the field gets the focus.
    await amountField(page).focus();
    await amountField(page).fill('15500');
    await sandbox.ask('release');
    // When another code is asked for, the first one has been answered.
    await sell(page);
    await expect(page.getByText('Please enter the OTP')).toBeVisible();
    expect(await soldBy('kabir', sandbox)).toEqual([]);
    await page.getByTestId('otp-base-input').fill(await journey.codeFor(KABIR));
    await expect(page.getByText('Please enter the OTP')).toBeHidden();
    await expect.poll(() => soldBy('kabir', sandbox)).toEqual([15500]);
  });
}

for (const [what, sell] of Object.entries(waysToSell)) {
  test(`${what} with an unknown outcome is confirmed by itself once the orders can be read`, async ({
    page,
    journey,
    sandbox,
  }) => {
    const isAtOnce = what !== 'a sale';
    const { holdings } = await journey.arrange('arjun', {
      afresh: true,
      bank: 'verified',
      holdings: [{ fund: isAtOnce ? 68 : FUND, amount: 40_000 }],
    });
    await page.clock.install();
    await journey.open(HOLDING, holdings[0]);
    await journey.start('arjun');
    await page.getByRole('button', { name: 'Redeem', exact: true }).click();
    if (isAtOnce) await page.getByRole('button', { name: 'Insta Redeem' }).click();
    await amountField(page).fill('1500');
    await losesAnswer(page, isAtOnce ? 'updateCartAndInstaRedeem' : 'updateCartAndRedeem', () =>
      journey.next('getOrderHistory', { kind: 'refuse', message: 'Not now', times: 99 }),
    );
    await sell(page);
    await journey.advanceUntil(page.getByText('We are still checking your order'));
    await sandbox.ask('mend');
    await journey.advanceUntil(page.getByText(/Redemption (order placed|request submitted)/));
    expect(await soldBy('arjun', sandbox)).toEqual([1500]);
  });
}

test('a user who has gone back to the form is told the outcome of a sale there, and stays there', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  await openFolio(page, journey, 'arjun');
  await amountField(page).fill('1500');
  await losesAnswer(page, 'updateCartAndRedeem', () =>
    journey.next('getOrderHistory', { kind: 'refuse', message: 'Not now', times: 99 }),
  );
  await waysToSell['a sale'](page);
  await journey.advanceUntil(page.getByText('We are still checking your order'));
  await page.getByRole('button', { name: 'Go back' }).click();
  await amountField(page).fill('2500');
  await sandbox.ask('mend');
  await journey.advanceUntil(page.getByText(/^Kotak Flexicap Fund, ₹\s?1,500: Your redemption order is placed/));
  await expect(amountField(page)).toHaveValue('2500');
  expect(await soldBy('arjun', sandbox)).toEqual([1500]);
});

for (const lost of ['connection', 'server']) {
  test(`a user who leaves a sale without a ${lost} is told its outcome once there is one`, async ({
    page,
    journey,
  }) => {
    let isDown = false;
    await page.clock.install();
    await openFolio(page, journey, 'arjun');
    await page.route(
      () => isDown,
      (route) => route.abort(),
    );
    await amountField(page).fill('1500');
    await losesAnswer(page, 'updateCartAndRedeem', async () => {
      if (lost === 'connection') await journey.device({ online: false });
      else isDown = true;
    });
    await waysToSell['a sale'](page);
    await expect(page.getByText('we will tell you how it went')).toBeVisible();
    await page.goBack();
    await expect(amountField(page)).toBeHidden();
    await page.clock.runFor(60_000);
    isDown = false;
    await journey.device({ online: true });
    await journey.advanceUntil(page.getByText(/^Kotak Flexicap Fund, ₹\s?1,500: Your redemption order is placed/));
  });
}

test('a slow sale can be left and repeated: it is made once, and confirmed on both screens', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  await openFolio(page, journey, 'arjun');
  const sell = async () => {
    await amountField(page).fill('15000');
    await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  };
  // The gateway times out; the server sells half a minute later.
  await journey.next('updateCartAndRedeem', { kind: 'late', seconds: 30 });
  await sell();
  await expect(page.getByText('Checking your order')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Redeem' }).click();
  await sell();
  await expect(page.getByText('Checking your order')).toBeVisible();

  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Give us feedback')).toBeVisible();
  await sandbox.ask('advance', { seconds: 31 });
  await journey.advanceUntil(page.getByText('Your redemption order is placed.'));
  expect(await soldBy('arjun', sandbox)).toEqual([15_000]);
  // The waiting page continues once it is visible.
  await page.goBack();
  await journey.advanceUntil(page.getByText('₹ 14,950.00 (approx.) to be credited'));
});

test('the page after a practice sale continues, though a link has covered it', async ({ page, journey }) => {
  await journey.fund(FUND, { values: { 600: 25, 0: 25 } });
  const folio = 'VP100482';
  const holdings = [{ fund: FUND, folio, units: 500, daysAgo: 400 }];
  await journey.arrange('nina', { practice: { afresh: true, holdings } });
  await page.clock.install();
  await journey.open('VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE', { folioNumber: folio, productId: String(FUND) });
  await journey.start('nina');
  await page.getByRole('radio', { name: 'Units' }).click();
  await page.getByLabel('Units to redeem').fill('60');
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  const { orders } = await journey.sandbox.ask<{ orders: object[] }>('practiceBook', { person: 'nina' });
  expect(orders.at(-1)).toMatchObject({ items: [{ units: 60 }] });
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Give us feedback')).toBeVisible();
  await page.clock.runFor(5000);
  await page.goBack();
  await journey.advanceUntil(page.getByText('My Transactions'));
  await page.goBack();
  await expect(page.getByText('My Transactions')).toBeHidden();
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

test('an amount that newer values allow is sold as it was typed', async ({ page, journey, sandbox }) => {
  await journey.fund(68, { values: { 600: 20, 0: 20 } });
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: 68, units: 1500, daysAgo: 400 }],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByRole('button', { name: 'Insta Redeem' }).click();
  await amountField(page).fill('');
  await amountField(page).pressSequentially('30000');
  const problem = page.getByText(/Please enter an amount less than/);
  await expect(problem).toBeVisible();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Give us feedback')).toBeVisible();
  await journey.fund(68, { values: { 600: 20, 0: 30 } });
  await page.goBack();
  await expect(problem).toBeHidden();
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  await expect(page.getByText('Redemption request submitted')).toBeVisible();
  expect(await soldBy('arjun', sandbox)).toEqual([30_000]);
});

test('a sale that never arrived is not mistaken for one of the same amount in another folio', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    holdings: [
      { fund: FUND, amount: 50_000, folio: '1111/11' },
      { fund: FUND, amount: 40_000, folio: '2222/22' },
    ],
  });
  await journey.start('arjun');
  const sell = async (place: number) => {
    await journey.open(HOLDING, holdings[place]);
    await page.getByRole('button', { name: 'Redeem' }).click();
    await amountField(page).fill('5000');
    await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
    await expect(page.getByText('Checking your order')).toBeVisible();
  };
  // The gateway times out; the server sells half a minute later.
  await journey.next('updateCartAndRedeem', { kind: 'late', seconds: 30 });
  await sell(0);
  await journey.next('updateCartAndRedeem', { kind: 'fail', status: 0 });
  await sell(1);

  const reason = page.getByText('Could not complete order. Kindly try again');
  await journey.advanceUntil(reason);
  await expect(reason).toHaveAttribute('aria-live', 'polite');
  await page.getByRole('button', { name: 'Go back' }).click();
  expect(await soldBy('arjun', sandbox)).toEqual([5000]);
});

test('an instant sale that never arrived is not mistaken for an ordinary one of the same amount', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  const place = { fund: 68, folio: '3333/33' };
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    holdings: [{ ...place, amount: 40_000 }],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByRole('button', { name: 'Insta Redeem' }).click();
  await amountField(page).fill('1500');
  await page.route('**/*', async (route) => {
    if (!route.request().postData()?.includes('mutation updateCartAndInstaRedeem')) return route.fallback();
    const orders = [{ ...place, amount: 1500, type: 'REDEEM_MF_ORDER_ITEM', status: 'PROCESSING' } as const];
    await journey.arrange('arjun', { orders });
    await route.abort();
  });
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  await journey.advanceUntil(page.getByText('Oops! Redemption request failed.'));
});

test('typing replaces the units when the user returns to them', async ({ page, journey, sandbox }) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: 648, units: 800, daysAgo: 400 }],
  });
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByRole('radio', { name: 'Units' }).click();
  const field = page.getByLabel('Units to redeem');
  await field.fill('60.125');
  await page.keyboard.press('Tab');
  await expect(field).toHaveValue('60.125');
  await page.keyboard.press('Shift+Tab');
  await expect(field).toHaveAttribute('placeholder', '60.125');
  await page.keyboard.type('25');
  await expect(field).toHaveValue('25');
  // Filled in without a key, as by a tool that fills in forms.
  await page.keyboard.press('Tab');
  await field.fill('30');
  await expect(field).toHaveValue('30');
  await field.fill('25');
  await page.keyboard.press('Tab');
  await field.click();
  await page.keyboard.type('250');
  await expect(field).toHaveValue('250');
  // Although the answer is lost, the sale is found by its worth.
  await journey.next('updateCartAndRedeem', { kind: 'lose' });
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
  const { orders } = await sandbox.ask<{ orders: { items: { units?: number }[] }[] }>('book', { person: 'arjun' });
  expect(orders.at(-1)?.items[0]?.units).toBe(250);
});

test('a sale from a form that was open for days is found, though a SIP has bought since', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.fund(FUND, { values: { 600: 20, 0: 20 } });
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    mandate: 25_000,
    holdings: [{ fund: FUND, units: 2500, daysAgo: 500 }],
    sips: [{ fund: FUND, amount: 10_000, dueInDays: 1 }],
  });
  await page.clock.install();
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await amountField(page).fill('1500');
  const read = page.waitForResponse((answer) => !!answer.request().postData()?.includes('getRedemptionDetails'));
  await journey.inBackground({ days: 6 });
  await (await read).finished();
  await journey.next('updateCartAndRedeem', { kind: 'lose' });
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await journey.advanceUntil(page.getByText('Redemption order placed'));
  expect(await soldBy('arjun', sandbox)).toEqual([1500]);
});

test('two sales that wait for a check of the bank account are both made', async ({ page, journey, sandbox }) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'notDone',
    holdings: [
      { fund: FUND, amount: 50_000 },
      { fund: 1001, amount: 40_000 },
    ],
  });
  await journey.start('arjun');
  const sell = async (place: number, sum: string) => {
    await journey.open(HOLDING, holdings[place]);
    await page.getByRole('button', { name: 'Redeem' }).click();
    await amountField(page).fill(sum);
    await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
    await expect(page.getByText('Verifying bank account')).toBeVisible();
  };
  const answer = await journey.hold('initiatePennyDrop');
  await sell(0, '15000');
  await sell(1, '2000');
  await answer();
  await expect(page.getByText('₹ 2,000.00 (approx.) to be credited')).toBeVisible({ timeout: 30_000 });
  expect(await soldBy('arjun', sandbox)).toEqual([2000]);
});

test('the older form sells units, and then all that it shows, even if a SIP has bought while it was open', async ({
  page,
  journey,
}) => {
  await journey.fund(FUND, { values: { 600: 20, 0: 20 } });
  const bought = (units: number, daysAgo: number) => ({ holdings: [{ fund: FUND, folio: 'AR100', units, daysAgo }] });
  await journey.arrange('arjun', { afresh: true, bank: 'verified', ...bought(500, 500) });
  const terms = { fundName: 'Kotak Flexicap Fund', minRedeemableAmount: 1000, minRedeemableUnit: 1, currentNav: 20 };
  const investmentTransaction = {
    portfolio: { externalId: 'folio-AR100', folioNumber: 'AR100' },
    product: { id: String(FUND), referProduct: terms },
    ...{ currentAmount: 10_000, redeemableAmount: 10_000, redeemableUnits: 500 },
  };
  await page.clock.install();
  await journey.start('arjun');
  const worth = { investedAmount: '12000', currentAmount: '10000' };
  const card = { title: terms.fundName, tags: [], imageUrl: '' };
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_ROUTE', {
    fundName: terms.fundName,
    item: { productId: String(FUND), folioNumber: 'AR100', ...worth, ...card, transaction: investmentTransaction },
  });
  await expect(page.getByText('- ₹ 2,000')).toBeVisible();
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(page.getByText('Instant Redeem')).toBeHidden();
  await page.getByText('Redeem your investment in this fund', { exact: true }).click();
  await page.getByText('Redeem by Units').click();
  await page.getByLabel('Units to redeem').pressSequentially('300');
  await page.getByText('Redeem by Value').click();
  await expect(amountField(page)).toHaveValue('6000');
  const sell = async () => {
    await page.getByRole('button', { name: 'CONFIRM' }).click();
    // The last button is the filled one.
    await page.getByRole('dialog').getByRole('button').last().click();
    await expect(page.getByText('Redemption request submitted')).toBeVisible();
  };
  await page.getByText('Redeem by Units').click();
  await sell();

  await journey.open('REDEMPTION_AMOUNT', { investmentTransaction });
  await amountField(page).fill('2500');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByText('Redeem by Units')).toBeVisible();
  // Both pages have this field.
  await expect(page.getByTestId(/^screen REDEMPTION_AMOUNT-/)).toBeHidden();
  await expect(amountField(page)).toHaveValue('2500');
  const all = page.getByRole('checkbox', { name: 'Redeem all' });
  await all.click();
  await expect(amountField(page)).toHaveValue('4000');
  await journey.inBackground({ minutes: 5 }, () => journey.arrange('arjun', bought(100, 1)));
  await expect(amountField(page)).toHaveValue('6000');
  await expect(all).toBeChecked();
  // An answer that does not say whether the sale was made is no refusal.
  await leaveOut(page, ['orderStatus']);
  await sell();
  expect(await soldBy('arjun', journey.sandbox)).toEqual([6000, 6000]);
  // The open page of a sale shows when it is completed.
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await page.getByText('Processing', { exact: true }).first().click();
  const status = page.getByTestId(/^screen ORDER_TRACKING_ROUTE/).getByText('Processing', { exact: true });
  await expect(status).toBeVisible();
  await journey.sandbox.ask('advance', { days: 7 });
  await page.clock.runFor(60_000);
  await expect(status).toBeHidden();
  const sale = { fundName: 'Kotak Flexicap Fund', amount: '6000' };
  const pressed = (await journey.received('funnel')).filter(({ fields }) => fields.label === 'Button Clicked');
  expect(pressed.map(({ fields }) => JSON.parse(String(fields.metadata)))).toMatchObject([
    { label: 'Confirm', ...sale },
    { label: 'Redeem', ...sale },
    { label: 'Confirm', ...sale },
    { label: 'Redeem', ...sale },
  ]);
});
