import type { Page } from '@playwright/test';
import { enter, expect, field, NOT_SAVED, open, press, sheet, test, UNREACHED } from './filing';

const addTenant = async (page: Page, name: string, pan: string) => {
  await press(page, 'Add Tenant Details');
  await field(page, 'Tenant Name').fill(name);
  await field(page, 'Tenant PAN').fill(pan);
  await press(sheet(page), 'DONE');
  await expect(page.getByText(`PAN: ${pan.toUpperCase()}`)).toBeVisible();
};

test('a rented house is entered with its tenants, and one of them moves out', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey);
  await page.getByText('Add your House property').click();
  // None is chosen yet.
  await expect(page.getByRole('radio', { checked: false })).toHaveCount(3);
  await page.getByRole('radio', { name: 'Rented' }).click();
  await field(page, 'Annual rent received by you').pressSequentially('240000');
  // The first tenant creates the house, and the form keeps its input.
  await addTenant(page, 'Farhan Qureshi', 'clmpq2741r');
  await addTenant(page, 'Divya Menon', 'ALMPM2741R');
  await addTenant(page, 'Rohit Shah', 'BLMPS2741R');
  await expect(field(page, 'Annual rent received by you')).toHaveValue('₹ 2,40,000');

  await page.getByText('Divya Menon').click();
  await page.getByText('DELETE').last().click();
  await expect(page.getByText('Divya Menon')).toBeHidden();
  await expect(page.getByText('Rohit Shah')).toBeVisible();
  await expect(sheet(page)).toBeHidden();

  await press(page, 'DONE');
  await field(page, 'PIN code').fill('560034');
  await expect(field(page, 'City / Town')).toHaveValue(/Bengaluru|Bangalore/);
  await journey.next('updateHouseProperty', { kind: 'fail', status: 500 });
  await press(page, 'DONE');
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  await expect(sheet(page)).toBeHidden();
  await press(page, 'DONE');
  for (const text of ['Rented', 'Rent earned', '₹ 2,40,000']) await expect(page.getByText(text)).toBeVisible();

  const { houses } = await enter(journey, 'nina');
  expect(houses).toMatchObject([
    {
      houseOccupanyType: 'RENTED',
      address: { pinCode: '560034' },
      tenant: [{ name: 'Farhan Qureshi' }, { name: 'Rohit Shah' }],
    },
  ]);
});

