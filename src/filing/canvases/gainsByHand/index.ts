import type { CanvasGroup } from '../group';
import { gainsHome } from './gainsHome';
import { gainsList } from './gainsList';
import { landSale } from './landSale';
import { newSale } from './newSale';
import { otherSale } from './otherSale';
import { shareSale } from './shareSale';

/** Gains from sales, as the user enters them. */
export const gainsByHand: CanvasGroup = () => [gainsHome, gainsList, newSale, shareSale, landSale, otherSale];
