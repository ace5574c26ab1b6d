import { useEffect } from 'react';
import { comparedFunds } from '@/api/localState';
import { MandatoryActionsUtils } from '@/home/feed/mandatoryActions';
import { useHomeShortcuts } from './useHomeShortcuts';
import { useIncomingLinks } from './useIncomingLinks';
import { usePushToken } from './usePushToken';
import { useRatingPause } from './useRatingPause';
import { useRemoteConfig } from './useRemoteConfig';

/** Everything that runs when the app starts, and when it restarts with another session. Renders nothing. */
export function StartUp() {
  useHomeShortcuts();
  useIncomingLinks();
  usePushToken();
  useRemoteConfig();
  useRatingPause();
  useEffect(() => {
    MandatoryActionsUtils.loadActionViewedCountToInMemory().catch(console.debug);
  }, []);
  // The cache is stored across starts, but funds picked for a comparison must not be.
  useEffect(() => comparedFunds.write({ funds: [] }), []);
  return null;
}
