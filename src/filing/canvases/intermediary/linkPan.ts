/*
 * Builds the canvas on which the user links a PAN to the intermediary, in two forms that exclude
 * each other. A user who is no client yet enters PAN, date of birth and a way to authenticate, and
 * the Request OTP button saves the first two and opens the canvas that requests the code. A client
 * sees the PAN read-only and can go on to prefill or to manual entry. Every input runs the same
 * enabling call, which is given the name of the button.
 */
import { call, navigate, on, setData, trackScreen } from '@/filing/blocks/actions';
import { bullet, ItrDeadlineBanner, successBox, text } from '@/filing/blocks/cards';
import { fieldsOf } from '@/filing/blocks/fields';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { saveRecord } from '@/filing/blocks/saves';
import { AADHAAR_OTP, IT_DEPT_OTP } from '@/filing/intermediary/enums';
import { Canvases, type CanvasName, names } from '@/filing/names';
import type { ButtonComponent, Canvas } from '@/workflow/types';
import { permanentErrors, permanentInfo } from '../person/nodes';
import { addClientBanner, isClient, isNoClient } from './nodes';

/**
 * Origin for trackScreen in all buttons, and the canvas's own name.
 */
const from = Canvases.addRegisterClient;
/**
 * The factory's text is renamed to field because text from the cards is used here too, for plain
 * wording. Both fields read and write below permanentInfo, where the button's save action picks
 * them up.
 */
const { text: field, checkedDate } = fieldsOf(permanentInfo, permanentErrors);

/**
 * Has to run on each change of PAN, date or mode, and once more when the button is rendered. The
 * button starts disabled, so with a PAN and date already stored from before, no change event would
 * come to enable it. The arguments are node names plus the name of the button, in a fixed order.
 */
const enableButton = call(
  'EnableAddEriClientButton',
  `${permanentInfo}.pan`,
  `${permanentInfo}.dateOfBirth`,
  names.otpTypeForEfiling,
  names.stickySave,
);

/**
 * Built once and shown in both forms: as what the user will be able to do, and later as what the
 * user can do now.
 */
const advantages = [
  'File your returns and e-verify',
  'Pre-fill data for your returns',
  'Manage notices, refunds and more (Coming soon)',
].map((each) => bullet(each));

/**
 * For clients only, unless more says otherwise. It is spread last, so whatever it holds replaces
 * the defaults: { buttonType: 'secondary' } adds a style and keeps the rest, while a condition
 * passed here would replace isClient rather than add to it. The Request OTP button is written out
 * separately because it must pass on the mode and save PAN and date of birth before it navigates;
 * the next canvas requests a code as soon as it is painted.
 */
const nextButton = (label: string, canvas: CanvasName, more: Partial<ButtonComponent> = {}): ButtonComponent => ({
  componentType: 'Button',
  label,
  isfooter: true,
  condition: [isClient],
  actions: [trackScreen(canvas, from), navigate(canvas, true)],
  ...more,
});

/** Links the user's PAN to the intermediary, without which the user can't file from the app. */
export const addRegisterClient: Canvas = {
  componentType: 'Canvas',
  name: from,
  minSupportedVersion: 17,
  followsScreens: true,
  header: getSimpleHeader('Link your PAN to e-File'),
  context: {
    canvasConstants: [{ name: names.otpTypeForEfiling, value: IT_DEPT_OTP }],
    globalConstants: [
      { name: names.isStrongValidationsOn, value: true },
      { name: names.isClientFlowSkipped, value: false },
    ],
  },
  components: [
    {
      componentType: 'View',
      condition: [isNoClient],
      style: { gap: 16 },
      components: [
        text(
          'It is mandated by the IT department that the tax filer adds their PAN as a client on Tallix to e-file. This is a one-time registration going forward.',
        ),
        field('pan', 'PAN *', { allCaps: true, errorKey: 'pan', actions: on('Change', enableButton) }),
        checkedDate('dateOfBirth', 'Date of Birth *', [enableButton], { errorKey: 'dateofBirth' }),
        text(
          'Choose an option to authenticate. You will receive an OTP to the mobile number registered with the selected option:',
        ),
        {
          componentType: 'Picker',
          pickerType: 'Selector',
          node: names.otpTypeForEfiling,
          isNotGraphType: true,
          items: [
            { label: 'Aadhaar OTP', value: AADHAAR_OTP },
            { label: 'IT dept OTP', value: IT_DEPT_OTP },
          ],
          defaultValue: AADHAAR_OTP,
          actions: on('Change', enableButton),
        },
        successBox(text('After PAN is added as a client, you can:', 'subtitle'), ...advantages),
      ],
    },
    {
      componentType: 'View',
      condition: [isClient],
      style: { gap: 16 },
      components: [
        field('pan', 'PAN *', { allCaps: true, errorKey: null, disabled: true }),
        successBox({
          componentType: 'View',
          style: { flexDirection: 'row', alignItems: 'center' },
          components: [
            { componentType: 'Icon', iconName: 'check-circle', iconType: 'success' },
            text('Your PAN is added as a client', 'subtitle'),
          ],
        }),
        {
          componentType: 'View',
          style: { gap: 4 },
          components: [text('You can now :', 'subtitle'), ...advantages],
        },
      ],
    },
    ItrDeadlineBanner(true, addClientBanner),
    nextButton('Proceed to Prefill', Canvases.prefillData),
    nextButton('Continue Manually', Canvases.personalInfoDashboard, { buttonType: 'secondary' }),
    {
      componentType: 'Button',
      name: names.stickySave,
      label: 'Request OTP',
      isfooter: true,
      disabled: true,
      passDataDisabled: true,
      condition: [isNoClient],
      actions: [
        ...on('Render', enableButton),
        setData(names.otpTypeForEfiling, names.otpTypeForEfiling, 'PassedData'),
        trackScreen(Canvases.addClientVerifyOTP, from),
        saveRecord({
          mutation: 'updatePersonalInfo',
          record: permanentInfo,
          nodes: ['dateOfBirth', 'pan'],
          isInList: false,
        }),
        navigate(Canvases.addClientVerifyOTP, true),
      ],
    },
  ],
};
