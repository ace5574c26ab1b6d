import { changeAnswers, expect, test } from './journey';

test.beforeEach(async ({ journey }) => {
  await journey.sandbox.ask('device', { remoteConfig: { app_settings: '{"showNewFundPage":false}' } });
});

test('the older page replaces the newer one, calculates with an amount and leads to the invest screen', {
  tag: '@main',
}, async ({ page, journey }) => {
  // 12% a year for five years, which have 1,826 or 1,827 days.
  await journey.fund(433, { values: { 1827: 100, 1826: 100, 0: 176.2342 } });
  await journey.arrange('asha', { afresh: true, sips: [{ fund: 433, amount: 2000, sipDate: 5 }] });
  await journey.open('SEARCH_ROUTE');
  await journey.start('asha');
  await page.getByPlaceholder('Search for funds, AMCs etc.').fill('mirae asset large');
  await page.getByText('Mirae Asset Large Cap Fund').click();
  await expect(page.getByText('Fund details')).toBeVisible();
  // The last digit depends on the days of the instalments.
  await expect(
    page.getByText('₹ 5,000 invested in a monthly SIP, 5 years ago would have amounted to ₹4.1'),
  ).toBeVisible();

  await page.getByText('RE-CALCULATE').click();
  await expect(page.getByText('₹3,00,000')).toBeVisible();
  await page
    .getByRole('button', { name: 'Lumpsum' })
    .or(page.getByRole('radio', { name: 'Lumpsum' }))
    .click();
  await expect(page.getByText('5 Years', { exact: true })).toBeVisible();
  await expect(page.getByText('₹8,812')).toBeVisible();
  const amount = page.getByLabel('A lumpsum amount of').and(page.locator('input'));
  await amount.fill('5240');
  await amount.blur();
  await expect(amount).toHaveValue('5000');
  await page.getByRole('button', { name: 'Invest Now' }).last().click();
  await expect(page.getByText('Investment Details')).toBeVisible();
  const { CART } = await journey.stored();
  const cart = { productId: 433, type: 'LUMPSUM_MF', investmentAmount: 5000, existingSip: 2000 };
  expect(JSON.parse(CART!)).toMatchObject(cart);
});

