import { ApolloClient, ApolloLink, InMemoryCache } from '@apollo/client';
import { of, throwError } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { PHONE_NO } from '@/names/storageKeys';

const stored = vi.hoisted(() => new Map<string, string>());
const reported = vi.hoisted(() => [] as unknown[]);
const phoneFiles = vi.hoisted(() => new Set<string>());

vi.mock('@/platform/origin', () => ({ sandboxOrigin: 'http://sandbox' }));
vi.mock('@/platform/store', () => ({
  store: {
    get: async (key: string) => stored.get(key) ?? null,
    set: async (key: string, value: string) => void stored.set(key, value),
    remove: async (key: string) => void stored.delete(key),
    eraseExcept: async () => stored.clear(),
  },
  sealedFile: () => ({ erase: async () => undefined }),
}));
vi.mock('@/app/session/signOutOfServices', () => ({ signOutOfServices: async () => undefined }));
vi.mock('@/platform/cookies', () => ({ cookies: { clear: async () => undefined } }));
vi.mock('@/platform/network', () => ({}));
vi.mock('@/services/errors', () => ({ resetUserEmail: () => undefined }));
vi.mock('@/platform/files', () => ({
  files: { documents: { remove: async (name: string) => void phoneFiles.delete(name) } },
}));
vi.mock('@/services/keptFiles', () => ({ keptFiles: { clear: async () => undefined } }));
vi.mock('@/platform/http', () => ({ httpFetch: async () => ({ ok: true }) }));
vi.mock('@/services/analytics', () => ({
  onLogin: (...details: unknown[]) => reported.push(['login', ...details]),
  onSignup: (...details: unknown[]) => reported.push(['signup', ...details]),
}));

const { finishSignIn } = await import('./finishSignIn');
const { sendOnce } = await import('@/app/sending/sendOnce');
const { finishPhone, phoneProof } = await import('./phoneProof');
const { rememberVerifiedPhone, setPhoneLookup, syncVerifiedPhone } = await import('@/services/verifiedPhone');

type Answers = Record<string, unknown>;

/** Answers each operation by its name, and records the session that it was sent in. */
function server(answers: Answers) {
  const asked: { name: string; sid?: string; variables: unknown }[] = [];
  const link = new ApolloLink((operation) => {
    const { operationName = '', variables } = operation;
    asked.push({ name: operationName, sid: operation.getContext().namedSid, variables });
    return of({ data: { [operationName]: answers[operationName] } });
  });
  return { client: new ApolloClient({ cache: new InMemoryCache(), link }), asked };
}

beforeEach(() => {
  stored.clear();
  reported.length = 0;
});

it.each([null, {}, { sessionId: 's1' }, { userId: '7' }])('rejects %j as a sign-in', async (answer) => {
  const { client, asked } = server({});
  await expect(finishSignIn(client, { answer, email: 'a@b.in' })).rejects.toThrow();
  expect([stored.size, reported.length, asked.length]).toEqual([0, 0, 0]);
});

