import type { Page } from '@playwright/test';
import { addAccount, furtherAccounts } from './flows/bank';
import { expect, type Journey, leaveOut, stopClock, test } from './journey';
import { readLines } from './lines';
import { checkout, pay, proveCode } from './paying';

/** SIPs of 12,000 in total, which have no mandate. */
async function needAutoPay(journey: Journey): Promise<void> {
  const sips = [{ fund: 648, amount: 12_000 }];
  await journey.arrange('arjun', { afresh: true, sips, mandate: 0, bank: 'verified' });
}

async function confirmLimit(page: Page, limit: string): Promise<void> {
  await expect(page.getByLabel('Auto-pay amount')).toHaveValue(limit);
  await page.getByRole('button', { name: 'Confirm' }).click();
}

test('auto-pay: the proposed limit, the bank, and the mandate in the list', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await needAutoPay(journey);
  await journey.next('GetSipOrdersAndMinMandateAmt', { kind: 'refuse', message: 'Not now.' });
  await journey.open('MANDATE_V2_SCREEN');
  await journey.start('arjun');
  await page.getByRole('button', { name: 'Select bank account' }).click();
  // An amount that could not be calculated can't be confirmed.
  await expect(page.getByText(/^We could not find out how much your SIPs need/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeDisabled();
  await page.getByRole('button', { name: 'Try again' }).click();
  await confirmLimit(page, '₹ 40,000');
  await pay(page);
  await expect(page.getByText('Mandate successful')).toBeVisible();
  await expect(page.getByText(/^You have setup a mandate of ₹40,000 for your .+ account$/)).toBeVisible();
  // Going back does not lead into setting up a second one.
  await page.goBack();
  await expect(page.getByLabel('Auto-pay amount')).toBeHidden();

  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await expect(page.getByText('Bank mandates')).toBeVisible();
  await expect(page.getByText('₹40,000')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Setup Mandate' })).toBeHidden();
});

test('a mandate that the server refuses does not exist', async ({ page, journey }) => {
  await needAutoPay(journey);
  await journey.next('processMandate', { kind: 'refuse', message: 'The bank does not answer.' });
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await journey.start('arjun');
  await confirmLimit(page, '₹ 40,000');
  // A user who leaves the bank's page continues with the same order.
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('Click to retry mandate')).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await pay(page);
  await expect(page.getByText('Mandate failed')).toBeVisible();
  await expect(page.getByText('Please try after 15 mins')).toBeVisible();

  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await expect(page.getByText('You have not set up any automated payment instruction')).toBeVisible();
});

test("the bank's page waits if the user was led to another screen while the mandate was being created", async ({
  page,
  journey,
}) => {
  await needAutoPay(journey);
  await journey.next('createMandateV2', { kind: 'delay', milliseconds: 3000 });
  await journey.start('arjun');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  const late = page.waitForResponse((answer) => !!answer.request().postData()?.includes('createMandateV2'));
  await confirmLimit(page, '₹ 40,000');
  await expect(page.getByText('Creating E-Mandate...')).toBeVisible();
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  await (await late).finished();
  await expect(page.getByText('Creating E-Mandate...')).toBeHidden();
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeHidden();
  await page.goBack();
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
});

test('a mandate that the bank has approved is not set up again from another screen', async ({
  page,
  journey,
  sandbox,
}) => {
  await needAutoPay(journey);
  await journey.start('arjun');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await journey.next('createMandateV2', { kind: 'lose' });
  await confirmLimit(page, '₹ 40,000');
  await journey.next('processMandate', { kind: 'hold' });
  await pay(page);
  await sandbox.ask('held', { operation: 'processMandate' });
  await expect(page.getByText('Almost done...')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();

  // The server already knows the mandate, and proposes another limit.
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await confirmLimit(page, '₹ 2,000');
  await sandbox.ask('release', { operation: 'processMandate' });
  await expect(page.getByText(/^You have setup a mandate of ₹40,000/)).toBeVisible();
  // The first try, whose screen was left, does not tell it as well.
  await expect(page.getByText(/^Your mandate of ₹40,000/)).toBeHidden({ timeout: 1000 });
  const query = '{ mandates { APPROVED { mandateAmount } } }';
  const { data } = await sandbox.ask<{ data: { mandates: { APPROVED: object[] } } }>('graphql', {
    person: 'arjun',
    query,
  });
  expect(data.mandates.APPROVED).toEqual([{ mandateAmount: 40_000 }]);
});

test('a mandate whose answer was lost is not mistaken for the larger one that a SIP needs to move', async ({
  page,
  journey,
  sandbox,
}) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    bank: 'verified',
    mandate: 0,
    sips: [{ fund: 1101, amount: 30_000, dueInDays: 10 }],
  });
  await journey.start('asha');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await page.getByLabel('Auto-pay amount').fill('10000');
  await confirmLimit(page, '₹ 10,000');
  await journey.next('processMandate', { kind: 'hold' });
  await pay(page);
  await sandbox.ask('held', { operation: 'processMandate' });
  await page.goBack();

  await journey.open('SWITCH_SIP_ROUTE', { ...sips[0], sipExternalId: sips[0]?.externalId });
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await proveCode(page, journey, '9820011007');
  await confirmLimit(page, '₹ 60,000');
  await expect(page.getByText('we will tell you how it went')).toBeVisible();
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  await sandbox.ask('release', { operation: 'processMandate' });
  await expect(page.getByText(/^Your mandate of ₹10,000 .* is set up/)).toBeVisible();
  await page.goBack();
  await pay(page);
  await expect(page.getByText('Request Submitted')).toBeVisible();
});

