import { useEffect, useState } from 'react';
import { appState } from '@/platform/appState';
import { useScreenFocus } from '../app/navigation/useScreenFocus';

/** For what plays by itself: nobody sees it below another screen, nor while the phone lies aside. */
export function useIsVisible(): boolean {
  const isFocused = useScreenFocus();
  const [isAside, setAside] = useState(false);
  useEffect(() => appState.onChange((state) => setAside(state === 'background')), []);
  return isFocused && !isAside;
}
