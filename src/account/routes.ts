import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { AppUpdateInfoParams } from './AppUpdateInfo';
import type { FaqRouteParams } from './help/Faq';
import type { FaqCategoriesParams } from './help/FaqCategories';
import type { HelpAndSupportParams } from './help/HelpAndSupport';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.APP_UPDATE_INFO]: AppUpdateInfoParams;
    [RouteNames.NOTIFICATIONS_ROUTE]: NoParams;
    [RouteNames.PROFILE_ROUTE]: NoParams;
    [RouteNames.PERSONAL_INFO_ROUTE]: NoParams;
    [RouteNames.SETTINGS_ROUTE]: NoParams;
    [RouteNames.HELP_AND_SUPPORT_ROUTE]: HelpAndSupportParams;
    [RouteNames.FAQ_ROUTE]: FaqRouteParams;
    [RouteNames.FAQ_CATEGORIES_ROUTE]: FaqCategoriesParams;
    [RouteNames.EMAIL_US_ROUTE]: NoParams;
    [RouteNames.GIVE_FEEDBACK_ROUTE]: NoParams;
    [RouteNames.GIVE_FEEDBACK_DONE_ROUTE]: NoParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.APP_UPDATE_INFO, screen: () => import('./AppUpdateInfo') },
  { name: RouteNames.NOTIFICATIONS_ROUTE, screen: () => import('./Notifications'), title: 'Notifications' },
  { name: RouteNames.PROFILE_ROUTE, screen: () => import('./profile/Profile'), title: 'Profile' },
  {
    name: RouteNames.PERSONAL_INFO_ROUTE,
    screen: () => import('./profile/PersonalInfoScreen'),
    title: 'Personal Details',
  },
  { name: RouteNames.SETTINGS_ROUTE, screen: () => import('./settings/Settings'), title: 'Settings' },
  { name: RouteNames.HELP_AND_SUPPORT_ROUTE, screen: () => import('./help/HelpAndSupport') },
  { name: RouteNames.FAQ_ROUTE, screen: () => import('./help/Faq') },
  { name: RouteNames.FAQ_CATEGORIES_ROUTE, screen: () => import('./help/FaqCategories') },
  { name: RouteNames.EMAIL_US_ROUTE, screen: () => import('./help/EmailUs'), title: 'Email us' },
  { name: RouteNames.GIVE_FEEDBACK_ROUTE, screen: () => import('./feedback/GiveFeedback') },
  {
    name: RouteNames.GIVE_FEEDBACK_DONE_ROUTE,
    screen: () => import('./feedback/FeedbackSubmitted'),
    hasNoHeader: true,
  },
];
