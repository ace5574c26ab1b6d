import { APP_SETTINGS } from '../sandbox/device';
import { expect, test } from './journey';
import { endSession, signIn } from './signIn';

// Input is kept when an answer arrives late, and when a link opens another page.

test('the number and email for a callback are kept when the user record loads late', async ({ page, journey }) => {
  const release = await journey.hold('GetUserDetails');
  await journey.open('ITR_MARKET_PLACE_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Request a callback' }).click();
  const sheet = page.getByRole('dialog');
  await sheet.getByLabel('Phone number').fill('9820099999');
  await release();
  // The field without input is filled.
  await expect(sheet.getByLabel('Email ID')).toHaveValue(/asha/);
  await expect(sheet.getByLabel('Phone number')).toHaveValue('9820099999');
});

test('half a birth date is kept when the user record loads late', async ({ page, journey, sandbox }) => {
  await journey.next('reads', { kind: 'hold' });
  await journey.open('PERSONAL_DETAILS_ROUTE', { type: 'edit' });
  await journey.start('meera');
  const born = page.getByLabel('Date of Birth');
  await born.pressSequentially('140');
  await sandbox.ask('mend');
  await sandbox.ask('release');
  await expect(page.getByLabel('PIN Code')).toHaveValue('560034');
  await expect(born).toHaveValue('14-0');
  await expect(page.getByText('Should be in dd-mm-yyyy format')).toBeHidden();
  await born.pressSequentially('21991');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect
    .poll(() => sandbox.ask('details', { person: 'meera' }))
    .toMatchObject({ dateOfBirth: '1991-02-14', pincode: '560034' });
});

test('a number that is corrected while a callback is being requested still has to be sent', async ({
  page,
  journey,
}) => {
  await journey.open('ITR_MARKET_PLACE_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Request a callback' }).click();
  const sheet = page.getByRole('dialog');
  const send = sheet.getByRole('button', { name: 'Request a callback' });
  await sheet.getByLabel('Phone number').fill('9820099999');
  const release = await journey.hold('createMarketPlaceLead');
  await send.click();
  await sheet.getByLabel('Phone number').fill('9820088888');
  await release();
  await expect(page.getByText(/^Thanks for submitting your query/)).toBeVisible();
  await expect(sheet.getByLabel('Phone number')).toHaveValue('9820088888');
  await send.click();
  await expect(sheet).toBeHidden();
  expect(await journey.sandbox.ask('leads')).toMatchObject([{ phoneNo: '9820099999' }, { phoneNo: '9820088888' }]);
});

test('a typed town is kept when the place of the PIN code loads late', async ({ page, journey }) => {
  await journey.start('rohan');
  await journey.open('KYC_ADDRESS_ROUTE');
  const release = await journey.hold('/search/1/indexes/*/queries');
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByLabel(/^City/).fill('Koramangala');
  await release();
  await expect(page.getByRole('combobox', { name: /^State.*Karnataka$/ })).toBeVisible();
  await expect(page.getByLabel(/^City/)).toHaveValue('Koramangala');

  // The place of a mistyped code loads after that of the corrected one.
  const releaseFirst = await journey.hold('/search/1/indexes/*/queries');
  await page.getByLabel('PIN Code').fill('411002');
  await page.getByLabel('PIN Code').fill('411001');
  await expect(page.getByLabel(/^City/)).toHaveValue('Pune');
  await releaseFirst();
  await page.getByLabel('Address (As per your Address proof)').fill('14, 5th Cross');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByText('Sign below')).toBeVisible();
});

test('shares that are corrected while they are being saved still have to be saved', async ({ page, journey }) => {
  const second = { nominee2Name: 'Leela Vaidya', nominee2Relation: 'MOTHER', nominee2PercentageShare: '40' };
  await journey.sandbox.ask('details', { person: 'meera', nomineePercentageShare: '60', ...second });
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  const shares = page.getByLabel('Nominee Share Percentage');
  await shares.first().fill('70');
  await shares.last().fill('30');
  const release = await journey.hold('updateUserDetail');
  await page.getByRole('button', { name: 'Update' }).first().click();
  await shares.first().fill('50');
  await shares.last().fill('50');
  await release();
  await expect(page.getByText('Nominee percentage updated successfully')).toBeVisible();
  await expect(page.getByText('Current share: 70%')).toBeVisible();
  await expect(shares.first()).toHaveValue('50');
  await page.getByRole('button', { name: 'Update' }).first().click();
  await expect(page.getByText('Current share: 50%')).toHaveCount(2);
});

