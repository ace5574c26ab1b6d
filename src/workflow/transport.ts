import type { GraphRequest } from './schema';

/** A file as the device's picker describes it. */
export interface PickedFile {
  uri: string;
  name: string;
  type: string;
}

export interface FilingRequest extends GraphRequest {
  /** By the variable that takes the file. */
  files?: { [variable: string]: PickedFile };
}

/** Gives the answer's data. Throws `Unreachable` when no answer came, another error when the answer is a refusal. */
export type Send = (request: FilingRequest) => Promise<{ [field: string]: unknown }>;

export class Unreachable extends Error {}

/** Somebody on the way has given up: the server may be at work all the same. */
export class GivenUp extends Unreachable {}
