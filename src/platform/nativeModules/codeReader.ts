import { addListener, getOtp } from 'react-native-otp-verify';
import { emitNativeEvent } from './events';
import type { OneTapVerification } from './types';

/** What the reader says when no message came in time. */
const TIMEOUT = 'Timeout Error.';

let stop = () => {};

/**
 * The system hands over a message that was written for this app, without asking for a permission: one each time it is
 * asked, and none after some minutes. So it is asked again after each.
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
