import type { TaxTipsFieldsFragment } from '../documents.generated';

export type TipTab = TaxTipsFieldsFragment;
export type TipCard = NonNullable<NonNullable<TipTab['rows']>[number]['cards']>[number];
