import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import { GetAppShortcutsDocument } from '@/home/documents.generated';
import { homeShortcuts } from '@/platform/homeShortcuts';
import { opener } from '@/platform/opener';
import { isiOS } from '@/services/platformChecks';
import { settings } from '@/services/settings';

/** Used for what the server leaves out. */
const DEFAULTS = [
  { title: 'Dashboard', icon: 'Dashboard', path: '/dashboard' },
  { title: 'Tax Center', icon: 'Taxcenter', path: '/taxcenter-tab' },
  { title: 'Mutual Funds', icon: 'MutualFund', path: '/mutualfund-tab' },
];

/** On iOS a long press on the app's icon offers three shortcuts. Choosing one opens a link of the app. */
export function useHomeShortcuts() {
  const client = useApolloClient();
  useEffect(() => {
    if (!isiOS()) return;
    client
      .query({ query: GetAppShortcutsDocument, fetchPolicy: 'network-only' })
      .then(async ({ data }) => {
        const given = data?.appShortcuts?.data?.appShortcutsData;
        if (!given) return;
        const shortcuts = DEFAULTS.map(({ title, icon, path }, index) => ({
          title: given[index]?.title ?? title,
          icon,
          url: given[index]?.url ?? settings.BRANCH_LINK + path,
        }));
        await homeShortcuts.set(shortcuts);
      })
      .catch((error) => console.debug('shortcuts', error));
  }, [client]);

  useEffect(() => homeShortcuts.onChosen((url) => void opener.openLink(url).catch(console.debug)), []);
}
