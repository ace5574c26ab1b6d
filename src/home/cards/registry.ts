import type { ComponentType } from 'react';
import type { CardType } from '@/names/cardTypes';
import type { CardProps } from '../feed/types';
import { CardC1 } from './CardC1';
import { CardC2 } from './CardC2';
import { CardC3 } from './CardC3';
import { CardC4 } from './CardC4';
import { CardC5 } from './CardC5';
import { CardC5v2 } from './CardC5v2';
import { CardC6 } from './CardC6';
import { CardC7 } from './CardC7';
import { CardC8 } from './CardC8';
import { CardC9 } from './CardC9';
import { CardC10 } from './CardC10';
import { CardC12 } from './CardC12';
import { CardC13 } from './CardC13';
import { CardC13v2 } from './CardC13v2';
import { CardC14 } from './CardC14';
import { CardC15 } from './CardC15';
import { CardC17 } from './CardC17';
import { CardC18 } from './CardC18';
import { CardC19 } from './CardC19';
import { CardC20 } from './CardC20';
import { CardC21 } from './CardC21';
import { CardC23 } from './CardC23';
import { CardC24 } from './CardC24';
import { CardC25 } from './CardC25';
import { CardC26 } from './CardC26';
import { CardC27 } from './CardC27';
import { CardC28 } from './CardC28';
import { CardC29 } from './CardC29';
import { CardC30 } from './CardC30';
import { CardC31 } from './CardC31';
import { CardC32 } from './CardC32';
import { CardC22 } from './portfolio/CardC22';
import { CardC22v2 } from './portfolio/CardC22v2';

interface CardEntry {
  /** A function, so that a card's module runs only when its first card is drawn. This shortens the app's start. */
  card: () => ComponentType<CardProps>;
  /** For types that have the same layout in every row, whether it scrolls or not. */
  scrollable?: boolean;
}

/** The component of each card type. C16 is missing here, since it draws a whole row: see `HorizontalCardLayout`. */
export const CARDS: Record<Exclude<CardType, 'C16'>, CardEntry> = {
  C1: { card: () => CardC1, scrollable: false },
  C2: { card: () => CardC2, scrollable: false },
  C3: { card: () => CardC3, scrollable: false },
  C4: { card: () => CardC4, scrollable: true },
  C5: { card: () => CardC5 },
  C11: { card: () => CardC5 },
  C5v2: { card: () => CardC5v2 },
  C6: { card: () => CardC6, scrollable: true },
  C7: { card: () => CardC7, scrollable: true },
  C8: { card: () => CardC8, scrollable: true },
  C9: { card: () => CardC9, scrollable: false },
  C10: { card: () => CardC10, scrollable: true },
  C22: { card: () => CardC22 },
  C22v2: { card: () => CardC22v2 },
  C12: { card: () => CardC12 },
  C13: { card: () => CardC13 },
  C13v2: { card: () => CardC13v2 },
  C14: { card: () => CardC14 },
  C15: { card: () => CardC15 },
  C17: { card: () => CardC17 },
  C18: { card: () => CardC18 },
  C19: { card: () => CardC19 },
  C20: { card: () => CardC20 },
  C21: { card: () => CardC21 },
  C23: { card: () => CardC23 },
  C24: { card: () => CardC24 },
  C25: { card: () => CardC25 },
  C26: { card: () => CardC26 },
  C27: { card: () => CardC27 },
  C28: { card: () => CardC28 },
  C29: { card: () => CardC29 },
  C30: { card: () => CardC30 },
  C31: { card: () => CardC31 },
  C32: { card: () => CardC32 },
};
