import type { KYCStatus } from '@/names/constants';
import { PEOPLE, reached } from '../people';
import { perPerson } from '../world';

/** The KYC registration agency's record for a PAN. */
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

/** The agency knows only these PANs. */
const HOLDERS = [
  ...PEOPLE.filter((person) => !reached(person, 'detailsGiven')).map(({ pan, fullName, dateOfBirth }) =>
    holder(pan ?? '', fullName, dateOfBirth ?? ''),
  ),
  holder('ARDPD4417Q', "S. D'SOUZA", '1992-02-14'),
  holder('NRIPS2210E', 'Sunil Shah', '1987-08-08', { nationality: 'NRI' }),
  holder('HLDPK5512C', 'Kiran Kale', '1990-10-10', { status: 'ON_HOLD' }),
  holder('NOTPX0000Z', '', '1990-01-01', { status: 'INVALID_PAN' }),
  /** For this PAN, the agency does not respond. */
  holder('DWNPA9911T', '', '1990-01-01', { status: 'KRA_DOWN' }),
];

export const holderOf = (pan: string): PanHolder | undefined => HOLDERS.find((known) => known.pan === pan);

const MOST_PANS = 3;

/** The person's use of the agency. */
interface AgencyFile {
  /** Whether the person's details come from the agency, so that the user enters only PAN and date of birth. */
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
