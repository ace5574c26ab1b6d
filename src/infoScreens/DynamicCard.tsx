import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Card, Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AspectImageView } from '@/ui/widgets/AspectImageView';
import { Table } from './blocks/Table';
import { TextWithThumbnail } from './blocks/Texts';
import { hasLearnMore, LearnMore } from './LearnMore';
import type { ContentBlock, InfoCard } from './types';

const styles = StyleSheet.create({
  outer: { gap: DIMENS.marginMedium, padding: DIMENS.margin },
  block: { paddingHorizontal: DIMENS.padding, paddingBottom: DIMENS.padding },
  first: { paddingTop: DIMENS.padding },
});

function Block({ of }: { of: ContentBlock }) {
  switch (of.type) {
    case 'textWithThumbnail':
      return <TextWithThumbnail component={of} />;
    case 'table':
      return <Table component={of} />;
    case 'image':
      return (
        <View>
          {of.image?.url ? <AspectImageView url={of.image.url} /> : null}
          {of.title ? <TextView type={TextType.Headline3}>{of.title}</TextView> : null}
          {of.subTitle ? <TextView type={TextType.Subtitle2}>{of.subTitle}</TextView> : null}
          {of.description ? <TextView type={TextType.Body}>{of.description}</TextView> : null}
        </View>
      );
    default:
      return null;
  }
}

const SHOWN: readonly unknown[] = ['textWithThumbnail', 'table', 'image'];

/** An outlined card of a server-driven page: a picture, a few blocks, and a link to the next page. */
export function DynamicCard({ card }: { card: InfoCard }) {
  const { title, headerImage, components } = card;
  const blocks = components?.filter((block) => block !== null && SHOWN.includes(block.type)) ?? [];
  return (
    <View style={styles.outer}>
      <TextView accessibilityRole="header" type={TextType.Headline2}>
        {title}
      </TextView>
      <Card padding={0} radius={DIMENS.radius14}>
        {headerImage ? <AspectImageView url={headerImage} /> : null}
        {blocks.map(
          (block, index) =>
            block && (
              // biome-ignore lint/suspicious/noArrayIndexKey: blocks have no id
              <View key={index} style={[styles.block, index === 0 && styles.first]}>
                <Block of={block} />
              </View>
            ),
        )}
        {hasLearnMore(card) ? <Divider /> : null}
        <LearnMore card={card} icon="arrow-forward" />
      </Card>
    </View>
  );
}
