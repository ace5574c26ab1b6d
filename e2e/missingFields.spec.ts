import type { Page } from '@playwright/test';
import { startWithFund } from './cart';
import { changeAnswers, expect, leaveOut, test } from './journey';

const MISSING = [
  ...['header', 'marketplacePricing'],
  ...['liveNfos', 'upcomingNfos', 'closedNfos', 'tags', 'trendingTags', 'funds', 'allowedSipDates', 'disclaimer'],
  'insights',
  ...['sip', 'entity', 'sips', 'wishlist', 'fundMetaData', 'light', 'primaryBankAccountOfUserForPayment'],
];

/** A screen, and a text that it still shows. */
const SCREENS: [route: string, params: object, text: string][] = [
  ['NFO_LISTING_SCREEN', {}, 'Currently there are no live or upcoming NFOs'],
  ['TOP_PERFORMING_FUNDS_SCREEN', {}, 'No search results'],
  ['TRENDING_FUNDS_LISTING_SCREEN', { selectedId: '3' }, 'No search results'],
  ['PACK_ROUTE', { packId: '51' }, 'Invest one time'],
  ['NEW_FUND_ROUTE', { fundId: '1101' }, 'Monthly SIP'],
  ['FUND_ROUTE', { fundId: '648' }, 'Oops! We do not have enough data'],
  ['PORTFOLIO_DASHBOARD_MY_SIPS', {}, 'Seems like you don’t have any SIPs'],
  ['ITR_MARKET_PLACE_ROUTE', {}, 'An answer to the tax office'],
  ['ITR_MARKET_PLACE_PLANS_ROUTE', { marketPlaceId: 2, planTabId: 1 }, 'Salary, prepared for you'],
  ['REGULAR_SIPS', {}, 'You do not have any Regular Funds'],
  ['WATCHLIST_ROUTE', {}, 'These are the most watched funds!'],
  ['VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE', {}, 'Top Performing Funds'],
  ['MANDATE_V2_SCREEN', {}, 'Choose a verified bank account and the monthly limit'],
  ['CREATE_MANDATE', {}, 'HDFC Bank'],
  ['PROFILE_ROUTE', {}, 'Complete your account setup'],
];

/** Without names, all numbers are sent as text. */
const sendNumbersAsText = (page: Page, names?: readonly string[]) =>
  changeAnswers(page, (name, value) =>
    typeof value === 'number' && (names?.includes(name) ?? true) ? String(value) : value,
  );

test('fields that the server leaves out do not crash any page', { tag: '@main' }, async ({ page, journey }) => {
  await leaveOut(page, MISSING);
  await journey.start('asha');
  for (const [route, params, text] of SCREENS) {
    await journey.open(route, params);
    await expect(page.getByText(text)).toBeVisible();
  }
  await page.getByText('Logout').tap();
  await expect(page.getByText('Logged out successfully')).toBeVisible();
});

test('a record that the server leaves out of a list does not crash its page', async ({ page, journey }) => {
  const isRecord = (value: unknown) => typeof value === 'object' && !Array.isArray(value);
  await changeAnswers(page, (_, value) => (Array.isArray(value) && value.some(isRecord) ? [null, ...value] : value));
  await journey.start('kabir');
  for (const [route, params, text] of [
    ['PORTFOLIO_DASHBOARD_MY_INVESTMENTS', {}, 'Kotak Flexicap Fund'],
    ['PORTFOLIO_DASHBOARD_MY_ORDERS', {}, 'Completed orders'],
    ['FUND_ROUTE', { fundId: 648 }, 'Returns per unit risk'],
  ] as const) {
    await journey.open(route, params);
    await expect(page.getByText(text)).toBeVisible();
  }
});

