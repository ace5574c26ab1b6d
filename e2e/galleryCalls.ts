import type { Page } from '@playwright/test';

/** The values that one control of the gallery has passed to its caller, in order. */
export async function callsOf(page: Page, control: string): Promise<string[]> {
  const lines = (await page.getByTestId('calls').innerText()).split('\n');
  return lines.filter((line) => line.startsWith(`${control} `)).map((line) => line.slice(control.length + 1));
}
