import type { Page } from '@playwright/test';
import { expect, type Journey, test } from './journey';
import { drag } from './touch';

const WISHLIST = '{ wishlist { wishListItems { productId } } }';
const RECORDS = '/search/1/indexes/*/objects';

/** Gives a person a watchlist of these funds, and returns a function that reads what the server has stored. */
async function watch({ sandbox }: Journey, ...productIds: number[]) {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'asha' });
  const query = 'mutation ($productIds: [Int]) { addToWishlist(productIds: $productIds) { success } }';
  if (productIds.length) await sandbox.graphql(query, { productIds }, sid);
}

async function kept({ sandbox }: Journey): Promise<number[] | null> {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'asha' });
  const { data } = await sandbox.graphql(WISHLIST, {}, sid);
  return data.wishlist.wishListItems?.map(({ productId }: { productId: number }) => productId) ?? null;
}

async function removeFirst(page: Page) {
  await drag(page.getByText('Min. SIP').first(), { x: -160 });
  await page
    .getByRole('button', { name: /^Remove / })
    .first()
    .click();
}

test('a watchlist is filled from the suggestions, emptied and filled again', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await page.getByRole('button', { name: 'Watchlist' }).click();
  await expect(page.getByText('Watchlist (2)')).toBeVisible();
  await expect(page.getByText('These are the most watched funds!')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Compare' })).toBeEnabled();

  await journey.next('addToWishlist', { kind: 'delay', milliseconds: 3000 });
  // The other fund stays, though the list can not be refetched.
  await journey.next('GetWishlist', { kind: 'refuse', message: 'Not now' });
  await removeFirst(page);
  // A press on the other fund at the same time does nothing, and does not bring the first one back.
  const other = page.getByRole('button', { name: /^Remove / }).last();
  await other.focus();
  await other.click();
  await expect(page.getByText('Watchlist (1)')).toBeVisible();
  await expect(page.getByText('Add more funds to enable Comparison feature.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Compare' })).toBeDisabled();

  await journey.next('deleteFromWishlist', { kind: 'refuse', message: 'Not now' });
  await removeFirst(page);
  await expect(page.getByText('The watchlist could not be changed. Not now')).toBeVisible();
  await expect(page.getByText('Watchlist (1)')).toBeVisible();
  // The answer is lost, but the fund is removed.
  await journey.next('deleteFromWishlist', { kind: 'lose' });
  await page.getByRole('button', { name: /^Remove / }).click();
  await expect(page.getByText('Your watchlist is empty at the moment')).toBeVisible();

  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await journey.next('addToWishlist', { kind: 'refuse', message: 'Not now' });
  await page.getByRole('button', { name: 'Watchlist' }).click();
  await expect(page.getByText('The watchlist could not be changed. Not now')).toBeVisible();
  await page.getByRole('button', { name: 'Watchlist' }).click();
  await page.getByRole('button', { name: 'View' }).click();
  await expect(page.getByText('Watchlist (1)')).toBeVisible();
  await expect(page.getByText('Mirae Asset Large Cap Fund')).toBeVisible();
  await page.reload();
  await page.getByRole('button', { name: 'Watchlist' }).click();
  await expect(page.getByText('Mirae Asset Large Cap Fund')).toBeVisible();
});

test('a fund that was removed is gone, though the list can not be refetched', async ({ page, journey }) => {
  await watch(journey, 648, 725);
  await journey.open('WATCHLIST_ROUTE');
  await journey.start('asha');
  await expect(page.getByText('Watchlist (2)')).toBeVisible();
  await journey.next('GetWishlist', { kind: 'fail', status: 500, times: 9 });
  await removeFirst(page);
  await expect(page.getByText('Watchlist (1)')).toBeVisible();
  expect(await kept(journey)).toHaveLength(1);
});

test('a fund that was removed does not come back with an older answer', async ({ page, journey }) => {
  await watch(journey, 648, 725);
  await journey.open('WATCHLIST_ROUTE');
  await journey.start('asha');
  await expect(page.getByText('Watchlist (2)')).toBeVisible();
  const release = await journey.hold('GetWishlist');
  await journey.inBackground({ minutes: 1 });
  await removeFirst(page);
  await expect(page.getByText('Watchlist (1)')).toBeVisible();
  expect(await kept(journey)).toHaveLength(1);
  // The list is read again instead.
  const releaseNext = await journey.hold('GetWishlist');
  await release();
  await releaseNext();
  await expect(page.getByText('Watchlist (1)')).toBeVisible();
});

