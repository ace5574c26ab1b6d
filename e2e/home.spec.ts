import type { Locator, Page } from '@playwright/test';
import { changeAnswers, expect, type Journey, stopClock, test } from './journey';

/** Names of the cards that the app has reported as seen. */
async function seen(journey: Journey): Promise<string[]> {
  const events = (await journey.received('funnel')).filter(({ fields }) => fields.action === 'View_SectionView');
  return events.map(({ fields }) => JSON.parse(String(fields.metadata)).label);
}

/** Scrolls a feed until an element is visible. The feed only renders entries near the visible area. */
async function scrollTo(page: Page, wanted: Locator, step = 500): Promise<void> {
  await expect(async () => {
    try {
      await expect(wanted).toBeInViewport({ timeout: 400 });
    } catch (notYet) {
      await page.mouse.move(180, 400);
      await page.mouse.wheel(0, step);
      throw notYet;
    }
  }).toPass({ timeout: 30_000 });
}

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('an investor sees their money first, and each card counts once, however often it scrolls by', {
  tag: '@main',
}, async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'asha' });
  const fields = 'currentAmount investedAmount returnPercentage';
  const query = `{ getDashboardLandingPage { investmentTransactionsV2Response { ${fields} } } }`;
  const { data } = await sandbox.graphql(query, {}, sid);
  const { currentAmount, investedAmount, returnPercentage } =
    data.getDashboardLandingPage.investmentTransactionsV2Response;
  const money = page.getByLabel(`₹ ${currentAmount.toLocaleString('en-IN')}, +${returnPercentage}%`);
  await expect(money).toBeVisible();
  await expect(page.getByText(`₹ ${investedAmount.toLocaleString('en-IN')}`, { exact: true })).toBeVisible();
  await expect(page.getByText(/^as on \d\d \w{3,4} \d{4}$/)).toBeVisible();

  await scrollTo(page, heading(page, 'Ready-made packs'));
  await page.getByText('Steady Growth Pack').hover();
  await page.mouse.wheel(400, 0);
  await expect.poll(() => seen(journey)).toContain('House of Your Own Pack');

  await scrollTo(page, page.getByText('Mutual fund investments are subject'));
  await scrollTo(page, money, -700);
  await scrollTo(page, heading(page, 'More to do'));
  await expect.poll(() => seen(journey)).toContain('Get help');
  const names = await seen(journey);
  expect(names).toEqual(expect.arrayContaining(['Your mutual funds', 'Large Cap funds', 'Steady Growth Pack']));
  expect(names).toHaveLength(new Set(names).size);
});

test('the feed shows changes from other devices once the user returns', async ({ page, journey }) => {
  await journey.start('meera');
  await expect(page.getByText('Complete your KYC')).toBeVisible();
  await expect(page.getByText('View portfolio')).toBeHidden();
  const count = async () => {
    await page.getByRole('button', { name: 'Watchlist' }).click();
    await journey.sees('WatchlistScreen');
    const taps = (await journey.received('funnel')).filter(({ fields }) => fields.label === 'Button Clicked');
    return JSON.parse(String(taps.at(-1)?.fields.metadata)).count;
  };
  expect(await count()).toBe(0);
  await page.goBack();

  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await expect(page.getByRole('img', { name: 'NAV history' })).toBeVisible();
  await page.getByRole('button', { name: /watchlist/i }).click();
  await journey.arrange('meera', { kyc: 'APPROVED_BY_KRA', holdings: [{ fund: 433, amount: 5000 }] });
  await page.goBack();
  await expect(page.getByText('View portfolio')).toBeVisible();
  await expect(page.getByText('Complete your KYC')).toBeHidden();
  expect(await count()).toBe(1);
});

test('a card that asks for a missing step is hidden after it was seen three times in a month', async ({
  page,
  journey,
}) => {
  await journey.start('rohan');
  const card = page.getByText('Complete your KYC');
  await expect(card).toBeVisible();
  // After the last view that counts, the next render of the feed removes the card.
  for (const time of [1, 2, 3]) {
    await expect.poll(async () => JSON.parse((await journey.stored()).MANDATORY_ACTION ?? '{}').count).toBe(time);
    await page.reload();
  }
  await expect(page.getByText('Find a fund')).toBeVisible();
  await expect(card).toBeHidden();

  await journey.advance({ days: 31 });
  await page.reload();
  await card.click();
  await expect(page.getByText('KYC Status')).toBeVisible();
});

