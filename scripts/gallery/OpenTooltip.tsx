import { useEffect } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { Tooltip } from '@/ui/widgets/Tooltip';

export function OpenTooltip() {
  useEffect(() => {
    document.querySelector<HTMLElement>('[role=button]')?.click();
  }, []);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <TextView type={TextType.Body}>Expense ratio</TextView>
      <Tooltip
        content={
          <TextView color={Color.ContrastText} type={TextType.Tag}>
            What the fund keeps of your money each year
          </TextView>
        }
      >
        <Icon name="information-outline" size={20} />
      </Tooltip>
    </View>
  );
}