test('a mandate that was set up on another device is not mistaken for the one that is being retried', async ({
  page,
  journey,
}) => {
  await needAutoPay(journey);
  await journey.start('arjun');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await confirmLimit(page, '₹ 40,000');
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();

  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await expect(retry).toBeHidden();
  await page.getByLabel('Auto-pay amount').fill('30000');
  await confirmLimit(page, '₹ 30,000');
  await pay(page);
  await expect(page.getByText(/^You have setup a mandate of ₹30,000/)).toBeVisible();
  await page.goBack();
  await retry.click();
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  // A new form would propose less.
  await expect(page.getByLabel('Auto-pay amount')).toHaveValue('₹ 40,000');
});

test('the page of the bank does not open above another screen if the user leaves after "Retry"', async ({
  page,
  journey,
  sandbox,
}) => {
  await needAutoPay(journey);
  await journey.start('arjun');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await confirmLimit(page, '₹ 40,000');
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  const answer = await journey.hold('GetMandates');
  await page.getByRole('button', { name: 'Retry' }).click();
  await sandbox.ask('held', { operation: 'GetMandates' });
  await expect(page.getByText('You can leave this page: we will tell you how it went')).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Auto-pay amount')).toBeHidden();
  await answer();
  await expect(page.getByText('We do not know yet whether your mandate is set up')).toBeVisible();
  await expect(checkout(page).getByRole('button', { name: 'Close' })).toBeHidden();
});

test('a mandate that the bank approves after its checkout was left is recognised by comparing it with those before', async ({
  page,
  journey,
  sandbox,
}) => {
  // The server may send null for an empty list.
  await leaveOut(page, ['INITIATED']);
  let isCut = false;
  const isRead = (text: string | null) => /query GetMandates\b/.test(text ?? '');
  await page.route(
    () => isCut,
    (route) => (isRead(route.request().postData()) ? route.abort() : route.fallback()),
  );
  await needAutoPay(journey);
  await journey.start('arjun');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  const begun = page.waitForResponse((answer) => !!answer.request().postData()?.includes('createMandateV2'));
  const read = page.waitForResponse((answer) => isRead(answer.request().postData()));
  const answer = await journey.hold('createMandateV2');
  await confirmLimit(page, '₹ 40,000');
  await (await read).finished();
  isCut = true;
  await answer();
  const { orderId } = (await (await begun).json()).data.createMandateV2.checkoutParams;
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();
  await page.request.post(`${sandbox.origin}/gateway/orders/${orderId}/pay`, { data: { amount: 100 } });
  await journey.advance({ minutes: 10 });
  isCut = false;
  await retry.click();
  await expect(page.getByText(/^You have setup a mandate of ₹40,000/)).toBeVisible();
});

