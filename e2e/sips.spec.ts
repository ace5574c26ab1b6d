import { expect, test } from './journey';

const SIPS = 'PORTFOLIO_DASHBOARD_MY_SIPS';
const DETAILS = 'PORTFOLIO_DASHBOARD_MY_SIP_DETAILS';
const FUND = 648;

test('a SIP is paused after a question, and resumed from the list', async ({ page, journey }) => {
  const { sips } = await journey.arrange('asha', { afresh: true, sips: [{ fund: FUND, amount: 5000, sipDate: 5 }] });
  await journey.start('asha');
  await journey.open(SIPS);
  await page.getByText('Next Due:').click();
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await page.getByRole('button', { name: 'Stay invested' }).click();
  await expect(page.getByText('Active', { exact: true }).last()).toBeVisible();

  // The server has paused it, but its answer gets lost.
  await journey.next('pauseOrResumeSip', { kind: 'lose' });
  await page.getByRole('button', { name: 'Pause SIP' }).click();
  await page.getByRole('button', { name: 'Pause SIP' }).last().click();
  await expect(page.getByText('SIP Pause successful')).toBeVisible();
  await expect(page.getByText('Paused since:')).toBeVisible();
  expect(sips).toHaveLength(1);

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByText('Resume SIP').click();
  await expect(page.getByText('SIP Resumed successfully')).toBeVisible();
  await expect(page.getByText('Next Due:')).toBeVisible();
});

test('an instalment without a mandate is paid by its link, once', async ({ page, journey, sandbox }) => {
  const { sips } = await journey.arrange('asha', {
    afresh: true,
    mandate: 0,
    sips: [{ fund: FUND, amount: 5000, dueInDays: 5, daysAgo: 200 }],
  });
  await journey.start('asha');
  await journey.open(DETAILS, sips[0]);
  await expect(page.getByText('Due on:')).toBeVisible();
  const ordersOf = async () =>
    (await sandbox.ask<{ orders: { paidAt: string | null }[] }>('book', { person: 'asha' })).orders.length;
  const before = await ordersOf();
  await page.getByText('Pay Now').click();
  await page.frameLocator('iframe').getByRole('button', { name: 'Pay ₹ 5,000' }).click();
  await expect(page.frameLocator('iframe').getByText('Nothing is left to pay')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByText('Paid on:')).toBeVisible();
  await expect(page.getByText('Pay Now')).toBeHidden();
  expect(await ordersOf()).toBe(before + 1);
});
