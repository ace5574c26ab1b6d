import type { ControlCommand, DeviceControl } from '@/names/control';

type CommandOf<T extends ControlCommand['type']> = Extract<ControlCommand, { type: T }>;

/**
 * The device that the sandbox simulates for the browser build, and the sandbox's commands. On a phone there are none.
 */
export interface DeviceControlChannel {
  ready: Promise<DeviceControl | null>;
  current(): DeviceControl | null;
  /** A command for which there is no listener yet is kept for the first one. */
  onCommand<T extends ControlCommand['type']>(type: T, listener: (command: CommandOf<T>) => void): () => void;
}
