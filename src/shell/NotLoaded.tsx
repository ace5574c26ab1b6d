import { EmptyState } from '@/ui/widgets/EmptyState';
import { Page } from '@/ui/widgets/Page';
import { StackHeader } from './StackHeader';

/** Stands in place of a screen whose code did not arrive. */
export function NotLoaded({ onReload }: { onReload: () => void }) {
  return (
    <Page>
      <StackHeader title="" />
      <EmptyState
        action={{ label: 'Retry', onPress: onReload }}
        drawing="offline"
        is="failed"
        text="Check your connection and try again."
        title="This page could not be loaded"
      />
    </Page>
  );
}
