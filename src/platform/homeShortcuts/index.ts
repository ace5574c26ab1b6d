import * as QuickActions from 'expo-quick-actions';
import type { HomeShortcuts } from './types';

let opening = QuickActions.initial;

export const homeShortcuts: HomeShortcuts = {
  set: (shortcuts) =>
    QuickActions.setItems(shortcuts.map(({ title, icon, url }) => ({ id: title, title, icon, params: { url } }))),
  onChosen(listener) {
    const choose = (action?: QuickActions.Action) => {
      if (action?.params?.url) listener(String(action.params.url));
    };
    choose(opening);
    opening = undefined;
    const subscription = QuickActions.addListener(choose);
    return () => subscription.remove();
  },
};
