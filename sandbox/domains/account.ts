import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { AUTH_KEY, EMAIL_ID, IS_MOBILE_VERIFIED, PHONE_NO, USER_CONSENT, USER_ID } from '@/names/storageKeys';
import { deviceOf } from '../device';
import { type Context, type Domain, refusal, signedIn } from '../domain';
import { OneTimeCodes } from '../investing/oneTimeCodes';
import { type Person, reached, SANDBOX_PASSWORD } from '../people';
import { perPerson, perWorld, type World } from '../world';

const MINUTE = 60_000;
const RESET_LINK_LASTS = 60 * MINUTE;
const SHORTEST_PASSWORD = 8;

interface Secret {
  salt: Buffer;
  hash: Buffer;
}

interface Account {
  /** Null if the user has only signed in with Google or Apple. */
  password: Secret | null;
  /** The phone number that the user has verified with a code. */
  phone: string | null;
  pushToken: string | null;
  /** A number that the user has verified while another account still has it. `mapUser` moves it. */
  verifiedElsewhere: string | null;
}

interface ResetToken {
  person: Person;
  until: number;
}

function hashed(password: string, salt: Buffer = randomBytes(16)): Secret {
  return { salt, hash: scryptSync(password, salt, 32, { N: 1024 }) };
}

function matches(secret: Secret | null, password: string): boolean {
  return secret !== null && timingSafeEqual(secret.hash, hashed(password, secret.salt).hash);
}

const accountOf = perPerson<Account>((person) => ({
  password: person.key === person.email ? null : hashed(SANDBOX_PASSWORD),
  phone: reached(person, 'phoneVerified') ? person.phone : null,
  pushToken: null,
  verifiedElsewhere: null,
}));

const codesByNumber = perWorld(() => new OneTimeCodes());
const resetTokens = perWorld(() => new Map<string, ResetToken>());

/** Identities that Google or Apple has confirmed, by the token that the app received. */
const providerIdentities = perWorld(() => new Map<string, { email: string; name: string }>());
/** Identities that have been used before, such as "Apple asha@example.in". */
const usedProviders = perWorld(() => new Set<string>());

export function verifiedPhone(person: Person, world: World): string | null {
  return accountOf(person, world).phone;
}

/** What the app stores on the device when this person signs in. */
export function storedValues(person: Person, sid: string, world: World): Record<string, string> {
  const phone = verifiedPhone(person, world);
  return {
    [AUTH_KEY]: sid,
    [USER_ID]: person.userId,
    [EMAIL_ID]: person.email,
    [USER_CONSENT]: 'true',
    ...(phone && { [PHONE_NO]: phone, [IS_MOBILE_VERIFIED]: 'true' }),
  };
}

function byEmail(email: string, world: World): Person | undefined {
  return world.people.find((person) => person.email === email.trim().toLowerCase());
}

function byPhone(phone: string, world: World): Person | undefined {
  return world.people.find((person) => verifiedPhone(person, world) === phone);
}

function findUser(username: string, world: World): Person | undefined {
  return /^\d{10}$/.test(username) ? byPhone(username, world) : byEmail(username, world);
}

function openAccount(email: string, fullName: string, world: World): Person {
  const userId = String(800_001 + world.people.length);
  const address = email.trim().toLowerCase();
  return world.addPerson({
    key: address,
    userId,
    externalId: `ext-${userId}`,
    email: address,
    fullName,
    gender: null,
    dateOfBirth: null,
    pan: null,
    phone: null,
    stage: 'signedUp',
    filing: 'none',
  });
}

function signIn(person: Person, world: World) {
  // The app stores this session itself, and must not lose it at its next start.
  deviceOf(world).record.stored = null;
  return {
    sessionId: world.openSession(person),
    userId: person.userId,
    externalId: person.externalId,
    phoneNo: verifiedPhone(person, world),
    newAccountCreated: false,
  };
}

/** Signs in with the e-mail address that Google or Apple has confirmed. The first sign-in opens an account. */
function signInWithProvider(token: string, world: World) {
  const identity = providerIdentities(world).get(token);
  if (!identity) throw refusal('This sign-in could not be confirmed. Please try again.', 'UNKNOWN_IDENTITY');
  const existing = byEmail(identity.email, world);
  const person = existing ?? openAccount(identity.email, identity.name, world);
  return { ...signIn(person, world), newAccountCreated: !existing };
}

