import { type Domain, refusal } from '../domain';
import { managersOf, portfolioOf } from '../funds/holdings';
import { marketOf } from '../funds/market';
import { questionsAbout } from '../funds/pageSections';
import type { Fund } from '../funds/table';
import { escapeHtml, htmlPage, tableOf } from '../site';

const documentsOf = (fund: Fund) => ({
  'Scheme Information Document': questionsAbout(fund)
    .map(({ question, answer }) => `<p><strong>${escapeHtml(question)}</strong><br>${escapeHtml(answer)}</p>`)
    .join(''),
  'Key Information Memorandum': tableOf([
    ['Category', fund.subCategory],
    ['Risk', fund.kind.risk],
    ['Expense ratio', `${fund.expense}%`],
    ...managersOf(fund).map(({ name }) => ['Managed by', name] as const),
  ]),
  'Portfolio of the scheme': tableOf(portfolioOf(fund).holdings.map(({ name, weight }) => [name, `${weight}%`])),
});

/** The documents of a scheme, on the website of its fund house. */
export const domain: Domain = {
  name: 'schemeDocuments',
  routes: {
    'GET /pages/scheme-documents/:id': (_request, { world }, { id = '' }) => {
      const fund = marketOf(world).fund(Number(id));
      if (!fund) throw refusal('There is no such scheme.');
      const documents = Object.entries(documentsOf(fund)).map(
        ([name, text]) => `<tr><td><details><summary>${name}</summary>${text}</details>`,
      );
      return htmlPage(
        escapeHtml(fund.name),
        `<p>${escapeHtml(fund.house.name)}</p><table>${documents.join('')}</table>`,
      );
    },
  },
};
