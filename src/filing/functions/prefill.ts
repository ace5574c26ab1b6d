import { withReason } from '@/api/failure';
import { inFlight } from '@/app/inFlight/inFlight';
import { withSubject } from '@/app/messages/withSubject';
import { OutcomeUnknown, SentAgain } from '@/filing/intermediary/client';
import { OtpSource, PrefillImportState, PrefillViewState } from '@/filing/intermediary/enums';
import { readFilingInfo } from '@/filing/intermediary/filingInfo';
import { withNulls } from '@/filing/intermediary/importedData';
import { changeOnce, endWith } from '@/filing/intermediary/lostAnswers';
import type { EriResult } from '@/filing/intermediary/types';
import { names } from '@/filing/names';
import { importData } from '@/workflow/saveBlockers';
import type { KestrilInstance, Key } from '@/workflow/types';
import { type Call, changeComponents, readText } from './call';
import { requestCode, submitCode } from './codes';
import { stepOf, UNKNOWN_TEXT } from './eriSteps';
import { makeAToast } from './tracking';

const request = stepOf('PrefillData', 'prefill_data', 'PREFILL_DATA');
const validate = stepOf('ValidatePrefill', 'validate_prefill', 'VALIDATE_PREFILL_DATA');

const sourceOf = (isFromAadhaar: boolean) => (isFromAadhaar ? OtpSource.Aadhaar : OtpSource.Efiling);

const NAME = 'Prefill data';
export const PREFILLED = 'Your data is imported and prefilled successfully.';
const FAILED = 'Something went wrong. Please retry again.';

/** A null result means that there was no answer. The toast then shows `unanswered`. */
function toastOutcome(
  runtime: KestrilInstance,
  result: EriResult | null,
  success: string,
  errors: string,
  unanswered = FAILED,
) {
  const answered = result?.status ? success : withReason(errors, result?.errors[0]?.message);
  makeAToast(withSubject({ isFocused: () => runtime.isOnView }, NAME, result ? answered : unanswered));
}

/** Functions that import what employers, banks and the user have reported to the tax office. */
export const prefill = {
  ItrPrefillFlow(
    { runtime }: Call,
    _: unknown,
    viewGroup: string,
    expected: PrefillViewState,
    stop: Key,
    waitTime: Key,
    countdown: Key,
    isFromAadhaar = false,
  ) {
    const body = { CurrentState: PrefillViewState.NotInit, OtpSource: sourceOf(isFromAadhaar) };
    return requestCode(runtime, {
      step: request,
      viewGroup,
      timer: { stop, waitTime, countdown },
      ask: (client, credentials) => client.prefillClient(body, credentials, expected),
      onAnswer: (result) =>
        toastOutcome(
          runtime,
          result,
          'Otp sent successfully to your mobile number.',
          'Otp sent failed. Please retry again.',
        ),
    });
  },

  async SubmitPrefillOtp(
    { runtime }: Call,
    button: string,
    _: unknown,
    length: number,
    codeKey: Key,
    expected: PrefillViewState,
    isFromAadhaar = false,
    expectedImport = PrefillImportState.ImportedSuccessfully,
  ) {
    const MobileOtp = readText(runtime, codeKey);
    if (MobileOtp.length < length) return makeAToast(`OTP field is less than ${length}`);
    const body = {
      CurrentState: PrefillViewState.OtpSentForPrefill,
      OtpSource: sourceOf(isFromAadhaar),
      MobileOtp,
    };
    let unanswered = FAILED;
    let isSentAgain = false;
    const result = await submitCode(runtime, validate, button, (client, credentials) =>
      importData('user', async () => {
        // Needed to find out after a lost answer whether the data were imported. If this read fails, nothing is sent.
        const before = await readFilingInfo(credentials);
        const { ay, entity } = credentials;
        const prefill = { ay, entity, before: before.prefilledFieldsCount };
        const task = inFlight.begin('reading', { name: NAME, prefill });
        const imported = changeOnce(credentials, {
          name: 'import from the tax office',
          send: () => client.prefillClient(body, credentials, expected, expectedImport),
          found({ prefilledFieldsCount, person }) {
            const isThere = prefilledFieldsCount !== before.prefilledFieldsCount;
            const importedResult = { ...person, countInReturn: prefilledFieldsCount };
            return isThere ? { dataImported: expectedImport, importedResult } : undefined;
          },
          // A repeated import may bring the same data, which leaves the count as it was.
          mayLeaveNoTrace: before.prefilledFieldsCount > 0,
        });
        return endWith(task, imported).catch((error) => {
          if (error instanceof OutcomeUnknown) unanswered = UNKNOWN_TEXT;
          isSentAgain = error instanceof SentAgain;
          throw error;
        });
      }),
    );
    if (isSentAgain) return runtime.rePaintCanvas();
    toastOutcome(
      runtime,
      result,
      PREFILLED,
      'Prefill has failed due to some error occurred. Please retry again.',
      unanswered,
    );
    if (result) {
      const { dataImported } = result;
      const outcome = dataImported === undefined ? undefined : PrefillImportState[dataImported];
      runtime.setToCanvasStore(names.prefillClientResult, outcome ?? null);
    }
    if (result?.importedResult) {
      runtime.setToCanvasStore('importResult', withNulls({ countInReturn: null, ...result.importedResult }));
    }
    runtime.rePaintCanvas();
    if (result?.status) changeComponents(runtime, { header: { screenTitle: 'Prefill Summary' } });
  },
};
