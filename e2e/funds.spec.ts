import { expect, test } from './journey';

const SEARCH = '/search/1/indexes/*/queries';

test('explore shows the funds of a type, with the chosen order and fund houses', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await expect(page.getByText('Hello')).toBeVisible();
  await journey.open('EXPLORE_ROUTE');
  await page.getByText('Search mutual funds and packs').click();
  await expect(page.getByText('Top Trending')).toBeVisible();
  await page.goBack();
  await page.getByText('Invest in companies').click();
  await expect(page.getByText('Equity mutual funds')).toBeVisible();
  await expect(page.getByText('5 yr return').first()).toBeVisible();

  await page.getByRole('button', { name: '5 Year Return' }).click();
  await page.getByRole('radio', { name: '3 Year Return' }).click();
  await expect(page.getByText('3yr Return').first()).toBeVisible();

  await page.getByRole('button', { name: /^Filter/ }).click();
  for (const house of ['AXIS', 'DSP']) await page.getByRole('checkbox', { name: house }).click();
  await page.getByRole('button', { name: 'Apply filters' }).click();
  await expect(page.getByText(/^Kotak/)).toHaveCount(0);
  for (const house of [/^Axis/, /^DSP/]) await expect(page.getByText(house).first()).toBeVisible();

  // Without a filter, the wider list is shown.
  await page.getByRole('button', { name: /^Filter/ }).click();
  for (const house of ['AXIS', 'DSP']) await page.getByRole('checkbox', { name: house }).click();
  await page.getByRole('button', { name: 'Apply filters' }).click();
  const card = page.getByRole('button', { name: /^Kotak/ }).first();
  await expect(card).toContainText('Min. Lumpsum₹ 5,000Min. SIP₹ 500');
});

test('the order that was chosen last applies, whichever answer comes last', async ({ page, journey }) => {
  await journey.open('EXPLORE_ROUTE');
  await journey.start('asha');
  await page.getByText('Invest in companies').click();
  await page.getByRole('button', { name: '5 Year Return' }).click();
  await expect(page.getByText('5 yr return').filter({ visible: true }).first()).toBeVisible();
  await journey.next(SEARCH, { kind: 'delay', milliseconds: 1500 });
  let answers = 0;
  page.on('requestfinished', (request) => {
    if (request.url().includes('/queries')) answers++;
  });
  await page.getByRole('radio', { name: '3 Year Return' }).click();
  await page.getByRole('button', { name: '3 Year Return' }).click();
  await page.getByRole('radio', { name: 'Minimum SIP Amount' }).click();
  await expect.poll(() => answers).toBe(2);
  await expect(page.getByRole('button', { name: 'Minimum SIP Amount' })).toBeVisible();
  await expect(page.getByText('5 yr return').first()).toBeVisible();
  await expect(page.getByText('3yr Return')).toHaveCount(0);
});

test('a list that failed to load can be reloaded', async ({ page, journey }) => {
  await journey.open('EXPLORE_ROUTE');
  await journey.start('asha');
  await journey.next(SEARCH, { kind: 'fail', status: 500 });
  await page.getByText('Invest in companies').click();
  await expect(page.getByText('Error loading data. Please retry')).toBeVisible();
  await page.getByRole('button', { name: 'RETRY' }).click();
  await expect(page.getByText('Equity mutual funds')).toBeVisible();
});
