import type { Page } from '@playwright/test';
import { OtpSource } from '../../src/filing/intermediary/enums';
import type { Journey } from '../journey';
import { readLines } from '../lines';
import { delay, enter, expect, field, open, press, test } from './filing';

const PHONE = '9820011001';
const MAIL = 'nina@example.in';
const ADDRESS = '/tallix/paytax/y2023/0';

const taxOffice = (journey: Journey, wishes: object) => journey.sandbox.ask('taxOffice', { person: 'nina', ...wishes });
const atStage = (journey: Journey, stage: string) => journey.sandbox.ask('taxReturn', { person: 'nina', stage });

async function enterCode(page: Page, code: string, at = 0): Promise<void> {
  const boxes = page.getByLabel('One-time code').nth(at);
  await boxes.focus();
  await boxes.fill(code);
}

/** From where the app asks for the next code. */
const nextSource = async (page: Page): Promise<OtpSource> => {
  const asked = await page.waitForRequest((sent) => /"OtpSource":/.test(sent.postData() ?? ''));
  return asked.postDataJSON().OtpSource;
};

test('a first-time filer links the PAN with a code, and imports the data of the tax office', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  const request = page.getByRole('button', { name: 'Request OTP' });
  await request.waitFor();
  await expect(request).toBeDisabled();
  await field(page, 'PAN *').fill('bqnpf4821k');
  await field(page, 'Date of Birth *').pressSequentially('31021999');
  await expect(page.getByText('Invalid Date!')).toBeVisible();
  await expect(request).toBeDisabled();
  await field(page, 'Date of Birth *').fill('');
  await field(page, 'Date of Birth *').pressSequentially('1704199');
  await expect(request).toBeDisabled();
  await field(page, 'Date of Birth *').pressSequentially('9');
  const source = nextSource(page);
  await request.click();
  expect(await source).toBe(OtpSource.Efiling);
  await expect(page.getByText("You'll receive an OTP on your phone registered with the IT dept.")).toBeVisible();
  await enterCode(page, await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();

  const first = await journey.codeFor(PHONE);
  const sourceOfImport = nextSource(page);
  await press(page, 'Proceed');
  expect(await sourceOfImport).toBe(OtpSource.Efiling);
  await expect(page.getByText("You'll receive an OTP on your phone registered with the IT dept.")).toBeVisible();
  await expect.poll(() => journey.codeFor(PHONE)).not.toBe(first);
  await enterCode(page, await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await expect(page.getByRole('heading', { name: 'Prefill Summary' })).toBeVisible();
  await expect(page.getByText('Salary as per section 17(1)')).toBeVisible();
  await expect(page.getByText('₹ 12,00,000')).toBeVisible();
  await expect(page.getByText('TDS Deducted').locator('..')).toContainText('₹ 1,50,000');

  await press(page, 'Continue Manually');
  await expect(page.getByText('Done!')).toBeVisible();
  await page.getByText('Income Sources').click();
  await expect(page.getByText('Infinia Systems Private Limited')).toBeVisible();
  const { salaries, banks, taxPayments } = await enter(journey, 'nina');
  expect([salaries[0]?.salaryAsPerSec17, banks.length, taxPayments.length]).toEqual(['1200000', 2, 2]);
});

test('a PAN is linked and data are imported, although the answers are lost', async ({ page, journey }) => {
  await atStage(journey, 'begun');
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await page.getByRole('radio', { name: 'Aadhaar OTP' }).click();
  const source = nextSource(page);
  await press(page, 'Request OTP');
  expect(await source).toBe(OtpSource.Aadhaar);
  await enterCode(page, await journey.codeFor(PHONE));
  await journey.next(`${ADDRESS}/Registration`, { kind: 'lose' });
  await press(page, 'Submit OTP');
  await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();

  const first = await journey.codeFor(PHONE);
  await press(page, 'Proceed');
  await expect.poll(() => journey.codeFor(PHONE)).not.toBe(first);
  await enterCode(page, await journey.codeFor(PHONE));
  // The app reads the return before it asks for the import.
  await journey.next('/filing/graphql', { kind: 'lose' });
  await journey.next(`${ADDRESS}/PrefillFromItPortal`, { kind: 'lose' });
  await press(page, 'Submit OTP');
  await expect(page.getByRole('heading', { name: 'Prefill Summary' })).toBeVisible();
  await expect(page.getByText('BQNPF4821K')).toBeVisible();
  await expect(page.getByText(/^\d+ details are now in your return/)).toBeVisible();
});

test('a user who switches to another app while the PAN is being linked continues from there', async ({
  page,
  journey,
}) => {
  await atStage(journey, 'begun');
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await press(page, 'Request OTP');
  await page.getByLabel('One-time code').waitFor();
  const release = await journey.hold(`${ADDRESS}/Registration`);
  await enterCode(page, await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await journey.sandbox.ask('held', { operation: `${ADDRESS}/Registration` });
  const asked = page.waitForResponse((answer) => answer.url().includes('/filing/graphql'), { timeout: 1500 });
  await journey.inBackground({ minutes: 1 });
  await asked.catch(() => undefined);
  await expect(page.getByText('Please wait...')).toBeVisible();
  await release();
  await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Proceed', exact: true })).toBeVisible();
});

test('the message about an incomplete code closes while the complete one is checked', async ({ page, journey }) => {
  await atStage(journey, 'begun');
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await press(page, 'Request OTP');
  await page.getByLabel('One-time code').waitFor();
  await enterCode(page, '123');
  await press(page, 'Submit OTP');
  const incomplete = page.getByText('OTP field is less than 6');
  await expect(incomplete).toBeVisible();
  const release = await journey.hold(`${ADDRESS}/Registration`);
  await enterCode(page, await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await expect(page.getByText('Please wait...')).toBeVisible();
  // It closes before it would time out.
  await expect(incomplete).toBeHidden({ timeout: 1000 });
  await release();
  await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();
});

test('an import with an unknown outcome is not shown as failed', async ({ page, journey }) => {
  await atStage(journey, 'refund');
  await journey.start('nina');
  await open(journey, 'prefillDataVerify');
  await page.getByLabel('One-time code').waitFor();
  await enterCode(page, '000000');
  await press(page, 'Submit OTP');
  await expect(page.getByText(/^Prefill has failed due to some error occurred. Invalid OTP/)).toBeVisible();

  await open(journey, 'prefillDataVerify');
  await page.getByLabel('One-time code').last().waitFor();
  await enterCode(page, await journey.codeFor(PHONE));
  let isSent = false;
  await page.route('**/*', (route) => {
    isSent ||= route.request().url().includes('/PrefillFromItPortal');
    return isSent ? route.abort() : route.continue();
  });
  await press(page, 'Submit OTP');
  const unknown = page.getByText('We do not know yet whether this has worked. Please look again in a moment.');
  // On the page and in the toast.
  await expect(unknown).toHaveCount(2, { timeout: 20_000 });
  await expect(page.getByRole('button', { name: 'Continue Manually' })).toBeVisible();
});

test('a second import whose answer is lost is not shown as failed', async ({ page, journey }) => {
  await atStage(journey, 'refund');
  await page.clock.install();
  await journey.start('nina');
  const submit = async (isLost: boolean) => {
    await open(journey, 'prefillDataVerify');
    await page.getByLabel('One-time code').last().waitFor();
    await enterCode(page, await journey.codeFor(PHONE));
    if (isLost) await journey.next(`${ADDRESS}/PrefillFromItPortal`, { kind: 'lose' });
    await press(page, 'Submit OTP');
  };
  await submit(false);
  await journey.advanceUntil(page.getByRole('heading', { name: 'Prefill Summary' }));
  await submit(true);
  await journey.advanceUntil(page.getByText(/We do not know yet whether this has worked/).first());
  await expect(page.getByText(/Something went wrong/)).toBeHidden();
});

async function enterImportCode(page: Page, journey: Journey): Promise<void> {
  await open(journey, 'prefillDataVerify');
  await page.getByLabel('One-time code').last().waitFor();
  await enterCode(page, await journey.codeFor(PHONE));
}

/** The server carries out an import, and from then on nothing comes through until the routes are removed. */
async function importUnheard(page: Page, journey: Journey): Promise<void> {
  await atStage(journey, 'refund');
  await page.clock.install();
  await journey.start('nina');
  await enterImportCode(page, journey);
  let isDead = false;
  await page.route('**/*', async (route) => {
    if (!isDead && route.request().url().includes('/PrefillFromItPortal')) {
      isDead = true;
      await route.fetch();
    }
    return isDead && !route.request().url().includes('/__control/') ? route.abort() : route.continue();
  });
  await press(page, 'Submit OTP');
  await journey.advanceUntil(page.getByText(/We do not know yet whether this has worked/).first());
}

test('an import after one with an unknown outcome shows that the data are there', async ({ page, journey }) => {
  await importUnheard(page, journey);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await enterImportCode(page, journey);
  await press(page, 'Submit OTP');
  await journey.advanceUntil(page.getByRole('heading', { name: 'Prefill Summary' }));
  // Otherwise the user would be told once more.
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

for (const { what, stage, form, action, begin, isAsked, done } of [
  {
    what: 'an import',
    stage: 'refund',
    action: 'PrefillFromItPortal',
    begin: enterImportCode,
    /** Whether the page asks before the user leaves it. */
    isAsked: true,
    done: 'Your data is imported and prefilled successfully.',
  },
  {
    what: 'a PAN',
    stage: 'begun',
    /** Opened once, since the user goes back to it. */
    form: 'RegistrationForm',
    action: 'Registration',
    async begin(page: Page, journey: Journey) {
      await press(page, 'Request OTP');
      await page.getByLabel('One-time code').last().waitFor();
      await enterCode(page, await journey.codeFor(PHONE));
    },
    isAsked: false,
    done: 'OTP verified. Your PAN is added as a client.',
  },
]) {
  test(`${what} that the user sends again is not reported as failed when the first request gives up`, async ({
    page,
    journey,
  }) => {
    const lines = await readLines(page);
    await atStage(journey, stage);
    await page.clock.install();
    await journey.start('nina');
    if (form) await open(journey, form);
    await begin(page, journey);
    // The tries differ in their codes.
    await enterCode(page, '000000');
    // Gets no answer.
    await page.route(`**/${action}*`, () => undefined, { times: 1 });
    await press(page, 'Submit OTP');
    await page.clock.runFor(10_000);
    await page.goBack();
    if (isAsked) await press(page, 'Yes');
    await begin(page, journey);
    await press(page, 'Submit OTP');
    await journey.advanceUntil(() => lines.includes(done));
    expect(lines.filter((line) => /went wrong|technical error/.test(line))).toEqual([]);
  });
}

test('a user who leaves an import with an unknown outcome is told it once the server can be reached', async ({
  page,
  journey,
}) => {
  await importUnheard(page, journey);
  await page.goBack();
  await press(page, 'Yes');
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await journey.advanceUntil(page.getByText('Prefill data: Your data is imported and prefilled successfully.'));
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

test('imported data are added to a tax payment that was entered just before', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'taxDue', isClientOfIntermediary: true });
  await journey.start('nina');
  await open(journey, 'SelfAssessmentTaxForm');
  const paid = { 'Amount Paid *': '7000', 'Date of payment *': '14/03/2023', 'Challan Serial No *': '777' };
  for (const [title, value] of Object.entries(paid)) await field(page, title).fill(value);
  await field(page, 'BSR Code of the bank you deposited with *').fill('0510308');
  const release = await delay(page, 'updateSelfTaxPayment');
  await press(page, 'NEXT');
  await open(journey, 'prefillDataVerify');
  await page.getByLabel('One-time code').waitFor();
  await enterCode(page, await journey.codeFor(PHONE));
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.url()));
  await press(page, 'Submit OTP');
  await expect(page.getByText('Please wait...')).toBeVisible();
  await journey.device({});
  expect(sent.filter((address) => address.includes('/PrefillFromItPortal'))).toEqual([]);
  release();
  await expect(page.getByRole('heading', { name: 'Prefill Summary' })).toBeVisible();
  const { taxPayments } = await enter(journey, 'nina');
  expect(taxPayments.map(({ challanNo }) => challanNo)).toEqual(['777', '04182', '11926']);
});

test('a PAN that the tax office does not know is registered there with two codes', async ({ page, journey }) => {
  await atStage(journey, 'begun');
  await enter(journey, 'nina', [['updatePersonalInfo', { personalInfo: { fatherName: null } }]]);
  await taxOffice(journey, { isPanRegistered: false });
  await page.clock.install();
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await press(page, 'Request OTP');
  await expect(page.getByText(/^Details in this section will be used for registration/)).toBeVisible();
  await field(page, 'Father Name *').fill('Mohan Rao');
  await press(page, 'NEXT');
  await expect(field(page, 'PIN Code *')).toBeVisible();
  await press(page, 'NEXT');
  await press(page, 'Request OTP');
  await expect(page.getByText('PAN registration pending on IT department')).toBeVisible();
  await expect(page.getByText(`IT dept. will send an OTP to ${MAIL}`)).toBeVisible();
  // Codes can be requested again more than once.
  const mails = async () => (await journey.sandbox.read<{ to: string }[]>('sent')).filter(({ to }) => to === MAIL);
  for (const sent of [2, 3]) {
    await journey.advanceUntil(page.getByRole('button', { name: 'Resend OTP' }));
    await press(page, 'Resend OTP');
    await expect.poll(mails).toHaveLength(sent);
  }
  await enterCode(page, await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await expect(page.getByText('incomplete OTP, minimum length is 6')).toBeVisible();
  await enterCode(page, await journey.codeFor(MAIL), 1);
  await press(page, 'Submit OTP');
  await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();
  expect((await enter(journey, 'nina')).isClientOfIntermediary).toBe(true);
});

test('after correcting the number, the user is told that the codes go there, and registers with them', async ({
  page,
  journey,
}) => {
  await atStage(journey, 'begun');
  await enter(journey, 'nina', [['updateAddress', { address: { mobile: '9820099999' } }]]);
  await taxOffice(journey, { isPanRegistered: false });
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await press(page, 'Request OTP');
  await expect(page.getByText('IT dept. will send an OTP to 9820099999')).toBeVisible();
  await enterCode(page, await journey.codeFor('9820099999'));
  await enterCode(page, await journey.codeFor(MAIL), 1);
  await open(journey, 'AddressForm');
  await field(page, 'Mobile *').fill('9820077777');
  await press(page, 'NEXT');
  await expect(page.getByRole('button', { name: 'Request OTP' })).toBeVisible();
  await page.goBack();
  await expect(field(page, 'Mobile *')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('IT dept. will send an OTP to 9820077777')).toBeVisible();
  for (const boxes of await page.getByLabel('One-time code').all()) await expect(boxes).toHaveValue('');
  await enterCode(page, await journey.codeFor('9820077777'));
  await enterCode(page, await journey.codeFor(MAIL), 1);
  await press(page, 'Submit OTP');
  await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();
});

test('a user who corrects the PAN while waiting for its code gets a code for the correct one', async ({
  page,
  journey,
}) => {
  await atStage(journey, 'begun');
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await field(page, 'PAN *').fill('BQNPF4812K');
  await press(page, 'Request OTP');
  await page.getByLabel('One-time code').waitFor();
  const codes = async () =>
    (await journey.sandbox.read<{ to: string }[]>('sent')).filter(({ to }) => to === PHONE).length;
  await expect.poll(codes).toBe(1);
  await open(journey, 'PermanentForm');
  await field(page, 'PAN *').fill('BQNPF4821K');
  await press(page, 'NEXT');
  await expect(field(page, 'Flat / Door number *')).toBeVisible();
  await page.goBack();
  await expect.poll(codes).toBe(2);
  await page.getByLabel('One-time code').waitFor();
  await enterCode(page, await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();
  expect((await enter(journey, 'nina')).person.pan).toBe('BQNPF4821K');
});

test('says why a PAN can not be linked, and lets the user continue by hand', async ({ page, journey }) => {
  await atStage(journey, 'begun');
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await journey.next(`${ADDRESS}/Registration`, { kind: 'fail', status: 502 });
  await press(page, 'Request OTP');
  await expect(page.getByText('We observed an unusual technical error')).toBeVisible();
  await press(page, 'Try Again');
  await field(page, 'PAN *').fill('BQNPF4812K');
  await press(page, 'Request OTP');
  await enterCode(page, await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await expect(page.getByText('This PAN is not yours. Please correct it.')).toBeVisible();
  await press(page, 'Try Again');
  await field(page, 'PAN *').fill('BQNPF4821K');
  await press(page, 'Request OTP');
  await enterCode(page, '000000');
  await press(page, 'Submit OTP');
  await expect(page.getByText('Invalid OTP, please enter the valid OTP.')).toBeVisible();
  const goesOn = async () => {
    await expect(page.getByText('Not Registered')).toBeVisible();
    // From here on, the form of the address does not lead to the registration any more.
    await open(journey, 'AddressForm');
    // The page that this one covers also has a "NEXT".
    await expect(page.getByText('Contact details')).toBeVisible();
    await press(page, 'NEXT');
    await expect(page.getByText('Add your salary details')).toBeVisible();
  };
  await press(page, 'Continue Manually');
  await goesOn();
  await open(journey, 'RegistrationForm');
  await press(page, 'Request OTP');
  await press(page, 'Skip');
  await goesOn();
});

test('the app does not wait for a code that was requested offline', async ({ page, journey }) => {
  await atStage(journey, 'begun');
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await press(page, 'Request OTP');
  await expect(page.getByText("You'll receive an OTP on your phone registered with the IT dept.")).toBeVisible();
  await enterCode(page, await journey.codeFor(PHONE));
  await page.context().setOffline(true);
  await press(page, 'Submit OTP');
  await expect(page.getByText('Unstable internet connection?')).toBeVisible({ timeout: 5000 });
  await page.context().setOffline(false);
  await expect(page.getByRole('button', { name: 'Try Again' })).toBeVisible();
});

test('an import of another person’s data shows the PAN, so that the user can check it', async ({ page, journey }) => {
  await atStage(journey, 'refund');
  await taxOffice(journey, { importOutcome: 'PanMismatch' });
  await journey.start('nina');
  await open(journey, 'prefillDataVerify');
  await page.getByLabel('One-time code').waitFor();
  await enterCode(page, await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await expect(page.getByText('PAN - BQNPF4821K')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Upload Form-16' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try Again' })).toBeHidden();
});

test('a filed return is e-verified, also after a wrong code', async ({ page, journey }) => {
  await atStage(journey, 'filed');
  await page.clock.install();
  await journey.start('nina');
  await open(journey, 'EVerificationForm');
  await press(page, 'Proceed to e-verify');
  await expect(page.getByText('Resending OTP in')).toBeVisible();
  const code = await journey.codeFor(PHONE);
  // The countdown also runs while the user looks for the code in their messages.
  await journey.inBackground({ seconds: 40 });

  // The answer comes after the countdown has ended.
  await journey.next(`${ADDRESS}/ValidateEvc`, { kind: 'delay', milliseconds: 2000 });
  await enterCode(page, code === '111111' ? '222222' : '111111');
  await press(page, 'Submit OTP');
  await page.clock.runFor(20_000);
  await expect(page.getByText('Incorrect OTP! Retry with Correct OTP.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Resend OTP' })).toBeVisible();

  await page.getByLabel('One-time code').pressSequentially(code);
  await press(page, 'Submit OTP');
  await expect(page.getByText('Success! You have eVerified your IT Return.')).toBeVisible();
  // The user has read the outcome here, so that the next start does not show it again.
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
  const promise = page.getByText('You’ll soon receive a confirmation email');
  await expect(promise).toBeVisible();
  // By the next day the email has arrived.
  await journey.inBackground({ days: 1 });
  await expect(promise).toBeHidden();
  await expect(page.getByText('e-verification done')).toBeVisible();
});

test('a user who has revised the return on the web site sees the number of the one that they e-verify', async ({
  page,
  journey,
}) => {
  await atStage(journey, 'filed');
  await journey.start('nina');
  await open(journey, 'EVerificationForm');
  const number = field(page, '15 Digit Acknowledgement number');
  await expect(number).toHaveValue((await enter(journey, 'nina')).filings[0]!.acknowledgment);
  await journey.inBackground({ hours: 1 }, () => atStage(journey, 'revised'));
  await expect(number).toHaveValue((await enter(journey, 'nina')).filings[1]!.acknowledgment);
});

test('a user who can’t get a code is told why, and chooses another way', async ({ page, journey }) => {
  await atStage(journey, 'filed');
  await taxOffice(journey, { evcError: 'EF00099' });
  await journey.start('nina');
  await open(journey, 'EVerificationForm');
  await press(page, 'Proceed to e-verify');
  await expect(page.getByRole('button', { name: 'Link PAN & Aadhaar' })).toBeVisible();
  await press(page, 'Go Back');
  await taxOffice(journey, { evcError: 'EF500075' });
  await press(page, 'Proceed to e-verify');
  await expect(page.getByRole('button', { name: 'Link Mobile No. & Aadhar' })).toBeVisible();
  await press(page, 'Go Back');
  await taxOffice(journey, { evcError: 'EF00101' });
  await page.getByText('Bank Acc. OTP').click();
  await press(page, 'Proceed to e-verify');
  await expect(page.getByRole('button', { name: 'Enable EVC' })).toBeVisible();
  await press(page, 'Go Back');
  await taxOffice(journey, { evcError: null });
  await page.getByText('Bank Acc. OTP').click();
  await press(page, 'Proceed to e-verify');
  await enterCode(page, await journey.codeFor(PHONE));
  // The code arrives, but the answer is lost.
  await journey.next(`${ADDRESS}/ValidateEvc`, { kind: 'lose' });
  await press(page, 'Submit EVC');
  await expect(page.getByText('e-verification done')).toBeVisible();
});

test('a return whose answer is lost is filed once, and still shows its number', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund' });
  await journey.start('asha');
  await open(journey, 'TaxSummary');
  await press(page, 'Proceed to file');
  await journey.next(`${ADDRESS}/GetEfilingJson`, { kind: 'lose' });
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText('We are checking with the Income Tax Department')).toBeVisible();
  await expect(page.getByText('Income Tax Department Acknowledgement No')).toBeVisible();
  const { filings } = await enter(journey, 'asha');
  await expect(page.getByText(filings[0]?.acknowledgment ?? 'none')).toBeVisible();
  expect(await journey.sandbox.ask('taxOffice', { person: 'asha' })).toMatchObject({ submissions: 1 });
});

test('a PAN that is linked late shows as linked on the page that is open by then', async ({ page, journey }) => {
  await atStage(journey, 'begun');
  await journey.start('nina');
  await open(journey, 'RegistrationForm');
  await press(page, 'Request OTP');
  await page.getByLabel('One-time code').waitFor();
  await enterCode(page, await journey.codeFor(PHONE));
  const release = await delay(page, `${ADDRESS}/Registration`);
  await press(page, 'Submit OTP');
  await press(page, 'Skip');
  await expect(page.getByText('Not Registered')).toBeVisible();
  release();
  await expect(page.getByText('Your PAN is added as a client.')).toBeVisible();
  await expect(page.getByText('Not Registered')).toBeHidden();
});

test('a user who has e-verified on another page is not asked for a code any more', async ({ page, journey }) => {
  await atStage(journey, 'filed');
  await journey.start('nina');
  const begin = async () => {
    await page.getByRole('button', { name: 'Proceed to e-verify' }).last().click();
    await expect(page.getByLabel('One-time code')).toBeVisible();
  };
  await open(journey, 'EVerificationForm');
  await begin();
  await journey.sandbox.ask('link', { url: '/everify' });
  await expect(page.getByLabel('One-time code')).toBeHidden();
  await begin();
  const boxes = page.getByLabel('One-time code').last();
  await boxes.focus();
  await boxes.fill(await journey.codeFor(PHONE));
  await press(page, 'Submit OTP');
  await expect(page.getByText('e-verification done')).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('One-time code')).toBeHidden();
  await expect(page.getByText('e-verification done')).toBeVisible();
});
