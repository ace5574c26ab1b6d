import { loadAsync } from 'expo-font';
import { COMMON, RARE, type RareFace } from './faces';

let loading: Promise<void> | undefined;

/**
 * Loads all fonts before the first screen. They are part of the app, and Android does not redraw a text whose font
 * arrives later.
 */
export function loadFonts(): Promise<void> {
  loading ??= loadAsync({ ...COMMON, ...RARE });
  return loading;
}

/** Does nothing on phones, where all fonts are loaded at the start. */
export function useFaces(..._names: RareFace[]): void {}
