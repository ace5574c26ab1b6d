import { type CardType, HomeScreenCards } from '@/names/cardTypes';
import { CardVisibilityEvent, HomeScreenSectionViewEvent } from './events';
import { HomeScreenUtils } from './homeScreenUtils';
import type { FeedCard, FeedRow, FeedSection } from './types';

interface TrackerOptions {
  /** Whether cards that were seen are reported to analytics. If not, cards only learn whether they are in view. */
  reportsViews?: boolean;
  /** Whether a section that begins on the first screen counts as seen as soon as it is laid out. */
  countsAtLayout?: boolean;
  /** Types of cards that report their items themselves, if they come first in a row that does not scroll. */
  selfReporting?: readonly CardType[];
}

interface TrackedSection {
  section: FeedSection;
  top: number;
  height: number;
  isSeen: boolean;
  isReported: boolean;
}

const { C16, C19, C27, C28, C31 } = HomeScreenCards;
const SELF_REPORTING_WHEN_SCROLLED: readonly string[] = [C16, C19];
const FULL_SHARE = 0.8;

type PositionedCard = readonly [card: FeedCard, row: FeedRow, rowIndex: number, cardIndex: number];

/** The cards of a section by row, each with its position. */
const positionedRows = (section: FeedSection): PositionedCard[][] =>
  (section.rows ?? []).map((row, rowIndex) =>
    (row?.cards ?? []).flatMap((card, cardIndex) => (row && card ? [[card, row, rowIndex, cardIndex] as const] : [])),
  );

/**
 * Finds out which sections of a feed the user has seen. It publishes `HomeScreenSectionViewEvent` for analytics, and
 * `CardVisibilityEvent` for cards that do something while they are in view. The feed calls it when a section is laid
 * out and when scrolling ends.
 */
export function createSectionTracker({
  reportsViews = true,
  countsAtLayout = false,
  selfReporting = [C27, C28, C31],
}: TrackerOptions = {}) {
  const sections = new Map<number, TrackedSection>();
  let offset = 0;
  let headerBottom = 0;

  /**
   * The cards of a row that are in view as soon as their section is. In a row that scrolls, these are the first card
   * and, if that is narrow, the second.
   */
  const cardsInView = (all: readonly PositionedCard[]): readonly PositionedCard[] => {
    const [first] = all;
    if (!first) return [];
    const [card, row] = first;
    if (!HomeScreenUtils.isHorizontalScrollableCard(row)) {
      return selfReporting.includes(card.type as CardType) ? [] : all;
    }
    if (SELF_REPORTING_WHEN_SCROLLED.includes(card.type ?? '')) return [];
    return all.slice(0, (card.maxWidthPercentage || 1) < FULL_SHARE ? 2 : 1);
  };

  const markSeen = (tracked: TrackedSection) => {
    tracked.isSeen = true;
    if (!reportsViews || tracked.isReported) return;
    for (const [card, row, rowIndex, cardIndex] of positionedRows(tracked.section).flatMap(cardsInView)) {
      HomeScreenSectionViewEvent.notifyChanged({ card, row, rowIndex, cardIndex });
    }
    tracked.isReported = true;
  };

  const publishVisibility = ({ section }: TrackedSection, isVisible: boolean) => {
    for (const [{ id, type }, , rowIndex, cardIndex] of positionedRows(section).flat()) {
      CardVisibilityEvent.notifyChanged({ id, type, isVisible, rowIndex, cardIndex });
    }
  };

  const inOrder = () => [...sections].sort(([a], [b]) => a - b).map(([, tracked]) => tracked);

  /** A section counts as in view while its middle is. */
  const checkVisibility = (isFocused: boolean, windowHeight: number) => {
    for (const tracked of inOrder()) {
      const middle = tracked.top + tracked.height / 2;
      const from = offset - headerBottom;
      const isVisible = isFocused && middle > from && middle < from + windowHeight;
      if (isVisible) markSeen(tracked);
      publishVisibility(tracked, isVisible);
    }
  };

  return {
    /** A section was laid out. Sections that draw nothing are ignored. */
    sectionLaidOut(
      position: number,
      section: FeedSection,
      box: { top: number; height: number },
      windowHeight: number,
    ): void {
      if (!HomeScreenUtils.shouldRenderCard(section)) return;
      const tracked = { section, ...box, isSeen: false, isReported: false };
      sections.set(position, tracked);
      if (countsAtLayout && box.top < windowHeight) markSeen(tracked);
    },

    /** The header above the sections was laid out. */
    headerLaidOut(bottom: number): void {
      headerBottom = bottom;
    },

    /** Scrolling has ended at this offset. With `windowHeight`, the tracker then checks which sections are in view. */
    scrollEnded(to: number, windowHeight?: number): void {
      offset = to;
      if (windowHeight !== undefined) checkVisibility(true, windowHeight);
    },

    /** The feed as a whole came into view or left it. */
    focusChanged: checkVisibility,

    /** For a `FlatList`, which itself finds out which of its entries are in view. */
    viewableChanged(now: readonly number[], gone: readonly number[]): void {
      for (const position of now) {
        const tracked = sections.get(position);
        if (!tracked) continue;
        markSeen(tracked);
        publishVisibility(tracked, true);
      }
      for (const position of gone) {
        const tracked = sections.get(position);
        if (tracked) publishVisibility(tracked, false);
      }
    },
  };
}

export type SectionTracker = ReturnType<typeof createSectionTracker>;
