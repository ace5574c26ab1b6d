import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useChangePasswordMutation, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { UNREACHABLE_TEXT, withReason } from '@/api/failure';
import { useOnReturn } from '@/api/onReturn';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { useSignOut } from '@/app/session/useSignOut';
import { useOwnEmail } from '@/app/user/useOwnEmail';
import { unlockPhone } from '@/bank/mandates/unlockPhone';
import { EVENT_API_ERROR, EVENT_API_RESPONSE, EVENT_TEXT_CLICKED, EVENT_TOGGLE_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { device } from '@/platform/device';
import { PhoneLockAuthenticationModule } from '@/platform/nativeModules';
import { toast } from '@/platform/toast';
import { recordEvent, recordPress } from '@/services/analytics';
import { isAndroid } from '@/services/platformChecks';
import { pause, whileSessionLasts } from '@/services/sessionSpan';
import { BottomSheet, Divider, Loader, Switch, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';
import { PreferenceItem } from '@/ui/widgets/PreferenceItem';
import { ProfileSettingsUtils } from '../profileSettings';
import { ChangePasswordCompoent, NO_PASSWORDS } from './ChangePassword';

const CHANGED = 'Password has been changed successfully';
const UNKNOWN = 'We do not know yet whether your password was changed. Please try again in a moment.';
const EARLIER =
  'Your first change went through after all: the new password you chose then holds. Enter it as the old one to change it again.';
/** Time to read the success message before the app signs out. */
const SIGN_OUT_AFTER_MS = 1000;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.padding },
  title: { flex: 1 },
});

const Line = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.line}>
    <TextView style={styles.title} type={TextType.Headline4}>
      {title}
    </TextView>
    {children}
  </View>
);

const lockNotKept = (isEnabled: boolean) =>
  `App Lock is still ${isEnabled ? 'on' : 'off'}: your phone could not save the change. Please free some storage, then try again.`;

/** Switches the app lock after the user has unlocked the phone. Hidden if the phone has no lock of its own. */
function AppLock() {
  const [isSecure, setSecure] = useState(false);
  const [isEnabled, setEnabled] = useState(ProfileSettingsUtils.inMemoryCache.isAppLockEnabled ?? false);
  const checkPhoneLock = () => {
    if (isAndroid()) PhoneLockAuthenticationModule.checkIfDeviceIsSecure().then(setSecure).catch(console.debug);
  };
  useEffect(() => {
    ProfileSettingsUtils.getIsAppLockEnabled().then(setEnabled).catch(console.debug);
    checkPhoneLock();
  }, []);
  // The user may have set up the phone's lock in its settings meanwhile.
  useOnReturn(checkPhoneLock);
  if (!isSecure) return null;

  const toggle = async () => {
    const answer = await unlockPhone().catch(() => 'refused' as const);
    if (answer !== 'unlocked') return;
    if (!(await whileSessionLasts(ProfileSettingsUtils.setIsAppLockEnabled(!isEnabled)))) {
      void ProfileSettingsUtils.setIsAppLockEnabled(isEnabled);
      return toast.show({ text: lockNotKept(isEnabled), type: 'danger' });
    }
    setEnabled(!isEnabled);
    recordPress({ eventName: EVENT_TOGGLE_CLICKED, extraInfo: { label: 'App Lock', value: !isEnabled } });
  };
  return (
    <>
      <Divider />
      <Line title="App Lock">
        <Switch accessibilityLabel="App Lock" onValueChange={toggle} value={isEnabled} />
      </Line>
    </>
  );
}

/** Only in test builds. */
function DarkMode() {
  const { currentTheme, toggleTheme } = useTheme();
  if (!/(staging|debug)$/.test(device.bundleId)) return null;
  return (
    <>
      <Divider />
      <Line title="Dark mode">
        <Switch accessibilityLabel="Dark mode" onValueChange={toggleTheme} value={currentTheme === 'dark'} />
      </Line>
    </>
  );
}

