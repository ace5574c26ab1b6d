import { navigate, trackAnalyticEvent, trackScreen } from '@/filing/blocks/actions';
import { nodeText, text } from '@/filing/blocks/cards';
import { any, equal, notEqual, platformCheck } from '@/filing/blocks/conditions';
import { filingStatusConstants, trueConstant } from '@/filing/blocks/constants';
import type { Hosts } from '@/filing/hosts';
import { Canvases, type CanvasName, names } from '@/filing/names';
import { season } from '@/filing/season';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { Action, Canvas, Component, Condition } from '@/workflow/types';
import { baseEntity } from '../nodes';
import { dobMisMatchCondition, nameMismatchCondition, panInvalidCondition } from './filingStatusViews';
import { downloadReport, REPORT_BUTTON } from './report';

const filing = `${baseEntity}.filingInfo`;
const accountState = `${baseEntity}.myAccountState`;
const from = Canvases.unifiedDashboard;
const onAndroid = platformCheck({ android: true });
const YEAR = `AY ${season.shortAssessmentYear}`;

const toPage = (title: string, uri: string): Action => ({
  actionType: 'ExitSketch',
  routeId: RouteNames.WEB_SCREEN,
  routeParams: { title, uri },
});

interface State {
  condition: Condition[];
  heading: Component;
  words: Component[];
  button: Component;
}

/** One state of the return: a heading, what it means, and the next step. */
const stateView = ({ condition, heading, words, button }: State): Component => ({
  componentType: 'View',
  condition,
  style: { gap: 12 },
  components: [heading, ...words, button],
});

const centred = { style: { textAlign: 'center' } };

const headingWithIcon = (words: string, icon: string, role: 'success' | 'error'): Component => ({
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  components: [
    { componentType: 'Icon', iconName: icon, iconType: role },
    text(words, 'title', { color: role, style: { flexShrink: 1 } }),
  ],
});

/** The label shrinks first, so that a long number stays whole. */
const row = (label: string, node: string): Component => ({
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 8 },
  components: [text(label, 'tag', { style: { flexShrink: 1 } }), nodeText(node, 'subtitle')],
});

const filed = stateView({
  condition: [equal(`${filing}.hasFiled`, trueConstant.name)],
  heading: headingWithIcon(`ITR filed for ${YEAR}`, 'checkmark-circle-filled', 'success'),
  words: [
    {
      componentType: 'SimpleCard',
      attributes: { type: 'summary' },
      components: [
        row('Acknowledgement Number:', `${filing}.acknowledgmentNumber`),
        row('Filed On:', `${filing}.filingDate`),
      ],
    },
  ],
  button: {
    componentType: 'Button',
    name: REPORT_BUTTON,
    label: 'Download Report',
    attributes: { trackPress: false },
    actions: downloadReport('Downloading ...'),
  },
});

/** The states in which the return is edited on the web site. */
function openStates({ webSite }: Hosts): Component[] {
  const edit = toPage('ITR Filing', `${webSite}/MyAccount/start`);
  const isAt = (...states: string[]) => any(...states.map((state) => equal(accountState, state)));

  const toFile = (condition: Condition, heading: string, label: string) =>
    stateView({
      condition: [condition, onAndroid],
      heading: text(heading, 'title', centred),
      words: [text('Easy and hassle free. It just takes 3 minutes.', 'medium', centred)],
      button: { componentType: 'Button', label, actions: [edit] },
    });
  const failed = (condition: Condition[], words: string) =>
    stateView({
      condition: [...condition, notEqual(`${filing}.hasFiled`, trueConstant.name)],
      heading: headingWithIcon('Your ITR filing was unsuccessful', 'error', 'error'),
      words: [text(words, 'medium', { ...centred, macros: [{ name: 'MACRO', dataKey: names.refusedDetail }] })],
      button: { componentType: 'Button', label: 'Edit Details', actions: [edit] },
    });
  const differs = 'does not match with the IT portal. Please correct your details and try again';

  return [
    toFile(isAt('RESUME_FILING'), `Resume ITR filing for ${YEAR}`, 'Continue Filing'),
    toFile(isAt('BRAND_NEW_USER', 'BRAND_NEW_USER_WB'), `File ITR for ${YEAR}`, 'Start Filing'),
    failed([nameMismatchCondition()], `Name: MACRO ${differs}`),
    failed([panInvalidCondition()], `PAN no. MACRO ${differs}`),
    failed([dobMisMatchCondition()], `DOB: MACRO ${differs}`),
    failed(
      [isAt('FILING_FAILED'), onAndroid],
      'Your previous filing attempt has failed. Please recheck your details and try e-filing again. You can also continue on desktop to complete your e-filing.',
    ),
  ];
}

