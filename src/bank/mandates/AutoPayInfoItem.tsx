import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { GetMandateV2InstructionsQuery } from '@/api/documents/mandates.generated';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { FAQListItem } from '@/ui/widgets/FAQList';
import { Placeholder } from '@/ui/widgets/Placeholder';

export type AutoPayInfo = NonNullable<GetMandateV2InstructionsQuery['mandateV2Instructions']>['autoPayInfos'][number];

const SMALL = { width: 24, height: 24 };
const TILE = { width: 68, height: 68 };
const CENTRED = { width: 148, height: 68 };
const WIDE = { width: 1378, height: 740 };

const styles = StyleSheet.create({
  wide: { alignItems: 'center', marginTop: DIMENS.mediumMargin },
  row: { flexDirection: 'row', gap: DIMENS.margin, marginHorizontal: DIMENS.margin },
  middle: { alignItems: 'center' },
  text: { flex: 1 },
  lines: { flex: 1, gap: DIMENS.mediumMargin },
  question: { marginHorizontal: DIMENS.margin, borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8 },
  inset: { marginHorizontal: DIMENS.margin },
});

/** The picture for the current theme. Renders nothing if there is none. */
function Picture({ image, size }: { image: AutoPayInfo['image']; size: { width: number; height: number } }) {
  const { currentTheme } = useTheme();
  const path = image?.[currentTheme]?.url;
  return path ? <AssetImage borderRadius={DIMENS.radius8} path={path} {...size} /> : null;
}

/** One row of the server's information about auto-pay. Renders nothing for an unknown type. */
export function AutoPayInfoItem({ info }: { info: AutoPayInfo }) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const { type, image, title, description } = info;
  const below = { marginBottom: info.marginBottom ?? 0 };
  const sizeOr = (usual: typeof SMALL) => ({
    width: image?.width || usual.width,
    height: image?.height || usual.height,
  });
  switch (type) {
    case 'IMAGE_FULL_SCREEN_WIDTH': {
      const natural = sizeOr(WIDE);
      const room = width - DIMENS.padding;
      return (
        <View style={[styles.wide, below]}>
          <Picture image={image} size={{ width: room, height: (natural.height * room) / natural.width }} />
        </View>
      );
    }
    case 'IMAGE_CENTER':
      return (
        <View style={[styles.middle, below]}>
          <Picture image={image} size={sizeOr(CENTRED)} />
        </View>
      );
    case 'ICON_DESCRIPTION':
    case 'AUTO_PAY_INSTRUCTION': {
      const isStep = type === 'AUTO_PAY_INSTRUCTION';
      return (
        <View style={[styles.row, isStep && styles.middle, below]}>
          <Picture image={image} size={sizeOr(isStep ? TILE : SMALL)} />
          <TextView color={Color.Text3} style={styles.text} type={TextType.Subtitle3}>
            {description?.text}
          </TextView>
        </View>
      );
    }
    case 'TITLE':
      return (
        <TextView accessibilityRole="header" style={[styles.inset, below]} type={TextType.Headline4}>
          {title?.text}
        </TextView>
      );
    case 'FAQ':
      return (
        <FAQListItem
          qa={{ question: title?.text, answer: description?.text }}
          style={[styles.question, { borderColor: theme[Color.Border1] }, below]}
        />
      );
    default:
      return null;
  }
}

const WaitingRow = () => (
  <View style={[styles.row, { marginBottom: DIMENS.margin }]}>
    <Placeholder style={{ width: 24, height: 24 }} />
    <View style={styles.lines}>
      <Placeholder style={{ width: '90%', height: 12 }} />
      <Placeholder style={{ width: '60%', height: 12 }} />
    </View>
  </View>
);

/** A placeholder for the rows while they load, with the same height. */
export function AutoPayInfoPlaceholder() {
  const { width } = useWindowDimensions();
  const room = width - DIMENS.padding;
  return (
    <View>
      <View style={[styles.wide, { marginBottom: DIMENS.margin }]}>
        <Placeholder style={{ width: room, height: (WIDE.height * room) / WIDE.width }} />
      </View>
      <WaitingRow />
      <WaitingRow />
      <WaitingRow />
      <TextView style={[styles.inset, { marginBottom: DIMENS.margin }]} type={TextType.Headline4}>
        Setup Auto-Pay in just 3 steps
      </TextView>
      <WaitingRow />
      <WaitingRow />
      <WaitingRow />
    </View>
  );
}
