import { watchRequests } from '../scripts/quiet';
import { startWithFund } from './cart';
import { expect, type Journey, test } from './journey';
import { fillInNominee, ISHAAN, LEELA } from './nominee';

const FIELDS = ['Name', 'Relation', 'DateOfBirth', 'PercentageShare', 'IdType', 'IdValue', 'Email', 'Phone'];
const NOBODY = Object.fromEntries([...FIELDS, 'Address', 'City', 'PinCode'].map((part) => [`nominee${part}`, null]));

async function stored(journey: Journey, person: string): Promise<Record<string, string | null>> {
  return journey.sandbox.ask('details', { person });
}

test('a first purchase asks for a nominee, who gets everything, and continues to its payment', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('details', { person: 'meera', ...NOBODY });
  await startWithFund(journey.sandbox, 1039, { type: 'SIP_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await page.getByRole('button', { name: 'Add Nominee Details' }).tap();
  await expect(page.getByText('Kotak Bond Ladder Fund: ')).toBeVisible();
  await fillInNominee(page, ISHAAN);

  // A failure is reported, and the form keeps its input.
  await journey.next('updateUserDetail', { kind: 'fail', status: 503, times: 2 });
  await page.getByRole('button', { name: 'NEXT' }).tap();
  await expect(page.getByText('We do not know yet whether this was saved. Please try again.')).toBeVisible();
  await expect(page.getByLabel('Full name of the nominee')).toHaveValue('Ishaan Vaidya');
  // The nominee is saved although the answer is lost, so no failure is shown.
  await journey.next('updateUserDetail', { kind: 'lose' });
  await page.getByRole('button', { name: 'NEXT' }).tap();

  await expect(page.getByText('Choose payment mode')).toBeVisible();
  expect(await stored(journey, 'meera')).toMatchObject({
    nomineeName: 'Ishaan Vaidya',
    nomineeDateOfBirth: '1990-12-25',
    nomineeRelation: 'SON',
    nomineePercentageShare: '100',
  });
});

test('a purchase continues with the nominee that was added on another device', async ({ page, journey }) => {
  await journey.sandbox.ask('details', { person: 'meera', ...NOBODY });
  await startWithFund(journey.sandbox, 1039, { type: 'SIP_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await page.getByRole('button', { name: 'Add Nominee Details' }).tap();
  await page.getByLabel('Full name of the nominee').fill('Lee');
  await journey.sandbox.ask('link', { url: '/nominee' });
  await expect(page.getByRole('button', { name: 'Done' })).toBeVisible();
  await fillInNominee(page, ISHAAN);
  await page.getByRole('button', { name: 'Done' }).tap();
  await page.getByRole('button', { name: 'Proceed with Ishaan Vaidya' }).tap();
  await expect(page.getByText('Choose payment mode')).toBeVisible();
  expect(await stored(journey, 'meera')).toMatchObject({ nomineeName: 'Ishaan Vaidya', nominee2Name: null });
  // The marketing service does not learn the name.
  await expect
    .poll(async () => JSON.stringify(await journey.received('engagement')))
    .toContain('"Proceed with nominee"');
});

const SAVED_ELSEWHERE = {
  person: 'meera',
  nomineeName: 'Ishaan Vaidya',
  nomineeDateOfBirth: '1990-12-25',
  nomineeRelation: 'SON',
  nomineePercentageShare: '100',
  nomineeIdType: 'PAN',
  nomineeIdValue: 'BKTPD4417R',
  nomineeEmail: 'ishaan@example.com',
  nomineePhone: '9820012345',
  nomineeAddress: '12 Lake Road',
  nomineeCity: 'Pune',
  nomineePinCode: '411001',
  nomineeOpted: true,
};

test('a purchase without a nominee does not remove one that was added on another phone', async ({ page, journey }) => {
  await journey.sandbox.ask('details', { person: 'meera', ...NOBODY });
  await startWithFund(journey.sandbox, 1039, { type: 'SIP_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  const quiet = watchRequests(page);
  await page.getByRole('button', { name: 'Add Nominee Details' }).tap();
  await expect(page.getByText('Proceed without nominee')).toBeVisible();
  // The page has loaded the nominees before they change.
  await quiet();
  await journey.sandbox.ask('details', SAVED_ELSEWHERE);
  await page.getByText('Proceed without nominee').tap();
  await expect(page.getByText('You have added Ishaan Vaidya as your nominee meanwhile.')).toBeVisible();
  await page.getByRole('button', { name: 'Proceed with Ishaan Vaidya' }).tap();
  await expect(page.getByText('Choose payment mode')).toBeVisible();
  expect(await stored(journey, 'meera')).toMatchObject({ nomineeName: 'Ishaan Vaidya', nomineeOpted: true });
});

test('a tap that was meant for "Proceed without nominee" does not accept a nominee who appears there', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('details', { person: 'meera', ...NOBODY });
  await startWithFund(journey.sandbox, 1039, { type: 'SIP_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await page.clock.install();
  await journey.start('meera');
  await page.getByRole('button', { name: 'Add Nominee Details' }).tap();
  await page.getByText('Proceed without nominee').hover();
  await page.mouse.down();
  await journey.inBackground({ minutes: 1 }, () => journey.sandbox.ask('details', SAVED_ELSEWHERE));
  const goOn = page.getByRole('button', { name: 'Proceed with Ishaan Vaidya' });
  await expect(goOn).toBeVisible();
  await page.mouse.up();
  await page.clock.runFor(2000);
  await expect(page.getByText('Choose payment mode')).toHaveCount(0);
  await goOn.tap();
  await expect(page.getByText('Choose payment mode')).toBeVisible();
});

test('a second nominee stays in the form while it is refused, and then needs a share', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Add Another Nominee' }).tap();
  await expect(page.getByText(/^Enter a valid/)).toHaveCount(0);
  await fillInNominee(page, { ...LEELA, pan: 'BKTPD4417R' });
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText('This ID number belongs to another nominee.')).toBeVisible();
  await page.getByLabel("Nominee's PAN Number").fill(LEELA.pan);
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText(/^Your nominee is saved. Please enter how much/)).toBeVisible();
  await expect(page.getByText('Leela Vaidya has no share yet')).toBeVisible();
  const shares = page.getByLabel('Nominee Share Percentage');
  const update = page.getByRole('button', { name: 'Update' }).first();
  await shares.first().fill('60');
  await expect(update).toBeDisabled();
  await expect(page.getByText('Total percentage must equal 100% (current: 60%)')).toBeVisible();
  await shares.last().fill('40');
  await update.tap();
  await expect(page.getByText('Thank you! Nominee details will be added to your folios')).toBeVisible();

  await journey.open('NOMINEE_DETAILS_ROUTE');
  await expect(page.getByText('Current share: 40%')).toBeVisible();
  await expect(page.getByText(/has no share yet/)).toBeHidden();
});

test('a nominee who comes of age while the form is open can be saved', async ({ page, journey }) => {
  await page.clock.install();
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Add Another Nominee' }).tap();
  const tomorrow = new Date(Date.now() + 86_400_000);
  const [day, month, year] = tomorrow.toLocaleDateString('en-GB', { timeZone: 'Asia/Kolkata' }).split('/');
  await fillInNominee(page, { ...LEELA, born: `${day}${month}${Number(year) - 18}` });
  const tooYoung = page.getByText("Nominee's age should be more than 18 years");
  await expect(tooYoung).toBeVisible();
  await journey.inBackground({ days: 1 });
  await expect(tooYoung).toBeHidden();
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText('Leela Vaidya has no share yet')).toBeVisible();
});

test('an investor without a verified number verifies it on the way to the nominee', async ({
  page,
  journey,
  sandbox,
}) => {
  const known = await stored(journey, 'meera');
  const nominee = Object.fromEntries(Object.keys(NOBODY).map((field) => [field, known[field]]));
  await sandbox.ask('details', { person: 'nina', ...nominee });
  await journey.arrange('nina', { holdings: [{ fund: 648, amount: 50_000 }] });
  await journey.open('ACCOUNT_DETAILS_ROUTE');
  await journey.start('nina');
  await page.getByRole('button', { name: 'Nominee details' }).tap();
  await page.getByLabel('Mobile number').fill('9820011001');
  await page.getByRole('button', { name: 'Continue' }).tap();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor('9820011001'));
  await expect(page.getByText('Thank you! Nominee details will be added to your folios')).toBeVisible();
  await expect(page.getByText('Current share: 100%')).toBeVisible();
  // The fund houses have this nominee by now.
  await expect(page.getByRole('button', { name: 'Edit Nominee 1' })).toBeHidden();
  await page.goBack();
  await expect(page.getByText('Bank and mandate')).toBeVisible();
  await expect(page.getByText('Mobile Number Verification')).toBeHidden();
});

test('no empty form is shown for a nominee who could not be loaded', async ({ page, journey }) => {
  await journey.next('GetUserDetails', { kind: 'refuse', message: 'No.', times: 30 });
  // The main screen below requests the same data and would share them with this one.
  await journey.next('GetUserDetailsAndPendingActions', { kind: 'refuse', message: 'No.', times: 30 });
  await journey.open('NOMINEE_DETAILS_ROUTE');
  await journey.start('meera');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
});

test('a new nominee does not replace one that was added on a page above the form', async ({ page, journey }) => {
  await journey.start('meera');
  const add = async (nominee: typeof ISHAAN) => {
    await page.getByRole('button', { name: 'Add Another Nominee' }).last().tap();
    await fillInNominee(page, nominee);
  };
  await journey.open('NOMINEE_DETAILS_ROUTE');
  await add(ISHAAN);
  await journey.sandbox.ask('link', { url: '/nominee' });
  await add(LEELA);
  const done = page.getByRole('button', { name: 'Done' });
  await done.last().tap();
  await expect(page.getByText('Leela Vaidya has no share yet')).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Full name of the nominee')).toHaveValue(ISHAAN.name);
  await done.tap();
  await expect(page.getByText('has no share yet')).toHaveCount(2);
  expect(await stored(journey, 'meera')).toMatchObject({ nominee2Name: LEELA.name, nominee3Name: ISHAAN.name });
});

test('a nominee who is typed again with a correction, while the first try is pending, is added once', async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  const add = async (pan: string) => {
    await journey.open('NOMINEE_DETAILS_ROUTE');
    await page.getByRole('button', { name: 'Add Another Nominee' }).tap();
    await fillInNominee(page, { ...ISHAAN, pan });
    await page.getByRole('button', { name: 'Done' }).tap();
    await expect(page.getByText('Saving details')).toBeVisible();
  };
  const release = await journey.hold('updateUserDetail');
  await add('BQTPV7306E');
  await page.goBack();
  await add(ISHAAN.pan);
  await release();
  await expect(page.getByText('Ishaan Vaidya has no share yet')).toBeVisible();
  expect(await stored(journey, 'meera')).toMatchObject({ nominee2IdValue: ISHAAN.pan });
  expect((await stored(journey, 'meera')).nominee3Name).toBeFalsy();
});

