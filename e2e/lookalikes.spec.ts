import { addAccount } from './flows/bank';
import { expect, type Journey, test } from './journey';
import { findLookalikes } from './lookalikes';
import { arrangeScreens, INVESTOR, type ScreenName } from './screens';
import { type ScreenVisit, visitAll } from './visitScreens';

/** Folios of the fund that the screens show. */
const FOLIOS = ['KB100482', 'KB100491'] as const;
const PRACTICE_FOLIOS = ['VP100482', 'VP100491'] as const;
const FUND = 648;
/** A fund with instant redemption. */
const LIQUID = 68;
const REGULAR = 1101;
/** Screens with lists. The saved funds are a sample of ten identical ones. */
const LISTS: [route: ScreenName, params?: object][] = [
  ['MAIN_ROUTE', { path: 'Investments' }],
  ['PORTFOLIO_DASHBOARD_MY_INVESTMENTS'],
  ['PORTFOLIO_DASHBOARD_MY_INVESTMENTS', { folioType: 'virtual' }],
  ['PORTFOLIO_DASHBOARD_ANALYSIS'],
  ['PORTFOLIO_DASHBOARD_MY_ORDERS'],
  ['PORTFOLIO_DASHBOARD_MY_SIPS'],
  ['REGULAR_SIPS'],
  ['DIVIDEND_INVESTMENTS_SCREEN'],
  ['VIRTUAL_PORTFOLIO_LANDING_ROUTE'],
  ['VIRTUAL_PORTFOLIO_ORDERS_ROUTE'],
  ['BANK_AND_MANDATE_DETAILS_ROUTE'],
  ['BANK_AND_MANDATE_DETAILS_ROUTE', { tabRedirect: 'mandate' }],
  ['MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN'],
  ['PAYMENTS_ROUTE'],
  ['IMPORT_FUNDS_TRACKER'],
  ['REPORTS_SCREEN'],
  ['NOMINEE_DETAILS_ROUTE'],
  ['WATCHLIST_ROUTE'],
  ['PACKS_LIST_ROUTE'],
  ['PROFILE_ROUTE'],
  ['NOTIFICATIONS_ROUTE'],
];

const MAILBOXES = ['kabir@example.in', 'kabir.malhotra@example.in'];

const inBoth = <Wish extends object>(wish: Wish, folios: readonly string[] = FOLIOS) =>
  folios.map((folio) => ({ ...wish, folio }));

/** Arranges everything twice, with the same amounts and days. */
async function arrangeTwins(journey: Journey) {
  // A second account at the bank of the primary one.
  await addAccount(journey, INVESTOR, 'HDFC Bank', '50100999000777', 'HDFC0000002');
  const namesake = { nominee2Name: 'Devika Malhotra', nominee2Relation: 'SISTER', nominee2DateOfBirth: '1990-02-01' };
  await journey.sandbox.ask('details', { person: INVESTOR, ...namesake });
  return journey.arrange(INVESTOR, {
    afresh: true,
    mandate: [15_000, 15_000, 15_000],
    holdings: [
      ...inBoth({ fund: FUND, amount: 50_000, daysAgo: 500 }),
      ...inBoth({ fund: LIQUID, amount: 30_000, daysAgo: 500 }),
    ],
    sips: [
      ...inBoth({ fund: FUND, amount: 5000, dueInDays: 3, daysAgo: 200 }),
      ...inBoth({ fund: REGULAR, amount: 3000, dueInDays: 12, daysAgo: 100 }),
      ...inBoth({ fund: FUND, amount: 2000, sipDate: 5, daysAgo: 100, status: 'PAUSED' as const }),
    ],
    orders: [
      ...inBoth({ fund: FUND, amount: 12_000, status: 'UPCOMING_ORDER' as const, inDays: 10 }),
      ...inBoth({ fund: FUND, amount: 7000, status: 'ORDER_COMPLETE' as const }),
    ],
    imports: MAILBOXES.map((email) => ({ status: 'IMPORTED', source: 'GMAIL' as const, email, tracked: true })),
    practice: {
      afresh: true,
      holdings: inBoth({ fund: FUND, amount: 20_000, daysAgo: 400 }, PRACTICE_FOLIOS),
      sips: inBoth({ fund: FUND, amount: 1000, daysAgo: 40 }, PRACTICE_FOLIOS),
    },
  });
}

type Twins = Awaited<ReturnType<typeof arrangeTwins>>;
type Visit = [route: ScreenName, params: object, ...presses: string[]];

