import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { choosePhoto, otherPhoto, photo, sign } from './uploads';

async function pick(page: Page, title: string, picture = photo): Promise<void> {
  await choosePhoto(page, () => page.getByRole('button', { name: title }).tap(), 'image/png', picture);
  await page.getByRole('button', { name: 'GOT IT' }).tap();
  await expect(page.getByRole('button', { name: `${title}, change the picture` })).toBeVisible();
}

test('the documents of a KYC are kept after a restart and arrive complete', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOADED', registry: 'REJECTED' });
  await journey.start('rohan');
  await journey.open('KYC_DETAILS_ROUTE_V2');
  await page.getByRole('button', { name: 'UPDATE' }).tap();
  await page.getByRole('button', { name: 'START' }).tap();
  await pick(page, 'Upload PAN card front side');
  const remove = page.getByRole('button', { name: 'Upload PAN card front side, remove the picture' });
  await remove.tap();
  await expect(remove).toBeHidden();
  await pick(page, 'Upload PAN card front side');
  await page.getByRole('radio', { name: 'Passport' }).tap();
  await pick(page, 'Upload Passport front side');
  await pick(page, 'Upload Passport back side', otherPhoto);

  await page.getByLabel('Passport number').fill('A123456');
  await expect(page.getByText('Invalid Passport number. Please verify.')).toBeVisible();
  await page.getByLabel('Passport number').fill('A1234567');
  await expect(page.getByRole('button', { name: 'NEXT' })).toBeDisabled();
  // The phone may end the app while the photos are open.
  await pick(page, 'Upload selfie with Passport');
  await page.reload();
  await journey.open('KYC_HOME_ROUTE');
  await page.getByRole('button', { name: 'START' }).tap();
  await expect(page.getByRole('radio', { name: 'Passport' })).toBeChecked();
  await expect(page.getByLabel('Passport number')).toHaveValue('A1234567');
  await page.getByRole('button', { name: 'NEXT' }).tap();

  await page.getByLabel('Father’s name').fill('Mohan');
  await page.getByLabel('Mother’s Name').fill('Lata');
  await page.getByLabel('Place of Birth').fill('Pune');
  await page.getByRole('combobox', { name: /^Occupation/ }).tap();
  await page.getByRole('menuitem', { name: 'Self Employed' }).tap();
  await page.getByRole('button', { name: 'NEXT' }).tap();
  // A mistyped digit does not find the next town.
  await page.getByLabel('PIN Code').fill('411002');
  await expect(page.getByText('Enter a valid PIN code')).toBeVisible();
  await page.getByLabel('PIN Code').fill('411001');
  await page.getByLabel('Address (As per your Address proof)').fill('14, 5th Cross');
  await expect(page.getByLabel('City')).toHaveValue('Pune');
  await page.getByRole('button', { name: 'NEXT' }).tap();

  await expect(page.getByText('Sign below')).toBeVisible();
  await page.reload();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await page.getByRole('textbox').fill('Half a word');
  await journey.open('KYC_DIGI_SIGN_ROUTE');

  // The signature stays after a refusal, and a lost answer does not hide that it was sent.
  await sign(page);
  await page.getByRole('button', { name: 'CLEAR' }).tap();
  await expect(page.getByRole('button', { name: 'SUBMIT' })).toBeDisabled();
  await sign(page);
  // The code that turns the signature into a picture was loaded with the page.
  await page.route('**/*.js', (route) => route.abort());
  await journey.next('uploadKycDocs', { kind: 'refuse', message: 'The picture of your PAN card is too dark.' });
  await page.getByRole('button', { name: 'SUBMIT' }).tap();
  const refusal = page.getByText('The picture of your PAN card is too dark.');
  await expect(refusal).toBeVisible();
  await page.unroute('**/*.js');
  // Documents of an earlier try are there already and must not be mistaken for these, so the app sends these again.
  await journey.next('uploadKycDocs', { kind: 'fail', status: 503 });
  await journey.next('uploadKycDocs', { kind: 'lose' });
  await page.getByRole('button', { name: 'SUBMIT' }).tap();
  await expect(page.getByText('KYC Submitted')).toBeVisible();
  expect(await refusal.count()).toBe(0);

  const { documents } = await sandbox.ask<{ documents: Record<string, string | number> }>('kyc', { person: 'rohan' });
  expect(documents).toMatchObject({
    panCard: photo.length,
    passportFront: photo.length,
    passportBack: otherPhoto.length,
    selfieWithAddressProof: photo.length,
    photograph: photo.length,
    signature: expect.any(Number),
    passportNumber: 'A1234567',
    address: '14, 5th Cross',
  });
  expect(await sandbox.ask('details', { person: 'rohan' })).toMatchObject({
    fathersName: 'Mohan',
    fathersOrSpouseFirstName: 'Mohan',
    occupationCode: '08',
    state: 'MH',
  });
  expect((await journey.files()).filter((path) => path.startsWith('caches/'))).toEqual([]);
  // The page below the documents is unchanged.
  await page.getByRole('button', { name: 'HOME' }).tap();
  await expect(page.getByRole('textbox')).toHaveValue('Half a word');
  await journey.open('KYC_DETAILS_ROUTE_V2');
  await expect(page.getByText('Your documents are under review')).toBeVisible();
});

