import type { Hosts } from '@/filing/hosts';
import { names } from '@/filing/names';
import { EVENT_BUTTON_CLICKED, EVENT_ICON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { Action, ButtonComponent, Component, Condition, TextComponent } from '@/workflow/types';
import { goBackAction, replaceComponent, saveFailedToast, toggleVisibility, trackAnalyticEvent } from './actions';
import { text } from './cards';
import { entityIndex, fiscalYear } from './constants';

/** Asks before a record is deleted. `deleteHeaderItem` fills in the question and opens it. */
export const deleteIncomeAlert = (mutation: string): Component => ({
  componentType: 'ConfirmAlert',
  name: 'confirmDeleteElement',
  isHidden: true,
  title: 'Are you sure ?',
  trackingData: { extraInfo: { label: 'Are you sure?', header: mutation } },
  confirmDescription: text('', 'lightSubtitle', { name: 'confirmDelete' }),
  yesButton: {
    componentType: 'Button',
    name: 'deleteButton',
    label: 'Delete',
    actions: [
      {
        actionType: 'RunMutation',
        mutations: {
          name: mutation,
          returnValue: mutation === 'deleteDeduction80G' ? 'doneePAN' : 'count',
          arguments: [['index'], [entityIndex.name], [fiscalYear.name]],
        },
        onError: [saveFailedToast],
      },
      { actionType: 'UpdateButtonProp', componentName: 'deleteButton', fieldName: 'Disabled', value: true },
      goBackAction,
    ],
  },
  noButton: {
    componentType: 'Button',
    name: 'cancelButton',
    label: 'Cancel',
    buttonType: 'tertiary',
    actions: [toggleVisibility('confirmDeleteElement', false)],
  },
});

const DESKTOP_SHEET = 'ContinueOnDesktopBottomSheet';

/**
 * For sections that the app does not support: the user continues on the web site, or asks an expert. A page with fields
 * is saved before the sheet opens, since it says that all data is saved.
 */
export const continueOnDesktop = ({ webApi }: Hosts, path: string): Component => {
  const leave = (label: string, exit: Action): Action[] => [
    toggleVisibility(names.continueOnDesktopSheet, false),
    exit,
    trackAnalyticEvent({ eventName: EVENT_BUTTON_CLICKED, label, header: DESKTOP_SHEET }),
  ];
  return {
    componentType: 'BottomSheet',
    name: names.continueOnDesktopSheet,
    isHidden: true,
    closeOnDragDown: false,
    trackingData: { extraInfo: { label: DESKTOP_SHEET } },
    heading: [text('Continue on desktop', 'title')],
    content: [
      { componentType: 'Image', source: 'continueOnDesktop' },
      text(
        'The app doesn’t support some advanced sections at the moment. Don’t worry, all your data has been saved and will be available on web.',
        'lightSubtitle',
      ),
    ],
    footer: [
      {
        componentType: 'Button',
        label: 'Continue on website',
        attributes: { trackPress: false },
        actions: leave('Continue on website', {
          actionType: 'ExitSketch',
          routeId: RouteNames.ITR_WEB_VIEW,
          routeParams: { uri: webApi + path },
        }),
      },
      {
        componentType: 'Button',
        label: 'Get expert Assistance',
        buttonType: 'secondary',
        minSupportedVersion: 14,
        attributes: { trackPress: false },
        actions: leave('Get expert Assistance', {
          actionType: 'ExitSketch',
          routeId: RouteNames.ITR_MARKET_PLACE_ROUTE,
          routeParams: { title: 'Get Expert Assistance' },
        }),
      },
    ],
  };
};

/** An empty sheet that `helpBottomSheetSalary` fills. */
export const helpBottomSheet = (label: string): Component => ({
  componentType: 'BottomSheet',
  name: names.helpSheet,
  isHidden: true,
  trackingData: { extraInfo: { label: `${label}HelpBottomSheet` } },
  heading: [text('', 'title', { name: 'help-sheet-heading' })],
  content: [{ componentType: 'View', name: names.helpSheetContent, components: [] }],
});

/** Fills the help sheet with a heading and a content, and shows it. */
export const helpBottomSheetSalary = (heading: string, content: Component[], tracking: Action): Action[] => [
  replaceComponent(names.helpSheetContent, {
    componentType: 'View',
    name: names.helpSheetContent,
    components: content,
  }),
  replaceComponent('help-sheet-heading', text(heading, 'title', { name: 'help-sheet-heading' })),
  toggleVisibility(names.helpSheet, true),
  tracking,
];

export const helpIcon = (heading: string, content: Component[]): Component => ({
  componentType: 'View',
  label: `Help: ${heading}`,
  components: [{ componentType: 'Icon', iconName: 'info-outline', size: 's' }],
  actions: helpBottomSheetSalary(
    heading,
    content,
    trackAnalyticEvent({ eventName: EVENT_ICON_CLICKED, action: 'helpIcon', label: heading }),
  ),
});

/** Closes the help sheet. */
export const okayButton = (tracking?: Action): Component => ({
  componentType: 'Button',
  label: 'Okay',
  ...(tracking ? { attributes: { trackPress: false } } : null),
  actions: [...(tracking ? [tracking] : []), toggleVisibility(names.helpSheet, false)],
});

const closedByButtonsOnly = { closeOnDragDown: false, closeOnMaskTouch: false, closeOnPressBack: false };

interface MandatorySheet {
  name: string;
  /** Name in analytics. Default: `name`. */
  label?: string;
  heading: string;
  /** Stored values that the heading contains. */
  macros?: TextComponent['macros'];
  /** Name of the heading, for actions that change its text. */
  headingName?: string;
  /** Shows a warning icon before the heading. */
  isWarning?: boolean;
  condition?: Condition[];
  /** Default: true. Actions then open the sheet by its name. */
  isHidden?: boolean;
  isWait?: boolean;
  tellsEnd?: boolean;
  leave?: Action[];
  content: Component[];
  footer: Component[];
}

/**
 * A sheet that closes only by its own buttons: no drag, no tap beside it, no back button. The user can also leave a
 * long wait (`isWait`).
 */
export const mandatorySheet = ({
  name,
  label = name,
  heading,
  macros,
  headingName,
  isWarning,
  condition,
  ...sheet
}: MandatorySheet): Component => ({
  componentType: 'BottomSheet',
  name,
  isHidden: true,
  ...closedByButtonsOnly,
  ...(condition ? { condition } : null),
  trackingData: { extraInfo: { label } },
  heading: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center' },
      components: [
        ...(isWarning ? [{ componentType: 'Icon' as const, iconName: 'warning', iconType: 'error' as const }] : []),
        text(heading, 'title', {
          style: { flex: 1 },
          ...(headingName ? { name: headingName } : null),
          ...(macros ? { macros } : null),
        }),
      ],
    },
  ],
  ...sheet,
});

