import type { KYCStatus } from '@/names/constants';
import { PEOPLE, reached } from '../people';
import { perPerson } from '../world';

/** What the KYC registration agency keeps for a PAN. */
export interface PanHolder {
  pan: string;
  name: string;
  /** Year-month-day. */
  dateOfBirth: string;
  status: KYCStatus;
  nationality: string;
}

const holder = (pan: string, name: string, dateOfBirth: string, more: Partial<PanHolder> = {}): PanHolder => ({
  pan,
  name,
  dateOfBirth,
  status: 'VERIFIED',
  nationality: 'Indian',
  ...more,
});

/** Nobody's PAN but these is known there. */
const HOLDERS = [
  ...PEOPLE.filter((person) => !reached(person, 'detailsGiven')).map(({ pan, fullName, dateOfBirth }) =>
    holder(pan ?? '', fullName, dateOfBirth ?? ''),
  ),
  holder('ARDPD4417Q', "S. D'SOUZA", '1992-02-14'),
  holder('NRIPS2210E', 'Sunil Shah', '1987-08-08', { nationality: 'NRI' }),
  holder('HLDPK5512C', 'Kiran Kale', '1990-10-10', { status: 'ON_HOLD' }),
  holder('NOTPX0000Z', '', '1990-01-01', { status: 'INVALID_PAN' }),
  /** The agency does not answer for this one. */
  holder('DWNPA9911T', '', '1990-01-01', { status: 'KRA_DOWN' }),
];

export const holderOf = (pan: string): PanHolder | undefined => HOLDERS.find((known) => known.pan === pan);

const MOST_PANS = 3;

/** What the agency keeps of who asks. */
interface AgencyFile {
  /** The details come from the agency; the user gives no more than PAN and birth date. */
  isAsked: boolean;
  maxTries: number;
  tried: Set<string>;
}

export const agencyFile = perPerson<AgencyFile>(({ key }) => ({
  isAsked: key === 'vikram',
  maxTries: MOST_PANS,
  tried: new Set(),
}));

export const triesLeft = ({ maxTries, tried }: AgencyFile): number => Math.max(0, maxTries - tried.size);