test('an emptied watchlist shows that the first new fund is loading', async ({ page, journey }) => {
  await watch(journey, 648);
  await journey.open('WATCHLIST_ROUTE');
  await journey.start('asha');
  await removeFirst(page);
  await expect(page.getByText('Your watchlist is empty at the moment')).toBeVisible();
  const release = await journey.hold(RECORDS);
  await journey.inBackground({ minutes: 1 }, () => watch(journey, 725));
  await expect(page.getByRole('progressbar').last()).toBeVisible();
  await release();
  await expect(page.getByText('Watchlist (1)')).toBeVisible();

  // The list, which has the new fund's code, can not be refetched at first.
  await removeFirst(page);
  await page.getByRole('button', { name: 'Add funds' }).click();
  await page.getByRole('textbox').last().fill('dsp mid');
  await journey.next('GetWishlist', { kind: 'refuse', message: 'Not now' });
  await page.clock.install();
  await page.getByText('DSP Mid Cap Fund').click();
  await expect(page.getByRole('progressbar').last()).toBeVisible();
  await journey.advanceUntil(page.getByText('Watchlist (1)'));
});

test('a fund that was added to the watchlist is marked and can be removed, though the list can not be read', async ({
  page,
  journey,
}) => {
  await journey.next('GetWishlist', { kind: 'fail', status: 503, times: 99 });
  await journey.start('asha');
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  const mark = (pressed: boolean) => page.getByRole('button', { name: 'Watchlist', pressed }).last();
  await mark(false).click();
  await expect(mark(true)).toBeVisible();
  await mark(true).click();
  await expect(page.getByText('Fund removed from watchlist')).toBeVisible();
  await expect(mark(false)).toBeVisible();
  expect(await kept(journey)).toEqual([]);
});

test('funds are picked for the watchlist, suggestions included', async ({ page, journey }) => {
  await journey.open('WATCHLIST_ROUTE');
  await journey.start('asha');
  await expect(page.getByText('Watchlist (2)')).toBeVisible();
  await page.getByRole('button', { name: 'Add fund' }).click();
  const field = page.getByPlaceholder('Search for funds, AMCs etc.');
  await field.fill('kotak flexi');
  await page.getByRole('checkbox', { name: 'Kotak Flexicap Fund' }).click();
  await expect(page.getByRole('button', { name: 'Add 1 funds to Watchlist' })).toBeVisible();
  // Ticked funds stay ticked during the next search.
  await field.fill('dsp mid');
  await page.getByRole('checkbox', { name: 'DSP Mid Cap Fund' }).click();
  await journey.next('addToWishlist', { kind: 'refuse', message: 'Not now' });
  await page.getByRole('button', { name: 'Add 2 funds to Watchlist' }).click();
  await expect(page.getByText('The watchlist could not be changed. Not now')).toBeVisible();
  // A tap on a fund adds the ticked ones, too.
  await page.getByRole('button', { name: 'DSP Mid Cap Fund' }).click();
  await expect(page.getByText('Watchlist (4)')).toBeVisible();
  expect(await kept(journey)).toHaveLength(4);
});

