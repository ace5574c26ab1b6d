/**
 * Stages of an investor's life, in order. A domain seeds a person by asking `reached(person, stage)`:
 * whoever is at a later stage has everything that the earlier ones bring.
 */
export const STAGES = [
  /** Signed up; no phone number yet. */
  'signedUp',
  /** Phone number proved by a code. */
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

/** How far this year's income-tax return is. Another one can be given over the control road: `taxReturn`. */
export const FILING_STAGES = [
  'none',
  /** Personal details and address. */
  'begun',
  /** Complete, with tax left to pay. */
  'taxDue',
  /** Complete, with a refund: ready to file. */
  'refund',
  /** The same, but a plan has to be paid first. */
  'paywall',
  /** The tax office refused it, because the name is another one. */
  'failed',
  /** Filed, not yet e-verified. */
  'filed',
  /** The same, and filed once more since: what waits for the e-verification is the revised return. */
  'revised',
  /** Filed, revised and e-verified. */
  'verified',
] as const;
export type FilingStage = (typeof FILING_STAGES)[number];

/** Who somebody is. Everything that can change later belongs to the state of a domain. */
export interface Person {
  /** The name by which the control road and the tests call a ready-made person; a new account has its e-mail here. */
  readonly key: string;
  readonly userId: string;
  readonly externalId: string;
  readonly email: string;
  readonly fullName: string;
  /** What follows is null for an account that was opened while the sandbox runs. */
  readonly gender: 'Male' | 'Female' | null;
  /** Year-month-day. */
  readonly dateOfBirth: string | null;
  readonly pan: string | null;
  /** Ten digits; what the person would type. Only `phoneVerified` and later have proved it. */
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
  ['asha', 'Asha Menon', 'Female', '1990-12-05', 'AJRPM8175L', '9820011007', 'sipInvestor', 'refund'],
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
