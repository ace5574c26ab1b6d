import { AnsweredError } from '@/api/failure';
import { httpFetch } from '@/platform/http';
import { toFormFile } from '@/platform/upload';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { whileSessionLasts } from '@/services/sessionSpan';
import { type FilingRequest, GivenUp, type Send, Unreachable } from './transport';

const RESPONSE_TIMEOUT_MS = 30_000;
const UPLOAD_TIMEOUT_MS = 120_000;
/**
 * Statuses with which a gateway reports that the server did not respond in time. The server may still respond later.
 */
export const gatewayTimeouts = [502, 503, 504];

/** A GraphQL request with files as a multipart form: the operation, then the variables of the files, then the files. */
async function multipart({ query, variables, files = {} }: FilingRequest): Promise<FormData> {
  const names = Object.keys(files);
  const form = new FormData();
  form.append('operations', JSON.stringify({ query, variables }));
  form.append('map', JSON.stringify(Object.fromEntries(names.map((name, at) => [at, [`variables.${name}`]]))));
  const parts = await Promise.all(Object.values(files).map(toFormFile));
  parts.forEach((part, at) => {
    form.append(String(at), part);
  });
  return form;
}

interface Answer {
  data?: { [field: string]: unknown } | null;
  errors?: { message: string; extensions?: { code?: string } }[];
}

/**
 * Sends requests to a GraphQL address. A response with any error counts as a failure, since a form that shows only a
 * part of its data would be misleading.
 */
export function senderTo(address: string, headers: { [name: string]: string }): Send {
  const send: Send = async (request) => {
    const { query, variables, files } = request;
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), files ? UPLOAD_TIMEOUT_MS : RESPONSE_TIMEOUT_MS);
    try {
      const response = await httpFetch(address, {
        method: 'POST',
        signal: abort.signal,
        headers: { accept: 'application/json', ...(!files && { 'content-type': 'application/json' }), ...headers },
        body: files ? await multipart(request) : JSON.stringify({ query, variables }),
      }).catch((error: Error) => {
        throw abort.signal.aborted ? new GivenUp('No answer in time') : new Unreachable(error.message);
      });
      const answer = (await response.json().catch(() => {
        // The status is good but the body is no JSON: the connection broke off in the middle.
        if (response.ok) throw new Unreachable('The answer is not complete');
        if (gatewayTimeouts.includes(response.status)) throw new GivenUp('A gateway has given up');
        return null;
      })) as Answer | null;
      const isSignedOut =
        response.status === 401 || answer?.errors?.some(({ extensions }) => extensions?.code === 'UNAUTHENTICATED');
      if (isSignedOut && headers.sid) SessionEndedEvent.notifyChanged(headers.sid);
      if (!answer?.data || answer.errors?.length) {
        throw new AnsweredError(answer?.errors?.[0]?.message ?? `The server answered ${response.status}`);
      }
      return answer.data;
    } finally {
      clearTimeout(timer);
    }
  };
  return (request) => whileSessionLasts(send(request), headers.sid);
}
