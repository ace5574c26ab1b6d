import { enter, field, open, press } from './filing/filing';
import { delay, expect, test } from './journey';

test('filing is paid for with a coupon, and the payment page leads back to the return', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  for (const text of ['- ₹ 149.85', '₹ 152.85']) await expect(page.getByText(text)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Pay ₹ 1002.00 and e-File' })).toBeVisible();

  await journey.next('fetchItrPricing', { kind: 'refuse', message: 'Not now' });
  await page.getByText('View Coupons').click();
  await press(page, 'RETRY');
  const code = page.getByLabel('Coupon code');
  await code.fill('NOSUCHCODE');
  await expect(page.getByText('This coupon is not valid for your plan')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Apply', exact: true })).toBeDisabled();

  await page.getByRole('button', { name: 'FIRST100, apply' }).click();
  await expect(page.getByText('You Saved')).toBeVisible();
  await expect(page.getByText('₹ 100.00', { exact: true })).toBeVisible();
  await expect(page.getByText('You Saved')).toBeHidden();

  await journey.next('/filing/graphql', { kind: 'lose' });
  await page.getByRole('button', { name: 'Pay ₹ 1060.82 and e-File' }).click();
  await page.getByRole('button', { name: 'Got it!' }).click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: 'Pay ₹ 1060.82' }).click();
  await expect(site.getByText('Your plan is paid.')).toBeVisible();
  // Leaving by the arrow of the header does not undo the payment.
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await expect(page.getByText('E-Filing your Tax return').first()).toBeVisible();
});

test('a user who opens the return while they are paying files it by their own press', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  await page.getByRole('button', { name: /^Pay ₹/ }).click();
  await page.getByRole('button', { name: 'Got it!' }).click();
  await open(journey, 'SalaryFieldsForm');
  await field(page, 'Salary as per section 17(1) *').fill('1250000');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(field(page, 'TDS Deducted *')).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'Yes' }).click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: /^Pay ₹/ }).click();
  await expect(site.getByText('Your plan is paid.')).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await expect(page.getByText('Your plan is paid. You can file your return now.')).toBeVisible();
  await expect(page.getByText('My Tax Summary')).toBeVisible();
  // Opening the plan again does not file it either.
  await journey.open('TAX_FILING_CHECKOUT');
  await expect(page.getByText('My Tax Summary')).toHaveCount(1);
  expect((await enter(journey, 'asha')).filings).toHaveLength(0);
});

test('a return that was changed on another device while its plan is being paid is not filed', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall', isClientOfIntermediary: true });
  await journey.start('asha');
  await open(journey, 'TaxSummary');
  await press(page, 'Proceed to E-file');
  await press(page, 'Proceed');
  await page.getByRole('button', { name: /^Pay ₹/ }).click();
  await press(page, 'Got it!');
  const interestIncomeFromDepositsDetails = [{ narration: 'FD', amount: '20000' }];
  await enter(journey, 'asha', [['updateOtherIncome', { otherIncome: { interestIncomeFromDepositsDetails } }]]);
  const site = page.frameLocator('iframe[title="Web page"]');
  await site.getByRole('button', { name: /^Pay ₹/ }).click();
  await site.getByRole('link', { name: 'Back to your return' }).click();
  await expect(page.getByText('Your return was changed after you declared it, so it was not filed.')).toBeVisible();
  await expect(page.getByText('My Tax Summary')).toBeVisible();
  expect((await enter(journey, 'asha')).filings).toHaveLength(0);
});

test('a payment page that was open while the price rose first asks the user to confirm the new one', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  await page.getByRole('button', { name: /^Pay ₹/ }).click();
  await press(page, 'Got it!');
  const site = page.frameLocator('iframe[title="Web page"]');
  const pay = (price: string) => site.getByRole('button', { name: `Pay ₹ ${price}` });
  await expect(pay('1002.00')).toBeVisible();
  const share = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022', totalSalePrice: '200000' };
  await enter(journey, 'asha', [['updateShare', { share }]]);
  await pay('1002.00').click();
  await expect(pay('1503.50')).toBeVisible();
  expect((await enter(journey, 'asha')).plan).toMatchObject({ isPaid: false });
  await pay('1503.50').click();
  await expect(site.getByText('Your plan is paid.')).toBeVisible();
  expect((await enter(journey, 'asha')).plan).toMatchObject({ isPaid: true, amount: 1503.5 });
});

