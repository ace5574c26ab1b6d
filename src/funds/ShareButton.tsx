import { EVENT_ICON_CLICKED } from '@/names/events';
import { Icon, Touchable } from '@/ui/kit';

/** The share button in the header of a list. */
export const ShareButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable
    accessibilityLabel="Share"
    hitSlop={12}
    onPress={onPress}
    trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Share' } }}
  >
    <Icon name="share-filled" size={18} type="highlight" />
  </Touchable>
);
