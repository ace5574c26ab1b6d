import { beforeEach, describe, expect, it, vi } from 'vitest';
import { RouteNames } from '@/names/routes';
import { routeToScreenNames } from './screenNames';

const sent = vi.hoisted(() => ({ funnel: [] as URL[], crm: [] as unknown[], engagement: [] as unknown[] }));

vi.mock('@/platform/origin', () => ({ sandboxOrigin: 'http://sandbox' }));
vi.mock('@/platform/device', () => ({
  device: {
    os: 'android',
    bundleId: 'in.vontra.app',
    version: '3.4.0',
    buildNumber: '212',
    uniqueId: async () => 'd1',
  },
}));
vi.mock('@/platform/scriptUpdates', () => ({ installedUpdateLabel: async () => null }));
vi.mock('@/platform/store', () => ({ store: { getMany: async () => ['a@b.in', null] } }));
vi.mock('@/platform/errorReporter', () => ({ errorReporter: { report: vi.fn() } }));
vi.mock('@/platform/attribution', () => ({ attribution: {} }));
vi.mock('@/platform/engagement', () => ({
  engagement: {
    recordEvent: (name: string, properties: unknown) => sent.engagement.push([name, properties]),
    recordScreen: (name: string) => sent.engagement.push([name]),
  },
}));
vi.mock('@/platform/http', () => ({
  httpFetch: async (address: string, init: RequestInit) => {
    if (init.method === 'POST') sent.crm.push(JSON.parse(String(init.body)));
    else sent.funnel.push(new URL(address));
    return { ok: true };
  },
}));

const { raiseAnalyticsEvents, recordPress } = await import('./analytics');

const settled = () => new Promise((resolve) => setTimeout(resolve, 0));
const actions = () => sent.funnel.map((address) => address.searchParams.get('action'));

routeToScreenNames.set(RouteNames.TAX_CENTER_ROUTE, 'TaxCenterScreen');
routeToScreenNames.set(RouteNames.NEW_FORGOT_PASSWORD_ROUTE, 'ForgotPassword');

beforeEach(() => {
  sent.funnel.length = 0;
  sent.crm.length = 0;
  sent.engagement.length = 0;
});

describe('screen tracking', () => {
  it('records the opened screen, then the closed one, then the view, and posts an investment screen to the CRM', async () => {
    raiseAnalyticsEvents({ routeName: RouteNames.TAX_CENTER_ROUTE }, { routeName: RouteNames.HOME_ROUTE });
    await settled();
    expect(actions()).toEqual(['ScreenView_TaxCenterScreen', '_Screen Closed', 'View_Screen View']);
    expect(sent.funnel[2]?.searchParams.get('referrer')).toBe('TaxCenterScreen');
    expect(sent.crm).toEqual([
      {
        ActivityEvent: 273,
        Phone: null,
        EmailAddress: 'a@b.in',
        Fields: [
          { SchemaName: 'mx_Custom_1', Value: 'VONTRA' },
          { SchemaName: 'mx_Custom_2', Value: 'TaxCenterScreen' },
        ],
      },
    ]);
  });

  it('leaves out the e-mail address, phone number and PAN that a screen was opened with', async () => {
    const params = { email: 'asha@example.in', phoneNo: '9820011007', pan: 'ABCDE1234F', shouldTriggerEmail: true };
    raiseAnalyticsEvents(
      { routeName: RouteNames.NEW_FORGOT_PASSWORD_ROUTE, params },
      { routeName: RouteNames.HOME_ROUTE },
    );
    await settled();
    const everything = decodeURIComponent(sent.funnel.join()) + JSON.stringify(sent.engagement);
    expect(everything).toContain('shouldTriggerEmail');
    expect(everything).not.toMatch(/asha@|9820011007|ABCDE1234F/);
  });

  it('reports no navigation from or to a screen without a name for reports', async () => {
    raiseAnalyticsEvents({ routeName: RouteNames.QUESTIONARE_SCREEN_ROUTE }, { routeName: RouteNames.HOME_ROUTE });
    raiseAnalyticsEvents({ routeName: RouteNames.HOME_ROUTE }, {});
    await settled();
    expect(sent.funnel).toEqual([]);
  });
});

it('removes private data by field name and by pattern, at any depth, whatever service gets the event', async () => {
  const params = { note: 'ABCDE1234F is mine', onSaved: () => undefined, user: { pan: 'x', dob: 'y', city: 'Pune' } };
  recordPress({
    eventName: 'Button Clicked',
    extraInfo: params,
    metabaseData: { enteredText: '1234', accountNo: '9' },
  });
  await settled();
  const everything =
    sent.funnel.map((address) => decodeURIComponent(address.href)).join() + JSON.stringify(sent.engagement);
  expect(everything).toContain('Pune');
  for (const secret of ['ABCDE1234F', '"pan"', '"dob"', 'enteredText', 'accountNo']) {
    expect(everything).not.toContain(secret);
  }
  expect(sent.funnel[0]?.searchParams.get('browserversion')).toBe('3.4.0-212');
});
