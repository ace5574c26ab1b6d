import { createContext, useContext } from 'react';
import { Container } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { StackHeader } from './StackHeader';

/** Draws the screen around the caller anew, and loads what is missing of it. */
export const LoadAgain = createContext(() => {});

/** Stands in place of a screen whose code did not arrive. */
export function NotLoaded() {
  const loadAgain = useContext(LoadAgain);
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      <StackHeader title="" />
      <EmptyState
        action={{ label: 'Retry', onPress: loadAgain }}
        drawing="offline"
        is="failed"
        text="Check your connection and try again."
        title="This page could not be loaded"
      />
    </Container>
  );
}
