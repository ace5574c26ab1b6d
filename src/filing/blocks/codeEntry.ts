import { names } from '@/filing/names';
import type { Action, Component, Key, TextComponent } from '@/workflow/types';
import { call, on, when } from './actions';
import { bullet, text } from './cards';
import { equal } from './conditions';
import { trackedButton } from './sheets';

/**
 * Store keys and component names that the canvas shares with the functions for codes. The canvas needs
 * `getResendTimerConstants`, too.
 */
export const codeNames = {
  /** All typed codes are below this store key. */
  inputs: 'input',
  /** Store key of the typed code. */
  input: 'input.mobile.otp',
  timerStop: 'itportal.otp.timer.stop',
  countdown: 'itportal.otp.countdown',
  waitTime: 'itportal.otp.waitTime',
  row: 'itportal.otp.countdown.view',
  timer: 'itportal.otp.timer',
  resend: 'itportal.otp.resend.button',
  retry: 'itportal.otp.retryMessage',
  wrong: 'itportal.otp.wrong.text',
} as const;

interface CodeInput {
  name: string;
  length: number;
  keyPadType?: 'Numeric' | 'Alphabetic';
  /** Above the boxes. */
  inputTitle?: string;
  /** Store key of the typed code, if not `codeNames.input`. */
  node?: Key;
  /** Reads the code from the text message. Default: true. */
  autofill?: boolean;
}

interface CodeEntry extends CodeInput {
  title: TextComponent;
  /** Under the boxes. */
  info: TextComponent;
  /** Message for a wrong code. The function that checks the code shows it. */
  wrong?: string;
  /** Text before the remaining seconds. */
  countdownPrefix: string;
  resendLabel: string;
  /** Requests another code. */
  resend: Action[];
  /** The `action` of the resend button in analytics. */
  resendAction?: string;
  /** Name of the screen in analytics, for the countdown. `resendScreen` is the one for the resend button. */
  screen: string;
  resendScreen?: string;
  help?: { title: string; points: string[] };
}

/** Typing enables the submit button. The function that checks the code also checks its length. */
const enableSubmit = on('Change', {
  actionType: 'UpdateComponentProp',
  componentName: names.stickySave,
  fieldName: 'disabled',
  value: false,
});

/** Boxes for a one-time code. */
export const codeInput = (input: CodeInput): Component => ({
  componentType: 'Otp',
  name: input.name,
  node: input.node ?? codeNames.input,
  isNotGraphType: true,
  maxLength: input.length,
  keyPadType: input.keyPadType ?? 'Numeric',
  autofill: input.autofill ?? true,
  ...(input.inputTitle ? { title: input.inputTitle } : null),
  actions: enableSubmit,
});

/** `codeInput` with a countdown, after which the user can request another code. */
export const codeEntry = (entry: CodeEntry): Component[] => [
  entry.title,
  codeInput(entry),
  entry.info,
  ...(entry.wrong ? [text(entry.wrong, 'tag', { name: codeNames.wrong, color: 'error', isHidden: true })] : []),
  {
    componentType: 'View',
    name: codeNames.row,
    style: { flexDirection: 'row', justifyContent: 'center', gap: 0 },
    components: [
      text(entry.countdownPrefix),
      text('TIME s', 'medium', {
        name: codeNames.timer,
        macros: [{ name: 'TIME', dataKey: codeNames.countdown }],
        // Only while the countdown has not begun: a repaint must not start a second one.
        actions: on(
          'Render',
          ...when(
            equal(codeNames.waitTime, codeNames.countdown),
            call(
              'OtpCountdownTimer',
              codeNames.countdown,
              codeNames.timerStop,
              codeNames.row,
              codeNames.timer,
              codeNames.resend,
              codeNames.retry,
              entry.screen,
            ),
          ),
        ),
      }),
    ],
  },
  // Analytics calls all these buttons "Resend OTP".
  {
    ...trackedButton(
      'Resend OTP',
      entry.resendScreen ?? entry.screen,
      entry.resend,
      { buttonType: 'tertiary' },
      entry.resendAction,
    ),
    name: codeNames.resend,
    label: entry.resendLabel,
    isHidden: true,
  },
  ...(entry.help
    ? [text(entry.help.title, 'subtitle'), ...entry.help.points.map((point) => bullet(point, 'lightSubtitle'))]
    : []),
];
