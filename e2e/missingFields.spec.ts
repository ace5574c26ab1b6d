import type { Page } from '@playwright/test';
import { changeAnswers, expect, leaveOut, test } from './journey';

const MISSING = [
  ...['liveNfos', 'upcomingNfos', 'closedNfos', 'tags', 'trendingTags', 'funds', 'allowedSipDates', 'disclaimer'],
  ...['sip', 'entity', 'sips', 'wishlist', 'fundMetaData'],
];

/** A screen, and a text that it still shows. */
const SCREENS: [route: string, params: object, text: string][] = [
  ['NFO_LISTING_SCREEN', {}, 'Currently there are no live or upcoming NFOs'],
  ['TOP_PERFORMING_FUNDS_SCREEN', {}, 'No search results'],
  ['TRENDING_FUNDS_LISTING_SCREEN', { selectedId: '3' }, 'No search results'],
  ['PACK_ROUTE', { packId: '51' }, 'Invest one time'],
  ['NEW_FUND_ROUTE', { fundId: '1101' }, 'Monthly SIP'],
  ['PORTFOLIO_DASHBOARD_MY_SIPS', {}, 'Seems like you don’t have any SIPs'],
  ['REGULAR_SIPS', {}, 'You do not have any Regular Funds'],
  ['WATCHLIST_ROUTE', {}, 'These are the most watched funds!'],
  ['VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE', {}, 'Top Performing Funds'],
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
  await expect.poll(async () => JSON.stringify(await journey.received('opener'))).toMatch(/"http:.*scheme-documents"/);
});

test('the progress of a KYC stays readable with a status that the app does not know', async ({ page, journey }) => {
  await changeAnswers(page, (name, value) => (name === 'status' && value === 'PROCESSING' ? 'ON_HOLD' : value));
  await journey.open('KYC_DETAILS_ROUTE_V2');
  await journey.start('farah');
  await expect(page.getByText('With the KYC agency')).toBeVisible();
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
