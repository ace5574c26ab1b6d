import type { ControlCommand, DeviceControl } from '@/names/control';
import type { DeviceControlChannel } from './types';

type Listener = (command: never) => void;

let record: DeviceControl | null = null;
let waiting: ControlCommand[] = [];
const listeners = new Map<ControlCommand['type'], Set<Listener>>();

async function fetchRecord(): Promise<DeviceControl | null> {
  try {
    const answer = await fetch('/__control/device');
    record = answer.ok ? ((await answer.json()) as DeviceControl) : null;
  } catch (error) {
    console.warn('The sandbox gave no device record.', error);
  }
  return record;
}

function deliver(command: ControlCommand) {
  if (command.type === 'device') record = command.device;
  const interested = listeners.get(command.type);
  if (!interested?.size) waiting.push(command);
  else for (const listener of [...interested]) listener(command as never);
}

let opened = false;
function openStream() {
  if (opened) return;
  opened = true;
  const stream = new EventSource('/__control/events');
  stream.onmessage = (event) => deliver(JSON.parse(String(event.data)) as ControlCommand);
}

export const deviceControl: DeviceControlChannel = {
  ready: fetchRecord(),
  current: () => record,
  onCommand(type, listener) {
    const interested = listeners.get(type) ?? new Set<Listener>();
    listeners.set(type, interested.add(listener as Listener));
    openStream();
    const kept = waiting.filter((command) => command.type === type);
    waiting = waiting.filter((command) => command.type !== type);
    for (const command of kept) (listener as Listener)(command as never);
    return () => {
      interested.delete(listener as Listener);
    };
  },
};
