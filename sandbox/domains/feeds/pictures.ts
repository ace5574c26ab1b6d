import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { FeedCard } from '@/home/feed/types';
import type { ColorToken } from '@/names/colors';
import drawings from '../../../src/ui/illustrations/drawings.json';
import { GROUNDS, houseLogo, SHAPES } from '../../../src/ui/illustrations/houseLogo';
import { icons } from '../../../src/ui/theme/icons.generated';
import { getThemeConfig, type ThemeName, type ThemeTable } from '../../../src/ui/theme/themeConfig';
import { escapeHtml } from '../../site';

export type DrawingName = keyof typeof drawings;
export type IconName = keyof typeof icons;

/** What a picture shows. It is written into the picture's address, so that the feeds need no image files. */
interface PictureRequest {
  kind: 'deep' | 'wash' | 'drawing' | 'seal' | 'icon' | 'disc' | 'line' | 'house';
  width: number;
  height: number;
  theme?: ThemeTable;
  drawing?: DrawingName;
  icon?: IconName;
  /** Indexes in the tables of background colours and shapes. */
  ground?: number;
  shape?: number;
  radius?: number;
  /** Fund houses whose logos it shows. */
  houses?: string[];
  /** Lines of the headline, and a smaller one below. */
  words?: string[];
  note?: string;
  /** A button below the words. It is only drawn; a press anywhere on the picture counts. */
  button?: string;
  /** Distance of the headline from the top. Without it, the headline is centred. */
  top?: number;
  /** Position of the drawing, for cards that write their own words on the picture. */
  place?: 'right' | 'top';
  /** Height at the bottom that the card's footer covers. */
  covered?: number;
}

let embedded: string | undefined;
/** An SVG can't use the fonts of the page, so the font is embedded. */
function fontFace(): string {
  const file = new URL('../../../node_modules/@expo-google-fonts/nunito/700Bold/Nunito_700Bold.ttf', import.meta.url);
  embedded ??= readFileSync(fileURLToPath(file)).toString('base64');
  return `<style>@font-face{font-family:N;src:url(data:font/ttf;base64,${embedded})}</style>`;
}

const LINE = 26;

function headline({ words = [], note, button, top, height, ground }: PictureRequest, color: string): string {
  if (words.length === 0) return '';
  const block = words.length * LINE + (note ? 24 : 0) + (button ? 56 : 0);
  const first = (top ?? (height - block) / 2) + 20;
  const text = (y: number, size: number, line: string) =>
    `<text x="26" y="${y}" font-family="N" font-size="${size}" fill="${color}">${escapeHtml(line)}</text>`;
  const lines = words.map((line, index) => text(first + index * LINE, 20, line));
  const below = first + words.length * LINE;
  const pill = button
    ? `<rect x="26" y="${below}" width="88" height="36" rx="8" fill="${color}"/><text x="70" y="${below + 23}" text-anchor="middle" font-family="N" font-size="14" fill="${GROUNDS[ground ?? 0]}">${escapeHtml(button)}</text>`
    : '';
  return fontFace() + lines.join('') + pill + (note ? text(below, 12, note) : '');
}

const EDGE = 8;

function placeOf({ kind, words, width, height, place, covered = 0 }: PictureRequest) {
  if (kind === 'drawing') return { wide: width, x: 0, y: 0 };
  if (place === 'top') return { wide: 160, x: (width - 160) / 2, y: 48 };
  const isAside = place === 'right' || words?.length;
  const wide = isAside ? Math.max(width * 0.36, height * 0.6) : Math.min(width * 0.6, height);
  const high = wide * 0.75;
  return {
    wide,
    x: isAside ? width - wide - EDGE : (width - wide) / 2,
    y: place === 'right' ? height - covered - high - EDGE : (height - high) / 2,
  };
}

/** One of the app's drawings. The disc behind it gets a colour that fits the background. */
function drawn(request: PictureRequest, table: ThemeTable, disc: string): string {
  if (!request.drawing) return '';
  const colors = getThemeConfig(table);
  const content = drawings[request.drawing]
    .replace(/fill="\{\w+\}"/, disc)
    .replace(/\{(\w+)\}/g, (_, token) => colors[token as ColorToken]);
  const { wide, x, y } = placeOf(request);
  return `<svg x="${x}" y="${y}" width="${wide}" height="${wide * 0.75}" viewBox="0 0 160 120">${content}</svg>`;
}

const shaped = ({ shape = 0, width, height }: PictureRequest, strength: number) =>
  `<svg width="${width}" height="${height}" viewBox="0 0 40 40" preserveAspectRatio="xMaxYMax slice"><g fill="#fff" fill-opacity="${strength}">${SHAPES[shape]}</g></svg>`;

const glyph = ({ icon = '', width, height }: PictureRequest, size: number, color: string) =>
  `<svg x="${(width - size) / 2}" y="${(height - size) / 2}" width="${size}" height="${size}" viewBox="0 0 24 24"><path d="${icons[icon]}" fill="${color}"/></svg>`;

/** Far enough from the edges to stay visible where a wider card crops the picture. */
const inCorner = ({ icon }: PictureRequest) =>
  icon
    ? `<svg x="22" y="36" width="44" height="44" viewBox="0 0 24 24"><path d="${icons[icon]}" fill="#fff"/></svg>`
    : '';

const filled = ({ width, height, radius = 0 }: PictureRequest, color: string) =>
  `<rect width="${width}" height="${height}" rx="${radius}" fill="${color}"/>`;

