import type { ApolloClient } from '@apollo/client';
import { beforeEach, expect, it, vi } from 'vitest';
import { compareVersions } from './compareVersions';

const played = vi.hoisted(() => ({ stored: new Map<string, string>(), reported: [] as unknown[], isAccepted: true }));
vi.mock('@/platform/store', () => ({
  store: {
    getMany: async (keys: string[]) => keys.map((key) => played.stored.get(key) ?? null),
    set: async (key: string, value: string) => void played.stored.set(key, value),
    remove: async (key: string) => void played.stored.delete(key),
  },
}));
vi.mock('@/services/analytics', () => ({ recordEvent: () => undefined }));

/** The terms of filing are in force in version 3. */
const serverWith = (termsOfInvesting: { inForce: string; accepted: string }) => {
  const consents = [
    { consentType: 'Terms_And_Conditions', consentVersion: termsOfInvesting.inForce },
    { consentType: 'Terms_And_Conditions_ITR', consentVersion: '3' },
  ];
  const userConsent = [{ consentType: 'Terms_And_Conditions', version: termsOfInvesting.accepted }];
  return {
    query: async () => ({ data: { consents, userConsent } }),
    async mutate({ variables }: { variables: { consentRequests: unknown } }) {
      played.reported.push(variables.consentRequests);
      return { data: { addOrUpdateConsents: played.isAccepted } };
    },
  } as unknown as ApolloClient;
};

beforeEach(() => {
  played.stored.clear();
  played.reported.length = 0;
});

it('makes the invest screen ask again while newer terms are in force than the user has accepted', async () => {
  played.stored.set('USER_CONSENT_MF', 'true');
  await compareVersions(serverWith({ inForce: '2.0', accepted: '1.0' }));
  expect(played.stored.has('USER_CONSENT_MF')).toBe(false);
  // For example on another device.
  await compareVersions(serverWith({ inForce: '2.0', accepted: '2.0' }));
  expect(played.stored.get('USER_CONSENT_MF')).toBe('2');
});

it('reports the terms of filing if any terms have changed since the last start', async () => {
  const client = serverWith({ inForce: '1.0', accepted: '1.0' });
  const changed = [{ consentType: 'Terms_And_Conditions_ITR', consentVersion: '3' }];
  played.stored.set('Terms_And_Conditions', '1.0').set('Terms_And_Conditions_ITR', '2');
  // Reported at each start until the server has stored them.
  played.isAccepted = false;
  await compareVersions(client);
  played.isAccepted = true;
  for (const _start of [1, 2]) await compareVersions(client);
  expect(played.reported).toEqual([changed, changed]);
});
