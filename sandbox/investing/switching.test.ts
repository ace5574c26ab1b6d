import { expect, it } from 'vitest';
import type { Arranged } from '../domains/arranging';
import { askAs, testSandbox } from '../testSandbox';

const sandbox = testSandbox();

it('offers a switch only for SIPs that a mandate can cover', async () => {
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

it('ends the switch when the SIP is paused, and debits nothing', async () => {
  const sip = { fund: 1101, amount: 7500, dueInDays: 10, switchStatus: 'PROCESSING' };
  const { sips } = await sandbox.ask<Arranged>('arrange', { person: 'asha', afresh: true, sips: [sip] });
  const ask = await askAs(sandbox, 'asha');
  const id = `"${sips[0]!.externalId}"`;
  const orders = async () => (await ask('{ orderHistory { totalAmount } }')).orderHistory.length;
  const before = await orders();
  await ask(`mutation { pauseOrResumeSip(externalId: ${id}, productId: "1101", action: "pause") { id } }`);
  await sandbox.ask('advance', { days: 45 });
  expect(await orders()).toBe(before);
  const field = `sipSwitchStatus(productId: "1101", folioNumber: "", sipExternalId: ${id})`;
  const { sipSwitchStatus } = await ask(`{ ${field} { regularSipHeading directSipDescription directSipId } }`);
  expect(sipSwitchStatus).toEqual({
    regularSipHeading: 'Regular SIP paused',
    directSipDescription: 'The switch to the direct plan has ended.',
    directSipId: null,
  });
});

it('leaves no mandate to a SIP that was replaced by one in the direct plan', async () => {
  const sips = [{ fund: 1101, amount: 7500, switchStatus: 'SUCCESS' }];
  await sandbox.ask('arrange', { person: 'asha', afresh: true, sips });
  const { sipOrders } = await (await askAs(sandbox, 'asha'))('{ sipOrders { mandateId } }');
  expect(sipOrders).toEqual([{ mandateId: null }, { mandateId: expect.any(String) }]);
});
