import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from './TextView';

export function SummaryRow({ title, value }: { title?: string; value?: string }) {
  return (
    <View style={{ flexDirection: 'row', width: '100%', padding: 10 }}>
      <TextView color={Color.Text3} style={{ width: '40%' }} type={TextType.Body1}>
        {title}
      </TextView>
      <TextView style={{ width: '60%', textAlign: 'right' }} type={TextType.Body1}>
        {value}
      </TextView>
    </View>
  );
}
