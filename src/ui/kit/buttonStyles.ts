import { StyleSheet } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';

export const buttonStyles = StyleSheet.create({
  btn: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  leftIconContainer: { paddingRight: DIMENS.mediumPadding },
  rightIconContainer: { paddingLeft: DIMENS.mediumPadding },
});
