import { EVENT_ICON_CLICKED } from '@/names/events';
import { Icon, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

/** The menu button at the right of a header. */
export const MenuButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable
    accessibilityLabel="Menu"
    onPress={onPress}
    style={{ padding: DIMENS.paddingMedium }}
    trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Menu' } }}
  >
    <Icon name="more-horiz" type="highlight" />
  </Touchable>
);
