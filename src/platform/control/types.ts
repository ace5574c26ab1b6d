import type { ControlCommand, DeviceControl } from '@/names/control';

type CommandOf<T extends ControlCommand['type']> = Extract<ControlCommand, { type: T }>;

/** What the sandbox says of the played device. On a phone there is no record and no command ever comes. */
export interface DeviceControlChannel {
  ready: Promise<DeviceControl | null>;
  current(): DeviceControl | null;
  /** A command that came before anyone listened for its type is kept for the first listener. */
  onCommand<T extends ControlCommand['type']>(type: T, listener: (command: CommandOf<T>) => void): () => void;
}
