import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Illustration } from '@/ui/illustrations/Illustration';
import { DashboardEmptyStateIllustrtion } from '@/ui/illustrations/loadError';
import { Container } from '@/ui/kit/Container';
import { useFootBar } from '@/ui/kit/footBars';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from './Page';
import { RetryButton } from './RetryButton';
import { useOfflineText } from './useOfflineText';

export interface ErrorLoadingPageProps {
  onReload?: () => void;
  /** For a screen that renders its own header: the user can go back. */
  header?: ReactNode;
  /** Replaces the error text, for example if the server has answered that the requested item does not exist. */
  text?: string;
}

/** Shown in place of a screen that failed to load. */
export function ErrorLoadingPage({ onReload, header, text }: ErrorLoadingPageProps) {
  const offline = useOfflineText(onReload);
  const foot = useFootBar();
  const failure = (
    <Container>
      <View style={{ flex: 1, justifyContent: 'center' }}>
        <Illustration style={{ flexShrink: 1 }} width="100%" xml={DashboardEmptyStateIllustrtion} />
      </View>
      <View ref={foot} style={{ marginBottom: DIMENS.margin }}>
        <TextView style={{ padding: DIMENS.mediumPadding, textAlign: 'center' }} type={TextType.H2}>
          Oh no!
        </TextView>
        <TextView color={Color.Text3} style={{ textAlign: 'center', marginBottom: DIMENS.largeMargin }}>
          {offline ?? text ?? 'Something went wrong.\nPlease try again.'}
        </TextView>
        <RetryButton label="Try again" onPress={onReload} />
      </View>
    </Container>
  );
  if (!header) return failure;
  return (
    <Page>
      {header}
      {failure}
    </Page>
  );
}
