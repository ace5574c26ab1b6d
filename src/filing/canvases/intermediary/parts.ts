import { call, navigate, setData, trackAnalyticEvent, trackScreen } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { any, equal, notEqual } from '@/filing/blocks/conditions';
import { nullConstant } from '@/filing/blocks/constants';
import { Canvases, type CanvasName, names } from '@/filing/names';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import type { Action, ButtonComponent, Component, Condition, Key } from '@/workflow/types';

/** The last request has one of these statuses. */
export const statusIs = (...statuses: string[]): Condition =>
  any(...statuses.map((status) => equal(names.addClientStatus, status)));

/** Replaces this canvas by another one. */
export const leadTo = (canvas: CanvasName, from: CanvasName): Action[] => [trackScreen(canvas, from), navigate(canvas)];

/** Shown while the tax office works on a request, which takes some time. */
export const waiting = (condition: Condition, loader: string): Component => ({
  componentType: 'View',
  condition: [condition],
  style: { alignItems: 'center', gap: 16, paddingTop: 64 },
  components: [
    { componentType: 'Loader', name: loader, size: 'xl' },
    text('We are awaiting\nresponse from IT Portal,\nplease wait...', 'medium', {
      color: 'primary',
      style: { textAlign: 'center' },
    }),
  ],
});

/** Continues without the intermediary. */
export const skip = (from: CanvasName): Action[] => [
  setData(names.isClientFlowSkipped, true, 'GlobalData'),
  ...leadTo(Canvases.personalInfoDashboard, from),
];

export const skipButton = (condition: Condition): ButtonComponent => ({
  componentType: 'Button',
  label: 'Skip',
  buttonType: 'secondary',
  isfooter: true,
  condition: [condition],
  actions: skip(Canvases.addRegisterClient),
});

/** The support address as a link inside a text. */
export const mailLink = (supportMail: string, header: string) =>
  text(supportMail, 'medium', {
    name: 'itportal.error.emailus',
    color: 'cta',
    actions: [
      trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, action: 'email_us', label: supportMail, header }),
      call('EmailUs', supportMail),
    ],
  });

/** Says where the code is sent, if the return has that address. */
export const sentTo = (macro: string, dataKey: Key) =>
  text(`IT dept. will send an OTP to ${macro}`, 'tag', {
    condition: [notEqual(dataKey, nullConstant.name)],
    macros: [{ name: macro, dataKey }],
  });