for (const [place, isOnPage] of [
  ['at the sheet', true],
  ['after the sheet', false],
  ['on another screen', false],
  ['after another try', true],
  ['during another try', true],
] as const) {
  test(`a mandate with an unknown outcome is confirmed once it is known: ${place}`, async ({ page, journey }) => {
    const lines = await readLines(page);
    let isCut = false;
    let cuts = 0;
    await page.route(
      () => isCut,
      (route) => {
        if (!/processMandate/.test(route.request().postData() ?? '')) return route.fallback();
        cuts += 1;
        return route.abort();
      },
    );
    await needAutoPay(journey);
    await page.clock.install();
    await journey.start('arjun');
    await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
    await confirmLimit(page, '₹ 40,000');
    await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
    isCut = true;
    if (place === 'at the sheet') await journey.device({ online: false });
    await pay(page);
    const message = page.getByText(/We do not know yet whether your mandate is set up/);
    if (place === 'on another screen' || place === 'during another try') {
      await expect(page.getByText('Almost done...')).toBeVisible();
      await page.goBack();
    } else await journey.advanceUntil(message);
    if (place === 'after the sheet') {
      await page.getByRole('button', { name: 'Cancel' }).click();
      await journey.device({ online: false });
      await page.goBack();
      await expect(page.getByText('Unstable internet connection? Try again in sometime.')).toBeVisible();
      await journey.device({ online: true });
    } else if (place === 'after another try') {
      await page.getByRole('button', { name: 'Cancel' }).click();
      await page.goBack();
      await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
      await confirmLimit(page, '₹ 40,000');
      // Long enough for the first page to ask as well.
      await page.clock.runFor(8000);
    } else if (place === 'during another try') {
      await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
      await confirmLimit(page, '₹ 40,000');
      // Long enough for the first page to give up.
      await journey.advanceUntil(() => cuts > 80);
    } else {
      await journey.device({ online: true });
      // Each check tries five times. More than one of them fails.
      await journey.advanceUntil(() => cuts > 20);
    }
    isCut = false;
    const onPage = /^You have setup a mandate of ₹40,000/;
    const inToast = /^Your mandate of ₹40,000 .* is set up/;
    const [told, untold] = isOnPage ? [onPage, inToast] : [inToast, onPage];
    await journey.advanceUntil(page.getByText(told));
    await expect(message).toBeHidden();
    expect(lines.filter((line) => untold.test(line))).toEqual([]);
  });
}

test('a mandate that the bank has approved on a dead line is reported soon after the line is back', async ({
  page,
  journey,
}) => {
  let isDead = false;
  const isReport = (text: string | null) => /processMandate/.test(text ?? '');
  await page.route(
    () => isDead,
    (route) => (isReport(route.request().postData()) ? route.abort() : route.fallback()),
  );
  await needAutoPay(journey);
  await page.clock.install();
  await journey.start('arjun');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await confirmLimit(page, '₹ 40,000');
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  isDead = true;
  await pay(page);
  await journey.advanceUntil(page.getByText(/We do not know yet whether your mandate is set up/));
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.goBack();
  await page.clock.runFor(120_000);
  let isReported = false;
  page.on('response', (answer) => {
    isReported ||= isReport(answer.request().postData());
  });
  isDead = false;
  await page.clock.runFor(35_000);
  await expect.poll(() => isReported, { timeout: 5000 }).toBe(true);
});

test('a user who tries again without a connection is led on from the sheet, however slowly it is answered', async ({
  page,
  journey,
}) => {
  await needAutoPay(journey);
  await page.clock.install();
  await journey.start('arjun');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await confirmLimit(page, '₹ 40,000');
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeVisible();
  await journey.device({ online: false });
  await pay(page);
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'CLOSE', exact: true }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Mandate not confirmed yet')).toBeVisible();
  const answer = await journey.hold('processMandate');
  await journey.device({ online: true });
  // Long enough for the first try, which also waits for the connection, to ask the server.
  await page.clock.runFor(6000);
  await answer();
  await expect(page.getByText(/^You have setup a mandate of ₹40,000/)).toBeVisible();
});

