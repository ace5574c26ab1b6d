import { NativeEventEmitter, NativeModules } from 'react-native';
import { CheckoutError } from './CheckoutError';
import type { CheckoutResult, Gateway, GatewayUpiApp } from './types';

/**
 * The native half of `react-native-customui`. Its JavaScript half prints every checkout's options, contact included,
 * and each answer there ends the subscriptions of all other requests.
 */
const checkout = NativeModules.RazorpayCustomui;
const events = new NativeEventEmitter(NativeModules.RazorpayEventEmitterCustom);

/** Hears the first of these events, and none after it. */
function once(listeners: Record<string, (data: never) => void>) {
  const subscriptions = Object.entries(listeners).map(([name, listener]) =>
    events.addListener(`Razorpay::${name}`, (data) => {
      for (const subscription of subscriptions) subscription.remove();
      listener(data as never);
    }),
  );
}

export const gateway: Gateway = {
  open: (options) =>
    new Promise<CheckoutResult>((resolve, reject) => {
      once({
        PAYMENT_SUCCESS: resolve,
        PAYMENT_ERROR: (failure: { description?: string }) => reject(new CheckoutError(failure.description)),
      });
      checkout.open({ ...options, FRAMEWORK: 'react_native' });
    }),
  getAppsWhichSupportUPI(callback) {
    once({ UPI_APPS: (answer: { data?: GatewayUpiApp[] }) => callback(answer) });
    checkout.getAppsWhichSupportUpi();
  },
};
