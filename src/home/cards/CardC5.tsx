import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card, Icon } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { CardText } from './CardText';

const styles = StyleSheet.create({
  card: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.margin },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginHorizontal: DIMENS.margin },
  subTitle: { marginTop: DIMENS.tinyMargin, opacity: 1 },
});

/** Stands in for a missing second line, so that all rows are equally high. */
const EMPTY_LINE = { text: '\u00a0' };

/** A row with a small picture, two lines of text and an arrow. */
export function CardC5({ cardData }: CardProps) {
  const act = useCardAction(cardData, { withData: false });
  const { name, thumbnail, title, subTitle } = cardData;
  return (
    <Card
      onPress={act}
      padding={DIMENS.padding}
      radius={DIMENS.radius14}
      style={styles.card}
      trackingData={{ extraInfo: { label: name ?? '' } }}
    >
      <View style={styles.row}>
        {thumbnail ? <AssetImage height={48} path={thumbnail} width={48} /> : null}
        <View style={styles.texts}>
          <CardText of={title} style={{ opacity: 1 }} type={TextType.Headline4} defaultColor={Color.Text1} />
          <CardText
            of={subTitle?.text ? subTitle : EMPTY_LINE}
            style={styles.subTitle}
            type={TextType.Body}
            defaultColor={Color.Text3}
          />
        </View>
        <Icon name="chevron-right" size={24} type="inactive" />
      </View>
    </Card>
  );
}