test('a mandate that was found after "Retry" is not told a second time', async ({ page, journey, sandbox }) => {
  const lines = await readLines(page);
  await needAutoPay(journey);
  await page.clock.install();
  await journey.start('arjun');
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  const begun = page.waitForResponse((answer) => !!answer.request().postData()?.includes('createMandateV2'));
  await confirmLimit(page, '₹ 40,000');
  const { orderId } = (await (await begun).json()).data.createMandateV2.checkoutParams;
  await checkout(page).getByRole('button', { name: 'Close' }).click();
  // On another screen, the bank's page can't open again, so the outcome is unknown from here on.
  const answer = await journey.hold('GetMandates');
  await page.getByRole('button', { name: 'Retry' }).click();
  await sandbox.ask('held', { operation: 'GetMandates' });
  await journey.open('HELP_AND_SUPPORT_ROUTE');
  // The app asks again after five seconds, which must not pass before the second "Retry".
  await stopClock(page);
  await answer();
  await page.clock.runFor(500);
  await expect(page.getByText('We do not know yet whether your mandate is set up')).toBeVisible();
  await page.goBack();
  await page.clock.runFor(1000);
  await page.request.post(`${sandbox.origin}/gateway/orders/${orderId}/pay`, { data: { amount: 100 } });
  await sandbox.ask('advance', { minutes: 10 });
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.clock.runFor(1000);
  await expect(page.getByText(/^You have setup a mandate of ₹40,000/)).toBeVisible();
  const asked = page.waitForResponse((answer) => /query GetMandates\b/.test(answer.request().postData() ?? ''));
  await page.clock.runFor(6000);
  await (await asked).finished();
  await page.clock.runFor(1000);
  expect(lines.filter((line) => /^Your mandate of ₹40,000 .* is set up/.test(line))).toEqual([]);
});

test("a mandate can only be cancelled after unlocking with the phone's own lock", { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await journey.start('asha');
  const menu = page.getByRole('button', { name: /^Menu of the mandate/ });
  await expect(menu).toBeVisible();
  await journey.device({ appLock: { secure: true, unlocks: false } });
  await menu.click();
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  await expect(page.getByRole('button', { name: 'Cancel mandate' })).toBeVisible();

  await journey.device({ appLock: { secure: true, unlocks: true } });
  // It shows as ending, though the list can not be refetched.
  await journey.next('GetMandates', { kind: 'refuse', message: 'Not now.' });
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  await expect(page.getByText('Mandate will be cancelled in 48-72 hours')).toBeVisible();
  await expect(page.getByText(/^You requested to cancel this mandate on /)).toBeVisible();
  await expect(menu).toBeHidden();
});

test('a late message about a cancelled mandate names its limit, since there may be another one by then', async ({
  page,
  journey,
}) => {
  await journey.sandbox.ask('device', { appLock: { secure: true, unlocks: true } });
  await journey.start('asha');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await page.getByRole('button', { name: /^Menu of the mandate/ }).click();
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  const release = await journey.hold('cancelMandate');
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  await expect(page.getByText('Cancel bank mandate?')).toBeHidden();
  await page.goBack();
  await release();
  await expect(page.getByText(/up to ₹25,000: Mandate will be cancelled/)).toBeVisible();
});

test('a user who cancels a mandate offline is only told that there is no connection', async ({ page, journey }) => {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await page.clock.install();
  await journey.start('asha');
  await page.getByRole('button', { name: /^Menu of the mandate/ }).click();
  await journey.device({ appLock: { secure: true, unlocks: true } });
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  await journey.device({ online: false });
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  const message = page.getByText('Unstable internet connection?');
  await expect(message).toBeVisible();
  await page.clock.runFor(2600);
  await expect(message).toBeHidden();
  await expect(page.getByText(/Something went wrong/)).toBeHidden({ timeout: 1 });
});

