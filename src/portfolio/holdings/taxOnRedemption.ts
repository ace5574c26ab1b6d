import type { Holding } from '../fundTags';

type TaxRecord = NonNullable<NonNullable<Holding['product']>['stcgTax']>;

const EXEMPT = 1_00_000;

/** In rupees; NaN if the gain is unknown. */
export interface TaxOnGain {
  gain: number;
  /** Percent; 0 if the investor's income tax rate applies. */
  rate: number;
  tax: number;
}

/** A loss is not taxed. */
export function shortTermTax(record: TaxRecord | null | undefined): TaxOnGain {
  const [gain, rate] = [record?.taxableGain ?? Number.NaN, record?.tax ?? 0];
  return { gain, rate, tax: (Math.max(0, gain) * rate) / 100 };
}

/** On shares, long-term gains of up to one lakh a year are exempt. On bonds there is no exemption. */
export function longTermTax(record: TaxRecord | null | undefined): TaxOnGain & { exemption: number | null } {
  const [gain, rate] = [record?.taxableGain ?? Number.NaN, record?.tax ?? 0];
  const exemption = record?.category === 'Equity' ? Math.min(EXEMPT, Math.max(0, gain)) : null;
  return { gain, rate, exemption, tax: (Math.max(0, gain - (exemption ?? 0)) * rate) / 100 };
}
