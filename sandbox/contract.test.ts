import { buildClientSchema, getIntrospectionQuery, parse, validate } from 'graphql';
import { beforeAll, expect, it } from 'vitest';
import { createCache } from '@/api/cache';
import { QUERIES_WITH_EFFECT, rootFields } from '@/api/rootFields';
import { operationsOfTheApp, textOf } from './appOperations';
import { type Answered, READS, readEverything } from './appReads';
import { PEOPLE } from './people';
import { testSandbox } from './testSandbox';

const VISITOR = 'a visitor';
/** The person with the most data. `ADDITIONS` adds what no ready-made person has. */
const VETERAN = 'kabir';
const ADDITIONS = { imports: [{ status: 'IMPORTED' }], sips: [{ fund: 1101, amount: 2000 }] };

/** Types that have the same name at the real backend. The sandbox invented the names of all others. */
const KNOWN_TYPES = new Set(
  `Query Mutation AppShortcuts Bucket CollectionsResponse DashboardLandingPageResponse ExpandedCardScreen FAQ FundDetail
  FundDetailv2 FundsForCategoryResponse FundsUnderProcessing HomeScreen Insights InvestmentProducts
  InvestmentTransactions InvestmentTransactionsV2ResponseList ItrMarketPlace ItrPricingResponse KYC
  MFHistoricalPerformance MFMetadata MFNavPerformance MFRecommendations Mandates MandateV2InstructionsResponse MutualFundsHomeScreen NfoSummary
  OrderHistory OrderTrackingDetails PackDetailsResponse PackHistoricalPerformance
  SimilarFundsForPortfolioDashboardFundDetailPageResponseInfo SipOrder SipOrderV2DetailsResponse SipOrderV2Response
  TaxTipTab UserDetails VontraPacksResponse`.split(/\s+/),
);
const withOtherName = (type: string) => (KNOWN_TYPES.has(type) || type.startsWith('__') ? type : `Other${type}`);

const sandbox = testSandbox();
const answers = new Map<string, Answered[]>();

beforeAll(async () => {
  await sandbox.ask('arrange', { person: VETERAN, ...ADDITIONS });
  const readAs = async (person: string) => {
    const { sid } = person === VISITOR ? { sid: '' } : await sandbox.ask<{ sid: string }>('be', { person });
    answers.set(person, await readEverything(sandbox, sid, person === VETERAN ? 6 : 3));
  };
  await Promise.all([VISITOR, ...PEOPLE.map(({ key }) => key)].map(readAs));
}, 180_000);

it('gets no operation that a backend with other type names would reject', async () => {
  const { data } = await sandbox.graphql(getIntrospectionQuery());
  const renamed = JSON.parse(JSON.stringify(data), (_, value) =>
    value?.kind === 'OBJECT' ? { ...value, name: withOtherName(value.name) } : value,
  );
  const sent = operationsOfTheApp()
    .map(textOf)
    .filter((text) => !text.includes('@client'));
  const schema = buildClientSchema(renamed);
  const refusals = sent.flatMap((text) => validate(schema, parse(text)));
  expect(refusals.map(({ message }) => message)).toEqual([]);
});

it('answers every query of the app', () => {
  /** By query and error: the person who got it first, and the variables. */
  const failures: Record<string, string> = {};
  for (const [person, given] of answers) {
    for (const { read, variables, errors = [] } of given) {
      // A query about one thing may be refused, for example when a fund can't be switched.
      const allowed = [person === VISITOR && 'UNAUTHENTICATED', read.declared.length > 0 && 'REFUSED'];
      for (const { message, extensions } of errors) {
        if (!allowed.includes(extensions?.code ?? '')) {
          failures[`${read.name}: ${message}`] ??= `${person} ${JSON.stringify(variables)}`;
        }
      }
    }
  }
  expect(failures).toEqual({});
});

it('finds data for every query with variables', () => {
  const withData = [...answers.values()]
    .flat()
    .filter(({ data }) => Object.values(data ?? {}).some((root) => root !== null));
  const names = new Set(withData.map(({ read }) => read.name));
  expect(READS.filter(({ name, declared }) => declared.length > 0 && !names.has(name)).map(({ name }) => name)).toEqual(
    [],
  );
});

it('gives responses that the app’s cache returns unchanged, whatever their type names', {
  timeout: 180_000,
}, () => {
  const kept = answers
    .get(VETERAN)!
    .filter(({ read, errors }) => !errors && !rootFields(read.document).some((field) => QUERIES_WITH_EFFECT.has(field)))
    .map(({ data, ...answer }) => ({
      ...answer,
      data: JSON.parse(JSON.stringify(data), (field, value) => {
        // The quote changes every minute.
        if (field === 'getRandomQuotes') return null;
        return field === '__typename' ? withOtherName(value) : value;
      }),
    }));
  // A later write may overwrite an earlier one, so both orders are tested.
  for (const written of [kept, kept.toReversed()]) {
    const cache = createCache();
    for (const { read, variables, data } of written) cache.writeQuery({ query: read.document, variables, data });
    for (const { read, variables, data } of kept) {
      const back = cache.readQuery({ query: read.document, variables });
      expect.soft(back, `${read.name} ${JSON.stringify(variables)}`).toEqual(data);
    }
  }
});
