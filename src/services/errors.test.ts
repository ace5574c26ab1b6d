import { beforeEach, expect, it, vi } from 'vitest';

const phone = vi.hoisted(() => ({ version: '2.3.1-staging', label: null as string | null }));
const reporter = vi.hoisted(() => ({ start: vi.fn(), report: vi.fn(), clearBreadcrumbs: vi.fn() }));

vi.mock('@/platform/device', () => ({
  device: {
    bundleId: 'in.vontra.app',
    buildNumber: '212',
    get version() {
      return phone.version;
    },
  },
}));
vi.mock('@/platform/scriptUpdates', () => ({ installedUpdateLabel: async () => phone.label }));
vi.mock('@/platform/errorReporter', () => ({ errorReporter: reporter }));

beforeEach(() => vi.resetModules());

it.each([
  [null, 'in.vontra.app@2.3.1+212', undefined, {}],
  ['U7', 'in.vontra.app@2.3.1+codepush:U7', '212', { codepush: 'U7' }],
])('names the release that runs, with the update %s', async (label, release, dist, tags) => {
  phone.label = label;
  const { initSentry } = await import('./errors');
  await initSentry();
  const options = reporter.start.mock.lastCall?.[0];
  expect({ release: options.release, dist: options.dist, tags: options.tags }).toEqual({ release, dist, tags });
  // What the service collects by itself, such as the addresses of requests, is cleaned as well.
  expect(options.clean({ pan: 'ABCDE1234F', city: 'Pune' })).toEqual({ city: 'Pune' });
});

it('reports for the last known e-mail until the user signs out, each report with its own extras', async () => {
  const { logError, resetUserEmail, setUserEmail } = await import('./errors');
  const failure = new Error('No answer');
  setUserEmail('a@b.in');
  setUserEmail('');
  logError(failure, { caughtBy: 'graphQlLink', otp: '123456' });
  resetUserEmail();
  logError(failure);
  expect(reporter.report.mock.calls.map(([report]) => report)).toEqual([
    { error: failure, level: 'error', userEmail: 'a@b.in', extras: { caughtBy: 'graphQlLink' } },
    { error: failure, level: 'error', userEmail: 'UNKNOWN', extras: {} },
  ]);
});
