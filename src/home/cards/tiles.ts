interface Tile {
  cardsCount: number;
  /** Undefined for the only tile of a row, which gets the margins of a tile in the middle. */
  cardIndex?: number;
  windowWidth: number;
}

const GAP = 14;

/** Width and margins of a tile in a row whose tiles share the width of the screen equally. */
const equalTile =
  (firstMargin: number) =>
  ({ cardsCount, cardIndex, windowWidth }: Tile) => ({
    width: (windowWidth - GAP) / cardsCount - GAP,
    marginLeft: cardIndex === 0 ? firstMargin : GAP,
    marginRight: cardIndex === cardsCount - 1 ? GAP : 0,
  });

export const CardC14Utils = { getCardWidthAndMarginInfo: equalTile(4) };
export const CardC23Utils = CardC14Utils;
export const CardC26Utils = { getCardWidthAndMarginInfo: equalTile(0) };
