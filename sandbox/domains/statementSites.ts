import { PDFDocument } from '@cantoo/pdf-lib';
import { strToU8, zipSync } from 'fflate';
import { slashDay } from '../days';
import type { Domain } from '../domain';
import { pdfOf } from '../filing/pdf';
import { SALES_ELSEWHERE } from '../filing/statements';
import { marketOf } from '../funds/market';
import { defaultStatement } from '../person/imports';
import { htmlPage } from '../site';
import type { World } from '../world';

const handOut = (file: BodyInit, name: string, type: string) =>
  new Response(file, { headers: { 'content-type': type, 'content-disposition': `attachment; filename="${name}"` } });

/** Its choices are those that the app tells the user to make. */
const HOLDINGS_PAGE = `<p>By mail it would take some minutes. Here you get it at once: a PDF that opens with the password you choose.</p>
<form method="post">
<p><label>Statement <select><option>CAS - CAMS + KFintech</select></label></p>
<p><label>Statement type <select><option>Detailed</select></label></p>
<p><label>Specified period <select><option>01-Jan-1990 to current date</select></label></p>
<p><label>Folio listing <select><option>With zero balance folios</select></label></p>
<p><label>Password <input name="password" type="password" autocomplete="off" required></label></p>
<button>Download the statement</button></form>`;

/** A statement of the holdings that an import will find, in a PDF with this password. */
async function holdingsStatement(world: World, password: string): Promise<Response> {
  const lines = defaultStatement(world).flatMap(({ fundId, folio, day, amount }) => [
    marketOf(world).fund(fundId)?.name ?? '',
    `Folio No: ${folio}`,
    `${slashDay(day)}   Purchase   Rs. ${amount.toFixed(2)}`,
    '',
  ]);
  const document = await PDFDocument.load(pdfOf(['Consolidated Account Statement', '', ...lines]));
  document.encrypt({ userPassword: password, ownerPassword: password });
  return handOut((await document.save()) as BodyInit, 'account-statement.pdf', 'application/pdf');
}

const GAINS_PAGE = `<p>Here you get the statement of the financial year at once.</p>
<form method="post"><button>Download the statement</button></form>`;

const HEADS = ['Name', 'Bought on', 'Sold on', 'Bought for', 'Sold for', 'Expenses'];

/** An Excel template for entering sales by hand: one sheet with the column headings. */
function gainsTemplate(): Response {
  const xml = (text: string) => strToU8(`<?xml version="1.0" encoding="UTF-8"?>${text}`);
  const types = 'http://schemas.openxmlformats.org/package/2006';
  const office = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
  const main = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main';
  const content = 'application/vnd.openxmlformats-officedocument.spreadsheetml';
  const leadsTo = (kind: string, target: string) =>
    xml(
      `<Relationships xmlns="${types}/relationships"><Relationship Id="r1" Type="${office}/${kind}" Target="${target}"/></Relationships>`,
    );
  const cells = HEADS.map((head) => `<c t="inlineStr"><is><t>${head}</t></is></c>`).join('');
  const file = zipSync({
    '[Content_Types].xml': xml(
      `<Types xmlns="${types}/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/book.xml" ContentType="${content}.sheet.main+xml"/><Override PartName="/sheet.xml" ContentType="${content}.worksheet+xml"/></Types>`,
    ),
    '_rels/.rels': leadsTo('officeDocument', 'book.xml'),
    '_rels/book.xml.rels': leadsTo('worksheet', 'sheet.xml'),
    'book.xml': xml(
      `<workbook xmlns="${main}" xmlns:r="${office}"><sheets><sheet name="Sales" sheetId="1" r:id="r1"/></sheets></workbook>`,
    ),
    'sheet.xml': xml(`<worksheet xmlns="${main}"><sheetData><row>${cells}</row></sheetData></worksheet>`),
  });
  return handOut(file as BodyInit, 'capital-gains.xlsx', `${content}.sheet`);
}

/** A statement of the sales that the return will import. */
function gainsStatement(): Response {
  const columns = [
    'descriptionOfAsset',
    'dateOfPurchase',
    'dateOfSale',
    'purchasePrice',
    'totalSalePrice',
    'transferExpenses',
  ] as const;
  const rows = SALES_ELSEWHERE.map((sale) => columns.map((column) => sale[column]));
  return handOut([HEADS, ...rows].map((row) => row.join()).join('\n'), 'capital-gains.csv', 'text/csv');
}

/** Pages on which brokers and registrars offer statements of gains. */
const GAINS_SITES = [
  '/pages/cams/Investors/Statements/Capital-Gain&Capital-Loss-statement',
  '/pages/kfintech/investor/General/CapitalGainsLossAccountStatement',
  '/pages/zerodha/dashboard',
  '/pages/upstox',
  '/pages/groww/user/profile/report',
];
const HOLDINGS_SITE = '/pages/cams/Investors/Statements/Consolidated-Account-Statement';

/** Web pages of brokers and registrars on which users download statements for the app. */
export const domain: Domain = {
  name: 'statementSites',
  routes: {
    'GET /assets/pelmor/excel/Tallix-Capital-Gain-Template-V5.xlsx': gainsTemplate,
    [`GET ${HOLDINGS_SITE}`]: () => htmlPage('Consolidated Account Statement', HOLDINGS_PAGE),
    [`POST ${HOLDINGS_SITE}`]: async (request, { world }) =>
      holdingsStatement(world, new URLSearchParams(await request.text()).get('password') ?? ''),
    ...Object.fromEntries(
      GAINS_SITES.flatMap((site) => [
        [`GET ${site}`, () => htmlPage('Capital gains statement', GAINS_PAGE)],
        [`POST ${site}`, gainsStatement],
      ]),
    ),
  },
};
