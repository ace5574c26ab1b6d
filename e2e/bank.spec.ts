import type { Page } from '@playwright/test';
import { startWithFund } from './cart';
import { furtherAccounts } from './flows/bank';
import { changeAnswers, delay, expect, type Journey, stopClock, test } from './journey';
import { proveCode } from './paying';
import { photo } from './uploads';

const FUND = 1001;

const PERSON = {
  fullName: 'Vikram Nair',
  pan: 'CKLPN7310D',
  nationality: 'Indian',
  dateOfBirth: '1994-11-02',
  gender: 'Male',
  pincode: '560034',
  city: 'Bengaluru',
  state: 'KA',
};
const NOMINEE = {
  nomineeName: 'Devika Nair',
  nomineeRelation: 'Spouse',
  nomineeDateOfBirth: '1992-08-19',
  nomineePercentageShare: '100',
  nomineeIdType: 'PAN',
  nomineeIdValue: 'BKTPD4417R',
  nomineeEmail: 'devika@example.in',
  nomineePhone: '9820022001',
  nomineeAddress: '14, 5th Cross, Koramangala',
  nomineeCity: 'Bengaluru',
  nomineePinCode: '560034',
};

/** The sandbox's banks answer at once; the app waits this many seconds for them. */
async function waitForBank(journey: Journey, maxDuration: number) {
  const pennyDropConfig = { maxDuration, interval: 0.5, errorThreshold: 1 };
  await journey.sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ pennyDropConfig }) } });
}
test.beforeEach(({ journey }) => waitForBank(journey, 30));

const CHEQUE = { name: 'cheque.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4 a cancelled cheque') };
const PHOTO = { name: 'cheque.png', mimeType: 'image/png', buffer: photo };

/** Picks a cheque on the page that asks for bank documents. The caller presses the last button. */
async function pickCheque(page: Page, cheque: typeof PHOTO = CHEQUE, from = 'Choose PDF...') {
  await page.getByRole('button', { name: /^Upload bank statement/ }).click();
  const dialog = page.waitForEvent('filechooser');
  await page.getByText(from).click();
  const chooser = await dialog;
  // Users can only pick what the dialog offers, but `setFiles` takes any file.
  expect(await chooser.element().getAttribute('accept')).toContain(cheque.mimeType.split('/')[0]);
  await chooser.setFiles(cheque);
  await expect(page.getByText(cheque.name)).toBeVisible();
}

/** Types the account into the form. Its last digits decide how the bank check ends. */
async function giveAccount(page: Page, accountNo: string, ifsc = 'HDFC0000001') {
  await page.getByLabel('Bank account number', { exact: true }).fill(accountNo);
  await page.getByLabel('Confirm account number').fill(accountNo);
  await page.getByLabel('IFSC Code').fill(ifsc);
}

/** Meera has an account at HDFC. Adds one at the State Bank of India, and opens the list of both. */
async function addSecondAccount(page: Page, journey: Journey) {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await journey.start('meera');
  await page.getByRole('button', { name: 'Add Bank' }).click();
  await giveAccount(page, '778899001122', 'SBIN0000003');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('XXXXXXX122')).toBeVisible({ timeout: 20_000 });
}

/** Begins a first purchase as a user who only lacks a bank account. */
async function reachBankForm(page: Page, journey: Journey) {
  await journey.sandbox.ask('details', { person: 'vikram', ...PERSON, ...NOMINEE });
  await startWithFund(journey.sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('vikram');
  await page.getByRole('textbox').first().fill('5000');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await expect(page.getByText('₹5000(ONE-TIME)')).toBeVisible();
}

/** Checks which rows of the account under review have the red colour of the message above them. */
async function expectRed(page: Page, message: string, red: readonly string[], plain: readonly string[]) {
  const said = page.getByText(message);
  await expect(said).toBeVisible({ timeout: 20_000 });
  const color = await said.evaluate((text) => getComputedStyle(text).color);
  for (const text of red) await expect(page.getByText(text)).toHaveCSS('color', color);
  for (const text of plain) await expect(page.getByText(text)).not.toHaveCSS('color', color);
}

async function expectPayment(page: Page) {
  await expect(page.getByText('Bank verified')).toBeVisible({ timeout: 20_000 });
  await expect(page.getByText('₹ 5,000').first()).toBeVisible({ timeout: 15_000 });
}

test('a first purchase needs a verified bank account, and continues once there is one', async ({ page, journey }) => {
  await reachBankForm(page, journey);
  await expect(page.getByRole('button', { name: 'NEXT' })).toBeDisabled();
  await journey.open('BANK_DETAILS_VERIFICATION_ROUTE', { origin: 'purchase' });
  await expect(page.getByText('You have not added a bank account yet.')).toBeVisible();
  await page.goBack();
  // The message about an incomplete code must not move the link to the search while it is being pressed.
  await giveAccount(page, '50100123456789', 'HDFC');
  await page.getByText('Search ISFC code here').click();
  await expect(page.getByText('Top Banks')).toBeVisible();
  await page.goBack();
  await giveAccount(page, '50100123456789', 'hdfc0000001');
  await expect(page.getByLabel('IFSC Code')).toHaveValue('HDFC0000001');
  await expect(page.getByText('Hdfc Bank')).toBeVisible();
  await expect(page.getByText('Koramangala')).toBeVisible();
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByText('Verifying bank account')).toBeVisible();
  await expectPayment(page);
});

test('a refused account shows what does not match, and the purchase continues after the correction', async ({
  page,
  journey,
}) => {
  await reachBankForm(page, journey);
  await giveAccount(page, '50100120001');
  await page.getByRole('button', { name: 'NEXT' }).click();
  const account = 'There seems to be a mismatch in your account details';
  await expectRed(page, account, ['50100120001', 'HDFC0000001'], ['Vikram Nair']);

  await page.goBack();
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await page.getByRole('button', { name: 'Change details' }).click();
  await expect(page.getByLabel('Name as per bank account')).toHaveValue('Vikram Nair');
  await giveAccount(page, '50100120002');
  await page.getByRole('button', { name: 'Done' }).click();
  const name = 'There seems to be a mismatch in the name submitted to the bank';
  await expectRed(page, name, ['Vikram Nair'], ['50100120002', 'HDFC0000001']);

  await page.getByRole('button', { name: 'Change details' }).click();
  await giveAccount(page, '50100123456789');
  await page.getByRole('button', { name: 'Done' }).click();
  await expectPayment(page);
});

