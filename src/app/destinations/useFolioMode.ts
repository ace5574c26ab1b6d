import { useState } from 'react';
import type { FolioType } from '../navigation/types';
import { useNavigation } from '../navigation/useNavigation';
import { currentFolioMode } from './folioMode';

/** Whether this screen is about practice money or real money. Determined once, when the screen opens. */
export function useFolioMode(): FolioType {
  const navigation = useNavigation();
  const [mode] = useState(() => currentFolioMode(navigation.route.key));
  return mode;
}
