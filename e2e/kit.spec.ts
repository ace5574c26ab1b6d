import { expect, test } from '@playwright/test';
import { openGallery } from '../scripts/gallery/open';
import { pages } from '../scripts/gallery/pageNames';
import { addSystemBars, SYSTEM_BARS } from '../scripts/systemBars';
import { callsOf } from './galleryCalls';

for (const name of pages) {
  test(`the gallery shows the ${name} without an error`, async ({ page }) => {
    expect(await openGallery(page, name)).toEqual([]);
  });
}

test('a gain and a loss differ in their texts, too, and amounts have the decimals that were asked for', async ({
  page,
}) => {
  await openGallery(page, 'amounts');
  const shown = page.locator('#drawn');
  const amounts = ['₹ 12,48,360', '₹ 3,39,667.90', '₹ 3,39,668', '₹ 5000', '₹12,500', '--'];
  const own = ['+ ₹ 1,55,360 (+ 14.21%)', '- ₹ 42,610 (- 3.90%)', '- ₹ 42,610 (- 3.90%)', '+ ₹ 1,420.65', '+ 14.2%'];
  const ofFunds = ['14.60%', '-3.25%', '14.62%', '0.00%', '--'];
  for (const texts of [amounts, own, ofFunds]) await expect(shown).toContainText(texts.join(''));
});

test('screen readers are told how something has ended', async ({ page }) => {
  await openGallery(page, 'results');
  const said = page.locator('[aria-live=polite]');
  for (const outcome of ['Redemption order placed', 'Your bank has not answered yet', 'Switch Request Failed'])
    await expect(said.filter({ hasText: outcome })).toBeVisible();
});

test('screen readers are told what is chosen', async ({ page }) => {
  await openGallery(page, 'selectors');
  const chosen = await page.getByRole('radio', { checked: true }).allInnerTexts();
  expect(chosen).toEqual(['Monthly SIP', 'Licence', 'Monthly SIP', 'Equity', 'Reinvest']);
  const pressed = page.getByRole('button', { pressed: true }).filter({ hasText: /./ });
  expect(await pressed.allInnerTexts()).toEqual(['EQUITY', 'Design']);
});

