import type { Page } from '@playwright/test';
import { delay, enter, expect, field, NOT_SAVED, open, press, sheet, test, UNREACHED } from './filing';

const seen = async (page: Page, ...texts: string[]) => {
  for (const text of texts) await expect(page.getByText(text, { exact: true }).first()).toBeVisible();
};

const fillIn = async (page: Page, values: { [title: string]: string }) => {
  for (const [title, value] of Object.entries(values)) await field(page, title).pressSequentially(value);
};

test('a share sale is entered by hand, and deleted with all shares', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey);
  await press(page, 'Add Capital Gains Income');
  await expect(page.getByText('Capital gain summary')).toBeHidden();
  await press(page, 'Equity shares');
  await press(page, 'Add manually equity share sale');
  await expect(page.getByText(/^Type of/)).toHaveText('Type of Share');
  await fillIn(page, { 'Date of Sale *': '10062022', 'Date of Purchase *': '10012020' });
  await press(page, 'Next');

  await fillIn(page, {
    'Description of Asset Sold *': 'Infinia Systems',
    'Total Sale Price *': '200000',
    'Transfer Expenses': '1000',
    'Total purchase price *': '120000',
  });
  await press(page, 'Save');
  await seen(page, 'Capital gain summary', 'Long term funds', '₹ 79,000');

  await page.getByText('View details').click();
  await seen(page, 'Long Term Capital Gain', 'Infinia Systems', 'Shares/MF', '₹ 79,000');
  await expect(page.getByText('Short Term Capital Gain')).toBeHidden();

  await press(page, 'Delete Capital Gains');
  await page.getByText('Delete all shares').click();
  await seen(page, 'Are you sure you want to delete the All the Shares?');
  await journey.next('deleteAllShares', { kind: 'fail', status: 500 });
  await press(sheet(page), 'Delete');
  await seen(page, NOT_SAVED);
  await press(sheet(page), 'Delete');
  await seen(page, 'Successfully deleted All Share entries', 'Add capital gains income');
  await expect(page.getByText('Capital gain summary')).toBeHidden();
  expect((await enter(journey, 'nina')).sales).toEqual([]);
});

test('a sale shows what it costs to leave out its transaction tax, until that is marked', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'nina', stage: 'refund' });
  const dates = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022' };
  const prices = { descriptionOfAsset: 'Infinia Systems', totalSalePrice: '220000', purchasePrice: '120000' };
  await enter(journey, 'nina', [['updateShare', { share: { ...dates, ...prices } }]]);
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  // 10 % of one lakh, which is free if the sale is marked, and the cess.
  const counts = 'as sold without the securities transaction tax (STT), which costs you ₹ 10,400';
  await expect(page.getByText(`Some shares count ${counts}`)).toBeVisible();
  await page.getByText('View details').click();
  await page.getByText(`Counts ${counts}`).click();
  await page.getByRole('checkbox', { name: 'I have paid the STT' }).click();
  await press(page, 'Save');
  await expect(page.getByText('₹ 1,00,000').last()).toBeVisible();
  await expect(page.getByText(/securities transaction tax/)).toBeHidden();
});

for (const [what, turnTo] of [
  ['leaves', async () => {}],
  [
    'opens the question about the funds',
    async (page: Page) => {
      await press(page, 'Delete Capital Gains');
      await page.getByText('Delete all mutual funds').click();
      await seen(page, 'Are you sure you want to delete the All the Mutual Funds?');
    },
  ],
  [
    'goes back to Home',
    async (page: Page) => {
      await page.goBack();
      await press(page, 'Yes');
      await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    },
  ],
] as const) {
  test(`a user who does not wait until all shares are deleted and ${what} is told when they are`, async ({
    page,
    journey,
  }) => {
    const share = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022', totalSalePrice: '200000' };
    await enter(journey, 'nina', [['updateShare', { share }]]);
    await journey.start('nina');
    await open(journey, 'CapitalGainsForm');
    await press(page, 'Delete Capital Gains');
    await page.getByText('Delete all shares').click();
    const release = await journey.hold('deleteAllShares');
    await press(sheet(page), 'Delete');
    await expect(sheet(page).getByRole('button', { name: 'Delete' })).toBeHidden();
    await expect(async () => {
      await page.goBack();
      await expect(sheet(page)).toBeHidden({ timeout: 1000 });
    }).toPass({ timeout: 15_000 });
    await turnTo(page);
    await release();
    await expect(page.getByText(/Successfully deleted All Share entries$/)).toBeVisible();
  });
}

