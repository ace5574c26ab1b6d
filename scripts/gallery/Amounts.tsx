import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { Amount } from '@/ui/widgets/Amount';
import { Change } from '@/ui/widgets/Change';
import { Exhibit } from './Exhibit';

export const Amounts = () => (
  <>
    <Exhibit is="Amount: as it comes, always two decimals, whole, ungrouped, tight, missing">
      <Amount value={1248360} />
      <Amount decimals={2} value="339667.9" />
      <Amount decimals={0} value={339667.9} />
      <Amount grouped={false} value={5000} />
      <Amount tight value={12500} />
      <Amount value={null} />
    </Exhibit>
    <Exhibit is="Change of your own money: gain, loss, stacked, sum alone, percentage alone, unchanged, missing">
      <Change percent={14.21} sum={155360} />
      <Change percent={-3.9} sum={-42610} />
      <Change isStacked percent={-3.9} sum={-42610} />
      <Change sum={1420.65} />
      <Change decimals={{ upTo: 2 }} percent={14.2} />
      <Change percent={0} sum={0} />
      <Change sum={undefined} />
    </Exhibit>
    <Exhibit is="Change of a fund: gain, loss, large, unchanged, missing" row>
      <Change rate={14.6} />
      <Change rate="-3.25" />
      <Change rate={14.62} type={TextType.Headline3} />
      <Change rate={-0.001} />
      <Change rate="N/A" />
    </Exhibit>
    <Exhibit is="An amount in a sentence never breaks after its sign">
      <View style={{ width: 170 }}>
        <TextView color={Color.Text2}>You can begin with ₹ 5,00,000 or with less</TextView>
      </View>
    </Exhibit>
  </>
);
