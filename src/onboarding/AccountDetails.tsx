import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useGetPendingActionsQuery, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { openFromToast } from '@/app/navigation/flow';
import { useNavigation } from '@/app/navigation/useNavigation';
import { getRouteNameByKyc, type OnInfoSaved } from '@/app/user/accountDetails';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import { setProfileAttributes } from '@/services/analytics';
import { yearDiff } from '@/services/dates';
import { Divider, Loader } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';
import { PreferenceItem } from '@/ui/widgets/PreferenceItem';
import { accountChecklist, bankPrerequisite } from './accountChecklist';
import { NomineeNotice } from './NomineeNotice';
import { useIsMobileVerifiedFetch } from './useIsMobileVerifiedFetch';

const styles = StyleSheet.create({ content: { paddingBottom: DIMENS.largeMargin } });

const tagOf = (isPending: boolean) => (isPending ? 'Pending' : '');

/** Lists the parts of an investor's account and what each still lacks. They have to be completed in order. */
export default function AccountDetails() {
  const navigation = useNavigation();
  const theme = useTheme();
  const mobile = useIsMobileVerifiedFetch();
  const details = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  const actions = useGetPendingActionsQuery({ fetchPolicy: 'cache-and-network' });
  const isListed = useRef(false);

  const person = details.data?.userDetails?.entity?.userPersonalDetails;
  useEffect(() => {
    if (!person) return;
    const { city, gender, dateOfBirth } = person;
    setProfileAttributes({ city, gender, age: dateOfBirth ? yearDiff(dateOfBirth) : null });
  }, [person]);
  const isLoading = (details.loading && !details.data) || (actions.loading && !actions.data);
  if (isLoading && !isListed.current) return <Loader />;
  isListed.current = true;

  const user = { ...details.data, ...actions.data };
  const list = accountChecklist(user, mobile.isMobileVerified);
  const { isPending, isMobileVerified, hasInvested } = list;

  const onInfoSaved: OnInfoSaved = (step) => {
    if (step === 'bank' && list.needsMandate) navigateToCreateMandate({ navigate: navigation.replaceTop });
    else navigation.popTop();
  };
  const openMobile = (open = navigation.push) => open(RouteNames.MOBILE_VERIFICATION_ROUTE);
  const openPersonal = (open = navigation.push) => open(getRouteNameByKyc(user), { onInfoSaved });

  const showWarningToast = (kind: 'mobile' | 'personal', text: string) =>
    toast.show({
      text,
      backgroundColor: theme[Color.ConrastBG],
      buttonText: 'Update now',
      duration: 3000,
      onClose: (reason) => {
        if (reason !== 'user') return;
        if (kind === 'mobile') openMobile(openFromToast);
        else openPersonal(openFromToast);
      },
    });

  const onPersonal = () => {
    if (list.hasPersonalDetails) {
      return navigation.navigate(
        list.needsMoreKyc ? RouteNames.KYC_ADDITIONAL_DETAILS_ROUTE : RouteNames.PERSONAL_INFO_ROUTE,
      );
    }
    if (isMobileVerified) openPersonal();
    else showWarningToast('mobile', 'Please update mobile number first');
  };
  const onBank = () => {
    if (list.hasBank) {
      return navigation.navigate(
        RouteNames.BANK_AND_MANDATE_DETAILS_ROUTE,
        list.needsMandate ? { tabRedirect: 'mandate' } : {},
      );
    }
    const missing = bankPrerequisite(list);
    if (missing) showWarningToast(missing.kind, missing.text);
    else navigation.navigate(RouteNames.BANK_DETAILS_ROUTE, { onInfoSaved, origin: 'onboarding' });
  };
  /** Opens the nominee. If one is stored, only the verified number was missing. */
  const onVerified = () => {
    // Closes both screens: the number and its code.
    navigation.popTop(2);
    navigation.navigate(RouteNames.NOMINEE_DETAILS_ROUTE, { afterPhoneVerification: list.hasNominee });
  };
  const onNominee = () => {
    if (isMobileVerified || !hasInvested) return navigation.navigate(RouteNames.NOMINEE_DETAILS_ROUTE);
    navigation.navigate(RouteNames.MOBILE_VERIFICATION_ROUTE, { isSkipNowDisabled: true, onInfoSaved: onVerified });
  };

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        {isMobileVerified ? null : (
          <>
            <PreferenceItem onPress={() => openMobile()} tag={tagOf(true)} title="Mobile Number Verification" />
            <Divider />
          </>
        )}
        <PreferenceItem onPress={onPersonal} tag={tagOf(isPending.personal)} title="Personal details" />
        <Divider />
        <PreferenceItem onPress={onBank} tag={tagOf(isPending.bank)} title="Bank and mandate" />
        <Divider />
        {hasInvested ? (
          <>
            <PreferenceItem
              onPress={() => navigation.navigate(RouteNames.KYC_DETAILS_ROUTE_V2)}
              tag={tagOf(isPending.kyc)}
              title="KYC details"
            />
            <Divider />
          </>
        ) : null}
        <PreferenceItem onPress={onNominee} tag={tagOf(isPending.nominee)} title="Nominee details" />
        {hasInvested && isPending.nominee ? <NomineeNotice /> : null}
      </ScrollView>
    </Page>
  );
}
