import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AspectImageView } from '@/ui/widgets/AspectImageView';
import { AssetImage } from '@/ui/widgets/AssetImage';
import type { StoryPage } from './types';

type Component = NonNullable<NonNullable<StoryPage['components']>[number]>;

const styles = StyleSheet.create({
  page: { flex: 1 },
  picture: { flex: 1 },
  fill: { width: '100%', height: '100%' },
  // The story's header and buttons lie over the page.
  components: { flexShrink: 1, paddingTop: 140, paddingBottom: 150 },
  // Where the window is too low for the whole page, the picture loses its upper and lower edge, and the texts stay.
  image: {
    flexShrink: 1,
    justifyContent: 'center',
    marginHorizontal: DIMENS.margin,
    marginBottom: DIMENS.margin40,
    borderRadius: DIMENS.radius16,
    overflow: 'hidden',
  },
  title: { margin: DIMENS.largeMargin, marginTop: 0 },
  text: { paddingHorizontal: DIMENS.largePadding },
  bullet: { flexDirection: 'row', marginHorizontal: DIMENS.margin28, marginBottom: DIMENS.tinyMargin },
  mark: { marginRight: DIMENS.mediumMargin, marginBottom: DIMENS.smallMargin },
  words: { flex: 1 },
});

export const Bullets = memo(function Bullets({ bullets }: { bullets: NonNullable<Component['bullets']> }) {
  return bullets.map(
    (bullet) =>
      bullet && (
        <View key={bullet.description} style={styles.bullet}>
          <TextView color={Color.Text2} style={styles.mark} type={TextType.Subtitle5}>
            •
          </TextView>
          <TextView color={Color.Text2} style={styles.words} type={TextType.Subtitle5}>
            {bullet.description}
          </TextView>
        </View>
      ),
  );
});

function Part({ of: { type, url, description, bullets } }: { of: Component }) {
  switch (type) {
    case 'image':
      return url ? (
        <View style={styles.image}>
          <AspectImageView url={url} />
        </View>
      ) : null;
    case 'title':
      return (
        <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline2}>
          {description}
        </TextView>
      );
    case 'text':
      return (
        <TextView color={Color.Text3} style={styles.text} type={TextType.Subtitle5}>
          {description}
        </TextView>
      );
    case 'bullets':
      return bullets?.length ? <Bullets bullets={bullets} /> : null;
    default:
      return null;
  }
}

/** The content of one page of a story: a large picture, and below it smaller pictures, texts and lists. */
export const StoryPageComponent = memo(function StoryPageComponent({
  page,
  backgroundColor,
}: {
  page: StoryPage;
  backgroundColor: string | null | undefined;
}) {
  const { backgroundImage, components } = page;
  return (
    <View style={styles.page}>
      {backgroundImage ? (
        <View style={styles.picture}>
          <AssetImage height={1} path={backgroundImage} resizeMode="cover" style={styles.fill} width={1} />
        </View>
      ) : null}
      {components?.length ? (
        <View style={[styles.components, { backgroundColor: backgroundColor ?? undefined }]}>
          {components.map(
            // biome-ignore lint/suspicious/noArrayIndexKey: parts have no id
            (component, index) => component && <Part key={index} of={component} />,
          )}
        </View>
      ) : null}
    </View>
  );
});
