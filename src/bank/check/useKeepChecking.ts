import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { useNavigation } from '@/app/navigation/useNavigation';
import { network } from '@/platform/network';

const CHECK_EVERY_MS = 5000;

/** For a page that shows an unknown outcome: calls `check` from time to time until the outcome is known. */
export function useKeepChecking(isUnknown: boolean, check: () => Promise<unknown>): void {
  const navigation = useNavigation();
  const isChecking = useRef(false);
  const latest = useRef(check);
  latest.current = check;
  const checkOnce = async () => {
    if (isChecking.current) return;
    isChecking.current = true;
    await latest.current().finally(() => {
      isChecking.current = false;
    });
  };
  useOnReturn(() => isUnknown && checkOnce());
  useEffect(() => {
    if (!isUnknown) return;
    const timer = setInterval(() => {
      if (navigation.isFocused() && network.current() !== 'offline') checkOnce().catch(console.debug);
    }, CHECK_EVERY_MS);
    return () => clearInterval(timer);
  }, [isUnknown]);
}
