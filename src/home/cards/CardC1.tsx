import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { GradientView, ShadowView, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import type { CardProps } from '../feed/types';
import { CardText } from './CardText';

/** Used if the server names none. All texts fit into it. */
const DEFAULT_HEIGHT = 380;

const styles = StyleSheet.create({
  outer: { alignSelf: 'center', marginBottom: DIMENS.margin },
  card: { flex: 1, borderRadius: DIMENS.radius14, overflow: 'hidden' },
  subTitle: { marginHorizontal: DIMENS.margin, marginTop: DIMENS.margin },
  heading: { flex: 8.2, justifyContent: 'flex-end', padding: DIMENS.padding },
  title: { fontSize: 36, lineHeight: 44 },
  footer: { flex: 1.8, justifyContent: 'flex-end' },
  line: { flexDirection: 'row', alignItems: 'center', padding: DIMENS.padding },
  description: { flex: 7, paddingRight: 20 },
  pill: { flex: 3, height: 30, borderRadius: 15, padding: 4, alignItems: 'center', justifyContent: 'center' },
});

/** A banner with texts on a picture, and a footer. It cannot be tapped. */
export function CardC1({ cardData, scrollable }: CardProps) {
  const { width } = useWindowDimensions();
  const { height, backgroundImageURL, subTitle, title, description, footer, cta } = cardData;
  const size = { width: width - (scrollable ? 48 : 32), height: height || DEFAULT_HEIGHT };
  const hasPicture = Boolean(backgroundImageURL);
  return (
    <ShadowView radius={DIMENS.radius14} shadowColor={Color.Shadow} style={[styles.outer, size]}>
      <View style={styles.card}>
        <AssetImage path={backgroundImageURL} resizeMode="cover" style={StyleSheet.absoluteFill} {...size} />
        <CardText isOnPicture={hasPicture} of={subTitle} style={styles.subTitle} type={TextType.H3} />
        <View style={styles.heading}>
          <CardText isOnPicture={hasPicture} of={title} style={styles.title} type={TextType.Title2} />
        </View>
        <View style={styles.footer}>
          <GradientView
            colors={{
              start: footer?.gradientStartColor ?? 'transparent',
              stop: footer?.gradientStopColor ?? 'transparent',
            }}
            opacity={footer?.opacity || 1}
          >
            <View style={styles.line}>
              <View style={styles.description}>
                <CardText isOnPicture of={description} type={TextType.Body2} />
              </View>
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
      </View>
    </ShadowView>
  );
}
