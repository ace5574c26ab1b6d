import type { Page } from '@playwright/test';
import type { Arranged } from '../sandbox/domains/arranging';
import { watchRequests } from '../scripts/quiet';
import { changeAnswers, delay, expect, type Journey, test } from './journey';
import { readLines } from './lines';
import { pay, proveCode } from './paying';
import { flick } from './touch';

const SIPS = 'PORTFOLIO_DASHBOARD_MY_SIPS';
const DETAILS = 'PORTFOLIO_DASHBOARD_MY_SIP_DETAILS';
const FUND = 648;
const ASHA = '9820011007';

/** The parameters that open an arranged SIP. */
const placeOf = (sips: Arranged['sips']) => {
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  return { sipExternalId, productId, folioNumber };
};

test('a SIP is paused after a confirmation, and resumed from the list', { tag: '@main' }, async ({ page, journey }) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 5000, sipDate: 5 }] });
  await journey.start('asha');
  await journey.open(SIPS);
  await page.getByText('Next Due:').click();
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByRole('button', { name: 'Copy Folio' }).click();
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe(sips[0]?.folioNumber);
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await page.getByRole('button', { name: 'Stay invested' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText('Active', { exact: true }).last()).toBeVisible();

  // The server has paused the SIP, but the answer is lost.
  await journey.next('pauseOrResumeSip', { kind: 'lose' });
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText('SIP Pause successful')).toBeVisible();
  await expect(page.getByText('Paused since:')).toBeVisible();

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByText('Resume SIP').click();
  await expect(page.getByText('SIP Resumed successfully')).toBeVisible();
  await expect(page.getByText('Next Due:')).toBeVisible();
});

test('one SIP is resumed at a time, and none twice', async ({ page, journey }) => {
  const paused = { amount: 5000, sipDate: 5, status: 'PAUSED', stoppedDaysAgo: 20 } as const;
  const sips = [FUND, 1001].map((fund) => ({ ...paused, fund }));
  await journey.arrange('asha', { afresh: true, sips });
  await journey.start('asha');
  await journey.open(SIPS);
  const resume = page.getByRole('button', { name: 'Resume SIP' });
  await expect(resume).toHaveCount(2);
  await journey.next('pauseOrResumeSip', { kind: 'delay', milliseconds: 1000 });
  await resume.first().click();
  await expect(resume.last()).toBeDisabled();
  await expect(page.getByText('SIP Resumed successfully')).toBeVisible();
  await expect(resume).toHaveCount(1);
  await resume.click();
  await expect(resume).toHaveCount(0);
  await expect(page.getByText('Next Due:')).toHaveCount(2);
});

test('a SIP of a pack is not shown as resumed because another one of the pack is active', async ({ page, journey }) => {
  const both = { amount: 5000, sipDate: 5 };
  const sips = [{ ...both, fund: 1001 }, { ...both, fund: FUND, status: 'PAUSED' } as const];
  const arranged = await journey.arrange('asha', { afresh: true, sips });
  const [first, second] = arranged.sips.map(({ externalId }) => externalId) as [string, string];
  // The SIPs of a pack share one id.
  await page.route('**/graphql', async (route) => {
    const response = await route.fetch();
    const answer = (await response.text()).replaceAll(second, first);
    await route.fulfill({ response, body: answer.replaceAll('"partOfPack":false', '"partOfPack":true') });
  });
  await page.clock.install();
  const lines = await readLines(page);
  await journey.start('asha');
  await journey.open(SIPS);
  await page.getByText('Active SIPs (1)').click();
  await page.getByText('All SIPs').click();
  // The app retries once.
  await journey.next('pauseOrResumeSip', { kind: 'fail', status: 503, times: 2 });
  await page.getByRole('button', { name: 'Resume SIP' }).click();
  // The toast may come and go within one step of the clock.
  await journey.advanceUntil(() => lines.includes("SIP couldn't be resumed. Please try again later"));
  await expect(page.getByText('Next Due:')).toHaveCount(1);
});

