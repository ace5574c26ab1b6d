import {
  call,
  goBackAction,
  makeAToast,
  navigate,
  on,
  refreshCanvas,
  repaintCanvas,
  setData,
  trackAnalyticEvent,
  when,
} from '@/filing/blocks/actions';
import { nodeText, text } from '@/filing/blocks/cards';
import { all, any, equal, not, notEqual } from '@/filing/blocks/conditions';
import { emptyString, entityIndex, fiscalYear, nullConstant, trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { CapitalGainUploadScreenState as State } from '@/filing/enums';
import type { Hosts } from '@/filing/hosts';
import { Canvases } from '@/filing/names';
import { EVENT_API_RESPONSE } from '@/names/events';
import { FileOperation } from '@/workflow/names';
import type { Action, Canvas, Component, Condition, Key, UploadPolling } from '@/workflow/types';
import { parsing, screenState, selected } from './nodes';

const file = 'capitalGains.selectedDoc';
const password = 'password';
const passwordField = 'capitalGainsDoc.passwordfield';
const isPasswordShown = 'capitalGainsDoc.showPassword';
const ignorePan = 'capitalGainsDoc.ignorePan';
const isSilent = 'capitalGainsDoc.isSilent';
const updateButton = 'capitalGains.updateButton';
const failedRows = `${parsing}.failedRowsErrors`;
const uploadFile = 'uploadFile';

const show = (state: string) => [setData(screenState, state), repaintCanvas];

const FUNDS_LACK = [State.PROMPT_FUND_TYPE_AND_ISIN_EXCEL, State.PROMPT_SHARE_TYPE_KARVY] as const;

/** Polls the server while it reads the statement. The "status" of the answer is the next state of the screen. */
const polling = {
  waitTime: 3000,
  onLoad: [setData(isSilent, false), ...show(State.API_INPROGRESS)],
  onSilence: [setData(isSilent, true), repaintCanvas],
  onResult: [repaintCanvas],
  onError: show(State.PARSE_FAILURE),
  nodePrefix: parsing,
  resultNodes: [
    ...['failedRowsCount', 'failedRowsErrors', 'error', 'status'],
    ...['fundName', 'fundState', 'shareType', 'isin', 'utilityFundName'].map((field) => `missingFundInfos.${field}`),
    ...['jsonKey', 'fileType'],
  ],
  extraPollCondition: ['status', State.DOCUMENT_SERVICE_IN_PROGRESS],
  whoLeft: {
    named: `${file}.name`,
    isDone: ['status', State.PARSE_SUCCESSFUL],
    done: 'has been read into your tax return.',
    inPart: [
      'failedRowsErrors',
      'has been read, but not all of its rows. Please compare it with the sales in your return.',
    ],
    lacking: {
      is: ['status', ...FUNDS_LACK],
      told: 'is not in your tax return yet: some of its funds lack details. You can add them with your capital gains.',
      keptBy: 'KeepLeftReport',
      fields: ['taskId', 'jsonKey', 'fileType'],
    },
    open: 'could not be read yet. Please upload it again, and wait for what it needs.',
    refused: ['error', 'Nothing in your tax return has changed.'],
  },
} as const satisfies Partial<UploadPolling>;

const upload: Action = {
  actionType: 'RunPolling',
  ...polling,
  mutation: {
    name: uploadFile,
    returnValue: 'name mimeType',
    nodeToUpdate: screenState,
    supportedFileTypes: ['pdf', 'xlsx', 'csv'],
    files: [{ uri: `${file}.uri`, name: `${file}.name`, type: `${file}.type`, argName: 'file' }],
    arguments: [['file'], [entityIndex.name], [fiscalYear.name], ['excelType'], [password]],
  },
};

/** Reads the same statement again, now that the user has confirmed whose it is. */
const confirm: Action = {
  actionType: 'RunPolling',
  ...polling,
  onlyPoll: true,
  pollingQuery: `${uploadFile}.statusQuery`,
  pollOnlyArgs: [
    ['taskId', `${parsing}.taskId`],
    ['ignoreMissingPan', ignorePan],
  ],
};

/* What each state shows */

const isIn = (...states: string[]): Condition => any(...states.map((state) => equal(screenState, state)));

const states = {
  wrongFormat: isIn(
    State.UNKNOWN_DOCUMENT_TYPE_DOCUMENT_SERVICE,
    State.UNSUPPORTED_DOCUMENT_TYPE_TALLIX,
    FileOperation.UNSUPPORTED_FILE,
  ),
  wrongPan: isIn(State.PAN_MISMATCH_OR_INVALID_PERIOD, State.MULTIPLE_PANS),
  missingPan: isIn(State.MISSING_PAN),
  isLocked: isIn(State.DOCUMENT_SERVICE_FAILURE),
  lacksFunds: isIn(...FUNDS_LACK),
  isRead: isIn(State.PARSE_SUCCESSFUL),
  isNew: isIn(State.NEW_UPLOAD),
  isPicked: isIn(State.FILE_PREVIEW),
  isUnderWay: isIn(State.API_INPROGRESS),
};
/** Every other status counts as a failure, so that the screen always offers a next step. */
const hasFailed = not(any(...Object.values(states)));
const isReadWhole = all(states.isRead, equal(failedRows, nullConstant.name));
const isReadInPart = all(states.isRead, notEqual(failedRows, nullConstant.name));

const track = (status: string, fields: { [name: string]: string } = {}, storeFields: Record<string, Key> = {}) =>
  trackAnalyticEvent({
    eventName: EVENT_API_RESPONSE,
    label: 'P&L report parsing',
    extraInfo: { status, ...fields },
    storeFields: { selectedPlatform: `${selected}.name`, ...storeFields },
  });

const stateView = (condition: Condition, components: Component[], ...onRender: Action[]): Component => ({
  componentType: 'View',
  condition: [condition],
  style: { gap: 16 },
  components,
  actions: on('Render', ...onRender),
});

const WarningCard = (message: Component): Component => ({
  componentType: 'View',
  style: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: 'TagBG',
  },
  components: [{ componentType: 'Icon', iconName: 'warning', iconType: 'warning' }, message],
});
const warning = (message: string) => WarningCard(text(message, 'medium', { style: { flex: 1 } }));
const serverWarning = WarningCard(nodeText(`${parsing}.error`, 'medium', { style: { flex: 1 } }));