test('the form of the next nominee stays open while the shares of the others are saved', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  const another = page.getByRole('button', { name: 'Add Another Nominee' });
  await another.tap();
  await fillInNominee(page, ISHAAN);
  await page.getByRole('button', { name: 'Done' }).tap();
  const shares = page.getByLabel('Nominee Share Percentage');
  await shares.first().fill('60');
  await shares.last().fill('40');
  const release = await journey.hold('updateUserDetail');
  await page.getByRole('button', { name: 'Update' }).first().tap();
  await another.tap();
  await page.getByLabel('Full name of the nominee').fill(LEELA.name);
  await release();
  await expect(page.getByText('Nominee percentage updated successfully')).toBeVisible();
  await expect(page.getByLabel('Full name of the nominee')).toHaveValue(LEELA.name);
});

test('a nominee who is corrected above a half-typed form is corrected there, too', async ({ page, journey }) => {
  await journey.sandbox.ask('details', SAVED_ELSEWHERE);
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  const edit = page.getByRole('button', { name: 'Edit Nominee 1' });
  const [city, address] = [page.getByLabel("Nominee's City"), page.getByLabel("Nominee's full address")];
  await edit.click();
  await city.fill('Mysuru');
  await address.fill('7 Hill Road');
  await journey.sandbox.ask('link', { url: '/nominee' });
  await edit.last().click();
  await city.last().fill('Chennai');
  await page.getByRole('button', { name: 'Done' }).last().click();
  await expect(page.getByText(/^Thank you! Nominee details/)).toBeVisible();
  await expect(city).toHaveValue('Chennai');
  await expect(address).toHaveValue('7 Hill Road');
  // What another device changes meanwhile is kept when the form is saved.
  await journey.sandbox.ask('details', { person: 'meera', nomineePhone: '9820099999' });
  await page.getByRole('button', { name: 'Done' }).click();
  const saved = { nomineeAddress: '7 Hill Road', nomineePhone: '9820099999' };
  await expect.poll(() => stored(journey, 'meera')).toMatchObject(saved);
});

