import { View } from 'react-native';
import { TextView } from '@/ui/kit';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { Exhibit } from './Exhibit';

const nothing = () => undefined;
const draw = (text: string) => <TextView>{text}</TextView>;

export const States = () => (
  <>
    <Exhibit is="EmptyState: empty">
      <EmptyState
        action={{ label: 'Start a SIP', onPress: nothing }}
        drawing="no-sips"
        text="A fixed amount, on a day you choose."
        title="No SIPs yet"
      />
    </Exhibit>
    <Exhibit is="EmptyState: failed">
      <EmptyState
        action={{ label: 'Try again', onPress: nothing }}
        drawing="went-wrong"
        is="failed"
        text="Your money is safe. Please try again."
        title="Your orders did not load"
      />
    </Exhibit>
    <Exhibit is="EmptyState: done">
      <EmptyState
        action={{ label: 'Verify now', onPress: nothing }}
        drawing="return-filed"
        is="done"
        text="Verify it by 21 Jul 2025 to make it count."
        title="Your return is filed"
      />
    </Exhibit>
    <Exhibit is="QueryView: loading, refreshing, failed">
      <QueryView query={{ loading: true }} waiting={<ItemPlaceholder />}>
        {draw}
      </QueryView>
      <QueryView query={{ data: 'What was there stays while newer data load', loading: true }}>{draw}</QueryView>
      <View>
        <QueryView query={{ loading: false, failed: true }}>{draw}</QueryView>
      </View>
    </Exhibit>
  </>
);
