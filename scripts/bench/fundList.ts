import type { GetFundsForCategoryMutation } from '@/funds/lists/documents.generated';
import { type Bench, changeAnswers, openPhone, scroll, startAs } from './bench';
import { alternate, type Figures, printRatios } from './report';
import { workDuring } from './tasks';

const RUNS = 3;
const STEPS = 40;
const CATEGORY = { title: 'Equity', category: 'Equity', subCategories: [] };

type Funds = NonNullable<NonNullable<GetFundsForCategoryMutation['getFundsForCategory']>['funds']>;

async function openList(bench: Bench, count: number): Promise<Figures> {
  const page = await openPhone(bench);
  await changeAnswers<GetFundsForCategoryMutation>(page, 'getFundsForCategory', ({ getFundsForCategory }) => {
    const loaded = (getFundsForCategory?.funds ?? []) as Funds;
    const funds = Array.from({ length: count }, (_, place) => ({
      ...loaded[place % loaded.length]!,
      productId: 100_000 + place,
    }));
    Object.assign(getFundsForCategory ?? {}, { funds, availablePages: 1 });
  });
  await startAs(bench, page, 'asha');
  const opening = await workDuring(bench.browser, page, async () => {
    await bench.sandbox.ask('open', { route: 'MF_CATEGORY_LISTING_SCREEN', params: { fundType: CATEGORY } });
    await page.getByText('Min', { exact: false }).filter({ visible: true }).first().waitFor();
  });
  const scrolling = await workDuring(bench.browser, page, () => scroll(page, STEPS));
  await page.context().close();
  return { 'opening ms': opening.total, 'scrolling ms': scrolling.total, 'longest task ms': scrolling.longest };
}

/** Compares the main thread's work for a list of 1,000 funds with that for 100. */
export async function benchFundList(bench: Bench): Promise<void> {
  const cases = await alternate(RUNS, ['100 funds', '1000 funds'], (name) =>
    openList(bench, Number.parseInt(name, 10)),
  );
  printRatios(`List of funds, scrolled ${STEPS} steps`, cases);
}
