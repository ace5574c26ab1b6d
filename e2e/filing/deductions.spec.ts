import { enter, expect, field, NOT_SAVED, open, press, sheet, test } from './filing';

test('savings, insurance and loans come off the income', async ({ page, journey }) => {
  await enter(journey, 'nina', [
    ['updateSalary', { index: 0, salary: { nameOfEmployer: 'Lotus Mills', salaryAsPerSec17: '1200000' } }],
  ]);
  await journey.start('nina');
  await open(journey, 'DeductionsDashboard');
  await press(page, 'Claim deductions now');
  await field(page, 'Section 80C').fill('150000');
  await field(page, 'Section 80CCD (1) and (1B)').fill('50000');
  // The second of the two records is refused. The form stays open and keeps its input.
  await journey.next('updateOtherDeductions', { kind: 'fail', status: 500 });
  await press(page, 'DONE');
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  await press(page, 'DONE');
  for (const text of ['₹ 1,50,000', 'Section 80CCD (1) & (1B)', '₹ 50,000']) {
    await expect(page.getByText(text)).toBeVisible();
  }

  await press(page, 'Claim deductions under 80D');
  await field(page, 'Medical Insurance Premium').first().fill('14000');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 14,000')).toBeVisible();
  await page.getByText('Other deductions').click();
  await field(page, 'Section 80E').fill('20000');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 20,000')).toBeVisible();
});

test('deductions for nothing but parents and a pension both show in the list', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'DeductionsDashboard');
  await press(page, 'Claim deductions now');
  await field(page, 'Section 80CCD (1) and (1B)').fill('50000');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 50,000')).toBeVisible();
  await press(page, 'Claim deductions under 80D');
  await field(page, 'Medical Insurance Premium').last().fill('30000');
  await press(page, 'DONE');
  await expect(page.getByText('Medical insurance (Parents)').locator('..')).toContainText('₹ 30,000');
});

test('a return with a large premium for parents needs their age', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'refund' });
  await enter(journey, 'nina', [['updateDeduction80D', { deduction80D: { medicalInsurancePremiumParent: '40000' } }]]);
  await journey.start('nina');
  await open(journey, 'TaxSummary');
  await page.getByText('Deductions', { exact: true }).click();
  await expect(page.getByText('There are errors in this section')).toBeVisible();
  await page.getByText('₹ 40,000').click();
  await expect(page.getByText(/^Choose the age of your parents/)).toBeVisible();
  await page.getByText('Select', { exact: true }).click();
  await page.getByText('60 years or above').click();
  await press(page, 'DONE');
  await expect(page.getByText('Medical insurance (Parents)')).toBeVisible();
  await expect(page.getByText('There are errors in this section')).toBeHidden();
  await page.goBack();
  await expect(page.getByText('My Tax Summary')).toBeVisible();
});

test('donations are added, counted and deleted', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'DeductionsDashboard');
  const add = async (button: string, name: string) => {
    await page.getByText(button).click();
    await field(page, 'Name of Donee').fill(name);
    await field(page, 'Donation Amount (Non Cash)').fill('10000');
    await page.getByRole('radio', { name: 'No limit' }).click();
    await page.getByRole('combobox', { name: /^Qualifying Percentage/ }).click();
    await page.getByRole('menuitem', { name: '100%', exact: true }).click();
    await press(page, 'NEXT');
    await field(page, 'Pincode *').fill('560034');
    await expect(field(page, 'Town / City')).not.toHaveValue('');
    await press(page, 'DONE');
    await expect(page.getByText(name)).toBeVisible();
  };
  await add('Claim deductions under 80G', 'Relief Fund');
  await add('Add donations u/s 80G', 'School Trust');
  const { donations } = await enter(journey, 'nina');
  expect(donations).toMatchObject([
    { doneeName: 'Relief Fund', userInputNonCashDonation: '10000', address: { pinCode: '560034' } },
    { doneeName: 'School Trust', limitOnDeduction: 'NO_LIMIT', percentageOfNetQualifyingAmount: '100.0' },
  ]);

  await page.getByText('Relief Fund').click();
  await page.getByText('DELETE').click();
  await expect(page.getByText('Do want to delete donations from Relief Fund ?')).toBeVisible();
  await press(sheet(page), 'Delete');
  await expect(page.getByText('Relief Fund')).toBeHidden();
  await expect(page.getByText('School Trust')).toBeVisible();
});
