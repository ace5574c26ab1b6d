import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TAB_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { BottomBar, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { TouchableV2 } from '@/ui/widgets/TouchableV2';

export interface TabOption {
  label: string;
  iconName: string;
  selectedIconName?: string;
  /** Its name in reports; empty for a tab that this user may not open. */
  routeName: string;
}

interface BottomNavProps {
  navOptions: readonly TabOption[];
  currentIndex?: number;
  onChangeIndex?: (index: number) => void;
}

export const TAB_BAR_HEIGHT = DIMENS.tabBarHeight;

export function BottomNav({ navOptions, currentIndex = 0, onChangeIndex }: BottomNavProps) {
  return (
    <BottomBar height={TAB_BAR_HEIGHT}>
      <View accessibilityRole="tablist" style={{ flexDirection: 'row' }}>
        {navOptions.map((option, index) => (
          <View key={option.label} style={{ flex: 1 }}>
            <Tab isCurrent={index === currentIndex} onPress={() => onChangeIndex?.(index)} option={option} />
          </View>
        ))}
      </View>
    </BottomBar>
  );
}

function Tab({ option, isCurrent, onPress }: { option: TabOption; isCurrent: boolean; onPress: () => void }) {
  const { label, iconName, selectedIconName } = option;
  return (
    <TouchableV2
      accessibilityRole="tab"
      aria-selected={isCurrent}
      onPress={onPress}
      style={{ height: TAB_BAR_HEIGHT, alignItems: 'center', justifyContent: 'center', paddingBottom: 12 }}
      trackingData={{ eventName: EVENT_TAB_CLICKED, extraInfo: { label } }}
    >
      <Icon
        name={(isCurrent && selectedIconName) || iconName}
        size={18}
        type={isCurrent ? 'active-tab' : 'inactive-tab'}
      />
      {label ? (
        <TextView color={isCurrent ? Color.ActiveIconTab : Color.InactiveIconTab} type={TextType.Tag}>
          {label}
        </TextView>
      ) : null}
    </TouchableV2>
  );
}
