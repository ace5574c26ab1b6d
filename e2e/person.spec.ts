import type { Page } from '@playwright/test';
import { watchRequests } from '../scripts/quiet';
import { startWithFund } from './cart';
import { expect, type Journey, test } from './journey';
import { choosePhoto, photo, sign } from './uploads';

/** Its minimum is 1,000. */
const FUND = 1001;
/** The PAN of a person that the KYC agency knows. */
const KNOWN_PAN = 'CKLPN7310D';

const pan = (page: Page) => page.getByLabel('PAN Number');

async function investFirstTime(page: Page, journey: Journey): Promise<void> {
  await journey.sandbox.ask('kycAgency', { person: 'vikram', isAsked: false });
  await startWithFund(journey.sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('vikram');
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByLabel('Investment amount').fill('5000');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await page.getByRole('button', { name: 'Add Nominee Details' }).click();
  await page.getByText('Proceed without nominee').click();
  await expect(page.getByText('Personal Details')).toBeVisible();
}

test('a first purchase asks for personal details, then for the bank account, and returns to its payment', async ({
  page,
  journey,
  sandbox,
}) => {
  await investFirstTime(page, journey);
  await expect(page.getByText('₹5000(ONE-TIME)')).toBeVisible();
  await pan(page).fill(KNOWN_PAN);
  await expect(page.getByText('Verified')).toBeVisible();
  await pan(page).clear();
  await expect(page.getByText('Verified')).toBeHidden();
  // The KYC for this PAN is on hold, so the name of its holder is not confirmed.
  await pan(page).fill('HLDPK5512C');
  await expect(page.getByLabel('Name as per PAN')).toBeEditable();
  await pan(page).fill(KNOWN_PAN);
  await expect(page.getByLabel('Name as per PAN')).toHaveValue('Vikram Nair');
  await expect(page.getByLabel('Name as per PAN')).not.toBeEditable();
  await page.getByLabel('Date of Birth').pressSequentially('02111994');
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await page.getByRole('radio', { name: 'Divorced' }).click();
  await page.getByRole('button', { name: 'NEXT' }).click();

  await page.getByLabel('Bank account number', { exact: true }).fill('50100123456789');
  await page.getByLabel('Confirm account number').fill('50100123456789');
  await page.getByLabel('IFSC Code').fill('hdfc0000001');
  await page.getByRole('button', { name: /^(Done|NEXT)$/ }).click();
  await expect(page.getByText('Bank verified')).toBeVisible({ timeout: 15_000 });
  await expect(page.getByText('Net Banking')).toBeVisible({ timeout: 15_000 });
  await expect(page.getByText(/5,000/).first()).toBeVisible();

  const saved = await sandbox.ask('details', { person: 'vikram' });
  expect(saved).toMatchObject({
    pan: KNOWN_PAN,
    fullName: 'Vikram Nair',
    dateOfBirth: '1994-11-02',
    maritalStatus: 'UNMARRIED',
    pincode: '560034',
    state: 'KA',
  });
});

test('PAN and birth date are enough for a user that the KYC agency knows', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('kycAgency', { person: 'vikram', triesLeft: 2 });
  await journey.open('PERSONAL_DETAILS_ROUTE_V2');
  await journey.start('vikram');
  const born = page.getByRole('button', { name: /^Date of Birth/ });
  const turn = (wheel: string, key: string) => page.getByRole('spinbutton', { name: wheel }).press(key);
  await born.click();
  await turn('Year', 'ArrowUp');
  await page.keyboard.press('Escape');
  await born.click();
  // Neither the date of a closed sheet nor the one at which the wheels start is chosen.
  await page.getByRole('button', { name: 'Confirm - --' }).click();
  await expect(born).toHaveAccessibleName('Date of Birth: Choose your date of birth');
  await born.click();
  for (const key of ['Home', 'End', 'ArrowUp']) await turn('Month', key);
  for (const key of ['ArrowDown', 'ArrowDown']) await turn('Day', key);
  await turn('Year', 'ArrowUp');
  await page.getByRole('button', { name: 'Confirm - 3 Nov 1994' }).click();
  await expect(page.getByText('You can edit the PAN a maximum of 3 times. You have 2  attempts left.')).toBeVisible();
  await pan(page).fill(KNOWN_PAN);
  await journey.device({ online: false });
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText(/^Unstable internet connection/)).toBeVisible();
  await expect(pan(page)).toHaveValue(KNOWN_PAN);
  await journey.device({ online: true });
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('The Date Of Birth you entered doesn’t match with your PAN records.')).toBeVisible();
  await sandbox.ask('details', { person: 'vikram', dateOfBirth: '1994-11-02' });
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(page.getByText('You have 1  attempts left.')).toBeVisible();

  // The agency does not know this PAN, so the app asks for the name. Going back keeps the input.
  await pan(page).fill('ABCPD1234E');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByLabel('Your NAME as per PAN').fill('Vikram N4ir');
  await expect(page.getByText('Name should not contain special characters/numeric digits')).toBeVisible();
  await page.getByLabel('Your NAME as per PAN').fill(' Vikram  Nair ');
  await page.getByRole('radio', { name: 'Others' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Currently we serve only resident Indians')).toBeVisible();
  // That was the last try. A look at the PAN page and back keeps the input.
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(pan(page)).toHaveValue('ABCPD1234E');
  await expect(page.getByRole('link', { name: 'Contact us' })).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByLabel('Your NAME as per PAN')).toHaveValue(/^ ?Vikram +Nair ?$/);
  await page.getByRole('radio', { name: 'Indian' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Bank Details')).toBeVisible();
  expect(await sandbox.ask('details', { person: 'vikram' })).toMatchObject({
    pan: 'ABCPD1234E',
    dateOfBirth: '1994-11-03',
    fullName: 'Vikram Nair',
  });
});

test('a PAN that was refused at the last try is not taken for the saved one', async ({ page, journey, sandbox }) => {
  await sandbox.ask('kycAgency', { person: 'vikram', triesLeft: 2 });
  await sandbox.ask('details', { person: 'vikram', dateOfBirth: '1994-11-03' });
  await journey.open('PERSONAL_DETAILS_ROUTE_V2');
  await journey.start('vikram');
  const goOn = page.getByRole('button', { name: 'Continue' });
  await pan(page).fill('ABCPD1234E');
  await goOn.click();
  await page.getByRole('button', { name: 'Back' }).click();
  await pan(page).fill(KNOWN_PAN);
  await goOn.click();
  await page.getByRole('button', { name: 'Try Again' }).click();
  await expect(page.getByText(/^You have reached the maximum number of PAN entry attempts/)).toBeVisible();
});

test('a user who leaves the question for the nationality is asked again', async ({ page, journey, sandbox }) => {
  await sandbox.ask('details', { person: 'vikram', dateOfBirth: '1994-11-02' });
  await journey.start('vikram');
  await page.getByRole('button', { name: 'Profile' }).click();
  const setUp = page.getByText('Complete your account setup');
  await setUp.click();
  await pan(page).fill('ABCPD1234E');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('radio', { name: 'NRI' }).click();
  await page.getByLabel('Your NAME as per PAN').fill('Vikram Nair');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Currently we serve only resident Indians')).toBeVisible();
  await page.goBack();
  await expect(pan(page)).toHaveValue('ABCPD1234E');
  await page.goBack();

  await setUp.click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('radio', { name: 'Indian' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(setUp).toBeVisible();
  expect(await sandbox.ask('details', { person: 'vikram' })).toMatchObject({ nationality: 'Indian' });
  await setUp.click();
  await expect(page.getByLabel('PIN Code')).toBeVisible();
});

/** Day, month and year without dashes, as they are typed. */
function typedDay(daysAhead: number): string {
  const day = new Date(Date.now() + daysAhead * 86_400_000);
  return [day.getDate(), day.getMonth() + 1, day.getFullYear()].map((part) => String(part).padStart(2, '0')).join('');
}

test('a passport as proof of the address must not end today, and is kept after a restart', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('kycAgency', { person: 'rohan', isAsked: true });
  await journey.open('KYC_HOME_ROUTE');
  await journey.start('rohan');
  await page.getByRole('button', { name: 'START' }).click();
  await page.getByRole('button', { name: /^Proof Type/ }).click();
  await page.getByRole('radio', { name: 'Passport' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  const upload = (label: string) => page.getByRole('button', { name: `Upload ${label}` }).click();

  await choosePhoto(page, () => upload('PAN card front side'), 'image/gif');
  await expect(page.getByText('Required file format: JPG or PNG.')).toBeVisible();
  for (const label of ['PAN card front side', 'Passport front side', 'Selfie with Passport']) {
    await choosePhoto(page, () => upload(label));
    await expect(page.getByRole('button', { name: `Remove ${label}` })).toBeVisible();
  }
  await expect(page.getByText('Required file format: JPG or PNG.')).toBeHidden();
  await page.getByRole('button', { name: 'Remove Selfie with Passport' }).click();
  await choosePhoto(page, () => upload('Selfie with Passport'));
  await page.getByLabel('Proof number').fill('P4820917');
  await page.getByLabel('Date of Expiry').pressSequentially(typedDay(0));
  await expect(page.getByText('Expiry date must be in the future.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await page.getByLabel('Date of Expiry').fill('');
  await page.getByLabel('Date of Expiry').pressSequentially(typedDay(1));
  await expect(page.getByText('Expiry date must be in the future.')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await choosePhoto(page, () => upload('Passport back side'));
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByLabel('Father’s name')).toBeVisible();

  await page.reload();
  await journey.open('KYC_DOCUMENTS_ROUTE_V2');
  await expect(page.getByRole('button', { name: 'Proof Type: Passport' })).toBeVisible();
  await expect(page.getByLabel('Proof number')).toHaveValue('P4820917');
  await page.getByRole('button', { name: 'Continue' }).click();
  for (const name of ['Father’s name', 'Mother’s Name', 'Place of Birth']) await page.getByLabel(name).fill('Lata');
  await page.getByRole('radio', { name: 'Other' }).click();
  await page.getByRole('radio', { name: 'Single' }).click();
  await page.getByRole('button', { name: 'NEXT' }).click();
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByLabel('Address (As per your Address proof)').fill('14, 5th Cross');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await sign(page);
  // A proof that has expired while the signature was open is not sent.
  await journey.inBackground({ days: 2 });
  await page.getByRole('button', { name: 'SUBMIT' }).click();
  await expect(page.getByText(/^Your address proof has expired meanwhile/)).toBeVisible();
  await journey.open('KYC_DOCUMENTS_ROUTE_V2');
  await page.getByLabel('Date of Expiry').fill('');
  await page.getByLabel('Date of Expiry').pressSequentially(typedDay(30));
  await page.goBack();
  await page.getByRole('button', { name: 'SUBMIT' }).click();
  await expect(page.getByText('KYC Submitted')).toBeVisible();
  // Documents that were sent are not offered again.
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  const { documents } = await sandbox.ask<{ documents: object }>('kyc', { person: 'rohan' });
  expect(documents).toMatchObject({ passportNumber: 'P4820917', passportFront: photo.length, panCard: photo.length });
  const details = await sandbox.ask('details', { person: 'rohan' });
  expect(details).toMatchObject({ gender: 'Other', maritalStatus: 'UNMARRIED' });
});

test('the newest address counts, though the answer to the one before comes late', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('meera');
  const give = async (known: string, pinCode: string, town: string) => {
    await journey.open('PERSONAL_DETAILS_ROUTE', { type: 'edit' });
    // The form shows what the server has, since the record is refetched.
    await expect(page.getByLabel('PIN Code')).toHaveValue(known);
    await page.getByLabel('PIN Code').fill(pinCode);
    await expect(page.getByText(town)).toBeVisible();
    await page.getByRole('button', { name: 'Done' }).click();
  };
  const release = await journey.hold('updateUserDetail');
  await give('560034', '411001', 'Pune');
  await sandbox.ask('held', { operation: 'updateUserDetail' });
  await page.goBack();
  await expect(page.getByLabel('PIN Code')).toHaveCount(0);
  await give('411001', '400001', 'Mumbai');
  await release();
  await expect(page.getByText('Personal Info')).toBeVisible();
  await expect(page.getByText('400001')).toBeVisible();
  const newest = { pincode: '400001', city: 'Mumbai', state: 'MH' };
  expect(await sandbox.ask('details', { person: 'meera' })).toMatchObject(newest);
});

test('changes from another device are kept where the user has typed nothing else', async ({ page, journey }) => {
  const changesElsewhere = (change: object) => journey.sandbox.ask('details', { person: 'meera', ...change });
  const done = () => page.getByRole('button', { name: 'Done' }).click();
  await journey.start('meera');
  await journey.open('PERSONAL_DETAILS_ROUTE', { type: 'edit' });
  await expect(page.getByText('Bengaluru')).toBeVisible();
  await changesElsewhere({ pincode: '411001', city: 'Kothrud', state: 'MH' });
  await page.getByRole('radio', { name: 'Single' }).click();
  const message = 'Your details can not be changed while your KYC is under review.';
  await journey.next('updateUserDetail', { kind: 'refuse', message });
  await done();
  await expect(page.getByText(message)).toBeVisible();
  await done();
  await expect(page.getByText('UNMARRIED')).toBeVisible();
  // The error toast would be visible for five seconds.
  await expect(page.getByText(message)).toBeHidden({ timeout: 2000 });
  await expect(page.getByText('411001')).toBeVisible();

  await journey.open('NOMINEE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Edit Nominee 1' }).click();
  await changesElsewhere({ nomineePhone: '9823099999' });
  await page.getByLabel("Nominee's City").fill('Mysuru');
  await done();
  await expect(page.getByText(/^Thank you! Nominee details/)).toBeVisible();
  const stands = { maritalStatus: 'UNMARRIED', pincode: '411001', city: 'Kothrud', state: 'MH' };
  expect(await changesElsewhere({})).toMatchObject({ ...stands, nomineePhone: '9823099999', nomineeCity: 'Mysuru' });
});

test('values that are saved above a half-typed form also apply in the form', async ({ page, journey, sandbox }) => {
  // Without a name and a verified phone the server has no record of the user yet to compare the new one with.
  await sandbox.ask('details', { person: 'nina', fullName: null });
  await journey.start('nina');
  await journey.open('PERSONAL_DETAILS_ROUTE');
  await pan(page).fill('ABCPN1234E');
  await page.getByLabel('PIN Code').fill('411001');
  await sandbox.ask('link', { url: '/personal' });
  await expect(page.locator('[data-testid^="screen PERSONAL_DETAILS_ROUTE"]')).toHaveCount(2);
  await pan(page).last().fill(KNOWN_PAN);
  await expect(page.getByText('Verified')).toBeVisible();
  await page.getByLabel('Date of Birth').pressSequentially('02111994');
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await page.getByRole('radio', { name: 'Single' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByLabel('Confirm account number')).toBeVisible();
  await page.goBack();
  // "Done" does not undo what was saved since.
  await expect(pan(page)).toHaveValue(KNOWN_PAN);
  await expect(pan(page)).not.toBeEditable();
  await expect(page.getByLabel('PIN Code')).toHaveValue('560034');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByLabel('Confirm account number')).toBeVisible();
  expect(await sandbox.ask('details', { person: 'nina' })).toMatchObject({ pan: KNOWN_PAN, pincode: '560034' });
});

test('further details for the KYC that are saved above a half-typed form also show in the form', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('kycAgency', { person: 'rohan', isAsked: true });
  await sandbox.ask('details', { person: 'rohan', pincode: '411002', city: 'Pune', state: 'MH', maritalStatus: null });
  await journey.start('rohan');
  const [pin, form] = [
    page.getByLabel('PIN Code'),
    page.locator('[data-testid^="screen KYC_ADDITIONAL_DETAILS_ROUTE"]'),
  ];
  await journey.open('ACCOUNT_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Personal details' }).click();
  await pin.fill('560034');
  await expect(page.getByLabel(/^City/)).toHaveValue('Bengaluru');
  await page.getByRole('radio', { name: 'Single' }).click();
  await sandbox.ask('link', { url: '/kycAdditionInfo' });
  await expect(form).toHaveCount(2);
  await pin.last().fill('411001');
  await expect(page.getByLabel(/^City/).last()).toHaveValue('Pune');
  await page.getByRole('radio', { name: 'Male', exact: true }).last().click();
  await page.getByRole('radio', { name: 'Married' }).last().click();
  await page.getByRole('button', { name: 'Submit' }).last().click();
  await expect(form).toHaveCount(1);
  await expect(pin).toHaveValue('411001');
  await expect(page.getByLabel(/^City/)).toHaveValue('Pune');
  await expect(page.getByRole('radio', { name: 'Married' })).toBeChecked();
});

test('further details for the KYC that are typed while the server fails are kept when it answers', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('details', { person: 'meera', city: null });
  await page.clock.install();
  await journey.start('meera');
  await expect(page.getByText('Find a fund')).toBeVisible();
  await journey.next('GetPendingActionsAndAddressDetails', { kind: 'fail', status: 500, times: 50 });
  await journey.open('KYC_ADDITIONAL_DETAILS_ROUTE');
  const [pin, submit] = [page.getByLabel('PIN Code'), page.getByRole('button', { name: 'Submit' })];
  await journey.advanceUntil(submit);
  await pin.fill('411001');
  await expect(page.getByLabel(/^City/)).toHaveValue('Pune');
  await page.getByRole('radio', { name: 'Female' }).click();
  await page.getByRole('radio', { name: 'Single' }).click();
  await sandbox.ask('mend');
  const answered = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('GetPendingActionsAndAddressDetails')),
  );
  await journey.inBackground({ minutes: 5 }, () => sandbox.ask('details', { person: 'meera', city: 'Bengaluru' }));
  await (await answered).finished();
  await expect(pin).toHaveValue('411001');
  await journey.next('updateUserDetail', { kind: 'refuse', message: 'Not now.' });
  await submit.click();
  await expect(page.getByText('Not now.')).toBeVisible();
  await submit.click();
  await expect(page.getByText('Details saved successfully')).toBeVisible();
  expect(await sandbox.ask('details', { person: 'meera' })).toMatchObject({ pincode: '411001', city: 'Pune' });
});

