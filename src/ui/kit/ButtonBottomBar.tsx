import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomBar } from './BottomBar';
import { Button } from './Button';
import { TextView } from './TextView';

export interface ButtonBottomBarProps {
  title?: string;
  subTitle?: string;
  disabled?: boolean;
  isBusy?: boolean;
  onPress?: () => void;
  trackingData?: TrackingData;
  trackCtaStatus?: boolean;
}

/** A bottom bar with a summary of what the user has chosen and the button "NEXT". */
export function ButtonBottomBar({ title, subTitle, trackCtaStatus = false, ...button }: ButtonBottomBarProps) {
  return (
    <BottomBar>
      <View
        style={{
          flexGrow: 1,
          flexDirection: 'row',
          alignItems: 'center',
          gap: DIMENS.mediumMargin,
          paddingHorizontal: DIMENS.padding,
          paddingVertical: DIMENS.smallPadding,
        }}
      >
        <View style={{ flex: 1 }}>
          {title ? (
            <TextView ellipsizeMode="tail" numberOfLines={1} type={TextType.H3}>
              {title}
            </TextView>
          ) : null}
          {subTitle ? (
            <TextView color={Color.Text3} numberOfLines={2} style={{ marginTop: 3 }} type={TextType.Body3}>
              {subTitle}
            </TextView>
          ) : null}
        </View>
        <View style={{ flex: 1 }}>
          <Button {...button} block label="NEXT" small style={{ margin: 0 }} trackCTAStatus={trackCtaStatus} />
        </View>
      </View>
    </BottomBar>
  );
}
