import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { CardProps } from '../feed/types';
import { CardText } from './CardText';
import { PictureTile } from './PictureTile';

/** A picture with three lines of text below. The last one names the benefit. */
export function CardC10({ cardData, scrollable }: CardProps) {
  const { subTitle, title, description } = cardData;
  return (
    <PictureTile cardData={cardData} scrollable={scrollable}>
      <CardText of={subTitle} type={TextType.Tag} defaultColor={Color.Text3} />
      <CardText of={title} type={TextType.Headline4} defaultColor={Color.Text1} />
      <CardText of={description} type={TextType.Headline4} defaultColor={Color.Success} />
    </PictureTile>
  );
}