test('the price changes with the return', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Pay ₹ 1002.00 and e-File' }).waitFor();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Amount to Pay')).toBeHidden();
  const share = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022', totalSalePrice: '200000' };
  await enter(journey, 'asha', [['updateShare', { share }]]);
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Pay ₹ 1503.50 and e-File' })).toBeEnabled();
  // The introduction names the reduced price of the first plan.
  await journey.open('ITR_FILING_INTRO_SCREEN_V2_ROUTE');
  await expect(page.getByText('₹ 849', { exact: true })).toBeVisible();
  await page.getByText('View Plans').click();
  await expect(page.getByRole('dialog').getByText('₹ 849', { exact: true })).toBeVisible();
});

for (const [what, change, next] of [
  ['paid', { stage: 'paywall', plan: { amount: 1002, isPaid: true, isOrdered: true } }, 'My Tax Summary'],
  ['filed', { stage: 'filed', plan: { amount: 1002, isPaid: false, isOrdered: false } }, 'ITR filed for AY 2023-24'],
] as const) {
  test(`a checkout no longer asks for a payment once the return is ${what} on another device`, async ({
    page,
    journey,
  }) => {
    await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
    await journey.open('TAX_FILING_CHECKOUT');
    await journey.start('asha');
    const pay = page.getByRole('button', { name: /^Pay ₹/ }).filter({ visible: true });
    // Leaving the payment page ends the intention to file the return as soon as the plan is paid for.
    await pay.click();
    await press(page, 'Got it!');
    await page.goBack();
    await journey.open('TAX_FILING_CHECKOUT');
    await expect(pay).toBeVisible();
    await journey.open('GIVE_FEEDBACK_ROUTE');
    await expect(pay).toBeHidden();
    await journey.sandbox.ask('taxReturn', { person: 'asha', ...change });
    const { filings } = await enter(journey, 'asha');
    await page.goBack();
    await expect(page.getByText(next)).toBeVisible();
    await expect(pay).toBeHidden();
    expect((await enter(journey, 'asha')).filings).toEqual(filings);
  });
}

test('a user who presses "Pay" for a plan that was paid on another phone is told so', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  const pay = page.getByRole('button', { name: /^Pay ₹/ });
  await expect(pay).toBeEnabled();
  const plan = { amount: 1002, isPaid: true, isOrdered: true };
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall', plan });
  await pay.click();
  await expect(page.getByText('Your plan is paid. You can file your return now.')).toBeVisible();
  await expect(page.getByText('My Tax Summary')).toBeVisible();
  expect((await enter(journey, 'asha')).filings).toHaveLength(0);
});

test('the payment page does not open if the user was on another screen while it was loading', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  const pay = page.getByRole('button', { name: /^Pay ₹/ }).last();
  const release = await journey.hold('getItrPaywallUrl');
  await pay.click();
  await expect(pay).toBeDisabled();
  await page.getByText('View Coupons').click();
  await expect(page.getByText('Have a coupon code?')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByText('Amount to Pay')).toBeVisible();
  await release();
  await expect(pay).toBeEnabled();
  await expect(page.getByText('Amount to Pay')).toBeVisible();
});

