import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    include: ['src/**/*.test.ts', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
    environment: 'node',
    // What the phone can't read must not pass here.
    setupFiles: ['phone/engineDates.js'],
    // A machine that stalls for a moment must not hold up a change.
    testTimeout: 30_000,
    hookTimeout: 90_000,
  },
});
