import type { Page } from '@playwright/test';
import { enter } from './filing/filing';
import { delay, expect, type Journey, test } from './journey';
import { form16 } from './uploads';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

async function pick(page: Page, name: string, buffer: Buffer): Promise<void> {
  const dialog = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Upload Form 16' }).tap();
  await (await dialog).setFiles({ name, mimeType: 'application/pdf', buffer });
}

/**
 * Picks a document for a blank employer, and goes back while it is being read. Call the returned function to end the
 * reading.
 */
async function leaveReading(page: Page, journey: Journey, told: Parameters<typeof form16>[0] = {}) {
  await journey.start('meera');
  await journey.open('FILING_ROUTE', { initialRoute: 'EmployerDetailsForm' });
  await page.getByText('Upload Form 16 to avoid manual entry').tap();
  const release = await delay(page, '/form16');
  await pick(page, 'infinia.pdf', await form16(told));
  await expect(page.getByText('Reading infinia.pdf')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Upload tax documents')).toBeHidden();
  return release;
}

test('confirming the password twice on the keyboard reads the document once', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('UPLOAD_FORM16');
  await pick(page, 'infinia.pdf', await form16({ password: 'AHTPJ5527M' }));
  const sent: string[] = [];
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().includes('/form16')) sent.push(request.url());
  });
  await page.getByLabel('Enter Password').fill('AHTPJ5527M');
  await page.getByLabel('Enter Password').evaluate((field) => {
    const enter = () => field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
    enter();
    // The sheet takes a moment to close.
    const closing = setInterval(enter, 20);
    setTimeout(() => clearInterval(closing), 1000);
  });
  await expect(page.getByText('Form-16 Identified')).toBeVisible();
  expect(sent).toHaveLength(1);
});

test('Form-16s are read one after the other, and one that can not be used changes nothing', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  // The return is open already, without an employer.
  await journey.open('FILING_ROUTE', { initialRoute: 'EmployerDetailsForm' });
  await page.getByText('Upload Form 16 to avoid manual entry').tap();
  await pick(page, 'large.pdf', Buffer.alloc(5_242_881));
  await expect(page.getByText('File too large')).toBeVisible();
  await press(page, 'Okay');

  await journey.next('/form16', { kind: 'lose' });
  await pick(page, 'infinia.pdf', await form16());
  await expect(page.getByText(/^We do not know whether the document has arrived/)).toBeVisible();
  await press(page, 'Upload again');

  const read = { incomeFromPreviousEmployer: '0' };
  await pick(page, 'infinia.pdf', await form16({ password: 'AHTPJ5527M', read }));
  await page.getByLabel('Enter Password').fill('ahtpj5527m');
  await press(page, 'Confirm');
  await expect(page.getByText('Incorrect password. Please try again')).toBeVisible();
  await expect(page.getByLabel('Enter Password')).toHaveValue('');
  await page.getByLabel('Enter Password').fill('AHTPJ5527M ');
  await press(page, 'Confirm');
  await expect(page.getByText('Form-16 Identified')).toBeVisible();

  // The next one is not opened with the password of the last one.
  await page.getByRole('button', { name: 'Upload another Form 16' }).tap();
  await pick(page, 'scan.pdf', await form16({ read: { reasonOfFailure: 9 } }));
  await expect(page.getByText('Wrong PDF format')).toBeVisible();
  await press(page, 'Try Again');
  await pick(page, 'other.pdf', await form16({ read: { pan: 'BKTPM6620D' } }));
  await press(page, 'Verify PAN');
  await expect(page.getByLabel('PAN *')).toHaveValue('AHTPJ5527M');
  await page.goBack();
  await press(page, 'Yes');
  await press(page, 'Upload another form-16');
  const second = { tan: 'MUMK01234B', nameOfEmployer: 'Kestrel Mills Limited', deductionSection80g: '150000' };
  await pick(page, 'kestrel.pdf', await form16({ read: second }));
  await expect(page.getByText('Form-16 Identified')).toHaveCount(2);
  await expect(page.getByText('scan.pdf')).toHaveCount(0);
  await expect(page.getByText('you made a charitable donation of Rs. 1,50,000')).toBeVisible();

  await press(page, 'View My ITR Form');
  await page.getByRole('tab', { name: 'Income Sources' }).tap();
  await expect(page.getByText('Kestrel Mills Limited')).toBeVisible();
});

test('the page of a document no longer names an employer that was deleted from the return', async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  await journey.open('UPLOAD_FORM16');
  await pick(page, 'infinia.pdf', await form16({ read: { incomeFromPreviousEmployer: '0' } }));
  await page.getByRole('button', { name: 'Upload another Form 16' }).tap();
  await pick(page, 'kestrel.pdf', await form16({ read: { tan: 'MUMK01234B', nameOfEmployer: 'Kestrel Mills' } }));
  await expect(page.getByText('Form-16 Identified')).toHaveCount(2);
  const lookAtReturn = async (...changes: [mutation: string, args: object][]) => {
    await press(page, 'View My ITR Form');
    await expect(page.getByText('About You')).toBeVisible();
    await enter(journey, 'meera', [...changes, ['deleteSalary', { index: 0 }]]);
    await page.goBack();
    await press(page, 'Yes');
  };
  // The other employer only gets a corrected name.
  await lookAtReturn(['updateSalary', { index: 1, salary: { nameOfEmployer: 'Kestrel Mills Limited' } }]);
  await expect(page.getByText('infinia.pdf')).toHaveCount(0);
  await expect(page.getByText('kestrel.pdf')).toBeVisible();
  await lookAtReturn();
  await expect(page.getByText('You can also upload Form 26AS')).toBeVisible();
});

