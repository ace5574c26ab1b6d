import { EmptyState } from '@/ui/widgets/EmptyState';
import { Page } from '@/ui/widgets/Page';
import { useOfflineText } from '@/ui/widgets/useOfflineText';
import { StackHeader } from './StackHeader';

interface Props {
  onReload: () => void;
}

/** Shown below the header of a screen whose code could not be loaded. */
export function NotLoaded({ onReload }: Props) {
  const offline = useOfflineText(onReload);
  return (
    <EmptyState
      action={{ label: 'Retry', onPress: onReload }}
      drawing="offline"
      is="failed"
      text={offline ?? 'Check your connection and try again.'}
      title="This page could not be loaded"
    />
  );
}

/** For a screen that brings its own header. */
export const NotLoadedPage = ({ onReload }: Props) => (
  <Page>
    <StackHeader title="" />
    <NotLoaded onReload={onReload} />
  </Page>
);
