import type { Locator, Page } from '@playwright/test';
import { changeAnswers, type Journey } from '../journey';
import { readLines } from '../lines';
import { delay, enter, expect, field, NOT_SAVED, open, press, sheet, test } from './filing';

const CLIENT = { isClientOfIntermediary: true };

async function openSummary(journey: Journey, stage: string, more: object = CLIENT) {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage, ...more });
  await open(journey, 'TaxSummary');
  await journey.start('asha');
}

async function openRegimes(page: Page, journey: Journey) {
  await openSummary(journey, 'refund');
  await page.getByText('Switch or compare').click();
  await expect(page.getByText('Particulars')).toBeVisible();
}

const proceed = async (page: Page) => {
  await press(page, 'Proceed to file');
  await expect(page.getByText('Self Declaration')).toBeVisible();
};

test('a return with a refund is declared, filed once and then shows no summary any more', async ({ page, journey }) => {
  await openSummary(journey, 'refund');
  await expect(page.getByText('Congratulations!')).toBeVisible();
  await proceed(page);
  const terms = page.waitForEvent('popup');
  await page.getByText('terms and conditions').click();
  await expect(await terms).toHaveURL(/\/meta\/terms$/);
  const consent = page.getByRole('checkbox');
  await consent.click();
  await expect(page.getByRole('button', { name: 'Proceed to e-filing' })).toBeDisabled();
  await consent.click();
  // Nothing is filed without the declaration on record.
  await journey.next('logDeclaration', { kind: 'fail', status: 500 });
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText('Income Tax Department Acknowledgement No')).toBeVisible({ timeout: 20_000 });
  const { filings } = await enter(journey, 'asha');
  expect(filings).toHaveLength(1);
  await expect(page.getByText(filings[0]?.acknowledgment ?? 'none')).toBeVisible();
  await press(page, 'DONE');
  await expect(sheet(page)).toBeHidden();
});

test('a user whose return the app can not file is told why, and reads the message to all who file', async ({
  page,
  journey,
  sandbox,
}) => {
  await openSummary(journey, 'refund', { otherForm: 'ITR-3' });
  await press(page, 'Proceed to file');
  await expect(sheet(page)).toContainText('Your return is non-ITR 1 or 2');
  await press(page, 'Cancel');
  const vontraProductMessageToUsers = 'Returns for the year could be filed until 31 December.';
  await sandbox.ask('filingConfiguration', { isEfilingEnabled: false, vontraProductMessageToUsers });
  await sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', isClientOfIntermediary: false });
  await open(journey, 'TaxSummary');
  await expect(page.getByText(vontraProductMessageToUsers)).toBeVisible();
  await press(page, 'Proceed to file');
  await expect(sheet(page)).toContainText('e-Filing for AY 2023-2024 has stopped');
});

test('a return is not filed while its declaration is not ticked, whatever else has changed', async ({
  page,
  journey,
}) => {
  const button = page.getByRole('button', { name: 'Proceed to e-filing' });
  const staysUnticked = async () => {
    await proceed(page);
    await expect(page.getByRole('checkbox')).not.toBeChecked();
    await expect(button).toBeDisabled();
  };
  await openSummary(journey, 'refund');
  await proceed(page);
  await page.getByRole('checkbox').click();
  await press(page, 'Cancel');
  await page.getByText('Switch or compare').click();
  await expect(page.getByText('Particulars')).toBeVisible();
  await page.goBack();
  await staysUnticked();
  await press(page, 'Cancel');
  await journey.inBackground({ hours: 10 }, () =>
    enter(journey, 'asha', [['updateSalary', { index: 0, salary: { tdsSalary: '200000' } }]]),
  );
  await expect(page.getByText('₹ 80,400')).toBeVisible();
  await staysUnticked();
  await page.getByRole('checkbox').click();
  await expect(button).toBeEnabled();
});