test('the message about a SIP that is paused late names it if the user is looking at another one of the same amount', async ({
  page,
  journey,
}) => {
  const sip = { fund: FUND, amount: 5000 };
  const sips = [
    { ...sip, sipDate: 5 },
    { ...sip, sipDate: 20 },
  ];
  await journey.arrange('asha', { afresh: true, sips });
  await journey.start('asha');
  await journey.open(SIPS);
  const rows = page.getByText('Last Paid:');
  const paid = await rows.first().innerText();
  await rows.first().click();
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  const release = await journey.hold('pauseOrResumeSip');
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await page.goBack();
  await rows.filter({ hasNotText: paid }).click();
  await expect(page.getByText('SIP Start Date')).toBeVisible();
  await expect(page.getByText(/^Invested: ₹\s[\d,]*[05],?000$/)).toBeVisible();
  await release();
  const name = `Kotak Flexicap Fund, ₹ 5,000, ${paid.replace('Last Paid: ', 'last paid ')}`;
  await expect(page.getByText(`${name}: SIP Pause successful`)).toBeVisible();
});

test('a SIP that was paused on another phone shows as paused, though the server refuses a second pause', async ({
  page,
  journey,
}) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 5000, sipDate: 5 }] });
  await journey.start('asha');
  await journey.open(DETAILS, placeOf(sips));
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  const { externalId, orderItemId } = sips[0]!;
  await journey.onOtherDevice(
    'asha',
    `pauseOrResumeSip(externalId: "${externalId}", productId: "${orderItemId}", action: "pause") { id }`,
  );
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText('SIP Pause successful')).toBeVisible();
  await expect(page.getByText('Paused since:')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Resume SIP' })).toBeVisible();
});

test('a SIP that was moved to the direct plan on another device is not shown as paused, since the new one is active', async ({
  page,
  journey,
}) => {
  const sip = { fund: 1101, amount: 7500, dueInDays: 10 };
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [sip] });
  await journey.start('asha');
  await journey.open(DETAILS, placeOf(sips));
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  const moved = { ...sip, status: 'PAUSED', switchStatus: 'SUCCESS' } as const;
  await journey.arrange('asha', { afresh: true, sips: [moved] });
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText('This SIP has moved to the direct plan.')).toBeVisible();
  await expect(page.getByText('SIP Pause successful')).toBeHidden();
});

test('a SIP shows the change that the server has accepted, though it can not be refetched', async ({
  page,
  journey,
}) => {
  await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 5000, sipDate: 5 }] });
  await journey.start('asha');
  await journey.open(SIPS);
  await page.getByText('Next Due:').click();
  await expect(page.getByRole('button', { name: 'Pause SIP' })).toBeVisible();
  await journey.next('reads', { kind: 'fail', status: 503, times: 100 });
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText('SIP Pause successful')).toBeVisible();
  // The page can be used in the meantime, and no longer offers what is done.
  await expect(page.getByText('In Progress')).toBeHidden();
  await expect(page.getByText('Paused since:')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Pause SIP' })).toBeHidden();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByText('Paused Since:')).toBeVisible();
  await page.getByText('Resume SIP').click();
  await expect(page.getByText('SIP Resumed successfully')).toBeVisible();
  await expect(page.getByText('Next Due:')).toBeVisible();
});

test('the former amount of a SIP can be restored while it is unknown whether the new one was saved', async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 1500, sipDate: 5 }] });
  await page.clock.install();
  await journey.start('asha');
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await page.getByText('+ 500').click();
  const save = async () => {
    await page.getByRole('button', { name: 'Proceed' }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
  };
  await journey.next('EditSipDetails', { kind: 'lose', times: 2 });
  // The current values can be read before the change, and not afterwards.
  await journey.next('GetEditSipDetails', { kind: 'delay', milliseconds: 1 });
  await journey.next('GetEditSipDetails', { kind: 'fail', status: 503, times: 20 });
  await save();
  await journey.advanceUntil(page.getByText('We could not find out whether your SIP has changed'));
  await sandbox.ask('mend');
  await page.getByLabel('New SIP amount').fill('1500');
  await save();
  await expect(page.getByText('SIP edited successfully')).toBeVisible();
  const book = await sandbox.ask<{ sips: { amount: number }[] }>('book', { person: 'asha' });
  expect(book.sips.map(({ amount }) => amount)).toEqual([1500]);
});

