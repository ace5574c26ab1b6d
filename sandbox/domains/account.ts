import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { AUTH_KEY, EMAIL_ID, IS_MOBILE_VERIFIED, PHONE_NO, USER_CONSENT, USER_ID } from '@/names/storageKeys';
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
  /** None for somebody who only ever came by Google or Apple. */
  password: Secret | null;
  /** The number that this account has proved by a code. */
  phone: string | null;
  pushToken: string | null;
  /** A proved number that another account still holds, until `mapUser` moves it. */
  provedElsewhere: string | null;
}

interface ResetToken {
  person: Person;
  until: number;
}

function hidden(password: string, salt: Buffer = randomBytes(16)): Secret {
  return { salt, hash: scryptSync(password, salt, 32, { N: 1024 }) };
}

function opens(secret: Secret | null, password: string): boolean {
  return secret !== null && timingSafeEqual(secret.hash, hidden(password, secret.salt).hash);
}

const accountOf = perPerson<Account>((person) => ({
  password: person.key === person.email ? null : hidden(SANDBOX_PASSWORD),
  phone: reached(person, 'phoneVerified') ? person.phone : null,
  pushToken: null,
  provedElsewhere: null,
}));

const codesByNumber = perWorld(() => new OneTimeCodes());
const resetTokens = perWorld(() => new Map<string, ResetToken>());

/** Who Google or Apple says is signing in, by the token that they gave the app. */
const vouchedIdentities = perWorld(() => new Map<string, { email: string; name: string }>());
/** "Apple asha@example.in": who ever let which service vouch for them. */
const vouchedBefore = perWorld(() => new Set<string>());

export function provedPhone(person: Person, world: World): string | null {
  return accountOf(person, world).phone;
}

/** What the app keeps on the device after this person signed in. */
export function storedValues(person: Person, sid: string, world: World): Record<string, string> {
  const phone = provedPhone(person, world);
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
  return world.people.find((person) => provedPhone(person, world) === phone);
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
  return {
    sessionId: world.openSession(person),
    userId: person.userId,
    externalId: person.externalId,
    phoneNo: provedPhone(person, world),
    newAccountCreated: false,
  };
}

/** Google and Apple vouch for an e-mail address; the first visit opens the account. */
function signInVouched(token: string, world: World) {
  const identity = vouchedIdentities(world).get(token);
  if (!identity) throw refusal('This sign-in could not be confirmed. Please try again.', 'UNKNOWN_IDENTITY');
  const known = byEmail(identity.email, world);
  const person = known ?? openAccount(identity.email, identity.name, world);
  return { ...signIn(person, world), newAccountCreated: !known };
}

function checkNewPassword(password: string): void {
  if (password.length < SHORTEST_PASSWORD) throw refusal(`Use at least ${SHORTEST_PASSWORD} characters.`);
}

/** The same code goes out by every medium until it has expired or was guessed at too often. */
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
        phoneNo: person && provedPhone(person, world),
      }),
      getAllContacts(_: unknown, _args: unknown, { person, world }) {
        const contactDetail = person && provedPhone(person, world);
        const proved = { contactType: 'PHONE', verificationMedium: 'OTP', verificationStatus: 'VERIFIED' };
        return contactDetail ? [{ userId: person.userId, contactDetail, ...proved }] : [];
      },
      /** Nobody has been put into one. */
      userSegment: () => ({ segment: null }),
    },
    Mutation: {
      loginAndGetVerifiedContacts(_: unknown, { email, password }: Login, { world }) {
        const person = byEmail(email, world);
        if (!person || !opens(accountOf(person, world).password, password)) {
          throw refusal('Incorrect password', 'WRONG_PASSWORD');
        }
        return signIn(person, world);
      },
      register(_: unknown, { email, password }: Login, { world }) {
        if (byEmail(email, world)) throw refusal('This e-mail already has an account. Sign in instead.', 'EMAIL_TAKEN');
        checkNewPassword(password);
        const person = openAccount(email, '', world);
        accountOf(person, world).password = hidden(password);
        return signIn(person, world);
      },
      loginUsingGoogle: (_: unknown, { idToken }: { idToken: string }, { world }) => signInVouched(idToken, world),
      loginUsingApple: (_: unknown, { jwtToken }: { jwtToken: string }, { world }) => signInVouched(jwtToken, world),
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
        if (holder && holder !== person) account.provedElsewhere = phoneNumber;
        else account.phone = phoneNumber;
        return { verificationStatus: 'VERIFIED' };
      },
      /** Moves a number from another account, once its owner has proved it; never away from an investor. */
      mapUser(_: unknown, { email, phoneNo }: { email: string; phoneNo: string }, context) {
        const { world } = context;
        const person = signedIn(context);
        const account = accountOf(person, world);
        const holder = byPhone(phoneNo, world);
        if (person.email !== email.toLowerCase() || account.provedElsewhere !== phoneNo) return REFUSED;
        if (holder && reached(holder, 'firstOrder')) return REFUSED;
        if (holder) accountOf(holder, world).phone = null;
        account.phone = phoneNo;
        account.provedElsewhere = null;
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
        const known = resetTokens(world).get(token);
        const person = byEmail(username, world);
        if (!known || known.person !== person || person.externalId !== userId) return REFUSED;
        if (known.until <= world.clock.now().getTime()) return REFUSED;
        checkNewPassword(password);
        resetTokens(world).delete(token);
        accountOf(person, world).password = hidden(password);
        world.closeSessions(person);
        return DONE;
      },
      /** Whoever knew the old password is out: only the session that asks goes on. */
      changePassword(
        _: unknown,
        { username, oldPassword, newPassword }: { username?: string | null; oldPassword: string; newPassword: string },
        context,
      ) {
        const person = signedIn(context);
        const account = accountOf(person, context.world);
        if (username && username !== person.email) return REFUSED;
        if (!opens(account.password, oldPassword)) return REFUSED;
        checkNewPassword(newPassword);
        account.password = hidden(newPassword);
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
    /** Plays the account chooser of Google and Apple: gives the credential of whoever the developer picks. */
    identity(world, { email, name = '', service = 'Google' }) {
      if (typeof email !== 'string' || typeof name !== 'string') throw new Error('"email" is missing: give a text.');
      const token = randomBytes(24).toString('base64url');
      vouchedIdentities(world).set(token, { email, name });
      const before = vouchedBefore(world);
      const isFirstTime = !before.has(`${service} ${email}`);
      before.add(`${service} ${email}`);
      return { token, email, name, isFirstTime };
    },
  },
};
