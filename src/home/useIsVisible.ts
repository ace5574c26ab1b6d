import { useEffect, useState } from 'react';
import { appState } from '@/platform/appState';
import { useScreenFocus } from '../app/navigation/useScreenFocus';

/**
 * Whether the user can see this screen: no other screen covers it, and the app is in the foreground. Use it to pause
 * videos and whatever else plays by itself.
 */
export function useIsVisible(): boolean {
  const isFocused = useScreenFocus();
  const [isInBackground, setInBackground] = useState(false);
  useEffect(() => appState.onChange((state) => setInBackground(state === 'background')), []);
  return isFocused && !isInBackground;
}