test('documents that arrive late are accepted, though they were lost when they were sent again', async ({
  page,
  journey,
}) => {
  await journey.start('rohan');
  // The older page about the KYC.
  await journey.open('KYC_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'START' }).tap();
  await expect(page.getByText('What is a KYC?')).toBeVisible();
  await page.getByRole('button', { name: 'START' }).last().tap();
  await pick(page, 'Upload PAN card front side');
  await page.getByRole('radio', { name: 'Passport' }).tap();
  for (const title of ['Upload Passport front side', 'Upload Passport back side', 'Upload selfie with Passport']) {
    await pick(page, title);
  }
  await page.getByLabel('Passport number').fill('A1234567');
  await page.getByRole('button', { name: 'NEXT' }).tap();
  for (const name of ['Father’s name', 'Mother’s Name', 'Place of Birth']) await page.getByLabel(name).fill('Lata');
  await page.getByRole('button', { name: 'NEXT' }).tap();
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByLabel('Address (As per your Address proof)').fill('14, 5th Cross');
  await expect(page.getByLabel('City')).toHaveValue('Bengaluru');
  await page.getByRole('button', { name: 'NEXT' }).tap();
  await sign(page);

  await journey.next('uploadKycDocs', { kind: 'late', seconds: 10 });
  await journey.next('uploadKycDocs', { kind: 'fail', status: 503 });
  // The app reads before the first request, after it, and before the second.
  let reads = 0;
  await page.route('**/graphql', async (route) => {
    const isRead = route.request().postData()?.includes('latestDocSubmissionTime');
    if (isRead && ++reads === 3) await journey.sandbox.ask('advance', { seconds: 10 });
    await route.fallback();
  });
  await page.getByRole('button', { name: 'SUBMIT' }).tap();
  await expect(page.getByText('KYC Submitted')).toBeVisible();
});

for (const route of ['KYC_DOCUMENTS_ROUTE', 'KYC_DOCUMENTS_ROUTE_V2']) {
  test(`a user who picks a picture on a phone without free storage is told why it is refused: ${route}`, async ({
    page,
    journey,
  }) => {
    await journey.sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOAD_PENDING' });
    await journey.start('rohan');
    await journey.open(route);
    const slot = page.getByRole('button', { name: 'Upload PAN card front side' });
    await slot.waitFor();
    await page.evaluate(() => {
      IDBObjectStore.prototype.put = () => {
        throw new DOMException('There is no room left', 'QuotaExceededError');
      };
    });
    await choosePhoto(page, () => slot.tap());
    await expect(page.getByText(/^There is not enough room on your phone/)).toBeVisible();
  });
}

for (const [route, hasTips] of [
  ['KYC_DOCUMENTS_ROUTE', true],
  ['KYC_DOCUMENTS_ROUTE_V2', false],
] as const) {
  test(`of two pictures for one place the later one is kept, though the first takes longer: ${route}`, async ({
    page,
    journey,
  }) => {
    await journey.sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOAD_PENDING' });
    await journey.start('rohan');
    await journey.open(route);
    const pickFor = async (place: RegExp) => {
      await choosePhoto(page, () => page.getByRole('button', { name: place }).tap());
      if (hasTips) await page.getByRole('button', { name: 'GOT IT' }).tap();
      await expect(page.getByRole('dialog')).toBeHidden();
    };
    const card = /^Upload PAN card front side/;
    await page.getByRole('button', { name: card }).waitFor();
    if (hasTips) await page.getByRole('radio', { name: 'Aadhar' }).tap();
    // A phone needs time for a large picture.
    await page.evaluate(() => {
      const { fetch } = window;
      const taken = new Promise((resolve) => Object.assign(window, { takeFirst: resolve }));
      window.fetch = async (...asked) => {
        if (!/^(blob|data):/.test(String(asked[0]))) return fetch(...asked);
        Object.assign(window, { fetch, isTaking: true });
        await taken;
        return fetch(...asked);
      };
    });
    await pickFor(card);
    await page.waitForFunction('window.isTaking');
    await pickFor(card);
    const pictures = page.locator('img[src^="blob:"]');
    const chosen = await pictures.getAttribute('src');
    await page.evaluate('takeFirst()');
    await pickFor(/^Upload Aadhar front side/);
    await expect(pictures).toHaveCount(2);
    await expect(pictures.first()).toHaveAttribute('src', String(chosen));
  });
}

test('an open page about the KYC shows how it continues', async ({ page, journey, sandbox }) => {
  await sandbox.ask('kyc', { person: 'farah', status: 'DOCUMENT_UPLOADED' });
  await journey.start('farah');
  await journey.open('KYC_DETAILS_ROUTE_V2');
  await expect(page.getByText('Your documents are under review')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Go Home' })).toBeVisible();
  await sandbox.ask('kyc', { person: 'farah', status: 'DOCUMENT_INCOMPLETE_MARKED_BY_SUPPORT_TEAM' });
  await journey.inBackground({ minutes: 5 });
  await page.getByRole('button', { name: 'Re-Upload Now' }).click();
  await expect(page.getByText('What is a KYC?')).toBeVisible();
});

test('on a small phone, the page about a refused KYC scrolls to the whole reason', async ({
  page,
  journey,
  sandbox,
}) => {
  await page.setViewportSize({ width: 320, height: 480 });
  await sandbox.ask('kyc', { person: 'farah', status: 'ACTION_REQUIRED_ON_KRA' });
  await journey.start('farah');
  await journey.open('KYC_DETAILS_ROUTE_V2');
  await page.getByText('Your documents need a second look').hover();
  await page.mouse.wheel(0, 500);
  await expect(page.getByText('The address on your proof could not be read.')).toBeInViewport({ ratio: 1 });
});

test('a user who signs for a KYC that was completed with other documents in the meantime is told so', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('rohan');
  await journey.open('KYC_DIGI_SIGN_ROUTE');
  await sign(page);
  await sandbox.ask('kyc', { person: 'rohan', status: 'APPROVED_BY_KRA', registry: 'VERIFIED' });
  await page.getByRole('button', { name: 'SUBMIT' }).tap();
  await expect(page.getByText('Your KYC is complete')).toBeVisible();
  await expect(page.getByText(/did not reach us/)).toHaveCount(0);
  await page.getByRole('button', { name: 'See KYC status' }).tap();
  await expect(page.getByText('Verified')).toBeVisible();
});

test('half-finished documents above the signature are not sent with it', async ({ page, journey, sandbox }) => {
  const pick = (title: string) => choosePhoto(page, () => page.getByRole('button', { name: title }).tap());
  await journey.start('rohan');
  await journey.open('KYC_DOCUMENTS_ROUTE_V2');
  for (const side of ['PAN card front side', 'Aadhar front side', 'Aadhar back side', 'Selfie with Aadhar']) {
    await pick(`Upload ${side}`);
  }
  await page.getByLabel('Proof number').fill('234567890123');
  await journey.open('KYC_ADDRESS_ROUTE');
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByLabel('Address (As per your Address proof)').fill('14, 5th Cross');
  await page.getByRole('button', { name: 'NEXT' }).tap();
  await sign(page);
  await journey.open('KYC_DOCUMENTS_ROUTE');
  await page.getByRole('radio', { name: 'Voter ID' }).tap();
  await page.getByLabel('Voter ID number').fill('AB');
  await page.goBack();
  await page.getByRole('button', { name: 'SUBMIT' }).tap();
  await expect(page.getByText(/^Nothing was sent: your documents are not complete/)).toBeVisible();

  await journey.open('KYC_DOCUMENTS_ROUTE');
  await page.getByLabel('Voter ID number').fill('ABC1234567');
  await page.goBack();
  await page.getByRole('button', { name: 'SUBMIT' }).tap();
  await expect(page.getByText('KYC Submitted')).toBeVisible();
  const { documents } = await sandbox.ask<{ documents: object }>('kyc', { person: 'rohan' });
  expect(documents).toMatchObject({ voterCardNumber: 'ABC1234567' });
});

test('a user without free storage is told at once why the KYC can’t be sent', async ({ page, journey }) => {
  await journey.start('rohan');
  await journey.open('KYC_DIGI_SIGN_ROUTE');
  await sign(page);
  await page.evaluate(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('There is no room left', 'QuotaExceededError');
    };
  });
  await page.getByRole('button', { name: 'SUBMIT' }).tap();
  await expect(page.getByText(/your phone has no room/)).toBeVisible();
});

