import type { Page } from '@playwright/test';
import { QUOTES } from '../sandbox/funds/quotes';
import { watchRequests } from '../scripts/quiet';
import { changeData } from './changeData';
import { expect, test } from './journey';
import { arrangeScreens, INVESTOR, type ScreenName } from './screens';

// A page that stays open while data change on another device and days go by ends up with the same content as a page
// that is opened afterwards.

const PAGES: ScreenName[][] = [
  [
    'BANK_AND_MANDATE_DETAILS_ROUTE',
    'CREATE_MANDATE',
    'IMPORT_FUNDS_TRACKER',
    'KYC_DETAILS_ROUTE_V2',
    'NOMINEE_DETAILS_ROUTE',
    'PERSONAL_DETAILS_ROUTE',
    'PERSONAL_INFO_ROUTE',
    'PROFILE_ROUTE',
    'TAX_CENTER_ROUTE',
  ],
  [
    'DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS',
    'INSTANT_REDEMPTION',
    'PORTFOLIO_DASHBOARD_ANALYSIS',
    'PORTFOLIO_DASHBOARD_MY_INVESTMENTS',
    'PORTFOLIO_DASHBOARD_MY_ORDERS',
    'PORTFOLIO_DASHBOARD_MY_SIPS',
    'REDEMPTION_V2_ROUTE',
  ],
  [
    'FUNDLIST_ROUTE',
    'FUND_ROUTE',
    'MF_CATEGORY_LISTING_SCREEN',
    'NEW_FUND_ROUTE',
    'PACK_ROUTE',
    'VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE',
    'VIRTUAL_PORTFOLIO_ORDERS_ROUTE',
    'WATCHLIST_ROUTE',
  ],
];

/** The server sends another quote with each answer, and a page keeps its first one. */
const isSaying = (text: string) =>
  QUOTES.some(({ message, author }) => text.includes(message) || (author !== null && text.includes(author)));

/** The texts and field values of the visible screen. */
async function read(page: Page): Promise<string[]> {
  const screen = page.getByTestId(/^screen /).last();
  const texts = (await screen.innerText()).split('\n');
  const typed = await screen
    .locator('input')
    .evaluateAll((inputs) => inputs.map((input) => (input as HTMLInputElement).value));
  return [...texts, ...typed].map((text) => text.trim()).filter(Boolean);
}

for (const [index, pages] of PAGES.entries()) {
  test(`pages that were open for a day show current data, ${index + 1}`, async ({ page, journey }) => {
    test.setTimeout(300_000);
    const quiet = watchRequests(page);
    const params = await arrangeScreens(journey);
    const look = async (name: ScreenName) => {
      await journey.start(INVESTOR);
      await journey.open(name, params[name]);
      await expect(page.getByTestId(new RegExp(`^screen ${name}-`))).toBeVisible();
      await quiet();
    };
    for (const [turn, name] of pages.entries()) {
      await look(name);
      await changeData(journey, turn);
      await journey.inBackground({ days: 1 });
      await quiet();
      // How many rows of a long list are rendered is random.
      const texts = (await read(page)).slice(0, 30).filter((text) => !isSaying(text));
      await look(name);
      const outdated = async () => {
        const fresh = await read(page);
        return texts.filter((text) => !fresh.includes(text));
      };
      await expect.poll(outdated, name).toEqual([]);
    }
  });
}
