import type { Locator, Page } from '@playwright/test';
import { startWithFund } from './cart';
import { furtherAccounts } from './flows/bank';
import { expect, type Journey, stopClock, test } from './journey';
import { chooseBank, pay, proveCode } from './paying';

// Pages refetch their data by themselves. A tap counts for what was shown when the user aimed, not for what has just
// replaced it.

const FUND = 648;
/** The direct plan of fund 1101. */
const DIRECT = 6;
const ASHA = '9820011007';
const ICICI = 'accountNo: "998877665544", ifscCode: "ICIC0000002"';

async function withSip(journey: Journey, fund = FUND) {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    mandate: 25_000,
    sips: [{ fund, amount: 5000, sipDate: 5 }],
  });
  const { externalId, orderItemId, productId, folioNumber } = sips[0]!;
  const operate = (action: string) =>
    journey.onOtherDevice(
      'asha',
      `pauseOrResumeSip(externalId: "${externalId}", productId: "${orderItemId}", action: "${action}") { id }`,
    );
  const status = async () =>
    (await journey.sandbox.ask<{ sips: { status: string }[] }>('book', { person: 'asha' })).sips[0]?.status;
  return { place: { sipExternalId: externalId, productId, folioNumber }, externalId, operate, status };
}

/** After this time, a button that has just appeared takes taps. */
const UNGUARDED = 1000;

/** Moves time until this appears, and stops it there. */
async function untilShown(page: Page, what: Locator) {
  await expect(async () => {
    await page.clock.runFor(20);
    await expect(what).toBeVisible({ timeout: 50 });
  }).toPass({ intervals: [0] });
}

/** Two taps with 300 ms between them, also on a busy machine. */
async function tapTwice(page: Page, x: number, y: number) {
  await stopClock(page, UNGUARDED);
  for (const _ of [1, 2]) {
    await page.touchscreen.tap(x, y);
    await page.clock.runFor(300);
  }
  await page.clock.resume();
}

const pressAt = async (page: Page, box: { x: number; y: number; width: number; height: number } | null) => {
  if (!box) throw new Error('Nothing to press');
  await page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
};

test('a tap that was meant for "Invest more" does not resume a SIP that was paused on another device', async ({
  page,
  journey,
}) => {
  const { place, operate, status } = await withSip(journey);
  await page.clock.install();
  await journey.start('asha');
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', place);
  const invest = page.getByRole('button', { name: 'Invest more' });
  await expect(invest).toBeVisible();
  const there = await invest.boundingBox();
  await operate('pause');
  await stopClock(page, UNGUARDED);
  await journey.inBackground({ minutes: 5 });
  const resume = page.getByRole('button', { name: 'Resume SIP' });
  await untilShown(page, resume);
  await pressAt(page, there);
  await page.clock.runFor(1000);
  expect(await status()).toBe('PAUSED');
  await page.clock.resume();
  await resume.click();
  await expect(page.getByText('SIP Resumed successfully')).toBeVisible();
});

test('the question whether to pause a SIP closes when the SIP is paused, and does not open again by itself', async ({
  page,
  journey,
}) => {
  const { place, operate } = await withSip(journey);
  await journey.start('asha');
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', place);
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await expect(page.getByText('Points to Note')).toBeVisible();
  await operate('pause');
  await journey.inBackground({ minutes: 5 });
  await expect(page.getByText('Points to Note')).toBeHidden();
  await page.getByRole('button', { name: 'Resume SIP' }).click();
  await expect(page.getByText('SIP Resumed successfully')).toBeVisible();
  await expect(page.getByText('In Progress')).toBeHidden();
  await expect(page.getByText('Next Due:')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a menu that offered to pause a SIP never offers to resume it in the same place', async ({ page, journey }) => {
  const { place, externalId, operate } = await withSip(journey);
  await journey.start('asha');
  await journey.open('DASHBOARD_SIP_DETAILS_ROUTE', { externalId, productId: place.productId });
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(page.getByText('Pause your SIP in this fund')).toBeVisible();
  await operate('pause');
  await journey.inBackground({ minutes: 5 });
  await expect(page.getByText('Resume this month’s SIP')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a SIP that is changed while its code is typed only moves after the new amount was shown', async ({
  page,
  journey,
}) => {
  const { place, externalId } = await withSip(journey, 1101);
  await journey.start('asha');
  await journey.open('SWITCH_SIP_ROUTE', place);
  await expect(page.getByText('₹ 5,000')).toBeVisible();
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  const changed = page.getByText(/^The amount or the date of this SIP has changed meanwhile/);
  const changeTo = async (amount: number, shown: string) => {
    const input = `{ sipExternalId: "${externalId}", amount: ${amount}, dayOfMonth: 5 }`;
    await journey.onOtherDevice('asha', `editSipDetails(input: ${input}) { success }`);
    await journey.inBackground({ minutes: 1 });
    await expect(page.getByText(shown)).toBeVisible();
  };
  await changeTo(8000, '₹ 8,000');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(changed).toBeVisible();
  // No code is asked for.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await expect(changed).toBeHidden();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await changeTo(9000, '₹ 9,000');
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(ASHA));
  await expect(changed).toBeVisible();
  // The direct plan now has a higher minimum than this SIP, so the new one would pay more.
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  await journey.fund(DIRECT, { minSip: 12_000 });
  await journey.inBackground({ minutes: 1 });
  await expect(page.getByText('₹ 12,000 (min.)')).toBeVisible();
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(ASHA));
  await expect(changed).toBeVisible();
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await proveCode(page, journey, ASHA);
  await expect(page.getByText('Request Submitted')).toBeVisible();
});