test('a signature stays complete on a screen that is split afterwards', async ({ page, journey }) => {
  await journey.start('rohan');
  await journey.open('KYC_DIGI_SIGN_ROUTE');
  const pad = page.getByLabel('Signature', { exact: true });
  const full = await pad.boundingBox();
  if (!full) throw new Error('There is no pad');
  const low = full.y + full.height - 60;
  await page.mouse.move(full.x + 60, low);
  await page.mouse.down();
  await page.mouse.move(full.x + 200, low + 40, { steps: 8 });
  await page.mouse.up();
  await expect(page.getByRole('button', { name: 'CLEAR' })).toBeVisible();
  await page.setViewportSize({ width: 390, height: 420 });
  const isWhole = async () => {
    const [paper, ink] = [await pad.boundingBox(), await pad.locator('path').boundingBox()];
    return Boolean(paper && ink && ink.y >= paper.y && ink.y + ink.height <= paper.y + paper.height);
  };
  await expect.poll(isWhole).toBe(true);
});

test('an old reminder does not restart a KYC that is done or under review', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await sandbox.ask('link', { url: '/kyc' });
  await expect(page.getByText('Your KYC is complete')).toBeVisible();
  await expect(page.getByRole('button', { name: 'START' })).toHaveCount(0);
  await page.getByRole('button', { name: 'See KYC status' }).tap();
  await expect(page.getByText('Verified')).toBeVisible();
  // Only the older page has the date of the documents.
  await journey.open('KYC_DETAILS_ROUTE');
  await expect(page.getByText(/^\d+ [A-Z][a-z]+ 20\d\d$/)).toBeVisible();
  await page.goBack();
  await page.goBack();
  await sandbox.ask('kyc', { person: 'asha', status: 'DOCUMENT_UPLOADED', registry: null });
  await sandbox.ask('link', { url: '/kyc' });
  await expect(page.getByText('Your documents are under review')).toBeVisible();
  // The agency may refuse it later.
  await sandbox.ask('kyc', { person: 'asha', registry: 'REJECTED' });
  await sandbox.ask('link', { url: '/kyc' });
  await expect(page.getByRole('button', { name: 'START' })).toBeVisible();
});

