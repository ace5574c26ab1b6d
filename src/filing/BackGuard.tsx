import { useState } from 'react';
import { View } from 'react-native';
import { useBackButton } from '@/app/navigation/useBackButton';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

/** The phone's back button asks before it leaves a form. */
export function BackGuard({ onLeave }: { onLeave: () => void }) {
  const [isAsking, setAsking] = useState(false);
  useBackButton(() => {
    setAsking(true);
    return true;
  });
  return (
    <BottomSheet
      onClose={(reason) => {
        // An answer has closed it already, and it may be open again by now.
        if (reason === 'user') setAsking(false);
      }}
      open={isAsking}
    >
      <View accessibilityRole="alert" style={{ padding: DIMENS.padding, gap: DIMENS.margin }}>
        <TextView type={TextType.Headline3}>Leaving ITR Filing?</TextView>
        <View style={{ gap: DIMENS.mediumMargin }}>
          <Button label="No" onPress={() => setAsking(false)} style={{ margin: 0 }} />
          <Button
            label="Yes"
            mode="text"
            onPress={() => {
              setAsking(false);
              onLeave();
            }}
            style={{ margin: 0 }}
          />
        </View>
      </View>
    </BottomSheet>
  );
}
