import { deviceOf } from '../device';
import type { Domain } from '../domain';
import { gatewayOf } from '../investing/gateway';
import { BANK_NAMES } from '../person/bankNames';

/** The payment gateway's own endpoints, which the checkout calls. */
export const domain: Domain = {
  name: 'gateway',
  routes: {
    /** What users call the codes in the options of a checkout. */
    'GET /gateway/names': (_request, { world }) => {
      const apps = deviceOf(world).record.upiApps.map(({ packageName, appName }) => [packageName, appName]);
      return { upi: 'UPI', netbanking: 'Net Banking', ...BANK_NAMES, ...Object.fromEntries(apps) };
    },
    'POST /gateway/orders/:id/refuse': (_request, { world }, { id = '' }) => {
      gatewayOf(world).refuse(id);
      return { success: true };
    },
    'POST /gateway/orders/:id/pay': async (request, { world }, { id = '' }) => {
      const { amount, method } = (await request.json()) as { amount: number; method?: string };
      return gatewayOf(world).pay(id, amount, method);
    },
    'POST /gateway/orders/:id/fail': async (request, { world }, { id = '' }) => {
      const { reason } = (await request.json()) as { reason: string };
      return gatewayOf(world).fail(id, reason) ?? { error: { code: 'BAD_REQUEST_ERROR', reason } };
    },
  },
};
