import type { Page } from '@playwright/test';
import { layoutProblems } from '../textLayout';
import { enter, expect, field, NOT_SAVED, open, press, test } from './filing';

const next = (page: Page) => press(page, 'NEXT');

test('a salary is entered and shows among the income sources, also after a reload', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey);
  await page.getByText('Add your salary details').click();
  await field(page, 'Name of Employer').fill('Lotus Mills');
  await next(page);

  const salary = field(page, 'Salary as per section 17(1) *');
  await salary.pressSequentially('1200000');
  await expect(salary).toHaveValue('₹ 12,00,000');
  await page.getByText('Deductions under section 16').click();
  await field(page, 'Professional tax u/s 16(iii)').fill('2500');
  await next(page);

  await field(page, 'TDS Deducted *').fill('100000');
  await page.getByRole('button', { name: 'DONE' }).click();

  const seesSalary = async () => {
    for (const text of ['Lotus Mills', '₹ 12,00,000', '₹ 1,00,000']) await expect(page.getByText(text)).toBeVisible();
  };
  await seesSalary();
  await page.reload();
  await open(journey);
  await seesSalary();
});

test('the long choices of a list are readable on a narrow phone', async ({ page, journey }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  const salary = { nameOfEmployer: 'Lotus Mills', salaryAsPerSec17: '1200000' };
  await enter(journey, 'nina', [['updateSalary', { index: 0, salary }]]);
  await journey.start('nina');
  await open(journey);
  await page.getByText('Lotus Mills').click();
  await page.getByRole('tab', { name: 'Income details' }).click();
  await press(page, 'Show the parts of Profits in lieu of salary u/s 17(3)');
  await page.getByRole('combobox', { name: 'Description' }).click();
  await expect(page.getByRole('menuitem', { name: 'Compensation due/received by an assessee' })).toBeVisible();
  expect(await layoutProblems(page)).toEqual([]);
});

test('two amounts typed for a rent allowance do not change the salary, and the user is told what they lack', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', isClientOfIntermediary: true });
  await journey.start('asha');
  const total = field(page, 'Salary as per section 17(1) *');
  const openSalary = async () => {
    await page.getByText('Infinia Systems Private Limited').click();
    await page.getByRole('tab', { name: 'Income details' }).click();
    await expect(total).toHaveValue('₹ 12,00,000');
  };
  await open(journey);
  await openSalary();
  await press(page, 'Show the parts of Salary as per section 17(1) *');
  const leave = field(page, 'Leave Travel Allowance');
  await leave.fill('5000');
  await leave.fill('');
  await field(page, 'Basic Salary').fill('200000');
  await field(page, 'House Rent Allowance').fill('40000');
  await expect(total).toHaveValue('₹ 12,00,000');
  await expect(total).toBeEditable();
  await next(page);
  await press(page, 'DONE');
  await expect(page.getByText('₹ 12,00,000')).toBeVisible();

  await open(journey, 'TaxSummary');
  await page.getByText('Salary Income').click();
  await openSalary();
  await expect(page.getByText('The parts lack ₹ 9,60,000 of this total. Please add the rest')).toBeVisible();
  await field(page, 'Amount').fill('960000');
  await next(page);
  await expect(field(page, 'TDS Deducted *')).toBeVisible();
  await open(journey, 'TaxSummary');
  await expect(page.getByText('Congratulations!')).toBeVisible();
});

test('an employer who paid nothing does not hide the next one', async ({ page, journey }) => {
  await enter(journey, 'nina', [
    ['updateSalary', { index: 0, salary: { nameOfEmployer: 'Rose & Co', salaryAsPerSec17: '0' } }],
    ['updateSalary', { index: 1, salary: { nameOfEmployer: 'Lotus Mills', salaryAsPerSec17: '1200000' } }],
  ]);
  await journey.start('nina');
  await open(journey);
  await expect(page.getByText('Lotus Mills')).toBeVisible();
});

test('tax that an employer deducted shows in both lists if it is entered first', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'TaxesPaidDashboard');
  await page.getByText('Add your TDS details').click();
  await field(page, 'TDS Deducted *').fill('45000');
  await page.getByRole('button', { name: 'DONE' }).click();
  await expect(page.getByText('₹ 45,000')).toBeVisible();
  await expect(page.getByText('Add your TDS details')).toBeHidden();
  await open(journey);
  await expect(page.getByText('₹ 45,000')).toBeVisible();
});

test('a failed save and a slow one lose no input', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'EmployerDetailsForm');
  await field(page, 'Name of Employer').fill('Lotus Mills');
  await journey.next('updateSalary', { kind: 'fail', status: 500 });
  await next(page);
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  await expect(field(page, 'Name of Employer')).toHaveValue('Lotus Mills');

  await journey.next('updateSalary', { kind: 'delay', milliseconds: 1500 });
  await next(page);
  await expect(page.getByRole('button', { name: 'NEXT' })).toBeDisabled();
  await expect(field(page, 'Name of Employer')).toHaveValue('Lotus Mills');
  await expect(field(page, 'Salary as per section 17(1) *')).toBeVisible();
  await open(journey);
  await page.getByText('Add your salary details').click();
  await expect(field(page, 'Name of Employer')).toHaveValue('Lotus Mills');
});

