import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, Card, Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import type { CardProps } from '../feed/types';
import { useCardAction } from '../feed/useCardAction';
import { CardBackground } from './CardBackground';

const styles = StyleSheet.create({
  tile: { marginLeft: DIMENS.smallMargin, marginRight: DIMENS.margin, marginTop: 2, marginBottom: DIMENS.largeMargin },
  content: { padding: DIMENS.padding },
  line: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: DIMENS.margin,
    paddingVertical: DIMENS.paddingMediumHigh,
  },
  value: { flexShrink: 1, textAlign: 'right' },
  button: { margin: 0, marginTop: DIMENS.mediumMargin, alignSelf: 'center' },
  note: { marginTop: DIMENS.mediumMargin, textAlign: 'center' },
});

const GREEN = '#1C8665';
const GREY = '#425267';

/** One way to save tax, described in four lines. Its background is light in both themes. */
export function CardC7({ cardData, scrollable }: CardProps) {
  const { width } = useWindowDimensions();
  const act = useCardAction(cardData, { withData: false });
  const { name, backgroundImageURL, data, description } = cardData;
  if (!data) return <ErrorLoading />;
  const lines = [
    ['Maximum saving', data.maximumSaving, GREEN],
    ['Effort', data.effort, GREY],
    ['Ideal for', data.idealFor, GREY],
    ['Saving under section', data.savingUnderSection, GREY],
  ] as const;
  const known = lines.filter(([, value]) => value);
  return (
    <Ground is="light">
      <View style={[styles.tile, { width: width - (scrollable ? 72 : 32) }]}>
        <Card
          isTouchOnly
          onPress={act}
          padding={0}
          radius={DIMENS.radius14}
          trackingData={{ extraInfo: { label: name ?? '' } }}
        >
          <CardBackground url={backgroundImageURL} />
          <View style={styles.content}>
            {known.map(([label, value, color], index) => (
              <View key={label}>
                {index > 0 ? <Divider /> : null}
                <View style={styles.line}>
                  <TextView color={Color.Text2} type={TextType.Body}>
                    {label}
                  </TextView>
                  <TextView style={[styles.value, { color }]} type={TextType.Subtitle2}>
                    {value}
                  </TextView>
                </View>
              </View>
            ))}
            <Button block={false} label="Start saving" light onPress={act} small style={styles.button} />
            {description?.text ? (
              <TextView style={styles.note} type={TextType.Tag}>
                {description.text}
              </TextView>
            ) : null}
          </View>
        </Card>
      </View>
    </Ground>
  );
}