test('a name that was changed on another device is kept when a bank account is corrected', async ({
  page,
  journey,
}) => {
  const details = (change = {}) => journey.sandbox.ask('details', { person: 'meera', ...change });
  await journey.start('meera');
  await journey.open('BANK_DETAILS_ROUTE', { mode: 'rectify' });
  await expect(page.getByLabel('Name as per bank account')).toHaveValue('Meera Joshi');
  await details({ fullName: 'Meera Iyer' });
  await page.getByLabel('Bank account number', { exact: true }).fill('50100123000777');
  await page.getByLabel('Confirm account number').fill('50100123000777');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByLabel('Confirm account number')).toHaveCount(0);
  expect(await details()).toMatchObject({ fullName: 'Meera Iyer' });
});

test('a nickname is not saved as the name of a PAN that is still being verified', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('details', { person: 'vikram', fullName: 'Vicky', gender: 'Male', maritalStatus: 'UNMARRIED' });
  await journey.start('vikram');
  await journey.open('PERSONAL_DETAILS_ROUTE');
  await page.getByLabel('Date of Birth').pressSequentially('02111994');
  await page.getByLabel('PIN Code').fill('560034');
  await expect(page.getByText('Bengaluru')).toBeVisible();
  const release = await journey.hold('GetKYCForPan');
  await pan(page).fill(KNOWN_PAN);
  await expect(page.getByText('Verifying')).toBeVisible();
  const done = page.getByRole('button', { name: 'Done' });
  await expect(done).toBeDisabled();
  await release();
  await done.click();
  await expect(page.getByText('Bank Details')).toBeVisible();
  expect(await sandbox.ask('details', { person: 'vikram' })).toMatchObject({ pan: KNOWN_PAN, fullName: 'Vikram Nair' });
});