test('an additional account that can not be checked says why', async ({ page, journey }) => {
  await journey.arrange('meera', { holdings: [{ fund: FUND, amount: 5000 }] });
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await journey.start('meera');
  await journey.next('initiatePennyDropV2', { kind: 'refuse', message: 'This bank takes part in no checks.' });
  await page.getByRole('button', { name: 'Add Bank' }).click();
  await giveAccount(page, '778899001122', 'SBIN0000003');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(
    page.getByText('We were unable to verify your bank details. This bank takes part in no checks.'),
  ).toBeVisible();
  await expect(page.getByRole('button', { name: 'Edit bank details' })).toBeVisible();
});

test('a slow bank is named as the reason, and the purchase continues once it has answered', async ({
  page,
  journey,
  sandbox,
}) => {
  await waitForBank(journey, 1);
  await reachBankForm(page, journey);
  await giveAccount(page, '50100120004');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByText(/^Your bank has not answered yet/)).toBeVisible({ timeout: 20_000 });
  await page.getByRole('button', { name: 'Close' }).click();
  await sandbox.ask('bankCheck', { person: 'vikram', check: 'verified' });
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await expect(page.getByText('Net Banking')).toBeVisible({ timeout: 15_000 });
});

test('a user who waits for a slow bank continues once it has answered', async ({ page, journey, sandbox }) => {
  await waitForBank(journey, 1);
  await reachBankForm(page, journey);
  await giveAccount(page, '50100120004');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByText(/^Your bank has not answered yet/)).toBeVisible({ timeout: 20_000 });
  await sandbox.ask('bankCheck', { person: 'vikram', check: 'verified' });
  await expect(page.getByText('Net Banking')).toBeVisible({ timeout: 20_000 });
});

test('the document for a refused account arrives unchanged, though the answer is lost', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.arrange('meera', { bank: 'failed' });
  // A user who goes without a nominee is not asked for one at the end.
  await sandbox.ask('details', { person: 'meera', nomineeName: null, nomineeOpted: false });
  await journey.open('BANK_DETAILS_VERIFICATION_ROUTE', { origin: 'purchase' });
  await journey.start('meera');
  await page.getByRole('button', { name: /^Upload cancelled cheque/ }).click();
  await pickCheque(page);
  await journey.next('rectifyBankDetails', { kind: 'lose' });
  await page.getByRole('button', { name: 'Upload', exact: true }).click();
  await expect(page.getByText('Thank you for sharing the documents')).toBeVisible();
  const content = CHEQUE.buffer.toString('base64');
  const { name, mimeType: type } = CHEQUE;
  expect(await sandbox.ask('bankProof', { person: 'meera' })).toEqual({ name, type, content });
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

for (const [what, field, url, begin] of [
  ['sale', 'Amount to redeem', '/bank', (page: Page) => page.getByRole('button', { name: 'Redeem' }).click()],
  [
    'purchase',
    'Investment amount',
    '/bankDetailsVerification',
    (page: Page) => page.getByRole('button', { name: /^Lumpsum/ }).click(),
  ],
] as const) {
  test(`a half-typed ${what} is kept below a link to the bank account, whose documents are sent there`, async ({
    page,
    journey,
    sandbox,
  }) => {
    const { holdings } = await journey.arrange('kabir', { afresh: true, holdings: [{ fund: 648, amount: 50_000 }] });
    await journey.start('kabir');
    await expect(page.getByText('Hello Kabir')).toBeVisible();
    if (what === 'sale') await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
    else await journey.open('NEW_FUND_ROUTE', { fundId: FUND, folioType: 'real' });
    await begin(page);
    await page.getByLabel(field).fill('7000');
    await sandbox.ask('bankCheck', { person: 'kabir', check: 'failed' });
    await sandbox.ask('link', { url });
    await page.getByRole('button', { name: /^Upload cancelled cheque/ }).click();
    await pickCheque(page);
    await page.getByRole('button', { name: 'Upload', exact: true }).click();
    await page.getByRole('button', { name: 'Done' }).click();
    await expect(page.getByLabel(field)).toHaveValue(/7,?000(\.00)?$/);
  });
}

test('a document that is sent offline stays selected, and can be sent once there is a connection', async ({
  page,
  journey,
}) => {
  await journey.start('kabir');
  await journey.open('BANK_DETAILS_DOCUMENTS_ROUTE');
  await pickCheque(page);
  await journey.device({ online: false });
  const upload = page.getByRole('button', { name: 'Upload', exact: true });
  await upload.click();
  await expect(page.getByText(/^Unstable internet connection/)).toBeVisible();
  await expect(page.getByText(CHEQUE.name)).toBeVisible();
  await journey.device({ online: true });
  await upload.click();
  await expect(page.getByText('Thank you for sharing the documents')).toBeVisible();
});

test('a correction that the server fails to store can be sent again', async ({ page, journey }) => {
  // A message about the account number is an objection all the same.
  await changeAnswers(page, (name, value) => (name === 'success' ? true : value));
  await journey.start('kabir');
  await journey.open('BANK_DETAILS_RECTIFICATION_ROUTE');
  await page.getByLabel('Name as per bank account').fill('Kabir Sethi');
  const submit = page.getByRole('button', { name: 'Submit' });
  await giveAccount(page, '33445566770008', 'SBIN0000003');
  await submit.click();
  await expect(page.getByText('This account number is not valid for the bank.')).toBeVisible();
  await giveAccount(page, '33445566770001', 'SBIN0000003');
  const failure = page.getByText('We encountered an unexpected problem');
  const fails = async () => {
    await journey.next('rectifyBankDetails', { kind: 'refuse', message: 'Not now.' });
    await submit.click();
    await expect(failure).toBeVisible();
    await expect(page.getByText('Not now.')).toBeVisible();
  };
  await fails();
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect(page.getByLabel('Confirm account number')).toHaveValue('33445566770001');
  await fails();
  await page.goBack();
  await submit.click();
  await expect(page.getByText('Thank you for the details')).toBeVisible();
});

/** Requests for this field fail while `isCut` is true. */
async function readingOf(page: Page, field: string) {
  const reading = { isCut: false };
  await page.route(
    () => reading.isCut,
    (route) => (route.request().postData()?.includes(field) ? route.abort() : route.fallback()),
  );
  return reading;
}

/** The correction arrives, but the app can't find out. */
async function loseCorrection(page: Page, journey: Journey, reading: { isCut: boolean }) {
  await page.getByLabel('Name as per bank account').fill('Kabir Sethi');
  await giveAccount(page, '33445566770001', 'SBIN0000003');
  // The app retries once.
  await journey.next('rectifyBankDetails', { kind: 'lose', times: 2 });
  reading.isCut = true;
  await page.getByRole('button', { name: 'Submit' }).click();
  await journey.advanceUntil(page.getByText('We do not know yet whether your details have arrived'));
}

test('a correction with an unknown outcome shows the outcome on the same page once it is known', async ({
  page,
  journey,
}) => {
  const reading = await readingOf(page, 'pendingActions');
  await page.clock.install();
  await journey.start('kabir');
  await journey.open('BANK_DETAILS_RECTIFICATION_ROUTE');
  await loseCorrection(page, journey, reading);
  reading.isCut = false;
  await journey.advanceUntil(page.getByText('Thank you for the details'));
});

test('a correction that was approved overnight, though its answer was lost, is not asked for again', async ({
  page,
  journey,
  sandbox,
}) => {
  const reading = await readingOf(page, 'pendingActions');
  await page.clock.install();
  const query = '{ getAllBankAccounts { accountNo } }';
  const { data } = await sandbox.ask<{ data: { getAllBankAccounts: { accountNo: string }[] } }>('graphql', {
    person: 'kabir',
    query,
  });
  await journey.start('kabir');
  await journey.open('BANK_DETAILS_RECTIFICATION_ROUTE', { replaces: data.getAllBankAccounts[0]?.accountNo });
  await loseCorrection(page, journey, reading);
  await journey.inBackground({ hours: 25 });
  reading.isCut = false;
  await journey.advanceUntil(page.getByText('Thank you for the details'));
});

test('a correction from another device is not mistaken for the one that was lost', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  await journey.start('kabir');
  await journey.open('BANK_DETAILS_RECTIFICATION_ROUTE');
  await page.getByLabel('Name as per bank account').fill('Kabir Sethi');
  await giveAccount(page, '33445566770001', 'SBIN0000003');
  await sandbox.ask('bankCheck', { person: 'kabir', check: 'underApproval' });
  // The app retries once.
  await journey.next('rectifyBankDetails', { kind: 'fail', status: 503, times: 2 });
  await page.getByRole('button', { name: 'Submit' }).click();
  await journey.advanceUntil(page.getByText('We do not know yet whether your details have arrived'));
  expect(await sandbox.ask('bankCorrections', { person: 'kabir' })).toEqual([]);
});

