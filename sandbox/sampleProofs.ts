const INK = '#1F1B17';

const line = (x: number, y: number, width: number, shade = 0.35) =>
  `<rect x="${x}" y="${y}" width="${width}" height="6" rx="3" fill="${INK}" fill-opacity="${shade}"/>`;

const PHOTO = `<rect x="16" y="52" width="64" height="80" rx="4" fill="#fff"/><g fill="${INK}" fill-opacity=".45"><circle cx="48" cy="82" r="13"/><path d="M24 132a24 24 0 0 1 48 0z"/></g>`;
const FRONT = `${PHOTO}${line(96, 58, 120, 0.7)}${line(96, 78, 92)}${line(96, 98, 108)}${line(96, 118, 60)}${line(60, 152, 168, 0.7)}`;
const BACK = `${line(16, 58, 132)}${line(16, 78, 150)}${line(16, 98, 118)}${line(16, 118, 84)}<rect x="196" y="52" width="76" height="76" rx="4" fill="none" stroke="${INK}" stroke-opacity=".6" stroke-width="10" stroke-dasharray="10 6"/>${line(60, 152, 168, 0.7)}`;

/** A voter ID is in portrait format. */
const UPRIGHT = {
  front: `<g transform="translate(16 0)">${PHOTO}</g>${line(16, 146, 96, 0.7)}${line(16, 160, 64)}`,
  back: `${line(16, 54, 96, 0.7)}${line(16, 72, 80)}${line(16, 90, 92)}${line(16, 108, 58)}${line(16, 154, 96, 0.7)}`,
};

const card =
  (title: string, band: string, ground: string, content: string, width = 288) =>
  () =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="${2 * width}" height="360" viewBox="0 0 ${width} 180"><rect width="${width}" height="180" rx="10" fill="${ground}"/><path d="M0 36V10A10 10 0 0 1 10 0H${width - 10}A10 10 0 0 1 ${width} 10V36z" fill="${band}"/><text x="16" y="24" font-family="sans-serif" font-weight="700" font-size="14" fill="#fff">${title}</text>${content}</svg>`;

const BLUE = ['#233EA9', '#E4EAFD'] as const;
const BROWN = ['#8A4B0F', '#FBEFD9'] as const;
const GREEN = ['#1E6B3A', '#E1F3E5'] as const;
const PLUM = ['#7B3F78', '#F5E6F3'] as const;

/** Examples of a good photo of each proof, by file name, without real data. */
export const SAMPLE_PROOFS: Record<string, () => string> = {
  'aadharfront.png': card('Aadhaar', ...BROWN, FRONT),
  'aadharback.png': card('Aadhaar', ...BROWN, BACK),
  'passportfront.png': card('Passport', ...BLUE, FRONT),
  'votercardfront.png': card('Voter ID', ...GREEN, UPRIGHT.front, 128),
  'voterback.png': card('Voter ID', ...GREEN, UPRIGHT.back, 128),
  'drivinglicensefront.png': card('Driving License', ...PLUM, FRONT),
  'drivinglicenseback.png': card('Driving License', ...PLUM, BACK),
};
