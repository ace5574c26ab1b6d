import { navigate, trackScreen } from '@/filing/blocks/actions';
import { onPainted, text } from '@/filing/blocks/cards';
import { all, any, equal, not, notEqual } from '@/filing/blocks/conditions';
import { filingStatusConstants, trueConstant } from '@/filing/blocks/constants';
import { getSimpleHeader } from '@/filing/blocks/headers';
import { Canvases } from '@/filing/names';
import { RouteNames } from '@/names/routes';
import type { Canvas } from '@/workflow/types';
import { filingStatusViews } from './afterFiling/filingStatusViews';

const state = 'user.baseEntity.myAccountState';
const isClientValid = 'user.baseEntity.dastrelClientDetails.isClientValid';
const isEfilingEnabled = 'configuration.isEfilingEnabled';

const isAttempted = any(equal(state, 'FILING_FAILED'), equal(state, 'FILING_DONE'));
/** The user can file from the app but is not registered for it yet. */
const isNewcomer = all(notEqual(isClientValid, trueConstant.name), equal(isEfilingEnabled, trueConstant.name));

/** First canvas: starts a return, or shows the outcome of its filing. */
export const entryScreen: Canvas = {
  componentType: 'Canvas',
  name: Canvases.entryScreen,
  minSupportedVersion: 29,
  followsScreens: true,
  header: getSimpleHeader('File your ITR'),
  context: {
    canvasConstants: filingStatusConstants,
  },
  components: [
    onPainted(all(not(isAttempted), isNewcomer), {
      actionType: 'ExitSketch',
      routeId: RouteNames.ITR_FILING_INTRO_SCREEN_V2_ROUTE,
      routeParams: { ignoreBackAlert: true },
      replaceRoute: true,
    }),
    {
      componentType: 'View',
      name: 'filingAttempted',
      condition: [isAttempted],
      style: { gap: 16 },
      components: filingStatusViews,
    },
    {
      componentType: 'SimpleCard',
      condition: [not(isAttempted), not(isNewcomer)],
      title: 'Your tax return',
      components: [
        text('Go through your details, income and deductions. You can stop at any time and go on later.'),
        {
          componentType: 'Button',
          label: 'Continue',
          actions: [
            trackScreen(Canvases.personalInfoDashboard, Canvases.entryScreen),
            navigate(Canvases.personalInfoDashboard, true),
          ],
        },
        text('Upload Form 16 to avoid manual entry', 'action', {
          color: 'cta',
          actions: [{ actionType: 'ExitSketch', routeId: RouteNames.UPLOAD_FORM16_ROUTE }],
        }),
      ],
    },
  ],
};