test('an additional account with an unknown outcome is listed once it is known', async ({ page, journey }) => {
  const reading = await readingOf(page, 'getAllBankAccounts');
  await page.clock.install();
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await journey.start('meera');
  await page.getByRole('button', { name: 'Add Bank' }).click();
  await giveAccount(page, '778899001122', 'SBIN0000003');
  // The app retries once.
  await journey.next('addBank', { kind: 'lose', times: 2 });
  reading.isCut = true;
  await page.getByRole('button', { name: 'Done' }).click();
  await journey.advanceUntil(page.getByText(/^We are not sure yet whether your bank account was added/));
  reading.isCut = false;
  await journey.advanceUntil(page.getByRole('button', { name: 'Menu of State Bank of India' }));
});

test('a correction is sent with the document of its own form, and a user who leaves is told the outcome', async ({
  page,
  journey,
  sandbox,
}) => {
  const correct = async (accountNo: string) => {
    await journey.open('BANK_DETAILS_RECTIFICATION_ROUTE', { flowType: 'manual' });
    await giveAccount(page, accountNo, 'SBIN0000003');
    await expect(page.getByText('Fort', { exact: true })).toBeVisible();
    await page.getByRole('button', { name: 'Submit' }).click();
    await expect(page.getByRole('button', { name: /^Upload bank statement/ })).toBeVisible();
  };
  await journey.start('kabir');
  await correct('33445566770001');
  await correct('33445566770002');
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Submit' })).toBeVisible();
  await page.goBack();
  await pickCheque(page);
  const operation = 'placeBankDetailsRectificationRequest';
  await journey.next(operation, { kind: 'hold' });
  await page.getByRole('button', { name: 'Upload', exact: true }).click();
  await expect(page.getByText('Uploading')).toBeVisible();
  await sandbox.ask('held', { operation });
  await page.goBack();
  await sandbox.ask('release', { operation });
  await expect(page.getByText(/^Your bank details have arrived/)).toBeVisible();
  await sandbox.ask('advance', { hours: 25 });
  const query = '{ getAllBankAccounts { accountNo } }';
  const { data } = await sandbox.ask<{ data: { getAllBankAccounts: object[] } }>('graphql', { person: 'kabir', query });
  expect(data.getAllBankAccounts[0]).toEqual({ accountNo: '33445566770001' });
});

test('a picked cheque is kept when a digit is corrected, and is not sent with another account', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('kabir');
  await journey.open('BANK_DETAILS_RECTIFICATION_ROUTE', { flowType: 'manual' });
  const submit = page.getByRole('button', { name: 'Submit' });
  const close = page.getByRole('button', { name: 'Close' });
  const upload = page.getByRole('button', { name: 'Upload', exact: true });
  await giveAccount(page, '33445566770011', 'SBIN0000003');
  await submit.click();
  await pickCheque(page);
  await close.click();
  for (const other of ['99887766550010', '99887766550011']) {
    await giveAccount(page, other, 'SBIN0000003');
    await submit.click();
    await expect(upload).toBeDisabled();
    await expect(page.getByText(CHEQUE.name)).toBeHidden();
    await close.click();
  }
  await submit.click();
  await pickCheque(page);
  for (const corrected of ['99887766550012', '99887766550022']) {
    await close.click();
    await giveAccount(page, corrected, 'SBIN0000003');
    await submit.click();
    await expect(page.getByText(CHEQUE.name)).toBeVisible();
  }
  await upload.click();
  await expect(page.getByText('Thank you for sharing the documents')).toBeVisible();
  expect(await sandbox.ask('bankProof', { person: 'kabir' })).toMatchObject({
    name: CHEQUE.name,
    content: CHEQUE.buffer.toString('base64'),
  });
  await sandbox.ask('advance', { hours: 25 });
  const query = '{ getAllBankAccounts { accountNo } }';
  const { data } = await sandbox.ask<{ data: { getAllBankAccounts: object[] } }>('graphql', { person: 'kabir', query });
  expect(data.getAllBankAccounts[0]).toEqual({ accountNo: '99887766550022' });
});

