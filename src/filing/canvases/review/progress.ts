import { call, goBackAction, toggleVisibility } from '@/filing/blocks/actions';
import { text } from '@/filing/blocks/cards';
import { all, equal, not } from '@/filing/blocks/conditions';
import { trueConstant } from '@/filing/blocks/constants';
import { mandatorySheet, trackedButton } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { names } from '@/filing/names';
import type { Action, Component, Condition, Key } from '@/workflow/types';
import { paywall } from './nodes';

const SUCCESS = 'efileClient.success.view';
const ACKNOWLEDGEMENT = 'taxSummary.ackNumber.text';
const FAILURE = 'efileClient.error.view';
const FAILURE_TEXT = 'efileClient.error.text';

const isToPay = all(
  equal(`${paywall}.isPaymentPending`, trueConstant.name),
  equal(`${paywall}.isPaywallEnabled`, trueConstant.name),
);

/** Whether the return can be filed without a payment. With `false`: whether its plan has to be paid first. */
export const paymentCompleteOrNotRequired = (complete = true): Condition => (complete ? not(isToPay) : isToPay);

const showResultIn = (componentName: string): Action => ({
  actionType: 'UpdateTextProp',
  componentName,
  fieldName: 'Value',
  value: names.eFilingResult,
});

/** Files the return if it still is what the user declared. `efileClientProgressView` shows the progress. */
export const efileReturn = (declared?: Key[]) =>
  call(
    'EfileClient',
    [toggleVisibility(names.filingSheet, true)],
    [toggleVisibility(SUCCESS, true), showResultIn(ACKNOWLEDGEMENT)],
    [showResultIn(FAILURE_TEXT), toggleVisibility(FAILURE, true)],
    declared,
  );

export const contactLine = ({ supportMail }: Hosts): Component =>
  text(`If you see this screen repeatedly please contact ${supportMail}.`, 'lightSubtitle');

export const stepRow = (done: boolean, label: string, name?: string): Component => ({
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  components: [
    done
      ? { componentType: 'Icon', iconName: 'check-circle', iconType: 'success', size: 20 }
      : { componentType: 'Loader', size: 'm' },
    text(label, 'subtitle', { style: { flex: 1 }, ...(name ? { name } : null) }),
  ],
});

export const submittingParts: Component[] = [
  stepRow(true, 'Prepared your tax return'),
  stepRow(false, 'Submitting to Income tax department', names.filingStep),
  text(
    'We are initiating the submission of your return to the Income Tax Department. This may take upto a minute.',
    'lightSubtitle',
    { name: names.filingProgress },
  ),
];

const success: Component = mandatorySheet({
  name: SUCCESS,
  label: 'EfileClientSuccessBottomSheet',
  heading: 'E-Filing your Tax return',
  content: [
    {
      componentType: 'Icon',
      iconName: 'checkmark-circle-filled',
      iconType: 'success',
      size: 64,
      style: { alignSelf: 'center' },
    },
    text('Congratulations!', 'megaS', { style: { textAlign: 'center' } }),
    {
      componentType: 'View',
      style: { backgroundColor: 'SuccessBG', padding: 12, borderRadius: 8, gap: 4 },
      components: [
        text('Income Tax Department Acknowledgement No', 'lightSubtitle'),
        text('', 'title', { name: ACKNOWLEDGEMENT }),
      ],
    },
    text('All Done! Your tax return has been successfully submitted to the Income Tax Department', 'lightSubtitle'),
  ],
  footer: [
    trackedButton('DONE', 'EFile Client Success Bottom Sheet', [
      { actionType: 'ClearNavigationStack' },
      call('ShowRatingBottomSheet', false, 1000),
    ]),
  ],
});

const failure = (hosts: Hosts, opener?: string): Component =>
  mandatorySheet({
    name: FAILURE,
    label: 'EfileClientErrorBottomSheet',
    heading: 'E-Filing your Tax return',
    content: [text('', 'medium', { name: FAILURE_TEXT }), contactLine(hosts)],
    footer: [
      trackedButton('Okay', 'EFile Client Error Bottom Sheet', [
        toggleVisibility(FAILURE, false),
        toggleVisibility(names.filingSheet, false),
        ...(opener ? [toggleVisibility(opener, false)] : []),
        goBackAction,
      ]),
    ],
  });

/**
 * Shows the progress and the outcome of the filing. `opener` is the sheet from which the user files; without one, this
 * sheet is open at once.
 */
export const efileClientProgressView = (hosts: Hosts, opener?: string): Component =>
  mandatorySheet({
    name: names.filingSheet,
    label: 'EfileClientProgressBottomSheet',
    isHidden: opener !== undefined,
    isWait: true,
    tellsEnd: true,
    leave: [goBackAction],
    heading: 'E-Filing your Tax return',
    content: [...submittingParts, success, failure(hosts, opener)],
    footer: [],
  });
