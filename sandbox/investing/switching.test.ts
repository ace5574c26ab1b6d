import { expect, it } from 'vitest';
import type { Arranged } from '../domains/arranging';
import { askAs, testSandbox } from '../testSandbox';

const sandbox = testSandbox();

it('offers a switch only for a SIP that a mandate can pay', async () => {
  const sips = [7500, 150_000].map((amount, place) => ({ fund: 1101, folio: `F${place}`, amount }));
  const arranged = await sandbox.ask<Arranged>('arrange', { person: 'asha', afresh: true, mandate: 0, sips });
  const ask = await askAs(sandbox, 'asha');
  const { sipOrdersV2 } = await ask('{ sipOrdersV2(onlyRegular: true) { sips { sipAmount } } }');
  expect(sipOrdersV2.sips).toEqual([{ sipAmount: 7500 }]);
  const details = ({ externalId }: { externalId: string }) =>
    ask(
      `{ sipSwitchDetails(productId: "1101", folioNumber: "", sipExternalId: "${externalId}") { mandateAvailable } }`,
    );
  expect((await details(arranged.sips[0]!)).sipSwitchDetails).toEqual({ mandateAvailable: false });
  await expect(details(arranged.sips[1]!)).rejects.toThrow('larger than any mandate allows');
});
