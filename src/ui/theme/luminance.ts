const THRESHOLD = 0.18;

/** The relative luminance of a colour, from 0 to 1. Channels are from 0 to 255. */
export function luminance(channels: readonly number[]): number {
  const [red = 0, green = 0, blue = 0] = channels
    .map((channel) => channel / 255)
    .map((value) => (value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Red, green, blue and opacity of "#RRGGBB" or "#RRGGBBAA". */
export const channelsOf = (color: string) =>
  [1, 3, 5, 7].map((start) => Number.parseInt(color.slice(start, start + 2) || 'ff', 16));

/** Whether dark text is more readable on this colour than light text. */
export const isLight = (color: string): boolean => luminance(channelsOf(color)) > THRESHOLD;
