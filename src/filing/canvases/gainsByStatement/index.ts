import type { CanvasGroup } from '../group';
import { isinSearch } from './fundSearch';
import { missingFundDetails } from './missingFunds';
import { sources } from './sources';
import { statementUpload } from './upload';

/** Capital gains, imported from a broker's statement. */
export const gainsByStatement: CanvasGroup = (hosts) => [
  sources(hosts),
  statementUpload(hosts),
  missingFundDetails,
  isinSearch,
];