test('a page that does not know whether the return was filed shows the outcome once it is known', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await openSummary(journey, 'refund');
  await proceed(page);
  let isCut = true;
  // The filing state of the return can't be read either.
  await page.route(
    () => isCut,
    (route) =>
      route.request().postData()?.includes('acknowledgmentNumber hasEverified') ? route.abort() : route.fallback(),
  );
  await journey.next('/tallix/paytax/y2023/0/GetEfilingJson', { kind: 'lose' });
  await press(page, 'Proceed to e-filing');
  await journey.advanceUntil(page.getByText(/^We do not know yet whether your return has reached/));
  isCut = false;
  await journey.advanceUntil(page.getByText(/^Your tax return has been filed. Acknowledgement number: /));
  await expect(page.getByText(/^We do not know yet/)).toBeHidden();
  await press(page, 'Okay');
  await expect(sheet(page)).toBeHidden();
});

test('tax that is due is paid and entered before the return can be filed', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'taxDue', ...CLIENT });
  const taxPayment = { amount: '1000', date: '14/06/2022', bsrCode: '0510308', challanNo: '00012' };
  await enter(journey, 'asha', [['updateSelfTaxPayment', { index: 0, taxPayment }]]);
  await open(journey, 'TaxSummary');
  await journey.start('asha');
  await expect(page.getByText('You have a tax due of')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Proceed to E-file' })).toBeHidden();
  const opened = page.context().waitForEvent('page');
  await page.getByRole('button', { name: 'Pay Tax Due' }).dblclick();
  const portal = await opened;
  await portal.getByRole('button', { name: /^Pay ₹/ }).click();
  await expect(portal.getByText('Paid', { exact: true })).toBeVisible();
  const values = await portal.getByRole('cell').allTextContents();
  await page.getByText('Why am I seeing this?').click();
  await expect(page.getByText('Well the reasons can be follows:')).toBeVisible();
  await press(sheet(page), 'Add Paid Tax Details');
  const titles = ['Amount Paid', 'Date of payment', 'BSR Code of the bank you deposited with', 'Challan Serial No'];
  for (const [place, title] of titles.entries()) await field(page, `${title} *`).fill(values[place] ?? '');
  await press(page, 'NEXT');
  await expect(page.getByText('Awesome!')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Proceed to E-file' })).toBeVisible();
  expect((await enter(journey, 'asha')).taxPayments).toHaveLength(2);
  // The double tap has opened a single payment page.
  expect(await journey.received('opener')).toHaveLength(1);
});

test('the question for a phone number does not cover a page that was opened in the meantime', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'refund', ...CLIENT });
  await journey.start('nina');
  await open(journey, 'TaxSummary');
  await expect(page.getByRole('button', { name: 'Proceed to file' })).toBeVisible();
  const release = await delay(page, 'getMappedUser');
  await press(page, 'Proceed to file');
  await page.getByText('Seeing a difference? Not sure why?').click();
  const answered = page.waitForResponse((answer) => Boolean(answer.request().postData()?.includes('getMappedUser')));
  release();
  await (await answered).finished();
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await press(page, 'Proceed to file');
  await expect(page.getByText('Verify Mobile Number')).toBeVisible();
});

test('the regime is changed after a confirmation, and only when the server agrees', async ({ page, journey }) => {
  await openRegimes(page, journey);
  const toggle = page.getByRole('switch');
  const columns = () => page.getByText(/^(Old|New) Regime$/).allTextContents();
  const before = await columns();

  // It is on for the cheaper regime, and names the chosen one.
  await expect(page.getByRole('switch', { name: 'New' })).toBeChecked();
  await toggle.click();
  await expect(sheet(page)).toContainText(/You will lose ₹\s[\d,]+ saved with/);
  await press(sheet(page), 'Cancel');
  await expect(sheet(page)).toBeHidden();
  await expect(page.getByRole('switch', { name: 'New' })).toBeChecked();
  expect(await columns()).toEqual(before);

  await journey.next('updateRegime', { kind: 'refuse', message: 'Not now' });
  await toggle.click();
  await press(sheet(page), 'Switch');
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  await expect(sheet(page)).toBeHidden();
  expect(await columns()).toEqual(before);

  await toggle.click();
  await press(sheet(page), 'Switch');
  await expect(page.getByText('You have successfully switched your Regime')).toBeVisible();
  await expect.poll(columns).toEqual([...before].reverse());
  await expect(page.getByRole('switch', { name: 'Old' })).not.toBeChecked();
  // The savings belong to the new regime, so they stand below its heading.
  const placeOf = async (text: Locator) => (await text.boundingBox())?.x ?? 0;
  const saved = page.getByText('Total Savings').locator('..').getByText(/^₹/);
  const heading = page.getByText('New Regime', { exact: true });
  await expect.poll(async () => Math.abs((await placeOf(saved)) - (await placeOf(heading)))).toBeLessThan(20);

  // The answer is lost, but the regime is changed, and the user is told so.
  await journey.next('updateRegime', { kind: 'lose' });
  await toggle.click();
  await expect(sheet(page)).toContainText(/You will save ₹\s[\d,]+ more with/);
  await press(sheet(page), 'Switch');
  await expect(page.getByText('You have successfully switched your Regime')).toBeVisible();
  await expect.poll(columns).toEqual(before);
});

