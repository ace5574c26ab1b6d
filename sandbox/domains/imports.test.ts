import { expect, it } from 'vitest';
import { askAs, testSandbox } from '../testSandbox';

const HISTORY =
  '{ externalFundsHistory { source importStatus autoTrackingEnabled userEmailCasAuthDetailsExternalId } }';
const CONNECT = `mutation { saveUserEmailAuthDetails(email: "asha@gmail.com", pan: "AJRPM8175L", authToken: "code",
  autoTrackingEnabled: true) { success } }`;
const REFRESH = `mutation ($id: String!) { generateCasStatementAsync(userEmailCasAuthDetailsExternalId: $id,
  source: "GMAIL_REFRESH") { success } }`;

const sandbox = testSandbox();

it('reads a mailbox at most twice a day on request, and automatically each month while tracking is on', async () => {
  const ask = await askAs(sandbox, 'asha');
  const listed = async () => (await ask(HISTORY)).externalFundsHistory;
  await ask(CONNECT);
  await sandbox.ask('advance', { hours: 2 });
  const [{ userEmailCasAuthDetailsExternalId: id }] = await listed();
  const refresh = async () => (await ask(REFRESH, { id })).generateCasStatementAsync.success;

  expect([await refresh(), await refresh()]).toEqual([true, false]);
  expect(await listed()).toMatchObject([{ source: 'GMAIL_REFRESH', importStatus: 'IMPORTED' }]);
  await sandbox.ask('advance', { hours: 12 });
  expect(await refresh()).toBe(true);

  await sandbox.ask('advance', { days: 32 });
  expect(await listed()).toMatchObject([{ source: 'PERIODICALLY_AUTO_TRACK', autoTrackingEnabled: true }]);
  await ask('mutation { saveUserEmailAuthDetails(email: "Asha@Gmail.com", autoTrackingEnabled: false) { success } }');
  await sandbox.ask('advance', { days: 62 });
  expect(await listed()).toMatchObject([{ source: 'PERIODICALLY_AUTO_TRACK', autoTrackingEnabled: false }]);
});
