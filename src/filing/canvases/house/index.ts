import type { CanvasGroup } from '../group';
import { houseProperty, housePropertyAddress } from './houseProperty';
import { otherIncome } from './otherIncome';

/** Houses, and income from interest and dividends. */
export const house: CanvasGroup = (hosts) => [houseProperty, housePropertyAddress, otherIncome(hosts)];
