import type { Page } from '@playwright/test';

/** What the caller of one control was told in the gallery, in order. */
export async function callsOf(page: Page, control: string): Promise<string[]> {
  const lines = (await page.getByTestId('calls').innerText()).split('\n');
  return lines.filter((line) => line.startsWith(`${control} `)).map((line) => line.slice(control.length + 1));
}
