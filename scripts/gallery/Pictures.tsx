import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Illustration } from '@/ui/illustrations/Illustration';
import { SvgImages } from '@/ui/illustrations/SvgImages';
import { TextView } from '@/ui/kit';

export const Pictures = () => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12 }}>
    {Object.entries(SvgImages).map(([name, xml]) => (
      <View key={name}>
        <Illustration xml={xml} />
        <TextView color={Color.Text4} type={TextType.Label2}>
          {name}
        </TextView>
      </View>
    ))}
  </View>
);