test('a category of a marketplace leads to its own tab, though the one before it is missing', async ({
  page,
  journey,
}) => {
  await changeAnswers(page, (name, value) =>
    name === 'itrMarketPlans' && Array.isArray(value) ? [null, ...value.slice(1)] : value,
  );
  await journey.open('ITR_MARKET_PLACE_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: /^Capital gains/ }).click();
  await expect(page.getByRole('tab', { name: 'Capital Gains' })).toHaveAttribute('aria-selected', 'true');
});

test('a user whose request for a call is answered without a record does not request it twice', async ({
  page,
  journey,
}) => {
  await leaveOut(page, ['createLead']);
  await journey.open('ITR_MARKET_PLACE_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Request a callback' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Request a callback' }).click();
  await expect(page.getByText(/^Thanks for submitting your query/)).toBeVisible();
});

test('a user of whom the server has no personal details yet can enter them', async ({ page, journey }) => {
  await journey.sandbox.ask('details', { person: 'nina', fullName: null });
  await journey.open('BANK_DETAILS_ROUTE');
  await journey.start('nina');
  await expect(page.getByLabel('Confirm account number')).toBeVisible();
  await journey.open('PERSONAL_DETAILS_ROUTE');
  await page.getByLabel('PAN Number').fill('CKLPN7310D');
  await page.getByLabel('Date of Birth').pressSequentially('02111994');
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await page.getByRole('radio', { name: 'Single' }).click();
  await page.getByRole('button', { name: 'Done' }).last().click();
  await expect(page.getByText('Bank Details')).toBeVisible();
});

test('the charges and managers of a fund open without the figures that the server leaves out', async ({
  page,
  journey,
}) => {
  await changeAnswers(page, (name, value) => {
    if (name === 'website') return String(value).replace('http://', '');
    return ['purchase', 'startDate'].includes(name) ? null : value;
  });
  await journey.open('NEW_FUND_ROUTE', { fundId: 648 });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Charges' }).click();
  await expect(page.getByText('Stamp Duty', { exact: true })).toBeVisible();
  await page.getByRole('radio', { name: 'Redemption' }).click();
  await expect(page.getByText('Exit Load', { exact: true }).locator('..')).toHaveText(/\d%$/);
  await page.getByRole('button', { name: 'Fund manager and fund house' }).click();
  await expect(page.getByText('Total Schemes')).toBeVisible();
  await expect(page.getByText('Present')).toBeHidden();
  await expect(page.getByText('Total AUM').locator('..')).toHaveText(/^Total AUM[\d,]{4,10}\sCr$/);
  await page.getByRole('button', { name: 'Scheme Doc' }).click();
  await expect.poll(async () => JSON.stringify(await journey.received('opener'))).toMatch(/"http:.*documents\/648"/);
});

test('a pack tells no returns that are not known, and its page does not crash without its terms', async ({
  page,
  journey,
}) => {
  const returns = page.getByText('Returns', { exact: true }).locator('..');
  await journey.open('PACK_ROUTE', { packId: '94' });
  await journey.start('meera');
  await expect(returns).toHaveText('Returns--');
  await page.getByRole('button', { name: 'Monthly SIP' }).click();
  await expect(page.getByText('Fund Distribution')).toBeVisible();
  await expect(returns).toHaveText('Returns--');
  await leaveOut(page, ['packInfo']);
  await journey.open('PACK_ROUTE', { packId: '51' });
  await expect(page.getByText(/^We could not find this pack/)).toBeVisible();
});

test('a portfolio whose value the server leaves out does not look worthless', async ({ page, journey }) => {
  await changeAnswers(page, (name, value) => (name === 'currentValue' ? null : value));
  await journey.start('asha');
  const card = page.getByRole('button', { name: 'View portfolio' }).locator('..');
  await expect(card).toContainText('--');
  await expect(card).not.toContainText(/₹.0/);
});

test('the progress of a KYC stays readable with a status that the app does not know', async ({ page, journey }) => {
  await changeAnswers(page, (name, value) => (name === 'status' && value === 'PROCESSING' ? 'ON_HOLD' : value));
  await journey.open('KYC_DETAILS_ROUTE_V2');
  await journey.start('farah');
  await expect(page.getByText('With the KYC agency')).toBeVisible();
});

test('an account is offered for payment, though the server lacks its number and its IFSC code', async ({
  page,
  journey,
}) => {
  await leaveOut(page, ['accountNo', 'ifscCode']);
  await startWithFund(journey.sandbox, 1001, { type: 'LUMPSUM_MF' });
  await journey.open('PAYMENTS_ROUTE');
  await journey.start('asha');
  await expect(page.getByLabel('Pay from HDFC', { exact: true })).toBeVisible();
});

test('units are sold at once, though the server leaves out what they are worth', async ({ page, journey }) => {
  await leaveOut(page, ['currentAmount', 'redeemableAmount']);
  const holding = { fund: 68, amount: 40_000 };
  const { holdings } = await journey.arrange('kabir', { afresh: true, bank: 'verified', holdings: [holding] });
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
  await journey.start('kabir');
  await page.getByRole('button', { name: 'Redeem', exact: true }).click();
  await page.getByRole('button', { name: 'Insta Redeem' }).click();
  await page.getByLabel('Amount to redeem').fill('1500');
  await page.getByRole('button', { name: 'CONFIRM' }).click();
  await page.getByRole('button', { name: 'REDEEM', exact: true }).click();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor('9820011008'));
  await expect(page.getByText('Redemption request submitted')).toBeVisible();
});

test('an answer without tags keeps the tags above the list', async ({ page, journey }) => {
  await journey.open('TOP_PERFORMING_FUNDS_SCREEN');
  await journey.start('asha');
  const tag = page.getByRole('button', { name: 'ELSS', exact: true });
  await expect(tag).toBeVisible();
  await leaveOut(page, ['tags']);
  await tag.tap();
  await expect(page.getByText('Min. SIP').first()).toBeVisible();
  await expect(tag).toBeVisible();
});

test('a page that can not show its data says so, the others go on, and it recovers with the data', async ({
  page,
  journey,
}) => {
  await sendNumbersAsText(page);
  await journey.start('asha');
  const failure = page.getByText('toFixed is not a function');
  await journey.open('NEW_FUND_ROUTE', { fundId: 648 });
  await expect(failure).toBeVisible();
  await page.getByLabel('Back').click();

  const dashboard = page.getByRole('tab', { name: 'Dashboard' });
  await dashboard.click();
  await expect(failure).toBeVisible();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await dashboard.click();
  await expect(failure).toBeVisible();
  await page.unrouteAll();
  await page.getByText('Try again').click();
  await expect(page.getByText(/^My Investments/)).toBeVisible();
});

test('plans of experts are found, though the server sends their ids as text', async ({ page, journey }) => {
  await sendNumbersAsText(page, ['marketPlaceId', 'planTabId', 'id']);
  await journey.open('ITR_MARKET_PLACE_PLANS_ROUTE', { marketPlaceId: '1', planTabId: '2' });
  await journey.start('asha');
  await expect(page.getByRole('tab', { name: 'Capital Gains' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tabpanel').getByRole('button', { name: 'Buy now' }).last().click();
  await expect(page.locator('iframe[title="Web page"]')).toHaveAttribute('src', /utm_term=capitalgain/);
});

test('funds are loaded, though the server sends their ids as numbers', async ({ page, journey }) => {
  await changeAnswers(page, (name, value) => (name === 'productId' && value ? Number(value) : value));
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: 433, amount: 5000 }] });
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  await journey.open('EDIT_SIP_ROUTE', { sipExternalId, productId, folioNumber });
  await journey.start('asha');
  await expect(page.getByText('Mirae Asset Large Cap Fund')).toBeVisible();
  await journey.open('EXPANDED_CARD_ROUTE_02', { screenName: 'Vontra_ExpertCurate' });
  await expect(page.getByText('Kotak Flexicap Fund')).toBeVisible();
});

