/*
 * Describes, as data for Play, how a user changes what belongs to their own account: nominee,
 * address, KYC papers, phone number, password and the sign-up itself. Play takes things, notes
 * serverState, runs prepare up to the last step, performs press and reads serverState again. Lines
 * that are new since the start count as effects, so the text from effect has to equal a line from
 * serverState character for character. That is why both sides of a flow use the same helper or the
 * same plain value.
 */
import { SANDBOX_PASSWORD } from '../../sandbox/people';
import { fillInNominee, ISHAAN, LEELA } from '../nominee';
import { photo, sign } from '../uploads';
import { type AnyFlow, flow } from './flow';
import type { User } from './user';

/** Flows about the user's own data, KYC and account. */

type Nominee = typeof ISHAAN;

/**
 * Each slot turns into two field names in one string, such as "nominee2Name nominee2IdValue", so
 * joining the three with spaces gives the six fields of the query.
 */
const NOMINEE_NAMES = ['nominee', 'nominee2', 'nominee3'].map((slot) => `${slot}Name ${slot}IdValue`);
const gets = (name: unknown, pan: unknown) => `${name}, ${pan}`;

const livesAt = (pincode: unknown) => `lives at ${pincode}`;

const PAPERS = [
  'Upload PAN card front side',
  'Upload Passport front side',
  'Upload Passport back side',
  'Upload selfie with Passport',
];

/** From the first picture to the signature. Pictures from an earlier try are still there. */
async function gathersPapers(user: User) {
  await user.open('KYC_HOME_ROUTE');
  await user.press('START');
  await user.sees('Choose address proof to upload');
  await user.press('Passport');
  for (const title of PAPERS) {
    const taken = user.control(`${title}, change the picture`);
    // After an earlier try the control for changing the picture is already there, and the paper is
    // skipped. With two of the four in place, just the other two are picked.
    if (await taken.count()) continue;
    await user.pickFile(title, 'paper.png', photo);
    await user.press('GOT IT');
    await taken.waitFor();
  }
  await user.type('Passport number', 'A1234567');
  await user.press('NEXT');
  await user.type('Father’s name (As per your PAN card)', 'Mohan');
  await user.type('Mother’s Name', 'Lata');
  await user.type('Place of Birth', 'Pune');
  await user.press('NEXT');
  await user.type('PIN Code', '560034');
  await user.type('Address (As per your Address proof)', '14, 5th Cross');
  await user.press('NEXT');
  await user.sees('Sign below');
}

const opensWith = (password: string) => `opens with ${password}`;

