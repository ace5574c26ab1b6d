import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { Icon, Input, Spinner, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { bankWords } from './accountRecord';
import type { AccountForm } from './useAccountForm';

interface Props {
  form: AccountForm;
  /** For digits by default, since most account numbers have only digits. */
  keyboardType?: 'number-pad' | 'default';
  placeholders?: { accountNo: string; confirmation: string; ifsc: string };
  trackingData?: TrackingData;
}

const styles = StyleSheet.create({
  fields: { gap: DIMENS.fieldMargin },
  row: { flexDirection: 'row', gap: DIMENS.margin },
  half: { flex: 1 },
  // Next to the field, whose label is above it.
  branch: { flex: 1, alignSelf: 'flex-start', minHeight: 44, marginTop: 22, justifyContent: 'center' },
  busy: { alignSelf: 'flex-start' },
});

function Match({ form }: { form: AccountForm }) {
  if (form.isConfirmed) return <Icon name="check-circle" size={20} type="success" />;
  return form.values.confirmation ? <Icon name="report-problem" size={20} type="error" /> : null;
}

/** The fields of an account: its number twice, and the IFSC with the name of the branch. */
export function AccountFields({ form, keyboardType = 'number-pad', placeholders, trackingData }: Props) {
  const theme = useTheme();
  const { fields, branch, isFindingBranch, retryIfsc } = form;
  const isSlow = useIsSlow(isFindingBranch);
  const plain = {
    autoComplete: 'off',
    placeholderTextColor: theme[Color.Border3],
    showPlaceholder: Boolean(placeholders),
    trackingData,
  } as const;
  return (
    <View style={styles.fields}>
      <Input
        {...plain}
        {...fields.accountNo}
        holds="account"
        keyboardType={keyboardType}
        label="Bank account number"
        placeholder={placeholders?.accountNo}
        secureTextEntry
      />
      <Input
        {...plain}
        {...fields.confirmation}
        holds="account"
        keyboardType={keyboardType}
        label="Confirm account number"
        placeholder={placeholders?.confirmation}
        rightView={<Match form={form} />}
      />
      <View style={styles.row}>
        <View style={styles.half}>
          <Input
            {...plain}
            {...fields.ifsc}
            holds="code"
            label="IFSC Code"
            maxLength={11}
            placeholder={placeholders?.ifsc}
          />
        </View>
        <LiveRegion style={styles.branch}>
          {branch ? (
            <>
              <TextView type={TextType.Action}>{bankWords(branch.bank)}</TextView>
              <TextView color={Color.Text3} type={TextType.Body3}>
                {bankWords(branch.branch)}
              </TextView>
            </>
          ) : null}
          {isSlow ? <Spinner style={styles.busy} /> : null}
          {retryIfsc ? (
            <TextView accessibilityRole="button" color={Color.Primary} onPress={retryIfsc} type={TextType.Action}>
              Try again
            </TextView>
          ) : null}
        </LiveRegion>
      </View>
    </View>
  );
}