test('shares from before 2018 need their value of that time, and their ISIN can be looked up', async ({
  page,
  journey,
}) => {
  const dates = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022' };
  const share = { ...dates, isSttPaid: true };
  await enter(journey, 'nina', [['updateShare', { share }]]);
  await journey.start('nina');
  await open(journey, 'CapitalGainsForm');
  await page.getByText('Shares/MF').click();
  await expect(field(page, 'Total Sale Price *')).toBeVisible();
  // The fields change once the user leaves the date. Input that is typed before that is kept.
  await journey.next('updateShare', { kind: 'delay', milliseconds: 1000 });
  await field(page, 'Date of Purchase *').fill('10/01/2016');
  await field(page, 'Transfer Expenses').fill('1000');
  await fillIn(page, {
    'Number of shares/units *': '100',
    'Sales price per share/unit *': '2000',
    'Fair Market Value Per Share': '1500',
  });
  await expect(field(page, 'Transfer Expenses')).toHaveValue('₹ 1,000');
  await expect(field(page, 'Total Sale Price *')).toBeHidden();

  await page.getByText('Search for ISIN / Fund Name').click();
  await field(page, 'Enter Fund Name / ISIN').fill('Infosys');
  const isin = page.getByText(/^ISIN: /).first();
  const found = (await isin.textContent())?.replace('ISIN: ', '') ?? '';
  await journey.next('updateShare', { kind: 'fail', status: 500 });
  await isin.click();
  await seen(page, NOT_SAVED);
  await isin.click();
  await expect(field(page, 'Enter ISIN Code *')).toHaveValue(found);
  // Picked again, it replaces what was typed over it.
  await field(page, 'Enter ISIN Code *').fill('INE');
  await page.getByText('Search for ISIN / Fund Name').click();
  await field(page, 'Enter Fund Name / ISIN').fill('Infosys');
  await isin.click();
  await expect(field(page, 'Enter ISIN Code *')).toHaveValue(found);
  await press(page, 'Save');
  // 100 × (2000 - 1500) - 1000.
  await seen(page, 'Infosys', '₹ 49,000');
});

for (const [what, goesWrong] of [
  ['while it is being saved', false],
  ['after its answer was lost', true],
] as const) {
  test(`a new sale whose date is corrected ${what} is saved once`, async ({ page, journey }) => {
    await journey.start('nina');
    await open(journey, 'CapitaGainsMainEntry');
    await press(page, 'Land or building property');
    await fillIn(page, { 'Date of Sale *': '10062022', 'Date of Purchase *': '10012015' });
    const correct = () => field(page, 'Date of Purchase *').fill('10/01/2016');
    if (goesWrong) {
      await journey.next('updateLandProperty', { kind: 'lose', times: 2 });
      await press(page, 'Next');
      await seen(page, UNREACHED);
      await correct();
      await press(page, 'Next');
    } else {
      const release = await journey.hold('updateLandProperty');
      await press(page, 'Next');
      await correct();
      await release();
    }
    await expect(field(page, 'Total Sale Price *')).toBeVisible();
    await expect(field(page, 'Date of Purchase')).toHaveValue('10/01/2016');
    expect((await enter(journey, 'nina')).sales).toMatchObject([{ record: { dateOfPurchase: '10/01/2016' } }]);
  });
}

