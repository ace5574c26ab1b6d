import { ClientState } from './enums';
import type { Body, EriClient, EriError, EriResult, FiledReturn } from './types';

/** What a fake client answers. */
export enum DummyFilingError {
  SINGLE_ERROR,
  MULTIPLE_ERRORS,
  SUCCESS,
  EXCEPTION,
}

const OTP_SOURCE_FAILURE = { type: 'OTP_SOURCE_FAILURE', message: 'Otp source not responding' };
const FILING_ERRORS = { type: 'EFILE_VALIDATION_ERRORS', message: 'Filing errors are present in the submission' };
const SERVER_FAILURE = { type: 'EFILE_SERVER_ERRORS', message: 'Filing server failure, not reachable right now!' };

const activity = (itrActivityCd: string, activityDt: string, statusDesc: string, activityTxt = {}) => ({
  itrActivityCd,
  activityDt,
  activityTxt,
  statusDesc,
});

const FILED_ON = '2021-12-28';
const filed = {
  ay: '2021',
  formTypeCd: '1',
  ackNum: '100000000281221',
  ackDt: FILED_ON,
  submitTmstmp: `${FILED_ON} 19:55:23.49`,
  verStatus: 'Y',
  verDt: FILED_ON,
};
const SENT_ON = 'Sun Jan 09 17:06:17 IST 2022';

/** Two filings as the tax office lists them: a revision that is not verified yet, and a return that was refunded. */
export const ITR_LIFECYCLE: FiledReturn[] = [
  {
    ...filed,
    filingTypeCd: 'R',
    itrPanDetlList: [activity('998', FILED_ON, 'Pending for e-verification'), activity('999', FILED_ON, 'ITR Filed')],
  },
  {
    ...filed,
    filingTypeCd: 'O',
    itrPanDetlList: [
      activity('621', '2022-01-13', 'Refund Paid', { date: '2022-01-13', paymentMode: 'ECS' }),
      activity('62', '2022-01-09', 'ITR processed refund determined and sent out to Refund Banker', {
        commRefNo: 'CPC/2122/A1/1000000001',
        emailId: 'nxxx@example.in',
        emailDt: SENT_ON,
        orderDt: SENT_ON,
        smsDt: SENT_ON,
      }),
      activity('46', '2022-01-09', 'No more in PFA, Return is in progress'),
      activity('20', '2022-01-09', 'ITR TAKEN UP FOR PROCESSING'),
      activity('997', FILED_ON, 'Successfully e-verified'),
      activity('998', FILED_ON, 'Pending for e-verification'),
      activity('999', FILED_ON, 'ITR Filed'),
    ],
  },
];

const LONG_WAIT_MS = 5000;

const refused = (...errors: EriError[]): EriResult => ({ status: false, errors });
const reached = (more: Partial<EriResult> = {}): EriResult => ({ status: true, errors: [], ...more });

/**
 * A fake client without a server. It answers each call after a delay, with the outcome that its constructor was given.
 */
export class FilingTestModule implements EriClient {
  constructor(
    readonly errorType: DummyFilingError,
    readonly waitMs = LONG_WAIT_MS,
  ) {}

  private wait(milliseconds = this.waitMs): Promise<void> {
    return new Promise((resolve) => setTimeout(resolve, milliseconds));
  }

  async prefillClient(): Promise<EriResult> {
    await this.wait();
    if (this.errorType === DummyFilingError.SUCCESS) return reached();
    throw refused(OTP_SOURCE_FAILURE);
  }

  async eVerify(): Promise<EriResult> {
    await this.wait();
    if (this.errorType === DummyFilingError.SUCCESS) return reached();
    const answer = refused({ type: 'EF00108', message: OTP_SOURCE_FAILURE.message });
    if (this.errorType === DummyFilingError.EXCEPTION) throw answer;
    return answer;
  }

  async addRegClient({ CurrentState }: Body): Promise<EriResult> {
    await this.wait();
    if (this.errorType !== DummyFilingError.SUCCESS) throw refused(OTP_SOURCE_FAILURE);
    const isNew = CurrentState === ClientState.AddClientNotInitiated;
    return reached({ clientState: isNew ? ClientState.OtpSentForAddClient : ClientState.ClientAdded });
  }

  async efile(): Promise<EriResult> {
    await this.wait(LONG_WAIT_MS);
    switch (this.errorType) {
      case DummyFilingError.SUCCESS:
        return reached({ ackNumber: '1234567890123' });
      case DummyFilingError.SINGLE_ERROR:
        return refused(FILING_ERRORS);
      case DummyFilingError.MULTIPLE_ERRORS:
        return refused(FILING_ERRORS, SERVER_FAILURE);
      default:
        throw { status: false };
    }
  }

  async lifeCycleStatus(): Promise<EriResult> {
    await this.wait(LONG_WAIT_MS);
    if (this.errorType === DummyFilingError.SUCCESS) return reached({ itrsFiled: ITR_LIFECYCLE });
    if (this.errorType === DummyFilingError.EXCEPTION) throw { status: false };
    return refused(FILING_ERRORS);
  }
}