test('a mandate that the bank has approved exists, though the app ended before it could tell the server', async ({
  page,
  journey,
  sandbox,
}) => {
  await needAutoPay(journey);
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await journey.start('arjun');
  await journey.next('processMandate', { kind: 'fail', status: 503, times: 20 });
  await confirmLimit(page, '₹ 40,000');
  const sent = page.waitForRequest((request) => /processMandate/.test(request.postData() ?? ''));
  await pay(page);
  await sent;
  await page.goto('about:blank');
  await sandbox.ask('mend');
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await page.goto(sandbox.origin);
  await expect(page.getByText('Bank mandates')).toBeVisible();
  await expect(page.getByText('₹40,000')).toBeVisible();
});

test('a mandate that was cancelled on another device and has ended since shows as ended', async ({ page, journey }) => {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await journey.start('asha');
  await page.getByRole('button', { name: /^Menu of the mandate/ }).click();
  await journey.device({ appLock: { secure: true, unlocks: true } });
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  const onOtherDevice = (query: string) =>
    journey.sandbox.ask<{ data: { mandates: { APPROVED: [{ externalId: string }] } } }>('graphql', {
      person: 'asha',
      query,
    });
  const [{ externalId }] = (await onOtherDevice('{ mandates { APPROVED { externalId } } }')).data.mandates.APPROVED;
  await onOtherDevice(`mutation { cancelMandate(externalId: "${externalId}") { success } }`);
  await journey.sandbox.ask('advance', { days: 4 });
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  await expect(page.getByText('This mandate is cancelled already')).toBeVisible();
  await expect(page.getByText('Cancelled bank mandates')).toBeVisible();
});

test('a mandate is not called cancelled because the server leaves out the list', async ({ page, journey }) => {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await journey.start('asha');
  await page.getByRole('button', { name: /^Menu of the mandate/ }).click();
  await journey.device({ appLock: { secure: true, unlocks: true } });
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  await journey.next('cancelMandate', { kind: 'refuse', message: 'Not now.' });
  await leaveOut(page, ['APPROVED']);
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  await expect(page.getByText('Not now.')).toBeVisible();
});

test('a user who returns days later is not told that a mandate will end that has already ended', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await journey.start('asha');
  await page.getByRole('button', { name: /^Menu of the mandate/ }).click();
  await journey.device({ appLock: { secure: true, unlocks: true } });
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  const message = page.getByText('Mandate will be cancelled in 48-72 hours');
  await expect(message).toBeVisible();
  // A phone that sleeps runs no timers.
  await stopClock(page);
  await journey.inBackground({ days: 4 });
  await page.clock.runFor(1000);
  await expect(page.getByText('Cancelled bank mandates')).toBeVisible();
  await expect(message).toBeHidden();
});

