import { coins, line, rupee, svg } from './parts';

/** See-through, so that it suits both themes. */
const tile = (content: string) =>
  svg(56, 56, `<rect width="56" height="56" rx="14" fill="#959089" fill-opacity=".2"/>${content}`);

/** A shield over the money: tax saved. */
export const ElssIllustration = tile(
  `<path d="M28 9l15 5v12c0 10-6 16-15 21c-9-5-15-11-15-21V14z" fill="#B25023"/><path d="M28 9v38c-9-5-15-11-15-21V14z" fill="#8E3F1B"/>${rupee(23.5, 20, 14, '#FFD27A')}`,
);

/** Shares that rise. */
export const EquityIllustration = tile(
  `<path d="M12 35h8v10h-8z" fill="#9ED8AE"/><path d="M24 29h8v16h-8z" fill="#55B274"/><path d="M36 22h8v23h-8z" fill="#2C8A4B"/>${line('M12 25L23 18L30 21L43 11M36 10.5H43.5V18', '#E7B04F', 2.6)}`,
);

/** A bond with its seal. */
export const DebtIllustration = tile(
  `<rect x="10" y="12" width="36" height="27" rx="4" fill="#FFFDF8"/><path d="M10 16a4 4 0 0 1 4-4h28a4 4 0 0 1 4 4v4H10z" fill="#82417D"/>${line('M16 26H32M16 32H26', '#C9A9C6', 2.4)}<path d="M33 37h10v12l-5-3.5l-5 3.5z" fill="#B25023"/><circle cx="38" cy="35" r="7" fill="#E7B04F"/>`,
);

/** Money that flows when it is wanted. */
export const LiquidIllustration = tile(
  `<path d="M28 7c7 9 11 14 11 20a11 11 0 0 1-22 0c0-6 4-11 11-20z" fill="#1A7F9F"/>${rupee(24, 20, 13, '#fff')}${coins(12, 51, 1, 32)}`,
);