function checkNewPassword(password: string): void {
  if (password.length < SHORTEST_PASSWORD) throw refusal(`Use at least ${SHORTEST_PASSWORD} characters.`);
}

/** Sends the same code by every medium until it has expired or had too many wrong tries. */
function sendCode(phoneNumber: string, by: 'sms' | 'whatsapp' | 'call', world: World) {
  if (!/^\d{10}$/.test(phoneNumber)) throw refusal('Enter a mobile number of ten digits.');
  const { code, until } = codesByNumber(world).send(phoneNumber, world.clock.now());
  world.send({ by, to: phoneNumber, text: `${code} is your Vontra code.`, code });
  return { ...DONE, requestId: `${by}-${world.sent.length}`, validTill: new Date(until).toISOString() };
}

const CODE_PROBLEMS = {
  expired: ['This code has expired. Ask for a new one.', 'OTP_EXPIRED'],
  tries: ['Too many wrong codes. Ask for a new one.', 'OTP_TRIES_EXCEEDED'],
  wrong: ['Incorrect OTP', 'OTP_INCORRECT'],
} as const;

function checkCode(phoneNumber: string, code: string, world: World): void {
  const check = codesByNumber(world).exchange(phoneNumber, code, world.clock.now());
  if (!('problem' in check)) return;
  const [text, reason] = CODE_PROBLEMS[check.problem];
  throw refusal(text, reason);
}

function mailResetLink(person: Person, { world, origin }: Context): void {
  const token = randomBytes(24).toString('base64url');
  resetTokens(world).set(token, { person, until: world.clock.now().getTime() + RESET_LINK_LASTS });
  const data = Buffer.from(JSON.stringify({ username: person.email, token })).toString('base64url');
  const link = `${origin}/links/forgotPassword?data=${data}`;
  world.send({ by: 'mail', to: person.email, text: `Set a new password: ${link}`, link });
}

type Login = { email: string; password: string };
type PhoneNumber = { phoneNumber: string };
type NumberMove = Record<'email' | 'emailExternalId' | 'phoneNo' | 'phoneNoExternalId', string>;

const DONE = { success: true, message: null };
const REFUSED = { success: false, message: null };

