import { NativeEventEmitter, NativeModules } from 'react-native';
import { appState } from '@/platform/appState';
import { CheckoutError, UnknownCheckoutOutcome } from './CheckoutError';
import type { CheckoutResult, Gateway, GatewayUpiApp } from './types';

/**
 * The native module of `react-native-customui`. We do not use its JavaScript part: that logs the options of every
 * checkout, including the user's contact details, and each answer removes the listeners of all other requests.
 */
const checkout = NativeModules.RazorpayCustomui;
const events = new NativeEventEmitter(NativeModules.RazorpayEventEmitterCustom);

/** Calls the listener of the first of these events, and none after it. Returns a function that stops listening. */
function once(listeners: Record<string, (data: never) => void>): () => void {
  const end = () => {
    for (const subscription of subscriptions) subscription.remove();
  };
  const subscriptions = Object.entries(listeners).map(([name, listener]) =>
    events.addListener(`Razorpay::${name}`, (data) => {
      end();
      listener(data as never);
    }),
  );
  return end;
}

/** An answer arrives before the app is in front again, or within this time. */
const SILENCE_MS = 1000;

/**
 * Calls `onSilent` if the app is in front again and its checkout has reported nothing. This happens when the user taps
 * the app's icon: Android then closes the checkout above the app without an event.
 */
function onSilence(onSilent: () => void): () => void {
  let silence: ReturnType<typeof setTimeout> | undefined;
  const unsubscribe = appState.onChange((state) => {
    clearTimeout(silence);
    if (state === 'foreground') silence = setTimeout(onSilent, SILENCE_MS);
  });
  return () => {
    clearTimeout(silence);
    unsubscribe();
  };
}

export const gateway: Gateway = {
  open: (options) =>
    new Promise<CheckoutResult>((resolve, reject) => {
      const stopWatching = onSilence(() => {
        stopWatching();
        stopListening();
        reject(new UnknownCheckoutOutcome());
      });
      const stopListening = once({
        PAYMENT_SUCCESS(result: CheckoutResult) {
          stopWatching();
          resolve(result);
        },
        PAYMENT_ERROR(failure: { description?: string }) {
          stopWatching();
          reject(new CheckoutError(failure.description));
        },
      });
      checkout.open({ ...options, FRAMEWORK: 'react_native' });
    }),
  getAppsWhichSupportUPI(callback) {
    once({ UPI_APPS: (answer: { data?: GatewayUpiApp[] }) => callback(answer) });
    checkout.getAppsWhichSupportUpi();
  },
};
