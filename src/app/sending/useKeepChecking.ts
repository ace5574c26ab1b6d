import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { network } from '@/platform/network';
import { useNavigation } from '../navigation/useNavigation';

const LOOK_EVERY_MS = 5000;

/** For a page that says that nobody knows yet what came of something: asks on for as long as it says so. */
export function useKeepChecking(isUnknown: boolean, look: () => Promise<unknown>): void {
  const navigation = useNavigation();
  const isLooking = useRef(false);
  const latest = useRef(look);
  latest.current = look;
  const lookOnce = async () => {
    if (isLooking.current) return;
    isLooking.current = true;
    await latest.current().finally(() => {
      isLooking.current = false;
    });
  };
  useOnReturn(() => isUnknown && lookOnce());
  useEffect(() => {
    if (!isUnknown) return;
    const timer = setInterval(() => {
      if (navigation.isFocused() && network.current() !== 'offline') lookOnce().catch(console.debug);
    }, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [isUnknown]);
}
