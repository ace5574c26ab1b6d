import type { Locator, Page } from '@playwright/test';
import type { TaxReturn } from '../../sandbox/filing/records';
import type { Journey } from '../journey';

export { delay, expect, test } from '../journey';

/** Opens a canvas by the name that actions and links use. */
export const open = (journey: Journey, canvas = 'IncomeSourceDashboard') =>
  journey.open('FILING_ROUTE', { initialRoute: canvas });

/**
 * Enters records as the forms send them, such as ['updateSalary', { index: 0, salary: {…} }], and returns the tax
 * return.
 */
export const enter = (journey: Journey, person: string, records: [mutation: string, args: object][] = []) =>
  journey.sandbox.ask<TaxReturn>('enterReturn', { person, records });

/** The sheet above the canvas. */
export const sheet = (page: Page) => page.getByRole('dialog');
export const field = (page: Page | Locator, name: string) => page.getByRole('textbox', { name, exact: true });
export const press = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true }).click();

export const UNREACHED =
  'We could not reach the server, and your details may not be saved. Please check your connection and retry';
export const NOT_SAVED = 'Something went wrong, we could not save your details. Please check your input and retry';
