import { expect, test } from './journey';

test('the back button closes a sheet that is still opening', async ({ page, journey, sandbox }) => {
  await sandbox.ask('store', { values: { SKIP_FOR_NOW_CLICKED: 'true' } });
  await journey.start();
  await page.getByRole('tab', { name: 'Dashboard' }).waitFor();
  const pressed = page.evaluate(
    () =>
      new Promise<void>((done) => {
        const watch = new MutationObserver(() => {
          if (!document.querySelector('[aria-modal=true]')) return;
          watch.disconnect();
          window.history.back();
          done();
        });
        watch.observe(document.body, { childList: true, subtree: true });
      }),
  );
  await page.getByRole('tab', { name: 'Dashboard' }).click();
  await pressed;
  await expect(page.getByRole('button', { name: 'Accept and Continue' })).toBeHidden();
  await expect(page.getByText('Press again to exit the app')).toBeHidden();
});

test('the key press that opens a question does not close it as well', async ({ page, journey }) => {
  const question = page.getByText('Leaving ITR Filing?');
  await journey.start('nina');
  await journey.open('FILING_ROUTE', { initialRoute: 'EmployerDetailsForm' });
  await expect(page.getByText('Name of Employer')).toBeVisible();
  await page.keyboard.down('Escape');
  await expect(question).toBeInViewport({ ratio: 1 });
  await page.keyboard.up('Escape');
  // If the question were closing, its buttons could not be pressed.
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await expect(question).toBeHidden();
  await expect(page.getByText('Name of Employer')).toBeVisible();
});

test('a closed sheet does not block the back button of the page', async ({ page, journey }) => {
  await journey.start('asha');
  await journey.open('SETTINGS_ROUTE');
  await page.getByText('Change password').click();
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeInViewport({ ratio: 1 });
  await page.evaluate(() => {
    const press = () => window.dispatchEvent(new PopStateEvent('popstate'));
    press();
    const end = Date.now() + 250;
    const { requestAnimationFrame } = window;
    // In the frame that ends the closing animation, before the next render.
    window.requestAnimationFrame = (draw) =>
      requestAnimationFrame((time) => {
        draw(time);
        if (Date.now() < end || !document.querySelector('[aria-modal=true]')) return;
        window.requestAnimationFrame = requestAnimationFrame;
        press();
      });
  });
  await expect(sheet).toBeHidden();
  await expect(page.getByText('Change password')).toBeHidden();
});
