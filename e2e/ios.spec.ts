import { changeAnswers, expect, test } from './journey';

test('on iOS an animation covers the start and then disappears', async ({ page, journey, sandbox }) => {
  await sandbox.ask('device', { os: 'ios' });
  const answered = page.waitForResponse(/vontra_splash/);
  await journey.start('asha');
  expect((await answered).ok()).toBe(true);
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await expect(page.getByRole('tab', { name: 'Dashboard', selected: true })).toBeVisible();
});

test('on iOS a long press on the icon offers three places', async ({ page, journey, sandbox }) => {
  // A missing place has a default, and the next one stays where it is.
  await changeAnswers(page, (name, value) =>
    name === 'appShortcutsData' && Array.isArray(value) ? [null, value[0]] : value,
  );
  await sandbox.ask('device', { os: 'ios' });
  await journey.start('asha');
  const titles = async () => {
    const [offered] = await journey.received('homeShortcuts');
    return (offered?.fields.data as { title: string }[] | undefined)?.map(({ title }) => title);
  };
  await expect.poll(titles).toEqual(['Dashboard', 'My investments', 'Mutual Funds']);
});
