import { EmptyState } from '@/ui/widgets/EmptyState';
import { Page } from '@/ui/widgets/Page';
import { useOfflineText } from '@/ui/widgets/useOfflineText';
import { StackHeader } from './StackHeader';

/** Shown instead of a screen whose code could not be loaded. */
export function NotLoaded({ onReload }: { onReload: () => void }) {
  const offline = useOfflineText(onReload);
  return (
    <Page>
      <StackHeader title="" />
      <EmptyState
        action={{ label: 'Retry', onPress: onReload }}
        drawing="offline"
        is="failed"
        text={offline ?? 'Check your connection and try again.'}
        title="This page could not be loaded"
      />
    </Page>
  );
}
