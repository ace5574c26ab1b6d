import { type DocumentNode, gql } from '@apollo/client';
import { Kind, print, type TypeNode, type VariableDefinitionNode } from 'graphql';
import { expect, it } from 'vitest';
import { createCache } from '@/api/cache';
import { DOING_QUERIES, rootFields } from '@/api/rootFields';
import { operationsOfTheApp, textOf } from './appOperations';
import { testSandbox } from './testSandbox';

// biome-ignore lint/suspicious/noExplicitAny: the shapes follow from the documents.
type Values = Record<string, any>;

/** Whatever the app reads into its cache. */
const reads = operationsOfTheApp()
  .filter((operation) => operation.operation === 'query' && !textOf(operation).includes('@client'))
  .map((operation) => ({
    name: operation.name?.value ?? '',
    asked: operation.variableDefinitions ?? [],
    document: gql(textOf(operation)),
  }))
  .filter(({ document }) => !rootFields(document).some((field) => DOING_QUERIES.has(field)));

/** By the variable's name, or by the type of its record. */
const SAMPLES: Record<string, unknown[]> = {
  amount: [5000],
  categoryId: ['FAQ_INVESTING'],
  day: ['5'],
  dayOfMonth: [5, 12],
  endDate: ['2026-06-01'],
  fcmToken: ['token'],
  fetchOngoingOrders: [true],
  flag: ['VONTRA_PAYLATER', 'VONTRA_REDEMPTION_2FA'],
  hitsPerPage: [4, 10],
  id: ['51'],
  maxFundImages: [4],
  onlyRegular: [true, false],
  pan: ['ABVPM3358T'],
  planType: ['GROWTH'],
  returnsLabel: ['3Y'],
  screenName: ['Vontra_WaysToInvest'],
  sectionId: ['FAQ_SEC_MF'],
  sipStartDate: ['2026-12-30'],
  startDate: ['2025-01-01', '2026-01-01'],
  storyId: [12, 13],
  useCase: ['DIRECT'],
  userId: ['700008'],
  username: ['kabir@example.in', 'nobody@example.in'],
  vpaId: ['kabir@okbank', 'nobody'],
  ItrEntity: [{ index: 0, finYear: 2025 }],
  RazorpayErrorData: [{ reasonCode: 'payment_failed' }],
  SearchInvestmentProductsRequest: [
    { page: 0, hitsPerPage: 20 },
    { page: 1, hitsPerPage: 20 },
  ],
  TopPerformingFundsByCategoryRequest: [{ category: 'Equity' }, { category: 'Debt' }],
  TrendingFundsByIdRequest: [{ id: '1' }, { id: '2' }],
};

/** The variables that name one thing of the user's: a holding, a SIP, an order, an account. */
function things({ investmentTransactionsV2, sipOrdersV2, orderHistory, getAllBankAccounts }: Values): Values[] {
  const fund = (id: number) => ({ fundId: id, productId: id, productIds: id, otherProductIds: id });
  return [
    ...investmentTransactionsV2.investmentTransactions.flatMap(({ portfolio, product: { id, isinCode } }: Values) => [
      { ...fund(id), folioNumber: portfolio.folioNumber, isinCode, isin: isinCode, fundIsInCode: isinCode },
      // The older fund page calls a fund by its code.
      { fundId: isinCode, listOfFunds: isinCode, isinCodesForSimilarFunds: isinCode, userInvestedIsinCodes: isinCode },
    ]),
    ...sipOrdersV2.sips.map(({ productId, folioNumber, sipExternalId, orderItemId }: Values) => ({
      ...fund(productId),
      ...{ folioNumber, sipExternalId, externalId: sipExternalId, itemId: orderItemId },
    })),
    ...orderHistory.flatMap(({ orderItems }: Values) => orderItems),
    ...getAllBankAccounts.map(({ id, ...account }: Values) => ({ ...account, bankDetailsId: id })),
  ];
}

const isList = (type: TypeNode): boolean =>
  type.kind === Kind.LIST_TYPE || (type.kind === Kind.NON_NULL_TYPE && isList(type.type));
const nameOf = (type: TypeNode): string => (type.kind === Kind.NAMED_TYPE ? type.name.value : nameOf(type.type));

/** An answer and a variable may write the same number differently. */
const CONVERSIONS: Partial<Record<string, (value: unknown) => unknown>> = { String, Int: Number };

/** The variables of a read for one thing; nothing where something is missing. */
function variablesFor(asked: readonly VariableDefinitionNode[], thing: Values, turn: number): Values | undefined {
  const found = asked.map(({ variable, type }) => {
    const name = variable.name.value;
    const samples = SAMPLES[name] ?? SAMPLES[nameOf(type)] ?? [];
    const value = thing[name] ?? samples[turn % samples.length];
    const fitting = CONVERSIONS[nameOf(type)]?.(value) ?? value;
    return [name, value === undefined ? undefined : isList(type) ? [fitting] : fitting];
  });
  return found.every(([, value]) => value !== undefined) ? Object.fromEntries(found) : undefined;
}

const sandbox = testSandbox();

it('gives back every answer as it was sent, whatever else has been read', { timeout: 180_000 }, async () => {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'kabir' });
  const answers: { name: string; query: DocumentNode; variables: Values; data: Values }[] = [];
  const ask = async ({ name, document }: (typeof reads)[number], variables: Values) => {
    const query = createCache().transformDocument(document);
    const { data, errors } = await sandbox.graphql(print(query), variables, sid);
    // Some reads fit only one kind of SIP or holding, and nobody sends some others yet.
    if (errors) return;
    // Another one every minute.
    if (data.getRandomQuotes) data.getRandomQuotes = null;
    answers.push({ name: `${name} ${JSON.stringify(variables)}`, query, variables, data });
  };
  for (const read of reads) {
    if (read.asked.every(({ type }) => type.kind !== Kind.NON_NULL_TYPE)) await ask(read, {});
  }
  const known = things(Object.assign({}, ...answers.map(({ data }) => data)));
  for (const read of reads) {
    const sets = [{}, ...known].flatMap((thing) => [0, 1].map((turn) => variablesFor(read.asked, thing, turn) ?? []));
    const different = new Map(sets.flat().map((variables) => [JSON.stringify(variables), variables]));
    if (read.asked.length > 0) expect(different.size, read.name).toBeGreaterThan(0);
    for (const variables of [...different.values()].slice(0, 6)) await ask(read, variables);
  }

  // What is written last stands, so a loss shows in one of the two orders.
  for (const written of [answers, answers.toReversed()]) {
    const cache = createCache();
    for (const { query, variables, data } of written) cache.writeQuery({ query, variables, data });
    for (const { name, query, variables, data } of answers) {
      expect.soft(cache.readQuery({ query, variables }), name).toEqual(data);
    }
  }
});