test('an instalment without a mandate is paid by its link, once', async ({ page, journey, sandbox }) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    mandate: 0,
    sips: [{ fund: FUND, amount: 5000, dueInDays: 5, daysAgo: 200 }],
  });
  await journey.start('asha');
  await journey.open(SIPS);
  await expect(page.getByText(/^Due on \d/)).toBeVisible();
  const ordersOf = async () =>
    (await sandbox.ask<{ orders: { paidAt: string | null }[] }>('book', { person: 'asha' })).orders.length;
  const before = await ordersOf();
  await page.getByText('Pay Now').click();
  const payment = page.frameLocator('iframe[title="Web page"]');
  await payment.getByRole('button', { name: 'Pay ₹ 5,000' }).click();
  await expect(payment.getByText('Nothing is left to pay')).toBeVisible();
  // The server may still have the link.
  await changeAnswers(page, (name, value) =>
    name === 'paymentLinkAvailable' ? true : name === 'paymentLink' ? (value ?? '/pay') : value,
  );
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByText(/^Paid on \d/)).toBeVisible();
  await expect(page.getByText('Pay Now')).toBeHidden();
  expect(await ordersOf()).toBe(before + 1);
  await journey.open(DETAILS, placeOf(sips));
  await expect(page.getByText('Paid on:')).toBeVisible();
  await expect(page.getByText('Pay Now')).toBeHidden();
  // Nothing will be debited on its day any more.
  await journey.open('PORTFOLIO_DASHBOARD_MY_ORDERS');
  await page.getByText('Processing', { exact: true }).click();
  await expect(page.getByText('Payment received')).toBeVisible();
});

test('a regular SIP moves to the direct plan once, although the answer is lost', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    mandate: 25_000,
    sips: [{ fund: 1101, amount: 7500, dueInDays: 10 }],
  });
  await journey.start('asha');
  await journey.open('REGULAR_SIPS');
  await page.getByText('Switch SIP').click();
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await page.getByRole('button', { name: 'Next' }).click();

  // The sheet is closed while the code is being checked, so that nothing moves.
  await journey.next('verifyInvestmentOtp', { kind: 'hold' });
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(ASHA));
  await sandbox.ask('held', { operation: 'verifyInvestmentOtp' });
  await page.getByRole('button', { name: 'Close' }).click();
  await sandbox.ask('release');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Please enter the OTP')).toBeVisible();
  const before = await sandbox.ask<{ sips: unknown[] }>('book', { person: 'asha' });
  expect(before.sips).toHaveLength(1);

  await journey.next('updateCartAndSwitchSip', { kind: 'lose' });
  await page.getByTestId('otp-base-input').fill(await journey.codeFor(ASHA));
  await expect(page.getByText('Request Submitted')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Go Back' })).toBeVisible();
  await page.getByRole('button', { name: 'Go Back' }).click();
  // No second switch is offered while this one is in progress.
  await expect(page.getByText('Switch in Progress')).toBeVisible();
  await expect(page.getByText('Switch SIP')).toBeHidden();

  await journey.advance({ days: 12 });
  const book = await sandbox.ask<{ sips: { status: string; amount: number }[] }>('book', { person: 'asha' });
  expect(book.sips.map(({ status, amount }) => [status, amount])).toEqual([
    ['PAUSED', 7500],
    ['ACTIVE', 7500],
  ]);
  await journey.open(DETAILS, placeOf(sips));
  await page.getByRole('button', { name: 'Switched to Direct' }).click();
  await page.getByRole('button', { name: 'Check Direct Fund SIP' }).click();
  await expect(page.getByText(/Direct · /)).toBeVisible();
  await expect(page.getByText('Active', { exact: true })).toBeVisible();

  // An older link still opens the switch, and the old units stay. Neither offers the switch again.
  await journey.open('SWITCH_SIP_ROUTE', placeOf(sips));
  await expect(page.getByText('Your switch request from Regular to Direct is successful.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Confirm SIP Switch' })).toBeHidden();
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', sips[0]);
  await expect(page.getByRole('button', { name: 'Invest More' })).toBeVisible();
});