test('a file that is too large is refused, and can be replaced by a photo', async ({ page, journey }) => {
  await journey.start('kabir');
  await journey.open('BANK_DETAILS_RECTIFICATION_ROUTE', { flowType: 'manual' });
  await giveAccount(page, '33445566770001', 'SBIN0000003');
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: /^Upload bank statement/ }).click();
  const dialog = page.waitForEvent('filechooser');
  await page.getByText('Choose PDF...').click();
  await (await dialog).setFiles({ ...CHEQUE, buffer: Buffer.alloc(25_000_000, '%PDF-1.4 ') });
  const upload = page.getByRole('button', { name: 'Upload', exact: true });
  await upload.click();
  await expect(page.getByText('This is too large to be sent. Please choose a smaller file.')).toBeVisible();
  for (const from of ['Take Photo..', 'Choose Photo from Library...']) {
    await page.getByRole('button', { name: 'Remove' }).click();
    await pickCheque(page, PHOTO, from);
  }
  await upload.click();
  await expect(page.getByText('Thank you for sharing the documents')).toBeVisible();
});

test('an account that was verified in the meantime is not put under review again without a confirmation', async ({
  page,
  journey,
}) => {
  const corrections = () => journey.sandbox.ask('bankCorrections', { person: 'meera' });
  await journey.arrange('meera', { bank: 'failed' });
  await journey.start('meera');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Complete your account setup').click();
  await page.getByRole('button', { name: /^Upload cancelled cheque/ }).click();
  await pickCheque(page);
  await journey.arrange('meera', { bank: 'verified' });
  const upload = page.getByRole('button', { name: 'Upload', exact: true });
  await upload.click();
  await expect(page.getByText(/^Your bank account was verified meanwhile/)).toBeVisible();
  await expect(page.getByText(CHEQUE.name)).toBeVisible();
  expect(await corrections()).toEqual([]);
  // A second press confirms it.
  await upload.click();
  await expect(page.getByText('Thank you for sharing the documents')).toBeVisible();
  expect(await corrections()).toHaveLength(1);
});

test('the documents of one account are not sent with another one that has become the primary one', async ({
  page,
  journey,
}) => {
  await journey.arrange('meera', { bank: 'failed' });
  await furtherAccounts(journey);
  await journey.start('meera');
  await journey.open('BANK_DETAILS_VERIFICATION_ROUTE', { origin: 'profile' });
  await page.getByRole('button', { name: /^Upload cancelled cheque/ }).click();
  await pickCheque(page);
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).click();
  await page.getByText('Make Primary', { exact: true }).click();
  await page.getByRole('button', { name: 'Make Primary' }).click();
  await expect(page.getByText('Primary bank account modified')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Upload', exact: true }).click();
  await expect(page.getByText(/^Another account has become your primary one meanwhile/)).toBeVisible();
  await expect(page.getByText(CHEQUE.name)).toBeVisible();
  expect(await journey.sandbox.ask('bankCorrections', { person: 'meera' })).toEqual([]);
  // Nothing is wrong with the new primary account.
  await page.goBack();
  await expect(page.getByText('778899001122')).toBeVisible();
  await expect(page.getByText(/^There seems to be a mismatch/)).toBeHidden();
});

test('an account that is added during a payment is selected; the typed UPI ID and a chosen day are kept', async ({
  page,
  journey,
  sandbox,
}) => {
  await startWithFund(sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await proveCode(page, journey, '9820011007');
  const upiId = page.getByLabel('Enter UPI ID');
  const isSaved = page.getByLabel('Save UPI ID');
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  await upiId.fill('asha.k@okaxis');
  await isSaved.click();
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  await expect(upiId).toBeHidden();
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  await expect(upiId).toHaveValue('asha.k@okaxis');
  await page.getByRole('radio', { name: 'Pay later' }).click();
  const debit = page.getByText(/^We will debit/);
  const firstDay = await debit.innerText();
  await page.getByLabel('Investment date').press('ArrowDown');
  await expect(debit).not.toHaveText(firstDay);
  const chosenDay = await debit.innerText();
  await page.keyboard.press('Escape');
  await expect(debit).toBeHidden();
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  await page.getByRole('button', { name: /^Pay from HDFC/ }).click();
  await page.getByRole('menuitem', { name: 'Add bank' }).click();

  await giveAccount(page, '778899000001', 'SBIN0000003');
  await journey.next('initiatePennyDropV2', { kind: 'hold' });
  await page.getByRole('button', { name: 'Done' }).click();
  await sandbox.ask('held', { operation: 'initiatePennyDropV2' });
  await page.goBack();
  await expect(page.getByLabel('Confirm account number')).toHaveValue('778899000001');
  await sandbox.ask('release', { operation: 'initiatePennyDropV2' });
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('There seems to be a mismatch in your account details')).toBeVisible({ timeout: 20_000 });
  await page.getByRole('button', { name: 'Edit bank details' }).click();
  await expect(page.getByLabel('Confirm account number')).toHaveValue('778899000001');
  await giveAccount(page, '778899001122', 'SBIN0000003');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Bank verified')).toBeVisible({ timeout: 20_000 });
  await expect(page.getByRole('button', { name: 'Pay from SBIN 1122' })).toBeVisible({ timeout: 15_000 });
  await expect(upiId).toHaveValue('asha.k@okaxis');
  await expect(isSaved).not.toBeChecked();
  await proveCode(page, journey, '9820011007');
  await page.getByRole('radio', { name: 'Pay later' }).click();
  await expect(debit).toHaveText(chosenDay);

  await page.getByRole('dialog').getByRole('button', { name: 'Pay from SBIN 1122' }).click();
  await page.getByRole('menuitem', { name: 'Add bank' }).click();
  await giveAccount(page, '998877665544', 'ICIC0000002');
  await page.getByRole('button', { name: 'Done' }).click();
  await proveCode(page, journey, '9820011007');
  await page.getByRole('button', { name: 'Choose date' }).click();
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Pay from ICIC 5544' })).toBeVisible();
  await expect(debit).toHaveText(chosenDay);
});

