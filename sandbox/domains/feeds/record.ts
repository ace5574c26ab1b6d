import type { FeedCard, FeedRow, FeedSection, StyledText } from '@/home/feed/types';
import type { ColorToken } from '@/names/colors';
import type { CtaTarget } from '@/names/ctaTargets';
import type { Context } from '../../domain';
import type { Market } from '../../funds/market';
import type { FeedPictures } from './pictures';

/** Words in a colour of the theme. */
export const text = (words: string, colorEnum: ColorToken = 'Text1'): StyledText => ({ text: words, colorEnum });

/** Words in a colour that stays the same in both themes. */
export const fixed = (words: string, color = '#FFFFFF'): StyledText => ({ text: words, color });

/** What a press does; the questions are a family of actions, of which one suffices here. */
export type Action = CtaTarget | 'QUESTIONARE_ROUTE';

/** A button or a link, and what it does. */
export const cta = (
  target: Action,
  words = '',
  colorEnum: ColorToken = 'Primary',
  backgroundColorEnum?: ColorToken,
): FeedCard['cta'] => ({ target, text: words, colorEnum, backgroundColorEnum });

/** A card as every feed sends it. Its id holds the feed's name, since no two feeds may share one. */
export type NewCard = (type: string, id: string, card: Omit<FeedCard, 'type' | 'id' | '__typename'>) => FeedCard;

export const cardsOf =
  (feed: string): NewCard =>
  (type, id, card) => ({
    id: `${feed}-${type}-${id}`,
    type,
    version: 2,
    name: card.title?.text ?? id,
    analytics: { category: feed, header: feed },
    ...card,
  });

export const row = (cards: FeedCard[], more: Omit<FeedRow, 'cards'> = {}): FeedRow => ({ ...more, cards });

/** Under a title the cards begin a little lower. */
export function section(title: string | null, rows: FeedRow[], marginTop = 12): FeedSection {
  return { title, rows: rows.map((own, index) => (title && index === 0 ? { marginTop, ...own } : own)) };
}

/** What the parts of a feed are made with. */
export interface Making extends Context {
  card: NewCard;
  pictures: FeedPictures;
  market: Market;
}

/** A feed is composed anew for each request, from what its reader has and owes. */
export type ComposeFeed = (making: Making) => FeedSection[];
