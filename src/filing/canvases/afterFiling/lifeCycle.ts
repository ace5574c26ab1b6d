import { call, navigate, on, trackAnalyticEvent, trackScreen } from '@/filing/blocks/actions';
import { nodeText, onPainted, text, withChevron } from '@/filing/blocks/cards';
import { any, equal, notEqual } from '@/filing/blocks/conditions';
import { assessmentYearString, trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { ItrTrackStep, TrackStatus } from '@/filing/enums';
import type { Hosts } from '@/filing/hosts';
import type { LifeCycleConfig } from '@/filing/intermediary/lifeCycle';
import { Canvases, names } from '@/filing/names';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { Standing } from '@/names/standing';
import type { Action, Canvas, Component, Condition, IconComponent } from '@/workflow/types';
import { hasEverified } from '../intermediary/nodes';
import { permanentInfo } from '../person/nodes';
import { downloadReport, REPORT_BUTTON } from './report';

const list = Canvases.lifeCycleReturnsList;
const tracker = Canvases.lifeCycleReturnsTracker;
const [fullName, pan] = [`${permanentInfo}.fullName`, `${permanentInfo}.pan`];

/** Card with the year and the name of the user. Further lines go between the two. */
const identityCard = (...more: Component[]): Component => ({
  componentType: 'SimpleCard',
  components: [
    text('Income Tax e-Filing', 'megaS'),
    text('AY AY_STR', 'medium', { macros: [{ name: 'AY_STR', dataKey: assessmentYearString.name }] }),
    ...more,
    text('FULL_NAME - PAN_ID', 'subtitle', {
      macros: [
        { name: 'FULL_NAME', dataKey: fullName },
        { name: 'PAN_ID', dataKey: pan },
      ],
    }),
  ],
});

/** The tax office's activity codes for each step. */
export const activityCodes: LifeCycleConfig = {
  configCodes: [
    {
      step: ItrTrackStep.EFILE,
      successCodes: ['999'],
      inProgressCodes: [],
      notInitiatedCodes: [],
      errorCodes: ['21', '44'],
    },
    {
      step: ItrTrackStep.EVERIFY,
      successCodes: ['997', '996', '1'],
      inProgressCodes: [],
      notInitiatedCodes: ['998'],
      errorCodes: ['8'],
    },
    {
      step: ItrTrackStep.RETURNS,
      successCodes: ['62', '63'],
      inProgressCodes: [],
      notInitiatedCodes: [],
      errorCodes: ['61', '50', '41', '5', '45'],
    },
    {
      step: ItrTrackStep.REFUND,
      successCodes: ['621'],
      inProgressCodes: ['62'],
      notInitiatedCodes: [],
      errorCodes: ['622', '624'],
    },
  ],
  errorCodeMsgMap: {
    21: 'Kindly follow the instructions as mentioned in the notice/communication sent by CPC, if already received. Else kindly wait to receive the same.',
    44: 'Pending for response to proposal of adjustment U/S 143(1)(a)',
    8: 'ITRV Rejected',
    61: 'ITR processed demand determined',
    50: 'PROCESSING OF ITR AND ISSUE OF REFUND KEPT ON HOLD TILL CONFIRMATION OF OUTSTANDING TAX ARREARS',
    41: 'Unprocess and Closed',
    5: 'Revised Return loaded due to Original is closed',
    45: 'PREPAID TAXES MATCHING FAILED. REFER DETAILS OF MISMATCH',
    622: 'Refund Unpaid',
    624: 'Refund Failed at CPC',
  },
};

const trackAgain = on('CameBack', call('LifeCycleTrackAgain', activityCodes));

const filings = `${names.eriLifeCycleResponse}.itrs`;
const hasOne = equal(`${names.eriLifeCycleResponse}.hasSingleFiling`, trueConstant.name);
const hasSeveral = notEqual(`${names.eriLifeCycleResponse}.hasSingleFiling`, trueConstant.name);
const fetchIs = (status: string): Condition => equal(names.eriLifeCycleStatus, `FETCH_${status}`);
const forEach = (iterationNode: string): Action[] => on('Render', { actionType: 'LoopedRender', iterationNode });

const kindOfFiling = (type: string, iconName: string): Component => ({
  componentType: 'Icon',
  iconName,
  condition: [equal(`${filings}.type`, type)],
});

const filingRow: Component = {
  componentType: 'View',
  style: { paddingVertical: 12 },
  components: [
    withChevron([
      {
        componentType: 'View',
        style: { flexDirection: 'row', alignItems: 'center', gap: 16 },
        components: [
          kindOfFiling('O', 'checkmark-circle-outline-thin'),
          kindOfFiling('R', 'revised-edit'),
          {
            componentType: 'View',
            style: { flex: 1, gap: 4 },
            components: [
              nodeText(`${filings}.title`, 'subtitle'),
              nodeText(`${filings}.subtitle`, 'lightSubtitle'),
              // Tells two revisions of the same day apart.
              text('Acknowledgement number MACRO', 'lightSubtitle', {
                tells: `${filings}.ackNumber`,
                macros: [{ name: 'MACRO', dataKey: `${filings}.ackNumber` }],
              }),
            ],
          },
        ],
      },
    ]),
  ],
  actions: [call('SetSelectedLifeCycleTrackInfo', true), trackScreen(tracker, list), navigate(tracker, true)],
};

/** The returns filed for this year. A single one opens by itself. */
export const lifeCycleReturnsList: Canvas = {
  componentType: 'Canvas',
  name: list,
  minSupportedVersion: 20,
  followsScreens: [hasEverified],
  actions: trackAgain,
  header: getSimpleHeader('IT Return Status Tracker'),
  context: {
    canvasConstants: [{ name: names.eriLifeCycleStatus, value: 'FETCH_NOT_INITIATED' }],
  },
  components: [
    identityCard(),
    onPainted(fetchIs('NOT_INITIATED'), call('LifeCycleTrackDetails', activityCodes)),
    {
      componentType: 'View',
      condition: [fetchIs('IN_PROGRESS')],
      style: { alignItems: 'center', gap: 16, paddingTop: 48 },
      components: [
        { componentType: 'Loader', name: 'fetch.lifecycle.loader', size: 'xl' },
        text('We are awaiting response from IT Portal, please wait...', 'medium', { style: { textAlign: 'center' } }),
      ],
    },
    {
      componentType: 'View',
      condition: [fetchIs('SUCCESS'), hasSeveral],
      components: [
        text('Choose Your Filing', 'heading'),
        text('You have done multiple filings, please choose the right filing to check the status.', 'lightSubtitle'),
        {
          componentType: 'SimpleCard',
          components: [
            {
              componentType: 'View',
              style: { gap: 0 },
              components: [
                filingRow,
                {
                  componentType: 'View',
                  condition: [notEqual(`${filings}.isLast`, trueConstant.name)],
                  style: { height: 1, backgroundColor: 'Border1' },
                  components: [],
                },
              ],
              actions: forEach(filings),
            },
          ],
        },
      ],
    },
    {
      componentType: 'View',
      condition: [fetchIs('SUCCESS'), hasOne],
      components: [
        onPainted(hasOne, call('SetSelectedLifeCycleTrackInfo', false), trackScreen(tracker, list), navigate(tracker)),
      ],
      actions: forEach(filings),
    },
    {
      componentType: 'SimpleCard',
      condition: [fetchIs('ERROR')],
      components: [
        {
          componentType: 'View',
          style: { flexDirection: 'row', gap: 12 },
          components: [
            { componentType: 'Icon', iconName: 'error', iconType: 'error' },
            nodeText(`${names.eriLifeCycleResponse}.error`, 'medium', { color: 'error', style: { flex: 1 } }),
          ],
        },
      ],
    },
  ],
};

const milestones = `${names.eriLifeCycleTrackDetails}.mileStones`;
const chosen = `${names.eriLifeCycleTrackDetails}.otherInfo`;
const isNotLast = notEqual(`${milestones}.isLast`, trueConstant.name);

/** False if the canvas was opened by a link. */
const isChosen = any(equal(`${chosen}.title`, 'Original Filing'), equal(`${chosen}.title`, 'Revised Filing'));

type Status = keyof typeof TrackStatus;

const { done, underWay, failed, toCome } = Standing;
const statusLooks: { [S in Status]: [icon: Partial<IconComponent> & { iconName: string }, strip: string] } = {
  SUCCESS: [{ iconName: done.icon, iconType: 'success', size: 20 }, done.color],
  IN_PROGRESS: [{ iconName: underWay.filled, iconType: 'processing', size: 16 }, underWay.color],
  FAILED: [{ iconName: failed.icon, iconType: 'error', size: 16 }, failed.color],
  NOT_INITIATED: [{ iconName: toCome.icon, size: 14 }, toCome.softColor],
};

/** Icon for the status of a step, and a line down to the next one. */
const rail: Component = {
  componentType: 'View',
  style: { width: 20, alignItems: 'center', gap: 4, paddingTop: 2 },
  components: Object.values(TrackStatus).flatMap((status): Component[] => {
    const [icon, backgroundColor] = statusLooks[status];
    const hasStatus = equal(`${milestones}.status`, status);
    return [
      { componentType: 'Icon', condition: [hasStatus], ...icon },
      {
        componentType: 'View',
        condition: [hasStatus, isNotLast],
        style: { flex: 1, width: 2, backgroundColor },
        components: [],
      },
    ];
  }),
};

const clicked = (label: string, header?: string) =>
  trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, label, ...(header ? { header } : null) });