test('a name that is typed for a PAN without a KYC does not replace one that came with another PAN since', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('details', { person: 'vikram', dateOfBirth: '1994-11-02' });
  await journey.start('vikram');
  await journey.open('PERSONAL_DETAILS_ROUTE_V2');
  await pan(page).fill('ABCPD1234E');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByLabel('Your NAME as per PAN').fill('Vicky');
  await journey.onOtherDevice(
    'vikram',
    `fetchAndUpdateUserDetailsThroughNDML(
      updateInput: { panNumber: "${KNOWN_PAN}", dateOfBirth: "02-11-1994" }
    ) { status }`,
  );
  const { fullName } = await sandbox.ask<{ fullName: string }>('details', { person: 'vikram' });
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Your KYC was found meanwhile')).toBeVisible();
  await expect(page.getByText('Bank Details')).toBeVisible();
  expect(await sandbox.ask('details', { person: 'vikram' })).toMatchObject({ pan: KNOWN_PAN, fullName });
});

test('the profile continues after the details that were just saved', async ({ page, journey, sandbox }) => {
  const missing = { pincode: null, city: null, state: null, gender: null, maritalStatus: null };
  await sandbox.ask('details', { person: 'rohan', ...missing });
  await journey.start('rohan');
  await page.getByRole('button', { name: 'Profile' }).click();
  const setUp = page.getByText('Complete your account setup');
  await setUp.click();
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await page.getByRole('radio', { name: 'Single' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await setUp.click();
  await expect(page.locator('[data-testid^="screen KYC_DETAILS_ROUTE_V2"]')).toBeVisible();
});

test('a PAN that was saved on another page or device is kept, also where the KYC agency is asked', async ({
  page,
  journey,
  sandbox,
}) => {
  const details = (change = {}) => sandbox.ask<{ pan: string }>('details', { person: 'vikram', ...change });
  await details({ dateOfBirth: '1994-11-02' });
  const quiet = watchRequests(page);
  await journey.start('vikram');
  const goOn = page.getByRole('button', { name: 'Continue' });
  await sandbox.ask('link', { url: '/complete-profile' });
  await pan(page).fill('ABCPD1234E');
  await sandbox.ask('link', { url: '/complete-profile' });
  await expect(page.locator('[data-testid^="screen PERSONAL_DETAILS_ROUTE_V2"]')).toHaveCount(2);
  // The form below is also visible until the upper one has its fields.
  await expect(pan(page).last()).toHaveValue('');
  await pan(page).last().fill(KNOWN_PAN);
  await goOn.last().click();
  await expect(page.getByText('Bank Details')).toBeVisible();
  await page.goBack();
  await expect(pan(page)).toHaveValue(KNOWN_PAN);
  // The form reads the saved PAN again when the user returns.
  await quiet();

  // Another device corrects the PAN while a correction is typed here.
  await pan(page).fill('ABCPD1234E');
  await details({ pan: 'ABCPN1234E' });
  await goOn.click();
  await expect(page.getByText(/^Your PAN was saved on another device/)).toBeVisible();
  await expect(pan(page)).toHaveValue('ABCPN1234E');
  expect((await details()).pan).toBe('ABCPN1234E');
  // After seeing that, the user can correct it.
  await pan(page).fill(KNOWN_PAN);
  await goOn.click();
  await expect(page.getByText('Bank Details')).toBeVisible();
  expect((await details()).pan).toBe(KNOWN_PAN);
});

test('a PAN that was saved on another device in the meantime is not replaced', async ({ page, journey, sandbox }) => {
  const details = (change = {}) => sandbox.ask<{ pan: string }>('details', { person: 'vikram', ...change });
  await sandbox.ask('kycAgency', { person: 'vikram', isAsked: false });
  await journey.start('vikram');
  await journey.open('PERSONAL_DETAILS_ROUTE');
  await pan(page).fill('ABCPN1234E');
  await page.getByLabel('Date of Birth').pressSequentially('02111994');
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await page.getByRole('radio', { name: 'Single' }).click();
  await details({ pan: KNOWN_PAN });
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText(/^Your PAN was saved on another device/)).toBeVisible();
  await expect(pan(page)).toHaveValue(KNOWN_PAN);
  await expect(pan(page)).not.toBeEditable();
  expect((await details()).pan).toBe(KNOWN_PAN);
});

test('an import uses the PAN that was saved on another device in the meantime', async ({ page, journey, sandbox }) => {
  await journey.start('vikram');
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'UPLOAD' });
  const imported = page.getByLabel(/^PAN Number/);
  // That of another user.
  await imported.fill('ABVPM3358T');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('This PAN is already in use with another account.')).toBeVisible();
  await imported.fill('ABCPN1234E');
  await sandbox.ask('details', { person: 'vikram', pan: KNOWN_PAN });
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText(/^Your PAN was saved on another device/)).toBeVisible();
  await expect(imported).toHaveValue(KNOWN_PAN);
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Add File to Upload')).toBeVisible();
});

