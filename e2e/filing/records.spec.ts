import type { Page } from '@playwright/test';
import type { Journey } from '../journey';
import { delay, enter, expect, field, open, press, sheet, test } from './filing';

// A form stays with its own record, whatever is opened above it or deleted in the meantime.

/** A link opens a list of the return above the form. Opens another record there, and goes back to the form. */
async function lookAtAnother(page: Page, journey: Journey, canvas: string, record: string): Promise<void> {
  await journey.sandbox.ask('link', { url: `/filing-${canvas}` });
  await page.getByText(record).last().click();
  await expect(page.getByText('DELETE').last()).toBeVisible();
  await page.goBack();
  await expect(page.getByText(record).last()).toBeVisible();
  await page.goBack();
}

test('the second employer is saved and looked up as the second one', async ({ page, journey }) => {
  const employers = ['Aster Textiles', 'Basil Foods'];
  await enter(
    journey,
    'nina',
    employers.map((nameOfEmployer, index) => [
      'updateSalary',
      { index, salary: { nameOfEmployer, salaryAsPerSec17: '500000' } },
    ]),
  );
  await journey.start('nina');
  await open(journey);
  await page.getByText('Basil Foods').click();
  await lookAtAnother(page, journey, 'incomedashboard', 'Aster Textiles');
  await expect(field(page, 'Name of Employer')).toHaveValue('Basil Foods');
  await field(page, 'Name of Employer').fill('Basil Foods Limited');
  await press(page, 'NEXT');
  await expect(field(page, 'Salary as per section 17(1) *')).toBeVisible();
  await page.getByText('Employer details').click();
  await page.getByText('Search your Employer').click();
  await field(page, 'Enter Company Name / Address').fill('Lotus');
  await page.getByText('Lotus Mills').first().click();
  await expect(field(page, 'Name of Employer')).toHaveValue(/Lotus Mills/);
  const { salaries } = await enter(journey, 'nina');
  expect(salaries.map(({ nameOfEmployer }) => nameOfEmployer)).toEqual([
    'Aster Textiles',
    expect.stringContaining('Lotus Mills'),
  ]);
});

test('a house that is changed on two pages keeps both changes', async ({ page, journey }) => {
  const houseProperty = { houseOccupanyType: 'RENTED', annualRent: '100000' };
  await enter(journey, 'nina', [['updateHouseProperty', { index: 0, houseProperty }]]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('₹ 1,00,000').click();
  await field(page, 'Annual rent received by you').fill('120000');
  await open(journey, 'HousePropertyForm');
  await expect(field(page, 'Annual rent received by you').last()).toHaveValue('₹ 1,00,000');
  await press(page, 'Add Tenant Details');
  await field(page, 'Tenant Name').fill('Farhan Qureshi');
  await press(sheet(page), 'DONE');
  await expect(page.getByText('Farhan Qureshi')).toBeVisible();
  await expect(sheet(page)).toBeHidden();
  await page.goBack();
  await expect(page.getByText('Farhan Qureshi')).toHaveCount(1);
  await expect(field(page, 'Annual rent received by you')).toHaveValue('₹ 1,20,000');
  await press(page, 'DONE');
  await expect(page.getByText('Your House Address')).toBeVisible();
  const { houses } = await enter(journey, 'nina');
  expect(houses).toMatchObject([{ annualRent: '120000', tenant: [{ name: 'Farhan Qureshi' }] }]);
});

test('interest that is entered on two pages is complete in the return', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey);
  await press(page, 'Add Income details');
  const type = async (what: string, amount: string) => {
    await field(page, 'Description').filter({ visible: true }).first().fill(what);
    await field(page, 'Amount').filter({ visible: true }).first().fill(amount);
  };
  await type('HDFC', '5000');
  await journey.sandbox.ask('link', { url: '/filing-incomedashboard' });
  await expect(page.getByText('Add your salary details')).toBeVisible();
  await press(page, 'Add Income details');
  await expect(field(page, 'Description').filter({ visible: true }).first()).toHaveValue('');
  await type('ICICI', '300');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 300')).toBeVisible();
  await page.goBack();
  await expect(field(page, 'Interest income from savings bank')).toHaveValue('₹ 5,300');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 5,300')).toBeVisible();
});

