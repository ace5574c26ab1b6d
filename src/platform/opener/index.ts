import { Linking } from 'react-native';
import { openOnce } from './openOnce';
import type { Opener } from './types';

export const opener: Opener = {
  openLink: (address) => openOnce(address, (allowed) => Linking.openURL(allowed)),
  openSettings: () => Linking.openSettings(),
};
