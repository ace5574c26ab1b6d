import type { CanvasGroup } from '../group';
import { addClientVerifyOTP, registerClientVerifyOTP } from './addClient';
import { clientEVerifyOTP, eVerifyClient } from './eVerification';
import { addRegisterClient } from './linkPan';
import { prefillData, prefillDataVerify } from './prefill';

/** Registration with the intermediary, import from the tax office, and e-verification. */
export const intermediary: CanvasGroup = (hosts) => [
  addRegisterClient,
  addClientVerifyOTP(hosts),
  registerClientVerifyOTP(hosts),
  prefillData,
  prefillDataVerify(hosts),
  eVerifyClient(hosts),
  clientEVerifyOTP(hosts),
];
