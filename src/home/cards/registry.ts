import type { ComponentType } from 'react';
import type { CardType } from '@/names/cardTypes';
import type { CardProps } from '../feed/types';

/** A type whose card is still to come draws nothing. */
const ToCome = () => null;

interface Drawn {
  card: ComponentType<CardProps>;
  /** For types that are laid out in one way wherever they stand. */
  scrollable?: boolean;
}

/** What draws each type of card. C16 draws whole rows instead: see `HorizontalCardLayout`. */
export const CARDS: Record<Exclude<CardType, 'C16'>, Drawn> = {
  C1: { card: ToCome, scrollable: false },
  C2: { card: ToCome, scrollable: false },
  C3: { card: ToCome, scrollable: false },
  C4: { card: ToCome, scrollable: true },
  C5: { card: ToCome },
  C11: { card: ToCome },
  C5v2: { card: ToCome },
  C6: { card: ToCome, scrollable: true },
  C7: { card: ToCome, scrollable: true },
  C8: { card: ToCome, scrollable: true },
  C9: { card: ToCome, scrollable: false },
  C10: { card: ToCome, scrollable: true },
  C22: { card: ToCome },
  C22v2: { card: ToCome },
  C12: { card: ToCome },
  C13: { card: ToCome },
  C13v2: { card: ToCome },
  C14: { card: ToCome },
  C15: { card: ToCome },
  C17: { card: ToCome },
  C18: { card: ToCome },
  C19: { card: ToCome },
  C20: { card: ToCome },
  C21: { card: ToCome },
  C23: { card: ToCome },
  C24: { card: ToCome },
  C25: { card: ToCome },
  C26: { card: ToCome },
  C27: { card: ToCome },
  C28: { card: ToCome },
  C29: { card: ToCome },
  C30: { card: ToCome },
  C31: { card: ToCome },
  C32: { card: ToCome },
};
