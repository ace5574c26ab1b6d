/**
 * How far an investor has come, in order. A person at a later stage has everything of the earlier ones. A domain asks
 * `reached(person, stage)` to seed its data.
 */
export const STAGES = [
  /** Signed up; no phone number yet. */
  'signedUp',
  /** Phone number verified by a code. */
  'phoneVerified',
  /** Personal details, a verified bank account and a nominee: ready to pay. */
  'detailsGiven',
  /** First lumpsum order paid, units not yet allotted; KYC documents are missing. */
  'firstOrder',
  /** KYC documents uploaded and under review. */
  'kycUnderReview',
  /** KYC approved; some funds held for over a year. */
  'investor',
  /** Also an approved mandate and running SIPs. */
  'sipInvestor',
  /** Also several folios, redemptions, dividends, a tax-saving fund and a second bank account. */
  'veteran',
] as const;

export type Stage = (typeof STAGES)[number];

/** How far this year's income-tax return is. The control command `taxReturn` changes it. */
export const FILING_STAGES = [
  'none',
  /** Personal details and address. */
  'begun',
  /** Complete, with tax left to pay. */
  'taxDue',
  /** Complete, with a refund: ready to file. */
  'refund',
  /** As `refund`, but the user must pay for a plan first. */
  'paywall',
  /** Refused by the tax office, since the name does not match. */
  'failed',
  /** Filed, not yet e-verified. */
  'filed',
  /** Filed twice: the revised return waits for e-verification. */
  'revised',
  /** Filed, revised and e-verified. */
  'verified',
] as const;
export type FilingStage = (typeof FILING_STAGES)[number];

/** A person's identity. Everything that can change later is in the state of a domain. */
export interface Person {
  /** The person's name in the control API and in tests. For a new account, it is the e-mail address. */
  readonly key: string;
  readonly userId: string;
  readonly externalId: string;
  readonly email: string;
  readonly fullName: string;
  /** This and the next fields are null for accounts that are opened while the sandbox runs. */
  readonly gender: 'Male' | 'Female' | null;
  /** Year-month-day. */
  readonly dateOfBirth: string | null;
  readonly pan: string | null;
  /** Ten digits. People at the stage `phoneVerified` or later have verified it. */
  readonly phone: string | null;
  /** Stage at the world's start. */
  readonly stage: Stage;
  readonly filing: FilingStage;
}

export function reached(person: Person, stage: Stage): boolean {
  return STAGES.indexOf(person.stage) >= STAGES.indexOf(stage);
}

/** Every ready-made person signs in with this password. */
export const SANDBOX_PASSWORD = 'sandbox-pass';

type Row = [
  key: string,
  fullName: string,
  gender: Person['gender'],
  dateOfBirth: string,
  pan: string,
  phone: string,
  stage: Stage,
  filing: FilingStage,
];

const ROWS: Row[] = [
  ['nina', 'Nina Fernandes', 'Female', '1999-04-17', 'BQNPF4821K', '9820011001', 'signedUp', 'none'],
  ['vikram', 'Vikram Nair', 'Male', '1994-11-02', 'CKLPN7310D', '9820011002', 'phoneVerified', 'none'],
  ['meera', 'Meera Joshi', 'Female', '1991-01-25', 'AHTPJ5527M', '9820011003', 'detailsGiven', 'begun'],
  ['rohan', 'Rohan Gupta', 'Male', '1988-07-09', 'BDWPG1946Q', '9820011004', 'firstOrder', 'failed'],
  ['farah', 'Farah Sheikh', 'Female', '1996-09-30', 'EZKPS6604H', '9820011005', 'kycUnderReview', 'taxDue'],
  ['arjun', 'Arjun Reddy', 'Male', '1985-03-14', 'AFGPR2093B', '9820011006', 'investor', 'filed'],
  ['asha', 'Asha Menon', 'Female', '1990-12-05', 'AJRPM8175L', '9820011007', 'sipInvestor', 'paywall'],
  ['kabir', 'Kabir Malhotra', 'Male', '1979-06-21', 'ABVPM3358T', '9820011008', 'veteran', 'verified'],
];

export const PEOPLE: readonly Person[] = ROWS.map(
  ([key, fullName, gender, dateOfBirth, pan, phone, stage, filing], index) => ({
    key,
    userId: String(700_001 + index),
    externalId: `ext-${700_001 + index}`,
    email: `${key}@example.in`,
    fullName,
    gender,
    dateOfBirth,
    pan,
    phone,
    stage,
    filing,
  }),
);

/** In the order of the people above. */
const FATHERS = ['Thomas', 'Rajan', 'Suresh', 'Anil', 'Imran', 'Venkat', 'Mohan', 'Harish'];

/** What the papers of a person say, also of one who signs up later. */
export function papersOf({ userId }: Person) {
  const place = (Number(userId) - 1) % FATHERS.length;
  const door = String(7 * (Number(userId) % 1000));
  const street = `${place + 4}th Cross`;
  const father = FATHERS[place] as string;
  return { father, door, street, address: `${door}, ${street}, Koramangala`, aadhaar: `4829${userId}46` };
}