/** The step offers this action. */
const offers = (target: string): Condition[] => [
  equal(`${milestones}.actionAvailable`, trueConstant.name),
  equal(`${milestones}.actionTarget`, target),
];

const link = (label: string, target: string, actions: Action[]): Component =>
  text(label, 'action', { color: 'primary', condition: offers(target), actions });

const stepText = (part: string, textType: 'tag' | 'lightSubtitle'): Component =>
  nodeText(`${milestones}.${part}`, textType, {
    condition: [notEqual(`${milestones}.${part}`, '--null')],
    ...(part === 'subtitle' ? { color: 'normal' as const } : null),
  });

/** Progress of one return, from its filing to the refund. */
export const lifeCycleReturnsTracker = ({ webSite }: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: tracker,
  canvasId: tracker,
  minSupportedVersion: 20,
  // The e-verification is done on another canvas.
  followsScreens: [hasEverified],
  listedOn: list,
  actions: trackAgain,
  header: getSimpleHeader('IT Return Status'),
  components: [
    identityCard(
      text('FIL_TITLE  |  ACK_DATE', 'tag', {
        condition: [isChosen],
        macros: [
          { name: 'FIL_TITLE', dataKey: `${chosen}.title` },
          { name: 'ACK_DATE', dataKey: `${chosen}.ackDate` },
        ],
        style: {
          alignSelf: 'flex-start',
          backgroundColor: 'InputBg',
          borderRadius: 4,
          paddingHorizontal: 8,
          paddingVertical: 4,
        },
      }),
    ),
    {
      componentType: 'SimpleCard',
      condition: [isChosen],
      components: [
        {
          componentType: 'View',
          style: { gap: 4 },
          components: [
            {
              componentType: 'View',
              style: { flexDirection: 'row', gap: 16 },
              components: [
                rail,
                {
                  componentType: 'View',
                  style: { flex: 1, gap: 4 },
                  components: [
                    nodeText(`${milestones}.title`, 'title'),
                    stepText('subtitle', 'tag'),
                    stepText('description', 'lightSubtitle'),
                    link('Learn More', 'learn-more-returns', [
                      clicked('Learn More', 'Returns in Progress'),
                      {
                        actionType: 'ExitSketch',
                        routeId: RouteNames.WEB_SCREEN,
                        routeParams: {
                          title: 'Learn More',
                          uri: `${webSite}/s/income-tax-processing`,
                          showRightViews: false,
                          ignoreBackAlert: true,
                        },
                      },
                    ]),
                    link('e-Verify Now', 'e-verify', [
                      clicked('e-verify now', 'e-Verification'),
                      navigate(Canvases.eVerifyClient),
                    ]),
                    {
                      componentType: 'Button',
                      name: REPORT_BUTTON,
                      label: 'Download Report',
                      buttonType: 'tertiary',
                      attributes: { trackPress: false },
                      condition: offers('download-efile-report'),
                      // Aligned with the texts above. A button's margins apply twice, to its frame and to its face.
                      style: { alignSelf: 'flex-start', marginLeft: -7, marginVertical: -4 },
                      actions: [clicked('Download Report', 'ITR e-Filing'), ...downloadReport('Downloading...')],
                    },
                    { componentType: 'View', condition: [isNotLast], style: { height: 28 }, components: [] },
                  ],
                },
              ],
            },
          ],
          actions: forEach(milestones),
        },
      ],
    },
    {
      componentType: 'Button',
      name: 'lifecycle.tracker.finalCta',
      label: 'Go Home',
      isfooter: true,
      // The return may have been opened from another tab than Home.
      actions: [{ actionType: 'ExitSketch', routeId: RouteNames.MAIN_ROUTE, routeParams: { path: 'home' } }],
    },
    {
      componentType: 'View',
      isfooter: true,
      style: { alignItems: 'center' },
      components: [
        text('', 'medium', {
          subTexts: [text('Need help? Refer '), text('FAQs', 'action', { color: 'primary' })],
        }),
      ],
      actions: [
        clicked('Need Help? Refer FAQs'),
        {
          actionType: 'ExitSketch',
          routeId: RouteNames.HELP_AND_SUPPORT_ROUTE,
          routeParams: { initialTab: 'tax', ignoreBackAlert: true },
        },
      ],
    },
  ],
});