test('a card that asks for a missing step first asks for a verified phone number', async ({ page, journey }) => {
  await journey.start('nina');
  await page.getByRole('button', { name: 'Skip now' }).click();
  await page.getByRole('button', { name: 'Begin' }).click();
  await expect(page.getByText('Verify Mobile Number')).toBeVisible();
});

/** Waits until the page of a story with this text has stopped moving. A moving page can't be pressed. */
async function storyShows(page: Page, text: string): Promise<void> {
  // The mocked clock also turns the pages, in as many steps as the machine needs to render them.
  await expect(async () => {
    await page.clock.runFor(100);
    await expect(page.getByText(text)).toBeInViewport({ ratio: 1, timeout: 400 });
  }).toPass();
  await page.getByText(text).scrollIntoViewIfNeeded();
}

test('a story turns its pages by itself, pauses under a finger and is followed by the next one', async ({
  page,
  journey,
  sandbox,
}) => {
  const shows = (text: string) => storyShows(page, text);
  const isCounted = (label: string) =>
    expect
      .poll(async () => {
        const taps = (await journey.received('funnel')).filter(({ fields }) => fields.label === 'Button Clicked');
        return JSON.parse(String(taps.at(-1)?.fields.metadata));
      })
      .toMatchObject({ label, storytitle: 'A little every month' });
  /** The time that one page is shown. */
  const runsOut = () => page.clock.runFor(4000);

  await sandbox.ask('store', { values: { VISITED_STORIES: '3' } });
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await page.clock.install();
  await journey.open('STORY_ROUTE', { storyId: '12', storyTitle: 'A little every month' });
  await shows('Small, every month');
  // From here on, time only moves in these steps: a busy machine may render a page after its time is over.
  await stopClock(page);
  await runsOut();
  await shows('The price moves');

  await page.mouse.move(200, 400);
  await page.mouse.down();
  await page.clock.runFor(500);
  await isCounted('Pause');
  await runsOut();
  await runsOut();
  await shows('The price moves');
  await page.mouse.up();
  await isCounted('Resume');
  await runsOut();
  await shows('What you decide');
  await runsOut();
  await shows('One fund, two uses');
  await expect.poll(async () => (await journey.stored()).VISITED_STORIES).toBe('3,12');

  await page.clock.resume();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await expect(page.getByText('Hello Asha')).toBeVisible();
});

test('a tap turns the pages of a story back and forth, and its buttons lead to their pages', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await page.clock.install();
  await journey.open('STORY_ROUTE', { storyId: '12' });
  await storyShows(page, 'Small, every month');
  await stopClock(page);
  await page.mouse.click(300, 500);
  await storyShows(page, 'The price moves');
  await page.mouse.click(60, 500);
  await storyShows(page, 'Small, every month');
  await page.clock.resume();
  await page.getByRole('button', { name: 'My SIPs' }).first().click();
  await expect(page.getByText('Active SIPs (2)')).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'See SIP funds' }).first().click();
  await expect(page.getByRole('button', { name: 'First steps', pressed: true })).toBeVisible();
});

test('the buttons of a story stay on their pages, though the first page has none', async ({ page, journey }) => {
  await changeAnswers(page, (name, value) =>
    name === 'actions' && Array.isArray(value) ? [null, ...value.slice(1)] : value,
  );
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await page.clock.install();
  await journey.open('STORY_ROUTE', { storyId: '12' });
  await storyShows(page, 'Small, every month');
  await stopClock(page);
  const button = page.getByRole('button', { name: 'See SIP funds' });
  await expect(button).toHaveCount(0);
  await page.mouse.click(300, 500);
  await storyShows(page, 'The price moves');
  await expect(button).toBeVisible();
});

test('a story that fails to load can be closed', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await journey.next('GetStory', { kind: 'refuse', message: 'Not now', times: 20 });
  await journey.open('STORY_ROUTE', { storyId: '12' });
  await page.getByLabel('Close').first().click();
  await expect(page.getByText('Hello Asha')).toBeVisible();
});

test('a picture fits the window again after the user has folded the phone', async ({ page, journey }) => {
  await page.setViewportSize({ width: 841, height: 673 });
  await journey.start('asha');
  await journey.open('VIRTUAL_PORTFOLIO_LANDING_ROUTE');
  const picture = page
    .getByTestId(/^screen VIRTUAL/)
    .locator('img')
    .first();
  await expect.poll(async () => (await picture.boundingBox())?.width).toBeGreaterThan(800);
  await page.setViewportSize({ width: 360, height: 780 });
  await expect.poll(async () => (await picture.boundingBox())?.width).toBeLessThan(360);
});

