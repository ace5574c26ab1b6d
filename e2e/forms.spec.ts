import { expect, type Page, test } from '@playwright/test';
import { PNG } from 'pngjs';
import { openGallery } from '../scripts/gallery/open';

const PLACES: Record<string, string> = { '560034': 'Bengaluru', '400001': 'Mumbai' };

/** Stands in for the hosted search. An answer waits for the promise of its query. */
async function answerSearches(page: Page, waits: Record<string, Promise<void>>) {
  await page.route('**/search/**', async (route) => {
    const [{ query }] = route.request().postDataJSON().requests;
    await waits[query];
    const hits = PLACES[query] ? [{ Districtname: PLACES[query], statename: 'Somewhere' }] : [];
    await route.fulfill({ json: { results: [{ hits }] } });
  });
}

test('a form looks up codes, says why its button is off, and keeps its input', async ({ page }) => {
  await openGallery(page, 'forms');
  let release = () => {};
  const late = new Promise<void>((resolve) => {
    release = resolve;
  });
  await answerSearches(page, { '560034': late });
  await page.route('**/ifsc/*', (route) =>
    route.request().url().endsWith('HDFC0000099')
      ? route.fulfill({ json: { BANK: 'HDFC BANK', BRANCH: 'WHITEFIELD', IFSC: 'HDFC0000099', CITY: 'BANGALORE' } })
      : route.fulfill({ status: 503 }),
  );
  const save = page.getByRole('button', { name: 'Save' });
  const place = page.getByTestId('place');

  // The answer for the older code is dropped, and a later answer does not change the input.
  await page.getByLabel('PIN Code').fill('560034');
  await page.getByLabel('PIN Code').fill('400001');
  await expect(place).toHaveText('Mumbai');
  release();
  await page.getByRole('button', { name: 'An answer comes' }).tap();
  await expect(page.getByLabel('Name')).toHaveValue('Asha Menon');
  await expect(place).toHaveText('Mumbai');

  await page.getByLabel('PIN Code').fill('999999');
  await expect(page.getByText('Wrong pincode')).toBeVisible();
  await page.getByLabel('PIN Code').fill('400001');

  await page.getByLabel('IFSC Code').fill('HDFC0000098');
  await expect(page.getByText('We could not check this code. Please try again.')).toBeVisible();
  await expect(save).toBeDisabled();
  await page.getByLabel('IFSC Code').fill('hdfc0000099');
  await expect(page.getByTestId('branch')).toHaveText('WHITEFIELD');
  await save.tap();
  await expect(page.getByTestId('saved')).toHaveText('Asha Menon, 400001, HDFC0000099');

  await page.getByRole('button', { name: 'The server refuses' }).tap();
  await expect(page.getByText('Not the name on the PAN')).toBeVisible();
  await expect(save).toBeDisabled();
  await page.getByLabel('Name').fill('Asha K Menon');
  await expect(page.getByText('Not the name on the PAN')).toBeHidden();
  await expect(save).toBeEnabled();
});

test('a picked picture is kept after a restart, and deleted after signing out', async ({ page }) => {
  await openGallery(page, 'keptFiles');
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: 'Pick a picture' }).tap(),
  ]);
  const photo = PNG.sync.write(new PNG({ width: 88, height: 60 }));
  await chooser.setFiles({ name: 'PAN: front.png', mimeType: 'image/png', buffer: photo });
  const picture = page.getByRole('img', { name: 'The picked picture' });
  await expect(picture).toBeVisible();

  await page.reload();
  await expect(page.getByTestId('kept')).toHaveText(`PAN: front.png, ${photo.length} bytes`);
  await expect(picture).toBeVisible();
  await page.getByRole('button', { name: 'Sign out' }).tap();
  await expect(page.getByTestId('kept')).toHaveText('nothing yet');
  await page.reload();
  await expect(page.getByTestId('kept')).toBeVisible();
  await expect(picture).toBeHidden();
});