test('of two mandates for accounts at the same bank, each names its own account', async ({ page, journey }) => {
  const account = '{ accountNo: "50100999000777", ifscCode: "HDFC0000002", nameOfBank: "HDFC Bank", verified: true }';
  await journey.onOtherDevice('kabir', `addBank(bankDetails: ${account}) { success }`);
  await journey.arrange('kabir', { mandate: [15_000, 15_000, 15_000] });
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await journey.start('kabir');
  await expect(page.getByText('State Bank of India', { exact: true })).toBeVisible();
  await expect(page.getByText(/^HDFC Bank, \d{4}$/)).toHaveText(['HDFC Bank, 0081', 'HDFC Bank, 0777']);

  // The support team, which gets the mail, has to know as well.
  await page.getByRole('button', { name: 'Menu of the mandate for HDFC Bank, 0777' }).click();
  await journey.device({ appLock: { secure: false, unlocks: false } });
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  await expect(page.getByText('HDFC Bank, 0777, up to ₹15,000')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  await expect
    .poll(async () => decodeURIComponent(JSON.stringify(await journey.received('opener'))))
    .toContain('Bank Name: HDFC Bank, 0777');
});

test('the message about a new mandate has the last digits of the account if there are two at the bank', async ({
  page,
  journey,
}) => {
  await addAccount(journey, 'kabir', 'HDFC Bank', '50100999000777', 'HDFC0000002');
  await journey.arrange('kabir', { mandate: 0 });
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await journey.start('kabir');
  await page.getByRole('radio', { name: /^HDFC Bank .*0777$/ }).click();
  await page.getByLabel('Auto-pay amount').fill('15000');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await pay(page);
  await expect(
    page.getByText('You have setup a mandate of ₹15,000 for your HDFC Bank account ending in 0777'),
  ).toBeVisible();
});

test('on a phone without a lock, a mandate is cancelled by mail', async ({ page, journey }) => {
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await journey.start('asha');
  const menu = page.getByRole('button', { name: /^Menu of the mandate/ });
  await menu.click();
  await journey.device({ appLock: { secure: false, unlocks: false } });
  await page.getByRole('menuitem', { name: 'Cancel mandate' }).click();
  await page.getByRole('button', { name: 'Cancel mandate' }).click();
  await expect
    .poll(async () => JSON.stringify(await journey.received('opener')))
    .toContain('Mandate%20Cancellation%20request');
  // The other item of the menu leads to the SIPs.
  await menu.click();
  await page.getByRole('menuitem', { name: 'Pause SIPs' }).click();
  await page.getByRole('button', { name: 'Pause', exact: true }).click();
  await expect(page.getByText(/^Active SIPs/)).toBeVisible();
});

test('a SIP that changes its plan gets a mandate on the way', async ({ page, journey, sandbox }) => {
  const cancelled = { fund: 1102, amount: 3000, status: 'CANCELLED' } as const;
  const sips = [{ fund: 1101, amount: 7500, dueInDays: 10 }, cancelled];
  await journey.arrange('asha', { afresh: true, mandate: 0, sips });
  await journey.open('REGULAR_SIPS');
  await journey.start('asha');
  // Only that of the active SIP.
  await page.getByText('Switch SIP').click();
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await proveCode(page, journey, '9820011007');
  // Twice the amount of the SIP.
  await expect(page.getByLabel('Auto-pay amount')).toHaveValue('₹ 15,000');
  await page.getByRole('button', { name: 'Confirm', exact: true }).click();
  await pay(page);
  await expect(page.getByText('Request Submitted')).toBeVisible();
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'asha' });
  const { data } = await sandbox.graphql('{ mandates { APPROVED { mandateAmount } } }', {}, sid);
  expect(data.mandates.APPROVED).toEqual([{ mandateAmount: 15_000 }]);
});

test('a mandate is created for the account whose menu was used', async ({ page, journey, sandbox }) => {
  await sandbox.ask('flags', { VONTRA_MANDATE_V2: true });
  // The other account is not verified.
  await journey.arrange('kabir', { bank: 'failed' });
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE');
  await journey.start('kabir');
  await page.getByRole('button', { name: 'Menu of State Bank of India' }).click();
  await page.getByRole('menuitem', { name: 'Create Mandate' }).click();
  await page.getByRole('button', { name: 'Select bank account' }).click();
  await expect(page.getByRole('radio', { name: /^State Bank of India/ })).toBeChecked();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await pay(page);
  await expect(page.getByText(/for your State Bank of India account$/)).toBeVisible();
});

