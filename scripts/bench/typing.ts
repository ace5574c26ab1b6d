import { type Bench, openPhone, startAs } from './bench';
import { alternate, type Figures, printRatios } from './report';
import { workDuring } from './tasks';

const RUNS = 3;
const KEYS = '1234567';
/** Wait until the rest of the form is drawn and the code for the first key has run. */
const SETTLED = 2000;
/** The tax return's forms with the fewest and the most fields. */
const FORMS = { 'small form': 'TdsSalaryForm', 'largest form': 'OtherIncomeForm' };

async function type(bench: Bench, canvas: string): Promise<Figures> {
  const page = await openPhone(bench);
  await startAs(bench, page, 'nina');
  await bench.sandbox.ask('open', { route: 'FILING_ROUTE', params: { initialRoute: canvas } });
  const field = page.getByRole('textbox').filter({ visible: true }).first();
  await field.click();
  await field.pressSequentially('1');
  await page.waitForTimeout(SETTLED);
  const { total, longest } = await workDuring(bench.browser, page, () => field.pressSequentially(KEYS, { delay: 100 }));
  await page.context().close();
  return { 'longest task ms': longest, 'work for a key ms': total / KEYS.length };
}

/** Compares typing in the largest and the smallest form. 16 ms for a key become 100 on a processor six times slower. */
export async function benchTyping(bench: Bench): Promise<void> {
  const names = Object.keys(FORMS) as (keyof typeof FORMS)[];
  printRatios('Typing in a tax return', await alternate(RUNS, names, (name) => type(bench, FORMS[name])));
}
