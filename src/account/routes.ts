import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { AppUpdateInfoParams } from './AppUpdateInfo';
import type { FaqRouteParams } from './help/Faq';
import type { FaqCategoriesParams } from './help/FaqCategories';
import type { HelpAndSupportParams } from './help/HelpAndSupport';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.APP_UPDATE_INFO]: AppUpdateInfoParams;
    [R.NOTIFICATIONS_ROUTE]: NoParams;
    [R.PROFILE_ROUTE]: NoParams;
    [R.PERSONAL_INFO_ROUTE]: NoParams;
    [R.SETTINGS_ROUTE]: NoParams;
    [R.HELP_AND_SUPPORT_ROUTE]: HelpAndSupportParams;
    [R.FAQ_ROUTE]: FaqRouteParams;
    [R.FAQ_CATEGORIES_ROUTE]: FaqCategoriesParams;
    [R.EMAIL_US_ROUTE]: NoParams;
    [R.GIVE_FEEDBACK_ROUTE]: NoParams;
    [R.GIVE_FEEDBACK_DONE_ROUTE]: NoParams;
  }
}

export const routes = {
  [R.APP_UPDATE_INFO]: { reportedAs: 'AppUpdateScreen', screen: () => import('./AppUpdateInfo') },
  [R.PROFILE_ROUTE]: { reportedAs: 'ProfileScreen', screen: () => import('./profile/Profile'), title: 'Profile' },
  [R.PERSONAL_INFO_ROUTE]: {
    reportedAs: 'PersonalInfoScreen',
    screen: () => import('./profile/PersonalInfoScreen'),
    title: 'Personal Details',
  },
  [R.SETTINGS_ROUTE]: { reportedAs: 'Settings', screen: () => import('./settings/Settings'), title: 'Settings' },
  [R.HELP_AND_SUPPORT_ROUTE]: { reportedAs: 'HelpAndSupport', screen: () => import('./help/HelpAndSupport') },
  [R.FAQ_ROUTE]: { reportedAs: 'FAQ', screen: () => import('./help/Faq') },
  [R.EMAIL_US_ROUTE]: { reportedAs: 'ContactUs', screen: () => import('./help/EmailUs'), title: 'Email us' },
  [R.GIVE_FEEDBACK_ROUTE]: { reportedAs: 'GiveFeedbackScreen', screen: () => import('./feedback/GiveFeedback') },
  // Only the server leads to these.
  [R.NOTIFICATIONS_ROUTE]: {
    reportedAs: 'Notifications',
    screen: () => import('./Notifications'),
    title: 'Notifications',
  },
  [R.FAQ_CATEGORIES_ROUTE]: { reportedAs: 'FaqCategories', screen: () => import('./help/FaqCategories') },
  [R.GIVE_FEEDBACK_DONE_ROUTE]: {
    reportedAs: null,
    screen: () => import('./feedback/FeedbackSubmitted'),
    hasNoHeader: true,
  },
} satisfies RouteRows;
