import { Loader } from '@/ui/kit';
import { loadedLater } from '@/ui/kit/loadedLater';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';

export const HeaderWithoutFeed = loadedLater(() => import('./header/HeaderWithoutFeed'));

/** The cards come with the feed. A start asks for them early, and then draws them in one go with the main screen. */
export const HomeFeed = loadedLater(() => import('./HomeFeed'), { Waiting: Loader, Failed: ErrorLoadingPage });
