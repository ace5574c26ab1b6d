import type { Navigation } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import { logError } from '@/services/errors';

interface NextScreen {
  screen?: string;
  title?: string;
}

/** Does what the server has put behind a card. An action that this version does not know is reported. */
export async function onCardClicked(
  navigation: Pick<Navigation, 'push'>,
  action: string,
  nextScreen?: NextScreen | null,
): Promise<void> {
  if (action !== 'NEXT_SCREEN') return logError(new Error(`No card action is named "${action}".`));
  navigation.push(RouteNames.EXPANDED_CARD_ROUTE_02, { title: nextScreen?.title, screenName: nextScreen?.screen });
}
