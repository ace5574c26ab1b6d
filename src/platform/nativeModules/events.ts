import { DeviceEventEmitter } from 'react-native';
import type { NativeEvents } from './types';

/** Returns a function that ends the subscription. */
export function onNativeEvent<E extends keyof NativeEvents>(
  name: E,
  listener: (payload: NativeEvents[E]) => void,
): () => void {
  const subscription = DeviceEventEmitter.addListener(name, listener);
  return () => subscription.remove();
}

export function emitNativeEvent<E extends keyof NativeEvents>(name: E, payload: NativeEvents[E]): void {
  DeviceEventEmitter.emit(name, payload);
}
