import { changeAnswers, expect, test } from './journey';

test('the tab leads to search and to stories, whose rings turn grey once they were seen', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('store', { values: { VISITED_STORIES: '12' } });
  await journey.start('asha');
  await page.getByRole('tab', { name: 'Mutual Funds' }).click();
  const story = (title: string) => page.getByRole('button', { name: title });
  const ring = (title: string) =>
    story(title)
      .locator('div')
      .first()
      .evaluate((box) => getComputedStyle(box).borderTopColor);
  await expect(story('A little every month')).toBeVisible();
  await expect.poll(() => ring('A little every month')).toBe('rgb(235, 235, 236)');
  expect(await ring('Save tax, and invest')).toBe('rgb(142, 190, 253)');

  await story('Save tax, and invest').click();
  await expect(page.getByText('One fund, two uses')).toBeInViewport();
  await page.goBack();
  await page.getByRole('button', { name: 'Large Cap' }).first().click();
  await expect(page.getByRole('button', { name: 'Large Cap', pressed: true })).toBeVisible();
  await page.goBack();
  await page.getByText('Search for funds, AMCs etc.').click();
  await journey.sees('SearchScreen');
});

test('a link opens the same feed as a screen of its own, whose search works even without an answer', async ({
  page,
  journey,
}) => {
  await journey.next('GetMutualFundsHomeScreenV2', { kind: 'refuse', message: 'Not now', times: 5 });
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await journey.open('MUTUAL_FUNDS_CATEGORY_ROUTE');
  await expect(page.getByText('A little every month')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Top funds' })).toBeHidden();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('Hello Asha')).toBeVisible();
});

test('a feed that failed can be reloaded, and a page that was opened without its pack leads back to it', async ({
  page,
  journey,
}) => {
  for (const operation of ['GetMutualFundsHomeScreenV2', 'StoriesList']) {
    await journey.next(operation, { kind: 'refuse', message: 'Not now' });
  }
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await journey.open('MUTUAL_FUNDS_CATEGORY_ROUTE');
  await page.getByRole('button', { name: 'RETRY' }).click();
  await expect(page.getByText('A little every month')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Top funds' })).toBeVisible();

  await journey.open('PACKS_FLOW_INVESTMENT_DETAILS_SCREEN');
  await expect(page.getByText('We could not open this pack')).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect(page.getByText('A little every month')).toBeVisible();
});

test('a pack can be found, calculated and invested in, and the cart stays empty', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  // The price doubles in five years, whatever the day: 14.87 % a year.
  for (const fund of [433, 1002, 648]) await journey.fund(fund, { values: { 1900: 100, 1826: 100, 0: 200 } });
  await journey.next('GetVontraPacks', { kind: 'refuse', message: 'Not now', times: 1 });
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await journey.open('PACKS_LIST_ROUTE');
  await page.getByRole('button', { name: 'RETRY' }).click();
  // The last one of the list.
  await expect(page.getByText('Tax Saver Plus Pack')).toBeVisible();
  await journey.next('GetPackDetailsForApp', { kind: 'delay', milliseconds: 2000 });
  await page.getByText('Steady Growth Pack').click();
  const amount = page.getByRole('textbox', { name: 'Investment Amount' });
  await amount.fill('900');
  await expect(page.getByText('13-17%')).toBeVisible();
  await expect(amount).toHaveValue('₹ 900');
  // Typing goes on from the most that the calculator accepts.
  await amount.fill('50000');
  await expect(amount).toHaveValue('₹ 40,000');
  // What is typed after a point is dropped, but not the next amount.
  await page.keyboard.type('.5');
  await amount.blur();
  await amount.press('Backspace');
  await page.keyboard.type('3500');
  await expect(amount).toHaveValue('₹ 3,500');

  await amount.fill('₹ 7,000');
  // The invisible field above the amount does not move the rest.
  expect((await page.getByRole('heading', { name: 'Returns Calculator' }).boundingBox())?.x).toBe(16);
  await expect(page.getByText(/6\.28 L$/)).toBeVisible();
  await page.getByRole('button', { name: 'Monthly SIP' }).click();
  await journey.sees('InvestmentDetails');
  await expect(page.locator('input').first()).toHaveValue(/7,?000/);
  expect((await journey.stored()).CART).toBeUndefined();
});

test('a page from the server leads from card to card, and an unknown one can be reloaded', async ({
  page,
  journey,
}) => {
  // The first row of the table has a title, but no values.
  await changeAnswers(page, (name, value) =>
    name === 'data' && Array.isArray(value) ? [null, ...value.slice(1)] : value,
  );
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  await journey.open('EXPANDED_CARD_ROUTE_02', { screenName: 'Vontra_WaysToInvest', title: 'SIP or lumpsum?' });
  await expect(page.getByText('You buy more units').locator('xpath=../..')).toContainText('If prices fall');
  await page.route('**/search/**', (route) => route.abort());
  await page.getByRole('button', { name: 'Learn More' }).first().click();
  await page.getByRole('tab', { name: 'Calm' }).click();
  await expect(page.getByText('Calm Income Pack')).toBeInViewport();
  const retry = page.getByRole('button', { name: 'RETRY' });
  await expect(retry).toBeVisible();
  await page.unroute('**/search/**');
  await retry.click();
  await expect(page.getByText('HDFC Top Hundred Fund')).toBeVisible();
  await page.getByRole('button', { name: 'View details' }).click();
  await expect(page.getByRole('heading', { name: 'Mirae Asset Large Cap Fund' })).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'View plan' }).last().click();
  await expect(page.getByText('Invest one time')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('To add later').locator('..')).toContainText('Min. Lumpsum₹ 5,000Min. SIP₹ 500');
  await page.getByRole('tab', { name: 'Liquid' }).click();
  await retry.click();
  await expect(page.getByText('ICICI Prudential Liquid Fund')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Two ways to invest')).toBeVisible();
  await journey.open('EXPANDED_CARD_ROUTE_02', { screenName: 'Vontra_Nothing', title: 'Nothing' });
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
});

test('a card of a set opens in full; presses on the funds in its packs are recorded, and open nothing', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  const others = [{ id: '1' }, { id: '2', name: 'The next card' }];
  const data = {
    title: { text: 'Two packs' },
    type: 'packs_list',
    packTitle: { text: 'Made for you' },
    filter: ['51'],
  };
  await journey.open('EXPANDED_CARD_ROUTE', { data, infoCards: others, currentCardId: '1' });
  await expect(page.getByText('The next card')).toBeVisible();
  await expect(page.getByRole('img', { name: '3 of 5 stars' })).toBeVisible();

  const pressed = async () =>
    (await journey.received('funnel')).filter(({ fields }) => fields.label === 'Card Clicked').length;
  const before = await pressed();
  await page.getByText('Mirae Asset Large Cap Fund').click();
  await expect.poll(pressed).toBe(before + 1);
  await expect(page.getByText('Two packs')).toBeVisible();
  await page.getByRole('button', { name: 'Invest Now' }).click();
  await expect(page.getByText('Pack Details')).toBeVisible();
});
