import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { CardProps } from '../feed/types';
import { CardText } from './CardText';
import { PictureTile } from './PictureTile';

/** With a line that says what it brings. */
export function CardC10({ cardData, scrollable }: CardProps) {
  const { subTitle, title, description } = cardData;
  return (
    <PictureTile cardData={cardData} scrollable={scrollable}>
      <CardText of={subTitle} type={TextType.Tag} usual={Color.Text3} />
      <CardText of={title} type={TextType.Headline4} usual={Color.Text1} />
      <CardText of={description} type={TextType.Headline4} usual={Color.Success} />
    </PictureTile>
  );
}