test('a new sale that the server saves after the gateway timed out is listed once, and not after its deletion', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.start('nina');
  await open(journey);
  await press(page, 'Add Capital Gains Income');
  await press(page, 'Equity shares');
  await press(page, 'Add manually equity share sale');
  await fillIn(page, { 'Date of Sale *': '10062022', 'Date of Purchase *': '10012020' });
  await journey.next('updateShare', { kind: 'late', seconds: 30 });
  await press(page, 'Next');
  await fillIn(page, {
    'Description of Asset Sold *': 'Infinia Systems',
    'Total Sale Price *': '200000',
    'Total purchase price *': '120000',
  });
  await press(page, 'Save');
  await journey.advanceUntil(page.getByText('Capital gain summary'));
  await journey.advance({ seconds: 60 });
  const { sales } = await enter(journey, 'nina');
  expect(sales).toMatchObject([{ record: { descriptionOfAsset: 'Infinia Systems' } }]);

  // A sale that was deleted in the meantime does not come back either.
  await press(page, 'Stock Options/RSUs');
  await fillIn(page, { 'Date of Sale *': '10072022', 'Date of Purchase *': '10012020' });
  await journey.next('updateShare', { kind: 'late', seconds: 30 });
  await press(page, 'Next');
  await field(page, 'Description of Asset Sold *').waitFor();
  await page.goBack();
  await page.getByText('View details').click();
  await press(page, 'Delete Capital Gains');
  await page.getByText('Delete all entries').click();
  await press(sheet(page), 'Delete');
  await journey.advanceUntil(page.getByText('Successfully deleted All capital gain entries'));
  await journey.advance({ seconds: 60 });
  expect((await enter(journey, 'nina')).sales).toEqual([]);
});

test('a plot is sold with its costs and buyers, and one of two investments exempts the gain', async ({
  page,
  journey,
}) => {
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await press(page, 'Land or building property');
  await fillIn(page, { 'Date of Sale *': '10062022', 'Date of Purchase *': '10012015' });
  // Trying again after a lost answer still saves one sale.
  await journey.next('updateLandProperty', { kind: 'lose', times: 2 });
  await press(page, 'Next');
  await seen(page, UNREACHED);
  await press(page, 'Next');
  await fillIn(page, { 'Total Sale Price *': '1000000', 'Total purchase price *': '400000', 'Pincode *': '560034' });
  await expect(field(page, 'Town / City *')).toHaveValue(/Bengaluru|Bangalore/);

  await press(page, 'Add Cost of Improvement');
  await fillIn(page, { Description: 'Fence', Expenses: '50000' });
  await press(sheet(page), 'DONE');
  await expect(page.getByText('Fence : ₹ 50,000')).toBeVisible();
  await press(page, 'Add Property Buyer Details');
  await fillIn(page, { Name: 'Asha Rao', PAN: 'almpr2741r', 'Amount Paid': '1000000' });
  await press(sheet(page), 'DONE');
  await expect(page.getByText('Asha Rao : ₹ 10,00,000')).toBeVisible();

  await press(page, 'Add section 54 investment');
  await fillIn(page, { 'Cost of new residential house property purchased during the year': '200000' });
  await press(sheet(page), 'Save');
  const investment = page.getByText('Section 54 investment', { exact: true });
  await expect(investment).toBeVisible();
  await expect(page.getByText('Add section 54EC investment')).toBeVisible();
  await expect(page.getByText('Add section 54F investment')).toBeHidden();
  await expect(sheet(page)).toBeHidden();
  await press(page, 'Save');
  await seen(page, 'Capital gain summary');
  // 4,00,000 × 331 ÷ 240 = 5,51,667; 10,00,000 − 5,51,667 − 50,000 − 2,00,000. It is both the long term gain and the total.
  await expect(page.getByText('₹ 1,98,333', { exact: true })).toHaveCount(2);

  await page.getByText('View details').click();
  await page.getByText('Land/Property').click();
  await investment.click();
  await press(sheet(page), 'Delete section 54 investment');
  await expect(page.getByText('Add section 54F investment')).toBeVisible();
  const { sales } = await enter(journey, 'nina');
  const propertyBuyers = [{ pAN: 'ALMPR2741R' }];
  expect(sales).toMatchObject([{ record: { totalSalePrice: '1000000', propertyBuyers, exemptionUs54: null } }]);
});

