import { expect, it, vi } from 'vitest';
import { mailtoLink } from './mailtoLink';
import { getSupportEmailBody } from './supportMail';

const installed = vi.hoisted(() => ({ userId: null as string | null, update: null as string | null }));
vi.mock('@/platform/device', () => ({
  device: { brand: 'Nokia', model: 'G42', version: '2.1.0', buildNumber: '77' },
}));
vi.mock('./codeUpdate', () => ({ getCodePushVersion: async () => installed.update }));
vi.mock('./userId', () => ({ getUserId: async () => installed.userId }));

it('tells the support who writes and from which build', async () => {
  const start = "\n\n---Please don't remove this information--- \n id: ";
  expect(await getSupportEmailBody()).toBe(`${start} \n Device: Nokia G42 Version: 2.1.0-77`);
  Object.assign(installed, { userId: 'u1', update: 'v5' });
  expect(await getSupportEmailBody()).toBe(`${start}u1 \n Device: Nokia G42 Version: 2.1.0-77-v5`);
});

it('lets no text add a field to a mail or cut it short', () => {
  const link = mailtoLink({ to: 'a@b.in?bcc=x@y.in', subject: 'Tax & more?', body: 'Hello #1&cc=z@y.in\nBye' });
  const address = new URL(link);
  expect(decodeURIComponent(address.pathname)).toBe('a@b.in?bcc=x@y.in');
  expect([...address.searchParams]).toEqual([
    ['subject', 'Tax & more?'],
    ['body', 'Hello #1&cc=z@y.in\nBye'],
  ]);
  expect(mailtoLink({ to: 'help@vontra.example' })).toBe('mailto:help@vontra.example');
});
