import { expect, it } from 'vitest';
import type { DeviceControl } from '@/names/control';
import { testSandbox } from './testSandbox';

const sandbox = testSandbox();

const forget = (email: string) =>
  sandbox.graphql('mutation forgetPassword($email: String) { forgetPassword(email: $email) { success } }', { email });
const mails = async () => (await sandbox.read<unknown[]>('sent')).length;

it('lets the next answer go wrong in the way that was asked for, and only that one', async () => {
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

it('answers a malformed address', async () => {
  expect((await fetch(`${sandbox.origin}/%zz`)).status).toBe(400);
});

it('breaks a path as often as asked', async () => {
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
])('refuses %s %o by name', async (command, input, message) => {
  await expect(sandbox.ask(command, input)).rejects.toThrow(message);
});

it('hands the stored values to the device once, and keeps commands until somebody listens', async () => {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person: 'asha' });
  expect((await sandbox.read<DeviceControl>('device')).stored).toMatchObject({ auth_key: sid, PHONE_NO: '9820011007' });
  expect((await sandbox.read<DeviceControl>('device')).stored).toBeNull();

  await sandbox.ask('open', { route: 'MAIN_ROUTE', params: { tab: 2 } });
  const listening = new AbortController();
  const { body } = await fetch(`${sandbox.origin}/__control/events`, { signal: listening.signal });
  let heard = '';
  for await (const part of body as unknown as AsyncIterable<Uint8Array>) {
    heard += new TextDecoder().decode(part);
    if (heard.includes('MAIN_ROUTE')) break;
  }
  listening.abort();
  expect(heard).toContain('data: {"type":"open","route":"MAIN_ROUTE","params":{"tab":2}}');
});
