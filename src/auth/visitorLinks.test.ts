import { expect, it, vi } from 'vitest';

vi.mock('@/platform/origin', () => ({ sandboxOrigin: 'http://sandbox' }));
const { keptResetLink, openVisitorLink, visitorDestination } = await import('./visitorLinks');

const mailed = (record: unknown) =>
  `https://go.example/forgotPassword?data=${Buffer.from(JSON.stringify(record)).toString('base64url')}`;

it.each([
  ['https://go.example/budget-2023', { route: 'BUDGET_ROUTE', params: { year: 2023 } }],
  ['https://go.example/budget?from=mail', { route: 'BUDGET_ROUTE', params: { year: 2026 } }],
  ['/paytax/calculator', { route: 'WEB_SCREEN', params: { title: 'Tax Calculator' } }],
  ['https://go.example/forgotPassword?data=%%%', { route: 'PASSWORD_RESET_ROUTE', resetLink: null }],
  [mailed({ username: 'a@b.in' }), { route: 'PASSWORD_RESET_ROUTE', resetLink: null }],
])('leads a visitor from %s', (url, destination) => {
  expect(visitorDestination(url, 2026)).toMatchObject(destination);
});

it.each(['https://go.example/dashboard', 'https://go.example/forgotPassword', ''])(
  'has no destination for "%s"',
  (url) => {
    expect(visitorDestination(url)).toBeUndefined();
  },
);

it('keeps the token of a reset link out of the parameters', () => {
  const opened: unknown[] = [];
  const push = (...destination: unknown[]) => void opened.push(destination);
  const link = { username: 'asha@example.in', token: 'a-b_c~>?' };
  expect(openVisitorLink(mailed(link), { push, navigate: push })).toBe(true);
  expect(opened).toEqual([['PASSWORD_RESET_ROUTE']]);
  expect(keptResetLink()).toEqual(link);
});