test('nominees that were added on another device keep their place and their share', async ({ page, journey }) => {
  const addsElsewhere = (slot: string, share: string) =>
    journey.sandbox.ask('details', {
      person: 'vikram',
      [`${slot}Name`]: LEELA.name,
      [`${slot}Relation`]: 'MOTHER',
      [`${slot}DateOfBirth`]: '1964-03-08',
      [`${slot}PercentageShare`]: share,
    });
  await journey.start('vikram');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  await fillInNominee(page, ISHAAN);
  await addsElsewhere('nominee', '100');
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText('Ishaan Vaidya has no share yet')).toBeVisible();
  expect(await stored(journey, 'vikram')).toMatchObject({ nomineeName: LEELA.name, nominee2Name: ISHAAN.name });

  const shares = page.getByLabel('Nominee Share Percentage');
  await shares.first().fill('60');
  await shares.last().fill('40');
  await addsElsewhere('nominee3', '20');
  await page.getByRole('button', { name: 'Update' }).first().tap();
  await expect(page.getByText(/^Another nominee was added meanwhile/)).toBeVisible();
  await expect(page.getByText('Total nominee share: 120%')).toBeVisible();
  expect(await stored(journey, 'vikram')).toMatchObject({ nomineePercentageShare: '100' });
});