test('a new answer of the server does not interrupt typing an account', async ({ page, journey, sandbox }) => {
  await page.clock.install();
  await journey.start('vikram');
  await expect(page.getByText('Find a fund')).toBeVisible();
  await journey.next('GetUserAndBankDetails', { kind: 'fail', status: 503, times: 50 });
  await journey.open('BANK_DETAILS_ROUTE');
  const missing = page.getByText('We could not load the accounts that you have. Please try again.');
  await journey.advanceUntil(missing);
  const number = page.getByLabel('Bank account number', { exact: true });
  await number.click();
  await page.keyboard.type('50100');
  await sandbox.ask('mend');
  await page.clock.runFor(30_000);
  await expect(missing).toBeHidden();
  await page.keyboard.type('123999');
  await expect(number).toHaveValue('50100123999');
});

test('an account is not added again with another branch of its bank', async ({ page, journey }) => {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await journey.start('kabir');
  await page.getByRole('button', { name: 'Add Bank' }).tap();
  await giveAccount(page, '50100123000081', 'HDFC0000002');
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText('This bank account is already added')).toBeVisible();
  // Another bank may have the same account number.
  await page.getByLabel('IFSC Code').fill('SBIN0000003');
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText('Your bank account is added.')).toBeVisible({ timeout: 20_000 });
});

const HELD_UP = {
  profile: ['PROFILE_ROUTE', 'Complete your account setup'],
  purchase: ['FUND_INVESTMENT_DETAILS_SCREEN', 'Proceed to payment'],
} as const;
for (const [place, [route, label]] of Object.entries(HELD_UP)) {
  test(`a user who returns days later is not told that documents are being checked: ${place}`, async ({
    page,
    journey,
    sandbox,
  }) => {
    await page.clock.install();
    await journey.arrange('meera', { bank: 'underApproval' });
    await startWithFund(sandbox, FUND, { type: 'LUMPSUM_MF' });
    await journey.open(route);
    await journey.start('meera');
    const message = page.getByText(/^Your bank documents are being verified/);
    await page.getByRole('button', { name: label }).tap();
    await expect(message).toBeVisible();
    // A phone that sleeps runs no timers.
    await stopClock(page);
    await journey.inBackground({ minutes: 5 });
    await expect(message).toBeVisible();
    await journey.inBackground({ days: 2 }, () => journey.arrange('meera', { bank: 'verified' }));
    // Long enough for the toast to slide out, and too short for it to time out.
    await page.clock.runFor(1000);
    await expect(message).toBeHidden();
  });
}

test('a user who returns days later is not told that the support will check documents', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  await journey.arrange('meera', { bank: 'failed' });
  await journey.start('meera');
  await journey.open('BANK_DETAILS_VERIFICATION_ROUTE', { origin: 'profile' });
  await page.getByRole('button', { name: /^Upload cancelled cheque/ }).click();
  await pickCheque(page);
  const operation = 'rectifyBankDetails';
  await journey.next(operation, { kind: 'hold' });
  await page.getByRole('button', { name: 'Upload', exact: true }).click();
  await sandbox.ask('held', { operation });
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await expect(page.getByText('Add Bank')).toBeVisible();
  await sandbox.ask('release', { operation });
  const message = page.getByText(/^Your bank details have arrived/);
  await expect(message).toBeVisible();
  await stopClock(page);
  await journey.inBackground({ days: 2 }, () => journey.arrange('meera', { bank: 'verified' }));
  await page.clock.runFor(1000);
  await expect(message).toBeHidden();
});

test('a branch is found by the names of its bank and its street', async ({ page, journey }) => {
  await journey.open('BANK_DETAILS_ROUTE');
  await journey.start('vikram');
  await page.getByRole('link', { name: 'Search ISFC code here' }).click();
  await page.getByPlaceholder('Search bank').fill('STATE BANK OF IN');
  await expect(page.getByText('Abhyudaya Cooperative Bank')).toBeHidden();
  await page.getByRole('button', { name: 'State Bank Of India' }).click();
  await page.route('**/search/**', (route) => route.abort());
  await page.getByPlaceholder('Search branch').fill('dalal');
  await expect(page.getByText('We could not search the branches.')).toBeVisible();
  await page.unroute('**/search/**');
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('button', { name: /SBIN0000003 \| Mumbai, Maharashtra/ }).click();
  await expect(page.getByLabel('IFSC Code')).toHaveValue('SBIN0000003');
  await expect(page.getByText('Fort', { exact: true })).toBeVisible();
});

test('a search for a branch that failed offline loads once there is a connection', async ({ page, journey }) => {
  await journey.open('BANK_SEARCH_ROUTE');
  await journey.start('meera');
  await page.getByRole('button', { name: 'SBI', exact: true }).click();
  await page.route('**/search/**', (route) => route.abort());
  await journey.device({ online: false });
  await page.getByPlaceholder('Search branch').fill('dalal');
  await expect(page.getByText('We could not search the branches.')).toBeVisible();
  await page.unroute('**/search/**');
  await journey.device({ online: true });
  await expect(page.getByRole('button', { name: /SBIN0000003/ })).toBeVisible();
  await expect(page.getByText('We could not search the branches.')).toBeHidden();
});

