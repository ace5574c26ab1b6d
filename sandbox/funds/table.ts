import type { DividendFrequency, PlanType, UseCase } from '@/names/schemaEnums';
import { addMonths, type Day, nextTradingDay } from '../days';
import { HOUSES, type House, type HouseId } from './houses';
import { KINDS, type Kind, type SubCategory } from './kinds';
import { pseudoRandom } from './pseudoRandom';

/** The days of a new fund offer. */
export interface Offer {
  readonly open: Day;
  readonly close: Day;
  readonly allotment: Day;
  /** From this day on, it is sold like any other fund. */
  readonly reopen: Day;
}

/** The fixed data of a fund. Everything that changes is calculated from its daily values. */
export interface Fund {
  readonly id: number;
  readonly name: string;
  readonly isin: string;
  readonly house: House;
  readonly subCategory: SubCategory;
  readonly kind: Kind;
  readonly plan: PlanType;
  readonly mode: UseCase;
  /** Plans with the same number have the same holdings. */
  readonly portfolio: number;
  /** Value of a unit on the first day. */
  readonly firstValue: number;
  readonly launch: Day;
  /** Percent a year. */
  readonly growth: number;
  readonly offer: Offer | null;
  /** Stars out of 5, or 0 without a rating. */
  readonly rating: number;
  readonly expense: number;
  /** Rupees. */
  readonly size: number;
  readonly minLumpsum: number;
  /** Minimum for investors who already have the fund. */
  readonly minFurther: number | null;
  readonly minSip: number;
  readonly lumpsumStep: number;
  readonly sipStep: number;
  readonly maxLumpsum: number | null;
  readonly maxSip: number | null;
  readonly takesSip: boolean;
  readonly takesLumpsum: boolean;
  /** Whether it offers a SIP on any day of the month, whose first instalment may be on another day. */
  readonly takesSipPlus: boolean;
  readonly sipDates: readonly number[];
  readonly onSale: boolean;
  /** Shows a single "Invest Now" button, whatever the fund allows. */
  readonly oneButton: boolean;
  readonly returnsKnown: boolean;
  readonly dividends: DividendFrequency;
  /** Yearly dividends in percent of the fund's value. */
  readonly payout: number;
  /** The id of the direct plan, for a regular plan. */
  readonly directPlan: number | null;
  /** The id of the same fund with the other type of dividend plan. */
  readonly otherDividendPlan: number | null;
  readonly labels: readonly number[];
  /** Number of similar funds on its page. */
  readonly similar: number;
  /** Months in which the units can't be sold. */
  readonly lockIn: number;
}

type Special = Partial<Omit<Fund, 'id' | 'name' | 'launch' | 'offer'>> & {
  /** Age in months. */
  age?: number;
  /** Days from today until the new fund offer opens. */
  opens?: number;
};

type Row = [id: number, house: HouseId, name: string, subCategory: SubCategory, special?: Special];

const THREE_DATES = [5, 10, 20];
const ANY_DATE = Array.from({ length: 28 }, (_, index) => index + 1);
const OFFER_DAYS = 15;

