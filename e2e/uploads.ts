import { readFileSync } from 'node:fs';
import { PDFDocument } from '@cantoo/pdf-lib';
import type { Page } from '@playwright/test';
import { PNG } from 'pngjs';

const photoOf = (width: number) => PNG.sync.write(new PNG({ width, height: 60 }));
/** A very small photo. */
export const photo = photoOf(88);
/** Another one, larger in bytes. */
export const otherPhoto = photoOf(188);

/** Picks a photo in the file dialog that a press opens. */
export async function choosePhoto(
  page: Page,
  press: () => Promise<void>,
  mimeType = 'image/png',
  buffer = photo,
): Promise<void> {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press()]);
  await chooser.setFiles({ name: `photo.${mimeType.split('/')[1]}`, mimeType, buffer });
}

/** Draws a line on the pad for signatures. */
export async function sign(page: Page): Promise<void> {
  const pad = await page.getByLabel('Signature', { exact: true }).boundingBox();
  if (!pad) throw new Error('There is no pad');
  await page.mouse.move(pad.x + 60, pad.y + 100);
  await page.mouse.down();
  await page.mouse.move(pad.x + 200, pad.y + 160, { steps: 8 });
  await page.mouse.up();
}

/** A PDF statement that opens with this password. */
export async function statement(password: string): Promise<Buffer> {
  const document = await PDFDocument.create();
  document.addPage();
  document.encrypt({ userPassword: password, ownerPassword: 'owner' });
  return Buffer.from(await document.save());
}

/** Downloads a statement from a site that opens in another window, and returns it as a file to pick. */
export async function downloadStatement(
  page: Page,
  openSite: () => Promise<unknown>,
  fill?: (site: Page) => Promise<unknown>,
) {
  const [site] = await Promise.all([page.context().waitForEvent('page'), openSite()]);
  await fill?.(site);
  const button = site.getByRole('button', { name: 'Download the statement' });
  const [download] = await Promise.all([site.waitForEvent('download'), button.click()]);
  const file = { name: download.suggestedFilename(), buffer: readFileSync(await download.path()) };
  await site.close();
  return file;
}

/** A Form 16 that contains the values that the sandbox reads from it. */
export async function form16({ password, read = {} }: { password?: string; read?: object } = {}): Promise<Buffer> {
  const document = await PDFDocument.create();
  document.addPage();
  if (password) document.encrypt({ userPassword: password, ownerPassword: 'owner' });
  return Buffer.concat([await document.save(), Buffer.from(`\n%read ${JSON.stringify(read)}\n`)]);
}
