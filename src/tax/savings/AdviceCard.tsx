import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, Divider, Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { AdviceItem } from './advice';

const DISC = 40;

const styles = StyleSheet.create({
  card: {
    marginVertical: DIMENS.margin,
    padding: DIMENS.padding,
    gap: DIMENS.marginMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.marginMedium },
  top: { alignItems: 'flex-start' },
  text: { flex: 1 },
  disc: { width: DISC, height: DISC, borderRadius: DISC / 2, alignItems: 'center', justifyContent: 'center' },
  lead: { width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center' },
  button: { margin: 0 },
});

/** The heading of recommendations by experts, with a light bulb. */
export function ExpertHeading({ title }: { title: string }) {
  const theme = useTheme();
  return (
    <View style={styles.row}>
      <TextView style={styles.text} type={TextType.Headline4}>
        {title}
      </TextView>
      <View style={[styles.lead, { backgroundColor: theme[Color.BG27] }]}>
        <Icon name="bulb" size={28} type="active" />
      </View>
    </View>
  );
}

function Marker({ action, showsBuy }: Pick<AdviceItem, 'action'> & { showsBuy: boolean }) {
  if (action === 'positive') return <Icon color={Color.Success} name="checkmark" size={16} />;
  if (action === 'negative') return <Icon name="checkbox-blank" size={16} type="inactive" />;
  if (!showsBuy) return null;
  return (
    <TextView color={Color.Primary} type={TextType.Action}>
      Buy
    </TextView>
  );
}

interface AdviceLinesProps {
  title: string;
  items: readonly AdviceItem[];
  iconRole?: 'normal' | 'highlight';
  /** Shows "Buy" beside products that are bought elsewhere. */
  showsBuy?: boolean;
}

/** A heading with its items. Renders nothing without items. */
export function AdviceLines({ title, items, iconRole = 'normal', showsBuy = false }: AdviceLinesProps) {
  const theme = useTheme();
  if (items.length === 0) return null;
  return (
    <>
      <TextView type={TextType.Headline4}>{title}</TextView>
      {items.map(({ message, icon, action }) => (
        <View key={message} style={[styles.row, styles.top]}>
          <View style={[styles.disc, { backgroundColor: theme[Color.InputBg] }]}>
            <Icon name={icon} size={20} type={iconRole} />
          </View>
          <TextView color={Color.Text2} style={styles.text} type={TextType.Body}>
            {message}
          </TextView>
          <View style={{ minWidth: 16, minHeight: DISC, justifyContent: 'center' }}>
            <Marker action={action} showsBuy={showsBuy} />
          </View>
        </View>
      ))}
    </>
  );
}

interface AdviceCardProps {
  hasAdvice: boolean;
  /** What the user gets for adding their details. */
  promise: string;
  onEditDetails: () => void;
  children: ReactNode;
}

/** Personal recommendations, or a button to add the details for them. */
export function AdviceCard({ hasAdvice, promise, onEditDetails, children }: AdviceCardProps) {
  const theme = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] }]}>
      <ExpertHeading title={hasAdvice ? 'Recommendations by our experts' : 'Add your details to get recommendations'} />
      {hasAdvice ? (
        <>
          <Divider />
          {children}
          <Divider />
          <Button label="Update your details" mode="text" onPress={onEditDetails} style={styles.button} />
        </>
      ) : (
        <>
          <TextView color={Color.Text3} type={TextType.Body}>
            {promise}
          </TextView>
          <Button
            block={false}
            label="Add details"
            onPress={onEditDetails}
            rightIcon="right-arrow"
            small
            style={[styles.button, { alignSelf: 'flex-start' }]}
          />
        </>
      )}
    </View>
  );
}
