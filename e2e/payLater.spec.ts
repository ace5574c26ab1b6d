import type { Page } from '@playwright/test';
import type { Arrangement } from '../sandbox/domains/arranging';
import { startWithFund } from './cart';
import { expect, type Journey, test } from './journey';
import { checkout, pay, proceed, proveCode } from './paying';

/** Only lacks a first investment and a mandate. */
const PHONE = '9820011003';
const MONTHS = [
  ...['January', 'February', 'March', 'April', 'May', 'June', 'July', 'August', 'September', 'October', 'November'],
  'December',
];

/** Opens the payment page for a user with mandates of these amounts. */
async function reachPayment(page: Page, journey: Journey, mandate: Arrangement['mandate']) {
  await journey.arrange('kabir', { afresh: true, bank: 'verified', mandate });
  await startWithFund(journey.sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('kabir');
  await proceed(page);
  await proveCode(page, journey, '9820011008');
}

test('an order is paid later from a mandate that is set up on the way', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await page.getByLabel('Investment amount').fill('30000');
  await page.getByRole('button', { name: 'Proceed to payment' }).tap();
  await proveCode(page, journey, PHONE);

  await page.getByRole('radio', { name: 'Pay later' }).tap();
  const day = await page.evaluate(() => {
    const date = new Date();
    date.setDate(date.getDate() + 3);
    return [date.getDate(), date.getMonth()];
  });
  const place = `${day[0]} ${MONTHS[day[1] ?? 0]}`;
  await expect(page.getByText(`We will debit ₹ 30,000 from your bank and place the order on ${place}`)).toBeVisible();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();

  await expect(page.getByLabel('Auto-pay amount')).toHaveValue('₹ 60,000');
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await pay(page);
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  const { orders } = await sandbox.ask<{ orders: object[] }>('book', { person: 'meera' });
  expect(orders).toMatchObject([{ debitOn: expect.anything(), items: [{ fundId: 1001, amount: 30_000 }] }]);
});

