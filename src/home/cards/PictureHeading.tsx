import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import type { FeedCard } from '../feed/types';
import { CardText } from './CardText';

const styles = StyleSheet.create({
  words: { padding: DIMENS.padding },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  tag: {
    paddingVertical: DIMENS.smallPadding,
    paddingHorizontal: DIMENS.mediumPadding,
    borderRadius: DIMENS.radius4,
    // Cream in both themes: it lies on a picture.
    backgroundColor: '#FEF3E3',
  },
  title: { maxWidth: 200, marginTop: DIMENS.margin },
  description: { paddingRight: DIMENS.padding },
});

interface PictureHeadingProps {
  cardData: Pick<FeedCard, 'subTitle' | 'tag' | 'title' | 'description'>;
  /** False if the card has no picture: the colours of its texts would be too pale without it. */
  isOnPicture: boolean;
}

/** The texts on the picture of a card, with a small label in the corner. */
export function PictureHeading({ cardData, isOnPicture }: PictureHeadingProps) {
  const { subTitle, tag, title, description } = cardData;
  return (
    <View style={styles.words}>
      <View style={styles.line}>
        <View>
          <CardText isOnPicture={isOnPicture} of={subTitle} type={TextType.Label} />
        </View>
        {tag?.text ? (
          <Ground is="light">
            <View style={styles.tag}>
              <TextView color={Color.TextTag} type={TextType.Tag}>
                {tag.text}
              </TextView>
            </View>
          </Ground>
        ) : null}
      </View>
      <CardText isOnPicture={isOnPicture} of={title} style={styles.title} type={TextType.Headline2} />
      <CardText isOnPicture={isOnPicture} of={description} style={styles.description} type={TextType.Action} />
    </View>
  );
}
