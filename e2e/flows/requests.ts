/*
 * Describes four requests that leave a trace at the server, with the steps up to the last press
 * and a way to read that trace back. Leads, mails, feedback and the salaries of the tax return are
 * turned into short sentences, and Play looks for the sentence from effect among the new ones.
 * Three of the flows set cannotAsk, which lets the app say that it doesn't know the outcome.
 */
import { form16 } from '../uploads';
import { type AnyFlow, flow } from './flow';

/** Requests to the maker: a call, a document, feedback, a Form 16 to be read. */

interface Employer {
  tan: string;
  nameOfEmployer: string;
}

interface Caller {
  phone: string;
  email: string;
}

const toCall = ({ phone, email }: Caller) => `a call to ${phone}, ${email}`;
/** The salary from this employer comes with the data of the tax office. */
const KNOWN_TO_TAX_OFFICE = 'BLRI04215C';
const salaryFrom = (tan: unknown) => `salary from ${tan}`;
const mailed = (year: string) => `proofs of ${year} mailed`;

/** The financial year that many days ago, as the sheet names it: "2025-26". */
function yearOf(daysAgo: number): string {
  const day = new Date(Date.now() - daysAgo * 86_400_000);
  // The year begins in April, and getUTCMonth counts from 0, so January to March belong to the
  // year before. 15 February 2026 gives start 2025 and "2025-26", 15 April 2026 gives "2026-27".
  const start = day.getUTCFullYear() - (day.getUTCMonth() < 3 ? 1 : 0);
  return `${start}-${(start + 1) % 100}`;
}
/**
 * The two dates lie 380 days apart, more than a year, so they fall into different financial years
 * on whatever day this runs. The holdings and the things share them, so both years have a purchase
 * to report.
 */
const [RECENT, EARLIER] = [20, 400];
const said = (words: string) => `feedback: ${words}`;

export const requests: AnyFlow[] = [
  flow<Caller>({
    name: 'callback requested',
    person: 'asha',
    things: () => [
      { phone: '9820011001', email: 'asha@example.in' },
      { phone: '9820099999', email: 'asha.menon@gmail.com' },
    ],
    async prepare(user, { phone, email }) {
      await user.open('ITR_MARKET_PLACE_ROUTE');
      await user.press('Request a callback');
      await user.type('Phone number', phone);
      await user.type('Email ID', email);
    },
    press: 'Request a callback',
    sends: ['createMarketPlaceLead'],
    // The leads aren't asked for by person, so those of other users may be among them. Play
    // subtracts the ones from before the flow.
    serverState: async ({ leads }) =>
      (await leads()).map(({ phoneNo, emailId }) => toCall({ phone: phoneNo, email: emailId })),
    effect: toCall,
    done: /Thanks for submitting your query/,
    cannotAsk: 'no query tells who asked for a call',
    cancel: (user) => user.press('Close'),
    change: (user) => user.type('Phone number', '9820088888'),
    listed: { at: ['ITR_MARKET_PLACE_ROUTE'] },
    never: { 'dead: again': 'after "we do not know", a user who asks again is called twice' },
  }),
  flow<string>({
    name: 'proofs by mail',
    person: 'arjun',
    has: {
      afresh: true,
      holdings: [
        { fund: 380, amount: 50_000, daysAgo: RECENT },
        { fund: 380, amount: 10_000, daysAgo: EARLIER },
      ],
    },
    things: () => [yearOf(RECENT), yearOf(EARLIER)],
    async prepare(user, year) {
      await user.open('REPORTS_SCREEN');
      await user.press('ELSS (80C)');
      await user.press(year);
    },
    press: 'Email Report',
    sends: ['EmailElssReports'],
    serverState: async ({ sent }) =>
      (await sent()).flatMap(({ text = '' }) => {
        // The year is expected as four digits: "2526" is cut into "25" and "26" and becomes
        // "2025-26", as yearOf writes it. A mail without the phrase leaves year undefined and is
        // dropped.
        const [, year] = /tax-saving investments for (.*)/.exec(text) ?? [];
        return year ? mailed(`20${year.slice(0, 2)}-${year.slice(2)}`) : [];
      }),
    effect: mailed,
    done: /You will receive Elss reports/,
    cannotAsk: 'no query tells which mails went out',
    cancel: (user) => user.press('Close'),
    change: (user) => user.press(yearOf(EARLIER)),
    listed: { at: ['REPORTS_SCREEN'] },
    never: { 'dead: again': 'after "we do not know", a user who asks again gets two mails' },
  }),
  flow<string>({
    name: 'feedback given',
    person: 'asha',
    things: () => ['More charts, please'],
    async prepare(user, words) {
      await user.open('GIVE_FEEDBACK_ROUTE');
      await user.press('3 stars');
      await user.type('Share a few words of feedback', words);
    },
    press: 'Submit feedback',
    sends: ['updateAppRating'],
    // An account without a rating, or with a rating but no words, gives an empty state.
    async serverState({ ask }) {
      const { appRating } = await ask('{ appRating { feedback } }');
      return appRating?.feedback ? [said(appRating.feedback)] : [];
    },
    effect: said,
    done: /^Thank/,
    change: (user) => user.type('Share a few words of feedback', 'Fewer charts'),
    listed: { at: ['GIVE_FEEDBACK_ROUTE'] },
    never: {
      'held: cancel': 'there is no question',
      'held: other': 'there is one opinion, and the later one takes its place',
    },
  }),
  flow<Employer>({
    name: 'Form 16 uploaded',
    person: 'meera',
    things: () => [
      { tan: 'MUMK01234B', nameOfEmployer: 'Kestrel Mills Limited' },
      { tan: 'DELA05678C', nameOfEmployer: 'Aravalli Foods Limited' },
    ],
    async prepare(user) {
      await user.open('UPLOAD_FORM16');
      await user.sees('Upload Form 16');
    },
    // Choosing the file is the deciding step. The employer comes into play here, inside the
    // generated paper, which is why prepare doesn't take it.
    async press(user, { tan, nameOfEmployer }) {
      await user.pickFile('Upload Form 16', 'form16.pdf', await form16({ read: { tan, nameOfEmployer } }));
    },
    sends: ['/form16'],
    async serverState({ taxReturn }) {
      const tans = (await taxReturn()).salaries.map(({ tanOfEmployer }) => tanOfEmployer);
      // The salary that the tax office knows needs no upload to turn up, so it is left out and
      // can't pass for an effect.
      return tans.filter((tan) => tan !== KNOWN_TO_TAX_OFFICE).map(salaryFrom);
    },
    effect: ({ tan }) => salaryFrom(tan),
    done: /Form-16 Identified|has been read into your tax return/,
    cannotAsk: 'no query tells which paper a salary was read from',
    listed: {
      at: ['FILING_ROUTE', { initialRoute: 'IncomeSourceDashboard' }],
      done: ({ nameOfEmployer }) => nameOfEmployer,
    },
    never: { 'held: cancel': 'the sheet leaves the page', 'held: change': 'nothing is typed' },
  }),
];
