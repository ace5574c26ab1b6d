import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Drawing } from '@/ui/illustrations/Drawing';
import { DRAWING_NAMES } from '@/ui/illustrations/drawingXml';
import { Illustration } from '@/ui/illustrations/Illustration';
import { SvgImages } from '@/ui/illustrations/SvgImages';
import { TextView } from '@/ui/kit';

const Name = ({ children }: { children: string }) => (
  <TextView color={Color.Text4} type={TextType.Label2}>
    {children}
  </TextView>
);

/** The current family of drawings, then the older pictures, which don't change any more. */
export const Pictures = () => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12 }}>
    {DRAWING_NAMES.map((name) => (
      <View key={name}>
        <Drawing name={name} />
        <Name>{name}</Name>
      </View>
    ))}
    {Object.entries(SvgImages).map(([name, xml]) => (
      <View key={name}>
        <Illustration xml={xml} />
        <Name>{name}</Name>
      </View>
    ))}
  </View>
);
