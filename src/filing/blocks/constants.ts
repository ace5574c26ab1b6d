import { EfilingInitiationResult, EfilingITRvStatus } from '@/filing/enums';
import { type CanvasName, names } from '@/filing/names';
import { season } from '@/filing/season';
import type { Constant } from '@/workflow/types';

/** Values that conditions refer to by name. The app puts them into the global store before the first canvas opens. */
export const zero = { name: 'zero', value: 0 } satisfies Constant;
export const zeroString = { name: 'zeroString', value: '0' } satisfies Constant;
export const one = { name: 'one', value: 1 } satisfies Constant;
export const entityIndex = { name: 'entityIndex', value: 0 } satisfies Constant;
export const fiscalYear = { name: 'financialYear', value: season.financialYear } satisfies Constant;
export const assessmentYearString = { name: 'ayString', value: season.assessmentYear } satisfies Constant;
export const nullConstant = { name: 'null', value: null } satisfies Constant;
export const emptyString = { name: 'empty', value: '' } satisfies Constant;
export const trueConstant = { name: 'trueConstant', value: true } satisfies Constant;

export const globalConstants: Constant[] = [
  zero,
  zeroString,
  one,
  entityIndex,
  fiscalYear,
  assessmentYearString,
  nullConstant,
  emptyString,
  trueConstant,
];

/** Tells the shared header which of its tabs is open. */
export const addGeneralConstants = (canvas: CanvasName): Constant[] => [
  { name: names.currentCanvasName, value: canvas },
];

const constantsOf = (values: readonly string[]): Constant[] => values.map((value) => ({ name: value, value }));

export const filingSubmissionConstants = constantsOf(Object.values(EfilingInitiationResult));

export const filingStatusConstants = constantsOf([
  EfilingITRvStatus.FiledAndAcknowledgementNumber,
  EfilingITRvStatus.TokenUnderProcess,
  EfilingITRvStatus.TaskUnderProcessing,
  EfilingITRvStatus.NoEfilingTokenFound,
  EfilingITRvStatus.NameMisMatch,
  EfilingITRvStatus.DateOfBirthIncorrect,
  EfilingITRvStatus.IncorrectPan,
  EfilingITRvStatus.OriginalReturnAttemptedAgain,
  EfilingITRvStatus.NetworkError,
]);

/** Seconds until a code may be sent again. `OtpCountdownTimer` counts them down. */
export const getResendTimerConstants: Constant[] = [
  { name: 'itportal.otp.timer.stop', value: true },
  { name: 'itportal.otp.countdown', value: 59 },
  { name: 'itportal.otp.waitTime', value: 59 },
];

export const E_VERIFIED = 'Success! You have eVerified your IT Return.';

/** For users who paid on another device, or in a flow that does not end in filing the return. */
export const PLAN_PAID = 'Your plan is paid. You can file your return now.';

/** For users whose return has changed since they declared its figures. */
export const CHANGED =
  'Your return was changed after you declared it, so it was not filed. Please look at your tax summary, and file it from there.';

export const NOT_FILED = 'Your tax return was not filed.';
