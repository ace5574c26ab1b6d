import type { HomeScreenFieldsFragment } from '../documents.generated';

type Item<List> = NonNullable<NonNullable<List> extends readonly (infer Entry)[] ? Entry : never>;

/** A feed as the server sends it: sections with rows of cards. Any field and any entry of a list may be null. */
export type Feed = HomeScreenFieldsFragment;
export type FeedData = NonNullable<Feed['data']>;
export type FeedSection = Item<FeedData['homeCards']>;
export type FeedRow = Item<FeedSection['rows']>;
export type FeedCard = Item<FeedRow['cards']>;
export type StyledText = NonNullable<FeedCard['title']>;
export type CardData = NonNullable<FeedCard['data']>;
export type CardFund = Item<CardData['topPerformingFunds']>;
export type CardPack = Item<CardData['packs']>;
export type CardOffer = Item<CardData['nfoList']>;
export type CardCollection = Item<Item<CardData['collections']>>;
export type CardTrend = Item<Item<CardData['trending']>>;

/** The props of each card's component. */
export interface CardProps {
  cardData: FeedCard;
  /** Whether the card is in a row with other cards. */
  scrollable: boolean;
  cardsRow: FeedRow;
  /** The card's index in its row; undefined for the only card of a row. */
  cardIndex?: number;
}
