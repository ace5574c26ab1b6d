/** Pieces that several drawings share, as SVG text. */

export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" fill="none">${content}</svg>`;

/** A line without a fill, with round ends. */
export const line = (path: string, color: string, width: number) =>
  `<path d="${path}" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** A white tick on a green disc, for what is done or verified. */
export const done = (x: number, y: number, radius: number, weight = 0.2) => {
  const at = (dx: number, dy: number) => `${x + dx * radius} ${y + dy * radius}`;
  const tick = `M${at(-0.4, 0.03)}L${at(-0.1, 0.33)}L${at(0.42, -0.3)}`;
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="#44D7B6"/>${line(tick, '#fff', radius * weight)}`;
};

export const rupee = (x: number, y: number, size: number, color: string) => {
  const at = (dx: number, dy: number) => `${x + dx * size} ${y + dy * size}`;
  const bars = `M${at(0, 0)}L${at(0.7, 0)}M${at(0, 0.25)}L${at(0.7, 0.25)}`;
  const body = `M${at(0.1, 0)}C${at(0.65, 0)} ${at(0.65, 0.5)} ${at(0.1, 0.5)}L${at(0.55, 1)}`;
  return line(bars + body, color, size * 0.1);
};

/** Coins lying on each other; `y` is the ground. */
export const coins = (x: number, y: number, count: number, width = 48) =>
  Array.from({ length: count }, (_, coin) => {
    const top = y - (coin + 1) * 11;
    return `<rect x="${x}" y="${top}" width="${width}" height="10" rx="5" fill="${coin % 2 ? '#E7B04F' : '#FFD27A'}"/>`;
  }).join('');
