import { expect, it } from 'vitest';
import type { DeviceControl } from '@/names/control';
import { testSandbox } from './testSandbox';

const sandbox = testSandbox();

const forget = (email: string) =>
  sandbox.graphql('mutation forgetPassword($email: String) { forgetPassword(email: $email) { success } }', { email });
const mails = async () => (await sandbox.read<unknown[]>('sent')).length;

it('applies a fault to the next response only', async () => {
  const email = 'asha@example.in';
  await sandbox.ask('fault', { operation: 'forgetPassword', kind: 'refuse', message: 'Not now.', code: 'BUSY' });
  expect((await forget(email)).errors).toEqual([{ message: 'Not now.', extensions: { code: 'BUSY' } }]);
  await sandbox.ask('fault', { operation: 'forgetPassword', kind: 'fail', status: 0 });
  await expect(forget(email)).rejects.toThrow(TypeError);
  expect(await mails()).toBe(0);

  await sandbox.ask('fault', { operation: 'forgetPassword', kind: 'lose' });
  await expect(forget(email)).rejects.toThrow(TypeError);
  expect(await mails()).toBe(1);
  expect((await forget(email)).data.forgetPassword.success).toBe(true);
});

it('holds a response until it is released, and carries out a late request after its delay', async () => {
  const email = 'asha@example.in';
  await sandbox.ask('fault', { operation: 'forgetPassword', kind: 'hold' });
  const answer = forget(email);
  await sandbox.ask('held', { operation: 'forgetPassword' });
  expect(await mails()).toBe(1);
  expect(await Promise.race([answer, forget(email).then(() => 'the next one')])).toBe('the next one');
  expect(await sandbox.ask('release', { operation: 'forgetPassword' })).toEqual({ released: 1 });
  expect((await answer).data.forgetPassword.success).toBe(true);

  const late = { operation: 'forgetPassword', kind: 'late', seconds: 30 };
  await sandbox.ask('fault', late);
  await expect(forget(email)).rejects.toThrow(SyntaxError);
  await sandbox.ask('advance', { seconds: 29 });
  expect(await mails()).toBe(2);
  await sandbox.ask('advance', { seconds: 1 });
  expect(await mails()).toBe(3);

  await sandbox.ask('fault', late);
  await expect(forget(email)).rejects.toThrow(SyntaxError);
  await sandbox.ask('reset');
  await sandbox.ask('advance', { minutes: 1 });
  expect(await mails()).toBe(0);
});

it('carries out a late request although its session has ended', async () => {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'meera' });
  const query = 'mutation { addBank(bankDetails: { accountNo: "778899001122", ifscCode: "SBIN0000003" }) { success } }';
  const banks = () => sandbox.ask('graphql', { person: 'meera', query: '{ getAllBankAccounts { id } }' });
  const before = await banks();
  await sandbox.ask('fault', { operation: 'addBank', kind: 'late' });
  const named = query.replace('mutation', 'mutation addBank');
  await expect(sandbox.graphql(named, {}, sid)).rejects.toThrow(SyntaxError);
  await sandbox.ask('dropSession', { person: 'meera' });
  expect(await banks()).toEqual(before);
  await sandbox.ask('advance', { seconds: 30 });
  expect(await banks()).not.toEqual(before);
});

it('applies a fault for "reads" to every query and to no mutation', async () => {
  const read = (name: string) => sandbox.graphql(`query ${name} { getTaxTips { __typename } }`);
  await sandbox.ask('fault', { operation: 'reads', kind: 'refuse', message: 'Not now.' });
  for (const name of ['one', 'other']) expect((await read(name)).errors?.[0]?.message).toBe('Not now.');
  expect((await read('one')).errors?.[0]?.message).not.toBe('Not now.');
  expect((await forget('asha@example.in')).data.forgetPassword.success).toBe(true);
});

it('answers a malformed address', async () => {
  expect((await fetch(`${sandbox.origin}/%zz`)).status).toBe(400);
});

it('applies a fault to a path as often as requested', async () => {
  await sandbox.ask('fault', { operation: '/pages/s/terms', kind: 'fail', status: 502, times: 2 });
  const statuses: number[] = [];
  for (let i = 0; i < 3; i++) statuses.push((await fetch(`${sandbox.origin}/pages/s/terms`)).status);
  expect(statuses).toEqual([502, 502, 200]);
});

it.each([
  ['be', { person: 'nobody' }, 'There is no person "nobody"'],
  ['open', { route: 'NOWHERE' }, 'There is no route "NOWHERE"'],
  ['fault', { operation: 'noSuchThing', kind: 'lose' }, 'There is no operation "noSuchThing"'],
  ['device', { colour: 'red' }, 'The device has no "colour"'],
  ['advance', { days: -1 }, 'only moves forward'],
  ['advance', { weeks: 1 }, 'A step in time has no "weeks"'],
  ['fault', { operation: '/x', kind: 'fail', status: 'bad' }, '"status" must be a whole number'],
  ['dance', {}, 'There is no control command "dance"'],
])('refuses %s %o and names the problem', async (command, input, message) => {
  await expect(sandbox.ask(command, input)).rejects.toThrow(message);
});

it('carries out no command that is only opened as a link', async () => {
  await forget('asha@example.in');
  expect((await fetch(`${sandbox.origin}/__control/reset`)).status).toBe(400);
  expect(await mails()).toBe(1);
});

it('hands the stored values to the device once, and queues commands until the app listens', async () => {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'asha' });
  expect((await sandbox.read<DeviceControl>('device')).stored).toMatchObject({ auth_key: sid, PHONE_NO: '9820011007' });
  expect((await sandbox.read<DeviceControl>('device')).stored).toBeNull();

  await sandbox.ask('open', { route: 'MAIN_ROUTE', params: { tab: 2 } });
  const listening = new AbortController();
  const { body } = await fetch(`${sandbox.origin}/__control/events`, { signal: listening.signal });
  let events = '';
  for await (const part of body as unknown as AsyncIterable<Uint8Array>) {
    events += new TextDecoder().decode(part);
    if (events.includes('MAIN_ROUTE')) break;
  }
  listening.abort();
  expect(events).toContain('data: {"type":"open","route":"MAIN_ROUTE","params":{"tab":2}}');
});
