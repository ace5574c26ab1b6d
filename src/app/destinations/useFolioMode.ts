import { useState } from 'react';
import { useNavigation } from '../navigation/useNavigation';
import { currentFolioMode, type FolioType } from './folioMode';

/** Whether the page around the caller deals with practice money. It asks once, as it opens. */
export function useFolioMode(): FolioType {
  const navigation = useNavigation();
  const [mode] = useState(() => currentFolioMode(navigation.route.key));
  return mode;
}