test('a user who switches the regime of a return that was filed on another device is told that this is not sent', async ({
  page,
  journey,
}) => {
  await openRegimes(page, journey);
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'filed' });
  await page.getByRole('switch').click();
  await press(sheet(page), 'Switch');
  await expect(page.getByText(/^Your return is filed. What you change here is not sent/)).toBeVisible();
});

test('a switch of the regime can not be cancelled once it is being sent, but the user can leave it', async ({
  page,
  journey,
}) => {
  await openSummary(journey, 'refund');
  const before = (await page.getByText(/^You’ve opted for /).textContent()) ?? '';
  await page.getByText('Switch or compare').click();
  const release = await journey.hold('updateRegime');
  await page.getByRole('switch').click();
  await press(sheet(page), 'Switch');
  await expect(sheet(page).getByRole('button', { name: 'Cancel' })).toBeDisabled();
  await expect(async () => {
    await page.goBack();
    await expect(sheet(page)).toBeHidden({ timeout: 1000 });
  }).toPass({ timeout: 15_000 });
  await expect(page.getByRole('switch', { name: 'New' })).toBeChecked();
  await page.goBack();
  await expect(page.getByText('My Tax Summary')).toBeVisible();
  await release();
  await expect(page.getByText(/You have successfully switched your Regime/)).toBeVisible();
  await expect(page.getByText(before)).toBeHidden();
  await expect(page.getByText(/^You’ve opted for /)).toBeVisible();
});

test('a regime that the server switches long after the gateway timed out does not replace a later choice', async ({
  page,
  journey,
}) => {
  await openSummary(journey, 'refund');
  await page.getByText('Switch or compare').click();
  const columns = () => page.getByText(/^(Old|New) Regime$/).allTextContents();
  await expect.poll(async () => (await columns()).length).toBe(2);
  const before = await columns();
  await page.clock.install();
  const switches = async (to: string[]) => {
    await page.getByRole('switch').click();
    await press(sheet(page), 'Switch');
    await expect.poll(columns).toEqual(to);
    await expect(sheet(page)).toBeHidden();
  };
  await journey.next('updateRegime', { kind: 'late', seconds: 30 });
  await switches([...before].reverse());
  await switches(before);
  const chosen = async () => (await enter(journey, 'asha')).chosenRegime;
  const last = await chosen();
  await journey.sandbox.ask('advance', { seconds: 35 });
  await expect.poll(chosen).not.toBe(last);
  await page.clock.runFor(50_000);
  await expect.poll(chosen).toBe(last);
  await expect.poll(columns).toEqual(before);
});

