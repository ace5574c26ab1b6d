import { limited } from './limited';
import type { HttpFetch } from './types';

const send: HttpFetch = (address, init) => fetch(address, { credentials: 'omit', ...init });

export const httpFetch = limited(send);