test('tenants can be added without waiting for the answers, and all of them are kept', async ({ page, journey }) => {
  await enter(journey, 'nina', [
    ['updateHouseProperty', { index: 0, houseProperty: { houseOccupanyType: 'RENTED', annualRent: '240000' } }],
  ]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('₹ 2,40,000').click();
  const release = await journey.hold('updateHouseProperty');
  const type = async (name: string) => {
    await press(page, 'Add Tenant Details');
    await field(page, 'Tenant Name').fill(name);
  };
  await type('Farhan Qureshi');
  await press(sheet(page), 'DONE');
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await expect(page.getByText('Farhan Qureshi')).toBeVisible();
  await type('Divya Menon');
  // The late answer neither closes the sheet nor clears the input.
  await release();
  await field(page, 'Tenant PAN').pressSequentially('almpm2741r');
  await press(sheet(page), 'DONE');
  await expect(sheet(page)).toBeHidden();
  await expect(page.getByText('PAN: ALMPM2741R')).toBeVisible();
  const { houses } = await enter(journey, 'nina');
  expect(houses).toMatchObject([{ tenant: [{ name: 'Farhan Qureshi' }, { name: 'Divya Menon', pan: 'ALMPM2741R' }] }]);
});

test('a tenant who is deleted while they are still being added does not come back', async ({ page, journey }) => {
  await enter(journey, 'nina', [['updateHouseProperty', { index: 0, houseProperty: { houseOccupanyType: 'RENTED' } }]]);
  await journey.start('nina');
  await open(journey, 'HousePropertyForm');
  const release = await journey.hold('updateHouseProperty');
  await press(page, 'Add Tenant Details');
  await field(page, 'Tenant Name').fill('Farhan Qureshi');
  await press(sheet(page), 'DONE');
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await page.getByText('Farhan Qureshi').click();
  await page.getByText('DELETE').last().click();
  await release();
  await expect.poll(async () => (await enter(journey, 'nina')).houses[0]?.tenant).toEqual([]);
});

test('a tenant whose save got no answer is not added twice', async ({ page, journey }) => {
  await enter(journey, 'nina', [['updateHouseProperty', { index: 0, houseProperty: { houseOccupanyType: 'RENTED' } }]]);
  await journey.start('nina');
  await open(journey, 'HousePropertyForm');
  await press(page, 'Add Tenant Details');
  await field(page, 'Tenant Name').fill('Farhan Qureshi');
  await journey.next('updateHouseProperty', { kind: 'lose', times: 2 });
  await press(sheet(page), 'DONE');
  await expect(page.getByText(UNREACHED)).toBeVisible();
  await press(sheet(page), 'DONE');
  await expect(sheet(page)).toBeHidden();
  expect((await enter(journey, 'nina')).houses[0]?.tenant).toMatchObject([{ name: 'Farhan Qureshi' }]);
});

test('a tenant who is entered on a covered page is added to the one from the page above it', async ({
  page,
  journey,
}) => {
  const houseProperty = { houseOccupanyType: 'RENTED', annualRent: '100000' };
  await enter(journey, 'nina', [['updateHouseProperty', { index: 0, houseProperty }]]);
  await journey.start('nina');
  await open(journey, 'HousePropertyForm');
  await press(page, 'Add Tenant Details');
  await field(page, 'Tenant Name').fill('Farhan Qureshi');
  await journey.sandbox.ask('link', { url: '/filing-houseproperty' });
  await expect(sheet(page)).toBeHidden();
  await addTenant(page, 'Divya Menon', 'ALMPM2741R');
  await expect(sheet(page)).toBeHidden();
  await page.goBack();
  await expect(field(page, 'Tenant Name')).toHaveValue('Farhan Qureshi');
  await press(sheet(page), 'DONE');
  await expect(sheet(page)).toBeHidden();
  for (const name of ['Farhan Qureshi', 'Divya Menon']) await expect(page.getByText(name)).toBeVisible();
  expect((await enter(journey, 'nina')).houses[0]?.tenant).toHaveLength(2);
});

test('the second house is still the one being edited after a tap on a tenant', async ({ page, journey }) => {
  const rented = (annualRent: string, name: string) => ({
    houseProperty: { houseOccupanyType: 'RENTED', annualRent, tenant: [{ name }] },
  });
  await enter(journey, 'nina', [
    ['updateHouseProperty', { index: 0, ...rented('100000', 'Asha') }],
    ['updateHouseProperty', { index: 1, ...rented('240000', 'Ravi') }],
  ]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('₹ 2,40,000').click();
  await page.getByText('Ravi').click();
  await field(page, 'Tenant Name').fill('Ravi Kumar');
  await journey.next('updateHouseProperty', { kind: 'fail', status: 500 });
  await press(sheet(page), 'DONE');
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  await expect(field(page, 'Tenant Name')).toHaveValue('Ravi Kumar');
  await press(sheet(page), 'DONE');
  await expect(page.getByText('Ravi Kumar')).toBeVisible();
  await page.getByText('House Address').click();
  await field(page, 'City / Town').fill('Pune');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 2,40,000')).toBeVisible();
  const { houses } = await enter(journey, 'nina');
  expect(houses.map(({ tenant, address }) => [tenant[0]?.name, address?.townCityDistrict])).toEqual([
    ['Asha', undefined],
    ['Ravi Kumar', 'Pune'],
  ]);
});

test('the list tells two flats with the same rent apart', async ({ page, journey }) => {
  for (const [index, flatDoorBlockNumber] of ['12A', '12B'].entries()) {
    const houseProperty = { houseOccupanyType: 'RENTED', annualRent: '240000', address: { flatDoorBlockNumber } };
    await enter(journey, 'nina', [['updateHouseProperty', { index, houseProperty }]]);
  }
  await journey.start('nina');
  await open(journey);
  await page.getByText('12B').click();
  await page.getByText('DELETE').last().click();
  await press(sheet(page), 'Delete');
  await expect(page.getByText('12A')).toBeVisible();
  await expect(page.getByText('12B')).toBeHidden();
  expect((await enter(journey, 'nina')).houses).toMatchObject([{ address: { flatDoorBlockNumber: '12A' } }]);
});

test('interest and dividends are entered row by row, and the totals follow', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey);
  await press(page, 'Add Income details');
  const rows = (what: string) => page.getByRole('textbox', { name: what, exact: true });
  await rows('Description').first().fill('HDFC');
  await rows('Amount').first().fill('Rs. 5,000/-');
  await expect(rows('Interest income from savings bank')).toHaveValue('₹ 5,000');
  await press(page, 'DONE');
  for (const text of ['Savings Bank Interest', '₹ 5,000']) await expect(page.getByText(text)).toBeVisible();
  await page.getByText('Savings Bank Interest').click();
  await expect(rows('Interest income from savings bank')).toHaveValue('₹ 5,000');
  await expect(rows('Interest income from savings bank')).not.toBeEditable();
});

