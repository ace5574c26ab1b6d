import { names } from '@/filing/names';
import type { Action, Component } from '@/workflow/types';
import { call, on, when } from './actions';
import { text } from './cards';
import { equal } from './conditions';
import { trackedButton } from './sheets';

/** What the canvas and the functions that send and check a code call by name. The canvas holds `getResendTimerConstants`. */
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

interface CodeEntry {
  title: string;
  name: string;
  length: number;
  keyPadType?: 'Numeric' | 'Alphabetic';
  /** Under the boxes. */
  info: string;
  /** Shown by the function that checks the code. */
  wrong?: string;
  /** Before the seconds that are left. */
  countdownPrefix: string;
  resendLabel: string;
  /** Asks for another code. */
  resend: Action[];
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

/** Boxes for a one-time code, with a countdown that ends in a button to ask for another one. */
export const codeEntry = (entry: CodeEntry): Component[] => [
  text(entry.title, 'title'),
  {
    componentType: 'Otp',
    name: entry.name,
    node: codeNames.input,
    isNotGraphType: true,
    maxLength: entry.length,
    keyPadType: entry.keyPadType ?? 'Numeric',
    autofill: true,
    actions: enableSubmit,
  },
  text(entry.info, 'tag'),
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
    ...trackedButton('Resend OTP', entry.resendScreen ?? entry.screen, entry.resend, { buttonType: 'tertiary' }),
    name: codeNames.resend,
    label: entry.resendLabel,
    isHidden: true,
  },
  ...(entry.help
    ? [text(entry.help.title, 'subtitle'), ...entry.help.points.map((point) => text(` • ${point}`, 'lightSubtitle'))]
    : []),
];
