import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { useGetUserDetailsAndPendingActionsQuery } from '@/api/documents/account.generated';
import { useAppConfig } from '@/app/appConfig';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useScreenFocus } from '@/app/navigation/useScreenFocus';
import { useStorageFetch } from '@/app/reading/useStorageFetch';
import type { SeenCard } from '@/home/feed/events';
import { useSeenCards } from '@/home/feed/useSeenCards';
import { RouteNames } from '@/names/routes';
import { AUTH_KEY } from '@/names/storageKeys';
import { raiseAnalyticsEvents } from '@/services/analytics';
import { openedLater } from '@/ui/kit/loadedLater';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { Page } from '@/ui/widgets/Page';
import { AuthPromptBottomSheet, PhoneVerificationBottomSheet } from '@/ui/widgets/sheets';
import { BottomNav } from '../BottomNav';
import { useFilingWarmUp, warmUpFiling } from './filingWarmUp';
import { NoticeBar } from './NoticeBar';
import { TabScreen } from './TabScreen';
import { TABS, tabOptions } from './tabs';
import { UpdateBar } from './UpdateBar';
import { useAbFlags } from './useAbFlags';
import { useAppUpdate } from './useAppUpdate';
import { useConsentCheck } from './useConsentCheck';
import { useFocusMessages } from './useFocusMessages';
import { useForegroundPushes } from './useForegroundPushes';
import { useInterruptedTasks } from './useInterruptedTasks';
import { useLeaving } from './useLeaving';
import { useLinks } from './useLinks';
import { useMandatoryActions } from './useMandatoryActions';
import { usePhoneNudge } from './usePhoneNudge';
import { useRatingSleep } from './useRatingSleep';
import { useTabs } from './useTabs';

/** Loaded on demand, since few users are asked. */
const TncBottomSheetForOldUsr = openedLater(() => import('../consents/TncBottomSheetForOldUsr'));

const personaOf = ({ analytics }: SeenCard) => ({
  personaType: analytics?.personaType ?? '',
  abValue: analytics?.abValue ?? '',
});

/** The main screen: four tabs, of which only the current one is mounted, and everything that runs for the whole app. */
export default function Main() {
  const navigation = useNavigation();
  const client = useApolloClient();
  const { setCurrentTab } = useAppConfig();
  const isFocused = useScreenFocus();
  const { value: token } = useStorageFetch<string | null>(AUTH_KEY, null);
  // Skipped until the first tab is rendered, since the query must not delay the user's portfolio.
  const isDrawn = useIsSlow(true, 0);
  const { data: user } = useGetUserDetailsAndPendingActionsQuery({ fetchPolicy: 'cache-and-network', skip: !isDrawn });
  // Known from the store, so that a visitor's early tap on a tab is not let through before the server responds.
  const isVisitor = token === null && !user?.userDetails;
  const tabs = useTabs();
  const nudge = usePhoneNudge({ isFocused, token });
  useLeaving({ ...tabs, isVisitor });
  useFocusMessages(isFocused, tabs.tab);
  useForegroundPushes();
  useSeenCards(isFocused, personaOf);
  const mandatory = useMandatoryActions(isFocused);
  useAbFlags(isFocused, tabs.tab);
  useRatingSleep(token);
  useFilingWarmUp(tabs.tab === TABS.taxCenter);
  useInterruptedTasks();
  const update = useAppUpdate();
  const terms = useConsentCheck(isFocused);
  const [isPrompted, setPrompted] = useState(false);
  useLinks(terms.hasAgreed || nudge.isWanted, {
    client,
    openTab: tabs.open,
    warmUpFiling,
  });

  const options = tabOptions(isVisitor);
  const chooseTab = (index: number) => {
    const chosen = options[index]?.routeName;
    if (chosen) {
      raiseAnalyticsEvents({ routeName: chosen }, { routeName: options[tabs.tab]?.routeName });
      setCurrentTab(chosen);
    }
    if (!isVisitor || index === TABS.home) tabs.choose(index);
    else setPrompted(true);
  };

  return (
    <Page>
      <TabScreen {...tabs} />
      <BottomNav currentIndex={tabs.tab} navOptions={options} onChangeIndex={chooseTab} />
      <UpdateBar {...update} />
      {nudge.isDue && update.state === 'updated' && (
        <NoticeBar
          action="Verify now"
          onAction={() => {
            nudge.dismiss();
            navigation.navigate(RouteNames.MOBILE_VERIFICATION_ROUTE);
          }}
          onClose={nudge.dismiss}
          text="Mobile verification pending!"
        />
      )}
      <PhoneVerificationBottomSheet onClose={mandatory.settle} open={mandatory.isPhoneAsked} />
      {!nudge.isWanted && <TncBottomSheetForOldUsr onAgreed={terms.agree} onRead={terms.read} open={terms.isDue} />}
      <AuthPromptBottomSheet onClose={() => setPrompted(false)} open={isPrompted} />
    </Page>
  );
}
