import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { CardProps } from '../feed/types';
import { CardText } from './CardText';
import { PictureTile } from './PictureTile';

const SHADOW = { boxShadow: '0px 1px 2px rgba(20, 18, 16, 0.25)' };

export function CardC6({ cardData, scrollable }: CardProps) {
  return (
    <PictureTile cardData={cardData} scrollable={scrollable} style={SHADOW}>
      <CardText fixedColor={Color.Text3} of={cardData.subTitle} type={TextType.Body2} />
      <CardText fixedColor={Color.Text1} of={cardData.title} type={TextType.Title5} />
    </PictureTile>
  );
}
