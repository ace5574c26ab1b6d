const LINES: readonly (readonly [text: string, at: number, size: number, bold?: boolean])[] = [
  ['Consolidated Account Statement', 20, 13, true],
  ['01-Jan-1990 To 30-Jun-2026', 20, 9],
  ['Email Id: investor@loft.example', 20, 9],
  ['SUNRISE MUTUAL FUND', 20, 10, true],
  ['Folio No: 90114477 / 0      PAN: ABCPE1234F', 20, 9],
  ['Sunrise Bluechip Fund - Direct Plan - Growth', 20, 9, true],
  ['12-Feb-2019   Purchase      5,000.00     142.318', 20, 9],
  ['12-Mar-2019   Purchase      5,000.00     139.902', 20, 9],
  ['08-Jul-2021   Redemption  -10,000.00    -282.220', 20, 9],
  ['Closing Unit Balance: 0.000', 20, 9, true],
];

/** An example of the registrar's detailed statement, with a folio that has no units left. */
export function sampleStatement(): string {
  const rows = LINES.map(
    ([text, x, size, bold], index) =>
      `<text x="${x}" y="${34 + index * 24}" font-size="${size}" ${bold ? 'font-weight="700"' : ''} xml:space="preserve">${text}</text>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="580" viewBox="0 0 320 290">
<rect width="320" height="290" fill="#fff"/><rect x="10" y="92" width="300" height="18" fill="#e6ecf6"/>
<g fill="#1f1b17" font-family="monospace">${rows.join('')}</g></svg>`;
}
