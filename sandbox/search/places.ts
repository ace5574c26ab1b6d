import { isKnownIfsc } from '../person/bankAccounts';
import { BANK_NAMES } from '../person/bankNames';
import type { SearchRecord } from './searchIndex';

const PINS: [pin: string, district: string, state: string][] = [
  ['110001', 'New Delhi', 'Delhi'],
  ['110075', 'South West Delhi', 'Delhi'],
  ['122001', 'Gurgaon', 'Haryana'],
  ['141001', 'Ludhiana', 'Punjab'],
  ['160017', 'Chandigarh', 'Chandigarh'],
  ['201301', 'Gautam Buddha Nagar', 'Uttar Pradesh'],
  ['226001', 'Lucknow', 'Uttar Pradesh'],
  ['248001', 'Dehradun', 'Uttarakhand'],
  ['301001', 'Alwar', 'Rajasthan'],
  ['302001', 'Jaipur', 'Rajasthan'],
  ['380009', 'Ahmedabad', 'Gujarat'],
  ['390001', 'Vadodara', 'Gujarat'],
  ['395003', 'Surat', 'Gujarat'],
  ['400001', 'Mumbai', 'Maharashtra'],
  ['400076', 'Mumbai', 'Maharashtra'],
  ['400601', 'Thane', 'Maharashtra'],
  ['403001', 'North Goa', 'Goa'],
  ['411001', 'Pune', 'Maharashtra'],
  ['440001', 'Nagpur', 'Maharashtra'],
  ['452001', 'Indore', 'Madhya Pradesh'],
  // The form's list of states writes this one "Chattisgarh".
  ['492001', 'Raipur', 'Chhattisgarh'],
  ['462001', 'Bhopal', 'Madhya Pradesh'],
  ['500001', 'Hyderabad', 'Telangana'],
  ['500081', 'Rangareddy', 'Telangana'],
  ['530001', 'Visakhapatnam', 'Andhra Pradesh'],
  ['560001', 'Bengaluru', 'Karnataka'],
  ['560034', 'Bengaluru', 'Karnataka'],
  ['570001', 'Mysuru', 'Karnataka'],
  ['600001', 'Chennai', 'Tamil Nadu'],
  ['641001', 'Coimbatore', 'Tamil Nadu'],
  ['682001', 'Ernakulam', 'Kerala'],
  ['695001', 'Thiruvananthapuram', 'Kerala'],
  ['700001', 'Kolkata', 'West Bengal'],
  ['744101', 'South Andaman', 'Andaman & Nicobar Islands'],
  // The form's list of states writes this one "Orissa".
  ['751001', 'Khordha', 'Odisha'],
  ['781001', 'Kamrup Metropolitan', 'Assam'],
  ['800001', 'Patna', 'Bihar'],
  ['834001', 'Ranchi', 'Jharkhand'],
];

export const PIN_CODES: SearchRecord[] = PINS.map(([pincode, Districtname, statename]) => ({
  objectID: pincode,
  pincode,
  Districtname,
  statename,
}));

