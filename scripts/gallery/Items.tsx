import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { ItemCard } from '@/ui/widgets/ItemCard';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';
import { ItemRow } from '@/ui/widgets/ItemRow';
import { LoadingPlaceholder } from '@/ui/widgets/Placeholder';
import { StatusTag } from '@/ui/widgets/StatusTag';
import { Exhibit } from './Exhibit';

const nothing = () => undefined;

export const Items = () => (
  <>
    <Exhibit is="StatusTag: done, wait, failed, plain, accent, strong, with an icon" row>
      <StatusTag is="done" label="Completed" />
      <StatusTag is="wait" label="Processing" />
      <StatusTag is="failed" label="Failed" />
      <StatusTag label="Imported" />
      <StatusTag is="accent" label="Direct" />
      <StatusTag is="strong" label="Pack SIP" />
      <StatusTag icon="information-outline" is="failed" label="Not Verified" />
    </Exhibit>
    <Exhibit is="ItemCard of a holding, with its placeholder">
      <ItemCard
        facts={[
          { caption: 'Current value', value: <Amount value={339668} /> },
          { caption: 'Invested', value: <Amount value={281580} /> },
          { caption: 'Absolute returns', value: <Change decimals={0} percent={20.63} sum={58088} /> },
        ]}
        hasChevron
        kind={['Equity', 'Direct', null, 'Large Cap']}
        name="Aravalli Large Cap Fund Direct Growth"
        onPress={nothing}
      />
    </Exhibit>
    <ItemPlaceholder hasKind />
    <Exhibit is="ItemCard of a SIP: status and what can be done at once">
      <ItemCard
        action={{ label: 'Resume SIP', onPress: nothing }}
        end={<StatusTag is="wait" label="Paused" />}
        facts={[
          { caption: 'Per month', value: <Amount value={8000} /> },
          { caption: 'Paused since', value: '2 May 2025' },
        ]}
        logoSize={24}
        name="Kaveri Short Duration Fund Direct Growth"
        onPress={nothing}
      />
    </Exhibit>
    <Exhibit is="ItemCard busy, with a badge and no facts">
      <ItemCard
        action={{ label: 'Verify Now', onPress: nothing, isBusy: true }}
        badge={<StatusTag icon="information-outline" is="failed" label="Not Verified" />}
        name="Lohit ELSS Tax Saver Fund"
      />
    </Exhibit>
    <Exhibit is="ItemRow, with its placeholder">
      <ItemRow end={<Change rate={14.6} />} kind={['Debt', 'Regular']} name="Malabar Top 100 Fund" onPress={nothing} />
      <ItemRow hasChevron name="Teesta Flexi Cap Fund" onPress={nothing} />
      <LoadingPlaceholder />
    </Exhibit>
  </>
);
