import { beforeEach, expect, it, vi } from 'vitest';
import { showNotification } from './showNotification';

const played = vi.hoisted(() => ({ shown: [] as object[], counted: 0 }));
vi.mock('@/services/platformChecks', () => ({ isAndroid: () => true }));
vi.mock('@/platform/notifications', () => ({ notifications: { show: async (it: object) => played.shown.push(it) } }));
vi.mock('@/platform/nativeModules', () => ({
  VontraNotificationModule: { pushNotificationViewEvent: () => (played.counted += 1) },
}));

beforeEach(() => Object.assign(played, { shown: [], counted: 0 }));

it.each<{ from: string; push: Record<string, string>; shown: object; counted: number }>([
  {
    from: 'the engagement service',
    push: { wzrk_pn: 'true', nt: 'Save tax', nm: 'Until March', wzrk_dl: '/taxcenter' },
    shown: { title: 'Save tax', body: 'Until March', data: { path: '/taxcenter' } },
    counted: 1,
  },
  {
    from: 'the server',
    push: { src: 'save', title: 'Order placed', message: 'Axis Leaders Fund', path: '/orders' },
    shown: { title: 'Order placed', body: 'Axis Leaders Fund', data: { path: '/orders' } },
    counted: 0,
  },
])('shows a push from $from with the page that a tap opens', async ({ push, shown, counted }) => {
  await showNotification({ data: push });
  expect(played).toMatchObject({ shown: [shown], counted });
});

it('shows no push that is not meant for the user', async () => {
  await showNotification({ data: { title: 'refresh' } });
  expect(played.shown).toEqual([]);
});