const ROWS: Row[] = [
  [6, 'hdfc', 'HDFC Top Hundred Fund', 'Large Cap', { similar: 7, labels: [1, 5] }],
  [433, 'mirae', 'Mirae Asset Large Cap Fund', 'Large Cap', { growth: 14.9, rating: 5, labels: [1, 3] }],
  [549, 'icici', 'ICICI Prudential Bluechip Fund', 'Large Cap', { growth: 14.4, rating: 5, labels: [2] }],
  [725, 'sbi', 'SBI Bluechip Fund', 'Large Cap', { labels: [2, 5] }],
  [1001, 'axis', 'Axis Leaders Fund', 'Large Cap', { minLumpsum: 1000, minSip: 1000, lumpsumStep: 500, sipStep: 500 }],
  [1002, 'kotak', 'Kotak Frontline Fund', 'Large Cap'],
  [1003, 'nippon', 'Nippon India Anchor Fund', 'Large Cap'],
  [1004, 'canara', 'Canara Robeco Steady Equity Fund', 'Large Cap'],
  [431, 'mirae', 'Mirae Asset Emerging Bluechip Fund', 'Large & Mid Cap', { growth: 17.8, rating: 5, labels: [3, 5] }],
  [1005, 'dsp', 'DSP Two Worlds Fund', 'Large & Mid Cap'],
  [1006, 'sbi', 'SBI Broad Equity Fund', 'Large & Mid Cap'],
  [1007, 'birla', 'Aditya Birla Sun Life Vanguard Equity Fund', 'Large & Mid Cap', { rating: 0 }],
  [504, 'dsp', 'DSP Mid Cap Fund', 'Mid Cap', { minLumpsum: 500 }],
  [726, 'lnt', 'L&T Mid Cap Fund', 'Mid Cap'],
  [1008, 'kotak', 'Kotak Rising Companies Fund', 'Mid Cap', { growth: 19.4, rating: 5, labels: [3] }],
  [1009, 'axis', 'Axis Growth Ladder Fund', 'Mid Cap', { takesSipPlus: true, sipDates: ANY_DATE, labels: [4] }],
  [1010, 'hdfc', 'HDFC Mid Cap Ventures Fund', 'Mid Cap'],
  [383, 'nippon', 'Nippon India Small Cap Fund', 'Small Cap', { growth: 22.6, rating: 5, labels: [3, 1] }],
  [509, 'sbi', 'SBI Small Cap Fund', 'Small Cap', { minLumpsum: 5000, takesLumpsum: false, labels: [5] }],
  [1011, 'axis', 'Axis Seedling Fund', 'Small Cap', { minFurther: 1000 }],
  [1012, 'kotak', 'Kotak Small Champions Fund', 'Small Cap'],
  [521, 'sbi', 'SBI Flexicap Fund', 'Flexi Cap'],
  [648, 'kotak', 'Kotak Flexicap Fund', 'Flexi Cap', { rating: 4 }],
  [1013, 'ppfas', 'PPFAS Open Horizon Fund', 'Flexi Cap', { growth: 18.2, rating: 5, minSip: 1000, minLumpsum: 1000 }],
  [1014, 'hdfc', 'HDFC All Seasons Equity Fund', 'Flexi Cap'],
  [1015, 'canara', 'Canara Robeco Compass Fund', 'Flexi Cap'],
  [1016, 'birla', 'Aditya Birla Sun Life Free Range Equity Fund', 'Flexi Cap'],
  [531, 'icici', 'ICICI Prudential Value Discovery Fund', 'Value', { growth: 16.9, rating: 5, labels: [2] }],
  [679, 'lnt', 'L&T India Value Fund', 'Value'],
  [1017, 'nippon', 'Nippon India Hidden Worth Fund', 'Value'],
  [1018, 'dsp', 'DSP Patient Capital Fund', 'Value'],
  [1019, 'axis', 'Axis Twenty Five Fund', 'Focused', { similar: 1 }],
  [1020, 'sbi', 'SBI Conviction Fund', 'Focused'],
  [1021, 'mirae', 'Mirae Asset Handpicked Fund', 'Focused', { age: 50 }],
  [1022, 'icici', 'ICICI Prudential Fifty Index Fund', 'Index', { minSip: 100, minLumpsum: 100, labels: [4] }],
  [1023, 'hdfc', 'HDFC Fifty Index Fund', 'Index', { minSip: 100, minLumpsum: 100 }],
  [1024, 'nippon', 'Nippon India Next Fifty Index Fund', 'Index', { minSip: 100, minLumpsum: 100 }],
  [1025, 'icici', 'ICICI Prudential Digital Economy Fund', 'Sectoral', { growth: 18.8 }],
  [1026, 'nippon', 'Nippon India Medicines Fund', 'Sectoral'],
  [1027, 'sbi', 'SBI Lenders Fund', 'Sectoral'],
  [
    1028,
    'birla',
    'Aditya Birla Sun Life Old Power Fund',
    'Sectoral',
    { growth: -7.5, kind: { ...KINDS.Sectoral, marketSwing: 0.1, ownSwing: 0.2 }, rating: 1 },
  ],
  [1029, 'dsp', 'DSP World Innovators Fund', 'International', { labels: [4] }],
  [1030, 'kotak', 'Kotak Global Leaders Fund of Fund', 'International'],
  [1031, 'mirae', 'Mirae Asset Overseas Technology Fund of Fund', 'International', { age: 14 }],
  [1032, 'axis', 'Axis Greater World Fund of Fund', 'International', { returnsKnown: false, age: 1, rating: 0 }],

  [380, 'axis', 'Axis Long Term Equity Fund', 'ELSS', { rating: 4, labels: [6] }],
  [395, 'mirae', 'Mirae Asset Tax Saver Fund', 'ELSS', { growth: 18.3, rating: 5, labels: [6, 3] }],
  [503, 'dsp', 'DSP Tax Saver Fund', 'ELSS', { labels: [6] }],
  [544, 'icici', 'ICICI Prudential Long Term Equity Fund', 'ELSS'],
  [722, 'birla', 'Aditya Birla Sun Life Tax Relief 96', 'ELSS', { growth: 9.8, rating: 2 }],
  [1033, 'canara', 'Canara Robeco Tax Shelter Fund', 'ELSS', { growth: 17.4, rating: 5, labels: [6] }],

  [546, 'icici', 'ICICI Prudential Liquid Fund', 'Liquid', { labels: [7] }],
  [1034, 'sbi', 'SBI Ready Money Fund', 'Liquid'],
  [68, 'hdfc', 'HDFC Overnight Plus Fund', 'Liquid'],
  [1036, 'nippon', 'Nippon India Cash Reserve Fund', 'Liquid', { takesSip: false }],
  [1037, 'axis', 'Axis Short Horizon Fund', 'Short Duration', { labels: [7] }],
  [1038, 'hdfc', 'HDFC Near Term Income Fund', 'Short Duration'],
  [1039, 'kotak', 'Kotak Bond Ladder Fund', 'Short Duration', { similar: 0 }],
  [1040, 'birla', 'Aditya Birla Sun Life Company Bond Fund', 'Corporate Bond', { labels: [7] }],
  [1041, 'icici', 'ICICI Prudential Sound Credit Fund', 'Corporate Bond'],
  [1042, 'sbi', 'SBI Sovereign Bond Fund', 'Gilt'],
  [1043, 'nippon', 'Nippon India Treasury Bond Fund', 'Gilt'],

  [
    1044,
    'icici',
    'ICICI Prudential Equity and Income Fund',
    'Aggressive Hybrid',
    { growth: 15.6, rating: 5, labels: [2] },
  ],
  [1045, 'canara', 'Canara Robeco Equity Blend Fund', 'Aggressive Hybrid'],
  [1046, 'hdfc', 'HDFC Moving Balance Fund', 'Balanced Advantage', { labels: [1] }],
  [1047, 'kotak', 'Kotak Even Keel Fund', 'Balanced Advantage', { oneButton: true }],
  [1048, 'sbi', 'SBI Income with Equity Fund', 'Conservative Hybrid'],

  [
    1101,
    'hdfc',
    'HDFC Top Hundred Fund',
    'Large Cap',
    { mode: 'REGULAR', directPlan: 6, portfolio: 6, growth: 11.6, expense: 1.72 },
  ],
  [
    1102,
    'sbi',
    'SBI Bluechip Fund',
    'Large Cap',
    // Labelled like its direct plan, so that the app has one to leave out of the expert picks.
    { mode: 'REGULAR', directPlan: 725, portfolio: 725, growth: 12.5, expense: 1.64, labels: [2] },
  ],
  [
    1111,
    'icici',
    'ICICI Prudential Equity and Income Fund',
    'Aggressive Hybrid',
    {
      plan: 'DIVIDEND_PAYOUT',
      portfolio: 1044,
      growth: 15.6,
      rating: 5,
      dividends: 'QUARTERLY',
      payout: 7,
      otherDividendPlan: 1112,
    },
  ],
  [
    1112,
    'icici',
    'ICICI Prudential Equity and Income Fund',
    'Aggressive Hybrid',
    {
      plan: 'DIVIDEND_REINVEST',
      portfolio: 1044,
      growth: 15.6,
      rating: 5,
      dividends: 'QUARTERLY',
      payout: 7,
      otherDividendPlan: 1111,
    },
  ],
  [
    1113,
    'sbi',
    'SBI Ready Money Fund',
    'Liquid',
    { plan: 'DIVIDEND_REINVEST', portfolio: 1034, dividends: 'DAILY', growth: 6.1, payout: 6.1 },
  ],
  [
    1114,
    'canara',
    'Canara Robeco Equity Blend Fund',
    'Aggressive Hybrid',
    { plan: 'DIVIDEND_PAYOUT', portfolio: 1045, growth: 13.2, dividends: 'MONTHLY', payout: 8, age: 50 },
  ],

  [1121, 'mirae', 'Mirae Asset Green Energy Fund', 'Sectoral', { opens: -10 }],
  [1122, 'kotak', 'Kotak Factories of India Fund', 'Sectoral', { opens: 9 }],
  [1123, 'axis', 'Axis Everyday Brands Fund', 'Sectoral', { opens: -18 }],
];

