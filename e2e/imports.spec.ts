import type { Page } from '@playwright/test';
import type { SentMessage } from '../sandbox/world';
import { expect, stopClock, test } from './journey';
import { drag } from './touch';
import { downloadStatement, statement } from './uploads';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap();

async function pick(page: Page, button: string, buffer: Buffer): Promise<void> {
  const dialog = page.waitForEvent('filechooser');
  await press(page, button);
  await (await dialog).setFiles({ name: 'cas.pdf', mimeType: 'application/pdf', buffer });
}

test('a statement is only uploaded if it can be opened, and its funds show in the portfolio', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start('vikram');
  await journey.open('IMPORT_FUNDS_LANDING_SCREEN');
  const { buffer } = await downloadStatement(
    page,
    () => page.getByText('Visit CAMS CAS generator').tap(),
    (site) => site.getByLabel('Password').fill('ABCPE1234F'),
  );
  await press(page, 'Other Methods');
  await expect(page.getByText('Forward statement by email')).toBeVisible();
  await press(page, 'Upload CAS statement');

  // The fourth letter of a PAN tells whose it is. A missing PAN is saved on the way.
  const pan = page.getByLabel(/^PAN Number/);
  await pan.fill('ABCPE1234');
  await pan.blur();
  await expect(page.getByText('Enter a valid PAN Number')).toBeVisible();
  await pan.fill('ABCCE1234F');
  await expect(page.getByText("This seems a Company's PAN.", { exact: false })).toBeVisible();
  await pan.fill('ABCPE1234F');
  await press(page, 'Submit');
  await expect(page.getByText('Add File to Upload')).toBeVisible();

  await pick(page, 'Add File', Buffer.alloc(2_097_153));
  await expect(page.getByText('File size exceeded 2 MB')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Upload', exact: true })).toBeDisabled();
  await pick(page, 'Try Again', buffer);
  // Otherwise a phone would capitalise the first letter.
  await expect(page.getByLabel('File Password')).toHaveAttribute('autocapitalize', 'none');
  await page.getByLabel('File Password').fill('abcpe1234f');
  await press(page, 'Upload');
  await expect(page.getByText('The password you provided is incorrect')).toBeVisible();
  await journey.next('uploadCasDocs', { kind: 'refuse', message: 'Not now.' });
  await page.getByLabel('File Password').fill(' ABCPE1234F ');
  await expect(page.getByText('The password you provided is incorrect')).toBeHidden();
  await press(page, 'Upload');
  await expect(page.getByText('Failed to upload. Not now.')).toBeVisible();
  await journey.next('uploadCasDocs', { kind: 'lose' });
  await press(page, 'Upload');
  await expect(page.getByText('We are processing your request...')).toBeVisible();
  // The error toast would be visible for four seconds.
  await expect(page.getByText('Failed to upload. Not now.')).toBeHidden({ timeout: 1000 });

  // Only one statement arrived, though an answer was lost. The server takes an hour for it.
  await expect(page.getByText('Reading the statement')).toHaveCount(1);
  await journey.advance({ hours: 2 });
  await drag(page.getByText('Funds in your portfolio'), { y: 200 });
  await expect(page.getByRole('button', { name: 'Upload Statement' })).toBeVisible();
  await press(page, 'Back');
  await journey.open('PORTFOLIO_DASHBOARD_MY_INVESTMENTS');
  await page.getByText('PPFAS Open Horizon Fund').tap();
  await expect(page.getByText('Imported Fund').first()).toBeVisible();
});

