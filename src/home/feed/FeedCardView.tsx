import { Component, type ReactNode } from 'react';
import { HomeScreenCards } from '@/names/cardTypes';
import { logError } from '@/services/errors';
import { CARDS } from '../cards/registry';
import type { CardProps } from './types';

const FIRST_DRAWN_VERSION = 2;

const reported = new Set<string>();

/** Logs each problem of a card type only once, since a feed is rendered often. */
function report(type: string | null | undefined, problem: string, failure?: unknown) {
  const key = `${type}: ${problem}`;
  if (reported.has(key)) return;
  reported.add(key);
  logError(failure ?? new Error(`A card of type "${type}" ${problem}.`), { cardType: type, problem });
}

/** If a card fails to render, its place stays empty and the other cards are still drawn. */
class CardErrorBoundary extends Component<{ type?: string | null; children: ReactNode }, { hasFailed: boolean }> {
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

/** Draws a card with the component of its type. A type that this app version lacks is logged and draws nothing. */
export function FeedCardView({ cardData, scrollable, ...place }: CardProps) {
  const { type, version } = cardData;
  if (!((version ?? 0) >= FIRST_DRAWN_VERSION) || type === HomeScreenCards.C16) return null;
  const entry = Object.hasOwn(CARDS, type ?? '') ? CARDS[type as keyof typeof CARDS] : undefined;
  if (!entry) {
    report(type, 'is not known here');
    return null;
  }
  const Card = entry.card();
  return (
    // The key lets another card in this place render after this one has failed.
    <CardErrorBoundary key={cardData.id} type={type}>
      <Card cardData={cardData} scrollable={entry.scrollable ?? scrollable} {...place} />
    </CardErrorBoundary>
  );
}
