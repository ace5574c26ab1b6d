import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { BottomSheet, Button, Card, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import type { Holding } from './fundTags';

/** The merger that created a fund which the user holds. */
export type Merger = NonNullable<NonNullable<Holding['product']>['mergerInfo']>;

const TITLE = 'NAV & Units Variation';
const LOGO = 36;
const TILE = 80;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: DIMENS.margin },
  texts: { flex: 1, gap: DIMENS.smallMargin },
  link: { alignSelf: 'flex-start' },
  tile: { width: TILE, height: TILE, borderRadius: DIMENS.radius8 },
  out: { position: 'absolute', top: 15, left: 15 },
  in: { position: 'absolute', bottom: 15, right: 15 },
  sheet: { flexShrink: 1, padding: DIMENS.padding, gap: DIMENS.margin },
  scroller: { flexShrink: 1 },
  content: { gap: DIMENS.margin },
  box: { padding: DIMENS.paddingMedium, borderRadius: DIMENS.radius8, gap: DIMENS.smallMargin },
  button: { margin: 0 },
});

interface MergerNoticeCardProps {
  mergerInfo: Merger;
  onLearnMorePress: () => void;
  style?: StyleProp<ViewStyle>;
}

function HouseLogo({ path, style }: { path: string | null | undefined; style: ViewStyle }) {
  if (!path) return null;
  return (
    <View style={style}>
      <AssetImage borderRadius={DIMENS.radius4} height={LOGO} path={path} width={LOGO} />
    </View>
  );
}

/** Explains why the units of a merged fund differ from those that were bought. */
export function MergerNoticeCard({ mergerInfo, onLearnMorePress, style }: MergerNoticeCardProps) {
  const theme = useTheme();
  return (
    <Card padding={DIMENS.paddingMedium} style={style}>
      <View style={styles.card}>
        <View style={styles.texts}>
          <TextView type={TextType.Action}>{TITLE}</TextView>
          <TextView color={Color.Text3} type={TextType.Tag3}>
            {'NAV & Units might have been adjusted due to the fund merger.'}
          </TextView>
          <Touchable
            hitSlop={12}
            onPress={onLearnMorePress}
            style={styles.link}
            testID="learn-more-cta"
            trackingData={{
              eventName: EVENT_TEXT_CLICKED,
              extraInfo: { label: 'Learn More', header: 'NAV & Units variation' },
            }}
          >
            <TextView color={Color.Primary} type={TextType.Action}>
              Learn More
            </TextView>
          </Touchable>
        </View>
        <View style={[styles.tile, { backgroundColor: theme[Color.BG2] }]}>
          <HouseLogo path={mergerInfo.switchOutAmcImg} style={styles.out} />
          <HouseLogo path={mergerInfo.switchInAmcImg} style={styles.in} />
        </View>
      </View>
    </Card>
  );
}

interface MergerNoticeSheetProps {
  isOpen: boolean;
  onClose: () => void;
  mergerData?: Merger;
}

/** Names the two fund houses that merged, and the date. */
export function MergerNoticeSheet({ isOpen, onClose, mergerData = {} }: MergerNoticeSheetProps) {
  const theme = useTheme();
  const { height } = useWindowDimensions();
  const { fundName, switchInAmc, switchOutAmc, switchInDate } = mergerData;
  return (
    <BottomSheet hasList onClose={onClose} open={isOpen} trackingData={{ extraInfo: { header: TITLE } }}>
      <View style={[styles.sheet, { maxHeight: height * 0.8 }]}>
        <BottomSheetHeader onClose={onClose} text={TITLE} />
        <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false} style={styles.scroller}>
          <TextView color={Color.Text2} type={TextType.Body}>
            <TextView type={TextType.Action}>{switchInAmc ?? 'A fund house'}</TextView>
            {' and '}
            <TextView type={TextType.Action}>{`${switchOutAmc ?? 'another one'} `}</TextView>
            {`have merged to form ${fundName ?? 'this fund'} with effect from ${getFormattedDate(switchInDate, true, true)}.`}
          </TextView>
          <View style={[styles.box, { backgroundColor: theme[Color.BG2] }]}>
            <TextView type={TextType.Action}>NAV Difference</TextView>
            <TextView color={Color.Text2} type={TextType.Body}>
              {
                "As a result of the merge, the NAV of the purchased units might have varied significantly. But, you don't need to worry since your invested amount will be maintained intact."
              }
            </TextView>
          </View>
        </ScrollView>
        <Button
          label="OK, Understood"
          onPress={onClose}
          style={styles.button}
          testID="understood-cta"
          trackingData={{ extraInfo: { header: TITLE } }}
        />
      </View>
    </BottomSheet>
  );
}
