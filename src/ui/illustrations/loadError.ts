import { line, svg } from './parts';

const SKY = '#A9C8F2';
const WING = '#7FA6E0';
const SAND = '#E3C58F';

const dragon = [
  line('M70 226C30 240 22 200 40 186', SKY, 16),
  `<path d="M104 150L52 78C88 84 116 92 138 128L132 166z" fill="${WING}"/>`,
  `<ellipse cx="112" cy="206" rx="58" ry="50" fill="${SKY}"/>`,
  line('M138 184C150 160 152 130 166 108', SKY, 36),
  '<ellipse cx="124" cy="220" rx="34" ry="32" fill="#D8E6FA"/>',
  line('M158 76L150 56M178 74L180 54', WING, 8),
  `<rect x="148" y="74" width="72" height="44" rx="22" fill="${SKY}"/>`,
  '<circle cx="178" cy="90" r="5" fill="#1F2862"/><circle cx="210" cy="92" r="2.5" fill="#1F2862"/>',
  `<rect x="82" y="240" width="24" height="24" rx="9" fill="${WING}"/><rect x="128" y="240" width="24" height="24" rx="9" fill="${WING}"/>`,
].join('');

const flame =
  '<path d="M218 106C244 96 260 116 292 112C284 128 312 146 296 190C284 176 266 176 256 158C244 142 228 130 218 106z" fill="#F69321"/>' +
  '<path d="M226 110C246 110 258 126 278 124C274 138 292 150 288 172C270 160 246 142 226 110z" fill="#FFD27A"/>';

const castle =
  `<path d="M252 264V180h12v10h10v-10h12v24h20v-24h12v10h10v-10h12v84z" fill="${SAND}"/>` +
  '<path d="M286 264v-26a10 10 0 0 1 20 0v26z" fill="#B98F52"/>' +
  '<path d="M264 210h8v12h-8zM320 210h8v12h-8z" fill="#B98F52"/>';

/** A dragon that sets a sand castle on fire. */
export const DashboardEmptyStateIllustrtion = svg(
  360,
  302,
  `<ellipse cx="190" cy="266" rx="164" ry="14" fill="#959089" fill-opacity=".2"/>${castle}${dragon}${flame}`,
);
