import { noteChange } from './changes';
import type { Drawing } from './drawing';
import { explainFailure, failedSave, failureText, isToast } from './failures';
import { lateChange } from './lateChanges';
import { nextTick, type Sent } from './saves';
import { isTakenBack } from './sheetOpening';
import type { Action, Component } from './types';

const wordsOf = (actions: Action[] = []) =>
  actions.filter(isToast).flatMap((toast) => (toast.condition ? [] : [String(toast.functionArguments?.[0] ?? '')]));

/** Whoever has left the page reads what it would have said. */
function sayAll(drawing: Drawing, actions?: Action[]): void {
  for (const text of wordsOf(actions)) drawing.tell(text);
}

/** Whoever pressed again reads no more that it failed, once that went well. */
function endComplaint(drawing: Drawing, sentAt: number): void {
  const { complaint } = drawing;
  if (!complaint || complaint.at > sentAt) return;
  drawing.complaint = undefined;
  drawing.page.host.dismissToasts(complaint.texts);
}

/** What a canvas has follow a request. */
export interface Following {
  onResult?: Action[];
  onError?: Action[];
  isPreparation?: boolean;
}

/** What follows a save or mutation; a failure never goes by in silence, even when its canvas has gone. */
export async function conclude(
  drawing: Drawing,
  component: Component,
  lists: Following,
  work: Promise<unknown>,
  sent: Sent,
): Promise<boolean> {
  // Whatever asked for the save is busy until the answer is there, and free again for what follows it.
  drawing.hold(component);
  const answer = work.finally(() => drawing.release(component));
  if (!lists.isPreparation) noteChange(drawing, answer);
  try {
    await answer;
  } catch (error) {
    drawing.page.report(error, 'A save failed');
    if (lists.isPreparation && isTakenBack(sent.opening, component)) return false;
    const onError = lists.onError && explainFailure(lists.onError, error);
    const reason = failureText(error) ?? failedSave;
    drawing.complaint = { texts: onError ? wordsOf(onError) : [reason], at: nextTick() };
    if (onError && drawing.isCurrent) await drawing.run(component, onError, sent);
    else drawing.tell(reason);
    return false;
  }
  endComplaint(drawing, sent.at);
  if (!drawing.isOnView) lateChange.notifyChanged('page');
  if (lists.isPreparation && isTakenBack(sent.opening, component)) return false;
  if (lists.onResult && drawing.isCurrent) await drawing.run(component, lists.onResult, sent);
  else sayAll(drawing, lists.onResult);
  return true;
}
