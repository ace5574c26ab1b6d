import type { FeedData } from '@/home/feed/types';
import { type Bench, changeAnswers, openPhone, scroll, startAs } from './bench';
import { alternate, type Figures, printRatios } from './report';
import { workDuring } from './tasks';

const RUNS = 3;
const STEPS = 40;
/** Cards with a video are left out, since the sandbox's player would run in the same main thread. */
const VIDEO = 'C20';

type Section = NonNullable<NonNullable<FeedData['homeCards']>[number]>;

const hasVideo = ({ rows }: Section) => rows?.some((row) => row?.cards?.some((card) => card?.type === VIDEO)) ?? false;

/** Repeats the person's sections up to `count`, and gives each card a new id. */
function repeated(sections: readonly Section[], count: number): Section[] {
  const withoutVideo = sections.filter((section) => !hasVideo(section));
  return Array.from({ length: count }, (_, place) => {
    const section = structuredClone(withoutVideo[place % withoutVideo.length]!);
    for (const card of section.rows?.flatMap((row) => row?.cards ?? []) ?? []) {
      if (card) Object.assign(card, { id: `${card.id}-${place}` });
    }
    return section;
  });
}

async function scrollFeed(bench: Bench, sections: number): Promise<Figures> {
  const page = await openPhone(bench);
  await changeAnswers<{ homeScreenV2: { data: FeedData } }>(page, 'GetHomeScreen', ({ homeScreenV2: { data } }) => {
    const loaded = data.homeCards?.filter((section) => section !== null) ?? [];
    Object.assign(data, { homeCards: repeated(loaded, sections) });
  });
  await startAs(bench, page, 'asha');
  await page.getByText('Hello Asha').waitFor();
  // Lets the cards' code run once before the measurement.
  await scroll(page, STEPS / 4);
  const { longest, total } = await workDuring(bench.browser, page, () => scroll(page, STEPS));
  await page.context().close();
  return { 'longest task ms': longest, 'all tasks ms': total };
}

/** Compares a feed of 60 sections with one of 30. A task of 12 ms takes 50 on a processor that is four times slower. */
export async function benchHomeScroll(bench: Bench): Promise<void> {
  const cases = await alternate(RUNS, ['30 sections', '60 sections'], (name) =>
    scrollFeed(bench, Number.parseInt(name, 10)),
  );
  printRatios(`Home's feed, scrolled ${STEPS} steps`, cases);
}