test('on a low phone, the texts of a story end above its buttons', async ({ page, journey }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await journey.open('STORY_ROUTE', { storyId: '12' });
  // The picture moves the texts down once it is loaded.
  await expect.poll(async () => (await page.getByText('The price moves').boundingBox())?.y).toBeGreaterThan(250);
  const text = (await page.getByText('In a dear month').boundingBox())!;
  const button = (await page.getByRole('button', { name: 'See SIP funds' }).boundingBox())!;
  expect(text.y + text.height).toBeLessThan(button.y);
});

test('a story pauses while the app is in the background', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await page.clock.install();
  await journey.open('STORY_ROUTE', { storyId: '12' });
  await expect(page.getByText('Small, every month')).toBeInViewport({ ratio: 1 });
  await stopClock(page);
  await journey.inBackground({ minutes: 1 }, () => page.clock.runFor(20_000));
  await expect(page.getByLabel('Page 1 of 3')).toBeInViewport();
  await page.clock.runFor(4000);
  await expect(page.getByLabel('Page 2 of 3')).toBeInViewport();
});

test('a video pauses below another page, and while the app is in the background', async ({ page, journey }) => {
  await journey.start('kabir');
  const video = page.frameLocator('iframe[title="Your Form 16, line by line"]');
  const play = () => video.getByRole('button', { name: 'Play' }).click();
  await page.getByText('Learn in a minute').scrollIntoViewIfNeeded();
  await play();
  await expect(video.getByText('Playing')).toBeVisible();
  await journey.open('NOMINEE_DETAILS_ROUTE');
  await expect(video.getByText('Paused')).toBeAttached();
  await page.goBack();
  await expect(video.getByText('Paused')).toBeVisible();
  await play();
  await expect(video.getByText('Playing')).toBeVisible();
  await journey.inBackground({ minutes: 5 });
  await expect(video.getByText('Paused')).toBeVisible();
});

test('pictures that failed to load offline show once there is a connection', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  const story = page.locator('[data-testid^="screen STORY_ROUTE"]');
  const drawn = () =>
    story.locator('img').evaluateAll((all) => all.filter((one) => (one as HTMLImageElement).naturalWidth > 0).length);
  await page.route('**', (route) => (route.request().resourceType() === 'image' ? route.abort() : route.fallback()));
  const lost = page.waitForEvent('requestfailed');
  await journey.open('STORY_ROUTE', { storyId: '12' });
  await expect(page.getByText('Small, every month')).toBeVisible();
  await lost;
  expect(await drawn()).toBe(0);
  await journey.device({ online: false });
  await page.unrouteAll();
  await journey.device({ online: true });
  // The icon of the story, and the picture of its first page.
  await expect.poll(drawn).toBeGreaterThan(1);
});

test('a visitor who wants to file a return lands in the tax centre, one who opens the header does not', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('store', { values: { SKIP_FOR_NOW_CLICKED: 'true' } });
  await journey.start();
  const question = page.getByRole('button', { name: 'Accept and Continue' });
  const agree = async () => {
    await page.getByRole('checkbox', { name: 'I agree' }).check();
    await question.click();
  };
  await page.getByRole('button', { name: 'File Income tax in just 5 mins' }).click();
  await page.getByText('No, thanks').click();
  await expect(question).toBeHidden();
  await page.getByRole('button', { name: 'Watchlist' }).click();
  await page.getByText('No, thanks').click();
  await expect(question).toBeHidden();
  await page.getByRole('button', { name: 'Profile' }).click();
  await agree();
  await expect.poll(async () => (await journey.stored()).USER_CONSENT).toBe('true');
  expect((await journey.stored()).TAX_RETURN_DEEPLINK).toBeUndefined();
  await expect(page.getByRole('heading', { name: 'Sign in or sign up' })).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'File Income tax in just 5 mins' }).click();
  await agree();
  await expect.poll(async () => (await journey.stored()).TAX_RETURN_DEEPLINK).toBe('true');
  // Nor does one who leaves the sign-in screens.
  await page.goBack();
  await expect.poll(async () => (await journey.stored()).TAX_RETURN_DEEPLINK).toBeFalsy();
});