test('input for one employer is kept when the other one is saved', async ({ page, journey }) => {
  const employers = ['Aster Textiles', 'Basil Foods'];
  await enter(
    journey,
    'nina',
    employers.map((nameOfEmployer, index) => ['updateSalary', { index, salary: { nameOfEmployer } }]),
  );
  await journey.start('nina');
  await open(journey);
  await page.getByText('Basil Foods').click();
  await field(page, 'Name of Employer').fill('Basil Foods Limited');
  await page.getByText('Search your Employer').click();
  await field(page, 'Enter Company Name / Address').waitFor();
  await open(journey);
  await page.getByText('Aster Textiles').last().click();
  await field(page, 'Name of Employer').last().fill('Aster Limited');
  await press(page, 'NEXT');
  await expect(page.getByText(/^Salary as per section 17/)).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Aster Limited')).toBeVisible();
  await page.goBack();
  await expect(field(page, 'Enter Company Name / Address')).toBeVisible();
  await page.goBack();
  await expect(field(page, 'Name of Employer')).toHaveValue('Basil Foods Limited');
});

test('choosing a branch for the second bank account does not change the account for the refund', async ({
  page,
  journey,
}) => {
  const account = (accountNumber: string) => ({
    bankAccount: { accountNumber, nameOfBank: `Bank of ${accountNumber}`, iFSCCode: 'SBIN0000456' },
  });
  await enter(journey, 'nina', [
    ['updateBankAccount', { index: 0, ...account('1111') }],
    ['updateBankAccount', { index: 1, ...account('2222') }],
  ]);
  await journey.start('nina');
  await open(journey, 'BankInfoDashboard');
  await page.getByText('ACC: 2222').click();
  await lookAtAnother(page, journey, 'bankinfo', 'ACC: 1111');
  await page.getByText('Search your IFSC Code').click();
  await field(page, 'Enter Bank / City / Branch name').fill('Hdfc');
  await page
    .getByText(/\(HDFC\w+\)/)
    .first()
    .click();
  await expect(field(page, 'IFSC Code')).toHaveValue(/^HDFC/);
  const { banks } = await enter(journey, 'nina');
  expect(banks).toMatchObject([
    { accountNumber: '1111', iFSCCode: 'SBIN0000456' },
    { accountNumber: '2222', iFSCCode: expect.stringMatching(/^HDFC/) },
  ]);
});

test('while the first of three houses is being deleted, a tap on the second opens and deletes the second', async ({
  page,
  journey,
}) => {
  const rents = ['₹ 1,00,000', '₹ 2,00,000', '₹ 3,00,000'];
  await enter(
    journey,
    'nina',
    rents.map((rent, index) => [
      'updateHouseProperty',
      { index, houseProperty: { houseOccupanyType: 'RENTED', annualRent: rent.replace(/\D/g, '') } },
    ]),
  );
  await journey.start('nina');
  await open(journey);
  await page.getByText(rents[0]!).click();
  await page.getByText('DELETE').click();
  const release = await journey.hold('deleteHouseProperty');
  await press(sheet(page), 'Delete');
  await expect(sheet(page).getByRole('button', { name: 'Cancel' })).toBeDisabled();
  // The question can't be cancelled any more. Only a link leads away from it.
  await journey.sandbox.ask('link', { url: '/filing-houseproperty' });
  await release();
  await expect(page.getByText(rents[0]!)).toBeHidden();
  await page.getByText(rents[1]!).last().click();
  await expect(field(page, 'Annual rent received by you')).toHaveValue(rents[1]!);
  await page.getByText('DELETE').last().click();
  await press(sheet(page), 'Delete');
  await expect(page.getByText(rents[2]!)).toBeVisible();
  const { houses } = await enter(journey, 'nina');
  expect(houses.map(({ annualRent }) => annualRent)).toEqual(['300000']);
});