test('a SIP is not switched while its amount is unknown', async ({ page, journey }) => {
  await leaveOut(page, ['sipAmount']);
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: 1101, amount: 3000 }] });
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  await journey.open('SWITCH_SIP_ROUTE', { sipExternalId, productId, folioNumber });
  await journey.start('asha');
  await expect(page.getByText('We encountered an unexpected problem')).toBeVisible();
  await expect(page.getByText('Confirm SIP Switch')).toBeHidden();
});

test('a SIP and a portfolio without names and sums show that these are unknown', async ({ page, journey }) => {
  await leaveOut(page, ['productName', 'orderItemId', 'sipDate', 'currentAmount', 'returnMap', 'activeSipsAmount']);
  await journey.arrange('asha', { afresh: true, sips: [{ fund: 433, amount: 5000 }] });
  await journey.start('asha');
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await expect(page.getByText('Current Value').locator('..')).toContainText('--');
  await page.getByText('My SIPs (1)').tap();
  await page.getByText('₹ 5,000').last().tap();
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await expect(page.getByText('SIP Date').last().locator('..')).toHaveText('SIP Date--');
  await page.getByLabel('Close').click();
  await expect(page.getByText(/undefined|null|NaN/)).toBeHidden();
});

test('what the server does not say about a fund is left out, and the fund can still be bought', async ({
  page,
  journey,
}) => {
  await leaveOut(page, ['minAmount', 'minSipAmount', 'isin', 'planType', 'searchInvestmentProducts']);
  await journey.open('NEW_FUND_ROUTE', { fundId: 648 });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Lumpsum', exact: true }).tap();
  await expect(page.getByText('Please enter an amount')).toBeVisible();
  await page.getByLabel('Investment amount').fill('5000');
  await page.getByRole('button', { name: 'Proceed to payment' }).tap();
  await expect(page.getByText('Choose payment mode')).toBeVisible();

  await journey.open('VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE');
  await expect(page.getByText('No funds found for given criteria')).toBeVisible();
});