test('a refused switch says why, and a user without a verified account can continue', async ({ page, journey }) => {
  const sips = [{ fund: 1101, amount: 7500, dueInDays: 10 }];
  await journey.arrange('asha', { afresh: true, mandate: 25_000, sips });
  await journey.open('REGULAR_SIPS');
  await journey.start('asha');
  await page.getByText('Switch SIP').click();
  await page.getByRole('button', { name: 'Confirm SIP Switch' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await journey.next('updateCartAndSwitchSip', { kind: 'refuse', message: 'This fund takes no new SIPs.' });
  await page.getByTestId('otp-base-input').fill(await journey.codeFor('9820011007'));
  await expect(page.getByText('This fund takes no new SIPs.')).toBeVisible();

  await journey.arrange('asha', { bank: 'failed' });
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN', { origin: 'SWITCH_SIP' });
  await expect(page.getByText('No verified bank account')).toBeVisible();
  await page.getByRole('button', { name: 'Validate Bank' }).click();
  await expect(page.getByText('There seems to be a mismatch in your account details')).toBeVisible();
});

test('a user without any account can only add one, since there is none to verify', async ({ page, journey }) => {
  // The server may leave out an empty list.
  await leaveOut(page, ['getAllBankAccounts']);
  await journey.start('vikram');
  await journey.open('MANDATE_V2_SCREEN');
  await page.getByRole('button', { name: 'Select bank account' }).click();
  await expect(page.getByText('Please add one first.')).toBeVisible();
  await journey.open('MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN');
  await expect(page.getByText('Select bank and amount')).toBeVisible();
  await expect(page.getByText('Please add one first.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Validate Bank' })).toBeHidden();
  await page.getByRole('button', { name: '+ Add Bank' }).click();
  await expect(page.getByText('Bank Details')).toBeVisible();
});

test('the older page sets up a mandate for the account that it shows', async ({ page, journey }) => {
  await furtherAccounts(journey);
  await journey.arrange('meera', { bank: 'failed' });
  await journey.start('meera');
  await journey.open('CREATE_MANDATE');
  await page.getByRole('button', { name: 'Proceed' }).click();
  // The other accounts are verified, but this page does not use them.
  await expect(page.getByText('Primary account not verified')).toBeVisible();
  await journey.arrange('meera', { bank: 'verified' });
  await page.getByRole('button', { name: 'Close' }).click();
  await journey.open('CREATE_MANDATE');
  await expect(page.getByText('HDFC Bank')).toBeVisible();
  // Changed on another device, which this page does not know.
  const account = 'accountNo: "778899001122", ifscCode: "SBIN0000003"';
  await journey.onOtherDevice('meera', `makePrimaryBank(bankDetails: { ${account} }) { success }`);
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText('Your primary account has changed meanwhile.')).toBeVisible();
  await expect(page.getByText('State Bank of India')).toBeVisible();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(checkout(page).getByText('from State Bank of India')).toBeVisible();
  // It closes before it would time out.
  await expect(page.getByText('Your primary account has changed meanwhile.')).toBeHidden({ timeout: 500 });
  await pay(page);
  await expect(page.getByText('Mandate request submitted')).toBeVisible();
  // Not to the page that would set up a second one.
  await page.goBack();
  await expect(page.getByText('Mandate instructions')).toBeHidden();
  await expect(page.getByText('Mandate request submitted')).toBeHidden();
});

test('the older page asks the user to check its proposal again after a mandate was set up on another device', async ({
  page,
  journey,
  sandbox,
}) => {
  await needAutoPay(journey);
  await journey.start('arjun');
  await journey.open('PORTFOLIO_DASHBOARD_MY_SIPS');
  await page.getByText('Setup Bank Mandate').click();
  await expect(page.getByText('₹40,000')).toBeVisible();
  // A lower limit would not cover the SIPs.
  await page.getByRole('button', { name: 'CHANGE' }).click();
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuemin', '30000');
  await page.getByRole('button', { name: 'Done' }).click();
  // Changed on another device, which this page does not know.
  await journey.arrange('arjun', { mandate: 50_000 });
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText(/^What your SIPs need has changed meanwhile/)).toBeVisible();
  await expect(checkout(page).getByRole('button', { name: 'Pay' })).toBeHidden();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await pay(page);
  await expect(page.getByText('Mandate request submitted')).toBeVisible();
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'arjun' });
  const { data } = await sandbox.graphql('{ mandates { APPROVED { razorpayUseCase } } }', {}, sid);
  expect(data.mandates.APPROVED).toEqual([{ razorpayUseCase: 'DIRECT' }, { razorpayUseCase: 'DIRECT' }]);
});

test('the app does not say that nothing uses a mandate while it can not read that', async ({ page, journey }) => {
  await journey.next('GetSipOrders', { kind: 'fail', status: 500, times: 9 });
  await journey.open('BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' });
  await journey.start('asha');
  await expect(page.getByText('₹25,000')).toBeVisible();
  await expect(page.getByText('--', { exact: true })).toBeVisible();
  await expect(page.getByText('₹0')).toBeHidden();
});
