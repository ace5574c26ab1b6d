import type { GraphRequest } from './schema';

/** A file as the device's picker describes it. */
export interface PickedFile {
  uri: string;
  name: string;
  type: string;
}

export interface FilingRequest extends GraphRequest {
  /** The files to upload, by the name of their variable. */
  files?: { [variable: string]: PickedFile };
}

/** Resolves with the data of the response. Throws `Unreachable` if there is none, `AnsweredError` if it is an error. */
export type Send = (request: FilingRequest) => Promise<{ [field: string]: unknown }>;

/** There was no response. The server may have received the request, or not. */
export class Unreachable extends Error {}

/** The request timed out, here or at a gateway. The server may still carry it out. */
export class GivenUp extends Unreachable {}
