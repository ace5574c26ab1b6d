import { type CardType, HomeScreenCards } from '@/names/cardTypes';
import type { ColorToken } from '@/names/colors';
import { Color } from '@/names/colors';
import { names } from '@/names/names';
import { CommonUtils } from '@/services/commonUtils';
import { valueAt } from '@/services/valueAt';
import { MandatoryActionsUtils } from './mandatoryActions';
import type { FeedCard, FeedRow, FeedSection, StyledText } from './types';

/** Kinds of entries of the Home tab's list. */
export const HomeScreenViewType = names('HEADER', 'TAX_FILE_CARD', 'HOME_CARD');

interface ListEntry {
  viewType: keyof typeof HomeScreenViewType;
  id: string;
  data: FeedSection;
}

const supportedCards: readonly string[] = Object.values(HomeScreenCards);

const isSupported = (card: FeedCard | null): boolean => supportedCards.includes(card?.type ?? '');

const hasCard =
  (...types: CardType[]) =>
  (row: FeedRow | null | undefined): boolean =>
    row?.cards?.some((card) => types.includes(card?.type as CardType)) ?? false;

/** C13 cards are drawn only a few times a month, all other supported cards always. */
function isDrawable(card: FeedCard | null): boolean {
  if (card?.type !== HomeScreenCards.C13) return isSupported(card);
  return MandatoryActionsUtils.canShowMandatoryAction(card.cta?.target ?? '', card.data?.maxTimesToShow ?? 0);
}

interface Place {
  cardData?: Pick<FeedCard, 'maxWidthPercentage'> | null;
  scrollable: boolean;
  cards?: readonly unknown[] | null;
  cardIndex?: number;
  windowWidth: number;
}

const SIDE = 14;
const DEFAULT_SHARE = 0.8;

interface TextRequest {
  /** A card, or an item of one. */
  cardData: object | null | undefined;
  /** Colour of each token. */
  theme: Readonly<Record<ColorToken, string>>;
  /** The path of the text's field, such as `title` or `data.title`. */
  placeholder: string;
}

const trackingInfo = (card: FeedCard, header: string | null | undefined, label: string | null | undefined) => ({
  label: label || '',
  header: header || '',
  category: card.analytics?.category || '',
  personaType: card.analytics?.personaType || '',
  abValue: card.analytics?.abValue || '',
});

/** The rules that feeds and cards share. */
export const HomeScreenUtils = {
  HomeScreenCards,
  supportedCards,

  /** Whether the cards of a row are drawn as the pages of one pager. */
  shouldRenderHorizontalViewPager: hasCard('C16'),
  /** Whether the cards of a row are tiles that share its width, so that the row does not scroll. */
  isCategoryTilesCard: hasCard('C14', 'C23'),
  shouldIgnoreMarginLeft: hasCard('C15', 'C17'),
  /** Whether a row scrolls sideways. Then only its first card, or two, are in view as soon as the section is. */
  isHorizontalScrollableCard: hasCard('C4', 'C6', 'C7', 'C8', 'C10', 'C15', 'C16', 'C17', 'C19'),

  /** Whether a section is drawn: at least one of its cards can be. */
  shouldRenderCard: (section: FeedSection | null | undefined): boolean =>
    section?.rows?.some((row) => row?.cards?.some(isDrawable)) ?? false,

  getFlatListData(sections: readonly (FeedSection | null)[] | null | undefined, isSignedIn: boolean): ListEntry[] {
    const entry = (viewType: ListEntry['viewType'], id: string, data: FeedSection = {}) => ({ viewType, id, data });
    return [
      entry('HEADER', 'HEADER'),
      ...(isSignedIn ? [] : [entry('TAX_FILE_CARD', 'TAX_FILE_CARD')]),
      ...(sections ?? []).map((section, index) => entry('HOME_CARD', `HOME_CARD_${index}`, section ?? {})),
    ];
  },

  card: {
    /** In a row that scrolls, a card takes the share of the width that the server names, or else the whole width. */
    getCardWidthAndMarginInfo({ cardData, scrollable, cards, cardIndex, windowWidth }: Place) {
      if (!scrollable) return { width: windowWidth - 2 * SIDE, marginLeft: SIDE };
      const raw = windowWidth * (cardData?.maxWidthPercentage || DEFAULT_SHARE) + SIDE;
      const first = cardIndex === 0 ? SIDE : 0;
      return { width: (raw > 0 ? raw : windowWidth) - 2 * SIDE, marginLeft: cards?.length ? first : 4 };
    },

    getTextInfo({ cardData, theme, placeholder }: TextRequest) {
      const found = valueAt(cardData, placeholder) as StyledText | null | undefined;
      return {
        text: found?.text ?? '',
        color: theme[(found?.colorEnum || Color.Text5) as ColorToken] as string | undefined,
        opacity: found?.opacity || 1,
      };
    },

    /** The size of the main picture in a card of this width. */
    getImageWidthAndHeightByAspectRatioFromCardRow({
      cardData,
      cardWidth,
    }: {
      cardData: Pick<FeedCard, 'image'>;
      cardWidth: number;
    }) {
      const { width, height, maxWidthPercentage } = cardData.image ?? {};
      return CommonUtils.getImageWidthAndHeightByAspectRatio({
        originalImageWidth: width ?? 0,
        originalImageHeight: height ?? 0,
        widthDelta: 0,
        imageContainerWidth: cardWidth * (maxWidthPercentage || 1),
      });
    },
  },

  analytics: {
    card: {
      getTrackingInfoExtraData: (card: FeedCard, row?: FeedRow | null) =>
        trackingInfo(card, row?.title || card.analytics?.header, card.name),
    },
    cta: {
      getTrackingInfoExtraData: (card: FeedCard, row?: FeedRow | null) =>
        trackingInfo(card, row?.title, card.cta?.text),
    },
  },
};
