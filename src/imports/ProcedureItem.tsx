import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CopyTextView } from '@/ui/widgets/CopyTextView';
import { Connector } from '@/ui/widgets/StepsDown';

export interface ProcedureStep {
  title: string;
  subTitle: string;
  /** An e-mail address that can be copied. */
  email?: string;
}

interface ProcedureItemProps {
  data: ProcedureStep;
  /** The number in the circle; 0 hides it. */
  index: number;
  isLast: boolean;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: DIMENS.margin },
  left: { width: 20, alignItems: 'center', gap: DIMENS.smallMargin },
  number: { width: 20, height: 20, borderRadius: 10, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  right: { flex: 1 },
});

/** One step, connected with the next one by a line. */
export const ProcedureItem = memo(function ProcedureItem({ data, index, isLast }: ProcedureItemProps) {
  const theme = useTheme();
  const { title, subTitle, email } = data;
  return (
    <View role="listitem" style={styles.row}>
      <View style={styles.left}>
        {index ? (
          <View style={[styles.number, { borderColor: theme[Color.Primary] }]}>
            <TextView color={Color.Primary} type={TextType.Tag}>
              {index}
            </TextView>
          </View>
        ) : null}
        {isLast ? null : <Connector color={Color.Primary} dashes={[3, 2]} width={1} />}
      </View>
      <View style={[styles.right, { paddingBottom: isLast ? DIMENS.marginMedium : DIMENS.margin32 }]}>
        <TextView type={TextType.Action}>{title}</TextView>
        <TextView color={Color.Text2} type={TextType.Body}>
          {subTitle}
        </TextView>
        {email ? <CopyTextView text={email} /> : null}
      </View>
    </View>
  );
});
