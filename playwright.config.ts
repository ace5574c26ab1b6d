import { defineConfig } from '@playwright/test';
import { browserOptions } from './scripts/browser';

// Dates in the journeys must mean the same day in the browser and in the sandbox.
process.env.TZ = 'Asia/Kolkata';

/** The screen is that of a medium-sized phone. Each worker starts its own sandbox, see `e2e/journey.ts`. */
export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/test-results',
  globalSetup: './scripts/beforeJourneys.ts',
  fullyParallel: true,
  workers: process.env.JOURNEY_WORKERS ? Number(process.env.JOURNEY_WORKERS) : 4,
  timeout: 90_000,
  expect: { timeout: 20_000 },
  forbidOnly: Boolean(process.env.CI),
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-IN',
    timezoneId: 'Asia/Kolkata',
    screenshot: 'only-on-failure',
    launchOptions: browserOptions(),
  },
});
