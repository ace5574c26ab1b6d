import { startWithFund } from './cart';
import { furtherAccounts } from './flows/bank';
import { expect, type Journey, test } from './journey';
import { chooseBank, proveCode } from './paying';
import { agreeAndBegin, giveLogin } from './signIn';

// The data on the screen were changed on another device. The app does not know that when the user presses.

const FUND = 648;
const ASHA = '9820011007';
const SBI = 'accountNo: "778899001122", ifscCode: "SBIN0000003"';

async function openSip(journey: Journey, route: string, fund = FUND) {
  const sips = [{ fund, amount: 5000, sipDate: 5 }];
  const arranged = await journey.arrange('asha', { afresh: true, mandate: 25_000, sips });
  const { externalId, orderItemId, productId, folioNumber } = arranged.sips[0]!;
  await journey.start('asha');
  await journey.open(route, { sipExternalId: externalId, productId, folioNumber });
  return { externalId, orderItemId };
}

const cancelled = ({ externalId, orderItemId }: { externalId: string; orderItemId: string }) =>
  `pauseOrResumeSip(externalId: "${externalId}", productId: "${orderItemId}", action: "cancel") { id }`;

test('a cancelled SIP is neither paused nor changed, and the user reads why', async ({ page, journey }) => {
  const sip = await openSip(journey, 'PORTFOLIO_DASHBOARD_MY_SIP_DETAILS');
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await journey.onOtherDevice('asha', cancelled(sip));
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText("SIP couldn't be paused. This SIP is cancelled.")).toBeVisible();
  await expect(page.getByText('Cancelled', { exact: true })).toBeVisible();
});

test('the form of a cancelled SIP changes nothing', async ({ page, journey, sandbox }) => {
  const sip = await openSip(journey, 'EDIT_SIP_ROUTE');
  await page.getByText('+ 500').click();
  await journey.onOtherDevice('asha', cancelled(sip));
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('SIP edit failed. This SIP is cancelled.')).toBeVisible();
  const book = await sandbox.ask<{ sips: { amount: number }[] }>('book', { person: 'asha' });
  expect(book.sips.map(({ amount }) => amount)).toEqual([5000]);
});

test('a SIP whose day is changed keeps the amount that was set on another device', async ({
  page,
  journey,
  sandbox,
}) => {
  const { externalId } = await openSip(journey, 'EDIT_SIP_ROUTE');
  await page.getByRole('radio', { name: '10', exact: true }).click();
  const input = `{ sipExternalId: "${externalId}", amount: 9000, dayOfMonth: 5 }`;
  await journey.onOtherDevice('asha', `editSipDetails(input: ${input}) { success }`);
  const save = async () => {
    await page.getByRole('button', { name: 'Proceed' }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
  };
  await save();
  await expect(page.getByText('It was changed meanwhile.')).toBeVisible();
  await expect(page.getByLabel('New SIP amount')).toHaveAttribute('placeholder', '9,000');
  await save();
  await expect(page.getByText('SIP edited successfully')).toBeVisible();
  await journey.inBackground({ days: 1 });
  await expect(page.getByText('SIP edited successfully')).toBeHidden({ timeout: 1000 });
  const book = await sandbox.ask<{ sips: { amount: number; sipDate: number }[] }>('book', { person: 'asha' });
  expect(book.sips).toMatchObject([{ amount: 9000, sipDate: 10 }]);
});

test('a SIP moves to the direct plan with the amount on the screen, or not at all', async ({ page, journey }) => {
  const { externalId } = await openSip(journey, 'SWITCH_SIP_ROUTE', 1101);
  await expect(page.getByText('₹ 5,000')).toBeVisible();
  const input = `{ sipExternalId: "${externalId}", amount: 9000, dayOfMonth: 5 }`;
  await journey.onOtherDevice('asha', `editSipDetails(input: ${input}) { success }`);
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await proveCode(page, journey, ASHA);
  await expect(page.getByText(/^The amount or the date of this SIP has changed meanwhile/)).toBeVisible();
  await page.getByRole('button', { name: 'Retry Now' }).click();
  await expect(page.getByText('₹ 9,000')).toBeVisible();
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await expect(page.getByText('Request Submitted')).toBeVisible();
});

test('a deleted account gets no mandate, and is no longer offered', async ({ page, journey }) => {
  await furtherAccounts(journey);
  await journey.start('meera');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  const account = page.getByRole('radio', { name: /^State Bank of India/ });
  await account.click();
  await journey.onOtherDevice('meera', `deleteBank(bankDetails: { ${SBI} }) { success }`);
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('A mandate needs a verified bank account.')).toBeVisible();
  await expect(account).toBeHidden();
});