test('a press on a question that closes, since the regime was switched on another device, switches nothing', async ({
  page,
  journey,
}) => {
  await openRegimes(page, journey);
  const release = await delay(page, 'otherRegimeType');
  await journey.inBackground({ minutes: 9 }, () =>
    journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', ...CLIENT, chosenRegime: 'OLD_REGIME' }),
  );
  await page.getByRole('switch').click();
  await expect(sheet(page).getByText('Switch to the Old Regime?')).toBeVisible();
  const button = await sheet(page).getByRole('button', { name: 'Switch' }).boundingBox();
  release();
  // The page names the other regime first once it knows, while the question is still sliding out.
  await page.waitForFunction(() => /Particulars\s*Old Regime/.test(document.body.textContent), null, {
    polling: 'raf',
  });
  await page.touchscreen.tap(button!.x + 30, button!.y + 15);
  await expect(sheet(page)).toBeHidden();
  await page.goBack();
  await expect(page.getByText('You’ve opted for Old Regime')).toBeVisible();
  expect((await enter(journey, 'asha')).chosenRegime).toBe('OLD_REGIME');
});

test('a question waits below the page that a link opens over it', async ({ page, journey, sandbox }) => {
  await openSummary(journey, 'refund');
  await page.getByText('Switch or compare').click();
  await page.getByRole('switch').click();
  await expect(sheet(page)).toBeVisible();
  await sandbox.ask('link', { url: 'https://links.example/budget-2024' });
  await journey.sees('BudgetScreen');
  await expect(sheet(page)).toBeHidden();
  await page.goBack();
  await press(sheet(page), 'Cancel');
  await expect(sheet(page)).toBeHidden();
});

test('a link can not file a return; only the payment page of the same session can', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', ...CLIENT });
  await open(journey, 'PostPaymentFilingScreen');
  await journey.start('asha');
  await expect(page.getByText('My Tax Summary')).toBeVisible();
  expect((await enter(journey, 'asha')).filings).toHaveLength(0);
});

for (const [person, page, words] of [
  ['arjun', 'taxsummary', 'You have already filed your return'],
  ['asha', 'efilingerrors', 'Nothing is missing in your return'],
  ['asha', 'capitalgains', 'There are no sales in your return'],
] as const) {
  test(`a link to a page that has nothing to show says so: ${page}`, async ({ page: app, journey }) => {
    await journey.start(person);
    await journey.sandbox.ask('link', { url: `/filing-${page}` });
    await expect(app.getByText(words)).toBeVisible();
    await expect(app.getByRole('tab', { name: 'Home' })).toBeVisible();
  });
}

test('a payment that succeeds late is not shown as failed', async ({ page, journey }) => {
  const isAt = (stage: string) => journey.sandbox.ask('taxReturn', { person: 'asha', stage, ...CLIENT });
  await isAt('paywall');
  await open(journey, 'PostPaymentFilingScreen');
  await journey.start('asha');
  await expect(page.getByText('Payment Failed')).toBeVisible();
  await journey.inBackground({ days: 2 }, () => isAt('refund'));
  await expect(page.getByText('My Tax Summary')).toBeVisible();
  await expect(page.getByText('Payment Failed')).toBeHidden();
});

/** Declares a return, and pays its plan. */
async function payPlan(page: Page, journey: Journey, meanwhile = async () => {}): Promise<void> {
  await openSummary(journey, 'paywall');
  // The first check of the return fails.
  await journey.next('/tallix/paytax/y2023/0/GetEfilingJson', { kind: 'fail', status: 503 });
  await press(page, 'Proceed to E-file');
  await press(page, 'Okay');
  await press(page, 'Proceed to E-file');
  await press(page, 'Proceed');
  await page.getByRole('button', { name: /^Pay ₹ .* and e-File$/ }).click();
  await press(page, 'Got it!');
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: /^Pay/ }).click();
  await meanwhile();
  await site.getByText('Back to your return').click();
}

test('a return that is changed while its plan is being paid is not filed', async ({ page, journey }) => {
  // The income and the deducted tax stay the same, but the refund does not.
  const dates = { dateOfPurchase: '10/05/2022', dateOfSale: '10/06/2022' };
  const prices = { totalSalePrice: '150000', purchasePrice: '50000', isSttPaid: true };
  const share = { descriptionOfAsset: 'Infinia Systems', ...dates, ...prices };
  await payPlan(page, journey, async () => {
    await enter(journey, 'asha', [
      ['updateSalary', { index: 0, salary: { salaryAsPerSec17: '1100000' } }],
      ['updateShare', { share }],
    ]);
  });
  await expect(page.getByText(/^Your return was changed after you declared it, so it was not filed/)).toBeVisible();
  await expect(page.getByText('My Tax Summary')).toBeVisible();
  expect((await enter(journey, 'asha')).filings).toHaveLength(0);
});