export const person: AnyFlow[] = [
  flow<Nominee>({
    name: 'nominee saved',
    person: 'meera',
    // Play takes the first as the thing of the flow and the second as the other one of its kind,
    // for a user who decides twice.
    things: () => [ISHAAN, LEELA],
    async prepare(user, nominee) {
      await user.open('NOMINEE_DETAILS_ROUTE');
      await user.press('Add Another Nominee');
      await fillInNominee(user.page, nominee);
    },
    press: 'Done',
    sends: ['updateUserDetail'],
    async serverState({ ask }) {
      const { userDetails } = await ask(
        `{ userDetails { entity { userPersonalDetails { ${NOMINEE_NAMES.join(' ')} } } } }`,
      );
      const known = userDetails.entity.userPersonalDetails;
      // A slot without a name gives an empty array, which flatMap drops, so one saved nominee
      // gives one line and not three.
      return ['nominee', 'nominee2', 'nominee3'].flatMap((slot) =>
        known[`${slot}Name`] ? gets(known[`${slot}Name`], known[`${slot}IdValue`]) : [],
      );
    },
    effect: ({ name, pan }) => gets(name, pan),
    done: /Your nominee is saved|Your details are saved/,
    // This changes the field and nothing else. The flow has no "changed" value, so
    // Play.applyChange leaves the decision as it was, with the first nominee.
    change: (user) => user.type('Full name of the nominee', 'Somebody Else'),
    listed: { at: ['NOMINEE_DETAILS_ROUTE'], done: ({ name }) => name },
    never: { 'held: cancel': 'there is no question' },
  }),
  flow<string>({
    name: 'personal details saved',
    person: 'meera',
    things: () => ['411001'],
    async prepare(user, pincode) {
      await user.open('PERSONAL_DETAILS_ROUTE', { type: 'edit' });
      await user.type('PIN Code', pincode);
      await user.sees(/Pune/);
    },
    press: 'Done',
    sends: ['updateUserDetail'],
    // There is a line even before the flow, with the old PIN code, which Play has noted and
    // doesn't count. The account must not start with 411001, or the saved change would look like
    // no change.
    async serverState({ ask }) {
      const { userDetails } = await ask('{ userDetails { entity { userPersonalDetails { pincode } } } }');
      return [livesAt(userDetails.entity.userPersonalDetails.pincode)];
    },
    effect: livesAt,
    // Matches a line that is nothing but the PIN code, or one that begins with the message. A
    // longer line that merely contains 411001 doesn't match. The value needs no escaping as long
    // as it is digits.
    done: (pincode) => new RegExp(`^${pincode}$|^Your details are saved`),
    change: (user) => user.type('PIN Code', '560034'),
    listed: { at: ['PERSONAL_INFO_ROUTE'], done: (pincode) => pincode },
    never: {
      'held: cancel': 'there is no question',
      'held: other': 'there is one address, and the later one takes its place',
    },
  }),
  flow<string>({
    name: 'KYC documents sent',
    person: 'rohan',
    things: () => ['documents'],
    async prepare(user) {
      await gathersPapers(user);
      await sign(user.page);
    },
    press: 'SUBMIT',
    sends: ['uploadKycDocs'],
    async serverState({ ask }) {
      const { kyc } = await ask('{ kyc { latestDocSubmissionTime } }');
      // The time itself is left out, since effect can't foretell it. No KYC and a KYC without a
      // submission both give an empty state, so the first submission is one new line.
      return kyc?.latestDocSubmissionTime ? ['documents'] : [];
    },
    effect: (papers) => papers,
    done: /^KYC Submitted|^Your KYC documents have reached us/,
    listed: { at: ['KYC_DETAILS_ROUTE_V2'], done: 'Your documents are under review' },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the wait covers the page',
      'held: other': 'there is one KYC, and the newest documents count',
    },
  }),
  flow<string>({
    name: 'phone number proved',
    person: 'nina',
    // The number belongs to Meera's account, and moves from there.
    things: () => ['9820011003'],
    async prepare(user, phone) {
      await user.open('MOBILE_VERIFICATION_ROUTE');
      await user.type('Mobile number', phone);
      await user.press('Continue');
      await user.sees('Check your messages');
    },
    // Typing the code is the deciding step, so there is no button to name. When Play decides
    // twice, it calls this a second time through user.tries.
    press: (user, phone) => user.typeCode(phone),
    sends: ['verifyOtpV2', 'mapUser'],
    async serverState({ ask }) {
      const { phoneNo } = (await ask('{ getMappedUser { phoneNo } }')).getMappedUser;
      return phoneNo ? [phoneNo] : [];
    },
    effect: (phone) => phone,
    done: /is verified\.$/,
    listed: { at: ['PERSONAL_INFO_ROUTE'] },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the code decides as it is typed',
      'held: other': 'an account has one number, and the later one takes its place',
    },
  }),
  flow<string>({
    name: 'password changed',
    alone: 'it ends the session',
    person: 'asha',
    things: () => ['monsoon-2026'],
    async prepare(user, password) {
      await user.open('SETTINGS_ROUTE');
      await user.press('Change password');
      await user.type('Old password', SANDBOX_PASSWORD);
      await user.press('NEXT');
      await user.type('Enter new password', password);
    },
    press: 'CONTINUE',
    sends: ['changePassword'],
    // The state is found by trying to log in with the new password. Address and password are
    // written into the mutation and must agree with person and things. Without a login in the
    // answer, or without an answer, the state is empty.
    async serverState({ ask }) {
      const answer = await ask(
        'mutation { loginAndGetVerifiedContacts(email: "asha@example.in", password: "monsoon-2026") { userId } }',
      );
      return answer?.loginAndGetVerifiedContacts ? [opensWith('monsoon-2026')] : [];
    },
    effect: opensWith,
    done: 'Password has been changed successfully',
    listed: { at: ['HELP_AND_SUPPORT_ROUTE'] },
    never: {
      'held: cancel': 'the sheet closes with its answer',
      'held: change': 'the sheet closes with its answer',
      'held: other': 'an account has one password, and the later one takes its place',
    },
  }),
  flow<string>({
    name: 'sign-up by mail',
    person: 'nina',
    isVisitor: true,
    things: () => ['priya@mail.example'],
    async prepare(user, email) {
      await user.open('NEW_GMAIL_LOGIN_ROUTE');
      await user.type('Email ID', email);
      await user.press('Continue');
      await user.type('New password', 'monsoon-2026');
    },
    press: 'Sign up',
    sends: ['register'],
    // The address is written out here and must stay the same as in things, or the sign-up would
    // not match the expected effect.
    async serverState({ ask }) {
      const { verifyUser } = await ask('{ verifyUser(username: "priya@mail.example") { success } }');
      return verifyUser.success ? ['priya@mail.example'] : [];
    },
    effect: (email) => email,
    done: /^Verify your mobile number$|^Your account for .* is open/,
    listed: { at: ['HELP_AND_SUPPORT_ROUTE'] },
    never: {
      'held: cancel': 'there is no question',
      'held: change': 'the wait covers the page',
      'held: other': 'a visitor can only sign up once',
      'held: user': 'there is no session yet',
    },
  }),
];
