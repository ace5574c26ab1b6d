import { getFormattedDate } from '../src/services/dates';
import { startWithFund } from './cart';
import { expect, type Journey, test } from './journey';

const FUND = 648;
const FOLIO = 'VP100482';
const OTHER_FOLIO = 'VP100491';
const PLACE = { folioNumber: FOLIO, productId: String(FUND) };
const DETAILS = 'VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE';
/** Days until the next instalment of the SIPs. On any date, two are paid. */
const DUE_IN = 20;

/** 500 units worth 25 each, besides the units that the SIPs have bought. */
async function practise(journey: Journey, sips: number[] = []) {
  await journey.fund(FUND, { values: { 600: 25, 0: 25 } });
  await journey.arrange('nina', {
    practice: {
      afresh: true,
      holdings: [{ fund: FUND, folio: FOLIO, units: 500, daysAgo: 400 }],
      sips: sips.map((amount) => ({ fund: FUND, folio: FOLIO, amount, daysAgo: 40, dueInDays: DUE_IN })),
    },
  });
}

interface Book {
  orders: { items: { type: string; units?: number }[] }[];
}

test('part of a practice holding is sold once, and no real order is placed', { tag: '@main' }, async ({
  page,
  journey,
  sandbox,
}) => {
  await practise(journey);
  const real = await sandbox.ask('book', { person: 'nina' });
  await journey.open('PORTFOLIO_DASHBOARD_MY_INVESTMENTS', { folioType: 'virtual', isVirtualInvestment: 1 });
  await journey.start('nina');
  await page.getByText('Kotak Flexicap Fund').click();
  await expect(page.getByText('Fund details')).toBeVisible();
  await expect(page.getByText(`Folio ${FOLIO}`)).toBeVisible();
  await expect(page.getByText('Manage SIP')).toBeHidden();
  await page.getByText('My Transactions').click();
  await expect(page.getByText('Lumpsum Investment')).toBeVisible();
  await page.goBack();

  await page.getByRole('button', { name: 'Redeem' }).click();
  const amount = page.getByLabel('Amount to redeem');
  const redeem = page.getByRole('button', { name: 'Redeem', exact: true }).filter({ visible: true });
  await amount.fill('99');
  await expect(page.getByText('Minimum redeemable amount is ₹ 100')).toBeVisible();
  await expect(redeem).toBeDisabled();
  await amount.fill('1500');
  await expect(page.getByText('60.000 units (approx.)')).toBeVisible();

  await journey.next('PlaceVirtualfFolioOrder', { kind: 'refuse', message: 'The practice market rests' });
  await redeem.click();
  await expect(page.getByText('The practice market rests')).toBeVisible();
  await expect(amount).toHaveAttribute('placeholder', /^1500/);
  await journey.next('PlaceVirtualfFolioOrder', { kind: 'lose' });
  await redeem.click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();

  const { orders } = await sandbox.ask<Book>('practiceBook', { person: 'nina' });
  const sales = orders.flatMap(({ items }) => items).filter(({ type }) => type === 'REDEEM_MF_ORDER_ITEM');
  expect(sales).toEqual([expect.objectContaining({ units: 60 })]);
  expect(await sandbox.ask('book', { person: 'nina' })).toEqual(real);
});

test('the practice SIPs of a holding are listed, and each has a page', async ({ page, journey }) => {
  await practise(journey, [1000, 2500]);
  await journey.arrange('nina', {
    practice: { sips: [{ fund: FUND, folio: OTHER_FOLIO, amount: 4000, daysAgo: 40 }] },
  });
  await journey.open(DETAILS, PLACE);
  await journey.start('nina');
  await page.getByText('Manage SIP (2)').click();
  await expect(page.getByText('My SIPs')).toBeVisible();
  await expect(page.getByText('₹ 2,500')).toBeVisible();
  await expect(page.getByText('₹ 4,000')).toBeHidden();
  await page.getByText('₹ 2,500').click();
  await expect(page.getByText('SIP details')).toBeVisible();
  await expect(page.getByText('₹ 2,500', { exact: true })).toBeVisible();
  const due = new Date(Date.now() + DUE_IN * 86_400_000);
  await expect(page.getByText(`Next Due: ${getFormattedDate(due)}`)).toBeVisible();
  await expect(page.getByText('Invested: ₹ 5,000')).toBeVisible();
  await expect(page.getByText('Installments till date')).toBeVisible();
});

test('all of a practice holding is sold while a link leads to another page, and the sale continues when the user returns', async ({
  page,
  journey,
}) => {
  await practise(journey);
  await page.clock.install();
  await journey.start('nina');
  await journey.open('VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE', PLACE);
  await page.getByText('Redeem all').click();
  const answer = await journey.hold('PlaceVirtualfFolioOrder');
  await page.getByRole('button', { name: 'Redeem all' }).click();
  await expect(page.getByText('Processing your order')).toBeVisible();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await answer();
  await expect(page.getByText('Your practice order is placed.')).toBeVisible();
  await page.goBack();
  await journey.advanceUntil(page.getByText('My Transactions'));
});

