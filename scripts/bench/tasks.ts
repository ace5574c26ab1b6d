import type { Browser, Page } from 'playwright-core';

interface TraceEvent {
  name: string;
  ph: string;
  pid: number;
  tid: number;
  /** Microseconds of the thread's own clock, which stands while other programs have the processor. */
  tdur?: number;
  args: { name?: string };
}

/** What a page's main thread did meanwhile, by its own clock, in milliseconds. No frame comes while a task runs. */
export interface Work {
  total: number;
  longest: number;
}

/** Follows the main thread through an action. A machine that is busy with other things does not change the figures much. */
export async function workDuring(browser: Browser, page: Page, action: () => Promise<unknown>): Promise<Work> {
  await browser.startTracing(page, { categories: ['toplevel', 'disabled-by-default-devtools.timeline', '__metadata'] });
  await action();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
  const mains = traceEvents.filter(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain');
  const work = mains.map(({ pid, tid }) => {
    const tasks = traceEvents
      .filter((event) => event.pid === pid && event.tid === tid && event.name === 'RunTask')
      .map(({ tdur = 0 }) => tdur / 1000);
    return { total: tasks.reduce((sum, task) => sum + task, 0), longest: Math.max(0, ...tasks) };
  });
  // Other pages of the browser stand still.
  return work.reduce((most, one) => (one.total > most.total ? one : most), { total: 0, longest: 0 });
}
