import { beforeEach, expect, it, vi } from 'vitest';
import { FunnelMetrics } from './funnelMetrics';

const sent = vi.hoisted(() => [] as { address: string; headers: Record<string, string> }[]);

vi.mock('@/platform/http', () => ({
  httpFetch: async (address: string, { headers }: { headers: Record<string, string> }) => {
    sent.push({ address, headers });
    throw new Error('offline');
  },
}));

beforeEach(() => {
  vi.spyOn(console, 'debug').mockImplementation(() => undefined);
  sent.length = 0;
});

it('names the signed-in user by the session, and a visitor by the e-mail that was typed', () => {
  FunnelMetrics.init('Vontra', 'https://tallix.example', 's1');
  FunnelMetrics.setLoggedOutFlowEmail('a+b@c.in');
  FunnelMetrics.funnelMetrics({ action: 'x', browserversion: '3.4.0-212' });
  FunnelMetrics.reset();
  FunnelMetrics.funnelMetrics({ action: 'Pay ₹', label: '', referrer: undefined });
  expect(sent).toEqual([
    {
      address: 'https://tallix.example/funnelmetrics?action=x&browserversion=3.4.0-212',
      headers: { 'User-Agent': 'Vontra tallix-filing-Vontra/3.4.0-212', Cookie: 'sid=s1' },
    },
    {
      address: 'https://tallix.example/funnelmetrics?action=Pay%20%E2%82%B9&label=&email=a%2Bb%40c.in',
      headers: expect.objectContaining({ Cookie: '' }),
    },
  ]);
});
