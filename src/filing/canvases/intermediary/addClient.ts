/*
 * Builds the two canvases on which a user becomes a client of the intermediary by entering codes.
 * Each is a list of components drawn under conditions: painted effects send the requests, and the
 * other parts react to the status that follows. Nothing here writes a later status; the canvases
 * just set the first one. AddClient is tried first, and if its result says that the PAN is not
 * registered on the portal, the user is led to the second canvas, which calls RegisterClient. Both
 * then go on to prefill or, where that is disabled, to the personal info dashboard.
 */
import { call, goBackAction, makeAToast, when } from '@/filing/blocks/actions';
import { ItrDeadlineBanner, onPainted, text } from '@/filing/blocks/cards';
import { codeEntry, codeInput, codeNames } from '@/filing/blocks/codeEntry';
import { all, any, areFieldsValid, equal, notEqual } from '@/filing/blocks/conditions';
import { emptyString, getResendTimerConstants, nullConstant, trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { errorFooters, errorStatusView, exceptionStatusView } from '@/filing/blocks/intermediaryErrors';
import type { Hosts } from '@/filing/hosts';
import { ClientState } from '@/filing/intermediary/enums';
import { Canvases, type CanvasName, names } from '@/filing/names';
import { RouteNames } from '@/names/routes';
import type { Action, ButtonComponent, Canvas, Component, Condition } from '@/workflow/types';
import { address, isClientValid, permanentInfo } from '../person/nodes';
import { addClientBanner, isClient, isNoClient, isPrefillDisabled } from './nodes';
import { leadTo, sentTo, skipButton, statusIs, waiting } from './parts';

/**
 * The waiting component draws a loader under this name, and the calls that send or check a code
 * receive the same name. Both sides must use the same string.
 */
const LOADER = 'addClient.requestOtp.loader';
const CODE_VIEW = 'addClient.requestOtp.viewGroup';
/**
 * The mail code has a node of its own because ValidateRegisterClient takes two codes at once:
 * codeNames.input and this one.
 */
const MAIL_CODE = 'input.email.otp';
/**
 * Used for the inputs and for both validate calls, so they agree on what a complete code is. The
 * titles 'Enter 6 digit OTP' spell the number out and have to be changed with it.
 */
const CODE_LENGTH = 6;

/**
 * Both requests take the same arguments by position and differ in the function and in the state
 * they expect. Apart from that state, the arguments are names, not values: the loader, the code
 * view, the nodes of the resend countdown and the node with the chosen OTP type.
 */
const request = (functionName: 'AddClient' | 'RegisterClient', expected: ClientState): Action =>
  call(
    functionName,
    LOADER,
    CODE_VIEW,
    expected,
    codeNames.timerStop,
    codeNames.waitTime,
    codeNames.countdown,
    names.otpTypeForEfiling,
  );

/**
 * The button starts disabled and nothing in its definition enables it. Its name is also an
 * argument of the validate call in its action, so the two have to stay the same.
 */
const submit = (condition: Condition, action: Action): ButtonComponent => ({
  componentType: 'Button',
  name: names.stickySave,
  label: 'Submit OTP',
  isfooter: true,
  disabled: true,
  condition: [condition],
  actions: [action],
});

/**
 * Returns a list, which one canvas uses as the whole code view and the other spreads before its
 * mail input. The resend action is the very request that was sent on painting, so a second code is
 * asked for with the same arguments.
 */
const mobileCode = (title: string, name: string, screen: string, resend: Action) =>
  codeEntry({
    title: text(title),
    name,
    inputTitle: 'Enter 6 digit OTP',
    length: CODE_LENGTH,
    info: sentTo('PHONE_NUMBER', `${address}.mobile`),
    wrong: 'Incorrect OTP! Retry with Correct OTP.',
    countdownPrefix: 'Resend OTP in: ',
    resendLabel: 'Resend OTP',
    resend: [resend],
    screen,
    resendScreen: 'Add Client Enter OTP',
  });

/** If the user changes one of these on another screen, this canvas is drawn again and sends a new code. */
const codeDependsOn = [
  isClientValid,
  `${permanentInfo}.pan`,
  `${permanentInfo}.dateOfBirth`,
  `${address}.mobile`,
  `${address}.email`,
];

/**
 * Two things must hold before the user sees the inputs: the condition, and the lifting of
 * isHidden. The request gets the name of this view for that reason, so a view with another name
 * would stay hidden.
 */
const codeView = (condition: Condition, components: Component[]): Component => ({
  componentType: 'View',
  name: CODE_VIEW,
  isHidden: true,
  condition: [condition],
  components,
});

const added = makeAToast('OTP verified. Your PAN is added as a client.');
/**
 * Compares with true alone, so a flag that was never set still allows prefill. This and the next
 * condition are opposites on the same node, so one branch of each pair of when calls applies, not
 * both.
 */
const mayPrefill = notEqual(isPrefillDisabled, trueConstant.name);
const mayNotPrefill = equal(isPrefillDisabled, trueConstant.name);

/** An existing client goes on like a new one. */
const wasClientBefore = (from: CanvasName): Component =>
  onPainted(
    statusIs('CLIENT_ADDED_BEFORE'),
    ...when(mayPrefill, ...leadTo(Canvases.prefillDataVerify, from)),
    ...when(mayNotPrefill, ...leadTo(Canvases.personalInfoDashboard, from)),
  );

/** Leaves the canvas if the user already is a client. */
const leaveClients = onPainted(isClient, makeAToast('Your PAN is already registered as a client'), goBackAction);

/**
 * One action for two uses: it runs when the canvas is painted for a user who is no client yet, and
 * again when the user asks for the code to be resent.
 */
const addClient = request('AddClient', ClientState.OtpSentForAddClient);
/**
 * Separates one special result from the rest. With ClientNotRegisteredOnPortal the status
 * ADD_CLIENT_ERRORS means going on to registration; with another result, or the initial null, the
 * same status is shown as an error.
 */
const isUnknownPan = equal(names.addClientResult, ClientState.ClientNotRegisteredOnPortal);
const isKnownPan = notEqual(names.addClientResult, ClientState.ClientNotRegisteredOnPortal);

/** Asks the tax office to let the intermediary file the user's returns. The user agrees with a code. */
export function addClientVerifyOTP(hosts: Hosts): Canvas {
  // Serves as the canvas's own name and as the origin passed to leadTo, so the two can't drift
  // apart.
  const name = Canvases.addClientVerifyOTP;
  // An unknown PAN is left out on purpose: without isKnownPan the error view would appear while
  // the painted effect further down is already leading to registration. Errors from validating the
  // code count whatever the result was.
  const hasErrors = any(all(isKnownPan, statusIs('ADD_CLIENT_ERRORS')), statusIs('VALIDATE_ADD_CLIENT_ERRORS'));
  // Kept apart from hasErrors because the two have different views. The footers are shared and
  // therefore take either.
  const hasFailed = statusIs('ADD_CLIENT_FAILURE', 'VALIDATE_ADD_CLIENT_FAILURE');
  // Gates the code view, the submit button and the skip button together, so none of them shows
  // before a code has been sent.
  const isCodeSent = statusIs('ADD_CLIENT_SUCCESS');
  // The request needs both isNoClient and the initial status. The status keeps later paints from
  // sending another code, and isNoClient leaves an existing client to leaveClients, which shows a
  // toast and goes back.
  return {
    componentType: 'Canvas',
    name,
    minSupportedVersion: 28,
    followsScreens: codeDependsOn,
    header: getSimpleHeader('Verify OTP for adding client'),
    context: {
      canvasConstants: [
        ...getResendTimerConstants,
        { name: names.addClientStatus, value: 'ADD_CLIENT_NOT_INITIATED' },
        { name: names.addClientResult, value: null },
      ],
      globalConstants: [{ name: names.isStrongValidationsOn, value: true }],
    },
    components: [
      onPainted(all(isNoClient, statusIs('ADD_CLIENT_NOT_INITIATED')), addClient),
      waiting(statusIs('ADD_CLIENT_IN_PROGRESS'), LOADER),
      codeView(
        isCodeSent,
        mobileCode(
          "You'll receive an OTP on your phone registered with the IT dept.",
          'itportal.inputOtp',
          'Add Client Screen',
          addClient,
        ),
      ),
      errorStatusView(hasErrors, names.addClientErrors),
      exceptionStatusView(hasFailed, names.addClientErrors),
      onPainted(
        statusIs('VALIDATE_ADD_CLIENT_SUCCESS'),
        added,
        ...when(mayPrefill, ...leadTo(Canvases.prefillData, name)),
        ...when(mayNotPrefill, ...leadTo(Canvases.personalInfoDashboard, name)),
      ),
      leaveClients,
      onPainted(
        all(isUnknownPan, statusIs('ADD_CLIENT_ERRORS')),
        makeAToast('PAN registration pending on IT department'),
        ...leadTo(Canvases.registerClientVerifyOTP, name),
      ),
      wasClientBefore(name),
      ItrDeadlineBanner(true, addClientBanner),
      submit(
        isCodeSent,
        call(
          'ValidateAddClient',
          names.stickySave,
          LOADER,
          CODE_LENGTH,
          codeNames.input,
          names.otpTypeForEfiling,
          ClientState.ClientAdded,
        ),
      ),
      skipButton(isCodeSent),
      ...errorFooters(hosts, any(hasErrors, hasFailed), 'Add Client Error Screen'),
    ],
  };
}

/** Data that the tax office needs to register a user. */
const needed = [
  ...['pan', 'dateOfBirth', 'gender', 'lastName', 'fatherName'].map((each) => `${permanentInfo}.${each}`),
  ...[
    ...['flatDoorBlockNumber', 'areaLocality', 'pinCode', 'townCityDistrict', 'stateInIndia', 'country'],
    ...['mobile', 'email'],
  ].map((each) => `${address}.${each}`),
];
/**
 * The two answers are exact opposites for one node. For a node that is null, isFilled(node, true)
 * fails at its first test, while isFilled(node, false) holds through its first alternative. Change
 * both branches together, or a field could count as filled and missing at once, or as neither.
 */
const isFilled = (node: string, isIt: boolean): Condition =>
  isIt
    ? all(notEqual(node, nullConstant.name), notEqual(node, emptyString.name))
    : any(equal(node, nullConstant.name), equal(node, emptyString.name));

/**
 * Sent on painting and again by the resend button beneath the mobile code.
 */
const registerClient = request('RegisterClient', ClientState.OtpSentForRegisterClient);

/** For a PAN that the tax office does not know yet: registers the user, who agrees with two codes. */
export function registerClientVerifyOTP(hosts: Hosts): Canvas {
  const name = Canvases.registerClientVerifyOTP;
  // Unlike in addClientVerifyOTP, no result is singled out here: there is no further canvas to
  // fall back on, so each of these errors is shown.
  const hasErrors = statusIs('REGISTER_CLIENT_ERRORS', 'VALIDATE_REGISTER_CLIENT_ERRORS');
  const hasFailed = statusIs('REGISTER_CLIENT_FAILURE', 'VALIDATE_REGISTER_CLIENT_FAILURE');
  const isCodeSent = statusIs('REGISTER_CLIENT_SUCCESS');
  // Shared by two painted effects that part on the needed fields. With all of them filled the
  // request goes out; with some missing, the user gets a toast and is led to the personal details
  // instead, and no code is sent.
  const isNew = all(isNoClient, statusIs('REGISTER_CLIENT_NOT_INITIATED'));
  // Success ends differently from the first canvas: where prefill is allowed, the sketch is left
  // for the Form 16 upload route, which replaces the current one. The mail input turns autofill
  // off and writes to MAIL_CODE, so it stays separate from the mobile code on the same view.
  return {
    componentType: 'Canvas',
    name,
    minSupportedVersion: 17,
    followsScreens: codeDependsOn,
    header: getSimpleHeader('Verify OTP sent on phone and email'),
    context: {
      canvasConstants: [
        ...getResendTimerConstants,
        { name: names.addClientStatus, value: 'REGISTER_CLIENT_NOT_INITIATED' },
      ],
      globalConstants: [{ name: names.isStrongValidationsOn, value: true }],
    },
    components: [
      onPainted(all(isNew, areFieldsValid(needed, true, isFilled)), registerClient),
      onPainted(
        all(isNew, areFieldsValid(needed, false, isFilled)),
        makeAToast('Details in this section will be used for registration on IT portal to add your PAN as a client'),
        ...leadTo(Canvases.permanent, name),
      ),
      waiting(statusIs('REGISTER_CLIENT_IN_PROGRESS'), LOADER),
      codeView(isCodeSent, [
        ...mobileCode(
          "You'll receive an OTP on your phone number.",
          'registerClient.mobile.inputOtp',
          'Register Client Screen',
          registerClient,
        ),
        text("You'll receive an OTP on your Email ID."),
        codeInput({
          name: 'registerClient.email.inputOtp',
          node: MAIL_CODE,
          inputTitle: 'Enter 6 digit OTP',
          length: CODE_LENGTH,
          autofill: false,
        }),
        sentTo('EMAIL_ID', `${address}.email`),
      ]),
      errorStatusView(hasErrors, names.addClientErrors),
      exceptionStatusView(hasFailed, names.addClientErrors),
      onPainted(
        statusIs('VALIDATE_REGISTER_CLIENT_SUCCESS'),
        added,
        ...when(mayPrefill, {
          actionType: 'ExitSketch',
          routeId: RouteNames.UPLOAD_FORM16_ROUTE,
          replaceRoute: true,
        }),
        ...when(mayNotPrefill, ...leadTo(Canvases.personalInfoDashboard, name)),
      ),
      leaveClients,
      wasClientBefore(name),
      ItrDeadlineBanner(true, addClientBanner),
      submit(
        isCodeSent,
        call(
          'ValidateRegisterClient',
          names.stickySave,
          LOADER,
          CODE_LENGTH,
          codeNames.input,
          MAIL_CODE,
          names.otpTypeForEfiling,
          ClientState.ClientAdded,
        ),
      ),
      skipButton(isCodeSent),
      ...errorFooters(hosts, any(hasErrors, hasFailed), 'Register Client Error Screen'),
    ],
  };
}
