import { expect, test } from '@playwright/test';
import { openGallery } from '../scripts/gallery/open';
import { callsOf } from './galleryCalls';
import { drag, flick } from './touch';

test.describe('a pager', () => {
  test.beforeEach(async ({ page }) => {
    await openGallery(page, 'paging');
  });

  test('reports each page once when the user stops there, and no turn by its owner', async ({ page }) => {
    const stories = page.getByLabel('Stories');
    await expect(page.getByLabel('In the second page')).toBeInViewport();
    await drag(stories, { x: 250 });
    await expect.poll(() => callsOf(page, 'page')).toEqual(['0']);
    await page.getByRole('button', { name: 'Last page' }).tap();
    await expect(page.getByText('Four')).toBeInViewport({ ratio: 1 });
    await drag(stories, { x: 250 });
    await expect.poll(() => callsOf(page, 'page')).toEqual(['0', '2']);
  });

  test('passes a swipe on to the pager around it once it is at its end', async ({ page }) => {
    const stories = page.getByLabel('Stories');
    await drag(stories, { x: -250 });
    await expect.poll(() => callsOf(page, 'page')).toEqual(['2']);
    await drag(stories, { x: -250 });
    await expect.poll(() => callsOf(page, 'inner')).toEqual(['1']);
    await drag(stories, { x: -250 });
    await expect.poll(() => callsOf(page, 'page')).toEqual(['2', '3']);
    expect(await callsOf(page, 'inner')).toEqual(['1']);
  });

  test('turns by mouse and by arrow keys, and the tab key stays on the page in view', async ({ page }) => {
    const stories = page.getByLabel('Stories');
    const box = (await stories.boundingBox())!;
    const y = box.y + 100;
    await page.mouse.move(300, y);
    await page.mouse.down();
    await page.mouse.move(200, y, { steps: 5 });
    await page.mouse.up();
    await expect.poll(() => callsOf(page, 'page')).toEqual(['2']);
    await stories.focus();
    await page.keyboard.press('ArrowLeft');
    await expect.poll(() => callsOf(page, 'page')).toEqual(['2', '1']);
    await page.keyboard.press('Tab');
    await expect(page.getByLabel('In the second page')).toBeFocused();
    await page.keyboard.press('Tab');
    await expect(page.getByRole('button', { name: 'Last page' })).toBeFocused();
  });

  test('tabs render a page when it is first seen, and report presses and swipes alike', async ({ page }) => {
    const second = page.getByText('when you sell');
    await expect(second).toHaveCount(0);
    await page.getByRole('tab', { name: 'Redemption' }).tap();
    await expect(second).toBeInViewport({ ratio: 1 });
    await drag(second, { x: 250 });
    await expect(page.getByRole('tab', { name: 'Purchase' })).toHaveAttribute('aria-selected', 'true');
    await expect(second).toHaveCount(1);
    expect(await callsOf(page, 'tab')).toEqual(['1', '0']);
  });
});

test.describe('a slider', () => {
  test.beforeEach(async ({ page }) => {
    await openGallery(page, 'answers');
  });

  test('follows a sideways drag, and lets an upward one scroll the page', async ({ page }) => {
    const slider = page.getByRole('slider', { name: 'Every month' });
    await drag(slider, { x: 20, y: -60 });
    await expect.poll(() => page.evaluate(() => document.scrollingElement?.scrollTop)).toBeGreaterThan(20);
    expect(await callsOf(page, 'amount')).toEqual([]);
    await page.evaluate(() => document.scrollingElement?.scrollTo(0, 0));
    await drag(slider, { x: 350, y: 10 });
    await expect(slider).toHaveAttribute('aria-valuenow', '25000');
    await slider.tap({ position: { x: 1, y: 20 } });
    await expect(slider).toHaveAttribute('aria-valuenow', '500');
  });

  test('moves by keys', async ({ page }) => {
    const slider = page.getByRole('slider', { name: 'Every month' });
    await slider.focus();
    for (const key of ['ArrowRight', 'PageDown', 'End', 'ArrowUp', 'Home']) await page.keyboard.press(key);
    await expect.poll(() => callsOf(page, 'amount')).toEqual(['10500', '5500', '25000', '500']);
  });
});

test('an animation ends once, even if it is missing or can not be read', async ({ page }) => {
  await openGallery(page, 'steps');
  for (const animation of ['missing', 'broken']) await expect.poll(() => callsOf(page, animation)).toEqual(['ended']);
  await expect.poll(() => callsOf(page, 'sound')).toEqual(['true']);
});