/** `isRight`: the old password was correct. `holds`: the new password, which may be that of an earlier request. */
function usePasswordChange(username: string | null | undefined) {
  const [changePassword] = useChangePasswordMutation({ fetchPolicy: 'no-cache' });
  const change = async (oldPassword: string, newPassword: string) => {
    const { data } = await changePassword({ variables: { username, oldPassword, newPassword } });
    return data?.changePassword.success === true;
  };
  return useSendOnce((old: string, next: string) => ({
    name: 'password',
    send: async () => ({ isRight: await change(old, next), holds: next }),
    /** After a lost response: the new password can only be changed to itself if it is already valid. */
    findResult: async () => ((await change(next, next)) ? { isRight: true, holds: next } : undefined),
  }));
}

/** Password, app lock and theme. */
export default function Settings() {
  const navigation = useNavigation();
  const signOut = useSignOut();
  const [isOpen, setOpen] = useState(false);
  const [typed, setTyped] = useState(NO_PASSWORDS);
  const email = useOwnEmail(useGetUserDetailsQuery().data?.userDetails?.entity?.userPersonalDetails);
  const { send, isBusy } = usePasswordChange(email);

  const showFailure = (text: string) => {
    const extraInfo = { api: 'Change Password', status: 'Failed', message: 'Failed to change password' };
    recordEvent({ eventName: EVENT_API_ERROR, extraInfo });
    toast.show({ text: withSubject(navigation, 'Password', text), type: 'danger', position: 'top', duration: 2000 });
  };
  const logOut = async () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Logout' } });
    await signOut();
    toast.show({ text: 'Logged out successfully', position: 'top', duration: 2000 });
  };
  /** Deletes the typed passwords, too. */
  const close = () => {
    setOpen(false);
    setTyped(NO_PASSWORDS);
  };
  /** The user's e-mail address, which the requests need, may not have loaded yet. */
  const showNotLoaded = () => toast.show({ text: UNREACHABLE_TEXT, type: 'danger', position: 'top' });
  const confirm = async (oldPassword: string, newPassword: string) => {
    if (!email) return showNotLoaded();
    // The next try begins with empty fields: typing must not add to hidden passwords.
    close();
    const outcome = await send(oldPassword, newPassword);
    if (needsNoMessage(outcome)) return;
    if (outcome.is === 'unknown') return toast.show({ text: UNKNOWN, position: 'top', duration: 5000 });
    if (outcome.is !== 'done') return showFailure(withReason('Operation failed', outcome.text));
    if (!outcome.answer.isRight) return showFailure('Wrong old password');
    if (outcome.answer.holds !== newPassword) return toast.show({ text: EARLIER, position: 'top', duration: 8000 });
    const extraInfo = { api: 'Change Password', status: 'Success', message: CHANGED };
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo });
    toast.show({ text: CHANGED, position: 'top', duration: 2000 });
    // The user signs in again with the new password. If they have left this screen, the app waits until they are back,
    // so as not to interrupt them.
    const logOutWhenFocused = () => navigation.whenFocused(() => void logOut());
    navigation.whenFocused(() => void pause(SIGN_OUT_AFTER_MS).then(logOutWhenFocused));
  };
  if (isBusy) return <Loader />;
  return (
    <Page>
      <PreferenceItem bold onPress={() => setOpen(true)} title="Change password" />
      <AppLock />
      <DarkMode />
      <BottomSheet
        closeOnDragDown
        onClose={close}
        open={isOpen}
        trackingData={{ extraInfo: { label: 'Change Password' } }}
      >
        {isOpen ? (
          <ChangePasswordCompoent
            confirmNewPasswordHandler={confirm}
            onForgotten={() => {
              // The next screen sends the reset link as soon as it opens, so it needs the address.
              if (!email) return showNotLoaded();
              close();
              const params = { email, shouldTriggerEmail: true };
              navigation.navigate(RouteNames.NEW_FORGOT_PASSWORD_ROUTE, params);
            }}
            onTyped={setTyped}
            typed={typed}
          />
        ) : null}
      </BottomSheet>
    </Page>
  );
}