test('passwords in their sheet are kept when a link opens another page', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await journey.open('SETTINGS_ROUTE');
  await page.getByText('Change password').click();
  await page.getByLabel('Old password', { exact: true }).fill('sandbox-pass');
  await page.getByRole('button', { name: 'NEXT' }).click();
  const next = page.getByLabel('Enter new password', { exact: true });
  await next.fill('monsoon-2026');
  await sandbox.ask('link', { url: '/feedback' });
  await expect(page.getByText('Give us feedback')).toBeVisible();
  await page.goBack();
  await expect(next).toHaveValue('monsoon-2026');
  // They are cleared when the sheet is closed.
  await page.goBack();
  await page.getByText('Change password').click();
  await expect(page.getByLabel('Old password', { exact: true })).toHaveValue('');
});

test('input in the calculator of the older fund page is kept when a link opens another page', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('asha');
  await journey.open('FUND_ROUTE', { fundId: 433 });
  await page.getByText('RE-CALCULATE').click();
  const sheet = page.getByRole('dialog');
  await sheet.getByText('Lumpsum', { exact: true }).click();
  const amount = sheet.getByRole('textbox', { name: 'A lumpsum amount of' });
  await amount.fill('7500');
  await sandbox.ask('link', { url: '/feedback' });
  await expect(page.getByText('Give us feedback')).toBeVisible();
  await page.goBack();
  await expect(amount).toHaveValue('7500');
  // The next time, it begins with its usual values.
  await page.goBack();
  await page.getByText('RE-CALCULATE').click();
  await expect(sheet.getByRole('textbox', { name: 'A monthly SIP of' })).toHaveValue('5000');
});

test('typed shares are kept when a nominee is opened and corrected', async ({ page, journey, sandbox }) => {
  await sandbox.ask('details', { person: 'meera', nominee2Name: 'Leela Vaidya', nominee2Relation: 'MOTHER' });
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  const shares = page.getByLabel('Nominee Share Percentage');
  await shares.first().fill('60');
  await shares.last().fill('40');
  await page.getByRole('button', { name: 'Edit Nominee 1' }).click();
  await expect(page.getByLabel("Nominee's City")).toBeVisible();
  await page.goBack();
  await expect(shares.first()).toHaveValue('60');
  await page.getByRole('button', { name: 'Edit Nominee 1' }).click();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(shares.last()).toHaveValue('40');
  await page.getByRole('button', { name: 'Edit Nominee 1' }).click();
  await page.getByLabel("Nominee's City").fill('Nashik');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(shares.last()).toHaveValue('40');
  await page.getByRole('button', { name: 'Update' }).first().click();
  await expect(page.getByText('Current share: 60%')).toBeVisible();
});

test('the steps of a KYC keep their input when the user goes back, but not for the next user', async ({
  page,
  journey,
}) => {
  await journey.start('rohan');
  await journey.open('KYC_PERSONAL_ROUTE');
  await page.getByLabel('Father’s name').fill('Mohan');
  await page.goBack();
  await journey.open('KYC_ADDRESS_ROUTE');
  await page.getByLabel('PIN Code').fill('560034');
  await expect(page.getByLabel('City')).toHaveValue('Bengaluru');
  await page.getByLabel('City').fill('Koramangala');
  await page.goBack();
  await journey.open('KYC_PERSONAL_ROUTE');
  await expect(page.getByLabel('Father’s name')).toHaveValue('Mohan');
  await journey.open('KYC_ADDRESS_ROUTE');
  await expect(page.getByText('Karnataka').first()).toBeVisible();
  await expect(page.getByLabel('City')).toHaveValue('Koramangala');
  await endSession(page, journey, 'rohan');
  await signIn(page, 'vikram');
  await journey.open('KYC_PERSONAL_ROUTE');
  await expect(page.getByLabel('Mother’s Name')).toBeVisible();
  await expect(page.getByLabel('Father’s name')).toHaveValue('');
});

