/*
 * Builds the canvas on which the user picks a platform and then uploads a report, logs in at the
 * broker or goes on to enter a sale by hand. The platform records are put in the store as a
 * constant, filtered by the chosen class of assets and drawn as a grid. A tap calls
 * `SetSelectedPlatformInfo`, and the buttons and sheets read the choice from the keys under
 * `selected`. An upload goes through the sheet with instructions, which passes the platform on to
 * the upload canvas. A login takes its links either from the record or from a query. Opened
 * without a known class of assets, the canvas navigates to the capital gains entry instead.
 */
import {
  call,
  makeAToast,
  navigate,
  on,
  setData,
  toggleVisibility,
  trackAnalyticEvent,
  trackScreen,
  when,
} from '@/filing/blocks/actions';
import { nodeText, text } from '@/filing/blocks/cards';
import { equal, not, notEqual } from '@/filing/blocks/conditions';
import { entityIndex, fiscalYear, nullConstant, trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { CapitalAssetType, SupportedPlatformActions } from '@/filing/enums';
import type { Hosts } from '@/filing/hosts';
import { Canvases } from '@/filing/names';
import { EVENT_ICON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { Action, Canvas, Component, Condition } from '@/workflow/types';
import { baseEntity } from '../nodes';
import { assetType, isOfAsset, selected } from './nodes';
import { platformRecords } from './platforms';

/**
 * Names this canvas and also serves as the origin when `addByHand` tracks a change of screen.
 */
const from = Canvases.capitalGainEntryScreen;
/**
 * Holds the records of both classes of assets, so a platform that covers both is in it twice. The
 * grid must not loop over this list, or such platforms would appear two times.
 */
const allPlatforms = 'capitalGainEntry.platforms';
/**
 * Result of the `Filter` operation in the context. For mutual funds it keeps seven records: CAMS,
 * KFintech, Zerodha, ICICI, Groww, Orlin and 5paisa.
 */
const shownPlatforms = 'capitalGainEntry.suportedPlatforms';
/**
 * Used as the name of the sheet and also as a value in its tracking data, so renaming it changes
 * what is tracked.
 */
const uploadSheet = 'capitalGainEntry.uploadGuidelineSheet';
const growwSheet = 'capitalGains.growwGuidelineSheet';
/**
 * Null for a platform without steps. Each entry has the fields that `guideline` builds: `idx`,
 * `text`, `linkAvailable` and, if there is one, `link`.
 */
const guidelines = `${selected}.guidelines`;
const { EQUITY_SHARES, MUTUAL_FUNDS } = CapitalAssetType;

/**
 * Adds the class of assets to the given fields. It is spread last, so it would win over a field of
 * the same name. Values may be store keys, such as the name of the selected platform, or plain
 * labels.
 */
const tracking = (fields: { [name: string]: string }) => ({ extraInfo: { ...fields, assetType } });

/**
 * Only centres the content. The circle comes from the size and radius given at each use, the
 * radius being half the side: 40 with 20, or 20 with 10.
 */
const disc = { alignItems: 'center', justifyContent: 'center' };

/* What the user can do with the chosen platform */

const logins = `${baseEntity}.capitalGainApiComponents`;

/**
 * Takes store keys, not addresses. The action can therefore be built with the canvas, before the
 * user has chosen a platform or a query has delivered any links.
 */
const leaveForLogin = (uri: string, successUrl: string, failureUrl: string): Action => ({
  actionType: 'ExitSketch',
  routeId: RouteNames.CG_IMPORT_WEBVIEW_ROUTE,
  routeParams: { uri, successUrl, failureUrl, title: 'Login & Import', platform: `${selected}.mutationEnum` },
});
/**
 * Needs the links that `askForLogin` puts in the store, so it may be used only after that query
 * has succeeded: in its `onResult`, or in the Groww note that the result opens.
 */
const leaveForQueriedLogin = leaveForLogin(
  `${logins}.loginLink`,
  `${logins}.successActionLink`,
  `${logins}.failureActionLink`,
);

/**
 * The text has to match the `code` of Groww in the table of platforms, not its display name.
 */
const isGroww = equal(`${selected}.mutationEnum`, 'GROWW');

/**
 * Fetches the login links for the selected platform, then takes exactly one of two ways. Groww
 * first gets a note, whose button leaves with the links already fetched; any other platform leaves
 * for the login at once. If the query fails, a toast appears and the user stays on the canvas.
 */
const askForLogin: Action = {
  actionType: 'RunQuery',
  minSupportedVersion: 28,
  nodes: ['loginLink', 'successActionLink', 'failureActionLink'].map((link) => `${logins}.${link}`),
  args: [
    ['company', `${selected}.mutationEnum`],
    ['entityIndex', entityIndex.name],
    ['financialYear', fiscalYear.name],
  ],
  onResult: [...when(not(isGroww), leaveForQueriedLogin), ...when(isGroww, toggleVisibility(growwSheet, true))],
  onError: [makeAToast('Something went wrong. Please try again.')],
};

/**
 * For a second button the type "tertiary" is added. Otherwise null is spread, which adds no key,
 * and the button keeps its default look.
 */
const button = (label: string, actions: Action[], isSecond = false): Component => ({
  componentType: 'Button',
  label,
  ...(isSecond ? { buttonType: 'tertiary' } : null),
  trackingData: tracking({ selectedPlatform: `${selected}.name`, label }),
  actions,
});

/**
 * Opens the instructions only. The upload canvas is reached from the button in the footer of that
 * sheet.
 */
const showUpload = [toggleVisibility(uploadSheet, true)];
/**
 * Compares for equality, so UPLOAD_AND_IMPORT matches neither UPLOAD nor IMPORT and needs a block
 * of its own.
 */
const offers = (offer: string, components: Component[]): Component => ({
  componentType: 'View',
  condition: [equal(`${selected}.action`, offer)],
  style: { marginTop: 8 },
  components,
});

/**
 * At most one of the three blocks is shown. Groww gets both buttons, 5paisa only the login and
 * Zerodha only the upload. The two logins differ in their source: the combined block queries the
 * links first, while the import block uses the addresses stored with the record and needs no
 * query.
 */
const platformButtons: Component[] = [
  offers(SupportedPlatformActions.UPLOAD_AND_IMPORT, [
    { ...button('Login and import', [askForLogin]), minSupportedVersion: 28 },
    button('Upload P&L', showUpload, true),
  ]),
  offers(SupportedPlatformActions.IMPORT, [
    button('Login and import', [
      leaveForLogin(
        `${selected}.importUrls.triggerUrl`,
        `${selected}.importUrls.successUrl`,
        `${selected}.importUrls.failureUrl`,
      ),
    ]),
  ]),
  offers(SupportedPlatformActions.UPLOAD, [button('Upload P&L', showUpload)]),
];

/* The platforms */

const isChosen = equal(`${shownPlatforms}.name`, `${selected}.name`);
/**
 * The padding makes up for the border, so that a tile keeps its size when it is chosen: 2 + 6 or 1
 * + 7 is 8 on each side, which makes 52 around an image of 36. The grid draws it twice under
 * opposite conditions, so one of the two is visible. The choice is recognised by name, which
 * therefore has to be unique among the shown platforms.
 */
const logo = (condition: Condition, borderColor: string, borderWidth: number): Component => ({
  componentType: 'View',
  condition: [condition],
  style: { borderWidth, borderColor, borderRadius: 8, padding: 8 - borderWidth },
  components: [{ componentType: 'Image', sourceKey: `${shownPlatforms}.iconUrl`, style: { width: 36, height: 36 } }],
});

/**
 * The single child is a template that the loop repeats for each shown platform. Seven platforms in
 * five columns fill one row and put two tiles in the next. The tap passes no arguments to
 * `SetSelectedPlatformInfo`.
 */
const grid: Component = {
  componentType: 'View',
  rendererType: 'Grid',
  nCols: 5,
  // The horizontal padding of the screen and of the card.
  widthOffset: 64,
  components: [
    {
      componentType: 'View',
      style: { alignItems: 'center', gap: 4 },
      trackingData: tracking({ label: `${shownPlatforms}.name` }),
      components: [
        logo(isChosen, 'Primary', 2),
        logo(not(isChosen), 'Border1', 1),
        nodeText(`${shownPlatforms}.name`, 'caption', { attributes: { numberOfLines: 1 } }),
      ],
      actions: [call('SetSelectedPlatformInfo')],
    },
  ],
  actions: on('Render', { actionType: 'LoopedRender', iterationNode: shownPlatforms }),
};

/**
 * The extension and the MIME type both describe the file in the address, so all three have to
 * change together if the template gets another format.
 */
const downloadTemplate = ({ assets }: Hosts) => [
  call(
    'DownloadAsset',
    `${assets}/pelmor/excel/Tallix-Capital-Gain-Template-V5.xlsx`,
    'xlsx',
    'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    'Tallix Template',
  ),
  trackAnalyticEvent({ eventName: EVENT_TEXT_CLICKED, label: 'download tallix template' }),
];

/**
 * The sentence with the link is an empty text with three parts, which keeps the link inside the
 * running text. The spaces at the edges of the outer parts separate the words. The buttons stand
 * below the grid because they depend on the platform chosen there.
 */
const uploadOrImport = (hosts: Hosts): Component => ({
  componentType: 'SimpleCard',
  components: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center', gap: 12 },
      components: [
        {
          componentType: 'View',
          style: { ...disc, width: 40, height: 40, borderRadius: 20, backgroundColor: 'InputBg' },
          components: [{ componentType: 'Icon', iconName: 'person-color' }],
        },
        text('Upload P&L report or import', 'title', { style: { flex: 1 } }),
      ],
    },
    text('', 'lightSubtitle', {
      subTexts: [
        text('We accept reports from multiple platforms. You could also ', 'lightSubtitle'),
        text('download tallix template', 'subtitle', {
          color: 'primary',
          style: { textDecorationLine: 'underline' },
          actions: downloadTemplate(hosts),
        }),
        text(' and upload in bulk.', 'lightSubtitle'),
      ],
    }),
    { componentType: 'View', components: [], style: { height: 1, marginVertical: 8, backgroundColor: 'Border1' } },
    text('Choose a broker to continue', 'subtitle'),
    grid,
    ...platformButtons,
  ],
});

