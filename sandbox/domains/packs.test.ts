import { print } from 'graphql';
import { expect, it } from 'vitest';
import { BucketFields } from '@/api/documents/bucket';
import { getReturnsLabel } from '@/invest/packs/PacksFlowInvestmentDetailsScreenUtils';
import { Clock } from '../clock';
import { Market } from '../funds/market';
import { packDetailsOf } from '../funds/packDetails';
import { PACKS } from '../funds/packs';
import { testSandbox } from '../testSandbox';

const sandbox = testSandbox();
const QUERY = `query GetBucket($id: String!) { bucket(id: $id) { ...BucketFields } } ${print(BucketFields)}`;

it.each(PACKS.map(({ id, title }) => [id, title]))(
  'gives complete details of pack %s, %s, which can be bought',
  async (id) => {
    const { data, errors } = await sandbox.graphql(QUERY, { id });
    expect(errors).toBeUndefined();
    const { products, sections } = data.bucket.response;
    const shares = sections.fundWeights.map((weight: { weightPercentage: number }) => weight.weightPercentage);
    expect(shares.reduce((sum: number, share: number) => sum + share, 0)).toBe(100);
    for (const [index, { minSipAmount, minAmount }] of products.entries()) {
      expect((sections.packMinSipAmount * shares[index]) / 100).toBeGreaterThanOrEqual(minSipAmount);
      if (sections.packMinLumpsumAmount) {
        expect((sections.packMinLumpsumAmount * shares[index]) / 100).toBeGreaterThanOrEqual(minAmount);
      }
    }
  },
);

it.each(PACKS)('tells the same returns on the page of the $title and where it is bought', (pack) => {
  const { packInfo, funds } = packDetailsOf(new Market(new Clock()), pack);
  expect(getReturnsLabel(true, funds)).toBe(packInfo.returns);
});

it('returns null for a pack that does not exist', async () => {
  expect((await sandbox.graphql(QUERY, { id: '23' })).data.bucket).toEqual({ response: null });
});

it('offers no one-time investment in the funds of a pack that takes none, so that any fund with SIPs can replace them', async () => {
  const { data } = await sandbox.graphql(
    '{ getPackDetailsForApp(id: "88") { funds { sip { enabled } lumpSum { enabled } } } }',
  );
  const terms = { sip: { enabled: true }, lumpSum: { enabled: false } };
  expect(data.getPackDetailsForApp.funds).toEqual([terms, terms, terms]);
});
