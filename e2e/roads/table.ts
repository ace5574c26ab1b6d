import type { Reporter, TestCase, TestResult } from '@playwright/test/reporter';
import { ROADS } from './index';
import { DISTURBANCE_NAMES, type DisturbanceName } from './road';

interface Played {
  road: string;
  disturbance: string;
  operation?: string;
  /** None where it held. */
  broke: string[];
  /** The driver itself came to a stop: what it says of the app is worth nothing. */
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

/** A row for each road, a column for each disturbance, and below it what broke. */
export default class Table implements Reporter {
  private readonly played: Played[] = [];

  onBegin(_config: unknown, suite: { allTests(): TestCase[] }) {
    console.log(`Playing ${suite.allTests().length} pairs …`);
  }

  onTestEnd(test: TestCase, { status, duration, errors, annotations }: TestResult) {
    const [road = '', disturbance = '', operation] = test.title.split(' | ');
    const broke = annotations.flatMap(({ type, description }) => (type === 'break' && description) || []);
    const hasStopped = status !== 'passed' && broke.length === 0;
    const stopped = hasStopped
      ? plain(errors[0]?.message ?? status)
          .split('\n')
          .slice(0, 6)
          .join(' ')
      : undefined;
    this.played.push({ road, disturbance, operation, broke, stopped, milliseconds: duration });
    if (this.played.length % 50 === 0) console.log(`${this.played.length} played, ${this.bad().length} broke`);
  }

  private bad(): Played[] {
    return this.played.filter(({ broke, stopped }) => broke.length > 0 || stopped);
  }

  private mark(road: string, disturbance: DisturbanceName): string {
    if (ROADS.find(({ name }) => name === road)?.never?.[disturbance]) return NEVER;
    const played = this.played.filter((pair) => pair.road === road && pair.disturbance === disturbance);
    if (played.some(({ broke }) => broke.length > 0)) return BROKE;
    if (played.some(({ stopped }) => stopped)) return STOPPED;
    return played.length > 0 ? HELD : ' ';
  }

  private rows(): string[][] {
    const columns = DISTURBANCE_NAMES.filter((name) => this.played.some(({ disturbance }) => disturbance === name));
    const [groups, names] = [0, 1].map((part) => columns.map((name) => name.split(': ')[part] ?? ''));
    const heads = groups!.map((group, index) => (group === groups![index - 1] ? '' : group));
    const roads = ROADS.filter(({ name }) => this.played.some(({ road }) => road === name));
    return [
      ['', ...heads],
      ['', ...names!],
      ...roads.map(({ name }) => [name, ...columns.map((column) => this.mark(name, column))]),
    ];
  }

  onEnd() {
    const rows = this.rows();
    const widths = rows[0]!.map((_, column) => Math.max(...rows.map((row) => row[column]!.length)));
    // Two errands have no column.
    for (const row of widths.length > 1 ? rows : [])
      console.log(row.map((cell, column) => cell.padEnd(widths[column]! + 1)).join(' '));
    for (const { road, disturbance, operation, broke, stopped } of this.bad()) {
      console.log(`\n${road}, ${disturbance}${operation ? ` (${operation})` : ''}`);
      for (const line of broke) console.log(`  ${line}`);
      if (stopped) console.log(`  the driver stopped: ${stopped}`);
    }
    const seconds = this.played.reduce((all, { milliseconds }) => all + milliseconds, 0) / 1000;
    const each = (seconds / Math.max(1, this.played.length)).toFixed(1);
    console.log(`\n${this.played.length} pairs, ${this.bad().length} broke; ${each} s of a worker for each.`);
    console.log(`${HELD} holds  ${BROKE} breaks a rule  ${STOPPED} could not be played  ${NEVER} can't occur`);
  }
}
