import { Container } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { StackHeader } from './StackHeader';

/** Stands in place of a screen whose code did not arrive. */
export function NotLoaded({ onReload }: { onReload: () => void }) {
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      <StackHeader title="" />
      <EmptyState
        action={{ label: 'Retry', onPress: onReload }}
        drawing="offline"
        is="failed"
        text="Check your connection and try again."
        title="This page could not be loaded"
      />
    </Container>
  );
}
