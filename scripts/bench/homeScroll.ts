import type { FeedData } from '@/home/feed/types';
import { type Bench, changeAnswers, openPhone, scroll, startAs } from './bench';
import { type Figures, inTurn, printRatios } from './report';
import { workDuring } from './tasks';

const RUNS = 3;
const STEPS = 40;
/** The player of a video would run beside the app; the sandbox's own runs in it. */
const VIDEO = 'C20';

type Section = NonNullable<NonNullable<FeedData['homeCards']>[number]>;

const hasVideo = ({ rows }: Section) => rows?.some((row) => row?.cards?.some((card) => card?.type === VIDEO)) ?? false;

/** The person's own sections again and again, each card under an id of its own. */
function repeated(sections: readonly Section[], count: number): Section[] {
  const own = sections.filter((section) => !hasVideo(section));
  return Array.from({ length: count }, (_, place) => {
    const section = structuredClone(own[place % own.length]!);
    for (const card of section.rows?.flatMap((row) => row?.cards ?? []) ?? []) {
      if (card) Object.assign(card, { id: `${card.id}-${place}` });
    }
    return section;
  });
}

async function scrollFeed(bench: Bench, sections: number): Promise<Figures> {
  const page = await openPhone(bench);
  await changeAnswers<{ homeScreenV2: { data: FeedData } }>(page, 'GetHomeScreen', ({ homeScreenV2: { data } }) => {
    const own = data.homeCards?.filter((section) => section !== null) ?? [];
    Object.assign(data, { homeCards: repeated(own, sections) });
  });
  await startAs(bench, page, 'asha');
  await page.getByText('Hello Asha').waitFor();
  // The first cards also run their code for the first time.
  await scroll(page, STEPS / 4);
  const { longest, total } = await workDuring(bench.browser, page, () => scroll(page, STEPS));
  await page.context().close();
  return { 'longest task ms': longest, 'all tasks ms': total };
}

/** A feed of 60 sections beside one of 30. A task of 12 ms holds a processor that is four times slower for 50. */
export async function benchHomeScroll(bench: Bench): Promise<void> {
  const cases = await inTurn(RUNS, ['30 sections', '60 sections'], (name) =>
    scrollFeed(bench, Number.parseInt(name, 10)),
  );
  printRatios(`Home's feed, scrolled ${STEPS} steps`, cases);
}