/** A button that first records its tap in analytics. `header` is the name of its sheet or screen there. */
export const trackedButton = (
  label: string,
  header: string,
  actions: Action[],
  more: Partial<ButtonComponent> = {},
  action?: string,
): ButtonComponent => ({
  componentType: 'Button',
  label,
  attributes: { trackPress: false },
  actions: [
    trackAnalyticEvent({ eventName: EVENT_BUTTON_CLICKED, label, header, ...(action ? { action } : null) }),
    ...actions,
  ],
  ...more,
});

/** Stays open until an action hides it by its name. The user can close it after a long wait. */
export const loadingBottomSheet = (name: string, label = 'Saving details...'): Component => ({
  componentType: 'BottomSheet',
  name,
  isHidden: true,
  ...closedByButtonsOnly,
  isWait: true,
  trackingData: { extraInfo: { label } },
  content: [{ componentType: 'Loader', size: 'm' }, text(label, 'subtitle')],
});

/** For users without a verified phone number. `VerifyMobileSummary` opens it. */
export const verifyMobileBottomSheet: Component = {
  componentType: 'BottomSheet',
  name: names.verifyMobileSheet,
  isHidden: true,
  heading: [
    {
      componentType: 'View',
      style: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
      components: [
        text('Verify Mobile Number', 'title'),
        {
          componentType: 'View',
          label: 'Close',
          components: [{ componentType: 'Icon', iconName: 'close' }],
          actions: [toggleVisibility(names.verifyMobileSheet, false)],
        },
      ],
    },
  ],
  content: [
    text('Your mobile number verification is pending. Do it now and get updates on your phone.', 'lightSubtitle'),
  ],
  footer: [
    {
      componentType: 'Button',
      label: 'Verify Now',
      actions: [
        toggleVisibility(names.verifyMobileSheet, false),
        { actionType: 'ExitSketch', routeId: RouteNames.MOBILE_VERIFICATION_ROUTE },
      ],
    },
  ],
};