test('the form for a practice holding that was sold on another device says so', async ({ page, journey }) => {
  await practise(journey);
  await journey.start('nina');
  await journey.open('VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE', PLACE);
  await expect(page.getByLabel('Amount to redeem')).toBeVisible();
  await journey.open('GIVE_FEEDBACK_ROUTE');
  await expect(page.getByLabel('Share a few words of feedback')).toBeVisible();
  await journey.arrange('nina', { practice: { afresh: true } });
  await page.goBack();
  await expect(page.getByText('You no longer hold this fund')).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).click();
  await journey.sees('MainScreen');
});

test('a practice holding whose fund was merged names the fund that has its units', async ({ page, journey }) => {
  await practise(journey);
  await journey.open(DETAILS, PLACE);
  await journey.start('nina');
  await expect(page.getByRole('button', { name: 'Redeem' })).toBeVisible();
  await journey.fund(FUND, { mergedInto: 1001, mergedDaysAgo: 1 });
  await journey.inBackground({ days: 1 });
  await expect(page.getByText('You no longer hold this fund')).toBeVisible();
  await expect(page.getByText(/^This folio holds Axis Leaders Fund\./)).toBeVisible();
});

test('visible practice SIPs stay on the page when their fund is merged', async ({ page, journey }) => {
  const { practice } = await journey.arrange('nina', {
    practice: { afresh: true, sips: [{ fund: FUND, amount: 1000, daysAgo: 40 }] },
  });
  await journey.open('VIRTUAL_PORTFOLIO_SIPS_ROUTE', practice!.sips[0]);
  await journey.start('nina');
  await expect(page.getByText('₹ 1,000')).toBeVisible();
  await journey.inBackground({ hours: 1 }, () => journey.fund(FUND, { mergedInto: 1001, mergedDaysAgo: 0 }));
  await expect(page.getByText('Axis Leaders Fund')).toBeVisible();
  await expect(page.getByText('₹ 1,000')).toBeVisible();
});

test('a practice SIP that begins late shows in the open list', async ({ page, journey, sandbox }) => {
  const { practice } = await journey.arrange('nina', {
    practice: { afresh: true, sips: [{ fund: FUND, amount: 1000, daysAgo: 40, sipDate: 10 }] },
  });
  const { folioNumber } = practice!.sips[0]!;
  await startWithFund(sandbox, FUND, { type: 'SIP_MF', folioType: 'virtual' });
  await page.clock.install();
  await journey.start('nina');
  await journey.open('VIRTUAL_PORTFOLIO_SIPS_ROUTE', { folioNumber, productId: FUND });
  await expect(page.getByText('₹ 1,000')).toBeVisible();
  await journey.open('FUND_INVESTMENT_DETAILS_SCREEN');
  await page.getByLabel('Investment amount').fill('2500');
  await journey.next('PlaceVirtualfFolioOrder', { kind: 'late', seconds: 20 });
  await page.getByRole('button', { name: 'Create Virtual SIP' }).click();
  await expect(page.getByText('Checking your order')).toBeVisible();
  await page.goBack();
  await journey.advanceUntil(page.getByText('Your practice order is placed.'));
  await expect(page.getByRole('button', { name: 'Kotak Flexicap Fund ₹ 2,500' })).toBeVisible();
});

test('a sale of all practice units has to be confirmed again after a part was sold on another device', async ({
  page,
  journey,
}) => {
  await practise(journey);
  await journey.start('nina');
  await journey.open('VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE', PLACE);
  await page.getByText('Redeem all').click();
  const sale = `orderType: REDEMPTION_ORDER, productId: ${FUND}, folioNumber: "${FOLIO}", units: 200`;
  await journey.onOtherDevice('nina', `placeVirtualPortfolioOrder(input: { ${sale} }) { success }`);
  const all = page.getByRole('button', { name: 'Redeem all' });
  await all.click();
  await expect(page.getByText(/^What you hold of this fund has changed meanwhile/)).toBeVisible();
  await expect(page.getByLabel('Amount to redeem')).toHaveAttribute('placeholder', '7500.00');
  await all.click();
  await expect(page.getByText('Redemption order placed')).toBeVisible();
});

test('a practice sale that never arrived is not mistaken for one of the same amount in another folio', async ({
  page,
  journey,
}) => {
  await page.clock.install();
  await practise(journey);
  const holdings = [{ fund: FUND, folio: OTHER_FOLIO, units: 200, daysAgo: 400 }];
  await journey.arrange('nina', { practice: { holdings } });
  await journey.start('nina');
  await journey.open('VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE', { ...PLACE, folioNumber: OTHER_FOLIO });
  await expect(page.getByText(`Folio ${OTHER_FOLIO}`)).toBeVisible();
  await expect(page.getByText('₹ 5,000.00')).toBeVisible();
  await page.getByLabel('Amount to redeem').fill('1500');
  const sale = `orderType: REDEMPTION_ORDER, productId: ${FUND}, folioNumber: "${FOLIO}", amount: 1500`;
  await page.route('**/*', async (route) => {
    if (!route.request().postData()?.includes('mutation PlaceVirtualfFolioOrder')) return route.fallback();
    await journey.onOtherDevice('nina', `placeVirtualPortfolioOrder(input: { ${sale} }) { success }`);
    await route.abort();
  });
  await page.getByRole('button', { name: 'Redeem', exact: true }).click();
  await journey.advanceUntil(page.getByText(/Order could not be placed. Please try again later.$/));
});
