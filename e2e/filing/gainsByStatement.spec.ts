import type { Page } from '@playwright/test';
import { SANDBOX_PASSWORD } from '../../sandbox/people';
import { downloadStatement } from '../uploads';
import { delay, enter, expect, field, open, press, test } from './filing';

/** Opens the file picker of the capital gains, and picks a statement. */
async function pickStatement(page: Page, name: string) {
  await press(page, 'Mutual funds');
  await page.getByText('Zerodha', { exact: true }).click();
  await press(page, 'Upload P&L');
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Upload report')]);
  await chooser.setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.7') });
  await expect(page.getByText(name)).toBeVisible();
}

test('a protected statement asks for its password, reports rows that failed, and adds its sales', {
  tag: '@main',
}, async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await pickStatement(page, 'Protected-failed-rows.PDF');
  await press(page, 'Upload');
  await expect(page.getByText('Parsing Protected-failed-rows.PDF')).toBeVisible();
  await expect(page.getByText('It seems your file is password protected')).toBeVisible({ timeout: 15_000 });

  const update = page.getByRole('button', { name: 'Update' });
  await expect(update).toBeDisabled();
  await field(page, 'Enter Password').fill(SANDBOX_PASSWORD);
  await update.click();
  await expect(page.getByText("There are 2 rows which weren't parsed due to following reasons:")).toBeVisible({
    timeout: 15_000,
  });
  await expect(page.getByText('Row 12: there is no purchase price')).toBeVisible();
  await press(page, 'Okay');
  // 104,000 - 80,000 - 400, and 56,500 - 50,000.
  for (const text of ['Capital gain summary', '₹ 23,600', '₹ 6,500', '₹ 30,100']) {
    await expect(page.getByText(text)).toBeVisible();
  }
  expect((await enter(journey, 'nina')).sales).toHaveLength(2);
});

test('funds that a statement does not identify can be completed at once or later', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await pickStatement(page, 'missing-isin.xlsx');
  await press(page, 'Upload');
  await expect(page.getByText('BLUECHIP GROWTH REG')).toBeVisible({ timeout: 15_000 });
  await page.goBack();
  const unfinished = page.getByText('The sales in missing-isin.xlsx are not in your return yet');
  await expect(unfinished).toBeVisible();
  await page.reload();
  await open(journey, 'CapitaGainsMainEntry');
  await press(page, 'Add details');
  await press(page, 'Submit');
  await expect(page.getByText('Something went wrong, we could not save your details')).toBeVisible();

  const isins = page.getByText('Enter ISIN Code *');
  await expect(isins).toHaveCount(2);
  for (const at of [0, 1]) {
    await isins.nth(at).click();
    await field(page, 'Enter Name / ISIN').pressSequentially('fund');
    await page
      .getByText(/^ISIN: /)
      .nth(at)
      .click();
    await expect(field(page, 'Enter Name / ISIN')).toBeHidden();
  }
  await press(page, 'Submit');
  await expect(page.getByText('Details saved successfully')).toBeVisible();
  await expect(page.getByText('Capital gain summary')).toBeVisible();
  await expect(unfinished).toBeHidden();
  const completed = ['BLUECHIP GROWTH REG', 'SHORT DURATION DIR', 'BALANCED ADV FUND G'];
  const { sales } = await enter(journey, 'nina');
  expect(sales.map(({ record }) => record.descriptionOfAsset)).toEqual(completed);

  // By an old link.
  await open(journey, 'CGDocAdditionalDetails');
  await expect(page.getByText(/^This report needs no more details/)).toBeVisible();
  await press(page, 'Done');
  await expect(page.getByText('Capital gain summary')).toBeVisible();
});

test('the search for a fund that a statement does not identify says when there are no results', async ({
  page,
  journey,
}) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await pickStatement(page, 'missing-isin.xlsx');
  await press(page, 'Upload');
  const isins = page.getByText('Enter ISIN Code *');
  await isins.first().click({ timeout: 25_000 });
  const input = field(page, 'Enter Name / ISIN');
  const hit = page.getByText(/^ISIN: /).first();
  const [unknown, failed] = [page.getByText('Nothing found.'), page.getByText('We could not search.')];
  /** The results of the last search are gone. */
  const searchesForAnother = async (fund: 'first' | 'last') => {
    await page.goBack();
    await expect(input).toBeHidden();
    await isins[fund]().click();
    await expect(input).toHaveValue('');
  };
  await input.pressSequentially('qqqq');
  await expect(unknown).toBeVisible();
  await page.route('**/search/**', (route) => route.abort());
  await input.fill('fund');
  await expect(failed).toBeVisible();
  await expect(unknown).toBeHidden();
  await searchesForAnother('last');
  await expect(failed).toBeHidden();
  await input.fill('fund');
  await expect(failed).toBeVisible();
  await page.unroute('**/search/**');
  await expect(hit).toBeVisible();
  await expect(failed).toBeHidden();
  await searchesForAnother('first');
  await expect(hit).toBeHidden();
});

test('a double tap discards one of two unfinished reports', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  for (const name of ['first-missing-isin.xlsx', 'second-missing-isin.xlsx']) {
    await pickStatement(page, name);
    await press(page, 'Upload');
    await expect(page.getByText('BLUECHIP GROWTH REG')).toBeVisible({ timeout: 15_000 });
    await page.goBack();
    await expect(page.getByText(`The sales in ${name} are not in your return yet`)).toBeVisible();
  }
  await page.getByRole('button', { name: 'Discard' }).first().dblclick();
  await expect(page.getByText('The sales in first-missing-isin.xlsx')).toBeHidden();
  await expect(page.getByText('The sales in second-missing-isin.xlsx')).toBeVisible();
});