const fileName = (value: string, textType: 'title' | 'subtitle') =>
  text(value, textType, { macros: [{ name: 'SEL_FILE_NAME', dataKey: `${file}.name` }] });

const enableUpdate = (disabled: boolean): Action => ({
  actionType: 'UpdateButtonProp',
  componentName: updateButton,
  fieldName: 'Disabled',
  value: disabled,
});

const passwordInput = (title: string): Component => ({
  componentType: 'Field',
  name: passwordField,
  title,
  node: password,
  isNotGraphType: true,
  holds: 'filePassword',
  attributes: { textContentType: 'password' },
  rightComponent: {
    componentType: 'Icon',
    name: 'eye',
    iconName: 'eye-off',
    actions: [call('ShowPasswordToggle', passwordField, 'eye', isPasswordShown)],
  },
  actions: on(
    'Change',
    ...when(notEqual(password, emptyString.name), enableUpdate(false)),
    ...when(equal(password, emptyString.name), enableUpdate(true)),
  ),
});

const pickFile = call('PickDocument', file, screenState, State.FILE_PREVIEW);

const centred = { alignItems: 'center', textAlign: 'center' };

const SILENT =
  'We can’t reach the server at the moment. It goes on reading your file: you need not upload it again, nor wait here.';

const beingRead = ({ assets }: Hosts) =>
  stateView(
    states.isUnderWay,
    [
      { componentType: 'Image', source: `${assets}/tallix/images/parsingfile.png`, style: { height: 160 } },
      { ...fileName('Parsing SEL_FILE_NAME', 'title'), style: centred },
      text('Munching on your investments...', 'lightSubtitle', { style: centred }),
      text(SILENT, 'medium', { condition: [equal(isSilent, trueConstant.name)], style: centred }),
      { componentType: 'Loader', size: 'xl' },
    ],
    track('in-progress'),
  );

const newUpload: Component = {
  componentType: 'SimpleCard',
  condition: [states.isNew],
  components: [
    text('Capital Gains report', 'title'),
    text('Upload your capital gains report / Tallix Excel template.', 'lightSubtitle', { style: { marginBottom: 8 } }),
    { componentType: 'Button', label: 'Upload', actions: [pickFile] },
  ],
  actions: on('Render', pickFile),
};

const picked = stateView(states.isPicked, [
  { componentType: 'SimpleCard', icon: 'file-arrow-up', components: [fileName('SEL_FILE_NAME', 'subtitle')] },
  passwordInput('Enter Password (Optional)'),
]);

const format = (name: string, iconName: string): Component => ({
  componentType: 'SimpleCard',
  style: { flex: 1 },
  components: [
    {
      componentType: 'View',
      style: { alignItems: 'center' },
      components: [{ componentType: 'Icon', iconName, size: 32 }, text(name, 'tag')],
    },
  ],
});

