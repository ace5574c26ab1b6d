import type { Browser, Page } from 'playwright-core';

interface TraceEvent {
  name: string;
  ph: string;
  pid: number;
  tid: number;
  /** Processor time of the thread in microseconds. It does not count while other programs have the processor. */
  tdur?: number;
  args: { name?: string };
}

/** Processor time of a page's main thread in milliseconds: all tasks, and the longest one, which blocks frames. */
export interface Work {
  total: number;
  longest: number;
}

/** Measures the main thread during an action. The load of the machine hardly changes the result. */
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
  // Other pages are idle, so the busiest main thread is that of this page.
  return work.reduce((most, one) => (one.total > most.total ? one : most), { total: 0, longest: 0 });
}