test('each form keeps its own branch, and a search returns to the form that opened it', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.open('BANK_DETAILS_ROUTE', { addBankType: 'secondary' });
  await journey.start('meera');
  await giveAccount(page, '50100123456700');
  await expect(page.getByText('Koramangala')).toBeVisible();
  await page.getByRole('link', { name: 'Search ISFC code here' }).click();

  await journey.open('BANK_DETAILS_ROUTE', { addBankType: 'secondary' });
  await giveAccount(page, '778899001122', 'ICIC0000002');
  await page.getByRole('link', { name: 'Search ISFC code here' }).click();
  await page.getByRole('button', { name: 'SBI', exact: true }).click();
  await page.getByPlaceholder('Search branch').fill('dalal');
  await page.getByRole('button', { name: /SBIN0000003/ }).click();
  await expect(page.getByLabel('IFSC Code')).toHaveValue('SBIN0000003');

  await page.goBack();
  await expect(page.getByPlaceholder('Search bank')).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('IFSC Code')).toHaveValue('HDFC0000001');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('XXXXXXX700')).toBeVisible({ timeout: 20_000 });
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'meera' });
  const { data } = await sandbox.graphql('{ getAllBankAccounts { accountNo ifscCode } }', {}, sid);
  expect(data.getAllBankAccounts).toContainEqual({ accountNo: '50100123456700', ifscCode: 'HDFC0000001' });
});

test('an additional account becomes the primary one and the old one is deleted, though both answers are lost', {
  tag: '@main',
}, async ({ page, journey }) => {
  await addSecondAccount(page, journey);

  await journey.next('makePrimaryBank', { kind: 'lose' });
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).click();
  await page.getByRole('menuitem', { name: 'Make Primary' }).click();
  await page.getByRole('button', { name: 'Make Primary' }).click();
  await expect(page.getByText('Primary bank account modified')).toBeVisible();
  await expect(page.getByText('Are you sure you want to change')).toBeHidden();
  const menus = page.getByRole('button', { name: /^Menu of/ });
  await expect(menus.first()).toHaveAccessibleName('Menu of State Bank of India');

  await journey.next('deleteBank', { kind: 'lose' });
  await page.getByRole('button', { name: 'Menu of HDFC Bank' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Bank account deleted')).toBeVisible();
  await expect(page.getByText('HDFC Bank')).toBeHidden();
});

test('finished changes show, though the list can not be refetched', async ({ page, journey }) => {
  await addSecondAccount(page, journey);

  await journey.next('GetAllBankAccountsAndPendingActions', { kind: 'refuse', message: 'Not now.', times: 2 });
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).click();
  await page.getByRole('menuitem', { name: 'Make Primary' }).click();
  await page.getByRole('button', { name: 'Make Primary' }).click();
  await expect(page.getByText('Primary bank account modified')).toBeVisible();
  const menus = page.getByRole('button', { name: /^Menu of/ });
  await expect(menus.first()).toHaveAccessibleName('Menu of State Bank of India');
  // Playwright would scroll to a button that a closing sheet still covers, and turn the page that way.
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.getByRole('button', { name: 'Menu of HDFC Bank' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Bank account deleted')).toBeVisible();
  await expect(page.getByText('HDFC Bank')).toBeHidden();
});

test('the question whether to delete an account closes once it has become the primary one', async ({
  page,
  journey,
  sandbox,
}) => {
  await furtherAccounts(journey);
  await journey.start('meera');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Menu of ICICI Bank' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  const question = page.getByText('Delete Bank Account?');
  await expect(question).toBeVisible();
  await expect(page.getByText('ICICI Bank, XXXXXXX544')).toBeVisible();
  // On another phone.
  const query =
    'mutation { makePrimaryBank(bankDetails: { accountNo: "998877665544", ifscCode: "ICIC0000002" }) { success } }';
  await sandbox.ask('graphql', { person: 'meera', query });
  await journey.inBackground({ minutes: 5 });
  await expect(question).toBeHidden();
  await expect(page.getByText(/^ICICI Bank/)).toBeVisible();
});

test('a link to the bank check opens the form for a user without an account', async ({ page, journey, sandbox }) => {
  await journey.start('vikram');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await sandbox.ask('link', { url: '/pennyDrop' });
  await expect(page.getByLabel('Bank account number')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

test('the notification about a refused account makes the open app refetch it', async ({ page, journey, sandbox }) => {
  await journey.start('meera');
  await expect(page.getByText('Hello Meera')).toBeVisible();
  await sandbox.ask('bankCheck', { person: 'meera', check: 'failed' });
  await sandbox.ask('push', { message: { data: { path: '/bankDetailsVerification' } }, tapped: true });
  await expect(page.getByRole('button', { name: 'Change details' })).toBeVisible();
});

test('one account is changed at a time', async ({ page, journey, sandbox }) => {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'meera' });
  for (const [accountNo, ifscCode, nameOfBank] of [
    ['778899001122', 'SBIN0000003', 'State Bank of India'],
    ['998877665544', 'ICIC0000002', 'ICICI Bank'],
  ]) {
    const account = `{ accountNo: "${accountNo}", ifscCode: "${ifscCode}", nameOfBank: "${nameOfBank}", verified: true }`;
    await sandbox.graphql(`mutation { addBank(bankDetails: ${account}) { success } }`, {}, sid);
  }
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await journey.start('meera');
  const remove = async (bank: string) => {
    await page.getByRole('button', { name: `Menu of ${bank}` }).click();
    await page.getByRole('menuitem', { name: 'Delete' }).click();
    await page.getByRole('button', { name: 'Yes' }).click();
  };
  await journey.next('deleteBank', { kind: 'delay', milliseconds: 2000 });
  await remove('State Bank of India');
  // The other account can't be changed until the first one is done.
  await expect(page.getByRole('button', { name: /^Menu of/ })).toHaveCount(0);
  await remove('ICICI Bank');
  await expect(page.getByText('ICICI Bank', { exact: true })).toBeHidden();
  const { data } = await sandbox.graphql('{ getAllBankAccounts { nameOfBank } }', {}, sid);
  expect(data.getAllBankAccounts).toHaveLength(1);
});

test('two accounts at one bank whose numbers end alike can be told apart', async ({ page, journey }) => {
  for (const accountNo of ['778899004411', '101122334411']) {
    const account = `{ accountNo: "${accountNo}", ifscCode: "SBIN0000003", nameOfBank: "State Bank of India", verified: true }`;
    await journey.onOtherDevice('meera', `addBank(bankDetails: ${account}) { success }`);
  }
  await journey.start('meera');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await expect(page.getByText('XXXXXXX04411')).toBeVisible();
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).last().click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await expect(page.getByText('State Bank of India, XXXXXXX34411')).toBeVisible();
});

test('the account that receives redemptions can only be changed with documents', async ({ page, journey }) => {
  await journey.next('GetUserDetailsSummary', { kind: 'refuse', message: 'Not now' });
  await journey.open('BANK_DETAILS_ROUTE');
  await journey.start('kabir');
  await expect(page.getByRole('button', { name: /^Upload cancelled cheque/ })).toBeVisible();
  await expect(page.getByText('We could not load your bank account.')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('50100123000081')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Change details' })).toBeHidden();
  await expect(page.getByLabel('Confirm account number')).toBeHidden();
});

test('a half-typed first account is added as a second one after an investment on another device', async ({
  page,
  journey,
}) => {
  await journey.open('BANK_DETAILS_ROUTE');
  await journey.start('vikram');
  await page.getByLabel('Bank account number', { exact: true }).fill('778899001122');
  await journey.arrange('vikram', { bank: 'verified', holdings: [{ fund: FUND, amount: 5000 }] });
  await journey.inBackground({ days: 1 });
  await expect(page.getByText(/^You have invested meanwhile/)).toBeVisible();
  await expect(page.getByLabel('Bank account number', { exact: true })).toHaveValue('778899001122');
  await page.getByLabel('Confirm account number').fill('778899001122');
  await page.getByLabel('IFSC Code').fill('SBIN0000003');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Your bank account is added.')).toBeVisible();
  await expect(page.getByText('XXXXXXX122')).toBeVisible();
  await expect(page.getByText('HDFC Bank')).toBeVisible();
});

test("an investor's account form that was covered before it had loaded still continues", async ({ page, journey }) => {
  await journey.start('kabir');
  await journey.next('GetUserAndBankDetails', { kind: 'delay', milliseconds: 1500 });
  const late = page.waitForResponse((answer) => !!answer.request().postData()?.includes('GetUserAndBankDetails'));
  await journey.open('BANK_DETAILS_ROUTE');
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  await (await late).finished();
  await page.goBack();
  await expect(page.getByRole('button', { name: /^Upload cancelled cheque/ })).toBeVisible();
});

test('a user who closes the app during a bank check is told the outcome, and need not correct anything', async ({
  page,
  journey,
}) => {
  await reachBankForm(page, journey);
  await giveAccount(page, '50100123456789');
  // The bank answers while the app is closed.
  await journey.next('initiatePennyDrop', { kind: 'hold' });
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByText('Verifying bank account')).toBeVisible();
  await journey.sandbox.ask('held', { operation: 'initiatePennyDrop' });
  await page.reload();
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Verify Now' }).click();
  await expect(page.getByText('Bank verified')).toBeVisible({ timeout: 20_000 });
  await expect(page.getByRole('button', { name: 'Verify Now' })).toBeHidden({ timeout: 15_000 });
  await expect(page.getByText('Not Verified')).toBeHidden();
});

test('a number that was typed for one primary account does not replace another one without a confirmation', async ({
  page,
  journey,
}) => {
  await addSecondAccount(page, journey);

  await journey.open('BANK_DETAILS_ROUTE');
  const number = page.getByLabel('Bank account number', { exact: true });
  await expect(number).toHaveValue('50100123000031');
  await number.fill('50100123000777');
  await page.getByLabel('Confirm account number').fill('50100123000777');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).last().click();
  await page.getByRole('menuitem', { name: 'Make Primary' }).click();
  await page.getByRole('button', { name: 'Make Primary' }).click();
  await expect(page.getByText('Primary bank account modified')).toBeVisible();
  await expect(page.getByText('Are you sure you want to change')).toBeHidden();
  await page.goBack();
  // Number and branch belong together.
  await expect(page.getByLabel('IFSC Code')).toHaveValue('HDFC0000001');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText(/^Another account has become your primary one/)).toBeVisible();
  const { data } = await journey.sandbox.ask<{ data: { getAllBankAccounts: { accountNo: string }[] } }>('graphql', {
    person: 'meera',
    query: '{ getAllBankAccounts { accountNo } }',
  });
  expect(data.getAllBankAccounts.map(({ accountNo }) => accountNo)).toEqual(['50100123000031', '778899001122']);
});