test('a sale says what is wrong with its buyers and with bonds that were bought too late, until it is corrected', async ({
  page,
  journey,
}) => {
  const exemptionUs54EC = { costOfNewAsset: '400000', dateOfAcquisitionOfAsset: '11/12/2022' };
  const dates = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022' };
  const propertyBuyers = ['60', '60'].map((percentage) => ({ nameOfBuyer: 'Asha Rao', percentage }));
  const landProperty = { ...dates, totalSalePrice: '1000000', purchasePrice: '0', exemptionUs54EC, propertyBuyers };
  await enter(journey, 'nina', [['updateLandProperty', { landProperty }]]);
  await journey.start('nina');
  // Missing and wrong values only show after the return was reviewed.
  await open(journey, 'TaxSummary');
  await page.getByText('Capital gains', { exact: true }).click();
  await seen(page, '₹ 10,00,000');
  await page.getByText('Land/Property').click();
  const investment = page.getByRole('button', { name: /^Section 54EC investment/ });
  await expect(investment).toContainText('There are errors in this section');
  await investment.click();
  await seen(page, 'Only bonds bought within six months after the sale free the gain');
  await field(page, 'Date of investment').fill('10/12/2022');
  await press(sheet(page), 'Save');
  await expect(sheet(page)).toBeHidden();
  await expect(investment).not.toContainText('There are errors in this section');

  const buyers = page.getByRole('button', { name: /^Property Buyer Details/ });
  await buyers.last().click();
  await seen(page, 'The shares of all buyers come to 120 %, which is more than the whole');
  await field(page, 'Ownership %').fill('40');
  await press(sheet(page), 'DONE');
  await expect(page.getByText('There are errors in this section')).toHaveCount(0);
  await press(page, 'Save');
  await seen(page, '₹ 6,00,000');
});

test('closing a sheet discards everything that was typed into it', async ({ page, journey }) => {
  const landProperty = {
    dateOfPurchase: '10/01/2015',
    dateOfSale: '10/06/2022',
    totalSalePrice: '9000000',
    purchasePrice: '1000000',
  };
  await enter(journey, 'nina', [['updateLandProperty', { landProperty }]]);
  await journey.start('nina');
  await open(journey, 'CapitalGainsForm');
  await page.getByText('Land/Property').click();
  const typedAndClosed = async (button: string, typed: { [title: string]: string }) => {
    await press(page, button);
    await fillIn(page, typed);
    await page.keyboard.press('Escape');
    await expect(sheet(page)).toBeHidden();
  };
  const cost = 'Cost of new residential house property purchased during the year';
  await typedAndClosed('Add section 54 investment', { [cost]: '3000000' });
  await typedAndClosed('Add Cost of Improvement', { Description: 'Fence', Expenses: '50000' });
  await typedAndClosed('Add Property Buyer Details', { Name: 'Asha Rao', 'Amount Paid': '9000000' });
  // It is also gone when the sheet is opened again.
  await press(page, 'Add section 54 investment');
  await expect(field(sheet(page), cost)).toHaveValue('');
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await field(page, 'Transfer Expenses').fill('1000');
  await press(page, 'Save');
  await seen(page, 'Land/Property');
  const { record } = (await enter(journey, 'nina')).sales[0] ?? {};
  const { transferExpenses, exemptionUs54, expendituresOnAsset, propertyBuyers } = record as Record<string, unknown>;
  expect(transferExpenses).toBe('1000');
  expect([exemptionUs54 ?? null, expendituresOnAsset ?? [], propertyBuyers ?? []]).toEqual([null, [], []]);
});

