import type { Page } from '@playwright/test';
import { furtherAccounts } from './flows/bank';
import { expect, type Journey, test } from './journey';

// After the user has moved on, neither a late answer nor the second of two taps opens or closes a screen.

const HOLDING = 'DASHBOARD_INVESTMENT_DETAILS_V3';
const FUND = 648;
const AT_ONCE = 68;

async function twoHoldings(journey: Journey) {
  return journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    holdings: [
      { fund: FUND, amount: 50_000 },
      { fund: AT_ONCE, amount: 40_000 },
    ],
  });
}

/** Opens the form for an instant sale, and types an amount. */
async function openInstantSale(page: Page, journey: Journey) {
  const { holdings } = await twoHoldings(journey);
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[1]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByRole('button', { name: 'Insta Redeem' }).click();
  await page.getByLabel('Amount to redeem').fill('1500');
}

const onView = (page: Page, heading: string) => page.getByRole('heading', { name: heading });

test('a late sale is confirmed on the current screen, and the holding shows what is left', async ({
  page,
  journey,
}) => {
  const { holdings } = await twoHoldings(journey);
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  await page.getByLabel('Amount to redeem').fill('15000');
  await journey.next('updateCartAndRedeem', { kind: 'delay', milliseconds: 4000 });
  await page.getByRole('button', { name: 'Redeem', exact: true }).last().click();
  await expect(page.getByText('Processing your order')).toBeVisible();
  await page.goBack();
  await expect(onView(page, 'Fund Details')).toBeVisible();
  // The user may be looking at another holding by then.
  await expect(page.getByText('Kotak Flexicap Fund, ₹ 15,000: Your redemption order is placed.')).toBeVisible();
  await expect(onView(page, 'Fund Details')).toBeVisible();
});

test('an instant sale that ends late closes no screen', async ({ page, journey }) => {
  await openInstantSale(page, journey);
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await journey.next('updateCartAndInstaRedeem', { kind: 'delay', milliseconds: 4000 });
  await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  await expect(page.getByText('Your order is being placed')).toBeVisible();
  await page.goBack();
  await journey.open('PROFILE_ROUTE');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Your redemption order is placed.')).toBeVisible();
  await expect(onView(page, 'Give us feedback')).toBeVisible();
  await page.goBack();
  await journey.sees('ProfileScreen');
});

test('an instant sale without a connection keeps its input', async ({ page, journey }) => {
  await openInstantSale(page, journey);
  const sell = async () => {
    await page.getByRole('button', { name: 'CONFIRM' }).click();
    await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  };
  await journey.device({ online: false });
  await sell();
  await expect(page.getByText(/^Unstable internet connection/)).toBeVisible();
  await expect(page.getByLabel('Amount to redeem')).toHaveValue(/1,?500/);
  await journey.device({ online: true });
  await sell();
  await expect(page.getByText('Redemption request submitted')).toBeVisible();
});

test('"Invest More" that loads late opens nothing on the next holding', async ({ page, journey }) => {
  const { holdings } = await twoHoldings(journey);
  await journey.start('arjun');
  await journey.open(HOLDING, holdings[0]);
  const invest = page.getByRole('button', { name: 'Invest More' });
  await expect(invest).toBeEnabled();
  await journey.next('GetFundDetailForTheUser', { kind: 'delay', milliseconds: 3000 });
  const answered = page.waitForResponse(
    (response) => response.request().postData()?.includes('GetFundDetailForTheUser') ?? false,
  );
  const isFirst = (await page.getByLabel(/^Page \d of 2$/).getAttribute('aria-label')) === 'Page 1 of 2';
  await invest.click();
  await page.getByRole('button', { name: isFirst ? 'Next fund' : 'Previous fund' }).click();
  await answered;
  await expect(invest).toBeEnabled();
  await expect(onView(page, 'Fund Details')).toBeVisible();
  expect((await journey.stored()).CART).toBeUndefined();
});