test('a double tap on the cross of a row removes only that row', async ({ page, journey }) => {
  const interestIncomeFromSavingBankDetails = ['HDFC', 'SBI', 'ICICI'].map((narration) => ({ narration, amount: '1' }));
  await enter(journey, 'nina', [['updateOtherIncome', { otherIncome: { interestIncomeFromSavingBankDetails } }]]);
  await journey.start('nina');
  await open(journey, 'OtherIncomeForm');
  await page.getByRole('button', { name: 'Remove item 1: Interest income from savings bank' }).dblclick();
  await expect(field(page, 'Interest income from savings bank')).toHaveValue('₹ 2');
  await press(page, 'Hide the parts of Interest income from savings bank');
  await expect(field(page, 'Interest income from savings bank')).toHaveValue('₹ 2');
  await press(page, 'Show the parts of Interest income from savings bank');
  await expect(field(page, 'Description').first()).toHaveValue('SBI');
});

for (const [canvas, name, mutation, card, stored] of [
  [
    'OtherIncomeForm',
    'Interest income from tax refund',
    'updateOtherIncome',
    'Add any other income',
    { otherIncome: { interestFromTaxRefund: '350' } },
  ],
  [
    'DeductionsOtherForm',
    'Section 80E',
    'updateIndividualDeductions',
    'Add more deductions',
    { individualDeductions: { sec80E: '350' } },
  ],
] as const) {
  test(`"${card}" leads to the web site once the page is saved`, async ({ page, journey }) => {
    await journey.start('nina');
    await open(journey, canvas);
    await field(page, name).fill('350');
    await journey.next(mutation, { kind: 'fail', status: 500 });
    await page.getByText(card).click();
    await expect(page.getByText(NOT_SAVED)).toBeVisible();
    await expect(sheet(page)).toBeHidden();
    await page.getByText(card).click();
    await expect(sheet(page).getByText('Continue on desktop')).toBeVisible();
    expect(await enter(journey, 'nina')).toMatchObject(stored);
  });
}

test('the lists show the rarer kinds of interest that were entered, and no others', async ({ page, journey }) => {
  const otherIncome = {
    interestFromTaxRefund: '350',
    interestIncomeFromPf: { interest: '7200' },
    dividendDomesticCompanyDetails: [{ amount: '500' }],
    dividendMutualFundDetails: [{ amount: '300' }],
  };
  const houseProperty = { houseOccupanyType: 'SELF_OCCUPIED', totalInterestPaidDuringPreConstruction: '90000' };
  await enter(journey, 'nina', [
    ['updateOtherIncome', { otherIncome }],
    ['updateHouseProperty', { index: 0, houseProperty }],
  ]);
  await journey.start('nina');
  await open(journey);
  for (const text of [
    'Tax Refund Interest',
    '₹ 350',
    'PF Interest',
    '₹ 7,200',
    'Dividend Income',
    '₹ 800',
    'Interest before completion',
    '₹ 90,000',
  ]) {
    await expect(page.getByText(text, { exact: true })).toBeVisible();
  }
  await expect(page.getByText('Any Other Interest')).toBeHidden();
});

