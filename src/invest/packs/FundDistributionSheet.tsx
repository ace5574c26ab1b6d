import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Ring } from '@/ui/charts/Ring';
import { BottomSheet, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { modeOf, type PackFund } from './PacksFlowInvestmentDetailsScreenUtils';

interface Props {
  open: boolean;
  onOpen: (isOpen: boolean) => void;
  defaultFunds: readonly PackFund[];
  modifiedFunds: readonly PackFund[];
  isSipSelected: boolean;
  onReset: () => void;
}

const COLORS = [Color.BG30, Color.BG31, Color.BG32, Color.BG33] as const;
const THICKNESS = 24;
const TICK = 10;
const TICKS = Array.from({ length: 72 }, (_, place) => (place * Math.PI) / 36);
const RESET = 'Reset to Default';
/** The link in the middle of the ring, and its name in analytics. */
const TO_DEFAULT = { text: 'Tap to see the default', reported: 'Tap to See the default' };
const TO_MODIFIED = { text: 'Tap to see the modification', reported: 'Tap to see the modification' };

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, paddingHorizontal: DIMENS.padding },
  // Lets the labels beside the ring reach into the sheet's margin on narrow phones.
  scroll: { marginHorizontal: -DIMENS.padding },
  content: { alignItems: 'center', gap: DIMENS.mediumMargin, paddingVertical: DIMENS.margin32 },
  label: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.smallMargin },
  middle: { padding: DIMENS.padding },
  centred: { textAlign: 'center' },
  caption: { maxWidth: 260, marginTop: DIMENS.margin },
});

/** The tick marks inside the ring. */
function Ticks({ size }: { size: number }) {
  const theme = useTheme();
  const centre = size / 2;
  const at = (angle: number, radius: number) => [centre + Math.sin(angle) * radius, centre - Math.cos(angle) * radius];
  return (
    <Svg aria-hidden height={size} style={[StyleSheet.absoluteFill]} width={size}>
      {TICKS.map((angle) => {
        const [x1, y1] = at(angle, centre - TICK);
        const [x2, y2] = at(angle, centre);
        return (
          <Line key={angle} stroke={theme[Color.Border14]} strokeLinecap="round" x1={x1} x2={x2} y1={y1} y2={y2} />
        );
      })}
    </Svg>
  );
}

function Distribution({
  funds,
  isSipSelected,
  tap,
  onTap,
}: {
  funds: readonly PackFund[];
  isSipSelected: boolean;
  tap: typeof TO_DEFAULT;
  onTap: () => void;
}) {
  const { width } = useWindowDimensions();
  const size = Math.min(0.48 * width, 240);
  const dial = size - 2 * THICKNESS - 8;
  const parts = useMemo(
    () =>
      funds.map((fund, place) => ({
        name: fund.productId,
        value: fund[modeOf(isSipSelected)].defaultShares,
        color: COLORS[place % COLORS.length],
      })),
    [funds, isSipSelected],
  );
  return (
    <Ring
      gap={6}
      labelAway={48}
      parts={parts}
      renderLabel={({ name, value }) => {
        const fund = funds.find(({ productId }) => productId === name);
        return (
          <View style={styles.label}>
            <FundLogo name={fund?.name} path={fund?.imageUrl} size={16} />
            <TextView type={TextType.Action}>{`${value.toFixed(1)}%`}</TextView>
          </View>
        );
      }}
      size={size}
      thickness={THICKNESS}
    >
      <View style={{ width: dial, height: dial, alignItems: 'center', justifyContent: 'center' }}>
        <Ticks size={dial} />
        <Touchable
          onPress={onTap}
          style={styles.middle}
          trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: tap.reported } }}
        >
          <TextView color={Color.Text11} style={styles.centred} type={TextType.Tag}>
            {tap.text}
          </TextView>
        </Touchable>
      </View>
    </Ring>
  );
}

/** Shows the user's distribution or the pack's default one, and can reset it to the default. */
export function FundDistributionSheet({ open, onOpen, defaultFunds, modifiedFunds, isSipSelected, onReset }: Props) {
  const [isDefaultShown, setDefaultShown] = useState(false);
  const [isAsking, setAsking] = useState(false);
  const [wasOpen, setWasOpen] = useState(open);
  // Each opening starts with the user's distribution, already in the first render, which is what analytics reports.
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) setDefaultShown(false);
  }
  const title = isDefaultShown ? 'Default Fund Distribution' : 'Modified Fund Distribution';
  const header = { header: RESET };
  return (
    <>
      <BottomSheet
        animationType="fade"
        backgroundColor={Color.BG}
        closeOnDragDown
        hasList
        onClose={(reason) => reason === 'user' && onOpen(false)}
        open={open}
        trackingData={{ extraInfo: { label: title } }}
      >
        <View style={styles.sheet}>
          <BottomSheetHeader
            extraTrackingInfo={{ header: title }}
            onClose={() => onOpen(false)}
            text={title}
            textType={TextType.Headline4}
          />
          <ScrollView contentContainerStyle={styles.content} style={styles.scroll}>
            <Distribution
              funds={isDefaultShown ? defaultFunds : modifiedFunds}
              isSipSelected={isSipSelected}
              onTap={() => setDefaultShown(!isDefaultShown)}
              tap={isDefaultShown ? TO_MODIFIED : TO_DEFAULT}
            />
            <TextView style={[styles.centred, styles.caption]} type={TextType.Subtitle1}>
              Default pack may give more consistent returns
            </TextView>
            <Touchable
              hitSlop={12}
              onPress={() => {
                onOpen(false);
                setAsking(true);
              }}
              trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: RESET, header: title } }}
            >
              <TextView color={Color.CtaText2} type={TextType.Action}>
                {RESET}
              </TextView>
            </Touchable>
          </ScrollView>
        </View>
      </BottomSheet>
      <ConfirmSheet
        actions={[
          {
            label: 'No, Go Back',
            trackingData: { extraInfo: header },
            onPress: () => {
              setAsking(false);
              onOpen(true);
            },
          },
          {
            label: 'Yes, Reset',
            trackingData: { extraInfo: header },
            onPress: () => {
              setAsking(false);
              onReset();
            },
          },
        ]}
        onClose={() => setAsking(false)}
        open={isAsking}
        text="Are you sure you want to reset shares to the default pack allocation?"
        title={RESET}
        trackingData={{ extraInfo: { label: RESET } }}
      />
    </>
  );
}
