import { RecordGone } from './listRecords';
import { Unreachable } from './transport';
import type { Action, ActionOf } from './types';

export const failedSave = 'Something went wrong, we could not save your details. Please check your input and retry';

export const unreachableSave =
  'We could not reach the server, and your details may not be saved. Please check your connection and retry';

export const changedMeanwhile =
  'These details have changed in your tax return meanwhile, so your entry was not saved. Please check them and save again.';

export const goneRecord = 'This entry was deleted meanwhile, so there is nothing to save any more.';

export const unsureDeletion =
  'We do not know yet whether this entry was deleted. Please check your connection and press again: nothing else will be deleted.';

export const notDeleted = 'This entry was not deleted. Please check your connection and try again.';

/** A save that waited while the phone slept would replace newer values. */
export class ChangedMeanwhile extends Error {}

/** The answer to a deletion got lost, and the list can't be read either. */
export class DeletionUnsure extends Error {}

/** The deletion never reached the server. */
export class NotDeleted extends Error {}

/** Why a save failed, where the reason is not the input. */
export function failureText(error: unknown): string | undefined {
  if (error instanceof RecordGone) return goneRecord;
  if (error instanceof ChangedMeanwhile) return changedMeanwhile;
  if (error instanceof DeletionUnsure) return unsureDeletion;
  if (error instanceof NotDeleted) return notDeleted;
  return error instanceof Unreachable ? unreachableSave : undefined;
}

/** A toast of the canvas. */
export const isToast = (action: Action): action is ActionOf<'RendererFunction'> =>
  action.actionType === 'RendererFunction' && action.functionName === 'MakeAToast';

/**
 * What follows a failed save. The toasts of the canvas blame the input. If the reason is known, they say that instead.
 * `about` is that of `ToastOptions`.
 */
export function explainFailure(onError: Action[], error: unknown, about: unknown): Action[] {
  const reason = failureText(error);
  const explain = (action: ActionOf<'RendererFunction'>) => [reason ?? action.functionArguments?.[0], about];
  return onError.map((action) => (isToast(action) ? { ...action, functionArguments: explain(action) } : action));
}
