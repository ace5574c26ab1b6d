import { View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { BottomSheet, Button, TextView } from '@/ui/kit';

export const Sheet = () => (
  <>
    <TextView>Behind the sheet</TextView>
    <BottomSheet closeOnDragDown duration={0} open>
      <View style={{ padding: 16 }}>
        <TextView type={TextType.Headline4}>Please enter the OTP</TextView>
        <Button label="Verify" />
      </View>
    </BottomSheet>
  </>
);
