import { expect, leaveOut, test } from './journey';

const MISSING = [
  ...['liveNfos', 'upcomingNfos', 'closedNfos', 'tags', 'trendingTags', 'funds', 'allowedSipDates', 'disclaimer'],
  ...['sip', 'entity'],
];

/** A screen, and a text that it still shows. */
const SCREENS: [route: string, params: object, text: string][] = [
  ['NFO_LISTING_SCREEN', {}, 'Currently there are no live or upcoming NFOs'],
  ['TOP_PERFORMING_FUNDS_SCREEN', {}, 'No search results'],
  ['TRENDING_FUNDS_LISTING_SCREEN', { selectedId: '3' }, 'No search results'],
  ['PACK_ROUTE', { packId: '51' }, 'Invest one time'],
  ['NEW_FUND_ROUTE', { fundId: '1101' }, 'Monthly SIP'],
  ['PROFILE_ROUTE', {}, 'Complete your account setup'],
];

test('fields that the server leaves out do not crash any page', async ({ page, journey }) => {
  await leaveOut(page, MISSING);
  await journey.start('asha');
  for (const [route, params, text] of SCREENS) {
    await journey.open(route, params);
    await expect(page.getByText(text)).toBeVisible();
  }
  await page.getByText('Logout').tap();
  await expect(page.getByText('Logged out successfully')).toBeVisible();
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