test('of many watched funds three can be compared, in the order that was chosen', async ({ page, journey }) => {
  await watch(journey, 648, 725, 504, 546);
  await journey.open('WATCHLIST_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Sort' }).click();
  await page.getByRole('radio', { name: '5 years return - High to Low' }).click();
  await expect(page.getByText('5Y CAGR').first()).toBeVisible();
  await page.getByRole('button', { name: 'Select to Compare' }).click();
  await expect(page.getByRole('button', { name: 'Compare' })).toBeDisabled();
  for (const name of ['Kotak Flexicap Fund', 'SBI Bluechip Fund', 'DSP Mid Cap Fund'])
    await page.getByRole('checkbox', { name }).click();
  await page.getByRole('checkbox', { name: 'ICICI Prudential Liquid Fund' }).click();
  await expect(page.getByText('Cannot compare more than 3 funds')).toBeVisible();
  await page.getByRole('checkbox', { name: 'SBI Bluechip Fund' }).click();
  await page.getByRole('checkbox', { name: 'ICICI Prudential Liquid Fund' }).click();
  await page.getByRole('button', { name: 'Compare' }).click();
  await expect(page.getByText('Compare funds')).toBeVisible();
  await expect(page.getByRole('button', { name: /^Menu of/ })).toHaveCount(3);
  await expect(page.getByRole('button', { name: 'Menu of ICICI Prudential Liquid Fund' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  // The choice is kept, though fewer funds are left to choose from. Going back first ends choosing.
  const gone = 'mutation { deleteFromWishlist(productId: 546) { success } }';
  await journey.sandbox.ask('graphql', { person: 'asha', query: gone });
  await journey.inBackground({ minutes: 1 });
  await expect(page.getByText('Watchlist (3)')).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'DSP Mid Cap Fund', checked: true })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await expect(page.getByText('Watchlist (3)')).toBeVisible();
  // Without funds, there is nothing to choose from, and going back leaves at once.
  await watch(journey, 546);
  await journey.inBackground({ minutes: 1 });
  await page.getByRole('button', { name: 'Select to Compare' }).click();
  for (const id of [648, 725, 504, 546]) {
    const query = `mutation { deleteFromWishlist(productId: ${id}) { success } }`;
    await journey.sandbox.ask('graphql', { person: 'asha', query });
  }
  await journey.inBackground({ minutes: 1 });
  await expect(page.getByText('Your watchlist is empty at the moment')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await journey.sees('MainScreen');
});

test('a comparison that was left for another one keeps its funds', async ({ page, journey }) => {
  await watch(journey, 648, 725);
  await journey.open('WATCHLIST_ROUTE');
  await journey.start('asha');
  const menus = page.getByRole('button', { name: /^Menu of/ }).filter({ visible: true });
  await page.getByRole('button', { name: 'Compare' }).click();
  await expect(menus).toHaveCount(2);
  await watch(journey, 504);
  await journey.open('WATCHLIST_ROUTE');
  await expect(page.getByText('Watchlist (3)')).toBeVisible();
  await page.getByRole('button', { name: 'Compare' }).last().click();
  await expect(menus).toHaveCount(3);
  await page.goBack();
  await expect(page.getByText('Watchlist (3)')).toBeVisible();
  await page.goBack();
  await expect(menus).toHaveCount(2);
  await page.getByRole('button', { name: 'Add funds' }).click();
  await page.getByPlaceholder('Search for funds, AMCs etc.').fill('sbi small');
  await page.getByText('SBI Small Cap Fund').click();
  await expect(menus).toHaveCount(3);
  await expect(menus.last()).toHaveAccessibleName('Menu of SBI Small Cap Fund');
  expect(await kept(journey)).toHaveLength(3);
});

test('three funds are compared side by side, and one of them is exchanged', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await journey.start('asha');
  await page.getByRole('button', { name: 'Compare', exact: true }).click();
  await page.getByRole('button', { name: '1 Compare' }).click();
  await expect(page.getByText('Add more funds to compare')).toBeVisible();
  await page.getByRole('button', { name: 'Add fund 2' }).dblclick();
  const field = page.getByPlaceholder('Search for funds, AMCs etc.');
  await field.fill('sbi bluechip');
  await page.getByText('SBI Bluechip Fund').click();
  await expect(page.getByText('Compare Funds')).toBeVisible();
  await page.getByRole('button', { name: 'Compare', exact: true }).last().click();

  const menus = page.getByRole('button', { name: /^Menu of/ });
  await expect(menus).toHaveCount(2);
  await menus.first().click();
  await expect(page.getByRole('menuitem')).toHaveText(['Change']);
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Add funds' }).click();
  await field.fill('kotak flexi');
  await page.getByText('Kotak Flexicap Fund').click();
  await expect(menus).toHaveCount(3);
  await expect(page.getByRole('button', { name: 'Add funds' })).toBeHidden();

  // A fund that replaces the first one is added at the end.
  await menus.first().click();
  await page.getByRole('menuitem', { name: 'Change' }).click();
  await field.fill('dsp mid');
  const release = await journey.hold(RECORDS);
  await page.getByText('DSP Mid Cap Fund').click();
  await expect(page.getByRole('progressbar')).toBeVisible();
  await release();
  await expect(menus.last()).toHaveAccessibleName('Menu of DSP Mid Cap Fund');
  await expect(menus).toHaveCount(3);
  await menus.first().click();
  // The other two stay, though their data can not be refetched.
  await journey.next(RECORDS, { kind: 'fail', status: 500 });
  await page.getByRole('menuitem', { name: 'Remove' }).click();
  await expect(menus).toHaveCount(2);

  await page.getByRole('radio', { name: 'Other data' }).click();
  await page.getByText('Beta', { exact: true }).click();
  await expect(page.getByText(/^Measure of relative risk/)).toBeVisible();
  await page.keyboard.press('Escape');
  const alpha = page.getByRole('radio', { name: '3Y' }).first();
  const figures = alpha.locator('xpath=ancestor::*[@role="radiogroup"]/..');
  const ofOneYear = await figures.innerText();
  await alpha.click();
  await expect(figures).not.toHaveText(ofOneYear, { useInnerText: true });
  await page.getByRole('radio', { name: 'Returns' }).click();
  await page.getByRole('radio', { name: 'Other data' }).click();
  await expect(alpha).toBeChecked();

  const last = menus.last();
  const [, name] = (await last.getAttribute('aria-label'))!.split('Menu of ');
  await page.getByRole('button', { name: `Invest in ${name}` }).click();
  // Until the fund has loaded, the page shows the name from the comparison.
  await expect(page.getByText('NAV, ')).toBeVisible();
  await expect(page.getByRole('heading', { name })).toBeVisible();

  // A restart empties the cart.
  await page.reload();
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await expect(page.getByRole('button', { name: 'Compare', exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /^\d Compare$/ })).toHaveCount(0);
});