test('a row slides open by finger and mouse, one at a time, and a drag presses nothing', async ({ page }) => {
  await openGallery(page, 'rows');
  const [first, second, third] = ['Aravalli', 'Teesta', 'Kaveri'].map((name) => page.getByText(name));
  await drag(first!, { x: -100 });
  await expect.poll(() => callsOf(page, 'opened')).toEqual(['0']);

  const box = (await second!.boundingBox())!;
  await page.mouse.move(300, box.y + 10);
  await page.mouse.down();
  await page.mouse.move(200, box.y + 10, { steps: 5 });
  await page.mouse.up();
  await expect.poll(() => callsOf(page, 'opened')).toEqual(['0', '1']);
  expect(await callsOf(page, 'closes')).toEqual(['0']);
  await page.getByRole('button', { name: 'Remove Teesta' }).tap();
  await expect.poll(() => callsOf(page, 'removed')).toEqual(['1']);

  await drag(third!, { x: -100 });
  await page.touchscreen.tap(100, box.y + 10);
  await expect.poll(() => callsOf(page, 'closes')).toEqual(['0', '1']);
  expect(await callsOf(page, 'pressed')).toEqual([]);
  await second!.tap();
  await expect.poll(() => callsOf(page, 'pressed')).toEqual(['1']);
});

test('a date follows its wheels, and no month gets a day that it lacks', async ({ page }) => {
  await openGallery(page, 'rows');
  const year = page.getByRole('spinbutton', { name: 'Year' });
  await drag(year, { y: 40 });
  await expect.poll(() => callsOf(page, 'date')).toEqual(['2023-02-28']);
  await page.getByRole('spinbutton', { name: 'Month' }).getByText('Apr').tap();
  await expect.poll(() => callsOf(page, 'date')).toEqual(['2023-02-28', '2023-04-28']);
  await year.press('End');
  await page.getByRole('spinbutton', { name: 'Month' }).press('End');
  await expect.poll(async () => (await callsOf(page, 'date')).at(-1)).toBe('2025-07-15');
  // The chosen month is after the latest possible day, so its wheel turns back.
  await expect(page.getByRole('spinbutton', { name: 'Month' })).toHaveAttribute('aria-valuetext', 'Jul');
});

test('wheels can be turned in a sheet that closes by dragging, which only its handle does', async ({ page }) => {
  await openGallery(page, 'date');
  await drag(page.getByRole('spinbutton', { name: 'Day' }), { y: 80 });
  await page.getByRole('button', { name: 'Confirm - 2 Nov 1993' }).tap();
  await expect.poll(() => callsOf(page, 'born')).toEqual(['1993-11-02']);
});

test('a date is confirmed as its wheels show it, though they still slow down', async ({ page }) => {
  await openGallery(page, 'date');
  await flick(page.getByRole('spinbutton', { name: 'Day' }), 8 * 40);
  await flick(page.getByRole('spinbutton', { name: 'Month' }), 4 * 40);
  await page.getByRole('button', { name: /^Confirm/ }).tap();
  await expect.poll(() => callsOf(page, 'born')).toEqual(['1993-05-09']);
});

test('a sheet goes down with a short flick, and comes back from a short drag', async ({ page }) => {
  await openGallery(page, 'date');
  const handle = page.getByTestId('sheet-handle');
  const confirm = page.getByRole('button', { name: /^Confirm/ });
  await drag(handle, { y: 30, rest: 300 });
  await expect(confirm).toBeInViewport({ ratio: 1 });
  await drag(handle, { y: 70, steps: 2 });
  await expect(confirm).toHaveCount(0);
});

test('half a screen is enough to reach the last button of a sheet', async ({ page }) => {
  await openGallery(page, 'date');
  await page.setViewportSize({ width: 390, height: 360 });
  await drag(page.getByRole('dialog').getByRole('heading'), { y: -80 });
  await expect(page.getByRole('button', { name: /^Confirm/ })).toBeInViewport({ ratio: 1 });
});

test('a double tap does not press what the first tap has opened', async ({ page }) => {
  await openGallery(page, 'behaviour');
  const first = page.getByRole('button', { name: 'Answer 1' });
  await first.scrollIntoViewIfNeeded();
  const box = (await first.boundingBox())!;
  const answers = () => callsOf(page, 'answer');
  // The second answer has replaced the first one's button. The third one has a button of its own.
  await page.mouse.dblclick(box.x + 40, box.y + 20);
  await expect.poll(answers).toEqual(['Answer 1']);
  await page.getByRole('button', { name: 'Answer 2' }).dblclick();
  await expect.poll(answers).toEqual(['Answer 1', 'Answer 2']);
  // Presses on two buttons, or two slow presses on one, both count.
  await page.getByRole('button', { name: 'Answer 3' }).click();
  await expect.poll(answers).toEqual(['Answer 1', 'Answer 2', 'Answer 3']);
  // A quick press at another place is no double tap either, though the browser counts it as one.
  const wide = (await page.getByRole('button', { name: 'Answer 4' }).boundingBox())!;
  await page.mouse.click(wide.x + 40, wide.y + 20);
  await page.mouse.move(wide.x + wide.width - 40, wide.y + 20);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await expect.poll(answers).toEqual([1, 2, 3, 4, 5].map((place) => `Answer ${place}`));
  const more = page.getByRole('button', { name: 'More sons' });
  await more.dblclick();
  await expect.poll(async () => (await callsOf(page, 'sons')).length).toBe(2);
});
