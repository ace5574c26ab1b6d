import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.marginLarge },
  points: { gap: DIMENS.smallMargin, paddingLeft: DIMENS.padding3 },
  point: { flexDirection: 'row', gap: DIMENS.smallMargin },
  text: { flex: 1 },
});

interface Props {
  /** What the date stands for. */
  name: string;
  date: string | null | undefined;
  onClose: () => void;
}

/** Explains a date of the redemption. A single rule has no bullet point. */
function DateNotice({ name, date, header, points, onClose }: Props & { header: string; points: readonly string[] }) {
  return (
    <View style={styles.sheet}>
      <BottomSheetHeader
        extraTrackingInfo={{ label: 'clear', header }}
        onClose={onClose}
        text={`${name}: ${date ?? ''}`}
        textType={TextType.Headline4}
      />
      {points.length > 0 ? (
        <View style={styles.points}>
          {points.map((point) => (
            <View key={point} style={styles.point}>
              {points.length > 1 ? (
                <TextView color={Color.Text3} type={TextType.Body}>
                  •
                </TextView>
              ) : null}
              <TextView color={Color.Text3} style={styles.text} type={TextType.Body}>
                {point}
              </TextView>
            </View>
          ))}
        </View>
      ) : null}
    </View>
  );
}

interface ApplicableNavInfoProps {
  applicableDate: string | null | undefined;
  isHoliday: boolean;
  showGuidelines?: boolean;
  onClose: () => void;
}

const HOLIDAY = [
  'Today is market holiday. As per the SEBI guidelines, if redeemed today, the applicable NAV is of the next business day.',
];
const CUT_OFF = [
  'If redeemed today before the 2:30 pm cut-off time, the applicable NAV is of the same business day as per the SEBI guidelines.',
  'If redeemed today after the 2:30 pm cut-off time, the applicable NAV is of the next business day.',
];

export const ApplicableNavInfo = (props: ApplicableNavInfoProps) => (
  <DateNotice
    date={props.applicableDate}
    header="Applicable NAV date"
    name="Applicable NAV date"
    onClose={props.onClose}
    points={props.showGuidelines === false ? [] : props.isHoliday ? HOLIDAY : CUT_OFF}
  />
);

interface ExpectedCompletionInfoProps {
  amcName: string | null | undefined;
  expectedDate: string | null | undefined;
  onClose: () => void;
}

export const ExpectedCompletionInfo = ({ amcName, expectedDate, onClose }: ExpectedCompletionInfoProps) => (
  <DateNotice
    date={expectedDate}
    header="Expected completion"
    name="Expected completion date"
    onClose={onClose}
    points={[
      `${amcName || 'The fund house'} will initiate transfer directly to your bank within 4 business days`,
      'Timeline is exclusive of holidays and weekends',
      'Transfer to bank account might take 1 extra business day',
    ]}
  />
);
