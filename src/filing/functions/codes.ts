import type { EriResult } from '@/filing/intermediary/types';
import type { KestrilInstance, Key } from '@/workflow/types';
import { changeComponents } from './call';
import { runStep, type SendStep, type Step } from './eriSteps';

interface CodeRequest {
  step: Step;
  /** The part of the canvas where the code is typed; shown once a code is on its way. */
  viewGroup: string;
  /** Keys of the seconds until another code may be asked for. */
  timer: { stop: Key; waitTime: Key; countdown: Key };
  ask: SendStep;
  /** Writes what else the canvas wants to know; null when no answer came. */
  onAnswer?: (result: EriResult | null) => void;
}

/** Asks for a one-time code. */
export async function requestCode(runtime: KestrilInstance, request: CodeRequest): Promise<void> {
  const { step, viewGroup, timer, ask, onAnswer } = request;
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

/** Sends what the user typed. Its button waits until the caller paints the canvas anew or gives it back. */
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
