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
  ['400001', 'Mumbai', 'Maharashtra'],
  ['400076', 'Mumbai', 'Maharashtra'],
  ['403001', 'North Goa', 'Goa'],
  ['411001', 'Pune', 'Maharashtra'],
  ['440001', 'Nagpur', 'Maharashtra'],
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

const BANKS: [name: string, ifsc: string][] = [
  ['HDFC BANK', 'HDFC'],
  ['ICICI BANK', 'ICIC'],
  ['STATE BANK OF INDIA', 'SBIN'],
  ['AXIS BANK', 'UTIB'],
  ['KOTAK MAHINDRA BANK', 'KKBK'],
  ['YES BANK', 'YESB'],
  ['PUNJAB NATIONAL BANK', 'PUNB'],
  ['BANK OF BARODA', 'BARB'],
];

const BRANCHES: [branch: string, address: string, city: string, state: string][] = [
  ['KORAMANGALA', '80 FEET ROAD, 4TH BLOCK, KORAMANGALA, BANGALORE 560034', 'BANGALORE', 'KARNATAKA'],
  ['INDIRANAGAR', '100 FEET ROAD, HAL 2ND STAGE, BANGALORE 560038', 'BANGALORE', 'KARNATAKA'],
  ['FORT', 'DALAL STREET, FORT, MUMBAI 400001', 'MUMBAI', 'MAHARASHTRA'],
  ['POWAI', 'CENTRAL AVENUE, HIRANANDANI GARDENS, POWAI, MUMBAI 400076', 'MUMBAI', 'MAHARASHTRA'],
  ['CONNAUGHT PLACE', 'OUTER CIRCLE, CONNAUGHT PLACE, NEW DELHI 110001', 'NEW DELHI', 'DELHI'],
  ['T NAGAR', 'USMAN ROAD, T NAGAR, CHENNAI 600017', 'CHENNAI', 'TAMIL NADU'],
  ['PARK STREET', 'PARK STREET, KOLKATA 700016', 'KOLKATA', 'WEST BENGAL'],
  ['JUBILEE HILLS', 'ROAD NO 36, JUBILEE HILLS, HYDERABAD 500033', 'HYDERABAD', 'TELANGANA'],
];

/** Each bank has a branch in each place. The last digits of the IFSC code are the place. */
export const BANK_BRANCHES: SearchRecord[] = BANKS.flatMap(([BANK, code]) =>
  BRANCHES.map(([BRANCH, ADDRESS, CITY, STATE], index) => {
    const IFSC = `${code}0000${String(index + 1).padStart(3, '0')}`;
    return { objectID: IFSC, BANK, BRANCH, IFSC, ADDRESS, DISTRICT: CITY, STATE, CITY };
  }),
);

/** A new branch, which is in the public register but not yet in the search index. */
const NEWEST_BRANCH = { BANK: 'HDFC BANK', BRANCH: 'WHITEFIELD', IFSC: 'HDFC0000099', CITY: 'BANGALORE' };

/** The branch with this IFSC code in the public register. */
export const registeredBranch = (ifsc: string) =>
  [NEWEST_BRANCH, ...BANK_BRANCHES].find((branch) => branch.IFSC === ifsc.toUpperCase());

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