/** Branches in large cities. */
const CENTRAL: [branch: string, address: string, city: string, state: string][] = [
  ['KORAMANGALA', '80 FEET ROAD, 4TH BLOCK, KORAMANGALA, BANGALORE, BENGALURU URBAN 560034', 'BANGALORE', 'KARNATAKA'],
  ['INDIRANAGAR', '100 FEET ROAD, HAL 2ND STAGE, BANGALORE, BENGALURU URBAN 560038', 'BANGALORE', 'KARNATAKA'],
  ['FORT', 'DALAL STREET, FORT, MUMBAI 400001', 'MUMBAI', 'MAHARASHTRA'],
  ['POWAI', 'CENTRAL AVENUE, HIRANANDANI GARDENS, POWAI, MUMBAI 400076', 'MUMBAI', 'MAHARASHTRA'],
  ['CONNAUGHT PLACE', 'OUTER CIRCLE, CONNAUGHT PLACE, NEW DELHI 110001', 'NEW DELHI', 'DELHI'],
  ['T NAGAR', 'USMAN ROAD, T NAGAR, CHENNAI 600017', 'CHENNAI', 'TAMIL NADU'],
  ['PARK STREET', 'PARK STREET, KOLKATA 700016', 'KOLKATA', 'WEST BENGAL'],
  ['JUBILEE HILLS', 'ROAD NO 36, JUBILEE HILLS, HYDERABAD 500033', 'HYDERABAD', 'TELANGANA'],
  ['CYBER CITY', 'DLF PHASE 2, GURUGRAM, GURGAON 122001', 'GURGAON', 'HARYANA'],
  ['NOIDA', 'SECTOR 18, NOIDA 201301', 'NOIDA', 'UTTAR PRADESH'],
  ['MARINE DRIVE', 'MARINE DRIVE, ERNAKULAM, KOCHI 682001', 'KOCHI', 'KERALA'],
];

/** The branches of each bank: the ones above, and one for each other PIN code. */
const BRANCHES = [
  ...CENTRAL,
  ...PINS.filter(([pin]) => !CENTRAL.some(([, address]) => address.endsWith(pin))).map((place) => {
    const [pin, town, state] = place.map((text) => text.toUpperCase());
    return [`${town} MAIN`, `STATION ROAD, ${town} ${pin}`, town, state];
  }),
];

/** The branch with this IFSC code. Its digits are the place. A code after the last place gets one in a large city. */
function branchOf(IFSC: string) {
  const place = Number(IFSC.replace(/\D/g, '')) - 1;
  const [BRANCH, ADDRESS, CITY, STATE] = BRANCHES[place] ?? CENTRAL.at(place % CENTRAL.length)!;
  return { BANK: BANK_NAMES[IFSC.slice(0, 4)]!.toUpperCase(), BRANCH, IFSC, ADDRESS, DISTRICT: CITY, STATE, CITY };
}

/** The index has one branch of each bank in each place. */
export const BANK_BRANCHES: SearchRecord[] = Object.keys(BANK_NAMES).flatMap((bank) =>
  BRANCHES.map((_, index) => {
    const IFSC = `${bank}0${String(index + 1).padStart(6, '0')}`;
    return { objectID: IFSC, ...branchOf(IFSC) };
  }),
);

/** The branch with this IFSC code in the public register, which also has those that the search index lacks. */
export function registeredBranch(code: string) {
  const ifsc = code.toUpperCase();
  return isKnownIfsc(ifsc) ? branchOf(ifsc) : undefined;
}

const EMPLOYER_ROWS: [company: string, tans: string[], address: string, pincode: string][] = [
  ['Infinia Systems Private Limited', ['BLRI04215C'], '12 Outer Ring Road, Bengaluru', '560034'],
  ['Techvistar Services Limited', ['CHET11873A', 'BLRT20914D'], 'Rajiv Gandhi Salai, Chennai', '600001'],
  ['Annapurna Foods Limited', ['MUMA31402B'], 'Nariman Point, Mumbai', '400001'],
  ['Marudhar Motors Limited', ['JPRM00751F'], 'Tonk Road, Jaipur', '302001'],
  ['Arogya Laboratories Limited', ['HYDA18206E'], 'Madhapur, Hyderabad', '500081'],
  ['Union Crest Bank Limited', ['PNEU07738G'], 'Camp, Pune', '411001'],
  ['Lotus Mills', ['AHML02648J'], 'Ashram Road, Ahmedabad', '380009'],
  ['Lakeview Life Insurance Company Limited', ['CALL05519H'], 'Park Street, Kolkata', '700001'],
];

export const EMPLOYERS: SearchRecord[] = EMPLOYER_ROWS.map(([company, tans, address, pincode]) => ({
  objectID: tans.join('-'),
  company,
  tans,
  address,
  pincode,
}));
