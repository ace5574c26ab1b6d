/**
 * One way to send a request. It never uses the device's shared cookie jar; a session travels in the headers
 * that the caller gives. Where the platform forbids a header (`cookie`, `user-agent`, `host`), it is sent as
 * `x-cookie` and so on, and the sandbox reads both.
 */
export type HttpFetch = (address: string, init?: RequestInit) => Promise<Response>;
