import { useEffect, useRef, useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_BUTTON_CLICKED, EVENT_ICON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { device } from '@/platform/device';
import { InAppUpdateModuleModule } from '@/platform/nativeModules';
import { recordEvent } from '@/services/analytics';
import { isAndroid } from '@/services/platformChecks';
import { remoteDocument } from '@/services/remoteConfig';
import { settings } from '@/services/settings';

export type UpdateBarState = 'available' | 'downloading' | 'downloaded' | 'error' | 'updated';

export const UPDATE_BUTTONS: Record<UpdateBarState, string> = {
  available: 'Update',
  downloading: '',
  downloaded: 'Restart app',
  error: 'Retry',
  updated: '',
};

interface NewestVersion {
  /** Build number. */
  version: number;
  title?: string;
  description?: string;
  /** What is new; with it the update is offered on a screen of its own. */
  info?: string[];
  priority?: string;
}

const metadata = remoteDocument<{ appVersion: { android?: NewestVersion } }>(settings.REMOTE_CONFIG_META_KEY);

/** The newest version, if its priority is high enough and the store has it for this phone. */
async function offeredVersion(): Promise<NewestVersion | undefined> {
  const newest = metadata().values.appVersion?.android;
  if (!newest || !isAndroid() || !(newest.version > Number.parseInt(device.buildNumber, 10))) return undefined;
  if (newest.priority !== 'high' && newest.priority !== 'medium') return undefined;
  return (await InAppUpdateModuleModule?.isUpdateAvailable()) ? newest : undefined;
}

/** Offers a newer version of the app and follows its download to the restart. */
export function useAppUpdate() {
  const navigation = useNavigation();
  const [state, setState] = useState<UpdateBarState>('updated');
  // The update screen keeps the `proceed` that it was opened with, which must read the current state.
  const latest = useRef(state);
  latest.current = state;

  const download = () => {
    setState('downloading');
    Promise.resolve(InAppUpdateModuleModule?.startInAppUpdate(false))
      .then(() => setState('downloaded'))
      .catch(() => setState('error'));
  };

  const proceed = () => {
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: UPDATE_BUTTONS[latest.current] } });
    if (latest.current === 'downloading') return;
    if (latest.current !== 'downloaded') return download();
    setState('updated');
    InAppUpdateModuleModule?.installPendingAppUpdate();
  };

  const dismiss = () => {
    recordEvent({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Close', component: 'Update App Bar' } });
    setState('updated');
  };

  useEffect(() => {
    const updateAtOnce = () => {
      InAppUpdateModuleModule?.startInAppUpdate(true).catch(console.debug);
    };
    const check = async () => {
      if (isAndroid() && (await InAppUpdateModuleModule?.hasPendingAppUpdateInstalls())) setState('downloaded');
      const offer = await offeredVersion();
      if (!offer) return;
      const { title, description, info } = offer;
      const mandatory = offer.priority === 'high';
      if (info) {
        const updatePress = mandatory ? updateAtOnce : proceed;
        const params = { title, description, info, mandatory, updatePress };
        const open = mandatory ? navigation.replace : navigation.push;
        navigation.whenFocused(() => open(RouteNames.APP_UPDATE_INFO, params));
      } else if (mandatory) {
        updateAtOnce();
      } else {
        setState('available');
      }
    };
    const timer = setTimeout(() => check().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, []);

  return { state, proceed, dismiss };
}