test('an investment that its sheet could not save is saved with the form', async ({ page, journey }) => {
  const landProperty = { dateOfPurchase: '10/01/2015', dateOfSale: '10/06/2022', totalSalePrice: '9000000' };
  await enter(journey, 'nina', [['updateLandProperty', { landProperty }]]);
  await journey.start('nina');
  await open(journey, 'CapitalGainsForm');
  await page.getByText('Land/Property').click();
  await press(page, 'Add section 54 investment');
  await fillIn(page, { 'Cost of new residential house property purchased during the year': '3000000' });
  await journey.next('updateLandProperty', { kind: 'fail', status: 500 });
  await press(sheet(page), 'Save');
  await seen(page, NOT_SAVED);
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await press(page, 'Save');
  await seen(page, 'Land/Property');
  const { sales } = await enter(journey, 'nina');
  expect(sales).toMatchObject([{ record: { exemptionUs54: { costOfNewAsset: '3000000' } } }]);
});

test('late answers leave the open sheet alone, and one investment excludes the other at once', async ({
  page,
  journey,
}) => {
  const landProperty = {
    dateOfPurchase: '10/01/2015',
    dateOfSale: '10/06/2022',
    totalSalePrice: '9000000',
    purchasePrice: '1000000',
  };
  await enter(journey, 'nina', [['updateLandProperty', { landProperty }]]);
  await journey.start('nina');
  await open(journey, 'CapitalGainsForm');
  await page.getByText('Land/Property').click();

  // Leaving the date field saves it, and the form is refetched.
  const dated = await journey.hold('updateLandProperty');
  await field(page, 'Date of Sale').fill('11/06/2022');
  await press(page, 'Add Property Buyer Details');
  await fillIn(page, { Name: 'Asha Rao', 'Ownership %': '33.33' });
  await dated();
  await fillIn(page, { 'Amount Paid': '9000000' });
  await press(sheet(page), 'DONE');
  await expect(page.getByText('Asha Rao : ₹ 90,00,000')).toBeVisible();
  await expect(sheet(page)).toBeHidden();

  const invested = await journey.hold('updateLandProperty');
  await press(page, 'Add section 54 investment');
  await fillIn(page, { 'Cost of new residential house property purchased during the year': '200000' });
  await press(sheet(page), 'Save');
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await expect(page.getByText('Section 54 investment', { exact: true })).toBeVisible();
  await expect(page.getByText('Add section 54F investment')).toBeHidden();
  await invested();

  // "Save" goes back, unless the user has continued typing.
  const saved = await journey.hold('updateLandProperty');
  await press(page, 'Save');
  await press(page, 'Add Cost of Improvement');
  await fillIn(page, { Description: 'Fence' });
  await saved();
  await fillIn(page, { Expenses: '50000' });
  await press(sheet(page), 'DONE');
  await expect(page.getByText('Fence : ₹ 50,000')).toBeVisible();
  await expect(sheet(page)).toBeHidden();
  const { record } = (await enter(journey, 'nina')).sales[0] ?? {};
  expect(record).toMatchObject({
    dateOfSale: '11/06/2022',
    propertyBuyers: [{ nameOfBuyer: 'Asha Rao', percentage: '33.33' }],
    exemptionUs54: { costOfNewAsset: '200000' },
    expendituresOnAsset: [{ amount: '50000' }],
  });
});

test('a sale gets the town of its PIN code, though the form was refetched during the lookup', async ({
  page,
  journey,
}) => {
  const landProperty = { dateOfPurchase: '10/01/2015', dateOfSale: '10/06/2022', totalSalePrice: '9000000' };
  await enter(journey, 'nina', [['updateLandProperty', { landProperty }]]);
  await journey.start('nina');
  await open(journey, 'CapitalGainsForm');
  await page.getByText('Land/Property').click();
  const release = await delay(page, '560034');
  await field(page, 'Pincode *').fill('560034');
  await field(page, 'Date of Sale').fill('11/06/2022');
  const isReading = (sent: string | null) => /landProperty/.test(sent ?? '') && !/mutation/.test(sent ?? '');
  const refetchQueries = page.waitForResponse((answer) => isReading(answer.request().postData()));
  await field(page, 'Transfer Expenses').focus();
  await refetchQueries;
  release();
  await expect(field(page, 'Town / City *')).toHaveValue('Bengaluru');
});