test('its periods, tabs and comparison work, and a similar fund opens the same kind of page', async ({
  page,
  journey,
}) => {
  const bond = { name: 'A Bond', weighting: 9 };
  await changeAnswers(page, (name, value) => (name === 'holdings' ? [bond, bond] : value));
  await journey.open('FUND_ROUTE', { fundId: 433 });
  await journey.start('asha');
  await expect(page.getByText('Overall').first()).toBeVisible();
  const years = page.getByText(/^\w{3} 20\d\d$/);
  await expect(years.first()).toBeVisible();
  const launch = await years.first().innerText();
  await page.getByRole('radio', { name: '3Y' }).click();
  await expect(page.getByText('3yr Returns').first()).toBeVisible();
  await expect(years.first()).not.toHaveText(launch);
  // A press on the curve shows the value and the date below the finger.
  const shownAt = async (x: number) => {
    await page.getByRole('img', { name: 'NAV history' }).hover({ position: { x, y: 60 } });
    await page.mouse.down();
    const value = await page.getByText(/^NAV: ₹/).innerText();
    await page.mouse.up();
    return value;
  };
  expect(await shownAt(20)).not.toBe(await shownAt(340));
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('menuitem', { name: 'Add to Compare' }).click();
  await expect(page.getByRole('button', { name: '1 Compare' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Watchlist', pressed: true })).toBeVisible();
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('menuitem', { name: 'Share' }).click();
  await expect.poll(() => journey.received('share')).toHaveLength(1);
  const [shared] = await journey.received('share');
  expect(shared!.fields.data).toMatchObject({
    message: expect.stringMatching(/^Hey, Checkout the Mirae .*\/fund\/433\/Mirae_Asset_Large_Cap_Fund$/),
    url: expect.stringMatching(/^data:image/),
  });
  // The sentence on the estimated returns does not break after its amount.
  expect(await page.getByText('₹ 5,000', { exact: true }).textContent()).not.toContain('\n');
  await expect(page.getByText('are managed by this fund')).toHaveText(/^₹[\d.,]{3,} Cr/);
  for (const [caption, value] of Object.entries({ 'Expense ratio': '0.9%', 'Exit load': '1%' }))
    await expect(page.getByText(caption, { exact: true }).locator('..')).toHaveText(caption + value);
  await page.getByRole('tab', { name: 'ABOUT' }).click();
  await expect(page.getByText('Fund Manager')).toBeVisible();
  await expect(page.getByText('Financial Services')).toBeVisible();
  await page.getByText('Stocks', { exact: true }).click();
  await expect(page.getByText('Financial Services')).toBeHidden();
  await expect(page.getByText('A Bond')).toHaveCount(2);
  await page.getByText('Sectoral', { exact: true }).click();
  await expect(page.getByText('Financial Services')).toBeVisible();
  await expect(page.getByText('A Bond')).toHaveCount(0);
  await page.getByRole('tab', { name: 'SIMILAR FUNDS' }).click();
  // Playwright's own click would turn a page back that is still being turned.
  await page.getByText('Min. Lumpsum').first().dispatchEvent('click');
  await expect(page.getByText('Mirae Asset Large Cap Fund')).toHaveCount(0);
  await expect(page.getByText('Fund details')).toBeVisible();
});

test('its regular plan gives way to the direct one, whose SIP begins with the smallest amount', async ({
  page,
  journey,
}) => {
  await journey.open('FUND_ROUTE', { fundId: 1101 });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Invest Now' }).click();
  await expect(page.getByText('Regular', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Proceed to Direct Plan' }).click();
  await expect(page.getByText('Direct', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Invest Now' }).click();
  await expect(page.getByText('Investment Details')).toBeVisible();
  const { CART } = await journey.stored();
  expect(JSON.parse(CART!)).toMatchObject({ productId: 6, type: 'SIP_MF', investmentAmount: 500 });
});

test('the dividends of a fund go back to its launch, even after a failed request', async ({ page, journey }) => {
  await journey.open('NEW_FUND_ROUTE', { fundId: 1113 });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Dividend history', exact: true }).click();
  await page.getByRole('button', { name: 'Dividend List' }).click();
  await page.getByRole('button', { name: 'View All' }).click();
  await expect(page.getByText(/^₹\s0\./).nth(9)).toBeVisible();
  const spans: { startDate: string; endDate: string }[] = [];
  page.on('request', (request) => {
    const asked = request.postData()?.includes('GetDividendsList') && request.postDataJSON().variables;
    if (asked) spans.push(asked);
  });
  await journey.next('GetDividendsList', { kind: 'refuse', message: 'Not now' });
  await page.mouse.move(180, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    expect(spans.length).toBeGreaterThan(1);
  }).toPass();
  expect(spans[1]).toEqual(spans[0]);
});

test('its curve is not stored, since each day would add another one', async ({ page, journey }) => {
  await journey.next('getHistoricalPerformance', { kind: 'refuse', message: 'Not now' });
  await journey.open('FUND_ROUTE', { fundId: 433 });
  await journey.start('asha');
  await expect(page.getByRole('button', { name: 'RETRY' })).toBeVisible();
  // The page then repeats the request by itself.
  await journey.device({ online: false });
  await journey.device({ online: true });
  await expect(page.getByRole('img', { name: 'NAV history' })).toBeVisible();
  await journey.inBackground({ seconds: 1 });
  const stored = async () => Object.keys((await journey.stored('cache')).ROOT_QUERY ?? {}).join();
  await expect.poll(stored).toContain('mfMetadata');
  expect(await stored()).not.toContain('historicalPerformance');
});

test('a guest can look at the page, and is asked to sign in before investing', async ({ page, journey }) => {
  await journey.open('FUND_ROUTE', { fundId: 433 });
  await journey.start();
  await page.getByRole('button', { name: 'Invest Now' }).click();
  await page.getByText('No, thanks').click();
  expect((await journey.stored()).CART).toBeUndefined();
});
