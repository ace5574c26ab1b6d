import { codeNames } from '@/filing/blocks/codeEntry';
import type { EriResult } from '@/filing/intermediary/types';
import type { KestrilInstance, Key } from '@/workflow/types';
import { changeComponents } from './call';
import { runStep, type SendStep, type Step } from './eriSteps';

interface CodeRequest {
  step: Step;
  /** Name of the view with the code field, shown once a code was sent. */
  viewGroup: string;
  /** Store keys of the countdown until another code can be requested. */
  timer: { stop: Key; waitTime: Key; countdown: Key };
  ask: SendStep;
  /** Writes further results for the canvas. Null means that there was no answer. */
  onAnswer?: (result: EriResult | null) => void;
}

/** Requests a one-time code. */
export async function requestCode(runtime: KestrilInstance, request: CodeRequest): Promise<void> {
  const { step, viewGroup, timer, ask, onAnswer } = request;
  // What the user has typed are earlier codes, which are no longer valid.
  runtime.deleteFromCanvasStore(codeNames.inputs);
  runtime.setToCanvasStore(timer.stop, false);
  runtime.setToCanvasStore(timer.countdown, runtime.getFromCanvasStore(timer.waitTime));
  const answer = runStep(runtime, step, ask);
  runtime.rePaintCanvas();
  const result = await answer;
  if (!result?.status) runtime.setToCanvasStore(timer.stop, true);
  onAnswer?.(result);
  runtime.rePaintCanvas();
  if (result?.status && !result.clientAddedBefore) changeComponents(runtime, { [viewGroup]: { isHidden: false } });
}

/** Submits the typed code. The button stays disabled until the caller repaints the canvas or enables it. */
export function submitCode(
  runtime: KestrilInstance,
  step: Step,
  button: string,
  ask: SendStep,
): Promise<EriResult | null> {
  const answer = runtime.awaits(runStep(runtime, step, ask));
  changeComponents(runtime, { [button]: { disabled: true, isHidden: false, label: 'Please wait...' } });
  return answer;
}
