import { names } from '@/filing/names';
import { AppModule } from '@/names/enums';
import { EVENT_CTA_ACTIVATED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { STATUS_VALID_MS } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';
import { getComponentSignature } from '@/workflow/components';
import { wholeDate } from '@/workflow/format';
import { printDay } from '@/workflow/operations';
import type { Key } from '@/workflow/types';
import { type Call, changeComponents, readText } from './call';
import { checkDateValidity } from './dates';

const PAN_LENGTH = 10;
const DATE_LENGTH = 10;
const ACKNOWLEDGEMENT_LENGTH = 15;
const SECOND = 1000;

/** Functions for forms that the user fills in. */
export const forms = {
  IsDateValid({ runtime }: Call, dateNode: Key, flag: Key = names.isDateInvalidFlag, isLeft = false) {
    const date = readText(runtime, dateNode);
    const isUnfinished = isLeft && date !== '' && date.length < DATE_LENGTH;
    runtime.setToCanvasStore(flag, isUnfinished || checkDateValidity(date));
    runtime.paintBelowSheets();
  },

  /** A canvas may stay open past midnight, and a declaration needs the day on which it is made. */
  SetToday({ runtime }: Call, dayKey: Key) {
    const today = printDay(new Date());
    if (readText(runtime, dayKey) === today) return;
    runtime.setToCanvasStore(dayKey, today);
    runtime.paintBelowSheets();
  },

  /**
   * Shows a promise, such as a mail that will follow, only for a while after it was given. Later it may be fulfilled
   * already.
   */
  ShowPromise({ runtime }: Call, promise: string, givenAt: Key) {
    const isFresh = Date.now() - Number(runtime.getData(givenAt)) <= STATUS_VALID_MS;
    changeComponents(runtime, { [promise]: { isHidden: !isFresh } });
  },

  EnableAddEriClientButton({ runtime }: Call, pan: Key, date: Key, choice: Key, button: string) {
    const born = wholeDate(readText(runtime, date));
    const isComplete =
      readText(runtime, pan).length >= PAN_LENGTH &&
      born.length >= DATE_LENGTH &&
      !checkDateValidity(born) &&
      readText(runtime, choice);
    changeComponents(runtime, { [button]: { disabled: !isComplete } });
  },

  EnableClientEVerifyButton({ runtime }: Call, acknowledgement: Key, mode: Key, button: string) {
    const isComplete = readText(runtime, acknowledgement).length >= ACKNOWLEDGEMENT_LENGTH && readText(runtime, mode);
    changeComponents(runtime, { [button]: { disabled: !isComplete } });
  },

  /** Counts down the seconds until another code can be requested. */
  OtpCountdownTimer(
    call: Call,
    countdown: Key,
    isStopped: Key,
    row: string,
    timer: string,
    resend: string,
    retry: string,
    header: string,
  ) {
    const { runtime } = call;
    const next = Number(runtime.getFromCanvasStore(countdown)) - 1;
    runtime.setToCanvasStore(countdown, next);
    if (!(next >= 0)) return;
    const startedAt = Date.now();
    setTimeout(() => {
      if (!runtime.isCurrent || runtime.getFromCanvasStore(isStopped) === true) return;
      // Timers pause in the background, for example while the user reads the message with the code.
      const missed = Math.max(0, Math.floor((Date.now() - startedAt) / SECOND) - 1);
      const left = Math.max(0, next - missed);
      runtime.setToCanvasStore(countdown, left);
      const isOver = left === 0;
      changeComponents(runtime, {
        [timer]: { value: `${left} s` },
        ...(isOver && { [row]: { isHidden: true }, [retry]: { isHidden: false }, [resend]: { isHidden: false } }),
      });
      if (isOver) {
        const extraInfo = { label: 'Resend OTP', header };
        recordEvent({ eventName: EVENT_CTA_ACTIVATED, extraInfo }, EventType.View, AppModule.Filing);
      }
      forms.OtpCountdownTimer(call, countdown, isStopped, row, timer, resend, retry, header);
    }, SECOND);
  },

  ShowPasswordToggle({ runtime }: Call, field: string, icon: string, isShown: Key) {
    const { canvas } = runtime.state;
    const input = getComponentSignature(canvas, field);
    if (input?.componentType !== 'Field' || !getComponentSignature(canvas, icon)) return;
    // Not read from the store: a field that was painted again is masked again.
    const masks = input.attributes?.textContentType !== 'password';
    runtime.setToCanvasStore(isShown, !masks);
    changeComponents(runtime, {
      [field]: { attributes: { textContentType: masks ? 'password' : 'none' } },
      [icon]: { iconName: masks ? 'eye-off' : 'eye' },
    });
  },

  /** The switch is on while the recommended regime is selected. Its two texts are the first letters of the regimes. */
  SetRegimeSwitchState(
    { runtime }: Call,
    switchKey: Key,
    switchName: string,
    selectedNode: Key,
    recommendedNode: Key,
    otherNode: Key,
  ) {
    const [selected, other] = [readText(runtime, selectedNode), readText(runtime, otherNode)];
    const isRecommended = selected === readText(runtime, recommendedNode);
    runtime.setToCanvasStore(switchKey, isRecommended);
    const [on, off] = isRecommended ? [selected, other] : [other, selected];
    changeComponents(runtime, {
      [switchName]: { node: switchKey, activeText: on.slice(0, 3), inactiveText: off.slice(0, 3) },
    });
  },
};