test('"Repeat Order" that loads late opens nothing after a visit to another screen', async ({ page, journey }) => {
  const done = { fund: FUND, amount: 5000, status: 'ORDER_COMPLETE', daysAgo: 20 } as const;
  const { orders } = await journey.arrange('arjun', { afresh: true, orders: [done] });
  const { externalId, productId } = orders[0]!;
  await journey.start('arjun');
  const release = await journey.hold('GetFundDetailForTheUser');
  await journey.open('ORDER_TRACKING_ROUTE', { externalId, productId });
  const repeat = page.getByRole('button', { name: 'Repeat Order' });
  await repeat.click();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(onView(page, 'Give us feedback')).toBeVisible();
  await page.goBack();
  await journey.sees('OrderTrackingScreen');
  await release();
  await repeat.click();
  await journey.sees('InvestmentDetails');
  await page.goBack();
  await expect(repeat).toBeVisible();
});

test('the second of two quick taps does nothing, since its screen has closed', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await journey.open('SETTINGS_ROUTE');
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  await page.getByText('FAQ topics').waitFor();
  const back = page.getByRole('button', { name: 'Back' }).last();
  await back.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await journey.sees('Settings');
  await page.getByText('Change password').waitFor();
});

test('a link opens above a form, which keeps its input', async ({ page, journey, sandbox }) => {
  await journey.start('nina');
  await journey.open('FILING_ROUTE', { initialRoute: 'EmployerDetailsForm' });
  const name = page.getByRole('textbox').first();
  await name.fill('Half a name');
  await sandbox.ask('link', { url: '/everify' });
  await expect(name).toBeHidden();
  await page.goBack();
  await expect(page.getByText('Name of Employer')).toBeVisible();
  await expect(page.getByRole('textbox').first()).toHaveValue('Half a name');
});

test('a notification to complete the profile opens above the current screen', async ({ page, journey, sandbox }) => {
  await journey.start('vikram');
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  const search = page.getByPlaceholder('Search for FAQs');
  await search.fill('nominee');
  await sandbox.ask('push', { message: { data: { path: '/complete-profile' } }, tapped: true });
  await expect(page.getByLabel('PAN Number')).toBeVisible();
  await page.goBack();
  await expect(search).toHaveValue('nominee');
});

test('a link whose fund loads late does not cover a screen that the user has opened since', async ({
  page,
  journey,
  sandbox,
}) => {
  const operation = 'GetInvestmentProductFromIsinCode';
  const follow = async (id: number) => {
    const { data } = await sandbox.graphql(`{ fund: investmentProducts(fundId: "${id}") { isinCode } }`);
    await sandbox.ask('link', { url: `/fund?id=${data.fund.isinCode}` });
  };
  const followSlowly = async (id: number, meanwhile: () => Promise<void>) => {
    const release = await journey.hold(operation);
    await follow(id);
    await sandbox.ask('held', { operation });
    await meanwhile();
    await release();
  };
  await journey.start('asha');
  const tab = page.getByRole('tab').nth(1);
  const form = page.getByLabel('Share a few words of feedback');
  await followSlowly(433, () => tab.click());
  await followSlowly(648, async () => {
    await journey.open('GIVE_FEEDBACK_ROUTE');
    await form.fill('Half a word');
  });
  // Opened again, the link leads to the fund, and going back leads to the form.
  await follow(433);
  await expect(page.getByRole('heading', { name: 'Mirae Asset Large Cap Fund' })).toBeVisible();
  await page.goBack();
  await expect(form).toHaveValue('Half a word');
  await page.goBack();
  await expect(tab).toHaveAttribute('aria-selected', 'true');
});

test('opening a page that is already open further down closes nothing above it', async ({ page, journey }) => {
  const form = page.getByLabel('Share a few words of feedback');
  await journey.start('meera');
  await journey.open('PROFILE_ROUTE');
  await journey.open('SETTINGS_ROUTE');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await form.fill('Half a word');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Settings', { exact: true }).click();
  await expect(page.getByText('Change password')).toBeVisible();
  await page.goBack();
  await journey.sees('ProfileScreen');
  await page.goBack();
  await expect(form).toHaveValue('Half a word');
});

test('a fund that is opened from another fund opens above it', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('NEW_FUND_ROUTE', { fundId: '433' });
  await expect(onView(page, 'Mirae Asset Large Cap Fund')).toBeVisible();
  await journey.open('TOP_PERFORMING_FUNDS_SCREEN');
  await page.getByText('Min. SIP').nth(1).click();
  await journey.sees('FundPage');
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Top performing funds' })).toBeVisible();
});

