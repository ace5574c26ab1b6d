import { type CardType, HomeScreenCards } from '@/names/cardTypes';
import { CardVisibilityEvent, HomeScreenSectionViewEvent } from './events';
import { HomeScreenUtils } from './homeScreenUtils';
import type { FeedCard, FeedRow, FeedSection } from './types';

interface TrackerOptions {
  /** Whether sections that were seen are reported card by card; else only cards are told whether they are in view. */
  reportsViews?: boolean;
  /** A section that begins within the first window counts as seen as soon as it is laid out. */
  countsAtLayout?: boolean;
  /** Cards that report their own items when they lead a row that does not scroll. */
  selfReporting?: readonly CardType[];
}

interface Section {
  section: FeedSection;
  top: number;
  height: number;
  isSeen: boolean;
  isReported: boolean;
}

const { C16, C19, C27, C28, C31 } = HomeScreenCards;
const SELF_REPORTING_WHEN_SCROLLED: readonly string[] = [C16, C19];
const FULL_SHARE = 0.8;

type Placed = readonly [card: FeedCard, row: FeedRow, rowIndex: number, cardIndex: number];

/** The cards of a section, row by row, each with its place. */
const placedRows = (section: FeedSection): Placed[][] =>
  (section.rows ?? []).map((row, rowIndex) =>
    (row?.cards ?? []).flatMap((card, cardIndex) => (row && card ? [[card, row, rowIndex, cardIndex] as const] : [])),
  );

/**
 * Knows which sections of a feed the user has seen and tells the two buses. The feed says where its sections lie and
 * how far it is scrolled; what is drawn never depends on it.
 */
export function createSectionTracker({
  reportsViews = true,
  countsAtLayout = false,
  selfReporting = [C27, C28, C31],
}: TrackerOptions = {}) {
  const sections = new Map<number, Section>();
  let offset = 0;
  let headerBottom = 0;

  /** In a row that scrolls, the first card came into view with the section, and the next one beside a narrow first. */
  const cardsInView = (all: readonly Placed[]): readonly Placed[] => {
    const [first] = all;
    if (!first) return [];
    const [card, row] = first;
    if (!HomeScreenUtils.isHorizontalScrollableCard(row)) {
      return selfReporting.includes(card.type as CardType) ? [] : all;
    }
    if (SELF_REPORTING_WHEN_SCROLLED.includes(card.type ?? '')) return [];
    return all.slice(0, (card.maxWidthPercentage || 1) < FULL_SHARE ? 2 : 1);
  };

  const see = (known: Section) => {
    known.isSeen = true;
    if (!reportsViews || known.isReported) return;
    for (const [card, row, rowIndex, cardIndex] of placedRows(known.section).flatMap(cardsInView)) {
      HomeScreenSectionViewEvent.notifyChanged({ card, row, rowIndex, cardIndex });
    }
    known.isReported = true;
  };

  const tell = ({ section }: Section, isVisible: boolean) => {
    for (const [{ id, type }, , rowIndex, cardIndex] of placedRows(section).flat()) {
      CardVisibilityEvent.notifyChanged({ id, type, isVisible, rowIndex, cardIndex });
    }
  };

  const inOrder = () => [...sections].sort(([a], [b]) => a - b).map(([, known]) => known);

  /** Goes by the middle of each section: it counts as on screen while its middle is. */
  const check = (isFocused: boolean, windowHeight: number) => {
    for (const known of inOrder()) {
      const middle = known.top + known.height / 2;
      const from = offset - headerBottom;
      const isVisible = isFocused && middle > from && middle < from + windowHeight;
      if (isVisible) see(known);
      tell(known, isVisible);
    }
  };

  return {
    /** A section was laid out, for the first time or anew. One that draws nothing is not followed. */
    placed(position: number, section: FeedSection, box: { top: number; height: number }, windowHeight: number): void {
      if (!HomeScreenUtils.shouldRenderCard(section)) return;
      const known = { section, ...box, isSeen: false, isReported: false };
      sections.set(position, known);
      if (countsAtLayout && box.top < windowHeight) see(known);
    },

    /** What lies above the sections in the same list. */
    headerPlaced(bottom: number): void {
      headerBottom = bottom;
    },

    /** The feed came to rest at this offset. */
    rested(to: number, windowHeight?: number): void {
      offset = to;
      if (windowHeight !== undefined) check(true, windowHeight);
    },

    /** The feed as a whole came into view or left it. */
    focusChanged: check,

    /** For a list that says itself which of its entries are in view. */
    viewable(now: readonly number[], gone: readonly number[]): void {
      for (const position of now) {
        const known = sections.get(position);
        if (!known) continue;
        see(known);
        tell(known, true);
      }
      for (const position of gone) {
        const known = sections.get(position);
        if (known) tell(known, false);
      }
    },
  };
}

export type SectionTracker = ReturnType<typeof createSectionTracker>;
