import { type Bench, openPhone, startAs } from './bench';
import { alternate, type Figures, printRatios } from './report';
import { workDuring } from './tasks';

const RUNS = 5;
const FUNDS = [433, 648, 68];
const TEN_YEARS = 3600;

async function openDashboard(bench: Bench, folios: number): Promise<Figures> {
  const sips = Array.from({ length: folios }, (_, place) => ({
    fund: FUNDS[place % FUNDS.length],
    folio: `77${place}`,
    daysAgo: TEN_YEARS,
    amount: 1000,
  }));
  await bench.sandbox.ask('arrange', { person: 'asha', afresh: true, sips });
  const page = await openPhone(bench);
  await startAs(bench, page, 'asha');
  const { total } = await workDuring(bench.browser, page, async () => {
    await page.getByRole('tab', { name: 'Dashboard' }).click();
    await page.getByRole('button', { name: `My Investments (${folios})` }).waitFor();
  });
  await page.context().close();
  return { 'work of the app ms': total };
}

/** Compares a dashboard of 300 folios with one of 3. Each folio has ten years of SIP instalments. */
export async function benchDashboard(bench: Bench): Promise<void> {
  const cases = await alternate(RUNS, ['3 folios', '300 folios'], (name) =>
    openDashboard(bench, Number.parseInt(name, 10)),
  );
  printRatios('Dashboard, opened', cases);
}
