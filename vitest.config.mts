import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    include: ['src/**/*.test.ts', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
    environment: 'node',
    // Rejects formats of dates that the phone's engine can't parse.
    setupFiles: ['phone/engineDates.js', 'scripts/fixedDay.ts'],
    // Generous, so that a busy machine does not fail a test.
    testTimeout: 30_000,
    hookTimeout: 90_000,
  },
});
