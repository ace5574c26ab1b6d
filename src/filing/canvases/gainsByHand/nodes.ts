import type { Operation } from '@/workflow/types';
import { baseTaxRecord, summary } from '../nodes';

export const gainSection = `${baseTaxRecord}.capitalGainSection`;
/** The sale that a form edits, by its kind. */
export const share = `${gainSection}.share`;
export const landProperty = `${gainSection}.landProperty`;
export const anyOtherAsset = `${gainSection}.anyOtherAsset`;

export const longTermGain = 'longTermGainLoss';
export const shortTermGain = 'shortTermGainLoss';
const partsOfGains = {
  [longTermGain]: [`${summary}.longTermTen`, `${summary}.longTermTwenty`],
  [shortTermGain]: [`${summary}.shortTermSlab`, `${summary}.shortTermSpecial`],
};

/** The total gains of each term, over all tax rates. */
export const gainTotals: Operation[] = Object.entries(partsOfGains).map(([resultKey, nodes]) => ({
  domain: 'Arithmetic',
  operator: 'Add',
  nodes,
  resultKey,
}));