test('an amount that was typed for a part of a folio does not become the whole of it', async ({ page, journey }) => {
  await journey.fund(FUND, { values: { 600: 20, 0: 20 } });
  const { holdings } = await journey.arrange('arjun', {
    afresh: true,
    bank: 'verified',
    holdings: [{ fund: FUND, units: 500, daysAgo: 500 }],
  });
  await journey.start('arjun');
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
  await page.getByRole('button', { name: 'Redeem' }).click();
  const field = page.getByLabel('Amount to redeem');
  await field.fill('200');
  await expect(page.getByText('Minimum redeemable amount is ₹ 500')).toBeVisible();
  const sale = `productId: ${FUND}, itemType: REDEEM_MF, amount: "9700", folio: "${holdings[0]!.folioNumber}"`;
  await journey.onOtherDevice('arjun', `updateCartAndRedeem(${sale}) { id }`);
  await journey.inBackground({ minutes: 5 });
  await expect(page.getByText(/the fund house only allows ‘Redeem all’$/)).toBeVisible();
  await expect(field).toHaveValue('200');
  await expect(page.getByRole('button', { name: 'Redeem', exact: true })).toBeDisabled();
});

test('a mandate is set up for the visible account, though another one is the primary one now', async ({
  page,
  journey,
}) => {
  await furtherAccounts(journey);
  await journey.start('meera');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  const chosen = page.getByRole('radio', { checked: true });
  await expect(chosen).toHaveCount(1);
  const name = (await chosen.getAttribute('aria-label'))!;
  await journey.onOtherDevice('meera', `makePrimaryBank(bankDetails: { ${ICICI} }) { success }`);
  const read = page.waitForResponse((answer) => /userBankAccountsForPayment\b/.test(answer.request().postData() ?? ''));
  await journey.inBackground({ minutes: 5 });
  await (await read).finished();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await pay(page);
  await expect(page.getByText(new RegExp(`for your ${name.split(' ')[0]}`))).toBeVisible();
});

test('a user whose chosen account is deleted on another device is told from which one they would pay now', async ({
  page,
  journey,
  sandbox,
}) => {
  await furtherAccounts(journey);
  const unverified = 'accountNo: "50100999000111", ifscCode: "HDFC0000001", nameOfBank: "HDFC Bank"';
  await journey.onOtherDevice('meera', `addBank(bankDetails: { ${unverified} }) { success }`);
  await startWithFund(sandbox, FUND, { type: 'LUMPSUM_MF' });
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('meera');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await proveCode(page, journey, '9820011003');
  await page.getByRole('radio', { name: 'Net Banking' }).click();
  await page.getByRole('button', { name: /^Pay from/ }).click();
  // The three verified accounts, and the way to add one.
  await expect(page.getByRole('menuitem')).toHaveCount(4);
  await page.getByRole('menuitem', { name: /^ICIC/ }).click();
  await journey.onOtherDevice('meera', `deleteBank(bankDetails: { ${ICICI} }) { success }`);
  await journey.inBackground({ minutes: 1 });
  await expect(page.getByText(/^You can no longer pay from ICIC.* You would pay from HDFC/)).toBeVisible();
  await chooseBank(page);
});

