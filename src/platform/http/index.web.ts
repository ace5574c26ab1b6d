import { limited } from './limited';
import type { HttpFetch } from './types';

const FORBIDDEN = ['cookie', 'user-agent', 'host'];

const send: HttpFetch = (address, init) => {
  const headers = new Headers();
  new Headers(init?.headers).forEach((value, name) => {
    headers.set(FORBIDDEN.includes(name) ? `x-${name}` : name, value);
  });
  return fetch(address, { credentials: 'omit', ...init, headers });
};

export const httpFetch = limited(send);
