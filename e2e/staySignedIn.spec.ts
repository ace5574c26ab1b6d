import { expect, test } from './journey';

test('a signed-in person is still signed in after a reload', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Hello')).toBeVisible();
});

test('a session that the server no longer knows leads back to the start, once', async ({ page, journey }) => {
  await journey.sandbox.ask('be', { person: 'asha' });
  await journey.sandbox.ask('dropSession', { person: 'asha' });
  await journey.start();
  await expect(page.getByText(/ONBOARDING_CAROUSEL_ROUTE|skip/i).first()).toBeVisible();
  await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();
  const events = await journey.received('funnel');
  expect(events.filter(({ fields }) => fields.label === 'Unauthorized')).toHaveLength(1);
});