test('a statement with an unknown outcome is not sent again when the user starts over', async ({ page, journey }) => {
  let uploads = 0;
  let isCut = false;
  await page.route('**/graphql', async (route) => {
    const request = route.request();
    if (request.headers()['content-type']?.startsWith('multipart')) {
      uploads += 1;
      if (uploads > 1) return route.fallback();
      isCut = true;
      await route.fetch();
      await route.abort();
    } else if (isCut && request.postData()?.includes('externalFundsHistory')) await route.abort();
    else await route.fallback();
  });
  const pan = 'AJRPM8175L';
  const [first, second] = [await statement(pan), await statement(pan)];
  const upload = async (file: Buffer) => {
    await journey.open('IMPORT_FUNDS_ADD_FILE_SCREEN', { email: 'asha@example.in', pan });
    await pick(page, 'Add File', file);
    await page.getByLabel('File Password').fill(pan);
    await press(page, 'Upload');
  };
  await journey.start('asha');
  await upload(first);
  await expect(page.getByText(/^We do not know yet whether this has reached us/)).toBeVisible({ timeout: 45_000 });
  isCut = false;
  // Not even after a restart of the app.
  await page.reload();
  await upload(first);
  await expect(page.getByText('We are processing your request...')).toBeVisible();
  await expect(page.getByText('Reading the statement')).toHaveCount(1);
  expect(uploads).toBe(1);
  // Another statement is another request.
  await upload(second);
  await expect(page.getByText('We are processing your request...')).toBeVisible();
  await expect(page.getByText('Reading the statement')).toHaveCount(2);
  expect(uploads).toBe(2);
});

test('a statement that another device has sent for another address is not mistaken for the one that was lost', async ({
  page,
  journey,
}) => {
  const pan = 'AJRPM8175L';
  await page.clock.install();
  await journey.start('asha');
  await journey.open('IMPORT_FUNDS_ADD_FILE_SCREEN', { email: 'asha@example.in', pan });
  await pick(page, 'Add File', await statement(pan));
  await page.getByLabel('File Password').fill(pan);
  await page.route('**/graphql', async (route) => {
    if (!route.request().headers()['content-type']?.startsWith('multipart')) return route.fallback();
    const other = { source: 'UPLOAD', status: 'CAS_STATEMENT_REQUESTED', email: 'asha@work.example' } as const;
    await journey.arrange('asha', { imports: [other] });
    await route.abort();
  });
  await press(page, 'Upload');
  await journey.advanceUntil(page.getByText(/Failed to upload\. Please try again/));
});

test('a mailbox is tracked, refreshed twice a day, and its auto-update is turned off', { tag: '@main' }, async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await journey.open('IMPORT_FUNDS_LANDING_SCREEN');
  await press(page, 'Easy Import');
  await press(page, 'Connect with Google');
  const chooser = page.getByRole('dialog', { name: 'Choose an account for Google' });
  await chooser.getByPlaceholder('Another address').fill('asha.menon@gmail.com');
  await chooser.getByRole('button', { name: 'Use this address' }).tap();
  await expect(page.getByText('We are processing your request...')).toBeVisible();
  await expect(page.getByText('Reading the statement')).toBeVisible();
  await press(page, 'Go to Dashboard');

  await journey.advance({ hours: 2 });
  await journey.open('IMPORT_FUNDS_TRACKER');
  await journey.next('GenerateCasStatementAsync', { kind: 'refuse', message: 'Not now.' });
  await press(page, 'Refresh');
  await expect(page.getByText('Refresh failed. Not now.')).toBeVisible();
  // The change at the server counts, not whether its answer arrives.
  await journey.next('GenerateCasStatementAsync', { kind: 'lose' });
  await press(page, 'Refresh');
  await expect(page.getByText('Refresh is in progress.')).toBeVisible();
  await expect(page.getByText('You can refresh again after 12 hours.')).toBeVisible();

  await journey.inBackground({ hours: 13 });
  await expect(page.getByRole('button', { name: 'Refresh' })).toBeVisible();
  await press(page, 'Menu of asha.menon@gmail.com');
  await page.getByRole('menuitem', { name: 'Disable auto-update' }).tap();
  await journey.next('SaveUserEmailAuthDetails', { kind: 'lose' });
  await press(page, 'Disable anyway');
  await expect(page.getByText('Successfully disabled auto-update')).toBeVisible();
  await press(page, 'Enable auto-update');
  await expect(page.getByText('Easy import: Auto tracking')).toBeVisible();
});