test('a user who has left the check of a mistyped number can correct it without a confirmation', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('details', { person: 'vikram', ...PERSON });
  await journey.start('vikram');
  // On a slow connection the first number is still being saved when the form is opened again.
  const release = await delay(page, 'updateUserDetail');
  const give = async (accountNo: string) => {
    await journey.open('BANK_DETAILS_ROUTE');
    await giveAccount(page, accountNo);
    await page.getByRole('button', { name: 'Done' }).click();
    await expect(page.getByText('Saving details')).toBeVisible();
  };
  await give('50100123456788');
  await page.goBack();
  await expect(page.getByLabel('Confirm account number')).toBeHidden();
  await give('50100123456789');
  release();
  await expect(page.getByText(/^Verifying bank account|^Bank verified/).first()).toBeVisible();
});

test('a half-typed correction that was made on another page does not count as another account', async ({
  page,
  journey,
}) => {
  const correct = async () => {
    const accountNo = '778899001122';
    await page.getByLabel('Bank account number', { exact: true }).fill(accountNo);
    await page.getByLabel('Confirm account number').fill(accountNo);
    await page.getByLabel('IFSC Code').fill('SBIN0000003');
    await page.getByRole('button', { name: 'Done' }).click();
  };
  await journey.arrange('meera', { bank: 'failed' });
  await journey.open('BANK_DETAILS_ROUTE');
  await journey.start('meera');
  await page.getByLabel('Bank account number', { exact: true }).fill('7788990');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Verify Now' }).click();
  await page.getByRole('button', { name: 'Change details' }).click({ timeout: 20_000 });
  await expect(page.getByLabel('Confirm account number')).toHaveValue('50100123000031');
  await correct();
  await expect(page.getByRole('button', { name: 'Menu of State Bank of India' })).toBeVisible({ timeout: 20_000 });
  await page.goBack();
  await expect(page.getByLabel('Bank account number', { exact: true })).toHaveValue('7788990');
  await correct();
  await expect(page.getByText(/^Bank verified|bank account is (added|verified)/).first()).toBeVisible({
    timeout: 20_000,
  });
  await expect(page.getByText(/^Another account has become/)).toBeHidden();
});

