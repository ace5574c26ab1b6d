import { View } from 'react-native';
import type { Navigation } from '@/app/navigation/types';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { storeReview } from '@/platform/storeReview';
import { Illustration } from '@/ui/illustrations/Illustration';
import { DashboardEmptyStateIllustrtion } from '@/ui/illustrations/loadError';
import { Button, Container, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { fetchAndStoreFilingWorkflow } from './fetchWorkflow';

interface Way {
  label: string;
  onPress(): void;
}

function Notice({ text, ways: [first, second] }: { text: string; ways: [Way, Way?] }) {
  return (
    <Container>
      <View style={{ flex: 1, justifyContent: 'center' }}>
        <Illustration style={{ marginBottom: 20 }} width="100%" xml={DashboardEmptyStateIllustrtion} />
        <TextView color={Color.Text1} style={{ textAlign: 'center' }} type={TextType.Body}>
          {text}
        </TextView>
      </View>
      <View style={{ gap: DIMENS.mediumMargin }}>
        <Button {...first} style={{ margin: 0 }} />
        {second && <Button {...second} mode="text" style={{ margin: 0 }} />}
      </View>
    </Container>
  );
}

/** For a workflow that could not be fetched; leaving it tries again, for the next time. */
export const fetchWorkflowFailureScreen = (navigation: Pick<Navigation, 'goBack'>, sid: string) => (
  <Notice
    text="There was some difficulty in pulling your ITR details. Please retry after sometime."
    ways={[
      {
        label: 'Go Back',
        onPress() {
          fetchAndStoreFilingWorkflow(sid);
          navigation.goBack();
        },
      },
    ]}
  />
);

/** For a workflow that needs a newer app. */
export const updateNeededScreen = (navigation: Pick<Navigation, 'goBack'>) => (
  <Notice
    text="Please update the app to continue filing"
    ways={[
      { label: 'Update', onPress: () => void storeReview.openStorePage() },
      { label: 'Go back', onPress: () => navigation.goBack() },
    ]}
  />
);
