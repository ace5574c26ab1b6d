import { Platform } from 'react-native';

/** The browser build has no native side that could run an animation. */
export const NATIVE_DRIVER = Platform.OS !== 'web';
