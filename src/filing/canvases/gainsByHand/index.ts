import type { CanvasGroup } from '../group';
import { gainsHome } from './gainsHome';
import { gainsList } from './gainsList';
import { landSale } from './landSale';
import { newSale } from './newSale';
import { otherSale } from './otherSale';
import { shareSale } from './shareSale';

/** Capital gains that the user enters by hand. */
export const gainsByHand: CanvasGroup = () => [gainsHome, gainsList, newSale, shareSale, landSale, otherSale];
