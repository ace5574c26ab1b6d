import { StyleSheet, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { TEXT_STYLE } from '@/ui/theme/typography';

/** Styles of text fields and pop-up menus. */
export const inputStyles = StyleSheet.create({
  inputContainer: { paddingLeft: 4, borderRadius: 4 },
  input: { marginStart: 2, ...TEXT_STYLE.BODY },
  sideView: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    position: 'absolute',
    top: 0,
    marginVertical: 2,
  },
  inputErrorText: { marginTop: 10 },
  // Kept, although nothing uses them today.
  menuContainer: { borderRadius: 8, flex: 1, paddingVertical: DIMENS.smallPadding, alignItems: 'center' },
  menuItem: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: DIMENS.padding,
    paddingVertical: DIMENS.mediumPadding,
  },
  menuText: { marginLeft: DIMENS.mediumMargin },
  thumbnail: { width: 40, height: 40, borderRadius: 4, justifyContent: 'center' },
});

/** The box of a field without focus: filled, or a dashed outline if it cannot be edited. */
export const restingField = (theme: Record<ColorToken, string>, isEditable: boolean): ViewStyle =>
  isEditable
    ? { backgroundColor: theme[Color.InputBg], borderWidth: 1, borderColor: 'transparent' }
    : { borderWidth: 1, borderStyle: 'dashed', borderColor: theme[Color.Border2] };