test('auto-update that was turned off by mistake can be turned on again, though turning it off ends late', async ({
  page,
  journey,
  sandbox,
}) => {
  const email = 'asha.menon@gmail.com';
  const mailbox = { status: 'IMPORTED', source: 'GMAIL', tracked: true, email } as const;
  await journey.arrange('asha', { afresh: true, imports: [mailbox] });
  await page.clock.install();
  await journey.start('asha');
  await journey.open('IMPORT_FUNDS_TRACKER');
  await press(page, `Menu of ${email}`);
  await page.getByRole('menuitem', { name: 'Disable auto-update' }).tap();
  await journey.next('SaveUserEmailAuthDetails', { kind: 'late', seconds: 25 });
  await press(page, 'Disable anyway');
  await expect(page.getByText('Successfully disabled auto-update')).toBeVisible();
  const listed = async () => {
    const query = '{ externalFundsHistory { autoTrackingEnabled } }';
    return (await sandbox.ask<{ data: object }>('graphql', { person: 'asha', query })).data;
  };
  expect(await listed()).toEqual({ externalFundsHistory: [{ autoTrackingEnabled: false }] });

  const connect = async (address: string) => {
    await press(page, 'Connect with Google');
    await page.getByPlaceholder('Another address').fill(address);
    await press(page, 'Use this address');
  };
  await press(page, 'Enable auto-update');
  await connect(email);
  await journey.advanceUntil(page.getByText('Reading the statement'));
  await sandbox.ask('advance', { minutes: 1 });
  expect(await listed()).toEqual({ externalFundsHistory: [{ autoTrackingEnabled: true }] });
  // Not to the same page, from which the user has come.
  await page.goBack();
  await expect(page.getByText('Import Funds')).toBeHidden();

  // Another mailbox is read once, but not every month.
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'AUTO' });
  await page.getByText('Allow auto-update of portfolio every month').tap();
  await connect('asha@gmail.com');
  const once = { autoTrackingEnabled: false };
  await expect.poll(listed).toEqual({ externalFundsHistory: expect.arrayContaining([once]) });
});

test('only one statement is forwarded at a time, and a failed import can be started over', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.arrange('asha', { imports: [{ status: 'IMPORTED', email: 'asha@work.example' }] });
  await journey.start('asha');
  await journey.open('IMPORT_FUNDS_PROCEDURE_SCREEN', { mode: 'FORWARD_EMAIL' });
  await expect(page.getByText('Forward Statement Email')).toBeVisible();
  await press(page, 'Start import');
  await press(page, 'Submit');
  await expect(page.getByText('We are generating CAS statement for you...')).toBeVisible();
  await expect(page.getByText('import@vontra.example')).toBeVisible();
  await expect(page.getByText('Action Required')).toHaveCount(1);
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
  await press(page, 'Submit');
  const declined = page.getByText('Failed to submit new request. Request already in process');
  await expect(declined).toBeVisible();
  // By the next morning the request is no longer in progress.
  await journey.inBackground({ hours: 9 }, () => sandbox.ask('failImport', { person: 'asha' }));
  await expect(declined).toBeHidden({ timeout: 1000 });
  await press(page, 'Back');

  await press(page, 'Back');
  await journey.open('IMPORT_FUNDS_TRACKER');
  await page.getByRole('link', { name: 'Email us' }).tap();
  await expect.poll(async () => JSON.stringify(await journey.received('opener'))).toContain('mailto:support@');
  await press(page, 'Start over');
  await expect(page.getByText('Import external funds')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('We are generating CAS statement for you...')).toBeHidden();
  await sandbox.ask('flags', { VONTRA_IMPORT_FUND: false, VONTRA_GMAIL_AUTO_IMPORT: false });
  await page.reload();
  await journey.open('IMPORT_FUNDS_LANDING_SCREEN');
  await expect(page.getByText('Maintenance work in progress!')).toBeVisible();
});

