import { basename, extname } from 'node:path';
import { PNG } from 'pngjs';
import { platforms } from '../src/filing/canvases/gainsByStatement/platforms';
import { issuingAuthority } from '../src/funds/fundHouses';
import { type DrawingName, drawingXml } from '../src/ui/illustrations/drawingXml';
import { houseLogo } from '../src/ui/illustrations/houseLogo';
import { getThemeConfig } from '../src/ui/theme/themeConfig';
import { AUTO_PAY_PICTURES } from './autoPay';
import { draw } from './domains/feeds/pictures';
import { BANK_NAMES } from './person/bankNames';
import { PRACTICE_PICTURES } from './practicePictures';
import { SAMPLE_PROOFS } from './sampleProofs';
import { sampleStatement } from './sampleStatement';

const BITMAPS = ['.ico', '.png', '.jpg', '.jpeg', '.webp', '.gif'];
const LARGEST = 1600;

function hue(path: string): number {
  let sum = 0;
  for (const letter of path.toLowerCase()) sum = (sum * 31 + letter.charCodeAt(0)) % 360;
  return sum;
}

function initials(path: string): string {
  const words = basename(path, extname(path)).split(/[^a-z0-9]+/i);
  return words
    .filter(Boolean)
    .slice(0, 2)
    .map((word) => word.charAt(0).toUpperCase())
    .join('');
}

function svg(path: string, width: number, height: number): string {
  const side = Math.min(width, height);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
<rect width="${width}" height="${height}" rx="${side * 0.18}" fill="hsl(${hue(path)} 45% 88%)"/>
<text x="50%" y="50%" dy="0.35em" text-anchor="middle" font-family="sans-serif" font-weight="600" font-size="${side * 0.4}" fill="hsl(${hue(path)} 45% 32%)">${initials(path)}</text>
</svg>`;
}

/** Red, green and blue of a colour given by hue, saturation and lightness. */
function rgb(h: number, s: number, l: number): [number, number, number] {
  const part = (n: number) => {
    const k = (n + h / 30) % 12;
    return Math.round(255 * (l - s * Math.min(l, 1 - l) * Math.max(-1, Math.min(k - 3, 9 - k, 1))));
  };
  return [part(0), part(8), part(4)];
}

/** Placeholder for photos and logos: a gradient with a lighter disc. */
function png(path: string, width: number, height: number): Buffer {
  const picture = new PNG({ width, height });
  const [ground, disc] = [rgb(hue(path), 0.45, 0.8), rgb(hue(path), 0.45, 0.9)];
  const radius = Math.min(width, height) * 0.32;
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const inside = Math.hypot(x - width / 2, y - height / 2);
      const mix = Math.max(0, Math.min(1, radius - inside + 0.5));
      const shade = 1 - 0.1 * (y / height);
      const at = (y * width + x) * 4;
      for (let i = 0; i < 3; i++) {
        picture.data[at + i] = shade * ((ground[i] as number) * (1 - mix) + (disc[i] as number) * mix);
      }
      picture.data[at + 3] = 255;
    }
  }
  return PNG.sync.write(picture);
}

/** Placeholder for animations: a disc that grows and shrinks. */
const ANIMATION = {
  v: '5.7.0',
  fr: 30,
  ip: 0,
  op: 60,
  w: 200,
  h: 200,
  assets: [],
  layers: [
    {
      ty: 4,
      ip: 0,
      op: 60,
      st: 0,
      ks: {
        o: { a: 0, k: 100 },
        r: { a: 0, k: 0 },
        p: { a: 0, k: [100, 100, 0] },
        a: { a: 0, k: [0, 0, 0] },
        s: {
          a: 1,
          k: [
            { t: 0, s: [80, 80, 100], i: { x: [0.5], y: [1] }, o: { x: [0.5], y: [0] } },
            { t: 30, s: [100, 100, 100], i: { x: [0.5], y: [1] }, o: { x: [0.5], y: [0] } },
            { t: 60, s: [80, 80, 100] },
          ],
        },
      },
      shapes: [
        { ty: 'el', p: { a: 0, k: [0, 0] }, s: { a: 0, k: [120, 120] } },
        { ty: 'fl', c: { a: 0, k: [0.14, 0.25, 0.67, 1] }, o: { a: 0, k: 100 } },
      ],
    },
  ],
};

/** One of the app's own drawings. It follows the browser's theme, since a picture can't know the app's. */
function drawing(name: DrawingName, viewBox: string): string {
  const layer = (theme: 'light' | 'dark') =>
    drawingXml(name, getThemeConfig(theme), viewBox).replace('<svg', `<svg class="${theme}"`);
  const style = '.dark{display:none}@media(prefers-color-scheme:dark){.dark{display:inline}.light{display:none}}';
  const [, , width, height] = viewBox.split(' ');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><style>${style}</style>${layer('light')}${layer('dark')}</svg>`;
}

/** An arrow from the documents to the filed return. */
function filingInSteps(): string {
  const colors = getThemeConfig('light');
  const step = (name: DrawingName, x: number) =>
    drawingXml(name, colors).replace('<svg', `<svg x="${x}" y="35" width="120" height="90"`);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 328 160"><rect width="328" height="160" fill="#DFE5FC"/>${step('documents-received', 28)}${step('return-filed', 180)}<path d="M158 84h14m-5-5l5 5l-5 5" fill="none" stroke="${colors.Primary}" stroke-width="2" stroke-linecap="round"/></svg>`;
}

/** A line across the page that curves down in the middle. */
const CURVE =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 16"><path d="M0 1Q180 28 360 1" fill="none" stroke="#8886" stroke-width="1.5"/></svg>';