/**
 * Shown for one class of assets only, so of the two cards on the canvas at most one is visible.
 * The title is also the tracked label.
 */
const addByHand = (asset: string, title: string): Component => ({
  componentType: 'SimpleCard',
  condition: [isOfAsset(asset)],
  title,
  icon: 'piechart-colored',
  attributes: { type: 'navigation' },
  trackingData: tracking({ label: title }),
  actions: [navigate(Canvases.cgNewInput), trackScreen(Canvases.cgNewInput, from)],
});

/* How to get a report */

const header = 'Upload P&L bottomsheet';

/**
 * The tracked actions are listed before the one that hides the sheet. The Groww note passes none;
 * closing it this way does not start the login, even though the links have been fetched.
 */
const closeIcon = (sheet: string, ...tracked: Action[]): Component => ({
  componentType: 'View',
  label: 'Close',
  components: [{ componentType: 'Icon', iconName: 'close' }],
  actions: [...tracked, toggleVisibility(sheet, false)],
});

const hasLink = equal(`${guidelines}.linkAvailable`, trueConstant.name);
/**
 * Used alone for a plain step and as the first part of a step with a link. The condition is
 * therefore added where it stands alone and is not part of this constant.
 */
const stepText = nodeText(`${guidelines}.text`, 'lightSubtitle');