test('the last of 200 sales can be found and corrected, and stays in view', async ({ page, journey }) => {
  const sale = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022', totalSalePrice: '200000', isSttPaid: true };
  const sales = Array.from({ length: 200 }, (_, index) => ({ ...sale, descriptionOfAsset: `Share ${index + 1}` }));
  await enter(
    journey,
    'nina',
    sales.map((share) => ['updateShare', { share }]),
  );
  await journey.start('nina');
  await open(journey, 'CapitalGainsForm');
  await page.getByText('Share 1', { exact: true }).hover();
  const last = page.getByText('Share 200', { exact: true });
  // Only the rows near the visible ones are rendered.
  await expect(last).toHaveCount(0);
  await expect(async () => {
    await page.mouse.wheel(0, 20_000);
    await expect(last).toBeInViewport({ timeout: 500 });
  }).toPass();
  await last.click();
  await field(page, 'Total Sale Price *').fill('210000');
  await press(page, 'Save');
  await expect(page.getByText('₹ 2,10,000', { exact: true })).toBeInViewport();
  await expect(last).toBeInViewport();
});

test('gains that lack a sale because its save is pending say so', async ({ page, journey }) => {
  const sold = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022', purchasePrice: '120000' };
  const shares = ['200000', '150000'].map((totalSalePrice, index) => ({
    ...sold,
    totalSalePrice,
    descriptionOfAsset: `Share ${index + 1}`,
  }));
  await enter(
    journey,
    'nina',
    shares.map((share) => ['updateShare', { share }]),
  );
  await journey.start('nina');
  await open(journey, 'CapitaGainsMainEntry');
  await seen(page, '₹ 1,10,000');
  const behind = page.getByText('Adding your last change to these figures…');
  await page.getByText('View details').click();
  await page.getByText('Share 2').click();
  await field(page, 'Total Sale Price *').fill('170000');
  const release = await delay(page, 'updateShare');
  await press(page, 'Save');
  await page.goBack();
  await expect(behind).toBeVisible();
  // The page below says so as well, until the sale is saved.
  await page.goBack();
  await seen(page, 'Capital gain summary', '₹ 1,10,000');
  await expect(behind).toBeVisible();
  release();
  await seen(page, '₹ 1,30,000');
  await expect(behind).toBeHidden();
});

test('a sale that is dated before its purchase is reported at once, and prevents filing', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'refund', isClientOfIntermediary: true });
  await journey.start('asha');
  await open(journey, 'CapitaGainsMainEntry');
  const contradiction = page.getByText('The date of sale is before the date of purchase. Please correct one of them.');
  await press(page, 'Any other assets');
  await fillIn(page, { 'Date of Sale *': '10062022', 'Date of Purchase *': '10012023' });
  await press(page, 'Next');
  await fillIn(page, {
    'Description of Asset Sold *': 'Gold',
    'Sale Price *': '200000',
    'Total purchase price *': '190000',
  });
  await expect(contradiction).toBeVisible();
  await press(page, 'Save');
  await seen(page, 'Capital gain summary', '₹ 10,000');
  await open(journey, 'TaxSummary');
  await seen(page, 'Enter missing details');
  await page.getByText('Capital gains', { exact: true }).click();
  await page.getByText('There are errors in this sale. Please fix them').click();
  await expect(contradiction).toBeVisible();
  await field(page, 'Date of Purchase *').fill('10/01/2022');
  await field(page, 'Transfer Expenses').focus();
  await expect(contradiction).toBeHidden();
});
