import { delay, expect, test } from './journey';

const FUND = 'ICICI Prudential Fifty Index Fund';

test('the page of an order or a SIP shows what its list knew until the rest has loaded', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();

  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  const showOrder = await journey.hold('GetOrderTrackingDetails');
  await page.getByText(FUND).first().click();
  await expect(page.getByText('My Orders')).toBeHidden();
  await expect(page.getByText(FUND)).toBeVisible();
  await expect(page.getByText('Order Complete')).toBeVisible();
  await expect(page.getByText('Folio number')).toBeHidden();
  await showOrder();
  await expect(page.getByText('Folio number')).toBeVisible();

  await journey.open('PORTFOLIO_DASHBOARD_MY_SIPS');
  const showSip = await journey.hold('GetSipOrderV2Details');
  await page
    .getByRole('button', { name: /Per month/ })
    .first()
    .click();
  await expect(page.getByText('SIP Details')).toBeVisible();
  await expect(page.getByText(FUND)).toBeVisible();
  await expect(page.getByText('₹ 2,000')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Pause SIP' })).toBeHidden();
  await showSip();
  await expect(page.getByRole('button', { name: 'Pause SIP' })).toBeVisible();
});

test('the dashboard keeps its tabs while the portfolio is loading', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  const show = await journey.hold('GetDashboardLandingPage');
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  const filing = page.getByRole('tab', { name: 'Tax Filing' });
  await expect(filing).toBeVisible();
  await filing.click();
  await show();
  await expect(filing).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: 'Mutual Funds' }).first().click();
  await expect(page.getByText(/^My Investments/)).toBeVisible();
});

test('an order that was just placed is in the list before the list is refetched', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start('arjun');
  await expect(page.getByText('Hello Arjun')).toBeVisible();
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await expect(page.getByText('Completed orders').or(page.getByText('Old orders')).first()).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await journey.arrange('arjun', { orders: [{ fund: 648, amount: 43_210, status: 'PROCESSING' }] });
  const read = page.waitForResponse((answer) => !!answer.request().postData()?.includes('getOrderHistory'));
  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'LUMPSUM_MF' });
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await (await read).finished();
  const renew = await journey.hold('getOrderHistory');
  await page.getByRole('button', { name: 'NEXT' }).click();
  await expect(page.getByText('₹ 43,210')).toBeVisible();
  await renew();
  await expect(page.getByText('₹ 43,210')).toBeVisible();
});

test('a placed order is confirmed, and a SIP that a link opens shows its layout, before any answer', async ({
  page,
  journey,
}) => {
  const { sips } = await journey.arrange('arjun', { afresh: true, sips: [{ fund: 648, amount: 12_000 }] });
  await journey.start('arjun');
  await expect(page.getByText('Hello Arjun')).toBeVisible();

  const tellSteps = await journey.hold('getPendingActions');
  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'SIP_MF' });
  await expect(page.getByText('Order placed successfully')).toBeVisible();
  await expect(page.getByRole('button', { name: 'NEXT' })).toBeVisible();
  await tellSteps();

  const showSip = await journey.hold('GetSipOrderV2Details');
  const { externalId, productId, folioNumber } = sips[0]!;
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', { sipExternalId: externalId, productId, folioNumber });
  await expect(page.getByText('Installments till date')).toBeVisible();
  await expect(page.getByText('Kotak Flexicap Fund')).toBeHidden();
  await showSip();
  await expect(page.getByText('Kotak Flexicap Fund')).toBeVisible();
});

test('the next steps after a first SIP appear together, below a title that stays in place', async ({
  page,
  journey,
}) => {
  await journey.start('meera');
  await expect(page.getByText('Complete your KYC')).toBeVisible();
  await journey.arrange('meera', { sips: [{ fund: 648, amount: 12_000 }] });
  const tellSteps = await journey.hold('getPendingActions');
  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'SIP_MF' });
  const title = page.getByText('Order placed successfully');
  await expect(title).toBeVisible();
  const place = await title.boundingBox();
  await expect(page.getByText('Next Steps')).toBeHidden();
  await tellSteps();
  await expect(page.getByText('Set up a mandate')).toBeVisible();
  await expect(page.getByText('Complete your KYC')).toBeVisible();
  expect(await title.boundingBox()).toEqual(place);
});

test('the ways to save tax stay in place when the pack above them appears', async ({ page, journey }) => {
  await journey.start('asha');
  const show = await journey.hold('GetBucket');
  await journey.open('TAX_SAVING_PLANS_ROUTE', { tab: 0 });
  const below = page.getByText('Zero risk investment options');
  await expect(below).toBeVisible();
  const place = await below.boundingBox();
  await show();
  await expect(page.getByText('View plan')).toBeVisible();
  expect(await below.boundingBox()).toEqual(place);
});

test('the account details show at once what the profile has just read', async ({ page, journey }) => {
  await journey.start('arjun');
  await journey.open('PROFILE_ROUTE');
  await expect(page.getByText('arjun@example.in')).toBeVisible();
  const answer = await journey.hold('GetUserDetails');
  await page.getByText('Account details').click();
  await expect(page.getByText('Nominee details')).toBeVisible();
  await answer();
});

test('the return is loaded in the Tax Center, and opens with its own title', async ({ page, journey }) => {
  await journey.start('asha');
  const loaded = page.waitForResponse(/sketchassignment\/schema/, { timeout: 20_000 });
  await page.getByRole('tab', { name: 'Tax Center' }).click();
  await (await loaded).finished();
  const show = await journey.hold('/filing/graphql');
  await page.getByText('File now').click();
  await expect(page.getByText('File your ITR')).toBeVisible();
  await expect(page.getByText('Your tax return')).toBeHidden();
  await show();
  await expect(page.getByText('Your tax return')).toBeVisible();
});

test('a pressed button and a typed code show that an answer is still to come', async ({ page, journey }) => {
  const { holdings } = await journey.arrange('kabir', { holdings: [{ fund: 648, amount: 50_000 }] });
  await journey.start('kabir');
  await expect(page.getByText('Hello Kabir')).toBeVisible();
  const pressed = [
    { at: 'NEW_FUND_ROUTE', params: { fundId: 433 }, name: 'Watchlist', sends: 'addToWishlist' },
    { at: 'NOMINEE_DETAILS_ROUTE', params: {}, name: /Update/, sends: 'updateUserDetail' },
    {
      at: 'DASHBOARD_INVESTMENT_DETAILS_V3',
      params: holdings[0]!,
      name: 'Invest More',
      sends: 'GetFundDetailForTheUser',
    },
  ];
  for (const { at, params, name, sends } of pressed) {
    await journey.open(at, params);
    const button = page.getByRole('button', { name }).filter({ visible: true }).last();
    await button.waitFor();
    const width = async () => (await button.boundingBox())?.width;
    const before = await width();
    const answer = await journey.hold(sends);
    await button.click();
    await expect(button.getByLabel('Loading'), at).toBeVisible();
    // A wider button would move what is beside it.
    expect(await width(), at).toBe(before);
    await answer();
    await expect(button.getByLabel('Loading'), at).toBeHidden();
  }

  await journey.open('BANK_DETAILS_ROUTE', { addBankType: 'secondary' });
  const showBranch = await delay(page, 'SBIN0000003');
  await page.getByLabel('IFSC Code').fill('SBIN0000003');
  await expect(page.getByLabel('Loading')).toBeVisible();
  showBranch();
  await expect(page.getByText('State Bank of India')).toBeVisible();
  await expect(page.getByLabel('Loading')).toBeHidden();
});
