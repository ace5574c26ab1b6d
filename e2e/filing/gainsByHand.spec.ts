import type { Page } from '@playwright/test';
import { enter, expect, field, NOT_SAVED, open, press, sheet, test } from './filing';

const seen = async (page: Page, ...texts: string[]) => {
  for (const text of texts) await expect(page.getByText(text, { exact: true }).first()).toBeVisible();
};

const fillIn = async (page: Page, values: { [title: string]: string }) => {
  for (const [title, value] of Object.entries(values)) await field(page, title).pressSequentially(value);
};

test('a share sale is entered by hand, and deleted with all shares', async ({ page, journey }) => {
  await journey.start('nina');
  await open(journey);
  await press(page, 'Add Capital Gains Income');
  await expect(page.getByText('Capital gain summary')).toBeHidden();
  await press(page, 'Equity shares');
  await press(page, 'Add manually equity share sale');
  await fillIn(page, { 'Date of Sale *': '10062022', 'Date of Purchase *': '10012020' });
  await press(page, 'Next');

  await fillIn(page, {
    'Description of Asset Sold *': 'Infinia Systems',
    'Total Sale Price *': '200000',
    'Transfer Expenses': '1000',
    'Total purchase price *': '120000',
  });
  await press(page, 'Save');
  await seen(page, 'Capital gain summary', 'Long term funds', '₹ 79,000');

  await page.getByText('View details').click();
  await seen(page, 'Long Term Capital Gain', 'Infinia Systems', 'Shares/MF', '₹ 79,000');
  await expect(page.getByText('Short Term Capital Gain')).toBeHidden();

  await press(page, 'Delete Capital Gains');
  await page.getByText('Delete all shares').click();
  await seen(page, 'Are you sure you want to delete the All the Shares?');
  await journey.next('deleteAllShares', { kind: 'fail', status: 500 });
  await press(sheet(page), 'Delete');
  await seen(page, NOT_SAVED);
  await press(sheet(page), 'Delete');
  await seen(page, 'Successfully deleted All Share entries', 'Add capital gains income');
  await expect(page.getByText('Capital gain summary')).toBeHidden();
  expect((await enter(journey, 'nina')).sales).toEqual([]);
});

test('of 200 sales the last one is found, corrected, and still in sight afterwards', async ({ page, journey }) => {
  const sale = { dateOfPurchase: '10/01/2020', dateOfSale: '10/06/2022', totalSalePrice: '200000' };
  const sales = Array.from({ length: 200 }, (_, index) => ({ ...sale, descriptionOfAsset: `Share ${index + 1}` }));
  await enter(
    journey,
    'nina',
    sales.map((share) => ['updateShare', { share }]),
  );
  await journey.start('nina');
  await open(journey, 'CapitalGainsForm');
  await page.getByText('Share 1', { exact: true }).hover();
  const last = page.getByText('Share 200', { exact: true });
  // Only what is near is drawn.
  await expect(last).toHaveCount(0);
  await expect(async () => {
    await page.mouse.wheel(0, 20_000);
    await expect(last).toBeInViewport({ timeout: 500 });
  }).toPass();
  await last.click();
  await field(page, 'Total Sale Price *').fill('210000');
  await press(page, 'Save');
  await expect(page.getByText('₹ 2,10,000', { exact: true })).toBeInViewport();
  await expect(last).toBeInViewport();
});
