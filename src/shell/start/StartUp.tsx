import { useEffect } from 'react';
import { comparedFunds } from '@/api/localState';
import { MandatoryActionsUtils } from '@/home/feed/mandatoryActions';
import { useHomeShortcuts } from './useHomeShortcuts';
import { useIncomingLinks } from './useIncomingLinks';
import { usePushToken } from './usePushToken';
import { useRatingPause } from './useRatingPause';
import { useRemoteConfig } from './useRemoteConfig';

/** What the app does each time it starts, or starts anew with another session. Draws nothing. */
export function StartUp() {
  useHomeShortcuts();
  useIncomingLinks();
  usePushToken();
  useRemoteConfig();
  useRatingPause();
  useEffect(() => {
    MandatoryActionsUtils.loadActionViewedCountToInMemory().catch(console.debug);
  }, []);
  // Funds picked for a comparison do not outlive a start, though the cache does.
  useEffect(() => comparedFunds.write({ funds: [] }), []);
  return null;
}