const CONTENT: Record<PictureRequest['kind'], (request: PictureRequest) => string> = {
  /** The same background in both themes. */
  deep: (request) =>
    filled(request, GROUNDS[request.ground ?? 0] as string) +
    shaped(request, 0.07) +
    inCorner(request) +
    drawn(request, 'light', 'fill="#fff" fill-opacity=".16"') +
    headline(request, '#fff'),
  wash(request) {
    const colors = getThemeConfig(request.theme ?? 'light');
    return (
      filled(request, colors.BG27) +
      drawn(request, request.theme ?? 'light', `fill="${colors.Secondary}"`) +
      headline(request, colors.Text1)
    );
  },
  drawing: (request) => drawn(request, 'light', `fill="${getThemeConfig('light').Secondary}"`),
  seal: (request) =>
    `<clipPath id="c">${filled(request, '#000')}</clipPath><g clip-path="url(#c)">${filled(request, GROUNDS[request.ground ?? 0] as string)}${shaped(request, 0.17)}</g>${glyph(request, request.width / 2, '#fff')}`,
  icon: (request) => glyph(request, request.width, getThemeConfig(request.theme ?? 'light').Primary),
  disc(request) {
    const colors = getThemeConfig(request.theme ?? 'light');
    const isNight = request.theme === 'night';
    const ground = isNight ? colors.ConrastBG2 : colors.Secondary;
    return filled(request, ground) + glyph(request, request.width / 2, isNight ? colors.ContrastText : colors.Primary);
  },
  house: ({ houses = [], height }) =>
    houses
      .map((house, index) =>
        houseLogo(house).replace(
          'width="40" height="40"',
          `x="${index * (height + 6)}" width="${height}" height="${height}"`,
        ),
      )
      .join(''),
  line: () =>
    '<path d="M2 50C10 50 12 42 20 42S30 45 38 40S48 30 58 32S70 22 78 20L88 10" fill="none" stroke="#96A9F7" stroke-width="2.5" stroke-linecap="round"/><circle cx="89" cy="9" r="5" fill="#E7B04F"/>',
};

export function draw(request: PictureRequest): string {
  const { width, height } = request;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${CONTENT[request.kind](request)}</svg>`;
}

/** Draws the picture that is described in an address. */
export function pictureFor(query: string | null): Response | null {
  const request = query ? (JSON.parse(query) as PictureRequest) : undefined;
  if (!request || !Object.hasOwn(CONTENT, request.kind)) return null;
  const headers = {
    'content-type': 'image/svg+xml',
    'cache-control': 'max-age=3600',
    'access-control-allow-origin': '*',
  };
  return new Response(draw(request), { headers });
}

type Details = Omit<PictureRequest, 'kind' | 'width' | 'height' | 'theme'>;

const address = (origin: string, request: PictureRequest) =>
  // Dots in the query are escaped, since the app recognises an SVG by what follows the last dot.
  `${origin}/feed/picture.svg?${new URLSearchParams({ of: JSON.stringify(request) })}`.replace(/(?<=\?.*)\./g, '%2E');

/** Addresses for both themes, which may be the same. */
function themed(make: (theme: ThemeName) => string, size: { width: number; height: number }): FeedCard['image'] {
  return { ...size, light: { url: make('light') }, dark: { url: make('dark') } };
}

/** Makes addresses of pictures for the cards of a feed. `origin` is the sandbox's address as the app knows it. */
export const picturesAt = (origin: string) => ({
  /** Words or a drawing on a strong colour. */
  deep: (width: number, height: number, details: Details) =>
    address(origin, { kind: 'deep', width, height, ...details }),
  deepPair: (width: number, height: number, details: Details) =>
    themed(() => address(origin, { kind: 'deep', width, height, ...details }), { width, height }),
  washPair: (width: number, height: number, details: Details) =>
    themed((theme) => address(origin, { kind: 'wash', width, height, theme, ...details }), { width, height }),
  /** On a light background in both themes. The height is three quarters of the width. */
  drawing: (drawing: DrawingName, width: number) =>
    address(origin, { kind: 'drawing', width, height: width * 0.75, drawing }),
  seal: (icon: IconName, ground: number, size = 48, radius = 12) =>
    address(origin, { kind: 'seal', width: size, height: size, radius, icon, ground, shape: ground }),
  sealPair: (icon: IconName, ground: number, size: number) =>
    themed(
      () => address(origin, { kind: 'seal', width: size, height: size, radius: 12, icon, ground, shape: ground }),
      { width: size, height: size },
    ),
  icon: (icon: IconName, size: number) =>
    themed((theme) => address(origin, { kind: 'icon', width: size, height: size, theme, icon }), {
      width: size,
      height: size,
    }),
  disc: (icon: IconName, size: number, isNight = false) =>
    themed(
      (theme) => address(origin, { kind: 'disc', width: size, height: size, theme: isNight ? 'night' : theme, icon }),
      { width: size, height: size },
    ),
  house: (house: string, size = 40) => address(origin, { kind: 'house', width: size, height: size, houses: [house] }),
  housePair: (house: string) =>
    themed(() => address(origin, { kind: 'house', width: 40, height: 40, houses: [house] }), { width: 40, height: 40 }),
  twoHouses: (...houses: [string, string]) => address(origin, { kind: 'house', width: 54, height: 24, houses }),
  line: () => themed(() => address(origin, { kind: 'line', width: 96, height: 56 }), { width: 96, height: 56 }),
});

export type FeedPictures = ReturnType<typeof picturesAt>;
