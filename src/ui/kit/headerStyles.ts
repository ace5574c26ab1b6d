import { StyleSheet } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';
import { COLORS } from '@/ui/theme/themeConfig';

export const headerStyles = StyleSheet.create({
  header: { backgroundColor: COLORS.white, alignItems: 'center' },
  rightViewsContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingRight: DIMENS.padding,
  },
});