test('a form says so when its record was deleted on a page above it', async ({ page, journey }) => {
  await enter(journey, 'nina', [
    ['updateSalary', { index: 0, salary: { nameOfEmployer: 'Aster Textiles', salaryAsPerSec17: '500000' } }],
    ['updateSalary', { index: 1, salary: { nameOfEmployer: 'Basil Foods', salaryAsPerSec17: '500000' } }],
  ]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('Aster Textiles').click();
  await expect(field(page, 'Name of Employer')).toHaveValue('Aster Textiles');
  await journey.sandbox.ask('link', { url: '/filing-incomedashboard' });
  await page.getByText('Aster Textiles').click();
  await page.getByText('DELETE').click();
  await press(sheet(page), 'Delete');
  await expect(page.getByText('Basil Foods')).toBeVisible();
  await expect(page.getByText('Aster Textiles')).toBeHidden();
  await page.goBack();
  await expect(page.getByText('This entry was deleted. There is nothing left to change.')).toBeVisible();
  await press(page, 'Okay');
  await expect(page.getByText('Basil Foods')).toBeVisible();
  await expect(page.getByText('Aster Textiles')).toBeHidden();
});

test('a donation that is deleted on the web site moves the others on the phone without changing them', async ({
  page,
  journey,
}) => {
  await enter(
    journey,
    'nina',
    ['Relief Fund', 'School Trust', 'Temple Trust'].map((doneeName, index) => [
      'updateDeduction80G',
      { index, donation: { doneeName, userInputNonCashDonation: '10000' } },
    ]),
  );
  await journey.start('nina');
  await open(journey, 'DeductionsDashboard');
  await expect(page.getByText('School Trust')).toBeVisible();
  const deleteFirst = () => enter(journey, 'nina', [['deleteDeduction80G', { index: 0 }]]);
  await deleteFirst();
  await page.getByText('Temple Trust').click();
  await expect(field(page, 'Name of Donee')).toHaveValue('Temple Trust');
  await deleteFirst();
  await field(page, 'Donation Amount (Non Cash)').fill('25000');
  await press(page, 'NEXT');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 25,000')).toBeVisible();
  const { donations } = await enter(journey, 'nina');
  expect(donations).toMatchObject([{ doneeName: 'Temple Trust', userInputNonCashDonation: '25000' }]);
});

test('a house keeps its change from the web site, and both new tenants', async ({ page, journey }) => {
  const change = (houseProperty: object) =>
    enter(journey, 'nina', [['updateHouseProperty', { index: 0, houseProperty }]]);
  const farhan = { name: 'Farhan Qureshi' };
  await change({ houseOccupanyType: 'RENTED', annualRent: '100000', tenant: [farhan] });
  await journey.start('nina');
  await open(journey, 'HousePropertyForm');
  await expect(page.getByText('Farhan Qureshi')).toBeVisible();
  await change({ annualRent: '150000', tenant: [farhan, { name: 'Divya Menon' }] });
  await press(page, 'Add Tenant Details');
  await field(page, 'Tenant Name').fill('Rohit Shah');
  await press(sheet(page), 'DONE');
  await expect(page.getByText('Divya Menon')).toBeVisible();
  await expect(field(page, 'Annual rent received by you')).toHaveValue('₹ 1,50,000');
  const { houses } = await enter(journey, 'nina');
  expect(houses[0]?.tenant.map(({ name }) => name).sort()).toEqual(['Divya Menon', 'Farhan Qureshi', 'Rohit Shah']);
});

test('an address keeps the part that was changed on the phone and the part that was changed on the web site', async ({
  page,
  journey,
}) => {
  const change = (address: object) =>
    enter(journey, 'nina', [['updateHouseProperty', { index: 0, houseProperty: { address } }]]);
  const address = { flatDoorBlockNumber: '12', areaLocality: 'MG Road', country: 'INDIA' };
  await change(address);
  await journey.start('nina');
  await open(journey, 'HousePropertyAddressForm');
  await field(page, 'Door / Block number').fill('14');
  await change({ ...address, areaLocality: 'Brigade Road' });
  await press(page, 'DONE');
  const held = async () => (await enter(journey, 'nina')).houses[0]?.address;
  await expect.poll(held).toMatchObject({ flatDoorBlockNumber: '14', areaLocality: 'Brigade Road' });
});

test('a sale that was deleted on the web site is not saved, and the form says why', async ({ page, journey }) => {
  const share = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022', descriptionOfAsset: 'Old shares' };
  await enter(journey, 'nina', [['updateShare', { share }]]);
  await journey.start('nina');
  await open(journey, 'CapitalGainsForm');
  await page.getByText('Old shares').click();
  await field(page, 'Total Sale Price *').fill('250000');
  await enter(journey, 'nina', [['deleteAllShares', {}]]);
  await press(page, 'Save');
  await expect(page.getByText('This entry was deleted meanwhile')).toBeVisible();
});

test('input in a tab is kept, and saved by the button of the next tab', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'DeductionsDashboard');
  await press(page, 'Claim deductions under 80G');
  await field(page, 'Name of Donee').fill('Relief Fund');
  await page.getByText('Donee address').click();
  await field(page, 'Address line').fill('14 MG Road');
  const release = await delay(page, '560034');
  await field(page, 'Pincode *').fill('560034');
  await page.getByText('Donation details').click();
  await expect(field(page, 'Name of Donee')).toHaveValue('Relief Fund');
  await press(page, 'NEXT');
  release();
  await expect(field(page, 'Town / City')).toHaveValue('Bengaluru');
  await expect(field(page, 'Address line')).toHaveValue('14 MG Road');
  const { donations } = await enter(journey, 'nina');
  expect(donations).toMatchObject([{ doneeName: 'Relief Fund', address: { areaLocality: '14 MG Road' } }]);
});

