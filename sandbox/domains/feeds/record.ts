import type { FeedCard, FeedRow, FeedSection, StyledText } from '@/home/feed/types';
import type { ColorToken } from '@/names/colors';
import type { CtaTarget } from '@/names/ctaTargets';
import type { Context } from '../../domain';
import type { Market } from '../../funds/market';
import type { FeedPictures } from './pictures';

/** Text in a colour of the theme. */
export const text = (words: string, colorEnum: ColorToken = 'Text1'): StyledText => ({ text: words, colorEnum });

/** Text in a fixed colour, the same in both themes. */
export const fixed = (words: string, color = '#FFFFFF'): StyledText => ({ text: words, color });

/** What a press does. The questionnaire has several actions, of which the sandbox uses one. */
export type Action = CtaTarget | 'QUESTIONARE_ROUTE';

/** A button or a link, and what it does. */
export const cta = (
  target: Action,
  words = '',
  colorEnum: ColorToken = 'Primary',
  backgroundColorEnum?: ColorToken,
): FeedCard['cta'] => ({ target, text: words, colorEnum, backgroundColorEnum });

/** Makes a card with the fields that all feeds share. Its id contains the feed's name, since ids must be unique. */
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

/** A section of a feed. Below a title, the first row gets a margin. */
export function section(title: string | null, rows: FeedRow[], marginTop = 12): FeedSection {
  return { title, rows: rows.map((fields, index) => (title && index === 0 ? { marginTop, ...fields } : fields)) };
}

/** What functions that make cards get. */
export interface FeedContext extends Context {
  card: NewCard;
  pictures: FeedPictures;
  market: Market;
}

/** Composes a feed for each request, from the user's investments and pending steps. */
export type ComposeFeed = (context: FeedContext) => FeedSection[];