test('a statement whose answer is lost is not shown as failed', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await pickStatement(page, 'gains.pdf');
  await journey.next('uploadFile', { kind: 'lose' });
  await journey.next('reads', { kind: 'lose' });
  await press(page, 'Upload');
  await expect(page.getByText('Details parsed successfully')).toBeVisible();
  await expect(page.getByText('Capital gain summary')).toBeVisible();
});

test('a user is not asked to upload a statement again while the server can not report its progress', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await pickStatement(page, 'missing-pan.pdf');
  await journey.next('reads', { kind: 'fail', status: 503, times: 99 });
  await press(page, 'Upload');
  await expect(page.getByText('Parsing missing-pan.pdf')).toBeVisible();
  await journey.advanceUntil(page.getByText(/^We can’t reach the server at the moment\. It goes on reading your file/));
  await journey.sandbox.ask('mend');
  await journey.advanceUntil(page.getByText('This report names no PAN. Is it yours?'));
  await press(page, 'Confirm');
  await journey.advanceUntil(page.getByText('Capital gain summary'));
});

for (const [name, message, found = 'Capital gain summary'] of [
  ['slow.pdf', 'slow.pdf has been read into your tax return.'],
  ['slow-failed-rows.pdf', /^slow-failed-rows.pdf has been read, but not all of its rows/],
  ['slow-missing-isin.xlsx', /^slow-missing-isin.xlsx is not in your tax return yet/, 'Add details'],
] as const) {
  test(`a user who goes back while ${name} is being read is told the outcome, and finds it there`, async ({
    page,
    journey,
  }) => {
    await journey.start('nina');
    await open(journey, 'CapitaGainsMainEntry');
    await pickStatement(page, name);
    await press(page, 'Upload');
    await expect(page.getByText(`Parsing ${name}`)).toBeVisible();
    await page.goBack();
    await expect(page.getByText(message)).toBeVisible();
    await expect(page.getByText(found)).toBeVisible();
  });
}

for (const [name, message, found = 'Capital gain summary'] of [
  ['slow.pdf', 'slow.pdf has been read into your tax return.'],
  ['missing-isin.xlsx', /^missing-isin.xlsx is not in your tax return yet/, 'Add details'],
] as const) {
  test(`a user whose app ended while ${name} was being read is told the outcome`, async ({ page, journey }) => {
    await journey.start('nina');
    await open(journey, 'CapitaGainsMainEntry');
    await pickStatement(page, name);
    await press(page, 'Upload');
    await expect.poll(async () => (await journey.stored()).ERRANDS).toContain('"question"');
    await page.reload();
    await expect(page.getByText(message)).toBeVisible();
    await expect.poll(async () => (await journey.stored()).ERRANDS).toBe('[]');
    await open(journey, 'CapitaGainsMainEntry');
    await expect(page.getByText(found)).toBeVisible();
  });
}

test('on another screen, the message about a statement or a failed save names what it is about', async ({
  page,
  journey,
}) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await pickStatement(page, 'slow.pdf');
  await press(page, 'Upload');
  await expect(page.getByText('Parsing slow.pdf')).toBeVisible();
  await journey.sandbox.ask('link', { url: '/feedback' });
  await expect(page.getByText('Upload Document: Details parsed successfully')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Capital gain summary')).toBeVisible();

  await open(journey, 'HousePropertyForm');
  await field(page, 'Interest paid on loan for this house property').fill('90000');
  const release = await delay(page, 'updateHouseProperty');
  await journey.next('updateHouseProperty', { kind: 'refuse', message: 'Not now' });
  await press(page, 'DONE');
  await journey.sandbox.ask('link', { url: '/feedback' });
  await expect(page.getByText('How can we improve?')).toBeVisible();
  release();
  await expect(page.getByText('House Property: Something went wrong, we could not save your details')).toBeVisible();
});

test('a refused statement that the user has left is not mistaken for the one that is being read', async ({
  page,
  journey,
}) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await pickStatement(page, 'slow-wrong-pan.pdf');
  await press(page, 'Upload');
  await expect(page.getByText('Parsing slow-wrong-pan.pdf')).toBeVisible();
  await page.goBack();
  await pickStatement(page, 'slow.pdf');
  await press(page, 'Upload');
  const why = 'slow-wrong-pan.pdf: The PAN of this report is not yours. Nothing in your tax return has changed.';
  await expect(page.getByText(why)).toBeVisible();
  await expect(page.getByText('Capital gain summary')).toBeVisible({ timeout: 15_000 });
});

test('a statement from the site that the guide names is read', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await press(page, 'Mutual funds');
  await page.getByText('myCams', { exact: true }).click();
  await press(page, 'Upload P&L');
  const file = await downloadStatement(page, () => page.getByText('Capital-Gain&Capital-Loss-statement').click());
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, 'Upload report')]);
  await chooser.setFiles({ ...file, mimeType: 'text/csv' });
  await press(page, 'Upload');
  await expect(page.getByText('Capital gain summary')).toBeVisible({ timeout: 15_000 });
  await expect(page.getByText('₹ 30,100')).toBeVisible();
});

test('the sign-in page of a broker does not open after the user has chosen another one', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await press(page, 'Equity shares');
  await page.getByText('Paytm', { exact: true }).click();
  const release = await delay(page, 'loginLink');
  const answered = page.waitForResponse((answer) => Boolean(answer.request().postData()?.includes('loginLink')));
  await press(page, 'Login and import');
  await page.getByText('Upstox', { exact: true }).click();
  await expect(page.getByText('Login and import')).toBeHidden();
  release();
  await (await answered).finished();
  await press(page, 'Upload P&L');
  await expect(page.getByText('You have to upload the Tax Report')).toBeVisible();
  await expect(page.getByText('Login & Import')).toBeHidden();
});
