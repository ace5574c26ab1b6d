import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.mediumMargin,
    height: 44,
    borderRadius: DIMENS.radius8,
  },
});

export type SocialApp = 'whatsapp' | 'twitter' | 'facebook';

export const SocialButtonUtils = {
  getLabelAndColorByApp(app: string): { label: string; color: string } {
    if (app === 'whatsapp') return { label: 'Send', color: '#25D366' };
    if (app === 'twitter') return { label: 'Tweet', color: '#1DA1F2' };
    return { label: 'Share', color: '#1877F2' };
  },
};

interface SocialShareButtonProps {
  socialApp: SocialApp;
  onClick: (app: SocialApp) => void;
  style?: StyleProp<ViewStyle>;
}

export function SocialShareButton({ socialApp, onClick, style }: SocialShareButtonProps) {
  const { label, color } = SocialButtonUtils.getLabelAndColorByApp(socialApp);
  return (
    <Touchable onPress={() => onClick(socialApp)} style={[styles.face, { backgroundColor: color }, style]}>
      <Icon color={Color.BG} name={socialApp} size={20} />
      <TextView color={Color.BG} type={TextType.Action}>
        {label}
      </TextView>
    </Touchable>
  );
}
