import { readFileSync } from 'node:fs';
import { afterAll, beforeAll, beforeEach, expect, onTestFinished } from 'vitest';
import { type SandboxProcess, startSandbox } from '../sandbox/process';
import type { SentMessage } from '../sandbox/world';
import type { DeviceControl } from '../src/names/control';
import { SCRIPTS } from './buildScripts';
import { Device } from './device';
import { Phone } from './phone';

/** Starts a sandbox for the tests of one file, and makes phones that are connected to it. */
export function simulatedPhones() {
  const running = { sandbox: undefined as unknown as SandboxProcess };
  beforeAll(async () => {
    running.sandbox = await startSandbox();
  });
  beforeEach(() => running.sandbox.ask('reset'));
  afterAll(() => running.sandbox.stop());
  const scripts = readFileSync(SCRIPTS, 'utf8');

  return {
    get sandbox() {
      return running.sandbox;
    },
    switchOn(device = new Device(), { isShownAgain = false } = {}): Phone {
      const phone = new Phone({ scripts, sandbox: running.sandbox.origin, device, isShownAgain });
      onTestFinished(() => {
        phone.close();
        expect(phone.problems).toEqual([]);
      });
      return phone;
    },
    /** A phone on which this person is signed in. */
    async deviceOf(person: string): Promise<Device> {
      await running.sandbox.ask('be', { person });
      const { stored } = await running.sandbox.read<DeviceControl>('device');
      const device = new Device();
      device.store(stored ?? {});
      return device;
    },
    /**
     * Ends the session on the server. The tap makes the app send a request, whose response signs the user out. If an
     * earlier request has done that already, the tap meets the first screen for visitors instead, and does nothing.
     */
    async endSession(phone: Phone, person: string): Promise<void> {
      await running.sandbox.ask('dropSession', { person });
      await phone.tap(/^(Dashboard|Know what you invest in)$/);
      await phone.see('Get started');
    },
    /** Pays for the last checkout after the app has closed it. The gateway tells the backend some minutes later. */
    async payLate({ checkouts }: Device): Promise<void> {
      const { order_id, amount } = checkouts.at(-1)!;
      const address = `${running.sandbox.origin}/gateway/orders/${order_id}/pay`;
      const paid = await fetch(address, { method: 'POST', body: JSON.stringify({ amount }) });
      expect(paid.ok).toBe(true);
      await running.sandbox.ask('advance', { minutes: 11 });
    },
    /** The newest code that was sent to this number. */
    async codeFor(number: string): Promise<string> {
      const find = async () =>
        (await running.sandbox.read<SentMessage[]>('sent')).findLast(({ to, code }) => to === number && code);
      await expect.poll(find).toBeTruthy();
      return (await find())!.code!;
    },
  };
}