test('a PIN code that was still being looked up when the user left has its own town afterwards', async ({
  page,
  journey,
}) => {
  await journey.start('rohan');
  await journey.open('KYC_ADDRESS_ROUTE');
  await page.getByLabel('PIN Code').fill('560034');
  await expect(page.getByLabel('City')).toHaveValue('Bengaluru');
  const found = await journey.hold('/search/1/indexes/*/queries');
  await page.getByLabel('PIN Code').fill('411001');
  await page.goBack();
  await found();
  await journey.open('KYC_ADDRESS_ROUTE');
  await expect(page.getByLabel('City')).toHaveValue('Pune');
  await expect(page.getByRole('combobox', { name: /^State.*Maharashtra$/ })).toBeVisible();
});

test('a comment about an answer that did not help is kept when its sheet is closed', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  await page.getByRole('button', { name: 'Getting started' }).click();
  await page.getByRole('button', { name: 'How do I start a SIP?' }).click();
  await page.getByRole('button', { name: 'Thumbs down' }).click();
  await page.getByLabel('Feedback', { exact: true }).fill('I do not find');
  await page.goBack();
  await expect(page.getByText('So sorry to hear that')).toBeHidden();
  await page.getByRole('button', { name: 'Thumbs down' }).click();
  await expect(page.getByLabel('Feedback', { exact: true })).toHaveValue('I do not find');
  await page.getByRole('button', { name: 'Submit feedback' }).click();
  await page.getByRole('button', { name: 'Email Us' }).click();
  await expect(page.getByText('Email for tax filing')).toBeVisible();
});

test('a message to friends about the app is kept when a link opens another page', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify(APP_SETTINGS) } });
  await sandbox.ask('flags', { VONTRA_SOCIAL_SHARE_AB: true });
  await journey.start('arjun');
  await expect(page.getByText('Hello Arjun')).toBeVisible();
  await sandbox.ask('link', { url: '/everify' });
  await page.getByRole('button', { name: 'Proceed to e-verify' }).click();
  await page.getByLabel('One-time code').fill(await journey.codeFor('9820011006'));
  await page.getByRole('button', { name: 'Submit OTP' }).click();
  await page.getByRole('radio', { name: '5 stars' }).click();
  await page.getByRole('button', { name: 'Sure, I’m in' }).click();
  const message = page.getByLabel('Your message', { exact: true });
  await message.fill('Filed in an evening.');
  await sandbox.ask('link', { url: '/nfoList' });
  await expect(page.getByText('Live NFOs! Invest soon')).toBeVisible();
  await expect(message).toBeHidden();
  await page.goBack();
  await expect(message).toHaveValue('Filed in an evening.');
  await page.getByRole('button', { name: 'Tweet' }).click();
  await expect
    .poll(async () => JSON.stringify(await journey.received('opener')))
    .toContain('Filed%20in%20an%20evening');
});

for (const place of ['page', 'prompt']) {
  test(`words that are added to feedback while it is being sent still have to be sent: ${place}`, async ({
    page,
    journey,
    sandbox,
  }) => {
    await sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig: {} }) } });
    await journey.start('asha');
    await journey.open(place === 'page' ? 'GIVE_FEEDBACK_ROUTE' : 'PROFILE_ROUTE');
    if (place === 'prompt') {
      await page.getByText('Share this app with your friends').tap();
      await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).toContain('lazyPoint');
      await page.goBack();
    }
    await page.getByRole('radio', { name: '3 stars' }).tap();
    const [words, send] = [
      page.getByLabel('Share a few words of feedback'),
      page.getByRole('button', { name: 'Submit feedback' }),
    ];
    await words.fill('More charts');
    const release = await journey.hold('updateAppRating');
    await send.tap();
    await words.fill('More charts, and larger ones');
    await release();
    const message = page.getByText('Thank you! Your feedback has reached us, without what you have changed since.');
    await expect(message).toBeVisible();
    await expect(words).toHaveValue('More charts, and larger ones');
    await send.tap();
    await expect(page.getByText('Thank you for the feedback!')).toBeVisible();
    await expect(message).toBeHidden({ timeout: 1000 });
    const { data } = await sandbox.ask<{ data: object }>('graphql', {
      person: 'asha',
      query: '{ appRating { feedback } }',
    });
    expect(data).toEqual({ appRating: { feedback: 'More charts, and larger ones' } });
  });
}
