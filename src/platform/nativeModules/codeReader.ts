import { addListener, getOtp } from 'react-native-otp-verify';
import { emitNativeEvent } from './events';
import type { OneTapVerification } from './types';

/** Reported instead of a message if none has arrived in time. */
const TIMEOUT = 'Timeout Error.';

let stop = () => {};

/**
 * Reads text messages that were written for this app; this needs no permission. The system delivers one message for
 * each request, and a request ends after some minutes, so there is a new one after each result.
 */
export const codeReader: OneTapVerification = {
  async startNativeSmsListener() {
    stop();
    const subscription = addListener((sms) => {
      getOtp().catch(console.warn);
      if (sms !== TIMEOUT) emitNativeEvent('ONE_TAP_SMS_RETRIEVED', { sms });
    });
    stop = () => subscription.remove();
    await getOtp();
  },
  async stopNativeSmsListener() {
    stop();
  },
};