test('the search for an employer fills in the name and its TAN', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey);
  await page.getByText('Add your salary details').click();
  await page.getByText('Search your Employer').click();
  await journey.next('/search/1/indexes/*/queries', { kind: 'delay', milliseconds: 1500 });
  await field(page, 'Enter Company Name / Address').pressSequentially('Lot');
  const hit = page.getByText('Lotus Mills');
  await expect(hit.first()).toBeVisible();
  const tan = await page
    .getByText(/^TAN: /)
    .first()
    .innerText();
  await hit.first().click();
  await expect(field(page, 'Name of Employer')).toHaveValue(/Lotus Mills/);
  // Picked again, it replaces what was typed over it.
  await field(page, 'Name of Employer').fill('Lot');
  await page.getByText('Search your Employer').click();
  await field(page, 'Enter Company Name / Address').fill('Lot');
  await hit.first().click();
  await expect(field(page, 'Name of Employer')).toHaveValue(/Lotus Mills/);
  await page.getByText('TDS Details').click();
  await expect(field(page, 'TAN of Employer *')).toHaveValue(tan.replace('TAN: ', ''));
});

test('a search for an employer that failed offline shows its results once there is a connection', async ({
  page,
  journey,
}) => {
  await journey.start('nina');
  await open(journey, 'employerSearch');
  await page.route('**/search/**', (route) => route.abort());
  await field(page, 'Enter Company Name / Address').pressSequentially('Lot');
  const message = page.getByText('We could not search.');
  await expect(message).toBeVisible();
  await page.unroute('**/search/**');
  await expect(page.getByText('Lotus Mills').first()).toBeVisible();
  await expect(message).toBeHidden();
});

test('an unreachable server is reported, and the return opens once it answers', async ({ page, journey }) => {
  await journey.next('/tallix/apiv1/sketchassignment/sketch', { kind: 'fail', status: 503 });
  await journey.start('nina');
  await open(journey);
  await expect(page.getByText(/There was some difficulty in pulling your ITR details/)).toBeVisible();
  await page.getByRole('button', { name: 'Go Back' }).click();
  await open(journey);
  await expect(page.getByText('Add your salary details')).toBeVisible();
});

test('a user whose app is too old for the pages of the return is told to update it', async ({ page, journey }) => {
  await page.route('**/sketchassignment/sketch', async (asked) => {
    const answer = await asked.fetch();
    await asked.fulfill({ response: answer, json: { ...(await answer.json()), minKestrilVersion: 1000 } });
  });
  await journey.start('nina');
  await open(journey);
  await expect(page.getByText('Please update the app to continue filing')).toBeVisible();
  await press(page, 'Update');
  await expect.poll(() => journey.received('store')).toMatchObject([{ fields: { name: 'page' } }]);
});

test('a return that is opened again does not show the last failure', async ({ page, journey }) => {
  const failure = 'There was some difficulty in pulling your ITR details';
  await journey.next('/tallix/apiv1/sketchassignment/sketch', { kind: 'fail', status: 503 });
  await journey.start('nina');
  await open(journey);
  await expect(page.getByText(failure)).toBeVisible();
  await page.goBack();
  await expect(page.getByText(failure)).toBeHidden();
  await page.evaluate((text) => {
    const look = () => document.body.textContent?.includes(text) && document.body.classList.add('told-again');
    new MutationObserver(look).observe(document.body, { subtree: true, childList: true });
  }, failure);
  await open(journey);
  await expect(page.getByText('Add your salary details')).toBeVisible();
  await expect(page.locator('.told-again')).toHaveCount(0);
});

test('a form that failed to load offers a retry, and then shows what was saved before', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'EmployerDetailsForm');
  await field(page, 'Name of Employer').fill('Lotus Mills');
  await next(page);
  await expect(field(page, 'Salary as per section 17(1) *')).toBeVisible();
  await journey.next('/filing/graphql', { kind: 'fail', status: 500 });
  await page.getByText('TDS Details').click();
  await expect(page.getByText(/We could not load your details at the moment/)).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('Lotus Mills')).toBeVisible();
});

test('the back button goes one page back inside the return, and asks before it leaves it', async ({
  page,
  journey,
}) => {
  await journey.start('vikram');
  await open(journey);
  const question = page.getByText('Leaving ITR Filing?');
  await page.getByText('Add your salary details').click();
  await expect(field(page, 'Name of Employer')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Add your salary details')).toBeVisible();
  await expect(question).toBeHidden();
  await page.goBack();
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await expect(question).toBeHidden();
  await expect(page.getByText('Add your salary details')).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Add your salary details')).toBeHidden();
});