test('a user who leaves a tab that failed to load finds their input in the tab before', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'DeductionsDashboard');
  await press(page, 'Claim deductions under 80G');
  await field(page, 'Name of Donee').fill('Relief Fund');
  const okay = page.getByRole('button', { name: 'Okay', exact: true });
  for (const leave of [() => okay.click(), () => page.goBack()]) {
    await journey.next('/filing/graphql', { kind: 'fail', status: 503 });
    await page.getByText('Donee address').click();
    await okay.waitFor();
    await leave();
    await expect(field(page, 'Name of Donee')).toHaveValue('Relief Fund');
  }
  await page.getByText('Donee address').click();
  await field(page, 'Address line').fill('14 MG Road');
  await press(page, 'DONE');
  await expect(page.getByText('Relief Fund')).toBeVisible();
  const { donations } = await enter(journey, 'nina');
  expect(donations).toMatchObject([{ doneeName: 'Relief Fund', address: { areaLocality: '14 MG Road' } }]);
});

test('a total keeps its typed parts, even after switching tabs', async ({ page, journey }) => {
  const salary = { nameOfEmployer: 'Lotus Mills', salaryAsPerSec17: '1200000' };
  await enter(journey, 'nina', [['updateSalary', { index: 0, salary }]]);
  await journey.start('nina');
  await open(journey, 'SalaryFieldsForm');
  await press(page, 'Show the parts of Total Exemptions u/s 10');
  await field(page, 'HRA Exemption').fill('90000');
  await page.getByRole('tab', { name: 'Employer details' }).click();
  await expect(field(page, 'Name of Employer')).toHaveValue('Lotus Mills');
  await page.getByRole('tab', { name: 'Income details' }).click();
  await expect(field(page, 'HRA Exemption')).toHaveValue('₹ 90,000');
  await press(page, 'NEXT');
  await expect(field(page, 'TDS Deducted *')).toBeVisible();
  const { salaries } = await enter(journey, 'nina');
  expect(salaries).toMatchObject([{ uiModeForExemptions: 'BREAKUP_SPECIFIED', hRAExemptionUnder10: '90000' }]);
});

