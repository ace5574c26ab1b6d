import { ApolloClient, ApolloLink } from '@apollo/client';
import { LocalState } from '@apollo/client/local-state';
import { EVENT_API_ERROR } from '@/names/events';
import { AUTH_KEY } from '@/names/storageKeys';
import { device } from '@/platform/device';
import { network } from '@/platform/network';
import { recordEvent } from '@/services/analytics';
import { getCodePushVersion } from '@/services/codeUpdate';
import { logError } from '@/services/errors';
import { tellOffline } from '@/services/offlineNotice';
import { isNonProd } from '@/services/platformChecks';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { thisSession } from '@/services/sessionSpan';
import { settings } from '@/services/settings';
import { retrieveData } from '@/services/storage';
import { getUserId } from '@/services/userId';
import { answerTimes } from './answerTimes';
import { cache } from './cache';
import { reportExceptionsTo } from './failure';
import { fillMissing } from './links/fillMissing';
import { offlineGuard } from './links/offlineGuard';
import { refetchAfterChange } from './links/refetchAfterChange';
import { refusals } from './links/refusals';
import { type FailedAttempt, reportFailures } from './links/reportFailures';
import { retry } from './links/retry';
import { session } from './links/session';
import { timeLimit } from './links/timeLimit';
import { transport } from './links/transport';

function refuseOffline(error: Error, isRead: boolean) {
  logError(error);
  tellOffline(isRead);
}

async function deviceHeaders(): Promise<Record<string, string>> {
  const [update, deviceId, userId] = await Promise.all([getCodePushVersion(), device.uniqueId(), getUserId()]);
  return {
    'x-source-category': 'Vontra',
    'x-source-type': `${device.os}-${device.installerPackage}`,
    'x-source-version': `${device.version}-${device.buildNumber}`,
    'x-code-push-version': update ?? '',
    'device-id': deviceId,
    'x-user-id': userId ?? '',
  };
}

function reportFailure(attempt: FailedAttempt, error: unknown) {
  const record = { ...attempt, networkConnected: network.current() === 'online' };
  recordEvent({ eventName: EVENT_API_ERROR, extraInfo: record }, undefined, undefined, false);
  if (isNonProd()) console.log(JSON.stringify(record));
  else logError(error, { caughtBy: 'graphQlLink', operationName: attempt.operationName });
}

reportExceptionsTo((exception) => {
  console.warn('The app itself has failed during a request.', exception);
  logError(exception, { caughtBy: 'readFailure' });
});

/** The client of the main endpoint for the current session. After its end, requests are neither sent nor answered. */
export function createClient(): ApolloClient {
  const lasts = thisSession();
  const link = ApolloLink.from([
    answerTimes(),
    refusals(),
    offlineGuard({ network, onRefused: refuseOffline }),
    refetchAfterChange(),
    retry(),
    session({ sessionId: () => retrieveData(AUTH_KEY), headers: deviceHeaders, lasts }),
    reportFailures({
      now: Date.now,
      // Reports name the current user, who is another one after the session has ended.
      onFailure: (...failure) => lasts() && reportFailure(...failure),
      onUnauthenticated: (sid) => sid && SessionEndedEvent.notifyChanged(sid),
    }),
    timeLimit(),
    fillMissing(),
    transport(settings.GRAPHQL_API),
  ]);
  return new ApolloClient({ cache, link, localState: new LocalState() });
}