/** Small icons beside texts, each on a different background. */
const seals = (icons: Record<string, string>) =>
  Object.fromEntries(
    Object.entries(icons).map(([name, icon], ground) => [
      `${name}.svg`,
      () => draw({ kind: 'seal', width: 40, height: 40, radius: 8, icon, ground: ground % 7, shape: ground % 7 }),
    ]),
  );

/** Pictures that are more than a placeholder, by file name. All are SVG, which browsers accept under any file name. */
const DRAWN: Record<string, () => string> = {
  'continueOnDesktop.png': () => drawing('on-a-computer', '-40 0 240 120'),
  'ItrDashboard.png': () => drawing('reading-statement', '0 0 160 126'),
  'CurveDivider.png': () => CURVE,
  'group18142067.png': () => drawing('documents-received', '0 0 160 120'),
  'taxregimeswitch.png': () => draw({ kind: 'disc', width: 48, height: 48, radius: 24, icon: 'switch' }),
  'taxassist.png': () =>
    draw({
      kind: 'deep',
      width: 358,
      height: 72,
      radius: 12,
      ground: 0,
      drawing: 'return-filed',
      words: ['Tax advice', 'by experts'],
    }),
  'eVerificationDone.png': () => drawing('return-filed', '0 0 160 160'),
  'eVerificationStopped.png': () => drawing('went-wrong', '0 -20 160 160'),
  'file_itr_skip_home.png': () =>
    draw({
      kind: 'deep',
      width: 332,
      height: 236,
      ground: 3,
      shape: 3,
      drawing: 'return-filed',
      words: ['File Income', 'tax in just 5', 'mins'],
      button: 'File now',
    }),
  'filing_in_steps.png': filingInSteps,
  'expert_assisted_filing.png': () =>
    draw({
      kind: 'deep',
      width: 332,
      height: 265,
      ground: 2,
      shape: 1,
      drawing: 'documents-received',
      words: ['Rather have', 'it done', 'for you?'],
      button: 'Our plans',
    }),
  'failure_generic.png': () => drawing('went-wrong', '0 -20 160 160'),
  'samplecas.png': sampleStatement,
  'profile.png': () => draw({ kind: 'disc', width: 56, height: 56, icon: 'account' }),
  'parsingfile.png': () => drawing('reading-statement', '0 0 160 120'),
  'mandate_success_compressed.png': () => drawing('mandate-set-up', '-32 -4 224 120'),
  'mandate_failure_compressed.png': () => drawing('went-wrong', '-32 -4 224 120'),
  ...SAMPLE_PROOFS,
  ...AUTO_PAY_PICTURES,
  ...PRACTICE_PICTURES,
  'order_creation.png': () => drawing('order-under-way', '-26 0 212 120'),
  'build-wealth.png': () => draw({ kind: 'deep', width: 328, height: 160, ground: 0, drawing: 'whats-a-mutual-fund' }),
  'start-early.png': () => draw({ kind: 'deep', width: 328, height: 260, ground: 3, shape: 4, drawing: 'sip-plus' }),
  ...seals({
    salary: 'money-bundle',
    dependency: 'briefcase',
    where: 'trending-up',
    'where-not': 'prohibit',
    funds: 'chart-pie-slice',
    'long-term': 'calendar-blank',
    sip: 'money-bag-02',
    risk: 'badge-safety',
  }),
};

const BROKERS = new Map(platforms.map(({ icon, name }) => [icon, name]));

const HOUSES = new Map(issuingAuthority.map(({ label, logo }) => [logo, label]));

/** Name of the fund house, bank or broker whose logo is at this path. */
function ownerOf(pathname: string): string | undefined {
  const [, path = '', bank] = /(\/images\/(?:banks\/(\w+))?.*)/.exec(pathname) ?? [];
  if (bank) return BANK_NAMES[bank.toUpperCase()] ?? bank;
  return HOUSES.get(path) ?? BROKERS.get(basename(pathname));
}

/**
 * Responds to any request for a picture, with an SVG or a bitmap as the path asks. The size comes from `?w=` and `?h=`,
 * else from the file name ("banner-320x120.png"), else it is 160 by 160.
 */
export function placeholderPicture({ pathname, searchParams }: URL): Response | null {
  const kind = extname(pathname).toLowerCase();
  const named = /(\d+)x(\d+)/.exec(basename(pathname));
  const size = (asked: string | null | undefined, other: string | null | undefined) =>
    Math.min(LARGEST, Math.max(1, Math.round(Number(asked ?? other)) || 160));
  const width = size(searchParams.get('w') ?? named?.[1], searchParams.get('h'));
  const height = size(searchParams.get('h') ?? named?.[2], searchParams.get('w'));
  const headers = { 'cache-control': 'max-age=3600', 'access-control-allow-origin': '*' };
  const owner = ownerOf(pathname);
  const drawn = owner ? houseLogo(owner) : DRAWN[basename(pathname)]?.();
  if (drawn) return new Response(drawn, { headers: { ...headers, 'content-type': 'image/svg+xml' } });
  if (kind === '.svg') {
    return new Response(svg(pathname, width, height), { headers: { ...headers, 'content-type': 'image/svg+xml' } });
  }
  if (BITMAPS.includes(kind)) {
    const body = new Uint8Array(png(pathname, width, height));
    return new Response(body, { headers: { ...headers, 'content-type': 'image/png' } });
  }
  return kind === '.json' ? Response.json(ANIMATION, { headers }) : null;
}
