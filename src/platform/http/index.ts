import type { HttpFetch } from './types';

export const httpFetch: HttpFetch = (address, init) => fetch(address, { credentials: 'omit', ...init });
