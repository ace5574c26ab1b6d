import type { Page } from '@playwright/test';
import { expect, type Journey, test } from './journey';
import { PACK } from './pack';

/** What was reported of presses and choices since the last look: its kind and name, and the label of the control. */
function reports(journey: Journey) {
  let seen = 0;
  return async () => {
    const all = (await journey.received('funnel')).filter(({ fields }) =>
      /Clicked|Submitted/.test(String(fields.label)),
    );
    const news = all.slice(seen).map(({ fields }) => {
      return `${fields.action}: ${JSON.parse(String(fields.metadata || '{}')).label ?? ''}`;
    });
    if (news.length > 0) seen = all.length;
    return news;
  };
}

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().tap();

test('one press is one report, under the name that its readers know', async ({ page, journey }) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: 648, amount: 5000, dueInDays: 9 }] });
  const news = reports(journey);
  await journey.start('asha');
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', { sipExternalId, productId, folioNumber });
  await press(page, 'Pause SIP');
  await expect.poll(news).toEqual(['_Button Clicked: Pause SIP']);
  await expect(page.getByText('Points to Note')).toBeVisible();
  await press(page, 'Pause SIP');
  await expect.poll(news).toEqual(['_Button Clicked: pause-sip']);

  await journey.open('EDIT_SIP_ROUTE', { sipExternalId, productId, folioNumber });
  await press(page, 'Points to Note');
  await expect.poll(news).toEqual(['_Button Clicked: Points to Note']);
  await press(page, 'Close');
  await expect.poll(news).toEqual(['Press_Icon Clicked: X']);

  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN', PACK);
  await page.getByText('Monthly SIP', { exact: true }).tap();
  await expect.poll(news).toEqual(['Press_Selector Clicked: Monthly SIP']);
  await page.getByRole('radio', { name: '10', exact: true }).tap();
  await expect.poll(news).toEqual(['Press_Selector Clicked: 10']);
});

test('a prompt for a rating that is closed for the fifth time in a row is an answer', async ({ page, journey }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600 };
  await journey.sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.sandbox.ask('store', { values: { CONSECUTIVE_NUDGE_CLOSES: '4' } });
  const news = reports(journey);
  await journey.start('asha');
  await journey.open('PROFILE_ROUTE');
  await page.getByText('Share this app with your friends').tap();
  await expect.poll(async () => (await journey.stored()).IN_APP_TRIGGER_META).toContain('lazyPoint');
  await page.goBack();
  const nudge = page.getByText('How was your experience with VONTRA app?');
  await expect(nudge).toBeVisible();
  // The tabs below stay free.
  const [strip, tab] = [await nudge.locator('../..').boundingBox(), await page.getByRole('tab').first().boundingBox()];
  expect(strip!.y + strip!.height).toBeLessThanOrEqual(tab!.y + 1);
  await news();
  await press(page, 'Close');
  await expect.poll(async () => (await news()).join()).toContain('_Feedback Submitted');
});

test('a prompt for a rating waits until a half-filled form is left', async ({ page, journey }) => {
  const ratingConfig = { pauseSeconds: 60, deepSleepSeconds: 3600, relaunchSeconds: 0 };
  await journey.sandbox.ask('device', { remoteConfig: { app_settings: JSON.stringify({ ratingConfig }) } });
  await journey.sandbox.ask('store', { values: { PAUSE_START_TIME: '1', CONSECUTIVE_NUDGE_CLOSES: '1' } });
  await journey.start('asha');
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await page.getByRole('textbox').fill('Half a word');
  // From then on it is wanted.
  await expect.poll(async () => (await journey.stored()).PAUSE_START_TIME).toBeUndefined();
  const nudge = page.getByText('How was your experience with VONTRA app?');
  await page.getByRole('textbox').fill('Half a word and more');
  await expect(nudge).toBeHidden();
  // Who looks something up is still at it.
  await journey.open('FAQ_CATEGORIES_ROUTE');
  await expect(page.getByRole('textbox')).toBeHidden();
  await page.goBack();
  await expect(page.getByRole('textbox')).toHaveValue('Half a word and more');
  await expect(nudge).toBeHidden();
  await page.goBack();
  await expect(nudge).toBeVisible();
});
