/**
 * One way to send a request. It never uses the device's shared cookie jar; a session travels in the headers
 * that the caller gives. Where the platform forbids a header (`cookie`, `user-agent`, `host`), it is sent as
 * `x-cookie` and so on, and the sandbox reads both. It fails when no answer begins within 45 seconds, unless the caller
 * brings a signal and with it a limit of its own.
 */
export type HttpFetch = (address: string, init?: RequestInit) => Promise<Response>;