test('no PAN is replaced while it is unknown whether there is one', async ({ page, journey, sandbox }) => {
  await page.clock.install();
  for (const operation of ['GetUserDetails', 'GetUserDetailsAndPendingActions']) {
    await journey.next(operation, { kind: 'fail', status: 503, times: 99 });
  }
  await journey.start('kabir');
  await expect(page.getByText('Find a fund')).toBeVisible();
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'UPLOAD' });
  await page.getByLabel('Email ID').fill('kabir@example.in');
  const imported = page.getByLabel(/^PAN Number/);
  await imported.fill('ABCPN1234E');
  await page.getByRole('button', { name: 'Submit' }).click();
  await journey.advanceUntil(page.getByText(/^We could not reach Vontra/));
  expect((await sandbox.ask<{ pan: string }>('details', { person: 'kabir' })).pan).toBe('ABVPM3358T');
  await sandbox.ask('mend');
  await page.clock.runFor(30_000);
  await expect(imported).toHaveValue('ABVPM3358T');
});

test('an investor who corrects their details by a link sees them, and is not asked to correct an account', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('farah');
  await sandbox.ask('link', { url: '/personal' });
  await page.getByRole('radio', { name: 'Single' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('UNMARRIED')).toBeVisible();
  await expect(page.getByText('Edit Details')).toBeHidden();
  await page.goBack();
  await expect(page.getByText('Hello Farah')).toBeVisible();
});

