import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetPendingActionsQuery, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSignOut } from '@/app/session/useSignOut';
import { Color } from '@/names/colors';
import { RatingLazyPoint } from '@/names/enums';
import { EVENT_API_RESPONSE, EVENT_SHARE_OPTION_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { useIsMobileVerifiedFetch } from '@/onboarding/useIsMobileVerifiedFetch';
import { InAppUpdateModuleModule } from '@/platform/nativeModules';
import { opener } from '@/platform/opener';
import { share } from '@/platform/share';
import { recordEvent, setProfileAttributes } from '@/services/analytics';
import { yearDiff } from '@/services/dates';
import { isiOS } from '@/services/platformChecks';
import { remoteConfig } from '@/services/remoteConfig';
import { settings } from '@/services/settings';
import { Divider, Icon, Loader, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { Page } from '@/ui/widgets/Page';
import { PreferenceItem } from '@/ui/widgets/PreferenceItem';
import { profileState } from './nextProfileStep';
import { ProfileUserHeader } from './ProfileUserHeader';
import { useAppVersion } from './useAppVersion';
import { showToast, useProfileSteps } from './useProfileSteps';

const styles = StyleSheet.create({
  head: { padding: DIMENS.padding },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: DIMENS.margin,
    marginBottom: DIMENS.mediumMargin,
    padding: DIMENS.padding,
    gap: DIMENS.marginMedium,
    borderRadius: DIMENS.radius8,
  },
  text: { flex: 1 },
  line: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.mediumMargin },
});

function SetupBanner({ onPress }: { onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touchable onPress={onPress} style={[styles.banner, { backgroundColor: theme[Color.ConrastBG] }]}>
      <Icon color={Color.ContrastText} name="errorRed" size={20} />
      <TextView color={Color.ContrastText} style={styles.text} type={TextType.Action}>
        Complete your account setup
      </TextView>
      <Icon color={Color.ContrastText} name="chevron-right" size={20} />
    </Touchable>
  );
}

async function shareApp() {
  const title = 'Hey, Checkout the Vontra app.';
  try {
    const { SHARE_PICTURE } = await import('./sharePicture');
    const message = remoteConfig().appShareConfig?.profileShareMessage ?? '';
    await share.open({ url: SHARE_PICTURE, message, title, subject: title });
  } catch (error) {
    return console.debug(error);
  }
  recordEvent({ eventName: EVENT_SHARE_OPTION_CLICKED });
  const { SHARE_OPTIONS: category } = InAppRatingUtils.constants.CATEGORIES;
  // The prompt waits for the home screen, because the user is now in the app that they share with.
  const trigger = { category, page: 'Profile', triggerPoint: 'App shared', lazyPoint: RatingLazyPoint.HOME_SCREEN };
  InAppRatingUtils.showRatingBottomSheet(trigger, true);
}

function updateApp(hasUpdate: boolean) {
  if (!hasUpdate) return showToast('App is at the latest update available', { duration: 3000 });
  const started = isiOS() ? opener.openLink(settings.APP_STORE_LINK) : InAppUpdateModuleModule?.startInAppUpdate(true);
  Promise.resolve(started).catch((error) => console.warn('Error occurred while trying to update ', error));
}

/** The user's profile: the account steps that are still open, settings, help and logout. */
export default function Profile() {
  const navigation = useNavigation();
  const signOut = useSignOut();
  const version = useAppVersion();
  const { isMobileVerified, isKnown } = useIsMobileVerifiedFetch();
  const details = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const pending = useGetPendingActionsQuery({ fetchPolicy: 'cache-and-network' });

  const user = { userDetails: details.data?.userDetails, pendingActions: pending.data?.pendingActions };
  const state = profileState(user, isMobileVerified);
  const { complete, openDetails } = useProfileSteps(user, isMobileVerified);
  const person = user.userDetails?.entity?.userPersonalDetails;

  useEffect(() => {
    if (!person) return;
    const { city, gender, dateOfBirth } = person;
    setProfileAttributes({ city, gender, age: dateOfBirth ? yearDiff(dateOfBirth) : null });
  }, [person]);

  const hasFailed = !details.loading && !user.userDetails?.entity;
  useEffect(() => {
    if (!hasFailed) return;
    const extraInfo = { api: 'User Details', status: 'Failed', message: 'Failed to load user details' };
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { ...extraInfo, error: details.error?.message } });
  }, [hasFailed]);

  // A new user has no `entity` yet, but still needs the settings and the logout.
  if (hasFailed && !user.userDetails)
    return <ErrorLoadingPage onReload={() => details.refetch().catch(console.debug)} />;
  const hasAllAnswers = isKnown && (pending.data || pending.error);
  if (!user.userDetails || !hasAllAnswers) return <Loader />;

  const logOut = async () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Logout' } });
    await signOut();
    showToast('Logged out successfully', { position: 'top' });
  };
  const open = (route: Parameters<typeof navigation.navigate>[0]) => () => navigation.navigate(route);
  return (
    <Page>
      <ScrollView>
        <View style={styles.head}>
          <ProfileUserHeader personalDetails={person} personalDetailsClickHandler={openDetails} />
        </View>
        {state.isPending ? <SetupBanner onPress={complete} /> : <Divider style={styles.line} />}
        <PreferenceItem
          iconLeft="userCircle"
          iconRight={state.isPending ? 'errorRed' : undefined}
          isProfilePending={state.isPending}
          largePadding
          onPress={open(RouteNames.ACCOUNT_DETAILS_ROUTE)}
          title="Account details"
        />
        <PreferenceItem iconLeft="settings" largePadding onPress={open(RouteNames.SETTINGS_ROUTE)} title="Settings" />
        <PreferenceItem
          iconLeft="lifebuoy"
          largePadding
          onPress={open(RouteNames.HELP_AND_SUPPORT_ROUTE)}
          title="Help and Support"
        />
        <PreferenceItem
          iconLeft="starHollow"
          largePadding
          onPress={open(RouteNames.GIVE_FEEDBACK_ROUTE)}
          title="Give us feedback"
        />
        <PreferenceItem iconLeft="share" largePadding onPress={shareApp} title="Share this app with your friends" />
        <PreferenceItem
          iconLeft="rocket"
          largePadding
          onPress={() => updateApp(version.hasUpdate)}
          subtitle={version.hasUpdate ? undefined : version.label}
          tag={version.hasUpdate ? 'Update Available' : undefined}
          title="App update"
        />
        <PreferenceItem
          chevron={false}
          iconLeft="logout"
          largePadding
          onPress={logOut}
          title="Logout"
          titleColor={Color.Primary}
        />
      </ScrollView>
    </Page>
  );
}
