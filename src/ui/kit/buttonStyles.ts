import { StyleSheet } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';

export const buttonStyles = StyleSheet.create({
  /** For a text button that is aligned with the left edge of the text above it. */
  link: { margin: 0, alignSelf: 'flex-start', paddingHorizontal: 0 },
  btn: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  leftIconContainer: { paddingRight: DIMENS.mediumPadding },
  rightIconContainer: { paddingLeft: DIMENS.mediumPadding },
});
