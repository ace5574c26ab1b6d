import { expect, test } from './journey';
import { readLines } from './lines';

test('a signed-in person is still signed in after a reload', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Hello')).toBeVisible();
});

for (const [event, next, text] of [
  ['has signed in the next one', 'meera', 'Hello Meera'],
  ['was reset', undefined, 'Get started'],
] as const) {
  test(`nothing of the previous person is visible after the sandbox ${event}`, async ({ page, journey }) => {
    await journey.start('asha');
    await expect(page.getByText('Hello Asha')).toBeVisible();
    // In the background, the app stores what it knows at once.
    await journey.inBackground({ seconds: 1 });
    await expect.poll(async () => JSON.stringify(await journey.stored('cache'))).toContain('Asha');
    const lines = await readLines(page);
    if (!next) await journey.sandbox.ask('reset');
    await journey.start(next);
    await expect(page.getByText(text)).toBeVisible();
    expect(lines).not.toContain('Hello Asha');
  });
}

test('a session that the server no longer knows leads back to the start, once', async ({ page, journey }) => {
  await journey.sandbox.ask('be', { person: 'asha' });
  await journey.sandbox.ask('dropSession', { person: 'asha' });
  await journey.start();
  await expect(page.getByText(/ONBOARDING_CAROUSEL_ROUTE|skip/i).first()).toBeVisible();
  await expect(page.getByText('Your session has ended. Please sign in again.')).toBeVisible();
  const events = await journey.received('funnel');
  expect(events.filter(({ fields }) => fields.label === 'Unauthorized')).toHaveLength(1);
});
