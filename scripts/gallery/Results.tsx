import { View } from 'react-native';
import { ResultPage } from '@/ui/widgets/ResultPage';

const nothing = () => undefined;

/** In the app, each of these fills a screen. */
export const Results = () => (
  <View style={{ gap: 12, margin: -16 }}>
    <View style={{ height: 420 }}>
      <ResultPage
        is="done"
        text="The money reaches your bank within 5 business days."
        title="Redemption order placed"
        ways={[{ label: 'Done', onPress: nothing }]}
      />
    </View>
    <View style={{ height: 420 }}>
      <ResultPage is="waiting" text="You can close the app, we will tell you." title="Your bank has not answered yet" />
    </View>
    <View style={{ height: 460 }}>
      <ResultPage
        is="failed"
        text="Your units are as they were. You can try later or retry now."
        title="Switch Request Failed"
        ways={[
          { label: 'Retry Now', onPress: nothing },
          { label: 'Go to Dashboard', onPress: nothing },
        ]}
      />
    </View>
  </View>
);