const clicked = (action: string, label: string) => trackAnalyticEvent({ eventName: EVENT_CARD_CLICKED, action, label });

/** A card with its icon above its text. */
const tile = (icon: string, words: Component[], actions: Action[]): Component => ({
  componentType: 'SimpleCard',
  style: { flex: 1 },
  components: [
    {
      componentType: 'View',
      style: { alignItems: 'center', paddingVertical: 4 },
      components: [
        {
          componentType: 'View',
          style: {
            width: 40,
            height: 40,
            borderRadius: 20,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: 'InputBg',
          },
          components: [{ componentType: 'Icon', iconName: icon }],
        },
        ...words,
      ],
    },
  ],
  actions,
});

const eVerified = equal(`${filing}.hasEverified`, trueConstant.name);
const notEVerified = notEqual(`${filing}.hasEverified`, trueConstant.name);

const eVerifyCard = tile(
  'everify-itr',
  [
    {
      componentType: 'View',
      name: names.itrEverifyDone,
      condition: [eVerified],
      style: { flexDirection: 'row', alignItems: 'center', gap: 4 },
      components: [
        { componentType: 'Icon', iconName: 'checkmark-circle-filled', iconType: 'success', size: 's' },
        text('e-Verified', 'subtitle', { color: 'success' }),
      ],
    },
    {
      componentType: 'View',
      name: names.itrEverifyNotDone,
      condition: [notEVerified],
      components: [text('e-Verify ITR', 'subtitle')],
    },
  ],
  [
    clicked('e-VerifyCard', 'e-Verify ITR'),
    trackScreen(Canvases.eVerifyClient, from),
    navigate(Canvases.eVerifyClient, true),
  ],
);

interface NavigationCard {
  icon: string;
  title: string;
  action: string;
  onPress: Action[];
}

const navigationCard = ({ icon, title, action, onPress }: NavigationCard, more: Partial<Component> = {}): Component =>
  ({
    componentType: 'SimpleCard',
    attributes: { type: 'navigation' },
    icon,
    title,
    actions: [clicked(action, title), ...onPress],
    ...more,
  }) as Component;

const open = (canvas: CanvasName, screen: CanvasName = canvas): Action[] => [
  trackScreen(screen, from),
  navigate(canvas, true),
];

/** Status of this season's return, and what the user can do next. */
export const unifiedDashboard = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: from,
  minSupportedVersion: 22,
  context: {
    canvasConstants: filingStatusConstants,
  },
  components: [
    { componentType: 'Image', source: 'ItrDashboard', style: { height: 180 } },
    {
      componentType: 'View',
      style: { gap: 16 },
      components: [
        filed,
        ...openStates(hosts),
        { componentType: 'Image', source: 'CurveDivider', style: { height: 16 } },
        text('More actions for you', 'title'),
        {
          componentType: 'View',
          style: { flexDirection: 'row', gap: 16 },
          components: [
            eVerifyCard,
            tile(
              'itr-calculator',
              [text('Tax Calculator', 'subtitle')],
              [
                clicked('taxCalculatorCard', 'Tax Calculator'),
                toPage('Tax Calculator', `${hosts.webSite}/paytax/taxcalculatorembed?product=vontra`),
              ],
            ),
          ],
        },
        navigationCard(
          {
            icon: 'itr-tracker',
            title: 'IT Return status',
            action: 'itrLifeCycleTrackerCard',
            onPress: open(Canvases.lifeCycleReturnsList, Canvases.lifeCycleReturnsTracker),
          },
          { minSupportedVersion: 20, condition: [equal(`${filing}.hasFiledViaEri`, trueConstant.name)] },
        ),
        navigationCard({
          icon: 'itr-history',
          title: 'See past returns',
          action: 'itrHistoryCard',
          onPress: open(Canvases.itrHistory),
        }),
        navigationCard(
          {
            icon: 'transactions',
            title: 'My Orders',
            action: 'itrMarketPlaceOrdersCard',
            onPress: [
              {
                actionType: 'ExitSketch',
                routeId: RouteNames.ITR_WEB_VIEW,
                routeParams: { title: 'My Orders', uri: '/my_orders' },
              },
            ],
          },
          { minSupportedVersion: 14, condition: [onAndroid] },
        ),
      ],
    },
  ],
});
