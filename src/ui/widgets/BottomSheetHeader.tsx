import { View } from 'react-native';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';

export interface BottomSheetHeaderProps {
  text?: string;
  onClose?: () => void;
  textType?: TextType;
  extraTrackingInfo?: Record<string, unknown>;
}

/** The title row of a sheet with its close icon. */
export function BottomSheetHeader({
  text,
  onClose,
  textType = TextType.Action,
  extraTrackingInfo,
}: BottomSheetHeaderProps) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', marginTop: DIMENS.mediumMargin }}>
      <TextView accessibilityRole="header" style={{ flex: 1 }} type={textType}>
        {text}
      </TextView>
      <Touchable
        accessibilityLabel="Close"
        hitSlop={12}
        onPress={() => onClose?.()}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'X', header: text, ...extraTrackingInfo } }}
      >
        <Icon name="close" size={24} type="inactive" />
      </Touchable>
    </View>
  );
}