test('a house is deleted although the answer is lost, and the next one stays', async ({ page, journey }) => {
  const rented = (annualRent: string) => ({ houseProperty: { houseOccupanyType: 'RENTED', annualRent } });
  await enter(journey, 'nina', [
    ['updateHouseProperty', { index: 0, ...rented('100000') }],
    ['updateHouseProperty', { index: 1, ...rented('240000') }],
  ]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('₹ 1,00,000').click();
  await page.getByText('DELETE').click();
  await journey.next('deleteHouseProperty', { kind: 'lose' });
  await press(sheet(page), 'Delete');
  await expect(page.getByText('₹ 2,40,000')).toBeVisible();
  await expect(page.getByText('₹ 1,00,000')).toBeHidden();
  // The app has refetched the list, so that it reports no failure.
  await expect(page.getByText(UNREACHED)).toBeHidden();
  expect((await enter(journey, 'nina')).houses).toHaveLength(1);
});

test('entries that belonged to a deleted house are reported, and can be removed', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'refund' });
  const tds = {
    ...{ tanOfDeductor: 'PNEU07738G', nameOfThePersonWhoDeductedTax: 'Farhan Qureshi', typeOfIncome: 'HOUSE_PROPERTY' },
    ...{ amountDeducted: '24000', taxAmountCreditedToCurrentYear: '24000', amountPaid: '240000', deductedYear: 2022 },
  };
  const address = {
    flatDoorBlockNumber: '4',
    areaLocality: 'Indiranagar',
    pinCode: '560038',
    townCityDistrict: 'Bengaluru',
  };
  await enter(journey, 'nina', [
    ['updateHouseProperty', { houseProperty: { houseOccupanyType: 'RENTED', annualRent: '240000', address } }],
    ['updateIndividualDeductions', { deductions: { sec80EEA: '150000' } }],
    ['updateTdsNonSalary', { tds }],
  ]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('₹ 2,40,000').click();
  await page.getByText('DELETE').click();
  await press(sheet(page), 'Delete');
  await expect(page.getByText('₹ 2,40,000')).toBeHidden();

  await open(journey, 'TaxSummary');
  await expect(page.getByText('Enter missing details')).toBeVisible();
  await page.getByText('Deductions', { exact: true }).last().click();
  const wrong = page.getByText('There are errors in this section. Please fix them');
  await wrong.click();
  await expect(page.getByText(/^No house in your return has interest on this loan\. Enter it there/)).toBeVisible();
  await field(page, 'Section 80EEA - Interest on Home Loan').fill('');
  await press(page, 'DONE');
  await expect(page.getByText('Section 80EEA')).toBeHidden();
  await page.goBack();
  await page.getByText('TDS Non Salary').click();
  await wrong.click();
  await expect(page.getByText(/^The rented house that this tax belongs to is not in your return/)).toBeVisible();
  await press(page, 'DELETE');
  await press(sheet(page), 'Delete');
  // The blank form follows once the deletion is answered.
  await expect(page.getByText('Add your Non Salary TDS details')).toBeVisible();
  await page.goBack();
  // Nothing is missing any more.
  await expect(page.getByText('Proceed to file')).toBeVisible();
});

test('a house that the owner moves into no longer shows a rent', async ({ page, journey }) => {
  const wasLet = { houseOccupanyType: 'RENTED', annualRent: '240000', municipalTaxPaidAmount: '9000' };
  await enter(journey, 'nina', [['updateHouseProperty', { index: 0, houseProperty: wasLet }]]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('₹ 2,40,000').click();
  await page.getByRole('radio', { name: 'Self Occupied' }).click();
  await press(page, 'DONE');
  await expect(field(page, 'PIN code')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Self Occupied')).toBeVisible();
  await expect(page.getByText('Interest Paid')).toBeVisible();
  for (const old of ['Rent earned', '₹ 2,40,000', 'Municipal tax paid']) await expect(page.getByText(old)).toBeHidden();
});