test('a plan that is paid on the way leads to the filed return', async ({ page, journey }) => {
  await payPlan(page, journey);
  await expect(page.getByText('Income Tax Department Acknowledgement No')).toBeVisible({ timeout: 20_000 });
  expect((await enter(journey, 'asha')).filings).toHaveLength(1);
  await press(page, 'DONE');
  // Going back skips the pages that were visited on the payment site.
  await page.getByRole('button', { name: 'Profile' }).click();
  await expect(page.getByText('Logout')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Hello Asha')).toBeVisible();
});

test('sections that lack something are listed, each with its form, which says what is missing', async ({
  page,
  journey,
}) => {
  await openSummary(journey, 'begun');
  await enter(journey, 'asha', [
    ['updateHouseProperty', { houseProperty: { interestPaidForFinancialYear: '150000' } }],
  ]);
  await expect(page.getByText('Enter missing details')).toBeVisible();
  await page.getByText('Additional Information').click();
  await expect(page.getByText('Enter missing details')).toBeHidden();
  await expect(page.getByText('Add a bank account', { exact: true })).toBeVisible();
  await page.goBack();
  await page.getByText('Income from House Property').click();
  await page.getByText('₹ 1,50,000').click();
  await expect(page.getByText('Choose the type')).toBeVisible();
  await page.getByRole('radio', { name: 'Self Occupied' }).click();
  await expect(page.getByText('Choose the type')).toBeHidden();
});

test('an error that only the web site can correct leads there', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund' });
  const anyOtherAsset = { dateOfPurchase: '10/01/2015', dateOfSale: '10/06/2022', descriptionOfAsset: 'Gold' };
  await enter(journey, 'asha', [['updateAnyOtherAsset', { anyOtherAsset }]]);
  await changeAnswers(page, (name, value) =>
    name === 'item' ? String(value).replace('capitalGainSection', 'foreignAssetSection') : value,
  );
  await open(journey, 'EfilingErrors');
  await journey.start('asha');
  await page.getByText('Other details, on the Tallix website').click();
  await expect.poll(() => journey.received('opener')).toHaveLength(1);
});

test('a user who returns after a refusal still sees what did not match', async ({ page, journey }) => {
  await openSummary(journey, 'failed');
  await proceed(page);
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText('The name does not match the PAN database.')).toBeVisible({ timeout: 20_000 });
  const looks = async () => {
    await open(journey, 'FilingEntryScreen');
    await expect(page.getByText('Name did not match')).toBeVisible();
  };
  await looks();
  await page.reload();
  await looks();
  await open(journey, 'UnifiedDashboardFiling');
  await expect(page.getByText('does not match with the IT portal')).toHaveText(/^Name: /);
  // Filed on another device since.
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'filed' });
  await open(journey, 'FilingEntryScreen');
  await expect(page.getByText(/^Your tax return has been successfully submitted/)).toBeVisible();
  await expect(page.getByText('Name did not match')).toBeHidden();
});

test('values that were corrected after a refusal are not listed as mismatches', async ({ page, journey }) => {
  const born = (dateOfBirth: string) =>
    enter(journey, 'asha', [['updatePersonalInfo', { personalInfo: { dateOfBirth } }]]);
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', ...CLIENT });
  await born('05/12/1991');
  await open(journey, 'TaxSummary');
  await journey.start('asha');
  await proceed(page);
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText('The date of birth does not match.')).toBeVisible({ timeout: 20_000 });
  await born('05/12/1990');
  await page.reload();
  await open(journey, 'UnifiedDashboardFiling');
  await expect(page.getByText(/^DOB: 05\/12\/1991 does not match/)).toBeVisible();
  // It is filed on the web site.
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'filed' });
  await journey.inBackground({ minutes: 1 });
  await expect(page.getByText('ITR filed for AY 2023-24')).toBeVisible();
  await expect(page.getByText('Your ITR filing was unsuccessful')).toBeHidden();
});