test('of the SIPs of a fund, a cancelled one can not be switched', async ({ page, journey }) => {
  const running = { fund: 1101, amount: 5000, dueInDays: 10 };
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    sips: [running, { ...running, status: 'CANCELLED', stoppedDaysAgo: 20 }],
  });
  const sipsInfo = sips.map(({ externalId: sipExternalId, ...place }) => ({ sipExternalId, ...place }));
  await journey.start('asha');
  await journey.open(SIPS, { sipsInfo, showSIPSwitch: true });
  await expect(page.getByText(/^Cancelled Since:/)).toBeVisible();
  await expect(page.getByText('Switch SIP')).toHaveCount(1);
});

test('a SIP that is moved on another device while the switch waits for a code is not moved again', async ({
  page,
  journey,
}) => {
  const arranged = { fund: 1101, amount: 7500, dueInDays: 10 };
  const { sips } = await journey.arrange('asha', { afresh: true, mandate: 25_000, sips: [arranged] });
  await journey.start('asha');
  await journey.open('SWITCH_SIP_ROUTE', placeOf(sips));
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await expect(page.getByRole('button', { name: 'Next' })).toBeVisible();
  await journey.inBackground({ minutes: 5 }, () =>
    journey.arrange('asha', { afresh: true, mandate: 25_000, sips: [{ ...arranged, switchStatus: 'PROCESSING' }] }),
  );
  await expect(page.getByText('Direct SIP in process')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Next' })).toBeHidden();
});

test('a regular SIP gets its mandate on the way to the direct plan', async ({ page, journey, sandbox }) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    bank: 'verified',
    mandate: 0,
    sips: [{ fund: 1101, amount: 7500, dueInDays: 10 }],
  });
  await journey.start('asha');
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', sips[0]);
  await page.getByRole('button', { name: 'Easy SIP switch' }).click();
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await proveCode(page, journey, ASHA);
  // Twice the instalment leaves room for a larger one.
  await expect(page.getByLabel('Auto-pay amount')).toHaveValue('₹ 15,000');
  await page.getByRole('button', { name: 'Confirm', exact: true }).click();
  await pay(page);
  await expect(page.getByText('Request Submitted')).toBeVisible();
  await page.getByRole('button', { name: 'Go Back' }).click();
  await expect(page.getByRole('button', { name: 'Check switch status' })).toBeVisible();
  const book = await sandbox.ask<{ sips: { switchStatus: string }[] }>('book', { person: 'asha' });
  expect(book.sips.map(({ switchStatus }) => switchStatus)).toEqual(['PROCESSING']);
});

test('a SIP gets another amount and day', { tag: '@main' }, async ({ page, journey }) => {
  await journey.fund(FUND, { maxSip: 500_000 });
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 1500, sipDate: 5 }] });
  await journey.start('asha');
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await page.getByLabel('New SIP amount').click();
  await page.keyboard.type('600000', { delay: 50 });
  // The SIP itself does not count towards the maximum of its fund.
  await expect(page.getByText('Maximum investment amount is ₹ 5,00,000', { exact: true })).toBeVisible();
  await page.getByLabel('New SIP amount').fill('1500');
  await page.getByText('+ 500').click();
  await page.getByRole('radio', { name: '10' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText('₹ 2,000', { exact: true })).toBeVisible();
  await expect(page.getByText('10th of every month')).toBeVisible();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('SIP edited successfully')).toBeVisible();
  await journey.open(SIPS);
  await expect(page.getByText('₹ 2,000', { exact: true })).toBeVisible();
  await expect(page.getByText('Next Due: 10')).toBeVisible();
});

test('a SIP gets the day that its wheel shows at the press, though the wheel still slows down', async ({
  page,
  journey,
}) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 1500, sipDate: 22 }] });
  await journey.start('asha');
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  const wheel = page.getByRole('radiogroup', { name: 'Monthly investment date' });
  await expect.poll(() => wheel.evaluate((list) => list.scrollLeft)).toBe(21 * 40);
  await flick(wheel, 8 * 40);
  await page.getByRole('button', { name: 'Proceed' }).tap();
  await expect(page.getByText('9th of every month')).toBeVisible();
});

test('the message why a SIP can not be changed closes once that is corrected', async ({ page, journey }) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 1500, sipDate: 5 }] });
  await journey.start('asha');
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  const proceed = page.getByRole('button', { name: 'Proceed' });
  const unchanged = page.getByText('Either date or amount must be edited to proceed');
  await proceed.click();
  await expect(unchanged).toBeVisible();
  await page.getByRole('radio', { name: '10' }).click();
  await proceed.click();
  await expect(page.getByText('10th of every month')).toBeVisible();
  // It closes before it would time out.
  await expect(unchanged).toBeHidden({ timeout: 1000 });
});

