import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { androidProjectProblems } from './androidProject';
import { findBrowser } from './browser';
import { firstDownloadProblems } from './firstDownload';
import { nativeProject } from './nativeProject';
import { run } from './run';
import { buildWhenStale, EXPO_ENVIRONMENT } from './webBuild';

/**
 * `npm run test:all`: all that must pass before a change is merged. `npm test` only plays the main ones of the journeys.
 * Each step prints a line, and its output if it fails.
 */
const playsAll = process.argv[2] === 'all';

interface Tests {
  passed: number;
  failed: number;
  /** Tests that passed only when repeated. The cause is a race that must be fixed. */
  flaky?: string[];
}

interface Step {
  name: string;
  /** Rejects with the output if the step fails. A step that runs tests resolves with their numbers. */
  run: () => Promise<Tests | undefined>;
}

class Failure extends Error {
  constructor(
    output: string,
    readonly tests?: Tests,
  ) {
    super(output);
  }
}

const REPORTS = resolve('.cache/reports');

/** A step that passes if its command does. */
function commandStep(name: string, command: string): Step {
  return {
    name,
    async run() {
      await run(command, { env: EXPO_ENVIRONMENT });
      return undefined;
    },
  };
}

/** How many are played. */
let journeys = 0;

/** Journeys take most of the time, so each hundred of them prints a line. */
function sayProgress(): (line: string) => void {
  let done = 0;
  return (line) => {
    journeys ||= Number(/^Running (\d+) tests/.exec(line)?.[1] ?? 0);
    if (!/^ +[✓✘] /.test(line) || line.includes('(retry #')) return;
    done += 1;
    if (done % 100 === 0) console.log(`… ${done} of ${journeys} journeys`);
  };
}

/** A step that runs tests. `count` reads their numbers from the report that the command writes. */
function testStep(
  name: string,
  command: string,
  report: string,
  count: (report: never) => Tests,
  onLine?: (line: string) => void,
): Step {
  return {
    name,
    async run() {
      rmSync(report, { force: true });
      const failure = await run(command, { onLine }).then(
        () => null,
        (error: Error) => error,
      );
      const numbers = existsSync(report) ? count(JSON.parse(readFileSync(report, 'utf8')) as never) : undefined;
      if (failure || !numbers || numbers.failed > 0) throw new Failure(failure?.message ?? 'No report.', numbers);
      return numbers;
    },
  };
}

const browser: Step = {
  name: 'A browser for the journeys',
  async run() {
    process.env.CHROMIUM_PATH = findBrowser();
    return undefined;
  },
};

const browserBuild: Step = {
  name: 'Browser build',
  async run() {
    await buildWhenStale();
    return undefined;
  },
};

const firstDownload: Step = {
  name: 'First download',
  async run() {
    const problems = firstDownloadProblems();
    if (problems.length > 0) throw new Failure(problems.join('\n'));
    return undefined;
  },
};

const androidProject: Step = {
  name: 'Native Android project',
  async run() {
    const problems = androidProjectProblems(await nativeProject());
    if (problems.length > 0) throw new Failure(problems.join('\n'));
    return undefined;
  },
};

const unitReport = join(REPORTS, 'vitest.json');
const phoneReport = join(REPORTS, 'phone.json');
const vitestReport = (file: string) => `--silent=passed-only --reporter=default --reporter=json --outputFile=${file}`;
const countTests = ({ numPassedTests, numFailedTests }: { numPassedTests: number; numFailedTests: number }) => ({
  passed: numPassedTests,
  failed: numFailedTests,
});
const journeyReport = join(REPORTS, 'journeys.json');
const chosen = playsAll ? '' : '--grep @main';

/** A group of journeys in Playwright's report: a file, or a `describe` in it. */
interface Suite {
  suites?: Suite[];
  specs?: { title: string; file: string; line: number; tests: { status: string }[] }[];
}

const flakyIn = ({ suites = [], specs = [] }: Suite): string[] => [
  ...specs
    .filter(({ tests }) => tests.some(({ status }) => status === 'flaky'))
    .map(({ file, line, title }) => `${file}:${line} ${title}`),
  ...suites.flatMap(flakyIn),
];

const countJourneys = (report: Suite & { stats: { expected: number; unexpected: number; flaky: number } }): Tests => ({
  passed: report.stats.expected + report.stats.flaky,
  failed: report.stats.unexpected,
  flaky: flakyIn(report),
});
const bundle = join(tmpdir(), `vontra-bundle-${process.pid}`);

/** Lanes run in parallel, the steps of a lane one after another. */
const LANES: Step[][] = [
  [
    browser,
    browserBuild,
    firstDownload,
    testStep(
      'Journeys in the browser',
      // A journey is repeated once, since it may fail because the machine was busy.
      `PLAYWRIGHT_JSON_OUTPUT_NAME=${journeyReport} npx playwright test ${chosen} --retries=1 --reporter=list,json`,
      journeyReport,
      countJourneys,
      sayProgress(),
    ),
  ],
  [
    commandStep('Generated code is fresh', 'npm run --silent codegen -- --check && npm run --silent icons -- --check'),
    commandStep('Format and lint', 'npx biome check .'),
    commandStep('Types for phones', 'npx tsc --noEmit -p tsconfig.json'),
    commandStep('Types for the browser', 'npx tsc --noEmit -p tsconfig.web.json'),
    testStep('Logic tests', `npx vitest run ${vitestReport(unitReport)}`, unitReport, countTests),
  ],
  [
    commandStep(
      'Android bundle',
      `npx expo export -p android --output-dir ${bundle}; code=$?; rm -rf ${bundle}; exit $code`,
    ),
    androidProject,
    testStep(
      'The app on a simulated phone',
      `npx vitest run --config phone/vitest.config.mts ${vitestReport(phoneReport)}`,
      phoneReport,
      countTests,
    ),
  ],
];

const total: Tests = { passed: 0, failed: 0 };
const failedSteps: string[] = [];

function printFlaky({ flaky = [] }: Partial<Tests> = {}): void {
  for (const test of flaky) console.log(`  held only at its second try: ${test}`);
}

async function runStep({ name, run }: Step): Promise<void> {
  const start = Date.now();
  const say = (mark: string, detail = '') =>
    console.log(`${mark} ${name}${detail}, ${((Date.now() - start) / 1000).toFixed(0)} s`);
  try {
    const numbers = await run();
    total.passed += numbers?.passed ?? 0;
    say('✓', numbers && `: ${numbers.passed} passed`);
    printFlaky(numbers);
  } catch (error) {
    const numbers = error instanceof Failure ? error.tests : undefined;
    total.passed += numbers?.passed ?? 0;
    // A step without tests, or one that failed before its tests ran, counts as one failure.
    total.failed += numbers?.failed || 1;
    failedSteps.push(name);
    say('✗', ' failed');
    printFlaky(numbers);
    console.log(error instanceof Error ? error.message : error);
  }
}

async function main(): Promise<void> {
  mkdirSync(REPORTS, { recursive: true });
  await Promise.all(
    LANES.map(async (lane) => {
      for (const step of lane) await runStep(step);
    }),
  );
  if (failedSteps.length > 0) console.log(`\nWhat failed is printed above: ${failedSteps.join(', ')}.`);
  console.log(`\n${total.passed} passed, ${total.failed} failed`);
  if (!playsAll) console.log(`Only the ${journeys} main journeys were played. "npm run test:all" plays all.`);
  process.exitCode = total.failed > 0 ? 1 : 0;
}

main();
