import { getThemeConfig } from '../src/ui/theme/themeConfig';
import { draw } from './domains/feeds/pictures';

const INK = getThemeConfig('night');

/** A drawing in white lines, with `line` in the accent colour. */
function slide(white: string, line: string): string {
  const pen = 'stroke-linecap="round" stroke-linejoin="round"';
  const floor = `<path d="M100 162H260" stroke="${INK.Text3}" stroke-width="3" ${pen}/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 360 184"><rect width="360" height="184" fill="${INK.BG36}" fill-opacity=".55"/>${floor}<g fill="${INK.BG35}" stroke="#fff" stroke-width="3" ${pen}>${white}</g><path d="${line}" fill="none" stroke="${INK.Primary}" stroke-width="5" ${pen}/></svg>`;
}

/** Pictures that explain the practice portfolio, by file name. */
export const PRACTICE_PICTURES: Readonly<Record<string, () => string>> = {
  'vp_slide_1.png': () =>
    slide(
      '<path d="M180 70C162 58 142 58 122 64V150C142 144 162 144 180 156C198 144 218 144 238 150V64C218 58 198 58 180 70ZM180 70V156"/><path d="M136 84q14-4 28 1m-28 17q14-4 28 1m-28 17q14-4 28 1" fill="none"/>',
      'M196 130l10-8l8 5l12-26',
    ),
  'vp_slide_2.png': () =>
    slide(
      '<path d="M122 78V70a10 10 0 0 1 10-10H218V78"/><rect x="122" y="78" width="116" height="82" rx="6"/><path d="M238 106H206a12 12 0 0 0 0 24H238"/><circle cx="208" cy="118" r="2" fill="#fff"/>',
      'M134 118h30m-15-15v30',
    ),
  'vp_slide_3.png': () =>
    slide(
      '<rect x="154" y="38" width="52" height="92" rx="4"/><path d="M166 54h28m-28 14h28" fill="none"/><path d="M122 112H238V160H122Z"/>',
      'M180 84v56m-13-13l13 13l13-13',
    ),
  'real_funds_banner.png': () =>
    draw({
      kind: 'deep',
      width: 332,
      height: 340,
      ground: 3,
      drawing: 'whats-a-mutual-fund',
      place: 'top',
      top: 236,
      words: ['You are all set to create', 'wealth'],
      note: 'Invest in real mutual funds',
    }),
};
