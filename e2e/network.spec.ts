import { expect, test } from './journey';

const TEXT = 'Unstable internet connection? Try again in sometime.';

test('a query that fails four times then shows its data, and each failure is recorded', async ({ page, journey }) => {
  await journey.next('GetUserDetailsAndPendingActions', { kind: 'fail', status: 503, times: 4 });
  await journey.start('asha');
  await expect(page.getByText('Hello Asha')).toBeVisible();
  const failures = async () => (await journey.received('funnel')).filter(({ fields }) => fields.label === 'API Error');
  await expect.poll(async () => (await failures()).length).toBe(4);
});

test('without a network the user is told once, and nothing is sent', async ({ page, journey }) => {
  await journey.sandbox.ask('device', { online: false });
  const requests: string[] = [];
  page.on('request', (request) => requests.push(new URL(request.url()).pathname));
  await journey.start('asha');
  await expect(page.getByText(TEXT)).toBeVisible();
  await expect(page.getByText(TEXT)).toBeHidden();
  expect(requests).not.toContain('/graphql');
});