test('a toast that leads to the missing details does not open a second form above the open one', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.start('vikram');
  await journey.open('ACCOUNT_DETAILS_ROUTE');
  const bank = page.getByRole('button', { name: /^Bank and mandate/ });
  await bank.waitFor();
  // The toast lasts three seconds, so time moves only in these steps.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 10_000));
  await bank.click();
  const offer = page.getByText('Update now', { exact: false });
  await expect(offer).toBeVisible();
  await page.getByRole('button', { name: /^Personal details/ }).click();
  await page.clock.runFor(1000);
  await pan(page).fill(KNOWN_PAN);
  await offer.click();
  await page.clock.resume();
  await expect(offer).toBeHidden();
  await expect(pan(page)).toHaveValue(KNOWN_PAN);
});

test('a user who goes back while the KYC agency is being asked is told that the PAN is saved', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('details', { person: 'vikram', dateOfBirth: '1994-11-02' });
  await journey.start('vikram');
  await journey.open('PERSONAL_DETAILS_ROUTE_V2');
  await pan(page).fill(KNOWN_PAN);
  const release = await journey.hold('FetchAndUpdateDetailsFromNDML');
  await page.getByRole('button', { name: 'Continue' }).click();
  await sandbox.ask('held', { operation: 'FetchAndUpdateDetailsFromNDML' });
  await page.goBack();
  await journey.sees('MainScreen');
  await release();
  await expect(page.getByText('Your details are saved.')).toBeVisible();
});