test('a price that failed to load can be reloaded', async ({ page, journey }) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.next('fetchItrPricing', { kind: 'refuse', message: 'Not now' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Amount to Pay')).toBeVisible();
  // What the plan offers is HTML, whose lines must not run together.
  const offer = page.getByText('Refund status in the app').locator('../..');
  await expect(offer).toHaveText(/app,\s+step/, { useInnerText: true });
});

test('a coupon can be removed, and the old price is not shown until the new one has loaded', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  const release = await journey.hold('getItrPaywallUrl');
  await page.getByRole('button', { name: /^Pay ₹/ }).click();
  await page.getByRole('button', { name: 'Remove coupon' }).click();
  // The payment page that was requested before arrives too late.
  await release();
  await journey.next('fetchItrPricing', { kind: 'refuse', message: 'Not now' });
  await page.getByRole('button', { name: 'Yes, Remove' }).click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('button', { name: 'Pay ₹ 1178.82 and e-File' }).click();
  await page.getByRole('button', { name: 'Got it!' }).click();
  const site = page.frameLocator('iframe[title="Web page"]');
  await expect(site.getByRole('button', { name: 'Pay ₹ 1178.82' })).toBeVisible();
  await journey.open('TAX_FILING_CHECKOUT');

  await page.getByText('View Coupons').click();
  const coupon = page.getByRole('button', { name: 'FIRST100, apply' });
  await coupon.waitFor();
  await journey.next('fetchItrPricing', { kind: 'hold', times: 2 });
  await coupon.click();
  await expect(page.getByText('Last step before e-filing')).toBeVisible();
  await expect(page.getByText('Amount to Pay')).toBeHidden();
});

test('a coupon that has expired since it was listed keeps the discount of the one before', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('taxReturn', { person: 'asha', stage: 'paywall' });
  await page.route('**/*', (route) => {
    const body = route.request().postData();
    return body?.includes('"FIRST100"')
      ? route.continue({ postData: body.replace('"FIRST100"', '"RANOUT"') })
      : route.fallback();
  });
  await journey.open('TAX_FILING_CHECKOUT');
  await journey.start('asha');
  const pay = (price: string) => page.getByRole('button', { name: `Pay ₹ ${price} and e-File` });
  await expect(pay('1002.00')).toBeVisible();
  for (const [coupon, price] of [
    ['FIRST100', '1002.00'],
    ['EARLYBIRD', '1060.94'],
    ['FIRST100', '1060.94'],
  ] as const) {
    await page.getByText('View Coupons').click();
    await page.getByRole('button', { name: `${coupon}, apply` }).click();
    if (coupon === 'FIRST100') await expect(page.getByText('This coupon is not valid for your plan')).toBeVisible();
    await expect(pay(price)).toBeVisible();
  }
});

