import { strFromU8, unzipSync } from 'fflate';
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

it('names an investor who has just signed up in the proofs for their employer', async () => {
  const person = 'priya@example.in';
  const signUp = `mutation { register(email: "${person}", password: "long enough") { sessionId } }`;
  const { sessionId } = (await sandbox.graphql(signUp)).data.register;
  await sandbox.ask('details', { person, fullName: 'Priya Raman' });
  await sandbox.ask('arrange', { person, holdings: [{ fund: 395, amount: 5000, daysAgo: 10 }] });
  const address = `${sandbox.origin}/tallix/save/api/generator/get-provisional-statement-v3/FY2627`;
  const archive = await fetch(address, { headers: { cookie: `sid=${sessionId}` } });
  const files = unzipSync(new Uint8Array(await archive.arrayBuffer()));
  expect(Object.values(files).map((file) => strFromU8(file))).toContainEqual(expect.stringContaining('(Priya Raman)'));
});
