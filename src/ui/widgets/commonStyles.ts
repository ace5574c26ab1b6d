import { StyleSheet } from 'react-native';
import { COLORS } from '@/ui/theme/themeConfig';

/** Kept, although no screen uses them today: their colours do not follow the theme. */
export const commonStyles = StyleSheet.create({
  headerStyle: { height: 56, elevation: 0, backgroundColor: COLORS.white },
  container: { flex: 1 },
  heading: { color: COLORS.black, fontWeight: '700', fontSize: 18 },
  buttonText: { fontSize: 16, color: COLORS.white, fontWeight: '800' },
  primaryButton: { backgroundColor: COLORS.primary, justifyContent: 'center', alignItems: 'center' },
  disabledButton: { backgroundColor: '#E0D8F0', justifyContent: 'center', alignItems: 'center' },
  title: { fontWeight: 'bold', fontSize: 16, color: COLORS.black },
  subtitle: { fontWeight: 'bold', fontSize: 14, color: COLORS.black },
  caption: { fontWeight: '300', fontSize: 12, color: COLORS.gray },
  inputText: { color: COLORS.black, fontWeight: '900', fontSize: 26 },
  smallActionText: { fontSize: 10, color: COLORS.primary, fontWeight: '800' },
  normal: { color: COLORS.black, fontSize: 12 },
  medium: { color: COLORS.black, fontSize: 14 },
  mediumActionText: { fontSize: 14, color: COLORS.primary, fontWeight: 'bold' },
  lightSubtitle: { fontWeight: '300', fontSize: 14, color: COLORS.gray },
  label: { fontSize: 12, color: COLORS.mediumGray },
  mediumButton: { fontSize: 14, color: COLORS.white, fontWeight: '500' },
  smallButtonText: { fontSize: 12, color: COLORS.white, fontWeight: '300' },
  error: { color: COLORS.error, fontSize: 12 },
  divider: { height: 1, width: '100%' },
});
