const THRESHOLD = 0.18;

/** Whether dark signs read better on this colour ("#RRGGBB" or "#RRGGBBAA"). */
export function isLight(color: string): boolean {
  const channels = [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16) / 255);
  const [red = 0, green = 0, blue = 0] = channels.map((value) =>
    value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue > THRESHOLD;
}
