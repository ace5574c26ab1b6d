import { useEffect } from 'react';
import { View } from 'react-native';
import { Icon } from '@/ui/kit';
import { PopupMenu } from '@/ui/widgets/PopupMenu';

const nothing = () => undefined;

export function OpenMenu() {
  useEffect(() => {
    document.querySelector<HTMLElement>('[role=button]')?.click();
  }, []);
  return (
    <View style={{ alignItems: 'flex-end' }}>
      <PopupMenu
        accessibilityLabel="Menu"
        options={[
          { label: 'What is SIP+ ?', icon: 'information-outline', onPress: nothing },
          { label: 'Not to be had today', icon: 'clock', disabled: true, onPress: nothing },
          { label: 'Delete', icon: 'trash', isDangerous: true, onPress: nothing },
        ]}
      >
        <Icon name="menu-vertical" type="highlight" />
      </PopupMenu>
    </View>
  );
}
