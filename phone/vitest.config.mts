import { defineConfig } from 'vitest/config';

/** One phone after the other, on the app's scripts as they go into the Android build. */
export default defineConfig({
  test: {
    include: ['phone/**/*.test.ts'],
    environment: 'node',
    globalSetup: './phone/buildScripts.ts',
    testTimeout: 90_000,
    hookTimeout: 60_000,
    // A second, the usual limit, is nothing on a busy machine.
    expect: { poll: { timeout: 20_000 } },
    fileParallelism: false,
  },
});
