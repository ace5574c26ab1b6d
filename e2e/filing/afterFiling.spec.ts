import { delay, enter, expect, open, press, test } from './filing';

test('a filed return is followed from its e-verification to the refund', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'filed' });
  await journey.start('nina');
  await open(journey, 'UnifiedDashboardFiling');
  await page.getByText('ITR filed for AY 2023-24').waitFor();
  await page.getByRole('button', { name: 'IT Return status' }).click();
  await expect(page.getByText('ITR e-Filed')).toBeVisible();
  await page.getByText('e-Verify Now').click();
  await press(page, 'Proceed to e-verify');
  await page.getByLabel('One-time code').fill(await journey.codeFor('9820011001'));
  await press(page, 'Submit OTP');
  await expect(page.getByText('e-verification done')).toBeVisible();

  await open(journey, 'LifeCycleReturnsList');
  await expect(page.getByText('e-Verification Successful')).toBeVisible();
  await expect(page.getByText('Refund Successful')).toBeHidden();
  // The user looks at the open page again a month later.
  await journey.inBackground({ days: 31 });
  await expect(page.getByText('Refund Successful')).toBeVisible();
  await open(journey, 'itrHistory');
  await expect(page.getByText('AY 2023')).toBeVisible();
  await open(journey, 'LifeCycleReturnsList');
  await expect(page.getByText('Refund Successful')).toBeVisible();
  await press(page, 'Go Home');
  await expect(page.getByRole('tab', { name: 'Home', selected: true })).toBeVisible();
  // No page of the return is left below Home.
  await page.goBack();
  await expect(page.getByText('Press again to exit the app')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('a user who changes the bank account of a filed return is told that this is not sent', async ({
  page,
  journey,
}) => {
  const promise = 'You will get refund to this bank account if eligible';
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund' });
  await journey.start('asha');
  await open(journey, 'BankInfoDashboard');
  await expect(page.getByText(promise)).toBeVisible();
  const note = page.getByText('Your return is filed. What you change here is not sent');
  await expect(note).toBeHidden();
  // The return is filed on another phone in the meantime.
  await journey.inBackground({ hours: 1 }, () => journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'filed' }));
  await expect(note).toBeVisible();
  await expect(page.getByText(promise)).toBeHidden();
  for (const tab of ['Personal Info', 'Income Sources', 'Deductions', 'Taxes Paid']) {
    await page.getByRole('tab', { name: tab }).click();
    await expect(note).toBeVisible();
  }
});

test('of several filings the user chooses one', async ({ page, journey }) => {
  await journey.start('kabir');
  // As from a card about the refund. It leads to the list.
  await open(journey, 'itrRefund');
  await page.getByText('Revised Filing').click();
  await expect(page.getByText('Revised e-Filing')).toBeVisible();
  await press(page, 'Download Report');
  await expect(page.getByText('Successfully downloaded your report.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Download Report' })).toBeEnabled();
  // The list shows at once, however long the tax office takes.
  await journey.next('/tallix/paytax/y2023/0/GetItrLifeCycle', { kind: 'hold', times: 3 });
  await press(page, 'Back');
  await page.getByText('Original Filing').click();
  await expect(page.getByText('ITR e-Filed')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Download Report' })).toBeHidden();
  await journey.sandbox.ask('mend');
  // When the user comes back, the tax office is asked again.
  const answered = page.waitForResponse(async (answer) => /"itrStatus"/.test(await answer.text().catch(() => '')));
  await journey.inBackground({ minutes: 10 });
  await (await answered).finished();
  await journey.device({});
  await expect(page.getByText('ITR e-Filed')).toBeVisible();
});

test('two reports that are downloaded at the same time are each named in their message', async ({ page, journey }) => {
  const files: string[] = [];
  page.on('download', (download) => files.push(download.suggestedFilename()));
  await journey.start('kabir');
  await open(journey, 'itrHistory');
  const download = page.getByRole('button', { name: 'Download Report' });
  const address = (year: number) => `/tallix/paytax/y${year}/0/CompleteReportVontra`;
  await journey.next(address(2022), { kind: 'fail', status: 503 });
  const [letFail, letCome] = [await delay(page, address(2022)), await delay(page, address(2023))];
  await download.nth(1).click();
  await download.first().click();
  // Pressing again during the download gets the file once.
  await download.first().click();
  letFail();
  await expect(page.getByText("AY 2022: Couldn't download your report")).toBeVisible();
  letCome();
  await expect(page.getByText('AY 2023: Successfully downloaded your report.')).toBeVisible();
  expect(files).toEqual(['ITR-Computation-Report-ay2023.pdf']);
  await download.first().click();
  await expect.poll(() => files).toHaveLength(2);
});

