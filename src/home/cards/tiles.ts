interface Tile {
  cardsCount: number;
  /** None for a tile that is alone: it is neither the first nor the last. */
  cardIndex?: number;
  windowWidth: number;
}

const GAP = 14;

/** Tiles that share the width of the window. */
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
