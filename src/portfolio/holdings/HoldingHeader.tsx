import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ExplainedLabel } from '@/ui/widgets/ExplainedLabel';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { TextPlaceholder } from '@/ui/widgets/TextPlaceholder';

interface HoldingHeaderProps {
  id: string;
  name: string;
  imageUrl: string | null | undefined;
  tags: readonly string[];
  socialApprovalLabels?: readonly SocialApprovalLabel[] | null;
  /** The fund can't be bought in this app any more. */
  isPale?: boolean;
  onPress: () => void;
  /** `onLeft` is missing for the first holding, `onRight` for the last one. */
  onLeft?: () => void;
  onRight?: () => void;
}

const LOGO = 28;
const SHOWN_LABELS = 3;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  arrow: { width: 32, height: 80, alignItems: 'center', justifyContent: 'center' },
  fund: { flex: 1, alignItems: 'center', gap: DIMENS.mediumMargin },
  area: { alignItems: 'center', gap: DIMENS.smallMargin, minHeight: DIMENS.actionableHeight },
  logo: { width: LOGO, height: LOGO, borderRadius: LOGO / 2 },
  label: { width: 80, height: 20 },
  centred: { textAlign: 'center' },
  pale: { opacity: 0.5 },
  labels: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: DIMENS.mediumMargin },
});

/** Its placeholder. It includes a label, since nearly every fund has one. */
export const HoldingHeaderWaiting = () => (
  <View style={styles.fund}>
    <View style={styles.area}>
      <Placeholder style={styles.logo} />
      <TextPlaceholder type={TextType.Headline4} width={200} />
      <TextPlaceholder type={TextType.Tag3} width={140} />
    </View>
    <Placeholder style={styles.label} />
  </View>
);

/** The fund of a holding, between the arrows to the previous and the next holding. */
export function HoldingHeader(props: HoldingHeaderProps) {
  const { id, name, imageUrl, tags, socialApprovalLabels, isPale = false, onPress, onLeft, onRight } = props;
  const arrow = (label: 'Left' | 'Right', turn: (() => void) | undefined) =>
    turn ? (
      <Touchable
        accessibilityLabel={label === 'Left' ? 'Previous fund' : 'Next fund'}
        hitSlop={8}
        onPress={turn}
        style={styles.arrow}
        trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label, fundId: id, fundName: name } }}
      >
        <Icon name={label === 'Left' ? 'chevron-left' : 'chevron-right'} />
      </Touchable>
    ) : (
      <View style={styles.arrow} />
    );
  return (
    <View style={styles.row}>
      {arrow('Left', onLeft)}
      <View style={[styles.fund, isPale && styles.pale]}>
        <Touchable onPress={onPress} style={styles.area}>
          {imageUrl ? <FundLogo borderRadius={LOGO / 2} isAwaited name={name} path={imageUrl} size={LOGO} /> : null}
          <TextView style={styles.centred} type={TextType.Headline4}>
            {name}
          </TextView>
          <TextView color={Color.Text2} style={styles.centred} type={TextType.Tag3}>
            {tags.join(' · ')}
          </TextView>
        </Touchable>
        {socialApprovalLabels?.length ? (
          <View style={styles.labels}>
            {socialApprovalLabels.slice(0, SHOWN_LABELS).map((label) => (
              <ExplainedLabel key={label.id} label={label} tracked={{ fundName: name, fundId: id }} />
            ))}
          </View>
        ) : null}
      </View>
      {arrow('Right', onRight)}
    </View>
  );
}
