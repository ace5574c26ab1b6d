/*
 * Runs the e-verification of a filed return over two canvases. On eVerifyClient the user picks a
 * mode and UpdateEvcClient is called; its success opens clientEVerifyOTP, which has a code
 * generated, shows the entry view for that mode and validates what was typed. Success there goes
 * back, and the first canvas then has its verified view to show. The canvases share the status
 * name, each starting it at its own value, and the chosen mode, which is passed along because the
 * second canvas sets no default for it.
 */
import { call, goBackAction, makeAToast, navigate, on, setData, trackScreen } from '@/filing/blocks/actions';
import { bullet, onPainted, text } from '@/filing/blocks/cards';
import { codeEntry, codeNames } from '@/filing/blocks/codeEntry';
import { all, any, equal, not, notEqual } from '@/filing/blocks/conditions';
import { E_VERIFIED, getResendTimerConstants, trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { errorEvcFooters, errorStatusView, exceptionStatusView } from '@/filing/blocks/intermediaryErrors';
import { mandatorySheet, trackedButton } from '@/filing/blocks/sheets';
import type { Hosts } from '@/filing/hosts';
import { AADHAAR_OTP, BANK_AC_OTP, DEMAT_A_OTP } from '@/filing/intermediary/enums';
import { Canvases, names } from '@/filing/names';
import type { Action, Canvas, Component, Condition } from '@/workflow/types';
import { filingInfo, hasEverified } from './nodes';
import { mailLink, statusIs, waiting } from './parts';

const TITLE = 'e-Verify your Income Tax Return';
/**
 * This node is shown in the form, loaded as data of the canvas, watched for changes from other
 * screens and given to the function that enables the button. All of these must point to the same
 * node.
 */
const acknowledgement = `${filingInfo}.acknowledgmentNumber`;
/**
 * Splits eVerifyClient in two: the done view with its Go Back button, or the form with its Proceed
 * button. Since the other condition is the opposite test on the same node, a flag that was never
 * set counts as unverified.
 */
const isVerified = equal(hasEverified, trueConstant.name);
const isUnverified = notEqual(hasEverified, trueConstant.name);
/**
 * Together with the two conditions below, picks the sheet that covers the form. Filed, but not
 * marked as filed via ERI: the sheet says that verifying again is probably not required. Not
 * filed: the sheet says that it is not enabled. Filed and marked as filed via ERI: no sheet, and
 * the form can be used.
 */
const hasFiled = equal(`${filingInfo}.hasFiled`, trueConstant.name);
const hasNotFiled = notEqual(`${filingInfo}.hasFiled`, trueConstant.name);
const filedElsewhere = notEqual(`${filingInfo}.hasFiledViaEri`, trueConstant.name);

const centred = { style: { textAlign: 'center' } };
/**
 * Draws a square image, as the one size is used for both width and height.
 */
const picture = (source: string, size: number): Component => ({
  componentType: 'Image',
  source,
  style: { width: size, height: size, alignSelf: 'center' },
});

/** A loader. The function that waits for an answer shows it. */
const loaderView = (name: string): Component => ({
  componentType: 'View',
  style: { alignItems: 'center' },
  components: [{ componentType: 'Loader', name, size: 'xl', isHidden: true }],
});

/**
 * Name of the confirmation mail text on the done view. That text starts hidden, and ShowPromise
 * receives this name along with names.eVerifiedAt.
 */
const mailPromise = 'everified.mailPromise';
/**
 * Runs when eVerifyClient is rendered and also when the user comes back to it, because a return
 * from the code canvas is a moment at which the verification may just have been completed.
 */
const showMailPromise = call('ShowPromise', mailPromise, names.eVerifiedAt);

/**
 * The Proceed button starts disabled, so this has to run when it is rendered as well as on each
 * change of the fields. With the change events alone, a user who keeps the default mode and the
 * loaded number would never trigger it.
 */
const enableButton = call('EnableClientEVerifyButton', acknowledgement, names.otpTypeForEfiling, names.stickySave);

/**
 * Visible just until UpdateEvcClient changes the status, after which the loader, an error view or
 * the next canvas takes over. The acknowledgement number can't be edited; the mode is the user's
 * one choice here.
 */
const form = ({ supportMail }: Hosts): Component => ({
  componentType: 'View',
  condition: [statusIs('UPDATEEVC_NOT_INITIATED')],
  components: [
    text('Acknowledgement Number', 'title'),
    {
      componentType: 'Field',
      title: '15 Digit Acknowledgement number',
      node: acknowledgement,
      disabled: true,
      actions: on('Change', enableButton),
    },
    text('Choose a preferred mode of e-Verification', 'title'),
    text('You’ll receive OTP on corresponding registered mobile number.'),
    {
      componentType: 'Picker',
      pickerType: 'Selector',
      node: names.otpTypeForEfiling,
      isNotGraphType: true,
      items: [
        { label: 'Aadhaar OTP', value: AADHAAR_OTP },
        { label: 'Bank Acc. OTP', value: BANK_AC_OTP },
      ],
      defaultValue: AADHAAR_OTP,
      actions: on('Change', enableButton),
    },
    text('What happens next?', 'subtitle'),
    bullet('You’ll receive OTP on the registered mobile'),
    bullet('The OTP could be delayed by 3 mins'),
    bullet(
      text('', 'medium', {
        subTexts: [text('For any query, please write to us at '), mailLink(supportMail, TITLE)],
      }),
    ),
  ],
});

/** Covers the form if the user can't use it. */
const notPossible = (name: string, header: string, heading: string, body: string): Component =>
  mandatorySheet({
    name,
    heading,
    isWarning: true,
    isHidden: false,
    content: [text(body, 'lightSubtitle')],
    footer: [trackedButton('Go Back', header, [goBackAction])],
  });

/** Starts the e-verification of a filed return, or says that it is done. */
export function eVerifyClient(hosts: Hosts): Canvas {
  const hasErrors = statusIs('UPDATEEVC_RESULT_ERRORS');
  const hasFailed = statusIs('UPDATEEVC_RESULT_FAILURE');
  // Drawn by loaderView and passed to UpdateEvcClient, so both need this exact name.
  const loader = 'update.evc.loader';
  // The chosen mode is copied to the passed data before UpdateEvcClient is called. That order
  // matters: success of the call opens the code canvas, which looks for the mode at once and sends
  // the user back here if it finds none.
  return {
    componentType: 'Canvas',
    name: Canvases.eVerifyClient,
    minSupportedVersion: 18,
    // A return that was revised elsewhere has another acknowledgement number.
    followsScreens: [hasEverified, `${filingInfo}.hasFiled`, acknowledgement],
    header: getSimpleHeader(TITLE),
    actions: [...on('Render', showMailPromise), ...on('CameBack', showMailPromise)],
    context: {
      canvasConstants: [
        { name: names.otpTypeForEfiling, value: AADHAAR_OTP },
        { name: names.addClientStatus, value: 'UPDATEEVC_NOT_INITIATED' },
      ],
      dataNodes: [acknowledgement],
    },
    components: [
      {
        componentType: 'View',
        condition: [isUnverified],
        components: [
          onPainted(
            statusIs('UPDATEEVC_RESULT_SUCCESS'),
            trackScreen(Canvases.clientEVerifyOTP, Canvases.eVerifyClient),
            navigate(Canvases.clientEVerifyOTP, true),
          ),
          form(hosts),
          loaderView(loader),
          errorStatusView(hasErrors, names.addClientErrors),
          exceptionStatusView(hasFailed, names.addClientErrors),
          {
            componentType: 'View',
            condition: [hasFiled, filedElsewhere],
            components: [
              notPossible(
                'everificationAutomationBottomSheet',
                'EVerify Client Automation User Bottom Sheet',
                'e-Verification again is probably not required!',
                'You have filed with Orlin this ITR season! Unfortunately, we are unable to check your e-Verification status. Please do check the same on the income tax portal!',
              ),
            ],
          },
          {
            componentType: 'View',
            condition: [hasNotFiled],
            components: [
              notPossible(
                'everificationDisabledBottomSheet',
                'EVerify Client Not Possible Bottom Sheet',
                'e-Verification is not enabled for you',
                "Oops! Looks like you haven't filed with Orlin this ITR season. Hence, we won't be able to e-Verify your returns.",
              ),
            ],
          },
        ],
      },
      {
        componentType: 'View',
        condition: [isVerified],
        style: { paddingTop: 32 },
        components: [
          picture('eVerificationDone', 160),
          text('e-verification done', 'megaM', centred),
          text('You’ll soon receive a confirmation email \nfrom the IT department', 'medium', {
            ...centred,
            name: mailPromise,
            isHidden: true,
          }),
        ],
      },
      trackedButton('Go Back', 'Everified Screen', [goBackAction], {
        buttonType: 'secondary',
        isfooter: true,
        condition: [isVerified],
      }),
      {
        componentType: 'Button',
        name: names.stickySave,
        label: 'Proceed to e-verify',
        isfooter: true,
        disabled: true,
        passDataDisabled: true,
        condition: [isUnverified, statusIs('UPDATEEVC_NOT_INITIATED')],
        actions: [
          ...on('Render', enableButton),
          setData(names.otpTypeForEfiling, names.otpTypeForEfiling, 'PassedData'),
          call('UpdateEvcClient', names.stickySave, loader),
        ],
      },
      ...errorEvcFooters(
        hosts,
        statusIs('UPDATEEVC_RESULT_ERRORS', 'UPDATEEVC_RESULT_FAILURE'),
        'Everify Error Screen',
      ),
    ],
  };
}

/**
 * Each of the entry views carries this name, whatever its mode. Their conditions compare one node
 * with different modes, so no two are drawn together and the name still points to a single view.
 */
const VIEW_GROUP = 'addClient.requestOtp.viewGroup';
const LOADER = 'addClient.requestOtp.loader';
const OTP_HEADER = 'eVerify Client Enter OTP';

/**
 * These three states are chosen here, not by the called function: generate hands them over with
 * their codes, and obstacle waits for the same strings. They are absent from hasErrors and
 * hasFailed, so the general error views and footers stay away while an obstacle is explained.
 */
const BANK_NOT_LINKED = 'GENERATEEVC_BANK_NOT_LINKED';
const MOBILE_NOT_LINKED = 'GENERATEEVC_MOBILE_AADHAR_NOT_LINKED';
const PAN_NOT_LINKED = 'GENERATEEVC_PAN_AADHAR_NOT_LINKED';

/**
 * The states travel as one array in a last, optional argument. With three states the function gets
 * seven arguments, the seventh being the array of three; generate() without states gives it six
 * and leaves the seventh out altogether. The resend button uses the short form.
 */
const generate = (...states: { codes: string[]; state: string }[]): Action =>
  call(
    'GenerateEvcClient',
    LOADER,
    VIEW_GROUP,
    codeNames.timerStop,
    codeNames.waitTime,
    codeNames.countdown,
    names.otpTypeForEfiling,
    ...(states.length ? [states] : []),
  );

const modeIs = (mode: string): Condition => equal(names.otpTypeForEfiling, mode);
const isAadhaar = modeIs(AADHAAR_OTP);
/**
 * Covers the bank and the demat mode with one EVC button. It is also true while no mode is set,
 * but the submit button additionally waits for a generated code, which is not requested without a
 * mode.
 */
const isNotAadhaar = notEqual(names.otpTypeForEfiling, AADHAAR_OTP);

/**
 * What differs between the ways of getting a code. The entry views and the test for a known mode
 * are both derived from the list of these, so a new mode needs one entry there and a submit button
 * that fits its word and length.
 */
interface Mode {
  mode: string;
  title: string;
  info: string;
  /**
   * Characters the input takes. The submit buttons get their length separately, so a change here
   * must be repeated there.
   */
  length: number;
  /** Name of the code in texts. */
  word: 'OTP' | 'EVC';
  help: string[];
}

/**
 * The word decides more than the texts: 'OTP' brings up the numeric keypad, while 'EVC' brings up
 * the alphabetic one. For 'EVC' the messages read 'Incorrect EVC! Retry with Correct EVC.' and
 * 'Resend EVC'.
 */
const enterOtpView = ({ mode, title, info, length, word, help }: Mode): Component => ({
  componentType: 'View',
  name: VIEW_GROUP,
  isHidden: true,
  condition: [modeIs(mode)],
  components: codeEntry({
    title: text(title, 'title'),
    name: 'itportal.inputOtp',
    length,
    keyPadType: word === 'OTP' ? 'Numeric' : 'Alphabetic',
    info: text(info, 'tag'),
    wrong: `Incorrect ${word}! Retry with Correct ${word}.`,
    countdownPrefix: `Resending ${word} in `,
    resendLabel: `Resend ${word}`,
    resend: [generate()],
    screen: 'eVerify Client Screen',
    resendScreen: OTP_HEADER,
    help: { title: `Didn’t get ${word}?`, points: help },
  }),
});

/**
 * Shared by the bank and demat modes, which differ in their help alone. Without the const
 * assertion, word would widen to string and the spread would no longer fit the type of MODES.
 */
const evc = {
  title: 'Enter the 10-digit EVC you’ll receive',
  info: 'EVC is a 10-digit Electronic Verification Code sent by the Income Tax Dept. to your mobile number',
  length: 10,
  word: 'EVC',
} as const;

/**
 * A mode that is not listed here counts as not chosen, and the code canvas then leads back to
 * eVerifyClient. The demat mode has an entry although the picker there offers just Aadhaar and
 * bank.
 */
const MODES: Mode[] = [
  {
    mode: AADHAAR_OTP,
    title: 'Enter the OTP you’ll receive',
    info: 'You’ll receive an OTP from UIDAI to your mobile no. registered with Aadhaar',
    length: 6,
    word: 'OTP',
    help: [
      'Keep your Aadhaar registered mobile handy',
      'Your PAN and Aadhaar must be linked',
      'Your Mobile and Aadhaar must be linked',
    ],
  },
  {
    ...evc,
    mode: BANK_AC_OTP,
    help: [
      'Keep your Bank A/C registered mobile handy',
      'Pre-validate your bank account',
      'You must enable EVC on the Income Tax portal',
      'Try other modes of e-verification if needed',
    ],
  },
  {
    ...evc,
    mode: DEMAT_A_OTP,
    help: [
      'Keep the Demat A/C registered mobile handy',
      'If there is a delay in receiving EVC from ITD, please request another EVC.',
      'Try other modes of e-verification if needed',
    ],
  },
];

/**
 * Called twice with opposite mode conditions, so the two buttons can share the name stickySave
 * without being drawn together. The label appears again as the last argument of the call, and
 * shortText is the message for a code below the given length: 10 for an EVC, 6 for an OTP.
 */
const submit = (condition: Condition, word: string, length: number, shortText: string): Component => ({
  componentType: 'Button',
  name: names.stickySave,
  label: `Submit ${word}`,
  isfooter: true,
  disabled: true,
  condition: [statusIs('GENERATEEVC_RESULT_SUCCESS'), condition],
  actions: [
    call(
      'ValidateEvcClient',
      names.stickySave,
      'validate.evc.loader',
      length,
      codeNames.input,
      names.otpTypeForEfiling,
      ['EF00028', 'EF00128', 'EF00108'],
      codeNames.wrong,
      codeNames.timerStop,
      shortText,
      `Submit ${word}`,
    ),
  ],
});

/**
 * One reason for which no code was generated. The state must be one of those passed to generate,
 * or the explanation is never drawn.
 */
interface Obstacle {
  state: string;
  /**
   * If there is a link, the text should end with a space, because the link's words follow directly
   * after it.
   */
  reason: string;
  /** Page on which the user solves the problem, as a link in the text. */
  link?: string;
  /**
   * The address is opened as it stands. It may differ from the link: for PAN and Aadhaar the link
   * opens a help page, while the button opens the tax portal.
   */
  button: [label: string, address: string];
  /**
   * Shown below 'OR', as another mode that the user can pick after going back.
   */
  instead: string;
}

/** Why no code could be sent, and what to do about it. */
const obstacle = ({ state, reason, link, button: [label, address], instead }: Obstacle): Component[] => [
  {
    componentType: 'View',
    condition: [statusIs(state)],
    components: [
      picture('eVerificationStopped', 100),
      text(reason, 'medium', {
        ...(link
          ? {
              subTexts: [
                text(reason),
                text('(Link them NOW)', 'action', { color: 'primary', actions: [call('OpenLink', link)] }),
              ],
            }
          : null),
      }),
      text('\nOR\n', 'medium', centred),
      text(instead),
    ],
  },
  {
    componentType: 'View',
    isfooter: true,
    condition: [statusIs(state)],
    components: [
      { componentType: 'Button', label, actions: [call('OpenLink', address)] },
      { componentType: 'Button', label: 'Go Back', buttonType: 'secondary', actions: [goBackAction] },
    ],
  },
];

function obstacles({ termsSite, taxPortal }: Hosts): Component[] {
  // Used for both the link in the text and the button, which lead to the same place for this
  // obstacle.
  const mobileHelp = `${termsSite}/help/link-aadhaar-with-mobile#update-service`;
  // Both Aadhaar obstacles suggest the bank, while the bank obstacle suggests Aadhaar, so the user
  // is never pointed to the mode that has just failed.
  const bankInstead = 'Alternatively, you can "Go Back" & choose Bank EVC option to e-verify.';
  return [
    ...obstacle({
      state: BANK_NOT_LINKED,
      reason:
        'To generate EVC, you need to validate & enable EVC on your bank account. You can click on "Enable EVC" & follow the simple steps to e-verify.',
      button: ['Enable EVC', `${termsSite}/help/enable-evc`],
      instead: 'Alternatively, you can "Go Back" & click on Aadhaar OTP to e-verify.',
    }),
    ...obstacle({
      state: MOBILE_NOT_LINKED,
      reason: 'To generate OTP, you need to link your mobile number with your Aadhaar card. ',
      link: mobileHelp,
      button: ['Link Mobile No. & Aadhar', mobileHelp],
      instead: bankInstead,
    }),
    ...obstacle({
      state: PAN_NOT_LINKED,
      reason: 'To generate OTP, you need to link your PAN & Aadhaar. ',
      link: `${termsSite}/help/link-aadhaar-with-pan`,
      button: ['Link PAN & Aadhaar', `${taxPortal}/link-aadhaar`],
      instead: bankInstead,
    }),
  ];
}

/** Sends a code in the way that the user chose, and checks it. */
export function clientEVerifyOTP(hosts: Hosts): Canvas {
  const hasErrors = statusIs('GENERATEEVC_RESULT_ERRORS', 'VALIDATEEVC_RESULT_ERRORS');
  const hasFailed = statusIs('GENERATEEVC_RESULT_FAILURE', 'VALIDATEEVC_RESULT_FAILURE');
  // The initial status limits the first request to one per drawing of the canvas. A return that is
  // already verified is excluded, as another painted effect shows a toast for it and goes back.
  const isNew = all(isUnverified, statusIs('GENERATEEVC_NOT_INITIATED'));
  // Derived from MODES, so a mode counts as chosen exactly when there is an entry view for it.
  const isChosen = any(...MODES.map(({ mode }) => modeIs(mode)));
  // Generating comes first and ends in one of three ways: the entry view with its submit button,
  // an obstacle with its own buttons, or a general error. After a successful validation the rating
  // sheet and the toast are triggered before the step back, which comes last because it leaves
  // this canvas.
  return {
    componentType: 'Canvas',
    name: Canvases.clientEVerifyOTP,
    minSupportedVersion: 18,
    followsScreens: [hasEverified],
    header: getSimpleHeader(TITLE),
    context: {
      canvasConstants: [
        ...getResendTimerConstants,
        { name: names.addClientStatus, value: 'GENERATEEVC_NOT_INITIATED' },
      ],
      globalConstants: [{ name: names.isStrongValidationsOn, value: true }],
    },
    components: [
      onPainted(
        all(isNew, isChosen),
        generate(
          { codes: ['EF00101'], state: BANK_NOT_LINKED },
          { codes: ['EF500075'], state: MOBILE_NOT_LINKED },
          { codes: ['EF00099', 'EF00232'], state: PAN_NOT_LINKED },
        ),
      ),
      // Opened by a link, the canvas does not know how the user wants to get the code.
      onPainted(all(isNew, not(isChosen)), navigate(Canvases.eVerifyClient)),
      waiting(statusIs('GENERATEEVC_IN_PROGRESS'), LOADER),
      {
        componentType: 'View',
        condition: [statusIs('GENERATEEVC_RESULT_SUCCESS')],
        components: MODES.map(enterOtpView),
      },
      loaderView('validate.evc.loader'),
      errorStatusView(hasErrors, names.addClientErrors),
      exceptionStatusView(hasFailed, names.addClientErrors),
      onPainted(
        statusIs('VALIDATEEVC_RESULT_SUCCESS'),
        call('ShowRatingBottomSheet', true, 0, 'Tax eVerify action completed'),
        makeAToast(E_VERIFIED),
        trackScreen(Canvases.eVerifyClient, Canvases.clientEVerifyOTP),
        goBackAction,
      ),
      onPainted(isVerified, makeAToast('You have already eVerified your IT Return'), goBackAction),
      submit(isNotAadhaar, 'EVC', 10, 'EVC entered is less than 10 letters'),
      submit(isAadhaar, 'OTP', 6, 'OTP entered is less than 6 digits'),
      ...obstacles(hosts),
      ...errorEvcFooters(hosts, any(hasErrors, hasFailed), 'eVerify Client Error Screen'),
    ],
  };
}