test('an account abroad does not replace a primary one from another phone without a confirmation', async ({
  page,
  journey,
}) => {
  await furtherAccounts(journey);
  await startWithFund(journey.sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.start('meera');
  await journey.open('NRI_DETAILS_ROUTE');
  await giveAccount(page, '50100123000777');
  const account = 'accountNo: "998877665544", ifscCode: "ICIC0000002"';
  await journey.onOtherDevice('meera', `makePrimaryBank(bankDetails: { ${account} }) { success }`);
  const primary = async () => {
    const query = '{ userDetails { entity { userBankDetails { accountNo } } } }';
    const { data } = await journey.sandbox.ask<{ data: unknown }>('graphql', { person: 'meera', query });
    return JSON.stringify(data);
  };
  const next = page.getByRole('button', { name: 'NEXT' });
  await next.click();
  await expect(page.getByText(/^Another account has become your primary one/)).toBeVisible();
  expect(await primary()).toContain('998877665544');
  // A second press confirms it.
  await next.click();
  await expect.poll(primary).toContain('50100123000777');
  // It closes before it would time out.
  await expect(page.getByText(/^Another account has become your primary one/)).toBeHidden({ timeout: 500 });
});

test('an account that is added again is kept, though its deletion ends late', async ({ page, journey, sandbox }) => {
  await furtherAccounts(journey);
  await page.clock.install();
  await journey.start('meera');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await journey.next('deleteBank', { kind: 'late', seconds: 30 });
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Bank account deleted')).toBeVisible();
  // While the question is still sliding out, a press below it would turn the page instead.
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.getByRole('button', { name: 'Add Bank' }).click();
  await giveAccount(page, '778899001122', 'SBIN0000003');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Your bank account is added.')).toBeVisible();
  const query = '{ getAllBankAccounts { nameOfBank } }';
  const stored = async () => JSON.stringify(await sandbox.ask('graphql', { person: 'meera', query }));
  await sandbox.ask('advance', { seconds: 40 });
  expect(await stored()).not.toContain('State Bank of India');
  await page.clock.runFor(60_000);
  await expect.poll(stored).toContain('State Bank of India');
});

test('an account that is deleted again stays deleted, though adding it ends late', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.clock.install();
  await journey.start('meera');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Add Bank' }).click();
  await giveAccount(page, '778899001122', 'SBIN0000003');
  await journey.next('addBank', { kind: 'late', seconds: 30 });
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Your bank account is added.')).toBeVisible();
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Bank account deleted')).toBeVisible();
  const query = '{ getAllBankAccounts { nameOfBank } }';
  const stored = async () => JSON.stringify(await sandbox.ask('graphql', { person: 'meera', query }));
  await sandbox.ask('advance', { seconds: 40 });
  await expect.poll(stored).toContain('State Bank of India');
  await page.clock.runFor(60_000);
  await expect.poll(stored).not.toContain('State Bank of India');
});

test('an account that was already added on another device is not a failure', async ({ page, journey }) => {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await journey.start('meera');
  await page.getByRole('button', { name: 'Add Bank' }).click();
  await giveAccount(page, '778899001122', 'SBIN0000003');
  const account = '{ accountNo: "778899001122", ifscCode: "SBIN0000003", nameOfBank: "State Bank of India" }';
  await journey.onOtherDevice('meera', `addBank(bankDetails: ${account}) { success }`);
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Your bank account is added.')).toBeVisible({ timeout: 20_000 });
  await expect(page.getByText('XXXXXXX122')).toHaveCount(1);
});

/** Once the user is back from the check of their account, the holding is read again: it may be redeemed by then. */
const holdingRead = (page: Page) =>
  page.waitForResponse((answer) => !!answer.request().postData()?.includes('userBankStatus'));

test('a user is not asked to correct an account that has been verified since', async ({ page, journey }) => {
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'failed',
    holdings: [{ fund: FUND, amount: 50_000 }],
  });
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
  await journey.start('arjun');
  await page.getByRole('button', { name: 'Redeem' }).click();
  await expect(page.getByText('There seems to be a mismatch in your account details')).toBeVisible({ timeout: 20_000 });
  await journey.arrange('arjun', { bank: 'verified' });
  const refreshed = holdingRead(page);
  await journey.inBackground({ days: 1 });
  await expect(page.getByText('Bank verified')).toBeVisible();
  await refreshed;
  await page.getByRole('button', { name: 'Redeem' }).click({ timeout: 20_000 });
  await expect(page.getByLabel('Amount to redeem')).toBeVisible();
});

test('a user who redeems while a new account is under review is told so, and continues once it is verified', async ({
  page,
  journey,
}) => {
  const holding = { fund: FUND, amount: 50_000 };
  const { holdings } = await journey.arrange('arjun', { afresh: true, bank: 'underApproval', holdings: [holding] });
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
  await journey.start('arjun');
  const redeem = page.getByRole('button', { name: 'Redeem' });
  await redeem.click();
  await expect(page.getByText(/^Your bank documents are being verified/)).toBeVisible({ timeout: 20_000 });
  await expect(page.getByText(/found some issues/)).toBeHidden();
  const refreshed = holdingRead(page);
  await journey.inBackground({ days: 1 }, () => journey.arrange('arjun', { bank: 'verified' }));
  await expect(page.getByText('Bank verified')).toBeVisible();
  await refreshed;
  await redeem.click({ timeout: 20_000 });
  await expect(page.getByLabel('Amount to redeem')).toBeVisible();
});

test('an account whose correction failed is no longer shown as wrong once it is verified', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.arrange('meera', { bank: 'failed' });
  await journey.start('meera');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Verify Now' }).click();
  await page.getByRole('button', { name: 'Change details' }).click();
  await giveAccount(page, '50100120001');
  await page.getByRole('button', { name: 'Done' }).click();
  const mismatch = page.getByText('There seems to be a mismatch in your account details');
  await expect(mismatch).toBeVisible();
  await journey.inBackground({ days: 1 }, () => sandbox.ask('bankCheck', { person: 'meera', check: 'verified' }));
  await expect(page.getByRole('button', { name: 'Menu of HDFC Bank' })).toBeVisible();
  await expect(mismatch).toBeHidden();
  await expect(page.getByRole('button', { name: 'Verify Now' })).toBeHidden();
});
