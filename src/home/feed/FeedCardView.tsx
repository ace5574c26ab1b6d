import { Component, type ReactNode } from 'react';
import { HomeScreenCards } from '@/names/cardTypes';
import { logError } from '@/services/errors';
import { CARDS } from '../cards/registry';
import type { CardProps } from './types';

const FIRST_DRAWN_VERSION = 2;

const reported = new Set<string>();

/** Once for each type and reason: a feed is drawn again and again. */
function report(type: string | null | undefined, problem: string, failure?: unknown) {
  const key = `${type}: ${problem}`;
  if (reported.has(key)) return;
  reported.add(key);
  logError(failure ?? new Error(`A card of type "${type}" ${problem}.`), { cardType: type, problem });
}

/** A card whose record is damaged leaves its place empty, and the others stand. */
class Guard extends Component<{ type?: string | null; children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  componentDidCatch(failure: unknown) {
    report(this.props.type, 'cannot be drawn', failure);
  }

  render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

/** Picks the component of a card by its type. What this version does not know is reported and takes no room. */
export function FeedCardView({ cardData, scrollable, ...place }: CardProps) {
  const { type, version } = cardData;
  if (!((version ?? 0) >= FIRST_DRAWN_VERSION) || type === HomeScreenCards.C16) return null;
  const drawn = Object.hasOwn(CARDS, type ?? '') ? CARDS[type as keyof typeof CARDS] : undefined;
  if (!drawn) {
    report(type, 'is not known here');
    return null;
  }
  const Card = drawn.card();
  return (
    // Another card in this place begins anew.
    <Guard key={cardData.id} type={type}>
      <Card cardData={cardData} scrollable={drawn.scrollable ?? scrollable} {...place} />
    </Guard>
  );
}
