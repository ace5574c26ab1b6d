import type { GetExpandedCardsScreenQuery } from './documents.generated';

type Entry<List> = NonNullable<NonNullable<List> extends readonly (infer One)[] ? One : never>;

/** A card of a server-driven page. */
export type InfoCard = Entry<
  NonNullable<NonNullable<GetExpandedCardsScreenQuery['expandedCardScreen']>['data']>['cards']
>;
export type ContentBlock = Entry<InfoCard['components']>;
export type CuratedFund = NonNullable<ContentBlock['fund']>;

export interface BlockProps {
  component: Partial<ContentBlock>;
}
