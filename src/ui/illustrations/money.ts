import { coins, done, line, rupee, svg } from './parts';

const signs = (left: number, top: number, columns: number, rows: number, color: string) =>
  Array.from({ length: columns * rows }, (_, index) =>
    rupee(left + (index % columns) * 34, top + Math.floor(index / columns) * 38, 15, color),
  ).join('');

/** A phone and a wallet, both full of rupee signs. */
export const MandateImage = svg(
  271,
  321,
  [
    '<defs><linearGradient id="phone" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#96A9F7"/><stop offset="1" stop-color="#576CD4"/></linearGradient></defs>',
    '<ellipse cx="136" cy="304" rx="118" ry="12" fill="#959089" fill-opacity=".2"/>',
    '<rect x="36" y="14" width="138" height="274" rx="20" fill="#1F2862"/><rect x="44" y="24" width="122" height="254" rx="12" fill="url(#phone)"/>',
    signs(60, 44, 3, 6, '#CDD6F9'),
    '<rect x="104" y="170" width="148" height="112" rx="16" fill="#B25023"/><path d="M104 196h148v14H104z" fill="#8E3F1B"/>',
    signs(122, 222, 3, 1, '#EAA07E'),
    '<rect x="214" y="222" width="44" height="32" rx="10" fill="#E7B04F"/><circle cx="230" cy="238" r="5" fill="#855414"/>',
  ].join(''),
);

export const MandateSuccessImage = svg(120, 120, done(60, 60, 60));
export const MandateIcon = svg(16, 16, done(8, 8, 8, 0.14));
export const verifiedIcon = svg(40, 40, done(20, 20, 20));

export const failuareIcon = svg(
  120,
  120,
  `<circle cx="60" cy="60" r="60" fill="#F69321"/>${line('M60 32V66', '#fff', 11)}<circle cx="60" cy="87" r="7" fill="#fff"/>`,
);

/** Savings that grow. */
export const illustrator = svg(
  320,
  230,
  `<g opacity=".8">${[
    '<ellipse cx="160" cy="208" rx="140" ry="12" fill="#CDD6F9"/>',
    '<path d="M58 200C30 120 90 40 166 36C246 32 296 118 262 200z" fill="#96A9F7"/>',
    coins(84, 204, 4),
    coins(138, 204, 7),
    line('M218 204V150', '#1F733A', 5),
    '<path d="M218 168C196 168 190 152 190 140C208 140 218 150 218 168zM218 156C218 138 230 128 248 128C248 146 238 156 218 156z" fill="#78D292"/>',
  ].join('')}</g>`,
);

export const piggyBank = svg(
  34,
  34,
  [
    '<circle cx="17" cy="5" r="4" fill="#F69321"/>',
    '<path d="M8 27v4h4v-3h9v3h4v-5z" fill="#D97A93"/><ellipse cx="16" cy="20" rx="12" ry="9" fill="#F2A0B4"/>',
    '<rect x="25" y="17" width="6" height="7" rx="2" fill="#D97A93"/><circle cx="23" cy="17" r="1.2" fill="#1F1B17"/>',
    line('M13 13H20', '#A84E68', 1.6),
  ].join(''),
);
