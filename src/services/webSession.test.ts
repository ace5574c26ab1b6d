import { expect, it, vi } from 'vitest';
import { webSession } from './webSession';

const jar = vi.hoisted(() => new Map<string, string>());
vi.mock('@/platform/origin', () => ({ sandboxOrigin: 'http://sandbox' }));
vi.mock('@/platform/cookies', () => ({
  cookies: {
    set: async (address: string, _name: string, value: string) => void jar.set(new URL(address).host, value),
    clear: async () => jar.clear(),
  },
}));

it('sets the session cookie for own pages only, and deletes it when the last one has closed', async () => {
  await webSession.open('http://sandbox/paytax', 's1');
  await webSession.open('http://elsewhere/paytax', 's1');
  expect([...jar]).toEqual([['sandbox', 's1']]);
  await webSession.close();
  // A page that replaces another one opens before the other one closes.
  await Promise.all([webSession.open('http://sandbox/pay', 's1'), webSession.close()]);
  expect(jar.size).toBe(1);
  // An open page keeps its cookie.
  await webSession.clean();
  expect(jar.size).toBe(1);
  await webSession.close();
  expect(jar.size).toBe(0);
});
