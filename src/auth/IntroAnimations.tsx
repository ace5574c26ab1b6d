import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { signInRoute } from '@/app/signInRoute';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { SKIP_FOR_NOW_CLICKED, USER_CONSENT } from '@/names/storageKeys';
import { TextType } from '@/names/textTypes';
import { retrieveData, storeData } from '@/services/storage';
import { Button, Container, TextView } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AuthPromptBottomSheet } from '@/ui/widgets/AuthPromptBottomSheet';
import { FundsPicture, PassbookPicture, ReturnPicture } from './introPictures';

const SLIDES = [
  {
    Picture: FundsPicture,
    title: 'Know what you invest in',
    text: 'Find mutual funds, study what they hold and cost, and compare them side by side.',
  },
  {
    Picture: PassbookPicture,
    title: 'See what your money does',
    text: 'Every investment, SIP and order in one place, worked out to the rupee.',
  },
  {
    Picture: ReturnPicture,
    title: 'File your tax return yourself',
    text: 'Step by step, from your Form 16 to the acknowledgement.',
  },
];

const styles = StyleSheet.create({
  top: { flexDirection: 'row', justifyContent: 'flex-end' },
  slide: { paddingHorizontal: DIMENS.largePadding, justifyContent: 'center' },
  picture: { height: 264, justifyContent: 'center', alignItems: 'center', marginBottom: DIMENS.margin32 },
  text: { marginTop: DIMENS.mediumMargin, minHeight: 78 },
  dots: { flexDirection: 'row', gap: DIMENS.mediumMargin, paddingHorizontal: DIMENS.largePadding },
  dot: { height: 4, borderRadius: 2 },
  foot: { padding: DIMENS.padding },
});

function Dots({ count, current }: { count: number; current: number }) {
  const theme = useTheme();
  return (
    <View accessibilityLabel={`Page ${current + 1} of ${count}`} accessibilityRole="image" style={styles.dots}>
      {SLIDES.map(({ title }, place) => (
        <View
          key={title}
          style={[
            styles.dot,
            place === current
              ? { width: 24, backgroundColor: theme[Color.Text1] }
              : { width: 12, backgroundColor: theme[Color.Border2] },
          ]}
        />
      ))}
    </View>
  );
}

/** What a visitor sees first. Looking around needs no account; signing up needs the consent to the terms. */
export default function IntroAnimations() {
  const navigation = useNavigation();
  const { width } = useWindowDimensions();
  const [current, setCurrent] = useState(0);
  const [isAsking, setAsking] = useState(false);
  const isLeaving = useRef(false);

  const begin = async () => {
    const hasAgreed = await retrieveData(USER_CONSENT).catch(() => null);
    if (hasAgreed) navigation.navigate(signInRoute());
    else setAsking(true);
  };
  const lookAround = async () => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    await storeData(SKIP_FOR_NOW_CLICKED, 'true').catch(console.warn);
    isLeaving.current = false;
    navigation.navigate(RouteNames.APP_ROUTE);
  };

  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      <View style={styles.top}>
        <Button block={false} label="Skip" mode="text" onPress={lookAround} />
      </View>
      <ScrollView
        contentContainerStyle={{ height: '100%' }}
        horizontal
        onScroll={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / width))}
        pagingEnabled
        scrollEventThrottle={32}
        showsHorizontalScrollIndicator={false}
        style={{ flex: 1 }}
      >
        {SLIDES.map(({ Picture, title, text }) => (
          <View key={title} style={[styles.slide, { width }]}>
            <View aria-hidden style={styles.picture}>
              <Picture />
            </View>
            <TextView accessibilityRole="header" type={TextType.Headline2}>
              {title}
            </TextView>
            <TextView color={Color.Text3} style={styles.text}>
              {text}
            </TextView>
          </View>
        ))}
      </ScrollView>
      <Dots count={SLIDES.length} current={current} />
      <View style={styles.foot}>
        <Button isHuge label="Get started" onPress={begin} />
      </View>
      <AuthPromptBottomSheet onClose={() => setAsking(false)} open={isAsking} />
    </Container>
  );
}
