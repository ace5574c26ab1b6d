import { StyleSheet } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';

export const buttonStyles = StyleSheet.create({
  /** For a text button that begins where the text above it begins. */
  link: { margin: 0, alignSelf: 'flex-start', paddingHorizontal: 0 },
  btn: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  leftIconContainer: { paddingRight: DIMENS.mediumPadding },
  rightIconContainer: { paddingLeft: DIMENS.mediumPadding },
});
