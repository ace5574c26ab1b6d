import { Loader } from '@/ui/kit';
import { loadedLater } from '@/ui/kit/loadedLater';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';

export const HeaderWithoutFeed = loadedLater(() => import('./header/HeaderWithoutFeed'));

/**
 * The content of the Home tab with the code of all cards. When the app starts, it is loaded ahead (`shell/screens.ts`),
 * so that it appears together with the main screen.
 */
export const HomeFeed = loadedLater(() => import('./HomeFeed'), { Waiting: Loader, Failed: ErrorLoadingPage });
