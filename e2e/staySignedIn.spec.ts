import { expect, test } from './journey';

test('a signed-in person is still signed in after a reload', async ({ page, journey }) => {
  await journey.start('asha');
  await expect(page.getByText('Hello')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Hello')).toBeVisible();
});