test.describe('controls', () => {
  test.beforeEach(async ({ page }) => {
    await openGallery(page, 'behaviour');
  });

  test('a sheet reports once for each closing how it was closed', async ({ page }) => {
    const done = page.getByRole('button', { name: 'Done' });
    const closings: [string, () => Promise<void>][] = [
      ['owner', () => done.tap()],
      ['user', () => page.keyboard.press('Escape')],
      ['user', () => page.getByTestId('sheet-backdrop').tap({ position: { x: 20, y: 20 } })],
    ];
    for (const [, close] of closings) {
      await page.getByRole('button', { name: 'Open the sheet' }).tap();
      await expect(done).toBeInViewport({ ratio: 1 });
      await close();
      await expect(done).toBeHidden();
    }
    await expect.poll(() => callsOf(page, 'sheet')).toEqual(closings.map(([reason]) => reason));
  });

  test('a press counts for the button that it began on, even if that moves away under the pointer', async ({
    page,
  }) => {
    await page.getByRole('button', { name: 'Open the sheet' }).click();
    const done = page.getByRole('button', { name: 'Done' });
    await expect(done).toBeInViewport({ ratio: 1 });
    await done.hover();
    await page.mouse.down();
    await done.evaluate((button) => {
      button.style.marginBottom = '80px';
    });
    await page.mouse.up();
    await expect.poll(() => callsOf(page, 'sheet')).toEqual(['owner']);
  });

  test('boxes and switches work by touch and by the space bar', async ({ page }) => {
    const box = page.getByRole('checkbox', { name: 'Compare', exact: true });
    await box.tap();
    await expect(box).toBeChecked();
    await page.keyboard.press('Space');
    await expect(box).not.toBeChecked();
    const control = page.getByRole('switch');
    await control.tap();
    await expect(control).toBeChecked();
    await page.keyboard.press('Space');
    await expect(control).not.toBeChecked();
    expect(await callsOf(page, 'box')).toEqual(['true', 'false']);
    expect(await callsOf(page, 'switch')).toEqual(['true', 'false']);
  });

  test('a query view keeps its data, and only shows a spinner or a retry without data', async ({ page }) => {
    const press = (name: string) => page.getByRole('button', { name, exact: true }).tap();
    const [waiting, slow] = [page.getByText('Nothing yet'), page.getByText('This is taking longer than usual')];
    await expect(waiting).toBeVisible();
    await expect(slow).toBeVisible({ timeout: 10_000 });
    await press('Lose it');
    await expect(slow).toBeHidden();
    await press('RETRY');
    await expect(waiting).toBeVisible();
    for (const step of ['Answer it', 'Ask for a newer one', 'Lose the newer one']) {
      await press(step);
      await expect(page.getByText('An answer', { exact: true })).toBeVisible();
      await expect(waiting).toBeHidden();
      await expect(page.getByText('RETRY')).toBeHidden();
    }
  });

  test('a checkbox that can not be ticked says why', async ({ page }) => {
    const box = page.getByRole('checkbox', { name: 'A fourth fund' });
    await box.tap();
    await expect(page.getByRole('alert')).toHaveText('Cannot compare more than 3 funds');
    await expect(box).not.toBeChecked();
    expect(await callsOf(page, 'fourth')).toEqual([]);
  });

  test('a date is reported once it is complete and valid', async ({ page }) => {
    const field = page.getByLabel('Date of Birth');
    await field.pressSequentially('04111993');
    await expect(field).toHaveValue('04-11-1993');
    await expect.poll(() => callsOf(page, 'date')).toEqual(['1993-11-04']);
    await field.press('Backspace');
    await expect.poll(() => callsOf(page, 'date')).toEqual(['1993-11-04', '']);
    await field.fill('05-11-1993');
    await field.clear();
    await expect.poll(() => callsOf(page, 'date')).toEqual(['1993-11-04', '', '1993-11-05', '']);
    await field.pressSequentially('31022020');
    await expect(page.getByText('Invalid date!')).toBeVisible();
    // A ninth digit has no room, so the date is still invalid.
    await field.pressSequentially('1');
    await expect(page.getByText('Invalid date!')).toBeVisible();
    expect(await callsOf(page, 'date')).toHaveLength(4);
  });

  test('a code is entered by typing or pasting, and a wrong character empties it', async ({ page }) => {
    const field = page.getByTestId('otp-base-input');
    await field.fill('12a');
    await expect(field).toHaveValue('');
    await field.fill('407123');
    await expect.poll(() => callsOf(page, 'code')).toEqual(['407123']);
    // The field is full: a digit that is typed in between does not push out another one.
    await field.press('ArrowLeft');
    await field.press('9');
    await expect(field).toHaveValue('407123');
    expect(await callsOf(page, 'code')).toEqual(['407123']);
  });

  test('a choice from a list, by keyboard alone', async ({ page }) => {
    const picker = page.getByRole('combobox');
    await picker.focus();
    await page.keyboard.press('Enter');
    await expect(page.getByRole('menuitem', { name: 'PAN' })).toBeFocused();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await expect.poll(() => callsOf(page, 'proof')).toEqual(['1']);
  });

  test("neither the phone's buttons nor its status bar cover an open list", async ({ page }) => {
    const [field, list] = [page.getByRole('combobox'), page.getByRole('menu')];
    await field.click();
    const { y, height } = (await list.boundingBox())!;
    await page.keyboard.press('Escape');
    await addSystemBars(page);
    await page.setViewportSize({ width: 390, height: Math.ceil(y + height) });
    await field.click();
    expect((await list.boundingBox())!.y).toBeLessThan((await field.boundingBox())!.y);
    await page.keyboard.press('Escape');
    await page.setViewportSize({ width: 390, height: 200 });
    await field.click();
    expect((await list.boundingBox())!.y).toBe(SYSTEM_BARS.top);
  });

  test('the wheel reports the day at which it stops, and a day that is tapped', async ({ page }) => {
    const wheel = page.getByRole('radiogroup', { name: 'Day' });
    await expect.poll(() => wheel.evaluate((list) => list.scrollLeft)).toBe(4 * 40);
    // Use a touch: otherwise the wheel may still be scrolling to the first day.
    await wheel.dispatchEvent('touchstart');
    await wheel.evaluate((list) => {
      list.scrollLeft = 11 * 40 + 7;
    });
    await wheel.dispatchEvent('touchend');
    await expect(page.getByRole('radio', { name: '12' })).toBeChecked();
    await expect.poll(() => wheel.evaluate((list) => list.scrollLeft)).toBe(11 * 40);
    await page.getByRole('radio', { name: '13' }).tap();
    await expect.poll(() => wheel.evaluate((list) => list.scrollLeft)).toBe(12 * 40);
    expect(await callsOf(page, 'day')).toEqual(['11', '12']);
  });

  test('a wheel that is covered while it turns keeps its day, and shows it again', async ({ page }) => {
    const wheel = page.getByRole('radiogroup');
    await expect.poll(() => wheel.evaluate((list) => list.scrollLeft)).toBe(4 * 40);
    await wheel.evaluate(async (list) => {
      const around = document.getElementById('drawn') as HTMLElement;
      const frames = async (count: number) => {
        for (let frame = 0; frame < count; frame += 1) await new Promise(requestAnimationFrame);
      };
      list.scroll({ left: 9 * 40, behavior: 'smooth' });
      await frames(4);
      around.style.display = 'none';
      await frames(30);
      around.style.display = 'flex';
      await frames(30);
    });
    await expect(page.getByRole('radio', { name: '05' })).toBeChecked();
    await expect.poll(() => wheel.evaluate((list) => list.scrollLeft)).toBe(4 * 40);
    expect(await callsOf(page, 'day')).toEqual([]);
  });

  test('the wheel turns by keyboard, and the tab key passes it in one step', async ({ page }) => {
    await page.getByRole('radio', { checked: true }).focus();
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('Space');
    await expect(page.getByRole('radio', { checked: true })).toHaveText(/06/);
    await page.keyboard.press('Tab');
    await expect(page.getByLabel('Search bank')).toBeFocused();
    expect(await callsOf(page, 'day')).toEqual(['5']);
  });

  test('a search is reported once for each pause', async ({ page }) => {
    await expect.poll(() => callsOf(page, 'query')).toEqual(['']);
    await page.getByLabel('Search bank').pressSequentially('neem', { delay: 50 });
    await expect.poll(() => callsOf(page, 'query')).toEqual(['', 'neem']);
    await page.getByRole('button', { name: 'Clear' }).tap();
    await expect.poll(() => callsOf(page, 'query')).toEqual(['', 'neem', '']);
  });

  test('an explanation opens on a tap and closes on the next', async ({ page }) => {
    await page.getByRole('button', { name: 'Why?' }).tap();
    await expect(page.getByText('What it means')).toBeInViewport();
    await page.getByText('What it means').tap();
    await expect(page.getByText('What it means')).toBeHidden();
  });

  test('focus is recorded with the label of the field', async ({ page }) => {
    const recorded = page.waitForRequest((request) => /Focus Changed/.test(request.postData() ?? ''));
    await page.getByLabel('Name').focus();
    expect((await recorded).postData()).toMatch(/Name/);
  });
});