test('a form with only the type of the employer shows what a document has stored, and keeps the type', async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  await journey.open('FILING_ROUTE', { initialRoute: 'EmployerDetailsForm' });
  await page.getByRole('combobox', { name: /^Employer Type/ }).tap();
  // Not the first one, which lies over the link: both taps together would be a double tap.
  await page.getByText('State Government').tap();
  await page.getByText('Upload Form 16 to avoid manual entry').tap();
  await pick(page, 'infinia.pdf', await form16());
  await expect(page.getByText('Form-16 Identified')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goBack();
  await expect(page.getByLabel('Name of Employer')).toHaveValue('Infinia Systems Private Limited');
  await press(page, 'NEXT');
  await expect(page.getByText(/^Salary as per section 17/)).toBeVisible();
  expect((await enter(journey, 'meera')).salaries).toMatchObject([
    { nameOfEmployer: 'Infinia Systems Private Limited', employerCategory: 'STATE_GOVERNMENT' },
  ]);
});

test('a blank form switches to the employer that the document was stored for, and adds none without a name', async ({
  page,
  journey,
}) => {
  const employers = ['Basil Foods', 'Infinia Systems Private Limited'];
  await enter(
    journey,
    'meera',
    employers.map((nameOfEmployer, index) => ['updateSalary', { index, salary: { nameOfEmployer } }]),
  );
  await journey.start('meera');
  await journey.open('FILING_ROUTE', { initialRoute: 'IncomeSourceDashboard' });
  await page.getByText('Add a new salary record').tap();
  await press(page, 'NEXT');
  await page.getByRole('tab', { name: 'Employer details' }).tap();
  await page.getByText('Upload Form 16 to avoid manual entry').tap();
  await pick(page, 'infinia.pdf', await form16());
  await expect(page.getByText('Form-16 Identified')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goBack();
  await expect(page.getByLabel('Name of Employer')).toHaveValue(employers[1]!);
  await press(page, 'NEXT');
  await expect(page.getByLabel('Salary as per section 17(1) *', { exact: true })).toHaveValue('₹ 12,00,000');
  const { salaries } = await enter(journey, 'meera');
  expect(salaries.map(({ nameOfEmployer }) => nameOfEmployer)).toEqual(employers);
});

test('a document that is read late fills in the blank form that it was picked for', async ({ page, journey }) => {
  const release = await leaveReading(page, journey);
  await expect(page.getByLabel('Name of Employer')).toHaveValue('');
  release();
  await expect(page.getByLabel('Name of Employer')).toHaveValue('Infinia Systems Private Limited');
  await press(page, 'NEXT');
  await expect(page.getByText(/^Salary as per section 17/)).toBeVisible();
  expect((await enter(journey, 'meera')).salaries).toHaveLength(1);
});

test('a user who has left a document without a salary is told what else is needed', async ({ page, journey }) => {
  const release = await leaveReading(page, journey, { read: { hasPartB: false } });
  release();
  await expect(
    page.getByText(/^infinia.pdf has been read, but .* Please upload your Form 16 \(B\), too/),
  ).toBeVisible();
});

test('a document and an employer that was typed just before are both in the return', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('FILING_ROUTE', { initialRoute: 'EmployerDetailsForm' });
  await page.getByLabel('Name of Employer').fill('Lotus Mills');
  const release = await delay(page, 'updateSalary');
  await press(page, 'NEXT');
  await journey.open('UPLOAD_FORM16');
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.url()));
  await pick(page, 'infinia.pdf', await form16());
  await expect(page.getByText('Reading infinia.pdf')).toBeVisible();
  await journey.device({});
  // Otherwise the employer would overwrite the data of the document.
  expect(sent.filter((address) => address.endsWith('/form16'))).toEqual([]);
  release();
  await expect(page.getByText('Form-16 Identified')).toBeVisible();
  const employers = (await enter(journey, 'meera')).salaries.map(({ nameOfEmployer }) => nameOfEmployer);
  expect(employers).toEqual(['Lotus Mills', 'Infinia Systems Private Limited']);
});

for (const [typed, employers] of [
  ['Lotus Mills', ['Infinia Systems Private Limited', 'Lotus Mills']],
  ['Infinia', ['Infinia']],
] as const) {
  test(`"${typed}", typed while a document is being read, does not change its data`, async ({ page, journey }) => {
    const release = await leaveReading(page, journey);
    await page.getByLabel('Name of Employer').fill(typed);
    await press(page, 'NEXT');
    await expect(page.getByText(/This entry will be saved right after them/)).toBeVisible();
    release();
    await expect(page.getByText(/^Salary as per section 17/)).toBeVisible();
    const { salaries } = await enter(journey, 'meera');
    expect(salaries.map(({ nameOfEmployer }) => nameOfEmployer)).toEqual(employers);
    expect(salaries[0]?.salaryAsPerSec17).toBe('1200000');
  });
}