test('the corrected PAN is kept, though the server saves the first one late', async ({ page, journey, sandbox }) => {
  await sandbox.ask('details', { person: 'vikram', dateOfBirth: '1994-11-02' });
  await page.clock.install();
  await journey.start('vikram');
  await journey.open('PERSONAL_DETAILS_ROUTE_V2');
  await pan(page).fill('ABCPD1234E');
  await journey.next('FetchAndUpdateDetailsFromNDML', { kind: 'late', seconds: 30, times: 2 });
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('We do not know yet whether this was saved. Please try again.')).toBeVisible();
  await page.getByRole('button', { name: 'Try Again' }).click();
  await pan(page).fill(KNOWN_PAN);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Bank Details')).toBeVisible();
  await sandbox.ask('advance', { seconds: 40 });
  expect(await sandbox.ask('details', { person: 'vikram' })).toMatchObject({ pan: 'ABCPD1234E' });
  await page.clock.runFor(60_000);
  await expect.poll(() => sandbox.ask('details', { person: 'vikram' })).toMatchObject({ pan: KNOWN_PAN });
});

test('data from another device are not replaced by an older save after the phone has slept', async ({
  page,
  journey,
  sandbox,
}) => {
  const details = (change = {}) => sandbox.ask<{ pincode: string }>('details', { person: 'farah', ...change });
  const quiet = watchRequests(page);
  await page.clock.install();
  await journey.start('farah');
  await sandbox.ask('link', { url: '/personal' });
  await page.getByLabel('PIN Code').fill('411001');
  await journey.next('updateUserDetail', { kind: 'lose' });
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('411001')).toBeVisible();
  await journey.inBackground({ hours: 8 }, () => details({ pincode: '560034' }));
  await expect(page.getByText('560034')).toBeVisible();
  await page.clock.runFor(60_000);
  await quiet();
  expect(await details()).toMatchObject({ pincode: '560034' });
});

