import { line, svg } from './parts';

export const CloseIcon = svg(12, 12, line('M2 2L10 10M10 2L2 10', '#999999', 1.6));
/** A finer cross, for the title rows of sheets. Kept, although no sheet uses it today. */
export const crossIconXml = `<svg xmlns="http://www.w3.org/2000/svg" width="24" height="23" viewBox="0 0 24 23" fill="none"><path d="M7.05086 5.65674L17.6575 16.2633M6.34375 16.2634L16.9504 5.65675" stroke="#999999" stroke-linecap="round"/></svg>`;
export const BlankCircle = svg(48, 48, '<circle cx="24" cy="24" r="24" fill="#F6F2FC"/>');

export const bulb = svg(
  16,
  16,
  `${line('M8 .8V2M2.6 3L3.5 3.9M13.4 3L12.5 3.9', '#576CD4', 1)}<path d="M4 7.5a4 4 0 1 1 6.4 3.2V12H5.6v-1.3A4 4 0 0 1 4 7.5z" fill="#FFD27A"/><rect x="5.9" y="12.5" width="4.2" height="2.5" rx="1" fill="#959089"/>`,
);

export const star = svg(
  34,
  34,
  `${line('M17 1V4M3 8L5.5 9.5M31 8L28.5 9.5M5 29L7 27M29 29L27 27', '#E7B04F', 1.6)}<path d="M17 7l3.2 6.6 7.2 1-5.2 5.1 1.2 7.2L17 23.5l-6.4 3.4 1.2-7.2-5.2-5.1 7.2-1z" fill="#FFD27A"/>`,
);

export const tax = svg(
  32,
  24,
  `<path d="M1 4a2 2 0 0 1 2-2h8l3 3h15a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H3a2 2 0 0 1-2-2z" fill="#FFD27A"/>${line('M7 10.5H12M9.5 10.5V17M13.5 17L16 10.5L18.5 17M14.4 15H17.6M20 10.5L24.5 17M24.5 10.5L20 17', '#56504A', 1.5)}`,
);

/** The mark of the account that people sign in with, in its four colours. */
export const googleLogo = `<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 533.5 544.3" fill="none"><g stroke-width="104"><path d="M421 122A220 220 0 0 0 76 169" stroke="#EA4335"/><path d="M76 169A220 220 0 0 0 76 375" stroke="#FBBC05"/><path d="M76 375A220 220 0 0 0 414 428" stroke="#34A853"/><path d="M414 428A220 220 0 0 0 482 275H272" stroke="#4285F4"/></g></svg>`;

/** Without a view box: the shapes keep their size, whatever the size of the image. */
export const hdfcLogo = `<svg xmlns="http://www.w3.org/2000/svg" width="289" height="50" fill="none"><path d="M0 0h50v50H0z" fill="#ED232A"/><path d="M9 9h32v32H9z" fill="#fff"/><path d="M21 0h8v50h-8zM0 21h50v8H0z" fill="#fff"/><path d="M17 17h16v16H17z" fill="#004C8F"/>${line(
  'M66 12V38M82 12V38M66 25H82M92 12V38H98C114 38 114 12 98 12H92M120 38V12H136M120 24H132M160 16C150 8 142 16 142 25C142 34 150 42 160 34M182 12V38H190C202 38 202 25 190 25H182M182 12H189C199 12 199 25 189 25M206 38L216 12L226 38M210 29H222M234 38V12L252 38V12M262 12V38M280 12L262 27L282 38',
  '#004C8F',
  5,
)}</svg>`;