test('a resumed SIP stays active, though a pause is carried out late and its amount has changed since', async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 5000, sipDate: 5 }] });
  await page.clock.install();
  await journey.start('asha');
  await journey.open(DETAILS, placeOf(sips));
  await journey.next('pauseOrResumeSip', { kind: 'late', seconds: 30 });
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText('SIP Pause successful')).toBeVisible();
  await page.getByRole('button', { name: 'Resume SIP' }).click();
  await expect(page.getByText('SIP Resumed successfully')).toBeVisible();
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await page.getByLabel('New SIP amount').fill('6000');
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('SIP edited successfully')).toBeVisible();
  const known = async () => {
    const book = await sandbox.ask<{ sips: { status: string; amount: number }[] }>('book', { person: 'asha' });
    return book.sips.map(({ status, amount }) => [status, amount]);
  };
  // The server carries out the late pause, and the app undoes it.
  await sandbox.ask('advance', { seconds: 30 });
  expect(await known()).toEqual([['PAUSED', 6000]]);
  await page.clock.runFor(50_000);
  await expect.poll(known).toEqual([['ACTIVE', 6000]]);
});

test('a SIP moves with the visible amount, and with a mandate whose checkout was left', async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    bank: 'verified',
    mandate: 0,
    sips: [{ fund: 1101, amount: 7500, dueInDays: 10 }],
  });
  await journey.start('asha');
  await journey.open('SWITCH_SIP_ROUTE', placeOf(sips));
  await expect(page.getByText('₹ 7,500')).toBeVisible();
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await page.getByLabel('New SIP amount').fill('9000');
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('button', { name: 'Confirm', exact: true }).click();
  await expect(page.getByText('₹ 9,000')).toBeVisible();
  const move = page.getByRole('button', { name: 'Confirm SIP Switch' });
  await move.click();
  await proveCode(page, journey, ASHA);
  await page.getByRole('button', { name: 'Confirm', exact: true }).click();
  const answer = await journey.hold('processMandate');
  await pay(page);
  await expect(page.getByText('Almost done...')).toBeVisible();
  await sandbox.ask('held', { operation: 'processMandate' });
  await page.goBack();
  await expect(move).toBeVisible();
  await answer();
  await expect(page.getByText(/^Your mandate of ₹18,000 .* is set up. Your SIPs show whether one/)).toBeVisible();
  await move.click();
  await expect(page.getByText('Request Submitted')).toBeVisible();
  const query = '{ mandates { APPROVED { mandateAmount } } }';
  const { data } = await sandbox.ask<{ data: object }>('graphql', { person: 'asha', query });
  expect(data).toEqual({ mandates: { APPROVED: [{ mandateAmount: 18_000 }] } });
});

test('a SIP whose amount is raised by the direct plan moves with a mandate for the raised amount', async ({
  page,
  journey,
}) => {
  await journey.fund(6, { minSip: 12_000 });
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    mandate: 10_000,
    sips: [{ fund: 1101, amount: 7500, dueInDays: 10 }],
  });
  await journey.start('asha');
  await journey.open('SWITCH_SIP_ROUTE', placeOf(sips));
  await expect(page.getByText('₹ 12,000 (min.)')).toBeVisible();
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await proveCode(page, journey, ASHA);
  await page.getByRole('button', { name: 'Confirm', exact: true }).click();
  await pay(page);
  await expect(page.getByText('Request Submitted')).toBeVisible();
});

test('a switch with an unknown outcome is confirmed by itself once its status can be read', async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    mandate: 25_000,
    sips: [{ fund: 1101, amount: 7500, dueInDays: 10 }],
  });
  await page.clock.install();
  await journey.open('SWITCH_SIP_ROUTE', placeOf(sips));
  await journey.start('asha');
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await journey.next('updateCartAndSwitchSip', { kind: 'lose' });
  await journey.next('sipSwitchStatus', { kind: 'refuse', message: 'Not now', times: 99 });
  await proveCode(page, journey, ASHA);
  await journey.advanceUntil(page.getByText('We are still checking your request'));
  await sandbox.ask('mend');
  await journey.advanceUntil(page.getByText('Direct SIP in process'));
});

