import { expect, test } from '@playwright/test';
import { openGallery } from '../scripts/gallery/open';
import { told } from './told';
import { drag } from './touch';

test.describe('a pager', () => {
  test.beforeEach(async ({ page }) => {
    await openGallery(page, 'paging');
  });

  test('reports once each page on which the user rests, and no turn of its owner', async ({ page }) => {
    const stories = page.getByLabel('Stories');
    await expect(page.getByLabel('In the second page')).toBeInViewport();
    await drag(stories, { x: 250 });
    await expect.poll(() => told(page, 'page')).toEqual(['0']);
    await page.getByRole('button', { name: 'Last page' }).tap();
    await expect(page.getByText('Four')).toBeInViewport({ ratio: 1 });
    await drag(stories, { x: 250 });
    await expect.poll(() => told(page, 'page')).toEqual(['0', '2']);
  });

  test('hands a swipe on to the pager around it once it is at its end', async ({ page }) => {
    const stories = page.getByLabel('Stories');
    await drag(stories, { x: -250 });
    await expect.poll(() => told(page, 'page')).toEqual(['2']);
    await drag(stories, { x: -250 });
    await expect.poll(() => told(page, 'inner')).toEqual(['1']);
    await drag(stories, { x: -250 });
    await expect.poll(() => told(page, 'page')).toEqual(['2', '3']);
    expect(await told(page, 'inner')).toEqual(['1']);
  });

  test('turns by mouse and by arrow keys, and the tab key stays on the page in view', async ({ page }) => {
    const stories = page.getByLabel('Stories');
    const box = (await stories.boundingBox())!;
    const y = box.y + 100;
    await page.mouse.move(300, y);
    await page.mouse.down();
    await page.mouse.move(200, y, { steps: 5 });
    await page.mouse.up();
    await expect.poll(() => told(page, 'page')).toEqual(['2']);
    await stories.focus();
    await page.keyboard.press('ArrowLeft');
    await expect.poll(() => told(page, 'page')).toEqual(['2', '1']);
    await page.keyboard.press('Tab');
    await expect(page.getByLabel('In the second page')).toBeFocused();
    await page.keyboard.press('Tab');
    await expect(page.getByRole('button', { name: 'Last page' })).toBeFocused();
  });

  test('tabs build a page when it is first seen, and are told of presses and swipes alike', async ({ page }) => {
    const second = page.getByText('when you sell');
    await expect(second).toHaveCount(0);
    await page.getByRole('tab', { name: 'Redemption' }).tap();
    await expect(second).toBeInViewport({ ratio: 1 });
    await drag(second, { x: 250 });
    await expect(page.getByRole('tab', { name: 'Purchase' })).toHaveAttribute('aria-selected', 'true');
    await expect(second).toHaveCount(1);
    expect(await told(page, 'tab')).toEqual(['1', '0']);
  });
});