test('a KYC can not be started while it is unknown whether it is done', async ({ page, journey, sandbox }) => {
  await page.clock.install();
  await journey.start('asha');
  await expect(page.getByText('Find a fund')).toBeVisible();
  await journey.next('GetPendingActionsAndKycStatusv2', { kind: 'fail', status: 503, times: 99 });
  await journey.open('KYC_HOME_ROUTE');
  await journey.advanceUntil(page.getByRole('button', { name: 'Try again' }));
  await sandbox.ask('mend');
  await page.clock.runFor(30_000);
  await expect(page.getByText('Your KYC is complete')).toBeVisible();
});

test('an open step of a KYC closes once the documents were sent on another page', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('rohan');
  for (const step of [
    'KYC_DOCUMENTS_ROUTE',
    'KYC_DOCUMENTS_ROUTE_V2',
    'KYC_PERSONAL_ROUTE',
    'KYC_ADDRESS_ROUTE',
    'KYC_DIGI_SIGN_ROUTE',
  ]) {
    await sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOAD_PENDING' });
    await journey.open(step);
    const next = page.getByRole('button', { name: /^(NEXT|Continue|SUBMIT)$/ });
    await expect(next).toBeVisible();
    await journey.open('PROFILE_ROUTE');
    await expect(page.getByText('Account details')).toBeVisible();
    await sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOADED' });
    await page.goBack();
    await expect(page.getByText('Your documents are under review')).toBeVisible();
    await expect(next).toHaveCount(0);
    await page.goBack();
  }
});

test('a step of a KYC that is left before its state has loaded closes as well', async ({ page, journey, sandbox }) => {
  await journey.start('rohan');
  await expect(page.getByText('Hello Rohan')).toBeVisible();
  const release = await journey.hold('GetPendingActionsAndKycStatusv2');
  await journey.open('KYC_PERSONAL_ROUTE');
  await expect(page.getByRole('button', { name: 'NEXT' })).toBeVisible();
  await sandbox.ask('held', { operation: 'GetPendingActionsAndKycStatusv2' });
  await journey.inBackground({ minutes: 1 }, () =>
    sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOADED' }),
  );
  await release();
  await expect(page.getByText('Your documents are under review')).toBeVisible();
});

