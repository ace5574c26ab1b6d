import { noteChange, returnChanged } from './changes';
import type { Drawing } from './drawing';
import { explainFailure, failedSave, failureText, isToast } from './failures';
import { nextTick, type Sent } from './saves';
import { isClosedByUser } from './sheetOpening';
import type { Action, Component } from './types';

/** If the user has left the page, only its messages are shown. */
function showMessages(drawing: Drawing, actions: Action[] = []): void {
  for (const { condition, functionArguments = [] } of actions.filter(isToast)) {
    if (!condition) drawing.tell(String(functionArguments[0] ?? ''));
  }
}

/** What a canvas does after a request. */
export interface Following {
  onResult?: Action[];
  onError?: Action[];
  isPreparation?: boolean;
  notDone?: string;
}

/** What follows a save or mutation. The user always learns that it failed, even if they have left the canvas. */
export async function conclude(
  drawing: Drawing,
  component: Component,
  lists: Following,
  work: Promise<unknown>,
  sent: Sent,
): Promise<boolean> {
  // The component that asked for the save takes no tap until the answer is there.
  drawing.hold(component);
  const answer = work.finally(() => drawing.release(component));
  if (!lists.isPreparation) noteChange(drawing, answer);
  const isCancelled = () => lists.isPreparation && isClosedByUser(sent.opening, component);
  const skip = () => {
    if (lists.notDone && !sent.isRepeated) drawing.tell(lists.notDone);
    return false;
  };
  try {
    await answer;
  } catch (error) {
    drawing.page.report(error, 'A save failed');
    if (isCancelled()) return skip();
    if (!sent.saves) drawing.mutationFailedAt = nextTick();
    const { onError } = lists;
    if (onError && drawing.isCurrent) await drawing.run(component, explainFailure(onError, error, drawing), sent);
    else drawing.tell(failureText(error) ?? failedSave, drawing);
    return false;
  }
  // Mostly this was the retry of a save that has failed. A failed deletion is only repeated by a later tap.
  if (sent.at > drawing.mutationFailedAt) drawing.page.host.dismissToast(drawing);
  if (!drawing.isOnView) returnChanged.notifyChanged();
  if (isCancelled() || (lists.isPreparation && !drawing.isCurrent)) return skip();
  if (lists.onResult && drawing.isCurrent) await drawing.run(component, lists.onResult, sent);
  else showMessages(drawing, lists.onResult);
  return true;
}
