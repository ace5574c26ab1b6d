import type { Locator, Page } from '@playwright/test';
import { watchRequests } from '../scripts/quiet';
import { Canvases, type CanvasName } from '../src/names/canvases';
import { changeData } from './changeData';
import { expect, test } from './journey';
import { arrangeScreens, INVESTOR, openScreen, type ScreenName } from './screens';

// Input on a page is kept after a visit to another page, after a time offline, and after a day on which nearly all data
// have changed.

const SCREENS: ScreenName[] = [
  'BANK_DETAILS_RECTIFICATION_ROUTE',
  'BANK_DETAILS_ROUTE',
  'EDIT_SIP_ROUTE',
  'FUND_INVESTMENT_DETAILS_SCREEN',
  'GIVE_FEEDBACK_ROUTE',
  'IMPORT_FUNDS_INPUTS_SCREEN',
  'INSTANT_REDEMPTION',
  'INVESTMENT_DETAILS_ROUTE',
  'KYC_ADDRESS_ROUTE',
  'KYC_PERSONAL_ROUTE',
  'MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN',
  'NOMINEE_DETAILS_ROUTE',
  'NON_KYC_USER_DETAILS_ROUTE',
  'PACKS_FLOW_INVESTMENT_DETAILS_SCREEN',
  'PACK_ROUTE',
  'PAYMENT_DETAILS_80D',
  'PERSONAL_DETAILS_ROUTE',
  'REDEMPTION_AMOUNT',
  'TAX_SAVINGS_FINANCIAL_DETAILS',
  'TAX_SAVINGS_PERSONAL_DETAILS',
];
const CANVASES: CanvasName[] = [
  Canvases.address,
  Canvases.bankAccount,
  Canvases.deductions80d,
  Canvases.deductions80g,
  Canvases.houseProperty,
  Canvases.otherIncome,
  Canvases.salaryFields,
  Canvases.tdsSalary,
];
const PARTS = 4;

const NUMBER = /numeric|decimal|tel|number/;

const inView = (page: Page) =>
  page
    .getByTestId(/^screen /)
    .filter({ visible: true })
    .last();

/** Types into every field, and makes another choice wherever there is one. */
async function fillIn(screen: Locator): Promise<void> {
  for (const choice of [
    screen.getByRole('checkbox', { checked: false }),
    screen.getByRole('radio', { checked: false }),
  ]) {
    const offered = choice.filter({ visible: true }).and(screen.locator(':not([aria-disabled=true])'));
    if (await offered.count()) await offered.last().click();
  }
  for (const field of await screen.getByRole('textbox').filter({ visible: true }).all()) {
    if (!(await field.isEditable())) continue;
    const isNumber = NUMBER.test(await field.evaluate(({ inputMode, type }: HTMLInputElement) => inputMode + type));
    await field.fill(isNumber ? '1357' : 'Kept words');
  }
}

/** The value of each field and the state of each choice, in the order of the page. */
const standsIn = (screen: Locator): Promise<string[]> =>
  screen.evaluate((root) =>
    [...root.querySelectorAll(':read-write, [role=radio], [role=checkbox], [role=switch], [role=tab]')]
      .filter((part) => part.checkVisibility({ visibilityProperty: true }))
      .map((part, place) => {
        const { value, checked, type } = part as HTMLInputElement;
        const chosen = part.getAttribute('aria-checked') ?? part.getAttribute('aria-selected') ?? String(checked);
        const isField = value !== undefined && type !== 'checkbox' && type !== 'radio';
        return `${place} ${part.getAttribute('aria-label') ?? part.textContent}: ${isField ? value : chosen}`;
      }),
  );

const PAGES = [
  ...SCREENS.map((route) => ({ name: route as string, route, params: undefined })),
  ...CANVASES.map((name) => ({ name: name as string, route: 'FILING_ROUTE' as const, params: { initialRoute: name } })),
];

for (let part = 0; part < PARTS; part += 1) {
  test(`typed and chosen values are kept, part ${part + 1} of ${PARTS}`, async ({ page, journey }) => {
    test.setTimeout(300_000);
    const quiet = watchRequests(page);
    const known = await arrangeScreens(journey);
    const mine = PAGES.filter((_, index) => index % PARTS === part);
    for (const [turn, { name, route, params = known[route] }] of mine.entries()) {
      await journey.start(INVESTOR);
      await openScreen(journey, route, params);
      const screen = inView(page);
      await expect(screen, name).toHaveAttribute('data-testid', new RegExp(`^screen ${route}-`));
      await quiet();
      await fillIn(screen);
      await quiet();
      const typed = await standsIn(screen);
      expect(typed, name).not.toEqual([]);
      const stays = (after: string) => expect.poll(() => standsIn(inView(page)), `${name}, ${after}`).toEqual(typed);

      await journey.sandbox.ask('link', { url: '/profile' });
      await expect(screen).toHaveAttribute('data-testid', /^screen PROFILE_ROUTE-/);
      await quiet();
      await page.goBack();
      await stays('a link');
      await journey.device({ online: false });
      await journey.device({ online: true });
      await changeData(journey, turn);
      await journey.inBackground({ days: 1 });
      await quiet();
      await stays('a tunnel and a day');
    }
  });
}
