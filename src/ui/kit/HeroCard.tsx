import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Button } from './Button';
import { TextView } from './TextView';
import { useImageRetry } from './useImageRetry';

interface HeroCardProps {
  large: boolean;
  title?: string;
  subTitle?: string;
  overLine?: string;
  backgroundImage?: string;
  bottomCta?: { label?: string; description?: string; onPress?: () => void };
  onPress?: () => void;
}

const styles = StyleSheet.create({
  heroContainer: { height: 380, width: '100%' },
  imageBackground: { position: 'absolute', width: '100%', height: '100%' },
  bottomCtaContainer: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    padding: 10,
    flexDirection: 'row',
    alignItems: 'center',
  },
  hero2Title: { marginTop: 100, width: '50%' },
});

/** A picture that fills the card, with the title on it and one button at the bottom. */
export function HeroCard({ large, title, subTitle, overLine, backgroundImage, bottomCta, onPress }: HeroCardProps) {
  const theme = useTheme();
  const [tries, noteFailure] = useImageRetry(backgroundImage);
  return (
    <View style={styles.heroContainer}>
      {backgroundImage ? (
        <Image
          accessibilityLabel=""
          contentFit="cover"
          key={tries}
          onError={noteFailure}
          source={backgroundImage}
          style={styles.imageBackground}
        />
      ) : null}
      {overLine ? (
        <TextView color={Color.Text2} type={TextType.H3}>
          {overLine.toLocaleUpperCase()}
        </TextView>
      ) : null}
      <TextView style={large && styles.hero2Title} type={large ? TextType.Title2 : TextType.H1}>
        {title}
      </TextView>
      <TextView color={Color.Text3} type={TextType.Body1}>
        {subTitle}
      </TextView>
      {bottomCta ? (
        <View style={[styles.bottomCtaContainer, { backgroundColor: theme[Color.BG] }]}>
          <TextView style={{ width: bottomCta.label ? '60%' : '100%' }} type={TextType.Body1}>
            {bottomCta.description}
          </TextView>
          {bottomCta.label ? (
            <View style={{ width: '38%', marginLeft: '2%' }}>
              <Button label={bottomCta.label} mode="outlined" onPress={bottomCta.onPress ?? onPress} />
            </View>
          ) : null}
        </View>
      ) : null}
    </View>
  );
}