test('a number that is verified above the page of personal details shows there', async ({ page, journey, sandbox }) => {
  await journey.start('vikram');
  await journey.open('PERSONAL_INFO_ROUTE');
  await expect(page.getByText('9820011002')).toBeVisible();
  await sandbox.ask('link', { url: '/mobile' });
  await page.getByLabel('Mobile number').fill('9000000002');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByLabel('One-time code').fill(await journey.codeFor('9000000002'));
  await expect(page.getByText('9000000002', { exact: true })).toBeVisible();
  await expect(page.getByText('9820011002')).toBeHidden();
});

/** Nina verifies her number on another device. */
async function proveElsewhere(journey: Journey) {
  const onOtherDevice = (query: string) => journey.sandbox.ask('graphql', { person: 'nina', query });
  const number = 'countryCode: "+91", phoneNumber: "9820011001"';
  await onOtherDevice(`mutation { addContactAndSendOtp(${number}, contactDetail: "9820011001") { success } }`);
  const code = await journey.codeFor('9820011001');
  await onOtherDevice(`mutation { verifyOtpV2(${number}, token: "${code}") { __typename } }`);
}

test('a number that was verified on another device is not asked for again', async ({ page, journey }) => {
  await journey.start('nina');
  await page.getByRole('button', { name: 'Skip now' }).click();
  const reminder = page.getByText('Mobile verification pending!');
  await expect(reminder).toBeVisible();
  await proveElsewhere(journey);
  await page.getByRole('button', { name: 'Begin' }).click();
  await expect(page.getByLabel('Name as per PAN')).toBeVisible();
  await page.goBack();
  await expect(reminder).toBeHidden();
});

