import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { signInRoute } from '@/app/session/signInRoute';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { SKIP_FOR_NOW_CLICKED, USER_CONSENT } from '@/names/storageKeys';
import { TextType } from '@/names/textTypes';
import { retrieveData, storeData } from '@/services/storage';
import { Button, TextView } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { Pager } from '@/ui/widgets/Pager';
import { PagerDots } from '@/ui/widgets/PagerDots';
import { AuthPromptBottomSheet } from '@/ui/widgets/sheets';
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

const PICTURE_HEIGHT = 264;

const styles = StyleSheet.create({
  top: { flexDirection: 'row', justifyContent: 'flex-end' },
  pages: { flex: 1 },
  slide: { flex: 1, paddingHorizontal: DIMENS.largePadding, justifyContent: 'center' },
  picture: {
    height: PICTURE_HEIGHT,
    flexShrink: 1,
    justifyContent: 'center',
    alignItems: 'center',
    marginBottom: DIMENS.margin32,
  },
  text: { marginVertical: DIMENS.mediumMargin, minHeight: 78 },
  dots: { paddingHorizontal: DIMENS.largePadding },
  foot: { padding: DIMENS.padding },
});

/** The first screen for a visitor. It can be skipped without an account; signing up needs consent to the terms. */
export default function IntroAnimations() {
  const navigation = useNavigation();
  const [current, setCurrent] = useState(0);
  const [isAsking, setAsking] = useState(false);
  // On a small phone, the texts leave less room for the pictures.
  const [pictureHeight, setPictureHeight] = useState(PICTURE_HEIGHT);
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
  const foot = useFootBar();

  return (
    <Page>
      <View style={styles.top}>
        <Button block={false} label="Skip" mode="text" onPress={lookAround} />
      </View>
      <Pager onPage={setCurrent} page={current} style={styles.pages}>
        {SLIDES.map(({ Picture, title, text }) => (
          <View key={title} style={styles.slide}>
            <View
              aria-hidden
              onLayout={({ nativeEvent }) => setPictureHeight(nativeEvent.layout.height)}
              style={[styles.picture, { transform: [{ scale: pictureHeight / PICTURE_HEIGHT }] }]}
            >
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
      </Pager>
      <PagerDots count={SLIDES.length} page={current} style={styles.dots} />
      <View ref={foot} style={styles.foot}>
        <Button isHuge label="Get started" onPress={begin} />
      </View>
      <AuthPromptBottomSheet onClose={() => setAsking(false)} open={isAsking} />
    </Page>
  );
}
