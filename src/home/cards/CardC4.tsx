import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Card, GradientView, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import type { CardProps } from '../feed/types';
import { CardBackground } from './CardBackground';
import { CardText } from './CardText';

const styles = StyleSheet.create({
  name: { marginBottom: DIMENS.mediumMargin },
  content: { flex: 1, padding: DIMENS.padding },
  title: { lineHeight: 38, maxWidth: '60%' },
  footer: { flexDirection: 'row', justifyContent: 'flex-end', padding: DIMENS.paddingMedium },
  pill: { width: 120, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
});

/** Texts on a picture. It cannot be tapped: what looks like a button is only a label. */
export function CardC4({ cardData, scrollable }: Pick<CardProps, 'cardData' | 'scrollable'>) {
  const { width } = useWindowDimensions();
  const { name, height, backgroundImageURL, subTitle, title, description, footer, cta } = cardData;
  const hasPicture = Boolean(backgroundImageURL);
  return (
    <View style={{ width: width - (scrollable ? 36 : 24) - 10, marginLeft: scrollable ? DIMENS.margin : 12 }}>
      {name ? (
        <TextView style={styles.name} type={TextType.H3}>
          {name}
        </TextView>
      ) : null}
      <Card padding={0} radius={DIMENS.radius14}>
        <View style={{ height: height ?? undefined }}>
          <CardBackground url={backgroundImageURL} />
          <View style={styles.content}>
            <CardText isOnPicture={hasPicture} of={subTitle} type={TextType.H3} />
            <CardText isOnPicture={hasPicture} of={title} style={styles.title} type={TextType.Title2} />
            <CardText isOnPicture={hasPicture} of={description} type={TextType.Body2} />
          </View>
          <GradientView
            colors={{
              start: footer?.gradientStartColor ?? 'transparent',
              stop: footer?.gradientStopColor ?? 'transparent',
            }}
            opacity={footer?.opacity ?? 1}
          >
            <View style={styles.footer}>
              {cta?.text ? (
                <View style={[styles.pill, { backgroundColor: cta.backgroundColor ?? undefined }]}>
                  <TextView numberOfLines={1} style={{ color: cta.color ?? undefined }} type={TextType.H3}>
                    {cta.text}
                  </TextView>
                </View>
              ) : null}
            </View>
          </GradientView>
        </View>
      </Card>
    </View>
  );
}
