import type { SubCategory } from './kinds';
import { pick, pseudoRandom } from './pseudoRandom';
import type { Fund } from './table';
import { round } from './values';

export interface Share {
  readonly name: string;
  /** Percent of the fund's value. */
  readonly weight: number;
}

const COMPANIES: Record<string, readonly string[]> = {
  'Financial Services': [
    'Sagar Bank',
    'Union Crest Bank',
    'Dhanvi Finance',
    'Lakeview Life Insurance',
    'Nidhi Housing Finance',
  ],
  Technology: ['Infinia Systems', 'Techvistar Services', 'Coralline Software'],
  Energy: ['Bharat Refineries', 'Suryodaya Power', 'Narmada Gas'],
  'Consumer Goods': ['Annapurna Foods', 'Ridgeway Consumer', 'Kesar Beverages'],
  Healthcare: ['Arogya Laboratories', 'Himadri Pharma', 'Lotus Hospitals'],
  Automobile: ['Marudhar Motors', 'Vega Two Wheelers', 'Sparkline Components'],
  Industrials: ['Konark Engineering', 'Vindhya Cement', 'Orbit Cables'],
  Telecom: ['Doorvani Telecom'],
};

const FOREIGN_COMPANIES: Record<string, readonly string[]> = {
  Technology: ['Northlight Software Inc.', 'Pinecrest Devices Inc.', 'Halden Semiconductors', 'Aomori Robotics'],
  Healthcare: ['Bergen Life Sciences', 'Calder Diagnostics Plc'],
  'Consumer Goods': ['Maison Verre SA', 'Ostra Retail Inc.'],
  Industrials: ['Rheinwerk Maschinen AG', 'Tasman Freight Ltd.'],
};

const GOVERNMENT_BONDS = [
  '7.10% Government of India 2034',
  '7.26% Government of India 2033',
  '91-day Treasury Bill',
  'State Development Loan 2032',
];

const COMPANY_BONDS = [
  'Rural Development Bank 2028',
  'Power Finance Trust 2029',
  'Union Crest Bank certificate of deposit',
  'Highway Authority Bond 2031',
  'Nidhi Housing Finance 2027',
];

/** The bonds that funds of some sub-categories hold. All others hold both types. */
const BONDS: Partial<Record<SubCategory, readonly string[]>> = {
  Gilt: GOVERNMENT_BONDS,
  'Corporate Bond': COMPANY_BONDS,
};

/** Percent of the fund that is invested in shares. */
function equityPercent({ kind, subCategory }: Fund): number {
  if (kind.type === 'Debt') return 0;
  if (kind.type !== 'HYBRID') return 97;
  const parts: Partial<Record<SubCategory, number>> = { 'Aggressive Hybrid': 72, 'Balanced Advantage': 55 };
  return parts[subCategory] ?? 22;
}

/** Divides a percentage between names. The first ones get more. */
function splitWeight(names: readonly string[], whole: number, seed: number): Share[] {
  const parts = names.map((_, index) => (0.6 + pseudoRandom(seed, index)) / (index + 3));
  const sum = parts.reduce((total, part) => total + part, 0);
  return names.map((name, index) => ({ name, weight: round(((parts[index] as number) / sum) * whole) }));
}

function shuffled<T>(list: readonly T[], seed: number): T[] {
  const keyed = list.map((item, index) => ({ item, key: pseudoRandom(seed, index + 50) }));
  return keyed.sort((a, b) => a.key - b.key).map(({ item }) => item);
}

/** The fund's largest holdings, the sectors of its companies, and its types of securities. */
export function portfolioOf(fund: Fund): { holdings: Share[]; sectors: Share[]; instruments: Share[] } {
  const seed = fund.portfolio;
  const shares = equityPercent(fund);
  const companies = fund.subCategory === 'International' ? FOREIGN_COMPANIES : COMPANIES;
  const sectors = shares ? splitWeight(shuffled(Object.keys(companies), seed), shares, seed) : [];
  const companyShares = sectors.flatMap(({ name, weight }) => {
    const named = shuffled(companies[name] ?? [], seed + 1).slice(0, 3);
    return splitWeight(named, weight * 0.7, seed + 2);
  });
  const cash = round(Math.min(100 - shares, 3 + pseudoRandom(seed, 9)));
  const debt = round(100 - shares - cash);
  const bonds = BONDS[fund.subCategory] ?? [...GOVERNMENT_BONDS, ...COMPANY_BONDS];
  const bondShares = debt ? splitWeight(shuffled(bonds, seed), debt, seed + 3) : [];
  const ofGovernment = bondShares.filter(({ name }) => GOVERNMENT_BONDS.includes(name));
  const government = round(ofGovernment.reduce((sum, { weight }) => sum + weight, 0));
  return {
    holdings: [...companyShares, ...bondShares].sort((a, b) => b.weight - a.weight),
    sectors,
    instruments: [
      { name: 'Equity', weight: shares },
      { name: 'Government securities', weight: government },
      { name: 'Corporate debt', weight: round(debt - government) },
      { name: 'Cash', weight: cash },
    ].filter(({ weight }) => weight > 0),
  };
}

const MANAGERS = [
  'Devika Raman',
  'Harish Khurana',
  'Ritu Bansal',
  'Siddharth Iyer',
  'Anita Deshpande',
  'Manoj Thakur',
  'Leela Mathew',
  'Faisal Qureshi',
] as const;

export interface Manager {
  readonly name: string;
  /** Years since this person became the manager. */
  readonly years: number;
}

export function managersOf(fund: Fund): Manager[] {
  const lead = pick(MANAGERS, fund.portfolio, 20);
  const second = pick(
    MANAGERS.filter((name) => name !== lead),
    fund.portfolio,
    21,
  );
  const years = 2 + Math.floor(pseudoRandom(fund.portfolio, 22) * 7);
  const leads = { name: lead, years };
  return pseudoRandom(fund.portfolio, 23) < 0.5 ? [leads] : [leads, { name: second, years: Math.ceil(years / 2) }];
}
