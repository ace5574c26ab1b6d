import { useEffect, useRef } from 'react';
import { DEFAULT_OTP_LENGTH } from '@/names/constants';
import { OneTapVerificationModule, onNativeEvent } from '@/platform/nativeModules';

/** The first run of digits in a message that is as long as a code. */
const codeIn = (message: string): string | undefined =>
  message.match(/\d+/g)?.find((digits) => digits.length === DEFAULT_OTP_LENGTH);

/** Reads each code from its text message as it arrives, where the phone allows it. */
export function useSentCode(onCode: (code: string) => void): void {
  const latest = useRef(onCode);
  latest.current = onCode;
  useEffect(() => {
    const reader = OneTapVerificationModule;
    if (!reader) return undefined;
    const stop = onNativeEvent('ONE_TAP_SMS_RETRIEVED', ({ sms }) => {
      const code = codeIn(sms);
      if (code) latest.current(code);
    });
    reader.startNativeSmsListener().catch(console.warn);
    return () => {
      stop();
      reader.stopNativeSmsListener().catch(console.warn);
    };
  }, []);
}
