import { addListener, getOtp } from 'react-native-otp-verify';
import { emitNativeEvent } from './events';
import type { OneTapVerification } from './types';

/** What the reader says when no message came in time. */
const TIMEOUT = 'Timeout Error.';

let stop = () => {};

/** The system hands over the one message that was written for this app; it asks for no permission. */
export const codeReader: OneTapVerification = {
  async startNativeSmsListener() {
    stop();
    const subscription = addListener((sms) => {
      if (sms !== TIMEOUT) emitNativeEvent('ONE_TAP_SMS_RETRIEVED', { sms });
    });
    stop = () => subscription.remove();
    await getOtp();
  },
  async stopNativeSmsListener() {
    stop();
  },
};