test('an expert calls back, and a plan is bought on its own page', { tag: '@main' }, async ({ page, journey }) => {
  await journey.open('ITR_MARKET_PLACE_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: /^Capital gains/ }).click();
  await expect(page.getByRole('tab', { name: 'Capital Gains' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByText('Save 17%')).toBeVisible();

  await journey.next('createMarketPlaceLead', { kind: 'refuse', message: 'Not now' });
  const sheet = page.getByRole('dialog');
  for (const answer of [/^Unable to send your Call back request/, /^Thanks for submitting your query/]) {
    await page.getByRole('button', { name: 'Request a callback' }).click();
    await sheet.getByRole('button', { name: 'Request a callback' }).click();
    await expect(page.getByText(answer)).toBeVisible();
    await expect(sheet).toBeHidden();
  }
  expect(await journey.sandbox.ask('leads')).toHaveLength(1);

  // A late answer does not change a sheet that was opened since, and says nothing about the correction there.
  const answer = await journey.hold('createMarketPlaceLead');
  await page.getByRole('button', { name: 'Request a callback' }).click();
  await sheet.getByRole('button', { name: 'Request a callback' }).click();
  await sheet.getByRole('button', { name: 'Close' }).click();
  await expect(sheet).toBeHidden();
  await page.getByRole('button', { name: 'Request a callback' }).click();
  await sheet.getByLabel('Phone number').fill('98200');
  await answer();
  await expect(page.getByText(/It was sent without what you have changed since\.$/)).toBeVisible();
  await expect(sheet.getByLabel('Phone number')).toHaveValue('98200');
  await sheet.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('tab').first().click();
  await page.getByText('Know more').first().click();
  await sheet.getByRole('button', { name: 'Close' }).click();
  await expect(sheet).toBeHidden();
  await page.getByRole('tab', { name: 'Capital Gains' }).click();
  const plan = page.getByRole('tabpanel').filter({ hasText: 'Save 17%' });
  const price = page.frameLocator('iframe[title="Web page"]').getByText('₹ 2499');
  await plan.getByText('Know more').click();
  await sheet.getByRole('button', { name: 'Buy now' }).click();
  await expect(price).toBeVisible();
  await page.goBack();
  await plan.getByRole('button', { name: 'Buy now' }).click();
  await expect(price).toBeVisible();
  await page.goBack();
  await expect(price).toBeHidden();
  await page.getByRole('button', { name: 'Back', exact: true }).last().click();
  await expect(page.getByText('Save 17%')).toBeHidden();
  await expect(page.getByRole('button', { name: /^Capital gains/ })).toBeVisible();
});

test('a user is not urged to request a call twice if the first request may have arrived', async ({ page, journey }) => {
  await journey.open('ITR_MARKET_PLACE_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Request a callback' }).tap();
  await journey.next('createMarketPlaceLead', { kind: 'lose' });
  await page.getByRole('dialog').getByRole('button', { name: 'Request a callback' }).tap();
  const message = page.getByText(/^We do not know whether your request has reached us/);
  await expect(message).toContainText('If it has, our representatives will contact you shortly.');
  await expect(message).not.toContainText('again');
  expect(await journey.sandbox.ask('leads')).toHaveLength(1);
});

test('a call that is refused late is not mistaken for the one that was requested since', async ({ page, journey }) => {
  const [own, other] = ['9820011007', '9820099999'];
  const release = await delay(page, 'createMarketPlaceLead');
  await journey.start('asha');
  const ask = async (number: string) => {
    await journey.open('ITR_MARKET_PLACE_ROUTE');
    await page.getByRole('button', { name: 'Request a callback' }).click();
    const sheet = page.getByRole('dialog');
    await sheet.getByLabel('Phone number').fill(number);
    await sheet.getByRole('button', { name: 'Request a callback' }).click();
  };
  await ask(own);
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goBack();
  await expect(page.getByText(/^Hello Asha/)).toBeVisible();
  await ask(other);
  await expect(page.getByText(/^Thanks for submitting your query/)).toBeVisible();
  await journey.next('createMarketPlaceLead', { kind: 'refuse', message: 'No more calls today' });
  release();
  await expect(page.getByText(`${own}: Unable to send your Call back request. No more calls today`)).toBeVisible();
  expect(await journey.sandbox.ask('leads')).toMatchObject([{ phoneNo: other }]);
});

test('the prices of plans that were open for a day are updated', async ({ page, journey }) => {
  await journey.open('ITR_MARKET_PLACE_PLANS_ROUTE', { marketPlaceId: 1 });
  await journey.start('asha');
  const price = page.getByText('₹1111', { exact: true });
  await expect(page.getByRole('button', { name: 'Buy now' }).first()).toBeVisible();
  await expect(price).toBeHidden();
  await page.route('**/*', async (route) => {
    if (!route.request().postData()?.includes('fetchMarketplacePricing')) return route.fallback();
    const answer = await route.fetch();
    const body = (await answer.text()).replace(/"discountedPrice":\d+/g, '"discountedPrice":1111');
    await route.fulfill({ response: answer, body });
  });
  await journey.inBackground({ days: 1 });
  await expect(price).toBeVisible();
});

test('the advice depends on what the user enters', { tag: '@main' }, async ({ page, journey }) => {
  await journey.open('TAX_SAVINGS_80C_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Add details' }).click();
  await page.getByText('Above ₹ 10 Lakh').click();
  await page.getByLabel('Age').fill('32');
  await page.getByText('Female').click();
  await expect(page.getByRole('button', { name: 'Next' })).toBeEnabled();
  await page.getByText('Yes').click();
  await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled();
  await page
    .getByRole('button', { name: /Daughter/ })
    .last()
    .click();
  await page.getByRole('button', { name: 'Next' }).click();
  for (const [label, amount] of [
    ['Home loan principal re-paid', '60000'],
    ['School fees for your children', '50000'],
    ['Employer provident fund (EPF)', '30000'],
  ] as const) {
    // A 0 would make ten times the amount of a digit that is typed before it.
    await expect(page.getByLabel(label)).toHaveValue('');
    await page.getByLabel(label).fill(amount);
  }
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Rs 50,000 paid in tution fees can be claimed for 80c deduction')).toBeVisible();
  await expect(page.getByText(/^Buy life insurance cover for yourself/)).toBeVisible();
  await expect(page.getByText(/in ELSS tax saving funds/)).toBeHidden();

  // The app ends while the user reads the advice.
  await page.reload();
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await journey.open('TAX_SAVINGS_80C_ROUTE');
  await expect(page.getByText(/^Rs 50,000 paid in tution fees/)).toBeVisible();
});

test('questions that a link opens again do not change the half-answered ones', async ({ page, journey }) => {
  await journey.open('TAX_SAVINGS_80D_ROUTE');
  await journey.start('asha');
  const begin = async () => {
    await page.getByRole('button', { name: 'Add details' }).click();
    await page.getByRole('radio', { name: 'Self and parents' }).click();
    await page.getByRole('button', { name: 'Next' }).click();
  };
  await begin();
  await page.getByLabel('Your age').fill('32');
  await journey.open('TAX_SAVINGS_80D_ROUTE');
  await begin();
  await expect(page.getByLabel('Your age')).toHaveValue('');
  for (const heading of ['Choose family members', /^Reduce upto/, 'Add payment details']) {
    await page.goBack();
    await expect(page.getByRole('heading', { name: heading }).filter({ visible: true })).toBeVisible();
  }
  await expect(page.getByLabel('Your age')).toHaveValue('32');

  for (const [label, answer] of [
    ['Age of mother', '58'],
    ['Age of father', '61'],
    ['Health insurance premium paid for parents', '20000'],
  ] as const) {
    await page.getByLabel(label).fill(answer);
  }
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText(/^Having health insurance and doing health check ups/)).toBeVisible();
  await expect(page.getByText(/your parents! You are eligible for Rs 20K/)).toBeVisible();
});