const wrongFormat = stateView(
  states.wrongFormat,
  [
    warning('You have uploaded a wrong format.'),
    text('Please convert your document to one of the below formats and reupload your file', 'lightSubtitle'),
    {
      componentType: 'View',
      style: { flexDirection: 'row', gap: 12 },
      components: [format('XLSX', 'xlsx'), format('CSV', 'csv'), format('PDF', 'icon-pdf')],
    },
  ],
  track('fail', { reason: 'wrong file format', message: 'You have uploaded a wrong format.' }),
);

const wrongPan = stateView(
  states.wrongPan,
  [serverWarning],
  track('fail', { reason: 'Pan Missmatch/Invalid Period/Mutliple Pans' }, { mesage: `${parsing}.error` }),
);

const lockedText =
  'It seems your file is password protected or password provided is incorrect. Please enter your password for us to read the contents.';
const locked = stateView(
  states.isLocked,
  [warning(lockedText), passwordInput('Enter Password ')],
  track('fail', { reason: 'Password missing', mesage: lockedText }),
);

/** Opens the canvas on which the user adds the missing details. */
const lacksFunds = stateView(
  states.lacksFunds,
  [{ componentType: 'Loader', size: 'm' }],
  track('user-intervention-required', { reason: 'ISIN/Fund Type Missing' }),
  setData('taskId', `${parsing}.taskId`, 'PassedData'),
  setData('jsonKey', `${parsing}.jsonKey`, 'PassedData'),
  setData('reportFileType', `${parsing}.fileType`, 'PassedData'),
  call('KeepUnfinishedReport', `${file}.name`),
  navigate(Canvases.cgDocAdditionalDetails),
);

const failure: Component = {
  componentType: 'SimpleCard',
  condition: [hasFailed],
  components: [
    {
      componentType: 'View',
      style: { alignItems: 'center', gap: 12, marginBottom: 8 },
      components: [
        { componentType: 'Icon', iconName: 'error', iconType: 'error', size: 'xl' },
        text('We were not able to parse the file. Kindly try again', 'medium', { color: 'error', style: centred }),
      ],
    },
    { componentType: 'Button', label: 'Go back', actions: [goBackAction] },
  ],
  actions: on('Render', track('fail', { reason: 'Technical error or no response from server' })),
};

const readWhole = stateView(isReadWhole, [], makeAToast('Details parsed successfully'), track('success'), goBackAction);

const readInPart: Component = {
  ...stateView(
    isReadInPart,
    [
      text("There are COUNT rows which weren't parsed due to following reasons:", 'subtitle', {
        macros: [{ name: 'COUNT', dataKey: `${parsing}.failedRowsCount` }],
      }),
      {
        componentType: 'View',
        rendererType: 'View',
        components: [
          {
            componentType: 'View',
            style: { flexDirection: 'row', gap: 4 },
            components: [
              text('•', 'medium'),
              text(' REASON_TEXT', 'medium', {
                style: { flex: 1 },
                macros: [{ name: 'REASON_TEXT', dataKey: failedRows }],
              }),
            ],
          },
        ],
        actions: on('Render', { actionType: 'LoopedRender', iterationNode: failedRows }),
      },
    ],
    track('partial-success', { reason: 'some rows not parsed' }),
  ),
  style: { gap: 8, padding: 12, borderRadius: 8, backgroundColor: 'TagBG' },
};

const missingPan = stateView(
  states.missingPan,
  [serverWarning],
  track('user-intervention-required', { reason: 'PAN missing in personal info' }, { message: `${parsing}.error` }),
);

const footerButton = (label: string, condition: Condition, actions: Action[]): Component => ({
  componentType: 'Button',
  label,
  isfooter: true,
  condition: [condition],
  actions,
});

/** Uploads a broker's statement and shows the outcome. */
export const statementUpload = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: Canvases.capitalGainsDocumentUpload,
  minSupportedVersion: 23,
  header: getSimpleHeader('Upload Document'),
  context: {
    canvasConstants: [
      { name: screenState, value: State.NEW_UPLOAD },
      { name: isPasswordShown, value: false },
      { name: ignorePan, value: true },
    ],
  },
  components: [
    beingRead(hosts),
    newUpload,
    picked,
    wrongFormat,
    wrongPan,
    locked,
    lacksFunds,
    failure,
    readWhole,
    readInPart,
    missingPan,
    footerButton('Okay', isReadInPart, [goBackAction]),
    footerButton('Upload', states.isPicked, [upload]),
    footerButton('Re-upload', any(states.wrongFormat, states.wrongPan), [refreshCanvas]),
    { ...footerButton('Update', states.isLocked, [upload]), name: updateButton, disabled: true } as Component,
    footerButton('Confirm', states.missingPan, [confirm]),
  ],
});
