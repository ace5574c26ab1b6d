import { buildClientSchema, getIntrospectionQuery, parse, validate } from 'graphql';
import { beforeAll, expect, it } from 'vitest';
import { createCache } from '@/api/cache';
import { QUERIES_WITH_EFFECT, rootFields } from '@/api/rootFields';
import { operationsOfTheApp, textOf } from './appOperations';
import { type Answered, READS, readEverything } from './appReads';
import { PEOPLE } from './people';
import { testSandbox } from './testSandbox';

const VISITOR = 'a visitor';
/** Has the most, and is given here what no ready-made person has. */
const VETERAN = 'kabir';
const WISHES = { imports: [{ status: 'IMPORTED' }], sips: [{ fund: 1101, amount: 2000 }] };

/** Records that have the same type name at the maker's own backend. Those of all others are the sandbox's invention. */
const SURE = new Set(
  `Query Mutation AppShortcuts Bucket CollectionsResponse DashboardLandingPageResponse ExpandedCardScreen FAQ FundDetail
  FundDetailv2 FundsForCategoryResponse FundsUnderProcessing HomeScreen Insights InvestmentProducts
  InvestmentTransactions InvestmentTransactionsV2ResponseList ItrMarketPlace ItrPricingResponse KYC
  MFHistoricalPerformance MFMetadata MFNavPerformance MFRecommendations Mandates MandateV2InstructionsResponse MutualFundsHomeScreen NfoSummary
  OrderHistory OrderTrackingDetails PackDetailsResponse PackHistoricalPerformance
  SimilarFundsForPortfolioDashboardFundDetailPageResponseInfo SipOrder SipOrderV2DetailsResponse SipOrderV2Response
  TaxTipTab UserDetails VontraPacksResponse`.split(/\s+/),
);
const elsewhere = (type: string) => (SURE.has(type) || type.startsWith('__') ? type : `Other${type}`);

const sandbox = testSandbox();
const answers = new Map<string, Answered[]>();

beforeAll(async () => {
  await sandbox.ask('arrange', { person: VETERAN, ...WISHES });
  const readAs = async (person: string) => {
    const { sid } = person === VISITOR ? { sid: '' } : await sandbox.ask<{ sid: string }>('be', { person });
    answers.set(person, await readEverything(sandbox, sid, person === VETERAN ? 6 : 3));
  };
  await Promise.all([VISITOR, ...PEOPLE.map(({ key }) => key)].map(readAs));
}, 180_000);

it('is asked nothing that a backend with other names for its types would refuse', async () => {
  const { data } = await sandbox.graphql(getIntrospectionQuery());
  const renamed = JSON.parse(JSON.stringify(data), (_, value) =>
    value?.kind === 'OBJECT' ? { ...value, name: elsewhere(value.name) } : value,
  );
  const sent = operationsOfTheApp()
    .map(textOf)
    .filter((text) => !text.includes('@client'));
  const schema = buildClientSchema(renamed);
  const refusals = sent.flatMap((text) => validate(schema, parse(text)));
  expect(refusals.map(({ message }) => message)).toEqual([]);
});

it('answers every read of the app', () => {
  /** By read and error: who got it first, and for which variables. */
  const failures: Record<string, string> = {};
  for (const [person, given] of answers) {
    for (const { read, variables, errors = [] } of given) {
      // Not everything that can be named can be sold or switched.
      const allowed = [person === VISITOR && 'UNAUTHENTICATED', read.asked.length > 0 && 'REFUSED'];
      for (const { message, extensions } of errors) {
        if (!allowed.includes(extensions?.code ?? '')) {
          failures[`${read.name}: ${message}`] ??= `${person} ${JSON.stringify(variables)}`;
        }
      }
    }
  }
  expect(failures).toEqual({});
});

it('knows what the reads with variables ask about', () => {
  const told = [...answers.values()]
    .flat()
    .filter(({ data }) => Object.values(data ?? {}).some((root) => root !== null));
  const names = new Set(told.map(({ read }) => read.name));
  expect(READS.filter(({ name, asked }) => asked.length > 0 && !names.has(name)).map(({ name }) => name)).toEqual([]);
});

it('gives answers that the app’s one cache gives back as they were sent, whatever their types are called', {
  timeout: 180_000,
}, () => {
  const kept = answers
    .get(VETERAN)!
    .filter(({ read, errors }) => !errors && !rootFields(read.document).some((field) => QUERIES_WITH_EFFECT.has(field)))
    .map(({ data, ...answer }) => ({
      ...answer,
      data: JSON.parse(JSON.stringify(data), (field, value) => {
        // Another quote every minute.
        if (field === 'getRandomQuotes') return null;
        return field === '__typename' ? elsewhere(value) : value;
      }),
    }));
  // What is written last stands, so a loss shows in one of the two orders.
  for (const written of [kept, kept.toReversed()]) {
    const cache = createCache();
    for (const { read, variables, data } of written) cache.writeQuery({ query: read.document, variables, data });
    for (const { read, variables, data } of kept) {
      const back = cache.readQuery({ query: read.document, variables });
      expect.soft(back, `${read.name} ${JSON.stringify(variables)}`).toEqual(data);
    }
  }
});