const PLAN_NAMES = {
  GROWTH: 'Growth',
  DIVIDEND_PAYOUT: 'IDCW Payout',
  DIVIDEND_REINVEST: 'IDCW Reinvestment',
} as const;

/** Makes an ISIN of twelve characters. Its check digit is not the official one. */
function isinOf(id: number, house: HouseId): string {
  const houseNumber = 200 + Object.keys(HOUSES).indexOf(house) * 7;
  const digits = `${houseNumber}${String(id).padStart(4, '0')}`;
  const check = [...digits].reduce((sum, digit, index) => sum + Number(digit) * (index + 2), 0) % 10;
  return `INF${houseNumber}K${String(id).padStart(4, '0')}${check}`;
}

function offerOf(open: Day): Offer {
  const allotment = nextTradingDay(open + OFFER_DAYS + 5);
  return { open, close: open + OFFER_DAYS, allotment, reopen: nextTradingDay(allotment + 5) };
}

function fundOf([id, houseId, name, subCategory, special = {}]: Row, today: Day): Fund {
  const { age = 124 + (id % 9), opens, ...overrides } = special;
  const kind: Kind = overrides.kind ?? KINDS[subCategory];
  const plan = overrides.plan ?? 'GROWTH';
  const mode = overrides.mode ?? 'DIRECT';
  const portfolio = overrides.portfolio ?? id;
  const offer = opens === undefined ? null : offerOf(today + opens);
  const isTaxSaver = kind.type === 'ELSS';
  const minLumpsum = isTaxSaver ? 500 : 5000;
  return {
    id,
    isin: isinOf(id, houseId),
    house: HOUSES[houseId],
    subCategory,
    kind,
    plan,
    mode,
    portfolio,
    firstValue: subCategory === 'Liquid' ? 1000 : 10,
    launch: offer ? offer.allotment : nextTradingDay(addMonths(today, -age)),
    growth: Math.round((kind.growth + (pseudoRandom(id, 1) - 0.5) * kind.ownSwing * 6) * 10) / 10,
    offer,
    rating: offer ? 0 : 3 + (portfolio % 2),
    expense: Math.round(kind.expense * (0.85 + pseudoRandom(portfolio, 2) * 0.3) * 100) / 100,
    size: offer ? 0 : Math.round(10 ** (2.7 + pseudoRandom(portfolio, 3) * 1.9)) * 10_000_000,
    minLumpsum,
    minFurther: null,
    minSip: 500,
    lumpsumStep: isTaxSaver ? 500 : 100,
    sipStep: isTaxSaver ? 500 : 100,
    maxLumpsum: null,
    maxSip: null,
    takesSip: offer === null,
    takesLumpsum: true,
    takesSipPlus: false,
    sipDates: THREE_DATES,
    onSale: true,
    oneButton: offer !== null,
    returnsKnown: true,
    dividends: 'NONE',
    payout: 0,
    directPlan: null,
    otherDividendPlan: null,
    labels: [],
    similar: 4,
    lockIn: isTaxSaver ? 36 : 0,
    ...overrides,
    name:
      mode === 'REGULAR' || plan !== 'GROWTH'
        ? `${name} ${mode === 'REGULAR' ? 'Regular' : 'Direct'} ${PLAN_NAMES[plan]}`
        : name,
  };
}

/** All funds, with dates relative to the day on which the sandbox started. */
export function fundTable(today: Day): Fund[] {
  return ROWS.map((row) => fundOf(row, today));
}
