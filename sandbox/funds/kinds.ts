/** Values by which the search index filters. Upper and lower case matter. */
export type FundType = 'Equity' | 'ELSS' | 'Debt' | 'HYBRID';

/** The type as it is shown to users. */
export const categoryOf = ({ kind }: { kind: Pick<Kind, 'type'> }): string =>
  kind.type === 'HYBRID' ? 'Hybrid' : kind.type;

/** What all funds of a sub-category have in common. */
export interface Kind {
  readonly type: FundType;
  /** Average growth in percent a year, without fluctuations. */
  readonly growth: number;
  /** How strongly the fund follows the swings of the share market, and how strong its own swings are. */
  readonly marketSwing: number;
  readonly ownSwing: number;
  /** Yearly fee of the fund house in percent. */
  readonly expense: number;
  /** The fee for selling within a number of days. */
  readonly exitLoad: readonly [percent: number, days: number];
  readonly risk: 'Low' | 'Low to Moderate' | 'Moderate' | 'Moderately High' | 'High' | 'Very High';
}

const kind = (
  type: FundType,
  growth: number,
  marketSwing: number,
  ownSwing: number,
  expense: number,
  exitLoad: Kind['exitLoad'],
  risk: Kind['risk'],
): Kind => ({ type, growth, marketSwing, ownSwing, expense, exitLoad, risk });

const ONE_YEAR: Kind['exitLoad'] = [1, 365];
const FREE: Kind['exitLoad'] = [0, 0];

export const KINDS = {
  'Large Cap': kind('Equity', 13.2, 1, 0.6, 0.82, ONE_YEAR, 'Very High'),
  'Large & Mid Cap': kind('Equity', 15.4, 1.08, 0.7, 0.74, ONE_YEAR, 'Very High'),
  'Mid Cap': kind('Equity', 17.1, 1.2, 0.8, 0.69, ONE_YEAR, 'Very High'),
  'Small Cap': kind('Equity', 19.3, 1.4, 1, 0.71, ONE_YEAR, 'Very High'),
  'Flexi Cap': kind('Equity', 14.8, 1.04, 0.7, 0.78, ONE_YEAR, 'Very High'),
  Value: kind('Equity', 15.1, 1.02, 0.8, 0.92, ONE_YEAR, 'Very High'),
  Focused: kind('Equity', 14.2, 1.1, 0.9, 0.86, ONE_YEAR, 'Very High'),
  Index: kind('Equity', 12.6, 1, 0.1, 0.18, FREE, 'Very High'),
  Sectoral: kind('Equity', 13.8, 1.2, 1.6, 0.98, [0.5, 30], 'Very High'),
  International: kind('Equity', 12.9, 0.5, 1.4, 0.64, ONE_YEAR, 'Very High'),
  ELSS: kind('ELSS', 15.2, 1.06, 0.7, 0.76, FREE, 'Very High'),
  Liquid: kind('Debt', 6.1, 0, 0.005, 0.2, FREE, 'Low to Moderate'),
  'Short Duration': kind('Debt', 7, 0.02, 0.08, 0.36, FREE, 'Moderate'),
  'Corporate Bond': kind('Debt', 7.4, 0.03, 0.1, 0.32, FREE, 'Moderate'),
  Gilt: kind('Debt', 7.9, 0.05, 0.25, 0.46, FREE, 'Moderate'),
  'Aggressive Hybrid': kind('HYBRID', 13.1, 0.75, 0.5, 0.88, ONE_YEAR, 'Very High'),
  'Balanced Advantage': kind('HYBRID', 11.2, 0.5, 0.4, 0.84, ONE_YEAR, 'High'),
  'Conservative Hybrid': kind('HYBRID', 9.1, 0.2, 0.2, 0.94, ONE_YEAR, 'Moderately High'),
} as const satisfies Record<string, Kind>;

export type SubCategory = keyof typeof KINDS;