test('a SIP that has moved can not be moved again while its status is unknown', async ({ page, journey }) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    mandate: 25_000,
    sips: [{ fund: 1101, amount: 7500, dueInDays: 10, switchStatus: 'PROCESSING' }],
  });
  await page.clock.install();
  await journey.start('asha');
  await journey.next('sipSwitchStatus', { kind: 'fail', status: 503, times: 5 });
  await journey.open('SWITCH_SIP_ROUTE', placeOf(sips));
  const failure = page.getByText('We encountered an unexpected problem');
  await journey.advanceUntil(failure.or(page.getByRole('button', { name: 'Confirm SIP Switch' })));
  await expect(failure).toBeVisible();
  await journey.advanceUntil(page.getByText('Direct SIP in process'));
});

test('of two SIPs that wait for a mandate, only the one moves that it is set up for', async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    bank: 'verified',
    mandate: 0,
    sips: [
      { fund: 1101, amount: 5000, dueInDays: 10 },
      { fund: 1102, amount: 4500, dueInDays: 12 },
    ],
  });
  await journey.start('asha');
  for (const sip of sips) {
    await journey.open('SWITCH_SIP_ROUTE', placeOf([sip]));
    await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
    await proveCode(page, journey, ASHA);
    await expect(page.getByLabel('Auto-pay amount')).toBeVisible();
  }
  await page.getByRole('button', { name: 'Confirm', exact: true }).click();
  await pay(page);
  await expect(page.getByText('Request Submitted')).toBeVisible();
  const book = await sandbox.ask<{ sips: { switchStatus: string }[] }>('book', { person: 'asha' });
  expect(book.sips.map(({ switchStatus }) => switchStatus)).toEqual(['NOT_INITIATED', 'PROCESSING']);
});

test('a change of a SIP names the instalment that is the next one at that time', async ({ page, journey }) => {
  // A SIP has no day after the 28th.
  if (new Date().getDate() > 20) await journey.advance({ days: 12 });
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    mandate: 25_000,
    sips: [{ fund: FUND, amount: 5000, dueInDays: 5, daysAgo: 200 }],
  });
  await journey.start('asha');
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  const from = page.getByText('Changes effective from').locator('..');
  await expect(from).toContainText(/\d{4}/);
  const before = (await from.innerText()).match(/\d+ \w+ \d{4}/)![0];
  // On some days of the month, the instalment after the next one was already named.
  await journey.inBackground({ days: 35 });
  await expect(from).not.toContainText(before);
  await expect(from).toContainText(/\d{4}/);
});

test('a change of a SIP names the folio while it is unknown whether the user has the fund in another one, too', async ({
  page,
  journey,
}) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 1500, sipDate: 5 }] });
  await journey.next('GetInvestmentTransactionsV2', { kind: 'fail', status: 503, times: 99 });
  await journey.start('asha');
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await expect(page.getByText(`Folio ${sips[0]!.folioNumber}`)).toBeVisible();
});

/** Types another amount for a SIP of 1,500 on the 5th, which another device moves to the 20th in the meantime. */
async function editWhileItMoves(page: Page, journey: Journey) {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 1500, sipDate: 5 }] });
  const { externalId, orderItemId } = sips[0]!;
  await journey.start('asha');
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await page.getByLabel('New SIP amount').fill('2000');
  const change = `amount: 1500, dayOfMonth: 20, itemId: "${orderItemId}", sipExternalId: "${externalId}"`;
  await journey.onOtherDevice('asha', `editSipDetails(input: { ${change}, productId: "${FUND}" }) { success }`);
}

test('a change of a SIP keeps what was changed on another device in the meantime', async ({ page, journey }) => {
  await editWhileItMoves(page, journey);
  await journey.inBackground({ minutes: 5 });
  await expect(page.getByText('Changes effective from').locator('..')).toContainText(/from20 /);
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText('₹ 2,000', { exact: true })).toBeVisible();
  await expect(page.getByText('20th of every month')).toBeVisible();
});

