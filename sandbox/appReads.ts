import { type DocumentNode, gql } from '@apollo/client';
import { Kind, print, type TypeNode, type VariableDefinitionNode } from 'graphql';
import { createCache } from '@/api/cache';
import { operationsOfTheApp, textOf } from './appOperations';
import type { GraphqlAnswer, SandboxProcess } from './process';

// biome-ignore lint/suspicious/noExplicitAny: the shapes follow from the documents.
export type Values = Record<string, any>;

interface Read {
  name: string;
  document: DocumentNode;
  text: string;
  declared: readonly VariableDefinitionNode[];
}

/** A query that was sent, and its response. */
export interface Answered extends GraphqlAnswer {
  read: Read;
  variables: Values;
}

const cache = createCache();

/** All queries that the app sends to the server, as its client sends them. */
export const READS: readonly Read[] = operationsOfTheApp().flatMap((operation) => {
  const written = textOf(operation);
  if (operation.operation !== 'query' || written.includes('@client')) return [];
  const document = cache.transformDocument(gql(written));
  const declared = operation.variableDefinitions ?? [];
  return [{ name: operation.name?.value ?? '', document, text: print(document), declared }];
});

/** Sample values by the name of a variable, or by its type. */
const SAMPLES: Record<string, unknown[]> = {
  amount: [5000],
  categoryId: ['FAQ_INVESTING'],
  day: ['5'],
  dayOfMonth: [5, 12],
  endDate: ['2026-06-01'],
  fcmToken: ['token'],
  fetchOngoingOrders: [true],
  financialYear: ['2025-2026'],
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
  InvestmentOtpInput: [{ productIds: [648], requestType: 'NEW_OTP' }],
  ItrEntity: [{ index: 0, finYear: 2025 }],
  RazorpayErrorData: [{ reasonCode: 'payment_failed' }],
  SearchInvestmentProductsRequest: [
    { page: 0, hitsPerPage: 20 },
    { page: 1, hitsPerPage: 20 },
  ],
  TopPerformingFundsByCategoryRequest: [{ category: 'Equity' }, { category: 'Debt' }],
  TrendingFundsByIdRequest: [{ id: '1' }, { id: 'save-tax' }],
};

const productNames = (id: number) => ({ fundId: id, productId: id, productIds: id, otherProductIds: id });

const fundNames = (id: number, isin: string, place: Values = {}): Values[] => [
  { ...productNames(id), ...place, isinCode: isin, isin, fundIsInCode: isin },
  // The older fund page uses the ISIN as the fund's id.
  { fundId: isin, listOfFunds: isin, isinCodesForSimilarFunds: isin, userInvestedIsinCodes: isin },
];

/** Variables for each holding, SIP, order, account and import of the person, and for a fund that anyone can buy. */
function thingsIn(answers: Values): Values[] {
  const { investmentTransactionsV2, sipOrdersV2, searchInvestmentProducts } = answers;
  const { orderHistory, getAllBankAccounts, externalFundsHistory } = answers;
  const held: Values[] = investmentTransactionsV2?.investmentTransactions ?? [];
  const sips: Values[] = sipOrdersV2?.sips ?? [];
  const [onSale] = searchInvestmentProducts.products;
  return [
    ...(externalFundsHistory ?? []).map(({ externalId }: Values) => ({ externalId })),
    ...held.flatMap(({ portfolio, product }) =>
      fundNames(product.id, product.isinCode, { folioNumber: portfolio.folioNumber }),
    ),
    ...fundNames(onSale.productId, onSale.isinCode),
    ...sips.map(({ productId, folioNumber, sipExternalId, orderItemId }) => ({
      ...productNames(productId),
      ...{ folioNumber, sipExternalId, externalId: sipExternalId, itemId: orderItemId },
    })),
    ...(orderHistory ?? []).flatMap(({ orderItems }: Values) => orderItems),
    ...(getAllBankAccounts ?? []).map(({ id, ...account }: Values) => ({ ...account, bankDetailsId: id })),
  ];
}

const isList = (type: TypeNode): boolean =>
  type.kind === Kind.LIST_TYPE || (type.kind === Kind.NON_NULL_TYPE && isList(type.type));
const nameOf = (type: TypeNode): string => (type.kind === Kind.NAMED_TYPE ? type.name.value : nameOf(type.type));

/** A response and a variable may use different types for the same number. */
const CONVERSIONS: Partial<Record<string, (value: unknown) => unknown>> = { String, Int: Number };

/** The variables of a query about one thing, or undefined if a value is missing. */
function variablesFor(declared: readonly VariableDefinitionNode[], thing: Values, turn: number): Values | undefined {
  const found = declared.map(({ variable, type }) => {
    const name = variable.name.value;
    const samples = SAMPLES[name] ?? SAMPLES[nameOf(type)] ?? [];
    const value = thing[name] ?? samples[turn % samples.length];
    const fitting = CONVERSIONS[nameOf(type)]?.(value) ?? value;
    return [name, value === undefined ? undefined : isList(type) ? [fitting] : fitting];
  });
  return found.every(([, value]) => value !== undefined) ? Object.fromEntries(found) : undefined;
}

function variableSets({ declared }: Read, things: readonly Values[]): Values[] {
  const sets = things.flatMap((thing) => [0, 1].flatMap((turn) => variablesFor(declared, thing, turn) ?? []));
  return [...new Map(sets.map((variables) => [JSON.stringify(variables), variables])).values()];
}

/**
 * Sends every query of the app with a session, or as a visitor, about the things that this person has. Each query is
 * sent with at most `limit` different sets of variables.
 */
export async function readEverything(sandbox: SandboxProcess, sid: string, limit: number): Promise<Answered[]> {
  const answers: Answered[] = [];
  const ask = async (read: Read, variables: Values) => {
    answers.push({ read, variables, ...(await sandbox.graphql(read.text, variables, sid)) });
  };
  for (const read of READS) {
    if (read.declared.every(({ type }) => type.kind !== Kind.NON_NULL_TYPE)) await ask(read, {});
  }
  const things = thingsIn(Object.assign({}, ...answers.map(({ data }) => data)));
  for (const read of READS.filter(({ declared }) => declared.length > 0)) {
    for (const variables of variableSets(read, [{}, ...things]).slice(0, limit)) await ask(read, variables);
  }
  return answers;
}