test('a value that was completed on another page is no longer missing', async ({ page, journey }) => {
  await openSummary(journey, 'begun');
  await expect(page.getByText('Additional Information')).toBeVisible();
  await open(journey, 'BankInfoDashboard');
  await expect(page.getByText('Add Another Bank Account')).toBeVisible();
  const bankAccount = {
    accountNumber: '50100234567891',
    accountType: 'SAVINGS',
    nameOfBank: 'HDFC BANK',
    iFSCCode: 'HDFC0000001',
  };
  await enter(journey, 'asha', [
    ['updatePersonalInfo', { personalInfo: { aadhaarCardNumber: '482913570246' } }],
    ['updateBankAccount', { index: 0, bankAccount }],
  ]);
  await page.goBack();
  await expect(page.getByText('My Tax Summary')).toBeVisible();
});

test('a user who calls the filing off and files from another page reads only what comes of the second try', async ({
  page,
  journey,
}) => {
  const lines = await readLines(page);
  await openSummary(journey, 'refund');
  await proceed(page);
  const release = await delay(page, 'logDeclaration');
  await press(page, 'Proceed to e-filing');
  await press(page, 'Cancel');
  const first = await page.getByTestId(/^screen FILING_ROUTE-/).getAttribute('data-testid');
  await open(journey, 'TaxSummary');
  // It has the same button.
  await expect(page.getByTestId(first ?? '')).toBeHidden();
  await proceed(page);
  await press(page, 'Proceed to e-filing');
  release();
  await expect(page.getByText('Income Tax Department Acknowledgement No')).toBeVisible();
  expect(lines.filter((line) => line.includes('not filed'))).toEqual([]);
});

test('a return that is changed between its declaration and its filing is not filed', async ({ page, journey }) => {
  await openSummary(journey, 'refund');
  await proceed(page);
  // Before it is sent, the app asks whether the return was filed on another device.
  const release = await delay(page, 'acknowledgmentNumber hasEverified');
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText('Submitting to Income tax department')).toBeVisible();
  await open(journey, 'SalaryFieldsForm');
  await field(page, 'Salary as per section 17(1) *').fill('1900000');
  await press(page, 'NEXT');
  await expect(field(page, 'TDS Deducted *')).toBeVisible();
  release();
  await expect(page.getByText(/^Your return was changed after you declared it, so it was not filed/)).toBeVisible();
  expect((await enter(journey, 'asha')).filings).toHaveLength(0);
});

test('a user on another page is told there that the return is filed', async ({ page, journey }) => {
  await openSummary(journey, 'refund');
  await proceed(page);
  const release = await delay(page, '/GetEfilingJson');
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText('Submitting to Income tax department')).toBeVisible();
  await open(journey, 'UnifiedDashboardFiling');
  await expect(page.getByText('Resume ITR filing for AY 2023-24')).toBeVisible();
  release();
  await expect(page.getByText(/^Your tax return has been filed/)).toBeVisible();
  await expect(page.getByText('ITR filed for AY 2023-24')).toBeVisible();
});

test('a user who switches apps while the return is being filed, and afterwards, still sees its number', async ({
  page,
  journey,
}) => {
  await openSummary(journey, 'refund');
  await proceed(page);
  const release = await journey.hold('/tallix/paytax/y2023/0/GetEfilingJson');
  await press(page, 'Proceed to e-filing');
  await journey.sandbox.ask('held', { operation: '/tallix/paytax/y2023/0/GetEfilingJson' });
  const looksElsewhere = async () => {
    // A refetch of the return would close the page.
    const asked = page.waitForResponse((answer) => answer.url().includes('/filing/graphql'), { timeout: 1500 });
    await journey.inBackground({ minutes: 1 });
    await asked.catch(() => undefined);
  };
  await looksElsewhere();
  await expect(page.getByText('Submitting to Income tax department')).toBeVisible();
  await release();
  const { filings } = await enter(journey, 'asha');
  const number = page.getByText(filings[0]?.acknowledgment ?? 'none', { exact: true });
  await expect(number).toBeVisible();
  await looksElsewhere();
  await press(page, 'DONE');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await expect(page.getByText('You have already filed your return')).toBeHidden();
});