test('a SIP is not changed while it is unknown whether another device has changed it', async ({
  page,
  journey,
  sandbox,
}) => {
  await editWhileItMoves(page, journey);
  await journey.next('GetEditSipDetails', { kind: 'fail', status: 503, times: 99 });
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText(/SIP edit failed/)).toBeVisible();
  const book = await sandbox.ask<{ sips: object[] }>('book', { person: 'asha' });
  expect(book.sips).toMatchObject([{ amount: 1500, sipDate: 20 }]);
});

test('a link to a SIP or an order of another user says that it is not there', async ({ page, journey, sandbox }) => {
  await journey.start('asha');
  await journey.next('GetOrderTrackingDetails', { kind: 'refuse', message: 'Busy' });
  await sandbox.ask('link', { url: '/order?productId=648&externalId=unknown' });
  // As long as the server does not answer, the order may be there.
  await expect(page.getByText(/^Something went wrong/)).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('We could not find this order among yours.')).toBeVisible();
  await sandbox.ask('link', { url: '/sipDetails?productId=648&folioNumber=1&sipExternalId=unknown' });
  await expect(page.getByText('We could not find this SIP among yours.')).toBeVisible();
  await sandbox.ask('link', { url: '/sip?externalId=unknown&productId=648' });
  await expect(page.getByText('We could not find this SIP among yours.')).toBeVisible();
  await sandbox.ask('link', { url: '/pack/unknown' });
  await expect(page.getByText(/^We could not find this pack/)).toBeVisible();
  await journey.open('NEW_FUND_ROUTE', { fundId: '999999' });
  await expect(page.getByText(/^We could not find this fund/)).toBeVisible();
});

test('a cancelled SIP+ starts anew, as a monthly SIP if the fund offers no SIP+ any more', async ({
  page,
  journey,
}) => {
  const ended = { amount: 5000, sipDate: 5, type: 'PRIME_SIP_MF_ORDER_ITEM', status: 'CANCELLED' } as const;
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    sips: [
      { ...ended, fund: FUND },
      { ...ended, fund: 1009 },
    ],
  });
  await journey.start('asha');
  await journey.open(DETAILS, placeOf(sips.slice(1)));
  await expect(page.getByText('SIP+', { exact: true }).locator('../..')).toHaveText('SIP+Cancelled');
  await page.getByRole('button', { name: 'Start New SIP' }).click();
  await expect(page.getByText('Min investment ₹ 500')).toBeVisible();
  await page.getByRole('radio', { name: '7', exact: true }).click();
  await expect(page.getByText(/NAV to be allocated for 7th of every month/)).toBeVisible();
  await journey.open(DETAILS, placeOf(sips));
  await page.getByRole('button', { name: 'Start New SIP' }).click();
  await expect(page.getByText('Choose monthly investment date')).toBeVisible();
  await expect(page.getByText('Monthly SIP', { exact: true })).toBeVisible();
  // A single purchase does not become a SIP+, though this fund offers it.
  await journey.open(DETAILS, placeOf(sips.slice(1)));
  await page.getByRole('button', { name: 'Invest Lumpsum' }).click();
  await expect(page.getByRole('radio', { name: 'Lumpsum' })).toBeChecked();
});

test('the quote below a SIP is still the same when the user returns', async ({ page, journey }) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 5000, dueInDays: 10 }] });
  const quiet = watchRequests(page);
  await journey.start('asha');
  await journey.open(DETAILS, placeOf(sips));
  const screen = page.getByTestId(/^screen PORTFOLIO_DASHBOARD_MY_SIP_DETAILS-/);
  await expect(screen.getByText('Pause SIP')).toBeVisible();
  await quiet();
  // The quote stands below the figures, which change when a new price is published within these minutes.
  const text = async () => (await screen.innerText()).split('Installments till date').at(-1);
  const read = await text();
  // The server has four quotes, and sends another one each minute.
  for (let minute = 0; minute < 8; minute += 1) {
    await journey.inBackground({ minutes: 1 });
    await quiet();
    expect(await text()).toBe(read);
  }
});

