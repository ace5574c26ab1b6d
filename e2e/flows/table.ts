import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter';
import { DISTURBANCE_NAMES, type DisturbanceName } from './flow';
import { FLOWS } from './index';

interface Played {
  flow: string;
  disturbance: string;
  operation?: string;
  /** The broken rules. */
  broke: string[];
  /** Why the test could not go on, which says nothing about the app. */
  stopped?: string;
  milliseconds: number;
}

const HELD = '·';
const BROKE = '✗';
const STOPPED = '!';
const NEVER = '-';

const plain = (text = '') =>
  // biome-ignore lint/suspicious/noControlCharactersInRegex: the runner colours its errors.
  text.replace(/\u001b\[\d+m/g, '');

/** A row for each flow, a column for each disturbance, and below them the broken rules. */
export default class Table implements Reporter {
  private readonly played: Played[] = [];

  onBegin(_config: unknown, suite: { allTests(): TestCase[] }) {
    console.log(`Playing ${suite.allTests().length} tests …`);
  }

  onTestEnd(test: TestCase, { status, duration, errors, annotations }: TestResult) {
    const [flow = '', disturbance = '', operation] = test.title.split(' | ');
    const broke = annotations.flatMap(({ type, description }) => (type === 'break' && description) || []);
    const hasStopped = status !== 'passed' && broke.length === 0;
    const stopped = hasStopped
      ? plain(errors[0]?.message ?? status)
          .split('\n')
          .slice(0, 6)
          .join(' ')
      : undefined;
    this.played.push({ flow, disturbance, operation, broke, stopped, milliseconds: duration });
    if (this.played.length % 50 === 0) console.log(`${this.played.length} played, ${this.bad().length} failed`);
  }

  private bad(): Played[] {
    return this.played.filter(({ broke, stopped }) => broke.length > 0 || stopped);
  }

  private mark(flow: string, disturbance: DisturbanceName): string {
    if (FLOWS.find(({ name }) => name === flow)?.never?.[disturbance]) return NEVER;
    const played = this.played.filter((pair) => pair.flow === flow && pair.disturbance === disturbance);
    if (played.some(({ broke }) => broke.length > 0)) return BROKE;
    if (played.some(({ stopped }) => stopped)) return STOPPED;
    return played.length > 0 ? HELD : ' ';
  }

  private rows(): string[][] {
    const columns = DISTURBANCE_NAMES.filter((name) => this.played.some(({ disturbance }) => disturbance === name));
    const [groups, names] = [0, 1].map((part) => columns.map((name) => name.split(': ')[part] ?? ''));
    const heads = groups!.map((group, index) => (group === groups![index - 1] ? '' : group));
    const flows = FLOWS.filter(({ name }) => this.played.some(({ flow }) => flow === name));
    return [
      ['', ...heads],
      ['', ...names!],
      ...flows.map(({ name }) => [name, ...columns.map((column) => this.mark(name, column))]),
    ];
  }

  onEnd() {
    const rows = this.rows();
    const widths = rows[0]!.map((_, column) => Math.max(...rows.map((row) => row[column]!.length)));
    // Pairs of flows have no columns.
    for (const row of widths.length > 1 ? rows : [])
      console.log(row.map((cell, column) => cell.padEnd(widths[column]! + 1)).join(' '));
    for (const { flow, disturbance, operation, broke, stopped } of this.bad()) {
      console.log(`\n${flow}, ${disturbance}${operation ? ` (${operation})` : ''}`);
      for (const line of broke) console.log(`  ${line}`);
      if (stopped) console.log(`  could not go on: ${stopped}`);
    }
    const seconds = this.played.reduce((all, { milliseconds }) => all + milliseconds, 0) / 1000;
    const each = (seconds / Math.max(1, this.played.length)).toFixed(1);
    console.log(`\n${this.played.length} tests, ${this.bad().length} failed; ${each} s each.`);
    console.log(`${HELD} passes  ${BROKE} breaks a rule  ${STOPPED} could not go on  ${NEVER} can't occur`);
  }
}