it('asks for the phone in the new session, and marks it as verified only if there is one', async () => {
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

it('deletes everything of a user who was signed in before', async () => {
  stored.set('auth_key', 's0').set('CART', '{}').set('PHONE_NO', '9820011007').set('is_mobile_verified', 'true');
  phoneFiles.add('filing_workflow');
  const { client, asked } = server({
    getMappedUser: { phoneNo: null },
    get deleteFcmToken() {
      // The former user's screens are still mounted.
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
  expect([client.readQuery({ query }), phoneFiles.size]).toEqual([null, 0]);
  expect(asked.map(({ name }) => name)).toEqual(['getMappedUser', 'deleteFcmToken']);
});

it('stores nothing if the sign-in is cancelled while the phone is asked for', async () => {
  const { client } = server({ getMappedUser: { phoneNo: '9820011001' } });
  const signIn = { answer: { sessionId: 's1', userId: '7' }, email: 'a@b.in' };
  expect(await finishSignIn(client, signIn, () => false)).toBe(false);
  expect([stored.size, reported.length]).toEqual([0, 0]);
});

interface PhoneWorld {
  holder: string | null;
  stays?: boolean;
  /** Verified on another device while the response was on its way. */
  newer?: string;
  lost: string[];
}

/** A server with one valid code and one number. `lost` names the operations whose response gets lost. */
function phoneServer({ holder, stays, newer, lost }: PhoneWorld) {
  let [owner, isProved, isSpent] = [holder, false, false];
  const refuse = (message: string, code: string) => ({ errors: [{ message, extensions: { code } }] });
  const answers: Record<string, (asked: Record<string, unknown>) => object> = {
    verifyUser: () => ({ data: { verifyUser: { success: owner !== null, externalId: owner } } }),
    verifyOtpV2({ token }) {
      if (isSpent) return refuse('Expired', 'OTP_EXPIRED');
      if (token !== '123456') return refuse('Wrong', 'OTP_INCORRECT');
      isSpent = true;
      isProved = true;
      owner ??= newer ? null : 'e7';
      return { data: { verifyOtpV2: { verificationStatus: 'VERIFIED' } } };
    },
    getMappedUser: () => ({ data: { getMappedUser: { phoneNo: newer } } }),
    mapUser() {
      const moves = isProved && !stays;
      if (moves) owner = 'e7';
      return { data: { mapUser: { success: moves } } };
    },
  };
  const link = new ApolloLink(({ operationName = '', variables }) => {
    const answer = answers[operationName]!(variables);
    const at = lost.indexOf(operationName);
    if (at < 0) return of(answer);
    lost.splice(at, 1);
    return throwError(() => new TypeError('Network request failed'));
  });
  return { client: new ApolloClient({ cache: new InMemoryCache(), link }), owner: () => owner };
}

const OWN = { is: 'done', answer: { isOwn: true } };
const REPLACED = { is: 'done', answer: { isOwn: true, phone: '9820099009' } };
const TAKEN = { is: 'done', answer: { isOwn: false } };
const WRONG = { is: 'refused', code: 'OTP_INCORRECT' };

it.each([
  ['a free number', '123456', { holder: null, lost: [] }, OWN],
  ['a free number, the answer lost', '123456', { holder: null, lost: ['verifyOtpV2'] }, OWN],
  ['a number that a newer one has replaced', '123456', { holder: null, newer: '9820099009', lost: [] }, REPLACED],
  ["another account's number", '123456', { holder: 'e9', lost: [] }, OWN],
  ["another account's number, the answer lost", '123456', { holder: 'e9', lost: ['verifyOtpV2'] }, OWN],
  ["another account's number, the move's answer lost", '123456', { holder: 'e9', lost: ['mapUser'] }, OWN],
  ["another account's number, its owner unread", '123456', { holder: 'e9', lost: ['verifyUser'] }, OWN],
  ['a number that stays', '123456', { holder: 'e9', stays: true, lost: [] }, TAKEN],
  ['a number that stays, which got lost', '123456', { holder: 'e9', stays: true, lost: ['mapUser'] }, TAKEN],
  ['a wrong code', '654321', { holder: 'e9', lost: [] }, WRONG],
  ['a wrong code, the answer lost', '654321', { holder: null, lost: ['verifyOtpV2'] }, WRONG],
])('a phone code for %s', async (_case, code, world, expected) => {
  stored.set('EMAIL_ID', 'a@b.in').set('user_id', '7');
  const { client, owner } = phoneServer(world);
  const { GetUserExternalIdDocument: query } = await import('@/api/documents/localState.generated');
  client.writeQuery({ query, data: { userExternalId: 'e7' } });
  const outcome = await sendOnce(phoneProof(client, '9820011001')(code));
  expect(outcome).toMatchObject(expected);
  expect(owner()).toBe(expected === OWN ? 'e7' : world.holder);
});

it.each([
  ['APP_ROUTE', 'MOBILE_VERIFICATION_ROUTE', ['pop', 2]],
  ['APP_ROUTE', 'CHECKOUT_ROUTE', ['pop', 1]],
  ['MOBILE_VERIFICATION_ROUTE', 'MOBILE_VERIFICATION_ROUTE', ['navigate', 'APP_ROUTE']],
] as const)('leaves the phone check in %s above %s by %j', async (stackKey, below, expected) => {
  const left: unknown[] = [];
  const navigation = {
    stackKey,
    whenFocused: (step: () => void) => step(),
    ifAway: () => undefined,
    below: () => below,
    pop: (count?: number) => void left.push('pop', count),
    navigate: (name: string, _params?: object) => void left.push('navigate', name),
  };
  await finishPhone(navigation, '9820011001');
  expect(left).toEqual(expected);
  expect(stored.get('PHONE_NO')).toBe('9820011001');

  const told = vi.fn();
  await finishPhone(navigation, '9820011001', told);
  await finishPhone({ ...navigation, whenFocused: () => undefined }, '9820011001', told);
  expect(told.mock.calls).toEqual([['mobileOtp']]);
  expect(left).toHaveLength(2);
});

it('keeps a number that is verified here while the server is asked whether there is one', async () => {
  let answer: (phone: null) => void = () => undefined;
  setPhoneLookup(() => new Promise((done) => (answer = done)));
  const isChanged = syncVerifiedPhone();
  await rememberVerifiedPhone('9820011001');
  answer(null);
  expect(await isChanged).toBe(false);
  expect(stored.get(PHONE_NO)).toBe('9820011001');
});
