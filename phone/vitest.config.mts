import { resolve } from 'node:path';
import { defineConfig } from 'vitest/config';

/** Runs the bundle of the Android build on simulated phones. */
export default defineConfig({
  resolve: { alias: { '@': resolve('src') } },
  test: {
    include: ['phone/**/*.test.ts'],
    environment: 'node',
    globalSetup: './phone/buildScripts.ts',
    setupFiles: ['scripts/fixedDay.ts'],
    testTimeout: 90_000,
    hookTimeout: 60_000,
    // The default of one second is too short on a busy machine.
    expect: { poll: { timeout: 20_000 } },
    maxWorkers: 3,
  },
});