test('a step of a KYC shows the address that another form has saved since', async ({ page, journey, sandbox }) => {
  const [pin, city] = [page.getByLabel('PIN Code'), page.getByLabel(/^City/)];
  await sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOAD_PENDING' });
  await journey.start('rohan');
  await journey.open('KYC_ADDRESS_ROUTE');
  await pin.fill('560034');
  await page.getByLabel(/^Address/).fill('12, 4th Cross, Koramangala');
  await expect(city).toHaveValue('Bengaluru');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByRole('button', { name: 'SUBMIT' })).toBeVisible();

  await journey.open('PERSONAL_DETAILS_ROUTE', { type: 'edit' });
  await expect(pin).toHaveValue('560034');
  await pin.fill('411001');
  await expect(page.getByText('Pune')).toBeVisible();
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await page.getByRole('radio', { name: 'Single' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Personal Info')).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'SUBMIT' }).waitFor();
  await page.goBack();
  await expect(pin).toHaveValue('411001');
  await expect(city).toHaveValue('Pune');
  await expect(page.getByLabel(/^Address/)).toHaveValue('12, 4th Cross, Koramangala');
  // It is also there when the step is opened again.
  await page.goBack();
  await journey.open('KYC_ADDRESS_ROUTE');
  await expect(pin).toHaveValue('411001');
});

for (const route of ['KYC_DOCUMENTS_ROUTE', 'KYC_DOCUMENTS_ROUTE_V2']) {
  test(`a proof that was chosen on the page above also shows in the same step below: ${route}`, async ({
    page,
    journey,
    sandbox,
  }) => {
    const isFirst = route === 'KYC_DOCUMENTS_ROUTE';
    // The covered page stays in the page.
    const number = page.getByLabel(isFirst ? /number$/ : 'Proof number').last();
    await sandbox.ask('kyc', { person: 'rohan', status: 'DOCUMENT_UPLOAD_PENDING' });
    await journey.start('rohan');
    await journey.open(route);
    if (isFirst) await page.getByText('Passport', { exact: true }).click();
    await number.fill('J1234567');
    await journey.open('PROFILE_ROUTE');
    await journey.open(route);
    await expect(number).toHaveValue('J1234567');
    if (isFirst) await page.getByText('Voter ID', { exact: true }).last().click();
    await number.fill('K7654321');
    await page.goBack();
    await expect(page.getByText('Account details')).toBeVisible();
    await page.goBack();
    await expect(number).toHaveValue('K7654321');
    if (isFirst) await expect(page.getByLabel('Voter ID number')).toBeVisible();
  });
}

test('a step that an order has asked for is no longer listed when the user returns to the order', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('details', { person: 'asha', gender: null });
  await journey.start('asha');
  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'LUMPSUM_MF' });
  const owed = page.getByText('Complete your profile information');
  await expect(owed).toBeVisible();
  await page.getByRole('button', { name: 'NEXT' }).tap();
  await page.getByLabel('PIN Code').fill('560034');
  await expect(page.getByLabel('City')).toHaveValue('Bengaluru');
  await page.getByRole('radio', { name: 'Female' }).tap();
  await page.getByRole('radio', { name: 'Single' }).tap();
  await page.getByRole('button', { name: 'Submit' }).tap();
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(owed).toHaveCount(0);
  await page.getByRole('button', { name: 'NEXT' }).tap();
  await expect(page.getByRole('heading', { name: 'My Orders' })).toBeVisible();
});

test('after a KYC, a user who has started a SIP since the last one is asked for a mandate', async ({
  page,
  journey,
}) => {
  await journey.arrange('arjun', { afresh: true, bank: 'verified' });
  await journey.start('arjun');
  await journey.open('KYC_DONE_ROUTE');
  await page.getByRole('button', { name: 'HOME' }).click();
  await journey.arrange('arjun', { mandate: 0, sips: [{ fund: 648, amount: 2000 }] });
  await journey.open('KYC_DONE_ROUTE');
  await expect(page.getByRole('button', { name: 'CREATE MANDATE' })).toBeVisible();
});

const PROMISED = {
  KYC_DONE_ROUTE: ['KYC Submitted', /^KYC will be completed within 1-2 business days/],
  MANDATE_DONE_ROUTE: ['Mandate request submitted', 'We will get back to you soon with an update'],
} as const;
test('a page that thanked the user no longer announces the next steps days later', async ({ page, journey }) => {
  await journey.start('farah');
  for (const [route, [title, promise]] of Object.entries(PROMISED)) {
    await journey.open(route, { success: true });
    await journey.inBackground({ minutes: 5 });
    await expect(page.getByText(promise)).toBeVisible();
    await journey.inBackground({ days: 2 });
    await expect(page.getByText(promise)).toBeHidden();
    await expect(page.getByText(title)).toBeVisible();
  }
});