test('a fund that a link has added to a comparison stays when another one is picked', async ({ page, journey }) => {
  await journey.start('asha');
  const compareFrom = async (fundId: number) => {
    await journey.open('NEW_FUND_ROUTE', { fundId });
    await page.getByRole('button', { name: 'Compare', exact: true }).last().click();
  };
  await compareFrom(433);
  await page.getByRole('button', { name: '1 Compare' }).click();
  await page.getByRole('button', { name: 'Add fund 2' }).click();
  const field = page.getByPlaceholder('Search for funds, AMCs etc.');
  await expect(field).toBeVisible();
  await compareFrom(1001);
  await expect(page.getByRole('button', { name: '2 Compare' })).toBeVisible();
  await page.goBack();
  await field.fill('kotak flexi');
  await page.getByText('Kotak Flexicap Fund').click();
  await expect(page.getByRole('button', { name: '3 Compare' })).toBeVisible();
  await compareFrom(725);
  await expect(page.getByText('Cannot add more than 3 funds to compare')).toBeVisible();
});

test('a list or a comparison that failed to load can be reloaded', async ({ page, journey }) => {
  const retry = page.getByRole('button', { name: 'RETRY' });
  await watch(journey, 648, 725);
  await journey.next('GetWishlist', { kind: 'refuse', message: 'Not now' });
  await journey.open('WATCHLIST_ROUTE');
  await journey.start('asha');
  await expect(retry).toBeVisible();
  await journey.next(RECORDS, { kind: 'fail', status: 500 });
  await retry.click();
  await expect(page.getByText('Watchlist', { exact: true })).toBeVisible();
  await expect(retry).toBeVisible();
  await retry.click();
  await expect(page.getByText('Watchlist (2)')).toBeVisible();
  await journey.next(RECORDS, { kind: 'fail', status: 500 });
  await page.getByRole('button', { name: 'Compare' }).click();
  await retry.click();
  await expect(page.getByRole('button', { name: /^Menu of/ })).toHaveCount(2);
});

test('a list of funds marks those on the watchlist, and a change shows on the watchlist', async ({ page, journey }) => {
  // The best fund comes first, so the second one isn't on the watchlist.
  await journey.fund(383, { values: { 2000: 100, 0: 900 } });
  await watch(journey, 383);
  await journey.open('TOP_PERFORMING_FUNDS_SCREEN');
  await journey.start('asha');
  await expect(page.getByRole('button', { name: 'Remove Nippon India Small Cap Fund' })).toBeVisible();
  const card = page.getByText('Min. SIP').nth(1);
  await drag(card, { x: -160 });
  await page.getByRole('button', { name: /^Add / }).first().click();
  await expect(page.getByText('Fund added to watchlist.')).toBeVisible();
  expect(await kept(journey)).toHaveLength(2);
  await journey.open('WATCHLIST_ROUTE');
  await expect(page.getByText('Watchlist (2)')).toBeVisible();
  // Only a press on "Undo" removes the fund again, not the end of the message.
  await expect(page.getByText('Fund added to watchlist.')).toBeHidden();
  expect(await kept(journey)).toHaveLength(2);
});

test('suggested funds are not added for a user who already has a watchlist by then', async ({ page, journey }) => {
  await journey.open('WATCHLIST_ROUTE');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Add fund' }).click();
  await page.getByPlaceholder('Search for funds, AMCs etc.').fill('kotak flexi');
  await page.getByRole('checkbox', { name: 'Kotak Flexicap Fund' }).click();
  await journey.open('NEW_FUND_ROUTE', { fundId: 1001 });
  await page.getByRole('button', { name: 'Watchlist', exact: true }).filter({ visible: true }).click();
  await expect(page.getByText(/Fund added to watchlist/)).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: 'Add 1 funds to Watchlist' }).click();
  await expect(page.getByText('Watchlist (2)')).toBeVisible();
  expect((await kept(journey))?.sort()).toEqual([1001, 648]);
});

test('a fund that was added to the watchlist on another device is marked after a restart', async ({
  page,
  journey,
}) => {
  const watchlist = page.getByRole('button', { name: 'Watchlist' });
  await journey.start('asha');
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await expect(watchlist.last()).toHaveAttribute('aria-pressed', 'false');
  await journey.inBackground({ days: 2 });
  await journey.onOtherDevice('asha', 'addToWishlist(productIds: [433]) { success }');
  await page.reload();
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  await expect(watchlist.last()).toHaveAttribute('aria-pressed', 'true');
});
