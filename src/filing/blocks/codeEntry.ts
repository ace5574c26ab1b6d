import { names } from '@/filing/names';
import type { Action, Component, Key, TextComponent } from '@/workflow/types';
import { call, on, when } from './actions';
import { bullet, text } from './cards';
import { equal } from './conditions';
import { trackedButton } from './sheets';

/** What the canvas and the functions of a code call by name. The canvas holds `getResendTimerConstants`. */
export const codeNames = {
  /** Where the typed code lies. */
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
  /** Where the typed code lies, if not where `codeNames` says. */
  node?: Key;
  /** Reads the code from the message that brings it, unless told otherwise. */
  autofill?: boolean;
}

interface CodeEntry extends CodeInput {
  title: TextComponent;
  /** Under the boxes. */
  info: TextComponent;
  /** Shown by the function that checks the code. */
  wrong?: string;
  /** Before the seconds that are left. */
  countdownPrefix: string;
  resendLabel: string;
  /** Asks for another code. */
  resend: Action[];
  /** What reports call that. */
  resendAction?: string;
  /** Names the screen in reports: where the seconds run, and where a new code is asked for. */
  screen: string;
  resendScreen?: string;
  help?: { title: string; points: string[] };
}

/** Typing anything makes the button at the foot usable; whoever checks the code looks at its length. */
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

/** The same with a countdown that ends in a button to ask for another code. */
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
        // Only while it is still full: drawing the canvas again starts no second one.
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
  // In reports every such button is called the same.
  {
    ...trackedButton(
      'Resend OTP',
      entry.resendScreen ?? entry.screen,
      [{ actionType: 'DeleteData', keys: [entry.node ?? codeNames.input] }, ...entry.resend],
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
