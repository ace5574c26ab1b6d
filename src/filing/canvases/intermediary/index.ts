import type { CanvasGroup } from '../group';
import { addClientVerifyOTP, registerClientVerifyOTP } from './addClient';
import { clientEVerifyOTP, eVerifyClient } from './eVerification';
import { addRegisterClient } from './linkPan';
import { prefillData, prefillDataVerify } from './prefill';

/** What the company that hands in the returns asks of the user. */
export const intermediary: CanvasGroup = (hosts) => [
  addRegisterClient,
  addClientVerifyOTP(hosts),
  registerClientVerifyOTP(hosts),
  prefillData,
  prefillDataVerify(hosts),
  eVerifyClient(hosts),
  clientEVerifyOTP(hosts),
];