export const domain: Domain = {
  name: 'account',
  resolvers: {
    Query: {
      verifyUser(_: unknown, { username }: { username?: string | null }, { world }) {
        const person = findUser(username ?? '', world);
        return { success: Boolean(person), externalId: person?.externalId ?? null };
      },
      getMappedUser: (_: unknown, _args: unknown, { person, world }) => ({
        phoneNo: person && verifiedPhone(person, world),
      }),
      getAllContacts(_: unknown, _args: unknown, { person, world }) {
        const contactDetail = person && verifiedPhone(person, world);
        const proved = { contactType: 'PHONE', verificationMedium: 'OTP', verificationStatus: 'VERIFIED' };
        return contactDetail ? [{ userId: person.userId, contactDetail, ...proved }] : [];
      },
      /** The sandbox has no segments. */
      userSegment: () => ({ segment: null }),
    },
    Mutation: {
      loginAndGetVerifiedContacts(_: unknown, { email, password }: Login, { world }) {
        const person = byEmail(email, world);
        if (!person || !matches(accountOf(person, world).password, password)) {
          throw refusal('Incorrect password', 'WRONG_PASSWORD');
        }
        return signIn(person, world);
      },
      register(_: unknown, { email, password }: Login, { world }) {
        if (byEmail(email, world)) throw refusal('This e-mail already has an account. Sign in instead.', 'EMAIL_TAKEN');
        checkNewPassword(password);
        const person = openAccount(email, '', world);
        accountOf(person, world).password = hashed(password);
        return signIn(person, world);
      },
      loginUsingGoogle: (_: unknown, { idToken }: { idToken: string }, { world }) => signInWithProvider(idToken, world),
      loginUsingApple: (_: unknown, { jwtToken }: { jwtToken: string }, { world }) =>
        signInWithProvider(jwtToken, world),
      addContactAndSendOtp: (_: unknown, { phoneNumber }: PhoneNumber, context) => {
        signedIn(context);
        return sendCode(phoneNumber, 'sms', context.world);
      },
      sendOtpWhatsApp: (_: unknown, { phoneNumber }: PhoneNumber, context) => {
        signedIn(context);
        return sendCode(phoneNumber, 'whatsapp', context.world);
      },
      sendOtpIvr: (_: unknown, { phoneNumber }: PhoneNumber, context) => {
        signedIn(context);
        return sendCode(phoneNumber, 'call', context.world);
      },
      verifyOtpV2(_: unknown, { phoneNumber, token }: PhoneNumber & { token: string }, context) {
        const { world } = context;
        const person = signedIn(context);
        checkCode(phoneNumber, token, world);
        const holder = byPhone(phoneNumber, world);
        const account = accountOf(person, world);
        if (holder && holder !== person) account.verifiedElsewhere = phoneNumber;
        else account.phone = phoneNumber;
        return { verificationStatus: 'VERIFIED' };
      },
      /** Moves a verified number from another account to this one, but never from an investor. */
      mapUser(_: unknown, { email, emailExternalId, phoneNo, phoneNoExternalId }: NumberMove, context) {
        const { world } = context;
        const person = signedIn(context);
        const account = accountOf(person, world);
        const holder = byPhone(phoneNo, world);
        if (person.email !== email.toLowerCase() || person.externalId !== emailExternalId) return REFUSED;
        if (account.verifiedElsewhere !== phoneNo) return REFUSED;
        if (holder && holder.externalId !== phoneNoExternalId) return REFUSED;
        if (holder && reached(holder, 'firstOrder')) return REFUSED;
        if (holder) accountOf(holder, world).phone = null;
        account.phone = phoneNo;
        account.verifiedElsewhere = null;
        return DONE;
      },
      forgetPassword(_: unknown, { email }: { email: string }, context) {
        const person = byEmail(email, context.world);
        if (!person) return REFUSED;
        mailResetLink(person, context);
        return DONE;
      },
      resetPassword(
        _: unknown,
        { userId, username, password, token }: { userId: string; username: string; password: string; token: string },
        { world },
      ) {
        const reset = resetTokens(world).get(token);
        const person = byEmail(username, world);
        if (!reset || reset.person !== person || person.externalId !== userId) return REFUSED;
        if (reset.until <= world.clock.now().getTime()) return REFUSED;
        checkNewPassword(password);
        resetTokens(world).delete(token);
        accountOf(person, world).password = hashed(password);
        world.closeSessions(person);
        return DONE;
      },
      /** Ends all other sessions, since another person may have opened them with the old password. */
      changePassword(
        _: unknown,
        { username, oldPassword, newPassword }: { username?: string | null; oldPassword: string; newPassword: string },
        context,
      ) {
        const person = signedIn(context);
        const account = accountOf(person, context.world);
        if (username && byEmail(username, context.world) !== person) return REFUSED;
        if (!matches(account.password, oldPassword)) return REFUSED;
        checkNewPassword(newPassword);
        account.password = hashed(newPassword);
        context.world.closeSessions(person, context.sid);
        return DONE;
      },
      updateFcmToken(_: unknown, { fcmToken }: { fcmToken: string }, context) {
        accountOf(signedIn(context), context.world).pushToken = fcmToken;
        return DONE;
      },
      deleteFcmToken(_: unknown, _args: unknown, context) {
        accountOf(signedIn(context), context.world).pushToken = null;
        return DONE;
      },
    },
  },
  controls: {
    /** Simulates the account chooser of Google or Apple: returns a token for the identity that the developer chose. */
    identity(world, { email, name = '', service = 'Google' }) {
      if (typeof email !== 'string' || typeof name !== 'string') throw new Error('"email" is missing: give a text.');
      const token = randomBytes(24).toString('base64url');
      providerIdentities(world).set(token, { email, name });
      const before = usedProviders(world);
      const isFirstTime = !before.has(`${service} ${email}`);
      before.add(`${service} ${email}`);
      return { token, email, name, isFirstTime };
    },
  },
};
