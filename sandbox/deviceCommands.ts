import { openable } from '@/names/routes';
import { type Command, oneOf, onlyKnown, record, text } from './controlInput';
import { deviceOf, NEW_DEVICE } from './device';
import { storedValues } from './domains/account';

/** Control commands for the simulated phone and the running app. */
export const DEVICE_COMMANDS: Record<string, Command> = {
  /** Signs this person in at the app's next start, by giving the device a session. */
  be(world, input) {
    const person = world.person(text(input, 'person'));
    const sid = world.openSession(person);
    const device = deviceOf(world);
    device.record = { ...device.record, stored: { ...device.alwaysStored, ...storedValues(person, sid, world) } };
    return { sid, person };
  },
  /** Puts more values into the device's encrypted store, for the next start and for each later `be`. */
  store(world, input) {
    const device = deviceOf(world);
    const values = record(input, 'values') as Record<string, string>;
    device.alwaysStored = { ...device.alwaysStored, ...values };
    device.record = { ...device.record, stored: { ...device.record.stored, ...values } };
  },
  device(world, input) {
    onlyKnown(input, Object.keys(NEW_DEVICE), 'The device');
    const device = deviceOf(world);
    device.record = { ...device.record, ...input };
    device.command({ type: 'device', device: { ...device.record, stored: null } });
  },
  open(world, input) {
    const route = text(input, 'route');
    const known = Object.values(openable).find((name) => name === route);
    if (!known) throw new Error(`There is no route "${route}".`);
    deviceOf(world).command({ type: 'open', route: known, params: record(input, 'params') });
  },
  theme(world, input) {
    deviceOf(world).command({ type: 'theme', theme: oneOf(input, 'theme', ['light', 'dark']) });
  },
  link(world, input) {
    deviceOf(world).command({ type: 'link', url: text(input, 'url') });
  },
  push(world, input) {
    const { title, body, data = {} } = record(input, 'message') as { title?: string; body?: string; data?: object };
    const message = { title, body, data: data as Record<string, string> };
    deviceOf(world).command({ type: 'push', message, tapped: input.tapped === true });
  },
  sms(world, input) {
    deviceOf(world).command({ type: 'sms', text: text(input, 'text') });
  },
};