test('the dashboard counts the active SIPs like their list, though it can not be refetched', async ({
  page,
  journey,
}) => {
  const wishes = [648, 1001].map((fund) => ({ fund, amount: fund === 648 ? 5000 : 3000 }));
  const { sips } = await journey.arrange('asha', { afresh: true, mandate: 25_000, sips: wishes });
  const { externalId: sipExternalId, productId, folioNumber } = sips[0]!;
  await journey.start('asha');
  await journey.open('MAIN_ROUTE', { path: 'Investments' });
  await expect(page.getByText('My SIPs (2)')).toBeVisible();
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIPS');
  await expect(page.getByText('Active SIPs (2)')).toBeVisible();
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', { sipExternalId, productId, folioNumber });
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await journey.next('GetDashboardLandingPage', { kind: 'fail', status: 500, times: 9 });
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText('SIP Pause successful')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Active SIPs (1)')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('My SIPs (1)')).toBeVisible();
  await expect(page.getByText('₹ 3,000', { exact: true })).toBeVisible();
});

test('a SIP that is paused after its user has gone to the dashboard is subtracted there once', async ({
  page,
  journey,
}) => {
  const wishes = [648, 1001].map((fund) => ({ fund, amount: fund === 648 ? 5000 : 3000 }));
  const { sips } = await journey.arrange('asha', { afresh: true, sips: wishes });
  await journey.start('asha');
  await journey.open('MAIN_ROUTE', { path: 'Investments' });
  await expect(page.getByText('My SIPs (2)')).toBeVisible();
  await journey.open(DETAILS, placeOf(sips));
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  const release = await journey.hold('pauseOrResumeSip');
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText('In Progress')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('My SIPs (1)')).toBeVisible();
  await release();
  await expect(page.getByText(/SIP Pause successful/)).toBeVisible();
  await expect(page.getByText('My SIPs (1)')).toBeVisible();
  await expect(page.getByText('₹ 3,000', { exact: true })).toBeVisible();
});

test('the new amount of a SIP is kept, though its day is changed before the amount is saved', async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 5000, sipDate: 5 }] });
  await journey.start('asha');
  const save = async () => {
    await page.getByRole('button', { name: 'Proceed' }).click();
    await page.getByRole('button', { name: 'Confirm' }).click();
  };
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await page.getByText('+ 1000').click();
  const saving = 'mutation EditSipDetails';
  const arrive = await delay(page, saving);
  const sent = page.waitForRequest((request) => request.postData()?.includes(saving) ?? false);
  await save();
  await sent;
  await page.goBack();

  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await page.getByRole('radio', { name: '10', exact: true }).click();
  await save();
  await expect(page.getByText('Checking your SIP')).toBeVisible();
  arrive();
  await expect(page.getByText(/It was changed meanwhile/)).toBeVisible();
  await expect(page.getByLabel('New SIP amount')).toHaveAttribute('placeholder', '6,000');
  await save();
  await expect(page.getByText('SIP edited successfully', { exact: true })).toBeVisible();
  const book = await sandbox.ask<{ sips: { amount: number; sipDate: number }[] }>('book', { person: 'asha' });
  expect(book.sips).toMatchObject([{ amount: 6000, sipDate: 10 }]);
});

test('the open SIPs of a fund that is merged continue with the fund that took it over', async ({ page, journey }) => {
  const { sips, holdings } = await journey.arrange('asha', {
    afresh: true,
    holdings: [{ fund: FUND, amount: 50_000 }],
    sips: [
      { fund: FUND, amount: 5000, dueInDays: 12, daysAgo: 200 },
      { fund: FUND, amount: 2000, dueInDays: 14, daysAgo: 200 },
    ],
  });
  await journey.start('asha');
  await journey.open('DASHBOARD_INVESTMENT_DETAILS_V3', holdings[0]);
  await page.getByText('Manage SIPs (2)').click();
  await page.getByText('₹ 5,000').click();
  await expect(page.getByRole('button', { name: 'Pause SIP' })).toBeVisible();
  // This fund accepts SIPs from 1,000.
  await journey.inBackground({ hours: 1 }, () => journey.fund(FUND, { mergedInto: 1013, mergedDaysAgo: 0 }));
  const fund = page.getByText('PPFAS Open Horizon Fund', { exact: true });
  await expect(fund).toBeVisible();
  await page.getByRole('button', { name: 'Invest more' }).click();
  await expect(page.getByText('Min investment ₹ 1,000')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(fund).toHaveCount(3);

  // A mail still names the old fund.
  await journey.open('EDIT_SIP_ROUTE', placeOf(sips));
  await expect(page.getByText('Min. ₹ 1,000')).toBeVisible();
});
