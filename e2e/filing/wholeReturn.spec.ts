import type { Page } from '@playwright/test';
import { enter, expect, field, open, press, test } from './filing';

const fillIn = async (page: Page, values: { [title: string]: string }) => {
  for (const [title, value] of Object.entries(values)) await field(page, title).fill(value);
};

const choose = async (page: Page, title: string, option: string) => {
  await page.getByRole('combobox', { name: title }).click();
  await page.getByRole('menuitem', { name: option, exact: true }).click();
};

const CITY = /Bengaluru|Bangalore/;

test('a return is entered from scratch, and the filed one has all the input', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  test.slow();
  page.setDefaultTimeout(30_000);
  // A new return has a plan to pay, which another journey covers.
  await journey.sandbox.ask('taxReturn', { person: 'vikram', plan: null });
  await journey.start('vikram');
  await open(journey, 'PersonalInfoDashboard');

  await press(page, 'Add your permanent details');
  await fillIn(page, { 'First Name *': 'Vikram', 'Last Name *': 'Nair', 'Father Name *': 'Mohan Nair' });
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await field(page, 'Date of Birth *').pressSequentially('02111994');
  await field(page, 'PAN *').fill('cklpn7310d');
  await press(page, 'NEXT');
  await fillIn(page, { 'Flat / Door number *': '14', 'Area  / Locality *': 'Koramangala', 'PIN Code *': '560034' });
  await expect(field(page, 'Town / City *')).toHaveValue(CITY);
  await choose(page, 'Country *', 'India');
  await fillIn(page, { 'Mobile *': '9820011002', 'Email *': 'vikram@example.in' });
  await press(page, 'NEXT');
  await press(page, 'Request OTP');
  await page.getByLabel('One-time code').fill(await journey.codeFor('9820011002'));
  await press(page, 'Submit OTP');
  await expect(page.getByText('OTP verified. Your PAN is added as a client.')).toBeVisible();
  await open(journey);

  await press(page, 'Add Capital Gains Income');
  await press(page, 'Equity shares');
  await press(page, 'Add manually equity share sale');
  await field(page, 'Date of Sale *').pressSequentially('10062022');
  await field(page, 'Date of Purchase *').pressSequentially('10012020');
  await press(page, 'Next');
  await fillIn(page, {
    'Description of Asset Sold *': 'Infinia Systems',
    'Total Sale Price *': '200000',
    'Transfer Expenses': '1000',
    'Total purchase price *': '120000',
  });
  await page.getByText('I have paid the STT').click();
  await press(page, 'Save');
  await expect(page.getByText('₹ 79,000').first()).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('Did you sell any asset')).toBeHidden();
  await expect(page.getByRole('button', { name: /^Capital gains income/ })).toContainText(/Long term₹\s79,000/);

  await page.getByText('Add your salary details').click();
  await field(page, 'Name of Employer').fill('Lotus Mills');
  await choose(page, 'Employer Type *', 'Private company');
  await fillIn(page, { 'Pincode *': '560034', 'Address Line *': 'Ring Road' });
  await expect(field(page, 'Town / City *')).toHaveValue(CITY);
  await press(page, 'NEXT');
  await field(page, 'Salary as per section 17(1) *').fill('1200000');
  await press(page, 'NEXT');
  await fillIn(page, { 'TAN of Employer *': 'AHML02648J', 'TDS Deducted *': '200000' });
  await press(page, 'DONE');

  await page.getByText('Add your House property').click();
  await page.getByRole('radio', { name: 'Rented' }).click();
  await field(page, 'Annual rent received by you').fill('240000');
  await press(page, 'DONE');
  await fillIn(page, { 'Door / Block number': '4', 'Area / Locality': 'Indiranagar', 'PIN code': '560034' });
  await expect(field(page, 'City / Town')).toHaveValue(CITY);
  await press(page, 'DONE');

  await press(page, 'Add Income details');
  await field(page, 'Description').first().fill('Savings');
  await field(page, 'Amount').first().fill('9200');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 9,200')).toBeVisible();
  await press(page, 'NEXT');

  await press(page, 'Claim deductions now');
  await field(page, 'Section 80C').fill('150000');
  await press(page, 'DONE');
  await expect(page.getByText('₹ 1,50,000')).toBeVisible();
  await press(page, 'NEXT');
  await expect(page.getByText('₹ 2,00,000')).toBeVisible();
  await press(page, 'NEXT');

  await page.getByText('Add Another Bank Account').click();
  await choose(page, 'Account type', 'Savings');
  await fillIn(page, { 'Account number': '50100234567891', 'IFSC Code': 'HDFC0000001' });
  await expect(field(page, 'Name of Bank')).not.toHaveValue('');
  await press(page, 'NEXT');
  await field(page, 'Aadhaar Card Number').fill('482913570246');
  await press(page, 'NEXT');

  // New regime: 12,00,000 + 70 % of 2,40,000 + 9,200 = 13,77,200, of which 1,56,800 and 4 % cess; shares are free.
  await expect(page.getByText('₹ 36,930')).toBeVisible();
  await page.getByText('Income and tax').click();
  // The total and its parts.
  for (const income of ['₹ 14,56,200', '₹ 12,00,000', '₹ 1,68,000', '₹ 79,000', '₹ 9,200']) {
    await expect(page.getByText(income, { exact: true }).last()).toBeVisible();
  }
  const download = page.waitForEvent('download');
  await press(page, 'Download JSON');
  const handedIn = JSON.parse(
    await (await (await download).createReadStream()).setEncoding('utf8').reduce((all, part) => all + part, ''),
  );
  expect(handedIn.ITR.ITR2).toMatchObject({
    AssessmentYear: '2023',
    Deductions: { sec80CDeductions: '150000' },
    Computation: { grossTotalIncome: '1456200', refund: '36930' },
  });

  await press(page, 'Proceed to file');
  await press(page, 'Proceed to e-filing');
  await expect(page.getByText('Income Tax Department Acknowledgement No')).toBeVisible({ timeout: 20_000 });
  await press(page, 'DONE');
  const { filings } = await enter(journey, 'vikram');
  expect(filings).toHaveLength(1);
  await open(journey, 'UnifiedDashboardFiling');
  await expect(page.getByText('ITR filed for AY 2023-24')).toBeVisible();
  await expect(page.getByText(filings[0]?.acknowledgment ?? 'none')).toBeVisible();
});
