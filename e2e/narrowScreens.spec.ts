import { Canvases, type CanvasName } from '../src/names/canvases';
import { test } from './journey';
import { arrangeScreens, INVESTOR, type ScreenName } from './screens';
import { layoutProblems } from './textLayout';
import { type ScreenVisit, visitAll } from './visitScreens';

/** The screens usually have amounts in thousands. Multiplied by this, they reach 99 crore. */
const TIMES = 8000;
const NAME = 'Venkatanarasimhan Krishnamoorthy';

/** Screens with the user's own amounts. */
const SCREENS: ScreenName[] = [
  'MAIN_ROUTE',
  'PORTFOLIO_DASHBOARD_MY_INVESTMENTS',
  'DASHBOARD_INVESTMENT_DETAILS_V3',
  'DASHBOARD_INVESTMENT_PAST_FUND_TRANSACTIONS',
  'PORTFOLIO_DASHBOARD_MY_ORDERS',
  'ORDER_TRACKING_ROUTE',
  'PORTFOLIO_DASHBOARD_MY_SIPS',
  'PORTFOLIO_DASHBOARD_MY_SIP_DETAILS',
  'USER_DIVIDEND_DETAILS_SCREEN',
  'REDEMPTION_V2_ROUTE',
  'VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE',
  'PROFILE_ROUTE',
  'PERSONAL_INFO_ROUTE',
];
const CANVASES: CanvasName[] = [Canvases.taxRegimeCompare, Canvases.incomeDashboard, Canvases.personalInfoDashboard];

for (const width of [320, 360]) {
  test(`amounts in crores and a long name fit on a phone of ${width}`, async ({ page, journey }) => {
    test.setTimeout(240_000);
    // High enough to show what a user would scroll to.
    await page.setViewportSize({ width, height: 2000 });
    const params = await arrangeScreens(journey, TIMES);
    await journey.arrange(INVESTOR, { name: NAME });
    const salary = { nameOfEmployer: 'Infinia Systems', salaryAsPerSec17: '990000000' };
    const records = [['updateSalary', { index: 0, salary: { ...salary, uiModeForSalaryUS17i: 'ONLY_CHARGEABLE' } }]];
    await journey.sandbox.ask('enterReturn', { person: INVESTOR, records });
    const asked: ScreenVisit[] = [
      ...SCREENS.map((route) => ({ name: route, route, params: params[route] })),
      { name: 'Dashboard', route: 'MAIN_ROUTE', params: { path: 'Investments' } },
      ...CANVASES.map((name) => ({ name, route: 'FILING_ROUTE' as const, params: { initialRoute: name } })),
    ];
    await visitAll(page, journey, asked, () => layoutProblems(page), { person: INVESTOR });
  });
}
