import { expect, test } from './journey';
import { giveLogin } from './signIn';

test('a guest who invests accepts the terms, signs in and is back at the fund, once', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await sandbox.ask('store', { values: { SKIP_FOR_NOW_CLICKED: 'true' } });
  await journey.start();
  const { data } = await sandbox.graphql('{ fund: investmentProducts(fundId: "433") { isinCode } }');
  await sandbox.ask('link', { url: `/fund?id=${data.fund.isinCode}` });
  const fund = page.getByRole('heading', { name: 'Mirae Asset Large Cap Fund' });
  await expect(fund).toBeVisible();
  await page.getByRole('button', { name: 'Lumpsum' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await expect(page.getByRole('checkbox', { name: 'I agree' })).not.toBeChecked();
  await page.getByRole('checkbox', { name: 'I agree' }).click();
  await page.getByRole('button', { name: 'Accept and Continue' }).click();
  await giveLogin(page, 'vikram@example.in');
  await expect(fund).toBeVisible();
  await page.reload();
  await expect(page.getByText('Hello Vikram')).toBeVisible();
  await expect(fund).toBeHidden();
});

test('a visitor can read what each party asks for before accepting', async ({ page, journey }) => {
  await journey.start();
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('link', { name: 'Brenvik ERI Services.' }).click();
  const heading = (name: string) => page.getByRole('heading', { name, exact: true });
  await expect(heading('Brenvik Privacy Policy')).toBeVisible();
  const lastClause = page.getByText('8. A change of these texts').first();
  await expect(lastClause).not.toBeInViewport();
  await page.getByRole('button', { name: 'Read More' }).first().click();
  await expect(lastClause).toBeInViewport();
  await page.getByRole('link', { name: /Privacy Policy of Tallix ITR/ }).click();
  await expect(heading('Tallix ITR Platform Terms and Conditions')).toBeVisible();
  await page.getByRole('link', { name: 'Privacy Policy for tax filing' }).click();
  await expect(heading('Tallix ITR Platform Privacy Policy')).toBeVisible();
  await expect(page.getByText('8. A change of these texts').last()).toBeInViewport();
  await page.getByRole('button', { name: 'Decline' }).click();
  await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
});

test.describe('changed terms', () => {
  test.beforeEach(async ({ journey, sandbox }) => {
    await sandbox.ask('be', { person: 'asha' });
    await sandbox.ask('oldUser', { person: 'asha' });
    await sandbox.ask('store', { values: { USER_CONSENT: '' } });
    await journey.start();
  });

  test('stay until the server has stored that they were accepted', async ({ page, journey }) => {
    const accept = page.getByRole('button', { name: 'Accept & Continue' });
    await journey.next('addOrUpdateConsents', { kind: 'refuse', message: 'Not now' });
    await accept.click();
    await expect(page.getByText(/^We could not note your answer/)).toBeVisible();
    // Neither the back button nor a tap beside the question is an answer.
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-backdrop').tap({ position: { x: 20, y: 20 } });
    await accept.click();
    await expect(accept).toBeHidden();
    await expect.poll(async () => (await journey.stored()).USER_CONSENT).toBe('true');
    await page.reload();
    await expect(page.getByText('Hello Asha')).toBeVisible();
    await expect(accept).toBeHidden();
  });

  test('let a user who has accepted them continue while the server is slow', async ({ page, journey, sandbox }) => {
    const accept = page.getByRole('button', { name: 'Accept & Continue' });
    await accept.waitFor();
    await page.clock.install();
    const release = await journey.hold('addOrUpdateConsents');
    await accept.click();
    await sandbox.ask('held', { operation: 'addOrUpdateConsents' });
    await page.clock.runFor(6000);
    await page.getByRole('tab', { name: 'Mutual Funds' }).click();
    await expect(page.getByText('Search for funds, AMCs etc.')).toBeVisible();
    await release();
    await expect.poll(async () => (await journey.stored()).USER_CONSENT).toBe('true');
    await expect(accept).toBeHidden();
  });

  test('come before the screen that a link or a notification opens', async ({ page, sandbox }) => {
    const accept = page.getByRole('button', { name: 'Accept & Continue' });
    await sandbox.ask('push', { message: { data: { path: '/feedback' } }, tapped: true });
    await accept.waitFor();
    await page.getByRole('link', { name: 'Privacy policy' }).click();
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(accept).toBeVisible();
    const place = page.getByRole('heading', { name: 'Give us feedback' });
    await expect(place).toBeHidden();
    await accept.click();
    await expect(place).toBeVisible();
  });

  test('are asked about again after reading them', async ({ page }) => {
    await page.getByRole('link', { name: 'Privacy policy' }).click();
    await expect(page.getByRole('heading', { name: 'Review terms and privacy' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Accept' })).toBeHidden();
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page.getByRole('button', { name: 'Accept & Continue' })).toBeVisible();
  });

  test('are no longer shown once another device has accepted them', async ({ page, journey }) => {
    const accept = page.getByRole('button', { name: 'Accept & Continue' });
    await expect(accept).toBeVisible();
    await journey.inBackground({ minutes: 5 });
    await expect(accept).toBeVisible();
    await journey.onOtherDevice('asha', 'addOrUpdateConsents(consentRequests: []) { success }');
    await journey.inBackground({ minutes: 5 });
    await expect(accept).toBeHidden();
  });

  test('sign out a user who declines them', async ({ page }) => {
    await page.getByText('No, Thanks', { exact: true }).click();
    await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
    await page.reload();
    await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible();
  });
});
