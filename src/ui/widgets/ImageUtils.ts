/** A picture that is part of the app: a number on phones, an object with its address in the browser build. */
type ShippedImage = number | { uri: string; width: number; height: number };

export type ImageSource = ShippedImage | { uri?: string | null } | null | undefined;

const WIDEST = 1224;
const HIGHEST = 1632;
const RATIO = WIDEST / HIGHEST;

const isAssetImage = (source: ImageSource): source is ShippedImage =>
  typeof source === 'number' || Boolean(source?.uri?.startsWith('/assets/') && 'width' in source);

/** Also a picture that the user has picked: its address begins with `file://` on phones, and contains `http` in browsers. */
function isRemoteImage(source: ImageSource): { uri: string } | undefined {
  if (typeof source !== 'object' || !source) return undefined;
  return typeof source.uri === 'string' && /(https?|file):\/\/./.test(source.uri) ? { uri: source.uri } : undefined;
}

export const ImageUtils = {
  /** Kept, although nothing uses them today. */
  CONSTANTS: {
    IMAGE_RESIZE_CONTAIN: 'contain',
    IMAGE_RESIZE_COVER: 'cover',
    IMAGE_RESIZE_STRETCH: 'stretch',
    IMAGE_RESIZE_CENTER: 'center',
  },
  isAssetImage,
  isRemoteImage,
  isValidImageSource: (source: ImageSource) => isAssetImage(source) || isRemoteImage(source) !== undefined,

  /** Keeps the proportions and stays within 1224 by 1632. */
  getCalculatedWidthAndHeight(width: number, height: number) {
    if (height <= HIGHEST && width <= WIDEST) return { actualWidth: width, actualHeight: height };
    return width / height < RATIO
      ? { actualWidth: (HIGHEST * width) / height, actualHeight: HIGHEST }
      : { actualWidth: WIDEST, actualHeight: (WIDEST * height) / width };
  },
} as const;
