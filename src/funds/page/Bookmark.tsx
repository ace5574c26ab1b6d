import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { withSubject } from '@/app/messages/withSubject';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useWatchlist } from '@/funds/useWatchlist';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_TOAST_ACTION_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';
import { Icon, Spinner, Touchable } from '@/ui/kit';
import { PressGuard } from '@/ui/kit/PressGuard';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { useTheme } from '@/ui/theme/ThemeContext';

interface BookmarkProps {
  productId: number;
  name?: string | null;
}

const SIZE = 24;

const styles = StyleSheet.create({ busy: { width: SIZE, height: SIZE, justifyContent: 'center' } });

/** Adds the fund to the watchlist, or removes it. The icon changes once the server has accepted that. */
export function Bookmark({ productId, name }: BookmarkProps) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { isListed, add, remove } = useWatchlist('cache-first');
  const isOn = isListed(productId);
  const [isBusy, setBusy] = useState(false);
  const isSlow = useIsSlow(isBusy);

  const showToast = (text: string, action?: Pick<ToastOptions, 'buttonText' | 'onClose'>) =>
    toast.show({
      text: withSubject(navigation, name, text),
      bottomOffset: 100,
      duration: 4000,
      backgroundColor: theme[Color.ConrastBG],
      ...action,
    });
  const openWatchlist = (reason: string) => {
    if (reason !== 'user') return;
    recordEvent({ eventName: EVENT_TOAST_ACTION_CLICKED, extraInfo: { label: 'View', component: 'Bookmark' } });
    rootNavigation.push(RouteNames.WATCHLIST_ROUTE);
  };

  const press = async () => {
    const extraInfo = { label: 'Bookmark', value: isOn ? 0 : 1, productId, fundName: name };
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo });
    setBusy(true);
    const problem = await (isOn ? remove(productId) : add(productId));
    setBusy(false);
    if (problem) showToast(problem);
    else if (isOn) showToast('Fund removed from watchlist');
    else
      showToast('Fund added to watchlist.\nAdd more funds to compare.', { buttonText: 'View', onClose: openWatchlist });
  };

  return (
    <PressGuard does={isOn ? 'remove' : 'add'}>
      <Touchable accessibilityLabel="Watchlist" aria-pressed={isOn} disabled={isBusy} hitSlop={13} onPress={press}>
        {isSlow ? (
          <Spinner style={styles.busy} />
        ) : (
          <Icon name={isOn ? 'bookmarkCheck' : 'bookmarkPlusOutline'} size={SIZE} type="active" />
        )}
      </Touchable>
    </PressGuard>
  );
}