/** The pages of the first or the second thing of each kind, and the questions there. */
function pagesOf(which: 0 | 1, { sips, orders, practice }: Twins, params: Record<ScreenName, object>): Visit[] {
  const [folioNumber, practiceFolio] = [FOLIOS[which], PRACTICE_FOLIOS[which]];
  const inFolio = (route: ScreenName, fund = FUND): object =>
    JSON.parse(JSON.stringify(params[route]).replaceAll(FOLIOS[0], folioNumber).replaceAll(`"${FUND}"`, `"${fund}"`));
  const place = { folioNumber, productId: String(FUND) };
  const practicePlace = { folioNumber: practiceFolio, productId: String(FUND) };
  const sip = { ...place, sipExternalId: sips[which]!.externalId };
  const regular = sips[2 + which]!;
  const regularSip = { folioNumber, productId: regular.productId, sipExternalId: regular.externalId };
  const order = (at: number) => ({ productId: FUND, externalId: orders[at]!.externalId });
  const payer = ['HDFC Bank, 0081', 'HDFC Bank, 0777'][which];
  return [
    ['IMPORT_FUNDS_TRACKER', {}, `Menu of ${MAILBOXES[which]}`, 'Disable auto-update'],
    ['DASHBOARD_INVESTMENT_DETAILS_V3', place],
    ['DASHBOARD_INVESTMENT_DETAILS_ROUTE', inFolio('DASHBOARD_INVESTMENT_DETAILS_ROUTE')],
    ['DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE', inFolio('DASHBOARD_INVESTMENT_DETAILS_V2_ROUTE')],
    ['DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS', place],
    ['ORDER_TRACKING_ROUTE', order(which)],
    ['ORDER_TRACKING_ROUTE', order(which), 'Menu', 'Cancel Order'],
    ['ORDER_TRACKING_ROUTE', order(2 + which)],
    ['DASHBOARD_SIP_DETAILS_ROUTE', { externalId: sip.sipExternalId, productId: FUND }],
    ['PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', sip],
    ['PORTFOLIO_DASHBOARD_MY_SIP_DETAILS', sip, 'Pause SIP'],
    ['EDIT_SIP_ROUTE', sip],
    ['EDIT_SIP_ROUTE', sip, '+ 500', 'Proceed'],
    ['SWITCH_SIP_ROUTE', regularSip],
    ['SIP_SWITCH_STATUS_ROUTE', regularSip],
    ['REDEMPTION_V2_ROUTE', inFolio('REDEMPTION_V2_ROUTE')],
    ['REDEMPTION_AMOUNT', inFolio('REDEMPTION_AMOUNT')],
    ['REDEMPTION_ESTIMATE', inFolio('REDEMPTION_ESTIMATE')],
    ['INSTANT_REDEMPTION', inFolio('INSTANT_REDEMPTION', LIQUID)],
    ['VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE', practicePlace],
    ['DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS', { ...practicePlace, folioType: 'virtual' }],
    ['VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE', practicePlace],
    ['VIRTUAL_PORTFOLIO_SIPS_ROUTE', practicePlace],
    ['VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE', { sipId: practice!.sips[which]!.externalId }],
    [
      'BANK_AND_MANDATE_DETAILS_ROUTE',
      { tabRedirect: 'mandate' },
      `Menu of the mandate for ${payer}`,
      'Cancel mandate',
    ],
  ];
}

interface Visited extends ScreenVisit {
  /** Which of two things the page is about. */
  of?: 'first' | 'second';
}

/** The screens to visit, with the parameters that other screens would pass. */
const VISITS: Record<string, (twins: Twins, params: Record<ScreenName, object>) => Visited[]> = {
  listed: (_, params) =>
    LISTS.map(([route, own]) => {
      const name = [route, ...Object.values(own ?? {})].join(' ');
      return { name, route, params: { ...params[route], ...own } };
    }),
  'opened or asked about'(twins, params) {
    const [first, second] = [pagesOf(0, twins, params), pagesOf(1, twins, params)];
    return first.flatMap((visit, index) =>
      [visit, second[index]!].map(([route, own, ...presses], which): Visited => {
        const of = which ? 'second' : 'first';
        return { name: [route, ...presses, index, of].join(' '), route, params: own, presses, of };
      }),
    );
  },
};

for (const [how, visits] of Object.entries(VISITS)) {
  test(`two similar things can be told apart where they are ${how}`, async ({ page, journey }) => {
    test.setTimeout(240_000);
    // High enough to show what a user would scroll to.
    await page.setViewportSize({ width: 360, height: 2000 });
    const params = await arrangeScreens(journey);
    const visited = visits(await arrangeTwins(journey), params);
    const earlier = new Map<string, Visited>();
    const areToldApart = async () => (await findLookalikes(page)).lookalikes.length === 0;
    const read = async (visit: Visited) => {
      // Some rows load what tells them apart after the list.
      await expect
        .poll(areToldApart)
        .toBe(true)
        .catch(() => undefined);
      const { words, lookalikes } = await findLookalikes(page);
      const same = earlier.get(words);
      earlier.set(words, visit);
      // An older page may lead to one that was read before.
      const isOfOther = same && same.of !== visit.of;
      return [...(isOfOther ? [`reads like ${same.name}`] : []), ...lookalikes.map((one) => `alike: ${one}`)];
    };
    await visitAll(page, journey, visited, read, { person: INVESTOR });
  });
}
