import type { CanvasGroup } from '../group';
import { isinSearch } from './fundSearch';
import { missingFundDetails } from './missingFunds';
import { sources } from './sources';
import { statementUpload } from './upload';

/** Gains from sales, read from a statement of the broker. */
export const gainsByStatement: CanvasGroup = (hosts) => [
  sources(hosts),
  statementUpload(hosts),
  missingFundDetails,
  isinSearch,
];