test('a user who does not wait for the tax office can leave, and is told that the return is filed', async ({
  page,
  journey,
}) => {
  await openSummary(journey, 'refund');
  await proceed(page);
  const release = await delay(page, '/GetEfilingJson');
  await press(page, 'Proceed to e-filing');
  const waiting = page.getByText('Submitting to Income tax department');
  await expect(waiting).toBeVisible();
  await expect(async () => {
    await page.goBack();
    await expect(waiting).toBeHidden({ timeout: 1000 });
  }).toPass();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  release();
  await expect(page.getByText(/^Your tax return has been filed/)).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  expect((await enter(journey, 'asha')).filings).toHaveLength(1);
});

test('a return that was open over midnight is declared on the new day', async ({ page, journey }) => {
  await page.clock.install();
  await openSummary(journey, 'refund');
  await expect(page.getByRole('button', { name: 'Proceed to file' })).toBeVisible();
  await journey.advance({ days: 1 });
  const today = await page.evaluate(() => new Date().toLocaleDateString('en-GB'));
  await proceed(page);
  await expect(sheet(page).getByText(today)).toBeVisible();
});

test('the review leads to the field with the error, wherever it is in the form', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', ...CLIENT });
  const address = { flatDoorBlockNumber: '4', areaLocality: 'Indiranagar', pinCode: '560038' };
  const otherIncome = {
    interestIncomeFromPf: { interest: '7200' },
    dividendMutualFundDetails: ['10/06/2022', null].map((date) => ({ amount: '5', date })),
  };
  const complete = { annualRent: '5000', address: { ...address, townCityDistrict: 'Bengaluru' } };
  await enter(journey, 'asha', [
    ['updateSalary', { index: 0, salary: { professionalTax: '9000' } }],
    ['updateOtherIncome', { otherIncome }],
    ['updateHouseProperty', { index: 0, houseProperty: { houseOccupanyType: 'SELF_OCCUPIED', address } }],
    ['updateHouseProperty', { index: 1, houseProperty: { houseOccupanyType: 'RENTED', ...complete } }],
  ]);
  await open(journey, 'TaxSummary');
  await journey.start('asha');
  await press(page, 'Income from Other Sources');
  await expect(page.getByText('Choose the type of interest')).toBeInViewport();
  await expect(page.getByText('Enter the date of receipt')).toBeVisible();
  await page.goBack();
  await press(page, 'Income from House Property');
  await expect(page.getByText('There are errors in this section. Please fix them')).toHaveCount(3);
  for (const [card, message] of [
    ['Infinia Systems Private Limited', 'It can be at most ₹ 2,500'],
    ['Self Occupied', 'Enter the town or city'],
  ] as const) {
    await page.getByText(card).click();
    await expect(page.getByText(message)).toBeInViewport();
    await page.goBack();
  }
});

test('a tab that the user comes back to shows the next error, not the corrected one', async ({ page, journey }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', ...CLIENT });
  const employerAddress = { pincode: '560038', fullAddressInformation: '4 Main Road', stateInIndia: null };
  await enter(journey, 'asha', [
    ['updateShare', { share: { dateOfSale: '10/06/2022', dateOfPurchase: '10/05/2022', totalSalePrice: '5000' } }],
    ['updateSalary', { index: 0, salary: { employerCategory: null, employerAddress } }],
  ]);
  await open(journey, 'TaxSummary');
  await journey.start('asha');
  await press(page, 'Salary Income');
  await page.getByText('Infinia Systems Private Limited').click();
  await page.getByRole('combobox', { name: /^Employer Type/ }).click();
  await page.getByRole('menuitem', { name: 'Private company' }).click();
  await page.getByRole('tab', { name: 'TDS Details' }).click();
  await page.getByRole('tab', { name: 'Employer details' }).click();
  await expect(page.getByText('Choose the state')).toBeInViewport();
});
