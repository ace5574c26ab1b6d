import { expect, it } from 'vitest';
import type { DeviceControl } from '@/names/control';
import { SANDBOX_PASSWORD } from './people';
import { testSandbox } from './testSandbox';
import type { SentMessage } from './world';

const sandbox = testSandbox();

/** The result of a mutation, or the code of its error. */
async function change(call: string, sid = '') {
  const { data, errors } = await sandbox.graphql(`mutation { ${call} }`, {}, sid);
  return errors ? errors[0]?.extensions?.code : Object.values(data)[0];
}

const sessionOf = async (person: string) => (await sandbox.ask<{ sid: string }>('be', { person })).sid;
const lastSent = async () => (await sandbox.read<SentMessage[]>('sent')).at(-1) as SentMessage;
const phoneOf = async (sid: string) =>
  (await sandbox.graphql('{ getMappedUser { phoneNo } }', {}, sid)).data.getMappedUser.phoneNo;
const login = (email: string, password: string) =>
  change(`loginAndGetVerifiedContacts(email: "${email}", password: "${password}") { sessionId userId }`);
const sendCode = (phone: string, sid: string) =>
  change(`addContactAndSendOtp(phoneNumber: "${phone}") { success }`, sid);
const verify = (phone: string, code: string, sid: string) =>
  change(`verifyOtpV2(phoneNumber: "${phone}", token: "${code}") { verificationStatus }`, sid);
const wrong = (code = '') => (code === '111111' ? '222222' : '111111');

it('signs up, verifies a phone by the code that was sent, and keeps the account for the next sign-in', async () => {
  const signedUp = await change('register(email: "New@Example.in", password: "long enough") { sessionId }');
  const { sessionId } = signedUp as { sessionId: string };
  expect(await phoneOf(sessionId)).toBeNull();
  // The web pages recognise the new session, too, and show the e-mail address while there is no name.
  const headers = { cookie: `sid=${sessionId}` };
  const page = await fetch(`${sandbox.origin}/pages/paytax/HraCalculator`, { headers });
  expect(await page.text()).toMatch(/Account of new@example.in/i);
  await sendCode('9000000001', sessionId);
  const { code = '' } = await lastSent();
  expect(await verify('9000000001', wrong(code), sessionId)).toBe('OTP_INCORRECT');
  expect(await verify('9000000001', code, sessionId)).toEqual({ verificationStatus: 'VERIFIED' });
  expect(await phoneOf(sessionId)).toBe('9000000001');
  expect(await login('new@example.in', 'wrong')).toBe('WRONG_PASSWORD');
  expect(await login('new@example.in', 'long enough')).toMatchObject({ userId: expect.any(String) });
  expect(await change('register(email: "new@example.in", password: "long enough") { userId }')).toBe('EMAIL_TAKEN');
});

it('gives the device no other session after a sign-in', async () => {
  await login('asha@example.in', SANDBOX_PASSWORD);
  expect((await sandbox.read<DeviceControl>('device')).stored).toBeNull();
});

it('refuses a code after five wrong tries and after ten minutes, and takes a new one', async () => {
  const sid = await sessionOf('nina');
  await sendCode('9000000002', sid);
  const first = (await lastSent()).code ?? '';
  for (let i = 0; i < 5; i++) expect(await verify('9000000002', wrong(first), sid)).toBe('OTP_INCORRECT');
  expect(await verify('9000000002', first, sid)).toBe('OTP_TRIES_EXCEEDED');
  await sendCode('9000000002', sid);
  const second = (await lastSent()).code ?? '';
  await sandbox.ask('advance', { minutes: 11 });
  expect(await verify('9000000002', second, sid)).toBe('OTP_EXPIRED');
  await sendCode('9000000002', sid);
  expect(await verify('9000000002', (await lastSent()).code ?? '', sid)).toEqual({ verificationStatus: 'VERIFIED' });
});