test('packs, fund types, collections and trends open their pages', { tag: '@main' }, async ({ page, journey }) => {
  await journey.start('asha');
  const opens = async (wanted: Locator, screen: string, text?: string) => {
    await scrollTo(page, wanted);
    await wanted.click();
    await journey.sees(screen);
    if (text) await expect(page.getByText(text)).toBeVisible();
    await page.goBack();
    await journey.sees('MainScreen');
  };
  const all = page.getByText('See all large cap funds');
  const best = all.locator('xpath=ancestor::*[contains(., "3-year returns")][1]').getByRole('button').first();
  await opens(best, 'FundPage', 'NAV, ');
  await opens(all, 'FundList', 'All large cap funds');
  await opens(page.getByText('Mirae Asset Green Energy'), 'FundPage', 'LIVE NFO');
  await opens(page.getByText('Steady Growth Pack'), 'PackScreen', 'Invest one time');
  await opens(page.getByText('View all packs'), 'PackListScreen');
  await opens(page.getByText('Small caps'), 'FundList', 'Young companies with room to grow.');
  await opens(page.getByText('First steps'), 'FundList', 'Broad funds that are easy');
  await scrollTo(page, page.getByText('First steps'));
  await page.getByText('Buy at the first price').click();
  await journey.sees('NfoListingScreen');
});

test('a feed that fails or is late still shows its cards', async ({ page, journey }) => {
  await journey.next('GetTaxCenter', { kind: 'fail', status: 503, times: 5 });
  await journey.next('GetHomeScreen', { kind: 'delay', milliseconds: 2000 });
  await journey.start('asha');
  await expect(page.getByText('Find a fund')).toBeVisible();
  await page.getByRole('tab', { name: 'Tax Center' }).click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Your tax return')).toBeVisible();
});

test('the profile can be opened though the feed did not load', async ({ page, journey }) => {
  await journey.next('GetHomeScreen', { kind: 'fail', status: 503, times: 5 });
  await journey.start('asha');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  await page.getByRole('button', { name: 'Profile' }).click();
  await expect(page.getByText('Logout')).toBeVisible();
});

test('the card about health insurance opens its section of the page', async ({ page, journey }) => {
  await journey.start('asha');
  await page.getByRole('tab', { name: 'Tax Center' }).click();
  const way = page.getByText('Families').locator('xpath=ancestor::*[contains(., "Maximum saving")][1]');
  await expect(way).toContainText('Maximum saving₹ 23,400');
  await expect(page.getByText('Questions', { exact: true })).toBeVisible();
  await page.getByText('Families').click();
  await expect(page.getByText('Insure your loved ones')).toBeVisible();
});

test('a malformed card and one of an unknown type do not affect the rest of a feed', async ({ page, journey }) => {
  await page.route('**/graphql', async (route) => {
    const answer = await route.fetch();
    const body = (await answer.text())
      .replace('"type":"C14"', '"type":"C99"')
      .replace('"text":"Begin, or go on where you left off."', '"text":{"not":"a text"}');
    await route.fulfill({ response: answer, body });
  });
  await journey.start('asha');
  await page.getByRole('tab', { name: 'Tax Center' }).click();
  await expect(page.getByText('Save tax', { exact: true }).first()).toBeVisible();
  await expect(heading(page, 'Ways to save tax')).toBeVisible();
  await expect(page.getByText('Tax calculator')).toBeHidden();
  await expect(page.getByText('File now')).toBeHidden();
});

test('a card that is replaced by another one removes its funds as well', async ({ page, journey }) => {
  // The card lists the four best funds of a kind.
  for (const fund of [433, 1008]) await journey.fund(fund, { values: { 2000: 100, 0: 900 } });
  let kind = 'Large Cap';
  await page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes('GetHomeScreen')) return route.fallback();
    const answer = await route.fetch();
    const body = (await answer.text()).replace('"type":"C17"', '"type":"C8"').replaceAll('Large Cap', kind);
    await route.fulfill({ response: answer, body });
  });
  await journey.start('asha');
  const ofLargeCaps = page.getByText('Mirae Asset Large Cap Fund');
  await expect(ofLargeCaps).toBeVisible();
  kind = 'Mid Cap';
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByText('Give us feedback')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Kotak Rising Companies Fund')).toBeVisible();
  await expect(ofLargeCaps).toBeHidden();
});