test('an order can be paid later, though the phone was offline when the app started', async ({ page, journey }) => {
  await journey.arrange('kabir', { afresh: true, bank: 'verified', mandate: 90_000 });
  await startWithFund(journey.sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.sandbox.ask('device', { online: false });
  await journey.start('kabir');
  await expect(page.getByRole('alert')).toContainText('Unstable internet connection?');
  await journey.device({ online: true });
  await expect(page.getByText('Hello Kabir')).toBeVisible();
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await proceed(page);
  await proveCode(page, journey, '9820011008');
  await expect(page.getByRole('radio', { name: 'Pay later' })).toBeVisible();
});

test('a SIP that is paid later runs on the day that was chosen last', async ({ page, journey, sandbox }) => {
  await journey.arrange('kabir', { afresh: true, bank: 'verified', mandate: 90_000 });
  await startWithFund(sandbox, 1001, { type: 'SIP_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('kabir');
  await page.getByText('10', { exact: true }).tap();
  await proceed(page);
  await proveCode(page, journey, '9820011008');
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('dialog').getByText('20', { exact: true }).tap();
  await expect(page.getByText(/NAV to be allocated for 20th of every month/)).toBeVisible();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  const { orders } = await sandbox.ask<{ orders: object[] }>('book', { person: 'kabir' });
  expect(orders).toMatchObject([{ sipDate: 20 }]);
});

test('a date that has passed while the app was in the background is no longer offered', async ({ page, journey }) => {
  await reachPayment(page, journey, 90_000);
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  const debit = page.getByText(/^We will debit/);
  const before = await debit.innerText();
  await journey.inBackground({ days: 4 });
  await expect(debit).not.toHaveText(before);
});

test('a mandate that was set up on another device is enough for an order that waits for one', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.arrange('meera', { mandate: 30_000 });
  await startWithFund(sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await page.getByLabel('Investment amount').fill('30000');
  await page.getByRole('button', { name: 'Proceed to payment' }).tap();
  await proveCode(page, journey, PHONE);
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  // A mandate of exactly the order's amount is not enough, and another one like it is not accepted.
  await page.getByLabel('Auto-pay amount').tap();
  // The browser selects the amount a moment after the tap.
  await expect.poll(() => page.evaluate(() => String(getSelection()))).toMatch(/\d/);
  await page.keyboard.type('30000');
  await page.getByLabel('Auto-pay amount').blur();
  await expect(page.getByText('Mandate amount must be greater than ₹30,000')).toBeVisible();

  await journey.arrange('meera', { mandate: 40_000 });
  await journey.inBackground({ minutes: 5 });
  await expect(
    page.getByText('Your Auto-pay limit of ₹ 40,000 is enough by now. You need no other one.'),
  ).toBeVisible();
  await page.getByRole('button', { name: 'Confirm' }).tap();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  const { orders } = await sandbox.ask<{ orders: object[] }>('book', { person: 'meera' });
  expect(orders).toMatchObject([{ debitOn: expect.anything(), items: [{ fundId: 1001, amount: 30_000 }] }]);
});

test('a mandate whose outcome came late is enough for the order that waits for it', async ({ page, journey }) => {
  await page.clock.install();
  await reachPayment(page, journey, 0);
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  const confirm = page.getByRole('button', { name: 'Confirm', exact: true });
  await confirm.tap();
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  await journey.device({ online: false });
  await pay(page);
  await page.getByRole('button', { name: 'Cancel' }).tap();
  await journey.device({ online: true });
  await journey.advanceUntil(page.getByText(/^Your mandate of .* is set up/));
  await expect(page.getByText(/^Your Auto-pay limit .* is enough by now/)).toBeVisible();
  await confirm.tap();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
});

test('a user is not led into a second mandate while it is unknown whether the first one is enough', async ({
  page,
  journey,
  sandbox,
}) => {
  await reachPayment(page, journey, 90_000);
  await journey.next('CheckMandateAvailability', { kind: 'fail', status: 503, times: 99 });
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  await expect(page.getByText(/^We could not find out whether your Auto-pay limit is enough/)).toBeVisible();
  await expect(page.getByText(/^Your Auto-pay limit is less than/)).toBeHidden();
  const confirm = page.getByRole('button', { name: 'Confirm', exact: true });
  await expect(confirm).toBeDisabled();

  await sandbox.ask('mend');
  await page.getByRole('button', { name: 'Try again' }).tap();
  await expect(page.getByText('Your Auto-pay limit of ₹ 90,000 is enough by now.')).toBeVisible();
  await confirm.tap();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
});

test('an order is paid later from the account that was chosen for it', async ({ page, journey }) => {
  await reachPayment(page, journey, [90_000, 20_000]);
  await page.getByRole('radio', { name: 'Pay later' }).tap();
  await page.getByRole('button', { name: /^Pay from HDFC/ }).tap();
  await page.getByRole('menuitem', { name: /^SBIN/ }).tap();
  await page.getByRole('button', { name: 'Confirm Order' }).tap();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await page.getByText('Axis Leaders Fund').tap();
  await expect(page.getByText('State Bank of India')).toBeVisible();

  // Before the account or its mandate is deleted, the app names what they still have to pay.
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).tap();
  await page.getByRole('menuitem', { name: 'Delete' }).tap();
  await page.getByRole('button', { name: 'Yes' }).tap();
  await expect(
    page.getByText(/needed for a mandate of up to ₹.20,000 and your order for Axis Leaders Fund on \d/),
  ).toBeVisible();
  await page.getByRole('tab', { name: 'Mandates' }).tap();
  await page.getByRole('button', { name: 'Menu of the mandate for State Bank of India' }).tap();
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).tap();
  await expect(page.getByText(/^Without it your bank may not pay .*\s+Axis Leaders Fund: ₹.1,000/)).toBeVisible();
});

test('the account whose mandate covers the order is proposed, until another one is chosen', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.arrange('kabir', { afresh: true, bank: 'verified', mandate: [4000, 90_000] });
  await startWithFund(sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('kabir');
  await page.getByLabel('Investment amount').fill('30000');
  await proceed(page);
  await proveCode(page, journey, '9820011008');
  const payLater = page.getByRole('radio', { name: 'Pay later' });
  const proposed = page.getByRole('dialog').getByRole('button', { name: /^Pay from SBIN/ });
  await payLater.tap();
  await expect(proposed).toBeVisible();
  // An immediate payment uses the account that the page has named for it.
  await page.keyboard.press('Escape');
  await page.getByRole('radio', { name: 'Net Banking' }).tap();
  await expect(page.getByRole('button', { name: /^Pay from HDFC/ })).toBeVisible();

  await payLater.tap();
  await proposed.tap();
  await page.getByRole('menuitem', { name: /^HDFC/ }).tap();
  const confirm = page.getByRole('button', { name: 'Confirm Order' });
  await confirm.tap();
  await page.getByLabel('Auto-pay amount').waitFor();
  await expect(page.getByRole('radio', { name: /^State Bank of India/ })).toBeDisabled();
  await page.goBack();
  await page.getByRole('button', { name: 'Choose date' }).tap();
  await page.getByRole('button', { name: /^Pay from HDFC/ }).tap();
  await page.getByRole('menuitem', { name: /^SBIN/ }).tap();
  await confirm.tap();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
});

test('day and account are kept after the refusal of an order whose mandate is being cancelled on another device', async ({
  page,
  journey,
  sandbox,
}) => {
  // The three visits to the payment page take a busy machine longer than the usual limit.
  test.slow();
  await journey.arrange('kabir', { afresh: true, bank: 'verified', mandate: [90_000, 20_000] });
  await startWithFund(sandbox, 1001, { type: 'SIP_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('kabir');
  await page.getByText('10', { exact: true }).tap();
  const opensSheet = async () => {
    await proceed(page);
    await proveCode(page, journey, '9820011008');
    await page.getByRole('radio', { name: 'Pay later' }).tap();
  };
  const confirm = page.getByRole('button', { name: 'Confirm Order' });
  await opensSheet();
  await page.getByRole('dialog').getByText('20', { exact: true }).tap();
  await page.getByRole('button', { name: /^Pay from HDFC/ }).tap();
  await page.getByRole('menuitem', { name: /^SBIN/ }).tap();
  await expect(confirm).toBeVisible();
  await journey.onOtherDevice('kabir', 'cancelMandate(externalId: "mandate-700008-arranged1") { success }');
  await confirm.tap();
  await page.getByRole('button', { name: 'OK, understood' }).tap();

  await opensSheet();
  await expect(page.getByRole('button', { name: /^Pay from SBIN/ })).toBeVisible();
  await expect(page.getByText(/NAV to be allocated for 20th of every month/)).toBeVisible();
  await confirm.tap();
  await page.getByLabel('Auto-pay amount').waitFor();
  // A day that is chosen in the form replaces the one from the payment page.
  await page.goBack();
  await page.goBack();
  await page.getByText('05', { exact: true }).tap();
  await opensSheet();
  await expect(page.getByText(/NAV to be allocated for 5th of every month/)).toBeVisible();
});
