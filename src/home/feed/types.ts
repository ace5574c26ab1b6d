import type { HomeScreenFieldsFragment } from '../documents.generated';

type Item<List> = NonNullable<NonNullable<List> extends readonly (infer Entry)[] ? Entry : never>;

/** What every feed answers: sections of rows of cards. Any field may be missing, and so may any entry of a list. */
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

/** What a card is drawn with. */
export interface CardProps {
  cardData: FeedCard;
  /** In a row that scrolls sideways, or in the pager. */
  scrollable: boolean;
  cardsRow: FeedRow;
  /** Its place in the row; none for the only card of a row, which is neither first nor last. */
  cardIndex?: number;
}
