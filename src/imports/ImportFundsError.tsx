import { View } from 'react-native';
import { Button, Header } from '@/ui/kit';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { EmailUs } from './EmailUs';

const TEXT =
  'Import external funds is currently under maintenance. Our team is working to improve the import funds for you. We will be live soon.';

/** Shown instead of the import screens while importing is switched off. */
export function ImportFundsError({ onPress }: { onPress: () => void }) {
  return (
    <Page>
      <Header elevated={false} onBackPress={onPress} showBackbutton title="Error Occured" />
      <View style={{ flex: 1 }}>
        <EmptyState drawing="offline" text={TEXT} title="Maintenance work in progress!" />
      </View>
      <FootBar>
        <Button
          label="I understand"
          onPress={onPress}
          style={{ margin: 0 }}
          trackingData={{ extraInfo: { label: 'I_understand' } }}
        />
        <EmailUs />
      </FootBar>
    </Page>
  );
}
