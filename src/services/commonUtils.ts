import { NumberFormatUtils } from './numberFormat';
import { round } from './numbers';
import { byAscending, byDescending } from './sorting';

const RUPEE_SYMBOL = '₹';

interface ImageBox {
  originalImageWidth: number;
  originalImageHeight: number;
  /** The part of the container's width that its margins take. */
  widthDelta: number;
  imageContainerWidth: number;
}

/** Small helpers that need no device. Kept, although nothing uses most of them today. */
export const CommonUtils = {
  constants: { RUPEE_SYMBOL },
  sort: { objectArray: { byAscending, byDescending } },

  whenListNotEmpty<T>(list: readonly T[] | null | undefined): list is readonly [T, ...T[]] {
    return !!list && list.length > 0;
  },

  isNullOrUndefined(value: unknown): value is null | undefined {
    return value === null || value === undefined;
  },

  toFixed: round,

  /** How many decimals a number shows once it is rounded. */
  decimalsCount1(value: number, digits: number): number {
    return String(round(value, digits)).split('.')[1]?.length ?? 0;
  },

  /** "₹ 1,23,456"; without the sign, which `getReturnsIndicator` gives. */
  getAmountBasedOnUi(amount: number, decimals = 0): string {
    return `${RUPEE_SYMBOL} ${NumberFormatUtils.convertAmountToIndianFormat(round(Math.abs(amount), decimals))}`;
  },

  getReturnsIndicator(value: number): '+' | '-' {
    return value > 0 ? '+' : '-';
  },

  /** The size that fills the container's width and keeps the proportions. */
  getImageWidthAndHeightByAspectRatio(box: ImageBox): { imageWidth: number; imageHeight: number } {
    const { originalImageWidth, originalImageHeight, widthDelta, imageContainerWidth } = box;
    const hasSize = originalImageWidth && originalImageHeight;
    const scale = hasSize ? (imageContainerWidth - widthDelta) / originalImageWidth : 1;
    return { imageWidth: originalImageWidth * scale, imageHeight: originalImageHeight * scale };
  },
};