for (const steps of ['puts', 'goes back and puts', 'goes back, is told so and puts']) {
  const goesBack = steps !== 'puts';
  test(`a user who ${steps} the app in the background as an import begins sees its state later, not that it has begun`, async ({
    page,
    journey,
    sandbox,
  }) => {
    await page.clock.install();
    await journey.start('asha');
    await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
    await press(page, 'Submit');
    await expect(page.getByText('We are generating CAS statement for you...')).toBeVisible();
    if (goesBack) {
      await page.goBack();
      await expect(page.getByText('Find a fund')).toBeVisible();
    }
    if (steps.includes('told')) await expect(page.getByText(/^Your import has begun/)).toBeVisible();
    // A phone that sleeps runs no timers.
    await stopClock(page);
    await journey.inBackground({ hours: 2 }, () => sandbox.ask('failImport', { person: 'asha' }));
    if (goesBack) await journey.open('IMPORT_FUNDS_TRACKER');
    await expect(page.locator('[data-testid^="screen IMPORT_FUNDS_TRACKER"]')).toHaveCount(1);
    // Time stands still again, so that no message closes by timing out.
    await page.clock.runFor(6000);
    await expect(page.getByText('Start over')).toBeVisible();
    await expect(page.getByText(/^Your import has begun/)).toHaveCount(0);
  });
}

test('a user who goes back from a mistyped address is told for which address the import has begun', async ({
  page,
  journey,
  sandbox,
}) => {
  await journey.start('asha');
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
  const email = page.getByLabel('Email ID');
  await email.fill('ahsa@example');
  await email.blur();
  await expect(page.getByText('Please enter a valid email ID')).toBeVisible();
  await email.fill('ahsa@example.in');
  const release = await journey.hold('forwardCas');
  await press(page, 'Submit');
  await sandbox.ask('held', { operation: 'forwardCas' });
  await page.keyboard.press('Escape');
  await expect(page.getByLabel('Email ID')).toBeHidden();
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
  await press(page, 'Submit');
  await expect(page.getByText('Request already in process', { exact: false })).toBeVisible();
  await release();
  await expect(page.getByText('Your import has begun for ahsa@example.in.')).toBeVisible();
});

test('an import that continues behind a form does not disturb it, and its message leads to it', async ({
  page,
  journey,
}) => {
  await journey.start('asha');
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
  await press(page, 'Submit');
  await expect(page.getByText('We are generating CAS statement for you...')).toBeVisible();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  const feedback = page.getByRole('textbox');
  await feedback.fill('Half a word');
  await expect(page.getByText('Your import has begun for asha@example.in.')).toBeVisible();
  await expect(feedback).toHaveValue('Half a word');
  await press(page, 'View');
  await expect(page.getByText('Forward the statement')).toBeVisible();
  await press(page, 'Back');
  await expect(feedback).toHaveValue('Half a word');
  // The state of the import has replaced the screen that waited.
  await page.goBack();
  await expect(page.getByText('Forward the statement')).toBeVisible();
  await journey.open('IMPORT_FUNDS_INPUTS_SCREEN', { mode: 'FORWARD_EMAIL' });
  await press(page, 'Submit');
  await expect(page.getByText('Request already in process', { exact: false })).toBeVisible();
  await press(page, 'View');
  await expect(page.getByText('Forward the statement').last()).toBeVisible();
});