test('a late change of a SIP shows in the list that the user has returned to', async ({ page, journey }) => {
  // Shortly before a debit, the list shows the amount twice.
  const sip = { fund: FUND, amount: 1500, dueInDays: 20 };
  const { sips } = await journey.arrange('arjun', { afresh: true, sips: [sip] });
  await journey.start('arjun');
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIPS');
  await expect(page.getByText('₹ 1,500', { exact: true })).toBeVisible();
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  await journey.open('EDIT_SIP_ROUTE', { sipExternalId, productId, folioNumber });
  await page.getByText('+ 500').click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await journey.next('EditSipDetails', { kind: 'delay', milliseconds: 4000 });
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.goBack();
  await expect(page.getByText('Kotak Flexicap Fund, ₹ 2,000: SIP edited successfully')).toBeVisible();
  await page.getByText('₹ 2,000', { exact: true }).click();
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await journey.next('pauseOrResumeSip', { kind: 'delay', milliseconds: 4000 });
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await page.goBack();
  // There may be another SIP in the same fund.
  await expect(page.getByText('Kotak Flexicap Fund, ₹ 2,000: SIP Pause successful')).toBeVisible();
});

test('dividends of a fund that load while a link leads to another page are there when the user returns', async ({
  page,
  journey,
}) => {
  await journey.arrange('arjun', { afresh: true, holdings: [{ fund: 1111, amount: 50_000, daysAgo: 500 }] });
  await journey.start('arjun');
  await journey.next('GetFundDividendTranscation', { kind: 'hold' });
  await journey.open('DIVIDEND_INVESTMENTS_SCREEN', { productId: 1111 });
  await expect(onView(page, 'Dividend Details')).toBeVisible();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(onView(page, 'Give us feedback')).toBeVisible();
  const answered = page.waitForResponse(
    (response) => response.request().postData()?.includes('GetFundDividendTranscation') ?? false,
  );
  await journey.sandbox.ask('release');
  await answered;
  await page.goBack();
  await expect(page.getByText('Amount\nCredited')).toBeVisible();
});

test('the list of orders after a sale or a purchase opens above half-filled forms', async ({ page, journey }) => {
  await journey.start('arjun');
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await page.getByRole('radio', { name: '3 stars' }).click();
  const words = page.getByRole('textbox');
  await words.fill('Charts are small');
  for (const [route, params, way] of [
    ['ORDER_PLACED_ROUTE', { investmentType: 'LUMPSUM_MF' }, 'NEXT'],
    ['REDEMPTIONV2_FEEDBACK_ROUTE', { amount: 5000, fundName: 'Kotak Flexicap Fund', productId: FUND }, 'Done'],
    ['REDEMPTION_STATUS', { success: true }, 'DONE'],
  ] as const) {
    await journey.open(route, params);
    await page.getByRole('button', { name: way, exact: true }).click();
    await expect(onView(page, 'My Orders')).toBeVisible();
    await page.goBack();
    await expect(words).toHaveValue('Charts are small');
  }

  await journey.open('ORDER_PLACED_ROUTE', { investmentType: 'LUMPSUM_MF', isVirtualInvestment: 1 });
  await page.getByRole('button', { name: 'NEXT', exact: true }).click();
  await expect(onView(page, 'My Transactions')).toBeVisible();
  await page.goBack();
  await expect(words).toHaveValue('Charts are small');

  const ctas = [
    { label: 'Add bank', target: 'ADD_BANK' },
    { label: 'Home', target: 'HOME_PAGE' },
  ];
  await journey.open('PAYMENTS_ERROR_ROUTE', { errorFormat: 'ERROR_PAGE_CTA_2', message: 'Not this account', ctas });
  await page.getByRole('button', { name: 'Home', exact: true }).click();
  await expect(page.getByText('Not this account')).toBeHidden();
  await expect(words).toHaveValue('Charts are small');
});

test('a user on another screen is told which of their accounts was deleted', async ({ page, journey }) => {
  await furtherAccounts(journey);
  await journey.start('meera');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  const release = await journey.hold('deleteBank');
  await page.getByRole('button', { name: 'Yes' }).click();
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  await release();
  await expect(page.getByText('State Bank of India, 1122: Bank account deleted')).toBeVisible();
});
