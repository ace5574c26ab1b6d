import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SCREEN_DETAILS } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Button, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { GradientV2 } from '@/ui/widgets/GradientV2';
import { ImageView } from '@/ui/widgets/ImageView';
import { Page } from '@/ui/widgets/Page';
import { Pager } from '@/ui/widgets/Pager';
import { INTRO_SLIDES_DATA } from './introSlides';

const COLORS = ['#D9A2DB', '#E777A3', '#4B49FF'];
/** The opacity (hexadecimal) of a dark layer on the gradient, on which white texts can be read. */
const SHADE_OPACITY = '80';

const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: DIMENS.margin },
  pages: { flex: 1, marginHorizontal: DIMENS.margin },
  picture: { height: 184, borderRadius: DIMENS.radius16 },
  title: { marginTop: DIMENS.largeMargin },
  description: { marginTop: DIMENS.marginMedium },
  dots: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: 26 },
  foot: { height: DIMENS.buttonHeight, margin: DIMENS.margin },
  button: { margin: 0, borderRadius: DIMENS.borderRadius },
});

interface IndicatorProps {
  radius: number;
  color: string;
  width: number;
  height: number;
}

const Indicator = ({ radius, color, width, height }: IndicatorProps) => (
  <View style={{ width, height, margin: 10, borderRadius: radius, backgroundColor: color }} />
);

type SlideProps = (typeof INTRO_SLIDES_DATA)[number];

function VirtualPortfolioIntroSlide({ title, description, imageUrl }: SlideProps) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  return (
    <ScrollView>
      <ImageView
        resizeMode="cover"
        source={{ uri: imageUrl[theme.currentTheme] }}
        style={[styles.picture, { width: width - 2 * DIMENS.margin }]}
      />
      <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline1}>
        {title}
      </TextView>
      <TextView style={styles.description} type={TextType.Subtitle1}>
        {description}
      </TextView>
    </ScrollView>
  );
}

function Slides({ page, onPage, onClose }: { page: number; onPage: (page: number) => void; onClose: () => void }) {
  const theme = useTheme();
  return (
    <>
      <View style={styles.head}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Virtual Portfolio
        </TextView>
        <Touchable accessibilityLabel="Close" darkBackground hitSlop={9} onPress={onClose} testID="icn_vp_cross">
          <Icon color={Color.Text1} name="close" size={30} />
        </Touchable>
      </View>
      <Pager gap={DIMENS.margin} onPage={onPage} page={page} style={styles.pages}>
        {INTRO_SLIDES_DATA.map((slide) => (
          <VirtualPortfolioIntroSlide key={slide.title} {...slide} />
        ))}
      </Pager>
      <View
        accessibilityLabel={`Page ${page + 1} of ${INTRO_SLIDES_DATA.length}`}
        accessibilityRole="image"
        style={styles.dots}
      >
        {INTRO_SLIDES_DATA.map(({ title }, index) =>
          index === page ? (
            <Indicator color={theme[Color.Text1]} height={6} key={title} radius={3} width={6} />
          ) : (
            <Indicator color={theme[Color.Text4]} height={4} key={title} radius={2} width={4} />
          ),
        )}
      </View>
    </>
  );
}

/** Explains the practice portfolio in a few slides. */
export function VirtualPortfolioIntro({ onIntroClosed }: { onIntroClosed: () => void }) {
  const theme = useTheme();
  const [page, setPage] = useState(0);
  const turn = (next: number) => {
    const slide = INTRO_SLIDES_DATA[next];
    if (!slide) return;
    const { title, description } = slide;
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo: { title, description } });
    setPage(next);
  };
  return (
    <GradientV2 colors={COLORS} endX={1} endY={1} startX={0} startY={0} style={styles.fill}>
      <Page style={{ backgroundColor: theme[Color.DarkBG] + SHADE_OPACITY }}>
        <AppStatusBar color={Color.StatusBarDark} />
        <Ground is="night">
          <Slides onClose={onIntroClosed} onPage={turn} page={page} />
        </Ground>
        <View style={styles.foot}>
          {page === INTRO_SLIDES_DATA.length - 1 ? (
            <Button
              label="Explore Now"
              labelColor={Color.Primary}
              onPress={onIntroClosed}
              style={[styles.button, { backgroundColor: theme[Color.BG] }]}
              testID="cta_explore_now"
            />
          ) : null}
        </View>
      </Page>
    </GradientV2>
  );
}