test('a user whose session was ended on another device is told so', async ({ page, journey, sandbox }) => {
  await startWithFund(sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await proveCode(page, journey, ASHA);
  await expect(page.getByRole('radio', { name: 'Net Banking' })).toBeVisible();
  await sandbox.ask('dropSession', { person: 'asha' });
  await chooseBank(page);
  await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
  await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();
});

test('a tapped notification opens once the same user has signed in again, and for no other user', async ({
  page,
  journey,
  sandbox,
}) => {
  const nominees = page.getByText('Current share: 100%');
  const taps = async () => {
    await sandbox.ask('dropSession', { person: 'asha' });
    await sandbox.ask('push', { message: { data: { path: '/nominee' } }, tapped: true });
    await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();
    await agreeAndBegin(page);
  };
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await taps();
  await giveLogin(page, 'asha@example.in');
  await expect(nominees).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await taps();
  await giveLogin(page, 'meera@example.in');
  await expect(page.getByText('Hello Meera')).toBeVisible();
  await expect(nominees).toBeHidden();
});

test('a number that was verified on another page is not asked for before a payment', async ({
  page,
  journey,
  sandbox,
}) => {
  const known = Object.entries(await sandbox.ask<object>('details', { person: 'meera' }));
  const nominee = Object.fromEntries(known.filter(([field]) => /^nominee[A-Z]/.test(field)));
  await sandbox.ask('details', { person: 'nina', ...nominee });
  await startWithFund(sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('nina');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await expect(page.getByText('Verify Mobile Number')).toBeVisible();
  await journey.open('MOBILE_VERIFICATION_ROUTE');
  await page.getByRole('textbox', { name: 'Mobile number' }).fill('9820022001');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Check your messages')).toBeVisible();
  await page.getByLabel('One-time code').fill(await journey.codeFor('9820022001'));
  await journey.sees('InvestmentDetails');
  await expect(page.getByText('Verify Mobile Number')).toBeHidden();
});

test('a message that appeared just before the app went into the background can be read afterwards', async ({
  page,
  journey,
}) => {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await page.clock.install();
  await journey.start('asha');
  await page.getByRole('button', { name: /^Menu of the mandate/ }).click();
  await journey.device({ appLock: { secure: true, unlocks: true } });
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  const message = page.getByText('Mandate will be cancelled in 48-72 hours');
  await expect(message).toBeVisible();
  await journey.inBackground({ minutes: 1 }, () => page.clock.runFor(10_000));
  await expect(message).toBeVisible({ timeout: 2000 });
});

test('a code that could not be sent offline is sent once there is a connection', async ({ page, journey, sandbox }) => {
  // The app asks for her number after the start.
  await journey.start('nina');
  await page.getByLabel('Mobile number').fill('9820022001');
  await journey.device({ online: false });
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText(/^Once you are online, an OTP is sent to/)).toBeVisible();
  await journey.device({ online: true });
  await expect(page.getByText(/^Enter the OTP sent to/)).toBeVisible();
  await page.getByLabel('One-time code').fill(await journey.codeFor('9820022001'));
  await expect(page.getByText('+91 9820022001 is verified.')).toBeVisible();
  const sent = await sandbox.read<{ to: string }[]>('sent');
  expect(sent.filter(({ to }) => to === '9820022001')).toHaveLength(1);
});
