import { bank } from './bank';
import { buying } from './buying';
import { efiling } from './efiling';
import { filing } from './filing';
import type { AnyFlow } from './flow';
import { funds } from './funds';
import { imports } from './imports';
import { orders } from './orders';
import { person } from './person';
import { requests } from './requests';
import { sales } from './sales';
import { sips } from './sips';

/** Every flow that changes something at the server, by area of the app. */
export const FLOWS: AnyFlow[] = [
  ...sales,
  ...sips,
  ...orders,
  ...buying,
  ...bank,
  ...person,
  ...filing,
  ...efiling,
  ...funds,
  ...imports,
  ...requests,
];