/**
 * The template for one instruction: its number in a circle, then one of two texts with opposite
 * conditions. Only the variant with a link reads `link`, a field that plain steps do not have.
 */
const step: Component = {
  componentType: 'View',
  style: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingVertical: 4 },
  components: [
    {
      componentType: 'View',
      style: { ...disc, width: 20, height: 20, borderRadius: 10, marginTop: 1, backgroundColor: 'Primary' },
      components: [nodeText(`${guidelines}.idx`, 'tag', { style: { color: 'CtaText1' } })],
    },
    { ...stepText, condition: [not(hasLink)], style: { flex: 1 } },
    text('', 'lightSubtitle', {
      condition: [hasLink],
      // Lets a long address wrap.
      style: { flex: 1, minWidth: 0 },
      subTexts: [
        stepText,
        nodeText(`${guidelines}.link`, 'lightSubtitle', {
          color: 'primary',
          style: { textDecorationLine: 'underline' },
          actions: [
            call('OpenLink', `${guidelines}.link`, true),
            trackAnalyticEvent({
              eventName: EVENT_TEXT_CLICKED,
              header,
              storeFields: { label: `${guidelines}.link`, selectedPlatform: `${selected}.name` },
            }),
          ],
        }),
      ],
    }),
  ],
};

/**
 * Hidden if the platform has no steps, as with Orlin. The loop sits on the inner view, so the
 * heading is drawn once and only the steps repeat.
 */
const howToFind: Component = {
  componentType: 'View',
  condition: [notEqual(guidelines, nullConstant.name)],
  style: { backgroundColor: 'BG27', borderRadius: 8, padding: 12 },
  components: [
    text('HOW TO FIND REPORT', 'subtitle'),
    {
      componentType: 'View',
      rendererType: 'View',
      style: { gap: 0 },
      components: [step],
      actions: on('Render', { actionType: 'LoopedRender', iterationNode: guidelines }),
    },
  ],
};

