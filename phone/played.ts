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
    switchOn(device = new Device()): Phone {
      const phone = new Phone({ scripts, sandbox: played.sandbox.origin, device });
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
    async codeFor(number: string): Promise<string> {
      const find = async () =>
        (await played.sandbox.read<SentMessage[]>('sent')).find(({ to, code }) => to === number && code);
      await expect.poll(find, { timeout: 10_000 }).toBeTruthy();
      return (await find())!.code!;
    },
  };
}