for (const [what, path, message] of [
  [
    'the pages of the return',
    '/tallix/apiv1/sketchassignment/schema',
    /^There was some difficulty in pulling your ITR details/,
  ],
  ['what they show', '/filing/graphql', /^Unable to connect to the server/],
] as const) {
  test(`a filed return shows by itself once there is a connection again: ${what}`, async ({ page, journey }) => {
    await journey.next(path, { kind: 'fail', status: 0, times: 99 });
    await journey.start('arjun');
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    await journey.device({ online: false });
    await open(journey, 'LifeCycleReturnsList');
    await expect(page.getByText(message)).toBeVisible();
    await journey.sandbox.ask('mend', {});
    await journey.device({ online: true });
    await expect(page.getByText(/^Acknowledgement Number:/)).toBeVisible();
  });
}

for (const [path, message] of [
  ['/tallix/apiv1/sketchassignment/schema', /^There was some difficulty in pulling your ITR details/],
  ['/filing/graphql', /^Unable to connect to the server/],
  ['/tallix/paytax/y2023/0/GetItrLifeCycle', /It is taking longer than usual!/],
] as const) {
  test(`an open page shows a filed return once there is an answer again from ${path}`, async ({ page, journey }) => {
    await page.clock.install();
    await journey.next(path, { kind: 'fail', status: 503, times: 99 });
    await journey.start('arjun');
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    await open(journey, 'LifeCycleReturnsList');
    await expect(page.getByText(message)).toBeVisible();
    await journey.sandbox.ask('mend', {});
    await page.clock.runFor(31_000);
    await expect(page.getByText(/^Acknowledgement Number:/)).toBeVisible();
  });
}

test('says so when the tax office does not answer', async ({ page, journey }) => {
  await journey.start('kabir');
  await journey.next('/tallix/paytax/y2023/0/GetItrLifeCycle', { kind: 'fail', status: 503 });
  await open(journey, 'LifeCycleReturnsList');
  await page.getByText('Income Tax e-Filing').waitFor();
  await expect(page.getByText('It is taking longer than usual!')).toBeVisible();
  await journey.inBackground({ minutes: 10 });
  await expect(page.getByText('Choose Your Filing')).toBeVisible();
});

test('the tab of tax returns shows a return that was filed since it was opened', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund' });
  await journey.start('asha');
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await page.getByText('Tax Filing', { exact: true }).click();
  await page.getByText('Resume ITR filing for AY 2023-24').waitFor();
  await open(journey, 'TaxSummary');
  await press(page, 'Proceed to file');
  await press(page, 'Proceed to e-filing');
  await press(page, 'DONE');
  await expect(page.getByText('ITR filed for AY 2023-24')).toBeVisible();
  await expect(page.getByText('Resume ITR filing for AY 2023-24')).toBeHidden();
  await expect(page.getByText('e-Verify ITR')).toBeVisible();
  const { filings } = await enter(journey, 'asha');
  await expect(page.getByText(filings[0]?.acknowledgment ?? 'none')).toBeVisible();
  await page.getByText('Tax Calculator').click();
  await expect(page.frameLocator('iframe[title="Web page"]').getByLabel('Income of the year')).toBeVisible();
});

test('a return that was e-verified on another page shows as verified in its status', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'filed' });
  await journey.start('nina');
  await open(journey, 'FilingEntryScreen');
  await expect(page.getByText('E-verify your returns within 30 days from the date of filing.')).toBeVisible();
  await press(page, 'Check ITR Status');
  await expect(page.getByText('e-Verify Now')).toBeVisible();
  await journey.sandbox.ask('link', { url: '/everify' });
  await press(page, 'Proceed to e-verify');
  await page.getByLabel('One-time code').fill(await journey.codeFor('9820011001'));
  await press(page, 'Submit OTP');
  await expect(page.getByText('e-verification done')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('e-Verification Successful')).toBeVisible();
  await expect(page.getByText('e-Verify Now')).toBeHidden();
});

test('two returns that were revised on one day are told apart by their numbers', async ({ page, journey }) => {
  await page.route('**/tallix/paytax/**', async (route) => {
    const response = await route.fetch();
    const answer = (await response.text()).replace(/"filingTypeCd":"O"/g, '"filingTypeCd":"R"');
    const day = /"ackDt":"[^"]*"/.exec(answer)?.[0] ?? '';
    await route.fulfill({ response, body: answer.replace(/"ackDt":"[^"]*"/g, day) });
  });
  await journey.start('kabir');
  await open(journey, 'LifeCycleReturnsList');
  await expect(page.getByText('Revised Filing')).toHaveCount(2);
  const numbers = await page.getByText(/^Acknowledgement number \d+$/).allInnerTexts();
  expect(new Set(numbers).size).toBe(2);
});
