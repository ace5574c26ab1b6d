import { expect, test } from './journey';

const MISSING = [
  ...['liveNfos', 'upcomingNfos', 'closedNfos', 'tags', 'trendingTags', 'funds', 'allowedSipDates', 'disclaimer'],
  ...['sip', 'entity'],
];

/** A screen, and what it says then. */
const SCREENS: [route: string, params: object, text: string][] = [
  ['NFO_LISTING_SCREEN', {}, 'Currently there are no live or upcoming NFOs'],
  ['TOP_PERFORMING_FUNDS_SCREEN', {}, 'No search results'],
  ['TRENDING_FUNDS_LISTING_SCREEN', { selectedId: '3' }, 'No search results'],
  ['PACK_ROUTE', { packId: '51' }, 'Invest one time'],
  ['NEW_FUND_ROUTE', { fundId: '1101' }, 'Monthly SIP'],
  ['PROFILE_ROUTE', {}, 'Complete your account setup'],
];

test('what the server leaves out takes no page down', async ({ page, journey }) => {
  await page.route('**/graphql', async (asked) => {
    const answer = await asked.fetch();
    const told = JSON.parse(await answer.text(), (name, value) => (MISSING.includes(name) ? null : value));
    await asked.fulfill({ response: answer, json: told });
  });
  await journey.start('asha');
  for (const [route, params, text] of SCREENS) {
    await journey.open(route, params);
    await expect(page.getByText(text)).toBeVisible();
  }
  await page.getByText('Logout').tap();
  await expect(page.getByText('Logged out successfully')).toBeVisible();
});