test('an employer that another phone has entered since the form was opened is not entered twice', async ({
  page,
  journey,
}) => {
  const employer = { nameOfEmployer: 'Lotus Mills', employerCategory: 'PRIVATE', salaryAsPerSec17: '1300000' };
  await enter(journey, 'nina', [
    ['updateSalary', { index: 0, salary: { nameOfEmployer: 'Basil Foods', salaryAsPerSec17: '400000' } }],
  ]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('Add a new salary record').click();
  await field(page, 'Name of Employer').fill('Lotus Mills');
  await enter(journey, 'nina', [['updateSalary', { index: 1, salary: employer }]]);
  await press(page, 'NEXT');
  await expect(field(page, 'Salary as per section 17(1) *')).toHaveValue('₹ 13,00,000');
  expect((await enter(journey, 'nina')).salaries).toMatchObject([{ nameOfEmployer: 'Basil Foods' }, employer]);
});

for (const [what, challanNo, entered] of [
  ['a second one is added', '00124', ['00123', '00124']],
  ['the same one is entered once', '00123', ['00123']],
] as const) {
  test(`before the list shows the first payment, ${what}`, async ({ page, journey }) => {
    await journey.start('nina');
    await open(journey, 'TaxesPaidDashboard');
    const fillIn = async (challan: string) => {
      await press(page, 'Add tax details');
      await expect(field(page, 'Amount Paid *')).toHaveValue('');
      await field(page, 'Amount Paid *').fill('10000');
      await field(page, 'Challan Serial No *').fill(challan);
    };
    await fillIn('00123');
    let release = () => {};
    const listIsSlow = new Promise<void>((go) => {
      release = go;
    });
    await page.route('**/filing/graphql', async (route) => {
      if (route.request().postData()?.includes('tdsNonSalarySection')) await listIsSlow;
      return route.fallback();
    });
    await press(page, 'NEXT');
    await fillIn(challanNo);
    await press(page, 'NEXT');
    release();
    await expect(page.getByText(entered.at(-1) ?? 'none', { exact: true })).toBeVisible();
    expect((await enter(journey, 'nina')).taxPayments.map((payment) => payment.challanNo)).toEqual(entered);
  });
}

test('a user can leave a save that takes long, and finds the record in the list', async ({ page, journey }) => {
  const houseProperty = { houseOccupanyType: 'RENTED', annualRent: '100000' };
  await enter(journey, 'nina', [['updateHouseProperty', { index: 0, houseProperty }]]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('₹ 1,00,000').click();
  await field(page, 'Annual rent received by you').fill('120000');
  const release = await journey.hold('updateHouseProperty');
  await press(page, 'DONE');
  const waiting = page.getByText('Saving details...');
  await expect(waiting).toBeVisible();
  await expect(async () => {
    await page.goBack();
    await expect(waiting).toBeHidden({ timeout: 1000 });
  }).toPass();
  await page.goBack();
  await expect(page.getByText('Add your salary details')).toBeVisible();
  await release();
  await expect(page.getByText('₹ 1,20,000')).toBeVisible();
});

for (const [what, stage, begin, agree] of [
  ['filed', 'refund', 'Proceed to file', 'Proceed to e-filing'],
  ['paid', 'paywall', 'Proceed to E-file', 'Proceed'],
] as const) {
  test(`a return whose declaration is cancelled while it is being sent is not ${what}`, async ({ page, journey }) => {
    await journey.sandbox.ask('taxReturn', { person: 'asha', stage, isClientOfIntermediary: true });
    await open(journey, 'TaxSummary');
    await journey.start('asha');
    await press(page, begin);
    await expect(page.getByText('Self Declaration')).toBeVisible();
    const release = await journey.hold('logDeclaration');
    await press(page, agree);
    await press(page, 'Cancel');
    await expect(sheet(page)).toBeHidden();
    await release();
    // Opened again, the question shows from its beginning.
    await press(page, begin);
    await expect(page.getByText('Self Declaration')).toBeVisible();
    await press(page, 'Cancel');
    expect((await enter(journey, 'asha')).filings).toHaveLength(0);
  });
}
