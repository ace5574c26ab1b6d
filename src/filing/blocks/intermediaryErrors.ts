import type { Hosts } from '@/filing/hosts';
import { Canvases, names } from '@/filing/names';
import type { Component, Condition, Key } from '@/workflow/types';
import { call, goBackAction, navigate, on, setData, trackScreen } from './actions';
import { text } from './cards';
import { trackedButton } from './sheets';

const support = (condition: Condition, { supportMail }: Hosts): Component =>
  text(`Please email us on ${supportMail} for further support.`, 'medium', {
    condition: [condition],
    isfooter: true,
  });

/** Footer of a failed registration: try again, or enter everything by hand. */
export const errorFooters = (hosts: Hosts, condition: Condition, header: string): Component[] => [
  support(condition, hosts),
  trackedButton('Try Again', header, [goBackAction], { condition: [condition], isfooter: true }),
  trackedButton(
    'Continue Manually',
    header,
    [
      setData(names.isClientFlowSkipped, true, 'GlobalData'),
      trackScreen(Canvases.personalInfoDashboard, Canvases.addClientVerifyOTP),
      navigate(Canvases.personalInfoDashboard),
    ],
    { condition: [condition], isfooter: true, buttonType: 'secondary' },
  ),
];

/** Footer of a failed e-verification. */
export const errorEvcFooters = (hosts: Hosts, condition: Condition, header: string): Component[] => [
  support(condition, hosts),
  trackedButton('Email Us', header, [call('EmailUs', hosts.supportMail)], {
    name: 'itportal.error.emailus',
    condition: [condition],
    isfooter: true,
  }),
  trackedButton('Go Back', header, [goBackAction], {
    condition: [condition],
    isfooter: true,
    buttonType: 'secondary',
  }),
];

/** The intermediary's error messages, one line for each. */
export const errorStatusView = (condition: Condition, iterationNode: Key = names.eFilingResult): Component => ({
  componentType: 'View',
  rendererType: 'View',
  condition: [condition],
  components: [
    text('WORDING', 'medium', {
      color: 'error',
      macros: [{ name: 'WORDING', dataKey: `${iterationNode}.wording` }],
      style: { marginTop: 16 },
    }),
  ],
  actions: on('Render', { actionType: 'LoopedRender', iterationNode }),
});

/** The same view, for a request without an answer. */
export const exceptionStatusView = errorStatusView;