it('moves a number from another account only after its code, and never from an investor', async () => {
  const sid = await sessionOf('nina');
  const map = (phone: string, holder = `ext-7000${phone.slice(-2)}`) => {
    const from = `phoneNo: "${phone}", phoneNoExternalId: "${holder}"`;
    return change(`mapUser(email: "nina@example.in", emailExternalId: "ext-700001", ${from}) { success }`, sid);
  };
  const [vikram, asha] = ['9820011002', '9820011007'];
  expect(await map(vikram)).toEqual({ success: false });
  for (const phone of [vikram, asha]) {
    await sendCode(phone, sid);
    await verify(phone, (await lastSent()).code ?? '', sid);
    expect(await phoneOf(sid)).not.toBe(phone);
    expect(await map(phone, 'ext-700001')).toEqual({ success: false });
    expect(await map(phone)).toEqual({ success: phone === vikram });
  }
  expect(await phoneOf(sid)).toBe(vikram);
  expect(await phoneOf(await sessionOf('vikram'))).toBeNull();
});

it('takes a reset link once, only for its account, and ends the sessions that were open', async () => {
  const sid = await sessionOf('asha');
  await change('forgetPassword(email: "asha@example.in") { success }');
  const link = new URL((await lastSent()).link ?? '');
  const { username, token } = JSON.parse(Buffer.from(link.searchParams.get('data') ?? '', 'base64url').toString());
  const reset = (externalId: string, user: string) =>
    change(
      `resetPassword(userId: "${externalId}", username: "${user}", password: "brand new", token: "${token}") { success }`,
    );
  expect(await reset('ext-700008', 'kabir@example.in')).toEqual({ success: false });
  expect(await reset('ext-700007', username)).toEqual({ success: true });
  expect(await reset('ext-700007', username)).toEqual({ success: false });
  expect((await sandbox.graphql('{ alive }', {}, sid)).errors?.[0]?.extensions?.code).toBe('UNAUTHENTICATED');
  // The browser still sends the old session to the video service.
  expect((await fetch(`${sandbox.origin}/video/embed/a`, { headers: { cookie: `sid=${sid}` } })).status).toBe(200);
  expect(await login('asha@example.in', SANDBOX_PASSWORD)).toBe('WRONG_PASSWORD');
  expect(await login('asha@example.in', 'brand new')).toMatchObject({ userId: '700007' });
});

it('refuses single fields of the user record and then stores nothing of the change', async () => {
  const sid = await sessionOf('vikram');
  const { data } = await sandbox.graphql(
    `mutation ($detail: UserDetailsInput) { updateUserDetail(userDetail: $detail) {
      entity { userPersonalDetails { city } }
      errors { UserPersonalDetailsDTO { pan dateOfBirth pincode city } UserBankDetailsDTO { ifscCode } } } }`,
    {
      detail: {
        userPersonalDetails: { pan: 'AJRPM8175L', dateOfBirth: '2015-01-01', pincode: '000000', city: 'Pune' },
        userBankDetails: { accountNo: '1', ifscCode: 'NONE0000001' },
      },
    },
    sid,
  );
  expect(data.updateUserDetail).toEqual({
    entity: { userPersonalDetails: { city: null } },
    errors: {
      UserPersonalDetailsDTO: {
        pan: ['This PAN is already in use with another account.'],
        dateOfBirth: ['You must be 18 years or older.'],
        pincode: ['This PIN code does not exist.'],
        city: null,
      },
      UserBankDetailsDTO: { ifscCode: ['No bank has this IFSC code.'] },
    },
  });
});

it('clears the choice to have no nominee once the user names one', async () => {
  const sid = await sessionOf('vikram');
  const save = async (userPersonalDetails: object) => {
    const { data } = await sandbox.graphql(
      `mutation ($detail: UserDetailsInput) { updateUserDetail(userDetail: $detail) {
        entity { userPersonalDetails { nomineeOpted } } } }`,
      { detail: { userPersonalDetails } },
      sid,
    );
    return data.updateUserDetail.entity.userPersonalDetails.nomineeOpted;
  };
  expect(await save({ nomineeOpted: false })).toBe(false);
  expect(await save({ nomineeName: 'Leela Nair', nomineeAdded: true })).toBe(true);
});