test('a share that was typed for one nominee is not saved for another one', async ({ page, journey }) => {
  const second = (name: string) =>
    journey.sandbox.ask<Record<string, string>>('details', {
      person: 'meera',
      nomineePercentageShare: '50',
      nominee2Name: name,
      nominee2Relation: 'MOTHER',
      nominee2DateOfBirth: '1964-03-08',
      nominee2PercentageShare: '50',
    });
  await second('Leela Vaidya');
  await journey.start('meera');
  await journey.open('NOMINEE_DETAILS_ROUTE');
  const shares = page.getByLabel('Nominee Share Percentage');
  await shares.first().fill('10');
  await shares.last().fill('90');
  await second('Ishaan Vaidya');
  await page.getByRole('button', { name: 'Update' }).first().tap();
  await expect(page.getByText(/^Your nominees have changed meanwhile/)).toBeVisible();
  await expect(page.getByText('Ishaan Vaidya')).toBeVisible();
  const stored = await journey.sandbox.ask<Record<string, string>>('details', { person: 'meera' });
  expect(stored.nominee2PercentageShare).toBe('50');
});

test('a tap that was meant to add a fund to the watchlist does not remove one that turns out to be there', async ({
  page,
  journey,
}) => {
  const listed = async () => {
    const query = '{ wishlist { wishListItems { productId } } }';
    const { data } = await journey.sandbox.ask<{ data: { wishlist: { wishListItems: { productId: number }[] } } }>(
      'graphql',
      { person: 'asha', query },
    );
    return data.wishlist.wishListItems.map(({ productId }) => productId);
  };
  await journey.onOtherDevice('asha', 'addToWishlist(productIds: [433]) { success }');
  await page.clock.install();
  await journey.start('asha');
  const release = await journey.hold('GetWishlist');
  await journey.open('NEW_FUND_ROUTE', { fundId: 433 });
  const mark = page.getByRole('button', { name: 'Watchlist' }).last();
  await expect(mark).toHaveAttribute('aria-pressed', 'false');
  await stopClock(page, UNGUARDED);
  await release();
  await untilShown(page, page.getByRole('button', { name: 'Watchlist', pressed: true }).last());
  await pressAt(page, await mark.boundingBox());
  await page.clock.runFor(1000);
  expect(await listed()).toContain(433);
});

test('the second of two taps does not answer the question that the first one has opened', async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: 648, amount: 5000, sipDate: 5 }] });
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  await page.clock.install();
  await journey.start('asha');
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', { sipExternalId, productId, folioNumber });
  const pause = page.getByRole('button', { name: 'Pause SIP' });
  await pause.click({ trial: true });
  const { x, y, width, height } = (await pause.boundingBox())!;
  await tapTwice(page, x + width / 2, y + height / 2);
  await page.getByRole('button', { name: 'Stay invested' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  const book = await sandbox.ask<{ sips: { status: string }[] }>('book', { person: 'asha' });
  expect(book.sips).toMatchObject([{ status: 'ACTIVE' }]);
});

test('a second tap on the bin of a UPI ID does not delete the next one', async ({ page, journey, sandbox }) => {
  await sandbox.ask('store', { values: { UPI_IDS: JSON.stringify(['old@ybl', 'asha@okaxis', 'menon@paytm']) } });
  await startWithFund(sandbox, FUND, { type: 'LUMPSUM_MF' });
  await page.clock.install();
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start('asha');
  await page.getByRole('button', { name: 'Proceed to payment' }).click();
  await proveCode(page, journey, ASHA);
  await page.getByRole('radio', { name: 'UPI ID' }).click();
  await page.getByLabel('Enter UPI ID').click();
  const bin = await page.getByRole('button', { name: 'Forget old@ybl' }).boundingBox();
  await tapTwice(page, bin!.x + bin!.width / 2, bin!.y + bin!.height / 2);
  await expect(page.getByText('old@ybl')).toBeHidden();
  expect((await journey.stored()).UPI_IDS).toBe(JSON.stringify(['asha@okaxis', 'menon@paytm']));
  // Another press deletes another one.
  await page.getByRole('button', { name: 'Forget menon@paytm' }).click();
  await expect(page.getByText('menon@paytm')).toBeHidden();
});

test('a second tap on "Add Nominee Details" does not continue without a nominee', async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('be', { person: 'meera' });
  await sandbox.ask('details', { person: 'meera', nomineeName: null });
  await startWithFund(sandbox, FUND, { type: 'LUMPSUM_MF' });
  await page.clock.install();
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await journey.start();
  const add = page.getByRole('button', { name: 'Add Nominee Details' });
  await expect(add).toBeVisible();
  await stopClock(page, UNGUARDED);
  await add.click();
  const without = page.getByRole('button', { name: 'Proceed without nominee' });
  await untilShown(page, without);
  await page.clock.runFor(800);
  await pressAt(page, await without.boundingBox());
  await page.clock.runFor(1000);
  await expect(page.getByText('Saving details')).toBeHidden();
  await page.clock.resume();
  await expect(without).toBeVisible();
  await without.click();
  await expect(without).toBeHidden();
});
