import { loadAsync } from 'expo-font';
import { COMMON, RARE, type RareFace } from './faces';

let loading: Promise<void> | undefined;

/**
 * The first screen waits for all faces: they come with the app, and Android keeps a text in the system's face if its own
 * one arrives later.
 */
export function loadFonts(): Promise<void> {
  loading ??= loadAsync({ ...COMMON, ...RARE });
  return loading;
}

/** Phones have every face from the start. */
export function useFaces(..._names: RareFace[]): void {}