test('input for a nominee is not mixed with others that have taken all places on another device', async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Add Another Nominee' }).tap();
  await page.getByLabel('Full name of the nominee').fill(ISHAAN.name);
  const quiet = watchRequests(page);
  await journey.inBackground({ hours: 10 }, () =>
    journey.sandbox.ask('details', {
      person: 'meera',
      nominee2Name: LEELA.name,
      nominee2City: 'Nashik',
      nominee3Name: 'Ravi Joshi',
    }),
  );
  await quiet();
  await expect(page.getByLabel("Nominee's City")).toHaveValue('');
  await fillInNominee(page, ISHAAN);
  await page.getByRole('button', { name: 'Done' }).tap();
  await expect(page.getByText('You have added the maximum number of nominees (3)')).toBeVisible();
  expect(await stored(journey, 'meera')).toMatchObject({ nominee2Name: LEELA.name, nominee3Name: 'Ravi Joshi' });
});

test('the form shows the shares that another device has saved last, though the answer to its own save comes later', async ({
  page,
  journey,
}) => {
  const change = (share: string, second: string) =>
    journey.sandbox.ask('details', {
      person: 'meera',
      nomineePercentageShare: share,
      nominee2Name: LEELA.name,
      nominee2Relation: 'MOTHER',
      nominee2DateOfBirth: '1964-03-08',
      nominee2PercentageShare: second,
    });
  await change('50', '50');
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  const shares = page.getByLabel('Nominee Share Percentage');
  await shares.first().fill('60');
  await shares.last().fill('40');
  const answered = await journey.hold('updateUserDetail');
  await page.getByRole('button', { name: 'Update' }).first().tap();
  await journey.sandbox.ask('held', { operation: 'updateUserDetail' });
  await change('70', '30');
  await journey.advance({ seconds: 20 });
  await answered();
  await expect(page.getByText('Current share: 70%')).toBeVisible();
  await expect(shares.first()).toHaveValue('70');
});

test('a nominee can not be changed any more after a first investment on another device', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Edit Nominee 1' }).tap();
  const name = page.getByLabel('Full name of the nominee');
  await name.fill('Somebody Else');
  await journey.arrange('meera', { holdings: [{ fund: 648, amount: 5000 }] });
  await journey.inBackground({ hours: 1 });
  await expect(page.getByText(/^You have invested meanwhile/)).toBeVisible();
  await expect(name).toHaveValue('Devika Joshi');
  await expect(name).not.toBeEditable();
});

test('a share can be typed and saved next to the open keyboard of a phone in landscape', async ({ page, journey }) => {
  const second = { nominee2Name: 'Leela Vaidya', nominee2Relation: 'MOTHER', nominee2PercentageShare: '70' };
  await journey.sandbox.ask('details', { person: 'meera', nomineePercentageShare: '60', ...second });
  await page.setViewportSize({ width: 640, height: 240 });
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  const share = page.getByLabel('Nominee Share Percentage').last();
  await share.click({ timeout: 10_000 });
  await share.fill('40');
  await page.getByRole('button', { name: 'Update' }).last().click();
  await expect(page.getByText('Current share: 40%')).toBeAttached();
});
