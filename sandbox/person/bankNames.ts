import { banks } from '@/names/lists';
import { NumberFormatUtils } from '@/services/numberFormat';

/** The larger banks, by the first four letters of their IFSC codes. */
const LARGER: Record<string, string> = {
  HDFC: 'HDFC Bank',
  ICIC: 'ICICI Bank',
  SBIN: 'State Bank of India',
  UTIB: 'Axis Bank',
  KKBK: 'Kotak Mahindra Bank',
  YESB: 'Yes Bank',
  PUNB: 'Punjab National Bank',
  BARB: 'Bank of Baroda',
  CNRB: 'Canara Bank',
  UBIN: 'Union Bank of India',
  BKID: 'Bank of India',
  IDIB: 'Indian Bank',
  INDB: 'IndusInd Bank',
  IDFB: 'IDFC Bank',
  IBKL: 'IDBI',
  FDRL: 'Federal Bank',
  CBIN: 'Central Bank of India',
  IOBA: 'Indian Overseas Bank',
  UCBA: 'UCO Bank',
  MAHB: 'Bank of Maharashtra',
  PSIB: 'Punjab and Sind Bank',
  SIBL: 'South Indian Bank',
  KARB: 'Karnataka Bank',
  KVBL: 'Karur Vysya Bank',
  CIUB: 'City Union Bank',
  JAKA: 'Jammu and Kashmir Bank',
  RATN: 'RBL Bank Limited',
  BDBL: 'Bandhan Bank Limited',
  AUBL: 'AU Small Finance Bank Limited',
  DCBL: 'DCB Bank',
  CSBK: 'Catholic Syrian Bank',
  DLXB: 'Dhanalakshmi Bank',
  TMBL: 'Tamilnad Mercantile Bank Limited',
  SRCB: 'Saraswat Cooperative Bank',
  COSB: 'The Cosmos Cooperative Bank',
  SVCB: 'The Shamrao Vithal Cooperative Bank',
  ESFB: 'Equitas Small Finance Bank Limited',
  ESMF: 'ESAF Small Finance Bank Limited',
  UJVN: 'Ujjivan Small Finance Bank Limited',
  UTKS: 'Utkarsh Small Finance Bank',
  AIRP: 'Airtel Payments Bank Limited',
  PYTM: 'Paytm Payments Bank',
  FINO: 'Fino Payments Bank',
  JIOP: 'Jio Payments Bank Limited',
  CITI: 'Citi Bank',
  HSBC: 'HSBC',
  SCBL: 'Standard Chartered Bank',
  DBSS: 'DBS Bank',
};

const known = new Set(Object.values(LARGER).map((name) => name.toUpperCase()));
const letter = (place: number) => String.fromCharCode(65 + place);

/** The app's other banks get letters of our own: the first of the name, an X, and two for the place in the list. */
const others = banks.flatMap((bank, place) => {
  const name = bank.replaceAll('_', ' ');
  if (known.has(name)) return [];
  const letters = `${name[0]}X${letter(Math.floor(place / 26))}${letter(place % 26)}`;
  return [[letters, NumberFormatUtils.toPascalCase(name)]];
});

/** All banks that the app lists, the larger ones first, by the first four letters of their IFSC codes. */
export const BANK_NAMES: Record<string, string> = { ...LARGER, ...Object.fromEntries(others) };