test('proofs of tax-saving investments are sent by mail or downloaded', async ({ page, journey, sandbox }) => {
  await journey.arrange('arjun', {
    afresh: true,
    holdings: [
      { fund: 380, amount: 50_000, daysAgo: 20, folio: '380/7' },
      { fund: 380, amount: 20_000, daysAgo: 20, folio: '380/8' },
      { fund: 380, amount: 10_000, daysAgo: 400, folio: '380/7' },
    ],
  });
  await journey.start('arjun');
  await journey.next('GetElssInvestmentYears', { kind: 'refuse', message: 'Not now.' });
  await journey.open('REPORTS_SCREEN');
  await page.getByText('ELSS (80C)').tap();
  await press(page, 'RETRY');
  await expect(page.getByRole('radio')).toHaveCount(2);
  await expect(page.getByRole('radio').first()).toBeChecked();
  const answer = await journey.hold('EmailElssReports');
  await page.getByRole('button', { name: 'Email Report' }).evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await expect(page.getByRole('button', { name: 'Emailing...' })).toBeDisabled();
  await answer();
  await expect(page.getByText('You will receive Elss reports on Email in 10 mins')).toBeVisible();
  const sent = await sandbox.read<SentMessage[]>('sent');
  expect(sent.filter(({ to, by }) => by === 'mail' && to === 'arjun@example.in')).toHaveLength(1);

  const names: string[] = [];
  page.on('download', (download) => names.push(download.suggestedFilename()));
  await page.getByText('ELSS (80C)').tap();
  await page.route('**/get-provisional-statement-v3/**', (route) => route.fulfill({ status: 503 }), { times: 1 });
  await press(page, 'Download');
  await expect(page.getByText("Couldn't download your report for the selected financial year.")).toBeVisible();
  await page.getByText('ELSS (80C)').tap();
  await press(page, 'Download');
  await expect(page.getByText(/^Successfully downloaded your report\(s\)/)).toBeVisible();
  await expect.poll(() => names).toEqual([expect.stringMatching(/380-7\.pdf$/), expect.stringMatching(/380-8\.pdf$/)]);

  // A year that is chosen during the request still has to be requested.
  await page.getByText('ELSS (80C)').tap();
  const release = await journey.hold('EmailElssReports');
  await press(page, 'Email Report');
  await page.getByRole('radio').last().tap();
  await release();
  await expect(page.getByText(/^\d{4}-\d\d: You will receive Elss reports/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Email Report' })).toBeEnabled();
  await expect(page.getByRole('radio').last()).toBeChecked();
  names.length = 0;
  await press(page, 'Download');
  await expect.poll(() => names).toEqual([expect.stringMatching(/380-7\.pdf$/)]);
});

test('the year that is proposed for proofs stays selected, though a new year begins', async ({ page, journey }) => {
  await journey.arrange('arjun', { afresh: true, holdings: [{ fund: 380, amount: 10_000, daysAgo: 400 }] });
  await page.clock.install();
  await journey.start('arjun');
  await journey.open('REPORTS_SCREEN');
  await page.getByText('ELSS (80C)').tap();
  await expect(page.getByRole('radio')).toBeChecked();
  const proposed = await page.getByRole('radio').innerText();
  await journey.inBackground({ hours: 2 }, () =>
    journey.arrange('arjun', { holdings: [{ fund: 380, amount: 20_000, daysAgo: 20 }] }),
  );
  await expect(page.getByRole('radio')).toHaveCount(2);
  await expect(page.getByRole('radio', { checked: true })).toHaveText(proposed);
  // Opened again, the sheet proposes the newest year.
  await press(page, 'Close');
  await page.getByText('ELSS (80C)').tap();
  await expect(page.getByRole('radio').first()).toBeChecked();
});

test('auto-update is turned off for one mailbox at a time', async ({ page, journey, sandbox }) => {
  const mailbox = { status: 'IMPORTED', source: 'GMAIL', tracked: true } as const;
  const imports = ['one@gmail.com', 'two@gmail.com'].map((email) => ({ ...mailbox, email }));
  await journey.arrange('asha', { imports });
  await journey.start('asha');
  await journey.open('IMPORT_FUNDS_TRACKER');
  await press(page, 'Menu of two@gmail.com');
  await page.getByRole('menuitem', { name: 'Disable auto-update' }).tap();
  await press(page, 'Keep it enabled');
  await press(page, 'Menu of one@gmail.com');
  await page.getByRole('menuitem', { name: 'Disable auto-update' }).tap();
  await expect(page.getByRole('dialog').getByText('one@gmail.com')).toBeVisible();
  const release = await journey.hold('SaveUserEmailAuthDetails');
  await press(page, 'Disable anyway');
  await sandbox.ask('held', { operation: 'SaveUserEmailAuthDetails' });
  await expect(page.getByRole('button', { name: /^Menu of/ })).toHaveCount(0);
  await journey.open('PROFILE_ROUTE');
  await release();
  await expect(page.getByText('one@gmail.com: Successfully disabled auto-update')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Menu of two@gmail.com' })).toBeVisible();
});
