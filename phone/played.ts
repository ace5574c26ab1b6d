import { readFileSync } from 'node:fs';
import { afterAll, beforeAll, beforeEach, expect, onTestFinished } from 'vitest';
import { type SandboxProcess, startSandbox } from '../sandbox/process';
import type { SentMessage } from '../sandbox/world';
import type { DeviceControl } from '../src/names/control';
import { SCRIPTS } from './buildScripts';
import { Device } from './device';
import { Phone } from './phone';

/** A sandbox for the tests of one file, and phones that reach it. */
export function playedPhones() {
  const played = { sandbox: undefined as unknown as SandboxProcess };
  beforeAll(async () => {
    played.sandbox = await startSandbox();
  });
  beforeEach(() => played.sandbox.ask('reset'));
  afterAll(() => played.sandbox.stop());
  const scripts = readFileSync(SCRIPTS, 'utf8');

  return {
    get sandbox() {
      return played.sandbox;
    },
    switchOn(device = new Device(), { isShownAgain = false } = {}): Phone {
      const phone = new Phone({ scripts, sandbox: played.sandbox.origin, device, isShownAgain });
      onTestFinished(() => {
        phone.close();
        expect(phone.complaints).toEqual([]);
      });
      return phone;
    },
    /** A phone on which somebody has signed in before. */
    async deviceOf(person: string): Promise<Device> {
      await played.sandbox.ask('be', { person });
      const { stored } = await played.sandbox.read<DeviceControl>('device');
      const device = new Device();
      device.store(stored ?? {});
      return device;
    },
    /** The server ends the session; the app learns of it from a request that may already be under way. */
    async endSession(phone: Phone, person: string): Promise<void> {
      await played.sandbox.ask('dropSession', { person });
      await phone.tap(/^(Dashboard|Know what you invest in)$/);
      await phone.see('Get started');
    },
    /** The last checkout is paid all the same, and the gateway reports it to the backend by itself. */
    async payLate({ checkouts }: Device): Promise<void> {
      const { order_id, amount } = checkouts.at(-1)!;
      const address = `${played.sandbox.origin}/gateway/orders/${order_id}/pay`;
      const paid = await fetch(address, { method: 'POST', body: JSON.stringify({ amount }) });
      expect(paid.ok).toBe(true);
      await played.sandbox.ask('advance', { minutes: 11 });
    },
    /** The newest code that was sent to this number. */
    async codeFor(number: string): Promise<string> {
      const find = async () =>
        (await played.sandbox.read<SentMessage[]>('sent')).findLast(({ to, code }) => to === number && code);
      await expect.poll(find).toBeTruthy();
      return (await find())!.code!;
    },
  };
}
