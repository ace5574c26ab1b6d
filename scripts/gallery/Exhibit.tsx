import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';

/** A component below a line that names it and its state. */
export function Exhibit({ is, row, children }: { is: string; row?: boolean; children: ReactNode }) {
  return (
    <View>
      <TextView color={Color.Text4} type={TextType.Label2}>
        {is}
      </TextView>
      <View style={row && { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>{children}</View>
    </View>
  );
}
