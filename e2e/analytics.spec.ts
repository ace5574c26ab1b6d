import type { Page } from '@playwright/test';
import { delay, expect, type Journey, test } from './journey';
import { PACK } from './pack';

/**
 * Returns a function that gives the presses and choices that were reported since its last call: their kind and name,
 * and the label of the control.
 */
function reports(journey: Journey) {
  let seen = 0;
  return async () => {
    const all = (await journey.received('funnel')).filter(({ fields }) =>
      /Clicked|Submitted/.test(String(fields.label)),
    );
    const newReports = all.slice(seen).map(({ fields }) => {
      return `${fields.action}: ${JSON.parse(String(fields.metadata || '{}')).label ?? ''}`;
    });
    if (newReports.length > 0) seen = all.length;
    return newReports;
  };
}

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().tap();

test('one press is reported once, under the name that the analysts know', async ({ page, journey }) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: 648, amount: 5000, dueInDays: 9 }] });
  const newReports = reports(journey);
  await journey.start('asha');
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', { sipExternalId, productId, folioNumber });
  await press(page, 'Pause SIP');
  await expect.poll(newReports).toEqual(['_Button Clicked: Pause SIP']);
  await expect(page.getByText('Points to Note')).toBeVisible();
  await press(page, 'Pause SIP');
  await expect.poll(newReports).toEqual(['_Button Clicked: pause-sip']);

  await journey.open('EDIT_SIP_ROUTE', { sipExternalId, productId, folioNumber });
  await press(page, 'Points to Note');
  await expect.poll(newReports).toEqual(['_Button Clicked: Points to Note']);
  await press(page, 'Close');
  await expect.poll(newReports).toEqual(['Press_Icon Clicked: X']);

  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
  await page.getByText('Monthly SIP', { exact: true }).tap();
  await expect.poll(newReports).toEqual(['Press_Selector Clicked: Monthly SIP']);
  await page.getByRole('radio', { name: '10', exact: true }).tap();
  await expect.poll(newReports).toEqual(['Press_Selector Clicked: 10']);
});

test('a journey sees the screen that opened last, although the report of the one below arrives later', async ({
  page,
  journey,
}) => {
  const release = await delay(page, 'action=ScreenView_MainScreen');
  await journey.open('SETTINGS_ROUTE');
  await journey.start('asha');
  const arrived = async () => JSON.stringify(await journey.received('funnel')).match(/ScreenView_\w+/g);
  await expect.poll(arrived).toEqual(['ScreenView_Settings']);
  release();
  await expect.poll(arrived).toEqual(['ScreenView_Settings', 'ScreenView_MainScreen']);
  await journey.sees('Settings');
});

test('closing the rating prompt for the fifth time in a row counts as an answer', async ({ page, journey }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600 };
  await journey.sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.sandbox.ask('store', { values: { CONSECUTIVE_NUDGE_CLOSES: '4' } });
  const newReports = reports(journey);
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Share this app with your friends').tap();
  await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).toContain('lazyPoint');
  await page.goBack();
  const nudge = page.getByText('How was your experience with VONTRA app?');
  await expect(nudge).toBeVisible();
  // The prompt does not cover the tabs below.
  const [strip, tab] = [await nudge.locator('../..').boundingBox(), await page.getByRole('tab').first().boundingBox()];
  expect(strip!.y + strip!.height).toBeLessThanOrEqual(tab!.y + 1);
  await newReports();
  await press(page, 'Close');
  await expect.poll(async () => (await newReports()).join()).toContain('_Feedback Submitted');
});

test('the rating prompt waits until a half-filled form is left', async ({ page, journey }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600, relaunchSeconds: 0 };
  await journey.sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.sandbox.ask('store', { values: { PAUSE_START_TIME: '1', CONSECUTIVE_NUDGE_CLOSES: '1' } });
  await journey.start('asha');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await page.getByRole('textbox').fill('Half a word');
  // From then on the app wants to show the prompt.
  await expect.poll(async () => (await journey.stored()).PAUSE_START_TIME).toBeUndefined();
  const nudge = page.getByText('How was your experience with VONTRA app?');
  await page.getByRole('textbox').fill('Half a word and more');
  await expect(nudge).toBeHidden();
  // Looking something up does not end the form.
  await journey.open('FAQ_CATEGORIES_ROUTE');
  await expect(page.getByRole('textbox')).toBeHidden();
  await page.goBack();
  await expect(page.getByRole('textbox')).toHaveValue('Half a word and more');
  await expect(nudge).toBeHidden();
  await page.goBack();
  await expect(nudge).toBeVisible();
});