/**
 * Its footer hands the choice over to the upload canvas. Both values are written to `PassedData`
 * before the navigation, and `excelType` gets the server's code: KARVY for KFintech, not the name
 * on the screen. The sheet reads `url` and `desc` from the selection, while the platform records
 * call these fields `iconUrl` and `descText`, so a key cannot be carried over from one to the
 * other unchanged.
 */
const uploadGuideline: Component = {
  componentType: 'BottomSheet',
  name: uploadSheet,
  isHidden: true,
  trackingData: tracking({ selectedPlatform: `${selected}.name`, label: uploadSheet }),
  heading: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center', gap: 12 },
      components: [
        { componentType: 'Image', sourceKey: `${selected}.url`, style: { width: 40, height: 40 } },
        {
          componentType: 'View',
          style: { flex: 1, gap: 0 },
          components: [nodeText(`${selected}.name`, 'subtitle'), text('Upload P&L Report', 'lightSubtitle')],
        },
        closeIcon(uploadSheet, trackAnalyticEvent({ eventName: EVENT_ICON_CLICKED, label: 'X', header })),
      ],
    },
  ],
  content: [nodeText(`${selected}.desc`, 'lightSubtitle'), nodeText(`${selected}.actionText`, 'tag'), howToFind],
  footer: [
    {
      componentType: 'Button',
      label: 'Upload report',
      attributes: { ignoreAnalytics: true },
      trackingData: { extraInfo: { selectedPlatform: `${selected}.name`, header: uploadSheet } },
      actions: [
        toggleVisibility(uploadSheet, false),
        setData(`${selected}.name`, `${selected}.name`, 'PassedData'),
        setData('excelType', `${selected}.mutationEnum`, 'PassedData'),
        navigate(Canvases.capitalGainsDocumentUpload),
      ],
    },
  ],
};

/**
 * Opened only from the result of `askForLogin`, so the links are in the store when the user
 * confirms. The button hides the note and then leaves for the login without a second query.
 */
const growwNote: Component = {
  componentType: 'BottomSheet',
  name: growwSheet,
  isHidden: true,
  heading: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center' },
      components: [
        { componentType: 'Icon', iconName: 'info', iconType: 'processing' },
        text('Important Note', 'title', { style: { flex: 1 } }),
        closeIcon(growwSheet),
      ],
    },
  ],
  content: [
    text(
      'We are temporarily observing technical issues while Continuing with Google login with Groww.',
      'lightSubtitle',
    ),
    text('Please use Email id and Password to login for a seamless experience', 'lightSubtitle'),
  ],
  footer: [
    {
      componentType: 'Button',
      label: 'I understand',
      actions: [toggleVisibility(growwSheet, false), leaveForQueriedLogin],
    },
  ],
};

/** The user chooses how to enter the sales of the year: from a report, by a login at the broker, or by hand. */
export const sources = (hosts: Hosts): Canvas => ({
  componentType: 'Canvas',
  name: from,
  minSupportedVersion: 23,
  header: getSimpleHeader('Equity Shares'),
  context: {
    canvasConstants: [
      { name: allPlatforms, value: platformRecords(hosts) },
      // Resets the choice made for an earlier upload.
      { name: `${selected}.name`, value: null },
    ],
    operations: [
      {
        domain: 'List',
        operator: 'Filter',
        listNode: allPlatforms,
        subKey: 'asset',
        value: assetType,
        lambda: 'isEqual',
        resultKey: shownPlatforms,
      },
    ],
  },
  components: [
    {
      componentType: 'View',
      components: [],
      actions: on(
        'Render',
        // Opened by a link, the canvas has no class of assets.
        ...when(not(isOfAsset(EQUITY_SHARES, MUTUAL_FUNDS)), navigate(Canvases.cgEntry)),
        ...when(isOfAsset(MUTUAL_FUNDS), {
          actionType: 'UpdateComponentProp',
          componentName: 'header',
          fieldName: 'screenTitle',
          value: 'Mutual Funds',
        }),
      ),
    },
    uploadOrImport(hosts),
    addByHand(EQUITY_SHARES, 'Add manually equity share sale'),
    addByHand(MUTUAL_FUNDS, 'Add manually mutual fund sale'),
    uploadGuideline,
    growwNote,
  ],
});