test('an employer that is typed instead is saved at once if the server refuses the document', async ({
  page,
  journey,
}) => {
  const release = await leaveReading(page, journey);
  await journey.next('/form16', { kind: 'fail', status: 413 });
  await page.getByLabel('Name of Employer').fill('Lotus Mills');
  await press(page, 'NEXT');
  await expect(page.getByText(/This entry will be saved right after them/)).toBeVisible();
  release();
  await expect(page.getByText(/^infinia.pdf: It could not be read/)).toBeVisible();
  await expect(page.getByText(/^Salary as per section 17/)).toBeVisible();
});

test('a second press on a slow phone does not lose the picked document', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('UPLOAD_FORM16');
  const upload = page.getByRole('button', { name: 'Upload Form 16' });
  await upload.waitFor();
  const dialog = page.waitForEvent('filechooser');
  // The file picker has not opened yet.
  await upload.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await (await dialog).setFiles({ name: 'infinia.pdf', mimeType: 'application/pdf', buffer: await form16() });
  await expect(page.getByText('Form-16 Identified')).toBeVisible();
});

test('a document that is picked offline is not shown as being read, and is read once there is a connection', async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  await journey.open('UPLOAD_FORM16');
  await page.getByRole('button', { name: 'Upload Form 16' }).waitFor();
  await journey.device({ online: false });
  await pick(page, 'infinia.pdf', await form16());
  await expect(page.getByText(/^There is no connection, so the document was not uploaded/)).toBeVisible();
  expect((await enter(journey, 'meera')).salaries).toEqual([]);
  await journey.device({ online: true });
  await press(page, 'Upload again');
  await pick(page, 'infinia.pdf', await form16());
  await expect(page.getByText('Form-16 Identified')).toBeVisible();
});

test('a user who does not want to wait for a document can go back', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('UPLOAD_FORM16');
  await journey.next('/form16', { kind: 'delay', milliseconds: 8000 });
  let sent = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/form16')) sent += 1;
  });
  const document = await form16();
  await pick(page, 'infinia.pdf', document);
  await expect(page.getByText('Reading infinia.pdf')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Upload tax documents')).toBeHidden();
  await expect(page.getByText('infinia.pdf has been read into your tax return.')).toBeVisible();
  expect(sent).toBe(1);
});

test('a user whose app ended while a document was being read is told to check the result', async ({
  page,
  journey,
}) => {
  await leaveReading(page, journey);
  await expect.poll(async () => (await journey.stored()).ERRANDS).toContain('infinia.pdf');
  await page.reload();
  await expect(page.getByText(/^infinia.pdf may not be in your tax return yet/)).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
});

test('a user whose app ended while they were at their broker is told to check the result', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await journey.open('FILING_ROUTE', { initialRoute: 'CapitaGainsMainEntry' });
  await press(page, 'Mutual funds');
  await page.getByText('5paisa', { exact: true }).tap();
  await press(page, 'Login and import');
  const broker = page.frameLocator('iframe[title="Web page"]');
  await expect(broker.getByRole('button', { name: 'Sign in and share' })).toBeVisible();
  await page.reload();
  await expect(page.getByText(/^Your import from 5paisa may not be in your tax return yet/)).toBeVisible();
});

test('a user who has gone back is told why a document was not used', async ({ page, journey }) => {
  await journey.start('meera');
  await journey.open('UPLOAD_FORM16');
  const release = await journey.hold('/form16');
  await pick(page, 'older.pdf', await form16({ read: { reasonOfFailure: 6 } }));
  await expect(page.getByText('Reading older.pdf')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Upload tax documents')).toBeHidden();
  await release();
  const why = 'older.pdf: Older Form-16 detected. Nothing in your tax return has changed.';
  await expect(page.getByText(why)).toBeVisible();
});

test('a broker provides the sales of the year after a sign-in, or refuses', async ({ page, journey }) => {
  await journey.start('asha');
  const broker = page.frameLocator('iframe[title="Web page"]');
  await journey.open('FILING_ROUTE', { initialRoute: 'CapitaGainsMainEntry' });
  await press(page, 'Mutual funds');
  await page.getByText('5paisa', { exact: true }).tap();
  await press(page, 'Login and import');
  await broker.getByRole('button', { name: 'Refuse' }).tap();
  await expect(page.getByText(/^Oops! We are unable to import the data from 5paisa/)).toBeVisible();
  await press(page, 'Okay');
  await press(page, 'Login and import');
  await broker.getByRole('button', { name: 'Sign in and share' }).tap();
  await expect(page.getByText('Your data was successfully imported.')).toBeVisible();
  await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
  await press(page, 'Okay');
  await expect(page.getByText('Your data was successfully imported.')).toBeHidden();
});
