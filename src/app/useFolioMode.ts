import { useState } from 'react';
import { currentFolioMode, type FolioType } from './folioMode';
import { useNavigation } from './navigation/useNavigation';

/** Whether the page around the caller deals with practice money. It asks once, as it opens. */
export function useFolioMode(): FolioType {
  const navigation = useNavigation();
  const [mode] = useState(() => currentFolioMode(navigation.route.key));
  return mode;
}