test('whether a number is verified shows as soon as the server can say so', async ({ page, journey, sandbox }) => {
  await page.clock.install();
  await journey.start('nina');
  await page.getByRole('button', { name: 'Skip now' }).click();
  await expect(page.getByText('Hello Nina')).toBeVisible();
  await journey.next('getMappedUser', { kind: 'fail', status: 503, times: 99 });
  await proveElsewhere(journey);
  await journey.open('ACCOUNT_DETAILS_ROUTE');
  const asked = page.getByText('Mobile Number Verification');
  await expect(asked).toBeVisible();
  await page.clock.runFor(20_000);
  await sandbox.ask('mend');
  await page.clock.runFor(30_000);
  await expect(asked).toBeHidden();
});

test('a number that another user has verified since has to be verified again', async ({ page, journey, sandbox }) => {
  await journey.start('meera');
  await journey.open('ACCOUNT_DETAILS_ROUTE');
  await expect(page.getByText('Nominee details')).toBeVisible();
  const phone = '9820011003';
  const asNina = (query: string) => sandbox.ask('graphql', { person: 'nina', query });
  const number = `countryCode: "+91", phoneNumber: "${phone}"`;
  await asNina(`mutation { addContactAndSendOtp(${number}, contactDetail: "${phone}") { success } }`);
  await asNina(`mutation { verifyOtpV2(${number}, token: "${await journey.codeFor(phone)}") { __typename } }`);
  const accounts = 'emailExternalId: "ext-700001", phoneNoExternalId: "ext-700003"';
  await asNina(`mutation { mapUser(email: "nina@example.in", phoneNo: "${phone}", ${accounts}) { success } }`);
  await journey.inBackground({ minutes: 5 });
  await page.getByRole('button', { name: /^Mobile Number Verification/ }).click();
  await expect(page.getByText('Verify your mobile number')).toBeVisible();
});
