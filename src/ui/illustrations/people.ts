import { coins, done, line, rupee, svg } from './parts';

const SKIN = '#C98F6B';
const SHIRT = '#576CD4';
const TROUSERS = '#3A4CA8';

const face = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="15" fill="${SKIN}"/><path d="M${x - 16} ${y - 2}a16 16 0 0 1 32 0c-8 0 -12 -4 -16 -8c-4 4 -8 8 -16 8z" fill="#3A2A22"/>`;

/** A person with a card as large as themselves, beside a pile of coins. */
export const kyc = svg(
  320,
  250,
  [
    '<path d="M36 214C36 60 284 60 284 214" stroke="#96A9F7" stroke-width="2" stroke-dasharray="5 7"/>',
    '<ellipse cx="160" cy="224" rx="130" ry="10" fill="#959089" fill-opacity=".2"/>',
    line('M92 170V218M110 170V218', TROUSERS, 14),
    `<rect x="78" y="108" width="46" height="70" rx="18" fill="${SHIRT}"/>`,
    face(101, 88),
    '<rect x="120" y="112" width="96" height="64" rx="8" fill="#ECEFFD" stroke="#96A9F7" stroke-width="2"/>',
    '<circle cx="142" cy="138" r="10" fill="#96A9F7"/><path d="M128 162a14 12 0 0 1 28 0z" fill="#96A9F7"/>',
    line('M168 134H204M168 146H204M168 158H190', SHIRT, 4),
    line('M104 126C114 140 120 146 130 146', SHIRT, 12),
    `<circle cx="130" cy="146" r="6" fill="${SKIN}"/>`,
    coins(226, 222, 5),
    '<circle cx="250" cy="146" r="20" fill="#FFD27A" stroke="#E7B04F" stroke-width="3"/>',
    rupee(244, 136, 19, '#855414'),
  ].join(''),
);

const CLOTH = [0, 1, 2, 3, 4, 5, 6, 7]
  .map((square) => {
    const [column, row] = [square % 4, Math.floor(square / 4)];
    return `<rect x="${246 + column * 14}" y="${20 + row * 14}" width="14" height="14" fill="${(column + row) % 2 ? '#fff' : '#1F1B17'}"/>`;
  })
  .join('');

/** A person who leans on a large tick and waves the finish flag. */
export const successIcon = svg(
  360,
  225,
  [
    '<ellipse cx="176" cy="208" rx="130" ry="10" fill="#959089" fill-opacity=".2"/>',
    line('M78 132L148 192L290 78', '#44D7B6', 30),
    line('M206 126L168 150L150 176', TROUSERS, 15),
    line('M236 98L208 124', SHIRT, 32),
    face(254, 76),
    line('M232 96C236 82 240 70 246 62', SHIRT, 10),
    line('M246 78V16', '#959089', 4),
    `${CLOTH}<rect x="246" y="20" width="56" height="28" stroke="#1F1B17"/>`,
  ].join(''),
);

const badge = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="11" fill="#D0483D"/>${line(`M${x - 4} ${y - 4}l8 8m0 -8l-8 8`, '#fff', 2.5)}`;

const identityCard = (x: number, y: number) =>
  [
    `<rect x="${x}" y="${y}" width="104" height="66" rx="6" fill="#ECEFFD"/>`,
    `<rect x="${x}" y="${y}" width="104" height="14" rx="6" fill="#96A9F7"/>`,
    `<circle cx="${x + 24}" cy="${y + 34}" r="9" fill="${SKIN}"/><path d="M${x + 10} ${y + 58}a14 13 0 0 1 28 0z" fill="${SHIRT}"/>`,
    line(`M${x + 50} ${y + 28}h40m-40 12h40m-40 12h24`, '#959089', 4),
  ].join('');

/** A photo of a card that is cut off, and one that shows the whole card. */
export const KycDocumetsBottomSheetImage = svg(
  328,
  143,
  [
    '<clipPath id="cut"><rect x="8" y="14" width="140" height="104" rx="8"/></clipPath>',
    `<g clip-path="url(#cut)"><g transform="rotate(-18 60 80)">${identityCard(-14, 46)}</g></g>`,
    '<rect x="8" y="14" width="140" height="104" rx="8" stroke="#D0483D" stroke-width="3"/>',
    badge(148, 118),
    identityCard(198, 33),
    '<rect x="180" y="14" width="140" height="104" rx="8" stroke="#30A882" stroke-width="3"/>',
    done(316, 118, 11).replace('#44D7B6', '#30A882'),
  ].join(''),
);
