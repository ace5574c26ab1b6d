import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { httpFetch } from '@/platform/http';
import { network } from '@/platform/network';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { settings } from '@/services/settings';
import { withTimeout } from '@/services/withTimeout';
import {
  type ClientState,
  type EfilePurpose,
  EVerifyStage,
  type PrefillImportState,
  type PrefillViewState,
} from './enums';
import {
  type EriAnswer,
  isClientAlready,
  readEfiling,
  readEVerification,
  readLifeCycle,
  readPrefill,
  readRegistration,
} from './readAnswers';
import type { Body, EriClient, EriCredentials, EriResult } from './types';

const DEFAULT_WAIT_MS = 3000;
/** For the body of a response: the connection may break off after the headers. */
const LONGEST_ANSWER_MS = 45_000;
/** The tax office answers within a minute or not at all. */
const LONGEST_WAIT_MS = 5 * 60_000;
/** Polls in a row that may fail. */
const MAX_LOST_IN_A_ROW = 3;

type Query = { [name: string]: string | number | null | undefined };

function queryText(query: Query): string {
  return Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');
}

const base = settings.TALLIX_BASE_URL;
const { host } = new URL(base);

interface Init {
  method: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: string;
}

interface Request {
  action: string;
  body?: Body;
  query?: Query;
  /** Query of every poll for the result, read from the first answer. */
  pollQuery: (first: EriAnswer) => Query;
  /** Whether the first answer is final, even with an `identifier`. */
  isOver?: (first: EriAnswer) => boolean;
}

/** The answer got lost, and the return does not show whether the request was carried out. */
export class OutcomeUnknown extends Error {}

/** The user has sent the same again, and that request gives the outcome. */
export class SentAgain extends Error {}

/**
 * Client of the intermediary's API. Sends each request once, and polls the result of long-running work by its
 * identifier.
 */
export class FilingImplModule implements EriClient {
  async addRegClient(body: Body, credentials: EriCredentials, expected: ClientState): Promise<EriResult> {
    const answer = await this.ask(credentials, {
      action: 'Registration',
      body,
      pollQuery: ({ extraParams, identifier }) => ({ clientStep: extraParams?.step, identifier }),
      isOver: isClientAlready,
    });
    return readRegistration(answer, expected);
  }

  async prefillClient(
    body: Body,
    credentials: EriCredentials,
    expected: PrefillViewState,
    expectedImport?: PrefillImportState,
  ): Promise<EriResult> {
    const answer = await this.ask(credentials, {
      action: 'PrefillFromItPortal',
      body,
      pollQuery: ({ extraParams, identifier }) => ({ step: extraParams?.step, identifier }),
    });
    return readPrefill(answer, expected, expectedImport);
  }

  async eVerify(body: Body, credentials: EriCredentials, stage: EVerifyStage): Promise<EriResult> {
    const answer = await this.ask(credentials, {
      action: EVerifyStage[stage],
      body,
      query: body,
      pollQuery: ({ extraParams, identifier }) => ({ evcMode: extraParams?.evcMode, identifier }),
    });
    return readEVerification(answer);
  }

  async efile(credentials: EriCredentials, purpose: EfilePurpose): Promise<EriResult> {
    const answer = await this.ask(credentials, {
      action: 'GetEfilingJson',
      query: { purpose },
      pollQuery: ({ extraParams, identifier }) => ({ filingId: extraParams?.filingId, identifier }),
    });
    return readEfiling(answer, purpose);
  }

  async lifeCycleStatus(credentials: EriCredentials): Promise<EriResult> {
    const answer = await this.ask(credentials, {
      action: 'GetItrLifeCycle',
      pollQuery: ({ identifier }) => ({ identifier }),
    });
    return readLifeCycle(answer);
  }

  private async ask(credentials: EriCredentials, request: Request): Promise<EriAnswer> {
    const { action, body, query = {}, pollQuery, isOver } = request;
    // A request that is sent while offline looks like one whose answer got lost, and finding out about that takes long.
    if ((await whileSessionLasts(network.settled())) === 'offline') throw new Error(NO_INTERNET_ERROR_HANDLED);
    const text = body ? JSON.stringify(body) : '';
    const first = await this.send(credentials, action, queryText(query), {
      method: 'POST',
      headers: { 'Content-Length': String(new TextEncoder().encode(text).length) },
      body: text,
    });
    if (isOver?.(first)) return first;

    const pollText = queryText(pollQuery(first));
    let waited = 0;
    let answer = first;
    let lostInARow = 0;
    while (answer.identifier) {
      const { millisecondsForWait, targetActionToCheck = action } = answer;
      const wait = millisecondsForWait === undefined ? DEFAULT_WAIT_MS : Number(millisecondsForWait);
      const startedAt = Date.now();
      await pause(wait);
      try {
        answer = await this.send(credentials, targetActionToCheck, pollText, { method: 'GET' });
        lostInARow = 0;
      } catch (error) {
        // The server works on, and another poll does no harm.
        if (++lostInARow > MAX_LOST_IN_A_ROW) throw error;
      }
      // While the phone sleeps nothing is polled, so a long gap does not count in full.
      waited += Math.min(Date.now() - startedAt, wait + LONGEST_ANSWER_MS);
      if (answer.identifier && waited > LONGEST_WAIT_MS) throw new Error(`${action} takes too long`);
    }
    return answer;
  }

  private send(credentials: EriCredentials, action: string, query: string, init: Init): Promise<EriAnswer> {
    return whileSessionLasts(this.exchange(credentials, action, query, init), credentials.sid);
  }

  private async exchange(
    { sid, ay, entity }: EriCredentials,
    action: string,
    query: string,
    init: Init,
  ): Promise<EriAnswer> {
    const reply = await httpFetch(`${base}/paytax/y${ay}/${entity}/${action}${query && `?${query}`}`, {
      ...init,
      headers: {
        Host: host,
        'Content-Type': 'application/json',
        ...init.headers,
        Accept: 'application/json',
        'User-Agent': 'mobile',
        Cookie: `sid=${sid}`,
      },
    });
    if (reply.status === 401) SessionEndedEvent.notifyChanged(sid);
    if (!reply.ok) {
      const said = reply.statusText || (init.method === 'POST' ? 'Invalid response received' : '');
      throw new Error(`${said} : [${reply.status}]`);
    }
    return (await withTimeout(reply.json(), LONGEST_ANSWER_MS)) as EriAnswer;
  }
}