test('a plan that loads late does not open above another tab', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('TAX_SAVINGS_80C_ROUTE');
  await journey.next('GetBucket', { kind: 'hold' });
  await page.getByRole('button', { name: 'View plan' }).click();
  const tabs = page.getByRole('tab');
  await tabs.nth(1).click();
  // Returning to the tab before the answer comes does not open it either.
  await tabs.first().click();
  await journey.sandbox.ask('release');
  await page.getByRole('button', { name: 'View plan' }).click();
  await journey.sees('PackScreen');
  // One pack was opened, not two.
  await page.goBack();
  await expect(page.getByText('Explore top tax saving plans')).toBeVisible();
});

test('tips to save tax open on their tab by a link, and are shared with one', async ({ page, journey }) => {
  await journey.next('GetTaxTips', { kind: 'refuse', message: 'Not now' });
  await journey.open('TAX_TIPS_ROUTE', { index: 1 });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('tab', { name: 'Investments' })).toHaveAttribute('aria-selected', 'true');

  await page.getByRole('tab', { name: 'Salary' }).click();
  const sheet = page.getByRole('dialog');
  for (const [tip, told] of [
    [/^Rent without HRA/, 'You need form 10BA before you file.'],
    [/^Changed jobs/, 'Form 12B'],
  ] as const) {
    await page.getByRole('button', { name: tip }).click();
    await expect(sheet.getByText(told)).toBeVisible();
    await sheet.getByRole('button', { name: 'Close' }).click();
    await expect(sheet).toBeHidden();
  }

  await page.getByRole('tab', { name: 'Home loan' }).click();
  await expect(page.getByText('Interest counts')).toBeVisible();
  await page.getByRole('button', { name: 'Share' }).click();
  await expect.poll(() => journey.received('share')).toHaveLength(1);
  const [shared] = await journey.received('share');
  const { message } = shared!.fields.data as { message: string };
  expect(message).toMatch(/tips on the VONTRA App\.\S+\/taxTips-2$/);
});
