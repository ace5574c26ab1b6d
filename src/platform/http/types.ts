/**
 * `fetch` without the device's shared cookies; a session travels in the headers that the caller passes. Browsers forbid
 * some headers (`cookie`, `user-agent`, `host`): there they are sent as `x-cookie` and so on, and the sandbox reads
 * both. Rejects if no response starts within 45 seconds, unless the caller passes a signal and so sets its own limit.
 */
export type HttpFetch = (address: string, init?: RequestInit) => Promise<Response>;
