import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { of } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';

const stored = vi.hoisted(() => new Map<string, string>());
const reported = vi.hoisted(() => [] as unknown[]);

vi.mock('@/platform/origin', () => ({ sandboxOrigin: 'http://sandbox' }));
vi.mock('@/platform/store', () => ({
  store: {
    get: async (key: string) => stored.get(key) ?? null,
    set: async (key: string, value: string) => void stored.set(key, value),
    eraseExcept: async () => stored.clear(),
  },
  sealedFile: () => ({ erase: async () => undefined }),
}));
vi.mock('@/app/leaveServices', () => ({ leaveServices: async () => undefined }));
vi.mock('@/platform/cookies', () => ({ cookies: { clear: async () => undefined } }));
vi.mock('@/services/errors', () => ({ resetUserEmail: () => undefined }));
vi.mock('@/services/keptFiles', () => ({ keptFiles: { clear: async () => undefined } }));
vi.mock('@/platform/http', () => ({ httpFetch: async () => ({ ok: true }) }));
vi.mock('@/services/analytics', () => ({
  onLogin: (...details: unknown[]) => reported.push(['login', ...details]),
  onSignup: (...details: unknown[]) => reported.push(['signup', ...details]),
}));

const { AbTestingUtils } = await import('@/services/abTesting');
const { finishSignIn } = await import('./finishSignIn');
const { finishPhone, provePhone } = await import('./phoneProof');

type Answers = Record<string, unknown>;

/** Answers each operation by its name, and notes in whose session it was sent. */
function server(answers: Answers) {
  const asked: { name: string; sid?: string; variables: unknown }[] = [];
  const link = new ApolloLink(({ operationName = '', variables }) => {
    asked.push({ name: operationName, sid: stored.get('auth_key'), variables });
    return of({ data: { [operationName]: answers[operationName] } });
  });
  return { client: new ApolloClient({ cache: new InMemoryCache(), link }), asked };
}

beforeEach(() => {
  stored.clear();
  reported.length = 0;
});

it.each([null, {}, { sessionId: 's1' }, { userId: '7' }])('takes %j for no sign-in', async (answer) => {
  const { client, asked } = server({});
  await expect(finishSignIn(client, { answer, email: 'a@b.in' })).rejects.toThrow();
  expect([stored.size, reported.length, asked.length]).toEqual([0, 0, 0]);
});

it('asks for the phone in the name of the new session, and marks only a known one as verified', async () => {
  const { client, asked } = server({ getMappedUser: { phoneNo: '9820011001' } });
  const answer = { sessionId: 's1', userId: '7', externalId: 'e7', newAccountCreated: true };
  await finishSignIn(client, { answer, email: 'a@b.in' });
  expect(asked).toMatchObject([{ name: 'getMappedUser', sid: 's1' }]);
  expect(Object.fromEntries(stored)).toMatchObject({ PHONE_NO: '9820011001', is_mobile_verified: 'true' });
  expect(reported).toEqual([
    ['login', 'a@b.in', '7', undefined],
    ['signup', 'a@b.in'],
  ]);

  stored.clear();
  await finishSignIn(server({ getMappedUser: { phoneNo: '' } }).client, { answer, email: 'a@b.in' });
  expect(stored.has('is_mobile_verified')).toBe(false);
});

it('begins with an emptied device when somebody was signed in', async () => {
  stored.set('auth_key', 's0').set('CART', '{}').set('PHONE_NO', '9820011007').set('is_mobile_verified', 'true');
  const { client, asked } = server({
    getMappedUser: { phoneNo: null },
    get deleteFcmToken() {
      // The screens of the former user still stand.
      stored.set('CART', '{}');
      return { success: true };
    },
  });
  const { GetDisplayPicDocument: query } = await import('@/api/documents/localState.generated');
  client.writeQuery({ query, data: { displayPic: 'the former face' } });
  await finishSignIn(client, { answer: { sessionId: 's1', userId: '7' }, email: 'a@b.in' });
  expect(Object.fromEntries(stored)).toEqual({
    auth_key: 's1',
    user_id: '7',
    EMAIL_ID: 'a@b.in',
    SKIP_FOR_NOW_CLICKED: '',
  });
  expect(client.readQuery({ query })).toBeNull();
  expect(asked.map(({ name }) => name)).toEqual(['deleteFcmToken', 'getMappedUser']);
});

it('has the flags of a visitor replaced', async () => {
  AbTestingUtils.updateAbResponse({ VONTRA_MANDATE_V2: false });
  expect(AbTestingUtils.shouldFetchAbValues()).toBe(false);
  const answer = { sessionId: 's1', userId: '7', phoneNo: '9820011001' };
  await finishSignIn(server({}).client, { answer, email: 'a@b.in' });
  expect(AbTestingUtils.shouldFetchAbValues()).toBe(true);
});

it('moves a number from another account after its code, and only then', async () => {
  stored.set('EMAIL_ID', 'a@b.in').set('user_id', '7');
  const steps = async (holder: string | null, moves = true) => {
    const { client, asked } = server({
      verifyUser: { success: holder !== null, externalId: holder },
      verifyOtpV2: { verificationStatus: 'VERIFIED' },
      mapUser: { success: moves },
    });
    client.writeQuery({
      query: (await import('@/api/documents/localState.generated')).GetUserExternalIdDocument,
      data: { userExternalId: 'e7' },
    });
    const isProved = await provePhone(client, '9820011001', '123456');
    return [isProved, ...asked.map(({ name }) => name)];
  };
  expect(await steps(null)).toEqual([true, 'verifyUser', 'verifyOtpV2']);
  expect(await steps('e7')).toEqual([true, 'verifyUser', 'verifyOtpV2']);
  expect(await steps('e9')).toEqual([true, 'verifyUser', 'verifyOtpV2', 'mapUser']);
  expect(await steps('e9', false)).toEqual([false, 'verifyUser', 'verifyOtpV2', 'mapUser']);
});

it.each([
  ['APP_ROUTE', 'MOBILE_VERIFICATION_ROUTE', ['pop', 2]],
  ['APP_ROUTE', 'CHECKOUT_ROUTE', ['pop', 1]],
  ['MOBILE_VERIFICATION_ROUTE', 'MOBILE_VERIFICATION_ROUTE', ['navigate', 'APP_ROUTE']],
] as const)('leaves the phone check in %s above %s by %j', async (stackKey, below, expected) => {
  const left: unknown[] = [];
  const navigation = {
    stackKey,
    whenSeen: (step: () => void) => step(),
    whileAway: () => undefined,
    below: () => below,
    pop: (count?: number) => void left.push('pop', count),
    navigate: (name: string, _params?: object) => void left.push('navigate', name),
  };
  await finishPhone(navigation, '9820011001');
  expect(left).toEqual(expected);
  expect(stored.get('PHONE_NO')).toBe('9820011001');

  const told = vi.fn();
  await finishPhone(navigation, '9820011001', told);
  await finishPhone({ ...navigation, whenSeen: () => undefined }, '9820011001', told);
  expect(told.mock.calls).toEqual([['mobileOtp']]);
  expect(left).toHaveLength(2);
});
