import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { complaintsOfProject } from './androidProject';
import { findBrowser } from './browser';
import { complaintsOfStart } from './firstDownload';
import { nativeProject } from './nativeProject';
import { run } from './run';
import { buildWhenStale, EXPO_ENVIRONMENT } from './webBuild';

/** Everything that has to hold before a change is good. Each step prints one line, and its whole output if it fails. */

interface Tests {
  passed: number;
  failed: number;
  /** Tests that held only at their second try: a race, to be mended at its cause. */
  wavered?: string[];
}

interface Step {
  name: string;
  /** Rejects with what to read when the step fails; a step that runs tests resolves with their numbers. */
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

/** A step that either holds or not. */
function holds(name: string, command: string): Step {
  return {
    name,
    async run() {
      await run(command, { env: EXPO_ENVIRONMENT });
      return undefined;
    },
  };
}

/** A step that runs tests and writes a report, from which `count` reads their numbers. */
function tests(name: string, command: string, report: string, count: (report: never) => Tests): Step {
  return {
    name,
    async run() {
      rmSync(report, { force: true });
      const failure = await run(command).then(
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
    const complaints = complaintsOfStart();
    if (complaints.length > 0) throw new Failure(complaints.join('\n'));
    return undefined;
  },
};

const androidProject: Step = {
  name: 'Native Android project',
  async run() {
    const complaints = complaintsOfProject(await nativeProject());
    if (complaints.length > 0) throw new Failure(complaints.join('\n'));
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

/** A group of journeys, as the report has them: a file, or a `describe` within it. */
interface Suite {
  suites?: Suite[];
  specs?: { title: string; file: string; line: number; tests: { status: string }[] }[];
}

const waveredIn = ({ suites = [], specs = [] }: Suite): string[] => [
  ...specs
    .filter(({ tests }) => tests.some(({ status }) => status === 'flaky'))
    .map(({ file, line, title }) => `${file}:${line} ${title}`),
  ...suites.flatMap(waveredIn),
];

const countJourneys = (report: Suite & { stats: { expected: number; unexpected: number; flaky: number } }): Tests => ({
  passed: report.stats.expected + report.stats.flaky,
  failed: report.stats.unexpected,
  wavered: waveredIn(report),
});
const bundle = join(tmpdir(), `vontra-bundle-${process.pid}`);

/** The lanes run side by side, the steps of a lane one after the other. */
const LANES: Step[][] = [
  [
    browser,
    browserBuild,
    firstDownload,
    tests(
      'Journeys in the browser',
      // A machine that stalls for a moment must not hold up a change; a journey that fails twice does.
      `PLAYWRIGHT_JSON_OUTPUT_NAME=${journeyReport} npx playwright test --retries=1 --reporter=list,json`,
      journeyReport,
      countJourneys,
    ),
  ],
  [
    holds('Generated code is fresh', 'npm run --silent codegen -- --check && npm run --silent icons -- --check'),
    holds('Format and lint', 'npx biome check .'),
    holds('Types for phones', 'npx tsc --noEmit -p tsconfig.json'),
    holds('Types for the browser', 'npx tsc --noEmit -p tsconfig.web.json'),
    tests('Logic tests', `npx vitest run ${vitestReport(unitReport)}`, unitReport, countTests),
  ],
  [
    holds('Android bundle', `npx expo export -p android --output-dir ${bundle}; code=$?; rm -rf ${bundle}; exit $code`),
    androidProject,
    tests(
      'The app on a played phone',
      `npx vitest run --config phone/vitest.config.mts ${vitestReport(phoneReport)}`,
      phoneReport,
      countTests,
    ),
  ],
];

const total: Tests = { passed: 0, failed: 0 };
const failedSteps: string[] = [];

function tellWavered({ wavered = [] }: Partial<Tests> = {}): void {
  for (const test of wavered) console.log(`  held only at its second try: ${test}`);
}

async function take({ name, run }: Step): Promise<void> {
  const start = Date.now();
  const say = (mark: string, detail = '') =>
    console.log(`${mark} ${name}${detail}, ${((Date.now() - start) / 1000).toFixed(0)} s`);
  try {
    const numbers = await run();
    total.passed += numbers?.passed ?? 0;
    say('✓', numbers && `: ${numbers.passed} passed`);
    tellWavered(numbers);
  } catch (error) {
    const numbers = error instanceof Failure ? error.tests : undefined;
    total.passed += numbers?.passed ?? 0;
    // A step without tests, or one that broke before its tests could fail, counts as one.
    total.failed += numbers?.failed || 1;
    failedSteps.push(name);
    say('✗', ' failed');
    tellWavered(numbers);
    console.log(error instanceof Error ? error.message : error);
  }
}

async function main(): Promise<void> {
  mkdirSync(REPORTS, { recursive: true });
  await Promise.all(
    LANES.map(async (lane) => {
      for (const step of lane) await take(step);
    }),
  );
  if (failedSteps.length > 0) console.log(`\nWhat failed is printed above: ${failedSteps.join(', ')}.`);
  console.log(`\n${total.passed} passed, ${total.failed} failed`);
  process.exitCode = total.failed > 0 ? 1 : 0;
}

main();
