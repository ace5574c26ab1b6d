import { Linking } from 'react-native';
import { assertOpenable } from './assertOpenable';
import type { Opener } from './types';

export const opener: Opener = {
  async openLink(address) {
    assertOpenable(address);
    await Linking.openURL(address);
  },
  openSettings: () => Linking.openSettings(),
};
