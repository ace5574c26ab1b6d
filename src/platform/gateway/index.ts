import { NativeEventEmitter, NativeModules } from 'react-native';
import { appState } from '@/platform/appState';
import { CheckoutError, UnknownCheckoutOutcome } from './CheckoutError';
import type { CheckoutResult, Gateway, GatewayUpiApp } from './types';

/**
 * The native half of `react-native-customui`. Its JavaScript half prints every checkout's options, contact included,
 * and each answer there ends the subscriptions of all other requests.
 */
const checkout = NativeModules.RazorpayCustomui;
const events = new NativeEventEmitter(NativeModules.RazorpayEventEmitterCustom);

/** Hears the first of these events, and none after it. The answer ends the hearing before that. */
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

/** An answer comes before the app is in front again, or right after. */
const SILENCE_MS = 1000;

/**
 * Tells that the app is in front while its checkout has said nothing. The app's icon leads there: Android then closes
 * the checkout above the app, and nobody hears of it.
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
